import type { WearableRow } from '#common/appearance/Wearable';
import type { Condition, KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The type of a fashion: for the body or for the weapon. */
export const DressType = { FASHION: 1, EQUIP: 2 } as const;
export const DressUpType = { head: 1, headFrame: 2, chatFrame: 3 } as const;

export interface FashionRow extends WearableRow {
  readonly type: number;
  /** The resource on the map. */
  readonly res: number;
  /** The resource in screens. */
  readonly showRes: number;
  /** Conditions without which the fashion isn't listed. */
  readonly openParam?: readonly Condition[];
  /** Tells how to get the fashion, as markup. */
  readonly desc?: string;
  /** A short form of `desc`, for the cell. */
  readonly title?: string;
  /** How long the fashion lasts, in seconds; missing for one that doesn't end. */
  readonly duration?: number;
  readonly itemId: number;
}

/** `cost` and `param` may be formulas of `FASHION_STAR`. */
export interface FashionStarRow extends Row {
  readonly fashionId: number;
  /** 0 for a fashion without stars. */
  readonly maxStar: number;
  readonly cost?: readonly KVData<number>[];
  readonly prop: string;
  readonly param?: string;
}

/** A head, a head frame or a chat frame. The name of the picture follows from the id. */
export interface DressUpRow extends Row {
  readonly type: number;
  readonly name: string;
  /** Only the first pair counts: the cost of the activation. */
  readonly cost?: readonly Pair[];
  /** How long the entry lasts, in seconds; missing for one that doesn't end. */
  readonly duration?: number;
  readonly itemId?: number;
  /** An item cell finds the row by `tag` and `sex`. */
  readonly tag?: number;
  readonly sex?: number;
  /** The attributes that the tip of the item shows. */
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
