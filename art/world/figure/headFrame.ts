import type { Point } from '#art/kit/curve';
import type { Skeleton } from './skeleton.ts';
import { turnY, type Place, type Vec } from './space.ts';

/** The depth of the head among the parts. Hair, face and ornaments are slightly in front of it or behind it. */
export const HEAD = 60;

/** Finds the place of things on the head. Lengths are in radii of the head. */
export class HeadFrame {
  readonly radius: number;
  readonly centre: Place;
  /** From 1, when the face looks at the viewer, to -1, when it looks away. */
  readonly facing: number;
  /** 1 when the face looks to the side. */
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

  /** A point relative to the drawn outline: x to the right, y down. */
  flat(x: number, y: number, corner?: number): Point {
    const [c, s] = [Math.cos(this.roll) * this.radius, Math.sin(this.roll) * this.radius];
    return [this.centre.x + x * c - y * s, this.centre.y + x * s + y * c, corner];
  }

  outline(points: readonly Point[]): Point[] {
    return points.map(([x, y, corner]) => this.flat(x, y, corner));
  }

  /**
   * A point in the coordinates of the head, which turn with it. The result's z tells whether it is in front or behind.
   */
  around(v: Vec, nearness = 0.13): Place {
    const [x, y, z] = turnY(v, this.turn);
    const [px, py] = this.flat(x, -y + z * nearness);
    return { x: px, y: py, z };
  }
}
