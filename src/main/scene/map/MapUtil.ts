import type { Point } from '#engine';
import { MathUtil } from '#core/util/MathUtil';
import { DirUtil, type Spot } from '../move/DirUtil.ts';
import { UnitKind } from '../roster/kinds.ts';
import { map } from '../world.ts';
import { type MapPoint, PointType } from './mapRow.ts';
import { MapVO, NODE } from './MapVO.ts';

/** Pixels around a wave's point in which its monsters stand. */
const WAVE_RADIUS = 100;
const TRIES = 12;

/** A monster's place in its wave. */
export interface WavePlace {
  readonly point: MapPoint;
  /** The group that it belongs to, or its number where all share one point. */
  readonly round: number;
}

const isOpen = ({ x, y }: Spot): boolean => !!MapVO.getNodeByPoint(x, y)?.walkAble;

/** Works out where units stand from the points of the map. */
export class MapUtil {
  /** A place of its own for one monster near a point of its wave. */
  static getNormalMonsterPoint(_onlyId: number, center: Spot, radius = WAVE_RADIUS): Point {
    return this.near(center, 0, radius, map.units.getUnits(UnitKind.all, false, true) ?? []);
  }

  /** Places for the monsters of a wave. */
  static getMonsterPoints(waveIndex: number, count: number): Point[] {
    const places: Point[] = [];
    for (const { point } of this.wavePlaces(waveIndex, count).slice(0, count))
      places.push(this.near(point, 0, WAVE_RADIUS, places));
    return places;
  }

  /** Places around a point, evenly spread. */
  static getPointsBy(count: number, center: Spot): Point[] {
    return Array.from({ length: count }, (_, i) => {
      const place = DirUtil.getPointByAngel(center.x, center.y, (i * 360) / count, WAVE_RADIUS);
      return isOpen(place) ? place : { x: center.x, y: center.y };
    });
  }

  /** An open place near a unit, at most `nodes` nodes away. */
  static getAroundPoint(unit: Spot, nodes = 2): Point {
    return this.near(unit, NODE, Math.max(1, nodes) * NODE, []);
  }

  /**
   * An open place between `inner` and `outer` pixels from the centre. Tries a few places at random, and takes the one
   * that lies furthest from the `others`.
   */
  private static near(center: Spot, inner: number, outer: number, others: readonly Spot[]): Point {
    let [best, room] = [{ x: center.x, y: center.y }, -1];
    for (let i = 0; i < TRIES; i++) {
      const distance = MathUtil.randomFloat(inner, outer);
      const place = DirUtil.getPointByAngel(center.x, center.y, Math.random() * 360, distance);
      const free = Math.min(outer * 2, ...others.map((other) => DirUtil.getDistance(place, other)));
      if (free > room && isOpen(place)) [best, room] = [place, free];
    }
    return best;
  }

  // ---- points of the present map ----

  /** Spreads the monsters of a wave over its points; a wave without points of its own takes those of the first. */
  static wavePlaces(wave: number, limit: number): WavePlace[] {
    const waves = map.data.getMapPoint(PointType.monsters);
    const entry = waves?.[wave] ?? waves?.[0];
    if (!entry) return [];
    if (!('length' in entry)) return Array.from({ length: limit }, (_, round) => ({ point: entry, round }));
    const each = Math.ceil(limit / entry.length);
    return entry.flatMap((point: MapPoint, round: number) =>
      Array.from({ length: each }, () => ({ point, round })),
    );
  }

  /** Where the boss of a wave stands: with its monsters where the map has no place for it. */
  static bossPoint(wave: number): MapPoint | undefined {
    const bosses = map.data.getMapPoint(PointType.bosses);
    return [bosses?.[wave] ?? bosses?.[0]].flat()[0] ?? this.wavePlaces(wave, 1)[0]?.point;
  }

  /** The point of a type that lies nearest to a place, as the doors do for the hero. */
  static nearest(type: number, to: Spot): MapPoint | undefined {
    let best: MapPoint | undefined;
    for (const point of map.data.getPoints(type)) {
      if (!best || DirUtil.getDistance(point, to) < DirUtil.getDistance(best, to)) best = point;
    }
    return best;
  }
}
