/*
 * Lists the boxes handed out in the guild, one line of time and text for each. The view passes the
 * model's log to the list on opening and on each change of the house, and the row turns an entry
 * into its two texts.
 */
import { ColorUtil, DateUtil, fill, lanTxt, type Markup, observer } from '#pub';
import type { FamilyBoxLog } from '#protocol/guild';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { GUILD_HOUSE_CHANGED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';

/** The log of boxes that officers have handed out. */
export class FamilyHouseLogView extends View('FamilyHouseLogSkin') {
  override onOpen(): void {
    observer.on(GUILD_HOUSE_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    this.listLog.setDataArr(familyModel.house.boxLogs);
    this.lblNo.visible = !familyModel.house.boxLogs.length;
  }
}

export class FamilyHouseLogRender extends TimeTextRow<FamilyBoxLog> {
  protected timeOf({ time }: FamilyBoxLog): string {
    return DateUtil.getTimeStrYMDHM(time);
  }
  protected textOf({ giver, giverOffer, receiver, receiverOffer, boxId, count }: FamilyBoxLog): Markup {
    // A box missing from the item table still gets a line, with an empty name and the colour of
    // quality 0.
    const { name = '', quality = 0 } = config.item.get(boxId) ?? {};
    const people = [
      familyModel.postNameOf(giverOffer),
      giver,
      familyModel.postNameOf(receiverOffer),
      receiver,
    ];
    // The arguments' order matters: the text's placeholders are filled by position.
    return fill(lanTxt.k_217, people, ColorUtil.COLOR_STR[quality], name, count);
  }
}
