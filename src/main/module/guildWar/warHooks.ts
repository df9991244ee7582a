/*
 * Answers what other features ask about the guild war. Importing it registers the answers, and
 * each one reads the models only when asked, so it follows their current state.
 */
import { answerDaily } from '#module/daily/dailyAsks';
import { answerDress } from '#module/dress/dressAsks';
import { answerHarbour } from '#module/harbour/harbourAsks';
import { answerTitle } from '#module/title/titleAsks';
import { answerScene } from '#scene/asks';
import { sgzdModel } from './SgzdModel.ts';

const { crsModel, sceneModel } = sgzdModel;

answerScene({
  warStatue: () => sceneModel.statueId,
  isWarFlag: (monsterId) => sceneModel.getIsFlag(monsterId),
  warFlag: (onlyId) => sceneModel.getFlagInfo(onlyId) ?? null,
});
answerHarbour({ isCrossWar: () => crsModel.crsSgzdEnabled });
// A missing time and a time of 0 both become -1.
answerDaily({ crossWarTime: () => crsModel.getMatchTimeState().time || -1 });
answerDress({
  crossWarRewardEnd: () => crsModel.rewardEndTime,
  askCrossWar: () => crsModel.onLimitChange(),
});
answerTitle({ crossWarIsOver: () => crsModel.crossSgHasFinish });
