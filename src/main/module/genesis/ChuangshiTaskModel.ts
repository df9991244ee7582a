/*
 * Keeps the state of a timed play: its tasks, the claimed steps of its reward track and its end.
 * Messages from the server replace or merge this state and then post a change that says which part
 * to redraw, while claims go out as requests and take effect when their answer arrives. Points are
 * not stored here but read from the item counts. The end comes without a message, so the clock
 * tick has to notice it.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { lanTxt, observer, request } from '#pub';
import type { GenesisTaskInfo } from '#protocol/genesis';
import type { Msg } from '#protocol/wire';
import { showActivityRewards } from '#activity/rewardPopups';
import { BaseModel } from '#core/BaseModel';
import { CLOCK_TICK } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { Changed, GENESIS_CHANGED, GENESIS_POINTS_CHANGED, GENESIS_PROGRESS_CHANGED } from './events.ts';
import { GENESIS_POINTS, type GenesisRewardRow, type GenesisTaskRow } from './tables.ts';

const BUTTON_RED = 392;
export const GENESIS_RED = 393;

/** Tasks in chains, whose points fill a track of rewards. */
export class ChuangshiTaskModel extends BaseModel {
  /** When the play ends, in server time. */
  endTime = 0;
  /** `isRunning` at the last tick. */
  private wasRunning = false;
  private readonly tasks = new Map<number, GenesisTaskInfo>();
  private rewardIds: readonly number[] = [];

  constructor() {
    super();
    userModel.onCurrency(GENESIS_POINTS, (points) => this.updateTaskDian(points));
    observer.on(CLOCK_TICK, this.checkEnd, this);
  }
  override bindRedCheck(): void {
    const changes = [GENESIS_CHANGED, GENESIS_POINTS_CHANGED, GENESIS_PROGRESS_CHANGED];
    // Both the progress of tasks and the points can make something claimable, so all three changes
    // run the check again.
    redMgr.bindCheck(GENESIS_RED, changes, this.checkRed, this);
    // The button has no check of its own and follows the play's red dot.
    redMgr.bindCheck(BUTTON_RED, [GENESIS_RED]);
  }
  /** Whether a tab has something to claim; without one, whether any of them or the track has. */
  private checkRed(tab?: number): boolean {
    if (!this.isRunning) return false;
    // The track belongs to no tab, so it counts just for the overall dot. The comparison is with
    // undefined because 0 is a valid tab.
    if (tab === undefined && this.getRwdCfgList().some((row) => this.getRwdState(row) === RewardState.ready))
      return true;
    return config.genesisTask.list.some(
      (row) =>
        (tab === undefined || row.tab === tab) &&
        this.getTaskStatus(row.id) === RewardState.ready &&
        this.isShown(row),
    );
  }

  get isRunning(): boolean {
    // Before the first message `endTime` is 0, so the play counts as over; it also does at the
    // very moment of its end.
    return this.endTime > svrTmModel.serverTime;
  }
  /** Posts the change when the play ends: the server sends no message then. */
  private checkEnd(): void {
    // Posts once per change instead of at each tick.
    if (this.isRunning === this.wasRunning) return;
    this.wasRunning = this.isRunning;
    observer.post(GENESIS_CHANGED, Changed.all);
    observer.post(BUTTONS_CHANGED);
  }
  /** Whether the play still runs; otherwise a toast says that it is over. */
  private mayClaim(): boolean {
    if (!this.isRunning) ui.showMsg(lanTxt.k_1393);
    return this.isRunning;
  }

  // ---- tasks ----

  getTaskCfgList(tab: number): readonly GenesisTaskRow[] {
    return config.genesisTask?.getCfgListByProp('tab', tab) ?? [];
  }
  getTaskStatus(id: number): number {
    return this.tasks.get(id)?.status ?? RewardState.unmet;
  }
  getProgress(id: number): number {
    return this.tasks.get(id)?.progress ?? 0;
  }
  /** A chain shows one task at a time. Its last task stays after it was claimed. */
  private isShown({ id, prepose }: GenesisTaskRow): boolean {
    // A `prepose` of 0 or none marks the start of a chain. In a chain 1, 2, 3 with task 1 claimed,
    // 1 is hidden, 2 is shown and 3 waits for 2. Once 3 is claimed it still shows, as no row names
    // it as its `prepose`.
    if (prepose && this.getTaskStatus(prepose) !== RewardState.claimed) return false;
    const isLast = !config.genesisTask.list.some((row) => row.prepose === id);
    return isLast || this.getTaskStatus(id) !== RewardState.claimed;
  }
  /** The tasks of a tab: claimable ones first, then open ones. */
  getShownTasks(tab: number): GenesisTaskRow[] {
    const placeOf = ({ id }: GenesisTaskRow): number => {
      const status = this.getTaskStatus(id);
      // Ready tasks get -1 to come before any status number; equal places are ordered by id.
      return status === RewardState.ready ? -1 : status;
    };
    // Filtering makes a new array, so sorting leaves the order of the config table alone.
    return this.getTaskCfgList(tab)
      .filter((row) => this.isShown(row))
      .sort((a, b) => placeOf(a) - placeOf(b) || a.id - b.id);
  }

  claimTask(id: number): void {
    if (this.mayClaim()) request(11703).c_11702(id);
  }

  // ---- the track ----

  getRwdCfgList(): readonly GenesisRewardRow[] {
    return config.genesisReward?.list ?? [];
  }
  getRwdState({ id, point }: GenesisRewardRow): number {
    // Looked at first, so a claimed step stays claimed after the play is over. For the others the
    // points must reach the step: with `point` 100, 99 is too few and 100 is enough.
    if (this.rewardIds.includes(id)) return RewardState.claimed;
    const canClaim = this.isRunning && itemModel.getCountById(GENESIS_POINTS) >= point;
    return canClaim ? RewardState.ready : RewardState.unmet;
  }
  claimReward(id: number): void {
    if (this.mayClaim()) request(11705).c_11704(id);
  }

  // ---- messages ----

  n_11701({ endTime, tasks, rewardIds }: Msg<11701>): void {
    this.endTime = endTime;
    // This message holds the whole state, so old tasks must go; 11703 and 11706 merge theirs into
    // the map.
    this.tasks.clear();
    this.take(tasks);
    this.rewardIds = rewardIds;
    // Brought up to date here, or the next tick would post the same change again.
    this.wasRunning = this.isRunning;
    observer.post(GENESIS_CHANGED, Changed.all);
    observer.post(BUTTONS_CHANGED);
  }
  n_11703({ task }: Msg<11703>): void {
    if (!task) return;
    this.take([task]);
    observer.post(GENESIS_CHANGED, Changed.tasks);
    showActivityRewards(config.genesisTask.get(task.id)?.reward ?? []);
  }
  n_11705({ rewardIds }: Msg<11705>): void {
    // Must run before the new ids are stored. With 1 and 2 known and 1, 2, 3 received, the popup
    // shows the reward of 3 alone.
    const claimed = this.getRwdCfgList().filter(
      ({ id }) => rewardIds.includes(id) && !this.rewardIds.includes(id),
    );
    this.rewardIds = rewardIds;
    observer.post(GENESIS_CHANGED, Changed.track);
    showActivityRewards(claimed.flatMap(({ reward }) => reward));
  }
  n_11706({ tasks }: Msg<11706>): void {
    this.take(tasks);
    observer.post(GENESIS_PROGRESS_CHANGED);
  }
  private take(tasks: readonly GenesisTaskInfo[] | null): void {
    for (const task of tasks ?? []) this.tasks.set(task.id, task);
  }

  /**
   * The number is ignored, since listeners read the count from the item model.
   */
  updateTaskDian(_points: number): void {
    observer.post(GENESIS_POINTS_CHANGED);
  }
}
export const chuangshiTaskModel = new ChuangshiTaskModel();

// Evaluated anew on `BUTTONS_CHANGED`, which is why the model posts it at the start and the end of
// the play.
buttonTraits.add(Module.genesisTasks, { shows: () => chuangshiTaskModel.isRunning });
