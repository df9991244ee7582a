import { answerMain } from '#core/mainScreen/asks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { wedModel } from '#module/marriage/WedModel';
import { marriagePledgeModel } from './MarriagePledgeModel.ts';
import { showRingBuff } from './WedRingBuffView.ts';

answerMain({ wedBuff: () => (wedModel.holdWedding ? showRingBuff : null) });
answerSkillFamilies({ pledgeLevel: (id) => marriagePledgeModel.getLvlByPledgeId(id) });
