/*
 * Builds the formations, their skills and the chain that links them. `kinds` and `skillKinds` are
 * crossed into `skills`, from which the skill rows, the level rows and the icons are all derived,
 * so their ids agree. `formation` refers to formulas by `formulaId`, and `tables` later writes the
 * formulas under the same ids. Positions in `kinds` become ids: reordering it renumbers
 * formations, skills and pictures.
 */
import { PassiveType } from '#battle/passive/types';
import { Module } from '#core/jumps/modules';
import type { TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import type { ChainCapRow, FormationRow, FormationSkillRow } from '#module/formation/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { green } from '../world/colours.ts';
import { passiveEffect } from '../world/passiveEffects.ts';

/**
 * The first pays for the chain row, the second for the six formations.
 */
export const [CHAIN_STONE, FORMATION_STONE] = [1381, 1382];
/**
 * The last levels in `skillKinds` open at stage 20, so a lower top would put them out of reach.
 */
const TOP_STAGE = 20;

/** Name, quality, the colour of its effect, the glyph and tint of its skills, and the land on its card. */
const kinds = [
  ['青木', 3, 'green', 'leaf', 'green', 'meadow'],
  ['寒冰', 3, 'blue', 'crystal', 'blue', 'snow'],
  ['烈焰', 4, 'red', 'flame', 'red', 'ember'],
  ['惊雷', 4, 'purple', 'bolt', 'violet', 'autumn'],
  ['幽月', 5, 'moon', 'moon', 'teal', 'moon'],
  ['圣辉', 6, 'gold', 'star', 'amber', 'desert'],
] as const;

/**
 * Ten ids for each formation, of which four are used: column 0 is the cost, and 1 to 3 are ATT,
 * DEF and HP.
 */
const formulaId = (id: number, column: number): number => 9300 + id * 10 + column;
/**
 * `worth` is the quality of the formation. For 青木, with id 2 and quality 3, row 9320 is `3 +
 * FORMATION_LEVEL * 2`, and rows 9321 to 9323 multiply the level by 90, 45 and 1200.
 */
const formulasOf = (id: number, input: string, worth: number) =>
  [
    `${worth} + ${input} * 2`,
    `${input} * ${worth * 30}`,
    `${input} * ${worth * 15}`,
    `${input} * ${worth * 400}`,
  ].map((expression, column) => ({ id: formulaId(id, column), expression }));
/**
 * The order of the keys must match the order of the expressions in `formulasOf`. Formation 2 gets
 * `1382:$9320` and `ATT:$9321,DEF:$9322,HP:$9323`.
 */
const columns = (id: number, stone: number) => ({
  cost: `${stone}:$${formulaId(id, 0)}`,
  prop: ['ATT', 'DEF', 'HP'].map((key, i) => `${key}:$${formulaId(id, i + 1)}`).join(','),
});

/**
 * Id 1 is the chain itself, so the kinds start at 2. Each kind changes its effect at stages 0, 8
 * and 16, from `fazhen_green1` to `fazhen_green3` for the first.
 */
const formation: FormationRow[] = [
  { id: 1, type: 1, name: '法阵连锁', quality: 5, formationLevelUp: 0, ...columns(1, CHAIN_STONE) },
  ...kinds.map(([name, quality, colour], i) => ({
    id: i + 2,
    type: 2,
    name: `${name}法阵`,
    quality,
    res: [0, 8, 16].map((value, step) => ({ key: `fazhen_${colour}${step + 1}`, value })),
    formationLevelUp: TOP_STAGE,
    ...columns(i + 2, FORMATION_STONE),
  })),
];

/** What the formation in battle does for the hero. */
function inBattle(...effect: Parameters<typeof passiveEffect>) {
  const { desc, attribute } = passiveEffect(...effect);
  // Just these two fields are passed on, because `levelsOf` spreads the result into a table row.
  return { desc: `上阵后，${desc}`, attribute };
}
/** The skills that each formation has, with the stages of their levels. */
const skillKinds = [
  {
    type: 1,
    name: '之眼',
    stages: [1, 8, 16],
    // `n` is the skill level, counted from 1, not the stage that opens it.
    does: (n: number) => inBattle('damage', 2 * n),
  },
  {
    type: 2,
    name: '追击',
    stages: [3, 10, 18],
    does: (n: number) => ({ desc: `攻击时有${green(`${2 * n}%`)}几率撕裂目标` }),
  },
  { type: 3, name: '增幅', stages: [5, 12, 20], does: () => ({ desc: '提升法阵的属性' }), glyph: 'sword' },
  {
    type: 4,
    name: '庇护',
    stages: [10, 20],
    does: (n: number) => inBattle('guard', 3 * n),
    glyph: 'shield',
  },
] as const;
/**
 * The order of the spread matters: `...kind` replaces the element's glyph where the kind has its
 * own, as types 3 and 4 do, while `tint` and `name` are set after it. Skill ids run from 3821 to
 * 3824 for the first formation and from 3871 to 3874 for the last.
 */
const skills = kinds.flatMap(([element, , , glyph, tint], i) =>
  skillKinds.map((kind) => ({
    glyph,
    ...kind,
    tint,
    name: element + kind.name,
    formationId: i + 2,
    skill: 3820 + i * 10 + kind.type,
  })),
);

/**
 * Turns the stages into pairs of skill level and required stage: `[1, 8, 16]` becomes 1 at 1, 2 at
 * 8 and 3 at 16. Type 3 alone also raises the formation's ATT, by 500, 1000 and 1500.
 */
const formationSkill = skills.map(({ formationId, type, skill, stages }): FormationSkillRow => ({
  id: formationId * 10 + type,
  formationId,
  type,
  skill,
  skillLevel: stages.map((value, i) => ({ key: i + 1, value })),
  ...(type === 3 && { propUp: stages.map((_, i) => ({ key: 'ATT', value: 500 * (i + 1) })) }),
}));
/**
 * Gives one row for each level of the chosen types; level 2 of skill 3821 has id 382102. Type 2
 * also gets the strike fields, whose `param` grows with the level, as does the chance in its text,
 * so keep the two in step.
 */
const levelsOf = (...types: number[]) =>
  skills
    .filter(({ type }) => types.includes(type))
    .flatMap(({ skill, type, name, stages, does }) =>
      stages.map((_, i) => ({
        id: skill * 100 + i + 1,
        skillId: skill,
        skillLevel: i + 1,
        name,
        icon: `skilIcon_${skill}`,
        ...does(i + 1),
        ...(type === 2 && { type: PassiveType.strike, param: `3601,${200 * (i + 1)}`, cd: 15_000 }),
      })),
    );

/**
 * Total stages of 1, 10, 25, 45, 70 and 100 allow chain levels of 5, 10, 15, 20, 25 and 30. Six
 * formations at stage 20 make 120, so the last step can be reached.
 */
const formationChain = [1, 10, 25, 45, 70, 100].map((totalStage, i): ChainCapRow => ({
  id: i + 1,
  totalStage,
  limit: 5 * (i + 1),
}));

const task = { module: Module.formation, taskType: 2 };
const taskFunction: TaskFunctionRow[] = [
  {
    ...task,
    id: 90_001,
    param: 2,
    taskTxt: '击败关卡首领',
    moduleID: Module.stage,
    reward: [{ key: FORMATION_STONE, value: 20 }],
  },
  { ...task, id: 90_002, param: 2, taskTxt: '升级符文', moduleID: Module.rune },
];

/**
 * Types 1 and 4 go to `skill`, types 2 and 3 to `passiveskill`; a new type must be added to one of
 * these calls or it gets no level rows. The chain's formulas read `CHAIN_LEVEL`, those of the
 * kinds `FORMATION_LEVEL`.
 */
export const tables = {
  formation,
  formationSkill,
  formationChain,
  taskFunction,
  formula: formation.flatMap(({ id, quality }) =>
    formulasOf(id, id === 1 ? 'CHAIN_LEVEL' : 'FORMATION_LEVEL', quality),
  ),
  skill: levelsOf(1, 4),
  passiveskill: levelsOf(2, 3),
  item: [
    item(CHAIN_STONE, '连锁晶石', 'crystal', 4, '提升法阵的连锁等级', {
      access: '107',
      price: [{ key: 1, value: 10 }],
      useMenu: Module.formation,
    }),
    item(FORMATION_STONE, '法阵符石', 'rune', 4, '激活法阵，或为法阵进阶', {
      access: '107',
      price: [{ key: 1, value: 10 }],
      useMenu: Module.formation,
    }),
  ],
} satisfies Content['tables'];

export const texts = {
  k_1498: '连锁等级已达上限，请先提升法阵的总阶数',
  k_1499: '该法阵已达最高阶',
  k_1501: "<font color='{1}'>{0}达到{2}阶激活</font>",
  k_1505: '该法阵尚未激活，无法下阵',
  k_1507: `{0}的{1}提升${green('{2}')}`,
  k_1508: '法阵技能',
  formationTopChain: '连锁等级已达最高',
  formationChainLevel: '连锁等级：{0}/{1}',
  formationCap: '连锁等级上限提升到{0}级',
  formationCapNeeds: '条件：所有法阵总阶数达到 {0}阶',
} as const;

/**
 * The names and cards count the kinds from 1, while formation ids start at 2: `fz_card_1_png`
 * belongs to formation 2. The skill icons follow the `icon` names made by `levelsOf`.
 */
export const pictures: Content['pictures'] = {
  btn_fun_90_png: { shows: ['compass', 'violet', 'gold'] },
  fz_bg_jpg: { place: 'stars', veil: 0.3 },
  fz_btn_sz_png: { shows: ['swords', 'red', 'steel'] },
  fz_btn_xz_png: { shows: ['shield', 'blue', 'steel'] },
  fz_btn_play_png: { shows: ['orb', 'violet', 'gold'] },
  fz_icn_cz_png: { shows: ['swords', 'red', 'gold'] },
  fz_title_fzsz_png: { text: '法阵上阵' },
  fz_title_lssx_png: { text: '连锁等级上限' },
  fz_txt_jie_png: { text: '阶' },
  fz_txt_wjh_png: { text: '未激活' },
  fz_txt_ysz_png: { text: '已上阵' },
  fz_txt_ymj_png: { text: '已满阶' },
  fz_txt_ydc_png: { text: '已达成' },
  fz_txt_jnyl_png: { text: '技能预览' },
  fz_txt_hxrw_png: { text: '唤醒任务' },
  fz_txt_hxjl_png: { text: '唤醒奖励' },
  fz_txt_yjhfz_png: { text: '已激活法阵' },
  ...Object.fromEntries([
    ...[3, 4, 5, 6].map((quality) => [`fzjj_bg_${quality}_png`, { quality, w: 190, h: 48 }]),
    ...kinds.flatMap(([name, , , , , place], i) => [
      [`fa_txt_${i + 1}_png`, { text: `${name}法阵` }],
      [`fz_card_${i + 1}_png`, { place, w: 133, h: 84 }],
    ]),
    ...skills.map(({ skill, glyph, tint }) => [`skilIcon_${skill}_png`, { shows: [glyph, tint, 'gold'] }]),
  ]),
};

/**
 * Task 90001 stands at 2, which equals the `param` of its row.
 */
const asleep = { n_4011: { tasks: [{ id: 90_001, progress: 2, state: 1 }], opened: [] } };

/**
 * The samples are picked by position, so they shift when `kinds` or `skillKinds` change:
 * `formation[3]` is 烈焰法阵 with id 4, and `formationSkill.at(-2)` is type 3 of the last formation,
 * with id 73.
 */
export const openings: Content['openings'] = {
  FaZhenActiveSuccessView: [4],
  FaZhenNameShowView: [formation[3]],
  FaZhenSkillTipsView: [formationSkill[0]],
  PreSkillFullScreenView: [94],
  'PreSkillFullScreenView playing': { steps: [600] },
  'FaZhenMainView asleep': { before: asleep },
  'FaZhenMainView chain': { steps: ['list.1'] },
  'FaZhenView top': { steps: ['list_faZhen.2'] },
  'FaZhenView inactive': { steps: ['list_faZhen.3'] },
  'FaZhenFightOutView none': { before: { n_9307: { equipedId: 0 } } },
  'FaZhenSkillTipsView locked': { params: [formationSkill.at(-2)] },
};
