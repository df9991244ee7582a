/*
 * Shows an activity's goods by day and sells them. When an activity is set, begin() turns the days
 * found in its rows into tabs and picks today's; later refreshes come through draw(), which leaves
 * the chosen tab alone. Both end in showGoods(), which filters the rows by the selected day and
 * fills the list. A tap on a row's price runs through its local checks and then hands the purchase
 * to buyRow().
 */
import { Ev } from '#engine';
import { ColorUtil, coloured, fill, lanTxt, markup } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import {
  AskKey,
  buyRow,
  diamondsOf,
  discountText,
  type GoodsNode,
  namedGoods,
  showItemName,
  showPrice,
} from '#activity/parts/goods';
import { ActivityDayRender } from '#activity/parts/ActivityDayRender';
import { firstCost } from '#core/items/costs';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** Goods that are sold from a certain day of the activity on. */
export class ActivityShopRender extends wearing('ActivityShopRenderSkin', ActivityBaseRender<GoodsNode>) {
  override onToStage(): void {
    for (const part of [this.grpBuy0, this.grpBuy1]) part.clk(this.buy, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { discost, originalCost, cost, count = 0 } = node.cfg;
    const [goods] = node.rewards;
    this.item.setData(goods ?? null);
    this.item.lblName.visible = false;
    showItemName(this.lblName, goods);
    this.lblDiscount.text = discountText(discost);
    showPrice(this.img0, this.lblOriginal, originalCost);
    showPrice(this.img1, this.lblPrice, cost);
    const left = count - node.progress;
    const colour = left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblLimit.textFlow = fill(lanTxt.k_962, coloured(`${left}/${count}`, colour));
  }

  private buy(): void {
    const node = this.data;
    const { day = 1, count = 0, cost } = node.cfg;
    // The day is checked before the limit and the purse, so a player hears that goods aren't on
    // sale yet before anything about money: on day 3, goods of day 5 stop here.
    if (node.dayNum < day) return ui.showMsg(lanTxt.k_2604, node.dayNum);
    if (node.progress >= count) return ui.showMsg(lanTxt.k_558);
    const price = firstCost(cost);
    if (!ComUtil.checkItemIsEnough(price, true)) return;
    const diamonds = diamondsOf(cost);
    const [goods] = node.rewards;
    // Without a diamond price the question stays undefined; the price itself goes to buyRow()
    // either way.
    const question =
      diamonds > 0 ? fill(lanTxt.k_464, diamonds, fill(' {0}', goods ? namedGoods(goods) : '')) : undefined;
    void buyRow(node, price, { question, key: AskKey.dayShop });
  }
}

export class ActivityShopDayRender extends ActivityDayRender {}

/** A shop with new goods on each of its days. */
export class ActivityShopView extends View('ActivityShopSkin', ActivityBasePanel) {
  private days: number[] = [];

  override onOpen(): void {
    this.listDay.on(Ev.CHANGE, () => this.showGoods(false), this);
  }

  /** Selects today's tab. */
  protected override begin({ children, dayNum }: DataActivity): void {
    // A row without a day counts as day 1. The comparison is numeric because a plain sort() would
    // put 10 before 2.
    this.days = [...new Set(children.map(({ cfg }) => cfg.day ?? 1))].sort((a, b) => a - b);
    this.listDay.setDataArr(this.days);
    // Assumes that the days run from 1 without gaps. Day 3 of 7 gives index 2, and day 9 stays on
    // the last tab, index 6. Without goods the index is -1 and the list stays empty.
    this.listDay.selectedIndex = Math.min(dayNum, this.days.length) - 1;
    this.showGoods(false);
  }
  protected override draw(activity: DataActivity): void {
    this.showGoods(true);
    this.lblDes.textFlow = markup(activity.des);
    showTimeLine(this.lblTime, activity, false);
  }
  private showGoods(keepScroll: boolean): void {
    const day = this.days[this.listDay.selectedIndex];
    // The default of 1 must match the one in begin(), or rows without a day would show under no
    // tab.
    const goods = this.activity?.children.filter(({ cfg }) => (cfg.day ?? 1) === day) ?? [];
    ActivityUtils.setListArr(this.list, goods, keepScroll);
  }
}
export class MergeActivityShopView extends ActivityShopView {}

ActivityChecker.addKind('LimitShop', { panel: ActivityShopView });
ActivityChecker.addKind('mergeBuy', { panel: MergeActivityShopView });
