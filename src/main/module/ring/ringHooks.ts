/*
 * Registers what the rings offer to other features: a condition's value, passive skills and the
 * levels of both rings. Each is a function that reads `ringModel` when it is called.
 */
import { conditionValues } from '#core/conditions/conditionValues';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { RINGS_CHANGED } from './events.ts';
import { ringModel } from './RingModel.ts';
import { RING_SKILLS } from './tables.ts';

conditionValues.add('RINGPOWER', () => ringModel.getTotalPower());

// The index in `RING_SKILLS` serves as the ring's type, so the order of that list has to match the
// rings.
passiveBuffModel.addSource('ring', [RINGS_CHANGED], () =>
  RING_SKILLS.filter((_, type) => ringModel.hasSkill(type)).map((skillId) => ({ skillId, level: 1 })),
);

answerSkillFamilies({ ringRuneLv: () => ringModel.runeLv, ringGuardLv: () => ringModel.guardLv });
