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

/** From one tab to the next. They share the room that there is; when it is too narrow for their names, they scroll. */
const PITCH = { least: 86, most: 104 };
const ROOM = 530;

/** Offers for money that come and go, each on a tab. */
export class ChongZhiGiftHotView extends View('ChongZhiGiftHotSkin') {
  override onOpen(): void {
    const { tabBtn } = this;
    const pages = hotPages.values.filter((page) => page.shows?.() ?? true).sort((a, b) => a.order - b.order);
    for (const old of tabBtn.items) old.removeSelf();
    const pitch = Math.max(PITCH.least, Math.min(PITCH.most, ROOM / pages.length));
    pages.forEach((page, index) => this.addTab(page, index, pitch));
    tabBtn.pageParams = () => pages[tabBtn.selectIndex]?.prepare?.() ?? [];
    tabBtn.init(
      pages.map(({ view }) => view),
      this.stackView,
      this.showOpt.tab,
    );
  }

  private addTab({ icon, label, red }: HotPage, index: number, pitch: number): void {
    const tab = this.tabBtn.addChild(new TabBtn('TabGetWaySkin'));
    tab.tag = index;
    tab.x = index * pitch;
    tab.icon = icon;
    tab.label = label();
    if (red) this.bindRedCtrl(red[0], tab, ...red.slice(1));
  }
}

const packs = (type: number): Pick<HotPage, 'view' | 'red' | 'prepare'> => ({
  view: DayWeekGiftView,
  red: [FREE_PACK_RED, type],
  prepare: () => void (dayWeekGiftModel.curSelectType = type),
});

hotPages.add('daily', {
  ...packs(Period.day),
  order: 10,
  icon: 'rmlb_btn_mr_png',
  label: () => lanTxt.rechargeDailyPacks,
});
hotPages.add('weekly', {
  ...packs(Period.week),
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
