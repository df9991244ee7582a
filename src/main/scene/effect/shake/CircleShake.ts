/*
 * Builds a shake of `times` equal jolts, each along a random line through the place of rest.
 */
import type { DisplayObject, Tween } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { ShakeTween } from './ShakeTween.ts';

/** Jolts in all directions. */
export class CircleShake extends ShakeTween {
  protected reset(): void {
    this.swing = 20;
    this.duration = 500;
    this.times = 5;
  }

  protected build(tween: Tween<DisplayObject>): void {
    const { swing, duration, times } = this;
    // With the defaults a jolt takes 100 ms: 25 out, 50 across to the other side, 25 back.
    const jolt = duration / times;
    for (let k = 0; k < times; k++) {
      const angle = MathUtil.randomFloat(0, 2 * Math.PI);
      const distance = MathUtil.randomFloat(swing / 2, swing);
      tween
        .to(this.away(angle, distance), jolt / 4)
        .to(this.away(angle, -distance), jolt / 2)
        .to(this.away(0, 0), jolt / 4);
    }
  }
}
