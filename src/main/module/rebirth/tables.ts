import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** An item that can be recycled. The row's id is the item. */
export interface GoddessRecoverRow extends Row {
  /** The recovery currency that one piece gives. */
  readonly value: number;
}

/** A featured offer of the attire shop. */
export interface ShopGoddessAttireRow extends Row {
  /** The item and its number, such as "3101:1". */
  readonly item: string;
  /** Only the first pair counts. */
  readonly price: readonly Pair[];
  /** The picture of the title, without "_png". */
  readonly res1: string;
  /** The picture of the background, without "_jpg". */
  readonly res2: string;
  /** 1 for the present offer. */
  readonly onoff: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessRecover: GoddessRecoverRow;
    shopGoddessAttire: ShopGoddessAttireRow;
  }
}
