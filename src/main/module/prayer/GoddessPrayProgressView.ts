/*
 * Shows how many prayers count in this round, with a mark for each reward along the bar. The view
 * does not listen for changes itself: GoddessPrayView holds it as progressView and calls draw
 * after each new state. The marks take their state from prayModel, and a tap on one either claims
 * its reward or shows what it holds.
 */
import { RewardState } from '#core/items/rewardState';
import type { ComponentProps, KindOf } from '#engine';
import { fill, lanTxt, MovieClip, request } from '#pub';
import { AverageProgressBar } from '#common/controls/bars/AverageProgressBar';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { prayModel } from './PrayModel.ts';
import type { CaseCowRewardRow } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GoddessPrayProgressView: KindOf<GoddessPrayProgressView, ComponentProps>;
  }
}

/** The number of prayers in this round, and the rewards for reaching certain numbers. */
export class GoddessPrayProgressView extends View('GoddessPrayProgressSkin') {
  private bar!: AverageProgressBar<CaseCowRewardRow>;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, GoddessPrayProgressRender);
  }
  override onOpen(): void {
    this.spMask.width = 0;
    this.draw();
  }
  override destroy(): void {
    this.bar.destroy();
  }

  draw(): void {
    this.bar.drawProgress(config.caseCowReward.list, prayModel.prayContinueNum);
    this.lblNum.text = prayModel.prayContinueNum;
  }
}

export class GoddessPrayProgressRender extends Row('GoddessPrayProgressRenderSkin')<CaseCowRewardRow> {
  override onToStage(): void {
    this.grpBox.clk(this.tapped, this);
    // Data may be set before the row comes to the stage, so it is drawn here too. Without data,
    // dataChanged would fail at its first line.
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { num, reward } = this.data;
    const state = prayModel.getRewardState(this.data);
    this.lblNum.textFlow = fill(lanTxt.k_525, num);
    this.imgTip.visible = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
    // Only the first item is pictured; a tap shows the whole list if there are more.
    this.itemView.setData(reward[0]);
    this.itemView.lblName.visible = false;
    MovieClip.addDisplayMc(this.grpEff, { url: 'welfare_dk' }, state === RewardState.ready);
  }

  private tapped(): void {
    const { id, reward } = this.data;
    // The state is asked anew at the tap. Only a ready reward is claimed; claimed and unmet ones
    // both go on to the branches that just show the items.
    if (prayModel.getRewardState(this.data) === RewardState.ready) request(4318).c_4319(id);
    else if (reward.length > 1) openNamed('WelfareDaiyTipView', { params: [lanTxt.k_526, reward] });
    else linkModel.linkItemTips(gridModel.getGridVo(reward[0]));
  }
}
