import { type DisplayObject, Ev, type Img, type List, type Scroller, Tween } from '#engine';

export interface PageParts {
  /** Shows one page of the list. */
  readonly scroller: Scroller;
  // oxlint-disable-next-line typescript/no-explicit-any -- pages of any item
  readonly list: List<any>;
  /** A dot for each page. */
  readonly dots: readonly Img[];
  readonly left?: DisplayObject;
  readonly right?: DisplayObject;
}

/** Pixels between two pages. */
const PAGE_GAP = 5;
const TURN = 200;
const DOT = { selected: 'main_icn_fy01_png', other: 'main_icn_fy02_png' };

/**
 * Pages side by side that the finger turns one by one, with dots and arrows. Made in `onOpen` with the view as its
 * owner; it begins at the first page, and tells of each that is shown.
 */
export class SwipedPages {
  private page = 0;
  /** Where the list stood when the finger came; nothing once that has turned a page. */
  private from: number | null = null;

  constructor(
    owner: unknown,
    private readonly parts: PageParts,
    private readonly shown: (page: number) => void,
  ) {
    const { scroller, dots, left, right } = parts;
    for (const [page, dot] of dots.entries()) dot.clk(() => this.jump(page), owner);
    left?.clk(() => this.jump(this.page - 1), owner);
    right?.clk(() => this.jump(this.page + 1), owner);
    scroller.on(Ev.DRAG_START, () => this.dragStarts(), owner);
    scroller.on(Ev.CHANGE, () => this.moved(), owner);
    scroller.on(Ev.DRAG_END, () => this.dragEnds(), owner);
    this.jump(0);
  }

  private get width(): number {
    return this.parts.scroller.width + PAGE_GAP;
  }

  /** At once; beyond the ends nothing happens. */
  jump(page: number): void {
    const { list, dots } = this.parts;
    if (page < 0 || page >= dots.length) return;
    Tween.removeTweens(list);
    this.select(page);
    list.scrollH = page * this.width;
  }

  private select(page: number): void {
    const { list, dots, left, right } = this.parts;
    this.page = list.selectedIndex = page;
    for (const [i, dot] of dots.entries()) dot.source = i === page ? DOT.selected : DOT.other;
    if (left) left.visible = page > 0;
    if (right) right.visible = page < dots.length - 1;
    this.shown(page);
  }

  private dragStarts(): void {
    Tween.removeTweens(this.parts.list);
    this.from = this.parts.list.scrollH;
  }
  /** One finger turns one page at most. */
  private moved(): void {
    const { list, scroller } = this.parts;
    if (this.from === null || Math.abs(list.scrollH - this.from) < this.width) return;
    this.from = null;
    scroller.stop();
  }
  private dragEnds(): void {
    const { list, scroller, dots } = this.parts;
    this.from = null;
    scroller.stop();
    this.select(Math.max(0, Math.min(Math.round(list.scrollH / this.width), dots.length - 1)));
    const scrollH = this.page * this.width;
    if (list.scrollH !== scrollH) Tween.get(list).to({ scrollH }, TURN, 'quadOut');
  }
}
