/*
 * Gathers what a new player is offered: goddesses and equipment to choose from, a timed gift, and
 * cards that announce newly opened modules. The offers are exported as constants and also written
 * into the settings table as strings, so importers and table readers get the same values. Banner
 * pictures are generated from words, and the sample openings reuse the ids defined here.
 */
import { Module } from '#core/jumps/modules';
import { CardType, type ModuleOpenRow } from '#module/novice/tables';
import type { Content } from '../Content.ts';
import { blessings } from './goddess.ts';

/**
 * An id added here also needs lines under the same id in `introductions`; without them its
 * pictures are simply not generated, and no error tells of it.
 */
export const OFFERED_GODDESSES = [1, 7, 9];
/** The weapon and the clothes of which a new player can choose one. */
export const OFFERED_EQUIPS = [200_131, 200_132];
/** The pact of a goddess, for players who reach this level within this time. */
export const GIFT = { seconds: 3 * 86_400, level: 20, diamonds: '1:100', pact: 3311, goddessId: 11 } as const;

/**
 * The second place is the module whose button the card belongs to. It equals the first except for
 * the wings, which are found in the character's view, as their text says.
 */
const cards: readonly (readonly [menuId: number, mainUI: number, desc: string, icon?: string])[] = [
  [Module.goddesses, Module.goddesses, '培养女神，让她们与你并肩作战'],
  [Module.summon, Module.summon, '召唤更多女神加入你的队伍', 'main_btn_nszh_png'],
  [Module.forge, Module.forge, '强化装备，大幅提升战斗力'],
  [Module.wing, Module.role, '羽翼已经觉醒，可以在角色界面培养'],
  [Module.growthGoals, Module.growthGoals, '完成成长目标，领取丰厚奖励'],
  [Module.city, Module.city, '前往主城，结识其他冒险者'],
  [Module.collection, Module.collection, '收集图鉴与圣物，获得永久属性', 'main_btn_tj_png'],
];
/**
 * Ids come from the order of the cards, so new ones belong at the end. Without a picture name,
 * `res` is the number of the module.
 */
const moduleOpen = cards.map(([menuId, mainUI, desc, icon], i): ModuleOpenRow => ({
  id: i + 1,
  type: CardType.module,
  menuId,
  res: icon ?? menuId,
  desc,
  mainUI,
}));

/**
 * These rows have a name and no opening condition, unlike those in `host/content/menu.ts`.
 */
const names = {
  [Module.chooseGoddess]: '选择女神',
  [Module.firstContract]: '女神契约',
  [Module.chooseEquipment]: '选择装备',
  [Module.firstWing]: '圣辉之翼',
  [Module.goddessHealing]: '女神治疗',
  [Module.goddessFavour]: '女神好感',
};

/**
 * `Object.entries` yields keys as strings, so the ids are turned back into numbers. The settings
 * are joined from the constants: row 2052 becomes "259200", three days in seconds, and row 2054
 * becomes "1:100,3311:1", the diamonds plus one pact.
 */
export const tables: Content['tables'] = {
  moduleOpen,
  menu: Object.entries(names).map(([id, name]) => ({ id: Number(id), name })),
  common: [
    { id: 221, value: OFFERED_EQUIPS.join(',') },
    { id: 2002, value: OFFERED_GODDESSES.join(',') },
    { id: 2052, value: String(GIFT.seconds) },
    { id: 2053, value: `LEVEL:${GIFT.level}` },
    { id: 2054, value: `${GIFT.diamonds},${GIFT.pact}:1` },
  ],
};

/**
 * `k_302` adds the s itself, so its argument is a bare number of seconds.
 */
export const texts = {
  k_302: '领取({0})s',
  k_1201: "<font color='#fce09d'>技能效果：</font>",
  k_1202: '你已经选择过女神了',
  k_1910: '{0}后可领取',
  k_1911: '{0}达到{2}',
  k_2285: "<font color='#9cf05a'><u>查看属性详情</u></font>",
  noviceWingLater: '{0}后即可领取',
} as const;

/**
 * Keyed by goddess id. The place of a line becomes the last number in its picture's name, so the
 * order of the lines is the order of the pictures.
 */
const introductions: Readonly<Record<number, readonly string[]>> = {
  1: ['执掌不灭的圣火', '以烈焰焚尽前方之敌'],
  7: ['来自极北的冰原', '以寒霜守护身边之人'],
  9: ['行于雷云之上', '以疾电贯穿一切阻碍'],
};
/** The four pictures of a banner's words. */
const letters = (prefix: string, words: string) =>
  [...words].map((text, i) => [`${prefix}${i + 1}_png`, { text, w: 76, h: 76 }] as const);

/**
 * The generated entries come last and would replace a key of the same name above. `letters` counts
 * from 1 after the prefix, so 命 is xsyd_sfjn_txt_mingyun01_png and 福 ends in 04. For the
 * introductions, goddess 7 and her second line give xsyd_xzzy_txt_js_7_2_png.
 */
export const pictures: Content['pictures'] = {
  xsns_bg_01_png: { place: 'moon', veil: 0.15, framed: true },
  xshy_bg_01_png: { place: 'stars', framed: true },
  xgnkq_bg_01_png: { place: 'board', veil: 0.6, framed: true },
  xsyd_qdqy_panel_png: { place: 'temple', veil: 0.5, framed: true },
  xsyd_xzzy_title_png: { text: '选择守护女神' },
  xsyd_xzzy_txt_mz_wd_png: { text: '电光女神' },
  xsyd_qdqy_title_ywdqdqy_png: { text: '与电光女神签订契约' },
  xsyd_bosscx_boss_png: { thing: 'boss', number: 901, w: 451, h: 451 },
  xsyd_bosscx_boss2_png: { thing: 'boss', number: 901, w: 451, h: 451 },
  xsyd_bosscx_sgyl_png: { text: '赤角魔将 · 来袭' },
  xsyd_bosscx_sgnwzy_png: { text: '魔将现身 · 决战' },
  xsns_txt_xc1_png: { text: '限时赠送 · 神话女神' },
  xgnkq_title_png: { text: '新功能开启' },
  txt_dzyl_png: { text: '大招预览' },
  btn_fun_20_png: { shows: ['crown', 'rose', 'gold'] },
  txt_djjs_png: { text: '点击解锁' },
  main_txt_01bsns_png: { text: '女神好感' },
  mingyunvsheng_png: { shows: ['star', 'violet', 'gold'] },
  bingshuang_png: { shows: ['crystal', 'blue', 'azure'] },
  btn_fun_181_png: { shows: ['gift', 'rose', 'rose'] },
  ...Object.fromEntries([
    ...letters('xsyd_sfjn_txt_mingyun0', '命运祝福'),
    ...blessings.flatMap(({ prefix, words }) => letters(prefix, words)),
    ...Object.entries(introductions).flatMap(([id, lines]) =>
      lines.map((text, i) => [`xsyd_xzzy_txt_js_${id}_${i + 1}_png`, { text }] as const),
    ),
  ]),
};

/**
 * Shared by the three openings with flying icons, so they have the same target.
 */
const ROLE_TAB = 'zev.MainBottomView:tabBtn:TabItem1';
/**
 * Goddess 7 is the one whose introduction speaks of the icy north, hence the variants called
 * "frost".
 */
const hasGoddess = { n_1307: { goddessId: 7, fromNpc: 0 } };

/**
 * The "frost" variants need their message `before` the view opens, while the other entries work
 * with parameters alone. The flying icon's picture is one of those described above.
 */
export const openings: Content['openings'] = {
  'QiYueView frost': { before: hasGoddess },
  'MainGodActView frost': { before: hasGoddess },
  'BossAlertView second': { params: [true] },
  PortNewOpenView: [20, CardType.module],
  FlyFunIconView: ['btn_fun_181_png', ROLE_TAB, '30分钟后即可领取'],
  FlyFunIcon1View: ['btn_fun_181_png', ROLE_TAB],
  WingFlyView: ['xshy_txt_shzy_png', ROLE_TAB, '30分钟后即可领取'],
  NewSkilleView: [1002],
};
