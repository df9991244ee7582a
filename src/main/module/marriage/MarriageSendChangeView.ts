/*
 * Lets the player pick a number of roses, bounded by the stock held on opening, and sends it with
 * `c_8576`.
 */
import { request } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { commonNum } from '#core/tables/config';
import { View } from '#core/views/View';
import { MarriageConst } from './tables.ts';

/** The choice of how many roses to give to the partner. */
export class MarriageSendChangeView extends View('MarriageSendChangeSkin') {
  override autoHideBackground = false;

  override onOpen(): void {
    const rose = commonNum(MarriageConst.rose);
    const held = itemModel.getCountById(rose);
    this.itemView.setData(gridModel.getGridVo(rose));
    this.lblCount.text = held;
    this.numChoose.maxVal = held;
    this.numChoose.curVal = 1;
    this.btnUse.clk(this.give, this);
  }
  private give(): void {
    // Closes only if the call returns a truthy value; otherwise the popup stays open with the
    // chosen number.
    if (request(8578).c_8576(this.numChoose.curVal)) this.close();
  }
}
