/** A curve from (0, 0) to (1, 1). */
export type EaseFn = (t: number) => number;

const power =
  (n: number): EaseFn =>
  (t) =>
    t ** n;
const S = 1.70158;

/**
 * Four parabolas that reach 1 where they meet. `t -= …` takes effect before the second `t` is
 * read, so both factors are the shifted value.
 */
function bounceOut(t: number): number {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  if (t < 2 / 2.75) return 7.5625 * (t -= 1.5 / 2.75) * t + 0.75;
  if (t < 2.5 / 2.75) return 7.5625 * (t -= 2.25 / 2.75) * t + 0.9375;
  return 7.5625 * (t -= 2.625 / 2.75) * t + 0.984375;
}

/** The `In` form of each curve; the `Out` and `InOut` forms are made from it. */
const starts = {
  sine: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  quad: power(2),
  cubic: power(3),
  quart: power(4),
  quint: power(5),
  circ: (t: number) => 1 - Math.sqrt(1 - t * t),
  // Dips below 0 at first: 0.2 gives about -0.046.
  back: (t: number) => t * t * ((S + 1) * t - S),
  // The ends are returned as they are, because the formula would give about -0.0005 at 0.
  elastic: (t: number) =>
    t <= 0 || t >= 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin(((t - 1.075) * 2 * Math.PI) / 0.3),
  bounce: (t: number) => 1 - bounceOut(1 - t),
} satisfies Record<string, EaseFn>;

type Family = keyof typeof starts;
export type EaseName = 'linear' | `${Family}${'In' | 'Out' | 'InOut'}`;

/** All curves by name, "sineIn" to "bounceInOut". */
export const Ease = { linear: (t: number) => t } as Record<EaseName, EaseFn>;
for (const family of Object.keys(starts) as Family[]) {
  const start = starts[family];
  Ease[`${family}In`] = start;
  Ease[`${family}Out`] = (t) => 1 - start(1 - t);
  // With `quadIn` as the start, 0.25 gives 0.5 * 0.5 / 2 = 0.125, and 0.75 gives 1 - 0.125 =
  // 0.875.
  Ease[`${family}InOut`] = (t) => (t < 0.5 ? start(t * 2) / 2 : 1 - start(2 - t * 2) / 2);
}
