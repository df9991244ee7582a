/*
 * Shows the accelerator as a clock with a countdown while it runs, and otherwise plays the closing
 * animation once and claims the rolls. The end of the countdown opens the view again, which then
 * takes the second path if `isTm` has been cleared.
 */
import { CDUtil, coloured, DbCreateItem, fill, lanTxt, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SpeedTurnCtrl } from './SpeedTurnCtrl.ts';

/** The time accelerator: it runs until midnight, and then gives rolls. */
export class ActivitySpeedTmView extends View('ActivitySpeedTmSkin') {
  private clock: DbCreateItem | undefined;

  override onOpen(): void {
    const { boardActivity, leftTm, dayCnt } = SpeedTurnCtrl.ins;
    const runs = !!boardActivity?.isTm;
    const { txtTitle, txtCount, imgClose, img_dt, img_dt2, lblTm } = this;
    // Only a running accelerator has texts and a close button; otherwise the view closes itself
    // after claiming.
    for (const part of [txtTitle, txtCount, imgClose, img_dt, img_dt2, lblTm]) part.visible = runs;
    // `onOpen` can run again on an open view, so the previous clock must go first or two would
    // overlap.
    this.dropClock();
    if (!boardActivity) return;
    this.clock = this.grpEff.addChild(DbCreateItem.get('mjzs_clock', { notSupportUseImg: true }));
    if (!runs) return this.clock.play('idle1', 1, () => this.collect());
    this.clock.play('idle');
    this.clk(() => this.close(), this);
    CDUtil.ins.addTxt(lblTm, leftTm, () => this.open(), this, lanTxt.k_2403);
    txtCount.textFlow = fill(lanTxt.k_2404, coloured(dayCnt, '#6eb84a'));
  }

  private collect(): void {
    const { boardActivity, dayCnt } = SpeedTurnCtrl.ins;
    // While the animation played, the popup may have been closed or the accelerator started again.
    if (!this.stage || !boardActivity || boardActivity.isTm) return;
    if (request(5802).c_5897(boardActivity.id)) ui.showMsg(lanTxt.k_2428, dayCnt);
    this.close();
  }

  override destroy(): void {
    // Ends the countdown, which would otherwise reopen a closed view.
    CDUtil.ins.remove(this.lblTm);
    this.dropClock();
  }
  private dropClock(): void {
    this.clock?.removeSelf();
    this.clock?.dispose();
    this.clock = undefined;
  }
}
