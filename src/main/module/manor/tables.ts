import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface ManorBuildRow extends Row {
  /** The building's yield in an hour; the hall yields nothing. */
  readonly reward: readonly Pair[];
  /** The picture of its name, without the ending. */
  readonly title: string;
  /** The conditions under which it is built. */
  readonly open: readonly KVData[];
}

export interface ManorPostRow extends Row {
  /** The id of the post's building. */
  readonly jzid: number;
  /** The post's number in its building, from 1. */
  readonly kwid: number;
  /** The price of the post; empty if it can't be bought. */
  readonly cost: readonly Pair[];
  /** The peerage that unlocks it for free. */
  readonly need: number;
  /** The types of goddesses who may work there: "1,2". */
  readonly godType: string;
  /** The lowest quality of these goddesses. */
  readonly quality: number;
}

/** The bonus that a goddess of these levels gives. */
export interface ManorBonusRow extends Row {
  /** 1 in the hall, for all buildings; 2 in another building. */
  readonly type: number;
  readonly level: readonly [first: number, last: number];
  /** Hundredths of a percent. */
  readonly add: number;
  /** Seconds by which the yield accumulates longer. */
  readonly time: number;
}

/** The income of a peerage in an hour. */
export interface ManorPeerageRow extends Row {
  readonly level: number;
  readonly showreward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    manorbuild: ManorBuildRow;
    manorpost: ManorPostRow;
    manorbonus: ManorBonusRow;
    manorpeerage: ManorPeerageRow;
  }
}

export const MANOR_RED = 2411;
export const HALL = 1;
export const BonusType = { hall: 1, other: 2 } as const;

/** Rows of `common`. */
export const ManorConstant = {
  /** Seconds until the yield is full. */
  full: 7316,
  /** Seconds of yield that an instant collection gives. */
  atOnce: 7318,
  /** Seconds of yield that the player's very first instant collection gives. */
  firstAtOnce: 7322,
  /** How many instant collections the player can pay per day. */
  mostPaid: 7320,
  /** The prices of instant collections. */
  prices: 7321,
  /** Diamonds that each dispatched goddess adds to that price. */
  perGoddess: 7323,
} as const;
