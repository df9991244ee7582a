import { getTimer } from '#engine';

/** How long a tap may still be meant for what was there before, in ms. */
const REACTION = 800;
/** A shorter time, for buttons that players tap again and again. */
export const BRIEF = 600;

/**
 * Guards buttons that cost something and may appear under the player's finger: one that replaces another, or that of
 * the next row when a list moves up. While `isFresh`, a tap was meant for what stood there before: ignore it.
 */
export class Surprise {
  private at = -Infinity;
  private shown: unknown;

  constructor(private readonly lasts = REACTION) {}

  happens(): void {
    this.at = getTimer();
  }
  /** For a place that shows one thing after another: a new thing counts as a surprise, the same one doesn't. */
  shows(thing: unknown): void {
    if (this.shown !== undefined && thing !== this.shown) this.happens();
    this.shown = thing;
  }
  get isFresh(): boolean {
    return getTimer() < this.at + this.lasts;
  }
}
