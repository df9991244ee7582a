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

/** Pages side by side in a scroller. */
export interface TurnedPages {
  /** The selected page. */
  readonly page: number;
  /** The page that is nearest to the scroll position. */
  readonly nearest: number;
  turnTo(page: number): void;
}

/**
 * Lets the finger turn pages, one at a time. When it is lifted, the page turns if the next one is nearer, or comes
 * nearer while the content glides on.
 */
export function turnByFinger(
  { scroller, list }: Pick<PageParts, 'scroller' | 'list'>,
  width: number,
  pages: TurnedPages,
  owner: unknown,
): void {
  /** The scroll position where the drag began; `null` once the finger has moved the list by a whole page. */
  let from: number | null = null;
  let isThrown = false;
  const turn = (): void => {
    isThrown = false;
    scroller.stop();
    pages.turnTo(pages.nearest);
  };
  const moved = (): void => {
    if (isThrown && pages.nearest !== pages.page) turn();
    if (from === null || Math.abs(list.scrollH - from) < width) return;
    from = null;
    scroller.stop();
  };
  const on = (type: string, run: () => void): void => void scroller.on(type, run, owner);
  on(Ev.DRAG_START, () => {
    from = list.scrollH;
    isThrown = false;
  });
  on(Ev.CHANGE, moved);
  on(Ev.DRAG_END, () => {
    from = null;
    isThrown = true;
    moved();
  });
  on(Ev.CHANGE_END, () => isThrown && turn());
}

/**
 * Pages side by side that the finger turns one by one, with dots and arrows. Create it in `onOpen` with the view as
 * its owner. It begins at the first page, and calls `shown` with each page.
 */
export class SwipedPages implements TurnedPages {
  page = 0;

  constructor(
    owner: unknown,
    private readonly parts: PageParts,
    private readonly shown: (page: number) => void,
  ) {
    const { dots, left, right } = parts;
    for (const [page, dot] of dots.entries()) dot.clk(() => this.jump(page), owner);
    left?.clk(() => this.jump(this.page - 1), owner);
    right?.clk(() => this.jump(this.page + 1), owner);
    turnByFinger(parts, this.width, this, owner);
    this.jump(0);
  }

  private get width(): number {
    return this.parts.scroller.width + PAGE_GAP;
  }

  /** Shows a page without an animation. Pages beyond the ends are ignored. */
  jump(page: number): void {
    const { list, scroller, dots } = this.parts;
    if (page < 0 || page >= dots.length) return;
    scroller.stop();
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

  get nearest(): number {
    const { list, dots } = this.parts;
    return Math.max(0, Math.min(Math.round(list.scrollH / this.width), dots.length - 1));
  }
  turnTo(page: number): void {
    const { list } = this.parts;
    this.select(page);
    Tween.removeTweens(list);
    const scrollH = page * this.width;
    if (list.scrollH !== scrollH) Tween.get(list).to({ scrollH }, TURN, 'quadOut');
  }
}
