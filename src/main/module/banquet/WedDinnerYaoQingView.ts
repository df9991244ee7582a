/*
 * Shows one banquet invitation and takes the player to the host's house, unless the banquet is
 * over or he is there already. The registration at the end runs when the module is loaded; it ties
 * the model's invitation tips to this view and hands the invitation over as its parameter.
 */
import type { BanquetInvitation } from '#protocol/banquet';
import { fill, lanTxt } from '#pub';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import { wedModel } from '#module/marriage/WedModel';
import { INVITATION_TIP } from './WedDinnerModel.ts';

/** An invitation to a banquet. */
export class WedDinnerYaoQingView extends View('WedDinnerYaoQingSkin') {
  override onOpen(invitation?: BanquetInvitation): void {
    if (!invitation) return this.close();
    const { holderName, banquetLv } = invitation;
    const row = config.banquetLevel.getCfgByProp('level', banquetLv);
    this.lblDes.textFlow = fill(lanTxt.k_2028, holderName, row?.name ?? '');
    this.btnGo.clk(() => this.go(invitation), this);
  }

  private go({ holderId, holderName, endTime }: BanquetInvitation): void {
    // An end time equal to the server time counts as over, just as in the model's check of the
    // invitations.
    if (endTime <= svrTmModel.serverTime) {
      ui.showMsg(lanTxt.k_2051);
      return this.close();
    }
    const isHolder = holderId === userModel.playerid;
    const isInside = userModel.playsType === Play.house;
    const shown = isInside ? wedRoom.visitInfo : null;
    // Inside a house, the shown owner decides. Without a shown house, only the host himself counts
    // as being there, so he is never sent on a visit to his own house.
    const isThere = shown ? shown.playerId === holderId : isHolder;
    if (isInside && isThere) ui.showMsg(lanTxt.k_2029, [shown?.name ?? holderName]);
    if (isThere) wedModel.goOtherClosePanel();
    else wedRoom.travel.visit(holderId, isInside ? 'invited' : 'invitedFromAfar');
    this.close();
  }
}

littleTipKinds.add(INVITATION_TIP, {
  icon: 'syxw_btn_yhyq_png',
  // One tip per host, matching the model, which also tracks its tips by holderId.
  key: ({ holderId }: BanquetInvitation) => holderId,
  open: (invitation: BanquetInvitation) => ui.popup(WedDinnerYaoQingView, { params: [invitation] }),
});
