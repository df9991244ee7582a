/*
 * Lists the goods of the shop with the time left in the period and the coins held, and draws each
 * row with its price, discount and remaining purchases. Goods come from the shop's model, and two
 * events redraw the list and the coins independently. A tap on a row first asks the model whether
 * one piece can be bought, and then opens the popup that asks for the number.
 */
import type { TouchEvent } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import type { CrossGood } from '#protocol/crossLadder';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { showGoods } from '#common/costs/GoodsRow';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { CURRENCY_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { commonNum, config } from '#core/tables/config';
import { DAY } from '#core/time/durations';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CrossShopGetWayView } from './CrossShopGetWayView.ts';
import { crossShopModel, discounted } from './CrossShopModel.ts';
import { CROSS_GOODS_CHANGED } from './events.ts';
import { CrossItem, LadderConst } from './tables.ts';

/** The background of the coins is this much wider than their number. */
const AROUND = 20;
/** The gap between that background and the button. */
const BESIDE = 8;

/** The cross-server shop. */
export class CrossShopView extends View('CrossShopSkin') {
  override moduleId = Module.crossShop;

  override onOpen(): void {
    const coin = gridModel.getGridVo(CrossItem.coin);
    this.btnScore.clk(() => ui.popup(ItemRoadTipsView, { params: [coin] }), this);
    this.img_scorIcon.source = ResNameUtil.getItemIconById(CrossItem.coin);
    observer.on(CROSS_GOODS_CHANGED, this.showGoods, this, true);
    observer.on(CURRENCY_CHANGED, this.showCoins, this, true);
  }

  private showGoods(): void {
    const { list_shop: list, lbl_time } = this;
    // Read before the list gets its new data and written back afterwards, so that an update after
    // a purchase leaves the player where he was.
    const at = list.scrollV;
    list.setDataArr(crossShopModel.goodArr);
    list.scrollV = at;
    this.lblEmpty.visible = !crossShopModel.goodArr.length;
    // The server sends the beginning of the period; its end follows from the length in days. A
    // start of 0 and 7 days would end at 7 * DAY.
    const end = crossShopModel.startTime + commonNum(LadderConst.shopDays) * DAY;
    countDownTo(lbl_time, end, lanTxt.k_1382, () => {});
  }
  private showCoins(): void {
    this.lbl_scoreNum.text = itemModel.getCountById(CrossItem.coin);
    const { img_add, grp_add, btnScore } = this;
    // The number has to be set before this, because the width of its group depends on it. A group
    // 60 wide gets a background of 80, and with the background at x 100 the button goes to 100 +
    // 80 + 8 = 188.
    img_add.width = grp_add.width + AROUND;
    btnScore.x = img_add.x + img_add.width + BESIDE;
  }
}

/** The larger the discount, the brighter its badge. */
function badgeOf(percent: number): string {
  // The bounds themselves belong to the lower badge: 50 gives badge 1, 60 is 6 tenths and gives
  // badge 3, 72 gives badge 2.
  const tenths = percent / 10;
  return `sd_bq_0${tenths > 6 ? 2 : tenths > 5 ? 3 : 1}_png`;
}

/** Goods of the shop. A tap beside the item buys them. */
export class CrossShopRender extends Row('CrossShopRenderSkin')<CrossGood> {
  override onToStage(): void {
    this.clk(this.tapped, this);
  }
  private tapped({ target }: TouchEvent): void {
    const { data } = this;
    // The cell describes its item instead.
    if (target !== this.itemView && crossShopModel.checkRedById(data.goodId))
      ui.popup(CrossShopGetWayView, { params: [data] });
  }

  protected override dataChanged(): void {
    const { goodId, buyCount, discount } = this.data;
    // Goods without a row in the table are still drawn, with no item, price or limit.
    const { item = '', price: [price] = [], limit = 0 } = config.worldShop.get(goodId) ?? {};
    showGoods(this.itemView, this.lbl_itemName, item);

    const coinIcon = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.img_icon.source = this.img_realIcon.source = coinIcon;
    // Rounded up like the price in `checkRedById`, so the number shown is the one the coins are
    // compared with. 80 at 72 percent is 57.6 and shows as 58.
    this.lbl_price.text = price ? Math.ceil(discounted(price.value, this.data)) : '';
    this.lbl_Realprice.text = price?.value ?? '';

    // The percentage is what remains to be paid, so 0 (none set) and 100 both mean the full price.
    const isCheaper = discount > 0 && discount < 100;
    this.grpReal.visible = this.redLine.visible = this.grpDiscost.visible = isCheaper;
    this.imgdisCount.source = isCheaper ? badgeOf(discount) : null;
    this.discount.relValue = isCheaper ? discount / 10 : 0;

    // Held at 0 in case more pieces were bought than the limit allows.
    const left = Math.max(0, limit - buyCount);
    this.lbl_times.textFlow = limit
      ? fill(lanTxt.k_1381, left, limit, left ? ColorUtil.GREEN : ColorUtil.RED)
      : '';
    // `limit` is tested as well, because goods without a limit also have 0 left and would look
    // sold out.
    this.rect_mask.visible = this.img_chushou.visible = limit > 0 && !left;
  }
}

linkModel.register(Module.crossShop, { openView: CrossShopView });
