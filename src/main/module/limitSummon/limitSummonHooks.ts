/*
 * Connects the event to shared code as soon as it is imported: the summon pages' questions reach
 * its model, and the play records learn how a limited trial is shown, reported and left. It
 * exports nothing.
 */
import { Module } from '#core/jumps/modules';
import { netSender } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { Play } from '#core/play/playTypes';
import { map } from '#scene/world';
import { answerSummon } from '#module/summon/summonAsks';
import { LimitFightView, LimitGodView } from './LimitFightView.ts';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';

answerSummon({
  todayDiamond: () => newLimitCallModel.todayDiamond,
  startLottery: (count, wishId, started) => newLimitCallModel.startLottery(count, wishId, started),
});

playRecords.add(Play.limitedTrial, {
  display: LimitFightView,
  companions: () => limitGodslModel.fightGodInfo.map(({ id }) => id),
  enter: () => map.units.updateMyFightGoddess(),
  reportEnd: (_, reportId) => netSender.c_10711(reportId),
  winPage: LimitGodView,
  backTo: () => Module.limitedTrial,
  end() {
    // Comes before the update of the map, so that `companions` is already empty by then.
    limitGodslModel.forgetTeam();
    map.units.updateMyFightGoddess();
  },
});
