import { getTimer } from '#engine';
import { observer } from '#pub';
import { STATE_AGAIN } from '../events.ts';

/**
 * Sends once more, when the connection is back, what was lost with it: news that only the client has and the player won't
 * bring about again (a video watched to its end, a letter written), and questions that a screen asks after its opening.
 */
export function sendSurely(send: () => void): void {
  const sentAt = getTimer();
  send();
  observer.once(STATE_AGAIN, (lostSince = 0) => sentAt >= lostSince && sendSurely(send), null);
}
