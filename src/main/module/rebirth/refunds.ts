import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { GoddessRecord } from '#module/goddess/GoddessModel';

/** The `type` of materials that a star names by their tag. */
const TAGGED = 1;

/** The numbers from `high` down to `above + 1`. */
const downFrom = (high: number, above: number): number[] =>
  Array.from({ length: Math.max(0, high - above) }, (_, i) => high - i);

/** Sums up equal items. */
export function merged(pairs: readonly Pair[]): Pair[] {
  const sums = new Map<number, number>();
  for (const { key, value } of pairs) sums.set(key, (sums.get(key) ?? 0) + value);
  return [...sums].map(([key, value]) => ({ key, value }));
}

/** The cost of the levels above `kept`, the highest level first. */
export const levelCosts = (level: number, kept = 1): Pair[] =>
  downFrom(level, kept).flatMap((one) => config.goddessLevel.get(one)?.cost ?? []);

export function starCosts({ configId, star }: GoddessRecord): Pair[] {
  return downFrom(star, 0).flatMap((one) => {
    const row = config.goddessStar.getCfgByProp(['goddessId', 'star'], [configId, one]);
    const [own] = row?.cost ?? [];
    if (!row || !own) return [];
    const [tagged] = row.cost2 ?? [];
    const split = tagged && config.goddessMaterial.getCfgByProp(['type', 'tag'], [TAGGED, tagged.key])?.split;
    const others = (split ?? []).map(({ key, value }) => ({ key, value: value * tagged!.value }));
    return [{ key: own.key, value: row.number }, ...others];
  });
}

/** The tarot cards and the jewelry that a goddess wears, each piece as an entry of its own. */
export const wornPieces = ({ wearTarots, equipInfo }: GoddessRecord): Pair[] =>
  [...(wearTarots ?? []), ...(equipInfo ?? [])].flatMap((piece) =>
    piece?.id ? { key: piece.id, value: 1 } : [],
  );

/** The first of several alternative costs that the player can pay; if he can't pay any, the last one. */
export const wayToPay = (ways: readonly Pair[] = []): Pair | undefined =>
  ways.find((cost) => ComUtil.checkItemIsEnough(cost, false)) ?? ways.at(-1);
