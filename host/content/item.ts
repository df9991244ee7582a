/*
 * Builds the rows for currencies and items, what using an item gives, and the pictures of their
 * icons. `currency` and `item` turn short calls into full rows, and on the way `iconOf` adds an
 * entry to the shared `pictures` for the glyph and quality it is asked for. Feature files call
 * `item` as well, so that object can still grow after this module has loaded, and a copy made too
 * early would lack their icons. Rows refer to each other by id, so an id can't be changed in one
 * place only.
 */
import { Module } from '#core/jumps/modules';
import type { ItemRow, RaterRewardRow, UseItemRow } from '#core/tables/rows';
import { ITEMS } from '#art/interface/itemGlyphs';
import type { Content } from '../Content.ts';
import { menu } from './menu.ts';

/**
 * Taken from the list itself, so a misspelt glyph fails to compile and `indexOf` in `iconOf` finds
 * its entry.
 */
type Glyph = (typeof ITEMS)[number];
/**
 * These have chosen tints and are named by an id. The object has to stand above `rows`, because
 * building those already calls `iconOf`, which writes into it.
 */
const pictures: NonNullable<Content['pictures']> = {
  itemIcon_17_png: { shows: ['shield', 'violet', 'violet'] },
  itemIcon_27_png: { shows: ['compass', 'amber', 'gold'] },
  itemIcon_33_png: { shows: ['letter', 'amber', 'amber'] },
  itemIcon_58_png: { shows: ['token', 'rose', 'rose'] },
  itemIcon_73_png: { shows: ['flame', 'amber', 'ruby'] },
  itemIcon_74_png: { shows: ['gift', 'violet', 'violet'] },
  itemIcon_1209_png: { shows: ['coins', 'blue', 'gold'] },
};

/** The name of a picture that shows this, in the tint of the quality. */
function iconOf(glyph: Glyph, quality: number): string {
  // Every second round through the glyphs is plain; the others bring a companion.
  const icon = `itemIcon_${quality * 2 * ITEMS.length + ITEMS.indexOf(glyph)}`;
  // The number is different for each pair of glyph and quality. If the list had 50 glyphs, the
  // fourth in quality 4 would get 4 * 100 + 3 = 403. Asking twice writes the same entry again:
  // currency 41 and item 1401 are both tickets of quality 4 and share one picture. Rows keep the
  // name without `_png`; only the key here has it.
  pictures[`${icon}_png`] = { quality };
  return icon;
}

/**
 * Values for the column `itemType`. `item` fills in `material` unless `more` names another one.
 */
const Type = { currency: 1, material: 2, piece: 15, box: 8, chest: 9, ticket: 7 } as const;

/** Modules in which a currency is earned, for whoever taps the plus beside it. */
const ways: Readonly<Record<number, string>> = {
  1: '32,33,42',
  2: '62,60',
  5: '105,106',
  10: '32',
  16: '501',
  17: '21,127',
  27: '110',
  33: '139',
  42: '300',
  56: '32',
  58: '452',
  62: '167',
  87: '668',
  88: '158',
};

/** Currencies have their own pictures, by their ids, where everybody knows them by sight. */
const currency = (id: number, name: string, describe: string, glyph?: Glyph, quality = 4): ItemRow => ({
  id,
  name,
  quality,
  itemType: Type.currency,
  icon: glyph ? iconOf(glyph, quality) : `itemIcon_${id}`,
  describe,
  ...(ways[id] && { access: ways[id] }),
});

/** An item and its number, as tables have costs and rewards. */
export const pair = (key: number, value: number) => ({ key, value });
/** An item and its number, as messages have them. */
export const rewardRecord = (id: number, count: number) => ({ bType: 0, id, count, extraParam: 0 });

/** Up to this level, materials come so shortly before their feature that nobody wonders about their use. */
const EARLY_LEVEL = 30;
/** The end of an item's description if `menu.ts` opens the module that uses the item late. */
function opensAt(moduleId?: number): string {
  // When no menu row matches, the empty object and the default list lead to level 0 instead of an
  // error.
  const { openParam = [] } = menu.find(({ id }) => id === moduleId) ?? {};
  // A module without a LEVEL condition counts as 0 and adds nothing. The limit itself still counts
  // as early: 30 gives an empty text, 45 gives “，45级开启”.
  const level = Number(openParam.find(({ key }) => key === 'LEVEL')?.value ?? 0);
  return level > EARLY_LEVEL ? `，${level}级开启` : '';
}

/**
 * The four columns that `item` takes as arguments are left out, since `more` is spread last and
 * would replace them. The rest can be overridden: item 1209 sets its own `icon`, and the boxes
 * lower `stack` from 999 to 99.
 */
type More = Partial<Omit<ItemRow, 'id' | 'name' | 'quality' | 'describe'>>;
/** Makes an item's row. Features use it for their own items, too. */
export const item = (
  id: number,
  name: string,
  glyph: Glyph,
  quality: number,
  describe: string,
  more: More = {},
): ItemRow => ({
  id,
  name,
  quality,
  itemType: Type.material,
  icon: iconOf(glyph, quality),
  describe: describe + opensAt(more.useMenu),
  stack: 999,
  ...more,
});
/** The end of an item's description if what it activates only lasts for some days; `duration` is in seconds. */
export const lasting = (duration?: number): string => (duration ? `，持续${duration / 86_400}天` : '');
/**
 * A price in item 1, in the list form of the column `price`.
 */
const diamonds = (value: number) => [{ key: 1, value }];

/**
 * The `useType` of 1001 is 1, and row 1 of `useItem` gives 3:1000, the 1000 experience that its
 * description promises; the boxes work likewise. Currencies 43 and 73 are spread into a new object
 * because `currency` has no argument for a price. 73 passes undefined as its glyph to reach the
 * quality, and so keeps the picture named by its id.
 */
const rows: ItemRow[] = [
  currency(1, '钻石', '珍贵的通用货币，可在商城中购买各种道具'),
  currency(2, '女神币', '女神大陆通行的货币，强化与升级都离不开它'),
  currency(3, '经验', '积累后提升角色等级'),
  currency(4, '装备格', '背包中可以存放的装备数量'),
  currency(5, '声望', '勇者的名声，可兑换珍稀道具'),
  currency(10, '功勋', '提升爵位所需的功勋', 'crown', 5),
  currency(16, '活动积分', '参与限时活动获得，可兑换活动奖励', 'star', 4),
  currency(17, '公会贡献', '为公会出力获得，可在公会商店使用', 'shield', 4),
  currency(20, '挑战点数', '挑战女神圣境所需的点数', 'sword', 3),
  currency(23, '公会建设值', '公会共有，积累后提升公会等级', 'coins', 5),
  currency(24, '幸运积分', '转动幸运转盘所需的积分', 'orb', 4),
  currency(27, '寻宝积分', '寻宝获得，可在寻宝商店兑换道具'),
  currency(29, '隐藏奖励', '离线期间悄悄积攒的奖励', 'bag', 3),
  currency(31, '深渊挑战次数', '挑战深渊首领所需的次数', 'moon', 4),
  currency(33, '赏金', '完成悬赏任务获得', 'letter', 5),
  currency(39, '战令经验', '积累后提升荣耀战令的等级', 'scroll', 4),
  currency(40, '悬赏次数', '接取悬赏任务所需的次数', 'scroll', 3),
  currency(41, '兑换积分', '参与活动获得，可在兑换商店兑换奖励', 'ticket', 4),
  currency(42, '跨服币', '跨服玩法的奖励，可在跨服商店使用', 'coins', 5),
  { ...currency(43, '掠夺次数', '在藏宝湾掠夺商船所需的次数', 'flame', 4), price: diamonds(20) },
  currency(44, '个人积分', '在藏宝湾获得，积累后可领取奖励', 'star', 3),
  currency(45, '公会积分', '藏宝湾的商船为公会带来的积分', 'shield', 5),
  currency(46, '情侣副本门票', '与伴侣一同进入副本的凭证', 'heart', 4),
  currency(47, '跨服竞技券', '参加一场跨服竞技的凭证', 'ticket', 5),
  currency(49, '战场积分', '在神域战场中奋战获得', 'sword', 4),
  currency(50, '军功', '跨服战场的功绩，决定军衔', 'helmet', 5),
  currency(53, '体力', '跨服战场中行动所需的体力', 'flame', 3),
  currency(54, '战宠岛体力', '在战宠岛领取首领奖励所需的体力', 'leaf', 3),
  currency(56, '找回点', '找回错过的日常奖励时使用', 'hourglass', 3),
  currency(57, '消费积分', '消费排行所统计的积分', 'gem', 4),
  currency(58, '回馈币', '充值回馈获得，可在回馈商店使用'),
  currency(59, '星徽币', '在女神迷宫中探索获得，决定迷宫排行', 'key', 3),
  currency(62, '时装币', '可在商店兑换女神的装扮', 'dress', 4),
  currency(64, '迷宫生命值', '在女神迷宫中支撑前行的生命', 'heart', 3),
  currency(65, '迷宫复活值', '在女神迷宫中复活所需', 'feather', 4),
  currency(70, '迷宫秘银', '女神迷宫中的秘银', 'ingot', 3),
  currency(71, '迷宫晶石', '女神迷宫中的晶石', 'crystal', 4),
  currency(72, '迷宫徽记', '女神迷宫中的徽记', 'rune', 5),
  { ...currency(73, '小屋飞弹', '攻击家园Boss所需的飞弹，每天免费补充', undefined, 5), price: diamonds(10) },
  currency(74, '公会任务点', '完成公会任务获得', 'gift', 4),
  currency(77, '创世点', '完成创世任务获得', 'sun', 5),
  currency(87, '联赛币', '女神联赛的奖励货币', 'coins', 4),
  currency(88, '探索点', '在女神迷宫中探索获得，可在迷宫商店使用', 'boot', 3),
  currency(6168, '返利积分', '参与积分返利活动获得', 'star', 5),

  item(1001, '初级经验药水', 'potion', 2, '使用后获得1000点经验', { useType: 1, access: '10,32' }),
  item(1002, '高级经验药水', 'potion', 4, '使用后获得10000点经验', {
    useType: 2,
    access: '10',
    price: diamonds(20),
  }),
  item(1003, '强化石', 'ingot', 2, '强化装备的基础材料', {
    access: '10,60',
    price: diamonds(5),
    useMenu: Module.strengthen,
  }),
  item(1004, '传说精华', 'flame', 5, '分解橙色装备获得，可打造传说装备', {
    access: '110,139',
    useMenu: Module.forge,
  }),
  item(1005, '神话精华', 'flame', 6, '分解红色装备获得，可打造神话装备', {
    access: '21,110',
    useMenu: Module.redForge,
  }),
  item(1006, '进阶水晶', 'crystal', 3, '突破等阶时消耗的水晶', { access: '32', price: diamonds(10) }),
  item(1007, '羽翼之羽', 'feather', 4, '提升羽翼等级的材料', {
    access: '60,105',
    useMenu: Module.wing,
    price: diamonds(15),
  }),
  item(1008, '女神精华', 'orb', 4, '合成女神首饰的材料', { access: '123', useMenu: Module.jewelryCompose }),
  item(1009, '祝福宝石', 'gem', 4, '为装备附加祝福', {
    access: '112',
    useMenu: Module.blessing,
    price: diamonds(30),
  }),
  item(1010, '圣物碎片', 'star', 5, '可在圣物商店兑换圣物与培养材料', {
    itemType: Type.piece,
    subscriptIcon: 'bq_sp',
    access: '60',
    useMenu: Module.relicShop,
  }),
  item(1011, '魔戒之心', 'ring', 5, '提升魔戒等级的材料', { access: '105,110', useMenu: Module.ring }),
  item(1012, '战宠粮食', 'leaf', 2, '战宠喜爱的食物，提升战宠等级', {
    access: '170,139',
    useMenu: Module.pet,
    price: diamonds(3),
  }),
  item(1013, '战宠之蛋', 'egg', 4, '孵化后获得一只战宠', { access: '170', useMenu: Module.pet }),
  item(1014, '女神之花', 'flower', 3, '女神喜爱的花，提升女神等级的材料', {
    access: '2660,107,161',
    useMenu: Module.goddess,
    price: diamonds(8),
  }),
  item(1015, '秘卷残页', 'book', 4, '填充秘卷中秘宝所需的残页', {
    access: '108,139,302',
    useMenu: Module.godBook,
  }),
  item(1017, '符文之尘', 'orb', 3, '升级符文的材料', { access: '108', useMenu: Module.rune }),
  item(1025, '复仇药水', 'potion', 5, '复仇时提升属性，一场战斗最多使用10瓶', { price: diamonds(10) }),
  item(1028, '圣境水晶', 'crystal', 5, '女神圣境首领掉落的水晶，使用后获得2点挑战点数', {
    useType: 1028,
    access: '123',
  }),
  item(1029, '技能秘典', 'book', 3, '学习公会技能所需', { access: '127', useMenu: Module.guild }),
  item(1038, '限时召唤券', 'ticket', 6, '在限时召唤中呼唤一位女神', {
    itemType: Type.ticket,
    access: '218,370',
    useMenu: Module.limitedSummon,
  }),
  item(1039, '改名卡', 'letter', 4, '可更改一次角色名称', {
    itemType: Type.ticket,
    access: '119',
    price: diamonds(200),
  }),
  item(1101, '新手礼包', 'gift', 3, '内含冒险初期的各种补给', { itemType: Type.box, useType: 11, stack: 99 }),
  item(1102, '强化宝箱', 'chest', 4, '内含强化装备与突破等阶的材料', {
    itemType: Type.chest,
    useType: 12,
    stack: 99,
  }),
  item(1103, '自选材料箱', 'chest', 5, '从三种材料中任选一种', {
    itemType: Type.chest,
    useType: 13,
    stack: 99,
  }),
  item(1104, '公会福袋', 'bag', 4, '公会达到3级后可打开', { itemType: Type.box, useType: 14, stack: 99 }),
  item(1105, '七日礼盒', 'gift', 5, '开服第7天后可打开', { itemType: Type.box, useType: 15, stack: 99 }),
  item(1106, '勇者宝箱', 'chest', 3, '等级达到60级后可打开', {
    itemType: Type.chest,
    useType: 16,
    stack: 99,
  }),
  item(1107, '碎片袋', 'bag', 3, '集齐10个可合成圣物碎片', { itemType: Type.piece, useType: 17 }),
  item(1108, '体力药剂', 'potion', 3, '使用后获得1点跨服战场的体力', { useType: 18 }),
  item(1200, '星落奇迹', 'book', 5, '激活星落奇迹所需'),
  item(1201, '天启之眼', 'ring', 4, '激活天启之眼所需'),
  item(1209, '小屋币', 'coins', 3, '装扮小屋所用的货币', { icon: 'itemIcon_1209', access: '188,189' }),
  item(1210, '玫瑰', 'flower', 4, '赠送给伴侣，增进彼此的感情', { price: diamonds(10), access: '88,60' }),
  item(1300, '宝石原石', 'gem', 3, '未经打磨的宝石，可打磨成任意一种1级宝石', {
    useType: 1300,
    access: '60',
  }),
  item(1401, '6元代金券', 'ticket', 4, '可抵扣一次6元充值', { itemType: Type.ticket }),
];

/**
 * Here `id` is what an item has as `useType`, while this table's own `useType` is the kind of
 * condition and `useParam` its value. The descriptions state the same conditions, so both must
 * change together: 1104 needs guild level 3 (row 14), 1105 the 7th day (row 15), 1106 level 60
 * (row 16) and 1107 ten pieces (row 17). Row 13 has `open` 2, as its item lets the player choose
 * one of three.
 */
const useItem: UseItemRow[] = [
  { id: 1, useType: 0, getParam: '3:1000' },
  { id: 2, useType: 0, getParam: '3:10000' },
  { id: 11, useType: 0, getParam: '2:10000,1003:20,1014:5' },
  { id: 12, useType: 0, getParam: '1003:30,1006:5' },
  { id: 13, useType: 0, open: 2, getParam: '1006:10,1007:10,1009:5' },
  { id: 14, useType: 4, useParam: 3, getParam: '17:500,1029:5' },
  { id: 15, useType: 2, useParam: 7, getParam: '1:200,1110:1' },
  { id: 16, useType: 1, useParam: 60, getParam: '1009:3,2:50000' },
  { id: 17, useType: 6, useParam: 10, getParam: '1010:1' },
  { id: 18, useType: 0, useCD: 30_000, getParam: '53:1' },
];

/**
 * The keys are ids from `rows`. In the second reward, 1102 is itself a chest, whose content comes
 * from row 12 of `useItem`.
 */
const raterReward: RaterRewardRow[] = [
  {
    id: 1,
    reward: [
      { key: 2, value: 5000 },
      { key: 1003, value: 10 },
    ],
  },
  {
    id: 2,
    reward: [
      { key: 1, value: 50 },
      { key: 1009, value: 2 },
      { key: 1102, value: 1 },
    ],
  },
];

/**
 * Feature files add rows under the same `item` key, as `jigsaw.ts` does with 14263, so an id has
 * to be unique across them.
 */
export const tables: Content['tables'] = { item: rows, useItem, raterReward };
/**
 * This exports the object itself and not a copy, so importers also see the entries that later
 * calls of `item` write.
 */
export { pictures };
