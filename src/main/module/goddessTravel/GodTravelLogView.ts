/*
 * Shows the log of journeys, which is loaded on demand. If the model holds no logs yet, draw sends
 * for them and stops, and TRAVEL_LOG_CHANGED later calls it again to fill the list. Each row
 * builds its sentence from the configuration of the goddess, the realm and the items.
 */
import { DateUtil, fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { TravelLog } from '#protocol/goddessTravel';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { TRAVEL_LOG_CHANGED, TRAVELS_CHANGED } from './events.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { durationOf, NO_BONUS } from './journeys.ts';
import { colourOf, TIME_COLOUR, timeText } from './texts.ts';

/** The log of journeys: which goddess has brought which rewards, and from which realm. */
export class GodTravelLogView extends View('GodTravelLogSkin') {
  override onOpen(): void {
    observer.on(TRAVEL_LOG_CHANGED, this.draw, this);
    observer.on(TRAVELS_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { logs } = goddessTravelModel;
    // Only missing logs are requested. An empty array is truthy, so a log without entries counts
    // as loaded and shows grpNo instead of asking again.
    if (!logs) return netSender.c_11714();
    this.list.setDataArr(logs);
    this.grpNo.visible = !logs.length;
  }
}

export class GodTravelLogRender extends Row('GodTravelLogRenderSkin')<TravelLog> {
  protected override dataChanged(): void {
    const { goddessId, realmId, endTime, rewards } = this.data;
    const goddess = config.goddess.get(goddessId);
    const realm = config.goddessTravel.get(realmId);
    // An entry may lack rewards, and an item without configuration keeps its count but loses its
    // name.
    const items = (rewards ?? []).map(
      ({ id, count }) => `${gridModel.getGridVo(id)?.cfg.name ?? ''}×${StringUtil.getDigitString(count)}`,
    );
    this.lbl_time.text = DateUtil.getTimeStrMDHM(endTime);
    // The values fill the text's placeholders by position: goddess, duration, realm and items are
    // 0 to 3, and the two colours are 4 and 5. Their order has to match the text.
    this.lbl_des.textFlow = fill(
      lanTxt.k_512,
      goddess?.name ?? '',
      // The full duration: it counts for her level, even if the player has ended the journey early.
      realm ? timeText(durationOf(realm, NO_BONUS)) : '',
      realm?.name ?? '',
      items.join('、'),
      goddess ? colourOf(goddess) : TIME_COLOUR,
      TIME_COLOUR,
    );
  }
}
