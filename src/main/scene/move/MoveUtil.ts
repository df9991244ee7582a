import type { Point, Rect } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { type MapNode, MapVO } from '../map/MapVO.ts';
import { DirUtil, type Facing, type Spot } from './DirUtil.ts';
import { OccupyUtil } from './OccupyUtil.ts';
import { findPath } from './PathFinder.ts';

export interface Paths {
  /** The points of the way, without the place where the unit stands. */
  clientPath: Point[];
  /** The way that is reported to the server. Its points may be rounded. */
  serverPath: Point[];
}

/** Degrees away from the wanted side, the nearest first. */
const SIDES = [0, 35, -35, 70, -70, 105, -105];
/** Pixels between a leader and those who follow. */
const FOLLOW = 125;
const DOWN = 90;

/** Finds ways and places on the map. */
export class MoveUtil {
  /** The way to a point; nothing when there is none. */
  static calPaths(unit: Spot, target: Spot, _flag: boolean, map: MapVO | null): Paths | null {
    const clientPath = map ? findPath(map, unit, target) : [{ x: target.x, y: target.y }];
    return clientPath && { clientPath, serverPath: clientPath.map((point) => ({ ...point })) };
  }

  /** Milliseconds for a distance in pixels, at a speed in pixels per millisecond. */
  static getMoveTime(distance: number, speed: number): number {
    return distance / speed;
  }

  /**
   * A place at `distance` from a point, on the side that `dir` names or else on the unit's own. If possible, nobody
   * else is going there.
   */
  static getTargetAroundPoint(unit: Spot, point: Spot, distance: number, dir?: number): Point | null {
    const here = unit.x === point.x && unit.y === point.y;
    const side = dir === undefined ? (here ? DOWN : DirUtil.getAngle(point, unit)) : DirUtil.getDegrees(dir);
    let crowded: Point | null = null;
    for (const turn of SIDES) {
      const place = DirUtil.getPointByAngel(point.x, point.y, side + turn, distance);
      if (!MapVO.getNodeByPoint(place.x, place.y)?.walkAble) continue;
      if (!OccupyUtil.isTaken(place, unit)) return place;
      crowded ??= place;
    }
    return crowded;
  }

  /** Where a follower goes when its leader walks to a point; each one has a side of its own. */
  static getGoddessFollowPoint(
    follower: Spot & { readonly onlyId: number | null },
    end: Spot,
    slot: number,
    leader: Facing,
  ): Point | null {
    const isThere = leader.x === end.x && leader.y === end.y;
    const back = isThere ? leader.curDir + 4 : DirUtil.getDir(end, leader);
    const turn = [0, 1, 7][(Math.abs(follower.onlyId ?? 0) + slot) % 3]!;
    return this.getTargetAroundPoint(follower, end, FOLLOW, (back + turn) % 8);
  }

  static getRectRandomPoint({ x, y, width, height }: Rect): Point {
    return { x: MathUtil.randomFloat(x, x + width), y: MathUtil.randomFloat(y, y + height) };
  }

  /** The open nodes of a ring around a point. */
  static getPointArenaPoints(point: Spot, inner: number, outer: number): MapNode[] {
    return (MapVO.current?.nodes ?? []).filter((node) => {
      const distance = DirUtil.getDistance(point, node.getPositionInView());
      return node.walkAble && distance >= inner && distance <= outer;
    });
  }
}
