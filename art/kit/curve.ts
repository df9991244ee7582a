import { Path2D } from '@napi-rs/canvas';

/** A point of an outline. A third number other than 0 makes it a sharp corner. */
export type Point = readonly [x: number, y: number, corner?: number];

export const DEG = Math.PI / 180;
export const lerp = (a: number, b: number, t: number) => a + (b - a) * t;
export const clamp = (v: number, low: number, high: number) => Math.max(low, Math.min(high, v));

/** Rises from 0 to 1 while `x` goes from `a` to `b`, without a kink at the ends. `a` may be the larger one. */
export function smoothStep(a: number, b: number, x: number): number {
  const t = clamp((x - a) / (b - a), 0, 1);
  return t * t * (3 - 2 * t);
}

export function ellipse(x: number, y: number, rx: number, ry = rx, turn = 0): Path2D {
  const path = new Path2D();
  path.ellipse(x, y, rx, ry, turn, 0, Math.PI * 2);
  return path;
}

export function polygon(points: readonly Point[], closed = true, path = new Path2D()): Path2D {
  points.forEach(([x, y], i) => (i ? path.lineTo(x, y) : path.moveTo(x, y)));
  if (closed) path.closePath();
  return path;
}

/** A smooth curve through all points. `tension` is how much each point bends the curve at its neighbours. */
export function smooth(
  points: readonly Point[],
  closed = true,
  tension = 1 / 6,
  path = new Path2D(),
): Path2D {
  const n = points.length;
  const at = (i: number): Point => (closed ? points[(i + n) % n]! : points[clamp(i, 0, n - 1)]!);
  path.moveTo(points[0]![0], points[0]![1]);
  for (let i = 0; i < (closed ? n : n - 1); i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const b1 = b[2] ? b : [b[0] + (c[0] - a[0]) * tension, b[1] + (c[1] - a[1]) * tension];
    const c1 = c[2] ? c : [c[0] - (d[0] - b[0]) * tension, c[1] - (d[1] - b[1]) * tension];
    path.bezierCurveTo(b1[0]!, b1[1]!, c1[0]!, c1[1]!, c[0], c[1]);
  }
  if (closed) path.closePath();
  return path;
}

/** Two circles and the area between them, which is the basic shape of a limb. It is added to `path`. */
export function capsule(
  x1: number,
  y1: number,
  r1: number,
  x2: number,
  y2: number,
  r2: number,
  path = new Path2D(),
): Path2D {
  const distance = Math.hypot(x2 - x1, y2 - y1);
  if (distance <= Math.abs(r1 - r2) + 0.01) {
    const [x, y, r] = r1 > r2 ? [x1, y1, r1] : [x2, y2, r2];
    path.moveTo(x + r, y);
    path.arc(x, y, r, 0, Math.PI * 2);
  } else {
    const along = Math.atan2(y2 - y1, x2 - x1);
    const tangent = Math.acos(clamp((r1 - r2) / distance, -1, 1));
    path.moveTo(x1 + r1 * Math.cos(along + tangent), y1 + r1 * Math.sin(along + tangent));
    path.arc(x1, y1, r1, along + tangent, along - tangent + Math.PI * 2);
    path.arc(x2, y2, r2, along - tangent, along + tangent);
  }
  path.closePath();
  return path;
}

/** Half the width of a ribbon at `t` (0 to 1): one number for both sides, or one for each. */
export type RibbonWidth = (t: number) => number | readonly [left: number, right: number];

/**
 * A band along sampled points. If it is left open, the outline lacks the band's end, which suits lines along its edges.
 */
export function ribbon(
  points: readonly Point[],
  width: RibbonWidth,
  path = new Path2D(),
  closed = true,
): Path2D {
  const last = points.length - 1;
  const left: Point[] = [];
  const right: Point[] = [];
  points.forEach(([x, y], i) => {
    const a = points[Math.max(0, i - 1)]!;
    const b = points[Math.min(last, i + 1)]!;
    const length = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1;
    const dx = (b[0] - a[0]) / length;
    const dy = (b[1] - a[1]) / length;
    const w = width(i / last);
    const [l, r] = typeof w === 'number' ? [w, w] : w;
    left.push([x + dy * l, y - dx * l]);
    right.push([x - dy * r, y + dx * r]);
  });
  return polygon(left.concat(right.reverse()), closed, path);
}

/** `steps` + 1 points along a smooth curve through a few control points, in the plane or in space. */
export function sampleCurve<P extends readonly number[]>(points: readonly P[], steps = 14): P[] {
  const last = points.length - 1;
  const out: P[] = [];
  for (let i = 0; i <= steps; i++) {
    const t = (i / steps) * last;
    const k = Math.min(last - 1, Math.floor(t));
    const f = t - k;
    const [a, b, c, d] = [
      points[Math.max(0, k - 1)]!,
      points[k]!,
      points[k + 1]!,
      points[Math.min(last, k + 2)]!,
    ];
    const point = b.map((v, j) => {
      const [p, q, r] = [a[j]!, c[j]!, d[j]!];
      return (
        0.5 *
        (2 * v + (q - p) * f + (2 * p - 5 * v + 4 * q - r) * f * f + (3 * v - p - 3 * q + r) * f * f * f)
      );
    });
    out.push(point as unknown as P);
  }
  return out;
}
