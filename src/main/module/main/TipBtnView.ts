import { View } from '#core/views/View';
import type { LittleTip } from './LittModel.ts';

/** One of the small tips. */
export class TipBtnView extends View('TipBtnSkin') {
  override onOpen(data: LittleTip): void {
    const { img_icon } = this;
    img_icon.source = data.icon;
    img_icon.clk(() => data.open(), this);
  }
}
