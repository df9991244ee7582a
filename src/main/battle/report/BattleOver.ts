import { userModel } from '#core/player/UserModel';
import { playOf } from '../play/playRecords.ts';

/** Ends a fight that was replayed. */
export class BattleOver {
  /** `skippedPlay` is the play of a fight that the player has skipped: he has never been in that play. */
  static over(result: number, reportId: number, skippedPlay?: number): void {
    const playsType = skippedPlay ?? userModel.playsType;
    console.log('Battle over call', playsType, result, reportId);
    const play = playOf(playsType);
    if (play.reportEnd) play.reportEnd(result, reportId, skippedPlay !== undefined);
    // Some plays need no report: they listen to the event that is posted after this call.
    else console.log('Battle over not find', playsType);
  }
}
