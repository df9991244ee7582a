import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Takes a goddess back to her first level and no star. */
    c_1442(goddessId: int): void;
    /** Passes the level of one goddess on to another. */
    c_1444(fromId: int, targetId: int): void;
    /** Gives up goddess items for the currency of their shop. */
    c_1624(itemIds: int[], counts: int[]): void;
    /** Buys what the attire shop features, by its row. */
    c_3511(id: int): void;
  }

  interface Answers {
    /** The goddesses themselves come with their own message. */
    n_1443: { goddessId: int };
    n_1445: { fromId: int; targetId: int };
    n_1635: { bonus: BonusData[] | null };
  }
}
