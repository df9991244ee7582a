import { Module } from './modules.ts';

/** One module behind a button of the main screen, and the key that marks it red. */
export type GroupEntry = readonly [moduleId: number, redKey: number];

/** The red key of the life tree. */
export const LIFE_RED = 1007;

const growing: readonly GroupEntry[] = [
  [Module.forge, 85],
  [Module.strengthen, 48],
  [Module.soul, 50],
  [Module.gem, 49],
  [Module.blessing, 89],
  [Module.refine, 251],
];

/** Buttons of the main screen that stand for several modules, in the order in which these are tried. */
export const moduleGroups: Readonly<Record<number, readonly GroupEntry[]>> = {
  [Module.role]: [
    [Module.role, 84],
    [Module.nobility, 100],
    [Module.lifeTree, LIFE_RED],
  ],
  [Module.bag]: [
    [Module.bag, 83],
    [Module.bagItems, 80],
    [Module.treasures, 81],
  ],
  [Module.forge]: growing,
  [Module.fashion]: [
    [Module.wing, 23],
    [Module.wingSkin, 54],
    [Module.fashion, 55],
    [Module.weapon, 56],
  ],
  [Module.skill]: [
    [Module.skill, 13],
    [Module.godBook, 153],
    [Module.scripture, 91],
    [Module.rune, 90],
  ],
  [Module.strengthen]: growing,
  [Module.collection]: [
    [Module.codex, 171],
    [Module.relic, 67],
    [Module.pet, 339],
    [Module.formation, 243],
  ],
  [Module.daily]: [
    [Module.daily, 8],
    [Module.retrieval, 152],
    [Module.achievement, 7],
  ],
  [Module.abyssEquipment]: [
    [Module.abyssEquipment, 200],
    [Module.abyssStars, 202],
    [Module.inscriptions, 204],
  ],
  [Module.marriage]: [
    [Module.marriage, 221],
    [Module.marriedLife, 368],
    [Module.weddingRing, 220],
    [Module.vows, 371],
    [Module.marriageWall, 238],
  ],
  [Module.rechargeGifts]: [
    [Module.hotGifts, 114],
    [Module.supremeCard, 115],
  ],
  [Module.guildTasks]: [
    [Module.guildTasks, 137],
    [Module.guildActivities, 138],
    [Module.guildBoss, 139],
  ],
  [Module.guildSkills]: [
    [Module.guildSkills, 145],
    [Module.personalGuildSkills, 146],
  ],
  [Module.legend]: [
    [Module.orangeSuits, 388],
    [Module.redForge, 86],
    [Module.saintCloth, 180],
    [Module.grace, 98],
  ],
  [Module.bosses]: [
    [Module.worldBoss, 17],
    [Module.abyssBoss, 181],
    [Module.bountyTab, 208],
  ],
  [Module.pvp]: [
    [Module.encounter, 127],
    [Module.arena, 65],
  ],
};

/** While the hero's own skills are red, the skill button chooses among their tabs instead. */
export const SKILLS_KEY = 13;
export const skillGroup: readonly GroupEntry[] = [
  [Module.skill, 277],
  [Module.jobSkills, 276],
  [Module.awakenSkills, 270],
  [Module.growthSkills, 272],
];

/** What marks the buttons of single modules on the main screen. */
export const buttonRedKeys: Readonly<Record<number, number>> = {
  [Module.relic]: 67,
  [Module.guild]: 96,
  [Module.daily]: 214,
  [Module.achievement]: 95,
  [Module.shop]: 3,
  [Module.firstPurchase]: 2,
  [Module.dailyRecharge]: 314,
  [Module.grace]: 98,
  [Module.welfare]: 4,
  [Module.loginDays]: 9,
  [Module.deedBook]: 172,
  [Module.compose]: 1175,
  [Module.marriage]: 219,
  [Module.house]: 247,
  [Module.rechargeGifts]: 111,
  [Module.treasureHunt]: 108,
  [Module.harbour]: 117,
  [Module.cityBoss]: 362,
  [Module.activities]: 309,
  [Module.sevenDay]: 133,
  [Module.directGifts]: 149,
  [Module.bargains]: 21,
  [Module.openingRanksButton]: 155,
  [Module.vip3Gift]: 130,
  [Module.requiteGift]: 290,
  [Module.openingRanks]: 155,
  [Module.bounty]: 208,
  [Module.spendingRanks]: 421,
  [Module.puzzleTask]: 170,
  [Module.godMaze]: 350,
  [Module.summon]: 42,
  [Module.battlePass]: 216,
  [Module.newGoddessGift]: 45,
  [Module.relations]: 340,
  [Module.genesisTasks]: 392,
  [Module.sprintGoals]: 396,
  [Module.monthCardGift]: 406,
  [Module.themeTreasure]: 403,
  [Module.monthHonour]: 422,
  [Module.firstSnow]: 422,
  [Module.springSun]: 422,
  [Module.summerDays]: 422,
  [Module.limitedSummon]: 404,
  [Module.summonHall]: 416,
  [Module.openingContests]: 389,
  [Module.hotGiftsButton]: 114,
  [Module.bosses]: 118,
  [Module.pvp]: 124,
  [Module.newRoleRecharge]: 304,
  [Module.limitedRecharge]: 302,
  [Module.feedback]: 299,
  [Module.circularRecharge]: 311,
  [Module.openingContestsButton]: 389,
  [Module.newLimitedRecharge]: 303,
  [Module.mergedServers]: 215,
  [Module.speedTurn]: 359,
  [Module.dailyRebate]: 314,
  [Module.dailyRechargePopup]: 110,
  [Module.festival]: 296,
  [Module.festivalBoss]: 353,
  [Module.christmas]: 424,
  [Module.newYear]: 425,
  [Module.springFestival]: 427,
  [Module.lanternFestival]: 428,
  [Module.whiteDay]: 437,
  [Module.springOuting]: 438,
  [Module.cherryBlossom]: 439,
  [Module.labourDay]: 440,
  [Module.godsDay]: 442,
  [Module.dragonBoat]: 443,
  [Module.carnival]: 444,
  [Module.summerFestival]: 441,
  [Module.springFestivalBoss]: 353,
  [Module.christmasBoss]: 353,
  [Module.more]: 423,
  [Module.nextUnlock]: 273,
  [Module.channelRewards]: 193,
  [Module.bindAccount]: 254,
  [Module.bookmark]: 255,
  [Module.phoneNumber]: 256,
  [Module.miniFollow]: 316,
  [Module.miniPhone]: 319,
  [Module.miniFavourites]: 317,
  [Module.miniInvite]: 318,
  [Module.smallClient]: 345,
  [Module.countedShare]: 342,
  [Module.channelFollow]: 344,
  [Module.channelRealName]: 343,
  [Module.colourSign]: 323,
  [Module.subscription]: 321,
  [Module.cashPacket]: 322,
  [Module.saveToDesktop]: 320,
  [Module.hallPrivileges]: 407,
  [Module.blueDiamond]: 411,
  [Module.otherSaveToDesktop]: 324,
  // No module has these numbers, but a server's table may give them a button.
  24: 116,
  138: 123,
  143: 160,
  208: 387,
  209: 390,
  210: 391,
};
/** Modules whose red keys have the same check function. It gets the module's id as a parameter. */
export const keysWithModule: readonly number[] = [
  Module.smallClient,
  Module.countedShare,
  Module.channelFollow,
  Module.channelRealName,
];
export const SUPER_GIFT_KEY = 161;

const groupKeys = new Map(Object.values(moduleGroups).flat());
/** What marks a module on a tab or in a list; 0 for none. */
export const redKeyOf = (moduleId: number): number => groupKeys.get(moduleId) ?? buttonRedKeys[moduleId] ?? 0;
