import type { DisplayObject, List } from '#engine';
import { lanTxt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { ActivityBaseRender, showRowState } from '../ActivityBaseRender.ts';
import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import type { ScaleButton } from '#common/controls/ScaleButton';

/**
 * A row with a goal, its rewards and a button to claim them, in any layout that has these parts:
 * `class MyRender extends wearing('MyRenderSkin', ClaimRender)`. It adds its own texts in `setCustomInfo`.
 */
export class ClaimRender<N extends ActivityNode = ActivityNode> extends ActivityBaseRender<N> {
  // Layouts use different names for the same part.
  declare btn?: ScaleButton;
  declare btnGet?: ScaleButton;
  declare imgHas?: DisplayObject;
  declare imgGet?: DisplayObject;
  declare listRwd?: List;
  declare rewardList?: List;
  declare list?: List;

  override onToStage(): void {
    this.button.clk(this.getRewardHandler, this);
  }

  protected get button(): ScaleButton {
    return (this.btn ?? this.btnGet)!;
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    showRowState(node.state, this.button, this.imgHas ?? this.imgGet);
    (this.listRwd ?? this.rewardList ?? this.list)?.setDataArr(node.rewards);
    this.setCustomInfo(node);
  }
  protected setCustomInfo(_node: N): void {}

  protected getRewardHandler(): void {
    const node = this.data;
    if (!node?.cfg) return;
    if (node.state === ActivityStateType.Can) node.reqGetReward();
    else this.notMet(node);
  }
  /** A tap before the goal is reached. */
  protected notMet(_node: N): void {
    ui.showMsg(this.refusal);
  }
  protected get refusal(): string {
    return lanTxt.k_198;
  }
}
