import type { List, Scroller } from '#engine';
import type { Pair } from '#core/tables/config';
import type { GridKey } from '#core/items/gridSource';

/** The width of a cell with its gap; four are seen at once. */
const CELL = 108;
const SEEN = 4;

/** Lists what a box holds, in a list that is no wider than its cells. A tap on a cell describes its item. */
export function showContents(
  parts: { lstRwd: List<GridKey>; scroller: Scroller },
  contents: readonly Pair[],
): void {
  parts.lstRwd.scrollH = 0;
  parts.lstRwd.setDataArr(contents);
  parts.scroller.width = CELL * Math.min(SEEN, contents.length);
}
