import { DateUtil, lanTxt, ZoneDate } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { leftTimeStr } from '#activity/timeLabel';
import { ActivityPicture1View } from '#activity/parts/ActivityPicture1View';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';

/** An offer for certain days after the creation of the player's hero. */
export interface ReturnCfg extends NodeCfg {
  /** The hero's day on which the offer opens, from 1, and the number of days that it stays open. */
  readonly roleDay: number;
  readonly duration: number;
  readonly giftRecharge: number;
  /** The diamonds that come back, by the days after the purchase: "1:500,2:500". */
  readonly returns: string;
  readonly icon: string;
  /** The power that the reward brings. */
  readonly power: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    returnDiamonds: ReturnCfg;
  }
}
export interface ReturnPurchase {
  readonly id: number;
  readonly buyTime: number;
  readonly returnEndTime: number;
}
const { Complete } = ActivityStateType;

export class ReturnDiamondsNode extends ActivityNode<ReturnCfg> {
  /** 0 until the player has bought the offer. */
  buyTime = 0;
  returnEndTime = 0;

  /** Midnight by the device's calendar. */
  get startTime(): number {
    const midnight = new ZoneDate(userModel.createTime, false).setHours(0, 0, 0, 0);
    return midnight + Math.max(0, this.cfg.roleDay - 1) * DateUtil.PerDay_MS;
  }
  get endTime(): number {
    return this.startTime + this.cfg.duration * DateUtil.PerDay_MS;
  }

  get isBought(): boolean {
    return this.state === Complete;
  }
  override isActive(): boolean {
    const { serverTime } = svrTmModel;
    return this.isBought || (serverTime > this.startTime && serverTime < this.endTime);
  }
  /** Whether the offer can be bought or still returns diamonds. */
  get isShown(): boolean {
    if (!this.isBought) return this.isActive();
    return this.buyTime > 0 && svrTmModel.serverTime < this.returnEndTime;
  }
  override getLeastTimeStr(): string {
    return leftTimeStr(this.endTime - svrTmModel.serverTime);
  }
}

/** Offers that return diamonds for some days after the purchase. */
export class DataReturnDiamonds extends DataActivity<ReturnDiamondsNode> {
  override get NodeClass(): typeof ReturnDiamondsNode {
    return ReturnDiamondsNode;
  }
  override updatePromotionInfo({
    bought,
  }: ActivityContent & { readonly bought?: readonly ReturnPurchase[] | null }): void {
    for (const node of this.children) {
      const { buyTime = 0, returnEndTime = 0 } = bought?.find(({ id }) => id === node.subId) ?? {};
      Object.assign(node, { buyTime, returnEndTime });
    }
  }
  /** The activity ends with the last offer that can still be bought. */
  override checkNodes(): void {
    super.checkNodes();
    const open = this.children.filter(({ isBought }) => !isBought);
    this.endTime = this.activeTime = Math.max(0, ...open.map(({ endTime }) => endTime));
  }
  override get visible(): boolean {
    return !this.closed && this.children.some(({ isShown }) => isShown);
  }
}

/** The tab in the hall, which leads to the popup with the offers. */
export class ReturnEntryView extends ActivityPicture1View {
  override onCreate(): void {
    this.imgPanel.source = 'zsfh_bg_02_jpg';
    this.desView.banner = 'zsfh_banner_jpg';
    this.btnLink.label = lanTxt.activityRechargeSee;
  }
}

ActivityChecker.addKind('GoddessBuyGift', {
  data: DataReturnDiamonds,
  red: { check: () => false },
  panel: ReturnEntryView,
});
