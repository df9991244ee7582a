import type { BonusData } from './item.ts';

declare module './wire.ts' {
  interface Requests {
    /** Resets a goddess to level 1 without stars. */
    c_1442(goddessId: int): void;
    /** Passes the level of one goddess on to another. */
    c_1444(fromId: int, targetId: int): void;
    /** Recycles goddess items. */
    c_1624(itemIds: int[], counts: int[]): void;
    /** Buys the featured offer of the attire shop, by its row. */
    c_3511(id: int): void;
  }

  interface Answers {
    /** Answers a reset. The changed goddess comes with `n_1403`. */
    n_1443: { goddessId: int };
    n_1445: { fromId: int; targetId: int };
    n_1635: { bonus: BonusData[] | null };
  }
}
