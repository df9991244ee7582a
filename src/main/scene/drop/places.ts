import type { Point } from '#engine';
import { MapVO, NODE } from '../map/MapVO.ts';
import type { Spot } from '../move/DirUtil.ts';

type Step = readonly [x: number, y: number];

/** 19 steps, each from the last place to the next one. The places form a honeycomb around the first. */
// oxfmt-ignore
const STEPS: readonly Step[] = [
  [0, 0], [-35, -65], [70, 0], [-70, 130], [70, 0], [35, -65], [-140, 0], [175, -65], [0, 130], [-210, 0],
  [0, -130], [175, -65], [-70, 0], [-70, 0], [0, 260], [70, 0], [70, 0], [70, -130], [-280, 0],
];
/** Nodes around one: the outer ring clockwise, then the inner one. */
// oxfmt-ignore
const AROUND: readonly Step[] = [
  [-2, -2], [-1, -2], [0, -2], [1, -2], [2, -2], [2, -1], [2, 0], [2, 1], [2, 2], [1, 2], [0, 2], [-1, 2],
  [-2, 2], [-2, 1], [-2, 0], [-2, -1], [-1, -1], [0, -1], [1, -1], [1, 0], [1, 1], [0, 1], [-1, 1], [-1, 0],
];

function* offsets(): Generator<Step> {
  let [x, y] = [0, 0];
  for (const [dx, dy] of STEPS) yield [(x += dx), (y += dy)];
  for (const [col, row] of AROUND) yield [col * NODE, row * NODE];
}
const OFFSETS = [...offsets()];

/** Drops nearer than this cover each other. */
const ROOM = 30;
const OVERLAP = 13;

const isOpen = ({ x, y }: Spot): boolean => !MapVO.current || !!MapVO.getNodeByPoint(x, y)?.walkAble;

/** Finds places for `count` drops around a point: on open ground, and not on other drops as long as there is room. */
export function dropPlaces(point: Spot, count: number, others: readonly Spot[]): Point[] {
  const covered = [...others];
  const open = OFFSETS.map(([x, y]) => ({ x: point.x + x, y: point.y + y })).filter(isOpen);
  const places: Point[] = [];
  for (const place of open) {
    if (places.length === count) break;
    if (covered.some(({ x, y }) => Math.hypot(x - place.x, y - place.y) < ROOM)) continue;
    covered.push(place);
    places.push(place);
  }
  // Where there is no room left, further drops partly cover others.
  for (let i = 0; places.length < count; i++) {
    const { x, y } = open[i % open.length] ?? point;
    const aside = OVERLAP * (1 + Math.floor(i / Math.max(1, open.length)));
    places.push({ x: x + aside, y: y + aside });
  }
  return places;
}
