import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface FlowerRow extends Row {
  readonly rarity: string;
  readonly name: string;
  readonly typeName: string;
  /** The number in the names of its pictures. */
  readonly typeNumber: number;
  /** For who picks it, and for the owner of the garden. */
  readonly reward1: readonly Pair[];
  readonly reward2: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    marriageFlower: FlowerRow;
  }
}

/** How goddesses go for a flower, in `c_11101`. */
export const PickWay = { free: 0, raid: 1 } as const;
/** The types of a `Picking`. */
export const PickState = { underWay: 1, robbed: 2, finished: 3 } as const;
/** Row of `common`: seconds for which a robbery is told. */
export const ROBBERY_SHOWS = 6167;
