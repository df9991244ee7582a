/*
 * Draws the play's task list, reward track, points and remaining time from the model, and hands
 * taps back to it as claims. The view keeps almost no state: model changes arrive as events, and a
 * code tells which half needs drawing again. Rows read their state when their data is set, so
 * setting the list data anew is what refreshes them.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { CDUtil, coloured, ColorUtil, fill, lanTxt, markup, netSender, observer } from '#pub';
import { showTaskButton } from '#common/rewards/taskButton';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { chuangshiTaskModel, GENESIS_RED } from './ChuangshiTaskModel.ts';
import { Changed, GENESIS_CHANGED, GENESIS_POINTS_CHANGED, GENESIS_PROGRESS_CHANGED } from './events.ts';
import { GENESIS_POINTS, type GenesisRewardRow, type GenesisTaskRow } from './tables.ts';

/** The tasks of the selected tab, below the reward track that their points fill. */
export class ChuangshiTaskView extends View('ChuangshiTaskSkin') {
  /** The first reward on the track, which belongs to a goddess. */
  private firstReward: Pair | undefined;

  override onOpen(): void {
    this.tabBtn.init(null, null, 0);
    // The tab's tag goes along with the binding, so that a tab's dot can stand for its own tasks.
    for (const tab of this.tabBtn.items) this.bindRedCtrl(GENESIS_RED, tab, tab.tag);
    this.tabBtn.on(TAB_CHANGED, this.showTasks, this);
    this.btnLook.clk(this.showGoddess, this);
    this.btnClose.clk(() => this.close(), this);
    observer.on(GENESIS_CHANGED, this.changed, this);
    observer.on(GENESIS_POINTS_CHANGED, this.showPoints, this);
    observer.on(GENESIS_PROGRESS_CHANGED, this.showTasks, this);
    // The listeners are in place before the state is asked for. Until the answer posts its change,
    // the three calls below show what the model already holds.
    netSender.c_11700();
    this.showTime();
    this.showPoints();
    this.showTasks();
  }
  override destroy(): void {
    // With -1 selected, `showTasks` does nothing.
    this.tabBtn.selectIndex = -1;
    this.firstReward = undefined;
  }

  private changed(what: number): void {
    this.showTime();
    // `Changed.tasks` redraws the tasks, `Changed.track` the track, and `Changed.all` passes both
    // conditions.
    if (what !== Changed.track) this.showTasks();
    if (what !== Changed.tasks) this.showTrack();
  }
  private showTime(): void {
    // Removes a countdown that may still run on the label. At its end the countdown calls this
    // method again, which then leaves the label empty.
    CDUtil.ins.remove(this.lbl_time);
    this.lbl_time.text = '';
    if (chuangshiTaskModel.isRunning)
      countDownTo(this.lbl_time, chuangshiTaskModel.endTime, lanTxt.k_265, () => this.showTime());
  }
  private showPoints(): void {
    this.lbl_dian.textFlow = fill(lanTxt.k_2514, itemModel.getCountById(GENESIS_POINTS));
    // The points decide which steps are ready, so the track has to be drawn again with them.
    this.showTrack();
  }
  private showTrack(): void {
    const rows = chuangshiTaskModel.getRwdCfgList();
    this.lstRwd.setDataArr(rows);
    this.firstReward = rows[0]?.reward[0];
  }
  private showTasks(): void {
    const { selectIndex } = this.tabBtn;
    if (selectIndex < 0) return;
    this.lstTask.setDataArr(chuangshiTaskModel.getShownTasks(selectIndex));
    // A refresh by progress or a claim also returns the list to its top, where the claimable tasks
    // are.
    this.lstTask.scrollV = 0;
  }
  private showGoddess(): void {
    // The first reward's key is looked up as a goddess's material. Without a reward, a row or a
    // goddess the tap does nothing.
    const goddessId = config.goddessMaterial?.get(this.firstReward?.key)?.goddessId;
    if (goddessId) openNamed('HolyLandGoddessInfoView', { params: [goddessId] });
  }
}
linkModel.register(Module.genesisTasks, { openView: ChuangshiTaskView, openType: 1 });

export class ChuangshiTaskRender extends Row('ChuangshiTaskRenderSkin')<GenesisTaskRow> {
  override onToStage(): void {
    this.btn_goto.clk(this.goOrClaim, this);
  }
  private goOrClaim(): void {
    const { id, moduleID } = this.data;
    // A ready task is claimed; in any other state the tap follows the task's link.
    if (chuangshiTaskModel.getTaskStatus(id) === RewardState.ready) chuangshiTaskModel.claimTask(id);
    else linkModel.doLinkTo(moduleID);
  }

  protected override dataChanged(): void {
    const { id, taskPoint, desc, param3, reward } = this.data;
    const state = chuangshiTaskModel.getTaskStatus(id);
    const progress = chuangshiTaskModel.getProgress(id);
    // With `param3` 5, a progress of 3 shows （3/5） in red, and 5 or more turns it green. Claimed
    // tasks show no progress.
    const colour = progress >= param3 ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lbl_dian.text = taskPoint;
    this.lbl_taskinfo.textFlow = markup(desc);
    this.lbl_progress.textFlow =
      state === RewardState.claimed ? '' : coloured(`（${progress}/${param3}）`, colour);
    // The row has room for two rewards. A place without one is emptied, so nothing remains from
    // data shown there before.
    for (const [i, [icon, label]] of [
      [this.icon1, this.lbl1] as const,
      [this.icon2, this.lbl2] as const,
    ].entries()) {
      const item = reward[i];
      icon.source = item ? ResNameUtil.getItemIconById(item.key) : null;
      label.text = item ? `x${item.value}` : '';
    }
    showTaskButton(this.btn_goto, this.img_over, { state, leads: true });
  }
}

/** A step of the track: a tap claims it once it is reached. */
export class ChuangshiRwdRender extends Row('ChuangshiRwdRenderSkin')<GenesisRewardRow> {
  override onToStage(): void {
    // Needs no check of the state: the tapped picture is visible only while the step is ready.
    this.imgGetDi.clk(() => chuangshiTaskModel.claimReward(this.data.id), this);
  }
  protected override dataChanged(): void {
    const { point, reward } = this.data;
    const state = chuangshiTaskModel.getRwdState(this.data);
    this.lbl_dian.text = point;
    this.rwdList.setDataArr(reward);
    this.imgHas.visible = state === RewardState.claimed;
    // Picture and caption belong together, and both give way to `imgHas` once the step is claimed.
    this.imgGetDi.visible = this.imgGetLab.visible = state === RewardState.ready;
  }
}
