import { getTimer } from '#engine';
import { observer } from '#pub';
import { STATE_AGAIN } from '../events.ts';

/**
 * For news that only the client has, and that the player can't or won't bring about again: a video watched to its end,
 * a letter written. What was lost with the connection is sent once more when that is back.
 */
export function sendSurely(send: () => void): void {
  const sentAt = getTimer();
  send();
  observer.once(STATE_AGAIN, (lostSince = 0) => sentAt >= lostSince && sendSurely(send), null);
}
