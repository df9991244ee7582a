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

declare module './wire.ts' {
  interface Answers {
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
