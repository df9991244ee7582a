/*
 * Shows the tasks of a pass in tabs, one for each group, and lets the player claim a task or go
 * where it is done. One panel class serves four skins. A change of the tasks arrives as an event
 * and draws the whole panel again, while a change of tab only refills the list. The rows get each
 * task with the state it had when the list was filled, and both the look and the tap go by that
 * state.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type Group, type Label, type List } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, markup, observer } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { checkPlayed } from '#activity/parts/PaidRender';
import { countDown } from '#activity/timeLabel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  type DataActivityHonourTask,
  groupOf,
  type HonourTaskNode,
  type TaskEntry,
} from './DataActivityHonourTask.ts';
import { HONOUR_TASKS_CHANGED } from './events.ts';

const { No, Can, Complete } = ActivityStateType;

export class BusinessDayRender extends Row('BusinessDayRenderSkin')<TaskEntry> {
  override onToStage(): void {
    this.btnGet.clk(this.claimOrGo, this);
  }

  protected override dataChanged(): void {
    const { actNode, state } = this.data;
    const { id, des, condition1 = 0, moduleID = 0 } = actNode.cfg;
    const { btnGet } = this;
    const { inActiveTime } = actNode.parent;
    const done = actNode.parent.getProgress(id);
    // Only colours the count. A task without a condition stays red here, even if its state lets it
    // be claimed.
    const isReached = condition1 > 0 && done >= condition1;
    this.lblTitle.textFlow = markup(des);
    this.lblNum.textFlow = coloured(`${done}/${condition1}`, isReached ? ColorUtil.GREEN : ColorUtil.RED);
    this.grpBtn.visible = state !== Complete;
    this.imgGet.visible = state === Complete;
    this.imgRed.visible = false;
    // An open task leads somewhere only if it has a module and the festival is still played. This
    // decides both the skin and the label.
    const leads = state === No && moduleID > 0 && inActiveTime;
    btnGet.skinName = leads ? 'Button4Skin' : 'Button3Skin';
    btnGet.label = state !== No ? lanTxt.k_197 : leads ? lanTxt.k_284 : lanTxt.k_198;
    btnGet.showEffect = state === Can;
    // These labels replace the one set above. For an open task the end of the festival comes
    // before a locked module; the lock also covers the label of a task that can be claimed.
    if (state === No && !inActiveTime) btnGet.label = lanTxt.k_233;
    else if (moduleID > 0 && !ModuleOpenUtil.checkModuleOpenById(moduleID)) btnGet.label = lanTxt.k_288;
    this.list.setDataArr(actNode.rewards);
  }

  private claimOrGo(): void {
    const { actNode, state } = this.data;
    const { moduleID = 0 } = actNode.cfg;
    // Claiming comes first, so it works after the playing time and with a locked module. After
    // that the time, a missing module and the lock are checked in turn, and the jump happens only
    // if none of them stops it.
    if (state === Can) actNode.reqGetReward();
    else if (!checkPlayed(actNode.parent)) return;
    else if (!moduleID) ui.showMsg(lanTxt.k_123);
    else if (ModuleOpenUtil.checkModuleOpenById(moduleID, true)) linkModel.doLinkTo(moduleID);
  }
}

/** The tab of a group of tasks, with the group's first task as its item. */
export class BussinessDayBtnRender extends Row('BussinessDayBtnRenderSkin')<HonourTaskNode> {
  protected override updateSelected(): void {
    this.btn.selected = this.selected;
  }
  protected override dataChanged(): void {
    const { parent, cfg } = this.data;
    // The tab's item is just the group's first task, so the whole group is fetched to find one
    // that can be claimed.
    const tasks = parent.getDataBySelect(groupOf(this.data));
    this.btn.label = cfg.resetName ?? '';
    this.imgRed.visible = tasks.some(({ state }) => state === Can);
  }
}

/** The panel with a pass's tasks, in any layout that has these parts. */
class TaskPanel extends ActivityBasePanel<DataActivityHonourTask> {
  declare listBtn: List<HonourTaskNode>;
  declare listContent: List<TaskEntry>;
  declare lblTime: Label;
  declare btnExplain: ScaleButton;
  /** Only the month's layout has the reward for the last day. */
  declare topDay?: Group;
  declare lblDay?: Label;
  protected readonly helpId: number = 231;

  override onOpen(): void {
    // The number is read at the tap, so the one that a view sets for itself counts.
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [this.helpId] }), this);
    this.listBtn.on(Ev.CHANGE, this.tabChanged, this);
    this.topDay?.clk(this.claimLastDay, this);
    observer.on(HONOUR_TASKS_CHANGED, () => this.activity && this.draw(this.activity), this);
  }
  override destroy(): void {
    // Drops the selected tab. Since draw keeps a selection it finds, the next opening would
    // otherwise start on the old tab.
    this.listBtn.selectedIndex = -1;
  }

  protected override draw(activity: DataActivityHonourTask): void {
    const { listBtn } = this;
    // Read before the tabs get new data, so that the selection can be put back afterwards. With
    // nothing selected the index is -1, which becomes the first tab.
    const tab = Math.max(0, listBtn.selectedIndex);
    listBtn.setDataArr(activity.getTaskBtn);
    listBtn.selectedIndex = tab;
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609, '');
    // A redraw keeps the scroll position, whereas a change of tab does not ask for it.
    this.showTasks(activity, true);
    this.showLastDay(activity);
  }
  private tabChanged(): void {
    if (this.activity) this.showTasks(this.activity);
  }
  private showTasks(activity: DataActivityHonourTask, keepScroll = false): void {
    const tab = this.listBtn.selectedItem as HonourTaskNode | undefined;
    // Without a selected tab the list is emptied.
    const tasks = tab ? activity.getDataBySelect(groupOf(tab)) : [];
    ActivityUtils.setListArr(this.listContent, tasks, keepScroll);
  }

  private showLastDay({ topMaxDay: last, day }: DataActivityHonourTask): void {
    const { topDay, lblDay } = this;
    if (!topDay || !lblDay) return;
    topDay.visible = !!last;
    if (!last) return;
    // The row's day counts from 1 and the activity's day from 0. For day 7, day 3 gives 7 - 3 - 1
    // = 3 days to wait, and day 6 gives 0, when the reward can be claimed.
    const left = (last.cfg.day ?? 0) - day - 1;
    if (left > 0) lblDay.textFlow = fill(lanTxt.k_2696, left);
    else if (last.state === Complete) lblDay.textFlow = markup(last.cfg.des + lanTxt.k_196);
    else lblDay.textFlow = markup(last.cfg.des + lanTxt.k_195);
  }
  private claimLastDay(): void {
    const last = this.activity?.topMaxDay;
    // Before its day and after the claim, a tap describes the first reward instead.
    if (last?.state === Can) last.reqGetReward();
    else if (last) linkModel.linkItemTips(last.rewards[0]);
  }
}

export class ActivityBusinessDayView extends View('ActivityBusinessDaySkin', TaskPanel) {
  protected override readonly helpId = 230;
}
export class ActivityFirstSnowTaskView extends View('ActivityFirstSnowTaskSkin', TaskPanel) {}
export class ActivityFirstSpringSunTaskView extends View('ActivityFirstSpringSunTaskSkin', TaskPanel) {}
export class ActivityXRTaskView extends View('ActivityXRTaskSkin', TaskPanel) {}

// Each module gets its own view for the same kind of activity, registered as soon as this code is
// loaded.
ActivityChecker.addPanel('HonourTask', ActivityBusinessDayView, Module.monthHonour);
ActivityChecker.addPanel('HonourTask', ActivityFirstSnowTaskView, Module.firstSnow);
ActivityChecker.addPanel('HonourTask', ActivityFirstSpringSunTaskView, Module.springSun);
ActivityChecker.addPanel('HonourTask', ActivityXRTaskView, Module.summerDays);
