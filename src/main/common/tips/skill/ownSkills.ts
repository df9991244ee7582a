/*
 * Describes the skills that the player raises, and what their next level takes. Each describer
 * gets the texts of the levels from `lines` and may add a `step`, which opens the cost panel of
 * the tip. A step needs a question that asks for costs and a row for a higher level. Nothing is
 * stored between calls, so a redraw after one of the registered events compares levels, stages and
 * needs with the player's present state.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { getLvstring } from '#core/player/levelText';
import { common, tableOf } from '#core/tables/config';
import { costs, type KVData } from '#core/items/costs';
import { CURRENCY_CHANGED, ITEMS_CHANGED, LEVEL_CHANGED, STATE_AGAIN } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { skillLevelLine } from './levelLine.ts';
import { skillFacts, type SkillRecord, type SkillRow } from './skillFacts.ts';
import { type NextStep, type SkillQuestion, type SkillTip, skillTips } from './skillTips.ts';
import { AWAKENING_CHANGED, CLONE_MARKS_CHANGED, JOB_CHANGED } from '#common/events';

const OWN = 0;
const AWAKENING = 11;
const CLONE = 22;
const BOSS = 23;
/** Type of a job's skills. */
const JOB = 1;
/** Id of the constant with the texts about what some skills add. */
const EXTRA = 135;

/** Aligns further needs with the first one, which stands behind a caption. */
const NEXT_LINE = `\n${'\u3000'.repeat(5)}`;

const GOLD = '#FED265';
const RED = '#FF0C0C';
const met = (isMet: boolean): string => (isMet ? ColorUtil.GREEN_S : ColorUtil.RED_S);

/** Icon, name, level, cool-down, and what the skill does at this level and the next. */
function lines(id: number, level: number, max?: number, named = 1): SkillTip {
  // The row of level `named` gives only the name and the cool-down; the descriptions below go by
  // `level`.
  const row = skillFacts.row(id, named);
  // With a `max` of 10, level 3 reads "3/10" instead of the level's name.
  const reached = max ? `${level}/${max}` : skillFacts.levelName(id, level);
  // Level 0 has no next level, because its main text already shows level 1.
  const hasNext = level > 0 && !!skillFacts.row(id, level + 1);
  return {
    name: row?.name,
    icon: ResNameUtil.getSkilIcon(id),
    level: skillLevelLine(id, level, level > 0, reached).markup,
    cd: row?.cd ? StringUtil.substitute(lanTxt.k_1226, row.cd / 1000, ColorUtil.NORMAL_S) : lanTxt.k_1227,
    text: skillFacts.text(id, level || 1),
    next: hasNext ? skillFacts.text(id, level + 1) : undefined,
  };
}

const costOf = (row: SkillRow): KVData[] => costs<KVData>(row.cost);

/**
 * Compares with the player's `level`, whereas `jobStep` takes `totalLvl`. A row without a required
 * level counts as requiring 1.
 */
function baseStep(skill: SkillRecord, row: SkillRow): NextStep {
  const need = row.level ?? 1;
  return {
    skill,
    level: { text: need + lanTxt.k_698, met: userModel.level >= need },
    cost: costOf(row),
  };
}

/**
 * While no job is chosen (0), the panel stays open but the need is red. Once another job is
 * chosen, for example 2 for a skill of job 1, `isClosed` leaves only the need visible.
 */
function jobStep(skill: SkillRecord, row: SkillRow): NextStep {
  const [own, chosen] = [skillFacts.jobOf(skill.id), skillFacts.job()];
  const job = StringUtil.substitute(lanTxt.k_882, own === 1 ? lanTxt.k_880 : lanTxt.k_881);
  const isReady = chosen !== 0 && skillFacts.isPrepared(skill.id);
  const need = row.level ?? 1;
  return {
    skill,
    need: StringUtil.substitute(lanTxt.k_885, isReady ? GOLD : RED, job),
    level: { text: getLvstring(need, 1), met: userModel.totalLvl >= need },
    cost: costOf(row),
    isClosed: chosen !== 0 && chosen !== own,
  };
}

/** What the next level takes, if there is one. Otherwise what the skill adds, if the constants say so. */
function levelUp(id: number, showCost: boolean): Partial<SkillTip> {
  const skill = skillFacts.record(id);
  if (!skill) return {};
  const isJob = skill.skillType === JOB;
  const isOpen = !isJob || ModuleOpenUtil.checkModuleOpenById(Module.lifeTree);
  // At the highest level there is no row and so no step, and the function goes on to the extra
  // info.
  const row = skill.level < skill.maxLvl ? skillFacts.row(id, skill.level + 1) : undefined;
  if (showCost && isOpen && row) return { step: isJob ? jobStep(skill, row) : baseStep(skill, row) };
  const adds = ComUtil.str2Map(common(EXTRA))[id];
  // Looks only in the `skill` table, so a skill found just in `passiveskill` gets no info line.
  // `Math.max` lets a skill at level 0 match its first row.
  const isBase = tableOf('skill')?.getCfgByProp(['skillId', 'skillLevel'], [id, Math.max(1, skill.level)]);
  return isBase && adds ? { info: StringUtil.substitute(lanTxt.k_2060, adds) } : {};
}

/** The id can bring the level along, and also the highest level: "1001_3_10". */
function own({ id, showCost }: SkillQuestion): SkillTip {
  // "1001_3_10" gives id 1001, level 3 and highest level 10. A plain id leaves the level to the
  // player's record, or 0 without one.
  const [skillId = 0, given, max] = String(id).split('_').map(Number);
  const level = given ?? skillFacts.record(skillId)?.level ?? 0;
  // The step goes by the player's record even if the id brings another level along.
  return { ...lines(skillId, level, max), ...levelUp(skillId, showCost) };
}

function awakening({ id, showCost, moduleId }: SkillQuestion): SkillTip {
  const skillId = Number(id);
  const skill = skillFacts.awakening(skillId);
  const level = skill?.level ?? 0;
  const tip = lines(skillId, level);
  // The god books' screen shows the next level itself.
  const shown = moduleId === Module.godBook ? { ...tip, next: undefined } : tip;
  // `row` exists only if `skill` does, which is why the step below can use `skill!`.
  const row = skill && level < skill.maxLvl ? skillFacts.row(skillId, level + 1) : undefined;
  if (!showCost || !row) return shown;
  // A condition "3002:2,3003:1" gives two needs, each coloured by whether the player's awakening
  // has that level.
  const needs = costs<KVData<number, number>>(row.condition).map(({ key, value }) =>
    StringUtil.substitute(
      lanTxt.k_1571,
      skillFacts.row(key)?.name,
      met((skillFacts.awakening(key)?.level ?? 0) >= value),
      value,
    ),
  );
  // A missing stage reads as NaN, which `||` turns into 0.
  const stage = Number(tableOf('awakeSkill')?.getCfgByProp('skillId', skillId)?.['reinLv']) || 0;
  const step: NextStep = {
    skill: skill!,
    need: needs.length ? lanTxt.k_1603 + needs.join(NEXT_LINE) : undefined,
    level: { text: StringUtil.substitute(lanTxt.k_82, stage), met: userModel.reinStage >= stage },
    cost: costOf(row),
  };
  return { ...shown, step };
}

function clone({ clone: given, showCost }: SkillQuestion): SkillTip {
  if (!given) return { text: '' };
  // The question holds the clone's skill as it was when the tip opened, so the present one is
  // asked for at each draw.
  const now = skillFacts.clone(given);
  const { skillId: id, curLvl: level, maxLvl } = now;
  const tip = lines(id, level, maxLvl, level || 1);
  // Compares with `maxLvl`, not `limitLvl`, so the next level's cost also shows while the clone's
  // own level holds the skill back.
  const row = level < maxLvl ? skillFacts.row(id, level + 1) : undefined;
  if (!showCost || !row) return tip;
  const skill = { id, level, maxLvl, skillType: CLONE };
  return { ...tip, step: { skill, clone: now, need: skillFacts.cloneNeed(now), cost: costOf(row) } };
}

const ofPlayer = [LEVEL_CHANGED, ITEMS_CHANGED, CURRENCY_CHANGED, JOB_CHANGED, STATE_AGAIN];
skillTips.add(OWN, { describe: own, events: ofPlayer });
skillTips.add(AWAKENING, { describe: awakening, events: [AWAKENING_CHANGED, ...ofPlayer] });
skillTips.add(CLONE, { describe: clone, events: [CLONE_MARKS_CHANGED] });
// The texts stay at level 1, while the step or info follows the player's record.
skillTips.add(BOSS, {
  describe: ({ id, showCost }) => ({ ...lines(Number(id), 1), ...levelUp(Number(id), showCost) }),
});
