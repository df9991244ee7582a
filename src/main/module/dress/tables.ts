import type { WearableRow } from '#common/appearance/Wearable';
import type { Condition, KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** What a fashion changes: the body or the weapon. */
export const DressType = { FASHION: 1, EQUIP: 2 } as const;
export const DressUpType = { head: 1, headFrame: 2, chatFrame: 3 } as const;

export interface FashionRow extends WearableRow {
  readonly type: number;
  /** Its resource on the map, and in screens. */
  readonly res: number;
  readonly showRes: number;
  /** It is listed only while these hold. */
  readonly openParam?: readonly Condition[];
  /** How to get it: as markup, and in a few words for its cell. */
  readonly desc?: string;
  readonly title?: string;
  /** Seconds; nothing for one that lasts. */
  readonly duration?: number;
  readonly itemId: number;
}

/** Costs and factors may be formulas of `FASHION_STAR`. */
export interface FashionStarRow extends Row {
  readonly fashionId: number;
  /** 0 for a fashion without stars. */
  readonly maxStar: number;
  readonly cost?: readonly KVData<number>[];
  readonly prop: string;
  readonly param?: string;
}

/** A head, a head frame or a chat frame. Its picture goes by its id. */
export interface DressUpRow extends Row {
  readonly type: number;
  readonly name: string;
  /** The first pair activates it. */
  readonly cost?: readonly Pair[];
  /** Seconds; nothing for one that lasts. */
  readonly duration?: number;
  readonly itemId?: number;
  /** By these two an item cell finds the row. */
  readonly tag?: number;
  readonly sex?: number;
  /** For the tips of its item. */
  readonly prop?: string;
  readonly showRes: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    fashion: FashionRow;
    fashionStar: FashionStarRow;
    dressUp: DressUpRow;
  }
}
