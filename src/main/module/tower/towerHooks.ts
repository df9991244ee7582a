import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { WinBraveView } from '#battle/result/WinBraveView';
import { PLAY_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { ui } from '#core/views/UIMgr';
import { ARROW_RESTS, TOWER_FIGHT_BEGUN, TURNTABLE_SPUN } from './events.ts';
import { TowerCheerView } from './TowerCheerView.ts';
import { TowerFightView } from './TowerFightView.ts';
import { towerModel } from './TowerModel.ts';
import { TowerSceneView } from './TowerSceneView.ts';
import { TowerTurnView } from './TowerTurnView.ts';

playRecords.add(Play.tower, {
  winPage: WinBraveView,
  level: () => towerModel.getChapterInfo(towerModel.portId).port,
  goOn: () => towerModel.goOn(),
  hasNext: () => towerModel.hasNextFloor,
  backTo: () => Module.runeTower,
});

function leaveFloor(): void {
  TowerSceneView.close();
  ui.closeByName(TowerCheerView);
}
observer.on(PLAY_CHANGED, leaveFloor, null);

/** Opens the displays of a fight. One that is open already redraws by itself. */
function showFight(): void {
  TowerSceneView.open();
  if (!ui.getViewByName(TowerFightView)?.stage) runningPlay.show(TowerFightView);
}
observer.on(TOWER_FIGHT_BEGUN, showFight, null);

/** If the player has closed the turntable before the server's answer, no arrow turns, and his prize shows at once. */
function spun(): void {
  if (!ui.getViewByName(TowerTurnView)?.stage) observer.post(ARROW_RESTS);
}
observer.on(TURNTABLE_SPUN, spun, null);
