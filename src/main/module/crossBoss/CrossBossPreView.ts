/*
 * Shows a swiped list of intro pictures and swaps the text below it whenever the page changes.
 */
import { markup } from '#pub';
import { SwipedPages } from '#common/controls/lists/SwipedPages';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

/**
 * Each number is a row's data and part of its picture's name: 2 gives kfboss_intro_2_jpg. A
 * further page also needs a dot in onOpen.
 */
const PAGES = [1, 2, 3];
const FIRST_TEXT = 60_700;

/** What the battlefield is about, in three pages. */
export class CrossBossPreView extends View('CrossBossPreSkin') {
  protected pages: SwipedPages | null = null;

  override onCreate(): void {
    this.lst.setDataArr(PAGES);
  }

  override onOpen(): void {
    const { scroll: scroller, lst: list, tab1, tab2, tab3 } = this;
    this.pages = new SwipedPages(this, { scroller, list, dots: [tab1, tab2, tab3] }, (page) => {
      this.txtInfo.textFlow = markup(config.sysMSG.get(FIRST_TEXT + page)?.des);
    });
  }
}

export class CrossBossPreRender extends Row('CrossBossPreRenderSkin')<number> {
  protected override dataChanged(): void {
    this.imgBg.source = `kfboss_intro_${this.data}_jpg`;
  }
}
