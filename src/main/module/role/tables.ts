import type { Condition, KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A clone at one of its levels. */
export interface CloneRow extends Row {
  readonly type: number;
  readonly level: number;
  readonly name: string;
  /** Experience that it takes to leave this level. */
  readonly exp: number;
  readonly prop: string;
  /** The clone's skill, and the highest level that the skill can have at this level of the clone. */
  readonly skillId?: Pair;
  /** The highest level of equipment that the clone can wear. */
  readonly equip: number;
  /** The address of the figure, with {0} for the action and {1} for the direction. */
  readonly res: string;
  /** Only in the row of level 1: the condition that wins the clone, and its text. */
  readonly condition?: readonly Condition[];
  readonly conditionDes?: string;
}

/** The `buyType` of an essence that is bought or used; all others cost the hero a level. */
export const BOUGHT = 1;

/** An essence that gives a clone experience. `price` and `exp` may name formulas. */
export interface CloneEssenceRow extends Row {
  readonly type: number;
  readonly item: number;
  /** How often the item can be used per day. */
  readonly limit: number;
  readonly buyType: number;
  readonly price?: readonly KVData<number>[];
  readonly exp: KVData<number>;
}

/** A kind of sources of the hero's power. */
export interface PowerShowRow extends Row {
  readonly name: string;
  /** The name of the picture, without "_png". */
  readonly icon: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    bilocation: CloneRow;
    bilocationShop: CloneEssenceRow;
    powerShow: PowerShowRow;
  }
}
