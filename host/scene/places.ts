import { Play } from '#core/play/playTypes';
import type { MapRow } from '#scene/map/mapRow';
import { rowsById } from '../world/tables.ts';
import type { Spot } from './Ground.ts';

const groups = rowsById('portGroup');
const maps = rowsById('map');

/** The map of a stage group, with the points that the group uses. */
export interface Place {
  readonly groupId: number;
  readonly map: MapRow;
  /** The map's points of a `PointType`. */
  points(type: number): Spot[];
  point(type: number): Spot;
}

/** The first stage group that any feature has brought for a play. */
export const firstGroupOf = (playType: number): number | undefined =>
  [...groups.values()].find(({ mapType }) => mapType === playType)?.id;

/** The map and points where a play takes place. Without a group, the play's first group counts, or else the city's. */
export function placeOf(
  playType: number,
  groupId = firstGroupOf(playType) ?? firstGroupOf(Play.city)!,
): Place {
  const [pair] = groups.get(groupId)?.mapId ?? [];
  const map = pair && maps.get(pair.key);
  if (!pair || !map) throw new Error(`Stage group ${groupId} of play ${playType} has no map`);
  const points = (type: number): Spot[] =>
    (map.points?.[pair.value]?.[type] ?? [])
      .flat()
      .map(({ x, y }) => ({ x: Math.round(x), y: Math.round(y) }));
  return { groupId, map, points, point: (type) => points(type)[0]! };
}
