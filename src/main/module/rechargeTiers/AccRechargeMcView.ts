/*
 * Plays an endless loop of clips at two fixed places. A round starts with the rising clips, the
 * bursts follow 600 ms later, and after 2000 ms `play` calls itself again. Both timers and the
 * clips on screen belong to the instance, so `clear` ends the loop.
 */
import type { ComponentProps, KindOf } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    AccRechargeMcView: KindOf<AccRechargeMcView, ComponentProps>;
  }
}

const STARS_X = [60, 275];
const BURST_DELAY_MS = 600;
const REPEAT_MS = 2000;

/** Two stars that rise and burst over a plate, again and again. */
export class AccRechargeMcView extends View('AccRechargeMcSkin') {
  private clips: MovieClip[] = [];

  play(): void {
    // Drops the previous round's clips and timers, so calling `play` twice doesn't leave two loops
    // running.
    this.clear();
    this.visible = true;
    this.star1.visible = this.star2.visible = false;
    this.playAtStars('recharge_ds', 167);
    loopMgr.once(this.burst, this, BURST_DELAY_MS);
    loopMgr.once(this.play, this, REPEAT_MS);
  }

  private burst(): void {
    this.playAtStars('recharge_bd', 140);
    this.star1.visible = this.star2.visible = true;
  }

  private playAtStars(key: string, y: number): void {
    for (const x of STARS_X) {
      const clip = MovieClip.get(true);
      this.clips.push(clip.playAndAdd(key, 1, () => clip.removeSelf(), this, [x, y]));
    }
  }

  clear(): void {
    this.visible = false;
    // `splice(0)` empties the list as it hands the clips over, so a second `clear` doesn't recover
    // them again.
    for (const clip of this.clips.splice(0)) clip.recoverMc();
    loopMgr.clearAll(this);
  }
  override destroy(): void {
    this.clear();
  }
}
