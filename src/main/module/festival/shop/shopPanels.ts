/*
 * Defines the panels of the festival shops and registers them, so that the panel for a
 * 'DirectBuyGift' activity can be chosen by its module. The shops share one base panel and differ
 * by skin, while two of them also offer a preview of what can be worn. The registrations at the
 * end run when the module is imported, so importing it is enough to make the shops known.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Label } from '#engine';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { TypeActivityReward } from '#activity/records/TypeActivityReward';
import { setRmbGift } from '#activity/promotions/contentReaders';
import { ActivityDressShowView } from '#activity/parts/previews/ActivityDressShowView';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FestivalSalePanel } from '../ListPanel.ts';
import { addFestivalPanels } from '../panels.ts';

/** A festival's shop with a preview of the fashions and wings in its packs. */
class PreviewShopPanel extends FestivalSalePanel {
  /**
   * The code uses this group without a check, so each skin that is paired with this class must
   * contain it.
   */
  declare grpFashion: DisplayObject;
  declare lblShowFashion: Label;

  override onOpen(): void {
    // The base panel is opened first, and the preview's click handler is added to what it sets up.
    super.onOpen();
    this.grpFashion.clk(this.showFashion, this);
  }
  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    // Hiding the group when nothing can be worn also keeps the popup from being opened with an
    // empty list.
    this.grpFashion.visible = this.clothes.length > 0;
  }

  /**
   * The ids are gathered anew at each read, so a tap previews the rewards that the activity has at
   * that moment. Without an activity the result is empty.
   */
  private get clothes(): number[] {
    const items = (this.activity?.activeNodeList ?? []).flatMap(({ rewards }) => rewards.map(({ id }) => id));
    // Wings and fashions are told apart from other rewards by their id alone. An id that stands in
    // two packs stays in the list twice.
    return items.filter((id) => {
      const { isWing, isFashion } = new TypeActivityReward(id);
      return isWing || isFashion;
    });
  }
  private showFashion(): void {
    // The popup gets one string parameter with the ids joined by commas, not an array of numbers.
    ui.popup(ActivityDressShowView, { params: [this.clothes.join(',')] });
  }
}

export class ActivityCFShopView extends View('ActivityCFShopSkin', FestivalSalePanel) {}
export class ActivityDWShopView extends View('ActivityDWShopSkin', FestivalSalePanel) {}
export class ActivityJSShopView extends View('ActivityJSShopSkin', FestivalSalePanel) {}
export class ActivityLDShopView extends View('ActivityLDShopSkin', FestivalSalePanel) {}
export class ActivityQMShopView extends View('ActivityQMShopSkin', FestivalSalePanel) {}
export class ActivitySDShopView extends View('ActivitySDShopSkin', FestivalSalePanel) {}
export class ActivityWhiteLoveShopView extends View('ActivityWhiteLoveShopSkin', FestivalSalePanel) {}
export class ActivityYHShopView extends View('ActivityYHShopSkin', FestivalSalePanel) {}
export class LanternFestivalDirectBuyGiftView extends View(
  'LanternFestivalDirectBuyGiftSkin',
  FestivalSalePanel,
) {}
export class ActivityFirstSnowShopView extends View('ActivityFirstSnowShopSkin', FestivalSalePanel) {}
export class ActivityFirstSpringSunShopView extends View(
  'ActivityFirstSpringSunShopSkin',
  FestivalSalePanel,
) {}
export class ActivityXRShopView extends View('ActivityXRShopSkin', FestivalSalePanel) {}
export class ActivityBusinessGiftShopView extends View('ActivityBusinessGiftShopSkin', FestivalSalePanel) {}
/**
 * This shop and the one for the spring festival extend the preview panel, the others the plain
 * one.
 */
export class ActivityChristmasStraightBuyView extends View(
  'ActivityChristmasStraightBuySkin',
  PreviewShopPanel,
) {}
export class ActivitySpringFestivalStraightBuyView extends View(
  'ActivitySpringFestivalStraightBuySkin',
  PreviewShopPanel,
) {}

ActivityChecker.addKind('DirectBuyGift', { read: setRmbGift });
// Each key is a module and each value the panel that it opens for this type. A new festival shop
// needs both a class above and an entry here.
addFestivalPanels('DirectBuyGift', {
  [Module.monthHonour]: ActivityBusinessGiftShopView,
  [Module.firstSnow]: ActivityFirstSnowShopView,
  [Module.springSun]: ActivityFirstSpringSunShopView,
  [Module.summerDays]: ActivityXRShopView,
  [Module.christmas]: ActivityChristmasStraightBuyView,
  [Module.springFestival]: ActivitySpringFestivalStraightBuyView,
  [Module.lanternFestival]: LanternFestivalDirectBuyGiftView,
  [Module.whiteDay]: ActivityWhiteLoveShopView,
  [Module.springOuting]: ActivityQMShopView,
  [Module.cherryBlossom]: ActivityYHShopView,
  [Module.labourDay]: ActivityLDShopView,
  [Module.godsDay]: ActivityJSShopView,
  [Module.dragonBoat]: ActivityDWShopView,
  [Module.carnival]: ActivitySDShopView,
  [Module.summerFestival]: ActivityCFShopView,
});
