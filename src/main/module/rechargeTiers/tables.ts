import type { TierRow } from '#core/pay/tiers';
import type { Pair } from '#core/tables/config';

export interface AccumulateRow extends TierRow {
  /** The server sends the group that each kind of offer uses at present. */
  readonly group: number;
  /** In place of `reward` on the channel that has rewards of its own. */
  readonly reward1?: readonly Pair[];
  /** The value of its reward in diamonds. */
  readonly value?: number;
  /** The body that is shown above the list; only read from the first row of a group. */
  readonly showRes?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    rechargeAccumulate: AccumulateRow;
    rechargeCircular: TierRow;
  }
}

/** The kinds of accumulated recharge. */
export const Kind = { newRole: 1, limited: 2, newLimited: 4 } as const;
export const NEW_ROLE_GROUP = 1;
/** The constant with the number of days for which a new role has its offer. */
export const NEW_ROLE_DAYS = 138;

export const TierRed = {
  daily: 110,
  rebate: 300,
  limited: 302,
  newLimited: 303,
  newRole: 304,
  circular: 311,
} as const;
