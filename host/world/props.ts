import { costs, type KVData } from '#core/items/costs';
import type { PropInfo } from '#protocol/player';

/** Adds up attributes for `attributeSources`. Each text, such as "ATT:60,HP:700", counts `times` times. */
export function sumProps(
  texts: readonly (readonly [prop: string | undefined, times: number])[],
): Partial<PropInfo> {
  const sum: Partial<PropInfo> = {};
  for (const [prop, times] of texts) {
    for (const { key, value } of costs<KVData<string, number>>(prop)) {
      const name = key.toLowerCase() as keyof PropInfo;
      sum[name] = (sum[name] ?? 0) + value * times;
    }
  }
  return sum;
}
