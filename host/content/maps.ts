import { Play } from '#core/play/playTypes';
import type { MapRow } from '#scene/map/mapRow';
import type { PortGroupRow } from '#core/tables/rows';
import type { GroundName } from '#art/choices';
import { layoutOf } from '#art/world/field/layout';
import { mapGrid, mapPoints } from '#art/world/field/map';
import type { Content } from '../Content.ts';

const NODE = 64;
/** The number of the set of points. These maps have only this one. */
const SET = 1;

/**
 * A map whose ways and places fit its picture; `mapType` is the play that it belongs to. Without a `ground` it is
 * one of the six lands, by its id.
 */
export function mapRow(
  id: number,
  name: string,
  mapType: number,
  { ground, ...more }: Partial<MapRow> & { ground?: GroundName } = {},
): MapRow {
  const res = ground ? `${ground}-${id}` : id;
  const { cols, rows, walkable } = mapGrid(res);
  const { born, monsters, boss, door } = mapPoints(res);
  return {
    id,
    name,
    mapType,
    res,
    color: parseInt(layoutOf(res).theme.ground[1].slice(1), 16),
    music: `${ground ?? 'field'}_bgm`,
    width: cols * NODE,
    height: rows * NODE,
    walk: Array.from({ length: rows }, (_, row) =>
      Array.from({ length: cols }, (_, col) => (walkable[row * cols + col] ? '.' : '#')).join(''),
    ),
    points: { [SET]: { 1: monsters, 4: [born], 6: [boss], 7: [door] } },
    ...more,
  };
}

/** A stage group of a play, on a map of any feature. */
export const groupRow = (
  id: number,
  mapType: number,
  mapId: number,
  more: Partial<PortGroupRow> = {},
): PortGroupRow => ({
  id,
  mapType,
  mapId: [{ key: mapId, value: SET }],
  ...more,
});

/** Nobody can be attacked around the place where heroes enter the city. */
const { born, monsters, door } = mapPoints('city-7');
/** The dragon lands before the upper square: on it, names and hit points would lie over the fight. */
const landing = { x: 1024, y: 640 };

const map = [
  mapRow(1, '晨光草原', 1),
  mapRow(13, '晨露原野', 2),
  mapRow(2, '枫语林地', 2),
  mapRow(3, '霜语雪原', 2),
  mapRow(7, '云庭主城', 3, {
    ground: 'city',
    safeArea: `0,${born.x},${born.y},420,300`,
    points: { [SET]: { 1: monsters, 4: [born], 6: [landing], 7: [door] } },
  }),
  // The team dungeon's ground stands still: whoever fights there has to fit on the screen.
  mapRow(10001, '月影回廊', 42, {
    ground: 'temple',
    points: {
      [SET]: {
        1: [{ x: 768, y: 570 }],
        4: [
          { x: 768, y: 960 },
          { x: 768, y: 740 },
        ],
        6: [{ x: 768, y: 570 }],
      },
    },
  }),
];

/** Play types, each on its map. */
const plays: readonly (readonly [playType: number, map: number])[] = [
  [Play.stage, 13],
  [Play.stage, 2],
  [Play.stage, 3],
  [Play.city, 7],
  [Play.stageBoss, 13],
  [Play.dailyTrial, 1],
  [Play.goddessTrial, 3],
  [Play.tower, 3],
  [Play.arena, 7],
  [Play.warPreview, 1],
  [Play.teamDungeon, 10001],
  [Play.worldBoss, 3],
  [Play.stageBoss, 2],
  [Play.stageBoss, 3],
];
/** The novice map's group, which stands with the main quest, comes before these. */
const FIRST_GROUP = 2;
const WAVES = [1, 2, 3];
const portGroup = plays.map(([mapType, mapId], i) =>
  groupRow(
    FIRST_GROUP + i,
    mapType,
    mapId,
    mapType === Play.stage ? { portMonster: WAVES.map((wave) => (FIRST_GROUP + i) * 10 + wave) } : {},
  ),
);

export const tables: Content['tables'] = { map, portGroup };
