import { Module } from '#core/jumps/modules';
import { callPlt, lanTxt } from '#pub';
import { ActionRewardView } from '#common/rewards/ActionRewardView';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { channelRewardModel, channelRewards } from '#module/channel/ChannelRewardModel';

/** The reward for adding the game to the list that the channel marks with colours. */
export class QQCaiQianView extends View('QQCaiQianSkin', ActionRewardView) {
  override onOpen(): void {
    const id = Module.colourSign;
    const act = (): void => void callPlt('addColorSign', () => channelRewardModel.report(id), this);
    this.begin({ id, rewards: channelRewards, label: lanTxt.k_1565, act, glows: true });
  }
}

/** Explains how to follow the account. The channel reports who follows it. */
export class WxminiGzhView extends View('WxminiGzhSkin', ActionRewardView) {
  override onCreate(): void {
    this.rwdList = this.lstRwd;
  }
  override onOpen(): void {
    this.begin({
      id: Module.miniFollow,
      rewards: channelRewards,
      label: lanTxt.k_787,
      readyLabel: lanTxt.k_787,
      act: () => ui.showMsg(lanTxt.k_1630),
      glows: true,
    });
  }
}

export class WxBindPhoneView extends View('WxBindPhoneSkin', ActionRewardView) {
  override onCreate(): void {
    this.rwdList = this.lstRwd;
  }
  override onOpen(): void {
    this.begin({
      id: Module.miniPhone,
      rewards: channelRewards,
      label: lanTxt.k_1578,
      readyLabel: lanTxt.k_787,
      act: () => callPlt('bindPhone', this),
      glows: true,
    });
  }
}

/** Explains how to add the game to the favourites. Opening the game from there brings the reward. */
export class WxminiShoucangView extends View('WxminiShoucangSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
  }
}

/** The code by which one joins the players' group. */
export class WxJiaQunView extends View('WxJiaQunSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
  }
}

linkModel.register(Module.colourSign, { openView: QQCaiQianView, openType: 1 });
