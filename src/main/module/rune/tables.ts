import type { RuneRow } from '#common/tips/tipFacts';
import type { CostSource } from '#core/items/costs';
import type { Row } from '#core/tables/Table';

/** A rune. Costs and attributes are formulas of its level, `RUNE_LV`. */
export interface RuneCfg extends RuneRow {
  /** Only one rune of a type can be worn. */
  readonly type: number;
  readonly quality: number;
  readonly icon: string;
  /** The cost of the level to be reached. */
  readonly cost: string;
  /** A part of the equipment, and by how many parts of 10,000 its score rises. */
  readonly equipAddition?: string;
}

/** A level of the rune core. The row's id is the level. */
export interface RuneUpRow extends Row {
  readonly prop: string;
  /** Attributes of runes, and by how many parts of 10,000 they rise. */
  readonly runeUp: string;
  /** The two skills with their levels. */
  readonly skillId: string;
  /** Levels by which the core lifts the limit of runes. */
  readonly levelUp?: number;
  /** The cost of reaching this level. */
  readonly cost: CostSource;
}

/** Attributes for wearing a number of runes of this quality or a better one. */
export interface ResonanceRow extends Row {
  readonly quality: number;
  readonly openNum: number;
  readonly prop: string;
  readonly des: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    rune: RuneCfg;
    runeUp: RuneUpRow;
    runeResonance: ResonanceRow;
  }
}

export const RuneRed = { all: 90, core: 280, slot: 289 } as const;
export const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
export const RESONANCE_QUALITIES = [4, 5, 6] as const;
