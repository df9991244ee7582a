import { observer } from '#pub';
import type { AchieveTaskInfo } from '#protocol/achieve';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { userModel } from '#core/player/UserModel';
import { type ActiveLevelRow, type ActiveRewardRow, StageType, VIP_OF_STAGE } from './tables.ts';

export const ACHIEVE_TASKS = 211;
export const ACHIEVE_LEVEL = 212;
/** Red key: something can be claimed. */
const RED = 7;
/** Red key of the main screen's button. */
const BUTTON_RED = 95;

/** The item id of achievement points. */
const POINTS = 12;

/** Tasks give points. Points raise the achievement level and reach stages, each with a reward. */
export class AchieveModel extends BaseModel {
  point = 0;
  curAdvLvl = 0;
  /** The task that was claimed last, until its points have arrived; otherwise 0. */
  taskChange = 0;
  /** The claimed stages. */
  stageRewardIds: readonly number[] = [];
  /** The claimed stages before the last change. */
  lastMidIds: readonly number[] = [];
  /** Whether the claimed stages have changed since the page was drawn. */
  midChange = false;
  private rewardLevel = 0;
  private readonly tasks = new Map<number, AchieveTaskInfo>();

  constructor() {
    super();
    itemModel.currencies.add(POINTS, () => this.point);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(RED, [ACHIEVE_TASKS, ACHIEVE_LEVEL], this.hasReward, this);
    redMgr.bindCheck(BUTTON_RED, [RED]);
  }
  private hasReward(): boolean {
    return (
      [...this.tasks.values()].some(({ status }) => status === 1) ||
      this.canGetLevelReward() ||
      this.checkMidReds(0, config.activeReward.list.length - 1)
    );
  }

  n_6507({ tasks }: Msg<6507>): void {
    // A newer server may have tasks that this client's tables don't know.
    for (const task of tasks ?? []) if (config.active.get(task.id)) this.tasks.set(task.id, task);
    observer.post(ACHIEVE_TASKS);
  }
  n_6509({ point, level, rewardLevel, stages }: Msg<6509>): void {
    if (stages.length !== this.stageRewardIds.length) {
      this.lastMidIds = this.stageRewardIds;
      this.midChange = true;
    }
    Object.assign(this, { point, curAdvLvl: level, rewardLevel, stageRewardIds: stages });
    observer.post(ACHIEVE_LEVEL);
  }

  /** The tasks: claimable ones first, claimed ones last. */
  getTasks(): AchieveTaskInfo[] {
    const order = [1, 0, 2];
    return [...this.tasks.values()].sort((a, b) => order[a.status]! - order[b.status]! || a.id - b.id);
  }

  /** The next level whose reward is not claimed yet. */
  getAchRwd(): ActiveLevelRow | undefined {
    return config.activeLevel.get(this.rewardLevel + 1);
  }
  canGetLevelReward(): boolean {
    const row = this.getAchRwd();
    return !!row && this.point >= row.exp;
  }

  /** Whether a stage is claimed. VIP players have the VIP stage without claiming it. */
  getBarInfo({ id, type }: ActiveRewardRow): boolean {
    return (type === StageType.vip && userModel.vipLv >= VIP_OF_STAGE) || this.stageRewardIds.includes(id);
  }
  canGetStage(stage: ActiveRewardRow): boolean {
    return this.point >= stage.exp && !this.getBarInfo(stage);
  }
  /** Whether any stage in this range can be claimed. */
  checkMidReds(first: number, last: number): boolean {
    return config.activeReward.list.slice(Math.max(0, first), last + 1).some((row) => this.canGetStage(row));
  }
}

export const achieveModel = new AchieveModel();
