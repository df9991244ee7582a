import type { GridVo } from '#core/items/GridModel';

const COLUMNS = 5;
/** The height of a row of cells with the gap below it. */
const PITCH = 111;

/** Adds free cells (null) until the room is full. An empty bag stays empty, so that the page can say so. */
export function withFreeCells(cells: readonly GridVo[], room: number): (GridVo | null)[] {
  if (!cells.length) return [];
  const rows = Math.max(Math.floor(room / PITCH), Math.ceil(cells.length / COLUMNS));
  return Array.from({ length: rows * COLUMNS }, (_, i) => cells[i] ?? null);
}
