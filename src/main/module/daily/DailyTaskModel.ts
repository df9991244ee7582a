/*
 * Holds what the server says about the day's tasks, their points, the claimed chests and the
 * missed runs, and joins it with the config tables when a list is asked for. The n_ handlers store
 * a message first and then post an event, to which the red checks are bound as well. Lists are
 * built anew on each call, so a change in opening hours or module conditions shows at the next
 * call without a new message.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { AppConfig, fill, lanTxt, observer, request, StringUtil } from '#pub';
import type { DailyTaskInfo, RetrieveInfo } from '#protocol/daily';
import type { Msg } from '#protocol/wire';
import { ChestKind, chestKinds } from '#common/rewards/DailyTaskBoxTipView';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { getLvstring } from '#core/player/levelText';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { DAILY_TASKS_CHANGED, RETRIEVALS_CHANGED } from './events.ts';
import { checkTimes } from './openingTimes.ts';
import { type DailyBoxRow, type DailyTaskRow, type RetrieveRow, TaskGroup } from './tables.ts';

const RED = { tasks: 8, retrieval: 152, achievements: 7, button: 214 } as const;

/**
 * The numbers are also the sort order: getListByTab sorts by status ascending, so renumbering them
 * would reorder the list.
 */
export const TaskStatus = { claimable: 0, running: 1, finished: 2 } as const;

export interface TaskEntry {
  readonly dailyCnf: DailyTaskRow;
  readonly sortId: number;
  /** 1 while the task can be done. */
  readonly openStatus: number;
  readonly status: number;
  readonly progress: number;
  readonly rewardTimes: number;
}
export interface RetrieveEntry extends RetrieveInfo {
  /** The entry's place in the server's list, from 1. */
  readonly id: number;
  /** 1 while the player can still retrieve some runs. */
  readonly status: number;
  readonly totalCount: number;
}

/**
 * The supreme dungeon is listed even while its module is closed; entryOf then marks it as not open
 * without the super card. The comparisons are strict, so moduleID must already be a number here.
 */
function isListed({ moduleID }: DailyTaskRow): boolean {
  if (moduleID === Module.recharge && AppConfig.hideWxIosRmb) return false;
  return moduleID === Module.supremeDungeon || ModuleOpenUtil.checkModuleCfgOpenById(moduleID);
}

/** The tasks of the day with their chests, and what was missed on the days before. */
export class DailyTaskModel extends BaseModel {
  activeCount = 0;
  dailyTasks: DailyTaskInfo[] = [];
  infos: readonly RetrieveInfo[] = [];
  readonly checkTimes = checkTimes;
  private boxIds: readonly number[] = [];

  constructor() {
    super();
    chestKinds.add(ChestKind.daily, {
      need: (id) => fill(lanTxt.k_896, config.dailyBox.get(id)?.need ?? 0),
      claim: (id) => request(2804).c_2803(id),
    });
  }

  override bindRedCheck(): void {
    // Conditions matter here because isListed drops the tasks of closed modules, so a module that
    // opens can bring a claimable task.
    redMgr.bindCheck(RED.tasks, [DAILY_TASKS_CHANGED, CONDITIONS_CHANGED], this.hasReward, this);
    redMgr.bindCheck(
      RED.retrieval,
      [RETRIEVALS_CHANGED, CURRENCY_CHANGED, CONDITIONS_CHANGED],
      this.getFindResRed,
      this,
    );
    redMgr.bindCheck(RED.button, [RED.tasks, RED.retrieval, RED.achievements]);
  }
  /**
   * Looks at status and not at openStatus, so a reward earned earlier still counts after the
   * task's hours have ended.
   */
  private hasReward(): boolean {
    return (
      this.getListByTab(TaskGroup.all).some(({ status }) => status === TaskStatus.claimable) ||
      config.dailyBox.list.some((box) => this.stateOfBox(box) === RewardState.ready)
    );
  }

  n_2801({ activeCount, tasks, boxIds }: Msg<2801>): void {
    this.activeCount = activeCount;
    this.dailyTasks = [...(tasks ?? [])];
    this.boxIds = boxIds;
    observer.post(DAILY_TASKS_CHANGED);
  }
  n_2804({ boxIds }: Msg<2804>): void {
    this.boxIds = boxIds;
    observer.post(DAILY_TASKS_CHANGED);
  }
  n_2806({ activeCount, task, bonus }: Msg<2806>): void {
    this.activeCount = activeCount;
    // The updated task moves to the end of the array, which does no harm because the shown order
    // comes from the table. A message without a task changes just the points.
    if (task) this.dailyTasks = [...this.dailyTasks.filter(({ taskId }) => taskId !== task.taskId), task];
    if (bonus?.length) msgModel.showModuleRwdTipsView(bonus);
    observer.post(DAILY_TASKS_CHANGED);
  }
  n_4102({ infos }: Msg<4102>): void {
    this.infos = infos ?? [];
    observer.post(RETRIEVALS_CHANGED);
  }

  // ---- tasks ----

  getProgress(taskId: number): DailyTaskInfo | undefined {
    return this.dailyTasks.find((task) => task.taskId === taskId);
  }

  /** Sorted: claimable tasks, running ones, finished ones; in each group those first that can be done now. */
  getListByTab(tab: number): TaskEntry[] {
    // The ids become numbers before the filter, since isListed and entryOf compare them strictly;
    // the spread makes a copy, so the table row keeps its own value. Ties in status and openness
    // fall back to the table's index.
    return config.dailyTask.list
      .map((row) => ({ ...row, moduleID: Number(row.moduleID) }))
      .filter((row) => (tab === TaskGroup.all || row.type === tab) && isListed(row))
      .map((row) => this.entryOf(row))
      .sort((a, b) => a.status - b.status || b.openStatus - a.openStatus || a.sortId - b.sortId);
  }
  /**
   * With number 3, progress 3 and rewardTimes 2, the smaller value is 2, so the task is not
   * finished, and 3 > 2 makes it claimable. Once rewardTimes is 3 it is finished. A task that the
   * server has not mentioned counts as 0 of both.
   */
  private entryOf(dailyCnf: DailyTaskRow): TaskEntry {
    const { id, index, time, number, moduleID } = dailyCnf;
    const { progress = 0, rewardTimes = 0 } = this.getProgress(id) ?? {};
    const isOpen = !checkTimes(time) && (moduleID !== Module.supremeDungeon || monthCardModel.isSuperCard);
    let status: number = TaskStatus.running;
    // Both branches ask for number > 0, so a task without a limit stays running whatever its
    // progress.
    if (number > 0 && Math.min(progress, rewardTimes) >= number) status = TaskStatus.finished;
    else if (number > 0 && progress > rewardTimes) status = TaskStatus.claimable;
    return { dailyCnf, sortId: index, openStatus: Number(isOpen), status, progress, rewardTimes };
  }

  stateOfBox({ id, need }: DailyBoxRow): number {
    // Claimed has to be tested first, because the points still reach the need after the claim.
    if (this.boxIds.includes(id)) return RewardState.claimed;
    return this.activeCount >= need ? RewardState.ready : RewardState.unmet;
  }

  /** What opens a module, in one text. */
  getLimitDes(moduleId: number): string {
    const pieces = (config.menu?.get(moduleId)?.openParam ?? []).map(({ key, value }) => {
      if (key === 'LEVEL') return StringUtil.substitute(lanTxt.k_2620, getLvstring(value, 1));
      if (key === 'DAY') return StringUtil.substitute(lanTxt.k_96, value);
      return key === 'VIP' && Number(value) > 0 ? StringUtil.substitute(lanTxt.k_730, value) : '';
    });
    return StringUtil.substitute(lanTxt.k_104, pieces.join(','));
  }

  // ---- retrieval ----

  getXmlById(moduleId: number): RetrieveRow | undefined {
    return config.retrieve.getCfgByProp('moduleID', moduleId);
  }
  /** The runs that a module has in a day. */
  getTotalNum(moduleId: number): number {
    return config.dailyTask.getCfgByProp('moduleID', moduleId)?.number ?? 0;
  }
  /**
   * The id is taken from the index before filtering and sorting, so it keeps naming the place in
   * the server's list: if the second of three entries is dropped, the others keep 1 and 3. Entries
   * with no runs left stay in the list, behind the rest.
   */
  getData(): RetrieveEntry[] {
    return this.infos
      .map(({ moduleId, count }, i) => {
        return {
          moduleId,
          count,
          id: i + 1,
          status: Number(count > 0),
          totalCount: this.getTotalNum(moduleId),
        };
      })
      .filter(({ moduleId }) => this.getXmlById(moduleId) && ModuleOpenUtil.checkModuleCfgOpenById(moduleId))
      .sort((a, b) => b.status - a.status || a.id - b.id);
  }
  /** Whether the player can pay one retrieval; with `show` he is told what he lacks. */
  canPay(moduleId: number, show = false): boolean {
    return ComUtil.checkItemIsEnough(this.getXmlById(moduleId)?.cost[0], show);
  }
  /**
   * Needs an open module and one entry that has runs left and can be paid for, which is why the
   * check also listens to currency changes. canPay is called without show, so no message appears.
   */
  getFindResRed(): boolean {
    return (
      ModuleOpenUtil.checkModuleOpenById(Module.retrieval) &&
      this.getData().some(({ moduleId, count }) => count > 0 && this.canPay(moduleId))
    );
  }
}

export const dailyTaskModel = new DailyTaskModel();
