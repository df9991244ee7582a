/*
 * Generates the sample data of the pets: their rows, skills, equipment, eggs, tasks, texts,
 * pictures and view openings. Most of it derives from the short lists kinds and positions, whose
 * order gives the ids, so a row moved there changes what the written ids in the egg lists refer
 * to. Skills link pets to passive rows, and those to the buffs that carry the damage. rows holds
 * the pets' own tables, and tables adds the entries for shared ones such as item and rule. The
 * openings at the end reuse the generated rows and task ids.
 */
import { Module } from '#core/jumps/modules';
import { BuffType, PassiveType } from '#battle/passive/types';
import type { BuffRow, PassiveRow } from '#battle/skill/rows';
import { costs, type KVData } from '#core/items/costs';
import type { GridVo } from '#core/items/GridModel';
import { Play } from '#core/play/playTypes';
import { WHOLE } from '#core/tables/rates';
import type { PetAwakenRow, PetEquipRow, PetLevelRow, PetRecipe, PetRow } from '#module/pet/tables';
import type { Content } from '../Content.ts';
import { item } from './item.ts';
import { groupRow, mapRow } from './maps.ts';
import { green } from '../world/colours.ts';

/**
 * Parses a list whose keys are property names, such as ATT:40, where costs is otherwise used for
 * item ids. The type argument is for the compiler alone and changes nothing at run time.
 */
const props = (text: string) => costs<KVData<string, number>>(text);

/**
 * Ids of the opening task: beating the boss gives the egg as the task's reward. This egg has no
 * row in petAwaken, unlike the three in Egg.
 */
export const FIRST = { egg: 17_000, pet: 1, boss: 3601, taskType: 170 };
/**
 * Item ids used as keys in cost and reward lists.
 */
const [FOOD, DIAMONDS] = [1012, 1];
/**
 * openings.ts looks for the sample pet by this same number, so the two must change together.
 */
const PET_ITEM = 16;

// ---- the pets ----

/** For each pet: name, quality, three bodies, and its skill with the glyph of the icon and the text. */
// oxfmt-ignore
const kinds = [
  ['炎灵兽', 4, [415, 420, 430], '烈焰吐息', 'flame', '喷出烈焰，造成{0}攻击的伤害'],
  ['月光兔', 3, [402, 417, 427], '月华飞弹', 'moon', '射出月光，造成{0}攻击的伤害'],
  ['福气猪', 3, [418, 408, 428], '福气冲撞', 'coins', '一头撞向敌人，造成{0}攻击的伤害'],
  ['云团猫', 4, [409, 424, 414], '流云爪', 'paw', '连续挥爪，造成{0}攻击的伤害'],
  ['森林兔', 4, [412, 407, 422], '飞叶', 'leaf', '卷起飞叶，造成{0}攻击的伤害'],
  ['灵尾狐', 5, [401, 421, 416], '灵火', 'orb', '放出灵火，造成{0}攻击的伤害'],
  ['翡翠兽', 5, [405, 410, 425], '晶簇突刺', 'crystal', '唤出晶簇，造成{0}攻击的伤害'],
  ['幽影狐', 6, [406, 426, 411], '星陨', 'star', '引落流星，造成{0}攻击的伤害'],
] as const;
/**
 * Pet levels paired by position with the three bodies of a kind: the first shows from level 1, the
 * second from 3, the third from 6. The lowest top level is 6, so pets of each quality can reach
 * their last body.
 */
const BODY_LEVELS = [1, 3, 6];
/**
 * Highest level by quality. petGrade has rows for ten levels, so a top above 10 would need more of
 * them, and more entries in SKILL_LEVELS as well.
 */
const TOP_LEVEL: Readonly<Record<number, number>> = { 3: 6, 4: 8, 5: 10, 6: 10 };
/**
 * Each level raises the grade limit by this much: a level 3 pet stops at grade 30.
 */
const GRADES_A_LEVEL = 10;
/**
 * Ids of rows in the formula table. Two of them equal egg ids, which does no harm because eggs are
 * rows of item and petAwaken.
 */
const Formula = { level: 17_001, grade: 17_002, food: 17_003 } as const;
/**
 * Links a pet with its passive rows, its petSkill row and the picture of its icon; pet 3 has skill
 * 17103.
 */
const skillOf = (petId: number): number => 17_100 + petId;

/**
 * The position in kinds gives both ids: the first pet is 1 with item 3601, the eighth is 8 with
 * item 3608. The egg lists in petAwaken name these item ids directly.
 */
const pet = kinds.map(([name, quality, bodies], i): PetRow => {
  // Strength factor from 1 for quality 3 to 4 for quality 6.
  const q = quality - 2;
  // Odd and even positions alternate in skill, in growing DODGE or CRIT, and in guarding with DEF
  // or ATT. The second pet has quality 3, so q is 1 and i is 1: it starts with ATT 40, DEF 20 and
  // HP 500, and guards with DEF 110 and HP 1200.
  return {
    id: i + 1,
    name,
    quality,
    itemId: 3601 + i,
    skill: i % 2 ? '2004' : '2001',
    showRes: bodies.map((key, stage) => ({ key, value: BODY_LEVELS[stage]! })),
    addProp: props(`ATT:${40 * q},DEF:${20 * q},HP:${500 * q}`),
    growProp: props(`ATT:${6 * q},DEF:${3 * q},HP:${80 * q},${i % 2 ? 'DODGE' : 'CRIT'}:${q}`),
    guardProp: props(`${i % 2 ? 'DEF' : 'ATT'}:${100 * q + 10 * i},HP:${1200 * q}`),
    posId: quality > 3 ? '1,2,3,4' : '1,2,3',
  };
});

/**
 * One row for each level of each quality, with the id made of both: quality 4 at level 7 is 407.
 * Costs rise every three levels, so level 7 costs 3. The skill level is half the level rounded
 * down: 0 at level 1, 3 at level 7 and 5 at level 10. addParam repeats the formula id three times,
 * as many as addProp has entries.
 */
const petLevel = Object.entries(TOP_LEVEL).flatMap(([quality, top]) =>
  Array.from({ length: top }, (_, i): PetLevelRow => ({
    id: Number(quality) * 100 + i + 1,
    quality: Number(quality),
    level: i + 1,
    cost: 1 + Math.floor(i / 3),
    addParam: Array(3).fill(Formula.level).join(),
    maxGrade: (i + 1) * GRADES_A_LEVEL,
    skillLevel: Math.floor((i + 1) / 2),
  })),
);

/**
 * Must reach the highest skillLevel of petLevel, which is 5 at level 10. Level 0 has no row here.
 */
const SKILL_LEVELS = [1, 2, 3, 4, 5];
/** The damage of a pet's skill, in percent of the attack. */
const strengthAt = (skillLevel: number): number => 40 + 10 * skillLevel;
/** The buffs do the damage. They look like the hero's own extra blows. */
const buffAt = (skillLevel: number): number => 17_200 + skillLevel;
/**
 * One buff for each skill level, shared by all pets, since strength depends on the level alone.
 * rateParam counts hundredths of a percent: skill level 1 has 50%, written as 5000.
 */
const buff = SKILL_LEVELS.map((skillLevel): BuffRow => ({
  id: buffAt(skillLevel),
  name: '战宠技能',
  buffType: BuffType.damage,
  rateParam: strengthAt(skillLevel) * 100,
  time: 3000,
  showId: 5101,
  showLayer: 0,
  icon: 'buffIcon_5101',
}));
/**
 * Five rows for each pet, differing between pets in name, icon and text, while equal skill levels
 * point to the same buff.
 */
const passiveskill = kinds.flatMap(([, , , name, , does], i) =>
  SKILL_LEVELS.map((skillLevel): PassiveRow => {
    // The index starts at 0 and pet ids at 1.
    const skillId = skillOf(i + 1);
    // Takes its percentage from strengthAt, as the buff does, so the text and the damage agree:
    // skill level 5 reads 90%. replace with a string fills just the first {0}, and each text has
    // one.
    const desc = does.replace('{0}', green(`${strengthAt(skillLevel)}%`));
    // Pet 1 at skill level 3 gets id 1710103, with buff 17203 first in param. The icon name must
    // match the key that pictures builds, which adds _png.
    return {
      id: skillId * 100 + skillLevel,
      skillId,
      skillLevel,
      name,
      icon: `skilIcon_${skillId}`,
      desc,
      type: PassiveType.strike,
      param: `${buffAt(skillLevel)},${WHOLE}`,
      cd: 8000,
    };
  }),
);

// ---- their equipment ----

const positions = [
  ['利爪', 'sword', 'ATT', 60],
  ['护甲', 'armour', 'DEF', 40],
  ['项圈', 'necklace', 'HP', 800],
  ['护符', 'rune', 'CRIT', 30],
] as const;
/**
 * Name prefix by quality. It needs an entry for each quality listed in petEquip, or the name would
 * begin with undefined.
 */
const MAKES: Readonly<Record<number, string>> = { 3: '精铁', 4: '秘银', 5: '龙鳞', 6: '星辉' };
/**
 * Position 2 in quality 4 gives 176024. Quality takes the last digit, so it must stay below 10,
 * and the next lower quality is always id - 1, which recipes relies on.
 */
export const petEquipId = (pos: number, quality: number): number => 176_000 + pos * 10 + quality;

/**
 * Sixteen rows: four positions in qualities 3 to 6.
 */
const petEquip = positions.flatMap(([part, glyph, key, base], i) =>
  [3, 4, 5, 6].map((quality): PetEquipRow => {
    // The stage runs from 1 to 4 and drives the numbers below.
    const [id, name, stage] = [petEquipId(i + 1, quality), MAKES[quality] + part, quality - 2];
    // The main property grows with the square of the stage: a claw of quality 5 is stage 3 and
    // gives ATT 540 and HIT 30. Its petLevelUp is ATT 1000; stage 1 has an empty list. The item
    // row is built just to take its icon.
    return {
      id,
      name,
      quality,
      pos: i + 1,
      stage,
      icon: item(id, name, glyph, quality, '').icon,
      addProp: props(`${key}:${base * stage ** 2},HIT:${10 * stage}`),
      petLevelUp: stage > 1 ? props(`${key}:${500 * (stage - 1)}`) : [],
    };
  }),
);

/** Three pieces of one quality make one of the next quality. */
export const recipes = petEquip
  .filter(({ stage }) => stage > 1)
  .map(({ id, pos }): PetRecipe => ({
    id,
    type: 6,
    tag: pos,
    tagName: positions[pos - 1]![0],
    compose: [{ key: id - 1, value: 3 }],
    probability: 100,
  }));

// ---- eggs ----

const Egg = { plain: 17_001, fine: 1013, rare: 17_002 } as const;
/**
 * Keyed by the egg's item id. Each pets list pairs pet items with weights that add up to 100, so a
 * weight can be read as a percentage. Better eggs take longer, give more exp and lean to higher
 * qualities.
 */
const petAwaken: PetAwakenRow[] = [
  { id: Egg.plain, time: 30, exp: 10, pets: costs('3602:45,3603:45,3604:10') },
  { id: Egg.fine, time: 300, exp: 25, pets: costs('3601:35,3604:30,3605:30,3606:5') },
  { id: Egg.rare, time: 1800, exp: 60, pets: costs('3606:45,3607:45,3608:10') },
];
/** Comes out of an egg if the player has no use for any of its pets. */
export const NO_PET = { key: FOOD, value: 20 };
/**
 * Shared by the item rows and the zc_txt_egg pictures, so an egg has the same name in both.
 * Computed keys make the numeric egg ids the property names.
 */
const EGG_NAMES = { [Egg.plain]: '斑点蛋', [Egg.fine]: '战宠之蛋', [Egg.rare]: '传说之蛋' };

/**
 * Tables about pets alone. Food for a grade is not a fixed count: the $ before the count names a
 * formula, here 1 + floor(PET_GRADE / 2). The first two slots are free because their price of 0
 * becomes an empty cost list. Master rewards cycle through the four positions and switch from
 * quality 3 to 4 after level 8; level 10 gives 110 food, two of 176024 and a fine egg.
 */
export const rows = {
  pet,
  petLevel,
  petEquip,
  petAwaken,
  petGrade: Array.from({ length: 10 * GRADES_A_LEVEL }, (_, i) => ({
    id: i + 1,
    cost: `${FOOD}:$${Formula.food}`,
    addParam: Array(4).fill(Formula.grade).join(),
  })),
  petPos: positions.map(([name], i) => ({ id: i + 1, name })),
  petSkill: pet.map(({ id, quality }) => ({
    id,
    petId: id,
    skillID: String(skillOf(id)),
    subscriptIcon: quality > 4 ? 'zc_bq_zs' : undefined,
  })),
  petSlot: [0, 0, 100, 200, 400, 800].map((price, i) => ({
    id: i + 1,
    cost: costs(price ? `${DIAMONDS}:${price}` : ''),
  })),
  petGuard: [1, 20, 50, 100, 200, 400].map((lv, i) => ({ id: i + 1, lv })),
  petMaster: Array.from({ length: 20 }, (_, i) => ({
    id: i + 1,
    exp: 50 * (i + 1),
    reward: costs(
      `${FOOD}:${20 + 10 * i},${petEquipId((i % 4) + 1, i < 8 ? 3 : 4)}:2,${i % 2 ? Egg.fine : Egg.plain}:1`,
    ),
  })),
} satisfies Content['tables'];

/**
 * Adds the rows that belong in tables other content fills too. The monster, the map and its port
 * group share the number 3601 with the first pet's item, each in its own table. The task id must
 * equal the one in firstTask, and the boss's res 905 has its picture in pictures. The last rule
 * takes its amount from NO_PET, so text and compensation stay in step.
 */
export const tables = {
  ...rows,
  compose: recipes,
  passiveskill,
  buff,
  formula: [
    { id: Formula.level, expression: 'PET_LEVEL * (1 + PET_LEVEL / 10)' },
    { id: Formula.grade, expression: 'PET_GRADE + 4' },
    { id: Formula.food, expression: '1 + floor(PET_GRADE / 2)' },
  ],
  item: [
    ...pet.map(({ itemId, name, quality, showRes }) =>
      item(itemId, name, 'egg', quality, `激活战宠${name}，或为它升星`, {
        itemType: PET_ITEM,
        access: '170',
        icon: `thing_pet_${showRes[0]!.key}`,
      }),
    ),
    item(FIRST.egg, '神秘宠物蛋', 'egg', 4, '从魔物手中夺回的蛋，里面睡着第一只战宠', {
      icon: 'thing_egg_415',
    }),
    item(Egg.plain, EGG_NAMES[Egg.plain], 'egg', 3, '很快就能孵出一只战宠', {
      access: '800',
      useMenu: Module.pet,
      icon: 'thing_egg_412',
    }),
    item(Egg.rare, EGG_NAMES[Egg.rare], 'egg', 5, '孵化后获得一只传说或神话战宠', {
      access: '800',
      useMenu: Module.pet,
      icon: 'thing_egg_421',
    }),
  ],
  taskFunction: [
    {
      id: Module.pet * 1000 + 1,
      module: Module.pet,
      taskType: FIRST.taskType,
      param: 1,
      taskTxt: '击败守蛋的魔物',
      moduleID: Module.pet,
      reward: costs(`${FIRST.egg}:1`),
    },
  ],
  monster: [{ id: FIRST.boss, name: '守蛋魔物', res: 905, type: 2, skill: '2012,2011' }],
  map: [mapRow(3601, '魔物巢穴', Play.petChallenge, { ground: 'lair' })],
  portGroup: [groupRow(3601, Play.petChallenge, 3601)],
  rule: [
    {
      id: Module.pet,
      moduleId: Module.pet,
      desc: `1、激活的战宠都会为角色增加属性；<font color='#fce09d'>跟随</font>的战宠还会一同战斗。
2、喂食可以提升战宠的<font color='#fce09d'>等级</font>，等级上限由阶数决定。
3、消耗相同的战宠可以<font color='#fce09d'>升星</font>，提升阶数，解锁新的形象和技能等级。
4、战宠总等级越高，开启的<font color='#fce09d'>守护</font>位越多。
5、<font color='#fce09d'>孵化</font>宠物蛋可获得战宠，并提升孵化大师的等级。
6、数量已足够升至满阶的战宠不会再孵出；若蛋中的战宠都已足够，则获得${NO_PET.value}个战宠粮食。`,
    },
  ],
} satisfies Content['tables'];

/**
 * Placeholders number the caller's arguments, not their order in the text: k_2102 starts with {4},
 * and its {3} is a colour. Renumbering one means changing its callers.
 */
export const texts = {
  k_103: '跟随',
  k_1429: '守护',
  k_1430: '战宠技能',
  k_1644: "冷却：<font color='#ede7c9'>{0}秒</font>",
  k_1869: '战宠{0}',
  k_1952: '总等级{0}开启',
  k_1961: '已达最高阶',
  k_2086: '没有更多空闲的孵化位',
  k_2087: "已选择：<font color='{0}'>{1}/{2}</font>",
  k_2088: '请先选择要孵化的宠物蛋',
  k_2101: '{0}升星后激活',
  k_2102: "{4}达到{0}阶<font color='{3}'>({1}/{2})</font>",
  k_2103: '请先激活该战宠',
  k_2109: '战宠装备',
  k_2110: '百分比加成作用于战宠的等级属性',
  k_2142: "战宠总等级：<font color='#6eb84a'>{0}</font>",
  k_2179: '没有可以守护的战宠',
  k_2673: '继续孵化，升级后再来领奖',
  k_2844: '孵化大师 {0}级',
  k_2847: "战宠达到{2}阶解锁<font color='{0}'>({1}/{2})</font>",
  petBossHint: '击败魔物，夺回宠物蛋！',
  petEggWakesIn: '{0}后可以唤醒',
  petGradeOf: '等级 {0}/{1}',
  petPropsToCome: '激活后获得',
  petFeed: '升级',
  petNeedsStar: '升星后可继续升级',
  petTopGrade: '已达最高等级',
  petNoEquips: '暂无{0}，可在战宠岛获得',
  petTooFewPieces: '合成所需的装备不足',
  petHatchesIn: '孵化中 {0}',
  petOpenSlot: '是否花费{0}解锁这个孵化位？',
  petEggFacts: '孵化 {0}　经验 +{1}',
} as const;

/**
 * The entries at the end are generated, so a new kind of pet brings its name and skill pictures
 * along, as zc_txt_1_png and skilIcon_17101_png for the first. Being spread last, they would
 * replace equal keys written above.
 */
export const pictures: Content['pictures'] = {
  module_title_170_png: { text: '战 宠' },
  btn_fun_170_png: { shows: ['paw', 'green', 'amber'] },
  zc_bg_py_jpg: { place: 'garden', veil: 0.55 },
  zc_bg_yl_jpg: { place: 'garden', veil: 0.3, w: 500, h: 450 },
  zc_bg_qzrw_1_1_jpg: { place: 'lair', half: 'upper' },
  zc_bg_qzrw_1_jpg: { place: 'lair', half: 'lower' },
  zc_bg_jx_1_1_jpg: { place: 'garden', half: 'upper' },
  zc_bg_jx_1_jpg: { place: 'garden', half: 'lower' },
  thing_boss_905_png: { thing: 'boss', w: 380, h: 380 },
  zc_icn_egg_png: { thing: 'egg', number: 415 },
  zc_icn_dan_png: { thing: 'egg', number: 415 },
  zc_btn_yl_png: { shows: ['egg', 'blue', 'teal'] },
  zc_btn_gs_png: { shows: ['paw', 'green', 'amber'] },
  zc_btn_xz_png: { shows: ['paw', 'red', 'steel'] },
  zc_btn_info_png: { shows: ['book', 'blue', 'azure'] },
  zc_panel_lb_jpg: { w: 508, h: 140, place: 'garden', veil: 0.8 },
  zc_panel_lb01_png: { w: 508, h: 140, place: 'garden', veil: 0.55 },
  zc_bq_gsz_png: { text: '跟随' },
  zc_bq_shz_png: { text: '守护中' },
  zc_bq_ylq_png: { text: '已领取' },
  zc_bq_zs_png: { text: '专属' },
  zc_txt_ymj_png: { text: '已达最高阶' },
  zc_txt_shsx_png: { text: '守护属性' },
  zc_title_zcsx_png: { text: '战宠属性' },
  zc_title_zbhc_png: { text: '装备合成' },
  zc_title_fhxz_png: { text: '孵化选择' },
  zc_title_fhsm_png: { text: '孵化说明' },
  ...Object.fromEntries([
    ...Object.entries(EGG_NAMES).map(([id, text]) => [`zc_txt_egg_${id}_png`, { text }]),
    ...kinds.flatMap(([text, , , , glyph], i) => [
      [`zc_txt_${i + 1}_png`, { text }],
      [`skilIcon_${skillOf(i + 1)}_png`, { shows: [glyph, 'green', 'amber'] }],
    ]),
  ]),
};

/**
 * Id 176015, the claw of quality 5. It is stage 3, so it has a petLevelUp and a recipe.
 */
const piece = petEquip.find(({ id }) => id === petEquipId(1, 5))!;
/**
 * The record for the equipment tip, with the same fields and flags as recordOf makes in
 * openings.ts.
 */
const cell: GridVo = {
  id: piece.id,
  cfg: piece,
  type: 110,
  count: 1,
  showLv: true,
  showName: true,
  showCount: true,
  eff: true,
};
/**
 * The task needs one kill, so the one number serves as both progress and state: 0 while the boss
 * still stands, 1 once it is beaten.
 */
const firstTask = (state: number) => ({
  n_4011: { tasks: [{ id: Module.pet * 1000 + 1, progress: state, state }], opened: [] },
});
/**
 * A player without pets, which the boss and egg openings combine with firstTask.
 */
const noPets = { n_10351: { pets: null } };

/**
 * The two PetView openings without pets differ only in the task state. Their messages have
 * different keys, so spreading both into before keeps both. The numbers in params are pet ids, as
 * 8 for the last kind.
 */
export const openings: Content['openings'] = {
  PetPropView: [6],
  PetPreView: [1],
  PetSkillTipView: [1],
  PetEquipTipsView: [cell],
  PetEquipComposeView: [1],
  PetGuardChooseView: [1],
  'PetView boss': { before: { ...noPets, ...firstTask(0) } },
  'PetView egg': { before: { ...noPets, ...firstTask(1) } },
  'PetView lacking': { steps: ['petList.list.4', 300] },
  'PetPropView lacking': { params: [8] },
  'PetSkillTipView asleep': { params: [2] },
};
