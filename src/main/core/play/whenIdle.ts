import { observer } from '#pub';
import { PLAY_CHANGED } from '../events.ts';
import { userModel } from '../player/UserModel.ts';
import { IdleTypes, Play } from './playTypes.ts';

/** Runs it at once, or as soon as the player is out of his fight: what others send him must not cover that. */
export function whenIdle(run: () => void): void {
  const { playsType } = userModel;
  if (IdleTypes.includes(playsType) || playsType === Play.house) run();
  else observer.once(PLAY_CHANGED, () => whenIdle(run), null);
}
