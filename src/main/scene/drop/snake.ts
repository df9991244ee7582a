import { MapVO } from '../map/MapVO.ts';
import type { Spot } from '../move/DirUtil.ts';

/**
 * The order in which one picks things up on the way through them: row by row of the map's nodes, each row from the end
 * where the last one was left. What lies outside of the map isn't reached.
 */
export function snake<T extends Spot>(things: readonly T[], fromBelow: boolean, fromLeft: boolean): T[] {
  const rows = new Map<number, T[]>();
  for (const thing of things) {
    const row = MapVO.getNodeByPoint(thing.x, thing.y)?.row;
    if (row === undefined) continue;
    const same = rows.get(row);
    if (same) same.push(thing);
    else rows.set(row, [thing]);
  }
  const order = [...rows].sort(([a], [b]) => (fromBelow ? b - a : a - b));
  return order.flatMap(([, row], i) => {
    const rising = fromLeft === (i % 2 === 0);
    return row.sort((a, b) => (rising ? a.x - b.x : b.x - a.x));
  });
}
