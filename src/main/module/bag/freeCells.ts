import type { GridVo } from '#core/items/GridModel';

const COLUMNS = 5;
/** A row of cells with the gap below it. */
const PITCH = 111;

/** The cells with free ones behind them that fill the room, so that the bag looks like one. An empty one has none. */
export function withFreeCells(cells: readonly GridVo[], room: number): (GridVo | null)[] {
  if (!cells.length) return [];
  const rows = Math.max(Math.floor(room / PITCH), Math.ceil(cells.length / COLUMNS));
  return Array.from({ length: rows * COLUMNS }, (_, i) => cells[i] ?? null);
}
