import type { BonusData } from './item.ts';
import type { GodJewelryInfo } from './goddess.ts';
import type { byte, int } from './wire.ts';

/** Jewelry of one kind that nobody wears. */
export interface GoddessItemInfo {
  itemId: int;
  itemNum: int;
}
/** A piece of cast equipment that nobody wears; requests name it by its place in the store. */
export interface GodEquipVo {
  id: int;
  /** How far it is refined. */
  godProgress: int;
}

declare module './wire.ts' {
  interface Requests {
    /** She puts on jewelry from the bag: a piece for each of these slots. */
    c_1411(goddessId: int, slots: int[], ids: int[]): void;
    /** She takes the jewelry that another goddess wears in the slot. */
    c_1414(goddessId: int, slot: int, fromId: int): void;

    /** Wears an attire, and activates one. */
    c_1459(attireId: int): void;
    c_1460(attireId: int): void;

    /** She puts on equipment from the store, or takes that of another goddess. */
    c_1525(goddessId: int, slot: int, bagIndex: int): void;
    c_1530(goddessId: int, slot: int, fromId: int, fromSlot: int): void;
    c_1545(goddessId: int, slot: int): void;
    /** Casts a piece. */
    c_1527(equipId: int): void;
    /** Refines the piece in a goddess's slot; without a goddess the one at this place of the store. */
    c_1528(goddessId: int, place: int): void;
    /** Splits pieces of the store. */
    c_1543(bagIndexes: int[]): void;
  }

  interface Answers {
    /** All the jewelry that she wears. */
    n_1412: { goddessId: int; equipInfo: GodJewelryInfo[] | null };
    /** All the jewelry that nobody wears. */
    n_1413: { items: GoddessItemInfo[] | null };

    /** All the equipment that nobody wears. */
    n_1526: { items: GodEquipVo[] | null };
    /** This piece was cast. */
    n_1532: { id: int };
    /** How a refining went. */
    n_1537: { success: byte };
    /** What the split pieces left. */
    n_1544: { rewards: BonusData[] | null };
  }
}
