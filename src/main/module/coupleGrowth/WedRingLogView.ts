/*
 * Lists the visits that wedRoom holds when the view opens, or a notice if there are none. The list
 * is a copy and nothing is observed, so later visits appear at the next opening. The row class
 * supplies only time and text to TimeTextRow.
 */
import type { HouseVisit } from '#protocol/house';
import { DateUtil, fill, lanTxt, type Markup } from '#pub';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';

/** The log of visits to the couple's house. */
export class WedRingLogView extends View('WedRingLogSkin') {
  override onOpen(): void {
    const visits = wedRoom.visitLogs;
    this.list.setDataArr([...visits]);
    this.grpNo.visible = !visits.length;
  }
}

export class WedRingLogRender extends TimeTextRow<HouseVisit> {
  protected timeOf({ time }: HouseVisit): string {
    return DateUtil.getTimeStrYMDHM(time, DateUtil.font_3);
  }
  protected textOf({ name }: HouseVisit): Markup {
    return fill(lanTxt.k_1398, name);
  }
}
