/*
 * Draws pebbles, rocks, columns, lanterns and round courts of slabs straight onto the given canvas
 * context. For blocks, pebbles and slabs, a list of points becomes a closed curve, the curve gets
 * a dark line, and cel paints the tones over it. drawPillar and drawLamp stack their pieces from
 * the ground up through drawBlock. Irregular shapes take their numbers from a seeded generator or
 * from one passed in, so the order of the calls to it is part of the look: one more call changes
 * what is drawn after it.
 */
import { Path2D } from '@napi-rs/canvas';
import { cel, tones, type Context } from '#art/kit/cel';
import { alpha, mix } from '#art/kit/colour';
import { ellipse, lerp, polygon, smooth, type Point } from '#art/kit/curve';
import { random, type Random } from '#art/kit/random';
import { castShadow, deepLine } from './plants.ts';

export const STONE = '#cfc9d6';

export interface BlockOptions {
  tension?: number;
  shade?: number;
  rim?: number;
  /** Draws details, clipped to the block. */
  inside?: () => void;
}

/** A block of stone or wood. */
export function drawBlock(
  ctx: Context,
  points: readonly Point[],
  colour: string,
  options: BlockOptions = {},
): void {
  const shape = smooth(points, true, options.tension ?? 0);
  ctx.lineJoin = 'round';
  // The line goes down before the paint. It is centred on the edge, so the tones cover its inner
  // half and about 1 of its 2 units stays visible outside.
  ctx.strokeStyle = deepLine(colour, 0.6);
  ctx.lineWidth = 2;
  ctx.stroke(shape);
  cel(ctx, shape, tones(colour), { shade: options.shade ?? 3, rim: options.rim ?? 1.2 });
  if (!options.inside) return;
  ctx.save();
  ctx.clip(shape);
  options.inside();
  ctx.restore();
}

export function drawPebble(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  next: Random,
  colour: string,
): void {
  // Two calls to next per point vary the radius between 0.85 and 1.15 of the size, and 0.62
  // flattens the stone. At size 4 a point lies 3.4 to 4.6 out sideways, but about 2.1 to 2.9 up or
  // down.
  const points = Array.from({ length: 7 }, (_, i): Point => {
    const angle = (i / 7) * Math.PI * 2;
    return [
      x + Math.cos(angle) * size * (0.85 + next() * 0.3),
      y + Math.sin(angle) * size * 0.62 * (0.85 + next() * 0.3),
    ];
  });
  const shape = smooth(points);
  castShadow(ctx, x, y + size * 0.4, size * 1.15, size * 0.5, 0.22);
  ctx.strokeStyle = deepLine(colour, 0.5);
  ctx.lineWidth = 1.2;
  ctx.stroke(shape);
  cel(ctx, shape, tones(colour), { shade: size * 0.24, rim: size * 0.12 });
}

/** A rock with flat faces and moss on top. */
export function drawRock(
  ctx: Context,
  x: number,
  y: number,
  size: number,
  seed: number,
  moss: string,
  colour: string,
): void {
  const next = random(seed);
  const at = (u: number, v: number): Point => [x + u * size, y + v * size];
  castShadow(ctx, x + size * 0.2, y - size * 0.04, size * 1.25, size * 0.42);
  // The angle runs from PI to 2 PI, which is the upper half on a canvas where y grows downwards: i
  // = 0 is the left end, 4 the top and 8 the right end. The base is then added from right to left,
  // so the outline closes without crossing itself.
  const outline = Array.from({ length: 9 }, (_, i): Point => {
    const angle = Math.PI + (i / 8) * Math.PI;
    return [
      x + Math.cos(angle) * size * (0.92 + next() * 0.16),
      y - size * 0.06 + Math.sin(angle) * size * (0.95 + next() * 0.2),
      i % 2,
    ];
  });
  outline.push(at(0.6, 0.22), at(-0.6, 0.22));
  const stone = tones(colour);
  const shape = smooth(outline);
  ctx.strokeStyle = deepLine(colour);
  ctx.lineWidth = 2;
  ctx.lineJoin = 'round';
  ctx.stroke(shape);
  const fill = (paint: string, path: Path2D) => {
    ctx.fillStyle = paint;
    ctx.fill(path);
  };
  // The whole rock gets the shade tone first. The faces below cover its left and top, and what
  // they leave free on the right stays dark. Their points reach past the outline, such as -1.2
  // against at most 1.08, and rely on the clip.
  fill(stone.shade, shape);
  ctx.save();
  ctx.clip(shape);
  fill(stone.base, polygon([at(-1.2, 1), at(-1.2, -0.6), at(-0.1, -1.3), at(0.35, -0.5), at(0.1, 0.3)]));
  fill(
    mix(stone.base, stone.light, 0.55),
    polygon([at(-0.95, -0.45), at(-0.2, -1.3), at(0.9, -0.95), at(0.35, -0.5)]),
  );
  // Darker moss first, then a similar patch whose lower edge is 0.1 to 0.14 higher. The strip
  // between the two edges stays dark and gives the moss some thickness.
  fill(
    mix(moss, '#3a5a6a', 0.3),
    smooth([
      at(-1.1, -0.72),
      at(0, -1.5),
      at(1.1, -0.8),
      at(0.5, -0.66),
      at(0.2, -0.82),
      at(-0.2, -0.58),
      at(-0.5, -0.76),
    ]),
  );
  fill(
    moss,
    smooth([
      at(-1.1, -0.82),
      at(0, -1.5),
      at(1, -0.92),
      at(0.4, -0.78),
      at(0.1, -0.94),
      at(-0.3, -0.72),
      at(-0.6, -0.88),
    ]),
  );
  ctx.strokeStyle = alpha(stone.deep, 0.5);
  ctx.lineWidth = 1.2;
  ctx.stroke(polygon([at(0.35, -0.5), at(0.12, -0.1), at(0.22, 0.2)], false));
  ctx.restore();
}

/** A broken column with moss on its dark side. */
export function drawPillar(
  ctx: Context,
  x: number,
  y: number,
  height: number,
  seed: number,
  moss: string,
  colour = STONE,
): void {
  const next = random(seed);
  const w = 15;
  castShadow(ctx, x + 12, y + 1, 34, 11);
  drawBlock(
    ctx,
    [
      [x - w - 6, y - 9, 1],
      [x + w + 6, y - 9, 1],
      [x + w + 8, y + 5, 1],
      [x - w - 8, y + 5, 1],
    ],
    colour,
  );
  const shaft: Point[] = [
    [x - w, y - 9, 1],
    [x - w, y - height, 1],
    [x - w * 0.4, y - height - 8 - next() * 8, 1],
    [x + w * 0.1, y - height + 3, 1],
    [x + w * 0.6, y - height - 6 * next(), 1],
    [x + w, y - height + 4, 1],
    [x + w, y - 9, 1],
  ];
  drawBlock(ctx, shaft, colour, {
    shade: 6,
    inside() {
      ctx.strokeStyle = alpha(deepLine(colour), 0.3);
      ctx.lineWidth = 1.6;
      // The grooves run to 20 above the height, past the tallest peak of the break, which is at
      // most 16 above it. The clip cuts them off at the broken edge.
      for (const k of [-0.5, 0, 0.5])
        ctx.stroke(
          polygon(
            [
              [x + w * k, y - 9],
              [x + w * k, y - height - 20],
            ],
            false,
          ),
        );
      ctx.fillStyle = moss;
      ctx.fill(
        smooth([
          [x - w - 3, y - height * 0.5],
          [x - w * 0.3, y - height * 0.62],
          [x - w * 0.1, y - height * 0.3],
          [x - w * 0.6, y - height * 0.1],
          [x - w - 3, y - height * 0.2],
        ]),
      );
    },
  });
}

/** A stone lantern. Its light reaches slightly beyond it. */
export function drawLamp(ctx: Context, x: number, y: number, size = 1, colour = STONE): void {
  castShadow(ctx, x + 8 * size, y, 24 * size, 8 * size);
  const at = (u: number, up: number, corner = 1): Point => [x + u * size, y - up * size, corner];
  drawBlock(ctx, [at(-15, 8), at(15, 8), at(17, -4), at(-17, -4)], colour);
  drawBlock(ctx, [at(-6, 8), at(-5, 34), at(5, 34), at(6, 8)], colour);
  drawBlock(ctx, [at(-13, 34), at(13, 34), at(10, 40), at(-10, 40)], colour);
  drawBlock(ctx, [at(-9, 40), at(-9, 58), at(9, 58), at(9, 40)], colour, {
    inside() {
      ctx.fillStyle = '#ffd97a';
      ctx.fillRect(x - 5.5 * size, y - 55 * size, 11 * size, 12 * size);
    },
  });
  const roof = [at(-20, 56), at(-8, 66, 0), at(0, 78), at(8, 66, 0), at(20, 56), at(0, 60, 0)];
  drawBlock(ctx, roof, mix(colour, '#6a7aa0', 0.35), { tension: 0.16 });
  // The glow is centred on the pane, which spans 43 to 55 above the foot. It is painted last, so
  // that it lies over the stone, and fades out at a radius of 46, inside the square of 100, so the
  // square shows no edge.
  const glow = ctx.createRadialGradient(x, y - 49 * size, 1, x, y - 49 * size, 46 * size);
  glow.addColorStop(0, 'rgba(255,226,140,.75)');
  glow.addColorStop(0.3, 'rgba(255,214,120,.32)');
  glow.addColorStop(1, 'rgba(255,200,110,0)');
  ctx.fillStyle = glow;
  ctx.fillRect(x - 50 * size, y - 100 * size, 100 * size, 100 * size);
}

/** The flattening of circles on the ground, which is seen at an angle. */
export const FLAT = 0.62;
/** The rings of the court: inner and outer radius, number of slabs, turn, and the share of missing slabs. */
// oxfmt-ignore
const COURT = [
  [196, 232, 22, 0.2, 0.2], [150, 196, 16, 0.5, 0.04], [96, 150, 11, 0, 0.03], [46, 96, 7, 0.3, 0], [0, 46, 1, 0, 0],
] as const;

/** A round court of stone slabs, with gaps at its rim. */
export function drawCourt(ctx: Context, x: number, y: number, seed: number, tint: string): void {
  const next = random(seed);
  const on = (angle: number, out: number, corner = 0): Point => [
    x + Math.cos(angle) * out,
    y + Math.sin(angle) * out * FLAT,
    corner,
  ];
  for (const [inner, outer, count, turn, lost] of COURT)
    for (let i = 0; i < count; i++) {
      // The 0.035 left free at both ends makes the joints, so a slab fills 0.93 of its share. In
      // the outer ring of 22 slabs with a turn of 0.2, slab 0 runs from 0.235 / 22 to 1.165 / 22
      // of a circle, about 0.067 to 0.333 radians.
      const a0 = ((i + 0.035 + turn) / count) * Math.PI * 2;
      const a1 = ((i + 0.965 + turn) / count) * Math.PI * 2;
      const chance = next();
      const lightness = next() * 0.8;
      if (chance < lost) continue;
      const points: Point[] = [];
      // Goes out along the outer arc and back along the inner one, so that the outline does not
      // cross itself. Points 0 and 6 are corners. Taking 2 off at both radii leaves a joint of 4
      // between neighbouring rings.
      for (let k = 0; k <= 6; k++) points.push(on(lerp(a0, a1, k / 6), outer - 2, k % 6 ? 0 : 1));
      for (let k = 6; k >= 0; k--) points.push(on(lerp(a0, a1, k / 6), inner + 2, k % 6 ? 0 : 1));
      // The centre has an inner radius of 0 and a single slab. Built from arcs it would show its
      // joint as a notch, so a full ellipse replaces it.
      const slab = inner ? smooth(points) : ellipse(x, y, outer - 2, (outer - 2) * FLAT);
      const base = mix(mix('#cfc8d2', chance > 0.72 ? '#b7b0c6' : '#e6dcd4', lightness), tint, 0.2);
      ctx.strokeStyle = alpha('#7d6a7c', 0.75);
      ctx.lineWidth = 2.2;
      ctx.stroke(slab);
      const stone = tones(base, { light: mix(base, '#fffaf0', 0.6), shade: mix(base, '#5a4a8c', 0.26) });
      cel(ctx, slab, stone, { shade: 2.2, rim: 1.2 });
      if (next() > 0.16 || !inner) continue;
      const crack = lerp(a0, a1, 0.3 + next() * 0.4);
      ctx.strokeStyle = alpha('#8a7a92', 0.7);
      ctx.lineWidth = 1.2;
      ctx.stroke(
        polygon([on(crack, inner), on(crack + 0.05, (inner + outer) / 2), on(crack - 0.02, outer)], false),
      );
    }
  ctx.strokeStyle = alpha('#c89a4a', 0.85);
  ctx.lineWidth = 2.4;
  for (const r of [146, 34]) ctx.stroke(ellipse(x, y, r, r * FLAT));
}
