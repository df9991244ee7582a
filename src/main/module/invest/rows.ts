import type { NodeCfg } from '#activity/records/rows';
import type { CostSource } from '#core/items/costs';

/** The types of rows: the reward for a step, and the bonus that comes with the purchase. */
export const InvestRow = { step: 0, bonus: 1 } as const;

export interface InvestCfg extends NodeCfg {
  /** The id of the order that buys the investment. Only the first row has it. */
  readonly rechargeId?: number;
  /** For how many days the investment can be bought; 0 for no such limit. Only the first row has this number. */
  readonly showTimes?: number;
  /** What a step is worth, in diamonds. */
  readonly giftValue?: number;
  /** For activities with a free and a paid track: the reward of the free one. */
  readonly freeReward?: CostSource;
}
