import type { Kind, List } from '#engine';
import { View } from '#core/views/View';
import { ActivityBasePanel } from '../ActivityBasePanel.ts';
import { ActivityUtils } from '../ActivityUtils.ts';
import { type ActivityNode, byRankIndex } from '../records/ActivityNode.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import type { ActivityDesView } from './headers.ts';

declare module '#engine' {
  interface Kinds {
    ActivityContentListView: Kind<ActivityContentListView, 'bgSource' | 'scrollerTop'>;
  }
}

const LIST_TOP = 220;
const HEADER = { x: 244, y: 90 };

/** Lists an activity's rows below the header `desView`. Rows that can be claimed come first. */
export class ActivityListPanel<A extends DataActivity = DataActivity> extends ActivityBasePanel<A> {
  declare list: List<ActivityNode>;
  declare desView?: ActivityDesView;
  /** Shops keep their scroll position after a purchase. Other lists scroll to the top, where the next reward is. */
  protected readonly keepsScroll: boolean = false;

  protected override begin(_activity: A): void {
    this.list.scrollV = 0;
  }
  protected override draw(activity: A): void {
    ActivityUtils.setListArr(this.list, activity.activeNodeList.sort(byRankIndex), this.keepsScroll);
    this.desView?.setData(activity);
  }
}

/** A list panel in the usual layout. Subclasses set their rows, header and picture in `onCreate`. */
export class ActivityContentListView extends View('ActivityContentListSkin', ActivityListPanel) {
  imgSource = 'mrlc_bg_banner09_jpg';

  set bgSource(picture: string) {
    if (picture) this.imgBg.source = this.imgSource = picture;
  }
  set scrollerTop(top: number | string) {
    this.scroller.top = Number(top) > 0 ? Number(top) : LIST_TOP;
  }

  protected setUp(rows: List['itemRenderer'], header?: ActivityDesView): void {
    this.list.itemRenderer = rows;
    if (header) this.desView = this.grpDes.addChild(Object.assign(header, HEADER));
  }

  override onOpen(): void {
    this.imgBg.source = this.imgSource;
  }
  override destroy(): void {
    this.imgBg.source = null;
  }
}
