import { type DisplayObject, Tween } from '#engine';

const STEPS = [7, -6, 5, -3, 0];
const STEP = 40;
/** Where each shaking control stood before: a second shake must not begin from a place in between. */
const restingX = new WeakMap<DisplayObject, number>();

/** Shakes a control of a screen from side to side. */
export class ShakeEffect {
  static shake(display: DisplayObject): void {
    const x = restingX.get(display) ?? display.x;
    restingX.set(display, x);
    Tween.removeTweens(display);
    const tween = Tween.get(display);
    for (const step of STEPS) tween.to({ x: x + step }, STEP);
    tween.call(() => restingX.delete(display));
  }
}
