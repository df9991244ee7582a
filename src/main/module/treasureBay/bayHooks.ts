import { Module } from '#core/jumps/modules';
import { fill, lanTxt, request } from '#pub';
import { LadderFightView } from '#battle/display/LadderFightView';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { reports } from '#battle/report/reports';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { TreasureView } from '#battle/result/TreasureView';
import { ChestKind, chestKinds } from '#common/rewards/DailyTaskBoxTipView';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { answerHarbour } from '#module/harbour/harbourAsks';
import { treasureBayModel } from './TreasureBayModel.ts';

/** The page after a lost fight for a ship. The result's text already names the defender. */
export class FailTreaBayView extends FailDefaultView {}

/** Shows both players above the replay. A hired guard isn't shown. */
function showSides(): void {
  const { attacker: aterkInfo = null, defender: enemyInfo } = reports.list[0] ?? {};
  if (!enemyInfo?.player) return;
  runningPlay.show(LadderFightView, { params: [{ aterkInfo, enemyInfo, type: Play.treasureBay }] });
}

playRecords.add(Play.treasureBay, {
  beforeReport(start) {
    showSides();
    start();
  },
  // The server settles the fight at its start, so its end isn't reported.
  reportEnd() {},
  winPage: TreasureView,
  failPage: FailTreaBayView,
  backTo: () => Module.treasureBay,
});

chestKinds.add(ChestKind.treasureBay, {
  need: (id) => fill(lanTxt.k_1390, config.boatReward.get(id)?.range ?? 0),
  claim: (id) => request(8809).c_8812(id),
});

answerHarbour({
  bayIsOpen: () => treasureBayModel.isOpen,
  boatTask() {
    const task = treasureBayModel.treasureTaskInfo;
    if (!task || treasureBayModel.checkIsCompelete()) return null;
    return { isStarted: !!task.repairStart, recordTime: task.recordTime };
  },
});
