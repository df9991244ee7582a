/*
 * Shows a story as three pages to swipe, with the text below following the page. The list gets its
 * chapters once in onCreate, and each row picks its own pictures by chapter number.
 */
import { markup, StringUtil } from '#pub';
import { SwipedPages } from '#common/controls/lists/SwipedPages';
import { common, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { AbyssCommon } from './ids.ts';

const CHAPTERS = [1, 2, 3];

/** The name of the layer that a door leads to. */
export class AbyssDoorView extends View('AbyssDoorSkin') {}

/** The story of the abyss in three chapters. */
export class AbyssPreStoryView extends View('AbyssPreStorySkin') {
  private pages: SwipedPages | undefined;

  override onCreate(): void {
    this.lst.setDataArr(CHAPTERS);
  }

  override onOpen(): void {
    const { scroll: scroller, lst: list, tab1, tab2, tab3, btnLeft: left, btnRight: right } = this;
    // The setting is a list of text ids separated by commas; page 0 takes the first id.
    const stories = String(common(AbyssCommon.stories)).split(',');
    this.pages = new SwipedPages(this, { scroller, list, dots: [tab1, tab2, tab3], left, right }, (page) => {
      this.txtInfo.textFlow = markup(config.goddessTxt.get(stories[page])?.desc);
    });
  }
  override destroy(): void {
    // Goes back to the first page on closing.
    this.pages?.jump(0);
  }
}

export class AbyssBossStoryRender extends Row('AbyssBossStoryRenderSkin')<number> {
  protected override dataChanged(): void {
    // Puts the chapter number in place of {0}: chapter 2 gives qftf_bg_halx02_png.
    const pictureOf = (name: string): string => StringUtil.substitute(name, this.data);
    this.imgBg.source = pictureOf('qftf_bg_halx0{0}_png');
    this.imgIndex.source = pictureOf('syBOSS_txt_numbd0{0}_png');
    this.imgNum.source = pictureOf('syBOSS_txt_numb0{0}_png');
  }
}
