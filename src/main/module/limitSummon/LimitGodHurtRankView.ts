/*
 * Lists the damage tiers of the trial and lets the player claim their rewards. The rows come from
 * a fixed table, while progress and state come from `newLimitCallModel`, so a change in the trial
 * has the whole list set again.
 */
import { RewardState } from '#core/items/rewardState';
import { fill, lanTxt, observer, request, StringUtil } from '#pub';
import { showTaskButton } from '#common/rewards/taskButton';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LIMIT_TRIAL_CHANGED } from './events.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import type { TrialTierRow } from './tables.ts';

export class LimitHurtRankRender extends Row('LimitHurtRankRenderSkin')<TrialTierRow> {
  override onToStage(): void {
    this.btnGet.clk(this.claim, this);
  }
  protected override dataChanged(): void {
    const { hurt, reward } = this.data;
    const state = newLimitCallModel.getTierState(this.data);
    const [have, need] = [newLimitCallModel.totalHurt, hurt].map((value) => StringUtil.getDigitString(value));
    // The text takes the needed damage before the damage dealt.
    this.lblDes.textFlow = fill(lanTxt.limitTrialTier, need, have);
    this.listRwd.setDataArr(reward);
    showTaskButton(this.btnGet, this.imgHas, { state, leads: false });
  }
  private claim(): void {
    // Asks for the state anew at the tap: a tier that is ready sends the request with its id, and
    // one in another state brings a message.
    if (newLimitCallModel.getTierState(this.data) === RewardState.ready) request(10709).c_10712(this.data.id);
    else ui.showMsg(lanTxt.k_198);
  }
}

/** The rewards for all damage that the player does in the trial. */
export class LimitGodHurtRankView extends View('LimitGodHurtRankSkin') {
  override onOpen(): void {
    observer.on(LIMIT_TRIAL_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    this.listTier.setDataArr(config.limitSummonHurt.list);
  }
}
