import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** The challenges at which goddesses can be borrowed. */
export const AssistPlace = { tower: 2 } as const;
export const InviteKind = { coins: 1, diamonds: 2 } as const;

/** The type of the rows that the assistant plays. */
export const PLAYED = 1;

export interface AfkHelperRow extends Row {
  readonly type: number;
  readonly menuId: number;
  /** Entries with a lower number come first in the rotation. */
  readonly priority: number;
  /** The least number of seconds before the assistant enters the play again. */
  readonly Interval: number;
  /** The texts of the entry's options, joined by semicolons. */
  readonly option: string;
  readonly openParam?: CostSource;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    afkHelper: AfkHelperRow;
  }
}

/** Rows of the global constants. */
export const Constant = {
  /** The price of one period of the assistant's service. */
  servicePrice: 9701,
  /** The days of such a period. */
  serviceDays: 9702,
  /** How many goddesses can assist at one challenge. */
  mostAssists: 6001,
  /** The prices for inviting goddesses. */
  assistPrices: 6002,
} as const;
