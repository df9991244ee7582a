import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A visit to an NPC of the main city. */
export interface LifeTask {
  readonly id: number;
  /** The NPC, which is also its unit's id. */
  readonly target: number;
  readonly dialog?: number;
}

/** A stage: what it gives, and what it takes to advance from it. */
export interface AdvancedRow extends Row {
  /** The stage, from 0 on. */
  readonly level: number;
  readonly lowLevel: number;
  /** The first value is the points that are needed. */
  readonly cost?: readonly Pair[];
  /** Set when the advance has a condition, which `param` states and `dec` tells. */
  readonly condition?: number;
  /** Skills with their levels: "3101:2$3201:2" for one of them, "1000:3,1001:3" for all. */
  readonly param?: string;
  readonly dec?: string;
  /** Where the condition is met: in a module, or by a visit to an NPC who waits at this place. */
  readonly menuId?: number;
  readonly task?: LifeTask & { readonly x: number; readonly y: number };
  readonly prop?: string;
  /** The first pair is the stage's special skill with its level. */
  readonly addSkill?: readonly Pair[];
  /** Skills or pictures that the next stage brings; with `type` 1 those of job 1, then those of job 2. */
  readonly skillId?: string;
  readonly type?: number;
  /** Icons of the features that the next stage brings, and the words above and below each; "0" for none. */
  readonly unlock?: string;
  readonly menuName1?: string;
  readonly menuName2?: string;
}

export interface AdvancedTaskRow extends Row {
  readonly level: number;
  readonly need: number;
}

/** By the character's level. */
export interface UpgradeRow extends Row {
  /** Points for trading this level. */
  readonly Adexp: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    advanced: AdvancedRow;
    advancedTask: AdvancedTaskRow;
    upgrade: UpgradeRow;
  }
}
