import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { callPlt, httpGet, lanTxt, observer, onPlt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { channelRewardModel } from './ChannelRewardModel.ts';
import { CHANNEL_REWARD_CHANGED } from './events.ts';

/**
 * Event of the channel: it has signed the move. Comes with the address of the page on which the player completes it.
 */
const MOVE_SIGNED = 19;
const PATH = 'user/cp_user/query/cp/1';
/** The status in the reply of an account that is linked with the new operator. */
const LINKED = 0;

/** The player moves the account to another operator, and gets a reward for it. */
export class UserMoveView extends View('UserMoveSkin') {
  private isLinked = false;

  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnSure.clk(this.confirm, this);
    observer.on(
      CHANNEL_REWARD_CHANGED,
      (id = Module.moveAccount) => id === Module.moveAccount && this.refresh(),
      this,
    );
    onPlt(MOVE_SIGNED, (url: string) => callPlt('toOpenUrl', url), this);
    const { reward, describe = '' } = config.channelReward.get(Module.moveAccount) ?? {};
    this.txtInfo.textFlow = describe;
    this.lstItem.setDataArr(gridModel.getKnownGridVos(reward));
    this.refresh();
    const { accountHost = '', uname = '' } = js_gameVars;
    const url = `${accountHost}${PATH}?cp_uid=${encodeURIComponent(uname)}&json=1`;
    httpGet(url, this.answered, this, () => {}, this);
  }

  private get state(): number {
    return channelRewardModel.getRewardState(Module.moveAccount);
  }

  private answered(reply: string): void {
    try {
      this.isLinked = (JSON.parse(reply) as { status?: unknown } | null)?.status === LINKED;
    } catch {
      // A damaged reply counts as not linked.
    }
    if (this.isLinked && this.state === RewardState.unmet) channelRewardModel.report(Module.moveAccount);
    if (this.stage) this.refresh();
  }

  private refresh(): void {
    this.btnSure.label = [lanTxt.k_284, lanTxt.k_197, lanTxt.k_196][this.state] ?? lanTxt.k_284;
  }

  private confirm(): void {
    const { state } = this;
    if (state === RewardState.ready) {
      channelRewardModel.claim(Module.moveAccount);
      ui.showMsg(lanTxt.k_1061);
      this.close();
    } else if (state === RewardState.claimed) ui.showMsg(lanTxt.k_196);
    else if (this.isLinked) ui.showMsg(lanTxt.k_1478);
    else callPlt('reqUserMoveSign');
  }
}

linkModel.register(Module.moveAccount, { openView: UserMoveView, openType: 1 });
