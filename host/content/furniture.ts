/*
 * Adds furniture, keepers and gifts between partners to the content of the house. The item, skill,
 * text and picture entries stand on their own, while the openings take their rows from the tables
 * of `house.ts`. Those rows are looked up while this module loads, so the house tables must
 * already be filled by then.
 */
import { GIFT_TIP, REQUEST_NOTICE } from '#module/house/tables';
import type { Content } from '../Content.ts';
import { BED_VOUCHER, SNACK, tables as house } from './house.ts';
import { item } from './item.ts';

const VOUCHER = 18;

const skills: Readonly<Record<number, string>> = {
  9101: '井井有条',
  9102: '精打细算',
  9103: '深藏不露',
  9111: '温柔照料',
  9112: '雷厉风行',
};
/**
 * Every skill has level 1 only, and the level forms the last two digits of the row id: skill 9101
 * gives 910101. `Object.entries` yields the keys as strings, hence the `Number` calls.
 */
const passiveskill = Object.entries(skills).map(([id, name]) => ({
  id: Number(id) * 100 + 1,
  skillId: Number(id),
  skillLevel: 1,
  name,
  icon: `skilIcon_${id}`,
  desc: '管家的专属技能',
}));

/**
 * The voucher leads to its furniture in two steps: the `useType` of the item is the id of the
 * `useItem` row, and `getParam` of that row names furniture 501. Change both ids together.
 */
export const tables: Content['tables'] = {
  passiveskill,
  item: [
    item(BED_VOUCHER, '鎏金大床图纸', 'scroll', 6, '使用后，鎏金大床将出现在你的小屋中', {
      itemType: VOUCHER,
      useType: BED_VOUCHER,
    }),
  ],
  useItem: [{ id: BED_VOUCHER, useType: 0, getParam: 'FURNITURE:501' }],
};

/**
 * In `k_1417` the price is {0} and the keeper is {1}; swapping them in the wording needs no change
 * in the order of the arguments.
 */
export const texts = {
  k_138: "{0}<font color='#6eb84a'>+{1}</font>",
  k_1036: '前往购买',
  k_1399: "伴侣赠送给你<font color='#6eb84a'>{0}</font>",
  k_1400: "你赠送给伴侣<font color='#6eb84a'>{0}</font>",
  k_1401: "伴侣婉拒了你索要的<font color='#6eb84a'>{0}</font>",
  k_1402: "你婉拒了伴侣索要的<font color='#6eb84a'>{0}</font>",
  k_1417: "是否花费<font color='#ffd266'>{0}</font>小屋币雇佣<font color='#6eb84a'>{1}</font>？",
  k_1460: '装扮',
  k_1482: '管家还在赶来的路上，敬请期待',
  k_1483: '小屋装饰度',
  k_1834: '你的伴侣想要以下家具：',
  k_1943: '购买',
  k_2048: '小屋道具',
  k_2084: '小屋装饰度达到{0}后可继续升级',
  k_2737: '工作',
  k_2755: '休息',
  furnitureAsked: '已告诉伴侣你的心愿',
} as const;

const tag = (text: string) => ({ text });
export const pictures: Content['pictures'] = {
  xwhy_txt_zbsd_png: tag('家具商城'),
  xwhy_txt_zgmsp_png: tag('购买家具'),
  xwhy_txt_sy_png: tag('伴侣索要'),
  xwhy_txt_rz_png: tag('小屋日志'),
  xwhy_txt_yzgj_png: tag('已满级'),
  xwhy_txt_jqqd_png: tag('敬请期待'),
  xwhy_bq_yyy_png: tag('已拥有'),
  xwhy_bq_yzb_png: tag('已装扮'),
  xwhy_bq_gzz_png: tag('工作中'),
  xwhy_bq_xin_png: tag('新'),
  tuijian_png: tag('推荐'),
  syxw_btn_zs_png: { shows: ['gift', 'rose', 'gold'] },
  syxw_btn_gz_png: { shows: ['hammer', 'green', 'gold'] },
  syxw_btn_xx_png: { shows: ['moon', 'blue', 'gold'] },
  xwhy_btn_lwts_png: { shows: ['gift', 'rose', 'rose'] },
  'food_*_png': { thing: 'dish' },
};

/**
 * The `!` only quiets the type checker. An id that `marriageHome` lacks gives undefined here, and
 * the opening then gets no row.
 */
const rowOf = (id: number) => house!.marriageHome!.find((row) => row.id === id)!;
const flags = { showLv: true, showName: true, showCount: true, eff: true };
/**
 * Three wishes of the same player, for furniture 203, 404 and 205.
 */
const wishes = [203, 404, 205].map((furnitureId) => ({ playerId: 1, furnitureId }));
/**
 * The plain names open a view in its usual state; a word after the name tells variants of one view
 * apart. The tip views get `flags` spread last, next to the row or item that they show.
 */
export const openings: Content['openings'] = {
  WedRoomShopBuyView: [rowOf(402)],
  'WedRoomShopBuyView diamonds': { params: [rowOf(406)] },
  WedRoomAlertView: [rowOf(402)],
  WedAlertRwdGetView: [404],
  WedGiftMainView: [{ furnitureId: 203 }, GIFT_TIP],
  'WedGiftMainView request': { params: [{ furnitureId: 203 }, REQUEST_NOTICE] },
  WedRoomTipsView: [{ id: 404, count: 1, type: 107, cfg: rowOf(404), ...flags }],
  WedItemTipsView: [{ id: SNACK, count: 40, type: 2, cfg: house!.item![0], ...flags }],
  'WedRoomAskForView wishes': { before: { n_9117: { giftAskRequest: wishes } } },
  // The house opens these two at its lower edge.
  WedRoomDressView: [],
  WedRoomKeeperView: [],
  'WedRoomDressView placed': { steps: ['list.0'] },
  'WedRoomDressView missing': { steps: ['listTab.3', 'list.2'] },
  'WedRoomKeeperView hire': { steps: ['list.1'] },
  'WedRoomKeeperView soon': { steps: ['list.2'] },
};
