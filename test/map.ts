import type { MapRow } from '#scene/map/mapRow';

const NODE = 64;
/** Maps are cached by their ids, so each test needs new ones. */
let last = 100;

/** A map for tests. `walk` has a text for each row of squares, with a dot for each walkable one. */
export const mapOf = (walk: readonly string[], more: Partial<MapRow> = {}): MapRow => ({
  id: ++last,
  name: 'test',
  mapType: 2,
  res: 1,
  width: walk[0]!.length * NODE,
  height: walk.length * NODE,
  walk,
  points: {},
  ...more,
});
