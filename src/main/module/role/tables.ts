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
  /** Its skill, and how far that can be raised at this level. */
  readonly skillId?: Pair;
  /** The highest level of equipment that it can wear. */
  readonly equip: number;
  /** Its figure, with {0} for the action and {1} for the direction. */
  readonly res: string;
  /** On the first level: what wins it, and how the player is told. */
  readonly condition?: readonly Condition[];
  readonly conditionDes?: string;
}

/** The `buyType` of an essence that is bought or used; all others take a level of the character. */
export const BOUGHT = 1;

/** An essence that gives a clone experience. Price and experience may be formulas. */
export interface CloneEssenceRow extends Row {
  readonly type: number;
  readonly item: number;
  /** Uses a day. */
  readonly limit: number;
  readonly buyType: number;
  readonly price?: readonly KVData<number>[];
  readonly exp: KVData<number>;
}

/** A kind of source of combat power. */
export interface PowerShowRow extends Row {
  readonly name: string;
  /** Without "_png". */
  readonly icon: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    bilocation: CloneRow;
    bilocationShop: CloneEssenceRow;
    powerShow: PowerShowRow;
  }
}
