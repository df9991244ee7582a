import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A tier of the first purchase. */
export interface FirstRechargeRow extends Row {
  /** Its order id. */
  readonly recharge: number;
  /** Set on the tier that sells the supreme card instead of its rewards. */
  readonly privilege?: number;
  /** The first one is shown large. */
  readonly reward: readonly Pair[];
  /** In place of `reward` on the channel that has rewards of its own. */
  readonly reward1?: readonly Pair[];
  readonly desc: string;
}

/** A bundle that can be had so many times in its period. */
export interface BundleRow extends Row {
  /** Its order id; 0 where it is free. */
  readonly rechargeId: number;
  readonly limit: number;
  readonly reward: readonly Pair[];
  /** Its worth, in percent of its price. */
  readonly rebateShow?: number;
}

/** A daily or weekly pack. */
export interface PackRow extends BundleRow {
  readonly type: number;
  /** The group that it is sold with; the server says whose turn it is. */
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
    /** The store's goods: the diamonds that they are, those that come on top, and the number of their picture. */
    readonly gold?: number;
    readonly give?: number;
    readonly icon?: number;
  }
}

export const Period = { day: 4, week: 5 } as const;
export const TierState = { onSale: 0, ready: 1, claimed: 2 } as const;
