/*
 * Derives the tables of wings, their skins and their skills from a few short lists, and adds
 * texts, pictures and starting states for the screens. A skin's place in its list decides its wing
 * id, and from that follow its item, icon and star row. Amounts that grow with a star or skill
 * level are written as `$` and the id of a row in the formula table, so such a row and its formula
 * must change together.
 */
import { Module } from '#core/jumps/modules';
import type {
  WingLevelRow,
  WingRow,
  WingSkillLimitRow,
  WingSkillRow,
  WingStarRow,
  WingUpRow,
} from '#module/wing/tables';
import type { Content } from '../Content.ts';
import { item, pair } from './item.ts';

export const WingItem = { feather: 1007, crystal: 1802, scroll: 1803 } as const;
export const WingRefusal = { atCap: 606, notYet: 18_001, skillsFirst: 18_002 } as const;
/**
 * Also stored in the common table under id 202, so code that imports this string and code that
 * reads the table get the same amounts.
 */
export const PER_DEVOURED = 'ATT:30,DEF:15,HP:450';

/** An item that comes from the wing dungeon and can be bought for diamonds. */
const price = (diamonds: number) => ({ access: '60', price: [pair(1, diamonds)] });
/** The pictures of a wing: the small one for the map, and the larger one for screens. */
const shown = (res: number) => ({ res, showRes: 10_000 + res });

// ---- levels ----

const wingLevel = Array.from({ length: 10 }, (_, i): WingLevelRow => ({
  id: i + 1,
  level: `${i * 10 + 1},${i * 10 + 10}`,
  addSwallowUp: 5 + i,
  cost: [pair(WingItem.feather, 1 + i * 2)],
  prop: `ATT:${20 + 6 * i},DEF:${10 + 3 * i},HP:${300 + 90 * i}`,
}));

/**
 * The third entry, for example, has id 103, wing level 40, `res` 3013 and `showRes` 13013.
 */
const wingUp = [1, 20, 40, 60, 80, 100].map((wingLv, i): WingUpRow => ({
  id: 101 + i,
  wingLv,
  ...shown(3011 + i),
}));

// ---- skins ----

const SKIN_ITEM = 6;
/**
 * Ids of formula rows. 1802 and 1803 are also ids in `WingItem`, but they belong to another table;
 * the `$` in front marks a formula.
 */
const Formula = { star: 1801, giftStar: 1802, skillCost: 1803, skillFlat: 1804, skillShare: 1805 } as const;
/**
 * The id of the first entry in `skins`. Its star cost uses `giftStar`, which gives 0 where the
 * usual formula gives 1 for a WING_STAR of 1. Reordering the list would hand this to another skin.
 */
const GIFT = 1;
/** This skin is only listed for players who have its item. */
const SECRET = 6;

/** For each skin: name, quality, description, and the module that sells it. */
const skins = [
  ['圣辉之翼', 5, '展翅时洒下晨曦般的光辉', Module.treasureHunt],
  ['樱梦蝶翼', 3, '每一片鳞粉都闪着星光', Module.arena],
  ['绯夜蝠翼', 4, '掠过夜空时不留一丝声响', Module.league],
  ['霜华之翼', 4, '由永不融化的冰晶凝成', Module.crossShop],
  ['烈阳凰羽', 5, '燃烧着不灭的火焰', Module.guild],
  ['天界神羽', 6, '只在传说中出现过', Module.godMaze],
] as const;
/**
 * Wing ids 1 to 6 give the items 3101 to 3106. The welfare previews name 3101 as a plain number,
 * so a new base has to be carried over there.
 */
const itemOf = (wingId: number): number => 3100 + wingId;

const wing = skins.map(([name, quality], i): WingRow => {
  const id = i + 1;
  // For the other skins this is `false`, and spreading `false` adds no field. The secret skin asks
  // for one piece of item 3106.
  const gate = id === SECRET && { openParam: [pair(itemOf(id), 1)] };
  return { id, name, quality, icon: `thing_wing_${3000 + id}`, sortId: id, ...shown(3000 + id), ...gate };
});

/**
 * One row at star 0 serves all stars of a wing, because cost and `param` refer to formulas. A skin
 * of quality 5 gets ATT 1200, DEF 600 and HP 18000. `param` repeats the formula three times, as
 * many as `prop` has attributes.
 */
const wingStar = wing.map(({ id, quality }): WingStarRow => ({
  id,
  wingId: id,
  star: 0,
  maxStar: 5,
  cost: [{ key: itemOf(id), value: `$${id === GIFT ? Formula.giftStar : Formula.star}` }],
  prop: `ATT:${240 * quality},DEF:${120 * quality},HP:${3600 * quality}`,
  param: Array(3).fill(`$${Formula.star}`).join(),
}));

/**
 * `skins[id - 1]` finds the right entry because `wing` is made from the same list in the same
 * order.
 */
const skinItems = wing.map(({ id, name, quality, icon }) =>
  item(itemOf(id), name, 'wings', quality, `可激活幻翼或提升其星级，${skins[id - 1]![2]}`, {
    itemType: SKIN_ITEM,
    icon,
    access: String(skins[id - 1]![3]),
  }),
);

// ---- skills ----

const SKILL_LEVELS = 10;
/**
 * `skillFlat` adds 40 for each level and `skillShare` 50, so at level 10 they reach 400 and 500.
 */
const skills = [
  ['疾风之羽', 1, `HIT:$${Formula.skillFlat},DODGE:$${Formula.skillFlat}`],
  ['锐利之羽', 15, `CRIT:$${Formula.skillFlat}`],
  ['守护之羽', 35, `TOUGH:$${Formula.skillFlat},CRITRES:$${Formula.skillShare}`],
  ['裁决之羽', 60, `CRITDMG:$${Formula.skillShare}`],
] as const;

/**
 * The icons run from 1801 to 1804 and each needs an entry in `pictures`. They have nothing to do
 * with the formula ids of the same numbers.
 */
const wingSkill = skills.map(([name, openLv, prop], i): WingSkillRow => ({
  id: i + 1,
  name,
  icon: `skilIcon_${1801 + i}`,
  openLv,
  maxLv: SKILL_LEVELS,
  cost: [{ key: WingItem.scroll, value: `$${Formula.skillCost}` }],
  prop,
}));

/** From level 3 on, a skill can't have a higher level than the skill before it. */
const wingSkillLimit = wingSkill.slice(1).flatMap(({ id }) =>
  Array.from({ length: SKILL_LEVELS - 2 }, (_, i): WingSkillLimitRow => {
    // A row tells what is needed to leave its level. Skill 2 at level 2 has row 202 with the limit
    // 1:3: skill 1 must be at level 3 before skill 2 can reach it. Rows run from level 2 to 9, so
    // the first two upgrades have no limit, and level 10 needs none as it is the highest.
    const level = i + 2;
    return { id: id * 100 + level, skillId: id, level, limit: [pair(id - 1, level + 1)] };
  }),
);

export const tables = {
  wing,
  wingUp,
  wingStar,
  wingLevel,
  wingSkill,
  wingSkillLimit,
  item: [
    item(WingItem.crystal, '羽翼灵晶', 'crystal', 4, '被翅膀吞噬后永久增加属性', price(20)),
    item(WingItem.scroll, '羽翼秘卷', 'scroll', 5, '提升翅膀技能所需的秘卷', price(15)),
    ...skinItems,
  ],
  formula: [
    { id: Formula.star, expression: 'max(1, WING_STAR)' },
    // Activating the gift costs nothing.
    { id: Formula.giftStar, expression: 'max(0, WING_STAR - 1)' },
    { id: Formula.skillCost, expression: '2 * WING_SKILL + 1' },
    { id: Formula.skillFlat, expression: '40 * WING_SKILL' },
    { id: Formula.skillShare, expression: '50 * WING_SKILL' },
  ],
  common: [
    { id: 201, value: `${WingItem.crystal}:1` },
    { id: 202, value: PER_DEVOURED },
  ],
  onetouch: [{ id: 4, openParam: 'LEVEL:60' }],
  sysMSG: [
    { id: WingRefusal.atCap, type: 6, des: '吞噬数量已达上限，提升翅膀等级可增加上限' },
    { id: WingRefusal.notYet, type: 6, des: '还没有到可以激活的时间' },
    { id: WingRefusal.skillsFirst, type: 6, des: '前置技能的等级不足' },
  ],
} satisfies Content['tables'];

/**
 * Placeholders go by number, not by place: in `k_1148`, {2} comes first and appears twice, while
 * {0} is a colour.
 */
export const texts = {
  k_783: "<font color='#878792'>[未激活] 翅膀{0}级吞噬上限+{1}</font>\n",
  k_785: "<font color='#6eb84a'>[已激活] 翅膀{0}级吞噬上限+{1}</font>\n",
  k_1145: '{0}级开启',
  k_1146: '翅膀技能',
  k_1147: "{0}提高<font color='#6eb84a'>{1}</font>",
  k_1148: "翅膀达到{2}级开启 <font color='{0}'>({1}/{2})</font>",
  k_1637: "翅膀达到<font color='#9cf05a'>{0}级</font>解锁新外观",
  wingGiftWait: '{0}后可激活',
} as const satisfies Content['texts'];

export const pictures: Content['pictures'] = {
  btn_fun_18_png: { shows: ['wings', 'blue', 'azure'] },
  btn_fun_155_png: { shows: ['wings', 'rose', 'rose'] },
  hy_btn_ljts_png: { w: 80, h: 82, shows: ['crystal', 'violet', 'violet'] },
  zb_btn_hh_png: { w: 80, h: 82, shows: ['wings', 'green', 'green'] },
  zb_btn_xx_png: { w: 80, h: 82, shows: ['wings', 'red', 'ruby'] },
  skilIcon_1801_png: { shows: ['feather', 'green', 'green'] },
  skilIcon_1802_png: { shows: ['sword', 'red', 'ruby'] },
  skilIcon_1803_png: { shows: ['shield', 'blue', 'azure'] },
  skilIcon_1804_png: { shows: ['sun', 'amber', 'gold'] },
};

/**
 * Level 0 stands for a player without a wing, and 100 is the end of the last row in `wingLevel`.
 */
const atLevel = (level: number) => ({
  n_1801: { level, num: 0, illusionId: 0, offId: 0, skins: null, skills: null },
});
export const openings: Content['openings'] = {
  WingTunShiView: [wingUp[0]],
  WingSkillTipView: [2],
  'WingSkillTipView closed': { params: [4] },
  'WingView at the top': { before: atLevel(100) },
  'WingView without a wing': { before: atLevel(0) },
  'DressWingView raised': { steps: ['list.2', 'btnUp', 300] },
};
