/*
 * Holds the words, refusal messages and pictures of the relic views, and the states in which they
 * are opened. The ids in `Refusal` key the rows of `sysMSG`, so a refusal and its message can't
 * drift apart. Names of pictures are derived from `samples`, and `owning` builds the message that
 * tells which relics the player has.
 */
import type { RelicInfo } from '#protocol/relic';
import type { Content, Messages } from '../Content.ts';
import { samples } from './relicTables.ts';
import { green } from '../world/colours.ts';

/**
 * Used for both the refusal and the text `relicInactive`, which thus stay the same.
 */
const NOT_OWNED = '请先激活该圣物';
export const Refusal = { notOwned: 81_201, atTop: 81_202, notMet: 81_203, short: 81_204 } as const;

export const tables: Content['tables'] = {
  sysMSG: [
    { id: Refusal.notOwned, type: 6, des: NOT_OWNED },
    { id: Refusal.atTop, type: 6, des: '已提升至上限' },
    { id: Refusal.notMet, type: 6, des: '尚未达成激活条件' },
    { id: Refusal.short, type: 6, des: '材料不足' },
  ],
};

export const texts = {
  k_1107: '被动技能',
  k_1108: `全部部件达到${green('{0}级')}后激活`,
  k_1109: "全部部件达到{0}级后升级<font color='{3}'>（{1}/{2}）</font>",
  k_1111: '已满星',
  k_1112: '宝石总等级',
  k_1113: '注灵总等级',
  k_1114: '角色战力',
  k_1116: '幻翼战力',
  k_1117: '创角天数',
  k_1118: '职业阶数',
  k_1119: '通关关卡',
  k_1120: '{0}天',
  k_1121: '{0}层',
  k_1623: `最高可升至${green('{0}星')}`,
  k_1719: '星',
  k_1786: `当前等级上限${green('{0}级')}，升至{1}星后提升至${green('{2}级')}`,
  k_1787: `等级上限${green('{0}级')}`,
  k_2041: '增益效果',
  k_2226: `附魔达到${green('{0}阶')}后激活`,
  k_2227: `附魔达到${green('{0}阶')}后升级`,
  k_2229: '附魔',
  k_2238: `已装配技能${green('{0}')}`,
  k_2560: 'VIP{0}',
  k_2875: '卸下',
  k_2876: '装配',
  k_2877: '该圣物的技能尚未激活',
  relicInactive: NOT_OWNED,
} as const;

const QUALITIES = ['普通', '优秀', '精良', '史诗', '传说', '神话'];

/**
 * Numbers in the generated names start at 1 and follow the order of `QUALITIES` and `samples`. The
 * literal 0 before them suits one digit, so a tenth entry would become `010`. The `sw_tips_des`
 * names match the `image` of the relic rows.
 */
export const pictures: Content['pictures'] = {
  module_title_12_png: { text: '圣 物' },
  sw_bg_jpg: { place: 'temple', veil: 0.45 },
  xysw_bg_jpg: { place: 'stars', veil: 0.2 },
  'sw_icn_relic_*_png': { thing: 'relic' },
  sw_btn_swsx_png: { shows: ['star', 'amber', 'gold'] },
  sw_icn_fmjj_png: { shows: ['hammer', 'violet', 'violet'] },
  sw_icn_01_png: { shows: ['heart', 'rose', 'rose'] },
  sw_icn_02_png: { shows: ['shield', 'blue', 'azure'] },
  sw_icn_03_png: { shows: ['sword', 'red', 'ruby'] },
  sw_txt_wjh_png: { text: '未激活', w: 72, h: 26 },
  pt_icn_jh_png: { text: '＋', w: 40, h: 40 },
  ...Object.fromEntries(QUALITIES.map((text, i) => [`icn_bq_0${i + 1}_png`, { text, quality: i + 1 }])),
  sw_txt_ymj_png: { text: '已满阶' },
  ...Object.fromEntries(
    samples.flatMap(({ name, rare }, i) => [
      [`sw_tips_name0${i + 1}_png`, { text: name }],
      [
        `sw_tips_des0${i + 1}_png`,
        { text: rare ? '稀有圣物 · 可附魔' : '激活后永久提升属性', w: 300, h: 36 },
      ],
    ]),
  ),
};

/**
 * Fills in zeros for what the caller leaves out: `owning({ id: 7, advanceLevel: 1 })` has level 0
 * and star 0. Without arguments, `relics` is an empty list, not null.
 */
const owning = (...relics: (Partial<RelicInfo> & { id: number })[]): Messages => ({
  n_2111: {
    relics: relics.map((own) => ({ level: 0, star: 0, advanceLevel: 0, advanceSkills: null, ...own })),
    parts: null,
    fightId: 0,
  },
});

/**
 * The ids are written out and must follow the formulas in `relicTables.ts`: 12,111 is the first
 * part of relic 1, 12,134 the fourth of relic 3, and 12,013 the item of relic 3. Advance level 12
 * is the top one.
 */
export const openings: Content['openings'] = {
  RelicMainView: [1],
  'RelicMainView conditions': { params: [6] },
  'RelicMainView cost': { params: [5] },
  'RelicMainView rare': { params: [7] },
  'RelicMainView rare ready': { params: [8], before: owning({ id: 7, advanceLevel: 1 }) },
  'RelicMainView rare locked': { params: [8], before: owning() },
  'RelicMainView totals': { steps: ['combatView.btnDetail'] },
  'ItemActView relic': { params: [{ id: 4, level: 1 }, 2] },
  RelicStarUpView: [1],
  RelicPartLvlUpView: [{ id: 1, partId: 12_111 }],
  'RelicPartLvlUpView inactive': { params: [{ id: 3, partId: 12_134 }] },
  RelicItemSkillView: [{ type: 1, skillId: 12_101, level: 2, isActive: true, curNum: 1, allNum: 4 }],
  'RelicItemSkillView inactive': {
    params: [{ type: 3, skillId: 12_108, level: 0, isActive: false, relicId: 8 }],
  },
  RelicItemTipsView: [{ id: 12_013 }],
  RelicPropView: ['圣物总属性', { num: 0, allPros: [], specialStr: [] }],
  RareRelicSuitView: [7, 1],
  RareRelicFumoView: [7],
  'RareRelicFumoView full': { before: owning({ id: 7, advanceLevel: 12 }) },
};
