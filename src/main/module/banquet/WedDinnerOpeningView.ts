/*
 * Shows the running banquet as it stands in wedDinnerModel on opening: its dishes with their
 * number, taste and rewards, the guests, and the time left, at whose end the view closes. The
 * rewards come from the dishes themselves, so they need no level row, unlike the length and the
 * bonus ticks.
 */
import { fill, lanTxt } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import { iconOf, minutes, nameOf, showSeats, showTicks } from './banquetLook.ts';
import { dishRewards } from './dishRewards.ts';
import { wedDinnerModel, Who } from './WedDinnerModel.ts';

/** The present banquet with its dishes and their taste. */
export class WedDinnerOpeningView extends View('WedDinnerOpeningSkin') {
  override onOpen(): void {
    this.bgView.title = 'syxw_title_zkyh_png';
    const { dishing, inviteIds, seats, endTime } = wedDinnerModel;
    // The row of the banquet's own level comes first; only without one is the level worked out
    // from the dishes.
    const row = wedDinnerModel.getDinnerIngCfg();
    this.btnCall.visible = !wedRoom.isVisitOther;
    this.btnCall.clk(() => wedDinnerModel.callGuests(), this);
    // This counts portions, not kinds: 3 of one dish and 2 of another give 5.
    this.lblNum.text = wedDinnerModel.getDinnerDishNum();
    this.lblScore.text = wedDinnerModel.getDinnerIngPf();
    this.imgIcon.source = iconOf(row?.id);
    this.imgName.source = nameOf(row?.id);
    this.lblLong.textFlow = row ? fill(lanTxt.k_2024, minutes(row)) : '';
    this.grpTicks.visible = !!row;
    if (row) showTicks(this, row, (type) => wedDinnerModel.getTotalExp1(type));
    this.listHost.setDataArr(dishRewards(dishing, Who.host));
    this.listGuest.setDataArr(dishRewards(dishing, Who.guest));
    const count = Math.max(seats, inviteIds.length);
    showSeats([this.grpLeft, this.grpRight], count, (seat) => inviteIds[seat]?.id, true);
    countDownTo(this.lblTime, endTime, '', () => this.close());
  }
}

export class WedDinnerRoleRender extends Row('WedDinnerRoleRenderSkin')<unknown> {}
