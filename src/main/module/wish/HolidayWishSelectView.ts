/*
 * Shows the two popups of a wish: one to pick the free item, one to buy an item that is left.
 * openWish selects the popup by the stage of the wish and passes the whole wish to the first, but
 * a single row to the second. Both draw the item through itemOf and describe, and close only after
 * their request method returned true.
 */
import { type Label, Ev } from '#engine';
import { ColorUtil, lanTxt, markup } from '#pub';
import { firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { fitText } from '#common/controls/texts/fitText';
import { type DataHolidayWishNode, lookOfWish, type Wish } from './HolidayWishModel.ts';

const NAME_SIZES = [24, 22, 20, 18];
/**
 * Accepts a missing row, so callers can pass the selection or an absent parameter directly.
 */
const itemOf = (node: DataHolidayWishNode | undefined): GridVo | undefined =>
  gridModel.getGridVo(firstCost(node?.cfg.itemKVData));

/**
 * An item named Ring with a count of 3 reads Ring*3, fitted to the label's width with the sizes
 * above. Without an item, the name is empty, the colour is that of quality 1 and the description
 * is the default text.
 */
function describe(item: GridVo | undefined, name: Label, text: Label): void {
  name.textColor = ColorUtil.COLOR_NUM[item?.cfg.quality ?? 1]!;
  fitText(name, item ? `${item.cfg.name}*${item.count}` : '', name.width, NAME_SIZES);
  text.textFlow = markup(item?.cfg.describe || lanTxt.k_1106);
}

/** One of the items of a wish. */
export class HolidayWishSelectRender extends Row('HolidayWishSelectRenderSkin')<DataHolidayWishNode> {
  protected override dataChanged(): void {
    this.item.setData(itemOf(this.data) ?? null);
    this.item.lblName.visible = false;
  }
}

/** The items of a wish, of which the player picks one. */
export class HolidayWishSelectView extends View('HolidayWishSelectSkin') {
  override onOpen(wish: Wish = []): void {
    const { list } = this;
    list.setDataArr(wish);
    list.on(Ev.CHANGE, this.showChosen, this);
    // Starts with the item that the wish shows. Before anything is taken, that is the one with the
    // lowest item id: of 305 and 301, it is 301.
    list.selectedItem = lookOfWish(wish).shown;
    // Called directly, so the first display doesn't depend on whether setting the selection raises
    // a change event.
    this.showChosen();
    this.btnSure.clk(this.pick, this);
    this.btnCancel.clk(() => this.close(), this);
    this.btnDetail.clk(() => linkModel.linkItemTips(itemOf(this.chosen), false, LAYER.tip), this);
  }
  private get chosen(): DataHolidayWishNode | undefined {
    return this.list.selectedItem as DataHolidayWishNode | undefined;
  }

  private showChosen(): void {
    const item = itemOf(this.chosen);
    this.item.setData(item ?? null);
    this.item.lblName.visible = false;
    describe(item, this.lblName, this.lblDesc);
  }
  private pick(): void {
    // Without a selection or with a refused request the popup stays open. It can also be open
    // before enough was recharged.
    if (this.chosen?.pick()) this.close();
  }
}

/** Sells an item that the player didn't pick. */
export class HolidayWishBuyView extends View('HolidayWishBuySkin') {
  override onOpen(node?: DataHolidayWishNode): void {
    const item = itemOf(node);
    // The price comes from the first row of the wish, and from this row only if that one has none.
    const price = node?.parent.priceOf(node);
    this.item.setData(item ?? null);
    this.item.lblName.visible = false;
    describe(item, this.lblName, this.lblDesc);
    this.imgCost.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.lblCost.text = String(price?.value ?? 0);
    this.btnCancel.clk(() => this.close(), this);
    this.btnBuy.clk(() => {
      if (!node) return;
      // In the last days of the activity rewards can only be claimed, not bought.
      if (!node.parent.inActiveTime) return ui.showMsg(lanTxt.k_1393);
      // The check comes first, so no purchase is requested when the player has too little.
      if (ComUtil.checkItemIsEnough(price, true) && node.buy()) this.close();
    }, this);
  }
}
