import { Ev, type Label, type List } from '#engine';
import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import { ComUtil } from '#core/util/ComUtil';

/** A list with the activity's remaining time above it. It keeps its scroll position when the activity changes. */
export abstract class FestivalListPanel extends ActivityBasePanel {
  // Layouts name the list and the time label differently.
  declare list?: List<ActivityNode>;
  declare lstItem?: List<ActivityNode>;
  declare lstShop?: List<ActivityNode>;
  declare lblTime?: Label;
  declare lblLimitTime?: Label;

  protected get rowList(): List<ActivityNode> {
    return (this.list ?? this.lstItem ?? this.lstShop)!;
  }
  protected get timeLabel(): Label {
    return (this.lblTime ?? this.lblLimitTime)!;
  }

  protected override begin(_activity: DataActivity): void {
    this.rowList.scrollV = this.rowList.scrollH = 0;
  }
  protected override draw(activity: DataActivity): void {
    this.rowList.setDataArr(this.rowsOf(activity));
    this.showTime(activity);
  }
  protected rowsOf({ activeNodeList }: DataActivity): readonly ActivityNode[] {
    return activeNodeList;
  }
  protected showTime(activity: DataActivity): void {
    countDown(this.timeLabel, activity.getLeastTime(), lanTxt.k_1609);
  }
}

/** A list of packs that are sold for money. Its description has a link to the VIP page. */
export class FestivalSalePanel extends FestivalListPanel {
  declare lblDes?: Label;
  declare lbl_des?: Label;

  override onOpen(): void {
    const description = this.lblDes ?? this.lbl_des;
    if (!description) return;
    description.textFlow = lanTxt.k_1901;
    description.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }
}
