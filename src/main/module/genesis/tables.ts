import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The currency that fills the reward track. */
export const GENESIS_POINTS = 77;

export interface GenesisTaskRow extends Row {
  /** From 0. */
  readonly tab: number;
  /** The task that has to be claimed before. */
  readonly prepose?: number;
  readonly taskPoint: number;
  /** The goal. */
  readonly param3: number;
  /** With markup. */
  readonly desc: string;
  readonly reward: readonly Pair[];
  /** Where it is done. */
  readonly moduleID: number;
}
export interface GenesisRewardRow extends Row {
  /** The points that it takes. */
  readonly point: number;
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    genesisTask: GenesisTaskRow;
    genesisReward: GenesisRewardRow;
  }
}
