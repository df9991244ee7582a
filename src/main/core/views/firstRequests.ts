import { type DisplayObject, getTimer } from '#engine';
import { netSender, type NetVO, observer, sendEach } from '#pub';
import { STATE_AGAIN } from '../events.ts';

/**
 * Opens a view, and sends its first requests again if they were lost with the connection. Otherwise the view would stay
 * empty until the player opens it again.
 */
export function keepFirstRequests(view: DisplayObject, open: () => void): void {
  const requests: NetVO[] = [];
  const openedAt = getTimer();
  const { note } = netSender;
  // Requests of a view that opens within this one belong to that view.
  netSender.note = (request) => requests.push(request);
  try {
    open();
  } finally {
    netSender.note = note;
  }
  // Some views close at once, when they have nothing to show.
  if (!requests.length || !view.stage) return;
  const askAgain = (lostSince = 0): void => {
    if (openedAt >= lostSince) sendEach(requests, (request) => netSender.send(request));
  };
  observer.on(STATE_AGAIN, askAgain, view);
}
