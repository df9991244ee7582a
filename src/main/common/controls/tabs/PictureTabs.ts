import type { DisplayObject, List, Scroller } from '#engine';
import { ScrollerListArrow } from '../lists/ScrollerListArrow.ts';
import { BottomBar } from './BottomBar.ts';

/** The parts that `pictureTabs` gives to a layout. */
export interface PictureTabsParts<T> {
  readonly list: List<T>;
  readonly scroller: Scroller;
  readonly arrows: readonly [left: DisplayObject, right: DisplayObject];
  readonly redDots: readonly [left: DisplayObject, right: DisplayObject];
}

interface TabSize {
  readonly width: number;
  readonly gap: number;
  /** The member of a tab's row that tells whether it has a red dot, unless the row carries the dot itself. */
  readonly redProp?: string;
}

/** Tabs with pictures. They scroll between two arrows once they are wider together than the bar. */
export class PictureTabs<T> {
  private readonly scrollArrows: ScrollerListArrow;

  constructor(
    private readonly parts: PictureTabsParts<T>,
    private readonly size: TabSize,
  ) {
    this.scrollArrows = new ScrollerListArrow(parts.scroller);
    this.scrollArrows.enableUseVisible = true;
  }

  /** Call this in the `onOpen` of the view that has the tabs. */
  open(): void {
    const { list, arrows, redDots } = this.parts;
    const { width, gap, redProp } = this.size;
    this.scrollArrows.bindList(list, ...arrows, width, gap, redProp, ...redDots);
  }
  /** Call this in the view's `onClose`. */
  close(): void {
    this.scrollArrows.unBind();
    this.parts.list.stopScroll();
  }

  /** Selection and scroll position stay as they are. */
  show(tabs: readonly T[]): void {
    const { list, scroller } = this.parts;
    const { selectedIndex, scrollH } = list;
    const width = tabs.length * (this.size.width + this.size.gap) - this.size.gap;
    const scrolls = width > BottomBar.MAXWIDTH;
    list.setDataArr(tabs);
    list.selectedIndex = selectedIndex;
    scroller.width = scrolls ? BottomBar.MAXWIDTH : width + 2;
    scroller.horizontal = scrolls ? 'on' : 'off';
    list.scrollH = Math.min(scrollH, Math.max(0, width - scroller.width));
    this.scrollArrows.refushListBtnState();
  }
}
