import { Module } from '#core/jumps/modules';
import { answerTips } from '#common/tips/tipFacts';
import { linkModel } from '#core/jumps/LinkModel';
import { answerChat } from '#module/chat/chatAsks';
import { answerFriend } from '#module/friend/friendAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { answerRing } from '#module/ring/ringAsks';
import { powerSources } from '#module/role/roleAsks';
import { marriageRechargeModel } from './MarriageRechargeModel.ts';
import { wedModel } from './WedModel.ts';

// Answers questions of lower layers and other features. For most of them an engaged player counts as married.

answerTips({ isMarried: () => !!wedModel.target });
answerFriend({ holdWedding: () => wedModel.holdWedding === 1 });
answerRing({ weddingRingId: () => wedModel.ring?.ringId });
answerSkillFamilies({ weddingRingLevel: () => wedModel.ring?.ringLevel ?? 0 });
answerChat({
  partner() {
    const { target } = wedModel;
    // The chat shows levels without the job stage, which is the part above 1000.
    return target && { ...target, level: target.level % 1000 };
  },
});

powerSources.add(Module.weddingRing, () => wedModel.getRingFight());

linkModel.linkChecks.add(Module.coupleGifts, () => marriageRechargeModel.checkIsShow());
