import { type Container, type DisplayObject, Ease, type Point, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { Bezier } from './Bezier.ts';

const MS_PER_PIXEL = 1.5;
export const BEND = 320;

/** A random number that differs from `at` by `reach` at most. */
export const around = (at: number, reach: number): number => at + (Math.random() * 2 - 1) * reach;

/** One display on its way from one point to another; it is gone when it arrives. */
export class FlyDisplay {
  private readonly path = new Bezier();

  constructor(
    readonly display: DisplayObject,
    parent: Container,
    private readonly from: Readonly<Point>,
  ) {
    display.x = from.x;
    display.y = from.y;
    parent.addChild(display);
  }

  /** Waits, then flies along a curve with a random bend. Returns the milliseconds until it arrives. */
  play(delay: number, bend: number, target: Readonly<Point>, time?: number): number {
    const { display, from, path } = this;
    const flight = time ?? MS_PER_PIXEL * Math.hypot(target.x - from.x, target.y - from.y);
    path.display = display;
    path.setPoint(from, target);
    path.centerPoint = { x: around(from.x, bend), y: around(from.y, bend) };
    path.ease = Ease.sineInOut;
    display.visible = false;
    loopMgr.once(this.leave, this, delay, true, flight);
    return delay + flight;
  }

  private leave(flight: number): void {
    this.display.visible = true;
    void this.path.start(flight).then(() => this.dispose());
  }

  dispose(): void {
    const { display } = this;
    loopMgr.clearAll(this);
    Bezier.removeBezier(this.path);
    Tween.removeTweens(display);
    display.visible = true;
    if (display instanceof MovieClip) return display.recoverMc();
    display.removeSelf();
    (display as { destroy?: () => void }).destroy?.();
  }
}
