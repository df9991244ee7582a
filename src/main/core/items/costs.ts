import type { Pair } from '../tables/config.ts';
import type { ConditionKey } from '../conditions/ConditionType.ts';

/** A pair as tables hold it: the value may be a formula ("$12") or a text of its own. */
export interface KVData<K = number | string, V = number | string> {
  readonly key: K;
  readonly value: V;
  readonly value1?: V;
}

/** Something that a player has to have reached: a level, a quest, an item ("1025_3" for three of them) ... */
export type Condition = KVData<ConditionKey>;

/** Every form in which tables write costs and conditions: "7:2,8:1", a pair, a list of pairs, an id or a key. */
export type CostSource = KVData | readonly KVData[] | number | string | null | undefined;

const numeric = (text: string): number | string =>
  text.trim() !== '' && Number.isFinite(Number(text)) ? Number(text) : text;

function parsePairs(text: string): KVData[] {
  return text
    .split(',')
    .filter((part) => part.trim() !== '')
    .map((part) => {
      const [key = '', value = '1', value1] = part.split(':');
      const pair = { key: numeric(key.trim()), value: numeric(value) };
      return value1 === undefined ? pair : { ...pair, value1: numeric(value1) };
    });
}

/**
 * The pairs in whatever a table holds. Items and their counts unless said otherwise: `costs<Condition>(row.need)`.
 * An id alone counts as one piece.
 */
export function costs<P extends KVData = Pair>(source: CostSource): P[] {
  if (source === null || source === undefined || source === '' || source === 0) return [];
  if (typeof source === 'string') return parsePairs(source) as KVData[] as P[];
  if (typeof source === 'number') return [{ key: source, value: 1 } as KVData as P];
  return [...(Array.isArray(source) ? (source as readonly KVData[]) : [source as KVData])] as P[];
}

/** The first pair, which is the whole cost of most things. */
export const firstCost = <P extends KVData = Pair>(source: CostSource): P | undefined => costs<P>(source)[0];
