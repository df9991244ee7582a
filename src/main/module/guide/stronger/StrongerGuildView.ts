/*
 * Lists the modules suggested after a lost fight and sends the player to the one he taps. The rows
 * come from `sGuildModel`; a running recharge offer is taken out of them and shown as a banner
 * instead. Leaving through a row or the banner goes by way of `leaveFor`, which closes the view
 * before it jumps.
 */
import { Module } from '#core/jumps/modules';
import { AppConfig, callPlt } from '#pub';
import { battleAsks } from '#battle/asks';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { StrongerGuildRow } from '../tables.ts';
import { sGuildModel } from './StrongerGuildModel.ts';

/** The channel that has a banner of its own. */
const OWN_BANNER = 8;

function leaveFor(moduleId: number): void {
  ui.closeByName(StrongerGuildView);
  linkModel.doLinkTo(moduleId);
}

export class StrongerGuildRender extends Row('StrongerGuildRenderSkin')<StrongerGuildRow> {
  override onToStage(): void {
    this.clk(() => leaveFor(this.data.menuId), this);
  }
  protected override dataChanged(): void {
    this.img_module.source = `bq_tiele_${this.data.menuId}_png`;
  }
}

/** A few modules in which there is something to do, under the banner of the recharge offer. */
export class StrongerGuildView extends View('StrongerGuildSkin') {
  override onOpen(): void {
    const rows = sGuildModel.strongerGuildArr();
    // With nothing to suggest, the player is led to the role module instead of an empty list.
    if (!rows.length) return leaveFor(Module.role);
    const isOffered = battleAsks.rechargeOffered();
    // Takes the first row for the offer, so it relies on `strongerGuildArr` having put the
    // recharge row in front. That array is built anew per call, so `shift` leaves the table
    // untouched. Four rows become a banner and three list entries.
    const offer = isOffered ? rows.shift() : undefined;
    const banner = callPlt('pid') === OWN_BANNER ? 'bq_bg_sc_qq_jpg' : 'bq_bg_sc_jpg';
    const hasBanner = isOffered && !AppConfig.iosHide;
    this.img_sc.source = hasBanner ? banner : null;
    // Out of the layout as well, so that a hidden banner leaves no gap.
    this.img_sc.visible = this.img_sc.inLayout = hasBanner;
    if (offer) this.img_sc.clk(() => leaveFor(offer.menuId), this);
    this.btn_close.clk(() => this.close(), this);
    this.list.setDataArr(rows);
  }
}
