import { observer } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import { Row } from '#core/views/Row';
import {
  CARD_SHOP_CHANGED,
  FESTIVAL_DAMAGE_ARRIVED,
  LOGIN_DAYS_CHANGED,
  REBATE_POINTS_CHANGED,
} from '../events.ts';
import { activityModel } from '../ActivityModel.ts';
import type { DataActivity } from '../records/DataActivity.ts';

/**
 * The width for a tab's name, and the font sizes to try. Names keep away from the tab's edges: the bar is a little
 * wider than five tabs, so it also shows the edge of a sixth one.
 */
const NAME = { room: 84, sizes: [18, 16, 14] };

/** A tab of a hall. */
export class ActivityBtnRender extends Row('ActivityBtnRenderSkin')<DataActivity> {
  override onToStage(): void {
    for (const event of [
      REBATE_POINTS_CHANGED,
      CARD_SHOP_CHANGED,
      LOGIN_DAYS_CHANGED,
      FESTIVAL_DAMAGE_ARRIVED,
    ])
      observer.on(event, this.showRed, this);
    redMgr.on(RED_CHECKED, this.showRed, this);
  }

  get isShowRed(): boolean {
    return this.imgRed.visible;
  }

  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    this.imgIcon.source = this.data.icon || null;
    fitText(this.lblName, this.data.activityName, NAME.room, NAME.sizes);
    this.showRed();
  }
  private showRed(): void {
    this.imgRed.visible = !!this.data && activityModel.isTabRed(this.data);
  }
}
