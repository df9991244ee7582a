import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const LEAGUE_COIN = 87;
/** Marks the button of the guesses. */
export const GUESS_RED = 436;
export const TEAMS = 3;
export const PLACES = 3;

/** When the players sign up on Monday: "8:00". */
export interface LeagueFightTimerRow extends Row {
  readonly startTime1: string;
  readonly endTime1: string;
}
/** When a round can be bet on, and the smallest stake. */
export interface LeagueBetRow extends Row {
  readonly day: number;
  readonly group: number;
  readonly startTime: string;
  readonly endTime: string;
  readonly base: number | string;
}
export interface LeagueRankRewardRow extends Row {
  /** First and last place: "[4,8]". */
  readonly rank: string;
  readonly reward: string | readonly Pair[];
}
export interface LeagueShopRow extends Row {
  readonly reward: readonly Pair[];
  readonly cost: readonly Pair[];
  /** Pieces that can be bought in a week. */
  readonly buyNum: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    leagueFightTimer: LeagueFightTimerRow;
    leagueBet: LeagueBetRow;
    leagueRankReward: LeagueRankRewardRow;
    leagueShop: LeagueShopRow;
  }
}

/** Before this row of `crossCommon` come those of the three stakes: "87:2", of which the second is the multiple. */
const STAKES = 6301;
export const multipleOf = (stake: number): number =>
  Number(config.crossCommon.get(STAKES + stake)?.value.split(':')[1]) || 0;

export const betRow = (day: number, group: number): LeagueBetRow | undefined =>
  config.leagueBet.getCfgByProp(['day', 'group'], [day, group]);

export const placesOf = ({ rank }: LeagueRankRewardRow): readonly [first: number, last: number] => {
  const [first = 0, last = first] = rank.replace(/[[\]]/g, '').split(',').map(Number);
  return [first, last];
};
