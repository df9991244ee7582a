import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';

/** Rows with a reward for each step, and the one that comes with the purchase. */
export const InvestRow = { step: 0, bonus: 1 } as const;

export interface InvestCfg extends NodeCfg {
  /** The order that buys the investment; the first row has it. */
  readonly rechargeId?: number;
  /** Days during which it can be bought; 0 for no such limit. Only the first row has them. */
  readonly showTimes?: number;
  /** What a step is worth, in diamonds. */
  readonly giftValue?: number;
  /** What everybody gets, in a ladder with two tracks. */
  readonly freeReward?: CostSource;
}
