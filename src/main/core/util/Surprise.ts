import { getTimer } from '#engine';

/** How long a tap may still be meant for what was there before, in ms. */
const REACTION = 800;
/** For what is tapped again and again, where a longer wait would be in the way. */
export const BRIEF = 400;

/**
 * For what pays or binds and comes under the finger by itself: a button that takes the place of another, or the next row
 * of a list that moves up. While it `isFresh` a tap isn't meant for it, and does nothing.
 */
export class Surprise {
  private at = -Infinity;
  private shown: unknown;

  constructor(private readonly lasts = REACTION) {}

  happens(): void {
    this.at = getTimer();
  }
  /** For a place that shows one thing after another: it happens when that is another one than before. */
  shows(thing: unknown): void {
    if (this.shown !== undefined && thing !== this.shown) this.happens();
    this.shown = thing;
  }
  get isFresh(): boolean {
    return getTimer() < this.at + this.lasts;
  }
}
