import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const CoupleReward = { kill: 1, rating: 2 } as const;
/** What a couple gets in its dungeon: for each kill, and for the ratings that so many kills reach. */
export interface CoupleRewardRow extends Row {
  readonly type: number;
  /** The reward of a rating, which often has something more. */
  readonly reward: readonly Pair[];
  readonly needs?: number;
  /** 1 is the best. */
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
/** The rating of a run that has earned none. */
export const UNRATED = 7;
export const ratingIcon = (level: number): string => `lacj_icon_${level}_png`;
