/*
 * Dresses the shared ranking panel and its two kinds of rows in the new year's skins, and
 * registers the panel for the new year's module.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, markup } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import { CrossBandRender, CrossExtraRender, CrossRankPanel } from '#activity/parts/ranks/crossBands';
import { View } from '#core/views/View';

export class ActivityNYExtRankRender extends wearing('ActivityNYExtRankRenderSkin', CrossExtraRender) {}
export class ActivityNYCostRankRender extends wearing('ActivityNYCostRankRenderSkin', CrossBandRender) {}

/** The new year's ranking by spending, between servers. */
export class ActivityNYCostRankView extends View('ActivityNYCostRankSkin', CrossRankPanel) {
  protected override draw(activity: DataActivity): void {
    // The inherited drawing comes first, so the description and the countdown set below have the
    // last word on their labels.
    super.draw(activity);
    this.lblDes.textFlow = markup(activity.des);
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}
const SPENDING = '1';
ActivityChecker.addPanel(SPENDING, ActivityNYCostRankView, Module.newYear);
