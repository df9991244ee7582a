import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { BagGridItemView } from './BagGridItemView.ts';
import { bagModel } from './BagModel.ts';
import { withFreeCells } from './freeCells.ts';

/**
 * A cell that listens for taps itself. So a double tap knows its item: whoever opens several chests quickly doesn't also
 * use what lies below their popup.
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
