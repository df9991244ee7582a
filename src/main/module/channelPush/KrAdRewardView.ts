/*
 * Shows the rewarded videos and adds two pages to the recharge pages: this one and the one for
 * points. The view and its rows keep no counts of their own. They read them from `krAdRewardModel`
 * and redraw on `REWARD_VIDEOS_CHANGED`. A tap on a row's video stores the row's id in the model
 * and asks the app to play. When the app reports the end, the row with that id passes the report
 * on to the model. The model may be null, so the reads fall back to zero or do nothing.
 */
import type { DisplayObject, TouchEvent } from '#engine';
import { callPlt, fill, hasPlt, lanTxt, netSender, observer, onPlt } from '#pub';
import { GridItemView } from '#common/cells/GridItemView';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { hotPages } from '#module/recharge/rechargeAsks';
import { REWARD_VIDEOS_CHANGED } from './events.ts';
import { KrOneStoreView } from './KrOneStoreView.ts';
import { krAdRewardModel, totalRow, VIDEO_RED, videoRows, type VideoRow } from './KrAdRewardModel.ts';

/** Event of the native app: the video has been watched to its end. */
const VIDEO_WATCHED = 29;

/** The videos with their rewards, and the additional reward for watching several of them. */
export class KrAdRewardView extends View('KrAdRewardSkin') {
  override onOpen(): void {
    this.btn_getDaBiaoRwd.clk(this.claimTotal, this);
    observer.on(REWARD_VIDEOS_CHANGED, this.showTotal, this);
    this.list.setDataArr(videoRows());
    this.list_daBiaoRwd.setDataArr(costs(totalRow()?.reward));
    this.showTotal();
    netSender.c_11800();
    callPlt('toPreLoadAdVideo');
  }

  private showTotal(): void {
    const watched = krAdRewardModel?.daBiaoNum ?? 0;
    this.lbl_daBiaoDes.textFlow = fill(lanTxt.k_1517, watched, totalRow()?.num ?? 0);
  }
  private claimTotal(): void {
    const row = totalRow();
    if (!row) return;
    // If 4 videos are needed, a count of 3 ends here with a message, while 4 goes on to the check
    // for an earlier claim.
    if (row.num > (krAdRewardModel?.daBiaoNum ?? 0)) ui.showMsg(lanTxt.k_1518, row.num);
    else if (krAdRewardModel?.isClaimed(row.id)) ui.showMsg(lanTxt.k_1521);
    else krAdRewardModel?.claim(row.id);
  }
}

/** Whether a tap is on an item, which shows its description. Such a tap has no effect on the video. */
function isInCell(target: DisplayObject | null): boolean {
  // The target may be a part deep inside a cell, so the search climbs through the parents until
  // there is none left. A null target gives false.
  for (let at = target; at; at = at.parent) if (at instanceof GridItemView) return true;
  return false;
}

export class KrAdRewardRender extends Row('KrAdRewardRenderSkin')<VideoRow> {
  override onToStage(): void {
    this.clk(this.tapped, this);
    observer.on(REWARD_VIDEOS_CHANGED, this.showState, this);
    // The event reaches each row on the stage, so `videoSeen` has to pick out the one whose video
    // was started.
    onPlt(VIDEO_WATCHED, this.videoSeen, this);
    // A row that returns to the stage has lost its red dot, and `dataChanged` isn't called if its data is the same.
    if (this.data) this.bindRed();
  }
  protected override dataChanged(): void {
    this.list_reward.setDataArr(gridModel.getGridVoList(this.data.reward, false, false));
    this.bindRed();
    this.showState();
  }
  private bindRed(): void {
    // The dot is bound to an id, and `dataChanged` may bring a different one, so the old binding
    // has to go first.
    this.rmvRedCtrl(this);
    this.bindRedCtrl(VIDEO_RED, { ctrl: this, pos: { right: 12, top: 10 } }, this.data.id);
  }

  private showState(): void {
    if (!this.data) return;
    const { id, num } = this.data;
    const watched = krAdRewardModel?.getRewardInfo(id)?.lookCount ?? 0;
    // The count is capped: 3 views of a video that needs 2 are shown as 2 of 2.
    this.lbl_limitBuy.textFlow = fill(lanTxt.k_1514, Math.min(watched, num), num);
    this.group_hasLook.visible = !!krAdRewardModel?.isClaimed(id);
  }

  private videoSeen(): void {
    if (!krAdRewardModel || krAdRewardModel.curPlayVideoCfgId !== this.data?.id) return;
    console.log('请求完成广告视频');
    krAdRewardModel.videoSeen();
  }

  private tapped({ target }: TouchEvent): void {
    const { id, num } = this.data;
    if (isInCell(target)) return;
    // This comes before the test for the video, so a row whose reward has been claimed doesn't
    // start another playback.
    if (krAdRewardModel?.isClaimed(id)) return ui.showMsg(lanTxt.k_1516);
    if (target === this.group_loopVideo) {
      // The id is set before the app is called, because `videoSeen` takes nothing from the event
      // and can only compare with this value.
      if (krAdRewardModel) krAdRewardModel.curPlayVideoCfgId = id;
      callPlt('toPlayAdVideo');
    } else if ((krAdRewardModel?.getRewardInfo(id)?.lookCount ?? 0) < num) ui.showMsg(lanTxt.k_1515);
    else krAdRewardModel?.claim(id);
  }
}

hotPages.add('videos', {
  order: 40,
  view: KrAdRewardView,
  icon: 'krgg_btn_sp_png',
  label: () => lanTxt.pushVideoPage,
  red: [VIDEO_RED],
  shows: () => !!krAdRewardModel && !!callPlt('getIsOpenKrRewardVideo'),
});
hotPages.add('pointZone', {
  order: 50,
  view: KrOneStoreView,
  icon: 'krgg_btn_jf_png',
  label: () => lanTxt.pushPointPage,
  shows: () => !!krAdRewardModel && hasPlt('toOpenOneStorePointzone'),
});
