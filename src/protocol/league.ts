import type { BattleReport } from './battle.ts';
import type { BonusData } from './item.ts';
import type { SceneStand } from './scene.ts';
import type { int, long, text } from './wire.ts';

// The weekly league of the goddesses, with bets on its matches. `day` is the weekday, `group` the round.

export interface LeaguePlayer {
  id: long;
  name: text;
  /** The level plus 1000 for each job stage. */
  level: int;
  sex: int;
  head: int;
  headFrame: int;
  clothes: int;
  fClothes: int;
  wingId: int;
  weapon: int;
  powerNum: long;
  showStand: SceneStand | null;
  /** The place in the final ranking; 0 in other messages. */
  rank: int;
}
export interface LeagueFight {
  day: int;
  group: int;
  /** The number of the match in its round. In lists of pairings, the last match that has begun. */
  count: int;
  att: LeaguePlayer | null;
  def: LeaguePlayer | null;
  /** The winner; 0 until the match is decided. */
  winId: long;
  /** The number of bets on each side. */
  attBets: int;
  defBets: int;
}
/** A place in a team (`key`), and its goddess (`value`). */
export interface LeagueMember {
  key: int;
  value: int;
}
export interface LeagueTeam {
  teamId: int;
  info: LeagueMember[] | null;
}
export interface LeagueGoddess {
  id: int;
  power: long;
}
export interface LeagueBet {
  day: int;
  group: int;
  playerId: long;
  betType: int;
}
/** A row of the shop (`key`), and how often it was bought this week (`value`). */
export interface LeaguePurchase {
  key: int;
  value: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Signs up for the week. */
    c_12502(): void;
    /** Saves the teams: the goddesses of each place, team by team; 0 leaves a place empty. */
    c_12503(goddessIds: int[]): void;
    /** Requests the player's matches of the week. */
    c_12505(): void;
    /** Requests the pairings of a round. */
    c_12507(day: int, group: int): void;
    /** Bets on one player of a pairing; `betType` is the stake, 1 to 3. */
    c_12509(day: int, groupId: int, betPlayerId: long, betType: int): void;
    /** Requests the results of a round. */
    c_12510(day: int, groupId: int): void;
    /** Requests the teams of a player. */
    c_12512(playerId: long): void;
    /** Requests the replay of match `count` of a round. */
    c_12514(playerId: long, day: int, group: int, count: int): void;
    /** Requests the final ranking. */
    c_12516(): void;
    /** Requests how often each row of the shop was bought. */
    c_12518(): void;
    /** Buys from the league's shop. */
    c_12520(id: int, count: int): void;
  }
  interface Answers {
    /** Sign-up, coins and teams. */
    n_12501: { apply: byte; coin: long; updateCount: int; teamInfo: LeagueTeam[] | null };
    /** The player's matches of today with the next one, those of the week that are over, and last week's ranking. */
    n_12506: {
      today: LeagueFight[] | null;
      week: LeagueFight[] | null;
      ranks: LeaguePlayer[] | null;
      isOut: byte;
    };
    /** The pairings of the round that can be bet on, and all bets of the week. */
    n_12508: { fights: LeagueFight[] | null; bets: LeagueBet[] | null };
    n_12511: { fights: LeagueFight[] | null; bets: LeagueBet[] | null };
    n_12513: { playerId: long; teamInfo: LeagueTeam[] | null; godsInfo: LeagueGoddess[] | null };
    n_12515: { fightReport: BattleReport | null };
    n_12517: { ranks: LeaguePlayer[] | null };
    n_12519: { infos: LeaguePurchase[] | null };
    n_12521: { infos: LeaguePurchase[] | null; rewards: BonusData[] | null };
  }
}
