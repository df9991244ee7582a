import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** Modules that write their own title: the frame leaves alone what stands there. */
const OWN_TITLE = new Set([
  2, 9, 15, 17, 19, 25, 30, 31, 36, 37, 38, 44, 48, 49, 50, 51, 52, 53, 55, 56, 60, 62, 63, 65, 66, 68, 70,
  71, 73, 74, 77, 78, 83, 85, 86, 88, 89, 91, 93, 122, 125, 126, 127, 128, 129, 130, 131, 132, 134, 135, 136,
  137, 138, 139, 140, 141, 143, 144, 146, 149, 150, 154, 155, 156, 160, 165, 166, 167, 172, 173, 174, 176,
  177, 178, 180, 185, 189, 191, 192, 193, 194, 195, 199, 201, 202, 203, 213, 216, 220, 222, 230, 231, 232,
  233, 350, 351, 352, 353, 360, 380, 399, 400, 402, 403, 409, 415, 416, 430, 432, 452, 453, 455, 457, 458,
  500, 501, 650, 653, 656, 700, 701, 702, 704, 705, 706, 707, 708, 709, 710, 711, 712, 713, 798, 799, 1002,
  1012, 1016, 1017, 1018, 1025, 11016, 11017,
]);

const TITLES: Readonly<Record<number, string>> = { 35: 'module_title_35_1_png', 411: 'nsld_txt_ld_png' };
/** Modules with the title of the hub that they are part of. */
const IN_HUB: Readonly<Record<number, number>> = { 87: 20, 161: 20 };

/** The picture with a module's title; undefined where the present one stays. */
export function titleOf(moduleId: number): string | undefined {
  if (!moduleId || OWN_TITLE.has(moduleId) || linkModel.superGifts?.isSuperGiftModule(moduleId))
    return undefined;
  const entry = linkModel.getEntry(moduleId);
  if (entry && 'openView' in entry && entry.openType === 1) return undefined;
  return TITLES[moduleId] ?? ResNameUtil.getTitleByModuleId(IN_HUB[moduleId] ?? moduleId);
}

/** Halls of activities and the like, whose way out has a picture of its own. */
const HALLS = new Set([
  35, 40, 71, 93, 122, 130, 131, 132, 137, 146, 158, 180, 220, 232, 233, 360, 380, 400, 402, 455, 500, 501,
  650, 700, 701, 703, 704, 705, 706, 707, 708, 709, 710, 711, 712, 713, 798,
]);
const FESTIVALS = new Set([231, 702, 799]);

export function backIconOf(moduleId: number): string {
  if (FESTIVALS.has(moduleId)) return 'cx_btn_tc_png';
  return HALLS.has(moduleId) ? 'common_105_png' : 'common_102_png';
}

/** The tab of the main screen's bottom bar that leads to a module, by the class of its view. */
const TABS: Readonly<Record<string, number>> = {
  RoleView: 1,
  BagView: 2,
  SkillMainView: 3,
  DuanZaoView: 4,
  AchieveView: 5,
  MainCityView: 6,
};
export const bottomTabOf = (view: string): number => TABS[view] ?? -1;

/** What lies behind the pages of a module that have no picture of their own. */
export const PLAIN_GROUND = 'common_bg_mk_png';
const GROUNDS: Readonly<Record<string, string>> = {
  RoleView: 'ground_throne_jpg',
  SkillMainView: 'ground_dojo_jpg',
  GodDessMain: 'ground_holyLand_jpg',
  GKDianView: 'ground_realm_jpg',
  MenuGuideMainView: 'ground_realm_jpg',
  ExperienceView: 'ground_dojo_jpg',
  BossMainView: 'ground_lair_jpg',
  TeacherMainView: 'ground_dojo_jpg',
  CrossBossMainView: 'ground_abyss_jpg',
  DailyTaskView: 'ground_village_jpg',
  ShopView: 'ground_market_jpg',
  CrossShopView: 'ground_market_jpg',
  ChongZhiGiftMainView: 'ground_treasury_jpg',
  ActivityLobbyView: 'ground_market_jpg',
  MergeActivityView: 'ground_market_jpg',
  OpenSportActivityView: 'ground_dojo_jpg',
  ActivityTHView: 'ground_treasury_jpg',
  LotteryMainView: 'ground_treasury_jpg',
  ActivityFeedbackView: 'ground_treasury_jpg',
  MonthCardGiftMainView: 'ground_treasury_jpg',
  FamilySkillView: 'ground_guild_jpg',
  FamilyMemberView: 'ground_guild_jpg',
  FamilyYiZhengView: 'ground_guild_jpg',
};
export const groundOf = (view: string): string => GROUNDS[view] ?? PLAIN_GROUND;
