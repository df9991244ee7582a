/*
 * Builds the tables, texts and pictures for strengthening, refining with souls, masters and gems.
 * `gains` and `gems` are the sources: their order fixes the part and gem type numbers, and ids are
 * computed from those numbers. Costs and attributes that grow with a level are not stored as
 * numbers but as `$` references to rows of `formula`, so the two tables must use the same id
 * arithmetic. All of it is computed once, when the module loads.
 */
import { Module } from '#core/jumps/modules';
import type { FormulaRow } from '#core/tables/rows';
import type { EquipForgeRow, GemStoneRow, SoulNodeRow, StrengthenMasterRow } from '#module/forge/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

const STONE = 1003;
/**
 * Price of the master levels, rising by 5 a level. For example, type 3 at its second level has id
 * 302, needs a total of 30 and costs `1006:10`.
 */
const CRYSTAL = 1006;
const SOUL_STONE = 1051;

/** The attributes that each part gains with a level: of strengthening, then of souls. */
export const gains = [
  ['ATT', 18, 'CRIT', 6],
  ['HP', 210, 'TOUGH', 6],
  ['DEF', 12, 'DODGE', 5],
  ['DEF', 14, 'TOUGH', 7],
  ['HP', 180, 'DODGE', 6],
  ['ATT', 14, 'HIT', 6],
  ['ATT', 16, 'CRIT', 7],
  ['HP', 190, 'HIT', 7],
] as const;
/** Ids of formulas: the costs of a level, and the first of those for the attributes. */
const [FORGE_COST, SOUL_COST, FIRST] = [2701, 2702, 2711];
/**
 * Strengthening attributes take ids 2711 to 2718 and soul attributes 2721 to 2728. The offset of
 * 10 leaves room for ten parts before the blocks overlap. At a `FORGE_LEVEL` of 10 the first part
 * costs 4 + 10 = 14 and gives ATT 18 * 10 = 180; at a `SOUL_LEVEL` of 5 the cost is 2 + floor(2.5)
 * = 4.
 */
const formula: FormulaRow[] = [
  { id: FORGE_COST, expression: '4 + FORGE_LEVEL' },
  { id: SOUL_COST, expression: '2 + floor(SOUL_LEVEL / 2)' },
  ...gains.flatMap(([, forged, , injected], i) => [
    { id: FIRST + i, expression: `FORGE_LEVEL * ${forged}` },
    { id: FIRST + 10 + i, expression: `SOUL_LEVEL * ${injected}` },
  ]),
];
/**
 * Two rows for each part: ids 1 to 8 for strengthening and 11 to 18 for souls. The `$` before an
 * id is literal text, so the first row reads `1003:$2701` and `ATT:$2711`.
 */
const equipForge: EquipForgeRow[] = gains.flatMap(([forged, , injected], i) => [
  { id: i + 1, type: 1, equipPart: i + 1, cost: `${STONE}:$${FORGE_COST}`, prop: `${forged}:$${FIRST + i}` },
  {
    id: i + 11,
    type: 2,
    equipPart: i + 1,
    cost: `${SOUL_STONE}:$${SOUL_COST}`,
    prop: `${injected}:$${FIRST + 10 + i}`,
  },
]);

/** Masters of strengthening, gems and the saint cloth, with the total that a level takes. */
const strengthenMaster: StrengthenMasterRow[] = ([1, 3, 4] as const).flatMap((type) =>
  Array.from({ length: 10 }, (_, i) => ({
    id: type * 100 + i + 1,
    type,
    score: i + 1,
    level: { 1: 40, 3: 15, 4: 12 }[type] * (i + 1),
    cost: `${CRYSTAL}:${5 * (i + 1)}`,
    prop: `ATT:${120 * (i + 1)},DEF:${60 * (i + 1)},HP:${1500 * (i + 1)}`,
  })),
);

/**
 * Nodes in a chapter. Being a multiple of five, it lets every chapter end on a choice; another
 * number would shift the choices from chapter to chapter.
 */
const NODES = 15;
/** Every fifth node is a choice. */
export const equipSmelt: SoulNodeRow[] = Array.from({ length: 3 * NODES }, (_, at) => {
  // `at` counts from 0 through all three chapters: 14 is still in chapter 1, and 15 opens chapter
  // 2.
  const chapter = Math.floor(at / NODES) + 1;
  // Just four entries for a cycle of five: the missing fifth is what makes `??` below fall through
  // to `choice`. A fifth entry here would remove the choices.
  const plain = [`ATT:${40 * chapter}`, `HP:${500 * chapter}`, `DEF:${30 * chapter}`, `HIT:${20 * chapter}`];
  const choice = `ATT:${150 * chapter},DEF:${110 * chapter},HP:${1800 * chapter}`;
  // Node 20 has `at` 19 and chapter 2; 19 % 5 is 4, so it offers `ATT:300,DEF:220,HP:3600` and
  // needs level 160. `bgImage` is the start of the `jlds_2_dt*_jpg` picture names below.
  return {
    id: at + 1,
    chapter,
    level: 8 * (at + 1),
    prop: plain[at % 5] ?? choice,
    bgImage: `jlds_${chapter}_`,
  };
});

const gems = [
  ['攻击宝石', 'ATT', 60],
  ['生命宝石', 'HP', 700],
  ['防御宝石', 'DEF', 40],
  ['暴击宝石', 'CRIT', 24],
  ['增幅宝石', 'ATT', 20],
] as const;
const GEM_LEVELS = 8;
/**
 * The place of 增幅宝石 in `gems`, counted from 1; reordering that list means changing this too.
 */
const AMPLIFIER = 5;
/**
 * Type 1 at level 1 is 7101, and type 5 at level 8 is 7148. Levels must not pass 10: level 11 of
 * type 1 would be 7111, the first level of type 2.
 */
export const gemId = (type: number, level: number): number => 7090 + 10 * type + level;
const gemStone: GemStoneRow[] = gems.flatMap(([name, key, value], i) =>
  Array.from({ length: GEM_LEVELS }, (_, at) => {
    const [type, level] = [i + 1, at + 1];
    // Quality rises every second level: levels 1 and 2 give 2, level 3 gives 3 and level 8 gives
    // 5. Spreading `false` adds nothing, so the other types have no `addProp` key at all.
    return {
      id: gemId(type, level),
      name: `${level}级${name}`,
      type,
      icon: `bs_${type}`,
      quality: Math.min(6, 1 + Math.ceil(level / 2)),
      level,
      describe: '镶嵌在装备部位上，更换装备后依然有效',
      prop: `${key}:${value * level}`,
      ...(type === AMPLIFIER && { addProp: 300 * level }),
    };
  }),
);

/**
 * `join()` separates with commas, so the raw gem's choices read
 * `7101:1,7111:1,7121:1,7131:1,7141:1`.
 */
export const tables: Content['tables'] = {
  formula,
  equipForge,
  strengthenMaster,
  equipSmelt,
  gemStone,
  // A raw gem becomes one of the first level, of the kind that the player chooses.
  useItem: [{ id: 1300, useType: 0, open: 2, getParam: gems.map((_, i) => `${gemId(i + 1, 1)}:1`).join() }],
  onetouch: [
    { id: 1, openParam: 'LEVEL:60', desc: '60级开启一键强化，长按可连续强化' },
    { id: 2, openParam: 'LEVEL:70', desc: '70级开启一键精炼，长按可连续精炼' },
  ],
  item: [
    item(SOUL_STONE, '灵魂石', 'orb', 4, '为装备注入灵魂，精炼装备的材料', {
      access: '60',
      price: [{ key: 1, value: 10 }],
      useMenu: Module.soul,
    }),
  ],
};

export const texts = {
  k_1641: '强化',
  k_1645: '未镶嵌',
  k_1701: '精炼大师',
  k_2929: '其他宝石属性+{0}%',
  // What only this build says
  forgeTotalLevel: '{0}总等级  {1}',
  forgeChapter: '第{0}章',
  forgeChoose: '选择一项属性激活，重置后可以重新选择',
  forgeReset: '重置',
  forgeResetAsk: '重置后所有节点恢复为未激活，可以免费重新激活并选择属性。是否重置？',
  forgeNoNodes: '还没有激活任何节点',
  gemPut: '镶嵌',
  gemTake: '卸下',
  gemNone: '暂无可镶嵌的宝石',
  gemAttack: '攻击宝石',
  gemLife: '生命宝石',
  gemDefence: '防御宝石',
  gemCritical: '暴击宝石',
  gemAmplifier: '增幅宝石',
} as const;

/**
 * `bs_1_png` to `bs_5_png` answer to the `icon` of the gem rows, so a new gem type needs a picture
 * here.
 */
export const pictures: Content['pictures'] = {
  dz_qh_btn_sy_png: { shows: ['armour', 'amber', 'gold'] },
  xz_icn_syht_png: { shows: ['armour', 'amber', 'gold'] },
  xz_title_syht_png: { text: '圣衣护体' },
  dz_qh_btn_jl_png: { shows: ['flame', 'violet', 'violet'] },
  jlds_btn_cz_png: { w: 66, h: 66, shows: ['refresh', 'amber', 'azure'] },
  jlds_icn_dian_png: { shows: ['orb', 'blue', 'azure'] },
  jlds_panel_dqzbzdj_png: { text: '装备精炼总等级' },
  kongsx_png: { shows: ['question', 'violet', 'violet'] },
  'jlds_1_dt*_jpg': { place: 'stars', veil: 0.3, w: 400, h: 434 },
  'jlds_2_dt*_jpg': { place: 'moon', veil: 0.5, w: 400, h: 434 },
  'jlds_3_dt*_jpg': { place: 'ember', veil: 0.5, w: 400, h: 434 },
  bs_yxq_png: { text: '已镶嵌' },
  dz_bg_smithy_jpg: { place: 'forge', veil: 0.62 },
  module_title_3_png: { text: '锻 造' },
  module_title_27_png: { text: '强 化' },
  module_title_28_png: { text: '宝 石' },
  module_title_29_png: { text: '精 炼' },
  btn_fun_3_png: { shows: ['hammer', 'amber', 'azure'] },
  btn_fun_27_png: { shows: ['ingot', 'blue', 'azure'] },
  btn_fun_28_png: { shows: ['gem', 'rose', 'rose'] },
  btn_fun_29_png: { shows: ['flame', 'violet', 'violet'] },
  dz_qh_btn_qh_png: { shows: ['hammer', 'amber', 'azure'] },
  dz_qh_btn_bs_png: { shows: ['gem', 'violet', 'violet'] },
  bs_1_png: { shows: ['gem', 'red', 'ruby'] },
  bs_2_png: { shows: ['gem', 'green', 'green'] },
  bs_3_png: { shows: ['gem', 'blue', 'azure'] },
  bs_4_png: { shows: ['gem', 'amber', 'amber'] },
  bs_5_png: { shows: ['diamond', 'violet', 'violet'] },
};

export const openings: Content['openings'] = {
  GemMasterView: [1],
  'GemMasterView cloth': { params: [4] },
  'GemInlayView inlaid': { steps: ['lstSlot.0'] },
  SoulMasterSkillView: [5],
  'SoulMasterView drawn': { steps: [2500] },
};
