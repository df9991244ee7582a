/*
 * Draws the panel of paid gifts and registers it under 'limitGift'. The view hands the active
 * nodes of the activity to its list, and a row draws one node with its price, purchase limit and
 * state. The same button claims a waiting reward or starts a payment, so the node's state decides
 * what a tap does. The view also counts down to the weekly renewal or to the end of play.
 */
import { Ev, type List } from '#engine';
import { callPlt, DateUtil, fill, lanTxt, RechargeType, StringUtil } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { payForRow } from '#activity/parts/PaidRender';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { firstCost } from '#core/items/costs';
import { priceText } from '#core/pay/offers';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import type { LimitGiftCfg } from './tables.ts';

const { Can, Complete } = ActivityStateType;
const WEEKLY = 1;
const WEEK_MS = 7 * DateUtil.PerDay_MS;
const GREEN = '#6eb774';
/** Channels that don't show the original price. */
const WITHOUT_ORIGINAL_PRICE: readonly unknown[] = [11, 23];

/** A gift that the player pays for, claims, and can then buy again. */
export class ActivitylimitGiftRender extends wearing(
  'ActivitylimitGiftRenderSkin',
  ActivityBaseRender<ActivityNode<LimitGiftCfg>>,
) {
  override onToStage(): void {
    this.btnBuy.clk(this.clkBtnBuy, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { cfg, state, subId, parent, rewards } = node;
    const { name, originalCost, count = 0, rechargeId } = cfg;
    const former = firstCost(originalCost)?.key ?? 0;
    this.lblName.text = name;
    this.lstItem.setDataArr(rewards);
    // The dollar text takes the amount times 100, so a former price of 11 goes in as 1100. A gift
    // without an original cost goes in as 0.
    this.lblOriginal.text = RechargeType.isDollar
      ? StringUtil.substitute(lanTxt.k_486, former * 100)
      : StringUtil.substitute(lanTxt.k_506, former);
    // The number of purchases has the negated id.
    this.lblLimit.textFlow = fill(lanTxt.k_2502, count, parent.getProgress(-subId), count);
    this.bmp_moneyhw.text = state === Can ? lanTxt.k_197 : priceText(rechargeId);
    this.btnBuy.showEffect = state === Can;
    this.imgGet.visible = state === Complete;
    this.grpbtn.visible = !this.imgGet.visible;
    this.grphg.visible = !WITHOUT_ORIGINAL_PRICE.includes(callPlt('pid'));
  }

  private clkBtnBuy(): void {
    const node = this.data;
    const { state, cfg, activityId, subId } = node;
    // A waiting reward goes first, so a gift that was paid for is claimed before it can be bought
    // again. In the Complete state a tap does nothing.
    if (state === Can) node.reqGetReward(activityId, subId);
    else if (state !== Complete) payForRow(node, cfg.rechargeId, cfg.rechargeId);
  }
}

export class ActivitylimitGiftView extends View('ActivitylimitGiftSkin', ActivityBasePanel) {
  declare list: List;

  override onOpen(): void {
    this.lbl_des.textFlow = lanTxt.k_1901;
    this.lbl_des.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }

  protected override draw({ activeNodeList, recordTime, activeTime }: DataActivity): void {
    ActivityUtils.setListArr(this.list, activeNodeList);
    // The first active node decides for the entire list. An empty list yields no refresh, and the
    // end is then activeTime.
    const { refresh } = (activeNodeList[0]?.cfg ?? {}) as Partial<LimitGiftCfg>;
    // With a recordTime five days back, a weekly list ends two days from now.
    const end = refresh === WEEKLY ? recordTime + WEEK_MS : activeTime;
    if (end <= svrTmModel.serverTime) return;
    // Passing '{0}' as a value keeps a placeholder in the line, which countDownTo receives as its
    // template.
    const line = StringUtil.substitute(lanTxt.k_206, GREEN, '{0}');
    countDownTo(this.lblTime, end, line, () => (this.lblTime.text = lanTxt.k_1393));
  }
}

ActivityChecker.addKind('limitGift', { panel: ActivitylimitGiftView });
