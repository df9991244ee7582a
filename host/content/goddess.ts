/*
 * Builds the content for twelve goddesses: their rows, levels, stars, skills, items, materials,
 * texts and pictures. The roster `goddesses` is the source, and most other rows are mapped from
 * it, with ids made of a base number plus the goddess's id. Those sums are the only links between
 * tables: a skill row, the goddess who has it and its icon agree because they add the same id to
 * the same base. The fight skills start from `companions` instead and are extended with levels,
 * texts and banners. A new goddess thus needs a roster entry and matching companion skills.
 */
import { Module } from '#core/jumps/modules';
import type { FightSkillRow, PassiveRow } from '#battle/skill/rows';
import type {
  GoddessLevelRow,
  GoddessMaterialRow,
  GoddessRow,
  GoddessSkillRow,
  GoddessStarRow,
  StarLightRow,
} from '#module/goddess/tables';
import type { ItemRow } from '#core/tables/rows';
import type { MonsterRow, NewGodRow } from '#scene/unit/rows';
import { goddessLook } from '#art/world/figures';
import type { Content } from '../Content.ts';
import { companions } from './battle.ts';
import { item, pair } from './item.ts';
import { green } from '../world/colours.ts';
import { passiveEffect } from '../world/passiveEffects.ts';

/**
 * The `itemType` of pacts and shards. Attire items in goddessGear.ts carry the same number.
 */
const GODDESS_ITEM = 3;
/** For plays in which goddesses fight alone: a goddess's row of `monster` is this number plus her id. */
export const GODDESS_UNIT = 4700;
/** A goddess's own items: a pact that wins her at once, and shards for stars. Her id is added. */
export const [PACT, SHARD] = [3300, 3320];
/** The row of `sysMSG` for a goddess who comes as a reward a second time. */
export const HAS_GODDESS = 73_003;
/** Materials for the stars of any goddess: tagged ones and universal ones. The quality is added to the id. */
const [STARDUST, UNIVERSAL] = [3340, 3350];
/**
 * The qualities that have star materials. They cover those in the roster, so a goddess's material
 * always has a name here.
 */
const QUALITIES = { 3: '稀有', 4: '史诗', 5: '传说', 6: '神话' };
/**
 * Ids for `pair`, which takes the id first and the count second.
 */
const [FLOWER, COINS, DIAMONDS] = [1014, 2, 1];
/**
 * Used in both `resetCost`, one stone, and `extendsCost`, two stones; diamonds are added by
 * quality.
 */
export const REBIRTH_STONE = 3363;
/**
 * Has to be at least the highest level limit, which is 20 + 16 * 5 = 100 at the last star.
 */
const LEVELS = 100;
/**
 * Sets how many star rows a goddess gets. One more star would raise the limit to 116, beyond the
 * rows that LEVELS provides.
 */
const STARS = 5;

/** Each goddess's name, quality, role in fights and favourite places in the team. Her element follows from her id. */
const goddesses: readonly (readonly [
  id: number,
  name: string,
  quality: number,
  type: number,
  lineup: string,
  gift: string,
])[] = [
  [1, '烈焰女神', 4, 1, '1,2', '灼烧'],
  [2, '叶舞女神', 3, 3, '2,3', '绿荫'],
  [3, '花愿女神', 3, 3, '3', '花语'],
  [4, '雷音女神', 4, 1, '1', '感电'],
  [5, '曦光女神', 5, 2, '1,3', '晨曦'],
  [6, '月华女神', 5, 1, '2', '月影'],
  [7, '冰霜女神', 4, 2, '1,2', '寒霜'],
  [8, '青岚女神', 4, 3, '3', '清风'],
  [9, '电光女神', 5, 1, '1,2', '疾电'],
  [10, '晨辉女神', 6, 2, '1', '圣辉'],
  [11, '夜曲女神', 6, 3, '2,3', '梦境'],
  [12, '绯炎女神', 5, 1, '2', '余烬'],
];
/** These two goddesses appear in the opening story, so that they keep the faces that they have there. */
const FIGURES: Readonly<Record<number, string>> = { 1: 'lieyannvshen', 7: 'bingshuangnvshen' };
/**
 * Beginnings of sound names: `goddess` appends 1 and 2, which gives vo_lieyan01 and vo_lieyan02.
 * Goddesses without an entry share vo_goddess01 and vo_goddess02.
 */
const VOICES: Readonly<Record<number, string>> = { 1: 'vo_lieyan0', 7: 'vo_bingshuang0' };
/**
 * Relies on names being a word of two characters followed by the title: 烈焰女神 gives 烈焰.
 */
const of = (name: string): string => name.slice(0, 2);

/**
 * `uiSort` puts quality before id: goddess 10 of quality 6 has 590, goddess 5 of quality 5 has
 * 495, and among equals the lower id has the higher number. Attributes grow with the square of the
 * quality, so quality 4 gives ATT:960, DEF:480 and HP:11200. `talentSkill` adds the type to 6400
 * and therefore needs `talents` in the order of the types.
 */
const goddess = goddesses.map(([id, name, quality, godType, lineup]): GoddessRow => ({
  id,
  name,
  quality,
  godType,
  uiSort: quality * 100 - id,
  showRes: 10_200 + id,
  skeletonRes: FIGURES[id] ?? `nvshen_${id}`,
  voice: [1, 2].map((i) => (VOICES[id] ?? 'vo_goddess0') + i),
  cost: [pair(PACT + id, 1), pair(SHARD + id, 10 * quality)],
  prop: `ATT:${60 * quality ** 2},DEF:${30 * quality ** 2},HP:${700 * quality ** 2}`,
  getCharaterProp: 26 + 6 * quality,
  attackRate: 70 + 15 * quality,
  talentSkill: 6400 + godType,
  headPortraitRes: `godHead_${id}_png`,
  halfPng: `goddess_halfBody_${id}`,
  monsterId: GODDESS_UNIT + id,
  mirrorId: GODDESS_UNIT + id,
  levelHighest: 20,
  resetCost: [pair(REBIRTH_STONE, 1), pair(DIAMONDS, 20 * quality)],
  extendsCost: [pair(REBIRTH_STONE, 2), pair(DIAMONDS, 30 * quality)],
  lineup,
  // Goddesses of the highest quality come on the server's third day.
  ...(quality === 6 && { openParam: 'DAY:3' }),
}));

/**
 * One table for all goddesses: a level costs and gives the same whatever the quality.
 */
const goddessLevel = Array.from({ length: LEVELS }, (_, i): GoddessLevelRow => {
  const level = i + 1;
  // Level 10 costs 1 + 2 = 3 flowers and 3000 coins. Its attack is 40 + 14 * 10 ** 1.2, about
  // 261.9, rounded to 262; the rounding keeps fractions out of the table.
  return {
    id: level,
    cost: [pair(FLOWER, 1 + Math.floor(level / 4)), pair(COINS, 300 * level)],
    prop: `ATT:${18 * level},DEF:${9 * level},HP:${220 * level}`,
    attack: Math.round(40 + 14 * level ** 1.2),
  };
});

/** The quality of the further material for a star. Only the last stars of the best goddesses need the best one. */
const materialOf = (quality: number, star: number): number =>
  quality === 6 && star > 3 ? quality : Math.max(3, quality - 1);

/**
 * Two digits are left for the star, so star 3 of goddess 10 is row 1003.
 */
const goddessStar = goddesses.flatMap(([id, , quality]) =>
  Array.from({ length: STARS }, (_, i): GoddessStarRow => {
    const star = i + 1;
    // The key in `cost2` is a quality, not an item id as in `cost`. For quality 5, star 3 takes 10
    // materials of quality 4; for quality 6, star 4 takes 15 of quality 6. The first star takes
    // shards alone. `levelUp` continues from `levelHighest`: 20 without a star, 36 with one, 100
    // with five.
    return {
      id: id * 100 + star,
      goddessId: id,
      star,
      levelUp: 20 + 16 * star,
      cost: [pair(SHARD + id, 10 * star)],
      number: 10 * star,
      itemId: PACT + id,
      ...(star > 1 && { cost2: [pair(materialOf(quality, star), 5 * (star - 1))] }),
      prop: `ATT:${40 * star * quality},HP:${600 * star * quality},CRIT:${12 * star * quality}`,
    };
  }),
);

/**
 * The last light needs 36 stars in total, well within the 60 that twelve goddesses with five stars
 * can reach.
 */
const goddessStarLight = Array.from({ length: 18 }, (_, i): StarLightRow => {
  const id = i + 1;
  // Every third light is large and gives attack and health instead of attack and defence. Light 3
  // needs 6 stars and gives ATT:600 and HP:6000.
  const isLarge = id % 3 === 0;
  return {
    id,
    star: 2 * id,
    prop: isLarge ? `ATT:${200 * id},HP:${2000 * id}` : `ATT:${60 * id},DEF:${30 * id}`,
  };
});

// ---- skills ----

const GREAT = 6200;

/** The banner of each goddess's big skill: its words, and the beginning of their pictures' names. */
export const blessings = goddesses.map(([id, name]) => ({
  prefix: `xsyd_sfjn_txt_${id}_`,
  words: `${of(name)}之怒`,
}));
/**
 * The head's picture and the banner's prefix, separated by a comma. The second part must equal
 * `prefix` in `blessings`, or the banner's words are looked up under another name.
 */
const wordsOf = (id: number): string => `godHead_${id},xsyd_sfjn_txt_${id}_`;

/** Each further level strikes harder. */
const skill = companions.flatMap((row) =>
  [1, 2, 3, 4].map((skillLevel): FightSkillRow => {
    // Ids above 6200 are great skills; ordinary attacks have 6100 plus the goddess's id.
    const isGreat = row.skillId > GREAT;
    // Level 1 keeps the companion's rate and each further one adds a tenth of it: 10,000 becomes
    // 13,000 at level 4. The rounding also removes the small errors of decimal fractions, which
    // would otherwise show in the text.
    const rate = Math.round((row.hurtRate ?? 10_000) * (0.9 + skillLevel / 10));
    const aim = isGreat ? '召唤元素之力，对范围内的所有敌人' : '攻击前方的敌人，';
    // The spread comes first so that the fields after it replace the companion's own. The check
    // against the roster's length keeps banners from companions beyond the twelve goddesses, for
    // whom no words exist. The text divides by 100, so 13,000 reads as 130%.
    return {
      ...row,
      id: row.skillId * 100 + skillLevel,
      skillLevel,
      hurtRate: rate,
      ...(isGreat &&
        row.skillId - GREAT <= goddesses.length && { floatingWord: wordsOf(row.skillId - GREAT) }),
      icon: `skilIcon_${row.skillId}`,
      desc: `${aim}造成${green(`${rate / 100}%`)}女神攻击的伤害`,
    };
  }),
);

/** What a goddess of the team does for the hero besides striking: by her type, at each level. */
const giftEffects: readonly ((level: number) => Pick<Required<PassiveRow>, 'desc' | 'attribute'>)[] = [
  (level) => {
    // Gives 15, 20 and 25 percent at levels 1 to 3. The attribute counts hundredths of a percent,
    // so level 3 is GODDMG:2500.
    const percent = 10 + 5 * level;
    return { desc: `女神造成的伤害提高${green(`${percent}%`)}`, attribute: `GODDMG:${100 * percent}` };
  },
  (level) => passiveEffect('guard', 2 * level),
  (level) => passiveEffect('damage', 2 * level),
];
/**
 * The name is the sixth entry of the roster and the effect depends on the type, so goddesses of
 * one type have the same effect under different names.
 */
const gifts = goddesses.flatMap(([id, , , type, , name]) =>
  [1, 2, 3].map((skillLevel): PassiveRow => {
    // Types count from 1. A fourth type would need its own function in `giftEffects`, or this call
    // throws while the module loads.
    const { desc, attribute } = giftEffects[type - 1]!(skillLevel);
    return {
      id: (6300 + id) * 100 + skillLevel,
      skillId: 6300 + id,
      skillLevel,
      name,
      icon: `skilIcon_${6300 + id}`,
      desc: `出战时，${desc}`,
      attribute,
    };
  }),
);
/**
 * The order is that of the types: 6401 belongs to type 1. Texts and attributes are written
 * separately and must be changed together: 8% is PVERES:800. The empty default for `name` only
 * satisfies the type checker.
 */
const talents = [
  ['强攻', '出战时，女神造成的伤害提高10%', 'GODDMG:1000'],
  ['守护', '出战时，受到怪物的伤害降低8%', 'PVERES:800'],
  ['辅助', '出战时，对怪物造成的伤害提高5%', 'PVEDMG:500'],
].map(([name = '', desc, attribute], i): PassiveRow => ({
  id: (6401 + i) * 100 + 1,
  skillId: 6401 + i,
  skillLevel: 1,
  name,
  icon: `skilIcon_${6401 + i}`,
  desc,
  attribute,
}));

/**
 * Each list in `skillLevel` has one number per level that exists: four for the attack and the
 * great skill, as in `skill`, and three for the gift, as in `gifts`. A longer list would point
 * beyond those rows. Goddess 12 gets the ids 120 to 122.
 */
const goddessSkill = goddesses.flatMap(([id]): GoddessSkillRow[] =>
  [
    { skillID: 6100 + id, skillLevel: '1,25,50,75', type: 1 },
    { skillID: GREAT + id, skillLevel: '10,30,50,70', type: 1, subscriptIcon: 'bq_bisha' },
    { skillID: 6300 + id, skillLevel: '1,3,5', type: 2 },
  ].map((row, i) => ({ id: id * 10 + i, goddessId: id, ...row })),
);

// ---- items ----

const items = goddesses.flatMap(([id, name, quality]): ItemRow[] => [
  item(PACT + id, `${of(name)}之契`, 'card', quality, `与${name}缔结契约的信物，可直接激活女神`, {
    itemType: GODDESS_ITEM,
    icon: `godHead_${id}`,
    access: String(quality < 4 ? Module.commonSummon : Module.summon),
    stack: 99,
  }),
  item(SHARD + id, `${of(name)}碎片`, 'heart', quality, `激活${name}或提升她的星级`, {
    itemType: GODDESS_ITEM,
    icon: `godHead_${id}`,
    subscriptIcon: 'bq_sp',
    access: '161,123',
  }),
]);
/**
 * Object keys come back as strings, and without `Number` the sums for item ids below would join
 * text instead. Integer keys are listed in ascending order, so the items run from quality 3 to 6.
 */
const qualities = Object.entries(QUALITIES).map(([quality, name]) => ({ quality: Number(quality), name }));
/** Where there are materials for stars besides the secret realms, by quality. */
const DUST_WAYS: Readonly<Record<number, readonly number[]>> = { 5: [Module.rebirth, Module.league] };
/**
 * Has an entry for each quality in QUALITIES, whereas DUST_WAYS leaves most to the default of
 * `waysOf`.
 */
const UNIVERSAL_WAYS: Readonly<Record<number, readonly number[]>> = {
  3: [Module.godMaze],
  4: [Module.godMaze, Module.rebirth],
  5: [Module.summon],
  6: [Module.league],
};
/**
 * The travels come first for each material. A quality without further ways passes `undefined`,
 * which the default turns into an empty list; `join` without an argument separates by commas.
 */
const waysOf = (others: readonly number[] = []): string => [Module.goddessTravel, ...others].join();
/**
 * The highest quality has none above it, so its text leaves out the words for "and above".
 */
const starItems = qualities.flatMap(({ quality, name }): ItemRow[] => [
  item(STARDUST + quality, `${name}星辉`, 'star', quality, `女神升星时，可作为${name}材料`, {
    access: waysOf(DUST_WAYS[quality]),
  }),
  item(
    UNIVERSAL + quality,
    `${name}万能碎片`,
    'crystal',
    quality,
    `${name}${quality < 6 ? '及以上' : ''}女神升星时，可代替${name}及以下的材料`,
    { subscriptIcon: 'bq_sp', access: waysOf(UNIVERSAL_WAYS[quality]) },
  ),
]);
/**
 * A pact stands for 10 shards per quality, 50 at quality 5, the same count that wins the goddess
 * in `goddess`. The ids share one table and must not meet: pacts are 3301 to 3312, shards 3321 to
 * 3332, stardust 3343 to 3346 and universal shards 3353 to 3356. From goddess 21 on, pacts would
 * run into the shards.
 */
const goddessMaterial: GoddessMaterialRow[] = [
  ...qualities.flatMap(({ quality }) => [
    { id: STARDUST + quality, type: 1, tag: quality, split: [pair(STARDUST + quality, 1)] },
    { id: UNIVERSAL + quality, type: 3 },
  ]),
  ...goddesses.flatMap(([id, , quality]) => [
    { id: PACT + id, type: 2, goddessId: id, tag: quality, goddessSplit: [pair(SHARD + id, 10 * quality)] },
    { id: SHARD + id, type: 1, tag: quality },
  ]),
];

/** The goddesses as fighters of their own, without a player. */
const monster = goddesses.map(([id, name, quality]): MonsterRow => ({
  id: GODDESS_UNIT + id,
  name,
  res: 200 + id,
  gender: 1,
  skill: `${GREAT + id},${6100 + id}`,
  prop: `ATT:${200 * quality},DEF:${100 * quality},HP:${2500 * quality}`,
}));

/** The goddesses who can accompany a new player. */
const newGod = goddess
  .filter(({ id }) => [1, 7, 9].includes(id))
  .map(({ id, name, prop, skeletonRes, voice }): NewGodRow => ({
    id,
    name,
    showRes: 200 + id,
    skeletonRes,
    voice: voice?.[0],
    prop,
    godProp: 'ATT:260,DEF:200,HP:100000',
    skill: `${GREAT + id}:1,${6100 + id}:1`,
    bless: wordsOf(id),
    headPortraitRes: `godHead_${id}`,
    introduce1: `xsyd_xzzy_txt_js_${id}_1`,
    introduce2: `xsyd_xzzy_txt_js_${id}_2`,
  }));

/**
 * The annotation makes the tables optional for importers, so goddessGear.ts has to unwrap them
 * before it reads the roster.
 */
export const tables: Content['tables'] = {
  goddess,
  goddessLevel,
  goddessStar,
  goddessStarLight,
  goddessSkill,
  goddessMaterial,
  goddessPlace: [
    { id: 1, vip: 0, growUp: 0 },
    { id: 2, vip: 0, growUp: 0 },
    { id: 3, vip: 3, growUp: 5 },
  ],
  newGod,
  monster,
  skill,
  passiveskill: [...gifts, ...talents],
  onetouch: [{ id: 3, openParam: 'LEVEL:60' }],
  rule: [
    {
      id: Module.goddesses,
      moduleId: Module.goddesses,
      desc: `1、激活的女神会<font color='#fce09d'>永久提升</font>角色属性。
2、出战的女神与角色并肩作战，品质越高，继承的攻击力越多。
3、升级、升星、首饰和塔罗让女神更强，每颗星都会提高她的<font color='#fce09d'>等级上限</font>。`,
    },
  ],
  item: [...items, ...starItems],
  sysMSG: [{ id: HAS_GODDESS, type: 6, des: '已拥有该女神，获得{0}' }],
};

export const texts = {
  k_537: '本章再得{0}星可获得',
  k_538: '本章{0}星通关可获得',
  k_1010: '女神攻击',
  k_1012: '尚未激活套装',
  k_1013: '佩戴同类塔罗牌可激活套装效果',
  k_1741: '已达当前星级的等级上限，请先提升星级',
  k_1742: '女神总星级不足',
  k_1750: '材料',
  k_1751: '该材料已放满',
  k_1752: '请先选择升星材料',
  k_1753: '没有可添加的材料',
  k_1898: "请先激活<font color='{0}'>{1}</font>",
  goddessAttacker: '强攻',
  goddessGuardian: '守护',
  goddessSupporter: '辅助',
  goddessStarTotal: '女神总星级：{0}',
  goddessLightNeeds: '下一颗星灵需要总星级{0}',
  goddessAllLit: '星灵已全部点亮',
  goddessLevelLimit: '等级上限提升至{0}级',
  goddessTopStar: '已达最高星级',
  goddessActivationAdds: '激活后增加',
  goddessStarHint: '提升星级，解锁更高等级',
} as const;

/** What the pictures of the attack and the great skill show, by the goddess's element. */
const SIGNS = {
  flame: ['feather', 'flame', 'red', 'ruby'],
  frost: ['gem', 'crystal', 'blue', 'azure'],
  leaf: ['flower', 'leaf', 'green', 'green'],
  storm: ['orb', 'bolt', 'violet', 'amber'],
  dawn: ['star', 'sun', 'amber', 'gold'],
  moon: ['orb', 'moon', 'violet', 'violet'],
} as const;
/** What the pictures of the gifts show, by the goddess's type. */
const GIFTS = ['sword', 'shield', 'wings'] as const;
/**
 * The position i of a picture selects its hundred: 6101 for the attack of goddess 1, 6201 for her
 * great skill and 6301 for her gift, as in the icons of the skill rows. The order attack, great,
 * gift must therefore stay.
 */
const skillPictures = goddesses.flatMap(([id, , , type]) => {
  // Needs an element that SIGNS knows; another one would make the destructuring throw when the
  // module loads.
  const [attack, great, hue, tint] = SIGNS[goddessLook(id).element!];
  return [attack, great, GIFTS[type - 1]!].map(
    (glyph, i) => [`skilIcon_${6100 + 100 * i + id}_png`, { shows: [glyph, hue, tint] as const }] as const,
  );
});

/**
 * The grade pictures count from 1, from C as 01 to SSS as 06. The quality labels do too, so
 * numbers 3 to 6 carry the same words as QUALITIES.
 */
export const pictures: Content['pictures'] = {
  ...Object.fromEntries(skillPictures),
  ...Object.fromEntries(goddesses.map(([id, name]) => [`ns_name_${id}_png`, { text: name }])),
  ...Object.fromEntries(
    ['C', 'B', 'A', 'S', 'SS', 'SSS'].map((text, i) => [`ns_icn_dj_0${i + 1}_png`, { text }]),
  ),
  ns_bq_czz_png: { text: '出战' },
  ns_txt_ymj_png: { text: '已满级' },
  ns_btn_cz_png: { shows: ['sword', 'red', 'ruby'] },
  ns_btn_xz_png: { shows: ['swords', 'blue', 'azure'] },
  ns_btn_yl_png: { shows: ['orb', 'violet', 'violet'] },
  ns_btn_dblb_png: { shows: ['gift', 'red', 'ruby'] },
  ns_title_sxcl_png: { text: '升星材料' },
  ns_title_sxcg_png: { text: '升星成功' },
  js_btn_xq_png: { shows: ['book', 'blue', 'azure'] },
  nv_jnicon_dkzh_png: { shows: ['lock', 'amber', 'amber'] },
  ...Object.fromEntries(
    qualities.map(({ quality }) => [
      `ns_star_${quality}_png`,
      { shows: ['star', 'violet', 'violet'], quality },
    ]),
  ),
  ns_btn_jb_png: { shows: ['heart', 'rose', 'rose'] },
  ns_type_0_png: { shows: ['star', 'violet', 'violet'] },
  ns_type_1_png: { shows: ['sword', 'red', 'ruby'] },
  ns_type_2_png: { shows: ['shield', 'blue', 'azure'] },
  ns_type_3_png: { shows: ['flower', 'green', 'green'] },
  ...Object.fromEntries(
    ['普通', '优秀', '稀有', '史诗', '传说', '神话'].map((text, i) => [`ns_bq_${i + 1}_png`, { text }]),
  ),
  module_title_14_png: { text: '女神培养' },
  module_title_20_png: { text: '女 神' },
  ...Object.fromEntries(goddesses.map(([id, name]) => [`ns_gs_name_h_${id}_png`, { text: name }])),
};

/**
 * The success views name goddess 10 at star 3 and goddess 7 at star 1, so the rows 1003 and 701 of
 * `goddessStar` have to exist.
 */
export const openings: Content['openings'] = {
  GodLevelDesView: [1],
  'GodDevelopMain to win': { params: [9], steps: ['godInfoComp.img_type'] },
  'GodDevelopMain without a star': { params: [5] },
  'GodDevelopMain raised': { params: [7], steps: ['btn_levelUp', 60] },
  GodDessStarUpView: [1, 0, []],
  'GodDessStarUpView filled': { params: [1, 1, []], steps: ['btn_oneKeyAdd'] },
  GodDessStarUpSuccessView: [{ godId: 10, star: 3, powerBefore: 28_800 }],
  'GodDessStarUpSuccessView first star': { params: [{ godId: 7, star: 1, powerBefore: 9000 }] },
};
