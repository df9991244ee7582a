import { activityModel } from '../ActivityModel.ts';
import type { DataActivity } from '../records/DataActivity.ts';

/** What the controller of the whole server's wheel knows. */
interface Wheel {
  readonly redPoint: boolean;
  /** Free spins a day. */
  readonly freeCount: number;
}

/** The wheel is red for its own rewards, for a free spin, and for the activity that goes with it. */
export class WholeLotteryRedChecker {
  constructor(private readonly wheel: Wheel) {}

  check({ freeNum = 0, relationId }: DataActivity & { readonly freeNum?: number }): boolean {
    if (this.wheel.redPoint || freeNum < this.wheel.freeCount) return true;
    return relationId > 0 && !!activityModel.getActivityData(relationId)?.isRed;
  }
}
