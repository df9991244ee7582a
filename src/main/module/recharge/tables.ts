import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A tier of the first-purchase offer. */
export interface FirstRechargeRow extends Row {
  /** The order id under which it is paid. */
  readonly recharge: number;
  /** Set on the tier that sells the supreme card instead of its rewards. */
  readonly privilege?: number;
  /** The first item is shown large. */
  readonly reward: readonly Pair[];
  /** In place of `reward` on the channel that has rewards of its own. */
  readonly reward1?: readonly Pair[];
  readonly desc: string;
}

/** A bundle of goods that can be bought or claimed `limit` times in each period. */
export interface BundleRow extends Row {
  /** The order id under which it is paid; 0 for a free one. */
  readonly rechargeId: number;
  readonly limit: number;
  readonly reward: readonly Pair[];
  /** The value of what a purchase brings, in percent of its price. */
  readonly rebateShow?: number;
}

/** A daily or weekly pack. */
export interface PackRow extends BundleRow {
  readonly type: number;
  /** Packs are sold in groups that take turns; the server sends the current one. */
  readonly phase: number;
  readonly sort: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    firstRecharge: FirstRechargeRow;
    rechargeGift: PackRow;
    rechargeRecommend: BundleRow;
  }
}
declare module '#core/pay/RechargeModel' {
  interface RechargeRow {
    /** For goods of the store: the diamonds that they bring, the bonus diamonds, and the number of their picture. */
    readonly gold?: number;
    readonly give?: number;
    readonly icon?: number;
  }
}

export const Period = { day: 4, week: 5 } as const;
export const TierState = { onSale: 0, ready: 1, claimed: 2 } as const;
