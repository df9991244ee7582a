import { getTimer } from '#engine';

/** How long a tap may still be meant for what was there before, in ms. */
const REACTION = 800;

/**
 * For what pays or binds and comes under the finger by itself, as a button that takes the place of another: the player
 * can't have meant it in the moments after that. Double taps are known to the touch input; this is for answers that come
 * while he taps again out of impatience.
 */
export class Surprise {
  private at = -Infinity;

  happens(): void {
    this.at = getTimer();
  }
  get isFresh(): boolean {
    return getTimer() < this.at + REACTION;
  }
}
