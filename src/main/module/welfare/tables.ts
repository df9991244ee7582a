import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** What the rows of the welfare table are for. */
export const welfType = { WelfDaily: 1, WelfDailyBox: 2, Online: 3, LoginDay: 4, WeekDay: 5 } as const;

export interface WelfareRow extends Row {
  readonly type: number;
  /** A day of the cycle, a number of signed days, minutes in the game, a login day, a weekday: by type. */
  readonly condition: number;
  readonly reward: readonly Pair[];
  /** Sign-in: the VIP level from which the day counts double; 0 for none. */
  readonly vipLv?: number;
  /** Login days: the picture on the box, without its ending. Before a colon stands an item to advertise. */
  readonly showImage?: string;
}

/** Advertises the next feature that the player will unlock. */
export interface PreviewRow extends Row {
  /** Shown until all of these hold. */
  readonly openParam: readonly Condition[];
  /** 0: without a tab. */
  readonly switch: number;
  /** Its picture, without the ending "_jpg". */
  readonly bg: string;
  /** What the feature will bring. */
  readonly rewards: readonly Pair[];
  /** A gift for now, once. */
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    welfare: WelfareRow;
    welfarePreview: PreviewRow;
  }
}

/** Item and count for a missed day. */
export const MAKE_UP_COST = 1500;
