/*
 * Draws the exchange panels of the festivals: a list of goods under a head with the player's stock
 * of the item they cost. FestivalListPanel fills the list and calls showTime; ExchangePanel then
 * draws the head from the first row's cost. Subclasses change just two points, the target of the
 * add button through gotoLink and the time text through showTime. The registrations bind the
 * finished views to their activity type and module.
 */
import { Module } from '#core/jumps/modules';
import type { DisplayObject, Group, Img, Label } from '#engine';
import { lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown, showTimeLine } from '#activity/timeLabel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { FestivalListPanel } from '../ListPanel.ts';
import { addFestivalPanels } from '../panels.ts';

/** How much wider the plate is than the count on it. */
const PLATE_MARGIN = 60;

/** Exchanges a festival's own item for goods. The head shows how many of these items the player has. */
class ExchangePanel extends FestivalListPanel {
  declare grpZs: Group;
  declare imgIcon: Img;
  declare lblCount: Label;
  /**
   * The plate behind the count. Skins may lack it, and draw then ends before sizing it.
   */
  declare imgdt?: DisplayObject;
  /** Leads to the shop that sells the item. */
  declare btnAdd?: ScaleButton;

  /**
   * A skin without the button binds nothing. Where it exists, this.gotoLink is the subclass's
   * version if there is one.
   */
  override onOpen(): void {
    this.btnAdd?.clk(this.gotoLink, this);
  }
  /**
   * Does nothing by default, so a panel with no shop to lead to needs no override.
   */
  gotoLink(): void {}

  protected override draw(activity: DataActivity): void {
    super.draw(activity);
    // The first active row stands for the whole list: its first cost names the item counted in the
    // head. An empty list gives undefined here.
    const price = firstCost(activity.activeNodeList[0]?.cfg.cost);
    // Without a price the head is hidden, the icon is cleared and the count is 0, so nothing of an
    // earlier drawing remains.
    this.grpZs.visible = !!price;
    this.imgIcon.source = price ? ResNameUtil.getItemIconById(price.key) : null;
    this.lblCount.text = String(price ? itemModel.getCountById(price.key) : 0);
    if (!this.imgdt) return;
    this.imgdt.visible = !!price;
    // The group is measured after the count has been written. At a group width of 100 the plate
    // becomes 160 wide.
    this.imgdt.width = this.grpZs.width + PLATE_MARGIN;
  }
}

/** Shows no text in place of the time once the activity is over. */
class ThemedExchangePanel extends ExchangePanel {
  /**
   * Differs from the inherited method in the last argument alone; the list and the head stay as in
   * ExchangePanel.
   */
  protected override showTime(activity: DataActivity): void {
    countDown(this.timeLabel, activity.getLeastTime(), lanTxt.k_1609, '');
  }
}

export class LanternFestivalActivityLimitChangeView extends View(
  'LanternFestivalActivityLimitChangeSkin',
  ExchangePanel,
) {}
export class ActivityWhiteLoveLimitView extends View('ActivityWhiteLoveLimitSkin', ExchangePanel) {}
export class ActivityYHLimitView extends View('ActivityYHLimitSkin', ExchangePanel) {}
export class ActivityLDLimitView extends View('ActivityLDLimitSkin', ExchangePanel) {}
export class ActivityDWLimitView extends View('ActivityDWLimitSkin', ExchangePanel) {}
export class ActivitySDLimitView extends View('ActivitySDLimitSkin', ExchangePanel) {}
export class ActivityCFLimitView extends View('ActivityCFLimitSkin', ExchangePanel) {}
export class ActivityMidLimitDuiHuanView extends View('ActivityMidLimitDuiHuanSkin', ExchangePanel) {}
export class ActivityChristmasExchangeView extends View('ActivityChristmasExchangeSkin', ExchangePanel) {}
export class ActivitySpringFestivalExchangeView extends View(
  'ActivitySpringFestivalExchangeSkin',
  ExchangePanel,
) {}
export class ActivityBusinessLimitDuiHuanView extends View(
  'ActivityBusinessLimitDuiHuanSkin',
  ExchangePanel,
) {
  override gotoLink(): void {
    linkModel.linkToMonthBuyGiftActivity();
  }
  protected override showTime(activity: DataActivity): void {
    // Writes to lblTime directly and not through timeLabel, so this skin must use that name for
    // the label.
    showTimeLine(this.lblTime, activity);
  }
}
export class ActivityFirstSnowRechangeView extends View(
  'ActivityFirstSnowRechangeSkin',
  ThemedExchangePanel,
) {
  override gotoLink(): void {
    linkModel.linkToActivityFirstSnowGift();
  }
}
export class ActivityFirstSpringSunRechangeView extends View(
  'ActivityFirstSpringSunRechangeSkin',
  ThemedExchangePanel,
) {
  override gotoLink(): void {
    linkModel.linkToActivitySpringSunGift();
  }
}
/**
 * Has no gotoLink of its own, so an add button in this skin would do nothing.
 */
export class ActivityXRRechangeView extends View('ActivityXRRechangeSkin', ThemedExchangePanel) {}

ActivityChecker.addPanel('LimitChangeMid', ActivityMidLimitDuiHuanView);
// The keys are modules, so one activity type gets a different view in each festival.
addFestivalPanels('ActivityLimitChange', {
  [Module.monthHonour]: ActivityBusinessLimitDuiHuanView,
  [Module.firstSnow]: ActivityFirstSnowRechangeView,
  [Module.springSun]: ActivityFirstSpringSunRechangeView,
  [Module.summerDays]: ActivityXRRechangeView,
  [Module.christmas]: ActivityChristmasExchangeView,
  [Module.springFestival]: ActivitySpringFestivalExchangeView,
  [Module.lanternFestival]: LanternFestivalActivityLimitChangeView,
  [Module.whiteDay]: ActivityWhiteLoveLimitView,
  [Module.cherryBlossom]: ActivityYHLimitView,
  [Module.labourDay]: ActivityLDLimitView,
  [Module.dragonBoat]: ActivityDWLimitView,
  [Module.carnival]: ActivitySDLimitView,
  [Module.summerFestival]: ActivityCFLimitView,
});
