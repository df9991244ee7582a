/*
 * Paints the upper body: first the skin of the neck, then the garment that the look's collar
 * selects from a table. Symmetric parts are given as one half for positive x and completed with
 * their mirror image. Each garment lays down its cloth with clipped folds and then adds borders
 * and ornaments on top. The short cape is a separate step, so that a caller can paint the arms
 * before it.
 */
import type { Context } from '../kit/cel.ts';
import { alpha } from '../kit/colour.ts';
import { polygon, smooth } from '../kit/curve.ts';
import { area, border, folds, jewel, points, side, taper, type Fold, type Line } from './brush.ts';
import { drawPrint } from './emblems.ts';
import type { Look } from './look.ts';

/** Joins a line and its mirror image to a closed outline. The line runs down the right side. */
const closed = (right: Line, middle: { top?: Line; bottom?: Line } = {}) =>
  smooth([...(middle.top ?? []), ...right, ...(middle.bottom ?? []), ...side(right, -1).toReversed()]);

/**
 * Lists are written for positive x only. A fold that lies on the middle line would be painted
 * twice and come out darker.
 */
const bothSides = (list: readonly Fold[]): Fold[] =>
  list.flatMap((fold) => [{ ...fold, path: side(fold.path, -1) }, fold]);

/**
 * The lower right edge shared by all the garments in `CUTS`. Moving a point changes each of them,
 * and the last one sets the waist's half width of 48 at y 312.
 */
const WAIST: Line = points('80,206 62,262 48,312!');

export function drawTorso(ctx: Context, look: Look): void {
  // The neck goes first because its skin reaches down to y 214, far below the necklines, and the
  // garment has to cover the rest.
  drawNeck(ctx, look);
  CUTS[look.collar](ctx, look);
}

function drawNeck(ctx: Context, { skin }: Look): void {
  const right: Line = points('19,60! 20,112 34,140 78,158 60,200');
  area(ctx, closed(right, { bottom: [[0, 214]] }), skin, {
    line: 1.5,
    shade: 4,
    rim: 0,
    inside: () => {
      ctx.fillStyle = alpha(skin.shade, 0.95);
      // This shadow is wider than the top of the neck, -30 to 34 against 19 on each side, and
      // relies on the clip of `area` to trim it.
      ctx.fill(smooth(points('-30,60 -22,100 0,124 24,104 34,60')));
      for (const s of [-1, 1]) taper(ctx, side(points('10,152 32,158 58,156'), s), 2.4, skin.deep, 0.7);
    },
  });
}

/**
 * The record type demands an entry for each collar of `Look`, so a new collar doesn't compile
 * until it has a garment here.
 */
const CUTS: Readonly<Record<Look['collar'], (ctx: Context, look: Look) => void>> = {
  /** Two woven bands cross over the chest. */
  wrapped(ctx, { light, main, metal, gem }) {
    const right: Line = [[33, 134, 1], [60, 148], [86, 162], ...WAIST];
    // The last three points cut the neckline: a V from both shoulders down to a sharp corner at
    // (0, 206), through which the neck stays visible.
    const outline = smooth([...right, ...side(right, -1).toReversed(), [-16, 178], [0, 206, 1], [16, 178]]);
    area(ctx, outline, light, {
      shade: 8,
      span: [130, 320],
      inside: () =>
        folds(
          ctx,
          light,
          bothSides([
            {
              path: points('70,190 46,240 32,300'),
              width: 7,
            },
          ]),
          0.7,
        ),
    });
    // Here cloth takes the place of the metal tones and metal colours the lozenges, the reverse of
    // the other woven borders.
    const band = { width: 9.5, metal: main, motif: metal.base };
    border(ctx, points('-38,128 -27,164 -4,208'), band);
    // Painted second, so that it passes over the end of the first band near (-4, 208).
    border(ctx, points('38,128 26,170 -10,230 -40,300'), band);
    border(ctx, points('-27,118 -14,132 0,137 14,132 27,118'), { width: 4, metal });
    jewel(ctx, 0, 148, 6.5, gem, metal);
  },

  /** A closed coat with a pale front and a standing collar. */
  high(ctx, { element, light, main, metal, gem }) {
    const right: Line = [[24, 118, 1], [40, 144], [80, 160], ...WAIST];
    area(ctx, closed(right, { top: [[0, 128]] }), main, {
      shade: 8,
      span: [110, 320],
      inside: () => {
        ctx.fillStyle = light.base;
        // The pale panel starts at y 112, above the coat's neckline, and the clip trims it. It has
        // to come before the folds, the shadow and the print, which lie on it.
        ctx.fill(closed(points('20,112! 34,190 26,312!')));
        folds(
          ctx,
          main,
          bothSides([
            {
              path: points('74,200 54,250 42,306'),
              width: 6,
            },
          ]),
        );
        ctx.fillStyle = alpha(light.shade, 0.6);
        ctx.fill(smooth(points('10,130 26,190 18,312 30,312 36,190')));
        drawPrint(ctx, element, 0, 222, 15, main.base);
      },
    });
    // These borders follow the edges of the pale panel and hide the change of colour, but they
    // stop at y 262, short of the waist.
    for (const s of [-1, 1]) border(ctx, side(points('23,116 36,190 27,262'), s), { width: 4.6, metal });
    border(ctx, points('-25,116 0,126 25,116'), { width: 6, metal, motif: main.base, step: 12 });
    jewel(ctx, 0, 150, 8.5, gem, metal, 11);
  },

  /** A wide round collar with a bow under it. */
  round(ctx, { light, main, dark, metal, gem }) {
    area(ctx, closed([[34, 138, 1], [62, 148], [86, 162], ...WAIST], { top: [[0, 150]] }), main, {
      shade: 8,
      span: [130, 320],
      inside: () =>
        folds(
          ctx,
          main,
          bothSides([
            {
              path: points('66,200 48,250 36,306'),
              width: 7,
            },
            {
              path: points('22,214 16,260 12,306'),
              width: 4,
              plain: true,
            },
          ]),
        ),
    });
    const rim: Line = points('0,204 34,198 64,180 74,154');
    area(
      ctx,
      closed(points('22,126! 46,142 74,154! 64,180 34,198'), { top: [[0, 146]], bottom: [[0, 204]] }),
      light,
      {
        shade: 5,
        span: [120, 230],
      },
    );
    // The mirrored half runs from the left shoulder to the middle, and the right half continues
    // outwards. `slice(1)` drops the middle point, which would otherwise occur twice.
    border(ctx, [...side(rim, -1).toReversed(), ...rim.slice(1)], { width: 4.5, metal });
    border(ctx, points('-24,122 0,143 24,122'), { width: 4.5, metal });
    for (const s of [-1, 1]) {
      area(ctx, smooth(side(points('4,208! 12,230 24,262 30,256! 20,226'), s)), dark, { shade: 3 });
      // The loops of the bow cover the upper ends of its tails, and the jewel painted afterwards
      // hides the place where both sides meet.
      area(ctx, smooth(side(points('2,204! 20,188 38,192 36,214 18,216'), s)), dark, { shade: 4 });
    }
    jewel(ctx, 0, 203, 7, gem, metal, 7.5);
  },

  /** Plain under the short cape that `drawCape` lays over the shoulders. */
  cape(ctx, { light, metal }) {
    area(ctx, closed([[30, 132, 1], [60, 146], [84, 162], ...WAIST], { top: [[0, 142]] }), light, {
      shade: 8,
      span: [130, 320],
      inside: () =>
        folds(
          ctx,
          light,
          bothSides([
            {
              path: points('58,200 44,250 34,306'),
              width: 6,
            },
            {
              path: points('14,206 12,250 10,306'),
              width: 4,
              plain: true,
            },
          ]),
          0.7,
        ),
    });
    // Two chevrons, with their middle 6 units below their ends: the first runs from y 229 down to
    // 235. Both lie below the hem of the short cape.
    for (const y of [232, 254])
      border(
        ctx,
        [
          [-12, y - 3],
          [0, y + 3],
          [12, y - 3],
        ],
        { width: 3, metal },
      );
  },
};

/** A short cape over the shoulders. It covers the tops of the arms, so that they can turn below it. */
export function drawCape(ctx: Context, { main, metal, gem }: Look): void {
  // The same lower edge is part of `right`, in the opposite direction. Change both, or the metal
  // border leaves the edge of the cloth.
  const hem: Line = points('0,214! 34,222 70,216! 100,214 119,196!');
  const right: Line = points('25,122! 60,138 100,160 119,196! 100,214 70,216! 34,222');
  area(ctx, closed(right, { top: [[0, 140]], bottom: [[0, 214, 1]] }), main, {
    shade: 8,
    span: [120, 240],
    inside: () =>
      folds(
        ctx,
        main,
        bothSides([
          {
            path: points('22,140 50,170 70,216'),
            width: 8,
          },
          {
            path: points('42,136 82,164 104,204'),
            width: 7,
          },
        ]),
      ),
  });
  border(ctx, [...side(hem, -1).toReversed(), ...hem.slice(1)], { width: 5, metal });
  border(ctx, points('-27,120 -14,134 0,140 14,134 27,120'), { width: 6, metal, motif: main.base, step: 12 });
  ctx.fillStyle = metal.line;
  ctx.fill(polygon(points('-2,150 2,150 2,214 -2,214')));
  // Comes last to cover the upper end of the dark opening line, which starts at y 150, inside the
  // setting's range of 141 to 167.
  jewel(ctx, 0, 154, 9, gem, metal, 10);
}
