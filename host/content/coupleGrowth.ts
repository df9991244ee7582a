/*
 * Derives the growth of married couples from short lists: rings with their levels and skills, and
 * vows with theirs. Ids are counted from a few first numbers, and rows refer to each other through
 * them: a ring or vow names its skills, a vow its book, and a level its formulas. Ring and vow
 * skills end up in one `passiveskill` table, so their ranges must stay apart. The vow box is an
 * item whose `useItem` row offers one book of each vow.
 */
import type { BuffRow } from '#battle/skill/rows';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import { costs } from '#core/items/costs';
import { COUPLE_BUFF, type PledgeLevelRow, type PledgeRow, SPLASH_TEXT } from '#module/coupleGrowth/tables';
import type { RingLevelRow, RingRow } from '#module/marriage/WedModel';
import type { Content, Messages } from '../Content.ts';
import { item } from './item.ts';
import { passiveEffect } from '../world/passiveEffects.ts';

/**
 * The rewards of the couple dungeon write this id out as a number, so a change here has to be made
 * there too.
 */
const RING_STONE = 1225;
/** Holds a book for one of the vows, which the player chooses. */
export const VOW_BOX = 1290;
/** The item type of chests. */
const CHEST = 9;
const LEVELS = 30;
/**
 * Ring skills take 3900 to 3902, below the vow skills, which begin at 3921.
 */
const FIRST_SKILL = 3900;

/** The plain ring is free, so that every player can marry. */
const rings: readonly (readonly [quality: number, diamonds: number])[] = [
  [2, 0],
  [3, 520],
  [4, 1314],
  [5, 3344],
];
/**
 * Properties grow with the square of the quality: attack is 800 for the plain ring and 5,000 for
 * the best. The skills come out as 3900, 3900, 3901 and 3902.
 */
const marriageRing: RingRow[] = rings.map(([quality, diamonds], i) => ({
  id: 1000 + i,
  quality,
  prop: `ATT:${200 * quality ** 2},DEF:${100 * quality ** 2},HP:${2800 * quality ** 2}`,
  cost: costs(`1:${diamonds}`),
  // The plain ring has no skill of its own and names the first one.
  skillid: FIRST_SKILL + Math.max(0, i - 1),
}));

/**
 * There is one row more than `LEVELS`, since level 0 needs its own. A row's cost is for leaving
 * that level: 10 at level 0, 155 at level 29, and 0 at level 30, where nothing follows.
 */
const marriageringLevel: RingLevelRow[] = Array.from({ length: LEVELS + 1 }, (_, level) => ({
  id: level + 1,
  level,
  prop: `ATT:${120 * level},DEF:${60 * level},HP:${1700 * level}`,
  cost: level < LEVELS ? 10 + 5 * level : 0,
  item: RING_STONE,
}));

/** The skill of each ring, with one row for each level. */
const ringSkills = ['同心', '比翼', '连理'].flatMap((name, i): SkillRow[] =>
  Array.from({ length: i + 1 }, (_, step) => {
    // Skill number i has i + 1 levels, six rows in all. The strength rises with both skill and
    // level: the last skill runs through 4, 5 and 6.
    const { desc, attribute } = passiveEffect('guard', 2 + i + step);
    return {
      id: (FIRST_SKILL + i) * 100 + step + 1,
      skillId: FIRST_SKILL + i,
      skillLevel: step + 1,
      name,
      icon: `skilIcon_${FIRST_SKILL + i}`,
      desc: `伴侣的祝福使${desc}`,
      attribute,
    };
  }),
);

// ---- vows ----

const [PLEDGE_ITEM, PLEDGE_SKILL] = [1291, 3921];
/**
 * Also closes the range of the second level row of each vow.
 */
export const PLEDGE_TOP = 60;
const SKILL_LEVELS = 5;
const ACTIVATION = 10;
/**
 * Ids in the `formula` table, which the level rows mention after a dollar sign.
 */
const Formula = { att: 23_061, def: 23_062, hp: 23_063, cost: 23_064 } as const;

const skillNames = ['相知', '相守', '相依', '相随'] as const;
/**
 * Paired with `skillNames` by position: the first skill of each vow raises damage, the second
 * guards, and so on.
 */
const effects = ['damage', 'guard', 'criticalGuard', 'criticalDamage'] as const;
const pledges = [
  ['初心之誓', 3, 'leaf', '愿你我如初见时一般，岁岁年年，心意不改'],
  ['守护之誓', 3, 'shield', '无论前路有多少风雨，我都会站在你的身前'],
  ['炽恋之誓', 4, 'flame', '让爱意像烈火一样燃烧，照亮彼此的每一个夜晚'],
  ['永恒之誓', 5, 'crystal', '时光会带走一切，唯独带不走我对你的承诺'],
  ['星辰之誓', 5, 'star', '以漫天星辰为证，生生世世，永不分离'],
] as const;

/**
 * Each vow owns four consecutive skill ids, the first '3921,3922,3923,3924'. The factor 4 is the
 * length of `skillNames`, here and in `pledgeSkills`, and the two have to agree.
 */
const marriagePledge = pledges.map(([name, quality, , des], i): PledgeRow => ({
  id: i + 1,
  name,
  quality,
  itemId: PLEDGE_ITEM + i,
  des,
  skill: skillNames.map((_, slot) => PLEDGE_SKILL + 4 * i + slot).join(),
  upLevel: 3,
  res: 'love_pledge_guang',
}));
/**
 * Two rows cover the sixty levels of a vow: one for activating it, with fixed values, and one for
 * levels 2 to 60, with formulas. The fixed values equal what the formulas give for level 1 (180 +
 * 120 = 300 attack), so growth has no jump.
 */
const marriagePledgeLevel = pledges.flatMap((_, i): PledgeLevelRow[] => {
  const key = PLEDGE_ITEM + i;
  return [
    {
      id: 2 * i + 1,
      pledgeId: i + 1,
      levels: [1, 1],
      addParam: costs('ATT:300,DEF:150,HP:4200'),
      cost: [{ key, value: ACTIVATION }],
    },
    {
      id: 2 * i + 2,
      pledgeId: i + 1,
      levels: [2, PLEDGE_TOP],
      addParam: costs(`ATT:$${Formula.att},DEF:$${Formula.def},HP:$${Formula.hp}`),
      cost: [{ key, value: `$${Formula.cost}` }],
    },
  ];
});
/**
 * One hundred rows: five vows, four skills, five levels. The second skill of the third vow is
 * 3930, and its first level has id 393001.
 */
const pledgeSkills = pledges.flatMap(([pledge, quality], i) =>
  skillNames.flatMap((name, slot) =>
    Array.from({ length: SKILL_LEVELS }, (_, step): SkillRow => {
      const skillId = PLEDGE_SKILL + 4 * i + slot;
      // Strength is level times quality over ten: 0.3 for the first level of a vow of quality 3,
      // and 2.5 for the top level of one of quality 5.
      const { desc, attribute } = passiveEffect(effects[slot]!, ((step + 1) * quality) / 10);
      // The name joins the first two characters of the vow with that of the skill, as in 初心相知.
      return {
        id: skillId * 100 + step + 1,
        skillId,
        skillLevel: step + 1,
        name: `${pledge.slice(0, 2)}${name}`,
        icon: `skilIcon_${skillId}`,
        desc: `与伴侣的誓约使${desc}`,
        attribute,
      };
    }),
  ),
);

const buff: BuffRow[] = [
  {
    id: SPLASH_TEXT.buff,
    name: '心有灵犀',
    icon: 'la_xylx_icn',
    floatingWord: 'la_xylx_icn,la_xylx_txt',
    desc: '与伴侣心意相通，婚姻期间攻击、生命与伤害提升',
    // The lines of `WedRingBuffView`.
    attribute: 'ATT:1314,HP:1314,PVEDMG:300,PVPDMG:300,PVERES:300,PVPRES:300',
  },
];

/**
 * The box finds its contents through its `useType`, which equals the id of its `useItem` row;
 * `getParam` there lists one of each book, '1291:1' to '1295:1'. The cost formula asks for one
 * book more every four levels, reaching 16 at 60.
 */
export const tables = {
  marriageRing,
  marriageringLevel,
  marriagePledge,
  marriagePledgeLevel,
  passiveskill: [...ringSkills, ...pledgeSkills],
  buff,
  formula: [
    { id: Formula.att, expression: 'PLEDGE_LV * 180 + 120' },
    { id: Formula.def, expression: 'PLEDGE_LV * 90 + 60' },
    { id: Formula.hp, expression: 'PLEDGE_LV * 2500 + 1700' },
    { id: Formula.cost, expression: '1 + floor(PLEDGE_LV / 4)' },
  ],
  common: [{ id: COUPLE_BUFF, value: String(SPLASH_TEXT.buff) }],
  sysMSG: [
    { id: SPLASH_TEXT.message, type: 1, des: "<font color='#ffb739'>身无彩凤双飞翼，心有灵犀一点通</font>" },
  ],
  useItem: [
    { id: VOW_BOX, useType: 0, open: 2, getParam: pledges.map((_, i) => `${PLEDGE_ITEM + i}:1`).join() },
  ],
  item: [
    item(VOW_BOX, '誓约书匣', 'chest', 5, '打开后，从五种誓约书中任选一本', {
      itemType: CHEST,
      useType: VOW_BOX,
      access: '88',
    }),
    item(RING_STONE, '同心石', 'ring', 4, '提升婚戒等级的材料', { access: '88,199' }),
    ...pledges.map(([name, quality, glyph], i) =>
      item(PLEDGE_ITEM + i, `${name}书`, glyph, quality, `激活或提升${name}`, { access: '88' }),
    ),
  ],
} as Content['tables'];

export const texts = {
  k_1313: '伴侣的婚戒不逊于这枚戒指',
  k_1335: '已赠送',
  k_2094: '攻击',
  k_2095: '生命',
  k_2096: '伤害加成',
  k_2097: '伤害减免',
  k_2098: '{0}+{1}',
} as const;

const rows = ['初见之戒', '同心之戒', '比翼之戒', '连理之戒'];
const titles = ['情窦初开', '两情相悦', '心心相印', '白头偕老'];
/**
 * Numbers pictures from `first`, since the ring pictures count from 0 and the vow titles from 1.
 */
const named = (prefix: string, names: readonly string[], first: number): Content['pictures'] =>
  Object.fromEntries(names.map((text, i) => [`${prefix}${i + first}_png`, { text }]));
const pledgeNames = pledges.map(([name]) => name);
/**
 * Repeats the glyphs of `pledges` in the same order; a new vow needs an entry in both.
 */
const icons = ['leaf', 'shield', 'flame', 'crystal', 'star'] as const;

export const pictures: Content['pictures'] = {
  module_title_191_png: { text: '誓 约' },
  module_title_192_png: { text: '婚 戒' },
  la_hj_bg_jpg: { place: 'temple', veil: 0.25 },
  la_sy_bg_jpg: { place: 'stars', veil: 0.1 },
  la_hj_btn_qbjj_png: { shows: ['shield', 'rose', 'ruby'] },
  la_sy_tips_png: { place: 'stars', w: 503, h: 200 },
  la_sy_max_png: { text: '已满级' },
  ...named('sjjz_icon_', rows, 0),
  ...named('sjjz_txt_', titles, 0),
  ...named('xw_title_h', pledgeNames, 1),
  ...named('xw_title_s', pledgeNames, 1),
  ...Object.fromEntries(
    icons.map((icon, i) => [`laxw_icn_${i + 1}_png`, { shows: [icon, 'rose', 'rose'] as const }]),
  ),
  la_xylx_bg_png: { place: 'garden', w: 584, h: 400, veil: 0.35 },
  la_xylx_icn_png: { shows: ['heart', 'rose', 'ruby'] },
  ...named('la_xylx_txt', ['心', '有', '灵', '犀'], 1),
};

/**
 * The marriage message of a player without a partner: no target, no ring, no wedding.
 */
const single: Messages = {
  n_8502: { target: null, holdWedding: 0, marryTime: 0, ring: null, targetRing: null, sendRingIds: [] },
};
/**
 * The top ring is the last of `rings` at the level whose cost is 0.
 */
export const openings: Content['openings'] = {
  MarriagePledgeTipsView: [{ id: PLEDGE_ITEM }],
  'MarriagePledgeView top': { steps: ['btnNext'] },
  'MarriagePledgeView single': { steps: [single] },
  'WedRingView single': { steps: [single] },
  'WedRingView top': { steps: [{ n_8524: { ring: { ringId: 1003, ringLevel: LEVELS, ringStage: 0 } } }] },
};
