/*
 * Pairs each festival's login skin with the panel logic it needs and registers the results on
 * loading. Skins under `LoginPanel` and `KeptDayPanel` bring their own day boxes as the children
 * of `grpContent`, while `AnyDaysPanel` makes the boxes to match the number of days. A new
 * festival needs a class here and an entry in the map at the end.
 */
import { Module } from '#core/jumps/modules';
import { ActivityChecker } from '#activity/ActivityChecker';
import { View } from '#core/views/View';
import { addFestivalPanels } from '../panels.ts';
import { AnyDaysPanel, KeptDayPanel, LoginPanel } from './LoginPanel.ts';

export class ActivityCFDayView extends View('ActivityCFDaySkin', LoginPanel) {}
export class ActivityDWDayView extends View('ActivityDWDaySkin', LoginPanel) {}
export class ActivityJSDayView extends View('ActivityJSDaySkin', LoginPanel) {}
export class ActivityLDDayView extends View('ActivityLDDaySkin', LoginPanel) {}
export class ActivityQMDayView extends View('ActivityQMDaySkin', LoginPanel) {}
export class ActivitySDDayView extends View('ActivitySDDaySkin', LoginPanel) {}
export class ActivityYHDayView extends View('ActivityYHDaySkin', LoginPanel) {}
export class ActivityWhiteLoveDayView extends View('ActivityWhiteLoveDaySkin', LoginPanel) {}
export class LanternLoginView extends View('LanternLoginSkin', LoginPanel) {}
/**
 * Uses `KeptDayPanel`, so opening the tab again for the same activity id doesn't move the
 * selection back to the latest day.
 */
export class ActivityChristmasLoginView extends View('ActivityChristmasLoginSkin', KeptDayPanel) {}
export class ActivitySpringFestivalLoginView extends View('ActivitySpringFestivalLoginSkin', LoginPanel) {}
export class ActivityMidDayView extends View('ActivityMidDaySkin', LoginPanel) {}
export class ActivityHalloweenLoginView extends View('ActivityHalloweenLoginSkin', LoginPanel) {}
export class ActivityLoginGiftView extends View('ActivityLoginGiftSkin', AnyDaysPanel) {}
export class ActivityNYDayView extends View('ActivityNYDaySkin', AnyDaysPanel) {
  protected override readonly box = 'ActivityNYDayRenderSkin';
  /**
   * Has to be set as well as `box`: the base class fills `lastBox` from its own `box` before the
   * fields of this class are set, so it would keep the base layout. With 7 days, boxes 1 to 6 use
   * the first skin and box 7 this one.
   */
  protected override readonly lastBox = 'ActivityNYDay2RenderSkin';
}

// These three are registered without a module id, the ones in the map below for one festival each.
ActivityChecker.addPanel('LoginGift', ActivityLoginGiftView);
ActivityChecker.addPanel('LoginGiftMid', ActivityMidDayView);
ActivityChecker.addPanel('LoginGiftHalloween', ActivityHalloweenLoginView);
addFestivalPanels('LoginGift', {
  [Module.christmas]: ActivityChristmasLoginView,
  [Module.newYear]: ActivityNYDayView,
  [Module.springFestival]: ActivitySpringFestivalLoginView,
  [Module.lanternFestival]: LanternLoginView,
  [Module.whiteDay]: ActivityWhiteLoveDayView,
  [Module.springOuting]: ActivityQMDayView,
  [Module.cherryBlossom]: ActivityYHDayView,
  [Module.labourDay]: ActivityLDDayView,
  [Module.godsDay]: ActivityJSDayView,
  [Module.dragonBoat]: ActivityDWDayView,
  [Module.carnival]: ActivitySDDayView,
  [Module.summerFestival]: ActivityCFDayView,
});
