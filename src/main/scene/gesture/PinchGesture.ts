import { Ev } from '#engine';
import { AbstractGesture, GestureState } from './AbstractGesture.ts';
import { GestureMgr } from './GestureMgr.ts';
import type { TouchData } from './TouchData.ts';

const distance = (a: TouchData, b: TouchData): number => Math.hypot(b.stageX - a.stageX, b.stageY - a.stageY);

/** Two fingers that move apart or together. */
export class PinchGesture extends AbstractGesture {
  protected override _useMultiPoints = true;
  private startLength = 1;

  override onTouch(touches: readonly TouchData[]): void {
    const a = touches[0]!;
    const b = GestureMgr.simulateMultitouch ? this.mirror(a) : touches[1];
    if (!b) return;
    // The gesture ends when any finger is lifted, even a third one.
    if (touches.some(({ type }) => type === Ev.END)) {
      if (this._stats !== GestureState.idle) this.gestureEnded();
    } else if (this._stats === GestureState.idle) {
      this.startLength = distance(a, b) || 1;
      const [startX, startY, endX, endY] = [a.localX, a.localY, b.localX, b.localY].map(Math.round);
      this.gestureBegan({ param: { startX: startX!, startY: startY!, endX: endX!, endY: endY! } });
    } else {
      this._location.x = (a.stageX + b.stageX) / 2;
      this._location.y = (a.stageY + b.stageY) / 2;
      this.gestureUpdate({ value: distance(a, b) / this.startLength });
    }
  }

  /** The second finger of a mouse: on the other side of the host's anchor. */
  private mirror(finger: TouchData): TouchData {
    const { target } = this;
    const { x, y } = target!.localToGlobal(target!.anchorX, target!.anchorY);
    const [stageX, stageY] = [2 * x - finger.stageX, 2 * y - finger.stageY];
    const { x: localX, y: localY } = target!.globalToLocal(stageX, stageY);
    return (GestureMgr.simulatePoints = { ...finger, stageX, stageY, localX, localY });
  }
}
