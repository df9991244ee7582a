import type { Point } from '#engine';
import { formula, type FormulaInputs } from '../tables/Formula.ts';

/** Chance, directions, and the numbers that tables write as formulas. */
export class MathUtil {
  /** A whole number, both bounds included. */
  static random(min: number, max: number): number {
    return Math.floor(min + Math.random() * (max - min + 1));
  }
  static randomFloat(min: number, max: number): number {
    return min + Math.random() * (max - min);
  }

  /** The value of a number, of a numeric text, or of the formula that "$12" names. Empty values are 0. */
  static getFormulaValue(value: number | string | null | undefined, inputs?: FormulaInputs): number {
    if (typeof value === 'string' && value.startsWith('$')) return formula.run(value.slice(1), inputs);
    return Number(value) || 0;
  }

  /** Whether flag `n`, counted from 0, is set. */
  static getwei(value: number, n: number): boolean {
    return Math.floor(value / 2 ** n) % 2 === 1;
  }

  static toRadian(degrees: number): number {
    return (degrees * Math.PI) / 180;
  }
  /** The direction from one point to another, in radians. */
  static getAngle(from: Pick<Point, 'x' | 'y'>, to: Pick<Point, 'x' | 'y'>): number {
    return Math.atan2(to.y - from.y, to.x - from.x);
  }
  /** The point that lies at a distance in a direction; written into `out` when it is given. */
  static getPointByRadian2<P extends { x: number; y: number }>(
    origin: Pick<Point, 'x' | 'y'>,
    radians: number,
    distance: number,
    out?: P,
  ): P {
    const point = out ?? ({ x: 0, y: 0 } as P);
    point.x = origin.x + distance * Math.cos(radians);
    point.y = origin.y + distance * Math.sin(radians);
    return point;
  }
  static getPointByAngel(x: number, y: number, radians: number, distance: number): { x: number; y: number } {
    return this.getPointByRadian2({ x, y }, radians, distance);
  }
}
