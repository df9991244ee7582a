/*
 * Lists the unclaimed items of one hunt type and redraws whenever the model reports a change.
 */
import { observer, request } from '#pub';
import { View } from '#core/views/View';
import { HUNT_TIPS_CHANGED } from './events.ts';
import { lotteryModel } from './LotteryModel.ts';
import { HUNT } from './tables.ts';

/** The warehouse, with the items of all hunts until the player claims them. */
export class ItemHouseView extends View('ItemHouseSkin') {
  override onOpen(type = HUNT): void {
    observer.on(HUNT_TIPS_CHANGED, () => this.showItems(type), this);
    // The list isn't emptied here: message 3802 replaces the model's house, and the
    // HUNT_TIPS_CHANGED that follows redraws the view.
    this.btnGet.clk(() => request(3802).c_3803(type), this);
    this.showItems(type);
  }

  private showItems(type: number): void {
    const house = lotteryModel.getHouseByType(type);
    this.lstItem.setDataArr(house);
    this.lblEmpty.visible = !house.length;
    this.btnGet.enabled = house.length > 0;
  }
}
