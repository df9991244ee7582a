/*
 * Shows the gift packs as an activity list with the remaining time and a note, and registers this
 * panel for direct purchases in the summon hall.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { PaySource } from '#activity/ActivityType';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { PaidRender } from '#activity/parts/PaidRender';
import { View } from '#core/views/View';

export class DuzGiftShopRender extends wearing('DuzGiftShopRenderSkin', PaidRender) {
  /**
   * Purchases from these rows are marked as coming from the gift shop.
   */
  protected override readonly source = PaySource.giftShop;
}

/** Sells packs with the items that summons cost. */
export class DuzGiftShopView extends View('DuzGiftShopSkin', ActivityListPanel) {
  protected override readonly keepsScroll = true;

  protected override draw(activity: DataActivity): void {
    // The base class draws the list; the lines below add only this skin's own labels.
    super.draw(activity);
    showTimeLine(this.lblLimitTime, activity);
    this.lbl_des.textFlow = fill(lanTxt.activityDrawKeeps);
  }
}

// The module narrows the registration to the summon hall.
ActivityChecker.addPanel('DirectBuyGift', DuzGiftShopView, Module.summonHall);
