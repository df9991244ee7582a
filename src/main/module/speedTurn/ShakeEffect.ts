import { type DisplayObject, Tween } from '#engine';

const STEPS = [7, -6, 5, -3, 0];
const STEP = 40;
/** Where they stand while they are at rest. */
const places = new WeakMap<DisplayObject, number>();

/** Shakes a control of a screen from side to side. */
export class ShakeEffect {
  static shake(display: DisplayObject): void {
    const x = places.get(display) ?? display.x;
    places.set(display, x);
    Tween.removeTweens(display);
    const tween = Tween.get(display);
    for (const step of STEPS) tween.to({ x: x + step }, STEP);
    tween.call(() => places.delete(display));
  }
}
