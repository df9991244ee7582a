/*
 * Lists the rewards of the `invite` table in a popup and lets the player share an invitation. Each
 * row takes its state and claim count from `inviteModel` when its data is set. The rows listen to
 * nothing themselves: the view sets the whole list again on `CHANNEL_REWARD_CHANGED`, and that is
 * how a changed state reaches the screen.
 */
import { RewardState } from '#core/items/rewardState';
import { callPlt, fill, lanTxt, markup, observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';
import { inviteModel } from './InviteModel.ts';
import type { InviteRow } from './tables.ts';

/** Rewards for inviting friends, and the way to invite them. */
export class MiniInviteFirendView extends View('WxminiInviteFirendSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnInvite.clk(this.invite, this);
    observer.on(CHANNEL_REWARD_CHANGED, () => this.lstFriends.setDataArr(config.invite?.list), this, true);
  }
  override destroy(): void {
    this.lstFriends.setDataArr([]);
  }
  private invite(): void {
    // The key is spelt `orgin` on the receiving side too: a new player whose launch query has
    // `orgin` and a numeric `playerid` is reported with his inviter.
    const query = `playerid=${userModel.playerid}&inviteServerid=${js_gameVars.zoneid}&orgin=1`;
    callPlt('toShare', { query });
  }
}

export class MiniInviteRender extends Row('WxInviteRenderSkin')<InviteRow> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
  }
  protected override dataChanged(): void {
    const { id, reward, recTimes, level, number, dec } = this.data;
    const state = inviteModel.getInviteStatue(id);
    this.btnGet.visible = state !== RewardState.claimed;
    this.btnGet.showEffect = state === RewardState.ready;
    this.imgHasRwd.visible = state === RewardState.claimed;
    this.lstRwd.setDataArr(gridModel.getGridVoList(reward, false, false));
    // With `recTimes` 3 and one claim recorded, 2 are left. Without a record nothing was claimed,
    // so all 3 are.
    const left = recTimes - (inviteModel.getRwdVo(id)?.num ?? 0);
    this.txtRemain.textFlow = left > 0 ? fill(lanTxt.k_1513, left) : '';
    // Only rewards without a level show the progress, such as （0/1）.
    this.txtNum.textFlow = markup(level ? dec : `${dec}（${inviteModel.inviteNum}/${number}）`);
  }
  override destroy(): void {
    this.btnGet.showEffect = false;
  }

  private claim(): void {
    const { id } = this.data;
    if (inviteModel.getInviteStatue(id) === RewardState.ready) inviteModel.claim(id);
    else ui.showMsg(lanTxt.k_2082);
  }
}
