import type { BonusData } from './item.ts';
import type { int } from './wire.ts';

/** A slot of the turntable. */
export interface TurnSlot {
  /** Row of the table `lottery`. */
  id: int;
  /** 1 once it was won. */
  receive: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the tower's state. */
    c_2701(): void;
    /** Claims the day's reward: 0 as it is, 1 with diamonds. */
    c_2703(kind: int): void;
    /** Asks for the turntable. */
    c_2705(): void;
    /** Spins the turntable. */
    c_2707(): void;
    /** Cheers before the next blows: 0 with a potion, 1 with jewels. */
    c_2713(kind: int): void;
    /** Fights for the next floor. */
    c_2715(): void;
    /** Whether the next floor follows at once after a victory: 1 on, 0 off. */
    c_2716(on: int): void;
    /** Enters the tower at the next floor. */
    c_2762(): void;
  }

  interface Answers {
    /** The highest floor cleared, and the one that comes next. */
    n_2706: { curLvl: int; kstz: int };
    /** A fight starts against the unit `bossId`. */
    n_2710: { bossId: long; portId: int; endTime: long };
    /** `win` is 0 for lost, 1 or 2 for won, 3 where the rewards drop on the map. */
    n_2711: { win: int; rewards: BonusData[] | null };
    /** The day's reward: 0 nothing yet, 1 claimable, 2 claimed. */
    n_2741: { status: int };
    n_2747: { turns: TurnSlot[] | null; turnCount: int };
    /** A spin has won the slot `index`; the turntable is as it is afterwards. */
    n_2748: { index: int; turns: TurnSlot[] | null; turnCount: int; rewards: BonusData[] | null };
    /** Cheers used today, and the percentage that they add to the attack. */
    n_2749: { cheerCount: int; effect: int };
    /** The switch that starts the next floor at once: whether the player has it, and whether it is on. */
    n_2758: { openFast: int; isOpenFast: int };
  }
}
