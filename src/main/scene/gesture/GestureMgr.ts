import { type DisplayObject, Ev, type Stage, type TouchEvent } from '#engine';
import type { IGesture } from './AbstractGesture.ts';
import { cloneTouchEvent, setTouchProperties, type TouchData } from './TouchData.ts';

/** Follows the fingers on all displays that have gestures. */
export class GestureMgr {
  static readonly hostCollection: IGesture[] = [];
  /** What the fingers of the present touch did last, by the host's hash code. */
  static readonly eventDict: Record<number, TouchData[]> = {};
  /** The display that was touched last. */
  static currentTouchObject: DisplayObject | null = null;
  /** For a mouse: a second finger mirrors the first one. */
  static simulateMultitouch = false;
  static simulatePoints: TouchData | null = null;
  private static stage: Stage | null = null;

  static addHost(gesture: IGesture): void {
    const { target } = gesture;
    if (this.hostCollection.includes(gesture)) {
      console.warn('不要重复添加手势实例');
      return;
    }
    if (!target) return;
    target.touchEnabled = true;
    target.on(Ev.BEGIN, this.touched, this);
    this.hostCollection.push(gesture);
    this.eventDict[target.hashCode] ??= [];
  }

  static removeHost(gesture: IGesture): void {
    const { target } = gesture;
    const at = this.hostCollection.indexOf(gesture);
    if (at < 0 || !target) {
      console.warn('不存在这个实例');
      return;
    }
    this.hostCollection.splice(at, 1);
    // Another gesture may watch the same display.
    if (this.hostCollection.some((other) => other.target === target)) return;
    target.off(Ev.BEGIN, this.touched, this);
    delete this.eventDict[target.hashCode];
    if (this.currentTouchObject === target) this.letGo();
  }

  private static touched(event: TouchEvent): void {
    if (event.type === Ev.BEGIN) this.follow(event.currentTarget);
    const host = this.currentTouchObject;
    if (!host) return;
    const touches = (this.eventDict[host.hashCode] ??= []);
    const known = touches.find((touch) => touch.touchPointID === event.touchPointID);
    if (known) setTouchProperties(known, event, host);
    // A finger that began elsewhere is not part of it.
    else if (event.type === Ev.BEGIN) touches.push(cloneTouchEvent(event, host));
    else return;
    for (const gesture of this.hostCollection.filter(({ target }) => target === host))
      gesture.onTouch(touches);
    if (event.type === Ev.END) this.letGo();
  }

  private static follow(host: DisplayObject): void {
    this.currentTouchObject = host;
    const { stage } = host;
    if (this.stage || !stage) return;
    this.stage = stage;
    stage.on(Ev.MOVE, this.touched, this);
    stage.on(Ev.END, this.touched, this);
  }
  /** When one finger is lifted, the gesture ends for all of them. */
  private static letGo(): void {
    this.stage?.off(Ev.MOVE, this.touched, this);
    this.stage?.off(Ev.END, this.touched, this);
    this.stage = this.currentTouchObject = this.simulatePoints = null;
    for (const touches of Object.values(this.eventDict)) touches.length = 0;
  }
}
