/*
 * Supplies the sample data of the pet island: its rules, shop goods, beasts and their rewards,
 * texts, pictures and view openings. RULES is the one source for the numbers, which go from there
 * into crossCommon by name and into the rule text. Equipment ids come from petEquipId, so rewards
 * and goods follow the pet data. The openings use generated robots as fighters and the same GOODS
 * as the shop.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { IslandCommon } from '#module/petisland/rules';
import type { Content } from '../Content.ts';
import { robotsOn } from '../world/robots.ts';
import { item, rewardRecord } from './item.ts';
import { groupRow, mapRow } from './maps.ts';
import { petEquipId } from './pet.ts';
import { green } from '../world/colours.ts';

/**
 * The currency of the island shop, also handed out by the beasts in petPlay.
 */
export const SHELL = 17_010;
/**
 * Ids in the monster table. The wild and summoned ones have reward rows in petPlay.
 */
export const Beast = { plain: 5201, wild: 5202, summoned: 5203 } as const;
/**
 * A row of npc, so it may share its number with Beast.plain, a row of monster.
 */
export const MERCHANT = 5201;
/** Rows of `sysMSG`. */
export const PetIslandNotice = { closed: 52_001, noMerchant: 52_002, over: 52_003 } as const;

/**
 * Names must match those of IslandCommon: tables looks up each by name, and the cast there hides a
 * missing one, which would be stored as the text undefined. Prices are written as item:count, so
 * 1:50 is 50 diamonds.
 */
export const RULES = {
  merchantStay: 180,
  bossStamina: 10,
  staminaBought: 30,
  staminaPrice: '1:50',
  staminaBuys: 3,
  revivalWait: 10,
  revivalCost: '1:20',
  preview: `17002,1013,${petEquipId(1, 4)},1012,${SHELL}`,
  shopCurrency: SHELL,
} as const;

/**
 * Ids follow the position, so a row inserted in the middle renumbers those after it. The four
 * pieces of quality 3 get ids 6 to 9.
 */
export const GOODS = (
  [
    [1012, 30, 5, 0, 5],
    [17_001, 1, 10, 0, 3],
    [1013, 1, 24, 8, 2],
    [17_002, 1, 70, 7, 1],
    [3407, 1, 40, 0, 1],
    ...[1, 2, 3, 4].map((pos) => [petEquipId(pos, 3), 1, 8, 0, 3] as const),
  ] as const
).map(([itemId, count, price, discount, limit], i) => ({ id: i + 1, itemId, count, price, discount, limit }));

/**
 * The wild beast has an empty reward1. Its reward2 names SHELL twice, with 10 and 6, so the
 * entries must be kept as a list; keyed by item, one would be lost.
 */
export const petPlay = [
  { id: Beast.wild, reward1: [], reward2: costs(`${petEquipId(1, 4)}:1,17001:1,${SHELL}:10,${SHELL}:6`) },
  {
    id: Beast.summoned,
    reward1: costs(`1013:1,${SHELL}:20`),
    reward2: costs(`17002:1,1013:1,17001:1,${SHELL}:10`),
  },
];

/**
 * Spread into the dialog row, while the npc row takes the name, so the merchant is called the same
 * in both.
 */
const line = { name: '奇遇商人', icon: 'halfBody_man', leftRight: 1 };

/**
 * crossCommon stores each value as text, numbers included, under the id that IslandCommon gives
 * its name.
 */
export const tables = {
  petPlay,
  crossCommon: Object.entries(IslandCommon).map(([name, id]) => ({
    id,
    value: String(RULES[name as keyof typeof RULES]),
  })),
  item: [item(SHELL, '奇遇贝壳', 'coins', 4, '在战宠岛的奇遇商人处购物', { access: '800' })],
  monster: [
    { id: Beast.plain, name: '海岛野兽', res: 511, skill: '2001' },
    { id: Beast.wild, name: '海岛霸主', res: 903, type: 2, skill: '2012,2011' },
    { id: Beast.summoned, name: '远古巨灵', res: 909, type: 2, skill: '2013,2012,2011' },
  ],
  npc: [{ id: MERCHANT, name: line.name, res: 1004 }],
  dialog: [{ id: 213, ...line, dialog: '嘘——我的货可不常有，带贝壳了吗？' }],
  map: [mapRow(5201, '战宠岛', Play.petIsland, { ground: 'island' })],
  portGroup: [groupRow(5201, Play.petIsland, 5201)],
  sysMSG: [
    { id: PetIslandNotice.over, type: 6, des: '战宠岛活动已结束，期待下次再来' },
    { id: PetIslandNotice.closed, type: 6, des: '战宠岛尚未开放' },
    { id: PetIslandNotice.noMerchant, type: 6, des: '奇遇商人已经离开了' },
  ],
  rule: [
    {
      id: Module.petIsland,
      moduleId: Module.petIsland,
      desc: `1、战宠岛限时开放，各服的勇者同岛争夺。
2、击败野兽可获得<font color='#fce09d'>奇遇贝壳</font>，还可能<font color='#fce09d'>召唤</font>出远古巨灵；召唤者另有奖励。
3、首领倒下时按<font color='#fce09d'>伤害排名</font>发放奖励，每次消耗${RULES.bossStamina}点体力；体力不足时没有奖励。
4、<font color='#fce09d'>奇遇商人</font>不时现身，只停留片刻。
5、体力每天可以购买${RULES.staminaBuys}次。`,
    },
  ],
} satisfies Content['tables'];

/**
 * green wraps the placeholder itself when the module loads, and the value is filled in later.
 * Where the colour varies, it is an argument instead, as {0} in petIslandLimit.
 */
export const texts = {
  k_1991: "首领奖励消耗<font color='{0}'>{1}</font>点体力",
  k_2668: `距离结束：${green('{0}')}`,
  k_2670: `距离开启：${green('{0}')}`,
  k_2676: `距离奇遇商人消失：${green('{0}')}`,
  k_2791: `召唤者：${green('{0}')}`,
  petIslandStamina: "体力：<font color='{0}'>{1}</font>",
  petIslandNoBuys: '今日的体力购买次数已用完',
  petIslandBuyStamina: `是否花费${green('{0}{1}')}购买${green('{2}')}点体力？\n今日还可购买{3}次`,
  petIslandBuyGoods: `是否花费${green('{0}{1}')}购买${green('{2}×{3}')}？`,
  petIslandLimit: "限购：<font color='{0}'>{1}/{2}</font>",
  petIslandSoldOut: '这件商品已售空',
} as const;

/**
 * The boss picture uses number 903, the res of Beast.wild.
 */
export const pictures: Content['pictures'] = {
  module_title_800_png: { text: '战宠岛' },
  cwjhd_bg_zc_jpg: { place: 'island' },
  cwjhd_bg_sd_jpg: { place: 'island', veil: 0.6 },
  cwjhd_bg_png: { place: 'island', veil: 0.25, w: 640, h: 573 },
  cwjhd_icn_boss_png: { thing: 'boss', number: 903 },
};

/**
 * At least two robots are needed, since the summoner is the second.
 */
const robots = robotsOn(1).slice(0, 6);
/**
 * Damage falls by 370,000 a place, from 2,400,000 to 550,000 for the sixth, so the list is already
 * in ranking order.
 */
const infos = robots.map(({ id, name }, i) => ({ playerId: id, name, hurt: 2_400_000 - i * 370_000 }));
/**
 * Also second in infos, so the summoner and the top fighter are different people.
 */
const summoner = { id: robots[1]!.id, name: robots[1]!.name, head: 5, headFrame: 0 };
const won = {
  monsterId: Beast.summoned,
  godPetBossSummonVo: summoner,
  summonBonus: null,
  bonus: [rewardRecord(17_002, 1)],
};

/**
 * Goods 5 has a limit of 1 and is marked as bought once, which shows a sold-out row beside ones
 * still on sale.
 */
export const openings: Content['openings'] = {
  PetIslandEnterView: [13],
  PetIslandRwdView: [{ bossId: 0, godPetBossSummonVo: summoner, infos }],
  PetislandShopView: [0, GOODS.map((goods) => ({ ...goods, bought: goods.id === 5 ? 1 : 0 }))],
  'PetislandMainView won': { steps: [{ n_12213: won }, 2500] },
};
