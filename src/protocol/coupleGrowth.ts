import type { WedRing } from './marriage.ts';
import type { int } from './wire.ts';

export interface PledgeLevel {
  /** Row of `marriagePledge`. */
  id: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Raises the ring with so many of its items. */
    c_8521(count: int): void;
    /** Takes a better ring. */
    c_8522(ringId: int): void;
    /** Gives a ring to the partner. */
    c_8523(ringId: int): void;
    /** Activates a vow, or raises it. */
    c_8571(pledgeId: int): void;
  }

  interface Answers {
    /** The ring was raised. */
    n_8524: { ring: WedRing | null };
    /** One of the two has another ring. */
    n_8529: { ring: WedRing | null; targetRing: WedRing | null; sendRingIds: int[] };
    n_8572: { pledges: PledgeLevel[] | null };
  }
}
