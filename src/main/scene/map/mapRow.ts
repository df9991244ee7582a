import type { Point } from '#engine';
import type { Row } from '#core/tables/Table';

/** What map points are for. */
export const PointType = {
  /** One entry a wave: a point, or one for each group of its monsters. */
  monsters: 1,
  /** Where the hero begins. */
  leader: 4,
  keeperWalk: 5,
  /** One entry a wave. */
  bosses: 6,
  doors: 7,
  houseNpcs: 10,
} as const;

export type MapPoint = Readonly<Point>;
/** Points by type, in their order. */
export type PointSet = Readonly<Record<number, readonly (MapPoint | readonly MapPoint[])[]>>;

/** A map. Its row stands with the feature that plays on it. */
export interface MapRow extends Row {
  readonly name: string;
  /** The play type that it belongs to. */
  readonly mapType: number;
  /** The map's pictures have this name or number. */
  readonly res: number | string;
  /** The colour of most of its ground, which is shown until its pictures are there. */
  readonly color?: number;
  /** The background music. Without it, the music of the previous map goes on. */
  readonly music?: string;
  readonly width: number;
  readonly height: number;
  /**
   * A text for each row of nodes, with a dot for each node that units can walk on. If missing, they can walk
   * everywhere.
   */
  readonly walk?: readonly string[];
  /** Zones in which nobody can be attacked: "type,number,...|type,...". */
  readonly safeArea?: string;
  /** By the id of the point set; a stage group names the one that it uses. */
  readonly points?: Readonly<Record<number, PointSet>>;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    map: MapRow;
  }
}
