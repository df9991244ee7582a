/*
 * Checks directions, ways and places on small maps drawn as text, where a dot is a node that units
 * can walk on. Each drawn map also becomes the current one, which the place lookups read, while
 * calPaths is handed its map. Cells given as column and row become points through transMapNode, as
 * in the path finder.
 */
import { afterEach, expect, test } from 'vitest';
import { mapOf } from '#test/map';
import { MapVO } from '../map/MapVO.ts';
import { DirUtil } from './DirUtil.ts';
import { MoveUtil } from './MoveUtil.ts';
import { OccupyUtil } from './OccupyUtil.ts';

const at = (col: number, row: number) => MapVO.transMapNode(col, row);
const show = (...walk: string[]) => (MapVO.current = new MapVO(mapOf(walk)));
// The current map is shared state: left in place, it would decide which places the next test finds
// open.
afterEach(() => (MapVO.current = null));

test('directions count clockwise from up, and the left ones are the right ones turned over', () => {
  const around = [0, 45, 90, 135, 180, 225, 270, 315].map((turn) => {
    const to = DirUtil.getPointByAngel(0, 0, turn - 90, 50);
    return DirUtil.getDir({ x: 0, y: 0 }, to);
  });
  expect(around).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
  // -170 gives round(-80 / 45) = -2 and 540 gives 14; both wrap to 6.
  expect([DirUtil.getDirByAngle(-170), DirUtil.getDirByAngle(540)]).toEqual([6, 6]);
  const figure = { scaleX: 1, currentCaleX: 1.5 };
  // getFiveDir sets scaleX as it returns the sheet, so the scale must be read second.
  const sheets = around.map((dir) => [DirUtil.getFiveDir(dir, figure), figure.scaleX]);
  expect(sheets.map(([sheet]) => sheet)).toEqual([0, 1, 2, 3, 4, 3, 2, 1]);
  expect(sheets.map(([, scale]) => scale)).toEqual([1.5, 1.5, 1.5, 1.5, 1.5, -1.5, -1.5, -1.5]);
});

type Cell = [col: number, row: number];
test.each<[name: string, from: Cell, to: Cell, way: Cell[] | null]>([
  ['straight over open ground', [0, 0], [4, 0], [[4, 0]]],
  // oxfmt-ignore
  ['around a wall, without a step at every node', [0, 2], [0, 4], [[4, 2], [4, 4], [0, 4]]],
  ['up to water that somebody tapped', [0, 0], [1, 3], [[1, 2]]],
  ['nowhere, when it stands as near as it can', [1, 2], [1, 3], []],
  ['nowhere, when no way leads there', [0, 0], [6, 0], null],
  [
    'back to open ground that it was pushed off',
    [0, 3],
    [2, 1],
    [
      [1, 2],
      [2, 1],
    ],
  ],
])('a unit walks %s', (_name, from, to, way) => {
  const map = show('.....#.', '.....#.', '.....#.', '####.#.', '.....#.');
  const paths = MoveUtil.calPaths(at(...from), at(...to), false, map);
  // Null and an empty way differ: column 5 cuts off an open goal, while beside the water the start
  // is already the nearest open node.
  expect(paths?.clientPath ?? null).toEqual(way && way.map(([col, row]) => at(col, row)));
  if (!paths?.clientPath[0]) return;
  // The server's points get rounded, the unit's own must stay.
  paths.serverPath[0]!.x = -1;
  expect(paths.clientPath[0].x).not.toBe(-1);
});

test('nobody slips between two corners, not even straight on', () => {
  const map = show('..#..', '.#...', '#....');
  // Both nodes beside this diagonal, [1,1] and [0,2], are closed. The next way has only [1,1]
  // closed, which a straight walk allows.
  expect(MoveUtil.calPaths(at(0, 1), at(1, 2), false, map)).toBeNull();
  expect(MoveUtil.calPaths(at(2, 1), at(1, 2), false, map)?.clientPath).toEqual([at(1, 2)]);
});

test('units that go for one target take places of their own on their side of it', () => {
  const map = show(...Array.from({ length: 9 }, () => '.........'));
  const target = at(4, 4);
  const units = Array.from({ length: 4 }, () => at(0, 4));
  const places = units.map((unit) => {
    const place = MoveUtil.getTargetAroundPoint(unit, target, 130)!;
    // Without this, each unit would get the first place. The second turns 35 degrees, 2 * 130 *
    // sin(17.5°) = 78 pixels away, just over the 76 needed.
    OccupyUtil.updateNextOccupy(unit, place);
    return place;
  });
  expect(places[0]).toEqual({ x: expect.closeTo(target.x - 130), y: expect.closeTo(target.y) });
  expect(new Set(places.map(({ x, y }) => map.nodeUnder(x, y))).size).toBe(4);
  for (const place of places) {
    expect(DirUtil.getDistance(place, target)).toBeCloseTo(130);
    expect(place.x).toBeLessThan(target.x + 1);
  }
  show('#####', '##.##', '#####');
  // A crowded place would still be returned, so null means that all seven sides are closed.
  expect(MoveUtil.getTargetAroundPoint(at(0, 1), at(2, 1), 64)).toBeNull();
});

test('the node behind a unit lies further along the line, wherever in its node the unit stands', () => {
  show('....', '....', '....', '....');
  // A diagonal step covers 0.71 of a node per axis: too little from this corner, enough from the
  // node's middle.
  const corner = { x: 65, y: 65 };
  const behind = DirUtil.getDirNextNodeByPixel(0, 0, corner.x, corner.y);
  expect([behind?.col, behind?.row]).toEqual([2, 2]);
  expect(DirUtil.getDirNextNodeByPixel(0, 32, 250, 32)).toBeUndefined();
});

test('followers get open places around their leader, one after the other', () => {
  const map = show('......', '......', '......', '######');
  const leader = { ...at(3, 2), curDir: 0 };
  // The turn counter is static and never reset, so the test can't expect particular places.
  const places = Array.from({ length: 3 }, () => DirUtil.getGodesBornPos(leader));
  for (const { x, y } of places) expect(map.nodeUnder(x, y)?.walkAble).toBe(true);
  expect(new Set(places.map(({ x }) => Math.round(x))).size).toBeGreaterThan(1);
});
