import { wearing } from '#activity/ActivityBaseRender';
import { activityModel } from '#activity/ActivityModel';
import type { DataActivity } from '#activity/records/DataActivity';
import { ExchangeRender, type GoodsNode } from '#activity/parts/goods';

export class LanternFestivalChangeRender extends wearing('LanternFestivalChangeRenderSkin', ExchangeRender) {}
export class ActivityMidLimitDuiHuanRender extends wearing(
  'ActivityMidLimitDuiHuanRenderSkin',
  ExchangeRender,
) {}
export class ActivityChristmasExchangeRender extends wearing(
  'ActivityMidLimitDuiHuanRenderSkin',
  ExchangeRender,
) {}
export class ActivitySpringFestivalExchangeRender extends wearing(
  'ActivityMidLimitDuiHuanRenderSkin',
  ExchangeRender,
) {}

/** Data of the month's pass. */
interface Pass extends DataActivity {
  readonly isTopLevel?: boolean;
}

/**
 * For festivals with a pass: asks before each trade, and shows no red dot until the pass has reached its last level.
 */
export class BusinessLimitDuiHuanRender extends wearing('BusinessLimitDuiHuanRenderSkin', ExchangeRender) {
  protected override asksAt(): boolean {
    return true;
  }
  protected override isRed(node: GoodsNode): boolean {
    const pass = activityModel.findVisibleDataByType('Honour', node.parent.moduleId) as Pass | undefined;
    return super.isRed(node) && pass?.isTopLevel !== false;
  }
}
