import type { PassiveRow } from '#battle/skill/rows';
import type { PropInfo } from '#protocol/player';
import type { CloneEssenceRow, CloneRow, PowerShowRow } from '#module/role/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/** For each clone: name, the level of the growth road that wins it, body, colour and skill. */
const clones = [
  ['炽焰分身', 1, 10_019, 'flame', '炽焰之魂'],
  ['霜月分身', 3, 10_020, 'moon', '霜月之魂'],
  ['曦光分身', 4, 10_021, 'sun', '曦光之魂'],
] as const;
const LEVELS = 10;
const [DIAMONDS, COINS, SCROLL] = [1, 2, 1045];
/** The first ids of the clones' experience, of essences that can lie in the bag, of other essences, and of skills. */
const [EXP, ESSENCE, UNSEEN, SKILL] = [66, 3950, 3960, 3911];
const ItemType = { currency: 1, hidden: 22 };
const pair = <V>(key: number, value: V) => ({ key, value });

const bilocation = clones.flatMap(([name, from, body], i) =>
  Array.from({ length: LEVELS }, (_, l): CloneRow => {
    const level = l + 1;
    return {
      id: (i + 1) * 1000 + level,
      type: i + 1,
      level,
      name,
      exp: 200 * level * (i + 1),
      prop: `ATT:${60 * level * (i + 1)},DEF:${30 * level * (i + 1)},HP:${700 * level * (i + 1)}`,
      // The highest level of equipment that the clone can wear. From its level 5 on, that is equipment for job stages.
      equip: level < 5 ? 20 * level + 20 : 1000 * (level - 4),
      res: `body/${body}_{0}_{1}`,
      ...(level > 1 && { skillId: pair(SKILL + i, Math.floor(level / 2)) }),
      ...(level === 1 && {
        condition: [{ key: 'GROW', value: from }],
        conditionDes: `完成神恩之路${from}级可激活`,
      }),
    };
  }),
);

/** The attack that each level of a clone's skill gives the hero. */
export const SKILL_ATTACK = 150;

const passiveskill = clones.flatMap(([, , , , name], i) =>
  Array.from({ length: LEVELS / 2 }, (_, l): PassiveRow => {
    const [skillId, skillLevel] = [SKILL + i, l + 1];
    return {
      id: skillId * 100 + skillLevel,
      skillId,
      skillLevel,
      name,
      icon: `skilIcon_${skillId}`,
      desc: `分身与角色心意相通，角色攻击提升<font color='#6eb84a'>${SKILL_ATTACK * skillLevel}</font>点`,
      cost: [pair(COINS, 50_000 * skillLevel), pair(SCROLL, 5 * skillLevel)],
    };
  }),
);

/** The experience of the third essence: `free` for each level of clone 2, who gets it for nothing, `trade` for each level of the hero. */
export const EXP_PER_LEVEL = { free: 50, trade: 10 };
const Formula = { free: 9121, trade: 9122 };

/** Three essences for each clone: a small one for coins, a large one for diamonds, and one that is free or costs the hero a level. */
const bilocationShop = clones.flatMap((_, i): CloneEssenceRow[] => {
  const type = i + 1;
  const isFree = type === 2;
  const bought = { type, buyType: 1 };
  return [
    {
      ...bought,
      id: type * 10 + 1,
      item: ESSENCE + i * 2,
      limit: 5,
      price: [pair(COINS, 20_000)],
      exp: pair(EXP + i, 100),
    },
    {
      ...bought,
      id: type * 10 + 2,
      item: ESSENCE + i * 2 + 1,
      limit: 3,
      price: [pair(DIAMONDS, 200 * type)],
      exp: pair(EXP + i, 400 * type),
    },
    {
      id: type * 10 + 3,
      type,
      buyType: isFree ? 1 : 2,
      item: UNSEEN + i,
      limit: 1,
      exp: pair(EXP + i, `$${isFree ? Formula.free : Formula.trade}`),
    },
  ];
});

// ---- where the hero's power comes from ----

/** The attributes that grow with the hero's level: the value at the beginning, and the factor of the growth. */
export const LEVEL_GROWTH = {
  power: 1.4,
  props: {
    att: [120, 14],
    def: [60, 7],
    hp: [1800, 190],
    hit: [20, 2],
    dodge: [12, 1.5],
    crit: [18, 2],
    tough: [10, 1.5],
  },
} as const;
/** The attributes that don't depend on the hero's level. */
export const CONSTANT_PROPS = { speed: 100, critdmg: 5000, pvedmg: 300, pveres: 200, goddmg: 500 };
/** How much harder than a plain blow the hero's great skills hit. */
export const GREAT_SKILL = 1.8;
/** A job stage gives as many attributes as this number of levels. */
export const STAGE_LEVELS = 100;
/** The level of the first advance. */
export const FIRST_ADVANCE = 95;
/** The attributes of which a stage's row names its amount, so that it can't depend on the level. */
export const STAGE_PROPS = ['att', 'def', 'hp', 'crit'] as const;
/** What the stages up to this one add to an attribute: as much as their levels bring after the first advance. */
export function stageGain(name: (typeof STAGE_PROPS)[number], stage: number): number {
  const { power, props } = LEVEL_GROWTH;
  return Math.round(
    props[name][1] * ((FIRST_ADVANCE + stage * STAGE_LEVELS) ** power - FIRST_ADVANCE ** power),
  );
}
/** The attributes that a hero has by his level alone. */
export function attributesAt(level: number, stage = 0): PropInfo {
  const grown = ([first, factor]: readonly [number, number], levels = level): number =>
    Math.round(first + factor * levels ** LEVEL_GROWTH.power);
  const withStage = level + stage * STAGE_LEVELS;
  const { att, def, hp, hit, dodge, crit, tough } = LEVEL_GROWTH.props;
  return {
    att: grown(att) + stageGain('att', stage),
    def: grown(def) + stageGain('def', stage),
    hp: grown(hp) + stageGain('hp', stage),
    hit: grown(hit, withStage),
    dodge: grown(dodge, withStage),
    crit: grown(crit) + stageGain('crit', stage),
    tough: grown(tough, withStage),
    critres: 0,
    pvpdmg: 0,
    pvpres: 0,
    vampire: 0,
    reflect: 0,
    attper: 0,
    defper: 0,
    hpper: 0,
    ...CONSTANT_PROPS,
  };
}

const LEVEL_PROPS = 9130;
const constantProps = Object.entries(CONSTANT_PROPS).map(([name, value]) => `${name.toUpperCase()}:${value}`);
const grownProps = Object.entries(LEVEL_GROWTH.props).map(([name, [first, factor]], i) => {
  const { power } = LEVEL_GROWTH;
  // In PLAYER_LV, a job stage counts as 1000 levels.
  const stage = 'floor(PLAYER_LV / 1000)';
  const grownAt = (levels: number): string =>
    `round(${first} + ${factor} * pow(PLAYER_LV - ${1000 - levels} * ${stage}, ${power}))`;
  const gain = `round(${factor} * (pow(${FIRST_ADVANCE} + ${STAGE_LEVELS} * ${stage}, ${power}) - ${FIRST_ADVANCE ** power}))`;
  const isNamed = (STAGE_PROPS as readonly string[]).includes(name);
  const expression = isNamed ? `${grownAt(0)} + ${gain}` : grownAt(STAGE_LEVELS);
  return { key: name.toUpperCase(), formula: { id: LEVEL_PROPS + i, expression } };
});

/** The kinds of sources, by their ids from 1 on. The last one is the rest that the others don't explain. */
const kinds = [
  ['装备', 'armour', 'blue', 'azure'],
  ['女神', 'heart', 'rose', 'rose'],
  ['技能', 'book', 'red', 'ruby'],
  ['分身', 'moon', 'violet', 'violet'],
  ['装扮', 'dress', 'green', 'green'],
  ['宝物', 'ring', 'amber', 'gold'],
  ['成长', 'wings', 'blue', 'azure'],
  ['婚姻', 'flower', 'rose', 'rose'],
  ['其他', 'star', 'blue', 'gold'],
] as const;
const powerShow = kinds.map(([name], i): PowerShowRow => ({ id: i + 1, name, icon: `zlyl_btn_ly${i + 1}` }));

export const tables = {
  bilocation,
  bilocationShop,
  passiveskill,
  powerShow,
  common: [
    {
      id: LEVEL_PROPS,
      value: [...constantProps, ...grownProps.map(({ key, formula }) => `${key}:$${formula.id}`)].join(),
    },
  ],
  formula: [
    ...grownProps.map(({ formula }) => formula),
    { id: Formula.free, expression: `TAITAN_LV * ${EXP_PER_LEVEL.free}` },
    { id: Formula.trade, expression: `PLAYER_LV * ${EXP_PER_LEVEL.trade}` },
  ],
  item: clones.flatMap(([name, , , glyph], i) => [
    item(EXP + i, `${name}经验`, 'star', 4, `积累后提升${name}的等级`, { itemType: ItemType.currency }),
    item(ESSENCE + i * 2, `${name}精粹`, 'potion', 3, `为${name}注入100点经验`),
    item(ESSENCE + i * 2 + 1, `${name}圣髓`, 'gem', 5, `为${name}注入${400 * (i + 1)}点经验`),
    item(UNSEEN + i, `${name}共鸣`, glyph, 4, `为${name}注入{0}点经验`, { itemType: ItemType.hidden }),
  ]),
} satisfies Content['tables'];

export const texts = {
  k_30: '等级',
  k_64: '变强',
  k_205: "分身等级：<font color='{1}'>{0}</font>",
  k_1418: '拥有{0}个',
  k_2270: "分身达到<font color='#ffb739'>{0}级</font>，可穿戴装备由{1}提升至<font color='#6eb84a'>{2}</font>",
  k_2394: '免费注入',
  k_2395: '兑换',
  k_2396: '{0}级降至{1}级',
  k_2397: '角色达到{0}级才能用等级兑换',
  k_2420: "可穿戴装备：<font color='{0}'>{1}</font>",
  k_2423: "今日剩余<font color='{0}'>{1}</font>次",
  k_2424: '一键穿戴',
  k_2425: '打造装备',
  k_2760: "{0}等级达到<font color='{1}'>{2}/{3}</font>",
  roleScoreGain: '评分 +{0}',
  roleRunes: '符文',
  roleMasters: '锻造大师',
  roleLevels: '角色等级',
  roleRates: '百分比加成',
} as const satisfies Content['texts'];

export const pictures: Content['pictures'] = {
  // Drawn round, and laid flat by the layout.
  panel_fz01_png: { w: 380, h: 380 },
  module_title_1_png: { text: '角 色' },
  js_bg_zj_jpg: { place: 'throne', veil: 0.55 },
  js_bg_fs_jpg: { place: 'stars', veil: 0.3 },
  jsfs_bg_sj_jpg: { place: 'stars', veil: 0.2 },
  js_btn_lj0_png: { shows: ['sword', 'amber', 'gold'] },
  js_btn_lj1_png: { shows: ['helmet', 'violet', 'violet'] },
  js_btn_lj2_png: { shows: ['bolt', 'blue', 'amber'] },
  js_btn_lj3_png: { shows: ['dress', 'rose', 'rose'] },
  js_btn_lj4_png: { shows: ['crown', 'red', 'ruby'] },
  zlyl_btn_zlxq_png: { shows: ['scroll', 'violet', 'amber'] },
  icn_qyzs03_png: { shows: ['scroll', 'amber', 'gold'] },
  icn_mjzs04_png: { shows: ['book', 'violet', 'violet'] },
  ...Object.fromEntries(kinds.map(([, ...shows], i) => [`zlyl_btn_ly${i + 1}_png`, { w: 80, h: 82, shows }])),
  ...Object.fromEntries(
    clones.flatMap(([name, , , glyph], i) => [
      [
        `jsfs_icn_${i + 1}_png`,
        { w: 84, h: 84, shows: [glyph, ['red', 'blue', 'amber'][i], ['ruby', 'azure', 'gold'][i]] },
      ],
      [`jsfs_title_${i + 1}_png`, { text: name }],
      [`jsfs_upTitle_${i + 1}_png`, { text: `${name}注入` }],
      [
        `skilIcon_${SKILL + i}_png`,
        { shows: [glyph, ['red', 'blue', 'amber'][i], ['ruby', 'azure', 'gold'][i]] },
      ],
    ]),
  ),
};

const sword = { pos: 1, equipId: 200_321, plus: 0, score: 2170, blessLv: 0, isBless: 0 };

export const openings: Content['openings'] = {
  RoleEquipTipsView: [null, sword],
  RoleCloneUpView: [1],
  RoleCloneInjectionView: [1],
  RoleOtherInfoView: [powerShow[0]],
  'NewRoleEquipView clone': { steps: ['lstRole.1'] },
  'NewRoleEquipView locked': { steps: ['lstRole.3'] },
  'NewRoleEquipView skill': { steps: ['lstRole.1', 'skillItem'] },
  'RoleCloneUpView at the top': {
    before: { n_9351: { clones: [{ type: 1, level: LEVELS, skillLv: 0, equipInfo: null }] } },
  },
};
