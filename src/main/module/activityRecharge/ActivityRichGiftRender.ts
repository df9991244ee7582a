/*
 * Draws one goal of a recharge bar and answers taps that are announced through the observer
 * instead of reaching the mark itself. Marks on the stage share this announcement, so each
 * compares the posted index with its own itemIndex, which also selects its picture. A matching tap
 * claims the reward or opens its tips, depending on the node's state.
 */
import { fill, lanTxt, MovieClip, observer, RechargeType } from '#pub';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { MARK_TAPPED } from '#common/controls/bars/AverageProgressBar';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';

/** The marks of the first three goals, once they are reached. */
const REACHED = ['dlhl_bar02a_png', 'dlhl_bar02b_png', 'dlhl_bar02c_png'];
const NOT_REACHED = 'dlhl_bar01b_png';

/** A recharge goal on a bar with marks. A tap claims or describes the reward. */
export class ActivityRichGiftRender extends Row('ActivityRichGiftRenderSkin')<{
  readonly node: ActivityNode;
}> {
  override onToStage(): void {
    observer.on(MARK_TAPPED, this.tapped, this);
  }
  private get gridVo(): GridVo | undefined {
    return this.data?.node.rewards[0];
  }

  private tapped(index: number): void {
    // Listening starts when the mark comes onto the stage, which can be before it has data, so an
    // empty data has to be accepted here.
    const { node } = this.data ?? {};
    if (index !== this.itemIndex || !node) return;
    if (node.state === ActivityStateType.Can) node.reqGetReward();
    else if (this.gridVo) linkModel.linkItemTips(this.gridVo);
  }

  protected override dataChanged(): void {
    const { state, targetValue } = this.data.node;
    const goal = RechargeType.isDollar ? lanTxt.k_2013 : lanTxt.k_2014;
    this.lblNum.textFlow = fill(goal, ActivityUtils.convertRecharge(targetValue));
    this.red.visible = state === ActivityStateType.Can;
    this.imgHas.visible = state === ActivityStateType.Complete;
    MovieClip.addDisplayMc(this.grpEff, { url: 'dailytask_boxbg' }, state === ActivityStateType.Can);
    if (this.gridVo) this.itemView.setData(this.gridVo);
    // The comparison relies on Complete being greater than Can, so claimed goals count as reached
    // too. An index past the third has no entry in REACHED and falls back to the unreached
    // picture.
    this.img_tab.source = (state >= ActivityStateType.Can && REACHED[this.itemIndex]) || NOT_REACHED;
  }
}
