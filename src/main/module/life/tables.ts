import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The task to visit an NPC in the main city. */
export interface LifeTask {
  readonly id: number;
  /** The id of the NPC, and of its unit on the map. */
  readonly target: number;
  readonly dialog?: number;
}

/** A job stage: what it gives, and what the next one needs. */
export interface AdvancedRow extends Row {
  /** The stage, from 0 on. */
  readonly level: number;
  readonly lowLevel: number;
  /** The first value is the number of job points that the next stage needs. */
  readonly cost?: readonly Pair[];
  /** Set when the next stage needs the skills in `param` or the visit in `task`. */
  readonly condition?: number;
  /** Skills with their levels: "3101:2$3201:2" needs one of them, "1000:3,1001:3" needs both. */
  readonly param?: string;
  /** The text of the condition. */
  readonly dec?: string;
  /** The module where the player can meet the condition. */
  readonly menuId?: number;
  /** The NPC to visit, with its place in the main city. */
  readonly task?: LifeTask & { readonly x: number; readonly y: number };
  readonly prop?: string;
  /** The first pair is the stage's special skill with its level. */
  readonly addSkill?: readonly Pair[];
  /** The skills or pictures that the next stage gives; with `type` 1 those of job 1, then those of job 2. */
  readonly skillId?: string;
  readonly type?: number;
  /** The icons of the features that the next stage unlocks. */
  readonly unlock?: string;
  /** The texts above (`menuName1`) and below (`menuName2`) these icons; "0" for none. */
  readonly menuName1?: string;
  readonly menuName2?: string;
}

export interface AdvancedTaskRow extends Row {
  readonly level: number;
  readonly need: number;
}

/** The row's id is the hero's level. */
export interface UpgradeRow extends Row {
  /** The job points for giving up this level. */
  readonly Adexp: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    advanced: AdvancedRow;
    advancedTask: AdvancedTaskRow;
    upgrade: UpgradeRow;
  }
}
