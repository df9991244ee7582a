import type { PlayerEquipInfo } from './equip.ts';
import type { byte, int } from './wire.ts';

/** One of the hero's three clones. A clone's experience is a currency. */
export interface CloneInfo {
  /** 1 to 3. */
  type: byte;
  level: int;
  /** The level of the clone's skill; 0 until it is learnt. */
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
    /** Puts the best equipment in the bag on a clone. */
    c_9353(type: int): void;
    /** Buys and uses an essence, or gives up a level of the hero for it. `id` is its row of `bilocationShop`. */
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
    /** All essences that were used today. */
    n_9352: { infos: CloneEssenceInfo[] | null };
  }
}
