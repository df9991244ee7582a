import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const LEAGUE_COIN = 87;
/** The red dot of the button with the bets. */
export const GUESS_RED = 436;
export const TEAMS = 3;
export const PLACES = 3;

/** The time for the sign-up on Monday, as "8:00". */
export interface LeagueFightTimerRow extends Row {
  readonly startTime1: string;
  readonly endTime1: string;
}
/** The time in which a round can be bet on, and the smallest stake. */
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
  /** The weekly limit. */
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

/**
 * The rows of `crossCommon` after this one have the stakes 1 to 3, as "87:2": coin and multiple of the smallest stake.
 */
const STAKES = 6301;
export const multipleOf = (stake: number): number =>
  Number(config.crossCommon.get(STAKES + stake)?.value.split(':')[1]) || 0;

export const betRow = (day: number, group: number): LeagueBetRow | undefined =>
  config.leagueBet.getCfgByProp(['day', 'group'], [day, group]);

export const placesOf = ({ rank }: LeagueRankRewardRow): readonly [first: number, last: number] => {
  const [first = 0, last = first] = rank.replace(/[[\]]/g, '').split(',').map(Number);
  return [first, last];
};
