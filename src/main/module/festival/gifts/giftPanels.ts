/*
 * Builds the three gift panels from one list panel that also shows the activity's description, and
 * registers them when the module is loaded. The panels differ only in their skins, each of which
 * has to contain `lblDes`.
 */
import type { Label } from '#engine';
import { markup } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { View } from '#core/views/View';
import { FestivalListPanel } from '../ListPanel.ts';

class GiftPanel extends FestivalListPanel {
  declare lblDes: Label;

  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    this.lblDes.textFlow = markup(activity.des);
  }
}
export class ActivityFestivalGiftView extends View('ActivityFestivalGiftSkin', GiftPanel) {}
export class ActivityHalloweenGiftView extends View('ActivityHalloweenGiftSkin', GiftPanel) {}
export class ActivityLimitReachView extends View('ActivityLimitReachSkin', GiftPanel) {}

// No module id is passed here, unlike in `addFestivalPanels`: these kinds of activity aren't tied
// to one festival's hall.
ActivityChecker.addPanel('FestivalGift', ActivityFestivalGiftView);
ActivityChecker.addPanel('FestivalGiftHalloween', ActivityHalloweenGiftView);
ActivityChecker.addPanel('LimitReach', ActivityLimitReachView);
