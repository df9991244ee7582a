import { topBarGrowth } from '#core/mainScreen/topBar';
import { Play } from '#core/play/playTypes';
import { app } from '#pub';

/** Where a button of the main screen stands. */
export const Area = { top: 1, left: 2, right: 3, side: 4 } as const;

/** The distance from one button to the next. It shrinks where there is less room. */
export const PITCH = { x: 90, y: 88 } as const;
export const BUTTON = { width: 74, height: 84 } as const;
/** The distance of the first button from the edge: half the gap between two buttons. */
const MARGIN = 5;
export const TOP = 136;
/** The part of the stage that top and foot of the screen need, beside a column of buttons. */
export const RESERVED = 370;

/** Rows of the top area before the rest folds into a list. */
const ROWS = 2;

export interface Spot {
  x: number;
  y: number;
}

/** How many buttons stand side by side in the top area. */
const topColumns = (): number => Math.max(1, Math.ceil((app.stageWidth - 120) / 70) - 1);

/** The first rows fill from the left; the last one keeps to the right, so that the left column can rise beside it. */
function topSpot(index: number, count: number): Spot {
  const columns = topColumns();
  const row = Math.floor(index / columns);
  const inRow = Math.min(columns, count - row * columns);
  const shift = row ? columns - inRow : 0;
  const pitch = Math.min(PITCH.x, (app.stageWidth - 2 * MARGIN) / columns);
  return {
    x: MARGIN + ((index % columns) + shift) * pitch + (pitch - BUTTON.width) / 2,
    y: row * PITCH.y,
  };
}

/** Where a column beside the field begins: below the buttons that reach its edge. */
export function columnTop(side: 'left' | 'right', topButtons: number): number {
  const columns = topColumns();
  const rows = Math.ceil(topButtons / columns);
  const reaches = side === 'right' || topButtons % columns === 0 ? rows : Math.min(rows, 1);
  return TOP + topBarGrowth(Play.stage) + reaches * PITCH.y + (side === 'left' ? 40 : 12);
}

/** Buttons in one column of the left area. */
const columnRows = (top: number): number =>
  Math.max(1, Math.ceil((app.stageHeight - RESERVED - top) / PITCH.x) - 1);

/** The place of a button in its area, among `count` of them. */
export function spotOf(area: number, index: number, count: number, top: number): Spot {
  if (area === Area.top) return topSpot(index, count);
  if (area === Area.left) {
    const rows = columnRows(top);
    return { x: 13 + PITCH.x * Math.floor(index / rows), y: PITCH.x * (index % rows) };
  }
  if (area === Area.right) return { x: 0, y: PITCH.x * index };
  return { x: 85 * (index % 4), y: 102 * Math.floor(index / 4) };
}

/**
 * What the top area shows, and what its button "more" leads to. More than two rows fold: the last place then is
 * that button's.
 */
export function foldTop(ids: readonly number[], more: number): { shown: number[]; folded: number[] } {
  const room = ROWS * topColumns();
  if (ids.length <= room) return { shown: [...ids], folded: [] };
  return { shown: [...ids.slice(0, room - 1), more], folded: ids.slice(room - 1) };
}
