import { lanTxt, observer, StringUtil } from '#pub';
import { View } from '#core/views/View';
import { activityModel } from '../ActivityModel.ts';
import type { ActivityKey } from '../ActivityType.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import type { NodeCfg } from '../records/rows.ts';
import { ACTIVITY_CHANGED } from '../events.ts';

/** The features that an activity can improve. */
export const ActivityFunctionType = { MysteryShop: 1, PK: 2 } as const;
/** Whether the activity adds uses or multiplies the rewards. */
export const ActivityParamType = { Add: 1, Multiply: 2 } as const;

/** The first row of an activity that improves a feature. */
export interface ActivityFunctionCfg extends NodeCfg {
  readonly paramType?: number;
  /** The text before the number of uses left. */
  readonly operateStr?: string;
  readonly functionParam?: number;
}

const TYPES: Readonly<Record<number, ActivityKey>> = {
  [ActivityFunctionType.MysteryShop]: 'MysteryShopCount',
  [ActivityFunctionType.PK]: 'OfferLadderDouble',
};

/** A tag on a feature's screen, seen while an activity improves that feature. */
export class ActivityFunctionLabelView extends View('ActivityFunctionLabelSkin') {
  /** Posted on the tag when it comes or goes. */
  static readonly ActivityPanelUpdate = 'ActivityPanelUpdate';
  private activity: DataActivity | undefined;

  override onCreate(): void {
    this.visible = false;
  }
  override destroy(): void {
    this.activity = undefined;
  }

  get data(): DataActivity | undefined {
    return this.activity;
  }

  /** Set this each time the screen opens. 0 hides the tag. */
  set functionType(kind: number) {
    this.visible = false;
    const type = TYPES[kind];
    if (type) this.show(activityModel.findVisibleDataByType(type));
  }

  private show(activity: DataActivity | undefined): void {
    if (!activity?.visible || activity.remainNum <= 0) return this.setShown(false);
    this.activity = activity;
    const {
      paramType,
      operateStr = '',
      functionParam,
    }: Partial<ActivityFunctionCfg> = activity.children[0]?.cfg ?? {};
    this.lblInfo.text =
      paramType === ActivityParamType.Add
        ? StringUtil.substitute(lanTxt.k_513, operateStr + activity.remainNum)
        : StringUtil.substitute(lanTxt.k_514, functionParam ?? 1);
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
    this.setShown(true);
  }
  private activityChanged(activity: DataActivity): void {
    if (activity.id === this.activity?.id) this.show(activity);
  }
  private setShown(shown: boolean): void {
    if (shown === this.visible) return;
    this.visible = shown;
    this.post(ActivityFunctionLabelView.ActivityPanelUpdate);
  }
}
