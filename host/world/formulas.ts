import { compileFunction } from 'node:vm';
import { costs, type CostSource, type KVData } from '#core/items/costs';
import type { FormulaInputs } from '#core/tables/Formula';
import type { PropInfo } from '#protocol/player';
import { rowsById } from './tables.ts';

const formulas = rowsById('formula');
const compiled = new Map<string, (inputs: FormulaInputs) => unknown>();

/** A number of a table, or what its formula ("$12") gives. */
export function amountOf(value: number | string, inputs: FormulaInputs): number {
  if (typeof value === 'number') return value;
  let run = compiled.get(value);
  if (!run) {
    const expression = formulas.get(Number(value.slice(1)))?.expression ?? '0';
    run = compileFunction(`with (Math) with (inputs) return ${expression};`, ['inputs']) as () => unknown;
    compiled.set(value, run);
  }
  return Number(run(inputs));
}

/** The pairs of a column with their formulas worked out. */
export const pairsIn = (source: CostSource, inputs: FormulaInputs = {}): KVData<number | string, number>[] =>
  costs<KVData>(source).map(({ key, value }) => ({ key, value: amountOf(value, inputs) }));

/** Pairs such as "ATT" and 120, added up as the player's attributes are kept. */
export function attributesIn(pairs: readonly KVData<number | string, number>[]): Partial<PropInfo> {
  const sums: Record<string, number> = {};
  for (const { key, value } of pairs) {
    const name = String(key).toLowerCase();
    sums[name] = (sums[name] ?? 0) + Math.floor(value);
  }
  return sums;
}
