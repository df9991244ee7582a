import { Module } from '#core/jumps/modules';
import type { ItemRow } from '#core/tables/rows';
import type { DressUpRow, FashionRow, FashionStarRow } from '#module/dress/tables';
import type { Content } from '../Content.ts';
import { item, lasting } from './item.ts';

const DAY = 86_400;

// ---- fashions ----

const [BODY, WEAPON] = [1, 2];
const FASHION_ITEM = 4;
/** Added to a figure's number, this gives the larger version that screens show. The map shows the small one. */
const LARGE = 10_000;
/**
 * The id of a formula that gives a fashion's star, or 1 for its activation. The result is the number of items that
 * the star costs, and the factor of its attributes.
 */
const PER_STAR = 9501;

type Sample = readonly [
  id: number,
  itemId: number,
  name: string,
  quality: number,
  res: number,
  title: string,
  more?: Partial<FashionRow>,
];
const samples: readonly Sample[] = [
  [1, 3201, '星海礼装', 5, 8, '联赛商店'],
  [3, 3203, '翠风游侠', 3, 10, '登录豪礼'],
  [4, 3204, '绯月华服', 4, 12, '登录豪礼'],
  [5, 3205, '盛夏祭典', 4, 14, '寻宝商店', { duration: 7 * DAY }],
  [6, 3206, '圣殿骑士', 6, 16, '跨服商店', { openParam: [{ key: 'LEVEL', value: 90 }] }],
  [32_051, 0, '神国霸主', 6, 18, '跨服争夺'],
  [2, 3202, '龙牙巨剑', 6, 2009, '竞技商店'],
  [7, 3207, '碧波长刃', 3, 2008, '登录豪礼'],
  [8, 3208, '紫电之锋', 4, 2010, '登录豪礼'],
  [9, 3209, '炎狱裁决', 5, 2011, '登录豪礼'],
  [10, 3210, '霜语冰刃', 4, 2013, '迷宫商店', { duration: 7 * DAY }],
];

/**
 * For each text that tells how to get a fashion, the modules that have it. A login gift comes only once, so
 * the arena sells more of them for the fashion's stars.
 */
const WAYS: Readonly<Record<string, readonly number[]>> = {
  联赛商店: [Module.league],
  登录豪礼: [Module.loginDays, Module.arena],
  寻宝商店: [Module.treasureHunt],
  跨服商店: [Module.crossShop],
  竞技商店: [Module.arena],
  迷宫商店: [Module.godMaze],
};

const fashion = samples.map(([id, itemId, name, quality, res, title, more], i): FashionRow => {
  const type = res > 2000 ? WEAPON : BODY;
  const way = itemId ? `使用「${name}」即可激活` : '夺得跨服神国争夺的冠军后获得';
  return {
    id,
    itemId,
    name,
    quality,
    type,
    res,
    showRes: LARGE + res,
    icon: `thing_${type === BODY ? 'fashion' : 'weapon'}_${res}`,
    sortId: i + 1,
    title,
    desc: `<font color='#ffb739'>${way}</font>`,
    ...more,
  };
});

const fashionStar = fashion.map(({ id, itemId, type, quality, duration }): FashionStarRow => ({
  id,
  fashionId: id,
  maxStar: itemId && !duration ? 5 : 0,
  cost: itemId ? [{ key: itemId, value: `$${PER_STAR}` }] : [],
  prop:
    type === BODY
      ? `ATT:${160 * quality},HP:${2400 * quality},CRIT:${52 * quality}`
      : `ATT:${400 * quality},HIT:${40 * quality},CRITDMG:${50 * quality}`,
  param: Array(3).fill(`$${PER_STAR}`).join(),
}));

const fashionItems = fashion.flatMap(({ itemId, name, quality, type, icon, title, duration }): ItemRow[] => {
  const part = type === BODY ? '角色' : '武器';
  const more = { itemType: FASHION_ITEM, icon, access: WAYS[title!]?.join() };
  const text = `激活后改变${part}外观${lasting(duration)}`;
  return itemId ? [item(itemId, name, 'dress', quality, text, more)] : [];
});

// ---- heads and frames ----

const [HEAD, HEAD_FRAME, CHAT_FRAME] = [1, 2, 3];
const DRESS_UP_ITEM = 12;
/** The row of `useItem` that all items for heads and frames share, and its `useType`. */
const [USE, USE_KIND] = [3501, 5];
const MONTH_CARD = { id: 1601, itemId: 16_006 };

const pictureOf = (type: number, id: number): string =>
  `${['main_tx', 'sz_kuang', 'lt_bg_kuang'][type - 1]}_${id}`;
/** Makes the row of a head or frame. Everybody has those without an item. */
const entry = (type: number, id: number, name: string, itemId = 0, days = 0): DressUpRow => ({
  id,
  type,
  name,
  showRes: pictureOf(type, id),
  ...(itemId && { itemId, cost: [{ key: itemId, value: 1 }], prop: 'ATT:100,HP:1000' }),
  ...(days && { duration: days * DAY }),
});

/** The modules whose shops sell the items. */
const SELLERS: Readonly<Record<number, number>> = {
  3501: Module.guild,
  3502: Module.marriage,
  3503: Module.arena,
  3504: Module.guild,
  3505: Module.treasureHunt,
  3506: Module.arena,
  3507: Module.crossShop,
  3508: Module.marriage,
  3509: Module.godMaze,
};
const sold: DressUpRow[] = [
  entry(HEAD, 7, '银月头像', 3501),
  entry(HEAD, 8, '绯樱头像', 3504),
  entry(HEAD, 9, '庆典头像', 3505, 1),
  entry(HEAD_FRAME, 2002, '花语头像框', 3502, 30),
  entry(HEAD_FRAME, 2003, '烈焰头像框', 3506),
  entry(HEAD_FRAME, 2004, '寒霜头像框', 3507),
  entry(CHAT_FRAME, 3002, '星夜聊天框', 3503),
  entry(CHAT_FRAME, 3003, '甜心聊天框', 3508, 7),
  entry(CHAT_FRAME, 3004, '森语聊天框', 3509),
];
const dressUp: DressUpRow[] = [
  ...['旅人', '游侠', '学者', '舞者', '骑士', '勇者'].map((name, i) => entry(HEAD, i + 1, name)),
  entry(HEAD_FRAME, 2001, '旅人头像框'),
  entry(CHAT_FRAME, 3001, '旅人聊天框'),
  ...sold,
  { ...entry(HEAD_FRAME, MONTH_CARD.id, '月华头像框', MONTH_CARD.itemId, 30), tag: MONTH_CARD.id },
];

const dressUpItems = sold.map(({ itemId, name, type, duration }) => {
  const glyph = (['card', 'flower', 'letter'] as const)[type - 1]!;
  const more = { itemType: DRESS_UP_ITEM, useType: USE, access: String(SELLERS[itemId!]) };
  return item(itemId!, name, glyph, 2 + type, `使用后激活${name}${lasting(duration)}`, more);
});

export const tables = {
  fashion,
  fashionStar,
  dressUp,
  item: [...fashionItems, ...dressUpItems],
  useItem: [{ id: USE, useType: USE_KIND, getParam: '5:30', useSingleNumber: 1 }],
  formula: [{ id: PER_STAR, expression: 'max(1, FASHION_STAR)' }],
} satisfies Content['tables'];

export const texts = {
  k_1555: '{0}/{1}',
  dressWear: '穿戴',
  dressWorn: '已穿戴',
} as const satisfies Content['texts'];

export const pictures: Content['pictures'] = {
  module_title_9_png: { text: '装 扮' },
  btn_fun_9_png: { shows: ['dress', 'violet', 'violet'] },
  btn_fun_154_png: { shows: ['sword', 'red', 'ruby'] },
  zb_bg_ycjc_jpg: { place: 'temple', veil: 0.55 },
  cs_icn_hh_1_1_png: { w: 80, h: 82, shows: ['dress', 'green', 'green'] },
  cs_icn_xx_1_1_png: { w: 80, h: 82, shows: ['dress', 'red', 'ruby'] },
  cs_icn_hh_1_png: { w: 80, h: 82, shows: ['sword', 'green', 'green'] },
  cs_icn_xx_1_png: { w: 80, h: 82, shows: ['sword', 'red', 'ruby'] },
  bq_cdz02_png: { text: '穿戴中' },
};

export const openings: Content['openings'] = {
  'DressClothesView timed': { steps: ['list.2'] },
  'DressClothesView at the top': { steps: ['list.3', 'btnWear'] },
  'DressUpView timed': { steps: ['list.8'] },
};
