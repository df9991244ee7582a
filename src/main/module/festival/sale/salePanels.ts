/*
 * Shows a festival's sale next to a figure that wears the goods, and registers one skin of this
 * panel for each festival that has such a sale. The base panel draws first; then a look is built
 * from the player's avatar, the goods of all active nodes are put on it, and the figure gets the
 * result. The look is built anew on each draw, so nothing stays on from goods that are gone.
 */
import { Module } from '#core/jumps/modules';
import type { DataActivity } from '#activity/records/DataActivity';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { putOn } from '#activity/parts/previews/ActivityDressShowView';
import type { RewardFigure } from '#common/rewards/RewardFigure';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';
import { FestivalSalePanel } from '../ListPanel.ts';
import { addFestivalPanels } from '../panels.ts';
import { goodsOf } from './saleRows.ts';

/** Sells fashions and wings. The player's figure wears all of them. */
class SalePanel extends FestivalSalePanel {
  declare boxMc: RewardFigure;

  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    // Start from the player's body. Wing and weapon only show if they are on sale.
    const look = { ...ResNameUtil.getShowAvatarInfo(null, true), wingResId: 0, weaponResId: 0 };
    // `putOn` changes `look` in place, which is why its result isn't used and `look` is a copy.
    // Two nodes with 2 and 1 goods make three calls on the same look; with no goods the figure
    // keeps the starting look.
    for (const { id } of activity.activeNodeList.flatMap(goodsOf)) putOn(look, new TypeActivityReward(id));
    this.boxMc.showLook(look);
  }
}

export class ActivityChristmasSaleView extends View('ActivityChristmasSaleSkin', SalePanel) {}
export class ActivityCFChargeView extends View('ActivityCFChargeSkin', SalePanel) {}
export class ValentineFestivalGoldOrChargeGiftView extends View(
  'ValentineFestivalGoldOrChargeGiftSkin',
  SalePanel,
) {}
export class ActivityLDChargeView extends View('ActivityLDChargeSkin', SalePanel) {}
export class ActivityQMChargeView extends View('ActivityQMChargeSkin', SalePanel) {}
export class ActivitySpringFestivalSaleView extends View('ActivitySpringFestivalSaleSkin', SalePanel) {}
export class ActivityWhiteLoveChargeView extends View('ActivityWhiteLoveChargeSkin', SalePanel) {}
export class ActivityYHChargeView extends View('ActivityYHChargeSkin', SalePanel) {}

// Only festivals with a sale are listed: `newYear`, `godsDay`, `dragonBoat` and `carnival` have
// login panels but no entry here.
addFestivalPanels('GoldOrChargeGift', {
  [Module.christmas]: ActivityChristmasSaleView,
  [Module.springFestival]: ActivitySpringFestivalSaleView,
  [Module.lanternFestival]: ValentineFestivalGoldOrChargeGiftView,
  [Module.whiteDay]: ActivityWhiteLoveChargeView,
  [Module.springOuting]: ActivityQMChargeView,
  [Module.cherryBlossom]: ActivityYHChargeView,
  [Module.labourDay]: ActivityLDChargeView,
  [Module.summerFestival]: ActivityCFChargeView,
});
