/*
 * Fills the tip from the item's row, lets the chooser set the count within the item's limit, and
 * passes that count to the inherited `use`. Each `COUNT_CHOSEN` refreshes the line of chosen and
 * owned items.
 */
import { lanTxt, observer } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { COUNT_CHOSEN } from '#common/events';
import { showContents } from '../item/contents.ts';
import { showHead } from '../item/itemHead.ts';
import { ItemTips } from '../item/ItemTips.ts';
import { contentsOf, rowOf } from '../item/itemTexts.ts';
import { limitChoice } from '../item/useRow.ts';
import { countLine } from './Choice.ts';

/** Asks how many of an item to use, all of them at first. Without the chooser it is one. */
export class ItemUseTips1View extends View('ItemUseTips1Skin', ItemTips) {
  override onOpen(vo: GridVo, choose = true): void {
    this._gridVo = vo;
    const row = rowOf(vo);
    const { bgView, numChoose, btnUse } = this;
    showHead(this, vo);
    bgView.title = row.name;
    const contents = contentsOf(row, true);
    showContents(this, contents);
    // Has to come before `curVal` is set, which may start at `maxVal`.
    limitChoice(numChoose, row, vo.count);
    numChoose.curVal = choose ? numChoose.maxVal : 1;
    btnUse.label = lanTxt.k_874;
    btnUse.clk(this.useChosen, this);
    observer.on(COUNT_CHOSEN, this.showCount, this);
    // `curVal` was set before the listener was added, so the first count is shown by this call.
    this.showCount();
    this.sections.show(this.boxList, contents.length > 0);
    // Even when hidden, the chooser holds the 1 that `useChosen` reads.
    this.sections.show(numChoose, choose);
  }

  private showCount(): void {
    this.lblCount.textFlow = countLine(this.numChoose.curVal, this._gridVo.count);
  }
  private useChosen(): void {
    this.use(this.numChoose.curVal);
  }
}
