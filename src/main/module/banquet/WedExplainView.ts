/*
 * Shows three pages of rules side by side in a list, with a row of dots that marks the current
 * page. A tap on a dot calls turnTo directly, while turnByFinger gets the view itself and so can
 * work with page, nearest and turnTo. The dots come from the object pool and go back to it when
 * the view is destroyed. The view counts pages from 0, but the row data run from 1 to 3.
 */
import { Tween } from '#engine';
import { fill, lanTxt, objPool } from '#pub';
import { type TurnedPages, turnByFinger } from '#common/controls/lists/SwipedPages';
import { VipDianView } from '#common/controls/lists/VipDianView';
import { common } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BanquetConst } from './tables.ts';

const PAGES = [1, 2, 3];
const PAGE_WIDTH = 502;
/** The gap after each page. The last page stops a little earlier. */
const GAP = 3.5;
const LAST_GAP = 2;
const TURN_MS = 50;

/** The rules of banquets, on three pages to swipe through. */
export class WedExplainView extends View('WedExplainSkin') implements TurnedPages {
  private dots: VipDianView[] = [];
  page = 0;

  override onOpen(): void {
    const { list } = this;
    this.bgView.title = 'syxw_title_gnjs_png';
    list.setDataArr(PAGES);
    list.scrollH = 0;
    this.makeDots();
    this.show(0);
    turnByFinger(this, PAGE_WIDTH, this, this);
  }
  override destroy(): void {
    Tween.removeTweens(this.list);
    this.dropDots();
  }

  private makeDots(): void {
    this.dropDots();
    this.dots = PAGES.map(() => this.grpDots.addChild(objPool.pop(VipDianView)));
    this.dots.forEach((dot, page) => dot.clk(() => this.turnTo(page), this));
  }
  private dropDots(): void {
    // splice(0) empties the field while it hands out the old dots, so a second call finds nothing
    // and no dot enters the pool twice.
    for (const dot of this.dots.splice(0)) objPool.push(dot);
  }
  private show(page: number): void {
    this.page = page;
    this.dots.forEach((dot, i) => (dot.currentState = i === page ? 'light' : 'dark'));
  }

  /**
   * Half a page decides: scrollH 240 gives 0 and 260 gives 1. The cap keeps a list dragged past
   * its end on page 2.
   */
  get nearest(): number {
    return Math.min(Math.round(this.list.scrollH / PAGE_WIDTH), PAGES.length - 1);
  }
  turnTo(page: number): void {
    const { list, scroller } = this;
    scroller.stop();
    this.show(page);
    // A quick second tap would otherwise leave two tweens pulling the list to different pages.
    Tween.removeTweens(list);
    if (list.scrollH === page * PAGE_WIDTH) return;
    // Page 1 rests at 502 + 3.5 = 505.5, the last page at 2 * 502 + 2 = 1006.
    const scrollH = page * PAGE_WIDTH + (page === PAGES.length - 1 ? LAST_GAP : GAP * page);
    Tween.get(list).to({ scrollH }, TURN_MS);
  }
}

export class wedExplainRender extends Row('wedExplainRenderSkin')<number> {
  protected override dataChanged(): void {
    const { data: page } = this;
    this.imgBg.source = `xwhy_bg_gnjs_${page}_png`;
    const texts = [
      [fill(lanTxt.k_2189, common(BanquetConst.decoration)), lanTxt.k_2188, lanTxt.banquetDishes],
      [lanTxt.k_2190, lanTxt.banquetForBoth],
      [lanTxt.banquetForAll, lanTxt.banquetAgain],
    ][page - 1]!;
    // Page 1 has three texts, the others two; the empty string clears the third label there.
    [this.lbl0, this.lbl1, this.lbl2].forEach((label, i) => (label.textFlow = texts[i] ?? ''));
  }
}
