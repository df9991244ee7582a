/*
 * Joins the drop panels' behaviour to their skins and registers the results. The classes have no
 * code of their own: what they draw comes from the base given to View. Importing the module runs
 * the registrations, first by activity type alone and then by festival module for LimitDrop.
 */
import { Module } from '#core/jumps/modules';
import { ActivityChecker } from '#activity/ActivityChecker';
import { View } from '#core/views/View';
import { addFestivalPanels } from '../panels.ts';
import { DropLinePanel, DropPanel, FeaturedDropPanel } from './DropPanel.ts';

/**
 * The base writes to list_module, list_reward, lbl_centerReward, lblDes and lblTime, so a skin
 * used with DropPanel has to provide them all.
 */
export class ActivityBusinessLimitDropView extends View('ActivityBusinessLimitDropSkin', DropPanel) {}
export class ActivityCFLimitDropView extends View('ActivityCFLimitDropSkin', DropPanel) {}
export class ActivityDWLimitDropView extends View('ActivityDWLimitDropSkin', DropPanel) {}
export class LanternFestivalLimitDropView extends View('LanternFestivalLimitDropSkin', DropPanel) {}
export class ActivityLDLimitDropView extends View('ActivityLDLimitDropSkin', DropPanel) {}
export class ActivitySDLimitDropView extends View('ActivitySDLimitDropSkin', DropPanel) {}
export class ActivityWhiteLoveLimitDropView extends View('ActivityWhiteLoveLimitDropSkin', DropPanel) {}
export class ActivityYHLimitDropView extends View('ActivityYHLimitDropSkin', DropPanel) {}
export class ActivityXRDropView extends View('ActivityXRDropSkin', DropPanel) {}
export class ActivityLimitDropView extends View('ActivityLimitDropSkin', DropPanel) {}
/**
 * DropLinePanel fills no description and no line of names, so this skin needs just the two lists
 * and the time label.
 */
export class ActivityMidLimitDropView extends View('ActivityMidLimitDropSkin', DropLinePanel) {}
/**
 * FeaturedDropPanel needs imgIcon, lblName and lbl_centerReward in place of a reward list.
 */
export class ActivityFirstSnowDropView extends View('ActivityFirstSnowDropSkin', FeaturedDropPanel) {}
export class ActivityFirstSpringSunDropView extends View(
  'ActivityFirstSpringSunDropSkin',
  FeaturedDropPanel,
) {}

ActivityChecker.addPanel('LimitDrop', ActivityLimitDropView);
ActivityChecker.addPanel('LimitDropMid', ActivityMidLimitDropView);
// These entries use the same type as the first registration above, but tie a panel to a module.
addFestivalPanels('LimitDrop', {
  [Module.monthHonour]: ActivityBusinessLimitDropView,
  [Module.firstSnow]: ActivityFirstSnowDropView,
  [Module.springSun]: ActivityFirstSpringSunDropView,
  [Module.summerDays]: ActivityXRDropView,
  [Module.lanternFestival]: LanternFestivalLimitDropView,
  [Module.whiteDay]: ActivityWhiteLoveLimitDropView,
  [Module.cherryBlossom]: ActivityYHLimitDropView,
  [Module.labourDay]: ActivityLDLimitDropView,
  [Module.dragonBoat]: ActivityDWLimitDropView,
  [Module.carnival]: ActivitySDLimitDropView,
  [Module.summerFestival]: ActivityCFLimitDropView,
});
