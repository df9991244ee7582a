/*
 * Builds the scripture tables from six subjects, each of which yields a plain and a high book.
 * `books` is the common source: the book rows, the skill levels, the items and the skill pictures
 * are all derived from it, so their ids agree. It also carries fields such as `glyph` and `effect`
 * that serve only these derivations. The openings pick their sample books from the same list.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { ScriptureRow } from '#module/scripture/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { passiveEffect, wordsOf } from '../world/passiveEffects.ts';

const LEVELS = 5;
/**
 * The books take twelve item ids in a row from here, 1361 to 1372, so that range must stay free of
 * other items.
 */
export const FIRST_BOOK = 1361;

/** The subjects of the books: name, picture and effect. Each subject has a plain book and a high one. */
const subjects = [
  ['铁壁', 'shield', 'guard'],
  ['破军', 'sword', 'damage'],
  ['回春', 'heart', 'criticalGuard'],
  ['疾风', 'boot', 'guardFromPlayers'],
  ['会心', 'bolt', 'criticalDamage'],
  ['猎魔', 'flame', 'damageToMonsters'],
] as const;

/**
 * All plain books come first, then all high ones. A seventh subject would therefore shift the ids
 * of every high book.
 */
const books = [1, 2].flatMap((array, group) =>
  subjects.map(([subject, glyph, effect], i) => {
    // Counts on across both groups: the first high book has n = 6, hence id 7, item 1367 and skill
    // 3667.
    const n = group * subjects.length + i;
    const name = group ? `${subject}神典` : `${subject}圣典`;
    return {
      id: n + 1,
      itemID: FIRST_BOOK + n,
      skillId: 3661 + n,
      name,
      array,
      glyph,
      effect,
      quality: group ? 5 : 3,
    };
  }),
);

/**
 * High books have twice the strength and power: the effect runs from 2 to 6 for plain ones and
 * from 4 to 12 for high ones. Each level is paid in copies of the book itself: 1, 1, 2, 3 and 4,
 * where `Math.max` keeps the first level from being free.
 */
const passiveskill = books.flatMap(({ itemID, skillId, name, array, effect }) =>
  Array.from({ length: LEVELS }, (_, i): PassiveRow => ({
    id: skillId * 100 + i + 1,
    skillId,
    skillLevel: i + 1,
    name,
    icon: `skilIcon_${skillId}`,
    ...passiveEffect(effect, array * (i + 2)),
    cost: [{ key: itemID, value: Math.max(1, i) }],
    power: 600 * array * (i + 1),
  })),
);

/**
 * The first four slots need no peerage, the others 2, 4, 6 and 8. The price follows quality, so a
 * plain book costs 120 and a high one 200.
 */
export const tables = {
  passive: books.map(({ id, itemID, skillId, name, array }): ScriptureRow => ({
    id,
    itemID,
    skillId,
    name,
    array,
  })),
  passiveSlot: [0, 0, 0, 0, 2, 4, 6, 8].map((peerage, i) => ({ id: i + 1, peerage })),
  passiveskill,
  item: books.map(({ itemID, name, quality, effect }) =>
    item(itemID, name, 'book', quality, `学习后${wordsOf(effect)}，也可用于升级或合成圣典`, {
      access: '139',
      useMenu: Module.scripture,
      price: [{ key: 1, value: quality * 40 }],
    }),
  ),
  common: [{ id: 301, value: '1:50' }],
  rule: [
    {
      id: Module.scripture,
      moduleId: Module.scripture,
      desc: `1、提升<font color='#fce09d'>爵位</font>可以解锁更多槽位，同一本圣典只能学习一次。
2、消耗相同的圣典可以为它升级。
3、卸下圣典需要少量费用，学习和升级消耗的圣典会全部返还。
4、任意三本圣典可以合成一本新的圣典，有几率获得<font color='#fce09d'>高级圣典</font>。`,
    },
  ],
} satisfies Content['tables'];

export const texts = {
  k_41: '背包中有更好的圣典，是否花费{0}卸下当前圣典？将返还{1}',
  k_402: "<font color='{0}'>{1}</font> {2}级",
  k_1954: '是否花费{0}卸下该圣典？将返还{1}',
  k_2187: '该槽位还没有圣典',
} as const;

export const pictures: Content['pictures'] = {
  btn_fun_13_png: { shows: ['book', 'amber', 'gold'] },
  scripture_bg_jpg: { place: 'library', veil: 0.6 },
  scripture_icn_book_png: { shows: ['book', 'amber', 'gold'] },
  sd_btn_tj_png: { shows: ['book', 'blue', 'azure'] },
  sd_btn_hc_png: { shows: ['anvil', 'amber', 'amber'] },
  sd_title_sdtj_png: { text: '圣典图鉴' },
  sd_title_sdhc_png: { text: '圣典合成' },
  ...Object.fromEntries(
    books.map(({ skillId, glyph, array }) => [
      `skilIcon_${skillId}_png`,
      { shows: [glyph, array > 1 ? 'amber' : 'blue', array > 1 ? 'gold' : 'azure'] },
    ]),
  ),
};

/**
 * The slice offers four plain books and the first two high ones, so both kinds appear in the list.
 */
export const openings: Content['openings'] = {
  ScripturesLearnView: [4, books.slice(2, 8).map(({ itemID }) => ({ itemId: itemID, count: 1 }))],
  'ScripturesView open': { steps: [1000] },
  'ScripturesView top': { steps: [1000, 'item2'] },
  'ScripturesView empty': { before: { n_1743: { slots: null } }, steps: [1000] },
  'ScripturesComposeView placed': { steps: ['lstItem.0', 'lstItem.1', 'lstItem.2'] },
};
