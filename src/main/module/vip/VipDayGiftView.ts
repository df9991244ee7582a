/*
 * Shows the daily gift and claims it, redrawing when the VIP level or the claimed gifts change. A
 * claim leaves the view as it is until message 3607 updates vipModel.
 */
import { lanTxt, observer, request } from '#pub';
import { VIP_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { VIP_GIFTS_CHANGED } from './events.ts';
import { vipModel } from './VipModel.ts';

/** The daily gift of the player's VIP level. At level 0 it shows the gift of level 1. */
export class VipDayGiftView extends View('VipDayGiftSkin') {
  override onOpen(): void {
    for (const event of [VIP_CHANGED, VIP_GIFTS_CHANGED]) observer.on(event, this.draw, this);
    this.btnGet.clk(
      () => (vipModel.canClaimDayGift() ? request(3607).c_3605() : ui.showMsg(lanTxt.k_559)),
      this,
    );
    this.draw();
  }

  private draw(): void {
    // Just a preview at level 0: canClaimDayGift reads the row of the real level, not that of
    // level 1.
    this.lstRwd.setDataArr(config.vip.get(Math.max(1, userModel.vipLv))?.dayReward);
    this.imgGet.visible = vipModel.isDayGiftClaimed;
    this.btnGet.visible = !vipModel.isDayGiftClaimed;
    this.btnGet.showEffect = vipModel.canClaimDayGift();
  }
}
