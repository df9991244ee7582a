/** The board's cells form a ring around a grid of this size, clockwise from the upper left corner. */
const [COLUMNS, ROWS] = [7, 8];
/** Pixels between two columns. */
const GAP = 12;

/** Column and row of a cell on the ring; the one after the last is the first again. */
export function placeOnRing(index: number): readonly [column: number, row: number] {
  const [right, down] = [COLUMNS - 1, ROWS - 1];
  const at = index % (2 * (right + down));
  if (at <= right) return [at, 0];
  if (at <= right + down) return [right, at - right];
  if (at <= 2 * right + down) return [2 * right + down - at, down];
  return [0, 2 * (right + down) - at];
}

export const columnX = (column: number, cellWidth: number): number => column * (cellWidth + GAP);
export const ringWidth = (cellWidth: number): number => columnX(COLUMNS - 1, cellWidth) + cellWidth;
