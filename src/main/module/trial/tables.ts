import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

export const TrialRed = {
  hub: 213,
  dungeon: 125,
  love: 237,
  goddess: 101,
  goddessReward: 102,
  tower: 103,
} as const;

/** Rows of the dungeon table with rules of their own. */
export const Dungeon = { supreme: 5000, love: 5004 } as const;

export const TrialCommon = {
  loveBuys: 142,
  lovePrice: 143,
  buys: 402,
  price: 403,
  /** The entries that a player can buy in addition, for each VIP level from 0 on. */
  vipBuys: 404,
} as const;

export interface PortDungeonTypeRow extends Row {
  /** The name of the dungeon's picture, without the ending. */
  readonly bg: string;
  /** The first one is shown on its row. */
  readonly reward: readonly Pair[];
  /** The module that has the dungeon's unlock conditions and rules. */
  readonly moduleId: number;
  /** Free entries a day. */
  readonly times: number;
  /** The dungeon's group of waves; absent if the server calculates the fight. */
  readonly portGroupId?: number;
}
export interface PortDungeonStarRow extends Row {
  readonly dungeon: number;
  readonly star: number;
  /** The progress that the next star needs. */
  readonly stage: number;
}

/** A run of levels of the goddess trial. */
export interface BraveTrialRow extends Row {
  readonly levels: readonly [first: number, last: number];
  /** Rows of `portMonster`, which take turns; the last one is the boss. */
  readonly monsterIds: readonly number[];
  /** A day's free reward. */
  readonly freeReward: readonly KVData<number>[];
  /** The formula of the combat power that a level should be fought with. */
  readonly RolesPower: number;
  /** The reward for each boss that is beaten. */
  readonly breakReward: readonly KVData<number>[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    portDungeonType: PortDungeonTypeRow;
    portDungeonStar: PortDungeonStarRow;
    braveTrial: BraveTrialRow;
  }
}
