import { Ev, type Label, type List } from '#engine';
import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import { ComUtil } from '#core/util/ComUtil';

/** A list under a strip with the time that is left. It keeps its place while the activity changes. */
export abstract class FestivalListPanel extends ActivityBasePanel {
  declare list: List<ActivityNode>;
  declare lblTime: Label;

  protected override begin(_activity: DataActivity): void {
    this.list.scrollV = this.list.scrollH = 0;
  }
  protected override draw(activity: DataActivity): void {
    this.list.setDataArr(this.rowsOf(activity));
    this.showTime(activity);
  }
  protected rowsOf({ activeNodeList }: DataActivity): readonly ActivityNode[] {
    return activeNodeList;
  }
  protected showTime(activity: DataActivity): void {
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}

/** One that sells for money, which its description says is good for the VIP level, with a link. */
export class FestivalSalePanel extends FestivalListPanel {
  declare lblDes?: Label;

  override onOpen(): void {
    if (!this.lblDes) return;
    this.lblDes.textFlow = lanTxt.k_1901;
    this.lblDes.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }
}
