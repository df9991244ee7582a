/*
 * Lists the ways to the given item, or shows a note in their place.
 */
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import type { ItemRow } from '#core/tables/rows';
import { View } from '#core/views/View';

/** Shows where the player gets an item: `openNamed('ItemRoadTipsView', { params: [vo] })`. */
export class ItemRoadTipsView extends View('ItemRoadTipsSkin') {
  override onOpen(vo?: GridVo): void {
    this.itemView.setData(vo);
    this.itemView.boxCount.visible = false;
    const row = vo?.cfg as ItemRow | undefined;
    // Without an item the list is emptied, so `noWay` shows just as it does for an item that has
    // no ways.
    this.lstWay.setDataArr(row ? itemModel.getItemAccessRoadsById(row) : []);
    this.lstWay.scrollV = 0;
    this.noWay.visible = !this.lstWay.itemCount;
  }
}
