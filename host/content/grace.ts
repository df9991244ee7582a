/*
 * Builds an eight-part equipment set from the single list `pieces`: a row, an item and two
 * pictures for each part, along with one passive skill and the material for upgrades. A part's
 * number is its place in the list plus one, and its item id is FIRST_PIECE plus that place, so
 * reordering the list changes both. The row's description and `effectOf` pass the same effect and
 * percentage to `passiveEffect`, which keeps the words and the attributes in step.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { HolyGraceRow } from '#module/grace/ShengEnModel';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { passiveEffect } from '../world/passiveEffects.ts';

/**
 * Marks the eight pieces only; the essence is made without an `itemType`.
 */
const GRACE_ITEM = 17;
/** The item of part 1; the others follow, and then what raises them all. */
export const FIRST_PIECE = 3701;
/**
 * Comes directly after the pieces, which take 3701 to 3708. A ninth piece would get this same id.
 */
export const ESSENCE = 3709;
const TOP_LEVEL = 10;
/** The percentage of each part's own effect, at any level. */
const EFFECT = 5;
/** The skill that the first active part brings. */
export const GRACE_SKILL = 2998;

/**
 * The first string becomes a part's `prop` and the second its `upProp`, here and in DEFENCE.
 */
const ATTACK = ['ATT:1500', 'ATT:600,HIT:120,CRIT:120'] as const;
const DEFENCE = ['HP:24000', 'DEF:300,HP:8400,TOUGH:120'] as const;
// oxfmt-ignore
const pieces = [
  { name: '圣恩神剑', title: 'sesj', glyph: 'sword', props: ATTACK, effect: 'damageToMonsters' },
  { name: '圣恩铠甲', title: 'sekj', glyph: 'armour', props: DEFENCE, effect: 'guardFromMonsters' },
  { name: '圣恩头盔', title: 'setk', glyph: 'helmet', props: DEFENCE, effect: 'criticalGuard' },
  { name: '圣恩之盾', title: 'sehw', glyph: 'shield', props: DEFENCE, effect: 'guardFromPlayers' },
  { name: '圣恩战靴', title: 'seyd', glyph: 'boot', props: DEFENCE, effect: 'guard' },
  { name: '圣恩之戒', title: 'sexz', glyph: 'ring', props: ATTACK, effect: 'criticalDamage' },
  { name: '圣恩之心', title: 'sexl', glyph: 'heart', props: ATTACK, effect: 'damage' },
  { name: '圣恩羽冠', title: 'sesz', glyph: 'wings', props: ATTACK, effect: 'damageToPlayers' },
] as const;

/**
 * Matched to `pieces` by index: six numbered clips, then one each for parts 7 and 8. The `!` where
 * it is read would hide a missing ninth.
 */
const CLIPS = [...[1, 2, 3, 4, 5, 6].map((part) => `lt_equip_2_${part}`), 'xw_icon', 'recharge_zh'];

/**
 * Part 4 gets cost `3704:1`, upgrade cost `3709:5` and clip `lt_equip_2_4`.
 */
const holyGrace = pieces.map(({ props: [prop, upProp], effect }, i): HolyGraceRow => ({
  id: i + 1,
  equipPart: i + 1,
  cost: `${FIRST_PIECE + i}:1`,
  upCost: `${ESSENCE}:5`,
  prop,
  upProp,
  maxLevel: TOP_LEVEL,
  res: CLIPS[i]!,
  desc: passiveEffect(effect, EFFECT).desc,
}));

/** The attributes by which an active part has its own effect. */
export const effectOf = (part: number): string => passiveEffect(pieces[part - 1]!.effect, EFFECT).attribute;

/**
 * The id is the skill id followed by two digits for the level, here 299801. The effect is spread
 * last, so its fields would win over any of the same name above.
 */
const skill: PassiveRow = {
  id: GRACE_SKILL * 100 + 1,
  skillId: GRACE_SKILL,
  skillLevel: 1,
  name: '圣恩庇佑',
  icon: `skilIcon_${GRACE_SKILL}`,
  ...passiveEffect('guard', 8),
};

const found = { access: '115', useMenu: Module.grace };
export const tables = {
  holyGrace,
  passiveskill: [skill],
  item: [
    ...pieces.map(({ name, glyph }, i) =>
      item(FIRST_PIECE + i, name, glyph, 6, `可激活${name}`, {
        ...found,
        itemType: GRACE_ITEM,
        subscriptIcon: 'bq_se',
      }),
    ),
    item(ESSENCE, '圣恩之露', 'potion', 5, '为圣恩部件升阶的材料', found),
  ],
} satisfies Content['tables'];

export const pictures: Content['pictures'] = {
  module_title_41_png: { text: '圣 恩' },
  se_bg_jpg: { place: 'throne', veil: 0.4 },
  bq_se_png: { text: '圣恩' },
  se_bq_se_png: { text: '圣恩' },
  [`skilIcon_${GRACE_SKILL}_png`]: { shows: ['wings', 'amber', 'gold'] },
  ...Object.fromEntries(
    pieces.flatMap(({ name, title }, i) => [
      [`se_txt_${i + 1}_png`, { text: name }],
      [`se_txt_${title}_png`, { text: name }],
    ]),
  ),
};

/**
 * This is the item of part 1 only because the pieces stand before the essence in `tables.item`.
 */
const cfg = tables.item[0]!;
export const openings: Content['openings'] = {
  ItemActView: [{ cfg: holyGrace[0] }, 1],
  SEEquipTipView: [
    { id: cfg.id, type: GRACE_ITEM, count: 1, cfg, showName: true, showCount: true, eff: true },
  ],
  'ShengEnView top': { steps: ['equip2'] },
  'ShengEnView inactive': { steps: ['equip8'] },
};
