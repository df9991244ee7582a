import type { CostSource } from '#core/items/costs';
import { config } from '#core/tables/config';
import type { FormulaInputs } from '#core/tables/Formula';
import type { Row } from '#core/tables/Table';

/** Cost and attributes are formulas of the ring's level. */
export interface RingRow extends Row {
  readonly type: number;
  readonly cost: string;
  readonly prop: string;
}
export interface RingWraithRow extends Row {
  readonly ring: number;
  readonly type: number;
  readonly level: number;
  /** The level of the ring that this one takes. */
  readonly limit: number;
  readonly prop: string;
  /** The first value raises the ring's attributes, in parts of 10,000. */
  readonly exProp?: string;
  readonly cost: CostSource;
  readonly desc?: string;
  readonly skillId?: number;
}
/** A step of the eye, reached by the day's experience, or of the book, reached by combat power. */
export interface JewelryRow extends Row {
  readonly type: number;
  readonly param: number;
  readonly prop: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    ring: RingRow;
    ringWraith: RingWraithRow;
    jewelry: JewelryRow;
  }
}

export const RING_TYPES = [0, 1] as const;
export const WRAITH_TYPES = [1, 2, 3, 4] as const;
export const Jewel = { eye: 1, book: 2 } as const;
/** The passive skill of each ring. */
export const RING_SKILLS: readonly number[] = [3601, 3602];

export const ringRow = (type: number): RingRow | undefined => config.ring.getCfgByProp('type', type);
export const ringInputs = (type: number, level: number): FormulaInputs =>
  type ? { GUARD_LV: level } : { BREAK_LV: level };
export const wraithRow = (ring: number, type: number, level: number): RingWraithRow | undefined =>
  config.ringWraith.getCfgByProp(['ring', 'type', 'level'], [ring, type, level]);
