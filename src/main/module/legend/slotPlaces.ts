import type { Point } from '#engine';

const COLUMNS = [15, 535] as const;
const PITCH = 112;
const ROWS = 4;
/** The parts from top to bottom, first those of the left column. */
const ORDER = [1, 2, 5, 6, 3, 7, 4, 8];
/** Up to this many open red parts stand in pairs, row by row. If more are open, they stand like the orange parts. */
const IN_PAIRS = 6;

export function orangePlace(pos: number): Point {
  const at = ORDER.indexOf(pos);
  return { x: COLUMNS[at < ROWS ? 0 : 1], y: PITCH * (at % ROWS) };
}

/** The place of the open red part with this index. */
export function redPlace(at: number, open: number): Point {
  if (open > IN_PAIRS) return orangePlace(at + 1);
  const firstRow = (ROWS - Math.ceil(open / 2)) / 2;
  return { x: COLUMNS[at % 2 ? 1 : 0], y: PITCH * (firstRow + Math.floor(at / 2)) };
}
