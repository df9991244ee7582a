import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** A tier can be claimed; there is something in the shop, which nobody tells yet; either of them. */
export const FeedbackRed = { tiers: 297, shop: 298, all: 299 } as const;
export const FEEDBACK_COIN = 58;

/** The days of a period. */
export const Period = { day: 1, week: 7, month: 30 } as const;

export interface RechargeFeedbackRow extends Row {
  readonly refreshDay: number;
  /** The money that has to be recharged in the period. */
  readonly value: number;
  readonly reward: CostSource;
  readonly des: string;
  /** This tier has to be reached before the row shows. */
  readonly preposeId?: number;
}
export interface FeedbackShopRow extends Row {
  readonly reward: CostSource;
  readonly cost: CostSource;
  readonly limit: number;
  /** Set for goods whose limit holds for good. */
  readonly dealType?: number;
  readonly discount?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    rechargeFeedback: RechargeFeedbackRow;
    feedbackShop: FeedbackShopRow;
  }
}
