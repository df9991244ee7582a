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
  /** The slot that it fits, 1 to 4. */
  readonly pos: number;
  readonly set: number;
  readonly star?: number;
  /** What it gives the hero, and what it gives her. */
  readonly prop: PropColumn;
  readonly goddessProp?: PropColumn;
  /** By how many hundredths of a percent it raises the attributes of her level. */
  readonly goddessLevelUp?: PropColumn;
  readonly split?: CostSource;
  readonly useMenu?: number;
}

/** What exactly so many pieces of one set raise. */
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
  /** The slot that it fits, 1 to 8; the last two hold holy objects. */
  readonly pos: number;
  /** The lowest level of a goddess who wears it. */
  readonly limit: number;
  /** The only goddess who may. */
  readonly IDlimit?: number;
  /** The first two are its base; the third is what it gains when it is refined to the end. */
  readonly prop1: PropColumn;
  readonly prop2?: PropColumn;
  readonly prop3?: PropColumn;
  /** Casting takes both. */
  readonly zblueprint: readonly Pair[];
  readonly zformula: readonly Pair[];
  readonly split?: readonly Pair[];
  readonly set?: number;
  /** The power of a holy object. */
  readonly skillDes?: string;
}

/** What so many pieces of one set give, or more. */
export interface GodEquipSetRow extends Row {
  readonly type: number;
  readonly number: number;
  readonly name: string;
  readonly prop: PropColumn;
}

/** A step of refining; its id is the progress that it leads to. */
export interface GodEquipRefineRow extends Row {
  readonly cost: readonly Pair[];
  /** Its chance, in percent. */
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
