/*
 * Draws the lifeless things on the field, each from its own function, chosen by name through a
 * table. The functions add layers to a fresh parts list that the caller receives. They share one
 * coordinate system, with x centred on the thing, the ground near y = 0 and negative y going up.
 * Movement comes purely from the time passed in, so nothing is remembered between calls.
 */
import { InkedParts } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { capsule, ellipse, polygon, smooth, type Point } from '#art/kit/curve';
import { EFFECT_TONES, type ElementName } from '../element.ts';
import { CRYSTAL, placed } from '../figure/marks.ts';
import { tonesOf } from '../figure/sketch.ts';

/** Things on the field that aren't alive. `time` runs from 0 to 1 in each cycle. */
export type ThingName = 'chest' | 'tombstone' | 'flag' | 'crystal';
/**
 * A function may leave out trailing parameters it has no use for, as the tombstone does with
 * element and open.
 */
export type DrawThing = (parts: InkedParts, time: number, element: ElementName, open: number) => void;

const INK = { ink: 1.5, line: 0.7 };

/**
 * These tones are worked out once when the module loads and shared by the drawings below.
 */
const WOOD = tonesOf('#a8643a');
const METAL = tonesOf('#f3c24f');
const ROCK = tonesOf('#a9a3b8');

/** A treasure chest. `open` lifts its lid slightly. */
function chest(parts: InkedParts, _time: number, _element: ElementName, open: number): void {
  // A value of 1 lifts the lid's edge from -22 to -31. Lid, rail and lock are placed from this
  // number, so they rise together while the box stays.
  const lid = -22 - open * 9;
  // The glow fills the gap from the lid down to -20, slightly past the box's top at -22, so no
  // empty slit shows. It is added before the box.
  if (open) {
    const light: Point[] = [
      [-22, lid],
      [22, lid],
      [22, -20],
      [-22, -20],
    ];
    parts.add(polygon(light), tonesOf('#ffe28a'), { flat: true });
  }
  addBox(parts);
  addLid(parts, lid);
  addFittings(parts, lid);
}

function addBox(parts: InkedParts): void {
  const box: Point[] = [
    [-24, -22],
    [24, -22],
    [22, 0],
    [-22, 0],
  ];
  parts.add(polygon(box), WOOD, {
    shade: 2.4,
    rim: 0.9,
    over(ctx) {
      ctx.strokeStyle = alpha(WOOD.deep, 0.6);
      ctx.lineWidth = 1;
      for (const y of [-15, -8])
        ctx.stroke(
          polygon(
            [
              [-24, y],
              [24, y],
            ],
            false,
          ),
        );
    },
  });
}

/** `lid` is the height of the lid's lower edge. */
function addLid(parts: InkedParts, lid: number): void {
  const top: Point[] = [
    [-25, lid, 1],
    [-25, lid - 9],
    [-19, lid - 17],
    [0, lid - 19],
    [19, lid - 17],
    [25, lid - 9],
    [25, lid, 1],
  ];
  parts.add(smooth(top), tonesOf('#c27a45'), {
    z: 1,
    shade: 2.6,
    rim: 1.1,
    over(ctx) {
      ctx.strokeStyle = alpha(WOOD.deep, 0.5);
      ctx.lineWidth = 1;
      ctx.beginPath();
      ctx.moveTo(-25, lid - 8);
      ctx.quadraticCurveTo(0, lid - 11, 25, lid - 8);
      ctx.stroke();
    },
  });
}

/** Two bands around the box and the lid, a rail along the lid's edge, and a lock with a gem. */
function addFittings(parts: InkedParts, lid: number): void {
  for (const x of [-16, 16]) {
    // Called once with heights that follow the lid and once with fixed ones, so an open chest
    // shows the bands parted at the gap.
    const band = (from: number, to: number) =>
      polygon([
        [x - 3.5, from],
        [x + 3.5, from],
        [x + 3.6, to],
        [x - 3.6, to],
      ]);
    parts.add(band(lid - 17.4, lid), METAL, { z: 2, shade: 1, rim: 0.7 });
    parts.add(band(-21, 0), METAL, { z: 2, shade: 1, rim: 0.7 });
  }
  parts.add(capsule(-24, lid + 0.5, 2.3, 24, lid + 0.5, 2.3), METAL, { z: 2.1, shade: 0.9, rim: 0.7 });
  const lock: Point[] = [
    [-6, lid - 5, 1],
    [6, lid - 5, 1],
    [6, lid + 5],
    [0, lid + 10, 1],
    [-6, lid + 5],
  ];
  parts.add(smooth(lock), METAL, { z: 3, shade: 1.1, rim: 0.8 });
  parts.add(ellipse(0, lid + 0.6, 2.9), tonesOf('#5fd0ff'), { z: 4, shade: 0.9, rim: 0.8 });
}

/** The tombstone where a boss has fallen: a leaning slab with a soft light above it. */
function tombstone(parts: InkedParts, time: number): void {
  const turf = tonesOf('#8fc960');
  const slab: Point[] = [
    [-24, 0, 1],
    [-26, -46],
    [-14, -66],
    [4, -70],
    [22, -62],
    [28, -42],
    [26, 0, 1],
  ];
  parts.add(smooth(slab, true, 0.14), ROCK, {
    shade: 5,
    rim: 1.6,
    over(ctx) {
      ctx.strokeStyle = alpha(ROCK.deep, 0.7);
      ctx.lineWidth = 3;
      // The carved border is the slab's own outline shrunk and shifted: the top point (4, -70)
      // becomes (3.88, -55.2). Changing the slab therefore changes the border with it.
      ctx.stroke(
        smooth(
          slab.map(([x, y]): Point => [x * 0.72 + 1, (y + 6) * 0.8 - 4]),
          true,
          0.14,
        ),
      );
      ctx.lineWidth = 1.4;
      ctx.stroke(
        polygon(
          [
            [16, -62],
            [8, -46],
            [14, -38],
          ],
          false,
        ),
      );
    },
  });
  parts.add(polygon(placed(CRYSTAL, 1, -36, 12)), tonesOf('#8a7ad0'), { z: 1, shade: 2, rim: 1 });
  const moss: Point[] = [
    [-34, 3],
    [-26, -8],
    [-12, -3],
    [2, -9],
    [16, -3],
    [28, -9],
    [36, 3],
    [0, 7],
  ];
  parts.add(smooth(moss), turf, { z: 2, shade: 1.4, rim: 0.9 });
  // The remainder makes time 1 equal to time 0, so the cycle closes.
  const rise = (time * 18) % 18;
  parts.paint((ctx) => {
    ctx.fillStyle = alpha('#e6dcff', 0.9 - rise / 24);
    // Adding x puts the two small crystals out of step. At time 0.5 rise is 9, which places the
    // left one at -73 and the right one at -81, both at an opacity of 0.525.
    for (const x of [-14, 12]) ctx.fill(polygon(placed(CRYSTAL, x, -78 - ((rise + x) % 18), 2.6)));
  }, 3);
}

/** A guild's flag on a pole; the cloth waves. */
function flag(parts: InkedParts, time: number, element: ElementName): void {
  // The swing grows with the distance from the pole, from 0 at the pole to 3.36 at x = 48. One
  // whole turn of the sine per cycle makes the last frame lead into the first.
  const wave = (x: number) => Math.sin(time * Math.PI * 2 - x * 0.09) * (x * 0.07);
  const upper: Point[] = [];
  const lower: Point[] = [];
  for (let x = 0; x <= 48; x += 8) {
    upper.push([2 + x, -104 + wave(x)]);
    // Just the last point, at 48, is pulled back by 10, which slants the free end. The x * 0.05
    // lets the lower edge sag by up to 2.4.
    lower.push([2 + x - (x > 40 ? 10 : 0), -66 + wave(x) + x * 0.05]);
  }
  const cloth = tonesOf(EFFECT_TONES[element][1]);
  parts.add(
    smooth([
      [-13, 2],
      [0, -7],
      [13, 2],
      [0, 6],
    ]),
    ROCK,
    { shade: 1.6, rim: 0.8 },
  );
  parts.add(capsule(0, 0, 2.2, 0, -112, 1.8), tonesOf('#8a6148'), { z: 1, shade: 1, rim: 0.5 });
  parts.add(ellipse(0, -114, 4), METAL, { z: 1.1, shade: 1, rim: 0.8 });
  // The lower edge is reversed so that the outline runs out along the top and back along the
  // bottom; in the same order both edges would cross. `reverse` changes the array itself, so
  // `lower` is not in its first order afterwards.
  parts.add(smooth([...upper, ...lower.reverse()], true, 0.08), cloth, {
    z: 2,
    shade: 3,
    rim: 1,
    over(ctx) {
      ctx.strokeStyle = '#f3c24f';
      ctx.lineWidth = 5;
      ctx.stroke(smooth(upper, false));
      ctx.fillStyle = '#fff3d8';
      // The emblem takes the wave at its own x and so rides up and down with the cloth.
      ctx.fill(polygon(placed(CRYSTAL, 24, -84 + wave(24), 9)));
    },
  });
}

/** The bright side of a crystal. */
const FACET: readonly Point[] = [
  [0, -1.2],
  [0.08, -0.4],
  [0, 0.6],
  [-0.3, 0.5],
  [-0.34, -0.5],
];
/**
 * A four-pointed star of radius 1 around its own centre, so the size given to `placed` becomes its
 * reach.
 */
const GLINT: readonly Point[] = [
  [0, -1],
  [0.18, -0.18],
  [1, 0],
  [0.18, 0.18],
  [0, 1],
  [-0.18, 0.18],
  [-1, 0],
  [-0.18, -0.18],
];

/** Ore that can be mined. */
function crystal(parts: InkedParts, time: number, element: ElementName): void {
  // The second tone colours the stone and the third its bright side; the first is not needed here.
  const [, body, light] = EFFECT_TONES[element];
  const stone = tonesOf(body);
  for (const [x, y, size, angle] of [
    [-13, -12, 13, -0.34],
    [14, -11, 12, 0.4],
    [1, -24, 21, 0.03],
  ] as const)
    parts.add(polygon(placed(CRYSTAL, x, y, size, angle)), stone, {
      shade: size * 0.2,
      rim: size * 0.09,
      // The bright side uses the same position, size and angle as its crystal, which keeps the two
      // aligned when the numbers in the list change.
      over(ctx) {
        ctx.fillStyle = alpha(light, 0.75);
        ctx.fill(polygon(placed(FACET, x, y, size, angle)));
      },
    });
  parts.add(
    smooth([
      [-28, 2],
      [-18, -7],
      [0, -4],
      [18, -8],
      [28, 2],
      [0, 7],
    ]),
    ROCK,
    {
      z: 1,
      shade: 1.6,
      rim: 0.9,
    },
  );
  parts.paint((ctx) => {
    // The glint grows from 0 to 5 at half time and shrinks back to 0, so it vanishes where the
    // cycle restarts.
    const size = 5 * Math.abs(Math.sin(time * Math.PI));
    ctx.fillStyle = '#ffffff';
    ctx.fill(polygon(placed(GLINT, -4, -40, size)));
  }, 2);
}

/**
 * The record type demands an entry for each thing name, so a new name without a drawing fails the
 * type check.
 */
const THINGS: Readonly<Record<ThingName, DrawThing>> = { chest, tombstone, flag, crystal };

/**
 * Without a value for `open` a chest is drawn shut.
 */
export function drawThing(name: ThingName, time: number, element: ElementName, open = 0): InkedParts {
  const parts = new InkedParts(INK);
  THINGS[name](parts, time, element, open);
  return parts;
}
