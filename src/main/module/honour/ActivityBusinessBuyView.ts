/*
 * Sells one column of a pass in a popup. Opening it settles which pass and column are meant, lists
 * the column's rewards summed over all levels, and labels the button with the price or with the
 * text for a bought column. The order and the cost are read from the pass's price row on each use,
 * so the label and the purchase make the same choice between money and items.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, purchase } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { sumRewards } from '#core/items/sumRewards';
import { buyOffer, priceText } from '#core/pay/offers';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type DataActivityHonour, Tier } from './DataActivityHonour.ts';

const LABEL_SIZE = 28;
const titleOf = (moduleId: number): string =>
  ({
    [Module.firstSnow]: lanTxt.k_2858,
    [Module.springSun]: lanTxt.k_2936,
    [Module.summerDays]: lanTxt.k_2964,
  })[moduleId] ?? lanTxt.k_2713;

/** Sells a column of a pass, for items or for money, and lists all rewards of the column. */
export class ActivityBusinessBuyView extends View('ActivityBusinessBuySkin') {
  private pass: DataActivityHonour | undefined;
  private tier: Tier = Tier.middle;

  /** Without `pass` it shows the pass of the module. */
  override onOpen(
    moduleId: number = Module.monthHonour,
    pass?: DataActivityHonour | null,
    tier: Tier = Tier.middle,
  ): void {
    this.pass = pass ?? activityModel.findVisibleDataByType<DataActivityHonour>('Honour', moduleId);
    this.tier = tier;
    this.bgView.title = titleOf(moduleId);
    this.btnBuy.fontSize = LABEL_SIZE;
    this.btnBuy.clk(this.buy, this);
    const levels = this.pass?.subRwdNodes ?? [];
    this.lstItem.setDataArr(
      sumRewards(levels.map(({ cfg }) => (tier === Tier.high ? cfg.reward3 : cfg.reward2))),
    );
    this.showPrice();
  }

  /** The order id of a column that is sold for money; 0 for others. */
  private get order(): number {
    // Only the high column can have an order. When its row has none, the result is 0 and the
    // column is sold for the items in costDiamond3.
    return this.tier === Tier.high ? (this.pass?.priceNode?.cfg.giftRecharge ?? 0) : 0;
  }
  private get cost(): Pair | undefined {
    const { costDiamond2, costDiamond3 } = this.pass?.priceNode?.cfg ?? {};
    return firstCost(this.tier === Tier.high ? costDiamond3 : costDiamond2);
  }

  private showPrice(): void {
    const { order, cost } = this;
    this.txtTips.text = order > 0 ? lanTxt.k_2738 : lanTxt.k_2740;
    const name = cost ? (gridModel.getGridVo(cost)?.cfg.name ?? '') : '';
    const price = order > 0 ? priceText(order) : `${cost?.value ?? ''}${name}`;
    this.btnBuy.label = this.pass?.hasTier(this.tier) ? lanTxt.k_978 : price;
  }

  private buy(): void {
    const { pass, tier, order, cost } = this;
    const offer = pass?.priceNode;
    // A tap on a column that is already bought only closes the popup, so nothing is paid twice.
    if (!offer || pass.hasTier(tier)) return this.close();
    // Outside the festival's time a money order gives way to a message, and the popup still
    // closes. With items, a failed check or purchase returns early and leaves it open. The request
    // counts columns one lower: middle, 2, is sent as 1.
    if (order > 0) {
      if (pass.inActiveTime) buyOffer(order, offer.subId, pass.activeTime);
      else ui.showMsg(lanTxt.k_129);
    } else if (!ComUtil.checkItemIsEnough(cost, true) || !purchase(...pass.answers).c_5853(pass.id, tier - 1))
      return;
    this.close();
  }
}
