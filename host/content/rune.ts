/*
 * Generates the rune tables from a short list of types and a list of qualities, so that ids, icons
 * and amounts follow from position. A rune row holds no amounts that depend on its level: it
 * points with `$id` at a row of `formula`, whose expression is written in terms of `RUNE_LV`. The
 * core rows in `runeUp` likewise point at skill levels that `skillLevels` creates. Pictures and
 * openings reuse the same constants and rows, so a change to a list reaches them too.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { ResonanceRow, RuneCfg, RuneUpRow } from '#module/rune/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { type PassiveEffect, passiveEffect } from '../world/passiveEffects.ts';

const [DUST, ESSENCE] = [1017, 1231];
/**
 * Five consecutive values keep `quality % 5` in `runeId` distinct. Adding a 7 would give its runes
 * the ids of quality 2.
 */
const QUALITIES = [2, 3, 4, 5, 6];

/** The types: name and attributes. */
const types = [
  ['烈焰', 'ATT', 'CRIT'],
  ['磐石', 'DEF', 'TOUGH'],
  ['生机', 'HP', 'DEF'],
  ['鹰眼', 'HIT', 'ATT'],
  ['疾风', 'DODGE', 'HP'],
  ['狂怒', 'CRIT', 'HIT'],
  ['坚韧', 'TOUGH', 'HP'],
  ['力量', 'ATT', 'HP'],
  ['守护', 'DEF', 'DODGE'],
  ['星辰', 'ATT', 'DEF'],
] as const;

/** The first type's orange rune is 7001; from 7101 on the ids are those of gems. */
export const runeId = (type: number, quality: number): number => 7000 + (quality % 5) * 20 + type;

/**
 * The numbers are positions in the list of expressions below, so both must keep the same order.
 */
const Amount = { cost: 0, dust: 1, first: 2, second: 3, life: 4, part: 5 } as const;
/**
 * The amount takes the last digit, so there is room for ten per quality: quality 5 with
 * `Amount.part` gives 7055.
 */
const formulaId = (quality: number, amount: number): number => 7000 + quality * 10 + amount;
/**
 * The second expression is quality squared plus the sum of the first one over all lower levels.
 * For quality 4 at level 3 that is 16 + 2 * 7 = 30, where 14 is the cost of levels 1 and 2 (6 +
 * 8). Change `cost` and `dust` together, or splitting no longer returns what the upgrades took.
 */
const formula = QUALITIES.flatMap((q) =>
  [
    `${q} + RUNE_LV * 2`,
    `${q * q} + (RUNE_LV - 1) * (RUNE_LV + ${q})`,
    `${q * 24} + RUNE_LV * ${q * 9}`,
    `${q * 4} + RUNE_LV * ${q + 1}`,
    `${q * 200} + RUNE_LV * ${q * 70}`,
    `${q * 20} + RUNE_LV * 10`,
  ].map((expression, amount) => ({ id: formulaId(q, amount), expression })),
);

/**
 * The position of a type sets its `type`, id and icon, so new types belong at the end. Splitting
 * yields essence from quality 4 on, one to three pieces. Only qualities 5 and 6 get
 * `equipAddition`, whose part runs from 1 to 8 and wraps, so types 9 and 10 share parts 1 and 2.
 */
const rune = types.flatMap(([name, ...keys], i) =>
  QUALITIES.map((quality): RuneCfg => {
    const of = (amount: number): string => `$${formulaId(quality, amount)}`;
    // HP has its own, larger formula wherever it stands; other attributes take `first` or `second`
    // by position. The third type at quality 5 thus gets `HP:$7054,DEF:$7053`.
    const props = keys.map((key, at) => `${key}:${of(key === 'HP' ? Amount.life : Amount.first + at)}`);
    return {
      id: runeId(i + 1, quality),
      name: `${name}符文`,
      type: i + 1,
      quality,
      icon: `fw_icn_${i + 1}`,
      describe: '',
      maxLevel: quality * 10,
      cost: `${DUST}:${of(Amount.cost)}`,
      prop: props.join(','),
      split: `${DUST}:${of(Amount.dust)}${quality >= 4 ? `,${ESSENCE}:${quality - 3}` : ''}`,
      ...(quality >= 5 && { equipAddition: `${(i % 8) + 1}:${of(Amount.part)}` }),
    };
  }),
);

/**
 * Nine rows, three steps for each colour. The middle step gives DEF instead of ATT: six orange
 * runes give `DEF:1200,HP:14400`. Red is the highest quality, so its text omits "or above".
 */
const runeResonance = ['紫色', '橙色', '红色'].flatMap((colour, i) =>
  [3, 6, 9].map((openNum, step): ResonanceRow => ({
    id: i * 3 + step + 1,
    quality: i + 4,
    openNum,
    prop: `${step === 1 ? 'DEF' : 'ATT'}:${100 * openNum * (i + 1)},HP:${1200 * openNum * (i + 1)}`,
    des: `镶嵌${openNum}个${colour}${i < 2 ? '及以上' : ''}符文`,
  })),
);

const [SURGE, SHELTER] = [3611, 3612];
const CORE_LEVELS = 10;
/**
 * Over ten levels the first skill reaches level 3 and the second level 2, just as many as
 * `skillLevels` creates below. The second one stands at 0 until core level 5. Raising
 * `CORE_LEVELS` to 13 would ask for a fourth level of the first skill, which needs a row.
 */
const runeUp = Array.from({ length: CORE_LEVELS }, (_, i): RuneUpRow => {
  const id = i + 1;
  return {
    id,
    prop: `ATT:${200 * id},DEF:${100 * id},HP:${3000 * id}`,
    runeUp: `ATT:${150 * id},DEF:${150 * id},HP:${200 * id}`,
    skillId: `${SURGE}:${Math.ceil(id / 4)},${SHELTER}:${Math.floor(id / 5)}`,
    levelUp: 2 * id,
    cost: `${ESSENCE}:${5 * id}`,
  };
});
/**
 * The level takes the last two digits of the id, as in 361101, and the strength grows by 3 per
 * level.
 */
const skillLevels = (skillId: number, name: string, count: number, effect: PassiveEffect): PassiveRow[] =>
  Array.from({ length: count }, (_, i) => ({
    id: skillId * 100 + i + 1,
    skillId,
    skillLevel: i + 1,
    name,
    icon: `skilIcon_${skillId}`,
    ...passiveEffect(effect, 3 * (i + 1)),
  }));

export const tables = {
  rune,
  runeUp,
  runeResonance,
  formula,
  passiveskill: [
    ...skillLevels(SURGE, '符能涌动', 3, 'damageToMonsters'),
    ...skillLevels(SHELTER, '符能护体', 2, 'guardFromMonsters'),
  ],
  item: [
    item(ESSENCE, '符文精粹', 'crystal', 5, '分解紫色及以上的符文获得，可提升符文之心', {
      access: '108',
      useMenu: Module.runeCore,
    }),
  ],
  rule: [
    {
      id: Module.rune,
      moduleId: Module.rune,
      desc: `1、通关<font color='#fce09d'>符文之塔</font>可以开启更多槽位，同类型的符文只能镶嵌一个。
2、消耗符文之尘可以升级符文，分解多余的符文可以获得符文之尘。
3、镶嵌足够数量的高品质符文，可以激活<font color='#fce09d'>符文共鸣</font>。
4、提升<font color='#fce09d'>符文之心</font>可以加成符文的属性，并提高符文的等级上限。`,
    },
  ],
} satisfies Content['tables'];

/**
 * The generated keys are the `icon` names of the rows with `_png` added, so both sides must change
 * together.
 */
export const pictures: Content['pictures'] = {
  btn_fun_6_png: { shows: ['rune', 'teal', 'teal'] },
  fw_bg_jpg: { place: 'tower', veil: 0.62 },
  fwzx_bg_xk_png: { place: 'stars', veil: 0.2 },
  fwzx_icn_fwzx_png: { shows: ['crystal', 'teal', 'teal'] },
  fwzx_txt_ymj_png: { text: '已满阶' },
  fw_btn_fwgm_png: { shows: ['star', 'violet', 'gold'] },
  fw_btn_fwfj_png: { shows: ['hammer', 'blue', 'azure'] },
  fwqz_btn_fwyj_png: { shows: ['anvil', 'amber', 'amber'] },
  fw_btn_wjgm_png: { shows: ['rune', 'violet', 'violet'] },
  fw_btn_dzgm_png: { shows: ['rune', 'amber', 'amber'] },
  fw_btn_szgm_png: { shows: ['rune', 'red', 'ruby'] },
  [`skilIcon_${SURGE}_png`]: { shows: ['bolt', 'teal', 'teal'] },
  [`skilIcon_${SHELTER}_png`]: { shows: ['shield', 'violet', 'violet'] },
  ...Object.fromEntries(types.map((_, i) => [`fw_icn_${i + 1}_png`, { thing: 'rune', w: 76, h: 76 }])),
};

/**
 * Rows 0 and 3 of the resonances are the first steps of purple and orange; the indexes rely on
 * three steps per colour.
 */
export const openings: Content['openings'] = {
  ReplaceView: [1],
  ResonanceTipsView: [[runeResonance[0], runeResonance[3]]],
  'RuneView open': { steps: [1800] },
  'RuneView empty': { before: { n_2021: { slots: null } }, steps: [1800] },
  'ReplaceView chosen': { params: [6], steps: ['lstRune.1'] },
  'RuneResolveView ticked': { steps: ['select2', 'select4', 100] },
  'RuneUpView top': { before: { n_2010: { heartLv: CORE_LEVELS } } },
};
