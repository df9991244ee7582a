/*
 * Chooses how the frame around a module is dressed: the title picture, the back button's picture,
 * the tab of the bottom bar and the background. Title and back button are looked up by module id,
 * tab and background by the name of the view. The functions keep no state of their own; apart from
 * the constant tables, only `titleOf` asks others, namely `linkModel` and `ResNameUtil`. A key
 * missing from a table raises no error but leads to a default.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { ResNameUtil } from '#core/items/ResNameUtil';

/**
 * Ids that no module of this client has, but that a server's table may use. The frame leaves their titles alone, too.
 */
const UNNAMED = [
  17, 48, 50, 52, 66, 77, 125, 138, 141, 143, 165, 166, 177, 178, 185, 193, 194, 213, 222, 350, 399, 409, 653,
  1018, 1025,
];

/** Modules that write their own title: the frame leaves it as it is. */
// oxfmt-ignore
const OWN_TITLE = new Set<number>([
  Module.bag, Module.fashion, Module.jewelry, Module.unlockGifts, Module.dressUp, Module.collection,
  Module.chat, Module.vip, Module.firstPurchase, Module.dailyRecharge, Module.loginDays,
  Module.goddessSkill, Module.revenge, Module.stronger, Module.ring, Module.questBoss, Module.trial,
  Module.prayer, Module.redPacket, Module.ringEye, Module.wingTask, Module.monthCard, Module.supremeCard,
  Module.lineUp, Module.deedBook, Module.tarot, Module.inscription, Module.tarotCompose, Module.marriage,
  Module.coupleDungeon, Module.friend, Module.house, Module.rechargeGifts, Module.activities,
  Module.requiteGift, Module.guildTasks, Module.guildBoss, Module.guildTrial, Module.directGifts,
  Module.bargains, Module.openingRanksButton, Module.guildSkills, Module.guildActivities,
  Module.personalGuildSkills, Module.openingRanks, Module.bounty, Module.bountyTab, Module.vip3Gift,
  Module.puzzleTask, Module.jewelryCompose, Module.runeCompose, Module.weapon, Module.wingSkin,
  Module.runeCore, Module.commonSummon, Module.rebirth, Module.pictureScroll, Module.contract,
  Module.goddessAttire, Module.petEquipment, Module.battlePass, Module.houseBoss, Module.vows,
  Module.weddingRing, Module.marriedLife, Module.coupleGifts, Module.goddessGuard, Module.blackDragon,
  Module.eternalBattle, Module.limitedSummonShop, Module.themeTreasure, Module.monthHonour,
  Module.firstSnow, Module.springSun, Module.summerDays, Module.awakenSkills, Module.growthSkills,
  Module.jobSkills, Module.limitedSummon, Module.summonHall, Module.spendingRanks, Module.openingContests,
  Module.hotGiftsButton, Module.bosses, Module.pvp, Module.inscriptions, Module.inscriptionCompose,
  Module.feedback, Module.feedbackShop, Module.openingContestsButton, Module.crossGuildWar,
  Module.guildLiveness, Module.mergedServers, Module.speedTurn, Module.hotGifts, Module.dailyRebate,
  Module.festival, Module.festivalBoss, Module.christmas, Module.springFestival, Module.lanternFestival,
  Module.whiteDay, Module.springOuting, Module.cherryBlossom, Module.labourDay, Module.godsDay,
  Module.dragonBoat, Module.carnival, Module.summerFestival, Module.springFestivalBoss,
  Module.christmasBoss, Module.bagItems, Module.marriageWall, Module.thunderSets, Module.thunderEnergy,
  Module.hallPrivileges, Module.blueDiamond, ...UNNAMED,
]);

/**
 * Titles that replace the one `ResNameUtil` would give. An entry has an effect only while its id
 * is absent from `OWN_TITLE`, because that set is checked first.
 */
const TITLES: Readonly<Record<number, string>> = {
  [Module.shop]: 'module_title_35_1_png',
  [Module.manor]: 'nsld_txt_ld_png',
};
/** Modules with the title of the hub that they are part of. */
const IN_HUB: Readonly<Record<number, number>> = {
  [Module.goddessStory]: Module.goddesses,
  [Module.summon]: Module.goddesses,
};

/** The picture with a module's title; `undefined` if the frame keeps the title that it has. */
export function titleOf(moduleId: number): string | undefined {
  // An id of 0 counts as no module. The gift check goes through `?.`, so while `superGifts` is
  // unset it excludes nothing and the lookup goes on.
  if (!moduleId || OWN_TITLE.has(moduleId) || linkModel.superGifts?.isSuperGiftModule(moduleId))
    return undefined;
  // Not every kind of entry has an `openView`, hence the `in` test before `openType` is compared.
  // A module without an entry isn't stopped here and still gets its title from the tables below.
  const entry = linkModel.getEntry(moduleId);
  if (entry && 'openView' in entry && entry.openType === 1) return undefined;
  // The order matters: a picture of the module's own comes first, then the hub's, then the one for
  // its own id. `Module.summon` has no line in `TITLES`, so it is replaced by `Module.goddesses`
  // and gets that title; `Module.shop` never reaches the second step.
  return TITLES[moduleId] ?? ResNameUtil.getTitleByModuleId(IN_HUB[moduleId] ?? moduleId);
}

/** Activity halls and similar modules, whose back button has a picture of its own. */
// oxfmt-ignore
const HALLS = new Set<number>([
  Module.shop, Module.recharge, Module.supremeCard, Module.rechargeGifts, Module.activities,
  Module.directGifts, Module.bargains, Module.openingRanksButton, Module.openingRanks, Module.puzzleTask,
  Module.godMaze, Module.battlePass, Module.themeTreasure, Module.springSun, Module.summerDays,
  Module.limitedSummon, Module.summonHall, Module.spendingRanks, Module.openingContests,
  Module.openingContestsButton, Module.mergedServers, Module.speedTurn, Module.hotGifts, Module.festival,
  Module.festivalBoss, Module.newYear, Module.springFestival, Module.lanternFestival, Module.whiteDay,
  Module.springOuting, Module.cherryBlossom, Module.labourDay, Module.godsDay, Module.dragonBoat,
  Module.carnival, Module.summerFestival, Module.springFestivalBoss,
]);
/**
 * Kept apart from `HALLS`, because these modules have a third picture for the back button. An id
 * listed in both sets would get the festive one, since `backIconOf` looks here first.
 */
const FESTIVALS = new Set<number>([Module.firstSnow, Module.christmas, Module.christmasBoss]);

/**
 * Unlike `titleOf`, this answers for every id: one in neither set, 0 included, gets
 * `common_102_png`.
 */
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
/**
 * The tabs count from 1 to 6, so -1 can't be mistaken for one of them. It is the answer for a view
 * that no tab leads to, such as `ShopView`.
 */
export const bottomTabOf = (view: string): number => TABS[view] ?? -1;

/** The background of modules that have no picture of their own. */
export const PLAIN_GROUND = 'common_bg_mk_png';
/**
 * The keys must match the view's name letter for letter, capitals included, as in `GodDessMain`. A
 * view that is renamed without its key silently falls back to the plain background.
 */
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
/**
 * Having a tab doesn't imply a background: `BagView` is tab 2 but has no line in `GROUNDS`, so it
 * gets `PLAIN_GROUND`.
 */
export const groundOf = (view: string): string => GROUNDS[view] ?? PLAIN_GROUND;
