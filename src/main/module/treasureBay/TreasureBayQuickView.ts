/*
 * Lets the player choose a number of plunders and buy them for the sum of their rising prices. The
 * personal info in the model says how many were bought already, which sets both the largest choice
 * and the place in the price list where counting starts. A new choice recalculates the cost; new
 * personal info redraws the whole window. The cost kept from the last calculation is what the buy
 * button checks.
 */
import { Currency } from '#core/items/currencies';
import { ColorUtil, coloured, fill, lanTxt, markup, observer, purchase } from '#pub';
import { COUNT_CHOSEN } from '#common/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { commonNum, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_PERSONAL_CHANGED } from './events.ts';
import { pricesOf } from './shipTexts.ts';
import { BayConst, BayItem, priceAt } from './tables.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

const FREE: Pair = { key: Currency.diamond, value: 0 };

/** Buys plunders, each one dearer than the last. */
export class TreasureBayQuickView extends View('TreasureBayQuickSkin') {
  private _cost = FREE;

  override onOpen(): void {
    this.btnSure.clk(this.handleClkSure, this);
    observer.on(COUNT_CHOSEN, this.updateCost, this);
    observer.on(BAY_PERSONAL_CHANGED, this.updateView, this);
    this.updateView();
    this.numChoose.curVal = 1;
  }

  private get buysLeft(): number {
    // Never below zero: a limit of 10 with 3 bought leaves 7, with 12 bought 0. Without personal
    // info nothing can be bought.
    const info = treasureBayModel.personalInfo;
    return info ? Math.max(0, commonNum(BayConst.plunderLimit) - info.arrestBuyCount) : 0;
  }
  private updateView(): void {
    const { name = '', quality = 1, describe } = config.item.get(BayItem.plunder) ?? {};
    this.itemView.setData(gridModel.getGridVo(BayItem.plunder, false, false));
    this.lblName.textFlow = coloured(name, ColorUtil.COLOR_STR[quality]!);
    this.lblDesc.textFlow = markup(describe);
    this.lblCount.text = itemModel.getCountById(commonNum(BayConst.plunderItem));
    // The limit is set before the cost is worked out, since the cost depends on the chosen number.
    this.numChoose.maxVal = this.buysLeft;
    this.updateCost();
  }

  private updateCost(): void {
    const info = treasureBayModel.personalInfo;
    if (!info) return;
    const bought = info.arrestBuyCount;
    const prices = pricesOf(BayConst.plunderPrices);
    // `nth` counts from 0 for the next purchase. With 2 bought and 3 chosen, the prices at 2, 3
    // and 4 are added up. A place for which `priceAt` gives nothing counts as free.
    const priceOf = (nth: number): Pair => priceAt(prices, bought + nth) ?? FREE;
    const chosen = Array.from({ length: this.numChoose.curVal }, (_, i) => priceOf(i));
    // With nothing chosen the sum is 0, but the icon still shows the currency of the next
    // purchase.
    const { key } = chosen.at(-1) ?? priceOf(0);
    this._cost = { key, value: chosen.reduce((sum, { value }) => sum + value, 0) };
    this.imgCost.source = ResNameUtil.getItemIconById(key);
    this.lblCost.text = this._cost.value;
    this.lblBuyCount.textFlow = fill(lanTxt.k_1373, bought, commonNum(BayConst.plunderLimit));
  }

  private handleClkSure(): void {
    const count = this.numChoose.curVal;
    if (!ComUtil.checkItemIsEnough(this._cost)) return;
    if (this.buysLeft <= 0 || count <= 0) ui.showMsg(lanTxt.k_1444);
    else if (!purchase(8815).c_8816(count)) return;
    this.close();
  }
}
