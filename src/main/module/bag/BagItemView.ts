import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap } from '#engine';
import { observer } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { bagModel } from './BagModel.ts';
import { withFreeCells } from './freeCells.ts';

/** The player's items. */
export class BagItemView extends View('BagItemSkin') {
  override onOpen(): void {
    observer.on(ITEMS_CHANGED, this.showItems, this);
    this.lstItem.on(Ev.ITEM_TAP, this.showTips, this);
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
  private showTips({ data }: { data: ItemTap<GridVo | null> }): void {
    linkModel.linkItemTips(data.item, true);
  }
}

linkModel.register(Module.bagItems, { openView: BagItemView });
