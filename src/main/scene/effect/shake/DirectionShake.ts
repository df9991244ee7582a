/*
 * Builds swings along `radians` whose reach shrinks evenly from `swing` to `swing / times`.
 */
import type { DisplayObject, Tween } from '#engine';
import { ShakeTween } from './ShakeTween.ts';

/** Back and forth along a line, and weaker each time. */
export class DirectionShake extends ShakeTween {
  radians = 0;

  protected reset(): void {
    this.swing = 5;
    this.duration = 500;
    this.times = 5;
    this.radians = 0;
  }

  protected build(tween: Tween<DisplayObject>): void {
    const { swing, duration, times, radians } = this;
    // Half steps at both ends make the sum exact: 200 ms and 2 times give 25, 50, 50, 50, 25.
    const step = duration / (2 * times);
    for (let k = 0; k < times; k++) {
      const distance = swing * (1 - k / times);
      tween.to(this.away(radians, distance), k ? step : step / 2).to(this.away(radians, -distance), step);
    }
    tween.to(this.away(0, 0), step / 2);
  }
}
