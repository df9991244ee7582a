/*
 * Holds what gestures share: the watched display, the state, and the events that tell listeners
 * about it. Setting target registers the gesture with GestureMgr, which then passes finger records
 * to onTouch. A subclass reads them there and calls gestureBegan, gestureUpdate, gestureEnded or
 * gestureFailed. These set the state before they dispatch, and an end or a failure leaves it idle
 * for the next touch.
 */
import { Dispatcher, type DisplayObject, type Point } from '#engine';
import { GestureEvent } from './GestureEvent.ts';
import { GestureMgr } from './GestureMgr.ts';
import type { TouchData } from './TouchData.ts';

/** Something that fingers do on a display. */
export interface IGesture {
  readonly target: DisplayObject | null;
  /** Called whenever a finger on the display does something. Gets the last event of each finger on it. */
  onTouch(touches: readonly TouchData[]): void;
}

export const GestureState = { idle: -1, began: 1, updating: 2, ended: 3 } as const;
type State = (typeof GestureState)[keyof typeof GestureState];

export class AbstractGesture extends Dispatcher implements IGesture {
  protected _stats: State = GestureState.idle;
  protected _useMultiPoints = false;
  protected readonly _location: Point = { x: 0, y: 0 };
  private _target: DisplayObject | null = null;

  constructor(host?: DisplayObject | null) {
    super();
    this.target = host ?? null;
  }

  /** The display that is watched. */
  get target(): DisplayObject | null {
    return this._target;
  }
  set target(host: DisplayObject | null) {
    if (host === this._target) return;
    // A gesture under way is given up here without an ended or failed event.
    this._stats = GestureState.idle;
    // GestureMgr reads target itself, so the old display must still be set here, and the new one
    // before addHost.
    if (this._target) GestureMgr.removeHost(this);
    this._target = host;
    if (host) GestureMgr.addHost(this);
  }

  /** The place of the gesture on the stage. */
  get location(): Point {
    // A copy, so that callers can't move the gesture's own point.
    return { ...this._location };
  }

  onTouch(_touches: readonly TouchData[]): void {}

  protected gestureBegan(more?: Partial<GestureEvent>): void {
    this._stats = GestureState.began;
    this.tell(GestureEvent.BEGAN, more);
  }
  protected gestureUpdate(more?: Partial<GestureEvent>): void {
    this._stats = GestureState.updating;
    this.tell(GestureEvent.UPDATE, more);
  }
  protected gestureEnded(): void {
    this._stats = GestureState.ended;
    this.tell(GestureEvent.ENDED);
    this._stats = GestureState.idle;
  }
  protected gestureFailed(): void {
    this._stats = GestureState.idle;
    this.tell(GestureEvent.FAILED);
  }
  private tell(type: string, more?: Partial<GestureEvent>): void {
    // The host comes last, so that nothing in more can replace it.
    this.dispatch(Object.assign(new GestureEvent(type), more, { host: this._target }));
  }

  dispose(): void {
    // The setter unregisters the gesture. A second call changes nothing, and a new target puts it
    // to use again.
    this.target = null;
  }
}
