import { observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { ACTIVITY_CHANGED, HALL_TABS_CHANGED } from '#activity/events';
import { ROOKIE_GIFT_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import type { RookieCfg } from './tables.ts';

/** On while today's free gift can be claimed. */
export const ROOKIE_GIFT_RED = 373;

export type RookieNode = ActivityNode<RookieCfg>;
export interface RookieDay {
  readonly day: number;
  readonly nodes: readonly RookieNode[];
}

/** Offers for new players. Each day brings new offers and a free gift. */
export class DataRookieBuy extends DataActivity<RookieNode> {
  groups: readonly RookieDay[] = [];
  private giftTaken = false;

  protected override arrangeNode(): void {
    const days = [...new Set(this.children.map(({ cfg }) => cfg.day))].sort((a, b) => a - b);
    this.groups = days.map((day) => ({ day, nodes: this.children.filter(({ cfg }) => cfg.day === day) }));
    for (const { nodes } of this.groups) nodes.forEach((node, index) => (node.index = index));
  }
  override updatePromotionInfo({ giftTaken }: ActivityContent & { readonly giftTaken?: boolean }): void {
    this.giftTaken = !!giftTaken;
  }
  get canTakeGift(): boolean {
    return this.inActiveTime && !this.giftTaken;
  }
}
ActivityChecker.addKind('rookiesBuy', {
  data: DataRookieBuy,
  arrived: () => RookiesBuyCtrl.ins.rookiesBuyShow(),
});

export class RookiesBuyCtrl extends ActivityBaseCtrl {
  declare static readonly ins: RookiesBuyCtrl;
  override start(): void {
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
  }
  override bindRedCheck(): void {
    // The tabs change when the offers end.
    redMgr.bindCheck(ROOKIE_GIFT_RED, [ROOKIE_GIFT_CHANGED, HALL_TABS_CHANGED], () => this.isDayRed);
  }

  /** Whether today's free gift can be claimed. */
  get isDayRed(): boolean {
    return !!activityModel.findVisibleDataByType<DataRookieBuy>('rookiesBuy')?.canTakeGift;
  }
  /** Checks the red dot of the free gift. Doesn't open the offers by themselves. */
  rookiesBuyShow(): void {
    observer.post(ROOKIE_GIFT_CHANGED);
  }
  private activityChanged({ activityType }: DataActivity): void {
    if (activityType === 'rookiesBuy') observer.post(ROOKIE_GIFT_CHANGED);
  }
}
activityModel.startCtrl(RookiesBuyCtrl.ins);
