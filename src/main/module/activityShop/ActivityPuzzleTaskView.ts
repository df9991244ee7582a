/*
 * Shows the tasks of a puzzle activity, with separate boxes for the reward for all tasks and for a
 * bonus with a time limit. The panel works both in a hall, which hands it the activity, and as a
 * module, where it looks up the running activity itself and closes when there is none. Drawing
 * sends the normal groups to the list and finds the two special tasks by their type. A row either
 * claims its reward or leads to the module where the task is done.
 */
import { Module } from '#core/jumps/modules';
import { DateUtil, fill, lanTxt, markup, type Markup, observer, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { showRowState, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType, PuzzleTaskType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { getRechargeProgressStr } from '#activity/amounts';
import { isAnyRecharge } from '#activity/promotions/ActivityTimeTaskSvrCfg';
import { leftTimeStr, showTimeLine } from '#activity/timeLabel';
import { TaskGroupRender } from '#activity/parts/TaskGroupRender';
import { ACTIVITY_CHANGED, HALL_TABS_CHANGED } from '#activity/events';
import { keepText } from '#common/controls/texts/keepText';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { DataPuzzleTask, PuzzleTaskGroup, TaskNode } from './DataPuzzleTask.ts';

const { Can, Complete } = ActivityStateType;

/** The text of a task. Tasks for a recharge of a certain amount show the progress as money. */
function titleOf({ cfg, currValue, targetValue }: TaskNode): Markup {
  // A recharge task that accepts any amount is not shown as money; it takes the plain number
  // format, like the other task types.
  const isAmount = cfg.type === PuzzleTaskType.Task_TotalRecharge && !isAnyRecharge(cfg);
  const progress = isAmount
    ? getRechargeProgressStr(currValue, targetValue, true)
    : StringUtil.getLimitNumStr(currValue, targetValue, true);
  return fill(cfg.titleStr, markup(progress));
}

export class ActivityPuzzleTaskRender extends wearing(
  'ActivityPuzzleTaskRenderSkin',
  TaskGroupRender<PuzzleTaskGroup>,
) {
  override onToStage(): void {
    this.btnGet.clk(this.getReward, this);
  }
  get task(): PuzzleTaskGroup {
    return this.data;
  }

  /**
   * Puts the titles of all tasks in the group on one row, but shows only the group's first reward.
   */
  protected override dataChanged(): void {
    const { task } = this;
    if (!task?.cfg) return;
    this.show({ state: task.state, tasks: task.tasks.map(titleOf), reward: task.cfg.rewardKv[0] });
  }

  private getReward(): void {
    const { task } = this;
    const moduleId = task.cfg?.moduleId ?? 0;
    // Claiming comes first, so a finished task never sends the player to another module. Otherwise
    // a task without a module id, or with one that is not open, stops at the next check.
    if (task.state === Can) return task.reqGetReward();
    if (moduleId <= 0 || !ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
    linkModel.doLinkTo(moduleId);
    // Closes the panel only after the link has been followed; the early returns above leave it
    // open.
    ui.closeByName(ActivityPuzzleTaskView);
  }
}

/** Tasks that cover the picture of a goddess, who is the reward for all of them. Shown in a hall or as a module. */
export class ActivityPuzzleTaskView extends View(
  'ActivityPuzzleTaskSkin',
  ActivityBasePanel<DataPuzzleTask>,
) {
  override onOpen(): void {
    this.btnAll.clk(() => this.claim(PuzzleTaskType.Task_All), this);
    this.btnTime.clk(() => this.claim(PuzzleTaskType.Task_LimitTime), this);
    // Only a module has a frame. In a hall, `setData` brings the activity.
    const isModule = !!this.backPlane;
    this.grpPage.top = isModule ? 138 : 96;
    this.grpPage.bottom = isModule ? 10 : 128;
    // In a hall the panel neither listens for changes nor looks up an activity, since the hall
    // supplies it.
    if (!isModule) return;
    observer.post(MODULE_TITLE, 'module_title_146_png');
    for (const event of [ACTIVITY_CHANGED, HALL_TABS_CHANGED]) observer.on(event, this.showRunning, this);
    this.showRunning();
  }
  /**
   * Runs on opening and again on each change, so the panel closes itself with a message when the
   * activity is no longer found.
   */
  private showRunning(): void {
    const activity = activityModel.findVisibleDataByType<DataPuzzleTask>('PuzzleTask', Module.puzzleTask);
    if (activity) return this.setData(activity);
    ui.showMsg(lanTxt.k_127, ActivityUtils.getActivityModuleName(Module.puzzleTask));
    this.close();
  }

  /**
   * Gives undefined when the activity has no task of this type. The callers then hide the box,
   * clear the figure or show the message that nothing can be claimed.
   */
  private nodeOf(type: number): TaskNode | undefined {
    return this.activity?.children.find(({ cfg }) => cfg.type === type);
  }
  private claim(type: number): void {
    const node = this.nodeOf(type);
    if (node?.state === Can) node.reqGetReward();
    else ui.showMsg(lanTxt.k_198);
  }

  protected override begin(): void {
    const goddess = this.nodeOf(PuzzleTaskType.Task_All)?.cfg.goddessCfg;
    // Without a skeleton the figure is set to null, so no goddess from an earlier activity stays
    // on screen.
    if (goddess?.skeletonRes) this.figure.showGoddess(goddess.skeletonRes);
    else this.figure.show(null);
  }
  protected override draw(activity: DataPuzzleTask): void {
    showTimeLine(this.lblTime, activity);
    // The tasks for the two boxes are not taken from these groups but looked up among the
    // activity's children.
    this.list.setDataArr(activity.taskGroups.filter(({ isNormal }) => isNormal));
    const all = this.nodeOf(PuzzleTaskType.Task_All);
    this.grpAll.visible = !!all;
    if (all) {
      this.itemAll.setData(all.rewards[0] ?? null);
      this.lblAll.textFlow = markup(all.cfg.desc);
      showRowState(all.state, this.btnAll, this.imgAll);
    }
    const bonus = this.nodeOf(PuzzleTaskType.Task_LimitTime);
    this.grpLimit.visible = !!bonus;
    if (bonus) this.drawBonus(activity, bonus);
  }
  private drawBonus({ startTime }: DataPuzzleTask, bonus: TaskNode): void {
    // `need` is a number of days from the start of the activity: a need of 3 ends the bonus 72
    // hours after `startTime`.
    const end = startTime + bonus.cfg.need * DateUtil.PerDay_MS;
    this.itemTime.setData(bonus.rewards[0] ?? null);
    // The text is passed as a function that reads the state and the server time anew at each call.
    // A complete bonus shows its description in place of the time left.
    keepText(this.lblLimit, () =>
      bonus.state === Complete
        ? markup(bonus.cfg.desc)
        : fill(lanTxt.activityShopBonusTime, leftTimeStr(end - svrTmModel.serverTime)),
    );
    showRowState(bonus.state, this.btnTime, this.imgTime);
  }
}

// The panel is registered twice: here for the activity type, and below as a module that links can
// open. Both run when this code is loaded, so it must be imported before either way works.
ActivityChecker.addPanel('PuzzleTask', ActivityPuzzleTaskView);
linkModel.register(Module.puzzleTask, { openView: ActivityPuzzleTaskView });
