/*
 * Draws one compass with its coloured name and owned count, and turns a tap into using or buying
 * it. The parent passes the id through `setData`; opening, a new id and every item change all lead
 * to the same `draw`, which reads the count afresh.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, coloured, fill, lanTxt, observer, StringUtil } from '#pub';
import { ItemUseTips1View } from '#common/tips/choice/ItemUseTips1View';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MazeBuyView } from './MazeBuyView.ts';

declare module '#engine' {
  interface Kinds {
    CompassItemView: KindOf<CompassItemView, ComponentProps>;
  }
}

const NAME = '#FCDFBA';

/** A compass, and how many of it the player has. */
export class CompassItemView extends View('CompassItemSkin') {
  private itemId = 0;

  override onOpen(): void {
    observer.on(ITEMS_CHANGED, this.draw, this);
    this.clk(this.useOrBuy, this);
    this.draw();
  }
  setData(itemId: number): void {
    this.itemId = itemId;
    // Off stage the id is just stored, and `onOpen` draws it later.
    if (this.stage) this.draw();
  }

  private draw(): void {
    const row = gridModel.getIdCfg(this.itemId);
    // An id without a row leaves the former icon and text standing.
    if (!row) return;
    const count = itemModel.getCountById(this.itemId);
    const name = coloured(row.name, ColorUtil.COLOR_STR[row.quality ?? 1]!);
    this.imgIcon.source = gridModel.getGridSourceById(this.itemId, NAME)?.icon ?? null;
    this.lblCost.textColor = count ? ColorUtil.GREEN : ColorUtil.RED;
    this.lblCost.textFlow = fill('{0}：{1}', name, fill(lanTxt.k_4, StringUtil.getDigitString(count), 1));
  }

  private useOrBuy(): void {
    const count = itemModel.getCountById(this.itemId);
    const vo = gridModel.getGridVo({ key: this.itemId, value: count });
    if (!vo) return;
    // The count is read at the tap: with 0 the buying popup opens, with 1 or more the one for
    // using.
    if (count) ui.popup(ItemUseTips1View, { params: [vo, false] });
    else ui.popup(MazeBuyView, { params: [vo] });
  }
}
