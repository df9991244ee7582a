/*
 * Draws two kinds of activity, the growth fund and the investment plan, in one view and registers
 * both with the ActivityChecker. The activity type decides on the background and on the row class,
 * which shows either a level or a day's condition with a gift value. Buying, prices and the list
 * of steps come from InvestPanel; this view adds the second set of labels that is used when prices
 * are in dollars.
 */
import { RechargeType } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { convertLvlStr } from '#activity/amounts';
import { InvestStateChecker } from '#activity/checkers/investCheckers';
import { type ActivityNode, byRankIndex } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import { ClaimRender } from '#activity/parts/ClaimRender';
import { conditionModel } from '#core/conditions/ConditionModel';
import { LEVEL_CHANGED, NEXT_DAY } from '#core/events';
import { firstCost, type KVData } from '#core/items/costs';
import { View } from '#core/views/View';
import { buyInvestment, InvestPanel, isBought, priceOf, stepsOf } from './InvestPanel.ts';
import type { InvestCfg } from './rows.ts';

/** The reward that the growth fund pays at a level. */
export class ActivityLevelInvestRender extends wearing('ActivityLevelInvestRenderSkin', ClaimRender) {
  protected override setCustomInfo({ cfg }: ActivityNode): void {
    // The level is the value of the first entry in the condition; without an entry it counts as 0.
    this.lblLimit.text = convertLvlStr(Number(firstCost<KVData>(cfg.condition)?.value ?? 0));
  }
}

/** The reward that the investment plan pays on a day. */
export class ActivityDayInvestRender extends wearing(
  'ActivityDayInvestRenderSkin',
  ClaimRender<ActivityNode<InvestCfg>>,
) {
  protected override setCustomInfo({ cfg }: ActivityNode<InvestCfg>): void {
    const goal = firstCost<KVData>(cfg.condition);
    this.lblGiftValue.text = String(cfg.giftValue ?? 0);
    this.lblLimit.text = goal ? conditionModel.getConditionMsg(goal) : '';
  }
}

/** The growth fund and the investment plan: bought once, they pay back step by step. */
export class ActivityInvestGiftView extends View('ActivityInvestGiftSkin', InvestPanel) {
  override onOpen(): void {
    this.btnBuy.clk(() => buyInvestment(this.activity), this);
  }

  protected override begin({ activityType }: DataActivity): void {
    const isFund = activityType === 'growFund';
    this.imgBg.source = isFund ? 'czxg_bg1_png' : 'czxg_bg2_png';
    this.list.itemRenderer = isFund ? ActivityLevelInvestRender : ActivityDayInvestRender;
  }
  protected override draw(activity: DataActivity): void {
    this.list.setDataArr(stepsOf(activity).sort(byRankIndex));
    // The inherited drawing runs first, as the lines below read the extra text and visibility and
    // adjust the button's label afterwards.
    super.draw(activity);
    const { isDollar } = RechargeType;
    this.fntPricehw.text = priceOf(activity);
    // In dollar mode the price has its own label, which disappears once the investment is bought.
    this.fntPricehw.visible = isDollar && !isBought(activity);
    if (!isBought(activity)) this.btnBuy.label = '';
    this.fntExtrahw.text = this.fntExtra.text;
    this.fntExtrahw.visible = isDollar && this.grpExtra.visible;
    // Has to stay last: the line above reads grpExtra.visible, so hiding the group earlier would
    // hide the dollar label too.
    this.grpExtra.visible &&= !isDollar;
  }
}

/**
 * Both kinds share one checker and differ in what prompts a new check: a change of level for the
 * fund, the next day for the plan.
 */
const checker = new InvestStateChecker();
ActivityChecker.addKind('growFund', { checker, careEvts: [LEVEL_CHANGED], panel: ActivityInvestGiftView });
ActivityChecker.addKind('investPlan', { checker, careEvts: [NEXT_DAY], panel: ActivityInvestGiftView });
