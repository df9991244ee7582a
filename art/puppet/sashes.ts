/*
 * Draws the belt of a figure and what hangs from it, in fixed figure coordinates with x = 0 on the
 * middle line. Both functions choose their shape by the collar, but they group collars
 * differently: a cape has the wide belt together with the chains. The colours come from the look,
 * and nothing is kept between calls.
 */
import type { Context } from '../kit/cel.ts';
import { capsule, ellipse, polygon, smooth } from '../kit/curve.ts';
import { area, border, cloth, folds, jewel, place, points, side } from './brush.ts';
import { SIGNS } from './elements.ts';
import type { Look } from './look.ts';

/** The belt. With a closed coat it is pointed, otherwise wide with a cord. */
export function drawSash(ctx: Context, { collar, dark, metal, gem }: Look): void {
  if (collar === 'high') {
    const belt = smooth(points('-56,264! 0,286! 56,264! 50,290 52,316! 0,340! -52,316! -50,290'));
    area(ctx, belt, dark, { shade: 6, span: [260, 340] });
    // The two trims run 2 units inside the belt's upper and lower edges, and the gem at 312 sits
    // about midway between the tips at 286 and 340.
    border(ctx, points('-56,266 0,288 56,266'), { width: 4.4, metal });
    border(ctx, points('-52,314 0,338 52,314'), { width: 4.4, metal });
    jewel(ctx, 0, 312, 9, gem, metal);
    return;
  }
  const belt = smooth(points('-57,262! 0,270 57,262! 50,290 54,322! 0,332 -54,322! -50,290'));
  area(ctx, belt, dark, {
    shade: 6,
    span: [260, 332],
    inside: () =>
      folds(ctx, dark, [
        { path: points('-60,280 0,290 60,282'), width: 2.4, plain: true },
        { path: points('-60,302 0,312 60,304'), width: 2.4, plain: true },
      ]),
  });
  border(ctx, points('-53,293 0,301 53,293'), { width: 5.5, metal });
  jewel(ctx, 0, 300, 11, gem, metal);
}

/** Tassels, or chains with gems, that swing from the belt. */
export function drawTassels(ctx: Context, { collar, element, main, metal, gem }: Look): void {
  const chain = (path: ReturnType<typeof smooth>) => {
    // The wide dark stroke must come first. The narrower one on top leaves 1.1 units of it on
    // either side as an outline.
    for (const [colour, width] of [
      [metal.line, 4.4],
      [metal.base, 2.2],
    ] as const) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(path);
    }
  };
  ctx.lineCap = 'round';
  if (collar === 'high' || collar === 'cape') {
    for (const [x, length] of [
      [-30, 44],
      [0, 66],
      [30, 44],
    ] as const) {
      // The side chains start higher, as the belt rises away from its middle: 321.8 at x = ±30
      // against 332 at x = 0.
      const top = 332 - Math.abs(x) * 0.34;
      chain(
        polygon(
          [
            [x, top],
            [x, top + length],
          ],
          false,
        ),
      );
      // The sign hangs 11 units below the end of its chain, larger on the middle one. A flame is
      // given a half turn.
      area(
        ctx,
        smooth(place(SIGNS[element], x, top + length + 11, x ? 9 : 13, element === 'flame' ? Math.PI : 0)),
        cloth(gem),
        { line: 1.2, shade: 3 },
      );
    }
    return;
  }
  for (const s of [-1, 1]) {
    chain(smooth(side(points('6,318 16,360 12,404'), s), false));
    area(ctx, ellipse(s * 12, 408, 6), metal, { line: 1.2, shade: 2 });
    area(ctx, smooth(side(points('7,414! 17,414! 21,462 12,466 3,462'), s)), main, {
      line: 1.2,
      shade: 3,
      inside: () => {
        ctx.strokeStyle = main.shade;
        ctx.lineWidth = 1;
        // The threads spread towards the bottom: the one at 8 ends at 6.8, the one at 16 ends at
        // 17.2, and the middle one stays straight.
        for (const x of [8, 12, 16]) ctx.stroke(capsule(s * x, 420, 0.2, s * (x + (x - 12) * 0.3), 464, 0.2));
      },
    });
  }
}
