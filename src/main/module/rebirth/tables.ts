import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** An item that can be recycled; the id is the item's. */
export interface GoddessRecoverRow extends Row {
  /** The recovery currency that one piece brings. */
  readonly value: number;
}

/** What the attire shop features above its rows. */
export interface ShopGoddessAttireRow extends Row {
  /** "item:count". */
  readonly item: string;
  /** Only the first pair counts. */
  readonly price: readonly Pair[];
  /** The pictures of its title and its ground. */
  readonly res1: string;
  readonly res2: string;
  /** 1 for the one that is on. */
  readonly onoff: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessRecover: GoddessRecoverRow;
    shopGoddessAttire: ShopGoddessAttireRow;
  }
}
