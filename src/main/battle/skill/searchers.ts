/*
 * Tests whether a point lies in an area on the map. Each class takes its measures through setData,
 * which stores them in the form that contains compares with, so setData must come first and can be
 * called again to reuse the object. Every test widens its limit by EDGE.
 */
import { DirUtil, type Spot } from '#scene/move/DirUtil';

/** An area on the map. */
export interface ISearcher {
  contains(x: number, y: number): boolean;
}

/** Points on the edge belong to an area, also where the last digit was rounded. */
const EDGE = 1e-6;
const FULL = 360;

export class CircleSearcher implements ISearcher {
  private center: Spot = { x: 0, y: 0 };
  private radius = 0;

  setData(x: number, y: number, radius: number): void {
    this.center = { x, y };
    this.radius = radius;
  }
  contains(x: number, y: number): boolean {
    return DirUtil.getDistance(this.center, { x, y }) <= this.radius + EDGE;
  }
}

export class SectorSearcher implements ISearcher {
  private center: Spot = { x: 0, y: 0 };
  private radius = 0;
  private half = 0;
  private bearing = 0;

  setData(x: number, y: number, radius: number, angle: number, dir: number): void {
    this.center = { x, y };
    this.radius = radius;
    // The direction runs through the middle of the sector: an angle of 90 reaches 45 degrees to
    // either side.
    this.half = angle / 2;
    this.bearing = DirUtil.getDegrees(dir);
  }
  contains(x: number, y: number): boolean {
    const point = { x, y };
    const distance = DirUtil.getDistance(this.center, point);
    if (distance > this.radius + EDGE) return false;
    // From the centre to itself there is no direction to compare, so the centre belongs to every
    // sector.
    if (distance < EDGE) return true;
    // The remainder keeps the sign in JavaScript, hence the second round. A point at 10 degrees
    // with a bearing of 350 gives -340, then 20; the shorter way round counts, so an angle of 40
    // just holds it.
    const turn = (((DirUtil.getAngle(this.center, point) - this.bearing) % FULL) + FULL) % FULL;
    return Math.min(turn, FULL - turn) <= this.half + EDGE;
  }
}

/** A strip that begins at a point and runs in one of the eight directions. */
export class LineSearcher implements ISearcher {
  private center: Spot = { x: 0, y: 0 };
  private length = 0;
  private thickness = 0;
  private along: Spot = { x: 1, y: 0 };

  setData(x: number, y: number, length: number, thickness: number, dir: number): void {
    this.center = { x, y };
    this.length = length;
    this.thickness = thickness;
    this.along = DirUtil.getPointByAngel(0, 0, DirUtil.getDegrees(dir), 1);
  }
  contains(x: number, y: number): boolean {
    const { center, along, length, thickness } = this;
    const [dx, dy] = [x - center.x, y - center.y];
    // These are distances only while along has length 1. With along 1, 0 a point 30 right and 4
    // down is 30 ahead and 4 aside, which a thickness of 8 just holds.
    const ahead = dx * along.x + dy * along.y;
    const aside = Math.abs(dx * along.y - dy * along.x);
    return ahead >= -EDGE && ahead <= length + EDGE && aside <= thickness / 2 + EDGE;
  }
}

/** A square that stands upright around its middle. */
export class SquareSearcher implements ISearcher {
  private center: Spot = { x: 0, y: 0 };
  private half = 0;

  setData(x: number, y: number, side: number): void {
    this.center = { x, y };
    this.half = side / 2;
  }
  contains(x: number, y: number): boolean {
    const { center, half } = this;
    return Math.max(Math.abs(x - center.x), Math.abs(y - center.y)) <= half + EDGE;
  }
}

/** Finds targets in an ellipse with this centre, width and height. */
export class EllipseSearcher implements ISearcher {
  private center: Spot = { x: 0, y: 0 };
  private size: Spot = { x: 1, y: 1 };

  setData(x: number, y: number, width: number, height: number): void {
    this.center = { x, y };
    // Half axes never reach zero: 0 / 0 is NaN, and even the centre would then fail the
    // comparison.
    this.size = { x: Math.max(width / 2, EDGE), y: Math.max(height / 2, EDGE) };
  }
  contains(x: number, y: number): boolean {
    const { center, size } = this;
    return Math.hypot((x - center.x) / size.x, (y - center.y) / size.y) <= 1 + EDGE;
  }
}
