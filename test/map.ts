import type { MapRow } from '#scene/map/mapRow';

const NODE = 64;
/** Maps are kept once they are known, so each test has others. */
let last = 100;

/** A map as a test draws it: a text for each row of nodes, a dot for each that can be walked on. */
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
