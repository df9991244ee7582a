import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A boss. Its id is also that of its stage group, whose last wave names the monster. */
export interface PortBossRewardRow extends Row {
  /** The play that it is fought in. */
  readonly type: number;
  /** The total level that a world boss takes. */
  readonly limit: number;
  /** The level that a personal boss takes, which also names its group, and the stage. */
  readonly groupLevel?: number;
  readonly power?: number;
  /** For all who have beaten it, and on top of that for its owner. */
  readonly reward: string;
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
