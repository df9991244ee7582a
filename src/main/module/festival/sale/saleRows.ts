/*
 * Draws and sells single festival goods, one per row, for money or for items. The base row takes
 * its goods, price and sold-out state from the config and progress of its node, and a tap on the
 * button either starts a payment or asks the server for the reward. The exported classes at the
 * end add nothing but a skin, so a change in the base row reaches all of them.
 */
import type { DisplayObject, Label } from '#engine';
import { callPlt, fill, lanTxt } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { NodeCfg } from '#activity/records/rows';
import { showItemName } from '#activity/parts/goods';
import { checkPlayed, payForRow } from '#activity/parts/PaidRender';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { GridItemView } from '#common/cells/GridItemView';
import { costs, type CostSource, firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { priceText } from '#core/pay/offers';
import { ComUtil } from '#core/util/ComUtil';
import { BaseRender } from '#core/views/BaseRender';

/** The channel whose buttons show nothing but the price. */
const BARE_PRICES = 11;

/** A fashion or wing that a festival sells. */
export interface SaleCfg extends NodeCfg {
  readonly giftReward?: CostSource;
}
export type SaleNode = ActivityNode<SaleCfg>;
/**
 * Empty entries of the model's list are dropped, so the result can be an empty array and its first
 * element undefined.
 */
export const goodsOf = ({ cfg }: SaleNode): GridVo[] =>
  gridModel.getGridVoList(costs(cfg.giftReward), false)!.filter((item) => !!item);

/** A pack that is sold for money or items, up to its limit. */
class SaleRender extends BaseRender<SaleNode> {
  declare itemView: GridItemView;
  declare lblName: Label;
  declare btnBuy: ScaleButton;
  declare imgHad: DisplayObject;

  override onToStage(): void {
    this.btnBuy.clk(this.buy, this);
  }
  /**
   * With a limit of 1, progress 0 leaves the pack on sale and progress 1 ends it. A missing or
   * non-numeric limit counts as 0, which makes the row sold out from the start.
   */
  private get isSoldOut(): boolean {
    return (Number(this.data.cfg.limit) || 0) <= this.data.progress;
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const [first] = goodsOf(node);
    // Passing null when there are no goods keeps the cell from showing those of the data before.
    this.itemView.setData(first ?? null);
    this.itemView.lblName.visible = false;
    showItemName(this.lblName, first);
    this.btnBuy.label = this.priceOf(node);
    this.btnBuy.visible = this.btnBuy.showEffect = !this.isSoldOut;
    this.imgHad.visible = this.isSoldOut;
  }
  private priceOf({ cfg: { giftRecharge, cost } }: SaleNode): string {
    // A recharge id takes precedence: the item cost is read only when there is none.
    if (giftRecharge) {
      const price = priceText(giftRecharge);
      return callPlt('pid') === BARE_PRICES ? price : String(fill(lanTxt.k_126, price));
    }
    const price = firstCost(cost);
    return price ? `${price.value}${gridModel.getGridVo(price.key)?.cfg.name ?? ''}` : lanTxt.k_312;
  }

  /** Buys at once, without a question. */
  private buy(): void {
    const node = this.data;
    // Progress can have moved since the row was drawn, so the limit is checked again before
    // anything is spent.
    if (!node?.cfg || this.isSoldOut) return;
    const { giftRecharge, cost } = node.cfg;
    // The server finds this payment by its order id, so that is sent as the source.
    if (giftRecharge) payForRow(node, giftRecharge);
    else if (checkPlayed(node.parent) && ComUtil.checkItemIsEnough(cost, true))
      node.reqGetReward(node.activityId, node.subId);
  }
}
export class ActivityChristmasSaleRender extends wearing('ActivityChristmasSaleRenderSkin', SaleRender) {}
export class ActivityCFSaleRender extends wearing('ActivityCFSaleRenderSkin', SaleRender) {}
export class LanternFestivalSaleRender extends wearing('LanternFestivalSaleRenderSkin', SaleRender) {}
export class ActivityLDSaleRender extends wearing('ActivityLDSaleRenderSkin', SaleRender) {}
export class ActivityQMSaleRender extends wearing('ActivityQMSaleRenderSkin', SaleRender) {}
export class ActivitySpringFestivalSaleRender extends wearing(
  'ActivitySpringFestivalSaleRenderSkin',
  SaleRender,
) {}
export class ActivityWhiteLoveSaleRender extends wearing('ActivityWhiteLoveSaleRenderSkin', SaleRender) {}
export class ActivityYHSaleRender extends wearing('ActivityYHSaleRenderSkin', SaleRender) {}
