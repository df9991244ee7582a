import type { Path2D } from '@napi-rs/canvas';
import { clamp, lerp, ribbon, smooth, type Point } from '#art/kit/curve';
import type { Skeleton } from './skeleton.ts';
import { TILT, type Place, type Vec } from './space.ts';

export interface Ring {
  readonly at: Vec;
  readonly halfWidth: number;
  readonly halfDepth: number;
}

/** The outline of a trunk that consists of flat rings, from the viewer's direction. */
export function ringShape(bones: Skeleton, rings: readonly Ring[], twist = 0): Path2D {
  const c = Math.cos(bones.turn + twist);
  const s = Math.sin(bones.turn + twist);
  const seen = rings.map((ring) => ({
    ...bones.project(ring.at),
    width: Math.hypot(ring.halfWidth * c, ring.halfDepth * s),
    depth: Math.hypot(ring.halfWidth * s, ring.halfDepth * c) * Math.sin(TILT),
  }));
  const top = seen[0]!;
  const foot = seen[seen.length - 1]!;
  const points: Point[] = [[top.x, top.y - top.depth * 0.6]];
  for (const ring of seen) points.push([ring.x + ring.width, ring.y]);
  points.push(
    [foot.x + foot.width * 0.6, foot.y + foot.depth * 0.8],
    [foot.x, foot.y + foot.depth],
    [foot.x - foot.width * 0.6, foot.y + foot.depth * 0.8],
  );
  for (const ring of seen.reverse()) points.push([ring.x - ring.width, ring.y]);
  return smooth(points);
}

/** Points along a bent limb. The joint is soft, but the bend stays visible. */
function bend(a: Place, b: Place, c: Place, steps: number): Point[] {
  const out: Point[] = [];
  for (let i = 0; i <= steps; i++) {
    const t = i / steps;
    const pull = 4 * t * (1 - t) * 0.42;
    const along = (from: number, joint: number, to: number) =>
      lerp(lerp(lerp(from, joint, t), lerp(joint, to, t), t), joint, pull);
    out.push([along(a.x, b.x, c.x), along(a.y, b.y, c.y)]);
  }
  return out;
}

/** A whole arm or leg as one shape. The radii are those of its three joints. */
export function limb(a: Place, b: Place, c: Place, r0: number, r1: number, r2: number): Path2D {
  const path = ribbon(bend(a, b, c, 9), (t) =>
    t < 0.5 ? lerp(r0, r1, t * 2) : lerp(r1, r2, clamp(t * 2 - 1, 0, 1)),
  );
  for (const [end, radius] of [
    [a, r0],
    [c, r2],
  ] as const) {
    path.moveTo(end.x + radius, end.y);
    path.arc(end.x, end.y, radius, 0, Math.PI * 2);
    path.closePath();
  }
  return path;
}
