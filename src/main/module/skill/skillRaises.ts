/*
 * Enters a handler for four kinds of skills in `skillRaises` on import. The handlers share
 * `hasStage` and `canPay`, and the request comes last, after the checks have passed.
 */
import { lanTxt, purchase } from '#pub';
import { costs, type CostSource } from '#core/items/costs';
import { stageOf } from '#core/player/levelText';
import { userModel } from '#core/player/UserModel';
import { tableOf } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { meets } from '#core/conditions/meets';
import { ui } from '#core/views/UIMgr';
import { type CloneSkill, skillRaises, type SkillRecord } from '#common/tips/skill/skillFacts';
import { skillModel } from './SkillModel.ts';
import { SkillKind } from './tables.ts';

// The button of the skill tip: for each kind of skill, it requests the next level or shows what the player lacks.

function raiseBase({ id }: SkillRecord, cost: CostSource): void {
  if (canPay(cost)) purchase(1703).c_1702(id);
}

function raiseJob(skill: SkillRecord, cost: CostSource): void {
  // The total level that the next level's row asks for; 0 if there is no such row.
  const need = skillModel.getSkillCfg(skill.id, skill.level + 1)?.level ?? 0;
  // The stage is tested first, so a hero who lacks both stage and level is told about the stage
  // alone.
  if (!hasStage(stageOf(need)) || !meets('LEVEL', need)) return;
  const missing = skillModel.getMissingPre(skill.id);
  if (!skillModel.transId) ui.showMsg(lanTxt.k_433);
  else if (missing)
    ui.showMsg(lanTxt.skillNeedsOther, [skillModel.getSkillCfg(missing.key)?.name, missing.value]);
  else raiseBase(skill, cost);
}

function raiseAwakening({ id }: SkillRecord, cost: CostSource): void {
  // A missing row or a value that isn't a number gives stage 0, which holds nobody back.
  const stage = Number(tableOf('awakeSkill')?.getCfgByProp('skillId', id)?.['reinLv']) || 0;
  if (hasStage(stage) && canPay(cost)) purchase(1724).c_1721(id);
}

function raiseClone(_skill: SkillRecord, cost: CostSource, clone?: CloneSkill): void {
  if (!clone) return;
  // Strictly below the limit: at level 1 with limit 1 the player sees the clone's name, with limit
  // 2 the request goes out.
  if (clone.curLvl < clone.limitLvl) {
    if (canPay(cost)) purchase(9351).c_9359(clone.type);
    return;
  }
  const row = tableOf('bilocation')?.getCfgByProp(['type', 'level'], [clone.type, 1]);
  if (row) ui.showMsg(lanTxt.k_2759, [row['name']]);
}

/**
 * Shows the message itself, so callers have nothing to report when it returns false.
 */
function hasStage(stage: number): boolean {
  if (userModel.reinStage < stage) ui.showMsg(lanTxt.k_1599, [stage]);
  return userModel.reinStage >= stage;
}
/**
 * A cost without entries is refused and not taken as free.
 */
const canPay = (cost: CostSource): boolean => costs(cost).length > 0 && ComUtil.checkItemIsEnough(cost);

skillRaises.add(SkillKind.base, raiseBase);
skillRaises.add(SkillKind.job, raiseJob);
skillRaises.add(SkillKind.awakening, raiseAwakening);
skillRaises.add(SkillKind.clone, raiseClone);
