import { Currency } from '#core/items/currencies';
import { ColorUtil, fill, lanTxt, markup, observer, purchase } from '#pub';
import { COUNT_CHOSEN } from '#common/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, commonNum, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { STRIKES_BOUGHT } from './events.ts';
import { BossConst } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

/** The item that gives a strike. */
const STRIKE = 73;

/** The prices of the next `count` purchases. The last price of the list also holds for all further ones. */
function nextPrices(count: number): Pair[] {
  const prices = costs(common(BossConst.prices));
  const first = wedBossModel.buyTimes;
  return Array.from({ length: Math.max(0, count) }, (_, i) => prices[first + i] ?? prices.at(-1)!).filter(
    Boolean,
  );
}
/** The total price of some strikes. */
export function strikesPrice(count: number): Pair {
  const key = costs(common(BossConst.prices))[0]?.key ?? Currency.diamond;
  return { key, value: nextPrices(count).reduce((sum, { value }) => sum + value, 0) };
}
/** The highest number that can be chosen. It may include one strike that the player can't quite pay for. */
export function mostStrikes(): number {
  const limit = commonNum(BossConst.purchases);
  const owned = itemModel.getCountById(Currency.diamond);
  let [count, total] = [0, 0];
  for (const { value } of nextPrices(limit)) {
    if (total > owned) break;
    total += value;
    count++;
  }
  return Math.min(count, limit - wedBossModel.buyTimes);
}

/** The purchase of strikes, each of which costs more than the one before. */
export class WedBossQuickView extends View('WedBossQuickSkin') {
  override onOpen(): void {
    const item = gridModel.getGridVo(STRIKE);
    if (!item) return this.close();
    const { name, quality = 1, describe } = item.cfg as { name: string; quality?: number; describe?: string };
    this.itemView.setData(item);
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblDes.textFlow = markup(describe ?? '');
    observer.on(COUNT_CHOSEN, this.showCost, this);
    observer.on(STRIKES_BOUGHT, this.showStock, this);
    this.numChoose.minVal = this.numChoose.curVal = 1;
    this.btnSure.clk(this.buy, this);
    this.showStock();
    this.showCost();
  }
  private showStock(): void {
    this.lblHave.text = itemModel.getCountById(STRIKE);
    this.numChoose.maxVal = mostStrikes();
  }

  private showCost(): void {
    const { key, value } = strikesPrice(this.numChoose.curVal);
    this.imgCost.source = ResNameUtil.getItemIconById(key);
    this.lblCost.text = value;
    this.lblCost.textColor = ColorUtil.compareBackNumColor(itemModel.getCountById(key), value);
    this.lblTimes.textFlow = fill(lanTxt.k_1373, wedBossModel.buyTimes, commonNum(BossConst.purchases));
  }
  private buy(): void {
    const count = this.numChoose.curVal;
    const isSoldOut = wedBossModel.buyTimes >= commonNum(BossConst.purchases);
    if (isSoldOut) ui.showMsg(lanTxt.k_2373);
    // While another purchase is pending, the popup stays open: that purchase will change the price.
    else if (ComUtil.checkItemIsEnough([strikesPrice(count)]) && !purchase(9177).c_9176(count)) return;
    this.close();
  }
}
