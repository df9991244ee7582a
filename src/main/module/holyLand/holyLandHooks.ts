/*
 * Connects the holy land to the shared parts of the game when it is imported; it exports nothing.
 * Battle, item use, tips, gear and recharge each get callbacks, which ask the two models when they
 * are called, so the answers are current and those parts needn't import this module.
 */
import { playRecords } from '#battle/play/playRecords';
import { answerTips } from '#common/tips/tipFacts';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { answerGear } from '#module/goddessGear/goddessGearAsks';
import { answerRecharge } from '#module/recharge/rechargeAsks';
import type { Answers } from '#protocol/wire';
import { HolyLandFieldView } from './HolyLandFieldView.ts';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { WinHolyLandView } from './WinHolyLandView.ts';

playRecords.add(Play.holyLand, {
  display: HolyLandFieldView,
  enter: () => holyLandModel.enterPlay(),
  // Outside a fight currentLandId is 0, which finds no land and so counts as no boss.
  isBossLevel: () => !!holyLandModel.getHolyLandInfo(holyLandModel.currentLandId)?.isBoss,
  winPage: WinHolyLandView,
  goOn: ({ data }) => holyLandModel.challengeNext((data as Answers['n_5007']).landId),
  end: () => holyLandModel.leavePlay(),
});

itemModel.uses.add('holyLand', (_item, count, use) => holyLandModel.refusesPoints(count, use));
answerTips({ usesToLimit: (itemId) => holyLandModel.usesToLimit(itemId) });
answerGear({
  holyLandStage: (landId) => holyLandModel.getHolyLandInfo(landId),
  hasChallengePoints: () => holyLandModel.challengePoint >= holyLandModel.NeedPoint,
  leavesFromSlot: (goddessId, pos) => holyLandModel.leavesFromSlot(goddessId, pos),
});
answerRecharge({ holyLandGiftEnd: () => holyLandGiftModel.endTime });
