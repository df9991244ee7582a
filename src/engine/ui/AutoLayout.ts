import type { DisplayObject } from '../display/DisplayObject.ts';
import { Img } from '../display/Img.ts';
import { edgeLayout } from '../layout/EdgeLayout.ts';
import type { Group } from '../layout/Group.ts';
import type { Layout } from '../layout/Layout.ts';

const GAP = 8;

const heightOf = (c: DisplayObject): number => c.wishedHeight * Math.abs(c.scaleY);
const topOf = (c: DisplayObject): number => c.boxY;

/**
 * For screens that nobody has designed yet. Children without coordinates are stacked in columns, and don't cover the
 * other children. Pictures may be covered, because they are mostly backgrounds.
 */
export class AutoLayout implements Layout {
  private readonly loose = new Set<DisplayObject>();

  /** Adds the child to the stacked ones. */
  stack(child: DisplayObject): void {
    this.loose.add(child);
  }

  measureWidth(group: Group): number {
    for (const c of this.stacked(group)) c.moveBox(0, topOf(c));
    return edgeLayout.measureWidth(group);
  }

  giveWidths(group: Group, width: number): void {
    edgeLayout.giveWidths(group, width);
  }

  measureHeight(group: Group): number {
    const stacked = this.stacked(group);
    for (const c of stacked) c.moveBox(0, 0);
    const others = edgeLayout.measureHeight(group);
    const blocked = group.children.some((c) => this.blocks(c));
    // The others get their places later, so the stack may need room of its own.
    const own = stacked.reduce((sum, c) => sum + heightOf(c) + GAP, 0);
    return blocked ? others + own : Math.max(others, own - GAP);
  }

  arrange(group: Group, width: number, height: number): void {
    edgeLayout.arrange(group, width, height);
    const taken = group.children
      .filter((c) => this.blocks(c))
      .map((c) => [topOf(c), topOf(c) + heightOf(c)] as const)
      .sort((a, b) => a[0] - b[0]);
    const columns: { child: DisplayObject; y: number }[][] = [[]];
    let y = 0;
    for (const child of this.stacked(group)) {
      const h = heightOf(child);
      let at = clear(y, h, taken);
      if (at + h > height && columns.at(-1)!.length) {
        columns.push([]);
        at = clear(0, h, taken);
      }
      columns.at(-1)!.push({ child, y: at });
      y = at + h + GAP;
    }
    const part = width / columns.length;
    columns.forEach((column, i) => {
      for (const { child, y: top } of column) {
        const free = part - child.width * Math.abs(child.scaleX);
        child.moveBox(Math.round(part * i + Math.max(0, free) / 2), Math.round(top));
      }
    });
  }

  private stacked(group: Group): DisplayObject[] {
    return group.children.filter((c) => this.loose.has(c));
  }
  private blocks(c: DisplayObject): boolean {
    return !this.loose.has(c) && !(c instanceof Img);
  }
}

/** The first place from `y` on where `height` fits between the `taken` ranges. */
function clear(y: number, height: number, taken: readonly (readonly [number, number])[]): number {
  for (const [top, bottom] of taken) if (y + height > top && y < bottom) y = bottom + GAP;
  return y;
}
