/*
 * Draws one article of a shop and handles its purchase, for the feedback shop as well as for shops
 * that belong to an activity. The two subclasses translate their own data into the common Goods
 * form and send the request; the base class does all the drawing and checking. A tap on the button
 * passes the limit, then a question about expensive goods, then the check of the player's means,
 * before anything is sent.
 */
import { Currency } from '#core/items/currencies';
import { callPlt, ColorUtil, fill, lanTxt, type Markup, purchase } from '#pub';
import type { GoodsNode } from '#activity/parts/goods';
import { costs, type CostSource } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import type { FeedbackShopInfo } from '#protocol/feedback';

/** From this price in diamonds on, the player is asked. */
const ASK_FROM = 1000;
const ASK_KEY = 33;
/** Channels that show discounts in percent instead of tenths. */
const CHANNELS_WITH_PERCENT: readonly unknown[] = [11, 23];
const FIGURE_SHIFT = 5;

interface Goods {
  readonly reward: CostSource;
  readonly cost: CostSource;
  readonly bought: number;
  readonly limit: number;
  readonly discount?: number | undefined;
  /** The limit never resets. */
  readonly isPermanent: boolean;
}

const nameOf = (id: number): string => gridModel.getGridVo(id)?.cfg.name ?? '';

/**
 * Returns undefined if no question is needed. A cost of 2000 coins and 1000 diamonds reaches
 * ASK_FROM and is asked about with both parts named; 200 diamonds are not. With a single part that
 * part must be the diamonds, so their sum is enough for the shorter text.
 */
function questionOf({ cost, reward }: Goods): Markup | undefined {
  const [first, second] = costs(cost);
  const diamonds = costs(cost).find(({ key }) => key === Currency.diamond)?.value ?? 0;
  if (!first || diamonds < ASK_FROM) return undefined;
  const name = nameOf(costs(reward)[0]?.key ?? 0);
  if (!second) return fill(lanTxt.k_464, diamonds, name);
  return fill(lanTxt.k_1942, first.value, nameOf(first.key), second.value, nameOf(second.key), name);
}

abstract class ShopRender<T> extends Row('ActivityFeedbackShopRenderSkin')<unknown> {
  private figureX: number | undefined;

  /** Undefined for goods that the client's table lacks. */
  protected abstract goodsOf(data: T): Goods | undefined;
  protected abstract send(data: T): void;

  private get goods(): Goods | undefined {
    return this.data ? this.goodsOf(this.data as T) : undefined;
  }
  override onToStage(): void {
    this.btnBuy.clk(() => void this.buy(), this);
  }

  protected override dataChanged(): void {
    const { goods } = this;
    if (!goods) return;
    const { reward, cost, bought, limit, discount, isPermanent } = goods;
    const item = gridModel.getGridVo(costs(reward)[0]);
    this.itemView.setData(item ?? null);
    this.itemView.lblName.visible = false;
    this.lblName.text = item?.cfg.name ?? '';
    this.lblName.textColor = ColorUtil.COLOR_NUM[item?.cfg.quality ?? 1]!;
    this.twoCost.setCostKVData(cost);
    // With a limit of 5 and 1 bought, 4 are left. More purchases than the limit allows still give
    // 0, not a negative number.
    const left = Math.max(0, limit - bought);
    this.btnBuy.visible = left > 0;
    this.boxLimit.visible = !left;
    this.lblLimit.textFlow = fill(lanTxt.k_1931, left ? ColorUtil.GREEN_S : ColorUtil.RED_S, left, limit);
    this.imgLongLimit.visible = isPermanent;
    this.boxDiscount.visible = !isPermanent && !!discount;
    const isPercent = CHANNELS_WITH_PERCENT.includes(callPlt('pid'));
    // The original position is kept from the first drawing. Shifting from the current x instead
    // would move the figure further with each redraw.
    this.figureX ??= this.fntDiscount.x;
    this.fntDiscount.x = this.figureX - (isPercent ? FIGURE_SHIFT : 0);
    // The discount is stored in tenths: 8 reads "80%" in these channels, and "8" beside the image
    // for tenths elsewhere.
    this.fntDiscount.text = isPercent ? `${(discount ?? 0) * 10}%` : String(discount ?? 0);
    this.imgTenths.visible = !isPercent;
  }

  private async buy(): Promise<void> {
    // Goods and data are taken before the question, so the answer applies to the article that was
    // asked about, even if the row has been given other data meanwhile.
    const { goods, data } = this;
    if (!goods || goods.bought >= goods.limit) return;
    const question = questionOf(goods);
    if (question && !(await ui.ask(question, ASK_KEY))) return;
    if (ComUtil.checkItemIsEnough(goods.cost, true)) this.send(data as T);
  }
}

/** Goods of the feedback shop. */
export class ActivityFeedbackShopRender extends ShopRender<FeedbackShopInfo> {
  protected override goodsOf({ id, count }: FeedbackShopInfo): Goods | undefined {
    const row = config.feedbackShop.get(id);
    // The table's row supplies reward, cost, limit and discount; the server's entry supplies the
    // number bought.
    return row && { ...row, bought: count, isPermanent: !!row.dealType };
  }
  protected override send({ id }: FeedbackShopInfo): void {
    purchase(10602).c_10603(id);
  }
}

/** Goods that are rows of an activity. */
export class ActivityNewFeedbackShopRenderView extends ShopRender<GoodsNode> {
  protected override goodsOf({ cfg, progress }: GoodsNode): Goods {
    // A row without a count gets the limit 0 and therefore appears as sold out.
    const { reward, cost, count = 0, discost } = cfg;
    return { reward, cost, bought: progress, limit: count, discount: discost, isPermanent: false };
  }
  protected override send(node: GoodsNode): void {
    node.reqGetReward();
  }
}
