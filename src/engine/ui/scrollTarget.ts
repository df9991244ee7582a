import { HorizontalLayout } from '../layout/rows.ts';
import type { List } from './List.ts';

/** The scroll position at which a row is visible; null if the list needn't scroll. */
export function scrollTarget(
  // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
  list: List<any>,
  index: number,
  toTop: boolean,
): { scrollH: number } | { scrollV: number } | null {
  const row = list.rowAt(index);
  const first = list.rowAt(0);
  if (!row || !first) return null;
  const sideways = list.layout instanceof HorizontalLayout;
  const [now, room, content, start, size] = sideways
    ? [
        list.scrollH,
        list.width,
        list.contentWidth,
        row.boxX - first.boxX,
        row.wishedWidth * Math.abs(row.scaleX),
      ]
    : [
        list.scrollV,
        list.height,
        list.contentHeight,
        row.boxY - first.boxY,
        row.wishedHeight * Math.abs(row.scaleY),
      ];
  if (!toTop && now <= start && now + room >= start + size) return null;
  const target = Math.max(0, Math.min(start, content - room));
  return sideways ? { scrollH: target } : { scrollV: target };
}
