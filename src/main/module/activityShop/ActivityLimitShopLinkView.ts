import { Module } from '#core/jumps/modules';
import type { ComponentProps, KindOf } from '#engine';
import { AppConfig, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import { ACTIVITY_CHANGED, HALL_TABS_CHANGED } from '#activity/events';
import { View } from '#core/views/View';
import { currentGroup, goodsOf } from './limitShop.ts';

declare module '#engine' {
  interface Kinds {
    ActivityLimitShopLinkView: KindOf<ActivityLimitShopLinkView, ComponentProps>;
  }
}

/** The button's picture, by the module on whose screen it stands. */
const PICTURES: Readonly<Record<number, string>> = {
  [Module.ring]: 'jzxt_btn_jzlb_png',
  [Module.wing]: 'hy_btn_hylb_png',
  [Module.blessing]: 'ky_btn_kylb_png',
  [Module.goddesses]: 'ns_btn_nslb_png',
};

/** A button on a module's screen that leads to the limited shop while the shop has an offer for that module. */
export class ActivityLimitShopLinkView extends View('ActivityLimitShopLinkSkin') {
  private link = 0;

  override onOpen(): void {
    this.imgBtn.clk(this.toShop, this);
    for (const event of [ACTIVITY_CHANGED, HALL_TABS_CHANGED]) observer.on(event, this.refresh, this);
    this.refresh();
  }
  override destroy(): void {
    this.link = 0;
  }

  get data(): DataActivity | undefined {
    return ActivityUtils.getLimitShop();
  }
  /** Set this each time the screen opens. */
  set linkId(moduleId: number) {
    // The module of the limited shops itself shows the offers for rings.
    this.link = moduleId === Module.limitedShops ? Module.ring : moduleId;
    this.refresh();
    if (this.link > 0) this.imgBtn.source = PICTURES[this.link] ?? null;
  }

  private refresh(): void {
    const { data: shop } = this;
    const group = shop && currentGroup(shop);
    this.visible =
      !!shop &&
      !shop.isComplete &&
      !AppConfig.shenhe &&
      !AppConfig.iosHide &&
      group !== undefined &&
      goodsOf(shop, group).some(({ cfg }) => cfg.linkId === this.link);
  }
  private toShop(): void {
    const { data: shop, link } = this;
    if (link > 0 && shop && !shop.isComplete) ActivityUtils.linkToActivityByData(shop, link);
  }
}
