/*
 * Shows a single item with its price and buys one of it on a tap, closing itself once the request
 * has gone through.
 */
import { purchase } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { ResNameUtil } from '#core/items/ResNameUtil';
import type { GridVo } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';

/** Sells a compass: `params: [gridVo]`. */
export class MazeBuyView extends View('MazeBuySkin') {
  override onOpen(vo: GridVo): void {
    const row = config.item.get(vo.id);
    if (!row) return this.close();
    // Just the first pair of the price list is shown and checked.
    const [price] = row.price ?? [];
    this.itemView.data = { key: vo.id, value: 1 };
    this.lblName.text = row.name;
    this.lblDesc.textFlow = row.describe ?? '';
    this.imgIcon.source = price
      ? ResNameUtil.getItemIconByIcon(config.item.get(price.key)?.icon ?? '')
      : null;
    this.costCount.text = price?.value ?? '';
    this.btnBuy.clk(() => {
      // The order matters: without a price or enough items nothing is requested, and the popup
      // stays open.
      if (price && ComUtil.checkItemIsEnough(price) && purchase(1026, 1112).c_1132(vo.id, 1)) this.close();
    }, this);
  }
}
