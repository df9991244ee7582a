import type { BonusData } from './item.ts';
import type { byte, int, short } from './wire.ts';

export interface ThunderEquipVo {
  /** 0 for none. */
  id: int;
  star: short;
}
/** A piece in the bag. */
export interface ThunderBoxVo {
  index: int;
  equip: ThunderEquipVo | null;
}
/** A slot of one set. Energy and extraction stay with the slot, whatever is worn in it. */
export interface ThunderWearVo {
  type: byte;
  equip: ThunderEquipVo | null;
  energy: short;
  extractLv: short;
}
/** The slots of one part, one for each set that has this part. */
export interface ThunderPosVo {
  pos: byte;
  set: ThunderWearVo[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Wears pieces of the bag. */
    c_9803(parts: byte[], ids: int[], stars: short[]): void;
    /** Resolves pieces of the bag. */
    c_9806(indexes: int[]): void;
    /** Raises a worn piece by a star. */
    c_9808(part: byte, type: byte): void;
    /** Raises a slot's energy by a level. */
    c_9809(part: byte, type: byte): void;
    /** Raises a slot's extraction by a level. */
    c_9810(part: byte, type: byte): void;
    /** Chooses the set for the battlefield. */
    c_9811(type: byte): void;
  }
  interface Answers {
    /** `type` is the set for the battlefield, 0 for none. */
    n_9801: { boxes: ThunderBoxVo[] | null; wears: ThunderPosVo[] | null; type: byte };
    /** Slots that have changed. */
    n_9802: { wears: ThunderPosVo[] | null };
    /** Pieces that have come into the bag, and the indexes of those that have left it. */
    n_9804: { boxes: ThunderBoxVo[] | null; removed: int[] };
    /** The materials that resolving has given. */
    n_9807: { rewards: BonusData[] | null };
    n_9812: { type: byte };
  }
}
