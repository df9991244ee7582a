import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A boss. The row has the id of the boss's stage group, whose last wave names the monster. */
export interface PortBossRewardRow extends Row {
  /** The play that it is fought in. */
  readonly type: number;
  /** The total level that the player needs for a world boss. */
  readonly limit: number;
  /** The total level that the player needs for a personal boss. Bosses with the same level form a group. */
  readonly groupLevel?: number;
  /** The stage that the player needs for a personal boss. */
  readonly power?: number;
  /** The reward for everybody who has helped to beat the boss. */
  readonly reward: string;
  /** The additional reward for the boss's owner. */
  readonly ownerReward?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    portBossReward: PortBossRewardRow;
  }
}

export const bossRow = (id: number): PortBossRewardRow | undefined => config.portBossReward?.get(id);
export const bossRows = (...plays: number[]): PortBossRewardRow[] =>
  config.portBossReward?.list.filter(({ type }) => plays.includes(type)) ?? [];
