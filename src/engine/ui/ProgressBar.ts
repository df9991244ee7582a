import type { DisplayObject } from '../display/DisplayObject.ts';
import { Ev } from '../display/types.ts';
import type { Label } from '../text/Label.ts';
import { UIComponent } from './UIComponent.ts';

export type FillDirection = 'right' | 'left' | 'up' | 'down';

/**
 * A bar that shows a part of its `thumb` picture, as large as the value. The picture is cut off, not stretched. `value`
 * can be tweened.
 */
export class ProgressBar extends UIComponent {
  declare thumb?: DisplayObject;
  declare labelDisplay?: Label;
  private reached = 0;
  private most = 100;
  private way: FillDirection = 'right';

  constructor() {
    super();
    this.on(Ev.RESIZE, () => this.draw());
  }

  get value(): number {
    return this.reached;
  }
  set value(v: number) {
    if (v === this.reached) return;
    this.reached = v;
    this.draw();
  }
  get maximum(): number {
    return this.most;
  }
  set maximum(v: number) {
    if (v === this.most) return;
    this.most = v;
    this.draw();
  }
  /** The direction in which the bar fills. */
  get direction(): FillDirection {
    return this.way;
  }
  set direction(v: FillDirection) {
    this.way = v;
    this.draw();
  }

  /** How much is filled, from 0 to 1; a bar without a maximum is empty. */
  get share(): number {
    const share = this.reached / this.most;
    return Number.isFinite(share) ? Math.max(0, Math.min(share, 1)) : 0;
  }
  /** The text on the bar. */
  protected valueText(): string {
    return `${Math.floor(this.reached)}/${this.most}`;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    // A picture without a set size gets one when it is loaded.
    this.thumb?.on(Ev.COMPLETE, this.draw, this);
    this.draw();
  }
  protected override childrenCreated(): void {
    this.draw();
  }

  /** The size of the full bar. */
  protected fullSize(thumb: DisplayObject): { width: number; height: number } {
    return thumb;
  }

  protected draw(): void {
    const { thumb, labelDisplay, share, way } = this;
    if (labelDisplay) labelDisplay.text = this.valueText();
    if (!thumb) return;
    const full = this.fullSize(thumb);
    const across = way === 'left' || way === 'right';
    const width = across ? Math.round(full.width * share) : full.width;
    const height = across ? full.height : Math.round(full.height * share);
    thumb.mask = {
      x: way === 'left' ? full.width - width : 0,
      y: way === 'up' ? full.height - height : 0,
      width,
      height,
    };
  }
}
