import { config } from './config.ts';
import { FormulaEmitter } from './FormulaEmitter.ts';

/** What formulas can depend on. */
type InputName =
  | 'CHAPTER_LEVEL'
  | 'PLAYER_LV'
  | 'TAROT_LV'
  | 'RUNE_LV'
  | 'BREAK_LV'
  | 'WING_STAR'
  | 'WING_SKILL'
  | 'FASHION_STAR'
  | 'CARD_LV'
  | 'RELIC_LEVEL'
  | 'THUNDER_STAR'
  | 'THUNDER_EXTRACT'
  | 'SOUL_LEVEL'
  | 'REFINE_LEVEL'
  | 'FORGE_LEVEL'
  | 'GUARD_LV'
  | 'PLEDGE_LV'
  | 'FORMATION_LEVEL'
  | 'CHAIN_LEVEL'
  | 'TAITAN_LV'
  | 'BRAVE_LEVEL'
  | 'GODDESS_STAR'
  | 'GODDESS_LEVEL'
  | 'PET_GRADE'
  | 'PET_LEVEL'
  | 'FURNITURE_LV'
  | 'GOD_MAZE_LV'
  | 'INS_COST';

export type FormulaInputs = { [N in InputName]?: number };

/** The formulas of the tables: a value "$12" stands for row 12 of the table `formula`. */
export class Formula {
  /**
   * Inputs for callers who don't want to make a record for each value: set what the formula needs, then evaluate it at
   * once.
   */
  static readonly TempFormulaParams: FormulaInputs = {};
  private readonly emitter = new FormulaEmitter();

  /** `formula.run(12, { PET_LEVEL: 3 })`. */
  run(id: number | string, inputs: FormulaInputs = Formula.TempFormulaParams): number {
    const row = config.formula?.get(id);
    if (row) return this.emitter.eval(row.expression, inputs);
    this.emitter.report(`formula_${id}`);
    return 0;
  }
}

export const formula = new Formula();
