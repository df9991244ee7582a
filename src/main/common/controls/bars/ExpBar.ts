import { type DisplayObject, ProgressBar, Tween } from '#engine';

/**
 * An experience bar with a spark at the end of the fill. When the hero gains a level, it fills up and then starts
 * again.
 */
export class ExpBar extends ProgressBar {
  declare dian?: DisplayObject;
  /** Milliseconds for a whole move. */
  duration = 500;
  private room = 0;
  private known = false;

  /** The fill's width at the maximum; the picture's own unless set. */
  get length(): number {
    return this.room;
  }
  set length(v: number) {
    this.room = v;
    const { thumb } = this;
    if (thumb && v > thumb.width) thumb.width = v;
    this.draw();
  }
  protected override fullSize(thumb: DisplayObject): { width: number; height: number } {
    return { width: this.room || thumb.width, height: thumb.height };
  }
  /** With a maximum of 0 any value above 0 fills the bar. */
  override get share(): number {
    return this.maximum || this.value <= 0 ? super.share : 1;
  }

  /** How many pixels are filled; 0 before the first value. */
  getPrgValue(): number {
    const { thumb } = this;
    return this.known && thumb ? this.fullSize(thumb).width * this.share : 0;
  }

  override get value(): number {
    return super.value;
  }
  override set value(v: number) {
    this.known = true;
    super.value = v;
  }

  protected override draw(): void {
    super.draw();
    const { dian, thumb } = this;
    if (dian && thumb) dian.x = thumb.x + this.getPrgValue();
  }

  /** With `levelUp` an animated bar first fills up to the old maximum, then from nothing to the value. */
  setExp(value: number, maximum: number, animate = false, levelUp = false): void {
    Tween.removeTweens(this);
    const { maximum: oldMax, value: old, duration } = this;
    if (!animate || !this.known || !oldMax) {
      this.maximum = maximum;
      this.value = value;
      this.spark(false);
      return;
    }
    this.spark(true);
    const move = Tween.get<ExpBar>(this);
    if (levelUp) {
      const rise = Math.max(0, (oldMax - old) / oldMax);
      const fill = value / maximum || 0;
      const whole = rise + fill || 1;
      move
        .to({ value: oldMax }, (duration * rise) / whole, 'sineIn')
        .call(() => {
          this.value = 0;
          this.maximum = maximum;
        })
        .to({ value }, (duration * fill) / whole, 'sineOut');
    } else {
      // A move that was just cut short may not have set its maximum yet.
      this.maximum = maximum;
      move.to({ value }, duration, 'sineOut');
    }
    move.call(() => this.spark(false));
  }
  private spark(on: boolean): void {
    if (this.dian) this.dian.visible = on;
  }

  protected override onRemoved(): void {
    super.onRemoved();
    Tween.removeTweens(this);
  }
}
