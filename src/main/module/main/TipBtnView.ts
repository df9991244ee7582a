/*
 * Shows one tip as the icon of its kind, with a fallback picture for an unknown kind, and opens it
 * on a tap.
 */
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { View } from '#core/views/View';
import { type LittleTip, littModel } from './LittModel.ts';

/** One of the small tips. */
export class TipBtnView extends View('TipBtnSkin') {
  override onOpen(tip: LittleTip): void {
    const { img_icon } = this;
    img_icon.source = littleTipKinds.get(tip.kind)?.icon ?? 'main_btn_hy_png';
    img_icon.clk(() => littModel.open(tip), this);
  }
}
