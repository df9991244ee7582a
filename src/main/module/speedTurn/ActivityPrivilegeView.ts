/*
 * Sells the privilege card of the turntable and shows its price and benefits. `onOpen` fills in
 * the texts once, while `showOwned` switches between the buy button and the mark of an owner
 * whenever the activities change. So a purchase shows up without the view being opened again.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, callPlt, fill, lanTxt, MovieClip, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { ACTIVITY_CHANGED } from '#activity/events';
import { linkModel } from '#core/jumps/LinkModel';
import { priceText } from '#core/pay/offers';
import { rechargeModel } from '#core/pay/RechargeModel';
import { commonNum, config } from '#core/tables/config';
import { View } from '#core/views/View';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';
import { PRIVILEGE } from './tables.ts';

/** The row of `sysMSG` with the card's benefits, separated by commas. */
const BENEFITS = 70_000;
/** The channel whose price text has no words around it. */
const CHANNEL_WITH_PLAIN_PRICE = 11;

/** The privilege card: its owner gets more out of the turntable. */
export class ActivityPrivilegeView extends View('ActivityPrivilegeSkin') {
  override onOpen(): void {
    const orderId = commonNum(PRIVILEGE.orderKey);
    // A set `lan` shows the price as text; otherwise the group with the number is shown.
    const isForeign = !!AppConfig.lan;
    const price = priceText(orderId);
    this.txtPrice.visible = isForeign;
    this.grpGn.visible = !isForeign;
    if (callPlt('pid') === CHANNEL_WITH_PLAIN_PRICE) this.txtPrice.text = price;
    else this.txtPrice.textFlow = fill(lanTxt.k_486, price);
    // The table holds hundredths: a price of 3000 shows as 30. An unknown order shows 0.
    this.fntYuan.value = (rechargeModel.getRechargeCfgByOrderId(orderId)?.price ?? 0) / 100;

    // Translators may use the ASCII or the full-width comma. There are four labels: further
    // benefits are dropped, and labels without one are emptied.
    const lines = (config.sysMSG?.get(BENEFITS)?.des ?? '').split(/[,，]/);
    [this.txt_0, this.txt_1, this.txt_2, this.txt_3].forEach((label, i) => (label.text = lines[i] ?? ''));
    MovieClip.addDisplayMc(
      this.grpSpirit,
      { url: 'dragon_showstand', pos: { x: 0, y: 0 }, scale: 0.8 },
      true,
    );
    observer.on(ACTIVITY_CHANGED, this.showOwned, this);
    this.btnRecharge.showEffect = true;
    this.btnRecharge.clk(this.buy, this);
    this.showOwned();
  }
  private showOwned(): void {
    // Without a running board the card counts as not owned.
    const isOwned = !!SpeedTurnCtrl.ins.boardActivity?.isCard;
    this.grp_btn.visible = !isOwned;
    this.img_yyy.visible = isOwned;
  }
  private buy(): void {
    const { boardActivity } = SpeedTurnCtrl.ins;
    const { orderKey, source, id } = PRIVILEGE;
    // The payment carries the `activeTime` of the current board, so nothing can be bought while
    // there is none.
    if (boardActivity)
      ActivityUtils.callRechargePay(commonNum(orderKey), source, id, boardActivity.activeTime);
  }

  override destroy(): void {
    // The clip and the button's effect were started in `onOpen` and are stopped here.
    MovieClip.addDisplayMc(this.grpSpirit, null, false);
    this.btnRecharge.showEffect = false;
  }
}

linkModel.register(Module.speedTurnPrivilege, { openView: ActivityPrivilegeView, openType: 1 });
