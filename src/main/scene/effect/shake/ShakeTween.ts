import { type DisplayObject, type Fn, Tween } from '#engine';
import { objPool } from '#pub';
import type { Spot } from '#scene/move/DirUtil';

/** Moves a display around its place of rest. */
export interface IShake {
  target: DisplayObject | null;
  /** Shakes, and calls back at the end. */
  start(callback?: Fn | null, receiver?: unknown, ...args: unknown[]): void;
  /** Ends it at once, with the display at rest. */
  stop(): void;
  dispose(): void;
}

/** What both kinds of shakes share: the place of rest, and the tween around it. */
export abstract class ShakeTween implements IShake {
  swing = 0;
  /** Milliseconds of the whole. */
  duration = 0;
  times = 0;
  protected rest: Spot = { x: 0, y: 0 };
  private display: DisplayObject | null = null;
  private tween: Tween<DisplayObject> | null = null;

  constructor() {
    this.reset();
  }
  /** The values that a shake has unless somebody sets others. */
  protected abstract reset(): void;
  /** Adds the swings to the tween. */
  protected abstract build(tween: Tween<DisplayObject>): void;

  get target(): DisplayObject | null {
    return this.display;
  }
  set target(display: DisplayObject | null) {
    this.display = display;
    if (display) this.rest = { x: display.x, y: display.y };
  }

  start(callback?: Fn | null, receiver?: unknown, ...args: unknown[]): void {
    const { display } = this;
    if (!display) return;
    this.stop();
    const tween = (this.tween = Tween.get(display));
    this.build(tween);
    tween.call(() => {
      this.stop();
      callback?.apply(receiver, args);
    });
  }

  /** The point at this distance from the place of rest, in a direction. */
  protected away(radians: number, distance: number): { x: number; y: number } {
    const { x, y } = this.rest;
    return { x: x + distance * Math.cos(radians), y: y + distance * Math.sin(radians) };
  }

  stop(): void {
    const { display, rest } = this;
    if (!display) return;
    Tween.removeTween(this.tween);
    this.tween = null;
    display.x = rest.x;
    display.y = rest.y;
  }

  dispose(): void {
    this.stop();
    this.target = null;
    this.rest = { x: 0, y: 0 };
    this.reset();
    objPool.push(this);
  }
}
