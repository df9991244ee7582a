import type { Point } from '#engine';
import { type MapNode, type MapVO, MapVO as Maps } from '../map/MapVO.ts';
import type { Spot } from './DirUtil.ts';

/** Steps to the eight nodes around: column, row, length. */
const STEPS: readonly (readonly [col: number, row: number, length: number])[] = [
  [0, -1, 1],
  [1, 0, 1],
  [0, 1, 1],
  [-1, 0, 1],
  [1, -1, Math.SQRT2],
  [1, 1, Math.SQRT2],
  [-1, 1, Math.SQRT2],
  [-1, -1, Math.SQRT2],
];
/** Pixels between two looks at the ground under a straight way. */
const LOOK = 12;

const distance = (a: MapNode, b: MapNode): number => {
  const [dx, dy] = [Math.abs(a.col - b.col), Math.abs(a.row - b.row)];
  return Math.max(dx, dy) + (Math.SQRT2 - 1) * Math.min(dx, dy);
};

/** The nodes still to be looked at, the most promising one first. */
class Waiting {
  private readonly heap: { node: MapNode; cost: number }[] = [];

  push(node: MapNode, cost: number): void {
    const { heap } = this;
    let at = heap.length;
    for (let up = (at - 1) >> 1; at > 0 && heap[up]!.cost > cost; at = up, up = (at - 1) >> 1) {
      heap[at] = heap[up]!;
    }
    heap[at] = { node, cost };
  }

  pop(): MapNode | undefined {
    const { heap } = this;
    const first = heap[0];
    const last = heap.pop();
    if (!first || !last || !heap.length) return first?.node;
    let at = 0;
    for (let next = 1; next < heap.length; at = next, next = 2 * at + 1) {
      if (next + 1 < heap.length && heap[next + 1]!.cost < heap[next]!.cost) next++;
      if (heap[next]!.cost >= last.cost) break;
      heap[at] = heap[next]!;
    }
    heap[at] = last;
    return first.node;
  }
}

/** Whether a unit can walk straight from one point to another. The node where it stands needn't be open. */
function straight(map: MapVO, from: Spot, to: Spot): boolean {
  let last = map.nodeUnder(from.x, from.y);
  const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / LOOK);
  for (let i = 1; i <= steps; i++) {
    const t = i / steps;
    const node = map.nodeUnder(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t);
    if (node === last) continue;
    if (!node?.walkAble) return false;
    // A diagonal step passes between two other nodes. At least one of them must be open.
    const beside = last && [map.nodeAt(last.col, node.row), map.nodeAt(node.col, last.row)];
    if (beside && !beside.some((each) => each?.walkAble)) return false;
    last = node;
  }
  return true;
}

/** A step over closed ground counts like this many steps. Units only take such steps if they were pushed there. */
const WADE = 4;

/** The nodes from start to end, both included. If the end is closed, the path leads to the nearest open node. */
function nodePath(map: MapVO, start: MapNode, end: MapNode): MapNode[] | null {
  const { cols, rows, nodes } = map;
  const indexOf = ({ col, row }: MapNode): number => row * cols + col;
  const open = (col: number, row: number): boolean => !!map.nodeAt(col, row)?.walkAble;
  const before = new Int32Array(cols * rows).fill(-1);
  const lengths = new Float64Array(cols * rows).fill(Infinity);
  const waiting = new Waiting();
  lengths[indexOf(start)] = 0;
  waiting.push(start, 0);
  let nearest = start;
  let last: MapNode | null = null;
  for (let node = waiting.pop(); node && !last; node = waiting.pop()) {
    if (node.walkAble && (!nearest.walkAble || distance(node, end) < distance(nearest, end))) nearest = node;
    if (node === end && end.walkAble) last = end;
    const at = indexOf(node);
    for (const [dc, dr, length] of STEPS) {
      const next = map.nodeAt(node.col + dc, node.row + dr);
      if (!next || (node.walkAble && !next.walkAble)) continue;
      // For a diagonal step both nodes beside it must be open.
      if (node.walkAble && dc && dr && !(open(next.col, node.row) && open(node.col, next.row))) continue;
      const total = lengths[at]! + (next.walkAble ? length : length * WADE);
      const to = indexOf(next);
      if (total >= lengths[to]!) continue;
      lengths[to] = total;
      before[to] = at;
      waiting.push(next, total + distance(next, end));
    }
  }
  if (!end.walkAble) last = nearest;
  if (!last) return null;
  const path: MapNode[] = [];
  for (let at = indexOf(last); at >= 0; at = before[at]!) path.unshift(nodes[at]!);
  return path;
}

/**
 * The points to walk through from one point to another, without the first. Empty if the unit can't get any nearer,
 * null if no way leads there.
 */
export function findPath(map: MapVO, from: Spot, to: Spot): Point[] | null {
  const inside = (v: number, size: number): number => Math.min(Math.max(v, 0), size - 1);
  const goal = { x: inside(to.x, map.mapWidth), y: inside(to.y, map.mapHeight) };
  const end = map.nodeUnder(goal.x, goal.y);
  const start = map.nodeUnder(inside(from.x, map.mapWidth), inside(from.y, map.mapHeight));
  if (!start || !end) return null;
  if (end.walkAble && straight(map, from, goal)) return [goal];
  const nodes = nodePath(map, start, end);
  if (!nodes) return null;
  const points: Spot[] = nodes.slice(1).map(({ col, row }) => Maps.transMapNode(col, row));
  if (nodes.at(-1) === end) points[Math.max(0, points.length - 1)] = goal;
  // Corners are cut where nothing stands in the way, so that nobody walks along the grid.
  const path: Point[] = [];
  let here = from;
  for (let i = 0; i < points.length; i++) {
    if (i + 1 < points.length && straight(map, here, points[i + 1]!)) continue;
    path.push({ ...(here = points[i]!) });
  }
  return path;
}
