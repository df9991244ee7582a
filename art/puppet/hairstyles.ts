/*
 * Turns a look's choice of fringe, back hair, side locks and length into lists of locks for
 * `drawLocks` to paint in order, and paints the knot of tied hair itself. The shapes are tables of
 * paths and widths, built once when the module loads and shared by all figures, and `locks` gives
 * the rows of a table a common style. Tails and side locks are written for one side: `stretched`
 * lengthens them first, then `mirrored` puts them on the side asked for. The fringes are written
 * out for both sides, because they need not be symmetrical.
 */
import type { Context } from '../kit/cel.ts';
import { ellipse, ribbon } from '../kit/curve.ts';
import { area, curve, points, side, type Line } from './brush.ts';
import { drawLocks, type Lock } from './hair.ts';
import type { Look } from './look.ts';

/** A lock in the tables below: its path and its width. */
type Row = readonly [path: Line, width: number];

/**
 * The common values are spread last, so a `path` or `width` among them would replace that of every
 * row. This has to stand above the tables: `FRINGES` calls it while the module loads, and a
 * `const` cannot be used before its line has run.
 */
const locks = (rows: readonly Row[], common: Partial<Lock> = {}): Lock[] =>
  rows.map(([path, width]) => ({ path, width, ...common }));

/**
 * Gives each row twice, first flipped and then as written, so two rows become four. Pairs keep the
 * order of the table, so a later pair is painted over an earlier one.
 */
const both = (rows: readonly Row[]): Row[] =>
  rows.flatMap(([path, width]): Row[] => [
    [side(path, -1), width],
    [path, width],
  ]);

/** Makes hair longer or shorter: everything below the chin is stretched. */
const stretched = (rows: readonly Row[], length: number): Row[] =>
  rows.map(([path, width]) => [path.map(([x, y]) => [x, y > 90 ? 90 + (y - 90) * length : y]), width]);

/**
 * The order within a fringe counts twice. Later locks cover earlier ones, and the first two must
 * be the outer locks, because `drawShine` skips them with `slice(2)`. An `open` of 0.16 leaves the
 * outline off the first 8 of a lock's 48 steps (0.16 * 48 = 7.68, rounded), so the crowded roots
 * run together without lines.
 */
const FRINGES: Readonly<Record<Look['fringe'], Lock[]>> = {
  tousled: locks(
    [
      [points('16,-116 -44,-112 -82,-58 -70,26'), 19],
      [points('16,-116 72,-106 88,-50 72,30'), 18],
      [points('16,-116 -30,-110 -64,-60 -62,2'), 18],
      [points('18,-116 54,-104 68,-56 56,-6'), 17],
      [points('14,-116 -6,-104 -40,-62 -46,-16'), 18],
      [points('18,-116 36,-100 42,-60 30,-18'), 15],
      [points('14,-116 10,-100 -8,-58 -20,-10'), 18],
      [points('18,-114 24,-94 18,-62 6,-30'), 11],
    ],
    { belly: 0.5, root: 0.16, open: 0.16 },
  ),
  straight: locks(
    [
      [points('0,-116 -58,-108 -88,-50 -72,20'), 18],
      [points('0,-116 58,-108 88,-50 72,20'), 18],
      [points('0,-116 -44,-106 -70,-56 -60,-14'), 18],
      [points('0,-116 44,-106 70,-56 60,-14'), 18],
      [points('0,-116 -26,-104 -44,-60 -36,-18'), 18],
      [points('0,-116 26,-104 46,-60 38,-18'), 18],
      [points('0,-116 -10,-100 -16,-60 -12,-17'), 18],
      [points('0,-116 10,-100 18,-58 14,-20'), 16],
    ],
    { belly: 0.55, root: 0.14, tip: 0.42, open: 0.16 },
  ),
  swept: locks(
    [
      [points('36,-114 70,-98 88,-48 74,34'), 17],
      [points('36,-114 -36,-120 -90,-62 -73,36'), 19],
      [points('36,-114 58,-96 72,-60 64,-4'), 15],
      [points('36,-114 -20,-114 -70,-66 -66,8'), 20],
      [points('36,-114 0,-108 -46,-70 -52,-12'), 20],
      [points('36,-114 14,-102 -22,-66 -38,-20'), 19],
      [points('38,-113 28,-96 4,-62 -18,-26'), 15],
      [points('38,-112 48,-92 50,-64 42,-38'), 10],
    ],
    { belly: 0.52, root: 0.16, open: 0.16 },
  ),
  parted: locks(
    [
      [points('-4,-117 -54,-108 -88,-54 -74,40'), 18],
      [points('-4,-117 54,-108 90,-54 75,40'), 18],
      [points('-4,-117 -40,-108 -72,-66 -68,10'), 18],
      [points('-4,-117 42,-108 74,-66 69,10'), 18],
      [points('-4,-117 -22,-106 -50,-74 -60,-18'), 17],
      [points('-4,-117 24,-106 52,-74 62,-18'), 17],
      [points('-4,-114 4,-92 -2,-62 -12,-34'), 8],
    ],
    { belly: 0.5, root: 0.16, open: 0.16 },
  ),
};

/**
 * Hands out the shared table itself, not a copy. A change to one of its locks would show in every
 * later figure with this fringe.
 */
export const fringeOf = (look: Look): Lock[] => FRINGES[look.fringe];

/**
 * The wide middle lock is added after the pairs, so it is painted last and closes the gap between
 * them.
 */
const WAVE: Row[] = both([
  [points('40,-80 120,10 108,140 150,250 112,340'), 27],
  [points('30,-60 80,60 74,200 100,300 62,390'), 32],
]).concat([[points('0,-60 0,80 -10,220 16,320 -6,410'), 40]]);

/**
 * With a `length` of 1.2 the outer pair still passes through y 10, but its end moves from 450 to
 * 90 + 360 * 1.2 = 522.
 */
const LONG: Row[] = both([
  [points('50,-80 116,10 124,180 137,320 119,450'), 30],
  [points('34,-60 78,80 84,240 91,380 76,480'), 34],
]).concat([[points('0,-60 0,100 0,260 0,400 4,490'), 46]]);

/**
 * These rows are never stretched, so `length` has no effect on short hair, though its ends reach
 * below y 90.
 */
const SHORT: Row[] = both([
  [points('44,-90 106,-20 98,70 66,118'), 26],
  [points('30,-70 74,20 70,90 40,132'), 27],
]).concat([[points('0,-60 0,30 0,90 0,128'), 36]]);

/** Short hair that stands up in points. */
const CROP: Row[] = both([
  [points('30,-96 70,-124 128,-142'), 20],
  [points('30,-80 84,-90 146,-84'), 21],
  [points('30,-60 84,-48 140,-24'), 21],
  [points('30,-40 78,-4 122,34'), 21],
  [points('20,-20 66,34 94,82'), 20],
  [points('10,-10 36,56 48,104'), 19],
]).concat([
  [points('0,-90 34,-134 82,-172'), 19],
  [points('-10,-90 -14,-138 16,-180'), 19],
  [points('-20,-90 -50,-132 -58,-170'), 18],
]);

/** The hair behind the back. Of tied hair, only the part that covers the neck. */
export function backOf({ back, length }: Look): Lock[] {
  if (back === 'long') return locks(stretched(LONG, length), { back: true, lines: 4, tip: 0.3 });
  // Twin tails share the wavy back; the tails themselves come from `tailOf`.
  if (back === 'wave' || back === 'twin') return locks(stretched(WAVE, length), { back: true, lines: 3 });
  // Without `back`, `drawLock` starts these locks in the base colour instead of the shade, so the
  // points around the head do not look shadowed.
  if (back === 'crop') return locks(CROP, { lines: 2, belly: 0.25, root: 0.9 });
  // All other styles end here, a single tail among them, which needs only the neck covered. A bob
  // differs just in its cut ends.
  return locks(SHORT, { back: true, lines: 3, tip: back === 'bob' ? 0.2 : 0 });
}

const TWIN: Row[] = [
  [points('56,-96 132,-120 182,-16 146,96 190,180'), 25],
  [points('54,-92 112,-92 144,0 118,90 142,150'), 16],
];

/**
 * The narrower lock comes second and is painted over the wide one. Only points below y 90 follow
 * the length: at 1.2 the end of the wide lock moves from 300 to 342.
 */
const TAIL: Row[] = [
  [points('14,-112 86,-176 176,-96 150,60 186,200 150,300'), 33],
  [points('14,-108 80,-150 136,-70 118,60 142,150 120,230'), 22],
];

/** The tied hair on one side of the head, if there is any. A single tail hangs on the side of the lowered arm. */
export function tailOf({ back, length, raised }: Look, s: number): Lock[] {
  const style: Partial<Lock> = { lines: 3, root: 0.4, shine: true };
  if (back === 'twin') return locks(stretched(TWIN, length), style).map((lock) => mirrored(lock, s));
  // With `raised` at 1, the tail is returned for an `s` of -1, and the call for 1 gets the empty
  // list. A caller therefore has to ask for both sides.
  if (back === 'tail' && s === -raised)
    return locks(stretched(TAIL, length), style).map((lock) => mirrored(lock, s));
  return [];
}

/**
 * Each style has a wide lock first and a narrower one over it. The curled ends turn upwards again,
 * and the length stretches that curl too: from 160 back to 140 at 1, from 174 back to 150 at 1.2.
 */
const SIDE: Readonly<Record<Look['locks'], { rows: Row[]; style: Partial<Lock> }>> = {
  long: {
    rows: [
      [points('60,-86 96,-14 84,90 94,200 82,270'), 16],
      [points('62,-74 86,0 72,60 74,104'), 12],
    ],
    style: { lines: 2, tip: 0.25 },
  },
  short: {
    rows: [
      [points('62,-84 94,-14 74,66 102,176'), 14],
      [points('64,-74 86,0 70,50 80,112'), 9],
    ],
    style: { lines: 2 },
  },
  curled: {
    rows: [
      [points('62,-84 96,-10 78,60 104,116 92,160 76,140'), 15],
      [points('64,-74 88,-4 72,44 88,80 76,100'), 10],
    ],
    style: { lines: 2 },
  },
};

export function sideLocksOf(look: Look, s: number): Lock[] {
  // Cropped hair takes one small lock whatever `look.locks` says. It ends at y 44, above the point
  // where stretching begins, so the length is not needed.
  if (look.back === 'crop')
    return locks([[points('64,-74 84,-20 76,10 68,44'), 10]], { lines: 1 }).map((lock) => mirrored(lock, s));
  const { rows, style } = SIDE[look.locks];
  return locks(stretched(rows, look.length), style).map((lock) => mirrored(lock, s));
}

/**
 * Copies the lock with a new path and keeps its style. The shade and the streak need no flipping,
 * because `drawLock` works out the lit side from the path.
 */
const mirrored = (lock: Lock, s: number): Lock => ({ ...lock, path: side(lock.path, s) });

/** The path of a braid over the shoulder of the lowered arm. */
export const braidOf = ({ raised, length }: Look): Line =>
  side([...points('82,62 90,126 78,196'), [68, 196 + 90 * length]], -raised);

/** A knot of hair on one side of the head, with a ribbon in the colour of the dress. */
export function drawBun(ctx: Context, { hair, main, metal }: Look, s: number): void {
  // The parts go from back to front: the knot, two locks that wrap around it, the ribbon ends and
  // the metal disc.
  area(ctx, ellipse(s * 70, -112, 33, 31), hair, { shade: 7, rim: 1.6 });
  drawLocks(
    ctx,
    hair,
    locks(
      [
        [side(points('46,-94 40,-128 70,-142 98,-118'), s), 11],
        [side(points('52,-88 58,-118 82,-122 96,-100'), s), 11],
      ],
      { root: 0.4, open: 0.2 },
    ),
  );
  for (const [path, width] of [
    [points('58,-76 66,-40 58,-2'), 7],
    [points('62,-76 82,-44 84,-12'), 7],
  ] as const) {
    // The ribbon widens towards its free end: a width of 7 gives 3.5 at the top and 7 at the
    // bottom.
    const ribbonEnd = ribbon(curve(side(path, s), 12), (t) => width * (0.5 + t * 0.5));
    area(ctx, ribbonEnd, main, { line: 1.4, shade: 3 });
  }
  // Painted last to hide where the ribbon ends begin. Both start about 4.5 from the centre of this
  // disc, well within its radius of 9.
  area(ctx, ellipse(s * 60, -80, 9), metal, { shade: 3 });
}
