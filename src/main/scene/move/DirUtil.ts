import type { Point } from '#engine';
import { type MapNode, MapVO, NODE } from '../map/MapVO.ts';

export type Spot = Readonly<Point>;
/** Something that stands somewhere and looks somewhere. */
export interface Facing extends Spot {
  readonly curDir: number;
}
/** A display whose drawing looks to the right and is mirrored for the other side. */
export interface Mirrored {
  scaleX: number;
  /** The scale without mirroring. */
  readonly currentCaleX?: number;
}

/** Facings count clockwise from up: 2 looks right, 4 at the player, 6 left. */
const LEFT = 6;
const RIGHT = 2;
const RAD = Math.PI / 180;

/** Where followers stand around their leader: degrees from its back, and pixels. */
const FOLLOWERS: readonly (readonly [angle: number, distance: number])[] = [
  [55, 125],
  [-55, 125],
  [0, 130],
  [100, 130],
  [-100, 130],
  [28, 215],
  [-28, 215],
  [145, 130],
  [-145, 130],
];

/** Directions, angles and distances on the map. Angles are degrees, clockwise, with 0 to the right. */
export class DirUtil {
  static readonly ACTION_TYPE_STAND = 'stand';
  static readonly ACTION_TYPE_MOVE = 'move';
  static readonly ACTION_TYPE_DIE = 'die';
  static readonly ACTION_TYPE_ACT = 'act';
  private static turn = 0;

  // ---- directions ----

  static getDir(from: Spot, to: Spot): number {
    return this.getDirByAngle(this.getAngle(from, to));
  }
  /** The direction nearest to an angle. */
  static getDirByAngle(degrees: number): number {
    return (((Math.round((degrees + 90) / 45) % 8) + 8) % 8) | 0;
  }
  static getDegrees(dir: number): number {
    return dir * 45 - 90;
  }

  /** The sheet that shows a direction; turns the display over for the directions to the left. */
  static getFiveDir(dir: number, display?: Mirrored | null): number {
    const left = dir > 4;
    if (display) {
      const scale = display.currentCaleX ?? 1;
      display.scaleX = left ? -scale : scale;
    }
    return left ? 8 - dir : dir;
  }

  /** To the left or the right, for figures that are only drawn from the side. */
  static get2Dir(unit: Spot, target: Spot): number {
    return target.x < unit.x ? LEFT : RIGHT;
  }
  static get2DirByDir(dir: number): number {
    return dir > 4 ? LEFT : RIGHT;
  }

  // ---- distances and points ----

  static getDistance(a: Spot, b: Spot, _plain?: boolean): number {
    return this.getDisByXY(a.x, a.y, b.x, b.y);
  }
  static getDisByXY(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }
  static getAngle(from: Spot, to: Spot): number {
    return Math.atan2(to.y - from.y, to.x - from.x) / RAD;
  }
  static getPointByAngel(x: number, y: number, degrees: number, distance: number): Point {
    return { x: x + distance * Math.cos(degrees * RAD), y: y + distance * Math.sin(degrees * RAD) };
  }
  /** The point on the line from `from` through `to` that is `distance` away from `from`; it may lie beyond `to`. */
  static getEffectTargetPoint(from: Spot, to: Spot, distance: number): Point {
    return this.getPointByAngel(from.x, from.y, this.getAngle(from, to), distance);
  }

  /** The node behind the one at a point, as seen from another point; nothing at the edge of the map. */
  static getDirNextNodeByPixel(fromX: number, fromY: number, atX: number, atY: number): MapNode | undefined {
    const node = MapVO.getNodeByPoint(atX, atY);
    if (!node) return undefined;
    // From the node's middle, one step always leaves the node.
    const { x, y } = node.getPositionInView();
    const angle = Math.atan2(atY - fromY, atX - fromX);
    return MapVO.getNodeByPoint(x + NODE * Math.cos(angle), y + NODE * Math.sin(angle));
  }

  // ---- followers ----

  /** Where the next follower of a unit stands: each one has a place of its own. */
  static getGodesBornPos(leader: Facing): Point {
    const places = this.getGodesBornMorePos(leader);
    return places[this.turn++ % places.length] ?? { x: leader.x, y: leader.y };
  }
  /** All places for followers around a point, the first ones first. */
  static getGodesBornMorePos({ x, y, curDir }: Facing): Point[] {
    const back = this.getDegrees(curDir) + 180;
    return FOLLOWERS.map(([angle, distance]) => this.getPointByAngel(x, y, back + angle, distance)).filter(
      // Without a map, as in screens, every place is open.
      (place) => !MapVO.current || MapVO.getNodeByPoint(place.x, place.y)?.walkAble,
    );
  }
  static getGodesBornPosByMain(leader: Facing): Point[] {
    return this.getGodesBornMorePos(leader);
  }
}
