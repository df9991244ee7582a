import { lanTxt } from '#pub';
import { countDownTo } from '#common/text/countDownTo';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { canHarvest, showFlower } from './flower.ts';
import { PickWay } from './tables.ts';
import { WedFlowerGodOutView } from './WedFlowerGodOutView.ts';
import { wedFlowerModel } from './WedFlowerModel.ts';

/** A flower that nobody holds. */
export class WedCanPickView extends View('WedCanPickSkin') {
  override onOpen(): void {
    const { isFlowerOpen, state, recordTime } = wedFlowerModel;
    if (!isFlowerOpen || !state) return this.close();
    this.bgView.title = 'xwhy_txt_mmhy_png';
    showFlower(this);
    countDownTo(this.lblTime, recordTime, lanTxt.k_146, () => (this.lblTime.text = lanTxt.k_1999));
    this.btn.clk(this.pick, this);
  }
  private pick(): void {
    if (canHarvest()) ui.popup(WedFlowerGodOutView, { params: [PickWay.free] });
  }
}
