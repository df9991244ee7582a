import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface SpecialGiftRow extends Row {
  readonly type: number;
  readonly name: string;
  /** The announcement: {0} is the sender; {1} and {2} depend on the type. */
  readonly des: string;
  /** Minutes for which the gift can be claimed. */
  readonly times: number;
  /** The number of shares. */
  readonly giftNum: number;
  /** How many gifts of this type a player can claim a day. */
  readonly limit: number;
  /** The largest possible share. */
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    specialGift: SpecialGiftRow;
  }
}

/** What a gift was shared for. Each type has one row in `specialGift`, only `sub` has several. */
export const GiftType = { amount: 3, goddess: 4, item: 5, stage: 6, sub: 7, rareGoddess: 8 } as const;
/** Rows of `sysMSG`. */
export const GiftRefusal = { limit: 11_070, over: 11_071, empty: 11_072, claimed: 11_073 } as const;
export const Operate = { added: 1, updated: 2, withdrawn: 3 } as const;
