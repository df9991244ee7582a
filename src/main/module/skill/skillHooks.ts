/*
 * Hands callbacks to the skill tips, the battle and the passive buffs as soon as the module is
 * imported. They read `skillModel` when they are called and keep no copy, so a changed level or
 * job is in the next answer.
 */
import { JOB_CHANGED, SKILL_CHANGED } from '#common/events';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { answerBattle } from '#battle/asks';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { JOB_SKILLS } from './events.ts';
import { skillModel } from './SkillModel.ts';

// Answers to the questions of lower layers about the hero's skills.

answerSkillTips({
  record: (id) => skillModel.getSkillById(id),
  // A skill that the model doesn't know counts as one without a job.
  jobOf: (id) => skillModel.getTypes(id)?.transType ?? 0,
  job: () => skillModel.transId,
  isPrepared: (id) => skillModel.getPresActive(id),
});

answerBattle({
  heroSkills: () =>
    skillModel.baseSkillList
      .filter(({ level }) => level > 0)
      .toSorted((a, b) => b.priority - a.priority)
      .map(({ id }) => id),
  petSkills: (petId) => skillModel.getPetSkill(petId),
  skillLevel: (id) => skillModel.getCastLevel(id),
});
// Takes the skills of the current job only, so levels learnt in the other job give no buffs after
// a change.
passiveBuffModel.addSource('job', [SKILL_CHANGED, JOB_CHANGED, JOB_SKILLS], () =>
  skillModel
    .skillsOfJob(skillModel.transId)
    .filter(({ level }) => level > 0)
    .map(({ id, level }) => ({ skillId: id, level })),
);
