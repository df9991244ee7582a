import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

export interface DishCount {
  id: int;
  count: int;
}

export interface BanquetGuest {
  id: long;
  name: text;
  head: int;
  headFrame: int;
}

export interface BanquetKeeper {
  /** Row of `marriageHome`. */
  id: int;
}

/** A banquet to which the player is invited. */
export interface BanquetInvitation {
  holderId: long;
  holderName: text;
  banquetLv: int;
  endTime: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Holds a banquet. */
    c_9157(level: int, dishIds: int[], guestIds: long[]): void;
    /** Calls the special guests to the present banquet. */
    c_9158(): void;
  }

  interface Answers {
    /** The player's dishes: all of them, or those that have changed. */
    n_9151: { dish: DishCount[] | null };
    /** How often the player has held a banquet today, and how often he has got a reward at one. */
    n_9152: { todayHoldTimes: int; todayRewardTimes: int };
    /** All valid invitations. */
    n_9153: { invitations: BanquetInvitation[] | null };
    /** The banquet in a house. */
    n_9156: {
      /** The owner of the house. */
      playerId: long;
      banquetLv: int;
      isInBanquet: byte;
      endTime: long;
      dish: DishCount[] | null;
      invites: BanquetGuest[] | null;
      housekeeper: BanquetKeeper[] | null;
    };
    /** What the player has got for the dishes of a banquet, as its host or as a special guest. */
    n_9159: { rewards: BonusData[] | null };
  }
}
