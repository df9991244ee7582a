import { GameEvent } from '../event/Dispatcher.ts';
import type { DisplayObject } from './DisplayObject.ts';
import type { Point } from './geom.ts';
import type { Stage } from './Stage.ts';
import { TapWatch } from './TapWatch.ts';
import { Ev } from './types.ts';

export class TouchEvent extends GameEvent {
  declare target: DisplayObject;
  declare currentTarget: DisplayObject;

  constructor(
    type: string,
    readonly stageX: number,
    readonly stageY: number,
    /** Tells the fingers apart. */
    readonly touchPointID: number,
  ) {
    super(type, undefined, true);
  }
  get localX(): number {
    return this.target.globalToLocal(this.stageX, this.stageY).x;
  }
  get localY(): number {
    return this.target.globalToLocal(this.stageX, this.stageY).y;
  }
}

/** A finger on the screen. */
interface Finger {
  /** The object that the finger landed on; `undefined` once the touch can't become a tap any more. */
  start?: DisplayObject;
  /** The list that scrolls with this finger. */
  taker?: object;
  /** The object under the finger has acted while it was held. */
  held?: boolean;
}

/** Turns the movements of fingers on the stage into touch events. The page's events call it, and so do tests. */
export class TouchInput {
  /** The fingers that are down. A browser gives each new touch a new number, so an entry ends with its touch. */
  private readonly fingers = new Map<number, Finger>();
  private lastTap: TapWatch | null = null;

  constructor(private readonly stage: Stage) {}

  begin(x: number, y: number, id = 0): void {
    const start = this.at(x, y);
    this.fingers.set(id, { start });
    this.send(Ev.BEGIN, start, x, y, id);
  }

  move(x: number, y: number, id = 0): void {
    if (this.fingers.has(id)) this.send(Ev.MOVE, this.at(x, y), x, y, id);
  }

  /** The finger has left the screen. The touch is a tap if it has begun and ended on the same object. */
  end(x: number, y: number, id = 0): void {
    const finger = this.fingers.get(id);
    this.fingers.delete(id);
    const target = this.at(x, y);
    this.send(Ev.END, target, x, y, id);
    if (!finger?.start?.stage) return;
    if (finger.start !== target) this.send(Ev.END_OUTSIDE, finger.start, x, y, id);
    else if (!finger.held && !this.lastTap?.isTooSoon(x, y)) {
      this.lastTap?.end();
      this.lastTap = new TapWatch(x, y, (atX, atY) => this.at(atX, atY), this.lastTap?.tapped);
      this.send(Ev.TAP, target, x, y, id);
    }
  }

  /**
   * The touch can't become a tap any more, because the page has taken it away or a list scrolls with it. Its moves and
   * its end are still posted.
   */
  cancel(id = 0, taker?: object): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    if (taker) finger.taker = taker;
    const { start } = finger;
    finger.start = undefined;
    if (start?.stage) this.send(Ev.CANCEL, start, -1, -1, id);
  }

  /** The list that scrolls with this finger, if there is one. */
  takenBy(id: number): object | undefined {
    return this.fingers.get(id)?.taker;
  }

  /** The object under the finger has acted while it was held, so lifting the finger isn't a tap. */
  hold(id: number): void {
    const finger = this.fingers.get(id);
    if (finger) finger.held = true;
  }

  /** All fingers are gone, as when the app goes to the background. */
  cancelAll(): void {
    for (const id of this.fingers.keys()) {
      this.cancel(id);
      this.fingers.delete(id);
      this.send(Ev.END, this.stage, -1, -1, id);
    }
  }

  tap(x: number, y: number, id = 0): void {
    this.begin(x, y, id);
    this.end(x, y, id);
  }

  /** The wheel of a mouse turned over this point. */
  wheel(x: number, y: number, by: Point): void {
    this.at(x, y).post(Ev.WHEEL, by, true);
  }

  private at(x: number, y: number): DisplayObject {
    const target = this.stage.hit(x, y);
    return target?.touchEnabled ? target : this.stage;
  }

  private send(type: string, target: DisplayObject, x: number, y: number, id: number): void {
    target.dispatch(new TouchEvent(type, x, y, id));
  }
}
