import type { DisplayObject } from '#engine';
import type { NameBar } from './NameBar.ts';
import { Head, RoleTitlePart } from './RoleTitlePart.ts';

/** Names may touch by this much. */
const SLACK = 4;

/**
 * Of names that lie on each other only one can be read, so the others give way: the hero's always stays, then that
 * of whoever stands in front.
 */
export function thinOutNames(columns: readonly DisplayObject[]): void {
  const names = columns.flatMap((column) => {
    const bar = column instanceof RoleTitlePart && column.visible && column.getHead<NameBar>(Head.name);
    return bar && bar.visible ? [{ bar, x: column.x, y: column.y + bar.y, foot: column.y }] : [];
  });
  names.sort((a, b) => Number(b.bar.isHeros) - Number(a.bar.isHeros) || b.foot - a.foot);
  const shown: typeof names = [];
  for (const name of names) {
    const { bar, x, y } = name;
    const isCovered = shown.some(
      (other) =>
        Math.abs(other.y - y) < bar.contentHeight - SLACK &&
        Math.abs(other.x - x) < (other.bar.textWidth + bar.textWidth) / 2 - SLACK,
    );
    bar.alpha = isCovered ? 0 : 1;
    if (!isCovered) shown.push(name);
  }
}
