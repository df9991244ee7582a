import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export interface WarRewardRow extends Row {
  /** One of the numbers of `WarReward`. */
  readonly type: number;
  readonly reward: readonly KVData[];
  /** The rewards that screens show for the domain's owner. */
  readonly uiShow?: readonly KVData[];
  /** First and last place: "4,10". */
  readonly rank?: string;
  /** The number of a score reward, from 1. */
  readonly stage?: number;
  /** The score that earns it. */
  readonly point?: number;
}

export interface WarFlagRow extends Row {
  readonly monsterId: number;
  /** The flag's type, from 1 to 3. A higher type earns more. */
  readonly type: number;
  /** 1 for the local war, 2 for the cross-server war. */
  readonly jehadType: number;
  /** The flag's place on the map: "x:y". */
  readonly coorZq: string;
  /** The picture of its name. */
  readonly res: string;
}

/** A source of scores. */
export interface WarScoreRow extends Row {
  readonly type: number;
  readonly unit: number;
  readonly name: string;
  /** Seconds after which the source counts again; 0 if it only counts once. */
  readonly time: number;
  /** The score for the guild. */
  readonly allBonus: number;
  /** The score for the player. */
  readonly oneBonus: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    divineRaceReward: WarRewardRow;
    jehadZq: WarFlagRow;
    jehadPd: WarScoreRow;
  }
}

/** The `type` of each kind of reward: in the local war, and in the cross-server war. */
export const WarReward = {
  playerRank: [1, 10],
  guildRank: [2, 11],
  score: [3, 12],
  owner: [4, 13],
} as const;
export const WORSHIP_REWARD = 5;
export const STAKE_REWARD = 9;

/** The row of `jehadPd` with the scores that a flag earns its owner, by the flag's type. */
export const FLAG_SCORES: Readonly<Record<number, number>> = { 1: 8, 2: 7, 3: 6 };

/** Rows of `common`. */
export const WarCommon = {
  revivalWait: 1905,
  /** How many flags a guild may own. */
  flagLimit: 1928,
  /** The score that wins. */
  goal: 1929,
  crossGoal: 1932,
  crossBuffs: 1934,
} as const;

/** The war begins with a wait; then the guilds fight the statue, and after its fall for flags. */
export const WarStage = { waiting: 1, statue: 2, flags: 3 } as const;
/** The row of `title` for the leader of the domain's owner. */
export const KING_TITLE = 30_007;
