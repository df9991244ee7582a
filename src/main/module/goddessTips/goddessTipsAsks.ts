import type { Markup } from '#pub';
import { questions } from '#core/questions';
import { Registry } from '#core/Registry';

/** Whose skill the shared tip describes. */
export const SkillFamily = {
  goddess: 3,
  scripture: 5,
  runeCore: 12,
  thunderSet: 13,
  keeper: 15,
  pledge: 16,
  lifeStage: 18,
  lifeJob: 19,
  stageBonus: 20,
  biography: 21,
} as const;

/** The parameter of the tip: `openNamed('GodDessSkillTipView', { params: [{ type: SkillFamily.scripture, skillId, level }] })`. */
export interface SkillTipParam {
  readonly type: number;
  /** The skill's id; for a scripture that of its item. */
  readonly skillId?: number;
  /** 0 while the skill isn't active. */
  readonly level?: number;
  /** Shows a rune core's skill as its top row has it. */
  readonly isMax?: boolean;
  /**
   * Of a goddess's skill all of its `GodSkillInfo`; of a thunder set the effect as `type`; of a keeper her passive skill,
   * her level and her row as `godId`; of a pledge its id as `skillId` and the skill's index as `type`.
   */
  readonly otherInfo?: {
    readonly godId?: number;
    readonly skillId?: number;
    readonly level?: number;
    readonly type?: number;
    readonly isGodActive?: boolean;
    readonly isSkillOpen?: boolean;
    readonly isExit?: string;
  };
}

/** What the tip shows; what isn't given isn't there. Descriptions are marked up. */
export interface SkillTipContent {
  readonly name?: string;
  readonly icon?: string;
  readonly family?: string;
  readonly level?: Markup;
  readonly cd?: Markup;
  readonly desc?: string;
  readonly badge?: { readonly source: string; readonly isGrey: boolean };
  readonly stamp?: string;
  /** What activates the skill. */
  readonly activation?: Markup;
  readonly next?: { readonly condition?: Markup; readonly desc: string };
}

export const skillFamilies = new Registry<number, (param: SkillTipParam) => SkillTipContent>(
  'Family of skills',
);

interface ThunderSetSkill {
  readonly isAct: boolean;
  readonly actCount: number;
  readonly sumCount: number;
  readonly needStar: number;
}

/**
 * What the tips of skills and abilities ask of other features. Each answers when it loads:
 *
 *     answerSkillFamilies({ heartLv: () => runeStarModel.heartLv });
 */
export const familyFacts = {
  /** The rune core: its level, the one that unlocks a skill, and the one that a skill of this level needs to rise. */
  heartLv: (): number => 0,
  runeSkillActLevel: (_skillId: number): number => 0,
  runeNxtSkillAct: (_skillId: number, _level: number): number => 0,

  /** A thunder effect: its name, the level of its set's skill, and how near that skill is, or the level given. */
  thunderEffectName: (_effect: number): string => '',
  thunderSkillStar: (_effect: number): number => 1,
  thunderSkillInfo: (_effect: number, _level?: number): ThunderSetSkill => ({
    isAct: false,
    actCount: 0,
    sumCount: 0,
    needStar: 0,
  }),

  pledgeLevel: (_pledgeId: number): number => 0,
  /** Whether a housekeeper has a level after this one. */
  keeperCanRise: (_level: number): boolean => true,

  /** The life tree: the job's stage, and the `level` of the next stage's row if there is one. */
  reinStage: (): number => 0,
  nextLifeLevel: (): number | undefined => undefined,

  /** The skill of the biography's chapter that was drawn last, and whether that chapter is activated. */
  chapterSkill: ():
    | {
        readonly skillId: number;
        readonly skillLevel: number;
        readonly name: string;
        readonly isYjh: boolean;
      }
    | undefined => undefined,
  allChaptersActive: (): boolean => false,

  // ---- the counts with which abilities grow ----

  ringRuneLv: (): number => 0,
  ringGuardLv: (): number => 0,
  starMapSumLevel: (): number => 0,
  thunderExtractLv: (): number => 0,
  totalWingStar: (): number => 0,
  totalFashionLevel: (): number => 0,
  allPetLv: (): number => 0,
  weddingRingLevel: (): number => 0,
  guildLevel: (): number => 0,
};

export const answerSkillFamilies = questions('skillFamilies', familyFacts);
