/*
 * Holds the content of the bag: what new cells cost, the VIP levels that open the two quick ways
 * of smelting, and the texts, pictures and sample states of its views. The price of cells climbs
 * in steps of four rows: rows 1 to 4 cost 50, row 5 costs 100 and row 20 costs 250.
 */
import type { BagCostRow } from '#module/bag/BagModel';
import type { Content } from '../Content.ts';

/**
 * Twenty rows of five make 100 cells, for 4 * (50 + 100 + 150 + 200 + 250) = 3000 in total.
 */
const CELLS = 5;

/** Each row of cells costs more than the one before. */
const bagCost = Array.from({ length: 20 }, (_, i): BagCostRow => ({
  id: i + 1,
  cost: [{ key: 1, value: 50 * (1 + Math.floor(i / 4)) }],
  reward: [{ key: 4, value: CELLS }],
}));

export const tables: Content['tables'] = {
  bagCost,
  onetouch: [
    { id: 5, openParam: 'VIP:1', desc: 'VIP1开启一键熔炼' },
    { id: 9, openParam: 'VIP:3', desc: 'VIP3开启自动熔炼' },
  ],
  // Minutes between two automatic smeltings.
  common: [{ id: 3900, value: '5' }],
};

export const texts = {
  bagSmelt: '熔 炼',
  bagChooseToSmelt: '请先点击加号，选择要熔炼的装备',
  bagResolve: '分 解',
  bagHero: '角色',
  bagAbyss: '深渊',
  bagThunder: '雷霆',
  bagJewelry: '首饰',
  bagGoddess: '女神',
  bagPet: '战宠',
  bagCards: '卡牌',
  bagRunes: '符文',
  bagTarot: '塔罗',
  bagInscriptions: '铭文',
  bagGems: '宝石',
} as const;

export const pictures: Content['pictures'] = {
  module_title_2_png: { text: '背 包' },
  // This picture also appears within texts.
  icn_dia01_png: { shows: ['diamond', 'blue', 'azure'] },
  bb_icn_gz_png: { shows: ['bag', 'amber', 'violet'] },
  bb_bq_cdz_png: { text: '穿戴中' },
  bb_rl_title_rlzb_png: { text: '熔炼装备' },
  bb_rl_title_xzzb_png: { text: '选择装备' },
};

/**
 * The numbers after `lstBtn` and `lstEquip` are positions in a list, so reordering the buttons
 * changes what these steps reach.
 */
export const openings: Content['openings'] = {
  'BagEquipView thunder': { steps: ['btnView.lstBtn.2'] },
  'BagTreasureView inscriptions': { steps: ['btnView.lstBtn.4'] },
  'BagTreasureView gems': { steps: ['btnView.lstBtn.5'] },
  'SmeltView picking': { steps: ['lstEquip.0', 'lstEquip.0', 400] },
};
