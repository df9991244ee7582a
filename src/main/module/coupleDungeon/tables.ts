import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const CoupleReward = { kill: 1, rating: 2 } as const;
/** A reward in the couple's dungeon: for each kill, or for a rating. */
export interface CoupleRewardRow extends Row {
  readonly type: number;
  readonly reward: readonly Pair[];
  /** Kills that the rating needs. */
  readonly needs?: number;
  /** The rating; 1 is the best. */
  readonly level?: number;
}
export type RatingRow = CoupleRewardRow & Required<Pick<CoupleRewardRow, 'needs' | 'level'>>;

declare module '#core/tables/config' {
  interface ConfigRows {
    marriagerlReward: CoupleRewardRow;
  }
}

export const COUPLE_RED = 237;
export const TICKET = 46;
/** Rows of `common`. */
export const CoupleConst = { tickets: 141, buys: 142, price: 143, preview: 144 } as const;
/** The number that stands for "no rating". */
export const UNRATED = 7;
export const ratingIcon = (level: number): string => `lacj_icon_${level}_png`;
