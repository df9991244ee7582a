import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The `type` of rows in the table `welfare`. */
export const welfType = { WelfDaily: 1, WelfDailyBox: 2, Online: 3, LoginDay: 4, WeekDay: 5 } as const;

export interface WelfareRow extends Row {
  readonly type: number;
  /** Depends on `type`: a day of the cycle, a number of signed days, minutes in the game, a login day, a weekday. */
  readonly condition: number;
  readonly reward: readonly Pair[];
  /** Sign-in: the VIP level from which the day counts double; 0 for none. */
  readonly vipLv?: number;
  /** Login days: the picture on the box, without its ending. "item:picture" also names an item to advertise. */
  readonly showImage?: string;
}

/** Advertises the next feature that the player will unlock. */
export interface PreviewRow extends Row {
  /** The feature's module. The preview is shown until the player has unlocked it. */
  readonly moduleId: number;
  /** 0 hides the tab. */
  readonly switch: number;
  /** The background's name, without the ending "_jpg". */
  readonly bg: string;
  /** What the player can win in that feature. */
  readonly rewards: readonly Pair[];
  /** The gift that comes with the preview. The player can claim it once. */
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    welfare: WelfareRow;
    welfarePreview: PreviewRow;
  }
}

/** Row of the table `common` with the price of signing a missed day. */
export const MAKE_UP_COST = 1500;
