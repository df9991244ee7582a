import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A task that gives points. */
export interface ActiveRow extends Row {
  readonly desc: string;
  readonly need: number;
  /** With type 5, `need` and the progress are levels of the hero. */
  readonly type: number;
  readonly reward: readonly Pair[];
  /** Set for tasks that begin anew each day. */
  readonly refresh?: number;
  /** The module that leads to the task. */
  readonly moduleID: number;
}
/** An achievement level; its id is the level. */
export interface ActiveLevelRow extends Row {
  /** Attributes, as "ATT:100,HP:50". */
  readonly prop: string;
  readonly exp: number;
  readonly reward: readonly Pair[];
}
export const StageType = { goddess: 1, vip: 2, title: 3 } as const;
/** The VIP level that the VIP stage gives. A player who has it already needs nothing from that stage. */
export const VIP_OF_STAGE = 2;
/** A stage of the bar; the ids count from 1. */
export interface ActiveRewardRow extends Row {
  readonly exp: number;
  readonly type: number;
  /** Pictures with what the stage is about. */
  readonly desc?: string;
  readonly title?: string;
  readonly titleId?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    active: ActiveRow;
    activeLevel: ActiveLevelRow;
    activeReward: ActiveRewardRow;
  }
}
