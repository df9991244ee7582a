import type { NetVO } from '#pub';
import type { Pair } from '#core/tables/config';
import { clock, DAY } from '#host/world/clock';
import type { Case, News } from './Case.ts';
import { prepare } from './requests.ts';
import { Purse } from './rows.ts';
import { type Counts, partsOf, textOfItems, without } from './tables.ts';

const MOST_TRIES = 1000;
/** Currencies that come by themselves at some hours of the day. */
const HOURLY = [44, 45, 77];
const asText = (pairs: readonly Pair[]): string =>
  textOfItems(pairs.map(({ key, value }) => [key, value] as const));

/** The rewards that these items consist of. A single one is more likely than a sum. */
function rewardsIn(
  items: Counts,
  rewards: readonly (readonly Pair[])[],
): readonly (readonly Pair[])[] | undefined {
  const single = rewards.find((reward) => without(items, reward)?.size === 0);
  return single ? [single] : (partsOf(items, rewards) ?? partsOf(items, [...rewards, ...rewards]));
}

/** Lets each try draw the next of the rewards with these weights. Returns a function that ends this. */
function steerChance(weights: readonly number[], nth: () => number): () => void {
  const { random } = Math;
  const sumOf = (some: readonly number[]): number => some.reduce((sum, weight) => sum + weight, 0);
  Math.random = () => {
    const at = nth() % weights.length;
    return (sumOf(weights.slice(0, at)) + weights[at]! / 2) / sumOf(weights);
  };
  return () => void (Math.random = random);
}

/**
 * Plays until each reward that is shown has come. Returns those that never came, and whatever else came instead.
 */
export function tryCase({ feature, shown, besides = [], weights, begin, play }: Case): {
  readonly missing: readonly string[];
  readonly others: readonly string[];
} {
  const last = new Map<number, NetVO>();
  const player = prepare(feature, (messages) => {
    for (const message of messages) last.set(Number(message.command), message);
  });
  const news = ((id: number) => last.get(id)) as unknown as News;
  begin?.(player, news);
  const purse = new Purse(player);
  const ignored = new Set([...HOURLY, ...besides]);
  const rewards = shown.map((reward) => reward.filter((pair) => purse.shows(pair) && !ignored.has(pair.key)));
  const missing = new Set(rewards.filter(({ length }) => length).map(asText));
  // Without any reward, such as after its table was renamed, a case would always pass.
  if (!missing.size) return { missing: ['any reward that is shown'], others: [] };
  const others = new Set<string>();
  let nth = 0;
  let wasRepeated = false;
  const stopSteering = weights && steerChance(weights, () => nth);
  for (let tries = 0; tries < MOST_TRIES && missing.size; tries++) {
    play(player, nth, news);
    const gains = new Map([...purse.look().gains].filter(([id]) => !ignored.has(id)));
    const repeats: boolean = !gains.size && !wasRepeated;
    if (!repeats) nth++;
    wasRepeated = repeats;
    if (!gains.size) {
      clock.step(DAY);
      purse.look();
      continue;
    }
    const found = rewardsIn(gains, rewards);
    for (const reward of found ?? []) missing.delete(asText(reward));
    if (!found) others.add(textOfItems(gains));
  }
  stopSteering?.();
  return { missing: [...missing], others: [...others] };
}
