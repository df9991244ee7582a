import { ProgressBar, Tween } from '#engine';

/** A bar that can move to its value. Its fill grows to the right unless `direction` says otherwise. */
export class ProgTweenBar extends ProgressBar {
  protected override onAdded(): void {
    super.onAdded();
    // Layouts give their pictures the width that the bar has there.
    const { thumb, imgBg, width } = this as this & { imgBg?: NonNullable<ProgressBar['thumb']> };
    for (const part of [thumb, imgBg]) if (part?.hasSetWidth) part.width = width - 2 * part.x;
    this.draw();
  }
  protected override onRemoved(): void {
    super.onRemoved();
    Tween.removeTweens(this);
  }

  /** `_percent` has no effect; other bars take the same arguments. */
  setValue(
    value: number,
    maximum: number,
    _percent = false,
    showLabel = true,
    animate = false,
    time = 200,
  ): void {
    Tween.removeTweens(this);
    this.maximum = maximum;
    if (this.labelDisplay) this.labelDisplay.visible = showLabel;
    if (animate && this.stage) Tween.get<ProgTweenBar>(this).to({ value }, time, 'sineOut');
    else this.value = value;
  }
}

/** The same bar under the name that the guild's layouts have for it. */
export class ProgWBar extends ProgTweenBar {}
