/*
 * Turns the records of the first finger into the events of a pan; other fingers are not read.
 */
import { Ev } from '#engine';
import { AbstractGesture, GestureState } from './AbstractGesture.ts';
import type { TouchData } from './TouchData.ts';

/** A finger that moves over the display. */
export class PanGesture extends AbstractGesture {
  override onTouch([finger]: readonly TouchData[]): void {
    if (!finger) return;
    const { type, stageX, stageY } = finger;
    if (type === Ev.END) {
      if (this._stats !== GestureState.idle) this.gestureEnded();
    } else if (this._stats === GestureState.idle) {
      // The start stays fixed during the pan, so offsets count from it and not from the last
      // event: 150, 10 to 157, 15 gives 7, 5.
      this._location.x = stageX;
      this._location.y = stageY;
      this.gestureBegan();
    } else {
      const { x, y } = this._location;
      this.gestureUpdate({ offsetX: stageX - x, offsetY: stageY - y });
    }
  }
}
