/*
 * Generates the thunder equipment's rows, texts, pictures and opening states from two short lists,
 * the sets and their parts. Crossing both with the qualities gives the equipment rows, whose
 * amounts are mostly references to rows of the formula table rather than plain numbers. A set's
 * position in its list fixes its type and, through the effect rows, the skill id that the passive
 * skills and their pictures reuse. That is why the constants stand in this order: each list is
 * read while the next one is built.
 */
import { Module } from '#core/jumps/modules';
import type { PassiveRow } from '#battle/skill/rows';
import type { GridVo } from '#core/items/GridModel';
import type {
  ThunderEffectRow,
  ThunderEnergizeRow,
  ThunderEquipRow,
  ThunderPartRow,
} from '#module/thunder/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';

/**
 * Item ids. They stand before the colon in the cost strings below, as in 1242:4 for four of
 * CHARGE.
 */
export const [CRYSTAL, CHARGE, ESSENCE] = [1241, 1242, 1243];
/**
 * Both the formulas and the equipment rows loop over this list, so a quality added here gets its
 * amounts as well. It has to stay a single digit, or the ids made from it run into each other.
 */
const QUALITIES = [3, 4, 5, 6];
export const FULL_ENERGY = 10;
/**
 * Levels of extraction between two checks of the whole set: by rule 4, every part must have
 * reached the tier before one can go on. The rule's text spells out the 10, so it has to change
 * along with this.
 */
export const EXTRACT_TIER = 10;
/** The row of `sysMSG` for a piece that can't be energized. */
export const NO_CHARGE = 81_205;

/** What a level of a set's skill adds, in percent, and the stars that each part needs for it. */
export const SET_SKILL = { perLevel: 4, stars: 5, top: 5 } as const;
/** The sets by what their skills do. */
export const ThunderSet = { strikesPlayers: 1, strikesWounded: 2, guards: 3 } as const;

/**
 * The order matters: index plus one is the type in the equipment rows and in ThunderSet, and the
 * index also picks the skill id. Moving a set would give its skill's words to another type.
 */
const sets = [
  {
    name: '圣剑',
    colour: 'blue',
    shows: ['sword', 'blue', 'azure'],
    skill: '圣剑裁决',
    does: '在跨服战场中，对勇者造成的伤害提高',
  },
  {
    name: '狂战',
    colour: 'red',
    shows: ['swords', 'red', 'ruby'],
    skill: '狂战血怒',
    does: '在跨服战场中，生命低于一半时攻击提高',
  },
  {
    name: '霜月',
    colour: 'purple',
    shows: ['moon', 'violet', 'violet'],
    skill: '霜月结界',
    does: '在跨服战场中，受到的伤害降低',
  },
] as const;
/** Name, glyph, and the attribute that it has besides life. */
const parts = [
  ['之刃', 'sword', 'ATT'],
  ['战甲', 'armour', 'DEF'],
  ['战盔', 'helmet', 'DEF'],
  ['护腕', 'shield', 'ATT'],
  ['战靴', 'boot', 'DODGE'],
  ['指环', 'ring', 'CRIT'],
] as const;

/**
 * Packs type, part and quality into one id, a decimal digit each: type 1, part 1, quality 5 gives
 * 96115. A part or quality above 9 would spill into the next digit and collide with another piece.
 */
export const thunderId = (type: number, part: number, quality: number): number =>
  96_000 + type * 100 + part * 10 + quality;

/**
 * Each value is the position of an expression in the list that formula builds for a quality.
 * Reordering either side alone would swap, say, life and war amounts without a type error.
 */
const Amount = { main: 0, life: 1, war: 2, crystals: 3, essences: 4, left: 5 } as const;
/**
 * Leaves the last digit to the amount, so quality 5 owns 9650 to 9655. The lowest quality starts
 * at 9630, which keeps 9601 to 9603 free for the extraction formulas.
 */
const formulaId = (quality: number, amount: number): number => 9600 + quality * 10 + amount;
/**
 * The last expression of a quality returns what the stars took: adding up the crystal expression
 * from star 0 to star n - 1 gives n * (n + q - 1). For quality 5 at star 3 that is 5 + 7 + 9 = 21,
 * and the q * 2 on top makes 31. A change to the crystal cost therefore needs a matching change
 * there.
 */
const formula = [
  ...QUALITIES.flatMap((q) =>
    [
      `${q * 60} + THUNDER_STAR * ${q * 15}`,
      `${q * 500} + THUNDER_STAR * ${q * 120}`,
      `${q * 20} + THUNDER_STAR * 10`,
      `${q} + THUNDER_STAR * 2`,
      '1 + floor(THUNDER_STAR / 5)',
      `${q * 2} + THUNDER_STAR * (THUNDER_STAR + ${q - 1})`,
    ].map((expression, amount) => ({ id: formulaId(q, amount), expression })),
  ),
  { id: 9601, expression: '2 + THUNDER_EXTRACT' },
  { id: 9602, expression: 'THUNDER_EXTRACT * 30' },
  { id: 9603, expression: 'THUNDER_EXTRACT * 360' },
];

/**
 * Yields 72 rows, ordered by set, then part, then quality. The glyph in the middle of a part's
 * entry is skipped here, as only the pictures need it.
 */
const thunderEquip = sets.flatMap((set, t) =>
  parts.flatMap(([name, , gives], p) =>
    QUALITIES.map((quality): ThunderEquipRow => {
      // Types and parts count from 1, while the indexes count from 0. The choice of the war
      // attribute below still uses the index, so parts 1, 3 and 5 get PVPDMG and parts 2, 4 and 6
      // get PVPRES.
      const [type, part] = [t + 1, p + 1];
      // Refers to a formula instead of giving a number, since the amount depends on the piece's
      // stars: main at quality 5 becomes $9650, which is 300 + 75 per star.
      const of = (amount: number): string => `$${formulaId(quality, amount)}`;
      return {
        id: thunderId(type, part, quality),
        name: set.name + name,
        type,
        part,
        quality,
        icon: `lt_equip_${type}_${part}`,
        partRes: `lt_part_${type}_${part}_`,
        maxLevel: (quality - 2) * 5,
        prop: `${gives}:${of(Amount.main)},HP:${of(Amount.life)}`,
        propWar: `${p % 2 ? 'PVPRES' : 'PVPDMG'}:${of(Amount.war)}`,
        starCost: `${CRYSTAL}:${of(Amount.crystals)},${ESSENCE}:${of(Amount.essences)}`,
        decompose: `${CRYSTAL}:${of(Amount.left)},${ESSENCE}:${quality - 2}`,
      };
    }),
  ),
);

/**
 * One row for each energy from 0 to FULL_ENERGY inclusive, hence the extra one in the length. The
 * id is the energy itself.
 */
const thunderEnergize = Array.from({ length: FULL_ENERGY + 1 }, (_, id): ThunderEnergizeRow => {
  // Runs from 50 at no energy to 100 at full, so an empty piece still gives half. The modulus
  // holds the same share in ten-thousandths: energy 4 gives 70 percent and 7000.
  const percent = 50 + 5 * id;
  const [state, colour] = id < 4 ? ['受损', '#ff7c62'] : id < 7 ? ['磨损', '#ffb739'] : ['完好', '#6eb84a'];
  return {
    id,
    cost: `${CHARGE}:${id + 1}`,
    modulus: percent * 100,
    desc: `装备<font color='${colour}'>${state}</font>，属性发挥<font color='${colour}'>${percent}%</font>`,
  };
});
/**
 * The parts share their three formulas and differ just in the attribute they strengthen. At
 * extraction level 10 these come to 12 essences, 300 of the attribute and 3600 life.
 */
const thunderPart = parts.map(([, , gives], i): ThunderPartRow => ({
  id: i + 1,
  strengthenCost: `${ESSENCE}:$9601`,
  strengthenProp: `${gives}:$9602,HP:$9603`,
  maxLevel: 30,
}));

/**
 * Must come before the passive skills and the pictures, which read the skill ids from here by the
 * set's index.
 */
const thunderEffect = sets.map(({ colour }, i): ThunderEffectRow => ({
  id: i + 1,
  skillId: 3621 + i,
  prop: 'ATT:500,HP:6000',
  propWar: 'PVPDMG:200',
  effect: `lt_aura_${colour}`,
}));
/**
 * Five rows for each set, with the level in the last two digits of the id: level 3 of skill 3621
 * is row 362103 and its text says 12%.
 */
const passiveskill = sets.flatMap(({ skill, does }, i) =>
  Array.from({ length: SET_SKILL.top }, (_, at): PassiveRow => {
    const { skillId } = thunderEffect[i]!;
    const skillLevel = at + 1;
    const desc = `${does}<font color='#6eb84a'>${SET_SKILL.perLevel * skillLevel}%</font>`;
    return {
      id: skillId * 100 + skillLevel,
      skillId,
      skillLevel,
      name: skill,
      icon: `skilIcon_${skillId}`,
      desc,
    };
  }),
);

/**
 * The check with satisfies keeps the precise type of each table for importers. Values in
 * crossCommon are strings, so the numeric constants are converted, and its last three rows all
 * repeat the stars of SET_SKILL.
 */
export const tables = {
  thunderEquip,
  thunderEnergize,
  thunderPart,
  thunderEffect,
  sysMSG: [{ id: NO_CHARGE, type: 6, des: '充能材料不足' }],
  passiveskill,
  formula,
  crossCommon: [
    { id: 105, value: String(EXTRACT_TIER) },
    ...[108, 109, 110].map((id) => ({ id, value: String(SET_SKILL.stars) })),
  ],
  item: [
    item(CRYSTAL, '雷霆结晶', 'crystal', 4, '雷霆装备升星的材料', {
      access: '304',
      useMenu: Module.thunderSets,
    }),
    item(CHARGE, '充能石', 'gem', 3, '为雷霆装备补充能量', { access: '304', useMenu: Module.thunderEnergy }),
    item(ESSENCE, '雷霆精华', 'orb', 5, '萃取雷霆装备的材料', {
      access: '304',
      useMenu: Module.thunderEnergy,
    }),
  ],
  rule: [
    {
      id: Module.thunder,
      moduleId: Module.thunder,
      desc: `1、雷霆装备有三套，每套六个部位；穿齐一套可激活<font color='#fce09d'>套装技能</font>，全部升星可提升技能等级。
2、部位的<font color='#fce09d'>能量</font>越高，装备的属性发挥得越充分；在跨服战场中作战会损耗能量。
3、能量充满后可以<font color='#fce09d'>萃取</font>，获得额外的属性。
4、萃取每到10级，需要同一套的全部部位都达到该等级才能继续。`,
    },
  ],
} satisfies Content['tables'];

/**
 * Placeholders are filled by position, so a reworded text has to keep its numbers. The 304 in the
 * link of k_2692 is also the access of the three items above.
 */
export const texts = {
  k_1793: '雷霆',
  k_1828: '萃取{0}级',
  k_1849: "<font color='{0}'>{1}</font>已受损，是否消耗充能石<font color='{2}'>({3}/{4})</font>为其充能？",
  k_1856: '圣剑套装',
  k_1857: '狂战套装',
  k_1858: '霜月套装',
  k_1969: '基础属性（{0}星）',
  k_1970: '战场属性（{0}星）',
  k_1971: '套装技能（{0}）',
  k_1972: "穿齐{0}套装后激活<font color='{1}'>({2}/{3})</font>",
  k_1974: '该套装已在战场出战',
  k_1976: '跨服战场中无法更换出战套装',
  k_2692:
    "暂无该部位的雷霆装备\n<font color='#6eb84a'><a href='event:304'><u>前往跨服战场获取</u></a></font>",
  thunderNothingChosen: '请选择要分解的雷霆装备',
} as const;

/**
 * The index goes into the picture's name as the state, so green is 0 and red is 2, the reverse of
 * the energy rows, where the poorest state comes first.
 */
const STATE_TINTS = [
  ['green', 'green'],
  ['amber', 'amber'],
  ['red', 'ruby'],
] as const;

/**
 * The generated names must match what the rows refer to: a passive skill's icon plus _png is the
 * key here. The second loop adds 18 pictures, one for each part and state.
 */
export const pictures: Content['pictures'] = {
  module_title_96_png: { text: '雷霆装备' },
  btn_fun_96_png: { shows: ['bolt', 'violet', 'amber'] },
  btn_fun_1016_png: { shows: ['armour', 'violet', 'azure'] },
  btn_fun_1017_png: { shows: ['bolt', 'blue', 'amber'] },
  lt_bg_zc_jpg: { place: 'battlefield', veil: 0.65 },
  lt_bg_sx_png: { place: 'forge', veil: 0.4 },
  lt_txt_wcd_png: { text: '未穿戴装备' },
  lt_btn_jstz_png: { shows: sets[0].shows },
  lt_btn_kztz_png: { shows: sets[1].shows, w: 100, h: 92 },
  lt_btn_lmtz_png: { shows: sets[2].shows },
  ...Object.fromEntries(sets.map(({ shows }, i) => [`skilIcon_${thunderEffect[i]!.skillId}_png`, { shows }])),
  ...Object.fromEntries(
    parts.flatMap(([, glyph], i) =>
      STATE_TINTS.map((tints, state) => [
        `ltzbsh_${i + 1}_${state}_png`,
        { shows: [glyph, ...tints], w: 32, h: 32 },
      ]),
    ),
  ),
};

/**
 * The lookup takes for granted that the id belongs to a generated row; with any other id, cfg
 * would be undefined despite the assertion.
 */
function cellOf(id: number, star: number): GridVo {
  const cfg = thunderEquip.find((row) => row.id === id)!;
  return { id, star, cfg, type: 109, count: 1, showLv: true, showName: true, showCount: true, eff: true };
}
/**
 * A message with a single worn piece: part 1 of the first set at quality 5, with full energy, so
 * that stars and extraction are all that varies.
 */
const slot = (star: number, extractLv: number) => ({
  n_9802: {
    wears: [
      { pos: 1, set: [{ type: 1, equip: { id: thunderId(1, 1, 5), star }, energy: FULL_ENERGY, extractLv }] },
    ],
  },
});

/**
 * The 15 stars of the top opening are the maxLevel of a quality 5 piece, (5 - 2) * 5. The gated
 * one puts a lone piece at EXTRACT_TIER, with no other part of the set beside it.
 */
export const openings: Content['openings'] = {
  ThunderWearBagView: [3, 2],
  ThunderUpStarView: [1, 1],
  ThunderEquipTipView: [cellOf(thunderId(1, 1, 5), 6), 2],
  'ThunderEquipTipView plain': { params: [cellOf(thunderId(3, 2, 6), 0)] },
  'ThunderWearBagView empty': { params: [6, 3] },
  'ThunderUpStarView top': { params: [1, 1], before: slot(15, 0) },
  'ThunderEnergyView low': { steps: ['item5.boxSelect', 900] },
  'ThunderEnergyView gated': { steps: [slot(6, EXTRACT_TIER), 400] },
  'ThunderResolveView ticked': { steps: ['select3', 100] },
};
