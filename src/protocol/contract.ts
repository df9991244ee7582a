import type { int } from './wire.ts';

/** The chapters of a goddess's story that are unlocked, from 0 on. */
export interface GodStoryInfo {
  configId: int;
  storys: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a bond. */
    c_1415(bondId: int): void;
    /** Unlocks a chapter of her story, from 0 on. */
    c_1432(goddessId: int, chapter: int): void;
    /** Raises the contract by a level. */
    c_1457(): void;
    /** Activates an entrance, and wears one; 0 for none. */
    c_1473(entranceId: int): void;
    c_1474(entranceId: int): void;
  }

  interface Answers {
    /** The active bonds after a login, and those that were just activated. */
    n_1416: { bondage: int[] };
    n_1426: { bondageIds: int[] };

    /** The stories of all goddesses, and that of one. */
    n_1431: { storyList: GodStoryInfo[] | null };
    n_1433: { storyList: GodStoryInfo | null };

    /** The active entrances and the worn one: after a login, and as each changes. */
    n_1449: { entrances: int[]; wearId: int };
    n_1451: { entrances: int[] };
    n_1453: { wearId: int };

    /** The level of the contract after a login, and when it has risen. */
    n_1454: { contractLv: int };
    n_1458: { contractLv: int };
  }
}
