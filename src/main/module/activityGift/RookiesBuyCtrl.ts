import { AppConfig, observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { ACTIVITY_CHANGED } from '#activity/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLOCK_TICK, ROOKIE_GIFT_CHANGED } from '#core/events';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import type { RookieCfg } from './tables.ts';

/** A free gift of the newcomers' offers waits. */
export const ROOKIE_GIFT_RED = 373;

export type RookieNode = ActivityNode<RookieCfg>;
export interface RookieDay {
  readonly day: number;
  readonly nodes: readonly RookieNode[];
}

/** Offers for newcomers, further ones on each day, and a free gift a day. */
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
  /** The player has neither bought anything nor taken today's gift. */
  get isNews(): boolean {
    return this.canTakeGift && this.children.every(({ state }) => state === ActivityStateType.No);
  }
}
ActivityChecker.addKind('rookiesBuy', {
  data: DataRookieBuy,
  arrived: () => RookiesBuyCtrl.ins.rookiesBuyShow(),
});

const QUIET_PLAYS: readonly number[] = [Play.city, Play.stage];

/** Tells of the free gift, and shows the offers to newcomers who don't know them. */
export class RookiesBuyCtrl extends ActivityBaseCtrl {
  declare static readonly ins: RookiesBuyCtrl;
  private wasShown = false;

  override start(): void {
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(ROOKIE_GIFT_RED, [ROOKIE_GIFT_CHANGED], () => this.isDayRed);
  }

  /** Today's gift can be taken. */
  get isDayRed(): boolean {
    return !!activityModel.findVisibleDataByType<DataRookieBuy>('rookiesBuy')?.canTakeGift;
  }
  /** Opens the offers once a login, as soon as the player has closed what else he found. */
  rookiesBuyShow(): void {
    observer.off(CLOCK_TICK, this.rookiesBuyShow, this);
    const activity = activityModel.findVisibleDataByType<DataRookieBuy>('rookiesBuy');
    if (this.wasShown || AppConfig.shenhe || AppConfig.hideWxIosRmb || !activity?.isNews) return;
    if (!ModuleOpenUtil.checkModuleOpenById(activity.moduleId)) return;
    const isFree = ui.isAllPnlClose() && !mainAsks.isGuiding() && QUIET_PLAYS.includes(userModel.playsType);
    if (!isFree) return observer.on(CLOCK_TICK, this.rookiesBuyShow, this);
    this.wasShown = true;
    ActivityUtils.linkToActivityByData(activity);
  }
  private activityChanged({ activityType }: DataActivity): void {
    if (activityType === 'rookiesBuy') observer.post(ROOKIE_GIFT_CHANGED);
  }
}
activityModel.startCtrl(RookiesBuyCtrl.ins);
