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

/** A record of any kind. By this name, the types of rows and activities can refer to each other. */
interface AnyActivity extends DataActivity {}

/** A reward row of an activity, with the columns of its table and the record of its activity. */
export class ActivityNode<C extends NodeCfg = NodeCfg, A extends AnyActivity = AnyActivity> {
  readonly subId: number;
  readonly sortId: number;
  parent!: A;
  /** The index among the rows of a further table. */
  index = 0;
  /** The checker of the activity's kind sets the state and the two values of the goal. */
  state: number = ActivityStateType.No;
  currValue = 0;
  targetValue = 0;
  /** The place on a wheel or a board. */
  posIndex = 0;

  constructor(readonly cfg: C) {
    this.subId = cfg.id;
    this.sortId = cfg.sortId ?? cfg.id;
  }

  setParent(activity: A): void {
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
  /** How often the row was bought or claimed. */
  get progress(): number {
    return this.parent.getProgress(this.subId);
  }
  get rankIndex(): number {
    return (PLACE_OF_STATE[this.state] ?? OPEN) * (this.parent.maxSortId + 1) + this.sortId;
  }
  /** The items of `cfg.reward`, for cells. */
  get rewards(): GridVo[] {
    return gridModel.getGridVoList(costs(this.cfg.reward), false)!.filter((cell) => !!cell);
  }

  /** Panels only list active rows. */
  isActive(): boolean {
    return true;
  }

  /** In an activity that begins anew each day, a row ends at midnight. */
  getLeastTimeStr(short = true): string {
    const { dailyReset, activeTime } = this.parent;
    const end = dailyReset ? Math.min(activeTime, svrTmModel.getEndTime()) : activeTime;
    return leftTimeStr(end - svrTmModel.serverTime, short);
  }

  /** Sends the request to claim, buy or draw. The row changes with the server's answer. */
  reqGetReward(op = 0, kind = 0): boolean {
    return this.parent.operate(this.subId, op, kind, gainsOf(this, op, kind));
  }
}

export const byRankIndex = (a: { rankIndex: number }, b: { rankIndex: number }): number =>
  a.rankIndex - b.rankIndex;
