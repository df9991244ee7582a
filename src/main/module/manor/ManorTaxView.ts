/*
 * Offers a yield at once, free or for a price, and shows beforehand what it will give. The model
 * supplies the duration, the price and the amounts, and both the drawing and the tap ask it
 * afresh, so that they follow its current counts. The view redraws when the manor or the player's
 * currency changes.
 */
import type { TileLayout } from '#engine';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { commonNum } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MANOR_CHANGED } from './events.ts';
import { ManorConstant, manorModel } from './ManorModel.ts';

const HOUR = 3600;
/**
 * The list has as many columns as cells, within 1 and this number: 3 cells give 3 columns, 8 give
 * 5, and none still gives 1.
 */
const MAX_COLUMNS = 5;

/**
 * The instant collection, which gives the yield of some hours without the wait. The first ones of each day are free,
 * further ones cost diamonds.
 */
export class ManorTaxView extends View('ManorTaxSkin') {
  override onOpen(): void {
    manorModel.refrushCurIdx();
    this.btnTax.clk(this.collect, this);
    for (const event of [MANOR_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { imgCost, lblRwd, listRwd } = this;
    const seconds = manorModel.getHarvestTime();
    // A duration of 7200 seconds is shown as 2 hours.
    const hours = seconds / HOUR;
    const isFree = manorModel.freeCount > 0;
    const price = manorModel.getHarvestPrice();
    const held = itemModel.getCountById(price?.key ?? 0);
    imgCost.visible = !isFree;
    imgCost.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    lblRwd.textAlign = isFree ? 'center' : 'left';
    // The text is red if the player can't pay the whole price, which includes the goddesses' part.
    const colour = ColorUtil.compareBackColor(held, price?.value ?? 0);
    lblRwd.textFlow = isFree
      ? fill(lanTxt.k_2553, hours)
      : fill(lanTxt.k_2587, price?.value ?? 0, colour, held, hours);
    this.btnTax.label = lanTxt.k_2602;
    // Buildings and peerage are reckoned over the same duration, and their items are listed one
    // after the other without being merged.
    const rewards = [...manorModel.getYield(seconds), ...manorModel.getPeerageYield(seconds)];
    const cells = gridModel.getKnownGridVos(rewards.filter(({ value }) => value > 0));
    (listRwd.layout as TileLayout).requestedColumnCount = Math.max(
      1,
      Math.min(MAX_COLUMNS, cells?.length ?? 0),
    );
    listRwd.setDataArr(cells);
  }

  private collect(): void {
    const { freeCount, buyCount } = manorModel;
    // Free collections skip both checks. For a paid one the daily maximum is tested before the
    // price, so a player who has reached it sees that message and not one about funds.
    if (freeCount <= 0) {
      if (buyCount >= commonNum(ManorConstant.mostPaid)) return ui.showMsg(lanTxt.k_2558);
      const price = manorModel.getHarvestPrice();
      if (price && !ComUtil.checkItemIsEnough([price])) return;
    }
    if (purchase(11_651).c_11654()) this.close();
  }
}
