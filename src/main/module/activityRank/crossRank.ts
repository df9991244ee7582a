/*
 * Joins ranking skins to shared band, extra and panel classes, then registers the one resulting
 * panel under the keys "1" to "5" when the module loads.
 */
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { CrossBandRender, CrossExtraRender, CrossRankPanel } from '#activity/parts/ranks/crossBands';
import { View } from '#core/views/View';

export class CrossActCostRankExRender extends wearing('CrossActCostRankExRenderSkin', CrossExtraRender) {}
export class CrossActCostRankRender extends wearing('CrossActCostRankRenderSkin', CrossBandRender) {}

/** A ranking between servers. */
export class CrossActCostRankView extends View('CrossActCostRankSkin', CrossRankPanel) {
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    // The parent's draw is kept, and the description view gets the same activity on each redraw.
    this.desView.setData(activity);
  }
}

for (const type of [1, 2, 3, 4, 5]) ActivityChecker.addPanel(`${type}`, CrossActCostRankView);
