import type { Condition } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A boss of the bounty board. */
export interface BountyBossRow extends Row {
  readonly bossId: number;
  readonly monsterId: number;
  readonly name: string;
  /** The boss's quality, from 1 to 6. */
  readonly quality: number;
  /** The bounty currency that the boss gives, before any bonus. */
  readonly bounty: number;
  readonly reward: string;
  readonly helpReward: string;
}

/** The ids count from 1. */
export interface BountyDiffRow extends Row {
  readonly name: string;
  /** The range of damage per second; `below` itself is no longer part of it. */
  readonly dps: readonly [from: number, below: number];
  /** The factor for the rewards, in hundredths of a percent. */
  readonly rate: number;
  /** How often each quality is drawn: "10,40,30,15,4,1". */
  readonly refresh: string;
}

/** The id is the level. */
export interface BountyLevelRow extends Row {
  readonly name: string;
  readonly icon: string;
  /** Free refreshes, and helps, of a day. */
  readonly freeTimes: number;
  readonly baseHelp: number;
  /** How much higher the rewards are, in percent. */
  readonly rewardUp: number;
  readonly prop?: string;
  /** The conditions for the next level; none at the last one. */
  readonly condition?: readonly Condition[];
}

export interface BountyRankRow extends Row {
  /** The first and the last place that get the reward. */
  readonly score: string;
  readonly reward: readonly Pair[];
}

declare module '#core/tables/config' {
  interface ConfigRows {
    bountyBoss: BountyBossRow;
    bountyDiff: BountyDiffRow;
    bountyLevel: BountyLevelRow;
    bountyRank: BountyRankRow;
  }
}
