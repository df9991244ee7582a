/*
 * Fills one row of a goal list from its activity node: the text, the rewards, and either the
 * progress group or, once the state is Complete, the `imgHas` picture.
 */
import { wearing, ActivityBaseRender } from '#activity/ActivityBaseRender';
import { ActivityStateType } from '#activity/ActivityType';

/** A goal of a festival. Its rewards come by mail when it is reached. */
export class ActivityLimitReachRender extends wearing('ActivityLimitReachRenderSkin', ActivityBaseRender) {
  /**
   * Read before `dataChanged` first resizes the thumb, so every later width is a fraction of the
   * layout's width and not of the last one.
   */
  private readonly fullWidth = this.thumb.width;

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { desc = '', number: goal = 1 } = node.cfg;
    const done = Math.min(node.progress, goal);
    this.lblTitle.text = `[${desc}]`;
    this.listRwd.setDataArr(node.rewards);
    this.imgHas.visible = node.state === ActivityStateType.Complete;
    this.grpProg.visible = !this.imgHas.visible;
    // Progress 2 of goal 5 gives 2/5 of the full width; progress 7 is capped at 5 and fills it.
    this.thumb.width = (this.fullWidth * done) / goal;
    this.thumb.visible = done > 0;
    this.lblProg.text = `${done}/${goal}`;
  }
}
