/*
 * Gives each hot page that is currently shown a tab, and adds the daily, weekly and recommended
 * pages to the shared registry. The filtered and sorted list made on opening fixes the order, so a
 * tab's index also finds its view and its `prepare`.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { TabBtn } from '#common/controls/tabs/TabBtn';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { dayWeekGiftModel, FREE_PACK_RED } from './DayWeekGiftModel.ts';
import { DayWeekGiftView } from './DayWeekGiftView.ts';
import { NewProductGiftView } from './NewProductGiftView.ts';
import { type HotPage, hotPages } from './rechargeAsks.ts';
import { Period } from './tables.ts';

/** The tabs share this width. At the least distance, which their names need, they may not fit and scroll. */
const TABS_WIDTH = 530;
const TAB_DISTANCE = { min: 86, max: 104 };

/** The hot gifts: paid offers that run for a while, each on a tab. */
export class ChongZhiGiftHotView extends View('ChongZhiGiftHotSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    const pages = hotPages.values.filter((page) => page.shows?.() ?? true).sort((a, b) => a.order - b.order);
    // Tabs from an earlier opening would otherwise remain beside the new ones.
    for (const old of tabBtn.items) old.removeSelf();
    // Five pages give 530 / 5 = 106, cut to 104; six give about 88; seven give about 76, raised to
    // 86, which takes 602 and exceeds the width.
    const distance = Math.max(TAB_DISTANCE.min, Math.min(TAB_DISTANCE.max, TABS_WIDTH / pages.length));
    pages.forEach((page, index) => this.addTab(page, index, distance));
    tabBtn.pageParams = () => pages[tabBtn.selectIndex]?.prepare?.() ?? [];
    tabBtn.init(
      pages.map(({ view }) => view),
      this.stackView,
      this.showOpt.tab,
    );
  }

  private addTab({ icon, label, red }: HotPage, index: number, distance: number): void {
    const tab = this.tabBtn.addChild(new TabBtn('TabGetWaySkin'));
    tab.tag = index;
    tab.x = index * distance;
    tab.icon = icon;
    tab.label = label();
    if (red) this.bindRedCtrl(red[0], tab, ...red.slice(1));
  }
}

const packPage = (type: number): Pick<HotPage, 'view' | 'red' | 'prepare'> => ({
  view: DayWeekGiftView,
  red: [FREE_PACK_RED, type],
  // Daily and weekly packs share one view class, so the type has to be set before the view opens.
  // `void` yields undefined, which `pageParams` turns into an empty list.
  prepare: () => void (dayWeekGiftModel.curSelectType = type),
});

hotPages.add('daily', {
  ...packPage(Period.day),
  order: 10,
  icon: 'rmlb_btn_mr_png',
  label: () => lanTxt.rechargeDailyPacks,
});
hotPages.add('weekly', {
  ...packPage(Period.week),
  order: 20,
  icon: 'rmlb_btn_mz_png',
  label: () => lanTxt.rechargeWeeklyPacks,
});
hotPages.add('recommended', {
  order: 30,
  view: NewProductGiftView,
  icon: 'rmlb_btn_tj_png',
  label: () => lanTxt.rechargeRecommended,
  shows: () => !!dayWeekGiftModel.getRecommendGiftInfo(),
});

linkModel.register(Module.hotGifts, { openView: ChongZhiGiftHotView });
