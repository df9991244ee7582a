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

/** A panel whose `list` has the activity's rows, those that can be claimed first, under the header `desView`. */
export class ActivityListPanel<A extends DataActivity = DataActivity> extends ActivityBasePanel<A> {
  declare list: List<ActivityNode>;
  declare desView?: ActivityDesView;
  /** Shops stay where they are after a purchase; after a claim, what can be claimed next stands at the top. */
  protected readonly keepsPlace: boolean = false;

  protected override begin(_activity: A): void {
    this.list.scrollV = 0;
  }
  protected override draw(activity: A): void {
    ActivityUtils.setListArr(this.list, activity.activeNodeList.sort(byRankIndex), this.keepsPlace);
    this.desView?.setData(activity);
  }
}

/** The same in the usual layout. Its kinds choose their rows, header and picture in `onCreate`. */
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
