/*
 * Previews both results of an exchange from the item's use row. The number picked in the chooser
 * goes to the inherited `use`, which passes it to the item model and closes the tip.
 */
import { lanTxt } from '#pub';
import { costs } from '#core/items/costs';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { View } from '#core/views/View';
import { showHead } from './itemHead.ts';
import { ItemTips } from './ItemTips.ts';
import { rowOf, useOf } from './itemTexts.ts';
import { limitChoice } from './useRow.ts';

/** An item that turns into one of two others. */
export class ItemCityTipsView extends View('ItemCityTipsSkin', ItemTips) {
  override onOpen(vo: GridVo, canUse = false): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    const use = useOf(row);
    showHead(this, vo);
    // Only the first pair of each column is shown: '1:7' and '2:7' give cells for items 1 and 2.
    this.itemView0.setData(costs(use?.getParam)[0]);
    this.itemView1.setData(costs(use?.getParam2)[0]);
    limitChoice(this.numChoose, row, itemModel.getCountById(row.id));
    this.btnUse.label = lanTxt.k_874;
    this.btnUse.clk(this.useChosen, this);
    this.sections.show(this.useBox, canUse);
  }

  private useChosen(): void {
    this.use(this.numChoose.curVal);
  }
}
