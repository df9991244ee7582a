/*
 * Builds a masked head as a stack of parts in a sketch, with `z` deciding what covers what. The
 * mane and horns go in first, then the plain head shape, and, unless the head is turned away, the
 * mask, its crown and a gem. One mapping from face units to picture points places the mask, its
 * features and the crown, so they shift and narrow together as the head turns.
 */
import type { Context } from '#art/kit/cel';
import { alpha } from '#art/kit/colour';
import { ellipse, lerp, polygon, ribbon, sampleCurve, smooth, type Point } from '#art/kit/curve';
import { HEAD, type HeadFrame } from './headFrame.ts';
import { clothTones, tonesOf, xy, type Sketch } from './sketch.ts';
import type { Vec } from './space.ts';

const DARK = '#2a0d24';

/** The head of a war lord: a mask with fangs, horns and a mane. */
export function addWarMask(sketch: Sketch, head: HeadFrame): void {
  const { parts, look } = sketch;
  const { radius: r, centre, facing, aside } = head;
  addMane(sketch, head);
  addHorns(sketch, head);
  parts.add(ellipse(centre.x, centre.y, r * 1.02, r), clothTones(look, 'main'), {
    z: HEAD,
    shade: 2.4,
    rim: 0.9,
  });
  // The mane, horns and head shape must be added before this return, because they are all that the
  // back view shows.
  if (facing < -0.3) return;
  // The face narrows as the head turns aside: 1 when `facing` is 1, 0.81 at 0.5, and 0.62 from 0
  // downwards, where the clamp holds it.
  const wide = 0.62 + 0.38 * Math.max(0, facing);
  const at = (x: number, y: number, corner?: number): Point => [
    centre.x + aside * r * 0.34 + x * r * wide,
    centre.y + y * r,
    corner,
  ];
  const mask = smooth([
    at(0, -0.62, 1),
    at(0.6, -0.66),
    at(0.95, -0.2),
    at(0.86, 0.4),
    at(0.5, 0.98),
    at(0, 1.12),
    at(-0.5, 0.98),
    at(-0.86, 0.4),
    at(-0.95, -0.2),
    at(-0.6, -0.66),
  ]);
  parts.add(mask, clothTones(look, 'mask'), {
    z: HEAD + 1,
    shade: 1.8,
    rim: 1,
    over: (ctx) => drawFeatures(ctx, at),
  });
  const crown = smooth([
    at(-1, -0.3, 1),
    at(-0.5, -0.66),
    at(0, -0.5),
    at(0.5, -0.66),
    at(1, -0.3, 1),
    at(0.6, -0.92),
    at(0, -1.24, 1),
    at(-0.6, -0.92),
  ]);
  parts.add(crown, clothTones(look, 'trim'), { z: HEAD + 2, shade: 1.2, rim: 0.9 });
  const [x, y] = at(0, -0.78);
  parts.add(ellipse(x, y, 2.8), clothTones(look, 'gem'), { z: HEAD + 2.1, shade: 0.8, rim: 0.7 });
}

type At = (x: number, y: number, corner?: number) => Point;

function drawFeatures(ctx: Context, at: At): void {
  for (const s of [-1, 1]) {
    ctx.fillStyle = DARK;
    ctx.fill(smooth([at(s * 0.12, 0.1, 1), at(s * 0.46, -0.18), at(s * 0.84, -0.2, 1), at(s * 0.62, 0.2)]));
    ctx.fillStyle = '#ffd84a';
    ctx.fill(smooth([at(s * 0.26, 0.04, 1), at(s * 0.5, -0.1), at(s * 0.7, -0.1, 1), at(s * 0.52, 0.13)]));
  }
  ctx.fillStyle = DARK;
  ctx.fill(smooth([at(-0.55, 0.48, 1), at(0, 0.4), at(0.55, 0.48, 1), at(0.4, 0.84), at(-0.4, 0.84)]));
  ctx.fillStyle = '#fff3d8';
  // The outer teeth, at 0.36, reach down to 0.78; the inner ones, at 0.12, stop at 0.6.
  for (const x of [-0.36, -0.12, 0.12, 0.36])
    ctx.fill(polygon([at(x - 0.1, 0.43), at(x + 0.1, 0.43), at(x, Math.abs(x) > 0.3 ? 0.78 : 0.6)]));
  for (const x of [-0.24, 0.24]) ctx.fill(polygon([at(x - 0.1, 0.84), at(x + 0.1, 0.84), at(x, 0.58)]));
}

function addMane({ parts, look, direction }: Sketch, head: HeadFrame): void {
  const mane = tonesOf(look.hair);
  // Seen from behind, the mane goes one step above the head shape at `HEAD` and covers it.
  // Otherwise its depth is fixed by the direction.
  const z = head.facing < 0 ? HEAD + 1 : direction === 2 ? 45 : 28;
  for (const [x, length] of [
    [-0.9, 1.7],
    [-0.45, 2.2],
    [0, 2.4],
    [0.45, 2.2],
    [0.9, 1.7],
  ] as const) {
    const curve: Vec[] = [
      [x * 0.7, 0.5, -0.6],
      [x * 1.4, -0.2, -1.2],
      [x * 1.5, 0.2 - length, -1.3],
      [x * 1.2, -0.2 - length, -1],
    ];
    const points = sampleCurve(
      curve.map((v) => xy(head.around(v, 0.2))),
      14,
    );
    parts.add(
      ribbon(points, (t) => head.radius * 0.42 * (1 - t ** 2)),
      mane,
      { z, shade: 1.6, rim: 0.6 },
    );
  }
}

/** Adds horns. `size` 1 is the length of a war lord's horns. */
export function addHorns({ parts, look }: Sketch, head: HeadFrame, size = 1): void {
  const horn = clothTones(look, 'horn');
  for (const s of [-1, 1]) {
    // `size` scales only the way from the root at 0.6, 0.62, so horns of every size grow from the
    // same spot. The end lies at 1.35, 2.2 for size 1 and at 0.975, 1.41 for size 0.5.
    const curve: Vec[] = [
      [s * 0.6, 0.62, 0.1],
      [s * (0.6 + 0.7 * size), 0.62 + 0.28 * size, 0.2],
      [s * (0.6 + 1.15 * size), 0.62 + 0.98 * size, 0.1],
      [s * (0.6 + 0.75 * size), 0.62 + 1.58 * size, -0.1],
    ];
    // The depth of the second point decides for each horn by itself whether it passes in front of
    // the head or behind it.
    const places = curve.map((v) => head.around(v, 0.2));
    const points = sampleCurve(places.map(xy), 16);
    parts.add(
      ribbon(points, (t) => lerp(4.6, 0.4, t ** 1.2)),
      horn,
      {
        z: places[1]!.z > 0 ? HEAD + 3 : HEAD - 1,
        shade: 1.5,
        rim: 0.8,
        over(ctx) {
          ctx.strokeStyle = alpha(horn.deep, 0.5);
          ctx.lineWidth = 0.8;
          for (const i of [4, 7, 10]) {
            ctx.beginPath();
            ctx.arc(points[i]![0] - 2, points[i]![1] + 3, 5, -1.2, 0.4);
            ctx.stroke();
          }
        },
      },
    );
  }
}
