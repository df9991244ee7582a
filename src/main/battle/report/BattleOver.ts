import { userModel } from '#core/player/UserModel';
import { playOf } from '../play/playRecords.ts';

/** Ends a fight that was replayed. */
export class BattleOver {
  /** After the splash the fight names its play, as the player hasn't gone into it. */
  static over(result: number, reportId: number, skippedPlay?: number): void {
    const playsType = skippedPlay ?? userModel.playsType;
    console.log('Battle over call', playsType, result, reportId);
    const play = playOf(playsType);
    if (play.reportEnd) play.reportEnd(result, reportId, skippedPlay !== undefined);
    // Some plays end by the event that follows.
    else console.log('Battle over not find', playsType);
  }
}
