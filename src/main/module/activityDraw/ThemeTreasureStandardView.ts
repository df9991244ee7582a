/*
 * Lists draw targets, each with its reward, a progress bar and one button that either claims the
 * reward or leads to the draws. Each row takes its state from `getNodeState` of the parent
 * activity, both for painting and again on a tap. The draw count is shared by all rows through
 * that parent, so a row keeps no progress of its own.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt } from '#pub';
import { ActivityBaseRender, wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import { showTimeLine } from '#activity/timeLabel';
import { ActivityListPanel } from '#activity/parts/ActivityContentListView';
import { checkPlayed } from '#activity/parts/PaidRender';
import { View } from '#core/views/View';
import type { TargetNode } from './ThemeTreasure.ts';

const [REACHED, NOT_REACHED] = ['#ede3d3', '#ff0c0c'];
const BAR_WIDTH = 155;
/** The `kind` of the request that claims a target. */
const CLAIM = 1;

/** A target: a number of draws, and the reward for it. */
export class ThemeTreasureStandardRender extends wearing(
  'ThemeTreasureStandardRenderSkin',
  ActivityBaseRender<TargetNode>,
) {
  override onToStage(): void {
    this.btnGet.clk(this.claimOrGo, this);
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { num } = node.cfg;
    const { treasureCount } = node.parent;
    const state = node.parent.getNodeState(node);
    this.lstRwd.setDataArr(node.rewards);
    // The button and `imgGet` exclude each other: a claimed target shows only the image, any other
    // only the button.
    this.btnGet.visible = state !== ActivityStateType.Complete;
    this.btnGet.showEffect = state === ActivityStateType.Can;
    this.btnGet.label = state === ActivityStateType.Can ? lanTxt.k_197 : lanTxt.k_284;
    this.imgGet.visible = !this.btnGet.visible;
    this.lblName.textFlow = fill(lanTxt.k_2579, num);
    this.lblValue.textFlow = fill(
      " <font color='{0}'>{1}</font>/{2}",
      treasureCount >= num ? REACHED : NOT_REACHED,
      treasureCount,
      num,
    );
    // 30 of 50 draws give a width of 93. The cap keeps the bar at 155 when the count goes past the
    // target, as with 80 of 50.
    this.imgValue.width = BAR_WIDTH * Math.min(1, treasureCount / num);
  }

  private claimOrGo(): void {
    // Worked out anew at the tap, so a count that has changed since the last painting is
    // respected. A claimed target matches neither branch, and the tap does nothing.
    const state = this.data.parent.getNodeState(this.data);
    if (state === ActivityStateType.Can) this.data.reqGetReward(0, CLAIM);
    else if (state === ActivityStateType.No && checkPlayed(this.data.parent))
      ActivityUtils.linkActivity(Module.themeTreasure, 'LimitTreasure');
  }
}

/** The targets for the theme's draws. */
export class ThemeTreasureStandardView extends View('ThemeTreasureStandardSkin', ActivityListPanel) {
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    showTimeLine(this.lblTime, activity);
  }
}

ActivityChecker.addPanel('TreasureTargetTask', ThemeTreasureStandardView);
