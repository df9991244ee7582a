/*
 * Lets the player choose up to which row the bag is extended and pays for the rows in diamonds.
 * The buttons only move `last`; `show` then clamps it and derives `cells` and `cost`, which `buy`
 * reads, so a change of `last` has to be followed by `show`.
 */
import { Currency } from '#core/items/currencies';
import { lanTxt, observer, purchase, StringUtil } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import { equipModel } from '#core/items/EquipModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { EQUIP_CHANGED } from '#core/events';

/** Sells further rows of cells, one or several at once. */
export class BagAddView extends View('BagAddSkin') {
  /** The last row that the player wants to buy. */
  private last = 0;
  private cost = 0;
  private cells = 0;

  override onOpen(): void {
    // Zero lies below the first row, so `show` raises it to the next unbought one: with 3 rows
    // bought, `last` becomes 4 and one row is offered.
    this.last = 0;
    observer.on(EQUIP_CHANGED, this.show, this);
    this.btnCal.clk(() => this.close(), this);
    this.btnSure.clk(this.buy, this);
    this.btnSub.clk(() => this.move(-1), this);
    this.btnAdd.clk(() => this.move(1), this);
    this.show();
  }

  private move(by: number): void {
    this.last += by;
    this.show();
  }

  private show(): void {
    const { list } = config.bagCost;
    const bought = equipModel.gridBuyCount;
    // Rows may have been bought since the last time.
    this.last = Math.max(bought + 1, Math.min(this.last, list.at(-1)?.id ?? 0));
    const forSale = list.filter(({ id }) => id > bought);
    const chosen = forSale.filter(({ id }) => id <= this.last);
    const cellsOf = (rows: typeof forSale) => rows.reduce((sum, { reward }) => sum + reward[0]!.value, 0);
    this.cells = cellsOf(chosen);
    this.cost = chosen.reduce((sum, { cost }) => sum + cost[0]!.value, 0);
    this.lblCost.text = this.cost;
    this.lblCount.text = StringUtil.substitute(lanTxt.k_4, this.cells, cellsOf(forSale));
  }

  private buy(): void {
    // With all rows bought nothing is left to choose, so `cells` is 0.
    if (!this.cells) return ui.showMsg(lanTxt.k_31);
    if (!ComUtil.checkItemIsEnough(Currency.diamond, this.cost)) return;
    // The request takes a number of rows, not of cells: `last` 6 with 4 bought asks for 2.
    if (purchase(1106).c_1105(this.last - equipModel.gridBuyCount)) this.close();
  }
}
