import { type DisplayObject, ProgressBar } from '#engine';

/**
 * A plain bar, for lists of fighters and the like: says its value or its share, or nothing. Where `maxWidth` or
 * `maxHeight` is set, that much of the fill shows at the maximum.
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
