import type { byte, int, long } from './wire.ts';

export interface HouseBossInfo {
  isBossOpen: byte;
  /** Server time from which a fallen one may return. */
  bossAliveTime: long;
  bossHp: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Goes to the boss of a house. */
    c_9168(ownerId: long): void;
    /** Invites: 3 after a share, 4 one friend. */
    c_9170(kind: int, playerIds: long[]): void;
    /** Buys strikes. */
    c_9176(count: int): void;
  }

  interface Answers {
    /** The boss in the shown house of another server has been hurt. */
    n_9185: { bossInfo: HouseBossInfo | null };
  }
}
