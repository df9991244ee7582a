import { type DisplayObject, ProgressBar } from '#engine';

/**
 * A plain bar, such as in lists of fighters. It shows the value, the percentage or no text. If `maxWidth` or
 * `maxHeight` is set, the full bar has that size.
 */
export class ProgBar extends ProgressBar {
  showLabel = true;
  private percent = false;

  setValue(value: number, maximum: number, percentMode = false, showLabel = true): void {
    this.percent = percentMode;
    this.showLabel = showLabel;
    this.maximum = maximum;
    this.value = value;
    this.draw();
  }

  protected override fullSize(thumb: DisplayObject): { width: number; height: number } {
    const { maxWidth, maxHeight } = this;
    return {
      width: maxWidth < Infinity ? maxWidth : thumb.width,
      height: maxHeight < Infinity ? maxHeight : thumb.height,
    };
  }

  protected override valueText(): string {
    if (!this.showLabel) return '';
    return this.percent ? `${Math.round(this.share * 100)}%` : `${this.value}/${this.maximum}`;
  }
}
