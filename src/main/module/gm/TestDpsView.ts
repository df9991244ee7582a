/*
 * Measures the damage that one target takes and shows it as an average per second. Each hit
 * arrives through `struck`, which adds to the total while the target stays the same and starts a
 * new measurement when another one is hit. A timer calls `tick`, which divides the total by the
 * time since the first hit. `isOpened` pairs `onOpen` with `destroy`, so repeated calls of either
 * do nothing.
 */
import { getTimer } from '#engine';
import { loopMgr, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { DAMAGE_DEALT } from '#battle/events';
import { GestureEvent } from '#scene/gesture/GestureEvent';
import { PanGesture } from '#scene/gesture/PanGesture';

const TICK = 1000;

interface Struck {
  readonly basicInfo: { readonly onlyId: number };
}

/** The damage a second against one target. It can be dragged. */
export class TestDpsView extends View('TestDpsSkin') {
  static cls: TestDpsView | null = null;
  private isOpened = false;
  private pan: PanGesture | null = null;
  private from = { x: 0, y: 0 };
  private startTime = 0;
  private target: number | null = null;
  private total = 0;
  private recorded = 0;

  override onOpen(): void {
    if (this.isOpened) return;
    this.isOpened = true;
    if (!this.pan) {
      // The gesture is made once and kept for later openings; a second one would add its handlers
      // twice.
      this.pan = new PanGesture(this);
      this.pan.on(GestureEvent.BEGAN, () => (this.from = { x: this.x, y: this.y }));
      this.pan.on(GestureEvent.UPDATE, (event: GestureEvent) => {
        // The offset is added to the position where the drag began, so successive updates don't
        // build on one another.
        this.x = this.from.x + event.offsetX;
        this.y = this.from.y + event.offsetY;
      });
    }
    this.total = 0;
    ui.showMsg('open DPS');
    observer.on(DAMAGE_DEALT, this.struck, this);
  }
  override destroy(): void {
    if (!this.isOpened) return;
    this.isOpened = false;
    this.total = this.recorded = this.startTime = 0;
    this.target = null;
    this.txtDps.text = '';
    ui.showMsg('close DPS');
  }

  private struck(_attacker: unknown, target: Struck | null, damage: number): void {
    const id = target?.basicInfo.onlyId;
    if (id === undefined) return;
    if (id === this.target) {
      this.total += damage;
      return;
    }
    this.target = id;
    this.startTime = getTimer();
    this.total = this.recorded = damage;
    this.txtDps.text = '';
    loopMgr.loop(this.tick, this, TICK);
  }
  private tick(): void {
    const seconds = (getTimer() - this.startTime) / 1000;
    // Without new damage the text stays as it is, so the average doesn't sink during a pause. One
    // hit alone shows nothing, because `recorded` starts equal to `total`. Hits of 300 at 0 and 1
    // seconds give 600 / 2 = 300 at the second tick.
    if (this.total <= this.recorded || seconds <= 0) return;
    this.txtDps.text = `DPS:${Math.round(this.total / seconds)}`;
    this.recorded = this.total;
  }
}
