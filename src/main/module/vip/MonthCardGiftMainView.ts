import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { MONTH_GIFT_RED } from './MonthCardGiftModel.ts';
import { MonthCardGiftShopView } from './MonthCardGiftShopView.ts';
import { MonthCardLimitView } from './MonthCardLimitView.ts';

/** The month card's offer for new roles: a page with a goddess, and a shop. */
export class MonthCardGiftMainView extends View('MonthCardGiftMainSkin') {
  override adapt = 3;

  override onOpen(): void {
    this.tabBtn.init([MonthCardLimitView, MonthCardGiftShopView], this.gContent, this.showOpt.tab);
    this.bindRedCtrl(MONTH_GIFT_RED, this.tabBtn.getTabBtn(0)!);
  }
}

linkModel.register(Module.monthCardGift, { openView: MonthCardGiftMainView });
