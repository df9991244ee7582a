import type { DisplayObject } from '#engine';
import type { BaseHead } from './BaseHead.ts';
import type { NameBar } from './NameBar.ts';
import { Head, RoleTitlePart } from './RoleTitlePart.ts';
import type { TitleBar } from './TitleBar.ts';
import type { WordBar } from './WordBar.ts';

/** Pixels that stay free between the hero's bar and the words of other units. */
const GAP = 4;
/** The width of a boss's plate, and how opaque it is while it lies over the hero or a companion of his. */
const PLATE = { width: 280, alpha: 0.35 };
const FIGURE = { width: 60, height: 110 };
const WORDS = [Head.name, Head.family, Head.campRank] as const;
const HP_WIDTH = 101;

/** Whether the plate over a boss lies over another unit's figure. */
function covers(boss: DisplayObject, plate: BaseHead, unit: DisplayObject): boolean {
  const top = boss.y + plate.y;
  const isBeside = Math.abs(boss.x - unit.x) >= (PLATE.width + FIGURE.width) / 2;
  return !isBeside && unit.y > top && unit.y - FIGURE.height < top + plate.contentHeight;
}

/**
 * Hides names that would cover each other. The hero's name, bar and title always stay, then those of units in front of
 * others. A unit whose name is hidden doesn't show its guild or rank either.
 */
export function thinOutNames(columns: readonly DisplayObject[]): void {
  const crowd = columns.flatMap((column) =>
    column instanceof RoleTitlePart && column.visible
      ? [{ column, isHeros: !!column.getHead<NameBar>(Head.name)?.isHeros }]
      : [],
  );
  crowd.sort((a, b) => Number(b.isHeros) - Number(a.isHeros) || b.column.y - a.column.y);
  for (const { column } of crowd) {
    const plate = column.getHead(Head.boss);
    if (!plate) continue;
    const isInTheWay = crowd.some(
      ({ column: other }) => other.getHead<NameBar>(Head.name)?.isOfHerosTeam && covers(column, plate, other),
    );
    plate.alpha = isInTheWay ? PLATE.alpha : 1;
  }
  /** Centred at x, from y down. */
  const taken: { x: number; y: number; width: number; height: number }[] = [];
  for (const { column, isHeros } of crowd) {
    let isFree = true;
    for (const index of WORDS) {
      const bar = column.getHead<NameBar | WordBar>(index);
      if (!bar?.visible) continue;
      const line = { x: column.x, y: column.y + bar.y, width: bar.textWidth, height: bar.contentHeight };
      isFree &&= !taken.some(
        ({ x, y, width, height }) =>
          Math.abs(x - line.x) < (width + line.width) / 2 && y < line.y + line.height && line.y < y + height,
      );
      bar.alpha = isFree ? 1 : 0;
      if (isFree) taken.push(line);
    }
    if (!isHeros) continue;
    const hp = column.getHead(Head.hp);
    if (hp?.visible)
      taken.push({ x: column.x, y: column.y + hp.y, width: HP_WIDTH, height: hp.contentHeight + GAP });
    const title = column.getHead<TitleBar>(Head.title);
    if (title?.visible) {
      const { width, height } = title.shownSize;
      taken.push({ x: column.x, y: column.y + title.y + title.contentHeight - height, width, height });
    }
  }
}
