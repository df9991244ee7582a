import { gridModel, type GridVo } from '#core/items/GridModel';
import { costs } from '#core/items/costs';
import { svrTmModel } from '#core/time/SvrTmModel';
import { type ActivityKey, ActivityStateType } from '../ActivityType.ts';
import { gainsOf } from '../rewardPopups.ts';
import { leftTimeStr } from '../timeLabel.ts';
import type { DataActivity } from './DataActivity.ts';
import type { NodeCfg } from './rows.ts';

/** Lists show rows that can be claimed first, then open ones, and finished ones last. */
const PLACE_OF_STATE: Readonly<Record<number, number>> = {
  [ActivityStateType.Can]: 0,
  [ActivityStateType.Complete]: 2,
};
const OPEN = 1;

/** One reward row of an activity. */
export class ActivityNode<C extends NodeCfg = NodeCfg> {
  readonly subId: number;
  readonly sortId: number;
  parent!: DataActivity;
  /** The index among the rows of a further table. */
  index = 0;
  /** Worked out by the checker of the activity's kind, as are the two values of its goal. */
  state: number = ActivityStateType.No;
  currValue = 0;
  targetValue = 0;
  /** The place on a wheel or a board. */
  posIndex = 0;

  constructor(readonly cfg: C) {
    this.subId = cfg.id;
    this.sortId = cfg.sortId ?? cfg.id;
  }

  setParent(activity: DataActivity): void {
    this.parent = activity;
  }

  get activityId(): number {
    return this.parent.id;
  }
  get activityType(): ActivityKey {
    return this.parent.activityType;
  }
  get dayNum(): number {
    return this.parent.dayNum;
  }
  get serverState(): number {
    return this.parent.getServerState(this.subId);
  }
  /** How often it was bought or claimed. */
  get progress(): number {
    return this.parent.getProgress(this.subId);
  }
  get rankIndex(): number {
    return (PLACE_OF_STATE[this.state] ?? OPEN) * (this.parent.maxSortId + 1) + this.sortId;
  }
  /** The cells of its `reward`. */
  get rewards(): GridVo[] {
    return gridModel.getGridVoList(costs(this.cfg.reward), false)!.filter((cell) => !!cell);
  }

  /** Whether the row applies now; panels list only those that do. */
  isActive(): boolean {
    return true;
  }

  /** The rows of an activity that begins anew each day last until midnight. */
  getLeastTimeStr(short = true): string {
    const { dailyReset, activeTime } = this.parent;
    const end = dailyReset ? Math.min(activeTime, svrTmModel.getEndTime()) : activeTime;
    return leftTimeStr(end - svrTmModel.serverTime, short);
  }

  /** Asks to claim, buy or draw it. Nothing changes before the server's answer. */
  reqGetReward(op = 0, kind = 0): boolean {
    return this.parent.operate(this.subId, op, kind, gainsOf(this, op, kind));
  }
}

export const byRankIndex = (a: { rankIndex: number }, b: { rankIndex: number }): number =>
  a.rankIndex - b.rankIndex;
