/*
 * Draws one recharge tier with its rewards, the amount reached, a countdown and a button that fits
 * its state. The base class takes a Tier from tierOf and leaves claiming and the way to the
 * recharge page to its subclasses. One subclass reads feedbackModel, the other the state that the
 * checker has already written into the activity's node.
 */
import { CDUtil, fill, lanTxt, request, StringUtil } from '#pub';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { toRecharge } from '#activity/parts/toRecharge';
import { costs, type CostSource } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import type { RechargeNode } from './DataRechargeGift.ts';
import { feedbackModel } from './FeedbackModel.ts';
import { Period, type RechargeFeedbackRow } from './tables.ts';

const TIME = '#6eb774';
const AMOUNT = '#6eb84a';
const { No, Can, Complete } = ActivityStateType;

interface Tier {
  readonly title: string;
  readonly reward: CostSource;
  readonly state: number;
  /** The sum that the player has recharged. */
  readonly recharge: number;
  /** The sum that the tier requires. */
  readonly value: number;
  readonly endTime: number;
}

abstract class TierRender<T> extends Row('ActivityReFeedbackRenderSkin')<unknown> {
  protected abstract tierOf(data: T): Tier;
  protected abstract claim(data: T): void;
  protected abstract recharge(data: T): void;

  override onToStage(): void {
    // Bound once for the row, the handlers read the data at the moment of the tap, so they follow
    // the row when it is given another tier.
    this.btnRwd.clk(() => this.claim(this.data as T), this);
    this.btnLink.clk(() => this.recharge(this.data as T), this);
  }
  override destroy(): void {
    // The countdown is registered with CDUtil under the label and has to be taken out when the row
    // goes.
    CDUtil.ins.remove(this.lblTime);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { title, reward, state, recharge, value, endTime } = this.tierOf(this.data as T);
    this.lstItem.setDataArr(costs(reward));
    this.lblTitle.text = title + ActivityUtils.getRechargeStr(value);
    // Claim button, stamp and recharge link exclude one another, since each belongs to a different
    // state.
    this.btnRwd.visible = this.btnRwd.showEffect = state === Can;
    this.imgGeted.visible = state === Complete;
    this.boxLink.visible = state === No;
    const amounts = [recharge, value].map(ActivityUtils.convertRecharge);
    this.lblValue.textFlow = fill(lanTxt.k_1932, AMOUNT, ...amounts);
    this.showTime(endTime - svrTmModel.serverTime);
  }

  /**
   * Takes milliseconds and hands whole seconds to the countdown: 90400 becomes 90. The previous
   * countdown is removed first, because a redraw may bring another end time or none. Without time
   * left, the label stays hidden.
   */
  private showTime(left: number): void {
    CDUtil.ins.remove(this.lblTime);
    this.lblTime.visible = left > 0;
    if (left <= 0) return;
    // The placeholder is passed in as a value, so it survives this substitution and remains in the
    // text that the countdown receives.
    const prefix = StringUtil.substitute(lanTxt.k_206, TIME, '{0}');
    const end = (): void => void (this.lblTime.visible = false);
    CDUtil.ins.addTxt(this.lblTime, Math.round(left / 1000), end, null, prefix);
  }
}

/** A tier of a day, a week or a month. */
export class ActivityReFeedbackRender extends TierRender<RechargeFeedbackRow> {
  protected override tierOf(tier: RechargeFeedbackRow): Tier {
    // Until the server's state has arrived, resetTime is 0, so the time left is negative and no
    // countdown appears.
    const { recharge, resetTime } = feedbackModel.getPeriod(tier);
    const state = feedbackModel.isGeted(tier) ? Complete : feedbackModel.isCanGet(tier) ? Can : No;
    return { title: tier.des, reward: tier.reward, state, recharge, value: tier.value, endTime: resetTime };
  }
  protected override claim({ id }: RechargeFeedbackRow): void {
    request(10600).c_10601(id);
  }
  protected override recharge(): void {
    linkModel.linkToRmbView();
  }
}

/** A tier of an activity, for each day or for all its days. */
export class ActivityNewFeedbackRender extends TierRender<RechargeNode> {
  protected override tierOf({ cfg, state, currValue, targetValue, parent }: RechargeNode): Tier {
    // A daily tier runs until the server day's end time or the end of the activity, whichever is
    // earlier; the others run until the activity ends.
    const isDaily = cfg.type === Period.day;
    return {
      title: isDaily ? lanTxt.k_1131 + lanTxt.k_562 : StringUtil.substitute(lanTxt.k_513, lanTxt.k_562),
      reward: cfg.reward,
      state,
      recharge: currValue,
      value: targetValue,
      endTime: isDaily ? Math.min(svrTmModel.getEndTime(), parent.activeTime) : parent.activeTime,
    };
  }
  protected override claim(node: RechargeNode): void {
    node.reqGetReward(1);
  }
  protected override recharge({ parent }: RechargeNode): void {
    toRecharge(parent);
  }
}
