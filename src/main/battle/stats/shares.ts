/** The damage and healing of one fighter. */
export interface FighterStats {
  /** 1 a player, 2 a goddess, 3 a boss, 4 anybody else. */
  readonly type: number;
  readonly isMy: boolean;
  readonly name?: string;
  readonly heard?: number;
  readonly headFrame?: number;
  readonly godId?: number;
  readonly petId?: number;
  readonly bossId?: number;
  readonly hurt: number;
  readonly cure: number;
}
/** A row of a list: one number of the fighter, with its share of its side's. */
export interface StatsRow {
  readonly stats: FighterStats;
  readonly amount: number;
  /** From 0 to 1. */
  readonly share: number;
}

const STEPS = 1000;
const rounded = (value: number): number => Math.round(value * STEPS) / STEPS;

/** The rows of one side. All shares add up to one: the last fighter who has done anything takes the rest. */
export function sharesOf(side: readonly FighterStats[], kind: 'hurt' | 'cure'): StatsRow[] {
  const fighters = side.toSorted((a, b) => a.type - b.type);
  const total = fighters.reduce((sum, stats) => sum + stats[kind], 0);
  const last = fighters.findLastIndex((stats) => stats[kind] > 0);
  let left = 1;
  const shares = fighters.map((stats, i) => {
    const share = total && i !== last ? Math.min(1, rounded(stats[kind] / total)) : 0;
    left -= share;
    return share;
  });
  if (last >= 0) shares[last] = rounded(left);
  return fighters.map((stats, i) => ({ stats, amount: stats[kind], share: shares[i]! }));
}
