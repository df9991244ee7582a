import type { byte, int, long } from './wire.ts';

/** A piece of equipment in the bag. */
export interface EquipBoxInfo {
  index: int;
  /** 0: the place has become empty. */
  equipId: int;
  plus: int;
  score: long;
}

/** What the character wears on one part, 1 to 8. */
export interface PlayerEquipInfo {
  pos: int;
  /** 0 for nothing. */
  equipId: int;
  plus: int;
  score: long;
  blessLv: int;
  isBless: byte;
}

declare module './wire.ts' {
  interface Requests {
    /** Puts the best pieces of the bag on. */
    c_1113(): void;
    /** Puts a piece of the bag on. */
    c_1130(index: int): void;
  }

  interface Answers {
    /** The equipment bag after a login. `gridBuyCount` is how many rows of it were bought. */
    n_1101: { equips: EquipBoxInfo[] | null; gridBuyCount: int };
    /** Places of the bag that have changed. */
    n_1102: { equips: EquipBoxInfo[] | null };
    /** Parts of a worn set that have changed: `type` 0 the normal set, 1 the red one. `power` is that of both. */
    n_1103: { type: byte; equips: PlayerEquipInfo[] | null; power: long };
    n_1106: { gridBuyCount: int };
  }
}
