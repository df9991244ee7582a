/*
 * Shows the daily recharge with one tier per tab and a button to take the selected one. The tab's
 * index is the only selection that is kept: the tier, its state and the banner are looked up by it
 * whenever `draw` runs, after a change of tab or of the recharge.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { fill, lanTxt, observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { showTierButton } from '#common/rewards/rechargeTiers';
import { RECHARGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { rechargeModel } from '#core/pay/RechargeModel';
import type { TierRow } from '#core/pay/tiers';
import { View } from '#core/views/View';
import { countDownDay, takeDayTier } from './tierParts.ts';

const BANNERS = ['jrhl_xc_01_jpg', 'jrhl_xc_02_jpg'];

/** The two tiers of the daily recharge, one on each tab. */
export class DayRechargeView extends View('DayRechargeSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    const [, second] = rechargeModel.getDayRechargeArr();
    // The layout has two tabs in any case, so the second is hidden when the table has only one
    // tier for the day.
    const secondTab = tabBtn.getTabBtn(1)!;
    secondTab.visible = !!second;
    if (second) secondTab.label = String(fill(lanTxt.k_1604, second.needNumber * 100));
    tabBtn.init(null, null, Math.max(0, this.showOpt.tab ?? 0));
    tabBtn.on(TAB_CHANGED, this.draw, this);
    this.btnGet.clk(() => this.tier && takeDayTier(this.tier), this);
    this.btnClose.clk(() => this.close(), this);
    observer.on(RECHARGE_CHANGED, this.draw, this, true);
  }

  /**
   * Undefined if no tier belongs to the selected tab; then the rewards are empty and the button is
   * hidden.
   */
  private get tier(): TierRow | undefined {
    return rechargeModel.getDayRechargeArr()[this.tabBtn.selectIndex];
  }

  private draw(): void {
    const index = this.tabBtn.selectIndex;
    countDownDay(this.txtTime);
    this.rewardList.setDataArr(this.tier?.reward ?? []);
    this.img_tile.source = BANNERS[index] ?? null;
    // Rounded because the product can miss the whole number: 0.29 * 100 gives 28.999999999999996.
    this.txtRecharge.textFlow = fill(lanTxt.k_1602, Math.round(rechargeModel.dayRechargeNum * 100));
    this.btnGet.visible = !!this.tier;
    showTierButton(rechargeModel.getDayState(index), this.btnGet);
    // Both dots are set whichever tab is selected, so the other tab can show that its reward is
    // ready.
    this.img_red0.visible = rechargeModel.getDayState(0) === RewardState.ready;
    this.img_red1.visible = rechargeModel.getDayState(1) === RewardState.ready;
  }
}

linkModel.register(Module.dailyRechargePopup, { openView: DayRechargeView, openType: 1 });
