/*
 * Registers the maze with the limited entries, the records of plays and the uses of items. This
 * happens on import, so the module has to be loaded before the maze can be entered.
 */
import { lanTxt, loopMgr, netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { itemModel } from '#core/items/ItemModel';
import { limitedEntries, LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { MAZE_FIGHT_ENDS } from './events.ts';
import { MazeFightView } from './MazeFightView.ts';
import { mazeModel } from './MazeModel.ts';

/** Milliseconds until the server learns that a fight was seen. */
const REPORT_DELAY = 1500;

limitedEntries.add(LimitType.maze, () => mazeModel.reqEnter());

playRecords.add(Play.maze, {
  display: MazeFightView,
  reportEnd() {
    observer.post(MAZE_FIGHT_ENDS);
    loopMgr.once(() => netSender.c_7709(), null, REPORT_DELAY, false);
  },
  exit: {
    // True means that the player has left; false sends nothing, and the player is asked first.
    atOnce() {
      if (mazeModel.isFloor) netSender.c_1053();
      return mazeModel.isFloor;
    },
  },
});

itemModel.uses.add('maze', ({ id }) => {
  // The position in this list is what the server receives: 0 for `compassA`, 1 for `compassB`.
  // Other items give -1 and are declined with false.
  const compass = [mazeModel.compassA, mazeModel.compassB].indexOf(id as never);
  if (compass < 0) return false;
  if (userModel.playsType === Play.maze) netSender.c_7707(compass);
  else ui.showMsg(lanTxt.mazeOnlyThere);
  return true;
});
