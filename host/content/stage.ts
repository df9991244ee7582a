/*
 * Defines the stages: their waves of monsters and bosses, rewards, bonus skill, the characters who
 * speak during boss fights, and the formulas that make numbers grow with progress. Three groups of
 * waves, numbered from `FIRST` to `LAST`, are shared by the chapter ranges, so the parallel lists
 * of bosses and monsters need one entry per group. Strings such as `$501` in the rewards and
 * robots refer to rows of `formula` by id.
 */
import type {
  PortChapterRewardRow,
  PortChapterRow,
  PortMonsterRow,
  PortPassRewardRow,
  PortRobotRow,
  SceneSkillRow,
} from '#module/stage/tables';
import type { CombatantsRow } from '#battle/report/BattleSay';
import type { FightSkillRow } from '#battle/skill/rows';
import type { Content } from '../Content.ts';
import { BONUS_SKILL, CHAPTERS } from './chapters.ts';
import { EffectId } from './effects.ts';

/** The first and the last id of the groups of waves. Each field has one group. */
const [FIRST, LAST] = [2, 4];
/** The boss of each group. */
const BOSSES = [6, 7, 8];
/**
 * The part that each chapter range gives. Later ranges append more with commas, so this string
 * must not end in one.
 */
const PRIZE = '2:8000,1001:2,1014:1';
/** A scroll of skills and a ticket for the summoning, as the later bosses hold them. */
const [SKILLS, TICKET] = ['1045:2', '3351:1'];
/** The monsters of each group, wave by wave, and the kills that a wave takes. */
const monsters = [
  [1, 2, 3],
  [5, 1, 4],
  [2, 4, 3],
];
/**
 * Indexed by wave and shared by the groups, so it needs as many entries as the longest group has
 * waves.
 */
const KILLS = [8, 8, 10];

/**
 * The id is the group's number times 10 plus the wave, counted from 1, so the groups give 21 to
 * 23, 31 to 33 and 41 to 43. Row 31 is the first wave of group 3: monster 5, boss 7 and 8 kills.
 */
const portMonster = monsters.flatMap((waves, group) =>
  waves.map((monster, wave): PortMonsterRow => ({
    id: (FIRST + group) * 10 + wave + 1,
    monster,
    boss: BOSSES[group]!,
    count: KILLS[wave]!,
    limit: 4,
    refresh: 1,
  })),
);

/**
 * The ranges in `chapter` follow each other without a gap or an overlap: 1 to 6, 7 to 18 and 19 to
 * 330. Keep them so when moving a border, so that each stage in between has exactly one row.
 */
const portChapter: PortChapterRow[] = [
  { id: 1, chapter: [1, 6], portGroupId: [FIRST, LAST], reward: `${PRIZE},${SKILLS}` },
  {
    id: 2,
    chapter: [7, 18],
    portGroupId: [FIRST, LAST],
    reward: `${PRIZE},${SKILLS},${TICKET}`,
    power: 3000,
  },
  {
    id: 3,
    chapter: [19, 330],
    portGroupId: [FIRST, LAST],
    reward: `${PRIZE},${SKILLS},${TICKET}`,
    power: 12_000,
  },
];

/**
 * Each number is the stage that must be passed and also the row's id, so it may appear only once.
 */
const portPassReward = [2, 4, 6, 10, 15, 20, 25, 30, 35, 40, 45, 50, 60, 70, 80, 100, 120, 150, 200, 300].map(
  (id, i): PortPassRewardRow => {
    // The amounts grow with the place in the list, not with the stage's number. The shift divides
    // by four and drops the rest, so the third gift grows by one every four rows.
    const gifts = [
      `1:${50 + i * 10}`,
      `1003:${10 + i * 2}`,
      `1002:${1 + (i >> 2)}`,
      `1009:${2 + i}`,
      `1008:${3 + i}`,
    ];
    // The five kinds of gift take turns. Stage 2 gives `1:50`, stage 20 is sixth and gives
    // `1:100`, and stage 30 is eighth and gives `1002:2`.
    return { id, rwds: gifts[i % gifts.length]! };
  },
);

/**
 * Both tables below are built from this list, so each level of the scene skill has its fight skill
 * row.
 */
const BONUS_LEVELS = Array.from({ length: CHAPTERS }, (_, i) => i + 1);
/**
 * Here the row's id is simply the level, while the fight skill row combines the skill's id with
 * the level.
 */
const sceneSkill = BONUS_LEVELS.map((skillLevel): SceneSkillRow => ({
  id: skillLevel,
  skillId: BONUS_SKILL,
  skillLevel,
  energy: 5,
}));
/**
 * The damage in the description starts at 300% and rises by 50 points per level, so level 4 reads
 * 450%. Ids leave two digits for the level, as in the other skill tables.
 */
const skill = BONUS_LEVELS.map((skillLevel): FightSkillRow => ({
  id: BONUS_SKILL * 100 + skillLevel,
  skillId: BONUS_SKILL,
  skillLevel,
  name: '神罚天降',
  icon: `skilIcon_${BONUS_SKILL}`,
  desc: `每清除一波怪物积攒1点能量。能量满时，挑战关卡首领的第一击造成<font color='#6eb84a'>${250 + 50 * skillLevel}%</font>的伤害`,
  effect: [{ key: 'act2', value: EffectId.hero.flameBlade }],
  distance: 130,
  targetNumber: 1,
  shake: 2,
}));

/** Added to a goddess's id, this is the monster id under which she helps against the boss of a stage. */
const HELPER = 4800;
/**
 * The stage becomes the row's id in `combatants`, and `threats` does the same, so a stage may
 * appear only once across both lists.
 */
const helpers: readonly (readonly [stage: number, goddess: number, comes: string, stands: string])[] = [
  [4, 7, '别怕，我来助你一臂之力！', '冰霜会让它安静下来。'],
  [12, 1, '这火光，是为你点燃的！', '让烈焰净化这片土地！'],
  [25, 4, '雷声起处，便是我的战场！', '魔将，接我一击！'],
  [40, 9, '我感应到了你的召唤。', '比闪电更快的，只有我的剑！'],
  [51, 6, '月光之下，岂容你放肆！', '就让你在月色中长眠。'],
  [70, 12, '这么热闹，怎能少了我？', '绯炎，绽放吧！'],
  [100, 10, '晨光已至，黑夜该退场了。', '以光明之名！'],
];
/** In these stages the first group's boss speaks: at his first blow, and at the end of the fight. */
const threats: readonly (readonly [stage: number, attacks: string, ends: string])[] = [
  [7, '区区凡人，也敢闯入我的领地？', '哼，今日就到这里……'],
  [16, '又是你！这次可没那么容易！', '我们还会再见的……'],
  [52, '我的怒火，你承受得住吗？', '哼，这笔账我记下了……'],
  [85, '千年以来，无人能从我手中逃脱！', '有意思……下次再战……'],
];
/**
 * Spread into the rows of both lists, so helpers and bosses have the same `combatantsType`.
 */
const speaks = { combatantsType: 1 } as const;
/**
 * A helper's monster id is `HELPER` plus the goddess's id, so goddess 7 in stage 4 is 4807. The
 * bubble types tell when a line is spoken: helpers use 1 and 3, bosses 2 and 4. Only helpers have
 * a `goddessId`.
 */
const combatants: CombatantsRow[] = [
  ...helpers.map(([stage, goddessId, bubbleDes1, bubbleDes2]) => ({
    ...speaks,
    id: stage,
    combatantsParam: stage,
    monsterId: HELPER + goddessId,
    goddessId,
    image: `jqzz_bg_${goddessId}`,
    bubbleType1: 1,
    bubbleDes1,
    bubbleType2: 3,
    bubbleDes2,
  })),
  ...threats.map(([stage, bubbleDes1, bubbleDes2]) => ({
    ...speaks,
    id: stage,
    combatantsParam: stage,
    monsterId: BOSSES[0]!,
    image: 'jqzz_bg_901',
    bubbleType1: 2,
    bubbleDes1,
    bubbleType2: 4,
    bubbleDes2,
  })),
];

/**
 * Keys of the idle rewards below, whose amounts come from formulas 506 and 507.
 */
const [EXP, GOLD] = [3, 23];
const portChapterReward: PortChapterRewardRow[] = [
  {
    id: 1,
    portChapter: [FIRST, LAST],
    inactive: [
      { key: EXP, value: '$506' },
      { key: GOLD, value: '$507' },
    ],
  },
];

/**
 * Attack, defence and health come from formulas 501, 502 and 508, so robots grow on the same curve
 * as the monsters.
 */
const robot = 'ATT:$501,DEF:$502,HP:$508';
/**
 * The six robots differ only in their body. Weapon and strength are the same.
 */
const portRobot = [1, 2, 3, 4, 5, 6].map((resBody): PortRobotRow => ({
  id: resBody,
  resBody,
  resWeapon: 102,
  prop: robot,
}));

/** Monsters grow with the hero. */
const grown = '(1 + pow(CHAPTER_LEVEL, 1.4) / 9)';
/**
 * The outer brackets of `grown` are needed because it is pasted into a product: without them only
 * its 1 would be multiplied. At `CHAPTER_LEVEL` 1 it is 10/9, so formula 501 gives 100 and 508
 * gives 2000. Formula 507 is linear and gives 42,000 at level 10. The ids are used in strings, so
 * renumbering a row means changing those too.
 */
const formula = [
  { id: 501, expression: `round(90 * ${grown})` },
  { id: 502, expression: `round(20 * ${grown})` },
  { id: 503, expression: `round(900 * ${grown})` },
  { id: 504, expression: `round(135 * ${grown})` },
  { id: 505, expression: `round(3600 * ${grown})` },
  { id: 506, expression: '1500 + round(2.5 * pow(CHAPTER_LEVEL, 2))' },
  { id: 507, expression: '12000 + CHAPTER_LEVEL * 3000' },
  { id: 508, expression: `round(1800 * ${grown})` },
];

export const tables: Content['tables'] = {
  portMonster,
  combatants,
  portChapter,
  portChapterReward,
  portPassReward,
  sceneSkill,
  skill,
  portRobot,
  formula,
};

export const texts = {
  k_1679: '关卡 {0}-{1}',
  k_1681: '正在挑战第{0}关',
  k_1683: '挂机金币 {0}',
  k_1702: '返回野外，新的章节在等你',
  k_1703: '新章节可以开启了',
  k_1704: '点击查看章节',
  k_1705: '领取奖励，开启新章节',
  k_1895: '编年史：{0}',
  k_1902: '云庭主城',
  k_1914: '尚未到达该章节',
  k_2520: '第{0}关',
  k_2522: '请先完成主线任务：{0}',
  stageChallenge: '挑战首领',
  stageFighting: '挑战中',
  stageReturn: '返回关卡',
  stageOpenChapter: '开启新章',
  stagePassed: '第{0}关已通过',
  stagePassedTo: '第{0}关已通过，可前往{1}',
  stageKillsLeft: "再击杀<font color='#ffb739'>{0}</font>只怪物即可挑战",
  stageRank: '第{0}名',
  stageMyRank: "我的排名：<font color='#ffb739'>{0}</font>　　已通过：<font color='#ffb739'>{1}关</font>",
  stageNotRanked: '未上榜',
  stagesLeft: '还差{0}关',
  stageChapter: '第{0}章',
  stageUnlocksAt: '通过第{0}关后开启',
  stageChapterReward: "{0}：通过<font color='#ffb739'>第{1}关</font>可领取",
  stageCityStory: '云端之上的白色城邦\n各地的勇者在此相聚',
} as const;

/**
 * The bonus skill's picture name is computed from `BONUS_SKILL`, as its `icon` is, so both follow
 * when the id changes.
 */
export const pictures: Content['pictures'] = {
  gk_bg_jhns_jpg: { place: 'holyLand', w: 640, h: 1470 },
  module_title_10_png: { text: '关 卡' },
  module_title_169_png: { text: '世 界' },
  btn_fun_10_png: { shows: ['swords', 'red', 'ruby'] },
  btn_fun_169_png: { shows: ['compass', 'teal', 'gold'] },
  gk_btn_zj_png: { shows: ['scroll', 'blue', 'azure'] },
  gk_btn_ph_png: { shows: ['trophy', 'amber', 'gold'] },
  gk_icn_gk_png: { shows: ['chest', 'amber', 'ruby'] },
  gk_icn_bns_png: { shows: ['book', 'violet', 'violet'] },
  gq_zj_btn_jl_png: { shows: ['gift', 'red', 'ruby'] },
  gq_zj_btn_qwjh_png: { shows: ['book', 'violet', 'violet'] },
  sjdt_btn_zjjl_png: { shows: ['gift', 'red', 'ruby'] },
  sjdt_btn_zc_png: { shows: ['castle', 'blue', 'azure'] },
  sjdt_icn_1_png: { w: 76, h: 80 },
  sjdt_icn_2_png: { w: 88, h: 94 },
  sjdt_txt_djjx_png: { text: '点击任意处继续' },
  gk_txt_sllx_png: { text: '首领来袭' },
  gk_banner_kszd_png: { motif: 'war' },
  ssjt_title_zjjl_png: { text: '章节奖励' },
  main_txt_17bnsjn_png: { text: '神罚天降' },
  [`skilIcon_${BONUS_SKILL}_png`]: { shows: ['flame', 'amber', 'gold'] },
};

/**
 * The empty ranking is sent as null with a rank of 0, not as an empty list, so the view has to
 * cope with a missing list.
 */
export const openings: Content['openings'] = {
  GkNowInfoView: [false, 5],
  'GkNowInfoView city': { params: [true] },
  NewGkOpenView: [2, true],
  'NewGkOpenView reveal': { params: [1], steps: [1500] },
  ChapterRwdView: [4],
  'ChapterRwdView ahead': { params: [9] },
  'OfflineView empty': { params: [{ time: 400 }] },
  'GkRankView empty': { steps: [{ n_1216: { ranks: null, myRank: 0 } }] },
  MapPreviewView: [2],
};
