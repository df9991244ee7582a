import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const GOD_MAZE_RED = 350;
/** The kind of the maze's activity. */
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
  /** The prices of the first, second, … revival. */
  revivalCosts: 1956,
  /** The number of revivals allowed. */
  revivals: 1957,
  /** HP, ATT and DEF for each point of attack, each level and each star. */
  perAttack: 1958,
  perLevel: 1959,
  perStar: 1960,
  /** The least and the most that a spring restores, in parts of 10,000. */
  spring: 1969,
  /** Star and level of goddesses who join in the maze. */
  joined: 1970,
  /** The reward for the last enemy of a maze. */
  breakthrough: 1971,
} as const;

/** The value in the player's `privilege` list that lifts the limit of revivals. The privilege card gives it. */
export const FREE_REVIVALS = 1;
/** The player has two teams of three. */
export const [TEAM_PLACES, TEAMS] = [3, 2];

/** A place on the map. */
export interface MazeCellRow extends Row {
  readonly floor: number;
  /** The places that can be reached from here: "12,13". */
  readonly follow: string;
}
export interface MazeTalentRow extends Row {
  /** The description, with up to four placeholders for the numbers in `ratio`. */
  readonly des: string;
  readonly ratio?: string;
  readonly buffId?: number;
  readonly skillId?: number;
  /** The buff that is shown in fights. */
  readonly buffShow?: number;
  readonly icon: string;
  /** The talent's quality. */
  readonly bossTalent: number;
  /** The type that a goddess must have to profit from the talent. */
  readonly godnessType?: number;
}
export interface MazeArmRow extends Row {
  readonly name: string;
  readonly godnessId: number;
  readonly quality: number;
  readonly icon: string;
  readonly desc: string;
  /** The attributes that the weapon gives to the goddess. */
  readonly port: string;
}
export interface MazeRankRow extends Row {
  readonly day: number;
  readonly order: number;
  /** Exploration points that the place requires. */
  readonly limit: number;
  readonly reward: string;
}
/** The goods of merchants in the maze. */
export interface MazeGoodsRow extends Row {
  readonly item: string;
  readonly cost: Pair;
  /** The discounted price in tenths of the full one; 0 without a discount. */
  readonly discount: number;
}
export interface MazeCircleRow extends Row {
  readonly name: string;
  readonly icon: string;
  /** The cost of each level. */
  readonly cost: readonly Pair[];
  /** The attribute that each level adds, in parts of 10,000: "ATT:500". */
  readonly prop: string;
  readonly maxLevel: number;
}
export interface MazeCardRow extends Row {
  readonly name: string;
  readonly nameRes: string;
  /** The id of the order that buys the card. */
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
