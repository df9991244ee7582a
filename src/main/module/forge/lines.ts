import type { FormulaInputs } from '#core/tables/Formula';
import type { ForgeInfo } from '#protocol/forge';

/** One of the two ways in which parts of the equipment gain levels. */
export interface ForgeLine {
  /** The number that tables and messages have for it. */
  readonly type: 1 | 2;
  readonly levelOf: (forge: ForgeInfo) => number;
  readonly inputs: (level: number) => FormulaInputs;
}

export const STRENGTHEN: ForgeLine = {
  type: 1,
  levelOf: ({ strengthenLevel }) => strengthenLevel,
  inputs: (level) => ({ FORGE_LEVEL: level }),
};
export const SOUL: ForgeLine = {
  type: 2,
  levelOf: ({ soulInjectLevel }) => soulInjectLevel,
  inputs: (level) => ({ SOUL_LEVEL: level }),
};

/** Types of masters. Each rewards the total of one way of forging. */
export const Master = { strengthen: 1, soul: 2, gem: 3, cloth: 4 } as const;
