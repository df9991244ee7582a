import type { Row } from '#core/tables/Table';

/** A division of the arena. */
export interface LadderRow extends Row {
  readonly name: string;
  readonly icon: string;
  readonly stages?: number;
  /** How many stars a stage has. */
  readonly stars: number;
  readonly reward?: readonly string[];
  /** The stage of each entry of `reward`, as the key. */
  readonly rewardID?: readonly { readonly key: number; readonly value: number }[];
  /** On the last row: the place as the key, its reward as the value. */
  readonly rankReward?: readonly LadderRankReward[];
}
export interface LadderRankReward {
  readonly key: number;
  readonly value: string;
}
/** The daily reward for a range of places in the ranking of encounters. */
export interface MeetRankRow extends Row {
  readonly rank: readonly [first: number, last: number];
  readonly reward: string;
}
/** A kind of revenge; the row's id is the module in which the player was beaten. */
export interface RevengeKindRow extends Row {
  readonly name: string;
  readonly reward: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    ladder: LadderRow;
    meetRank: MeetRankRow;
    revengeKind: RevengeKindRow;
  }
}

export const PvpRed = { hub: 124, arena: 65, encounter: 127 } as const;
/** Rows of `common`. */
export const PvpConst = { searchPrice: 853, fightPrice: 3301 } as const;
export const POTION = 1025;
