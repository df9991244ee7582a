/*
 * Gives furniture to the partner in two steps. A list row checks its piece with `canGive` and
 * opens the popup, which names the price and gives the piece when the player confirms. Both read
 * the same table row, and both hide the returned amount when it is missing or zero.
 */
import { fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { HomeRow } from '#module/house/WedRoomModel';
import { canGive, giveToPartner } from './gifts.ts';
import { describes, frameOf, iconOf, showName, showPrice } from './pieceLook.ts';

/** The question before a piece is given to the partner. */
export class WedRoomAlertView extends View('WedRoomAlertSkin') {
  override onOpen(row?: HomeRow): void {
    const price = row?.cost[0];
    // Without a row or a price there is nothing to ask, so the popup closes before any text or
    // button is set.
    if (!row || !price) return this.close();
    const currency = gridModel.getIdCfg(price.key)?.name ?? '';
    this.lblDes.textFlow = fill(lanTxt.k_1404, row.name, `${price.value}${currency}`);
    const back = row.returnGive?.[0]?.value;
    this.grpDes.visible = !!back;
    this.lblCount.text = back;
    // A falsy result of `giveToPartner` keeps the popup open.
    this.btnCommon.clk(() => giveToPartner(row) && this.close(), this);
  }
}

/** A piece that can be given to the partner. */
export class WRoomSendRRender extends Row('WRoomSendRRenderSkin')<HomeRow> {
  override onToStage(): void {
    this.btnSend.clk(() => canGive(this.data) && ui.popup(WedRoomAlertView, { params: [this.data] }), this);
    describes(this.grpIcon, () => this.data);
  }
  protected override dataChanged(): void {
    const { data } = this;
    this.imgIcon.source = iconOf(data);
    this.imgBg.source = frameOf(data);
    showName(this.lblName, data);
    showPrice(this.imgCost, this.lblCost, data.cost);
    const back = data.returnGive?.[0]?.value;
    this.grpDes.visible = !!back;
    this.lblReturn.text = `*${back}`;
  }
}
