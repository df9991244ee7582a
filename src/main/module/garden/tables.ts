import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface FlowerRow extends Row {
  readonly rarity: string;
  readonly name: string;
  readonly typeName: string;
  /** The number in the names of the flower's pictures. */
  readonly typeNumber: number;
  /** The reward for picking the flower. */
  readonly reward1: readonly Pair[];
  /** An extra reward if the garden is the player's own. */
  readonly reward2: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    marriageFlower: FlowerRow;
  }
}

/** The first parameter of `c_11101`: the flower is free, or another player is picking it. */
export const PickWay = { free: 0, raid: 1 } as const;
/** The types of a `Picking`. */
export const PickState = { underWay: 1, robbed: 2, finished: 3 } as const;
/** The row of `common` with the seconds for which a robbery stays in the list. */
export const ROBBERY_SHOWS = 6167;
