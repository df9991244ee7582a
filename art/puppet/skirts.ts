/*
 * Draws the lower half of a figure: legs, the skirt chosen by the look, and the train. Most skirts
 * are built from the same gown shape, with panels, coats or petals painted on top in order from
 * back to front. Shapes are described for the right side and mirrored, so the two halves match.
 * Patterns and trims are handed over as callbacks that run while the cloth they belong to is being
 * painted.
 */
import type { Context, Tones } from '../kit/cel.ts';
import { alpha } from '../kit/colour.ts';
import { capsule, smooth, type Point } from '../kit/curve.ts';
import { area, border, cloth, folds, place, points, side, type Fold, type Line } from './brush.ts';
import { drawPrint } from './emblems.ts';
import type { Look } from './look.ts';

/**
 * Makes a closed outline from its right half: up the mirrored left side, then down the right. The
 * line must therefore run from top to bottom, or the outline would cross itself.
 */
const both = (line: Line): Line => [...side(line, -1).toReversed(), ...line];
const bothSides = (list: readonly Fold[]): Fold[] =>
  list.flatMap((fold) => [{ ...fold, path: side(fold.path, -1) }, fold]);

/** The relative widths of folds. Equal ones would look like lace. */
const FOLD_WIDTHS = [1.2, 0.8, 1.5, 0.9, 1.1, 1.4, 0.7, 1.2, 1, 1.3];

/** The lower edge of hanging cloth, from right to left: an arc of round folds with creases between them. */
function hem(half: number, y: number, sag: number, waves: number, depth = 7): Point[] {
  // There are ten widths, so a larger number of waves still gives ten folds.
  const widths = FOLD_WIDTHS.slice(0, waves);
  const whole = widths.reduce((sum, width) => sum + width, 0);
  // Here u runs from 1 at the right end to -1 at the left. The arc is lowest in the middle, at y +
  // sag, and returns to y at both ends.
  const at = (u: number, more: number, corner: number): Point => [
    u * half,
    y + sag * (1 - u * u) + more,
    corner,
  ];
  const out: Point[] = [at(1, 0, 1)];
  let u = 1;
  for (const width of widths) {
    // The steps add up to 2, the whole way from 1 to -1. With six waves the widths sum to 6.9, so
    // the first fold takes 0.348, and at a half width of 150 it runs from x = 150 to about 98.
    const step = (2 * width) / whole;
    // The first point is the round bottom of the fold, the second the sharp crease after it. Wider
    // folds hang lower: with a depth of 7, a width of 1.5 drops 10.5 below the arc.
    out.push(at(u - step / 2, depth * width, 0), at(u - step, 0, 1));
    u -= step;
  }
  return out;
}

interface Gown {
  cloth: Tones;
  /** Half the width at the hem. */
  half: number;
  /** The height of the hem. */
  y: number;
  /** The number of folds in the hem. */
  waves: number;
  /**
   * Lines drawn on the cloth. Left out, it means the standard long folds, and an empty list means
   * none.
   */
  folds?: readonly Fold[];
}

/**
 * These run down to 700, past the lowest hem they are used with, so they suit gowns of different
 * lengths.
 */
const GOWN_FOLDS = bothSides([
  { path: points('10,322 40,430 78,700'), width: 14 },
  { path: points('32,312 76,420 128,700'), width: 13 },
]);

/** A skirt from the waist down to a hem. */
function drawGown(
  ctx: Context,
  { cloth, half, y, waves, folds: list = GOWN_FOLDS }: Gown,
  inside?: () => void,
): void {
  // The side of the skirt widens quickly below the waist and then more slowly. A half width of 166
  // gives 77 at 18% of the way down and 123 halfway.
  const [a, b] = [half * 0.44 + 4, half * 0.74];
  const right: Line = [
    [46, 296, 1],
    [a, 296 + (y - 296) * 0.18],
    [b, 296 + (y - 296) * 0.5],
  ];
  // Lifting the arc by its own sag puts the creases in the middle at y and the corners 18 above
  // it.
  const edge = hem(half, y - 18, 18, waves);
  // The far side of the cloth is visible below the near one.
  const far = smooth([
    ...hem(half * 0.9, y - 26, 14, waves - 1),
    [-half * 0.8, y - 50, 1],
    [half * 0.8, y - 50, 1],
  ]);
  // The far side goes first, in the deep tone. One wave fewer puts its creases in other places
  // than those of the near side.
  area(ctx, far, { ...cloth, base: cloth.deep }, { shade: 0, rim: 0 });
  // The outline goes down the right side, along the hem from right to left and up the left side.
  // The hem's direction has to fit this order.
  area(ctx, smooth([...right, ...edge, ...side(right, -1).toReversed()]), cloth, {
    shade: 8,
    span: [290, y],
    // The folds come before the caller's pattern, so trims and signs lie on top of them.
    inside: () => {
      folds(ctx, cloth, list);
      inside?.();
    },
  });
}

/** An arc for a band around the skirt at this height. */
const around = (half: number, y: number, sag = 18): Line => [
  [-half, y - sag],
  [-half * 0.5, y - sag * 0.25],
  [0, y],
  [half * 0.5, y - sag * 0.25],
  [half, y - sag],
];

/**
 * Short skirts and tunics leave the legs in view and get leggings and tall boots. Longer skirts
 * need only the shoes.
 */
export function drawLegs(ctx: Context, look: Look): void {
  const tall = look.skirt === 'short' || look.skirt === 'tunic';
  const legging = look.fighter ? cloth('#4a4470') : look.light;
  for (const s of [-1, 1]) {
    if (tall) {
      // The legging goes down to 590, well inside the boot, which starts near 551 and is painted
      // over it. The trim then covers the boot's upper edge.
      area(ctx, capsule(s * 34, 470, 27, s * 32, 590, 17), legging, { shade: 7 });
      const boot = smooth(
        side(points('13,556! 54,551! 49,604 40,652 46,676 60,688 54,699 24,699 16,688 20,650 14,604'), s),
      );
      area(ctx, boot, look.dark, { shade: 7 });
      border(ctx, side(points('10,556 32,564 55,552'), s), { width: 6, metal: look.metal });
    } else {
      const shoe = smooth(side(points('14,672 34,666 50,676 52,692 36,699 16,694'), s));
      area(ctx, shoe, look.dark, { shade: 4 });
    }
  }
}

/**
 * The table stands further down, which works because it is read only when a figure is drawn, after
 * the module has loaded.
 */
export const drawSkirt = (ctx: Context, look: Look): void => SKIRTS[look.skirt](ctx, look);

/** A row of signs in two sizes that take turns. */
function drawSigns(
  ctx: Context,
  look: Look,
  places: Line,
  sizes: readonly [number, number],
  colour: string,
): void {
  places.forEach(([x, y], i) => drawPrint(ctx, look.element, x, y, sizes[i % 2]!, colour));
}

/**
 * The record type asks for an entry for each kind of skirt a look can have, so a new kind will not
 * compile without its drawing.
 */
const SKIRTS: Readonly<Record<Look['skirt'], (ctx: Context, look: Look) => void>> = {
  /** With a long panel at the front. */
  apron(ctx, look) {
    const { main, light, metal, gem } = look;
    // The band is a little wider than the gown, so it reaches across the whole cloth.
    drawGown(ctx, { cloth: main, half: 166, y: 676, waves: 9 }, () =>
      border(ctx, around(170, 622), { width: 9, metal, motif: main.base, step: 26 }),
    );
    const panel = smooth(both(points('26,300! 38,460 44,580! 0,614!')));
    area(ctx, panel, light, {
      shade: 6,
      span: [300, 600],
      // The outline is stroked twice, dark and then bright, which leaves a dark line of 1.25 along
      // both sides of the metal.
      inside: () => {
        ctx.strokeStyle = metal.line;
        ctx.lineWidth = 14;
        ctx.stroke(panel);
        ctx.strokeStyle = metal.base;
        ctx.lineWidth = 11.5;
        ctx.stroke(panel);
        // Larger signs in the main colour come first, with smaller gem-coloured ones on top, so
        // each gem seems to have a setting.
        drawSigns(ctx, look, points('0,496 0,556'), [15, 23], main.base);
        drawSigns(ctx, look, points('0,499 0,561'), [7, 11], gem);
      },
    });
  },

  /** A coat that opens above a pale skirt. */
  open(ctx, look) {
    const { main, light, metal } = look;
    drawGown(ctx, { cloth: light, half: 146, y: 680, waves: 8 }, () =>
      drawSigns(
        ctx,
        look,
        points('-40,520 36,566 -72,610 80,500 4,466 12,632'),
        [11, 15],
        alpha('#ffffff', 0.85),
      ),
    );
    // Each half of the coat starts near the middle of the waist and falls outwards to x = 182,
    // which leaves the pale skirt in view between them.
    for (const s of [-1, 1]) {
      area(ctx, smooth(side(points('50,300! 92,370 150,480 182,610! 112,574 62,460 6,318!'), s)), main, {
        shade: 8,
        span: [290, 610],
        inside: () =>
          folds(ctx, main, [
            { path: side(points('44,316 96,420 154,596'), s), width: 12 },
            { path: side(points('26,320 62,410 108,560'), s), width: 9 },
          ]),
      });
      // This trim follows the inner edge of the coat from the hem up to the waist, so its points
      // must change with the outline above.
      border(ctx, side(points('181,606 113,571 62,458 8,320'), s), {
        width: 6,
        metal,
        motif: main.base,
        step: 20,
      });
    }
  },

  /** Pointed pieces of cloth above a long skirt. */
  petals(ctx, look) {
    const { main, light, metal, gem } = look;
    drawGown(ctx, { cloth: light, half: 150, y: 678, waves: 9 }, () =>
      border(ctx, around(160, 640), { width: 5, metal }),
    );
    // Painted from the outer pair to the middle one, so the longest petal lies on top of the
    // others.
    for (const [turn, length] of [
      [1.05, 236],
      [-1.05, 236],
      [0.52, 262],
      [-0.52, 262],
      [0, 282],
    ] as const) {
      // The petal is one unit long and is scaled, turned and moved into place. A turn of 1.05
      // starts it 27 to the right and swings it outwards by about 30 degrees.
      const petal = smooth(
        place(points('-0.1,0! -0.3,0.45 0,1! 0.3,0.45 0.1,0!'), turn * 26, 302, length, -turn * 0.5),
      );
      // The colours take turns across the skirt: main for the outer and middle petals, dark for
      // the two between. The name hides the imported function of the same name inside this loop.
      const cloth = Math.abs(turn) > 1 || turn === 0 ? main : look.dark;
      area(ctx, petal, cloth, {
        shade: 8,
        span: [300, 580],
        inside: () => {
          ctx.strokeStyle = metal.line;
          ctx.lineWidth = 12;
          ctx.stroke(petal);
          ctx.strokeStyle = metal.base;
          ctx.lineWidth = 9.5;
          ctx.stroke(petal);
          // The spine uses the same position, length and angle as the petal, otherwise it would
          // not stay on the middle of the cloth.
          const spine = place(points('0,0.1 0,0.7'), turn * 26, 302, length, -turn * 0.5);
          folds(ctx, cloth, [{ path: spine, width: 5, plain: true }]);
        },
      });
    }
    // With a single place only the first size is used.
    drawSigns(ctx, look, points('0,500'), [19, 0], gem);
  },

  /** Three layers, each coming out from under the one above. */
  tiers(ctx, look) {
    const { main, light, metal } = look;
    // The folds are measured upwards from the given height, so each tier gets the same pattern
    // just above its own hem.
    const fold = (y: number): Fold[] =>
      bothSides([
        {
          path: [
            [14, y - 110],
            [24, y - 50],
            [30, y],
          ],
          width: 9,
        },
        {
          path: [
            [50, y - 120],
            [76, y - 60],
            [92, y],
          ],
          width: 9,
        },
      ]);
    // The longest tier is painted first and the shortest last, so each one covers the top of the
    // tier below it.
    drawGown(ctx, { cloth: main, half: 168, y: 680, waves: 10, folds: fold(676) });
    drawGown(ctx, { cloth: light, half: 142, y: 570, waves: 9, folds: fold(566) }, () =>
      border(ctx, around(150, 546), { width: 5, metal }),
    );
    drawGown(ctx, { cloth: main, half: 108, y: 450, waves: 7, folds: fold(446) }, () =>
      border(ctx, around(116, 428), { width: 5, metal }),
    );
  },

  /** A coat down to the thighs, open at the front. */
  tunic(ctx, look) {
    const { main, light, metal } = look;
    // This skirt ends at 452, above the coat's lower edge, so it shows only through the opening at
    // the front.
    drawGown(ctx, { cloth: light, half: 92, y: 452, waves: 6, folds: [] });
    for (const s of [-1, 1]) {
      area(ctx, smooth(side(points('50,298! 74,360 112,484! 66,498 22,486! 14,400 4,318!'), s)), main, {
        shade: 8,
        span: [290, 500],
        inside: () =>
          folds(ctx, main, [
            { path: side(points('40,310 66,400 90,510'), s), width: 12 },
            { path: side(points('20,320 34,410 44,510'), s), width: 9 },
          ]),
      });
      border(ctx, side(points('111,480 66,494 24,483'), s), { width: 6, metal });
    }
  },

  /** Down to the knees, above leggings and boots, with a train behind. */
  short(ctx, look) {
    const { main, light, metal } = look;
    // The pale layer has its hem 32 below the main one, which leaves a strip of it in view.
    drawGown(ctx, { cloth: light, half: 138, y: 532, waves: 9, folds: [] });
    drawGown(ctx, { cloth: main, half: 128, y: 500, waves: 8 }, () =>
      border(ctx, around(140, 474, 22), { width: 6.5, metal, motif: main.base, step: 22 }),
    );
  },
};

/** The train behind the legs of a short skirt. */
export function drawTrain(ctx: Context, { dark, metal }: Look): void {
  // The arc hangs from 640 at the sides to 666 in the middle, with deeper folds than a gown has.
  const edge = hem(150, 640, 26, 6, 10);
  // The hem already runs from right to left, so the right side goes before it and the left side
  // after it.
  area(ctx, smooth([[60, 320, 1], [118, 460], ...edge, [-118, 460], [-60, 320, 1]]), dark, {
    shade: 8,
    span: [320, 660],
    inside: () =>
      folds(
        ctx,
        dark,
        bothSides([
          { path: points('50,330 92,470 116,660'), width: 16 },
          { path: points('20,330 40,470 50,660'), width: 14 },
        ]),
      ),
  });
  // The negative sag turns the arc over: its ends lie 2 units below its middle, so the band is
  // almost straight.
  border(ctx, around(146, 640, -2), { width: 4, metal });
}
