/*
 * Shows the popup for a garden tip and registers both kinds of tip for the main screen. The models
 * post a tip with its id and data; `open` wraps these into a `GardenTip`, and the popup's button
 * leads to the garden concerned.
 */
import { fill, lanTxt, netSender } from '#pub';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import { type PickingRecord, ROBBERY_TIP } from './WedFlowerInfoModel.ts';
import { RIPE_TIP } from './WedFlowerModel.ts';

export interface GardenTip {
  /** `RIPE_TIP` or `ROBBERY_TIP`. */
  readonly type: number;
  /** Only for `ROBBERY_TIP`: the lost picking. */
  readonly info?: PickingRecord;
}

/** The popup of a garden's tip, with a button that leads there. */
export class WedFlowerMsgView extends View('WedFlowerMsgSkin') {
  override onOpen(tip: GardenTip = { type: RIPE_TIP }): void {
    this.txtInfo.textFlow = tip.info ? fill(lanTxt.k_2460, tip.info.attackName) : fill(lanTxt.k_2459);
    this.btnGo.clk(() => {
      this.go(tip);
      this.close();
    }, this);
  }
  private go({ info }: GardenTip): void {
    // `shown` is 0 outside a house, so 9154 is sent only while another player's house is shown.
    const shown = userModel.playsType === Play.house ? (wedRoom.visitInfo?.playerId ?? 0) : 0;
    if (shown && shown !== userModel.playerid) netSender.c_9154(shown);
    if (info) wedRoom.travel.visit(info.ownerId);
    else wedRoom.toSvrGetWedInfo();
  }
}

littleTipKinds.add(RIPE_TIP, {
  icon: 'hp_btn_hua_png',
  open: () => void ui.popup(WedFlowerMsgView, { params: [{ type: RIPE_TIP }] }),
});
littleTipKinds.add(ROBBERY_TIP, {
  icon: 'hp_btn_qd_png',
  // Time and owner together tell robberies apart, so several can have tips of their own: time 500
  // and owner 7 give `500 7`.
  key: ({ time, ownerId }: PickingRecord) => `${time} ${ownerId}`,
  open: (info: PickingRecord) => void ui.popup(WedFlowerMsgView, { params: [{ type: ROBBERY_TIP, info }] }),
});
