import type { DisplayObject } from '../display/DisplayObject.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';
import { Press } from './Press.ts';
import { UIComponent } from './UIComponent.ts';

/**
 * Sets a value between `minimum` and `maximum` with its part `thumb`, which the finger drags or sends to where it taps.
 * The part `trackHighlight` reaches up to it. Tells of each change by the finger with `Ev.CHANGE`, and with
 * `Ev.CHANGE_END` when it is lifted.
 */
export class HSlider extends UIComponent {
  declare thumb?: DisplayObject;
  declare trackHighlight?: DisplayObject;
  minimum = 0;
  /** Values are multiples of this. */
  snap = 1;
  private most = 100;
  private now = 0;
  protected readonly press = new Press(this, (down) => this.pressed(down));

  constructor() {
    super();
    this.touchChildren = false;
    this.on(Ev.BEGIN, (event: TouchEvent) => this.pull(event));
    this.on(Ev.RESIZE, () => this.draw());
  }

  get maximum(): number {
    return this.most;
  }
  set maximum(v: number) {
    this.most = v;
    this.value = this.now;
  }
  get value(): number {
    return this.now;
  }
  set value(v: number) {
    const snapped = Math.round((v - this.minimum) / this.snap) * this.snap + this.minimum;
    this.now = Math.max(this.minimum, Math.min(snapped, this.most));
    this.draw();
  }

  private pressed(down: boolean): void {
    if (down) this.stage?.onCapture(Ev.MOVE, this.pull, this);
    else {
      this.press.stage?.offCapture(Ev.MOVE, this.pull, this);
      this.post(Ev.CHANGE_END);
    }
  }

  private pull(event: TouchEvent): void {
    if (event.touchPointID !== this.press.finger) return;
    const room = this.width - (this.thumb?.width ?? 0);
    const x = this.globalToLocal(event.stageX, event.stageY).x - (this.thumb?.width ?? 0) / 2;
    const before = this.now;
    this.value = this.minimum + (x / (room || 1)) * (this.most - this.minimum);
    if (this.now !== before) this.post(Ev.CHANGE);
  }

  protected override skinChanged(): void {
    super.skinChanged();
    this.draw();
  }
  protected draw(): void {
    const { thumb, trackHighlight } = this;
    const share = (this.now - this.minimum) / (this.most - this.minimum || 1);
    const x = thumb ? share * (this.width - thumb.width) : share * this.width;
    if (thumb) thumb.x = x;
    if (trackHighlight) trackHighlight.width = x + (thumb?.width ?? 0) / 2;
  }
}
