/*
 * Draws a day's number and background from pictures that depend on the selection: day 3 uses
 * `czxg_nub_a3_png` when selected, otherwise `czxg_nub_b3_png`.
 */
import { Row } from '#core/views/Row';

/** The tab of a day. */
export class ActivityDayRender extends Row('ActivityDayRenderSkin')<number> {
  protected override updateSelected(): void {
    this.draw();
  }
  protected override dataChanged(): void {
    this.draw();
  }
  private draw(): void {
    this.imgBg.source = this.selected ? 'czxg_btn_01_png' : 'czxg_btn_02_png';
    this.imgDay.source = `czxg_nub_${this.selected ? 'a' : 'b'}${this.data}_png`;
  }
}
