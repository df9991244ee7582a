/*
 * Animates a change in a row of stars: play sets the starting row and schedules one timer per
 * changed star, and clear cancels those still pending.
 */
import type { Container, DisplayObject } from '#engine';
import { loopMgr, MovieClip } from '#pub';

const [FIRST, NEXT, FADE] = [1200, 600, 500];
const GAINED = { clip: 'tt_upstar', offset: 15, scale: 1 };
const LOST = { clip: 'tt_downstar', offset: 20, scale: 1.2 };

/** Stars come or go one by one. */
export class StarEffect {
  constructor(
    private readonly stars: readonly DisplayObject[],
    private readonly parent: Container,
  ) {}

  play(from: number, to: number, count: number): void {
    // An unchanged number, or one beyond the row, leaves the stars as they are.
    if (Math.max(from, to) > this.stars.length || from === to) return;
    for (const [i, star] of this.stars.slice(0, count).entries()) star.visible = i < from;
    // Gains run upwards, losses from the top down: 4 to 2 changes index 3 after 1200 ms, then
    // index 2 after 1800 ms.
    const changed = to > from ? this.stars.slice(from, to) : this.stars.slice(to, from).reverse();
    for (const [i, star] of changed.entries())
      loopMgr.once(() => this.change(star, to > from), this, FIRST + i * NEXT);
  }
  clear(): void {
    loopMgr.clearAll(this);
  }

  private change(star: DisplayObject, isGained: boolean): void {
    const { clip, offset, scale } = isGained ? GAINED : LOST;
    star.visible = true;
    star.alpha = 1;
    const sparkle = this.parent.addChild(MovieClip.get(true).play(clip, 1));
    sparkle.x = star.x + offset;
    sparkle.y = star.y + offset;
    sparkle.scale = scale;
    if (!isGained) loopMgr.once(() => (star.visible = false), this, FADE);
  }
}
