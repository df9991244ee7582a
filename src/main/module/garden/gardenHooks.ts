import { observer } from '#pub';
import { REPORT_ENTERED } from '#battle/FightModel';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { reports } from '#battle/report/reports';
import { Play } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { ui } from '#core/views/UIMgr';
import { answerLineUp } from '#module/lineUp/lineUpAsks';
import { wedFlowerModel } from './WedFlowerModel.ts';
import { WedGardenFightView } from './WedGardenFightView.ts';

/** Shows both sides of a report over the field. */
function showFight(): void {
  const { fight } = wedFlowerModel;
  const shown = ui.getViewByName(WedGardenFightView);
  const report = reports.list;
  if (shown?.stage) shown.updateGardenData({ report });
  else if (fight) runningPlay.show(WedGardenFightView, { params: [{ ...fight, report }] });
}

const showResult = (): void => wedFlowerModel.showGardenResult();

playRecords.add(Play.garden, {
  enter: () => observer.on(REPORT_ENTERED, showFight, runningPlay),
  defenderName: () => wedFlowerModel.defsName,
  reportEnd: showResult,
  afterLoss: () => wedFlowerModel.enterRoom(),
  // The result is also shown if the player has skipped the fight or lost the connection.
  end: () => whenIdle(showResult),
});

answerLineUp({ gardenGoddesses: () => wedFlowerModel.gods });
