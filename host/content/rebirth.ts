/*
 * Supplies goddess rebirth, inheritance and the recovery of goddess items with tables, texts,
 * pictures and sample states. Recovery values are worked out from the rows of `goddess.ts`. Souls
 * from recovery pay in the first shop, which also sells the coins that the second shop takes for
 * attire. Goddess rows also decide which attire is on sale and which name pictures exist.
 */
import { Module } from '#core/jumps/modules';
import type { Content } from '../Content.ts';
import { REBIRTH_STONE, tables as goddesses } from './goddess.ts';
import { attireItem } from './goddessGear.ts';
import { item } from './item.ts';
import { shelf } from './shop.ts';

export const SOULS = 3362;
/**
 * Id of the `sysMSG` row below that refuses a rebirth for want of diamonds.
 */
export const CANNOT_PAY = 16_701;
const [RECOVERY_SHOP, ATTIRE_SHOP] = [12, 14];
const ATTIRE_COINS = 62;
const CURRENCY = 1;
/**
 * The `type` of a material that is a whole card; such a row needs a `goddessSplit`, whose first
 * entry gives its number of shards.
 */
const WHOLE = 2;
/**
 * With `limit: 1` this deal type lets a piece of attire be bought just once.
 */
const FOR_EVER = 5;

/**
 * The defaults turn an absent table into an empty list, so that the loops below simply yield no
 * rows.
 */
const { goddess = [], goddessMaterial = [], item: items = [] } = goddesses!;

/** Shards and stardust have a value by quality; a whole card has the value of the shards that it gives. */
const goddessRecover = goddessMaterial.flatMap(({ id, type, tag, goddessSplit }) => {
  // Each material needs an item row with the same id, even one without a `tag`. Otherwise reading
  // `quality` throws while the module loads.
  const { quality } = items.find((row) => row.id === id)!;
  // Quality 2 is worth 1 and each further quality doubles that, so a shard of quality 4 is worth
  // 4, and a card of that quality which splits into 30 shards is worth 120. Materials without a
  // `tag` get no row and thus no recovery value.
  return tag ? { id, value: 2 ** (quality - 2) * (type === WHOLE ? goddessSplit![0]!.value : 1) } : [];
});

/**
 * The attire shop lists series 1 for all goddesses and then series 2. Its price is 50 * quality *
 * series, so a piece of series 2 for a goddess of quality 4 costs 400 coins. At 150 souls for 100
 * coins in the recovery shop, that comes to 600 souls.
 */
export const tables: Content['tables'] = {
  goddessRecover,
  rule: [
    {
      id: Module.rebirth,
      moduleId: Module.rebirth,
      title: '重生',
      desc: "1. 重生后女神回到<font color='#ffb739'>1级0星</font>，返还升级与升星消耗的材料\n2. 她佩戴的<font color='#ffb739'>首饰与塔罗</font>会放回背包",
    },
  ],
  item: [
    item(SOULS, '神魂', 'flame', 4, '回收女神物品所得，可在回收商店使用', {
      itemType: CURRENCY,
      access: `${Module.rebirth}`,
    }),
    item(REBIRTH_STONE, '轮回石', 'hourglass', 4, '女神重生或传承时，可代替钻石', {
      access: `${Module.rebirth}`,
      useMenu: Module.rebirth,
    }),
  ],
  shopType: [
    { id: RECOVERY_SHOP, moduleId: Module.rebirth, menu: Module.rebirth, money: SOULS, refreshGold: 20 },
    { id: ATTIRE_SHOP, moduleId: Module.rebirth, menu: Module.rebirth, money: ATTIRE_COINS },
  ],
  shop: [
    ...shelf(RECOVERY_SHOP, [
      ['3321:5', `${SOULS}:60`, { goddessId: 1 }],
      ['3331:5', `${SOULS}:240`, { goddessId: 11 }],
      [`${REBIRTH_STONE}:1`, `${SOULS}:50`],
      ['3354:5', `${SOULS}:100`],
      ['3345:5', `${SOULS}:120`],
      ['3361:20', `${SOULS}:40`],
      ['3325:5', `${SOULS}:120`, { goddessId: 5 }],
      ['3352:1', `${SOULS}:200`],
      [`${ATTIRE_COINS}:100`, `${SOULS}:150`],
    ]),
    ...shelf(
      ATTIRE_SHOP,
      [1, 2].flatMap((series) =>
        goddess.map(
          ({ id, quality }) =>
            [
              `${attireItem(id, series)}:1`,
              `${ATTIRE_COINS}:${50 * quality * series}`,
              { goddessId: id, dealType: FOR_EVER, limit: 1 },
            ] as const,
        ),
      ),
    ),
  ],
  shopGoddessAttire: [
    {
      id: 1,
      item: `${attireItem(1, 2)}:1`,
      price: [{ key: 1, value: 1280 }],
      res1: 'nszb_txt_1',
      res2: 'nszb_banner_1',
      onoff: 1,
    },
  ],
  sysMSG: [{ id: CANNOT_PAY, type: 0, des: '钻石不足，无法重生' }],
};

export const texts = {
  k_1720: '尚未拥有该女神',
  k_1721: '点击选择',
  k_1722: '点击更换',
  k_1729: '该女神尚未培养，无需重生',
  k_1730: '请选择需要重生的女神',
  rebirthChooseBoth: '请选择传承与继承的两位女神',
  rebirthChooseItems: '请先选择要回收的物品',
  rebirthHasAttire: '已拥有该装扮，无需重复购买',
  rebirthInheritRule:
    "1. 右侧女神继承左侧女神的<font color='#ffb739'>等级</font>，左侧女神回到1级\n2. 返还右侧女神原有等级与超出其上限部分的材料\n3. 右侧女神佩戴的<font color='#ffb739'>首饰与塔罗</font>会放回背包",
  rebirthLevels: "{0}级→<font color='#9cf05a'>{1}级</font>",
  rebirthNoGain: '继承后等级不会提升',
  rebirthNoRefund: '本次传承没有返还的材料',
} as const;

const tab = { w: 64, h: 64 };
/**
 * The name pictures follow the goddess rows, so a new goddess gets hers without a change here.
 */
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(goddess.map(({ id, name }) => [`gs_name_s_${id}_png`, { text: name }])),
  ns_zyicon_01_png: { shows: ['sword', 'red', 'ruby'] },
  ns_zyicon_02_png: { shows: ['shield', 'blue', 'azure'] },
  ns_zyicon_03_png: { shows: ['flower', 'green', 'green'] },
  ns_icn_nszb_png: { ...tab, shows: ['dress', 'rose', 'rose'] },
  ns_btn_hs_png: { ...tab, shows: ['flame', 'amber', 'amber'] },
  ns_btn_cs_png: { ...tab, shows: ['hourglass', 'violet', 'violet'] },
  ns_btn_cc_png: { ...tab, shows: ['scroll', 'teal', 'teal'] },
  nszb_banner_1_jpg: { motif: 'goddess' },
  nszb_txt_1_png: { text: '本期精选' },
  module_title_167_png: { text: '女神重生' },
};

/**
 * The steps for two goddesses depend on their order: the giver is picked and confirmed first, then
 * the heir, each from the same `list_god`.
 */
export const openings: Content['openings'] = {
  GodExtendsChangeView: [7, 3],
  'GodExtendsChangeView nobody chosen': { params: [0, 2] },
  'GodRecoverMain a goddess': { params: [7] },
  'GodRecoveryView chosen': { steps: ['list_items.0.touchArea', 'list_items.2.touchArea'] },
  'GodExtendsView two goddesses': {
    steps: ['item_from', 'list_god.0', 'btn_sure', 'item_target', 'list_god.4', 'btn_sure'],
  },
};
