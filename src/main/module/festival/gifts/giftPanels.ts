import type { Label } from '#engine';
import { lanTxt, markup } from '#pub';
import { ActivityChecker } from '#common/activity/ActivityChecker';
import type { DataActivity } from '#common/activity/records/DataActivity';
import { countDown } from '#common/activity/timeLabel';
import { ActivityListPanel } from '#common/activityParts/ActivityContentListView';
import { View } from '#core/views/View';

/** A list under a strip with what it is about and how long it goes on. */
class FestivalListPanel extends ActivityListPanel {
  declare lblDes: Label;
  declare lblTime: Label;

  protected override draw(activity: DataActivity): void {
    // The packs keep their numbers.
    this.list.setDataArr(activity.activeNodeList);
    this.lblDes.textFlow = markup(activity.des);
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}
export class ActivityFestivalGiftView extends View('ActivityFestivalGiftSkin', FestivalListPanel) {}
export class ActivityHalloweenGiftView extends View('ActivityHalloweenGiftSkin', FestivalListPanel) {}
export class ActivityLimitReachView extends View('ActivityLimitReachSkin', FestivalListPanel) {}

ActivityChecker.addPanel('FestivalGift', ActivityFestivalGiftView);
ActivityChecker.addPanel('FestivalGiftHalloween', ActivityHalloweenGiftView);
ActivityChecker.addPanel('LimitReach', ActivityLimitReachView);
