import type { Pair } from '../tables/config.ts';
import { MathUtil } from '../util/MathUtil.ts';
import { costs, type CostSource, type KVData } from './costs.ts';

/**
 * Rewards or costs added up by item, in the order in which the items first come: `sumRewards(rows.map((row) =>
 * row.reward))`, or `sumRewards([row.cost], 10)` for ten times as much. The pairs are new ones; rows stay as they are.
 */
export function sumRewards(sources: readonly CostSource[], times = 1): Pair[] {
  const sums = new Map<string, KVData>();
  for (const pair of sources.flatMap((source) => costs<KVData>(source))) {
    // The value of a piece of furniture is its id, so each piece stands alone.
    if (pair.key === 'FURNITURE') {
      for (let i = 0; i < times; i++) sums.set(`piece ${sums.size}`, pair);
      continue;
    }
    // Pieces with other stars are other items.
    const item = `${pair.key} ${pair.value1}`;
    const value = Number(sums.get(item)?.value ?? 0) + MathUtil.getFormulaValue(pair.value) * times;
    sums.set(item, { ...pair, value });
  }
  return [...sums.values()].map((pair) => ({ ...pair }) as Pair);
}
