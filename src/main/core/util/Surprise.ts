import { getTimer } from '#engine';

/** How long a tap may still be meant for what was there before, in ms. */
const REACTION = 800;

/**
 * For what pays or binds and comes under the finger by itself, as a button that takes the place of another: the player
 * can't have meant it in the moments after that. The touch input holds back repeated taps itself, for as long as nobody
 * can see the change; this is for first taps, and for what is too dear to be tapped in haste.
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
