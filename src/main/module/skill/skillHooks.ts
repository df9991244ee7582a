import { lanTxt, netSender } from '#pub';
import { answerSkillTips, skillFacts, skillRaises, type SkillRecord } from '#common/tips/skill/skillFacts';
import { ComUtil } from '#core/util/ComUtil';
import type { CostSource } from '#core/items/costs';
import { stageOf } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { answerBattle } from '#battle/asks';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { SKILL_CHANGED } from '#common/events';
import { JOB_CHANGED, JOB_SKILLS, skillModel } from './SkillModel.ts';
import { SkillKind } from './tables.ts';

// What lower layers want to know of the hero's skills.

answerSkillTips({
  record: (id) => skillModel.getSkillById(id),
  jobOf: (id) => skillModel.getSkillById(id)?.transType ?? 0,
  job: () => skillModel.transId,
  isPrepared: () => true,
});
skillRaises.add(SkillKind.base, raise);
skillRaises.add(SkillKind.job, raise);

/** Asks for the next level, or tells the player what he is short of. */
function raise({ id, level }: SkillRecord, cost: CostSource): void {
  const need = skillFacts.row(id, level + 1)?.level ?? 0;
  const stage = stageOf(need);
  if (stage > userModel.reinStage) return ui.showMsg(lanTxt.k_1599, stage);
  if (!ComUtil.checkConditionIsEnough('LEVEL', need)) return;
  if (ComUtil.checkItemIsEnough(cost)) netSender.c_1702(id);
}

answerBattle({
  heroSkills: () =>
    skillModel.baseSkillList
      .filter(({ level }) => level > 0)
      .toSorted((a, b) => b.priority - a.priority)
      .map(({ id }) => id),
  skillLevel: (id) => skillModel.getSkillById(id)?.level || 1,
});
passiveBuffModel.addSource('job', [SKILL_CHANGED, JOB_CHANGED, JOB_SKILLS], () =>
  skillModel
    .skillsOfJob(skillModel.transId)
    .filter(({ level }) => level > 0)
    .map(({ id, level }) => ({ skillId: id, level })),
);
