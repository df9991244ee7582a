import type { ConditionKey } from './ConditionType.ts';
import { Registry } from '../Registry.ts';

/**
 * Returns the player's value for a condition. For conditions that name a thing ("1025_3"), `sub` is its id, or the
 * quality for runes; otherwise it is 0.
 */
export type ConditionValue = (sub: number) => number;

/**
 * Features register the values that they own when they load; until then a value is 0. `ConditionModel` isn't the place
 * for this, because models that it imports read values, too.
 */
export const conditionValues = new Registry<ConditionKey, ConditionValue>('Condition');

export const conditionValue = (key: ConditionKey, sub = 0): number => conditionValues.get(key)?.(sub) || 0;

/** Keys that may do without a registered value. */
const NO_CHECK: readonly string[] = ['ITEM', 'GODBOOK', 'BUYBUFF', 'FREEBUFF', 'DEADPH', 'PHUP', 'EXTRACT'];

/** Whether the key always reads 0, because no feature has registered its value. */
export const lacksValue = (key: string): boolean =>
  !NO_CHECK.includes(key) && !conditionValues.get(key as ConditionKey);
