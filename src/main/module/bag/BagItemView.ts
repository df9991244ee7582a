import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { BagGridItemView } from './BagGridItemView.ts';
import { bagModel } from './BagModel.ts';
import { withFreeCells } from './freeCells.ts';

/**
 * A cell that listens for taps itself, because `TapWatch` doesn't see which item is tapped if only the list listens.
 * Quick taps on the button of a chest's popup would then go on to use the item below it.
 */
class BagItemCell extends BagGridItemView {
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(this.data, true), this);
  }
}

/** The player's items. */
export class BagItemView extends View('BagItemSkin') {
  override onCreate(): void {
    this.lstItem.itemRenderer = BagItemCell;
  }
  override onOpen(): void {
    observer.on(ITEMS_CHANGED, this.showItems, this);
    this.lstItem.scrollV = 0;
    this.showItems();
  }
  override destroy(): void {
    this.lstItem.scrollV = 0;
    this.lstItem.setDataArr(null);
  }

  private showItems(): void {
    const cells = bagModel.itemCells;
    this.lstItem.setDataArr(withFreeCells(cells, this.scroller.height));
    this.lblNone.visible = !cells.length;
  }
}

linkModel.register(Module.bagItems, { openView: BagItemView });
