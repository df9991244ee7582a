/*
 * Advertises the one-time reward of the level in OFFER_LEVEL. The same test, vipModel.canClaim,
 * picks both the button's label and what a tap does, so the two have to stay in step. It is made
 * again on the tap.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { OPEN_RECHARGE, VIP_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { buttonTraits } from '#core/mainScreen/buttons';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { OFFER_LEVEL, OFFER_RED, vipModel } from './VipModel.ts';

/** Shows the reward of the third VIP level, with a button that opens the store or the reward's page. */
export class V3GiftView extends View('V3GiftSkin') {
  override onOpen(): void {
    const { btnFirst } = this;
    const reward = config.vip.get(OFFER_LEVEL)?.reward;
    this.rewardList.setDataArr(reward);
    this.figure.show(reward?.[0]);
    this.bindRedCtrl(OFFER_RED, { ctrl: btnFirst, eff: true });
    observer.on(VIP_CHANGED, this.showLabel, this, true);
    btnFirst.clk(this.go, this);
    this.btnClose.clk(() => this.close(), this);
  }

  private showLabel(): void {
    this.btnFirst.label = vipModel.canClaim(OFFER_LEVEL) ? lanTxt.k_1192 : lanTxt.k_1103;
  }

  /**
   * A player below the level gets the store; one who has reached it is led to that level's page,
   * where the reward is claimed.
   */
  private go(): void {
    if (vipModel.canClaim(OFFER_LEVEL)) linkModel.linkToVip([OFFER_LEVEL]);
    else observer.post(OPEN_RECHARGE);
  }
}

linkModel.register(Module.vip3Gift, { openView: V3GiftView, openType: 1 });
// The button goes away with the claim, whether or not the level was reached; VipModel posts
// BUTTONS_CHANGED after each message 3607.
buttonTraits.add(Module.vip3Gift, { shows: () => !vipModel.isClaimed(OFFER_LEVEL) });
