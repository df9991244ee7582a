/*
 * Expands two short lists, twelve constellations and four passive skills, into the rows, texts and
 * pictures of the star screens. A constellation's position in `signs` gives its id, its strength,
 * its star costs and the name of its emblem, so moving an entry changes all of these. The skills
 * are first multiplied by their levels, and both skill tables are then read from that one list,
 * which keeps their ids equal. `STAR_DUST` pays for stars and `CLOTH_CRYSTAL` for the levels of a
 * palace; both are also defined as items here.
 */
import { Module } from '#core/jumps/modules';
import { PassiveType } from '#battle/passive/types';
import type { PassiveRow } from '#battle/skill/rows';
import type { StarMapRow, StarPalaceRow, StarSkillRow } from '#module/constellation/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

export const [STAR_DUST, CLOTH_CRYSTAL] = [15_101, 15_201];

/** Name, emblem and its tint, and the stars in the order of their line, on a grid of ten by eight. */
const signs = [
  ['白羊座', 'helmet', 'gold', '06 24 42 71 92 94'],
  ['金牛座', 'shield', 'amber', '11 33 54 76 97 62'],
  ['双子座', 'swords', 'azure', '27 14 21 61 74 87'],
  ['巨蟹座', 'armour', 'ruby', '17 34 40 54 75 96'],
  ['狮子座', 'crown', 'amber', '06 35 75 63 61 81'],
  ['处女座', 'flower', 'rose', '02 23 42 64 46 87'],
  ['天秤座', 'hourglass', 'teal', '16 23 50 83 65 87'],
  ['天蝎座', 'skull', 'violet', '91 72 54 46 17 05'],
  ['射手座', 'arrow', 'green', '15 32 53 71 94 67'],
  ['摩羯座', 'moon', 'violet', '01 25 47 75 92 53'],
  ['水瓶座', 'potion', 'azure', '90 62 33 15 47 86'],
  ['双鱼座', 'necklace', 'teal', '30 23 07 46 75 93'],
] as const;
/**
 * Side of a grid square. A star's two digits are column and row, so '94' lands at x 459 and y 204.
 */
const CELL = 51;
/**
 * One entry for each star of a line, by its position. A line with a seventh star would find no
 * entry here, and building the rows would throw.
 */
const starProps = [
  'ATT:30,HIT:6',
  'HP:400,TOUGH:6',
  'DEF:18,DODGE:6',
  'ATT:30,CRIT:6',
  'HP:400,DEF:18',
  'ATT:40,HP:500',
];
const placeProps = ['ATT:70,CRIT:12', 'HP:900,TOUGH:12', 'DEF:40,HP:400', 'ATT:50,HIT:16'];

/**
 * Ids run on across the constellations, six to each, so the first star of the third one has id 13.
 * Each number in its properties is multiplied by the constellation's place: 'ATT:30,HIT:6' becomes
 * 'ATT:90,HIT:18' there. The cost grows from 2 for the very first star to 29 for the last.
 */
const starMap = signs
  .flatMap(([, , , stars], at) => stars.split(' ').map((cell, nth) => ({ at, cell, nth })))
  .map(({ at, cell, nth }, i): StarMapRow => ({
    id: i + 1,
    starId: at + 1,
    x: Number(cell[0]) * CELL,
    y: Number(cell[1]) * CELL,
    prop: starProps[nth]!.replaceAll(/\d+/g, (value) => String(Number(value) * (at + 1))),
    cost: [{ key: STAR_DUST, value: 2 + 2 * at + nth }],
  }));

/**
 * The four `placeProps` repeat, so palaces 1, 5 and 9 share the same properties.
 */
const starPalace = signs.map(([name], at): StarPalaceRow => ({
  id: at + 1,
  starId: at + 1,
  name,
  icon: `xz_icn_sign${at + 1}`,
  prop: placeProps[at % placeProps.length]!,
}));

const [CHASE, BURN, HEAL, PIERCE] = [5101, 5102, 5103, 5104];
/**
 * Has the same value as `STAR_DUST`, but counts skills, not items.
 */
const FIRST_SKILL = 15_101;
const SKILL_LEVELS = [1, 2, 3];
/**
 * For each skill: name, trigger, buff, description, and the places that have to be active, by their ids or their
 * number.
 */
const skills = [
  ['流星追击', PassiveType.strike, CHASE, '攻击时有{0}几率追加50%攻击的伤害', { starId: '1,2,3' }],
  ['星焰灼烧', PassiveType.strike, BURN, '攻击时有{0}几率使敌人灼烧3秒', { starId: '4,5,6' }],
  ['星辉复苏', PassiveType.struck, HEAL, '受到攻击时有{0}几率回复生命', { starId: '7,8,9' }],
  ['银河破灭', PassiveType.critical, PIERCE, '暴击时有{0}几率追加90%攻击的伤害', { num: 12 }],
] as const;
/**
 * The level takes the last two digits of the id: the second skill at level 3 is 1510203.
 */
const levels = skills.flatMap((skill, at) =>
  SKILL_LEVELS.map((level) => ({
    id: (FIRST_SKILL + at) * 100 + level,
    skillId: FIRST_SKILL + at,
    level,
    skill,
  })),
);

/**
 * `lv` comes out as 1, 5 and 9 for the three levels. The spread adds either `starId` or `num`,
 * whichever the skill names as its condition.
 */
const starSkill = levels.map(({ id, skillId, level, skill }): StarSkillRow => ({
  id,
  skillId,
  skillLv: level,
  lv: 4 * level - 3,
  ...skill[4],
}));
/**
 * The chance is written twice, as a percentage in the text and a hundred times as large in
 * `param`: level 2 reads 10% and carries 1000. Change both together, or players read a wrong
 * chance.
 */
const passiveskill = levels.map(({ id, skillId, level, skill: [name, type, buff, words] }): PassiveRow => ({
  id,
  skillId,
  skillLevel: level,
  name,
  icon: `skilIcon_${skillId}`,
  desc: words.replace('{0}', `<font color='#6eb84a'>${5 * level}%</font>`),
  type,
  param: `${buff},${500 * level}`,
  cd: 8000,
  power: 1000 * level,
}));

const sold = (value: number, useMenu: number) => ({ access: '60', useMenu, price: [{ key: 1, value }] });

export const tables = {
  starMap,
  starPalace,
  starPalaceLevel: Array.from({ length: 10 }, (_, at) => ({
    id: at + 1,
    cost: [{ key: CLOTH_CRYSTAL, value: 5 + 5 * at }],
  })),
  starSkill,
  passiveskill,
  item: [
    item(STAR_DUST, '星辰之尘', 'star', 4, '点亮星座中的星辰', sold(5, Module.constellation)),
    item(CLOTH_CRYSTAL, '圣衣结晶', 'crystal', 5, '激活与提升圣衣的材料', sold(10, Module.saintCloth)),
  ],
} satisfies Content['tables'];

export const texts = {
  constellationLit: '{0}（{1}/{2}）',
  constellationPlace: '{0}圣衣 {1}级',
  constellationLocked: '点亮{0}的全部星辰后可激活',
  constellationRaise: '升级',
  constellationActivate: '激活',
} as const;

/**
 * The emblem keys are the `icon` names of `starPalace` with '_png' added, and both count from 1.
 */
export const pictures: Content['pictures'] = {
  xz_bg_sky_jpg: { place: 'stars', veil: 0.45 },
  module_title_152_png: { text: '星座圣衣' },
  xz_title_xzxq_png: { text: '星座详情' },
  xz_title_syxq_png: { text: '圣衣详情' },
  xz_title_xzzl_png: { text: '星座总览' },
  xz_txt_ydsxzl_png: { text: '已得属性总览' },
  jljc_title_jljc_png: { text: '精炼加成' },
  xz_icn_star_png: { shows: ['star', 'amber', 'gold'], w: 44, h: 44 },
  ...Object.fromEntries(
    signs.map(([, glyph, tint], at) => [
      `xz_icn_sign${at + 1}_png`,
      { shows: [glyph, 'violet', tint], w: 180, h: 180 },
    ]),
  ),
};

export const openings: Content['openings'] = {
  StarPropInfoView: [Module.constellation],
  'StarPropInfoView cloth': { params: [Module.saintCloth] },
};
