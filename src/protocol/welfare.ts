import type { BonusData } from './item.ts';
import type { byte, int, long, text } from './wire.ts';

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
    /** Takes the gift that comes with the preview of a feature. */
    c_9401(rowId: int): void;
  }

  interface Answers {
    /** The login days, and today's time in the game with the gifts claimed for it. Answers `c_4302`. */
    n_4301: { onlineDay: int; surOnlineTime: long; claimedIds: int[] };
    /** The present cycle of the sign-in, day by day, and the boxes claimed in it. Answers `c_4306` and `c_4307`. */
    n_4303: { signInfo: byte[]; rewardedIds: int[] };
    /** Answers `c_4304`; then with what the player has got. The second number is the day of the first seven's end. */
    n_4305: { rewardedIds: int[]; rewardDay7OnlineDay: int; bonus: BonusData[] | null };
    /** This week's boxes, and the weekdays on which the player was there. Answers `c_4309`. */
    n_4308: { isOpen: byte; loginDays: int[]; claimedIds: int[] };
    /** The previews whose gifts are taken. Answers `c_9401`. */
    n_9402: { claimedIds: int[] };
  }
}
