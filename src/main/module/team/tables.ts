import type { KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

export const TeamCommon = {
  /** The price of a revival in the boss fight across servers. */
  revivalCost: 604,
  /** Seconds until a free revival in that fight. */
  revivalWait: 606,
  /** Seconds that a run may take. */
  runTime: 7309,
  /** Milliseconds between two invitations of the same player or in the same channel. */
  inviteWait: 12_101,
  /** Seconds after leaving a fight across servers until one may enter again. */
  enterWait: 12_102,
} as const;

/** Places in a room. */
export const TEAM_SIZE = 4;

export interface TeamLayerRow extends Row {
  /** Rows of the monster table. A boss comes alone. */
  readonly monsters: readonly number[];
  /** The reward for passing the layer. */
  readonly reward: string;
  /** The further reward for a run that has ended with this layer. */
  readonly extraReward: readonly KVData<number>[];
}
/** A grade of the boss across servers. */
export interface TeamBossRow extends Row {
  readonly name: string;
  /** The `lv` of the rows of `skillshow` with the boss's skills. */
  readonly lv: number;
  readonly monsterId: number;
  /** The power that players need to join; a `maxPower` of 0 is no limit. */
  readonly minPower: number;
  readonly maxPower: number;
  readonly reward: string;
  readonly killReward: string;
}
export interface SkillShowRow extends Row {
  readonly lv: number;
  /** The boss uses these skills while his life is below this percentage. */
  readonly aiValue: number;
  readonly skillId: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    teamFbLayer: TeamLayerRow;
    teamBoss: TeamBossRow;
    skillshow: SkillShowRow;
  }
}
