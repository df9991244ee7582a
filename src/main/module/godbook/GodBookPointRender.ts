/*
 * Renders one row of the item list in the secret upgrade popup. `dataChanged` fills it from the
 * row's table data and the player's item count, and a tap hands the row to
 * `godBookSecretModel.use`, which checks the conditions itself.
 */
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { godBookSecretModel } from './GodBookSecretModel.ts';
import type { GodBookUpRow } from './tables.ts';

/** An item for secret upgrades, with the points that it gives. A tap uses the item. */
export class GodBookPointRender extends Row('GodBookPointRenderSkin')<GodBookUpRow> {
  override onToStage(): void {
    // Item counts change without new row data, so the same method has to run again.
    observer.on(ITEMS_CHANGED, this.dataChanged, this);
    this.clk(() => godBookSecretModel.use(this.data), this);
  }

  protected override dataChanged(): void {
    const { itemId, type, points } = this.data;
    const owned = itemModel.getCountById(itemId);
    this.img_book.source = ResNameUtil.getItemIconById(itemId);
    this.img_title.source = `${config.godBookUpType.get(type)?.title}_png`;
    this.txtPoint.textFlow = fill(lanTxt.godbookPoints, points);
    this.lbl_num.textFlow = fill(lanTxt.godbookOwned, owned);
    this.lbl_num.textColor = owned ? ColorUtil.GREEN : ColorUtil.GRAY;
    // Owning the item isn't enough: with 3 owned but no upgrades left today, the count is green
    // and the dot stays hidden.
    this.imgRed.visible = godBookSecretModel.canUse(this.data);
  }
}
