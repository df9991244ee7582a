import { type DisplayObject, Ev, type TouchEvent } from '#engine';
import { loopMgr, observer } from '#pub';
import { POPUPS_CLOSED } from '#core/events';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';

/** How long a notice stays at least, even if the player is tapping all the time. */
const SEEN_MS = 1000;

/**
 * Closes a notice with a tap beside it, which still does what it was meant for. For that the notice must have no
 * background: open it with `ui.addTo` or in a container. Call this in `onOpen`; `isOn` tells which taps aren't beside
 * it.
 */
export function closeWithTapBeside(
  notice: Component,
  isOn = (target: DisplayObject): boolean => notice.contains(target),
): void {
  const tapped = ({ target }: TouchEvent): void => {
    if (!isOn(target)) notice.close();
  };
  loopMgr.once(() => notice.stage!.onCapture(Ev.TAP, tapped, notice), notice, SEEN_MS);
  // A frame later, because the same tap may open a screen, and offers of new items would show unseen below it.
  notice.once(Ev.REMOVED, () => loopMgr.doNextFrame(tellWhenAllClosed, null));
}

/** Offers of new items wait for this event. Popups with a background post it themselves. */
function tellWhenAllClosed(): void {
  if (!ui.popups.length) observer.post(POPUPS_CLOSED);
}
