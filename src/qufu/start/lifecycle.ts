import { APP_ACTIVE, observer, SoundMgr } from '#pub';
import type { Stage } from '#engine';

/** Follows the app into the background and back: pauses the sounds, and posts an event when it returns. */
export function lifecycle(stage: Stage): void {
  const follow = (): void => {
    const hidden = document.visibilityState === 'hidden';
    if (hidden === SoundMgr.pause) return;
    SoundMgr.pause = hidden;
    // Fingers that are lifted in the background aren't reported.
    if (hidden) stage.touch.cancelAll();
    else observer.post(APP_ACTIVE);
  };
  document.addEventListener('visibilitychange', follow);
  // Some web views only post this event.
  window.addEventListener('pageshow', follow);
}
