import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** Red keys. `tiers`: a reward can be claimed. `shop`: nothing switches it on. `all`: one of the two is on. */
export const FeedbackRed = { tiers: 297, shop: 298, all: 299 } as const;
export const FEEDBACK_COIN = 58;

/** The length of the periods in days. */
export const Period = { day: 1, week: 7, month: 30 } as const;

export interface RechargeFeedbackRow extends Row {
  readonly refreshDay: number;
  /** The sum to recharge in the period. */
  readonly value: number;
  readonly reward: CostSource;
  readonly des: string;
  /** The row only appears once this tier is reached. */
  readonly preposeId?: number;
}
export interface FeedbackShopRow extends Row {
  readonly reward: CostSource;
  readonly cost: CostSource;
  readonly limit: number;
  /** Set for goods whose limit never resets. */
  readonly dealType?: number;
  readonly discount?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    rechargeFeedback: RechargeFeedbackRow;
    feedbackShop: FeedbackShopRow;
  }
}
