import { loopMgr, netSender, observer } from '#pub';
import { userModel } from '#core/player/UserModel';
import { battleAsks } from '../asks.ts';
import { MAZE_FIGHT_ENDS } from '../events.ts';
import { playOf } from '../play/playRecords.ts';

const MAZE_WAIT = 1500;
const SUPREME_DUNGEON = 5000;

type End = (result: number, reportId: number) => void;

/** What the server is told when a fight was seen, by play type; a play's record comes first. */
const ends: Readonly<Record<number, End>> = {
  4: (result, id) => {
    netSender.c_1207(id);
    if (result) battleAsks.stageBossWon();
  },
  6: (_, id) => netSender.c_3004(id),
  8: () => netSender.c_2206(SUPREME_DUNGEON),
  9: () => netSender.c_2503(),
  11: (_, id) => netSender.c_3310(id),
  12: (_, id) => netSender.c_3404(id),
  21: () => netSender.c_5506(),
  27: () => {
    observer.post(MAZE_FIGHT_ENDS);
    loopMgr.once(() => netSender.c_7709(), null, MAZE_WAIT, false);
  },
  34: () => netSender.c_10151(),
  36: () => netSender.c_10370(),
  37: (_, id) => netSender.c_10711(id),
  38: () => netSender.c_11010(),
  40: (_, id) => netSender.c_3056(id),
};

/** Ends a fight that was replayed. */
export class BattleOver {
  /** After the splash the fight names its play, as the player hasn't gone into it. */
  static over(result: number, reportId: number, skippedPlay?: number): void {
    const playsType = skippedPlay ?? userModel.playsType;
    console.log('Battle over call', playsType, result, reportId);
    const play = playOf(playsType);
    const usual = ends[playsType];
    if (play.reportEnd) play.reportEnd(result, reportId, skippedPlay !== undefined);
    else if (usual) usual(result, reportId);
    // Some plays end by the event that follows.
    else console.log('Battle over not find', playsType);
  }
}
