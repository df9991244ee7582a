/*
 * Defines what can be made from what: jewelry, materials, gems and runes in one recipe table,
 * goddess gear in a second and tarot cards by chance in a third. Most recipes are generated from
 * the rows of other content, so new jewelry or gems there bring their recipes along. Costs are
 * written as text, item and amount joined by a colon, and parsed into pairs, except for the tarot
 * cost, which stays text.
 */
import { Module } from '#core/jumps/modules';
import type { CombineRow, ComposeRow, TarotComposeRow } from '#module/compose/tables';
import { costs } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Content } from '../Content.ts';
import { tables as forge } from './forge.ts';
import { BLUEPRINT, DUST, FLAME, jewelryId, ORE, tables as gear } from './goddessGear.ts';
import { runeId } from './rune.ts';

const Kind = { jewelry: 1, item: 2, rune: 3 };
const [COINS, ESSENCE, RUNE_ESSENCE] = [2, 1008, 1231];
const pairs = (text: string): Pair[] => [...costs(text)];

/** Makes the recipes of one tag. */
const tagged =
  (type: number, tag: number, tagName: string) =>
  (id: number, materials: string, more: Partial<ComposeRow> = {}): ComposeRow => ({
    id,
    type,
    tag,
    tagName,
    compose: pairs(materials),
    probability: 100,
    ...more,
  });

/**
 * From quality 4 up, a piece takes two of the same set and position one quality lower; below that
 * it is made from essence and coins alone. Quality 4 costs two pieces of quality 3, 40 essence and
 * 8000 coins.
 */
const jewelry = (gear!.goddessJewelry ?? []).map(({ id, set, pos, quality }) => {
  const lower = quality > 3 ? `${jewelryId(set, pos, quality - 1)}:2,` : '';
  // The tag grows with the set but the name knows two cases, so a third set would get its own tag
  // under the second set's name.
  const recipe = tagged(Kind.jewelry, 100 + set, set > 1 ? '月影首饰' : '星辰首饰');
  return recipe(id, `${lower}${ESSENCE}:${10 * quality},${COINS}:${2000 * quality}`, { tagSmall: pos });
});

/** The page opens at the first tag: materials, as a newcomer has no gems yet. */
const material = tagged(Kind.item, 201, '材料');
const gem = tagged(Kind.item, 202, '宝石');
const redRune = tagged(Kind.item, 203, '神话符文');
const stones = forge!.gemStone ?? [];
/** Each gem takes two of the level below, as the tip of a gem says. */
const gems = stones.flatMap(({ id, type, level }) => {
  // The first level has no gem below it and yields no recipe, and neither do levels above 9.
  const lower = stones.find((other) => other.type === type && other.level === level - 1);
  return lower && level <= 9 ? gem(id, `${lower.id}:2`, { tagSmall: type }) : [];
});
/**
 * Extra fields are spread last in `tagged`, so these rates replace the default of 100.
 */
const materials = [
  material(1002, '1001:10'),
  material(1006, `1003:20,${COINS}:2000`),
  material(1009, `1006:5,1003:10,${COINS}:5000`, { probability: 60 }),
  material(1005, '1004:5', { probability: 40 }),
];

const RUNE_TYPES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
/**
 * Red runes are filed under items, not under runes, and take a single rune of quality 5 plus
 * essence.
 */
const redRunes = RUNE_TYPES.map((type) =>
  redRune(runeId(type, 6), `${runeId(type, 5)}:1,${RUNE_ESSENCE}:30`),
);
/**
 * The last three types of runes are made of runes of these two types. All others are made of two runes of their own
 * type.
 */
const BLENDS: Readonly<Record<number, readonly number[]>> = { 8: [1, 3], 9: [2, 5], 10: [4, 6] };
const runes = [3, 4, 5].flatMap((quality) =>
  RUNE_TYPES.map((type) => {
    // The result is two entries of one rune each, even when both are the same rune. Type 8 at
    // quality 3 takes types 1 and 3 at quality 2; type 7 takes itself twice.
    const sources = (BLENDS[type] ?? [type, type]).map((own) => `${runeId(own, quality - 1)}:1`);
    const recipe = BLENDS[type] ? tagged(Kind.rune, 2, '符文融合') : tagged(Kind.rune, 1, '符文升品');
    return recipe(runeId(type, quality), sources.join(','));
  }),
);

/**
 * Ids follow the order of this list, blueprints first. Costs add up through the chain: a flame
 * takes 20 ore and 10 dust, and as each dust takes 2 ore, that is 40 ore in all.
 */
const goddessCombine = (
  [
    ...[4, 5, 6].map(
      (quality) =>
        [1, BLUEPRINT + quality, `${BLUEPRINT + quality - 1}:3,${COINS}:${2000 * quality}`] as const,
    ),
    [2, ORE, `1003:10,${COINS}:1000`],
    [2, DUST, `${ORE}:2,1006:2`],
    [2, FLAME, `${ORE}:20,${DUST}:10,1004:2`],
  ] as const
).map(([type, itemId, combine], i): CombineRow => ({ id: i + 1, type, itemId, combine: pairs(combine) }));

/**
 * The columns are quality, number of cards and rate. Quality 2 takes three cards and 5000 coins
 * and gets the weights 10 and 90, which add up to 100. There is no row for quality 6.
 */
const goddessTarotCompose = [
  [2, 3, 90],
  [3, 3, 70],
  [4, 4, 50],
  [5, 5, 30],
].map(([quality = 0, number = 0, rate = 0]): TarotComposeRow => ({
  id: quality,
  quality,
  number,
  weight: [100 - rate, rate],
  cost: `${COINS}:${2500 * quality}`,
}));

/**
 * `satisfies` checks the rows but keeps their exact type, so an importer sees `compose` as present
 * and not as optional.
 */
export const tables = {
  compose: [...jewelry, ...materials, ...gems, ...redRunes, ...runes],
  goddessCombine,
  goddessTarotCompose,
  taskFunction: [
    {
      id: 150_001,
      module: Module.runeCompose,
      taskType: 2,
      param: 3,
      taskTitle: '钻研符文',
      taskTxt: '升级符文',
      moduleID: Module.rune,
      reward: pairs('1017:50'),
    },
  ],
  rule: [
    {
      id: Module.tarotCompose,
      moduleId: Module.tarotCompose,
      desc: `1、放入足够数量的<font color='#fce09d'>同品质塔罗</font>，有几率合成一张更高品质的塔罗。
2、合成失败时，返还一张原品质的塔罗。
3、升过级的塔罗会返还一部分塔罗星尘。`,
    },
    {
      id: Module.inscriptionCompose,
      moduleId: Module.inscriptionCompose,
      desc: `1、放入足够数量的<font color='#fce09d'>同品质铭文</font>，有几率合成一枚更高品质的铭文。
2、合成失败时，返还一枚原品质的铭文，并提高该品质下次合成的成功率。
3、已镶嵌的铭文不能用于合成。`,
    },
  ],
} satisfies Content['tables'];

/**
 * In `k_1287`, `k_1290` and `k_2010` the first value is a colour and the second the name of the
 * quality.
 */
export const texts = {
  k_1247: '请在下方选择要合成的塔罗',
  k_1281: '需要{0}张同品质塔罗',
  k_1282: '该位置没有放入塔罗',
  k_1286: '最多只能放入{0}张塔罗',
  k_1287: "只能放入<font color='{0}'>{1}色</font>塔罗",
  k_1288: '需要放入{0}张塔罗才能合成',
  k_1289: '放入的塔罗不能合成',
  k_1290: "<font color='{0}'>{1}色</font>品质不能合成",
  k_1647: '合成所需的符文不足',
  k_1997: '需要{0}枚同品质铭文',
  k_2007: '最多只能放入{0}枚铭文',
  k_2010: "只能放入<font color='{0}'>{1}色</font>铭文",
  k_2011: '需要放入{0}枚铭文才能合成',
  k_2027: '请在下方选择要合成的铭文',
  k_2640: '该位置没有放入铭文',
  composeQuality: '{0}色',
  composeRateWithBonus: "成功率：{0}%<font color='#6eb84a'>（含加成{1}%）</font>",
} as const;

/**
 * The numbers of the first three buttons are those of `Kind`.
 */
export const pictures: Content['pictures'] = {
  hc_btn_1_png: { shows: ['necklace', 'rose', 'rose'] },
  hc_btn_2_png: { shows: ['anvil', 'amber', 'amber'] },
  hc_btn_3_png: { shows: ['rune', 'teal', 'teal'] },
  hc_btn_tlhc_png: { shows: ['card', 'violet', 'violet'] },
  mw_icn_mwhc_png: { shows: ['scroll', 'blue', 'azure'] },
  hc_bg_bench_jpg: { place: 'forge', veil: 0.66, w: 416, h: 707 },
  tlhc_bg_board_jpg: { place: 'stars', veil: 0.3 },
  fwyj_bg_study_jpg: { place: 'library', veil: 0.6, w: 616, h: 707 },
};

/**
 * The task id must stay that of the `taskFunction` row above.
 */
const RUNES_UNCLAIMED = { n_4011: { tasks: [{ id: 150_001, progress: 1, state: 0 }], opened: [] } };

/**
 * The rune case passes the item kind because recipes for quality 6 are filed there.
 */
export const openings: Content['openings'] = {
  'ComposeView rune': { params: [Kind.item, runeId(1, 6)] },
  'RuneComposeView task': { before: RUNES_UNCLAIMED },
  'GodTarotComposeView full': { steps: [800, 'list_quality.2', 'btn_oneKeyFull'] },
  'MingWenComposeView fusing': { steps: [800, 'btn_oneKeyFull', 'btn_compose', 200] },
};
