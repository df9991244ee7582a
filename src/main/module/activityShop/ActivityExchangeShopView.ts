/*
 * Lets players exchange points or items for goods, with one panel for the points shop and one for
 * the promotion. Both panels take the currency of their balance from the price of the first goods.
 * In the points shop's rows, the limit and the progress decide what is left, and an exchange is
 * requested only while something is. Both kinds of activity are registered with the same state
 * checker, reader and red dot rule.
 */
import { CDUtil, ColorUtil, fill, lanTxt, observer, StringUtil } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityUtils } from '#activity/ActivityUtils';
import { CostLimitStateChecker, redWhileSelling } from '#activity/checkers/shopCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { setExchangeShop } from '#activity/promotions/contentReaders';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { buyRow, showItemName, showPrice } from '#activity/parts/goods';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { type CostSource, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** Goods that are sold for points. */
export interface PointsGoodsCfg extends NodeCfg {
  readonly itemKv: CostSource;
}

/**
 * The points shop redraws its balance only for changes of this currency id, so its goods have to
 * be priced in it for the balance to follow at once.
 */
const POINTS = 41;
const TIME = '#6eb84a';
/** The related wheel brings points for each spin. */
const SPIN = { spins: 1, points: 10 };
/** The `op` of a request that exchanges. */
const EXCHANGE = 1;

export class ActivityExchangeShopRender extends wearing(
  'ActivityExchangeShopRenderSkin',
  ActivityBaseRender<ActivityNode<PointsGoodsCfg>>,
) {
  override onToStage(): void {
    this.btnBuy.clk(this.trade, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const goods = gridModel.getGridVo(firstCost(node.cfg.itemKv));
    this.item.setData(goods ?? null);
    this.item.lblName.visible = false;
    showItemName(this.lblName, goods);
    // A missing or unreadable limit counts as 0, which means sold out and not unlimited. With a
    // limit of 5 and a progress of 3, 2 are left and shown in green; at 0 the number turns red.
    const limit = Number(node.cfg.limit) || 0;
    const left = limit - node.progress;
    const colour = left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblLimitNum.textFlow = fill(lanTxt.k_1931, colour, left, limit);
    showPrice(this.imgCost, this.lblCost, node.cfg.cost);
  }

  private trade(): void {
    const node = this.data;
    // Uses the same fallback as `dataChanged`, so a row that shows nothing left also refuses the
    // exchange.
    if (node.progress >= (Number(node.cfg.limit) || 0)) return ui.showMsg(lanTxt.k_558);
    void buyRow(node, node.cfg.cost, { op: EXCHANGE });
  }
}

/** Exchanges the points that players win on a wheel. */
export class ActivityExchangeShopView extends View('ActivityExchangeShopSkin', ActivityListPanel) {
  override onOpen(): void {
    observer.on(CURRENCY_CHANGED, (id: number) => id === POINTS && this.showBalance(), this);
    this.showBalance();
  }
  override destroy(): void {
    // Ends the countdown that `begin` started, which is registered under this label.
    CDUtil.ins.remove(this.lblTime);
  }

  protected override begin({ endTime }: DataActivity): void {
    const seconds = Math.floor((endTime - svrTmModel.serverTime) / 1000);
    // Passes '{0}' as the second value, so the prefix still has a placeholder when it goes to the
    // countdown.
    const prefix = StringUtil.substitute(lanTxt.k_206, TIME, '{0}');
    // The countdown hides the label when it ends, so the label must be shown again before a new
    // one starts.
    this.lblTime.visible = true;
    CDUtil.ins.addTxt(this.lblTime, seconds, () => (this.lblTime.visible = false), this, prefix);
    this.lblDes.textFlow = fill(lanTxt.k_143, SPIN.spins, SPIN.points);
  }
  protected override draw({ children }: DataActivity): void {
    this.showBalance();
    ActivityUtils.setListArr(this.list, children);
  }

  /**
   * Can run before an activity is set. Without a price the balance reads 0, and the icon and the
   * info text stay as they are.
   */
  private showBalance(): void {
    const price = firstCost(this.activity?.children[0]?.cfg.cost);
    this.lblMyValue.text = String(price ? itemModel.getCountById(price.key) : 0);
    if (!price) return;
    this.imgCurrency.source = ResNameUtil.getItemIconById(price.key);
    this.lblInfo.textFlow = fill(lanTxt.k_784, price.value);
  }
}

/** Exchanges items for other items during a promotion. */
export class ActivityLimitChangeView extends View('ActivityLimitChangeSkin', ActivityListPanel) {
  protected override readonly keepsScroll = true;

  override onOpen(): void {
    // The price may be an item or a currency, so both events redraw the balance.
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showBalance, this);
  }
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    this.showBalance();
  }
  private showBalance(): void {
    const price = firstCost(this.activity?.children[0]?.cfg.cost);
    // Without a price the whole balance group is hidden, where the points shop would show 0.
    this.grpBalance.visible = !!price;
    if (!price) return;
    this.imgIcon.source = ResNameUtil.getItemIconById(price.key);
    this.lblCount.text = String(itemModel.getCountById(price.key));
  }
}

/**
 * Spread into both registrations below, which therefore share one checker object. State kept in it
 * would be common to both kinds.
 */
const exchange = {
  checker: new CostLimitStateChecker(),
  careEvts: [ITEMS_CHANGED, CURRENCY_CHANGED],
  read: setExchangeShop,
  red: redWhileSelling,
};
ActivityChecker.addKind('ScoreTurntableShop', {
  ...exchange,
  gains: ({ cfg }: ActivityNode<PointsGoodsCfg>) => cfg.itemKv,
  panel: ActivityExchangeShopView,
});
ActivityChecker.addKind('ActivityLimitChange', { ...exchange, panel: ActivityLimitChangeView });
