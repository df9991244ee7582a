/*
 * Draws a tab of limited tasks as a list of groups, and registers the three tabs with the activity
 * checker. The state lives in limitPuzzleModel; at PUZZLES_CHANGED the list gets its groups anew,
 * and each row asks the model for state and progress while it is drawn. The button of a row then
 * claims the group's reward or leads to a module.
 */
import { fill, markup, type Markup, request, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { getRechargeProgressStr } from '#activity/amounts';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import { TaskGroupRender } from '#activity/parts/TaskGroupRender';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import {
  limitPuzzleModel,
  type LimitPuzzleRow,
  LimitPuzzleTaskType,
  PUZZLES_CHANGED,
} from './LimitPuzzleModel.ts';

const { No, Can } = ActivityStateType;
const { Task_TotalRecharge, Task_RoleFight } = LimitPuzzleTaskType;

interface PuzzleGroup {
  readonly cfgs: readonly LimitPuzzleRow[];
}

/**
 * Progress is kept per type within an activity, so tasks of one type share a value and differ only
 * in what they need.
 */
const valueOf = ({ type, activityId }: LimitPuzzleRow): number =>
  limitPuzzleModel.getGroupValue(type, activityId);

/**
 * Puts the progress in the place of {0}: 120 of 300 kills reads 120/300. Money and levels have
 * their own formats.
 */
function titleOf(row: LimitPuzzleRow): Markup {
  const { type, need, desc } = row;
  const value = valueOf(row);
  if (type === Task_TotalRecharge) return fill(desc, markup(getRechargeProgressStr(value, need, true)));
  if (type === Task_RoleFight) return fill(desc, limitPuzzleModel.getLvlStr(value, need, true));
  return fill(desc, markup(StringUtil.getLimitNumStr(value, need, true)));
}

export class LimitPuzzleTaskRender extends wearing(
  'LimitPuzzleTaskRenderSkin',
  TaskGroupRender<PuzzleGroup>,
) {
  /**
   * Kept from the last drawing, so the button acts on the state that the row shows.
   */
  private state: number = No;

  override onToStage(): void {
    this.btnGet.clk(this.claimOrGo, this);
  }

  protected override dataChanged(): void {
    const { cfgs } = this.data;
    const [first] = cfgs;
    if (!first) return;
    // State and reward belong to the whole group, so its first task stands for all of them.
    this.state = limitPuzzleModel.getGroupStats(first.group, first.activityId);
    this.show({ state: this.state, tasks: cfgs.map(titleOf), reward: firstCost(first.reward) });
  }

  private claimOrGo(): void {
    const { cfgs } = this.data;
    if (this.state === Can) {
      // The claim names a task, not the group, so the first one whose progress suffices is sent.
      // The server's state has already said that the group is ready; if no task matches here, the
      // first one is named.
      const done = cfgs.find((row) => valueOf(row) >= row.need) ?? cfgs[0];
      if (done) request(11500).c_11502(done.id, done.activityId);
      return;
    }
    // Of two alternatives, the button leads to the one that costs no money.
    const target = cfgs.length > 1 ? cfgs.findLast(({ type }) => type !== Task_TotalRecharge) : cfgs[0];
    // No target and no module both become 0, and the tap does nothing. A pair of types 12 and 13
    // leads to the module of 13, two tasks of type 12 lead nowhere, and a single one leads to its
    // own module.
    const moduleId = target?.moduleId ?? 0;
    if (moduleId > 0 && ModuleOpenUtil.checkModuleOpenById(moduleId, true)) linkModel.doLinkTo(moduleId);
  }
}

/** The limited tasks of a tab. Claimed tasks disappear and reveal the picture behind them. */
export class LimitPuzzleView extends View('LimitPuzzleSkin', ActivityBasePanel) {
  override onOpen(): void {
    // Only the list is redrawn here; the countdown is started in begin. Without an activity there
    // is no tab to draw.
    limitPuzzleModel.on(PUZZLES_CHANGED, () => this.activity && this.draw(this.activity), this);
  }

  protected override begin({ id }: DataActivity): void {
    countDown(this.lblTime, (limitPuzzleModel.funOpen(id)?.endTime ?? 0) - svrTmModel.serverTime);
  }
  protected override draw({ id }: DataActivity): void {
    this.list.setDataArr(limitPuzzleModel.groupsOf(id).map((cfgs) => ({ cfgs })));
  }
}

// The kinds share one view and one model; the activity's id tells their tasks apart.
ActivityChecker.addKind(['limitPuzzle', 'limitPuzzle1', 'limitPuzzle2'], {
  visible: ({ id }: DataActivity) => !!limitPuzzleModel.funOpen(id)?.isOpen,
  red: { check: ({ id }: DataActivity) => limitPuzzleModel.isRed(id) },
  panel: LimitPuzzleView,
});
