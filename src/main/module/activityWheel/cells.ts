import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import type { Img } from '#engine';
import type { Markup } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import { type Chance, RewardRateRender } from '#common/rewards/GodCallRatePreView';
import type { GridKey } from '#core/items/gridSource';
import { BaseRender } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';

export interface Slot {
  readonly item: GridKey;
  /** For slots that can only be won once. */
  readonly isWon?: boolean;
  /** The text below the item. */
  readonly name?: string;
}

/** A slot of a wheel. */
class SlotCell extends BaseRender<Slot> {
  declare item: GridTipsItemView;
  declare imgFocus: Img;
  declare imgHas?: Img;

  protected override dataChanged(): void {
    const { item, name = '', isWon = false } = this.data;
    this.item.setData(item);
    this.item.lblName.text = name;
    this.item.lblName.visible = !!name;
    this.imgFocus.visible = false;
    if (this.imgHas) this.imgHas.visible = isWon;
  }
}
export class ActivityLuckTurnItemRender extends wearing('ActivityLuckTurnItemRenderSkin', SlotCell) {}
/** A smaller cell for wheels with many slots. */
export class ActivityLuckTurnItem1Render extends wearing('ActivityLuckTurnItem1RenderSkin', SlotCell) {}
export class ScoreTurnItemRender extends wearing('ScoreTurnItemRenderSkin', SlotCell) {}

/** A slot of a diamond wheel, with its factor. */
export class GoldTurnItemRender extends Row('GoldTurnItemRenderSkin')<number> {
  protected override dataChanged(): void {
    this.imgFocus.visible = false;
    this.lblRate.text = `x${this.data}`;
  }
}

/** A line of a wheel's log. */
export class WheelLogRender extends Row('WheelLogRenderSkin')<Markup> {
  protected override dataChanged(): void {
    this.lblLog.textFlow = this.data;
  }
}

export class ActivityProbabilityRender extends wearing(
  'ActivityProbabilityRenderSkin',
  RewardRateRender as new () => BaseRender<Chance>,
) {}
