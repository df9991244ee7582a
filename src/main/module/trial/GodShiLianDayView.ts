/*
 * Shows the goddess trial's daily reward for the player's level and lets him claim it. The list is
 * filled once on opening, while the button and its label follow `GOD_TRIAL_REWARD`, which the
 * model posts when the reward state changes.
 */
import { lanTxt, observer, request } from '#pub';
import { RewardState } from '#core/items/rewardState';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GOD_TRIAL_REWARD } from './events.ts';
import { godShiLianModel } from './GodShiLianModel.ts';
import { TrialRed } from './tables.ts';

/** The day's free reward of the goddess trial. */
export class GodShiLianDayView extends View('GodShiLianDaySkin') {
  override onOpen(): void {
    // Before the first cleared level the model holds 0; the rewards of level 1 are shown then.
    const level = godShiLianModel.level || 1;
    const record = godShiLianModel.getCfgByLv(level);
    // A level without a row has no reward to list, so the popup closes before anything is bound.
    if (!record) {
      ui.showMsg(lanTxt.k_2671);
      return this.close();
    }
    this.list.setDataArr(ComUtil.convertFormulaKVData(record.cfg.freeReward, { BRAVE_LEVEL: level }));
    this.bindRedCtrl(TrialRed.goddessReward, { ctrl: this.btnGet, pos: { right: 3, top: 10 } });
    this.btnGet.clk(this.claim, this);
    observer.on(GOD_TRIAL_REWARD, this.showState, this, true);
  }

  private showState(): void {
    const { hasGetDayRewardState: state } = godShiLianModel;
    const isReady = state === RewardState.ready;
    // The group stands for both other states, claimed and not yet earned; only the label tells
    // them apart.
    this.group_hasGet.visible = !isReady;
    this.btnGet.visible = this.btnGet.showEffect = isReady;
    this.lblGet.text = state === RewardState.claimed ? lanTxt.k_196 : lanTxt.k_1183;
  }

  private claim(): void {
    const { hasGetDayRewardState: state } = godShiLianModel;
    if (state === RewardState.ready) request(2504).c_2510();
    else ui.showMsg(state === RewardState.claimed ? lanTxt.k_9 : lanTxt.k_1191);
  }
}
