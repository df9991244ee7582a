import { fill, lanTxt } from '#pub';
import { wearing } from '#common/activity/ActivityBaseRender';
import { ActivityChecker } from '#common/activity/ActivityChecker';
import { PaySource } from '#common/activity/ActivityUtils';
import type { DataActivity } from '#common/activity/records/DataActivity';
import { showTimeLine } from '#common/activity/timeLabel';
import { ActivityListPanel } from '#common/activityParts/ActivityContentListView';
import { PaidRender } from '#common/activityParts/PaidRender';
import { View } from '#core/views/View';

/** A pack that is paid for and then claimed. */
export class DuzGiftShopRender extends wearing('DuzGiftShopRenderSkin', PaidRender) {
  protected override readonly source = PaySource.giftShop;
}

/** Packs with what summons take. */
export class DuzGiftShopView extends View('DuzGiftShopSkin', ActivityListPanel) {
  protected override readonly keepsPlace = true;

  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    showTimeLine(this.lblLimitTime, activity);
    this.lbl_des.textFlow = fill(lanTxt.activityDrawKeeps);
  }
}

ActivityChecker.addPanel('DirectBuyGift', DuzGiftShopView, 380);
