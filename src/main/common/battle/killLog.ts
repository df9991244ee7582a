/** What one attacker did to the hero before he died. */
export interface DieDetail {
  readonly id: number | string;
  readonly name: string;
  readonly hurt: number;
  /** 1 for the one who struck last. */
  readonly kill: number;
}

/** The battle sets both functions, because common controls can't import it. */
export const killLog = {
  details: (): readonly DieDetail[] | null | undefined => null,
  /** Players of several servers fight each other. */
  isCrossPlay: (): boolean => false,
};

/**
 * Shares of the damage in whole percents that add up to 100. Whoever took part has at least one, as long as there is
 * another who can spare it.
 */
export function killShares(hurts: readonly number[]): number[] {
  const sum = hurts.reduce((total, hurt) => total + hurt, 0);
  // Without any damage all have the same part in it.
  const [parts, total] = sum ? [hurts, sum] : [hurts.map(() => 1), hurts.length];
  let left = 100;
  const shares = parts.map((hurt, i) => {
    const share = i < parts.length - 1 ? Math.floor((hurt / total) * 100) : left;
    left -= share;
    return share;
  });
  const largestFirst = shares.map((_, i) => i).sort((a, b) => shares[b]! - shares[a]!);
  for (const [i, share] of shares.entries()) {
    if (share) continue;
    const giver = largestFirst.find((at) => shares[at]! > 1);
    if (giver === undefined) break;
    shares[giver]!--;
    shares[i] = 1;
  }
  return shares;
}
