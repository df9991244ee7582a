import { type EaseFn, type Point, Tween } from '#engine';

type Placed = { x: number; y: number };

/** Moves a display along a curve with one control point. */
export class Bezier {
  fromPoint: Readonly<Point> = { x: 0, y: 0 };
  centerPoint: Readonly<Point> = { x: 0, y: 0 };
  toPoint: Readonly<Point> = { x: 0, y: 0 };
  display: Placed | null = null;
  ease: EaseFn | null = null;
  private at = 0;

  static createBezier(from: Readonly<Point>, to: Readonly<Point>): Bezier {
    const bezier = new Bezier();
    bezier.setPoint(from, to);
    return bezier;
  }

  /** Stops a movement where it is. The promise of its `start` then never resolves. */
  static removeBezier(bezier: Bezier): void {
    Tween.removeTweens(bezier);
    bezier.display = null;
  }

  /** The point of the curve at `t`, 0 to 1. */
  static quadratic(
    t: number,
    p0: Readonly<Point>,
    p1: Readonly<Point>,
    p2: Readonly<Point>,
    result: Point = { x: 0, y: 0 },
  ): Point {
    const [a, b, c] = [(1 - t) * (1 - t), 2 * t * (1 - t), t * t];
    result.x = a * p0.x + b * p1.x + c * p2.x;
    result.y = a * p0.y + b * p1.y + c * p2.y;
    return result;
  }

  setPoint(from: Readonly<Point>, to: Readonly<Point>): void {
    this.fromPoint = from;
    this.toPoint = to;
  }

  /** How far the display has come, 0 to 1. */
  get factor(): number {
    return this.at;
  }
  set factor(v: number) {
    this.at = v;
    if (this.display) Bezier.quadratic(v, this.fromPoint, this.centerPoint, this.toPoint, this.display);
  }

  /** Starts the movement. The promise resolves when the display arrives. */
  start(duration: number): Promise<void> {
    this.factor = 0;
    return new Promise((resolve) => {
      Tween.get(this as Bezier)
        .to({ factor: 1 }, duration, this.ease)
        .call(() => {
          Bezier.removeBezier(this);
          resolve();
        });
    });
  }
}
