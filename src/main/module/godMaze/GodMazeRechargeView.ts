/*
 * Shows the sum that the player has recharged during the activity and a list of goals with
 * rewards. The view redraws from `activityModel` on each ACTIVITY_CHANGED, and each row shows one
 * `ActivityNode`, whose state decides between a link to the recharge page, a claim and a mark.
 * Amounts are kept raw for comparing and pass through `shown` just before display.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, observer, RechargeType } from '#pub';
import { ActivityStateType } from '#activity/ActivityType';
import { activityModel } from '#activity/ActivityModel';
import { type ActivityNode, byRankIndex } from '#activity/records/ActivityNode';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { ACTIVITY_CHANGED } from '#activity/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { showMazeTime, stopMazeTime } from './mazeTime.ts';
import { GODDESS_MAZE } from './tables.ts';

/** Where prices are in dollars, recharges are counted in diamonds. */
const shown = (amount: number): number => (RechargeType.isDollar ? amount * 100 : amount);

/** Rewards for recharges made while the activity runs. */
export class GodMazeRechargeView extends View('GodMazeRechargeSkin') {
  override onOpen(): void {
    observer.post(MODULE_TITLE, 'nsmg_title_ljcz_png');
    observer.on(ACTIVITY_CHANGED, this.draw, this);
    showMazeTime(this.lblTm);
    this.draw();
  }
  override destroy(): void {
    stopMazeTime(this.lblTm);
  }

  private draw(): void {
    const activity = activityModel.getDataByType(GODDESS_MAZE);
    // With no such activity the sum is 0 and the list below is empty.
    const sum = shown(activity?.rechargeNum ?? 0);
    this.boxFnt.visible = !RechargeType.isDollar;
    this.boxLbl.visible = RechargeType.isDollar;
    // Both labels get the sum, and the two lines above decide which box is seen.
    this.fntPrice.text = this.lblPrice.text = sum;
    // Sorted as a copy, because `sort` works in place and would reorder the list that belongs to
    // the activity.
    this.lstItem.setDataArr([...(activity?.activeNodeList ?? [])].sort(byRankIndex));
  }
}

export class GodMazeRechargeRender extends Row('GodMazeRechargeRenderSkin')<ActivityNode> {
  override onToStage(): void {
    this.btnLink.clk(() => linkModel.doLinkTo(Module.recharge), this);
    this.btnRwd.clk(this.claim, this);
  }
  private claim(): void {
    // The state is read at the tap, so a row whose node has changed since it was drawn does not
    // send a needless claim.
    if (this.data.state === ActivityStateType.Can) this.data.reqGetReward();
    else ui.showMsg(lanTxt.k_198);
  }

  protected override dataChanged(): void {
    const { cfg, state, currValue, rewards } = this.data;
    const goal = cfg.diamondNumber ?? 0;
    const { isDollar } = RechargeType;
    this.lstItem.setDataArr(rewards);
    this.boxTitle.visible = !isDollar;
    this.lblTitle.visible = isDollar;
    this.fntPrice.text = goal;
    // With prices in dollars a goal of 98 is written as 9800.
    if (isDollar) this.lblTitle.textFlow = fill('{0}{1}', fill(lanTxt.k_2192, shown(goal)), lanTxt.k_773);
    // Raw values are compared. `shown` multiplies both sides alike, so the colour fits the
    // displayed numbers as well.
    const colour = currValue >= goal ? ColorUtil.GREEN_S : ColorUtil.RED_S;
    this.lblValue.textFlow = fill(lanTxt.k_1932, colour, shown(currValue), shown(goal));
    // State `No` gives the link, `Can` the claim button with its effect, and `Complete` the mark
    // alone.
    this.boxLink.visible = state !== ActivityStateType.Complete;
    this.btnLink.visible = state === ActivityStateType.No;
    this.btnRwd.visible = this.btnRwd.showEffect = state === ActivityStateType.Can;
    this.imgGeted.visible = state === ActivityStateType.Complete;
  }
}
