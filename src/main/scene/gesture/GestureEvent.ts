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
  /** Of a pinch: where it began, and how far the fingers are apart now, 1 for as far as then. */
  param: PinchStart | null = null;
  value = 1;
  /** Of a pan: the way since its beginning. */
  offsetX = 0;
  offsetY = 0;
}
