/*
 * Lists the goods that the hunt's points buy, and draws each with its price, limit and discount.
 * While the view is open, a change of the shop fills the list again and a change of currency only
 * the points. Relics of which the player has enough are left out, counting pieces that still wait
 * in the warehouse. A tap on a row checks the stock and the price and then hands the entry to
 * another view, so nothing is bought here.
 */
import { callPlt, ColorUtil, fill, lanTxt, type Markup, observer, StringUtil } from '#pub';
import { limitLine } from '#common/costs/GoodsRow';
import { fitText } from '#common/controls/texts/fitText';
import { CURRENCY_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { relicModel } from '#module/relic/RelicModel';
import { SHOP_CHANGED } from '#module/shop/events';
import { Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { lotteryModel } from './LotteryModel.ts';
import { HUNT } from './tables.ts';

const NAME = { room: 150, sizes: [20, 18, 16] };
/** This channel shows discounts in percent. */
const CHANNEL_WITH_PERCENT = 11;
/** The `dealType` of a limit that never resets. Higher numbers have no line of text. */
const PERMANENT = 5;

/**
 * Chooses the text by the kind of limit: 6 has none, 3 uses the shared line, and 5 has its own,
 * green while something is left and red at 0.
 */
function lineOf(dealType: number, left: number, limit: number): Markup | undefined {
  if (dealType > PERMANENT) return undefined;
  if (dealType < PERMANENT) return limitLine(dealType, left, limit);
  return fill(lanTxt.k_1076, left, limit, left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S);
}

/** Whether the player needs no more of a relic's item. Some pieces may still be in the warehouse. */
function hasEnough(itemId: number): boolean {
  const found = lotteryModel.getHouseByType(HUNT).filter(({ id }) => id === itemId);
  // One item can fill several places: two entries with 1 and 2 pieces count as 3.
  const waiting = found.reduce((sum, { count }) => sum + count, 0);
  return relicModel.hasEnoughPieces(itemId, waiting);
}

/** The shop in which players spend the points of their hunts. */
export class LotteryShopView extends View('LotteryShopSkin') {
  override onOpen(): void {
    this.bgView.title = lanTxt.huntShop;
    observer.on(SHOP_CHANGED, this.showGoods, this);
    observer.on(CURRENCY_CHANGED, this.showPoints, this);
    // The observers report only later changes, so both parts are filled once by hand.
    this.showGoods();
    this.showPoints();
  }

  private showGoods(): void {
    const goods = shopModel.getShopDatas(Shop.hunt);
    // Only the first item of an entry decides whether it is shown. An entry without one is checked
    // as id 0.
    this.list_shop.setDataArr(goods.filter(({ shopCifg }) => !hasEnough(firstCost(shopCifg.item)?.key ?? 0)));
  }
  private showPoints(): void {
    const points = config.shopType.get(Shop.hunt)?.money ?? 0;
    this.lbl_money.text = StringUtil.getDigitString(itemModel.getCountById(points));
  }
}

/** Goods with their limit and price. Other shops use this row, too. */
export class LotteryShopRender extends Row('LotteryShopRenderSkin')<ShopEntry> {
  override onToStage(): void {
    for (const control of [this.btnGm, this.img_icon1]) control.clk(this.buy, this);
  }

  protected override dataChanged(): void {
    const { data, itemView, lbl_itemName, lbl_times } = this;
    const { item, type, dealType, limit } = data.shopCifg;
    const price = shopModel.priceOf(data);
    const isLimited = dealType > 0;
    this.imgBg.source = type === Shop.secret ? 'nsmj_bg_mjsd_png' : 'xbsd_bg_db_png';
    itemView.setData(item);
    itemView.lblName.visible = false;
    const { name = '', quality = 1 } = itemView.info?.cfg ?? {};
    lbl_itemName.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(lbl_itemName, name, NAME.room, NAME.sizes);

    // Both copies of the price are filled, whichever of the two groups below is visible.
    this.lbl_price.text = this.lbl_price0.text = price.value;
    this.img_icon.source = this.img_icon0.source = ResNameUtil.getItemIconById(price.key);
    this.grp_shou.visible = !isLimited;
    this.grp_shoubtn.visible = isLimited;
    this.showDiscount();

    // A limit of 0 or none is passed on as -1. With a limit of 5 and 2 bought, the line gets 3
    // left of 5.
    const most = limit || -1;
    lbl_times.textFlow = lineOf(dealType, most - shopModel.boughtOf(data), most) ?? '';
    this.rect_mask.visible = this.img_chushou.visible = shopModel.isSold(data);
  }

  private showDiscount(): void {
    const discount = shopModel.discountOf(this.data);
    // A discount of 80 is written as 80 on the percent channel and as 8 on the others.
    const text =
      callPlt('pid') === CHANNEL_WITH_PERCENT
        ? fill(lanTxt.k_476, discount)
        : fill(lanTxt.k_121, discount / 10);
    this.grpDiscost.visible = discount > 0;
    this.lbl_disCost.textFlow = this.data.shopCifg.discount ? text : '';
  }

  private buy(): void {
    const { data } = this;
    // The order matters: goods that are sold out end here before the player's means are checked.
    if (shopModel.isSold(data) || !ComUtil.checkItemIsEnough([shopModel.priceOf(data)])) return;
    openNamed('ShopGetWayView', { params: [data.shopCifg, data.shopData] });
  }
}
