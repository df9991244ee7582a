import type { Pair } from '../tables/config.ts';
import { ComUtil } from '../util/ComUtil.ts';
import type { CostSource } from './costs.ts';
import { sumRewards } from './sumRewards.ts';

/**
 * The cost of a tap that takes as many steps as the player can pay for. If he can't pay for any, it is that of the
 * first step.
 */
export function costOfSteps(steps: Iterable<CostSource>): Pair[] {
  let sum: Pair[] | undefined;
  for (const step of steps) {
    const next = sumRewards([sum, step]);
    if (sum && !ComUtil.checkItemIsEnough(next, false)) break;
    sum = next;
  }
  return sum ?? [];
}
