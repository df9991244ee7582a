import { Currency } from '#core/items/currencies';
import type { DisplayObject, Img, Label } from '#engine';
import { callPlt, coloured, ColorUtil, fill, lanTxt, markup, type Markup, StringUtil } from '#pub';
import { type CostSource, firstCost, type KVData } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { BaseRender } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { ActivityBaseRender, wearing } from '../ActivityBaseRender.ts';
import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import type { NodeCfg } from '../records/rows.ts';
import { checkPlayed } from './PaidRender.ts';
import type { GridItemView } from '#common/cells/GridItemView';
import { fitText } from '#common/controls/texts/fitText';

// Goods of the activities' shops and exchanges. Each tap buys one piece, up to the row's limit.

export interface GoodsCfg extends NodeCfg {
  /** The price in tenths of the original price: 3 means 30 percent. */
  readonly discost?: number;
  readonly originalCost?: CostSource;
  /** The module whose screen advertises the goods. */
  readonly linkId?: number;
}
export type GoodsNode = ActivityNode<GoodsCfg>;

/** Questions with the same key share their "don't ask again" box. */
export const AskKey = { discount: 13, dayShop: 25 } as const;

/** This channel writes "30%" instead of "3折". */
const CHANNEL_WITH_PERCENT = 11;
export const discountText = (tenths = 0): string =>
  callPlt('pid') === CHANNEL_WITH_PERCENT ? `${tenths * 10}%` : StringUtil.substitute(lanTxt.k_121, tenths);

export function showPrice(icon: Img, label: Label, cost: CostSource): void {
  const price = firstCost(cost);
  icon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
  label.text = String(price?.value ?? '');
}

/** The name of an item in the colour of its quality. */
export function showItemName(label: Label, item: GridVo | undefined): void {
  label.textColor = ColorUtil.COLOR_NUM[item?.cfg.quality ?? 1]!;
  fitText(label, item?.cfg.name ?? '', label.width);
}

/** The price in diamonds; 0 for any other currency. */
export function diamondsOf(cost: CostSource): number {
  const price = firstCost(cost);
  return price?.key === Currency.diamond ? price.value : 0;
}

/**
 * Buys one piece, unless the player can't pay or answers the question with no. If he is asked, only the first of
 * several costs is checked.
 */
export async function buyRow(
  node: ActivityNode,
  cost: CostSource,
  { question, key, op }: { question?: Markup | undefined; key?: number; op?: number } = {},
): Promise<void> {
  if (!checkPlayed(node.parent)) return;
  if (question && !(await ui.ask(question, key))) return;
  // The activity may have ended while the player was asked.
  if (question && !checkPlayed(node.parent)) return;
  if (ComUtil.checkItemIsEnough(question ? firstCost(cost) : cost, true)) node.reqGetReward(op);
}

/** Goods at a discount, for anybody or from a VIP level on. */
export class ActivityDiscountRender extends wearing(
  'ActivityDiscountRenderSkin',
  ActivityBaseRender<GoodsNode>,
) {
  override onToStage(): void {
    this.btnBuy.clk(this.buy, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { originalCost, cost, discost = 0, limitVip = 0, count = 0 } = node.cfg;
    showPrice(this.img0, this.lblOriginal, originalCost);
    showPrice(this.img1, this.lblPrice, cost);
    this.item.setData(node.rewards[0] ?? null);
    this.lblDiscount.text = discountText(discost);
    this.gDiscount.visible = discost > 0;
    const limit = StringUtil.getLimitNumStr(node.progress, count, true, ColorUtil.RED_S, ColorUtil.GREEN_S);
    this.lblLimit.textFlow = fill(lanTxt.k_122, markup(limit));
    this.lblVip.textFlow = fill(lanTxt.k_368, limitVip);
    this.lblVip.visible = limitVip > 0;
    this.imgRed.visible = node.parent.inActiveTime && node.state === ActivityStateType.Can;
    this.imgGet.visible = node.progress === count;
    this.lblLimit.visible = this.btnBuy.visible = !this.imgGet.visible;
  }

  private buy(): void {
    const node = this.data;
    const { cost, count = 0, limitVip = 0 } = node.cfg;
    if (node.progress >= count) return ui.showMsg(lanTxt.k_558);
    if (userModel.vipLv < limitVip) return ui.showMsg(lanTxt.k_559);
    const diamonds = diamondsOf(cost);
    const question = diamonds > 0 ? fill(lanTxt.k_463, diamonds) : undefined;
    void buyRow(node, cost, { question, key: AskKey.discount });
  }
}

/** From this quality on, the player is asked before an exchange. */
const PRECIOUS = 5;

/** Goods that are exchanged for an activity's items, in any layout with these parts. */
export class ExchangeRender extends BaseRender<GoodsNode> {
  declare itemView: GridItemView;
  declare lbl_itemName: Label;
  declare lbl_times: Label;
  declare lbl_price: Label;
  declare img_icon: Img;
  declare imgRed: DisplayObject;
  declare grp_shou: DisplayObject;
  declare img_chushou: DisplayObject;
  private goods: GoodsNode | undefined;

  override onToStage(): void {
    this.grp_shou.clk(this.trade, this);
  }
  protected override dataChanged(): void {
    this.setItemInfos(this.data);
  }

  /** Also called directly, for a row outside a list. */
  setItemInfos(node: GoodsNode | null | undefined): void {
    if (!node?.cfg) return;
    this.goods = node;
    const { cfg, progress, rewards } = node;
    const [goods] = rewards;
    this.itemView.setData(goods ?? null);
    this.itemView.lblName.visible = false;
    showItemName(this.lbl_itemName, goods);
    const limit = Number(cfg.limit) || 0;
    const left = limit - progress;
    this.lbl_times.textFlow = fill(
      lanTxt.k_1917,
      left,
      limit,
      left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    );
    showPrice(this.img_icon, this.lbl_price, cfg.cost);
    this.imgRed.visible = this.isRed(node);
    this.grp_shou.visible = left > 0;
    this.img_chushou.visible = !this.grp_shou.visible;
  }
  protected isRed({ state, parent }: GoodsNode): boolean {
    return parent.inActiveTime && state === ActivityStateType.Can;
  }

  private trade(): void {
    const { goods: node } = this;
    if (!node) return;
    const { cost, limit } = node.cfg;
    if (node.progress >= (Number(limit) || 0)) return ui.showMsg(lanTxt.k_1918);
    void buyRow(node, cost, { question: this.questionOf(node), key: AskKey.discount });
  }
  /** Whether goods of this quality need a confirmation. */
  protected asksAt(quality: number): boolean {
    return quality >= PRECIOUS;
  }
  private questionOf({ cfg, rewards: [goods] }: GoodsNode): Markup | undefined {
    const quality = goods?.cfg.quality ?? 1;
    const price = firstCost(cfg.cost);
    // A group of rewards has no name for the question.
    const isGroup = firstCost<KVData>(cfg.reward)?.key === 'REWARD';
    if (!goods || !price || isGroup || !this.asksAt(quality)) return undefined;
    const paidWith = gridModel.getGridVo(price.key)?.cfg.name ?? '';
    const colour = ColorUtil.COLOR_STR[quality];
    return fill(lanTxt.k_1920, price.value, paidWith, goods.cfg.name, goods.count, colour);
  }
}
export class ActivityLimitDuiHuanRender extends wearing('ActivityLimitDuiHuanRenderSkin', ExchangeRender) {}

/** "name*3" in the colour of its quality. */
export const namedGoods = ({ cfg, count }: GridVo): Markup =>
  coloured(`${cfg.name}*${count}`, ColorUtil.COLOR_STR[cfg.quality ?? 1]!);
