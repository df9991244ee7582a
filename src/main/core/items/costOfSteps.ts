import type { Pair } from '../tables/config.ts';
import { ComUtil } from '../util/ComUtil.ts';
import type { CostSource } from './costs.ts';
import { sumRewards } from './sumRewards.ts';

/** What a single tap takes that goes as many steps as the player can pay, or the price of the first step. */
export function costOfSteps(steps: Iterable<CostSource>): Pair[] {
  let sum: Pair[] | undefined;
  for (const step of steps) {
    const next = sumRewards([sum, step]);
    if (sum && !ComUtil.checkItemIsEnough(next, false)) break;
    sum = next;
  }
  return sum ?? [];
}
