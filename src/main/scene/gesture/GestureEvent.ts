import { type DisplayObject, GameEvent } from '#engine';

/** Where two fingers began, in the host's coordinates. */
export interface PinchStart {
  readonly startX: number;
  readonly startY: number;
  readonly endX: number;
  readonly endY: number;
}

/** What a gesture tells about itself. */
export class GestureEvent extends GameEvent {
  static readonly BEGAN = 'gestureBegan';
  static readonly UPDATE = 'gestureUpdate';
  static readonly ENDED = 'gestureEnded';
  static readonly FAILED = 'gestureFailed';

  /** The display that is touched. */
  host: DisplayObject | null = null;
  /** Only for a pinch: where the two fingers began. */
  param: PinchStart | null = null;
  /** Only for a pinch: the present distance of the fingers, divided by the one at the beginning. */
  value = 1;
  /** Only for a pan: how far the finger has moved since it began. */
  offsetX = 0;
  offsetY = 0;
}
