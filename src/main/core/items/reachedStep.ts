import { isConditionKey } from '../conditions/ConditionType.ts';
import { conditionValue } from '../conditions/conditionValues.ts';
import type { UseItemRow } from '../tables/rows.ts';

/**
 * Some items stand for one of several, by how far the player is: `getParam2` of the use row names a condition and
 * its steps, as in "REIN:1,3,5". -1 before the first step.
 */
export function reachedStep(use: UseItemRow | undefined): number {
  const [key, steps = ''] = typeof use?.getParam2 === 'string' ? use.getParam2.split(':') : [];
  if (!isConditionKey(key)) return -1;
  const reached = conditionValue(key);
  return steps.split(',').filter((step) => reached >= Number(step)).length - 1;
}
