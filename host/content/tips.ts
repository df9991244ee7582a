/*
 * Supplies items that are used in unusual ways, together with the rows that say what using them
 * gives. An item leads to its use row through useType, which here equals the item's own id. The
 * texts and pictures serve the tips for items, appearances and skills.
 */
import type { ItemRow, UseItemRow } from '#core/tables/rows';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/**
 * Values for an item's itemType. Items 1501 and 1504 pass none and leave it to the item helper.
 */
const Type = { box: 8, chest: 9, sexChange: 24 } as const;

/** Row of `sysMSG`: the hero's sex has changed. */
export const SEX_CHANGED = 102_803;

// Items with a special use. Each of them opens a different tip.
const rows: ItemRow[] = [
  item(1501, '命运金币', 'coins', 4, '抛出后，命运将给予其中一份馈赠', { useType: 1501 }),
  item(1502, '幻形药剂', 'potion', 5, '使用后改变角色性别，再次登录时外观随之改变', {
    itemType: Type.sexChange,
    useType: 1502,
  }),
  item(1503, '家具自选箱', 'chest', 5, '从以下家具中任选一件，装扮你的小屋', {
    itemType: Type.chest,
    useType: 1503,
  }),
  item(1504, '古代银币', 'coins', 3, '早已停止流通的银币，收藏家愿意出高价收购', { useType: 1504 }),
  item(1505, '相伴宝箱', 'chest', 5, '感谢你的一路相伴', { itemType: Type.chest, useType: 1505 }),
  item(1506, '历练宝箱', 'chest', 4, "通关越多，收获越多。当前可获得<font color='#6eb84a'>{0}</font>女神币", {
    itemType: Type.box,
    useType: 1506,
    formula: '$3',
  }),
  item(1507, '百宝箱', 'chest', 6, '传说中装着世间一切珍宝的箱子，打开后获得以下全部道具', {
    itemType: Type.chest,
    useType: 1507,
  }),
];
/**
 * The id is what an item's useType refers to; the useType inside these rows is another field with
 * its own values. Gifts are key:amount pairs parted by commas, but the key may also be a word, as
 * in SEX:1 or FURNITURE:501. Row 1503 lists four gifts and has open at 2.
 */
const useItem: UseItemRow[] = [
  { id: 1501, useType: 0, getParam: '1006:5', getParam2: '1009:2' },
  { id: 1502, useType: 1, useParam: 30, getParam: 'SEX:1' },
  {
    id: 1503,
    useType: 0,
    open: 2,
    getParam: 'FURNITURE:501,FURNITURE:502,FURNITURE:503,1209:100',
    useSingleNumber: 10,
  },
  { id: 1504, useType: 8, getParam: '2:5000', useSingleNumber: 100 },
  { id: 1505, useType: 11, useParam: 7, getParam: '1:100,1009:5' },
  { id: 1506, useType: 0, getParam: '2:1' },
  { id: 1507, useType: 0, getParam: '1:500,1003:200,1007:30,1009:20,1110:3,1002:10' },
];

/**
 * The message's id comes from the exported constant, so that code which shows it and this row
 * can't drift apart.
 */
export const tables: Content['tables'] = {
  item: rows,
  useItem,
  sysMSG: [{ id: SEX_CHANGED, type: 6, des: '幻形成功，新的容貌将在再次登录后显现' }],
};

/**
 * The order of arguments differs between similar texts: k_1487 takes the colour first, while
 * k_1225 and k_1571 take it second. Check the numbers before reusing a call for another text.
 */
export const texts = {
  // Items
  k_1273: '碎片数量不足',
  k_1487: "<font color='{0}'>{1}</font>",
  k_1523: '战力：{0}',
  k_1620: "<font color='{0}'>{1}</font><font color='{2}'>/{3}</font>",
  k_2171: '活动尚未开启',
  k_2172: '出售',
  prolongs: '延长时间',
  sellsFor: '每个售价：',
  sellsDuplicates: '重复获得可转换为：',
  k_2256: '打开后可获得以下奖励',
  k_2516: '累计在线{0}天后可打开',

  // Appearances
  k_1004: '等级：',
  k_1249: '激活图鉴属性',
  k_1257: '图鉴：',
  k_1875: '激活{0}属性',
  k_1876: '头像',
  k_1877: '头像框',
  k_1878: '聊天框',
  k_1964: '激活圣恩属性',
  k_2120: '激活战宠属性',
  k_2241: '圣器属性',

  // Skills
  k_1224: "等级：<font color='{0}'>未激活</font>",
  k_1225: "等级：<font color='{1}'>{0}</font>",
  k_1227: "冷却：<font color='#fef3d3'>无</font>",
  k_1571: "<font color='{1}'>{0}达到{2}级</font>",
  k_1580: '成长技能',
  k_1599: '需要职业达到{0}阶',
  k_1603: '前置技能：',
  k_2060: '技能战力加成{0}%',
  k_2759: '{0}等级不足，无法继续提升技能',

  // Choices and others
  k_1339: '已婚状态下无法使用',
  k_1618: '已达到可选数量上限',
  k_1639: '分解可获得：',
  k_2076: '同一件家具只能选择一次',
  k_2077: '小屋中已经拥有{0}·{1}',
} as const;

/**
 * The loop adds twelve names, two for each quality from 1 to 6, with nothing said about how they
 * look.
 */
export const pictures: Content['pictures'] = {
  // Looks out from behind the window of a bag of cards.
  swkb_icn_swkb_png: { shows: ['card', 'violet', 'gold'] },
  // Listed because the code puts these names together from the quality.
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6].flatMap((quality) => [
      [`tips_bg_pz_${quality}_png`, {}],
      [`card_${quality}_png`, {}],
    ]),
  ),
};
