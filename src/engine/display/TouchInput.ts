import { GameEvent } from '../event/Dispatcher.ts';
import type { DisplayObject } from './DisplayObject.ts';
import type { Point } from './geom.ts';
import type { Stage } from './Stage.ts';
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

/** Turns what the fingers do at stage points into touch events. Tests call it as the page's events do. */
export class TouchInput {
  private readonly began = new Map<number, DisplayObject>();
  private readonly takers = new Map<number, object>();

  constructor(private readonly stage: Stage) {}

  begin(x: number, y: number, id = 0): void {
    const target = this.at(x, y);
    this.takers.delete(id);
    this.began.set(id, target);
    this.send(Ev.BEGIN, target, x, y, id);
  }

  move(x: number, y: number, id = 0): void {
    if (this.began.has(id)) this.send(Ev.MOVE, this.at(x, y), x, y, id);
  }

  /** The finger leaves the screen: a tap where it began and ended on one object. */
  end(x: number, y: number, id = 0): void {
    const start = this.began.get(id);
    this.began.delete(id);
    const target = this.at(x, y);
    this.send(Ev.END, target, x, y, id);
    if (!start?.stage) return;
    this.send(start === target ? Ev.TAP : Ev.END_OUTSIDE, start, x, y, id);
  }

  /** The touch is no tap any more: the page took it away, or a list scrolls with it. Moves and its end still come. */
  cancel(id = 0, taker?: object): void {
    if (taker) this.takers.set(id, taker);
    const start = this.began.get(id);
    if (!start || start === this.stage) return;
    this.began.set(id, this.stage);
    if (start.stage) this.send(Ev.CANCEL, start, -1, -1, id);
  }

  /** Who has taken this finger for itself: a list that scrolls with it. */
  takenBy(id: number): object | undefined {
    return this.takers.get(id);
  }

  /** All fingers are gone, as when the app goes to the background. */
  cancelAll(): void {
    for (const id of this.began.keys()) {
      this.cancel(id);
      this.began.delete(id);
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
