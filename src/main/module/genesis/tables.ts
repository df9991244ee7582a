import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The currency that fills the reward track. */
export const GENESIS_POINTS = 77;

export interface GenesisTaskRow extends Row {
  /** Tabs count from 0. */
  readonly tab: number;
  /** The task that has to be claimed before. */
  readonly prepose?: number;
  readonly taskPoint: number;
  /** The goal. */
  readonly param3: number;
  /** The text may have markup. */
  readonly desc: string;
  readonly reward: readonly Pair[];
  /** The module in which the player can do the task. */
  readonly moduleID: number;
}
export interface GenesisRewardRow extends Row {
  /** Points needed to claim the step. */
  readonly point: number;
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    genesisTask: GenesisTaskRow;
    genesisReward: GenesisRewardRow;
  }
}
