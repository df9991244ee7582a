import type { BonusData } from './item.ts';
import type { GodJewelryInfo } from './goddess.ts';
import type { int } from './wire.ts';

/** A kind of jewelry in the bag. */
export interface GoddessItemInfo {
  itemId: int;
  itemNum: int;
}
/** A stored piece of cast equipment. Requests name it by its place in the store. */
export interface GodEquipVo {
  id: int;
  /** The refining progress. */
  godProgress: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Puts jewelry from the bag on a goddess: one piece for each of these slots. */
    c_1411(goddessId: int, slots: int[], ids: int[]): void;
    /** Gives a goddess the jewelry that another one wears in this slot. */
    c_1414(goddessId: int, slot: int, fromId: int): void;

    /** Puts an attire on its goddess. */
    c_1459(attireId: int): void;
    /** Activates an attire. */
    c_1460(attireId: int): void;

    /** Puts stored equipment on a goddess. */
    c_1525(goddessId: int, slot: int, bagIndex: int): void;
    /** Gives a goddess the equipment that another one wears. */
    c_1530(goddessId: int, slot: int, fromId: int, fromSlot: int): void;
    c_1545(goddessId: int, slot: int): void;
    /** Casts a piece. */
    c_1527(equipId: int): void;
    /** Refines the piece in a goddess's slot; with `goddessId` 0, the piece at this place of the store. */
    c_1528(goddessId: int, place: int): void;
    /** Recycles stored pieces. */
    c_1543(bagIndexes: int[]): void;
  }

  interface Answers {
    /** All the jewelry that a goddess wears. */
    n_1412: { goddessId: int; equipInfo: GodJewelryInfo[] | null };
    /** All the jewelry in the bag. */
    n_1413: { items: GoddessItemInfo[] | null };

    /** All stored equipment. */
    n_1526: { items: GodEquipVo[] | null };
    /** Answers a casting with the new piece. */
    n_1532: { id: int };
    /** Answers a refining. */
    n_1537: { success: byte };
    /** The materials of the recycled pieces. */
    n_1544: { rewards: BonusData[] | null };
  }
}
