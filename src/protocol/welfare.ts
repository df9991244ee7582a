import type { BonusData } from './item.ts';

declare module './wire.ts' {
  interface Requests {
    /** Claims an online gift. */
    c_4302(rowId: int): void;
    /** Claims the gift of a login day. */
    c_4304(rowId: int): void;
    /** Signs today's day, or a missed one for a price. */
    c_4306(rowId: int): void;
    /** Claims a box for signed days. */
    c_4307(rowId: int): void;
    /** Claims the box of a weekday. */
    c_4309(rowId: int): void;
    /** Redeems a code; what it brings comes by mail. */
    c_4501(code: text): void;
    /** Claims the gift that comes with the preview of a feature. */
    c_9401(rowId: int): void;
  }

  interface Answers {
    /**
     * The number of login days, today's milliseconds in the game, and the online gifts claimed today. Answers `c_4302`.
     */
    n_4301: { onlineDay: int; surOnlineTime: long; claimedIds: int[] };
    /** The sign-in's present cycle: 1 for each signed day, and the boxes claimed. Answers `c_4306` and `c_4307`. */
    n_4303: { signInfo: byte[]; rewardedIds: int[] };
    /**
     * The login gifts claimed, and the login day on which the first seven were complete. Answers `c_4304`, then with
     * the rewards in `bonus`.
     */
    n_4305: { rewardedIds: int[]; rewardDay7OnlineDay: int; bonus: BonusData[] | null };
    /** The boxes claimed this week, and the weekdays on which the player was in the game. Answers `c_4309`. */
    n_4308: { isOpen: byte; loginDays: int[]; claimedIds: int[] };
    /** The previews whose gifts were claimed. Answers `c_9401`. */
    n_9402: { claimedIds: int[] };
  }
}
