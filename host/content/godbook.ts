/*
 * Builds the table rows, texts, pictures and view openings for four divine books and for a secret
 * upgrade that gives points of three types. The tuples in BOOKS, SKILLS and TYPES are the source:
 * rows, skills, items and pictures are mapped from them, and an entry's position decides its ids.
 * Rows refer to one another by computed ids, so a book's stage, its passive skill and that skill's
 * icon meet through `skillIdOf`. All of it is computed when the module loads, so a constant has to
 * stand above those that use it.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { GodBookRow, GodBookUpRow, GodBookUpTypeRow } from '#module/godbook/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { green } from '../world/colours.ts';

/** A page of a divine book, as the tower gives it. */
export const PAGE = 1015;
/** The number of completed stages of a book that opens the next one. */
export const OPENS_NEXT = 10;
/**
 * Goes into row 114 of `common` and into the rules text, so that the number and what players read
 * about it stay equal.
 */
export const DAILY_UPGRADES = 10;

/**
 * Item fields shared by the scrolls and tomes. Key 1 is the diamond currency.
 */
const price = (diamonds: number) => ({ access: '658', price: [{ key: 1, value: diamonds }] });

// ---- the books ----

const STAGES = 24;
/**
 * Follows from the stages: 24 stages hold 12 even ones, which give four skills three levels each.
 * Changing STAGES or the number of skills without this leaves stages that point to missing skill
 * rows, or rows that no stage gives.
 */
const SKILL_LEVELS = 3;
/**
 * Name, word that begins the skill names, two colours and the glyphs of the four treasures. The
 * position plus one is the book's id and also scales its attributes, so reordering changes both.
 */
const BOOKS = [
  ['烈焰秘卷', '烈焰', 'red', 'ruby', ['flame', 'sword', 'gem', 'sun']],
  ['寒冰秘卷', '寒冰', 'blue', 'azure', ['crystal', 'shield', 'potion', 'moon']],
  ['疾风秘卷', '疾风', 'green', 'green', ['feather', 'boot', 'leaf', 'wings']],
  ['星辰秘卷', '星辰', 'violet', 'violet', ['star', 'orb', 'rune', 'crown']],
] as const;
/** The four skills of every book, with the attributes that each level gives in the first book. */
const SKILLS = [
  ['之力', 'ATT', '攻击', 200],
  ['之护', 'DEF', '防御', 100],
  ['之息', 'HP', '生命', 3000],
  ['之怒', 'CRIT', '暴击', 60],
] as const;
/**
 * `place` counts from 0: the second skill of book 2 is 64021. Books 1 to 4 take 64010 to 64043,
 * which stays clear of the type skills from 64101.
 */
const skillIdOf = (bookId: number, place: number): number => 64_000 + bookId * 10 + place;

/** Every second stage gives a skill level; the four skills take turns. */
const godBook = BOOKS.flatMap(([nameStr], b) =>
  Array.from({ length: STAGES }, (_, i): GodBookRow => {
    // Ids and stages count from 1, array positions from 0.
    const [bookId, stage] = [b + 1, i + 1];
    // Pairs of stages share a turn, and the row of an odd stage drops the skill below. Stage 10
    // has i = 9 and turn 4.
    const turn = Math.floor(i / 2);
    // One gain feeds all three attributes. Stage 5 of book 2 has 2 * 15 = 30, thus ATT:60, DEF:30
    // and HP:900.
    const gain = bookId * (10 + stage);
    // The remainder picks the skill and the quotient its level. Turn 4 in book 1 gives "64010,2":
    // the first skill again, now at level 2.
    const skillId = `${skillIdOf(bookId, turn % SKILLS.length)},${1 + Math.floor(turn / SKILLS.length)}`;
    // The four values of `stageSmalls` rise one place at a time, beginning with the last: stage 1
    // has 2, 2, 2, 3 and stage 4 has 3, 3, 3, 3. Spreading `false` adds nothing, so odd stages
    // have no `skillId` at all.
    return {
      id: bookId * 100 + stage,
      bookId,
      stage,
      name: `mj_txt_name${bookId}`,
      nameStr,
      cost: `${PAGE}:${bookId}`,
      stageSmalls: [0, 1, 2, 3].map((place) => 2 + Math.floor((stage + place) / 4)),
      port: `ATT:${2 * gain},DEF:${gain},HP:${30 * gain}`,
      ...(stage % 2 === 0 && { skillId }),
    };
  }),
);

/**
 * The id leaves two digits for the level: level 3 of skill 64010 is row 6401003. The icon depends
 * on the skill alone, so its levels share a picture.
 */
const passive = (
  skillId: number,
  skillLevel: number,
  name: string,
  desc: string,
  attribute: string,
): PassiveRow => ({
  id: skillId * 100 + skillLevel,
  icon: `skilIcon_${skillId}`,
  skillId,
  skillLevel,
  name,
  desc,
  attribute,
});

/**
 * Makes 4 * 4 * 3 = 48 rows, one for each pair of skill and level that `godBook` can name.
 */
const bookSkills = BOOKS.flatMap(([, word], b) =>
  SKILLS.flatMap(([ending, key, attribute, first], place) =>
    Array.from({ length: SKILL_LEVELS }, (_, i) => {
      // The attribute of a row holds one level's share, while its text tells the sum up to that
      // level. For the first skill of book 2 the share is 400, so level 3 reads 1200 beside
      // ATT:400.
      const each = first * (b + 1);
      const desc = `${attribute}永久提高${green(each * (i + 1))}`;
      return passive(skillIdOf(b + 1, place), i + 1, word + ending, desc, `${key}:${each}`);
    }),
  ),
);

// ---- the secret upgrade ----

const TYPES = [
  ['力量', 'liliang_1_txt', 'ATT:20', '神力无双', '攻击加成', 'ATTPER', ['sword', 'red', 'ruby']],
  ['体魄', 'mjzs_txt_tipo', 'HP:300', '不朽之躯', '生命加成', 'HPPER', ['heart', 'green', 'green']],
  ['坚韧', 'mjzs_txt_jianren', 'DEF:10', '坚如磐石', '防御加成', 'DEFPER', ['shield', 'blue', 'azure']],
] as const;

/**
 * `skillId` has to follow the same formula as in `typeSkills`, since that is all that ties a type
 * to its skill.
 */
const godBookUpType = TYPES.map(([name, title, prop], i): GodBookUpTypeRow => ({
  id: i + 1,
  name,
  title,
  prop,
  skillId: 64_101 + i,
  need: 20,
}));
/**
 * The percentage attributes count hundredths of a percent: 200 is the 2% of the text.
 */
const typeSkills = TYPES.map(([, , , name, attribute, key], i) =>
  passive(64_101 + i, 1, name, `${attribute}提高${green('2%')}`, `${key}:200`),
);

/**
 * Three small items of 1 point come first, then three large ones of 3 points.
 */
const godBookUp = [1, 3].flatMap((points, size) =>
  godBookUpType.map(({ id: type }): GodBookUpRow => {
    // Type 2 in the large size is 1 * 3 + 2 = 5, with item 1645.
    const id = size * TYPES.length + type;
    return { id, itemId: 1640 + id, type, points };
  }),
);

/** The row of `useItem` that these items share. They can only be used once all books are open. */
const USE = { id: 1641, useType: 0, open: 6, useSingleNumber: 1 };
/**
 * Goes through `godBookUp`, so that items and upgrade rows can't differ in ids or points. The
 * price follows the points: 30 diamonds for a scroll, 90 for a tome.
 */
const secretItems = godBookUp.map(({ itemId, type, points }) => {
  const [name] = TYPES[type - 1]!;
  const [kind, glyph] = points > 1 ? (['宝典', 'book'] as const) : (['残卷', 'scroll'] as const);
  const quality = [6, 2, 3][type - 1]!;
  const more = { useType: USE.id, ...price(30 * points) };
  return item(itemId, name + kind, glyph, quality, `开启全部秘卷后可使用，增加${points}点${name}`, more);
});

/**
 * `satisfies` checks the rows but keeps their exact types, so importers can read a table without
 * testing whether it is there.
 */
export const tables = {
  godBook,
  godBookUp,
  godBookUpType,
  passiveskill: [...bookSkills, ...typeSkills],
  item: secretItems,
  useItem: [USE],
  common: [{ id: 114, value: String(DAILY_UPGRADES) }],
  rule: [
    {
      id: Module.godBook,
      moduleId: Module.godBook,
      desc: `1、消耗秘卷残页提升秘卷，每次提升会填充一件秘宝。
2、四件秘宝全部填满后即可进阶，获得该阶的属性。
3、达到指定阶数后，可以激活或升级秘卷技能。
4、秘卷达到${OPENS_NEXT}阶后开启下一卷；开启全部秘卷后，可以使用秘籍之书。`,
    },
    {
      id: Module.godBookSecrets,
      moduleId: Module.godBookSecrets,
      desc: `1、开启全部秘卷后，可以使用残卷与宝典获得力量、体魄、坚韧点数。
2、每一点都会永久增加属性，点数达到要求后激活对应的技能。
3、每天最多使用${DAILY_UPGRADES}次，次数在0点恢复。`,
    },
  ],
} satisfies Content['tables'];

/**
 * Shared by the two property texts, so the current value looks the same with and without the next
 * stage's gain.
 */
const named = "<font color='#fce09d'>{0}</font>  +{1}";
export const texts = {
  k_998: '可激活',
  k_1000: "秘卷达到{2}阶可激活 <font color='{0}'>({1}/{2})</font>",
  k_1001: '阶可激活',
  k_1714: "今日剩余次数：<font color='{0}'>{1}/{2}</font>",
  k_2163: "秘卷达到{2}阶可升级 <font color='{0}'>({1}/{2})</font>",
  k_2164: '阶可升级',
  godbookProp: named,
  godbookPropNext: `${named}  ${green('(下阶 +{2})')}`,
  godbookPoints: '{0}点',
  godbookOwned: '拥有：{0}',
  godbookType: "{0} <font color='{1}'>{2}/{3}</font>",
  godbookTypeSkill: '{0}\n{1}达到{2}点后激活',
  godbookTapItem: '点击残卷或宝典即可使用',
  godbookNeedsAll: '开启全部秘卷后才能使用',
  godbookNoneLeft: '今日的使用次数已用完',
} as const satisfies Content['texts'];

/**
 * `pictures` is optional in Content; without `undefined` the record can be filled by key.
 */
type Pictures = NonNullable<Content['pictures']>;
const ofBook = ([name, , hue, tint, glyphs]: (typeof BOOKS)[number], b: number): Pictures => {
  const own: Pictures = {
    [`mj_txt_name${b + 1}_png`]: { text: name },
    [`mj_bg_icnd0${b + 1}_png`]: { w: 220, h: 220, shows: ['book', hue, tint] },
  };
  // One pass serves two kinds of pictures, because a book has as many treasures as skills. The
  // treasure's glyph comes from the book, the skill's from its place.
  glyphs.forEach((glyph, i) => {
    own[`mj_icn_${b + 1}_${i + 1}_png`] = { w: 64, h: 64, shows: [glyph, hue, tint] };
    own[`skilIcon_${skillIdOf(b + 1, i)}_png`] = {
      shows: [(['sword', 'shield', 'heart', 'bolt'] as const)[i]!, hue, tint],
    };
  });
  return own;
};
const ofType = ([text, title, , , , , shows]: (typeof TYPES)[number], i: number): Pictures => ({
  [`${title}_png`]: { text },
  [`skilIcon_${64_101 + i}_png`]: { shows },
});

/**
 * `map` hands each function the index from which it builds the ids in the keys. Those ids keep the
 * merged records from overwriting one another.
 */
export const pictures: Content['pictures'] = Object.assign(
  {
    btn_fun_64_png: { shows: ['scroll', 'violet', 'violet'] },
    mj_bg_mjdt_jpg: { place: 'library', veil: 0.6 },
    mj_txt_jie_png: { text: '阶' },
  } satisfies Pictures,
  ...BOOKS.map(ofBook),
  ...TYPES.map(ofType),
);

/**
 * The skill ids come from `skillIdOf`, so these openings follow a change of the numbering.
 */
export const openings: Content['openings'] = {
  GodBookSkillView: [2, skillIdOf(2, 0)],
  GodBookSkillTipsView: [1],
  'GodBookSkillView at the top': { params: [1, skillIdOf(1, 0)] },
  'GodBookSkillView inactive': { params: [4, skillIdOf(4, 1)] },
  'GodBookView complete': { steps: ['btnLeft', 2500] },
  'GodBookView filled': { steps: ['btnRight', 'btnRight', 'btnTen', 2500] },
  'GodBookSecretView used': { steps: ['list.3'] },
};
