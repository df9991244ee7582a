import type { CostSource } from '#core/items/costs';
import type { GridCfg } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A piece. Attributes, cost and yield are formulas of `THUNDER_STAR`. */
export interface ThunderEquipRow extends GridCfg {
  /** The piece's set, 1 to 3. */
  readonly type: number;
  readonly part: number;
  readonly quality: number;
  /** An animation. */
  readonly icon: string;
  /** The animation on the energy page. Its name continues with the stage of the energy, 1 to 3. */
  readonly partRes: string;
  /** The highest star. */
  readonly maxLevel: number;
  readonly prop: string;
  /** Attributes that only count in the battlefield. */
  readonly propWar: string;
  /** The cost of the next star. */
  readonly starCost: string;
  readonly decompose: string;
}
/** An energy level of a slot. The row's id is the level. */
export interface ThunderEnergizeRow extends Row {
  /** The cost of the next level. */
  readonly cost: CostSource;
  /** The share of the piece's attributes that works with this energy, in parts of 10,000. */
  readonly modulus: number;
  readonly desc: string;
}
/** The extraction of a part. The row's id is the part; cost and attributes are formulas of `THUNDER_EXTRACT`. */
export interface ThunderPartRow extends Row {
  /** The cost of the next level. */
  readonly strengthenCost: string;
  readonly strengthenProp: string;
  readonly maxLevel: number;
}
/** What a set gives once all of its parts are worn. The row's id is the set. */
export interface ThunderEffectRow extends Row {
  readonly skillId: number;
  readonly prop?: string;
  readonly propWar?: string;
  /** The animation on the hero in the battlefield. */
  readonly effect?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    thunderEquip: ThunderEquipRow;
    thunderEnergize: ThunderEnergizeRow;
    thunderPart: ThunderPartRow;
    thunderEffect: ThunderEffectRow;
  }
}

export const ThunderRed = { all: 291, wear: 292, energy: 293 } as const;
export const EFFECT_TYPES: readonly number[] = [1, 2, 3];
export const THUNDER_PARTS: readonly number[] = [1, 2, 3, 4, 5, 6];

export const crossValue = (id: number): number => Number(config.crossCommon.get(id)?.value) || 0;

/** 1 for a slot that is nearly drained, 2 for a worn one, 3 for an intact one. */
export const energyStage = (energy: number): number => (energy < 4 ? 1 : energy < 7 ? 2 : 3);
