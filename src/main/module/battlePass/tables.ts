import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A level of a season. */
export interface TokenRow extends Row {
  /** The season. */
  readonly phase: number;
  readonly level: number;
  /** The points from the level below to this one. */
  readonly exp: number;
  readonly reward: readonly Pair[];
  /** The further rewards for owners of the card. */
  readonly reward1: readonly Pair[];
  /** The price for buying the level. */
  readonly cost: readonly Pair[];
  /** 1: the page shows the level below the list until the player has scrolled to it. */
  readonly Preview?: number;
}

export interface TokenTaskRow extends Row {
  /** A `TokenTaskType`. */
  readonly type: number;
  readonly number: number;
  readonly sort: number;
  /** 1: the reward doesn't need the card. */
  readonly taskTag: number;
  /** The module in which the task is done. */
  readonly moduleID?: number;
  /** 1: the task is done on the idle field. */
  readonly taskType?: number;
  /** With {0} for the progress. */
  readonly des: string;
  readonly reward: readonly Pair[];
}

/** The cards of a season. The id is the season's number. */
export interface TokenSeasonRow extends Row {
  /** The order ids of the two cards, and the rewards for buying them. */
  readonly rechargeId0: number;
  readonly rechargeId1: number;
  readonly extra0?: readonly Pair[];
  readonly extra1?: readonly Pair[];
  /** The season's best reward, which is shown large. */
  readonly showItem?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    token: TokenRow;
    honour: TokenRow;
    tokenTask: TokenTaskRow;
    honourTask: TokenTaskRow;
    tokenSeason: TokenSeasonRow;
  }
}

export const TokenTaskType = { Day: 1, Week: 2, Season: 3 } as const;
export const TokenType = { Middle: 0, Senior: 1 } as const;
export type CardKind = (typeof TokenType)[keyof typeof TokenType];

/** The item that counts as experience of the pass. */
export const PASS_EXP = 39;
