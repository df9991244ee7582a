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
    /** `c_1473` activates an entrance, `c_1474` wears one; 0 for none. */
    c_1473(entranceId: int): void;
    c_1474(entranceId: int): void;
  }

  interface Answers {
    /** `n_1416` has the active bonds after a login, `n_1426` those that were just activated. */
    n_1416: { bondage: int[] };
    n_1426: { bondageIds: int[] };

    /** `n_1431` has the stories of all goddesses, `n_1433` that of one. */
    n_1431: { storyList: GodStoryInfo[] | null };
    n_1433: { storyList: GodStoryInfo | null };

    /** `n_1449` has the active entrances and the worn one after a login, `n_1451` and `n_1453` their changes. */
    n_1449: { entrances: int[]; wearId: int };
    n_1451: { entrances: int[] };
    n_1453: { wearId: int };

    /** The level of the contract: `n_1454` after a login, `n_1458` when it has risen. */
    n_1454: { contractLv: int };
    n_1458: { contractLv: int };
  }
}
