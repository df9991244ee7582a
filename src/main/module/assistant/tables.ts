import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** The type of the rows that the assistant plays. */
export const PLAYED = 1;

export interface AfkHelperRow extends Row {
  readonly type: number;
  readonly menuId: number;
  /** Lower ones come first. */
  readonly priority: number;
  /** Least seconds between two entries. */
  readonly Interval: number;
  /** The texts of its options, joined by semicolons. */
  readonly option: string;
  readonly openParam?: CostSource;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    afkHelper: AfkHelperRow;
  }
}

/** Constants: the price of a period of the service and its days; the most goddesses who assist, and their prices. */
export const Constant = {
  servicePrice: 9701,
  serviceDays: 9702,
  mostAssists: 6001,
  assistPrices: 6002,
} as const;
