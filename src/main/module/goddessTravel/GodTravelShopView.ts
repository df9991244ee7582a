/*
 * Lists the goods of the secret shop with the player's realm points above them. Goods and points
 * are refreshed by separate events, so a change of currency doesn't rebuild the list. Each row
 * works out its price, what is left to buy and whether it is sold out.
 */
import { ColorUtil, observer } from '#pub';
import { limitLine } from '#common/costs/GoodsRow';
import { fitText } from '#common/controls/texts/fitText';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { REALM_POINTS } from './tables.ts';

const NAME = { room: 220, sizes: [22, 20, 18, 16] };

/** Sells for realm points. */
export class GodTravelShopView extends View('GodTravelShopSkin') {
  override onOpen(): void {
    observer.on(SHOP_CHANGED, this.showGoods, this);
    observer.on(CURRENCY_CHANGED, this.showPoints, this);
    this.showGoods();
    this.showPoints();
  }
  private showGoods(): void {
    this.list.setDataArr(shopModel.getShopDatas(Shop.secret));
  }
  private showPoints(): void {
    this.lblCount.text = itemModel.getCountById(REALM_POINTS);
  }
}

export class GodShopRender extends Row('GodShopRenderSkin')<ShopEntry> {
  override onToStage(): void {
    this.btnBuy.clk(() => shopModel.buyShop(this.data.shopCifg, this.data.shopData), this);
  }
  protected override dataChanged(): void {
    const { item, dealType, limit = 0 } = this.data.shopCifg;
    const { key, value } = shopModel.priceOf(this.data);
    // Never below 0, even if more was bought than the limit now allows.
    const left = Math.max(0, limit - shopModel.boughtOf(this.data));
    // A limit of 0 means no limit. With a limit of 5 and 5 bought, 0 are left and the goods are
    // sold out; with a limit of 0, `left` is 0 as well, but the goods stay on sale.
    const isSoldOut = limit > 0 && !left;
    this.itemView.setData(item);
    // The row shows the name in a label of its own, fitted to the room there.
    this.itemView.lblName.visible = false;
    // Read after setData, because `info` belongs to the item that the cell shows.
    const { name = '', quality = 1 } = this.itemView.info?.cfg ?? {};
    fitText(this.lblName, name, NAME.room, NAME.sizes);
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblLimit.textFlow = limitLine(dealType, left, limit) ?? '';
    this.imgCost.source = ResNameUtil.getItemIconById(key);
    this.lblCost.text = value;
    this.btnBuy.visible = !isSoldOut;
    this.imgSoldOut.visible = isSoldOut;
  }
}
