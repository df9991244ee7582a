import type { DisplayObject, List } from '#engine';
import { hasRedDot, ScrollArrows } from './ScrollArrows.ts';

/** Arrows beside a list that scrolls sideways. */
export class ScrollerListArrow extends ScrollArrows {
  override enableUseVisible = false;
  // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
  private list: List<any> | null = null;
  private step = 0;
  private prop = '';

  /**
   * `itemWidth` and `gap` are the rows' width and distance; by default the gap is that of the list. `prop` names the
   * member of a row that has the red dot, or a flag for it, unless the row itself has the dot.
   */
  bindList(
    // oxlint-disable-next-line typescript/no-explicit-any -- rows of any item
    list: List<any>,
    left: DisplayObject,
    right: DisplayObject,
    itemWidth: number,
    gap?: number | null,
    prop?: string | null,
    leftRed?: DisplayObject | null,
    rightRed?: DisplayObject | null,
  ): void {
    this.list = list;
    this.step = itemWidth + (gap ?? (list.layout as { gap?: number } | null)?.gap ?? 0);
    this.prop = prop ?? '';
    this.bindArrows(left, right, leftRed, rightRed);
  }
  unBind(): void {
    this.unbind();
  }
  /** The list has other rows, or their red dots changed. */
  refushListBtnState(): void {
    this.refresh();
  }
  checkRed(): void {
    this.refresh();
  }

  protected get pitch(): number {
    return this.step;
  }
  protected redBefore(x: number): boolean {
    return this.anyRed(0, Math.floor(x / this.step + 0.1));
  }
  protected redBehind(x: number): boolean {
    return this.anyRed(Math.ceil(x / this.step - 0.1), this.list?.itemCount ?? 0);
  }
  private anyRed(from: number, end: number): boolean {
    for (let i = from; i < end; i++) {
      const row = this.list?.rowAt(i);
      const told = this.prop ? (row as Record<string, unknown> | undefined)?.[this.prop] : row;
      if (told === true || hasRedDot(told)) return true;
    }
    return false;
  }
}
