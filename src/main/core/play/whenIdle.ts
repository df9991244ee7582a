import { observer } from '#pub';
import { PLAY_CHANGED } from '../events.ts';
import { userModel } from '../player/UserModel.ts';
import { IdleTypes, Play } from './playTypes.ts';

/**
 * Runs the function at once, or as soon as the player has left his fight. It is for popups that other players cause,
 * which must not cover a fight.
 */
export function whenIdle(run: () => void): void {
  const { playsType } = userModel;
  if (IdleTypes.includes(playsType) || playsType === Play.house) run();
  else observer.once(PLAY_CHANGED, () => whenIdle(run), null);
}
