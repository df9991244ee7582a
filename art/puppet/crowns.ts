/*
 * Paints the metal, jewels and signs worn on the head, ears and shoulders. drawCrown picks one
 * painter from CROWNS by the look's element, while drawEarring and drawShoulder choose shapes and
 * colours by testing that same element. They draw straight onto the canvas from back to front, so
 * the order of the calls decides what stays visible. The middle of the body is x 0, y grows
 * downwards, and s is the side.
 */
import type { Context, Tones } from '../kit/cel.ts';
import { alpha } from '../kit/colour.ts';
import { ellipse, polygon, smooth } from '../kit/curve.ts';
import { area, border, cloth, curve, jewel, place, points, side, type Line } from './brush.ts';
import { SIGNS, TWINKLE, type Element } from './elements.ts';
import { drawFlower, matter } from './emblems.ts';
import type { Look } from './look.ts';

/**
 * Shared by frost and dawn. The upper edge passes y -106 in the middle and the lower edge comes
 * back through y -78.
 */
const BAND = points('-72,-86! -36,-100 0,-106 36,-100 72,-86! 40,-88 0,-78! -40,-88');

/** The ornament on the head, which shows the goddess's element at first sight. */
export const drawCrown = (ctx: Context, look: Look): void => CROWNS[look.element](ctx, look);

/** Ornaments in the hair, with the place, size and lean of each. */
type Pins = readonly (readonly [x: number, y: number, size: number, lean: number])[];

/**
 * Stamps one shape at several places in list order, so a later pin lies over an earlier one. The
 * shade grows with the pin, 5.44 for size 34 against 1.6 for size 10, while the line stays 1.5
 * wide.
 */
function drawPins(ctx: Context, shape: Line, pins: Pins, colours: Tones, sharp = false): void {
  for (const [x, y, size, lean] of pins) {
    const outline = place(shape, x, y, size, lean);
    area(ctx, sharp ? polygon(outline) : smooth(outline), colours, { line: 1.5, shade: size * 0.16 });
  }
}

const CROWNS: Readonly<Record<Element, (ctx: Context, look: Look) => void>> = {
  flame(ctx, { main, metal, gem }) {
    for (const s of [-1, 1]) {
      for (const lean of [-0.5, 0.6]) {
        const loop = place(points('0,0! 0.7,-0.45 1.5,-0.3 1.4,0.4 0.6,0.35'), 66, -98, 26, lean);
        area(ctx, smooth(side(loop, s)), main, { shade: 4 });
      }
      drawPins(ctx, SIGNS.flame, [[s * 64, -100, 15, s * 0.3]], metal);
      jewel(ctx, s * 64, -98, 5, gem, metal);
    }
    area(
      ctx,
      smooth(points('-58,-84! -30,-74 0,-62! 30,-74 58,-84! 32,-86 10,-88 0,-112! -10,-88 -32,-86')),
      metal,
      { line: 1.5, shade: 4 },
    );
    drawPins(
      ctx,
      SIGNS.flame,
      [
        [-32, -92, 10, -0.3],
        [32, -92, 10, 0.3],
      ],
      metal,
    );
    drawPins(ctx, SIGNS.flame, [[0, -106, 17, 0]], matter('flame'));
    jewel(ctx, 0, -80, 6.5, gem, metal);
  },

  frost(ctx, { metal, gem }) {
    // Runs from the outer crystals to the middle one, so the tallest is painted last. The white
    // facets below use the same list, which keeps each facet on its crystal.
    const pins: Pins = [
      [-56, -108, 17, -0.62],
      [56, -108, 17, 0.62],
      [-32, -122, 23, -0.34],
      [32, -122, 23, 0.34],
      [0, -134, 34, 0],
    ];
    drawPins(ctx, SIGNS.frost, pins, matter('frost'), true);
    ctx.fillStyle = alpha('#ffffff', 0.65);
    for (const [x, y, size, lean] of pins)
      ctx.fill(polygon(place(points('0,-1.1 -0.3,-0.5 -0.2,0.5 0,0.5'), x, y, size, lean)));
    area(ctx, smooth(BAND), metal, { line: 1.5, shade: 4 });
    jewel(ctx, 0, -92, 7, gem, metal);
  },

  leaf(ctx, { metal }) {
    const wreath = curve(points('-78,-62 -52,-92 0,-104 52,-92 78,-62'), 16);
    const leaves = matter('leaf');
    wreath.forEach(([x, y], i) => {
      // Every second point of the curve gets two leaves. As x / 78 runs from about -1 to 1, the
      // upper leaf leans from -1.8 at the left end to 0.4 at the right. The lower one differs by
      // 3.1, nearly half a turn, so it points the other way.
      if (i % 2)
        drawPins(
          ctx,
          SIGNS.leaf,
          [
            [x, y - 7, 15, (x / 78) * 1.1 - 0.7],
            [x, y + 5, 13, (x / 78) * 1.1 + 2.4],
          ],
          leaves,
        );
    });
    drawFlower(ctx, -58, -88, 25, cloth('#ff9fba', { shade: '#e8688c' }), metal.base);
    drawFlower(ctx, -24, -106, 16, cloth('#fff4e8', { shade: '#f0c0b8' }), metal.base);
    drawFlower(ctx, 66, -80, 15, cloth('#fff4e8', { shade: '#f0c0b8' }), metal.base);
  },

  storm(ctx, { metal, gem, dark }) {
    for (const s of [-1, 1]) {
      const horn = smooth(side(points('50,-92! 78,-104 104,-140 106,-178! 124,-138 108,-96 74,-76!'), s));
      area(ctx, horn, dark, { shade: 5 });
      border(ctx, side(points('84,-116 96,-98'), s), { width: 4, metal });
      drawPins(ctx, SIGNS.storm, [[s * 70, -78, 20, s * 0.3]], metal, true);
    }
    area(
      ctx,
      smooth(points('-60,-90! -26,-88 0,-64! 26,-88 60,-90! 28,-100 12,-102 0,-132! -12,-102 -28,-100')),
      metal,
      { line: 1.5, shade: 4 },
    );
    jewel(ctx, 0, -90, 7, gem, metal, 10);
  },

  dawn(ctx, { metal, gem, light }) {
    // For i = -3 the ray stands at x -57, y -85 with size 20 and lean -0.6; for i = 0 it stands at
    // y -112 with size 30. A negative odd i gives -1 for i % 2, which still counts as true, so
    // both sides match.
    const rays: Pins = [-3, -2, -1, 0, 1, 2, 3].map((i) => [
      i * 19,
      -112 + i * i * 3,
      i % 2 ? 20 : 30,
      i * 0.2,
    ]);
    drawPins(ctx, points('0,-1! 0.22,0.5! -0.22,0.5!'), rays, metal, true);
    area(ctx, smooth(BAND), metal, { line: 1.5, shade: 4 });
    for (const s of [-1, 1]) drawFlower(ctx, s * 72, -78, 17, light, metal.base);
    jewel(ctx, 0, -92, 8, gem, metal);
  },

  moon(ctx, { metal, gem }) {
    area(ctx, smooth(points('-76,-72! -40,-90 0,-94 40,-90 76,-72! 40,-82 0,-85 -40,-82')), metal, {
      line: 1.4,
      shade: 2,
    });
    // SIGNS.moon opens to the right, and the quarter turn makes it open upwards around the star at
    // 0,-118.
    drawPins(ctx, SIGNS.moon, [[0, -114, 27, -Math.PI / 2]], metal);
    drawPins(
      ctx,
      TWINKLE,
      [
        [0, -118, 12, 0],
        [-50, -92, 10, 0],
        [50, -92, 10, 0],
      ],
      cloth(gem),
      true,
    );
    for (const s of [-1, 1]) {
      ctx.strokeStyle = metal.line;
      ctx.lineWidth = 1.4;
      ctx.stroke(smooth(side(points('28,-86 44,-70 62,-78'), s), false));
    }
    area(ctx, smooth(points('0,-80! 5,-68 0,-62! -5,-68')), cloth(gem), { line: 1.2, shade: 2 });
  },
};

export function drawEarring(ctx: Context, { element, metal, gem }: Look, s: number): void {
  jewel(ctx, s * 71, 50, 3.8, gem, metal);
  // Leaf, storm and dawn borrow the frost outline, but round it with smooth and paint it in metal.
  const drop = element === 'flame' ? SIGNS.flame : element === 'moon' ? SIGNS.moon : SIGNS.frost;
  const outline = place(drop, s * 71, 72, 11, element === 'moon' ? 0 : Math.PI);
  area(
    ctx,
    element === 'frost' ? polygon(outline) : smooth(outline),
    element === 'frost' ? matter('frost') : metal,
    { line: 1.2, shade: 2.4 },
  );
}

/** A plate on the shoulder of a closed coat, with signs of the element. */
export function drawShoulder(ctx: Context, { element, metal, fighter }: Look, s: number): void {
  const sharp = element === 'frost' || element === 'storm';
  // A fighter gets the plate alone. The signs come before the plate, which covers whatever of them
  // lies beneath it.
  if (!fighter)
    drawPins(
      ctx,
      SIGNS[element],
      [
        [s * 98, 156, 14, s * 0.9],
        [s * 70, 145, 13, s * 0.35],
        [s * 86, 146, 20, s * 0.6],
      ],
      matter(element),
      sharp,
    );
  area(ctx, smooth(side(points('54,156 78,148 106,176 100,190 76,168'), s)), metal, { line: 1.5, shade: 4 });
  area(ctx, ellipse(s * 84, 164, 4), metal, { line: 1, shade: 1 });
}
