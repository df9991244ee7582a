import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import type { GoddessRecord } from '#module/goddess/GoddessModel';

/** The `type` of materials that a star names by their tag. */
const TAGGED = 1;

const downFrom = (high: number, above: number): number[] =>
  Array.from({ length: Math.max(0, high - above) }, (_, i) => high - i);

/** Each item once, where it first stands. */
export function merged(pairs: readonly Pair[]): Pair[] {
  const sums = new Map<number, number>();
  for (const { key, value } of pairs) sums.set(key, (sums.get(key) ?? 0) + value);
  return [...sums].map(([key, value]) => ({ key, value }));
}

/** What the levels above `kept` have cost, the highest first. */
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

/** Her cards, then her jewelry: each piece stands for itself. */
export const wornPieces = ({ wearTarots, equipInfo }: GoddessRecord): Pair[] =>
  [...(wearTarots ?? []), ...(equipInfo ?? [])].flatMap((piece) =>
    piece?.id ? { key: piece.id, value: 1 } : [],
  );

/** Of several ways to pay, the first that the player can; else the last. */
export const wayToPay = (ways: readonly Pair[] = []): Pair | undefined =>
  ways.find((cost) => ComUtil.checkItemIsEnough(cost, false)) ?? ways.at(-1);
