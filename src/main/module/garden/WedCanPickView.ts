/*
 * Shows a free flower with its countdown and lets the player pick it. Each change of the garden
 * redraws the popup, or closes it if the garden isn't open, there is no flower state or someone
 * holds the flower.
 */
import { lanTxt, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GARDEN_CHANGED } from './events.ts';
import { canHarvest, showFlower } from './flower.ts';
import { PickWay } from './tables.ts';
import { WedFlowerGodOutView } from './WedFlowerGodOutView.ts';
import { wedFlowerModel } from './WedFlowerModel.ts';

/** The popup of a free flower, which the player can pick. */
export class WedCanPickView extends View('WedCanPickSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_mmhy_png';
    this.btn.clk(this.pick, this);
    observer.on(GARDEN_CHANGED, this.show, this);
    this.show();
  }
  private show(): void {
    const { isFlowerOpen, state, holderInfo, recordTime } = wedFlowerModel;
    // Another player may have taken the flower in the meantime.
    if (!isFlowerOpen || !state || holderInfo) return this.close();
    showFlower(this);
    // When the time is up, the text changes but the popup stays open.
    countDownTo(this.lblTime, recordTime, lanTxt.flowerRenewal, () => (this.lblTime.text = lanTxt.k_1999));
  }
  private pick(): void {
    // The check runs at the tap, since the state may have changed after opening.
    if (canHarvest()) ui.popup(WedFlowerGodOutView, { params: [PickWay.free] });
  }
}
