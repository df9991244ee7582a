/*
 * Builds the locks and buns of a hairstyle as curves in head coordinates, before any turning or
 * drawing. locksOf collects the fringe, side locks, back hair and curl in that order, and at the
 * end doubles those marked `both` by mirroring them. Sway enters as small offsets that grow
 * towards the tips, so roots stay in place while ends trail.
 */
import type { BackHair, HairStyle } from './look.ts';
import { FRINGES, type Lock } from './headShapes.ts';
import type { Vec } from './space.ts';

/** The kinds of locks: fringes lie on the head, side locks fall in front of the shoulders, and back hair hangs free. */
export type LockKind = 'fringe' | 'side' | 'back' | 'curl' | 'braid';

export interface HangingLock extends Lock {
  readonly kind: LockKind;
  /** The place along the lock where it is widest. */
  readonly fullest?: number;
}

export interface Bun {
  readonly at: Vec;
  readonly radius: number;
}

const mirror = ([x, y, z]: Vec): Vec => [-x, y, z];

/**
 * Locks count as back hair unless `more` says otherwise, because it is spread last.
 */
const lock = (curve: readonly Vec[], width: number, more: Partial<HangingLock> = {}): HangingLock => ({
  kind: 'back',
  curve,
  width,
  ...more,
});

/** Free hair trails behind a moving head: by `b` to the side, and by `drift` to the back. */
type BackLocks = (length: number, drift: number, b: number) => HangingLock[];

/**
 * Four locks side by side, spread out below their roots. The wave pushes the third point one way
 * and the tip the other, which gives an S-shape. They aren't mirrored, so all lean the same way in
 * a sway.
 */
const flowing =
  (wave: number): BackLocks =>
  (length, drift, b) =>
    [-0.62, -0.2, 0.22, 0.62].map((x) =>
      lock(
        [
          [x * 1.1, 0.2, -0.62],
          [x * 1.45, -0.6, -0.8],
          [x * 1.42 + b + wave, -0.6 - length * 0.5, -0.86 - drift],
          [x * 1.2 + b * 2 - wave, -0.6 - length, -0.76 - drift * 2.4],
        ],
        Math.abs(x) > 0.5 ? 0.36 : 0.4,
        { fullest: 0.6, tip: 0.12 },
      ),
    );

const BACKS: Readonly<Record<BackHair, BackLocks>> = {
  // Needs no hanging locks, as its spikes are part of the skull's outline.
  spiked: () => [],
  long: flowing(0),
  wave: flowing(0.16),
  tail: (length, drift, b) => [
    lock(
      [
        [0.3, 0.7, -0.72],
        [0.72, 1.02, -1],
        [1.28 + b, 0.2, -1.02 - drift],
        [1 + b * 2, -0.5 - length * 0.75, -0.86 - drift * 3],
      ],
      0.36,
      { fullest: 0.6 },
    ),
    lock(
      [
        [0.26, 0.7, -0.72],
        [0.5, 0.86, -1.16],
        [0.86 + b, 0, -1.25 - drift],
        [0.62 + b * 2, -0.2 - length * 0.62, -1 - drift * 3],
      ],
      0.28,
      { fullest: 0.6 },
    ),
    lock(
      [
        [0.4, -0.5, -0.7],
        [0.42, -0.75, -0.75],
        [0.3, -0.95, -0.7],
      ],
      0.3,
      { both: true },
    ),
  ],
  // The tail is described once and mirrored later. Its sideways offset is mirrored too, so the two
  // tails swing inwards or outwards together.
  twinTails: (length, drift, b) => [
    lock(
      [
        [0.86, 0.5, -0.3],
        [1.5, 0.5, -0.42],
        [1.66 + b, -0.4, -0.42 - drift],
        [1.26 + b * 2, -0.4 - length, -0.34 - drift * 2],
      ],
      0.36,
      { fullest: 0.5, both: true },
    ),
    lock(
      [
        [0.3, -0.4, -0.75],
        [0.3, -0.7, -0.8],
        [0.2, -0.95, -0.72],
      ],
      0.34,
      { both: true },
    ),
  ],
  braid: (length, drift, b) => [
    lock(
      [
        [0.5, -0.3, -0.65],
        [0.6, -0.8, -0.75],
        [0.4, -1, -0.7],
      ],
      0.34,
      { both: true },
    ),
    lock(
      [
        [0.1, -0.4, -0.9],
        [0.1 + b, -1, -1.05],
        [0.05 + b, -1 - length * 0.6, -1 - drift],
        [b * 2, -1 - length, -0.9 - drift * 2],
      ],
      0.25,
      { kind: 'braid' },
    ),
  ],
  // Length counts for less than a third here, and drift isn't used. The last lock is of kind
  // fringe so that it is held to the skull at the sides.
  bob: (length, drift, b) => [
    ...[-0.7, -0.25, 0.25, 0.7].map((x) =>
      lock(
        [
          [x, 0, -0.75],
          [x * 1.25, -0.6, -0.85],
          [x * 1.05 + b, -1.02 - length * 0.3, -0.62],
        ],
        0.36,
        {
          tip: 0.25,
        },
      ),
    ),
    lock(
      [
        [0.8, 0.2, -0.2],
        [1.14, -0.35, -0.2],
        [0.86, -0.92, 0],
      ],
      0.3,
      { kind: 'fringe', both: true },
    ),
  ],
};

/** All locks of a hairstyle, in coordinates of the head: x to its left, y up, z forward. 1 is the head's radius. */
export function locksOf(style: HairStyle, sway: number): HangingLock[] {
  const drift = sway * 0.12;
  // Copies each lock to add its kind, which leaves the shared table unchanged.
  const locks: HangingLock[] = FRINGES[style.fringe].map((lock) => ({ ...lock, kind: 'fringe' as const }));
  const side = style.sideLocks ?? 0;
  if (side > 0)
    locks.push({
      kind: 'side',
      both: true,
      width: 0.21,
      fullest: 0.5,
      curve: [
        [0.82, 0.5, 0.1],
        [1.06, -0.25, 0.34],
        [0.92 + drift, -0.75 - side * 0.5, 0.42],
        [0.78 + drift * 2, -0.9 - side, 0.5],
      ],
    });
  const length = style.length ?? (style.back === 'bob' ? 0 : 1.6);
  // The sideways offset is the drift reversed. With a sway of 1 the drift is 0.12, so the tips of
  // long hair move by -0.24 to the side and 0.288 to the back.
  locks.push(...BACKS[style.back](length, drift, -drift));
  if (style.curl)
    locks.push({
      kind: 'curl',
      width: 0.1,
      curve: [
        [0, 1, 0.1],
        [0.1, 1.42, 0.1],
        [0.5, 1.4, 0.16],
      ],
    });
  // Mirrored copies keep their `both` mark, so the result must not be expanded a second time.
  return locks.flatMap((lock) => (lock.both ? [lock, { ...lock, curve: lock.curve.map(mirror) }] : [lock]));
}

export const bunsOf = (style: HairStyle): Bun[] =>
  style.buns ? [1, -1].map((side): Bun => ({ at: [0.72 * side, 0.88, -0.25], radius: 0.38 })) : [];
