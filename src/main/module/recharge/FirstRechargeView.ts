/*
 * Shows the tiers as tabs, with the reward, price and state of the selected one, and registers the
 * view for links to its module. The tab bar holds the selection, and `tier` reads it anew at each
 * use. `showTier` redraws what depends on the selection and ends with `showState`, which also runs
 * alone when the model reports a change. The button either claims the reward here or opens the
 * popup that sells the tier.
 */
import { Module } from '#core/jumps/modules';
import type { Label } from '#engine';
import { fill, lanTxt, observer, RechargeType, request } from '#pub';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { goddessOf } from '#common/appearance/tables';
import { RECHARGE_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import type { ShowOpt } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { firstRechargeModel, TIER_RED } from './FirstRechargeModel.ts';
import { FirstRmbPopBuyView } from './FirstRmbPopBuyView.ts';
import { cashOf, showPrice } from './showPrice.ts';
import { type FirstRechargeRow, TierState } from './tables.ts';

/** The tiers of the first-purchase offer. Each can be bought once; its reward is claimed here. */
export class FirstRechargeView extends View('FirstRechargeSkin') {
  /** The price; only the layout for other currencies has this label. */
  declare txtCoin?: Label;

  constructor(showOpt?: ShowOpt) {
    super(showOpt);
    if (RechargeType.isDollar) this.skinName = 'FirstRechargeV1Skin';
  }

  override onOpen(): void {
    const { tabBtn } = this;
    const { tiers } = firstRechargeModel;
    this.btnClose.clk(() => this.close(), this);
    // Without tiers the rest must not run: `tier` asserts that the selected one exists, and
    // drawing would read from undefined.
    if (!tiers.length) return;
    // This posts `RECHARGE_CHANGED` at once, so it comes before the view listens; otherwise
    // `showState` would run while the tab bar is not yet set up.
    firstRechargeModel.markSeen();
    for (const tab of tabBtn.items) {
      // A tab's tag is the index of its tier, and also the parameter of its red dot. Tabs with no
      // tier at their index are hidden.
      const tier = tiers[tab.tag];
      tab.visible = !!tier;
      if (tier)
        tab.label = tier.privilege ? lanTxt.rechargeSupreme : cashOf(firstRechargeModel.goodsOf(tier));
      this.bindRedCtrl(TIER_RED, tab, tab.tag);
    }
    // A reward to claim comes first, then a tier to buy, then the first tier. With the states
    // claimed, on sale and ready, the third tab opens.
    const firstIn = (state: number) => tiers.find((tier) => firstRechargeModel.stateOf(tier) === state);
    tabBtn.init(
      null,
      null,
      tiers.indexOf(firstIn(TierState.ready) ?? firstIn(TierState.onSale) ?? tiers[0]!),
    );
    tabBtn.on(TAB_CHANGED, this.showTier, this);
    observer.on(RECHARGE_CHANGED, this.showState, this);
    this.btnGet.clk(this.buyOrClaim, this);
    this.btnAoe.clk(() => previewBigSkill(this.goddessId), this);
    this.showTier();
  }

  private get tier(): FirstRechargeRow {
    return firstRechargeModel.tiers[this.tabBtn.selectIndex]!;
  }
  /** Id of the goddess in the tier's reward; 0 without one. */
  private get goddessId(): number {
    return goddessOf(firstRechargeModel.rewardOf(this.tier)[0]?.key ?? 0)?.id ?? 0;
  }

  private showTier(): void {
    const { tier } = this;
    const reward = firstRechargeModel.rewardOf(tier);
    this.com_god.show(reward[0]);
    this.aoeGrp.visible = this.goddessId > 0;
    this.txtDes.text = tier.desc;
    showPrice(firstRechargeModel.goodsOf(tier), this.fntPrice, this.txtCoin);
    // With two rewards, cells 0 and 1 show, and the others are hidden and get undefined.
    [this.item_0, this.item_1, this.item_2, this.item_3].forEach((cell, i) => {
      cell.visible = i < reward.length;
      cell.setData(reward[i]);
    });
    this.showState();
  }

  private showState(): void {
    const { tier, btnGet } = this;
    const state = firstRechargeModel.stateOf(tier);
    const [isReady, isClaimed] = [state === TierState.ready, state === TierState.claimed];
    const { length } = firstRechargeModel.rewardOf(tier);
    [this.icon_0, this.icon_1, this.icon_2, this.icon_3].forEach(
      (tick, i) => (tick.visible = isClaimed && i < length),
    );
    this.img_tip0.visible = btnGet.showEffect = isReady;
    this.img_tip1.visible = isClaimed;
    btnGet.visible = !isClaimed;
    btnGet.label = isReady ? lanTxt.k_787 : `${fill(lanTxt.k_126, cashOf(firstRechargeModel.goodsOf(tier)))}`;
  }

  private buyOrClaim(): void {
    const { tier } = this;
    // A privilege tier is either on sale or claimed, never ready, so it goes to the popup.
    if (firstRechargeModel.stateOf(tier) === TierState.ready) request(3903).c_3904(tier.id);
    else ui.popup(FirstRmbPopBuyView, { params: [{ cfg1: tier, cfg2: firstRechargeModel.goodsOf(tier) }] });
  }
}

linkModel.register(Module.firstPurchase, { openView: FirstRechargeView, openType: 1 });
