import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A layer of the abyss; its id is the layer's number. */
export interface DarkbossRow extends Row {
  /** The server's day from which it is open. */
  readonly day: number;
  /** The layer's bosses: the first one stands on the map's first boss point, and so on. */
  readonly bosses: readonly number[];
}

/** A goal of the server's task, which all players reach together. */
export interface AbyssGoalRow extends Row {
  readonly needNumber: number;
  readonly reward: readonly Pair[];
}

/** What guilds win by their places at the end of the server's task. */
export interface AbyssRankRow extends Row {
  /** "4,10" is a range. */
  readonly rank: string;
  readonly titleId: number;
  readonly reward: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    darkboss: DarkbossRow;
    abyssTaskReward: AbyssGoalRow;
    abyssTaskRank: AbyssRankRow;
  }
}
declare module '#module/boss/tables' {
  interface PortBossRewardRow {
    /** The points of the boss's magic shield. */
    readonly shieldHp?: number;
    /** The points of the shield that come back each second. */
    readonly shieldHpResume?: number;
    /** The boss that has to be beaten first. */
    readonly before?: number;
  }
}
declare module '#scene/unit/rows' {
  interface MonsterRow {
    /** The total level that lists and titles show. */
    readonly lv?: number;
    /** Layers of the monster's life bar. */
    readonly hpShow?: number;
  }
}
