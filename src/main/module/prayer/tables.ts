import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The price of a day's so many-eth prayer; the last row's holds for all further ones. */
export interface CaseCowRow extends Row {
  readonly cost: readonly Pair[];
}
/** What so many prayers give. */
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
