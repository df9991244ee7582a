import type { int } from './wire.ts';

/** The unlocked chapters of a goddess's story, counted from 0. */
export interface GodStoryInfo {
  configId: int;
  storys: int[];
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a bond. */
    c_1415(bondId: int): void;
    /** Unlocks a chapter of a goddess's story, counted from 0. */
    c_1432(goddessId: int, chapter: int): void;
    /** Raises the contract by a level. */
    c_1457(): void;
    /** Activates an entrance. */
    c_1473(entranceId: int): void;
    /** Wears an entrance; 0 for none. */
    c_1474(entranceId: int): void;
  }

  interface Answers {
    /** After a login: all active bonds. */
    n_1416: { bondage: int[] };
    /** Bonds that were just activated. */
    n_1426: { bondageIds: int[] };

    /** The stories of all goddesses. */
    n_1431: { storyList: GodStoryInfo[] | null };
    /** The story of one goddess. */
    n_1433: { storyList: GodStoryInfo | null };

    /** After a login: the active entrances and the worn one. */
    n_1449: { entrances: int[]; wearId: int };
    /** The active entrances have changed. */
    n_1451: { entrances: int[] };
    /** The player wears another entrance. */
    n_1453: { wearId: int };

    /** After a login: the level of the contract. */
    n_1454: { contractLv: int };
    /** The level of the contract has risen. */
    n_1458: { contractLv: int };
  }
}
