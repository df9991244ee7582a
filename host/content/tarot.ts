/*
 * Generates the tarot cards, their level formulas and the set bonuses from two small lists, the
 * grades and the types. Cards refer to formulas by id and sets refer to their skills by id, so
 * both ends of a reference are computed from the same numbers. A new grade or type therefore
 * extends several tables at once. The dust and the card ids are exported for use as rewards
 * elsewhere.
 */
import { Module } from '#core/jumps/modules';
import type { GoddessTarotRow } from '#module/tarot/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

export const TAROT_DUST = 3361;
/**
 * Joins the dust to its effect: the item's `useType` and the id of the `useItem` row have to be
 * the same.
 */
const EXP_USE = 1008;
const GODDESS_ITEM = 3;
const SLOTS = [1, 2, 3, 4];
const GRADES = { 2: '启示', 3: '低语', 4: '共鸣', 5: '命运', 6: '永恒' };
/**
 * Integer keys come out in ascending order but as strings, hence the conversion; the result is 2
 * to 6.
 */
const qualities = Object.keys(GRADES).map(Number) as (keyof typeof GRADES)[];

/**
 * The types of sets: name, emblem, the attribute that the set raises, and for each slot the card with the number of its
 * picture.
 */
const TYPES = [
  ['晨曦', 'sun', '攻击', 'ATT', { 太阳: 19, 皇帝: 4, 正义: 11, 审判: 20 }],
  ['月影', 'moon', '生命', 'HP', { 月亮: 18, 祭司: 2, 隐者: 9, 节制: 14 }],
  ['星辰', 'star', '防御', 'DEF', { 星星: 17, 恋人: 6, 命轮: 10, 世界: 21 }],
] as const;

/**
 * Type, slot and quality each fill one decimal digit, so type 1, slot 3, quality 4 gives 780134.
 * Ids stay unique only while slot and quality are below 10.
 */
export const tarotId = (type: number, pos: number, quality: number): number =>
  780_000 + type * 100 + pos * 10 + quality;

/** The first ids of the formulas; the quality of the card is added. */
const Formula = { need: 7800, yield: 7810, attack: 7820, health: 7830, own: 7840 };
/**
 * The bases in `Formula` lie ten apart, which leaves room for qualities up to 9. For quality 4,
 * row 7824 reads 160 + 32 * TAROT_LV, or 192 at level 1.
 */
const formula = qualities.flatMap((q) => [
  { id: Formula.need + q, expression: `${10 * q} * TAROT_LV + 20` },
  { id: Formula.yield + q, expression: `${20 * q} + ${4 * q} * TAROT_LV * (TAROT_LV - 1)` },
  { id: Formula.attack + q, expression: `${10 * q * q} + ${8 * q} * TAROT_LV` },
  { id: Formula.health + q, expression: `${120 * q * q} + ${100 * q} * TAROT_LV` },
  { id: Formula.own + q, expression: `${2 * q} * TAROT_LV` },
]);

/**
 * The order of the cards in `TYPES` decides their slots, so reordering them changes ids. Three
 * types, four slots and five qualities make 60 rows. In `prop`, the dollar sign before a number is
 * literal text and marks a formula id.
 */
const goddessTarot = TYPES.flatMap(([typeName, , , , cards], i) =>
  Object.entries(cards).flatMap(([name, picture], slot) =>
    qualities.map((quality): GoddessTarotRow => ({
      id: tarotId(i + 1, slot + 1, quality),
      name: `${typeName}·${name}`,
      res: `tlp_card_${picture}`,
      icon: `thing_tarot_${picture}`,
      quality,
      pos: slot + 1,
      type: i + 1,
      maxLevel: 5 * quality,
      expId: Formula.need + quality,
      recExp: Formula.yield + quality,
      prop: `ATT:$${Formula.attack + quality},HP:$${Formula.health + quality}`,
      goddessProp: `ATT:$${Formula.own + quality}`,
    })),
  ),
);

const sets = TYPES.flatMap(([name, , word, key], i) =>
  qualities.map((quality) => {
    // Type 2 with quality 4 gives set 24 and skill 6524, whose single level has the row id 652401.
    const [id, skillId] = [(i + 1) * 10 + quality, 6500 + (i + 1) * 10 + quality];
    // Grows with the square of the quality: 1280 for attack or defence at quality 4, and 16000 for
    // health. The description and the attribute both use this value, so they can't disagree.
    const gain = (key === 'HP' ? 1000 : 80) * quality ** 2;
    const setName = `${name}·${GRADES[quality]}`;
    const desc = `集齐四张${name}塔罗，女神的${word}提高<font color='#6eb84a'>${gain}</font>`;
    return {
      set: {
        id,
        type: i + 1,
        setQuality: quality,
        setName,
        setRes: `tl_thtl_0${i + 1}`,
        setSkill: skillId,
        number: 4,
      },
      skill: {
        id: skillId * 100 + 1,
        skillId,
        skillLevel: 1,
        name: setName,
        desc,
        attribute: `${key}:${gain}`,
      },
    };
  }),
);

export const tables: Content['tables'] = {
  formula,
  goddessTarot,
  goddessTarotSet: sets.map(({ set }) => set),
  passiveskill: sets.map(({ skill }) => skill),
  item: [
    item(TAROT_DUST, '塔罗星尘', 'potion', 4, '提升塔罗时使用，每个提供30点经验', {
      itemType: GODDESS_ITEM,
      useType: EXP_USE,
      useMenu: Module.tarot,
      access: '260',
    }),
  ],
  useItem: [{ id: EXP_USE, useType: 0, open: 8, getParam: `${TAROT_DUST}:30` }],
};

export const texts = {
  k_1022: '数据异常，请重新打开界面',
  k_1327: '吞噬塔罗或星尘可获得经验',
  k_1643: "<font color='#00ff00'>{0}</font>/{1}",
  k_1759: '该部位没有装备塔罗',
  k_1760: '经验已达上限，无需继续添加',
  k_1761: '经验',
  k_1762: '级(满)',
  k_1763: '请先选择要吞噬的材料',
  k_1764: '请先选择要提升的塔罗',
  k_1765: '没有可添加的材料',
  k_1766: '该塔罗已达最高等级',
  k_1768: '一次最多添加{0}份材料',
  k_1780: '没有更好的塔罗可以装备',
  tarotAllTypes: '全部类型',
  tarotFacts: "等级上限 <font color='#fef3d3'>{0}</font>　战力 <font color='#ffb739'>{1}</font>",
} as const;

export const pictures: Content['pictures'] = {
  'tlp_card_*_png': { thing: 'tarot', w: 108, h: 148 },
  ...Object.fromEntries(
    TYPES.map(([, glyph], i) => [
      `tl_thtl_0${i + 1}_png`,
      { shows: [glyph, 'violet', 'amber'], w: 76, h: 76 },
    ]),
  ),
  tl_icn_tlbm_png: { shows: ['card', 'violet', 'violet'] },
  tl_btn_tltz_png: { shows: ['card', 'violet', 'amber'] },
  tl_zb_bg03_png: { grid: [20, 20, 80, 60] },
  nsxjjc_txt_xjjc_png: { text: '选择塔罗' },
  tl_title_tzjh_png: { text: '套装激活' },
};

/**
 * Cards of type 1 and quality 4, whose level cap is 5 * 4 = 20; level 20 therefore shows a card
 * that can't rise further.
 */
const worn = (level: number, slots = SLOTS) => ({
  n_1418: { configId: 1, wearTarots: slots.map((pos) => ({ id: tarotId(1, pos, 4), level, exp: 0 })) },
});

/**
 * Five qualities per type put index 6 at type 2, quality 3, which is set 23.
 */
export const openings: Content['openings'] = {
  'GodDevelopMain tarot': { params: [7], steps: ['tabTarot', 800] },
  GodDessTarotDressView: [1, 3],
  'GodDessTarotDressView worn by others': { params: [1, 1], tab: 0 },
  GodDessTarotWearInfoView: [1, 1],
  GodDessTarotLevelUpView: [1, 1],
  'GodDessTarotLevelUpView chosen': { steps: ['btn_oneKeyAdd', 'list_tarots.2.touchArea'] },
  'GodDessTarotLevelUpView at its cap': { before: { ...worn(20, [1]), n_1421: { tarots: null } } },
  GodDessTarotSuitView: [2],
  GodDessTarotSuitSuccessView: [7, sets[6]!.set],
};
