/*
 * Turns a question about a skill into what the popup shows: texts, the row to read, whether the
 * skill is active, and a short scene. `showOf` picks a builder by the question's type, and the
 * builder reads its models and tables at once, so the texts and `isActive` don't follow later
 * changes. The scene comes back as the function `act`, made to be run again and again with a stage
 * and two units.
 */
import { ColorUtil, fill, lanTxt, type Markup } from '#pub';
import { skillLevelLine } from '#common/tips/skill/levelLine';
import { tableOf } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import type { DemoStage } from '#scene/demo/DemoStage';
import type { Role } from '#scene/unit/Role';
import { skillRow } from '#battle/skill/rows';
import { skillModel } from '#module/skill/SkillModel';
import { ringFacts } from './ringAsks.ts';
import { ringModel } from './RingModel.ts';
import { RING_SKILLS } from './tables.ts';

/** The kinds of skills that the popup shows. */
export const ShownSkill = { ring: 7, star: 9, wedding: 10 } as const;

export interface SkillQuestion {
  readonly skillId: number;
  readonly level: number;
  readonly type: number;
}

/** What the popup shows of a skill; a line that isn't given isn't there. */
export interface SkillShow {
  readonly skillId: number;
  /** The level whose row is read. */
  readonly rowLevel: number;
  readonly isActive: boolean;
  readonly level?: Markup;
  readonly cd?: Markup;
  readonly condition?: Markup;
  /** Milliseconds between two runs of `act`. */
  readonly every: number;
  act(stage: DemoStage, hero: Role, monster: Role): void;
}

const [UNMET, MET] = ['#FF0C0C', '#6EB84A'];
const PLAIN_ATTACK = 1000;
const Effect = { star: 77, wedding: 78 } as const;
/** Wedding rings have a skill from the third quality on. Each quality has another skill. */
const WEDDING = { plainRing: 1000, firstSkill: 3900, firstQuality: 3 };

/**
 * The table counts in milliseconds. A skill without a row gives 0.
 */
const secondsOf = (skillId: number, level: number): number =>
  (skillModel.getSkillCfg(skillId, level)?.cd ?? 0) / 1000;

function showBuff({ buff }: Role, showId: number, layer: number): void {
  // `act` runs repeatedly on the same unit, so the picture of the last run is taken off before the
  // same id is added.
  buff.removeShow(showId);
  buff.addShow(showId, layer);
}
function punish(stage: DemoStage, hero: Role, monster: Role): void {
  hero.changeAct('act1');
  showBuff(monster, 195, 3);
  stage.say('main_txt_13phzl_png', hero);
}
function protect(stage: DemoStage, hero: Role, monster: Role): void {
  monster.changeAct('act');
  showBuff(hero, 196, 4);
  stage.say('main_txt_14shzl_png', hero);
}

function ringSkill({ skillId }: SkillQuestion): SkillShow {
  // Any id other than the second ring's skill counts as ring 0.
  const ring = Number(skillId === RING_SKILLS[1]);
  const isActive = ringModel.levelOf(ring) >= ringModel.skillLevel;
  return {
    skillId,
    rowLevel: 1,
    isActive,
    cd: fill(lanTxt.k_1226, secondsOf(skillId, 1)),
    condition: fill(lanTxt.k_1123, ringModel.titleDes[ring], isActive ? MET : UNMET, ringModel.skillLevel),
    every: 3000,
    act: ring ? protect : punish,
  };
}

/** What the next level of a star's skill needs: certain stars, or a number of constellations. */
function starCondition(skillId: number, level: number): Markup | undefined {
  const row = tableOf('starSkill')?.getCfgByProp(['skillId', 'skillLv'], [skillId, level + 1]);
  // No row for the next level means that there is nothing left to tell, and the line is left out.
  if (!row) return undefined;
  const { starId, num, lv } = row as { starId?: string | number; num?: number; lv?: number };
  const label = level ? lanTxt.k_587 : lanTxt.k_586;
  if (!starId) return fill(lanTxt.k_570, label, num, lv);
  // `String` is needed because a single star may come as a number. An id without a name drops out
  // of the list, since `flatMap` removes the empty array.
  const names = String(starId)
    .split(',')
    .flatMap((id) => (tableOf('starPalace')?.getCfgByProp('starId', Number(id))?.['name'] as string) ?? []);
  return fill(lanTxt.k_569, label, names.join('、'), lv);
}

function starSkill({ skillId, level }: SkillQuestion): SkillShow {
  // Level 0 has no row of its own, so the cooldown is read from level 1 while `isActive` stays
  // false.
  const rowLevel = Math.max(1, level);
  const seconds = fill(lanTxt.k_380, `${secondsOf(skillId, rowLevel)}${lanTxt.k_499}`, ColorUtil.NORMAL_S);
  return {
    skillId,
    rowLevel,
    isActive: level > 0,
    level: skillLevelLine(skillId, level),
    cd: fill('{0}{1}', lanTxt.k_568, seconds),
    condition: starCondition(skillId, Math.max(0, level)),
    every: 1500,
    act(stage, hero, monster) {
      const blows = skillRow(PLAIN_ATTACK)?.effect ?? [];
      const blow = blows[MathUtil.random(0, blows.length - 1)];
      // Without an effect in the plain attack's row just the blow is left out. The words and the
      // star's effect still play.
      if (blow) {
        hero.changeAct(String(blow.key));
        stage.play(blow.value, hero, monster);
      }
      stage.say('main_txt_14hmxc_png', hero);
      stage.play(Effect.star, hero, monster);
    },
  };
}

function weddingSkill(): SkillShow {
  const row = tableOf('marriageRing')?.get(ringFacts.weddingRingId() || WEDDING.plainRing);
  // Quality 4 gives 1, which means skill 3901 at level 2. Quality 2 gives -1, so the skill is
  // inactive, and the limits below keep it at 3900 and row level 1. A missing row counts as
  // quality 0.
  const steps = Number(row?.['quality'] ?? 0) - WEDDING.firstQuality;
  // A ring without a skill shows the first one that there is to get.
  const skillId = WEDDING.firstSkill + Math.max(0, steps);
  return {
    skillId,
    rowLevel: Math.max(1, steps + 1),
    isActive: steps >= 0,
    level: skillLevelLine(skillId, steps + 1),
    every: 3000,
    act(stage, hero, monster) {
      monster.changeAct('act');
      stage.say('main_txt_15qbjj_png', hero);
      stage.play(Effect.wedding, hero, monster);
    },
  };
}

const kinds: Readonly<Record<number, (question: SkillQuestion) => SkillShow>> = {
  [ShownSkill.ring]: ringSkill,
  [ShownSkill.star]: starSkill,
  [ShownSkill.wedding]: weddingSkill,
};
/**
 * A type without a builder of its own is treated as a ring's skill.
 */
export const showOf = (question: SkillQuestion): SkillShow => (kinds[question.type] ?? ringSkill)(question);
