import type { Point } from '#art/kit/curve';
import type { Skeleton } from './skeleton.ts';
import { turnY, type Place, type Vec } from './space.ts';

/** Depth of the head among the parts; hair, face and ornaments lie a little around it. */
export const HEAD = 60;

/** Where things on the head come to lie. Lengths are in radii of the head. */
export class HeadFrame {
  readonly radius: number;
  readonly centre: Place;
  /** Cosine and sine of where the face looks: 1 and 0 at the viewer. */
  readonly facing: number;
  readonly aside: number;
  readonly roll: number;
  private readonly turn: number;

  constructor(bones: Skeleton) {
    this.radius = bones.build.head;
    this.centre = bones.head;
    this.roll = bones.head.roll;
    this.turn = bones.head.turn;
    this.facing = Math.cos(this.turn);
    this.aside = Math.sin(this.turn);
  }

  /** A point of the drawn outline: x to the right, y down. */
  flat(x: number, y: number, corner?: number): Point {
    const [c, s] = [Math.cos(this.roll) * this.radius, Math.sin(this.roll) * this.radius];
    return [this.centre.x + x * c - y * s, this.centre.y + x * s + y * c, corner];
  }

  outline(points: readonly Point[]): Point[] {
    return points.map(([x, y, corner]) => this.flat(x, y, corner));
  }

  /** A point in the space of the head, which turns with it; its z tells front from back. */
  around(v: Vec, nearness = 0.13): Place {
    const [x, y, z] = turnY(v, this.turn);
    const [px, py] = this.flat(x, -y + z * nearness);
    return { x: px, y: py, z };
  }
}
