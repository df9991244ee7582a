/*
 * Sells goods for exploration points and lets the player mark goods about which he wants to be
 * reminded. The view refreshes the list when shop data changes and the balance when coins change,
 * and both ways end in `checkGodMazeShopRed`. Rows redraw their red dot on GOD_MAZE_SHOP_REDS,
 * without new data for the list. A purchase and a mark are sent by the row itself.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, markup, netSender, observer } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { limitLine } from '#common/costs/GoodsRow';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { SHOP_CHANGED } from '#module/shop/events';
import { listedPrice, Shop, type ShopEntry, shopModel } from '#module/shop/ShopModel';
import { GOD_MAZE_COINS_CHANGED, GOD_MAZE_SHOP_CHANGED, GOD_MAZE_SHOP_REDS } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { showMazeTime, stopMazeTime } from './mazeTime.ts';
import { MazeCoin } from './tables.ts';

/** The `dealType` of a limit that starts anew each day. */
const DAILY_LIMIT = 1;
const NAME = { room: 166 };

/** The maze's shop, which takes exploration points. */
export class GodMazeShopView extends View('GodMazeShopSkin') {
  override onOpen(): void {
    observer.on(GOD_MAZE_SHOP_CHANGED, this.showGoods, this);
    observer.on(SHOP_CHANGED, this.showGoods, this);
    observer.on(GOD_MAZE_COINS_CHANGED, this.showCoins, this);
    this.imgCost.source = ResNameUtil.getItemIconById(MazeCoin.points);
    showMazeTime(this.lblTm);
    this.showCoins();
    this.showGoods();
  }
  override destroy(): void {
    stopMazeTime(this.lblTm);
    this.lstShop.scrollV = 0;
  }

  private showCoins(): void {
    this.lblCount.text = itemModel.getCountById(MazeCoin.points);
    // The dot depends on what the player can afford, so a new balance calls for a new check.
    godMazeModel.checkGodMazeShopRed();
  }
  private showGoods(): void {
    this.lstShop.setDataArr(shopModel.getShopListByType(Shop.maze));
    godMazeModel.checkGodMazeShopRed();
  }
}

export class GodMazeShopRender extends Row('GodMazeShopRenderSkin')<ShopEntry> {
  override onToStage(): void {
    // Reads `this.data` at the tap and not when the handler is set, so the row buys the entry it
    // shows at that time.
    this.btnBuy.clk(() => shopModel.buyShop(this.data.shopCifg, this.data.shopData), this);
    this.checkTips.on(Ev.CHANGE, this.remind, this);
    observer.on(GOD_MAZE_SHOP_REDS, this.showRed, this);
  }
  private remind(): void {
    // 1 sets the mark and 0 removes it.
    netSender.c_11026(this.data.shopCifg.id, this.checkTips.selected ? 1 : 0);
  }

  protected override dataChanged(): void {
    const { shopCifg: row, shopData } = this.data;
    const { itemView, btnBuy } = this;
    itemView.setData(row.item);
    itemView.lblName.visible = false;
    // An item without info gets an empty name and the colour of quality 0.
    const { name = '', quality = 0 } = itemView.info?.cfg ?? {};
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    fitText(this.lblName, name, NAME.room);
    const { key, value } = listedPrice(row);
    btnBuy.label = String(value);
    btnBuy.icon = ResNameUtil.getItemIconById(key);
    this.checkTips.selected = godMazeModel.getShopTipByShopId(row.id);
    // Without shop data nothing has been bought yet, so the whole limit is left. A limit of 3 with
    // 3 bought leaves 0.
    this.showLimit(row.limit, row.limit - (shopData?.buyCount ?? 0), row.dealType);
    this.showRed();
  }
  private showLimit(limit: number, left: number, dealType: number): void {
    // `limit > 0` is needed, because goods without a limit have 0 left as well and would look sold
    // out.
    this.boxLimit.visible = limit > 0 && left <= 0;
    // 0 stands for no limit. The text is cleared, since the row may have shown other goods before.
    if (!limit) {
      this.lblValue.text = '';
      return;
    }
    // Used for limits other than the daily one, whose line comes from `limitLine`.
    const colour = left > 0 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblValue.textFlow =
      dealType === DAILY_LIMIT
        ? fill('[{0}]', limitLine(DAILY_LIMIT, left, limit)!)
        : fill(lanTxt.k_711, markup(`<font color='${colour}'>${left}/${limit}</font>`));
  }
  private showRed(): void {
    this.imgRed.visible = godMazeModel.getShopRedById(this.data.shopCifg.id);
  }
}
