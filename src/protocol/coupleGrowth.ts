import type { WedRing } from './marriage.ts';
import type { int } from './wire.ts';

export interface PledgeLevel {
  /** Row of `marriagePledge`. */
  id: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Upgrades the ring with `count` of its items. */
    c_8521(count: int): void;
    /** Buys a better ring for the player himself. */
    c_8522(ringId: int): void;
    /** Buys a ring for the partner. */
    c_8523(ringId: int): void;
    /** Activates or upgrades a vow. */
    c_8571(pledgeId: int): void;
  }

  interface Answers {
    /** The player's ring was upgraded. */
    n_8524: { ring: WedRing | null };
    /** One of the partners has another ring. */
    n_8529: { ring: WedRing | null; targetRing: WedRing | null; sendRingIds: int[] };
    n_8572: { pledges: PledgeLevel[] | null };
  }
}
