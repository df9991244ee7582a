import { DEG, lerp } from '#art/kit/curve';

/** A point of the figure: x to its left, y up, z forward. */
export type Vec = readonly [x: number, y: number, z: number];

/** A point in the picture. A larger z is closer to the viewer. */
export interface Place {
  readonly x: number;
  readonly y: number;
  readonly z: number;
}

/** The five directions that are drawn: 0 back, 1 back right, 2 right, 3 front right, 4 front. */
export type Direction = 0 | 1 | 2 | 3 | 4;

/** The directions are slightly less than 45° apart, so that both legs and both eyes stay visible. */
export const SHEET_TURN: readonly number[] = [180, 136, 82, 40, 0].map((angle) => angle * DEG);
/** The angle at which the viewer looks down. */
export const TILT = 17 * DEG;

export const turnY = ([x, y, z]: Vec, angle: number): Vec => {
  const [c, s] = [Math.cos(angle), Math.sin(angle)];
  return [x * c + z * s, y, -x * s + z * c];
};
/** A positive angle leans forward. */
export const turnX = ([x, y, z]: Vec, angle: number): Vec => {
  const [c, s] = [Math.cos(angle), Math.sin(angle)];
  return [x, y * c - z * s, y * s + z * c];
};
export const add = (a: Vec, b: Vec): Vec => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const times = (a: Vec, k: number): Vec => [a[0] * k, a[1] * k, a[2] * k];

export const between = (a: Place, b: Place, t: number): Place => ({
  x: lerp(a.x, b.x, t),
  y: lerp(a.y, b.y, t),
  z: lerp(a.z, b.z, t),
});
