import { activityModel } from '../ActivityModel.ts';
import type { DataActivity } from '../records/DataActivity.ts';

/** The part of the wheel's controller that the checker reads. */
interface Wheel {
  readonly redPoint: boolean;
  /** Free spins a day. */
  readonly freeCount: number;
}

/** The wheel has a red dot for rewards, for a free spin, and while its related activity has one. */
export class WholeLotteryRedChecker {
  constructor(private readonly wheel: Wheel) {}

  check({ freeNum = 0, relationId }: DataActivity & { readonly freeNum?: number }): boolean {
    if (this.wheel.redPoint || freeNum < this.wheel.freeCount) return true;
    return relationId > 0 && !!activityModel.getActivityData(relationId)?.isRed;
  }
}
