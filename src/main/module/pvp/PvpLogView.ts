/*
 * Shows a popup list of duels for one kind of play. Opening it subscribes to the log event before
 * it asks the server for the log; the answer lands in xsModel.logs, and the event redraws the list
 * from there.
 */
import { DateUtil, fill, lanTxt, netSender, observer } from '#pub';
import type { PvpLogEntry } from '#protocol/pvp';
import { gridModel } from '#core/items/GridModel';
import { Play } from '#core/play/playTypes';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { PVP_LOG_CHANGED } from './events.ts';
import { xsModel } from './XsModel.ts';

/** The player's last duels in the arena, or in encounters. */
export class PvpLogView extends View('PvpLogSkin') {
  override onOpen(playType: number = Play.encounter): void {
    observer.on(PVP_LOG_CHANGED, () => this.draw(xsModel.logs), this);
    this.draw([]);
    // The draw with an empty list has just made the empty notice visible. It is hidden again here,
    // so that it appears only once an answer has shown that there are no entries.
    this.emptyView.visible = false;
    netSender.c_3408(playType);
  }

  private draw(logs: readonly PvpLogEntry[]): void {
    this.lstLog.setDataArr(logs);
    this.emptyView.visible = !logs.length;
  }
}

export class PvpLogRender extends Row('PvpLogRenderSkin')<PvpLogEntry> {
  protected override dataChanged(): void {
    const { name, time, win, rewards } = this.data;
    this.imgResult.source = win ? 'xs_txt_tzcg_png' : 'xs_txt_tzsb_png';
    this.lblName.textFlow = fill(lanTxt.pvpChallenged, name);
    this.lblTm.text = DateUtil.getTimeStrYMDHM(time);
    this.lstRwd.setDataArr(gridModel.getGridVoList(rewards));
    this.lblNone.visible = !rewards?.length;
  }
}
