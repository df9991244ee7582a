/*
 * Holds small outlines as points around the origin, with negative y upwards, and puts them on the
 * canvas. `placed` scales, turns and shifts an outline but keeps each third value, where 1 marks a
 * corner, so a caller can still pass the result to `smooth`.
 */
import { DEG, smooth, type Point } from '#art/kit/curve';
import type { Path2D } from '@napi-rs/canvas';

/** Small signs, about one unit high, which ornaments, effects and scenery use. */
// oxfmt-ignore
export const FLAME: readonly Point[] = [
  [0, -1.3, 1], [0.32, -0.7], [0.62, -0.2], [0.5, 0.42], [0, 0.72], [-0.5, 0.42], [-0.62, -0.1],
  [-0.36, -0.36, 1], [-0.16, -0.62],
];
// oxfmt-ignore
export const CRYSTAL: readonly Point[] = [
  [0, -1.2, 1], [0.36, -0.5, 1], [0.26, 0.6, 1], [-0.26, 0.6, 1], [-0.36, -0.5, 1],
];
// oxfmt-ignore
export const LEAF: readonly Point[] = [
  [0, -1, 1], [0.42, -0.3], [0.36, 0.4], [0, 0.9, 1], [-0.36, 0.4], [-0.42, -0.3],
];
// oxfmt-ignore
export const BOLT: readonly Point[] = [
  [0.1, -1.2, 1], [-0.5, 0.1, 1], [-0.06, 0.06, 1], [-0.3, 1, 1], [0.5, -0.2, 1], [0.08, -0.16, 1],
  [0.46, -1.1, 1],
];

/**
 * The outer arc runs from 40 to 320 degrees, and the inner one goes back from 292 to 68, moved
 * 0.34 to the right. The two tips are the only corners.
 */
export const CRESCENT: readonly Point[] = [
  ...Array.from({ length: 11 }, (_, i): Point => {
    const angle = (40 + i * 28) * DEG;
    return [Math.cos(angle) * 0.95, Math.sin(angle) * 0.95, i === 0 || i === 10 ? 1 : 0];
  }),
  ...Array.from({ length: 9 }, (_, i): Point => {
    const angle = (40 + (9 - i) * 28) * DEG;
    return [Math.cos(angle) * 0.66 + 0.34, Math.sin(angle) * 0.72];
  }),
];

/** The sign at x, y, with a size and a turn. */
export function placed(sign: readonly Point[], x: number, y: number, size: number, angle = 0): Point[] {
  const [c, s] = [Math.cos(angle) * size, Math.sin(angle) * size];
  return sign.map(([u, v, corner]) => [x + u * c - v * s, y + u * s + v * c, corner]);
}

/**
 * A count of 5 gives ten points, 36 degrees apart: rounded tips at the full radius, and corners at
 * half of it as the notches between petals.
 */
export function petals(x: number, y: number, radius: number, count = 5, turn = 0): Path2D {
  const points: Point[] = [];
  for (let i = 0; i < count * 2; i++) {
    const angle = turn + (i / count) * Math.PI;
    const out = i % 2 ? radius * 0.5 : radius;
    points.push([x + Math.cos(angle) * out, y + Math.sin(angle) * out, i % 2]);
  }
  return smooth(points, true, 0.34);
}
