/*
 * Turns the parameter of each family of skills into the content of the shared tip. Most describers
 * start from `skillAt` and then add or override a family name, a stamp, an activation condition or
 * the next level. Levels and conditions come from the tables, the goddess models and
 * `familyFacts`. Loading the module registers the describers, so it has to be imported before a
 * tip looks one up.
 */
import { ColorUtil, fill, lanTxt, type Markup, markup, StringUtil } from '#pub';
import { skillLevelLine } from '#common/tips/skill/levelLine';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { costs, type CostSource } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { tableOf } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel, SkillGrowth } from '#module/goddess/GoddessUpModel';
import {
  addSkillFamily,
  familyFacts,
  type GoddessSkill,
  type KeeperSkill,
  type LifeSkill,
  type PledgeSkill,
  type RuneCoreSkill,
  type ScriptureSkill,
  SkillFamily,
  type SkillTipContent,
  type ThunderSetSkill,
} from './goddessTipsAsks.ts';

const INACTIVE = 'ns_txt_wjh_png';
const UNOPENED = 'ns_txt_wkq_png';
const { GREEN_S, RED_S } = ColorUtil;
/** A pledge has this many skills, which rise in turn. */
const PLEDGE_SKILLS = 4;

const descOf = (id: number, level: number): string => skillFacts.text(id, level);
/**
 * A skill without a row, or whose row has no icon, uses its own id as the icon.
 */
const iconOf = (id: number, row: SkillRow | undefined): string => ResNameUtil.getSkilIcon(row?.icon ?? id);

/** Name, icon, level line and description. For a skill that isn't active, the description is that of level 1. */
function skillAt(id: number, level: number): SkillTipContent {
  // Level 0 is read as level 1 here, while the level line below still gets the real 0 and can say
  // that the skill isn't active.
  const row = skillFacts.row(id, level || 1);
  return {
    name: row?.name,
    icon: iconOf(id, row),
    level: skillLevelLine(id, level),
    desc: descOf(id, level || 1),
  };
}
/** The description of the next level, if there is one. */
const nextOf = (id: number, level: number, condition?: Markup): SkillTipContent['next'] =>
  skillFacts.row(id, level + 1) && { condition, desc: descOf(id, level + 1) };

function updateGodSkillView({ otherInfo }: GoddessSkill): SkillTipContent {
  const { godId, skillId, level, type, isGodActive, isSkillOpen, isExit } = otherInfo;
  const byLevel = type === SkillGrowth.level;
  // The same call serves both states: for a closed skill it gives what opens it, for an open one
  // what raises it. `type` decides whether that is a level or a number of stars.
  const needed = goddessUpModel.getNxtOpenLvl(godId, skillId, type, level);
  const cd = goddessUpModel.getSkillCfg(skillId, level)?.cd ?? 0;
  // The cooldown is divided by 1000, so 8000 is shown as 8. It is left out for skills that grow
  // with stars and at level 0.
  const tip = {
    ...skillAt(skillId, level),
    family: byLevel ? lanTxt.k_1005 : lanTxt.k_1006,
    cd: byLevel && level > 0 ? fill(lanTxt.k_2691, cd / 1000) : undefined,
    badge: { source: isExit, isGrey: !isGodActive || !isSkillOpen },
  };
  // The missing goddess is checked before the closed skill, so her skills get this stamp and no
  // activation condition.
  if (!isGodActive) return { ...tip, stamp: UNOPENED };
  if (!isSkillOpen)
    return { ...tip, stamp: INACTIVE, activation: fill(byLevel ? lanTxt.k_391 : lanTxt.k_392, needed) };
  // Skills that grow with stars show no next level.
  if (!byLevel) return tip;
  const reached = goddessModel.getGoddessByID(godId)?.level ?? 0;
  // The needed level goes in twice, once in the sentence and once in the count, as in 30 and
  // (12/30). At the top level `nextOf` drops the condition together with the description.
  return { ...tip, next: nextOf(skillId, level, fill(lanTxt.k_272, needed, reached, needed, RED_S)) };
}

function updateScripturesSkillView({ skillId: itemId, level = 0 }: ScriptureSkill): SkillTipContent {
  // The parameter's `skillId` is an item here; the passive table leads from it to the real skill.
  const id = Number(tableOf('passive')?.getCfgByProp('itemID', itemId)?.['skillId']);
  return { ...skillAt(id, level), family: lanTxt.k_410, next: nextOf(id, level) };
}

function updateRuneStarSkill({ skillId: id, level: top = 0, isMax }: RuneCoreSkill): SkillTipContent {
  const family = lanTxt.k_1676;
  // With `isMax` the given level is shown as it is, without asking for the player's rune core or a
  // next level.
  if (isMax) return { ...skillAt(id, top), family };
  const heart = familyFacts.heartLv();
  // A rune core at level 0 reads the row of level 1. Only the first two skills listed there count:
  // from `1:1,6301:2`, skill 6301 gets level 2, and a skill that isn't listed gets 0.
  const listed = costs(tableOf('runeUp')?.get(heart || 1)?.['skillId'] as CostSource).slice(0, 2);
  const level = Number(listed.find(({ key }) => Number(key) === id)?.value ?? 0);
  const tip = { ...skillAt(id, level), family };
  if (!level) return { ...tip, activation: fill(lanTxt.k_1706, familyFacts.runeSkillActLevel(id)) };
  const needed = familyFacts.runeNxtSkillAct(id, level);
  return { ...tip, next: nextOf(id, level, fill(lanTxt.k_1707, needed, heart, needed, RED_S)) };
}

function updateThunderSkill({ skillId: id, otherInfo }: ThunderSetSkill): SkillTipContent {
  const { type: effect } = otherInfo;
  const name = familyFacts.thunderEffectName(effect);
  const family = name + lanTxt.k_1966;
  // Without an effect there is no set to ask about, so only the family line is filled.
  if (!effect) return { family };
  const { isAct, actCount, sumCount } = familyFacts.thunderSkillInfo(effect);
  const level = familyFacts.thunderSkillStar(effect);
  // `isAct` overrides the level line: a set worn in part reads as not active, although the
  // description is that of the skill's level.
  const tip = { ...skillAt(id, level), family, level: skillLevelLine(id, level, isAct) };
  if (!isAct) {
    // The count is red until all parts are worn, as with 2 of 4.
    const worn = fill(lanTxt.k_1968, name, actCount >= sumCount ? GREEN_S : RED_S, actCount, sumCount);
    return { ...tip, stamp: INACTIVE, activation: fill(lanTxt.k_330, worn) };
  }
  if (!skillFacts.row(id, level + 1)) return tip;
  // Progress is asked again for the next level, because its star requirement and its counts are
  // its own.
  const then = familyFacts.thunderSkillInfo(effect, level + 1);
  return {
    ...tip,
    next: nextOf(id, level, fill(lanTxt.k_1978, name, then.needStar, then.actCount, then.sumCount)),
  };
}

function updateKeeperSkill({ otherInfo }: KeeperSkill): SkillTipContent {
  const { skillId, level = 0, godId } = otherInfo;
  const keeper = tableOf('marriageHome')?.get(godId);
  // The argument has the name of the formula's variable, under which it is passed on. An
  // expression `FURNITURE_LV*10` gives 30 at level 3, which replaces `{0}` in the text.
  const descAt = (FURNITURE_LV: number): string => {
    if (!keeper) return '';
    const gain = formula.run(Number(keeper['buffReward']), { FURNITURE_LV });
    return StringUtil.substitute(String(keeper['buffDes']), gain);
  };
  const { name } = skillFacts.row(skillId) ?? {};
  const tip = { name, icon: `skilIcon_${skillId}_png`, family: lanTxt.k_2085, desc: descAt(level || 1) };
  if (!level) return { ...tip, stamp: INACTIVE };
  // Whether a next level exists is asked of `familyFacts`, not of the skill's rows, because the
  // text comes from the keeper's formula.
  return familyFacts.keeperCanRise(level) ? { ...tip, next: { desc: descAt(level + 1) } } : tip;
}

function updateWedPledgeSkill({ skillId: id, level = 0, otherInfo }: PledgeSkill): SkillTipContent {
  const { skillId: pledgeId, type: index } = otherInfo;
  const step = Number(tableOf('marriagePledge')?.get(pledgeId)?.['upLevel'] ?? 0);
  // The skills of a pledge rise in turn, so each level of one skill lies four steps after its
  // last. With a step of 5, skill 2 opens at 5 × 2 = 10 and rises from level 2 at 5 × (8 + 2) =
  // 50.
  const needed = step * (PLEDGE_SKILLS * level + index);
  const tip = { ...skillAt(id, level), family: lanTxt.k_2391 };
  // The undefined level must come after the spread, since it removes the level line that `skillAt`
  // made.
  if (!level) return { ...tip, level: undefined, stamp: INACTIVE, activation: fill(lanTxt.k_2393, needed) };
  const condition = fill(lanTxt.k_1707, level + 1, familyFacts.pledgeLevel(pledgeId), needed, RED_S);
  return { ...tip, next: nextOf(id, level, condition) };
}

function updateLifeTreeSkill({ skillId, level = 0 }: LifeSkill): SkillTipContent {
  // Only a negative level is stamped as inactive; a missing level counts as 0 and gets no stamp.
  return { ...skillAt(skillId, level), stamp: level < 0 ? INACTIVE : undefined };
}

function updateLifeSpecailTreeSkill({ skillId: id, level = 0 }: LifeSkill): SkillTipContent {
  const stage = familyFacts.reinStage();
  const tip = { ...skillAt(id, level), stamp: stage <= 0 ? INACTIVE : undefined };
  // Before the first job stage the level line gives way to the condition, which names stage 1.
  if (!stage) return { ...tip, level: undefined, activation: fill(lanTxt.k_2497, 1) };
  const then = familyFacts.nextLifeLevel();
  if (then === undefined) return tip;
  // The next job stage also serves as the skill's level for the description, and the count sets
  // the current level against it, as in (1/2).
  return {
    ...tip,
    next: { condition: fill(lanTxt.k_2496, then, level, then, RED_S), desc: descOf(id, then) },
  };
}

/** A skill that the chapters of the biography raise. */
const raisedByChapters = (id: number, level: number): SkillTipContent => ({
  ...skillAt(id, level),
  stamp: level ? undefined : INACTIVE,
  activation: familyFacts.allChaptersActive() ? undefined : markup(lanTxt.k_293),
});

function updateBnsSkill(): SkillTipContent {
  const skill = skillFacts.chapter();
  // Without a chapter skill the content is empty, and the tip shows blank parts.
  return skill ? raisedByChapters(skill.id, skill.level) : {};
}

function updateBnsUISkill(): SkillTipContent {
  const skill = familyFacts.chapterSkill();
  if (!skill) return {};
  const { skillId, skillLevel, name, isYjh } = skill;
  // The chapter's own name replaces the skill's, and the level line also depends on whether the
  // chapter is activated. Both must follow the spread to win over it.
  return {
    ...raisedByChapters(skillId, skillLevel),
    name,
    level: skillLevelLine(skillId, skillLevel, isYjh),
  };
}

// These calls run once, when the module loads. A family that isn't registered here gets an empty
// tip, so a new one needs its number in `SkillFamily`, a parameter type and a call like these.
addSkillFamily(SkillFamily.goddess, updateGodSkillView);
addSkillFamily(SkillFamily.scripture, updateScripturesSkillView);
addSkillFamily(SkillFamily.runeCore, updateRuneStarSkill);
addSkillFamily(SkillFamily.thunderSet, updateThunderSkill);
addSkillFamily(SkillFamily.keeper, updateKeeperSkill);
addSkillFamily(SkillFamily.pledge, updateWedPledgeSkill);
addSkillFamily(SkillFamily.lifeStage, updateLifeTreeSkill);
addSkillFamily(SkillFamily.lifeJob, updateLifeSpecailTreeSkill);
addSkillFamily(SkillFamily.stageBonus, updateBnsSkill);
addSkillFamily(SkillFamily.biography, updateBnsUISkill);
