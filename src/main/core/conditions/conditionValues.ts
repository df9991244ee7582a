import type { ConditionKey } from './ConditionType.ts';
import { Registry } from '../Registry.ts';

/**
 * How far the player is. For conditions that name a thing ("1025_3"), `sub` is its id, or the quality for runes;
 * else it is 0.
 */
export type ConditionValue = (sub: number) => number;

/**
 * The feature that owns a value tells it here when it loads; until then it is 0. Apart from the model of the
 * conditions, so that models below that one can read values too.
 */
export const conditionValues = new Registry<ConditionKey, ConditionValue>('Condition');

export const conditionValue = (key: ConditionKey, sub = 0): number => conditionValues.get(key)?.(sub) || 0;

/** These need no value of their own. */
const NO_CHECK: readonly string[] = ['ITEM', 'GODBOOK', 'BUYBUFF', 'FREEBUFF', 'DEADPH', 'PHUP', 'EXTRACT'];

/** Whether the key reads 0 only because nobody tells its value. */
export const lacksValue = (key: string): boolean =>
  !NO_CHECK.includes(key) && !conditionValues.get(key as ConditionKey);
