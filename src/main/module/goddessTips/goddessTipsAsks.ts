import type { Markup } from '#pub';
import type { GodSkillInfo } from '#common/goddess/godSkillCell';
import { questions } from '#core/questions';
import { Registry } from '#core/Registry';

/** The families of skills that the shared tip describes. */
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

interface OfFamily<Name extends keyof typeof SkillFamily> {
  readonly type: (typeof SkillFamily)[Name];
}
interface SkillAtLevel {
  readonly skillId: number;
  /** Missing or 0 while the skill isn't active. */
  readonly level?: number;
}

export interface GoddessSkill extends OfFamily<'goddess'> {
  readonly otherInfo: GodSkillInfo;
}
export interface ScriptureSkill extends OfFamily<'scripture'> {
  /** The scripture's item. */
  readonly skillId: number;
  readonly level?: number;
}
export interface RuneCoreSkill extends OfFamily<'runeCore'>, SkillAtLevel {
  /** Shows the skill at `level` instead of the player's own level. */
  readonly isMax?: boolean;
}
export interface ThunderSetSkill extends OfFamily<'thunderSet'>, SkillAtLevel {
  /** `type` is the thunder effect. */
  readonly otherInfo: { readonly type: number };
}
export interface KeeperSkill extends OfFamily<'keeper'> {
  /** `godId` is the housekeeper's row, `level` her level. */
  readonly otherInfo: SkillAtLevel & { readonly godId: number };
}
export interface PledgeSkill extends OfFamily<'pledge'>, SkillAtLevel {
  /** `skillId` is the pledge, `type` the index of the skill. */
  readonly otherInfo: { readonly skillId: number; readonly type: number };
}
export interface LifeSkill extends OfFamily<'lifeStage' | 'lifeJob'>, SkillAtLevel {}
/** These two skills are the player's own ones: the tip finds them by itself. */
export interface ChapterSkill extends OfFamily<'stageBonus' | 'biography'> {}

/**
 * The parameter of the tip: `openNamed('GodDessSkillTipView', { params: [{ type: SkillFamily.scripture, skillId, level
 * }] })`.
 */
export type SkillTipParam =
  | GoddessSkill
  | ScriptureSkill
  | RuneCoreSkill
  | ThunderSetSkill
  | KeeperSkill
  | PledgeSkill
  | LifeSkill
  | ChapterSkill;

/** The parts of the tip; those that are missing are hidden. Descriptions are marked up. */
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

/** Registers how the tips of a family look. */
export function addSkillFamily<Param extends SkillTipParam>(
  type: Param['type'],
  describe: (param: Param) => SkillTipContent,
): void {
  skillFamilies.add(type, describe as (param: SkillTipParam) => SkillTipContent);
}

interface ThunderSetProgress {
  readonly isAct: boolean;
  readonly actCount: number;
  readonly sumCount: number;
  readonly needStar: number;
}

/**
 * What the tips of skills and abilities ask other features. Each feature answers when it loads:
 *
 *     answerSkillFamilies({ heartLv: () => runeStarModel.heartLv });
 */
export const familyFacts = {
  /** The level of the rune core. */
  heartLv: (): number => 0,
  /** The level of the rune core that activates a skill. */
  runeSkillActLevel: (_skillId: number): number => 0,
  /** The level of the rune core that raises a skill above `_level`. */
  runeNxtSkillAct: (_skillId: number, _level: number): number => 0,

  thunderEffectName: (_effect: number): string => '',
  /** The level of the skill that the set of a thunder effect gives. */
  thunderSkillStar: (_effect: number): number => 1,
  /** The player's progress towards the skill of a thunder set; with a level, towards that level of the skill. */
  thunderSkillInfo: (_effect: number, _level?: number): ThunderSetProgress => ({
    isAct: false,
    actCount: 0,
    sumCount: 0,
    needStar: 0,
  }),

  pledgeLevel: (_pledgeId: number): number => 0,
  /** Whether a housekeeper has a level after this one. */
  keeperCanRise: (_level: number): boolean => true,

  /** The hero's job stage. */
  reinStage: (): number => 0,
  /** The next job stage, if there is one. */
  nextLifeLevel: (): number | undefined => undefined,

  /** The skill of the biography's chapter on the screen; `isYjh` tells whether the chapter is activated. */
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
