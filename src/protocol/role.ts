import type { PlayerEquipInfo } from './equip.ts';
import type { byte, int } from './wire.ts';

/** A second self of the character, one of three. Its experience is a currency. */
export interface CloneInfo {
  /** 1 to 3. */
  type: byte;
  level: int;
  /** 0 until its skill is learnt. */
  skillLv: int;
  equipInfo: PlayerEquipInfo[] | null;
}

/** How often an essence was used today. */
export interface CloneEssenceInfo {
  itemId: int;
  buyTimes: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Puts the best pieces of the bag on a clone. */
    c_9353(type: int): void;
    /** Buys and uses essences, or trades levels for them, by the row of their shop. */
    c_9355(id: int, count: int): void;
    /** Wins a clone. */
    c_9357(type: int): void;
    /** Raises a clone that has the experience for it. */
    c_9358(type: int): void;
    /** Uses essences. */
    c_9360(itemId: int, count: int): void;
    /** Raises a clone's skill. */
    c_9359(type: int): void;
  }

  interface Answers {
    /** Clones that have changed; after a login all of them. */
    n_9351: { clones: CloneInfo[] | null };
    /** All that were used today. */
    n_9352: { infos: CloneEssenceInfo[] | null };
  }
}
