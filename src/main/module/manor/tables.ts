import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export interface ManorBuildRow extends Row {
  /** What it yields in an hour; the hall yields nothing. */
  readonly reward: readonly Pair[];
  /** The picture of its name, without the ending. */
  readonly title: string;
  readonly open: readonly KVData[];
}

export interface ManorPostRow extends Row {
  /** Its building, and its number there. */
  readonly jzid: number;
  readonly kwid: number;
  /** What opens it at once; empty where only the peerage does. */
  readonly cost: readonly Pair[];
  /** The peerage that opens it. */
  readonly need: number;
  /** The goddesses who may go there: their types, and the lowest quality. */
  readonly godType: string;
  readonly quality: number;
}

/** What a goddess of these levels adds. */
export interface ManorBonusRow extends Row {
  /** 1 in the hall, for all buildings; 2 in another building. */
  readonly type: number;
  readonly level: readonly [first: number, last: number];
  /** Hundredths of a percent. */
  readonly add: number;
  /** Seconds by which the yield accumulates longer. */
  readonly time: number;
}

/** What a peerage yields in an hour. */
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
  /** Seconds of yield that a collection at once gives, and the very first one. */
  atOnce: 7318,
  firstAtOnce: 7322,
  /** How many may be paid for in a day, and what each costs. */
  mostPaid: 7320,
  prices: 7321,
  /** Diamonds that each dispatched goddess adds to that price. */
  perGoddess: 7323,
} as const;
