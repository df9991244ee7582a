import type { byte, int, long, text } from './wire.ts';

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
    /** Holds a banquet of a level, with these dishes and special guests. */
    c_9157(level: int, dishIds: int[], guestIds: long[]): void;
    /** Calls the special guests to the banquet that runs. */
    c_9158(): void;
  }

  interface Answers {
    /** The player's dishes: all of them, or those that have changed. */
    n_9151: { dish: DishCount[] | null };
    /** How often the player has held banquets today, and got something at one. */
    n_9152: { todayHoldTimes: int; todayRewardTimes: int };
    /** All invitations that hold. */
    n_9153: { invitations: BanquetInvitation[] | null };
    /** The banquet in a house. */
    n_9156: {
      /** Whose house it is. */
      playerId: long;
      banquetLv: int;
      isInBanquet: byte;
      endTime: long;
      dish: DishCount[] | null;
      invites: BanquetGuest[] | null;
      housekeeper: BanquetKeeper[] | null;
    };
  }
}
