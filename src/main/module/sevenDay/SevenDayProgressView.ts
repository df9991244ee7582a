/*
 * Draws a track with a mark for each row of the reward table and the number of finished goals
 * beside it. It listens to no model event itself: it draws on opening, and the window that holds
 * it calls draw when goals change. A tap on a mark comes back through the bar to markTapped.
 */
import { RewardState } from '#core/items/rewardState';
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, request } from '#pub';
import { AverageProgressBar } from '#common/controls/bars/AverageProgressBar';
import { gridModel } from '#core/items/GridModel';
import { sumRewards } from '#core/items/sumRewards';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SevenDayRewardView } from './SevenDayRewardView.ts';
import { sevenDayModel } from './SevenDayModel.ts';
import type { SevenRewardRow } from './tables.ts';

/**
 * Adds the view to the engine's table of kinds for the type checker; it has no effect at run time.
 */
declare module '#engine' {
  interface Kinds {
    SevenDayProgressView: KindOf<SevenDayProgressView, ComponentProps>;
  }
}

const MARK_GAP = 95;

/** The number of finished goals, and the rewards for it. */
export class SevenDayProgressView extends View('SevenDayProgressSkin') {
  private bar!: AverageProgressBar<SevenRewardRow>;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, SevenDayProgressRender);
    this.bar.on(this.bar.ITEM_CLICK, ({ data }: { data: SevenRewardRow }) => this.markTapped(data), this.bar);
  }
  override onOpen(): void {
    this.btnAll.clk(this.showAll, this);
    this.draw();
    this.bar.onOpen(() => this.draw(true));
  }
  override destroy(): void {
    this.bar.destroy();
  }

  draw(flag = false): void {
    const { finishNum } = sevenDayModel;
    this.bar.drawProgress(sevenDayModel.getSevenGoalsRwdCfgs(), finishNum, MARK_GAP, flag);
    this.fntTotal.text = String(finishNum);
  }

  /**
   * Only a ready reward is claimed. For one that is unmet or already claimed, the tap shows the
   * tips of its first item instead.
   */
  private markTapped(row: SevenRewardRow): void {
    if (sevenDayModel.getProgressState(row) === RewardState.ready) request(5101).c_5104(row.id);
    else linkModel.linkItemTips(gridModel.getGridVo(row.reward[0]));
  }
  /**
   * Adds up the rewards of all rows, whether claimed or not, so the popup shows the same totals
   * throughout the event.
   */
  private showAll(): void {
    const rows = sevenDayModel.getSevenGoalsRwdCfgs();
    ui.popup(SevenDayRewardView, { params: [sumRewards(rows.map(({ reward }) => reward))] });
  }
}

export class SevenDayProgressRender extends Row('SevenDayProgressRenderSkin')<SevenRewardRow> {
  protected override dataChanged(): void {
    const state = sevenDayModel.getProgressState(this.data);
    const { itemView } = this;
    this.lblNum.text = this.data.num;
    itemView.setData(this.data.reward[0]);
    itemView.lblName.visible = false;
    // Each mark is set in both directions, because a drawn row can get a new state. With 10 goals
    // needed and 10 finished, imgTip shows; after the claim the item turns grey and imgHas takes
    // its place.
    itemView.filters = state === RewardState.claimed ? ColorUtil.FILTER_GRAY : null;
    this.imgTip.visible = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
  }
}
