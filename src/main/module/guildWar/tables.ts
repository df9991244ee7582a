import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export interface WarRewardRow extends Row {
  /** One of the numbers of `WarReward`. */
  readonly type: number;
  readonly reward: readonly KVData[];
  /** The holder's rewards, as they are shown. */
  readonly uiShow?: readonly KVData[];
  /** First and last place: "4,10". */
  readonly rank?: string;
  /** The step of a score, and the score itself. */
  readonly stage?: number;
  readonly point?: number;
}

export interface WarFlagRow extends Row {
  readonly monsterId: number;
  /** 1 to 3, the richest last. */
  readonly type: number;
  /** 1 for the war of one server, 2 for that between servers. */
  readonly jehadType: number;
  /** Its place: "x:y". */
  readonly coorZq: string;
  /** The picture of its name. */
  readonly res: string;
}

/** A source of scores. */
export interface WarScoreRow extends Row {
  readonly type: number;
  readonly unit: number;
  readonly name: string;
  /** Seconds from one gain to the next; 0 for a single one. */
  readonly time: number;
  /** For the guild, and for the player. */
  readonly allBonus: number;
  readonly oneBonus: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    divineRaceReward: WarRewardRow;
    jehadZq: WarFlagRow;
    jehadPd: WarScoreRow;
  }
}

/** Kinds of rewards: in the war of one server, and in that between servers. */
export const WarReward = {
  playerRank: [1, 10],
  guildRank: [2, 11],
  score: [3, 12],
  holder: [4, 13],
} as const;
export const WORSHIP_REWARD = 5;
export const STAKE_REWARD = 9;

/** The row of `jehadPd` for a held flag, by the flag's type. */
export const FLAG_SCORES: Readonly<Record<number, number>> = { 1: 8, 2: 7, 3: 6 };

/** Rows of `common`. */
export const WarCommon = {
  revivalWait: 1905,
  /** The most flags of one guild. */
  flagLimit: 1928,
  /** The score that wins. */
  goal: 1929,
  crossGoal: 1932,
  crossBuffs: 1934,
} as const;

export const WarStage = { waiting: 1, statue: 2, flags: 3 } as const;
/** The row of `title` for the leader of the guild that holds the domain. */
export const KING_TITLE = 30_007;
