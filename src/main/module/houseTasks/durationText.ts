import { fill, lanTxt, type Markup } from '#pub';
import type { HomeTaskRow } from './tables.ts';
import { wedTaskModel } from './WedTaskModel.ts';

const HOUR = 3600;

/** How long a task takes, or that it is done at once. */
export function durationText(row: HomeTaskRow): Markup {
  const seconds = wedTaskModel.durationOf(row);
  return seconds > 0 ? fill(lanTxt.k_2062, (seconds / HOUR).toFixed(2)) : fill(lanTxt.k_274);
}
