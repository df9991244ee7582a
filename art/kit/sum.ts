/**
 * Numbers in the shape files can be sums such as ".5W-12", so that one shape works at every size. W and H are the
 * piece's size, R is its radius, F the filled width of a bar, and p the width of the pen.
 */
export interface Sizes {
  W: number;
  H: number;
  R: number;
  F: number;
  p: number;
}
export type Sum = number | string;

type Terms = ReadonlyArray<readonly [factor: number, size: keyof Sizes | null]>;
const parsed = new Map<string, Terms>();

function parse(text: string): Terms {
  const terms: Array<[number, keyof Sizes | null]> = [];
  let read = 0;
  for (const [all, sign, digits, size] of text.matchAll(/([+-]?)(\d*\.?\d*)([WHRFp]?)/g)) {
    if (!all) continue;
    read += all.length;
    const factor = digits ? Number(digits) : 1;
    terms.push([sign === '-' ? -factor : factor, (size as keyof Sizes) || null]);
  }
  if (read !== text.length || !terms.length) throw new Error(`Not a sum of sizes: "${text}"`);
  return terms;
}

export function value(sum: Sum, sizes: Sizes): number {
  if (typeof sum === 'number') return sum;
  let terms = parsed.get(sum);
  if (!terms) parsed.set(sum, (terms = parse(sum)));
  let out = 0;
  for (const [factor, size] of terms) out += size ? factor * sizes[size] : factor;
  return out;
}

/** Replaces the sums in braces within a path: "M{.5W-9} 2.4". */
export function fillIn(path: string, sizes: Sizes): string {
  return path.replace(/\{([^}]+)\}/g, (_, sum: string) => String(value(sum, sizes)));
}
