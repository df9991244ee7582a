import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A layer of the abyss; its id is the layer's number. */
export interface DarkbossRow extends Row {
  /** The server's day from which it is open. */
  readonly day: number;
  /** Its bosses, each on the map's boss point of the same place. */
  readonly bosses: readonly number[];
}

/** Something that the whole server reaches together. */
export interface AbyssGoalRow extends Row {
  readonly needNumber: number;
  readonly reward: readonly Pair[];
}

/** What the guilds win at the end of the server's task, by their place. */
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
    /** Points of the magic shield, and those that come back in a second. */
    readonly shieldHp?: number;
    readonly shieldHpResume?: number;
    /** The boss that has to be beaten first. */
    readonly before?: number;
  }
}
declare module '#scene/unit/rows' {
  interface MonsterRow {
    /** Its total level, where lists name it. */
    readonly lv?: number;
    /** Layers of its life's bar. */
    readonly hpShow?: number;
  }
}
