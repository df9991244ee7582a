import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/**
 * The price of a prayer. The row's place is the prayer's number on that day; the last row also counts for all further
 * ones.
 */
export interface CaseCowRow extends Row {
  readonly cost: readonly Pair[];
}
/** The reward for `num` prayers. */
export interface CaseCowRewardRow extends Row {
  readonly num: number;
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    caseCow: CaseCowRow;
    caseCowReward: CaseCowRewardRow;
  }
}
