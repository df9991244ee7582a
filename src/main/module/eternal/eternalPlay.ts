/*
 * Ties the eternal battle into the general play system. Its entry in playRecords names the page
 * for a victory and starts the listening for fallen units. Entering a floor posts FLOOR_ENTERED,
 * which puts the fight's display on runningPlay. All parts share eterBattleModel, whose bossId
 * decides which fallen unit scatters treasures and also answers eternalBoss.
 */
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { answerBattle } from '#battle/asks';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { FALLEN } from '#scene/events';
import { map } from '#scene/world';
import { eterBattleModel } from './EterBattleModel.ts';
import { EternalBattleFightView } from './EternalBattleFightView.ts';
import { EterWarNextFloorView } from './EterWarNextFloorView.ts';
import { FLOOR_ENTERED } from './events.ts';
import { WinEternalView } from './WinEternalView.ts';

playRecords.add(Play.eternalBattle, {
  winPage: WinEternalView,
  enter: () => observer.on(FALLEN, fallen, runningPlay),
  end() {
    // The next floor is the same play again.
    if (userModel.playsType !== Play.eternalBattle) eterBattleModel.leave();
  },
});

observer.on(
  FLOOR_ENTERED,
  (state: Msg<6102>, isNext: boolean) => {
    // The fight's display comes first, so the notice about the next floor is shown after it.
    runningPlay.show(EternalBattleFightView, { params: [state] });
    if (isNext) runningPlay.show(EterWarNextFloorView);
  },
  null,
);

/** A fallen boss scatters treasures, in place of the drops that the server has named. */
function fallen(id: number): void {
  // Other units, and a boss without a role on the map, end here, before any drops are taken.
  const unit = id === eterBattleModel.bossId ? map.units.getRole(id) : null;
  if (!unit) return;
  map.item.takeDrops();
  map.item.dropEternalItems({ x: unit.x, y: unit.y });
}

answerBattle({ eternalBoss: () => eterBattleModel.bossId });
