/*
 * Shows the tasks of the chosen tab beneath a bar of points with its chests. Changes of tab, tasks
 * or conditions lead to draw(), which reads everything afresh from dailyTaskModel. The clock tick
 * also leads there, but only when the set of open tasks differs from the one noted at the last
 * drawing. Importing the module registers the view for its link.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { fill, lanTxt, observer } from '#pub';
import { ChestKind, DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { CLOCK_TICK, CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dailyTaskModel, type TaskEntry } from './DailyTaskModel.ts';
import { DAILY_TASKS_CHANGED } from './events.ts';
import { type DailyBoxRow, TaskGroup } from './tables.ts';

/**
 * Indexed by the selected tab, so the order here must be that of the tabs in the skin.
 */
const GROUPS = [TaskGroup.all, TaskGroup.growth, TaskGroup.plays, TaskGroup.guild];
const BAR = 480;

/**
 * Sums up the open tasks as one string that is cheap to compare: open tasks with sortId 2 and 5
 * give "2,5", and closed ones add nothing.
 */
const openOnes = (tasks: readonly TaskEntry[]): string =>
  tasks.flatMap(({ openStatus, sortId }) => (openStatus ? sortId : [])).join();

/** A chest on the bar of the day's points. */
export class DailyProgressRender extends Row('DailyProgressRenderSkin')<DailyBoxRow> {
  override onToStage(): void {
    this.clk(this.describe, this);
  }
  private describe(): void {
    const { data } = this;
    ui.popup(DailyTaskBoxTipView, {
      params: [data.id, data.reward ?? [], dailyTaskModel.stateOfBox(data), ChestKind.daily],
    });
  }

  protected override dataChanged(): void {
    const state = dailyTaskModel.stateOfBox(this.data);
    this.itemView.setData(this.data.reward?.[0]);
    this.itemView.lblName.visible = false;
    this.imgTip.visible = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
    this.txt.textFlow = fill(lanTxt.dailyPoints, this.data.need);
  }
}

/** The day's tasks, under the chests that their points open. */
export class DailyAllView extends View('DailyAllSkin') {
  /** Which tasks were open when they were drawn. */
  private shownOpen = '';

  override onOpen(): void {
    this.groupTabs.init();
    this.groupTabs.on(TAB_CHANGED, this.showGroup, this);
    for (const event of [DAILY_TASKS_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.draw, this);
    observer.on(CLOCK_TICK, this.checkHours, this);
    this.showGroup();
  }

  private get tasks(): TaskEntry[] {
    return dailyTaskModel.getListByTab(GROUPS[this.groupTabs.selectIndex] ?? TaskGroup.all);
  }
  /** Redraws the list when the opening hours of a task have begun or ended. */
  private checkHours(): void {
    if (openOnes(this.tasks) !== this.shownOpen) this.draw();
  }

  private showGroup(): void {
    this.list.stopScroll();
    this.list.scrollV = 0;
    this.draw();
  }

  private draw(): void {
    const { activeCount } = dailyTaskModel;
    const boxes = config.dailyBox.list;
    const { tasks } = this;
    // Noted at every drawing, also after a change of tab, so that checkHours() compares like with
    // like and doesn't rebuild the list at each tick.
    this.shownOpen = openOnes(tasks);
    this.lblActive.text = activeCount;
    this.imgBar.visible = activeCount > 0;
    // The last chest's need stands for the full bar, so the table must end with the highest. With
    // a last need of 100, 60 points give 480 * 0.6 = 288; 120 points are held at 480. An empty
    // table falls back to 1 and avoids a division by undefined.
    this.imgBar.width = BAR * Math.min(1, activeCount / (boxes.at(-1)?.need ?? 1));
    this.listBox.setDataArr(boxes);
    this.list.setDataArr(tasks);
    this.lblNone.visible = !tasks.length;
  }
}

linkModel.register(Module.daily, { openView: DailyAllView });
