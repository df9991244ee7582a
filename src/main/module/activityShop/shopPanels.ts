/*
 * Two activity panels, each registered with ActivityChecker under its kind of activity. The
 * discount panel takes its list behaviour from ActivityListPanel, while the mystery shop panel
 * redraws its description and count from the activity's data and has a button that leads on to the
 * shop.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';

/** Goods at a discount, some of them from a VIP level on. */
export class ActivityShopDiscountView extends View('ActivityShopDiscountSkin', ActivityListPanel) {
  protected override readonly keepsScroll = true;
}

/** Advertises additional free refreshes of the mystery shop. */
export class ActivityMysteryShopView extends View('ActivityMysteryShopSkin', ActivityBasePanel) {
  override onOpen(): void {
    // The activity is read at the click, not at opening. `||` also replaces a link id of 0, so an
    // activity without a link of its own leads to the mystery shop.
    this.btnLink.clk(() => linkModel.doLinkTo(this.activity?.linkId || Module.mysteryShop), this);
  }
  protected override draw(activity: DataActivity): void {
    this.desView.setData(activity);
    this.fntValue.text = `+${activity.remainNum}`;
  }
}

ActivityChecker.addKind('discountShop', { panel: ActivityShopDiscountView });
ActivityChecker.addKind('MysteryShopCount', { panel: ActivityMysteryShopView, careLoginHandle: true });
