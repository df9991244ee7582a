import type { TierRow } from '#core/pay/tiers';
import type { Pair } from '#core/tables/config';

export interface AccumulateRow extends TierRow {
  /** The server says which group a kind has. */
  readonly group: number;
  /** In place of `reward` on the channel that has rewards of its own. */
  readonly reward1?: readonly Pair[];
  /** Its worth in diamonds. */
  readonly value?: number;
  /** The body that stands above the list; only that of a group's first row counts. */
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
/** The constant with the days for which a new role has its offer. */
export const NEW_ROLE_DAYS = 138;

export const TierRed = {
  daily: 110,
  rebate: 300,
  limited: 302,
  newLimited: 303,
  newRole: 304,
  circular: 311,
} as const;
