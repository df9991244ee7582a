import type { GridCfg } from '#core/items/GridModel';
import { costs, type CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import type { PropPair } from '#module/goddess/goddessAsks';

type PropColumn = string | readonly PropPair[];

/** The attribute pairs of a column. */
export const pairsIn = (column: PropColumn | undefined): PropPair[] => costs<PropPair>(column);

export interface JewelryRow extends GridCfg {
  readonly quality: number;
  /** The slot of the piece, 1 to 4. */
  readonly pos: number;
  readonly set: number;
  readonly star?: number;
  /** The attributes for the hero. */
  readonly prop: PropColumn;
  /** The attributes for the goddess. */
  readonly goddessProp?: PropColumn;
  /** By how much the piece raises the attributes of the goddess's level, in parts of 10,000. */
  readonly goddessLevelUp?: PropColumn;
  readonly split?: CostSource;
  readonly useMenu?: number;
}

/** What `number` pieces of a set give. Only the row with exactly the worn number counts. */
export interface JewelrySetRow extends Row {
  readonly type: number;
  readonly number: number;
  readonly name?: string;
  readonly goddessLevelUp: PropColumn;
}

export interface AttireTagRow extends Row {
  readonly name: string;
  readonly desc: string;
}

export interface GodEquipRow extends GridCfg {
  readonly quality: number;
  /** The slot of the piece, 1 to 8; the last two are for holy objects. */
  readonly pos: number;
  /** The level that a goddess needs to wear the piece. */
  readonly limit: number;
  /** Set for a piece that only this goddess can wear. */
  readonly IDlimit?: number;
  /** `prop1` and `prop2` are the basic attributes. */
  readonly prop1: PropColumn;
  readonly prop2?: PropColumn;
  /** The attributes that the piece has gained once it is fully refined. */
  readonly prop3?: PropColumn;
  /** Casting costs the blueprint and the materials of the formula. */
  readonly zblueprint: readonly Pair[];
  readonly zformula: readonly Pair[];
  readonly split?: readonly Pair[];
  readonly set?: number;
  /** The power of a holy object. */
  readonly skillDes?: string;
}

/** What `number` pieces of a set give. All rows up to the worn number count. */
export interface GodEquipSetRow extends Row {
  readonly type: number;
  readonly number: number;
  readonly name: string;
  readonly prop: PropColumn;
}

/** A step of refining. The row's id is the progress after the step. */
export interface GodEquipRefineRow extends Row {
  readonly cost: readonly Pair[];
  /** The chance of success, in percent. */
  readonly rate: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessJewelry: JewelryRow;
    goddessJewelrySet: JewelrySetRow;
    goddessAttireTag: AttireTagRow;
    goddessEquip: GodEquipRow;
    goddessEquipSet: GodEquipSetRow;
    goddessEquipRefine: GodEquipRefineRow;
  }
}
