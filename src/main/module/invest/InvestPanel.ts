/*
 * Holds what the investment panels and the purchase popup share: the terms of the offer, the start
 * of the payment, and the head with price, time and bonus. The terms are read from the first child
 * of the activity, while steps and bonus are told apart by their row type. Price, end and purchase
 * state are worked out from the activity when needed, so there is no copy to keep in step.
 */
import type { BitmapLabel, DisplayObject, Label } from '#engine';
import { DateUtil, lanTxt, RechargeType } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine, leftTimeStr } from '#activity/timeLabel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { firstCost } from '#core/items/costs';
import { priceText } from '#core/pay/offers';
import { svrTmModel } from '#core/time/SvrTmModel';
import { type InvestCfg, InvestRow } from './rows.ts';

export const isBought = ({ rechargeNum }: DataActivity): boolean => rechargeNum > 0;
const firstRow = ({ children: [first] }: DataActivity): InvestCfg | undefined => first?.cfg;
/**
 * A row without a type counts as a step. The result holds the activity's own nodes, which lets
 * callers look a node up by identity.
 */
export const stepsOf = ({ children }: DataActivity): ActivityNode<InvestCfg>[] =>
  children.filter(({ cfg }) => (cfg.type ?? InvestRow.step) === InvestRow.step);

/** The end of the offer, which may come before that of the activity. */
function offerEnd(activity: DataActivity): number {
  const days = firstRow(activity)?.showTimes ?? 0;
  const end = activity.startTime + days * DateUtil.PerDay_MS;
  // The earlier end wins. Ten days in an activity of fourteen end the offer after the tenth; in an
  // activity of seven the activity's end applies.
  return days > 0 ? Math.min(end, activity.activeTime) : activity.activeTime;
}

/** Starts the payment. Returns false if there is nothing to buy. */
export function buyInvestment(activity: DataActivity | undefined): boolean {
  // A missing activity, row or order id ends up as 0, which the next line refuses together with a
  // second purchase.
  const orderId = (activity && firstRow(activity)?.rechargeId) ?? 0;
  if (!activity || isBought(activity) || orderId <= 0) return false;
  ActivityUtils.callRechargePay(orderId, PaySource.invest, activity.id, offerEnd(activity));
  return true;
}

export const priceOf = (activity: DataActivity): string =>
  priceText(firstRow(activity)?.rechargeId ?? 0) || '0';

/** What the investment costs. Versions with cash prices show the price on the button, all others beside it. */
export function showPrice(
  activity: DataActivity,
  parts: { btnBuy: ScaleButton; grpPrice: DisplayObject; fntPrice: BitmapLabel },
): void {
  const { btnBuy, grpPrice, fntPrice } = parts;
  const { isDollar } = RechargeType;
  const price = priceOf(activity);
  const bought = isBought(activity);
  fntPrice.text = isDollar ? '' : price;
  grpPrice.visible = !bought && !isDollar;
  btnBuy.label = bought ? lanTxt.k_978 : isDollar ? price : '';
  btnBuy.showEffect = !bought;
}

/** The head of an investment: its price, how long it is on offer, and the bonus that comes by mail. */
export class InvestPanel extends ActivityBasePanel {
  declare btnBuy: ScaleButton;
  declare grpPrice: DisplayObject;
  declare fntPrice: BitmapLabel;
  declare grpTime: DisplayObject;
  declare lblTime: Label;
  declare grpExtra: DisplayObject;
  declare fntExtra: BitmapLabel;
  declare lblExtraValue: Label;
  declare grpMail: DisplayObject;

  protected override draw(activity: DataActivity): void {
    // Comes before the check for a first row, so that the bonus is hidden even when the activity
    // has no rows.
    this.drawExtra(activity);
    if (!firstRow(activity)) return;
    showPrice(activity, this);
    this.grpTime.visible = !isBought(activity);
    if (this.grpTime.visible) this.updateNow(activity);
  }

  protected drawExtra({ children }: DataActivity): void {
    const bonus = children.find(({ cfg }) => cfg.type === InvestRow.bonus);
    const amount = String(firstCost(bonus?.cfg.reward)?.value ?? 0);
    this.grpExtra.visible = this.grpMail.visible = !!bonus;
    this.fntExtra.text = amount;
    this.lblExtraValue.text = bonus ? amount : '';
  }

  private updateNow(activity: DataActivity): void {
    if (!firstRow(activity)?.showTimes) return;
    // A function rather than a number, so that the label measures against the current server time
    // whenever it asks for its text.
    const left = (): number => offerEnd(activity) - svrTmModel.serverTime;
    this.grpTime.visible = left() > 0;
    showTimeLine(this.lblTime, { getLeastTimeStr: () => leftTimeStr(left()) });
  }
}
