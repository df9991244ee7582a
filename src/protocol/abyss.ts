import type { BonusData } from './item.ts';
import type { int, long } from './wire.ts';

// Abyss equipment and its inscriptions. Pages and holes count from 0, parts from 1.

export interface AbyssWearInfo {
  equipId: int;
  star: int;
  starExp: int;
}

/** Pieces of one id and star in the bag. */
export interface AbyssEquipInfo {
  id: int;
  star: int;
  num: int;
}

export interface AbyssHoleInfo {
  pos: int;
  openHole: int;
}

/** An entry of an inscription; id 0 is an empty slot. */
export interface AbyssEnchantInfo {
  id: int;
  value: int;
}

export interface AbyssInscription {
  id: int;
  /** The total cost of washing this inscription so far. */
  costNum: long;
  enchants: AbyssEnchantInfo[] | null;
  /** The result of a wash that waits to be adopted. */
  backEnchants: AbyssEnchantInfo[] | null;
}

/** A place in the bag of inscriptions. `inscription` is null if the place has become empty. */
export interface AbyssInscriptionBox {
  index: int;
  inscription: AbyssInscription | null;
}

/** The holes of one part on one page: a place in the bag for each, -1 where it is empty. */
export interface AbyssPagePart {
  page: int;
  pos: int;
  inscriptions: int[];
}

export interface AbyssFailInfo {
  quality: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Puts on the best piece for every part; `equipId` and `star` are both 0. */
    c_11551(equipId: int, star: int): void;
    /** Feeds pieces and star items to the star of a part. */
    c_11553(pos: int, equipIds: int[], equipNums: int[], itemIds: int[], itemNums: int[]): void;
    /** Opens the next hole of a part. */
    c_11554(pos: int): void;
    /** Operation 1 puts an inscription into a hole. */
    c_11556(operate: int, page: int, pos: int, hole: int, index: int): void;
    /** Adopts the result of a wash. */
    c_11558(index: int): void;
    /** Puts a page in use. */
    c_11560(page: int): void;
    /** Washes an inscription. */
    c_11562(index: int): void;
    /** Fuses inscriptions of one quality. */
    c_11564(indexs: int[]): void;
    /** Resolves inscriptions that sit in no hole. */
    c_11567(indexs: int[]): void;
  }

  interface Answers {
    /** The worn pieces that have changed. `operate` is 1 after putting pieces on, 2 after feeding one. */
    n_11552: { operate: int; wearChange: AbyssWearInfo[] | null };
    n_11555: { pos: int; openHole: int };
    /** An inscription was put into a hole. */
    n_11557: { parts: AbyssPagePart[] | null };
    /** Inscriptions that came, changed or went. */
    n_11559: { boxes: AbyssInscriptionBox[] | null };
    n_11561: { usePage: int };
    /** The end of a fusion. */
    n_11563: { success: int; box: AbyssInscriptionBox | null; fails: AbyssFailInfo[] | null };
    /** Everything, after a login. */
    n_11565: {
      wears: AbyssWearInfo[] | null;
      holes: AbyssHoleInfo[] | null;
      equips: AbyssEquipInfo[] | null;
      boxes: AbyssInscriptionBox[] | null;
      parts: AbyssPagePart[] | null;
      usePage: int;
      fails: AbyssFailInfo[] | null;
    };
    /** The materials that resolving has given. */
    n_11568: { rewards: BonusData[] | null };
    /** Pieces of the bag with their new counts, and the code of the reason. */
    n_11566: { code: int; equips: AbyssEquipInfo[] | null };
  }
}
