import type { BonusData } from './item.ts';
import type { int, long } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** The next floor. */
    c_2715(): void;
  }

  interface Answers {
    /** The highest floor cleared. */
    n_2706: { curLvl: int };
    /** A fight starts against the unit `bossId`. */
    n_2710: { bossId: long; portId: int; endTime: long };
    /** `win` is 0 for lost, 1 or 2 for won, 3 where the rewards drop on the map. */
    n_2711: { win: int; rewards: BonusData[] | null };
  }
}
