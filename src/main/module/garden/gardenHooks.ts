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

/** A report has come: its two sides show over the field. */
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
  // Who has left it early, or has lost the connection, is told all the same.
  end: () => whenIdle(showResult),
});

answerLineUp({ gardenGoddesses: () => wedFlowerModel.gods });
