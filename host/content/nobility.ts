/*
 * Computes the table of peerages from a list of names and thresholds, then derives the badge
 * pictures from the same rows. A peerage's level is its place in the list, so inserting one shifts
 * the levels, ids and picture names after it.
 */
import type { ChopRow } from '#module/nobility/tables';
import type { Content } from '../Content.ts';

/** The peerages, each with the merits with which the next one begins. */
const PEERAGES = [
  ['平民', 2000],
  ['勋爵', 5000],
  ['骑士', 10_000],
  ['男爵', 20_000],
  ['子爵', 40_000],
  ['伯爵', 80_000],
  ['侯爵', 151_000],
  ['公爵', 300_000],
  ['大公', 600_000],
  ['亲王', 1_200_000],
  ['国王', 99_999_999],
] as const;

/**
 * `need` is the last merit that still belongs to the level: 1999 for the first, as the next begins
 * with 2000.
 */
const chop = PEERAGES.map(([name, next], level): ChopRow => {
  // Grows as 0, 2, 6, 12, so level 3 gives HP 7200, ATT 480 and DEF 240. Its income is 2 squared
  // times 20, or 80. The `Math.max` matters for level 0, where squaring -1 would otherwise pay 20.
  const worth = level * (level + 1);
  return {
    id: level + 1,
    level,
    name,
    need: next - 1,
    word: `jw_txt_${level}`,
    prop: level ? `HP:${worth * 600},ATT:${worth * 40},DEF:${worth * 20},PVPDMG:${level * 50}` : '',
    income: Math.max(0, level - 1) ** 2 * 20,
  };
});

export const tables: Content['tables'] = { chop };

export const texts = {
  k_1090: '当前爵位每日扣除功勋{0}点',
  nobilityNext: "再获得<font color='#6eb84a'>{0}</font>功勋可晋升{1}",
  nobilityTop: '已达到最高爵位',
  nobilityCombat: '战力 {0}',
  nobilityVacant: '虚位以待',
} as const;

/**
 * Three levels share a badge: 0 to 2 the shield, 9 and 10 the last crown. A level 12 would need a
 * fifth entry.
 */
const RANKS = [
  ['shield', 'blue', 'azure'],
  ['star', 'violet', 'violet'],
  ['crown', 'amber', 'gold'],
  ['crown', 'red', 'ruby'],
];

export const pictures: Content['pictures'] = {
  ...Object.fromEntries(
    chop.flatMap(({ level, name, word }) => [
      [`${word}_png`, { text: name, h: 30 }],
      [`jw_icn_jw_${level}_png`, { shows: RANKS[Math.floor(level / 3)]!, w: 92, h: 92 }],
    ]),
  ),
  jw_bg_jpg: { place: 'throne', veil: 0.3 },
  jw_bg_name_2_png: { w: 170, h: 40 },
  jw_icn_png: { shows: ['shield', 'blue', 'azure'] },
  jw_title_jwdjts_png: { text: '爵位等级提升' },
  jw_title_jwyl_png: { text: '爵位一览' },
  module_title_16_png: { text: '爵 位' },
};

export const openings: Content['openings'] = {
  NobilityLevelUpView: [3],
  'NobilityLevelUpView first': { params: [1] },
};
