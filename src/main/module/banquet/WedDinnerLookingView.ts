/*
 * Fills the view once, on opening, from the state that wedDinnerModel holds then. The food, the
 * reward lists and the bonus ticks need the table row of the banquet's level, while the seats and
 * the countdown work without it.
 */
import { countDownTo } from '#common/controls/texts/countDownTo';
import { gridModel } from '#core/items/GridModel';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import { nameOf, showSeats, showTicks } from './banquetLook.ts';
import { idsOf } from './tables.ts';
import { wedDinnerModel, Who } from './WedDinnerModel.ts';

/** The present banquet in the shown house. */
export class WedDinnerLookingView extends View('WedDinnerLookingSkin') {
  override onOpen(): void {
    this.bgView.title = 'xwhy_txt_zkyh_png';
    const { levelCfg: row, banquetLv, endTime, inviteIds, seats } = wedDinnerModel;
    this.btnCall.visible = !wedRoom.isVisitOther;
    this.btnCall.clk(() => wedDinnerModel.callGuests(), this);
    this.imgName.source = nameOf(banquetLv);
    // Guests beyond the number of seats that the house level gives still get a place: 4 seats and
    // 6 guests make 6.
    const count = Math.max(seats, inviteIds.length);
    showSeats([this.grpSeats], count, (seat) => inviteIds[seat]?.id, true);
    this.grpTicks.visible = !!row;
    this.listFood.setDataArr(row && gridModel.getGridVoList(idsOf(row.foodKinds), false, false));
    this.listHost.setDataArr(row && wedDinnerModel.getVisitorRwds(row, Who.host));
    this.listGuest.setDataArr(row && wedDinnerModel.getVisitorRwds(row, Who.guest));
    if (row) showTicks(this, row, (type) => wedDinnerModel.getTotalExp1(type));
    countDownTo(this.lblTime, endTime, '', () => this.close());
  }
}
