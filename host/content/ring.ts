/*
 * Builds the tables of two rings, the wraiths that go with them, the eye's steps and two passive
 * skills, then the words, pictures and staged states of their views. Rings grow by formulas, which
 * their rows name with `$` and an id, while wraiths have a row for each level. The openings reuse
 * the item rows from `tables`, so that constant has to come before them.
 */
import { BuffType, PassiveType } from '#battle/passive/types';
import type { BuffRow, PassiveRow } from '#battle/skill/rows';
import type { JewelryRow, RingRow, RingWraithRow } from '#module/ring/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

const HEART = 1011;
/**
 * Exported, and also written to row 1701 of `common`, so both hold the same cost.
 */
export const EYE_COST = '1201:1';
/** The item of wraith 1; the others follow. */
const WRAITH_ITEM = 1221;

/**
 * Type 0 refers to the formulas with `BREAK_LV`, type 1 to those with `GUARD_LV`. Hit and crit
 * share formula 5503 and so stay equal.
 */
const ring: RingRow[] = [
  { id: 1, type: 0, cost: `${HEART}:$5501`, prop: 'ATT:$5502,HIT:$5503,CRIT:$5503' },
  { id: 2, type: 1, cost: `${HEART}:$5511`, prop: 'DEF:$5512,HP:$5513,TOUGH:$5514' },
];
/**
 * At level 5 the first ring costs 1 + floor(5 / 2) = 3 and gives 450 attack.
 */
const formula = [
  { id: 5501, expression: '1 + floor(BREAK_LV / 2)' },
  { id: 5502, expression: 'BREAK_LV * 90' },
  { id: 5503, expression: 'BREAK_LV * 24' },
  { id: 5511, expression: '1 + floor(GUARD_LV / 2)' },
  { id: 5512, expression: 'GUARD_LV * 45' },
  { id: 5513, expression: 'GUARD_LV * 650' },
  { id: 5514, expression: 'GUARD_LV * 24' },
];

/**
 * A wraith's position gives its type, its item and its picture numbers, so new ones belong at the
 * end.
 */
const wraiths = [
  {
    name: '烈焰戒灵',
    shows: ['flame', 'red', 'ruby'],
    glyph: 'flame',
    gives: 'CRIT',
    desc: '沉睡在熔岩深处，以怒火淬炼魔戒。',
  },
  {
    name: '寒霜戒灵',
    shows: ['crystal', 'blue', 'azure'],
    glyph: 'crystal',
    gives: 'TOUGH',
    desc: '诞生于万年冰川，以寒霜守护主人。',
  },
  {
    name: '疾风戒灵',
    shows: ['leaf', 'green', 'green'],
    glyph: 'leaf',
    gives: 'DODGE',
    desc: '穿行于林海之间，来去无踪。',
  },
  {
    name: '雷鸣戒灵',
    shows: ['bolt', 'violet', 'violet'],
    glyph: 'star',
    gives: 'HIT',
    desc: '乘雷云而来，从不错失目标。',
  },
] as const;
const WRAITH_LEVELS = 10;

/**
 * Two rings, four wraiths and ten levels make 80 rows. Level 3 of wraith 2 has the id 203 for ring
 * type 0 and 1203 for type 1. Both rings use the same item for a wraith, so they compete for it.
 */
const ringWraith = ring.flatMap(({ type: ringType }) =>
  wraiths.flatMap(({ gives, desc }, i) =>
    Array.from({ length: WRAITH_LEVELS }, (_, at): RingWraithRow => {
      // `limit` uses the index and the other amounts use the level: level 1 has limit 1, level 10
      // has 1 + 9 * 4 = 37.
      const level = at + 1;
      return {
        id: ringType * 1000 + (i + 1) * 100 + level,
        ring: ringType,
        type: i + 1,
        level,
        limit: 1 + at * 4,
        prop: `${ringType ? `HP:${1200 * level}` : `ATT:${120 * level}`},${gives}:${40 * level}`,
        exProp: `RING:${50 * level}`,
        cost: `${WRAITH_ITEM + i}:${level}`,
        desc,
      };
    }),
  ),
);

/**
 * The eye's steps, by the experience of one day. Almost 70,000 come from daily tasks, the rest from field and quest.
 */
const jewelry = [1, 2, 4, 6, 8, 10, 13, 16].map((tenThousands, i): JewelryRow => ({
  id: i + 1,
  type: 1,
  param: tenThousands * 10_000,
  prop: `${i % 2 ? 'DEF' : 'ATT'}:${60 * (i + 1)},HP:${900 * (i + 1)}`,
}));

/**
 * Makes the single level of a skill; 3601 becomes the row 360,101. The type of `row` keeps callers
 * from replacing the ids or the icon.
 */
const passive = (
  skillId: number,
  row: Pick<PassiveRow, 'name' | 'desc' | 'cd' | 'type' | 'param'>,
): PassiveRow => ({
  id: skillId * 100 + 1,
  skillId,
  skillLevel: 1,
  icon: `skilIcon_${skillId}`,
  ...row,
});
/**
 * The first number in `param` is the id of a row in `buff`. Chance, damage and duration are plain
 * text in `desc`, so they don't follow when `param` or the buff changes.
 */
const passiveskill = [
  passive(3601, {
    name: '破坏之力',
    desc: "攻击时有<font color='#6eb84a'>20%</font>几率撕裂目标，额外造成120%攻击力的伤害",
    cd: 12_000,
    type: PassiveType.strike,
    param: '3601,2000',
  }),
  passive(3602, {
    name: '守护之力',
    desc: "受到攻击时有<font color='#6eb84a'>20%</font>几率获得吸收200%攻击力伤害的护盾，持续3秒",
    cd: 15_000,
    type: PassiveType.struck,
    param: '3602,2000',
  }),
];
/**
 * Ids equal those of the skills, which name them in `param`.
 */
const buff: BuffRow[] = [
  { id: 3601, name: '破坏之力', buffType: BuffType.damage, rateParam: 12_000, time: 3000, showId: 195 },
  { id: 3602, name: '守护之力', buffType: BuffType.absorb, rateParam: 20_000, time: 3000, showId: 196 },
];

/**
 * `satisfies` checks the shape but keeps the exact type, so `tables.item[0]` can be read below
 * without a cast to the row's type.
 */
export const tables = {
  ring,
  ringWraith,
  jewelry,
  formula,
  passiveskill,
  buff,
  item: wraiths.map(({ name, glyph }, i) =>
    item(WRAITH_ITEM + i, name, glyph, 5, `激活或提升魔戒的${name}`, { access: '115' }),
  ),
  common: [
    { id: 1621, value: '5' },
    { id: 1701, value: EYE_COST },
  ],
  sysMSG: [
    {
      id: 80_002,
      type: 1,
      des: "当前最高可升至<font color='#6eb84a'>{0}级</font>&{1}达到<font color='#6eb84a'>{0}级</font>后提升上限",
    },
  ],
} satisfies Content['tables'];

export const texts = {
  k_569: "{0}{1}达到<font color='#6eb84a'>{2}级</font>",
  k_570: "{0}{1}个星座达到<font color='#6eb84a'>{2}级</font>",
  k_1123: "{0}达到<font color='{1}'>{2}级</font>激活",
  k_1781: "魔戒属性加成 <font color='#6eb84a'>+{0}%</font>",
  k_2658: '效率提升',
  ringBonus: '魔戒加成',
} as const;

/**
 * The names made from `wraiths` count from 1, as the wraiths' types do.
 */
export const pictures: Content['pictures'] = {
  jzxt_bg_jz_png: { place: 'temple', veil: 0.45 },
  jzxt_bg_yanshi_png: { place: 'arena', veil: 0.2 },
  tqzy_bg_xk_png: { place: 'stars' },
  'jz_panel_bg*_png': { place: ['ember', 'snow', 'meadow', 'moon'], veil: 0.3, w: 468, h: 250 },
  js_icn_mfjz_png: { place: 'stars', veil: 0.3, w: 88, h: 88 },
  js_icn_ffjz_png: { place: 'library', veil: 0.45, w: 88, h: 88 },
  jzxt_icn_phjz01_png: { shows: ['ring', 'red', 'ruby'] },
  jzxt_icn_shjz01_png: { shows: ['ring', 'blue', 'azure'] },
  jzxt_btn_tqzy_png: { shows: ['orb', 'violet', 'violet'] },
  gq_bn_xlts_png: { shows: ['arrow', 'green', 'green'] },
  skilIcon_3601_png: { shows: ['hammer', 'red', 'ruby'] },
  skilIcon_3602_png: { shows: ['shield', 'blue', 'azure'] },
  main_txt_14hmxc_png: { text: '毁灭星辰' },
  main_txt_15qbjj_png: { text: '情比金坚' },
  ...Object.fromEntries(
    wraiths.flatMap(({ name, shows }, i) => [
      [`jz_btn_${i + 1}_png`, { shows }],
      [`jz_txt_${i + 1}_png`, { text: name }],
    ]),
  ),
};

/**
 * A state in which nothing has been unlocked or gained; the openings spread it and replace single
 * fields.
 */
const rings = {
  runeLv: 0,
  guardLv: 0,
  isActivePendant: 0,
  pendantRewardList: [],
  todayAddExp: 0,
  isActiveBook: 0,
  bookRewardList: [],
};
/**
 * The item of the first wraith, 1221.
 */
const wraithItem = tables.item[0]!;

/**
 * `RingWarithsView top` uses `WRAITH_LEVELS`, so it stays at the last row when the number of
 * levels changes. In `RingEyeView open`, 60,000 is exactly the `param` of the fourth step, while
 * the reward list holds 1 and 2.
 */
export const openings: Content['openings'] = {
  RingWarithsView: [0, 1],
  RingAlertView: [{ skillId: 3601, level: 1, type: 7 }],
  RingSkillTipsView: [
    {
      id: wraithItem.id,
      type: wraithItem.itemType,
      count: 3,
      cfg: wraithItem,
      showLv: true,
      showName: true,
      showCount: true,
      eff: true,
    },
    1,
  ],
  'RingView new': { params: [1], before: { n_4601: rings, n_4612: { infos: null } } },
  'RingWarithsView top': {
    params: [1, 2],
    before: { n_4612: { infos: [{ ringType: 1, type: 2, level: WRAITH_LEVELS }] } },
  },
  'RingAlertView guard': { params: [{ skillId: 3602, level: 0, type: 7 }], before: { n_4601: rings } },
  'RingEyeView shut': { before: { n_4601: rings } },
  'RingEyeView open': {
    before: { n_4601: { ...rings, isActivePendant: 1, pendantRewardList: [1, 2] } },
    steps: [{ n_4606: { todayAddExp: 60_000 } }],
  },
};
