import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const GOD_MAZE_RED = 350;
/** Its activity. */
export const GODDESS_MAZE = 'GoddessMaze';

export const MazeType = {
  monster: 1,
  pack: 2,
  boss: 3,
  chest: 4,
  treasure: 5,
  spring: 6,
  shop: 7,
  invitation: 8,
  goddess: 9,
  revival: 10,
  ambush: 11,
} as const;
export const MazeStatus = { open: 0, talent: 1, done: 2 } as const;

export const MazeCoin = {
  explored: 59,
  blood: 64,
  revival: 65,
  silver: 70,
  crystal: 71,
  emblem: 72,
  points: 88,
} as const;

export const MazeCommon = {
  /** The costs of revivals one after another, and how many there are. */
  revivalCosts: 1956,
  revivals: 1957,
  /** What attack, levels and stars are worth in the maze: HP, ATT and DEF. */
  perAttack: 1958,
  perLevel: 1959,
  perStar: 1960,
  /** What the spring restores, from and to, in ten-thousandths. */
  spring: 1969,
  /** Star and level of those who join. */
  joined: 1970,
  /** What the last guard of a maze leaves. */
  breakthrough: 1971,
} as const;

/** The card that lifts the limit of revivals. */
export const FREE_REVIVALS = 1;
/** Places of a team, and the player's teams. */
export const [TEAM_PLACES, TEAMS] = [3, 2];

/** A place of the map. */
export interface MazeCellRow extends Row {
  readonly floor: number;
  /** Where the way goes on: "12,13". */
  readonly follow: string;
}
export interface MazeTalentRow extends Row {
  /** With up to four placeholders for the numbers in `ratio`. */
  readonly des: string;
  readonly ratio?: string;
  readonly buffId?: number;
  readonly skillId?: number;
  /** The state that fights show. */
  readonly buffShow?: number;
  readonly icon: string;
  /** Its quality. */
  readonly bossTalent: number;
  /** The part in fights that a goddess must have for it. */
  readonly godnessType?: number;
}
export interface MazeArmRow extends Row {
  readonly name: string;
  readonly godnessId: number;
  readonly quality: number;
  readonly icon: string;
  readonly desc: string;
  /** What it adds to her. */
  readonly port: string;
}
export interface MazeRankRow extends Row {
  readonly day: number;
  readonly order: number;
  /** The least value that holds the place. */
  readonly limit: number;
  readonly reward: string;
}
/** What merchants on the way have. */
export interface MazeGoodsRow extends Row {
  readonly item: string;
  readonly cost: Pair;
  /** In tenths of the price; 0 for none. */
  readonly discount: number;
}
export interface MazeCircleRow extends Row {
  readonly name: string;
  readonly icon: string;
  /** The cost of each level. */
  readonly cost: readonly Pair[];
  /** What a level adds, as "ATT:500" in ten-thousandths. */
  readonly prop: string;
  readonly maxLevel: number;
}
export interface MazeCardRow extends Row {
  readonly name: string;
  readonly nameRes: string;
  /** Its order. */
  readonly price: number;
  readonly portReward: string;
  readonly talentId: number;
  readonly monsterId: number;
  readonly showRes: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    godnessMazeMap2: MazeCellRow;
    godnessMazeTalent: MazeTalentRow;
    godnessMazeArms: MazeArmRow;
    godnessMazeRank: MazeRankRow;
    godnessMazeGoods: MazeGoodsRow;
    godnessMazeCircle: MazeCircleRow;
    godnessMazeCard: MazeCardRow;
  }
}
