/*
 * Binds the shared panels and rows of the festival bosses to the skins of three halls and
 * registers them with the activity system. The rows are declared first because the reward panels
 * name them, and the panels come before the lists given to `festivalBossModel`. The last call ties
 * the activity type to its data class and lets the model answer for tabs, panels and dots. All of
 * this happens on import, so the module has to be loaded before one of the halls is opened.
 */
import { shownByPanel } from '#activity/rewardPopups';
import { Module } from '#core/jumps/modules';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { FestivalHall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import { View } from '#core/views/View';
import { ChallengePanel } from './ChallengePanel.ts';
import { DataFestivalBoss, festivalBossModel } from './FestivalBossModel.ts';
import { BossBandRender, RankPanel } from './RankPanel.ts';
import { OpenTargetRender, RewardPanel, TargetRender, TopRender } from './RewardPanel.ts';
import { ActivityFestivalBossShopView } from './ShopPanel.ts';
import { FESTIVAL_BOSS } from './tables.ts';

// The hall of each festival's boss, with its panels and rows.

export class FestivalBossView extends FestivalHall {}
/**
 * Adds no behaviour; the subclass only gives this module a hall class of its own to register.
 */
export class ActivityChristmasBossView extends FestivalHall {}
export class ActivitySpringFestivalBossView extends FestivalHall {}

// The module ids used here must also be the keys in the `addPanels` calls below, since the model
// looks up a hall's panels by its module id.
registerHall(Module.festivalBoss, FestivalBossView);
registerHall(Module.christmasBoss, ActivityChristmasBossView);
registerHall(Module.springFestivalBoss, ActivitySpringFestivalBossView);

// ---- rows ----

export class ActivityFestivalTargetRender extends wearing('ActivityFestivalTargetRenderSkin', TargetRender) {}
/**
 * Built on `OpenTargetRender`, so the button of an unreached target is grey but can still be
 * tapped. In the hall of `Module.festivalBoss` the same button is disabled.
 */
export class ActivityChristmasBossRwd1Render extends wearing(
  'ActivityChristmasBossRwdRender1Skin',
  OpenTargetRender,
) {}
export class ActivitySpringFestivalBossRwd1Render extends wearing(
  'ActivitySpringFestivalBossRwdRender1Skin',
  OpenTargetRender,
) {}

/**
 * The rows for top players behave alike in all three halls; only the skin differs.
 */
export class ActivityFestivalAllHurtRender extends wearing('ActivityFestivalAllHurtRenderSkin', TopRender) {}
export class ActivityChristmasBossRwd2Render extends wearing(
  'ActivityChristmasBossRwdRender2Skin',
  TopRender,
) {}
export class ActivitySpringFestivalBossRwd2Render extends wearing(
  'ActivitySpringFestivalBossRwdRender2Skin',
  TopRender,
) {}

/**
 * `RankPanel` sets just the data of its list and, unlike `RewardPanel`, no row class.
 */
export class ActivityFestivalBossRankRender extends wearing(
  'ActivityFestivalBossRankRenderSkin',
  BossBandRender,
) {}
export class ActivityChristmasBossRankRender extends wearing(
  'ActivityChristmasBossRankRenderSkin',
  BossBandRender,
) {}
export class ActivitySpringFestivalBossRankRender extends wearing(
  'ActivitySpringFestivalBossRankRenderSkin',
  BossBandRender,
) {}

// ---- panels ----

export class ActivityFestivalBossShowView extends View('ActivityFestivalBossShowSkin', ChallengePanel) {}
export class ActivityChristmasBossChallengeView extends View(
  'ActivityChristmasBossChallengeSkin',
  ChallengePanel,
) {}
export class ActivitySpringFestivalBossChallengeView extends View(
  'ActivitySpringFestivalBossChallengeSkin',
  ChallengePanel,
) {}

export class ActivityFestivalBossRwdView extends View('ActivityFestivalBossRwdSkin', RewardPanel) {
  /**
   * The order must follow `Tab` in the reward panel, which picks the class by the selected index:
   * 0 for targets, 1 for top players. The base class has an empty list, so each concrete panel
   * needs its own.
   */
  protected override readonly rows = [ActivityFestivalTargetRender, ActivityFestivalAllHurtRender];
}
export class ActivityChristmasBossRwdView extends View('ActivityChristmasBossRwdSkin', RewardPanel) {
  protected override readonly rows = [ActivityChristmasBossRwd1Render, ActivityChristmasBossRwd2Render];
}
export class ActivitySpringFestivalBossRwdView extends View(
  'ActivitySpringFestivalBossRwdSkin',
  RewardPanel,
) {
  protected override readonly rows = [
    ActivitySpringFestivalBossRwd1Render,
    ActivitySpringFestivalBossRwd2Render,
  ];
}

export class ActivityFestivalBossRankView extends View('ActivityFestivalBossRankSkin', RankPanel) {}
export class ActivityChristmasBossRankView extends View('ActivityChristmasBossRankSkin', RankPanel) {}
export class ActivitySpringFestivalBossRankView extends View(
  'ActivitySpringFestivalBossRankSkin',
  RankPanel,
) {}

// A panel's position is the `sortId` of its tab, so the order must match the pictures in `tabs`
// and the keys in `pointKeys`: 0 challenge, 1 rewards, 2 ranking, 3 shop.
festivalBossModel.addPanels(Module.festivalBoss, [
  ActivityFestivalBossShowView,
  ActivityFestivalBossRwdView,
  ActivityFestivalBossRankView,
  ActivityFestivalBossShopView,
]);
// No shop here, so a `sortId` of 3 finds no panel. The model makes one tab for the boss and one
// for each entry in `subCfgList`; two entries therefore fit these three panels.
festivalBossModel.addPanels(Module.christmasBoss, [
  ActivityChristmasBossChallengeView,
  ActivityChristmasBossRwdView,
  ActivityChristmasBossRankView,
]);
festivalBossModel.addPanels(Module.springFestivalBoss, [
  ActivitySpringFestivalBossChallengeView,
  ActivitySpringFestivalBossRwdView,
  ActivitySpringFestivalBossRankView,
]);

// The data class matters to the model as well: `onActivityChange` ignores an activity that isn't a
// `DataFestivalBoss`, and its info would then never be stored.
ActivityChecker.addKind(FESTIVAL_BOSS, {
  data: DataFestivalBoss,
  gains: shownByPanel,
  tabs: {
    // Replaces the boss's activity by one copy for each tab. The `sortId` set on each copy is the
    // index that the next two functions work with.
    expand: (list) => festivalBossModel.getShowList(list),
    panel: (moduleId, sortId) => festivalBossModel.getPanelClassByKey(moduleId, sortId),
    // Undefined for the ranking, which has no dot.
    redKey: (sortId) => festivalBossModel.pointKeys[sortId],
  },
});
