/*
 * Generates the tables of the base skills and of the two jobs' passive skills, one row for each
 * level, from short lists of names, effects and growth formulas. Base skills extend the rows of
 * `heroes`, while passive skills come from `jobs`, whose nesting of job, stage and place is turned
 * into an id by `idOf`. The skill tree and `jobSkillsAt` use the same function, so their ids agree
 * with the passive rows. The lists are matched by index, so their order and length matter.
 */
import type { BuffRow, FightSkillRow, PassiveRow } from '#battle/skill/rows';
import type { SkillTreeRow } from '#module/skill/tables';
import type { Content } from '../Content.ts';
import { heroes } from './battle.ts';
import { item, pair } from './item.ts';
import { green } from '../world/colours.ts';

/**
 * Used both as the item's id and in the cost of each skill level, base or passive.
 */
export const SCROLL = 1045;
/**
 * The message under this id has a `{0}` for the level that the hero must reach.
 */
export const LEVEL_TOO_LOW = 17_020;
const [DIAMONDS, COINS] = [1, 2];

// ---- base skills ----

const BASE_LEVELS = 10;
/** For each base skill, the hero's level that it needs, and its text. */
const strikes: Readonly<Record<number, readonly [from: number, text: string]>> = {
  1000: [1, '挥剑斩击前方的敌人'],
  1001: [1, '以烈焰横扫四周，将敌人击退'],
  1002: [1, '斩出曙光剑气，贯穿一条直线上的敌人'],
  1003: [1, '冲向敌人并将其撞开'],
  1004: [15, '召唤雷霆轰击范围内的所有敌人'],
};
/**
 * Gives ten rows for each row of `heroes`. The id is the skill's id times 100 plus the level, so
 * level 10 of skill 1000 is 100010. The hero's own fields are spread first, and the computed ones
 * replace them.
 */
const skill = heroes.flatMap((row) =>
  Array.from({ length: BASE_LEVELS }, (_, i): FightSkillRow => {
    // `i` starts at 0 but levels start at 1. The level requirement below uses `i`: levels 1 to 3
    // need only `from`, then each level adds 6, so skill 1004 asks for 15, 15, 15, 21 and finally
    // 57.
    const skillLevel = i + 1;
    // Each skill id in `heroes` needs an entry in `strikes`, otherwise this destructuring throws
    // while the module loads.
    const [from, text] = strikes[row.skillId]!;
    // The strength grows by 8 points of the base rate per level, starting at the full rate. It is
    // rounded to a whole percent first and multiplied back later, so the text and the value agree:
    // a base of 10,000 at level 3 gives 116% and a `hurtRate` of 11,600.
    const rate = Math.round(((row.hurtRate ?? 10_000) * (0.92 + skillLevel * 0.08)) / 100);
    return {
      ...row,
      id: row.skillId * 100 + skillLevel,
      skillLevel,
      priority: row.skillId - 999,
      hurtRate: rate * 100,
      icon: `skilIcon_${row.skillId}`,
      desc: `${text}，造成${green(`${rate}%`)}攻击的伤害`,
      power: 300 * skillLevel,
      level: from + Math.max(0, i - 2) * 6,
      cost: [pair(COINS, 2000 * skillLevel ** 2), pair(SCROLL, skillLevel)],
    };
  }),
);

// ---- skills of the jobs ----

const JOB_LEVELS = 5;
/** The events that trigger a passive skill, by the numbers in its table. */
const When = { strike: 8, struck: 9, critical: 11, casts: 18 } as const;
/** The buffs of the passive skills. Their strength is in parts of 10,000 of the attack. */
const buff: BuffRow[] = (
  [
    [5101, 12, 5000, '追击'],
    [5102, 1, 2500, '灼烧'],
    [5103, 4, 3000, '复苏'],
    [5104, 12, 9000, '破甲'],
  ] as const
).map(([id, buffType, rateParam, name]) => ({
  id,
  buffId: id,
  showId: id,
  showLayer: 0,
  buffType,
  rateParam,
  name,
  icon: `buffIcon_${id}`,
  time: 3000,
}));
/**
 * The names are bound by position, so the rows of `buff` must stay in this order or the passive
 * skills would give the wrong buff.
 */
const [CHASE, BURN, HEAL, PIERCE] = buff.map(({ id }) => id) as [number, number, number, number];

/**
 * `gives` is the id of a buff, except for `casts`, where it is the id of a base skill. The `{0}`
 * in the text is filled with the chance once the level is known.
 */
type Gift = readonly [name: string, when: number, gives: number, text: string];
/**
 * The 90% in the text repeats the `rateParam` of 9000 in buff 5104, so the two change together.
 */
const strong = (name: string): Gift => [name, When.critical, PIERCE, '暴击时有{0}几率追加90%攻击的伤害'];
/**
 * The three seconds in the text match the 3000 that `buff` sets as the time of its rows.
 */
const burns = (name: string): Gift => [name, When.strike, BURN, '攻击时有{0}几率使敌人灼烧3秒，每秒受到伤害'];
/**
 * The 50% in the text repeats the `rateParam` of 5000 in buff 5101.
 */
const chases = (name: string): Gift => [name, When.strike, CHASE, '攻击时有{0}几率追加50%攻击的伤害'];
const heals = (name: string): Gift => [name, When.struck, HEAL, '受击时有{0}几率在3秒内持续恢复生命'];
/**
 * The skill's name is looked up in `heroes` while the module loads, so an id that no hero row has
 * throws there.
 */
const casts = (name: string, id: number): Gift => [
  name,
  When.casts,
  id,
  `攻击时有{0}几率立即施展${heroes.find(({ skillId }) => skillId === id)!.name}`,
];

/** The skills of each job, by job stages. */
const jobs: readonly (readonly (readonly Gift[])[])[] = [
  [
    [chases('狂战之怒'), strong('嗜血重击'), heals('不屈意志')],
    [burns('烈焰之刃'), casts('炎爆连斩', 1001), chases('战意沸腾')],
    [strong('致命狂击'), heals('浴血重生'), casts('怒雷天降', 1004)],
    [chases('血战八方'), burns('焚天之怒'), strong('破军一击')],
    [heals('不灭战魂'), casts('狂龙剑气', 1002), chases('无双乱舞')],
  ],
  [
    [heals('圣光庇佑'), chases('圣剑裁决'), burns('净化之火')],
    [casts('剑气纵横', 1002), heals('神圣恩典'), strong('审判之光')],
    [burns('辉耀圣焰'), casts('天罚雷霆', 1004), chases('圣剑共鸣')],
    [heals('天使之拥'), strong('破晓圣裁'), burns('日冕之焰')],
    [chases('万剑归宗'), casts('圣炎风暴', 1001), heals('永恒守护')],
  ],
];
/** The job stages at which the jobs give skills. */
const STAGES = [1, 2, 3, 5, 7];
/**
 * `job` counts from 1, but `stage` is an index into `STAGES` and `i` a place within the stage,
 * both from 0. The second skill of job 2 at job stage 5 is `idOf(2, 3, 1)`, which is 3231. Stage
 * and place each have one digit, so neither may reach 10.
 */
const idOf = (job: number, stage: number, i: number): number => 3000 + job * 100 + stage * 10 + i;
/** The skills that a job gives at a job stage. */
export function jobSkillsAt(job: number, reinStage: number): number[] {
  // A job stage outside `STAGES`, such as 4, gives -1 here and so an empty list, as does job 0.
  // For job 1 at job stage 3 the index is 2 and the result is 3120, 3121 and 3122.
  const stage = STAGES.indexOf(reinStage);
  return (jobs[job - 1]?.[stage] ?? []).map((_, i) => idOf(job, stage, i));
}

/**
 * Each gift becomes five rows, one per level. `param` joins what the skill gives, its chance in
 * parts of 10,000 and the level: the first skill of job 1 at level 2 has the id 310002 and the
 * param `5101,1500,2`. Later stages raise the cooldown, power and cost.
 */
const passiveskill = jobs.flatMap((stages, job) =>
  stages.flatMap((gifts, stage) =>
    gifts.flatMap(([name, type, gives, text], i) =>
      Array.from({ length: JOB_LEVELS }, (_, at): PassiveRow => {
        // The array index of the job counts from 0, so 1 is added to match the job numbers that
        // `idOf` and `jobSkillsAt` expect.
        const skillId = idOf(job + 1, stage, i);
        // Casting a whole skill gets the lower chances, 4 to 12 percent over the five levels,
        // against 10 to 30 for the others.
        const chance = type === When.casts ? 4 + 2 * at : 10 + 5 * at;
        return {
          id: skillId * 100 + at + 1,
          skillId,
          skillLevel: at + 1,
          name,
          icon: `skilIcon_${skillId}`,
          desc: text.replace('{0}', green(`${chance}%`)),
          type,
          param: `${gives},${chance * 100},${at + 1}`,
          cd: 4000 + 2000 * stage,
          level: STAGES[stage]! * 1000 + 1 + at * 20,
          // The last skill of a stage needs the first one.
          condition: i === gifts.length - 1 ? `${idOf(job + 1, stage, 0)}:1` : '',
          power: 600 * (at + 1) * (stage + 1),
          cost: [pair(COINS, 20_000 * (at + 1) * (stage + 1)), pair(SCROLL, 3 * (at + 1) + 5 * stage)],
        };
      }),
    ),
  ),
);

/**
 * One row for each job and one entry for each index of `STAGES`. A new job or stage needs its
 * bonus here, since the lookup in `skilltree` assumes that it exists.
 */
const BONUSES = [
  ['ATT:300', 'CRIT:160', 'ATT:900', 'CRITDMG:1000', 'ATT:2400'],
  ['HP:6000', 'DEF:400', 'HP:18000', 'CRITRES:1000', 'HP:48000'],
];

/**
 * Row 1 lists the base skills, and then each job has rows from its number times 100, so 100 to 104
 * and 200 to 204. The icon uses the index of the stage but the name uses its value: the last row
 * reads 7 and shows `jn_icn_jie4`.
 */
const skilltree: SkillTreeRow[] = [
  { id: 1, skillId: heroes.map(({ skillId }) => skillId).join() },
  ...jobs.flatMap((stages, job) =>
    stages.map((gifts, stage) => ({
      id: (job + 1) * 100 + stage,
      name: `${STAGES[stage]}阶加成`,
      skillType: job + 1,
      skillId: gifts.map((_, i) => idOf(job + 1, stage, i)).join(),
      icon: `jn_icn_jie${stage}`,
      zslevel: STAGES[stage]!,
      level: STAGES[stage]! * 1000,
      prop: BONUSES[job]![stage]!,
    })),
  ),
];

export const texts = {
  k_0: '切换职业',
  k_51: '转职',
  k_52: '转职加成',
  k_91: '技能回收',
  k_433: '请先进行转职',
  k_1166:
    "转职后开启职业技能，可学习更强大的技能    <a href='event:job'><u><font color='#6eb84a'>前往提升</font></u></a>",
  k_1168: '狂暴的战士，以猛烈的追击撕裂敌人',
  k_1169: '圣光的守护者，攻守兼备，越战越勇',
  k_1577: "{0}：<font color='{1}'>{2}</font>",
  skillNeedsOther: '需要先将{0}提升至{1}级',
} as const satisfies Content['texts'];

/** A picture for each of the two jobs. */
const emblems = (name: string, side: number): Content['pictures'] => ({
  [name.replace('{job}', 'kz')]: { w: side, h: side, shows: ['sword', 'red', 'ruby'] },
  [name.replace('{job}', 'js')]: { w: side, h: side, shows: ['shield', 'blue', 'gold'] },
});

/**
 * The numbers in `skilIcon_1000_png` to `skilIcon_1004_png` are the base skills' ids, and those in
 * `jn_icn_jie0_png` to `jn_icn_jie4_png` are indexes of `STAGES`.
 */
export const pictures: Content['pictures'] = {
  module_title_11_png: { text: '技 能' },
  btn_fun_11_png: { shows: ['book', 'red', 'ruby'] },
  skilIcon_1000_png: { shows: ['sword', 'blue', 'azure'] },
  skilIcon_1001_png: { shows: ['flame', 'red', 'ruby'] },
  skilIcon_1002_png: { shows: ['sun', 'amber', 'gold'] },
  skilIcon_1003_png: { shows: ['boot', 'green', 'green'] },
  skilIcon_1004_png: { shows: ['bolt', 'violet', 'amber'] },
  jn_icn_jie0_png: { shows: ['star', 'green', 'green'] },
  jn_icn_jie1_png: { shows: ['star', 'blue', 'azure'] },
  jn_icn_jie2_png: { shows: ['star', 'violet', 'violet'] },
  jn_icn_jie3_png: { shows: ['star', 'amber', 'amber'] },
  jn_icn_jie4_png: { shows: ['star', 'red', 'ruby'] },
  ...emblems('qhzy_icn_{job}_png', 150),
  ...emblems('zzyl_icn_{job}_png', 110),
  bdjn_icn_kz01_png: { w: 200, h: 52, text: '狂 战' },
  bdjn_icn_js01_png: { w: 200, h: 52, text: '圣 剑' },
  jn_bg_sxb02_png: { w: 360, h: 110 },
  jn_bg_zzcg_png: { text: '转职成功' },
  jn_bq_yx_png: { text: '当前' },
  jn_txt_01dtbf_png: { text: '单体爆发' },
  jn_txt_02cxsc_png: { text: '持续输出' },
  jn_txt_zhuan_png: { text: '阶' },
  jn_icn_zz_png: { w: 64, h: 64, shows: ['swords', 'amber', 'azure'] },
  jn_icn_warn_png: { shows: ['flag', 'amber', 'amber'] },
  jn_btn_khs01_png: { shows: ['scroll', 'teal', 'teal'] },
  jcjn_btn_qhzy_png: { shows: ['refresh', 'violet', 'violet'] },
  jcjn_btn_zzjc_png: { shows: ['star', 'amber', 'gold'] },
  jcjn_btn_03jxjn_png: { shows: ['flame', 'red', 'ruby'] },
  jcjn_btn_04ccjn_png: { shows: ['crown', 'violet', 'violet'] },
};

export const tables: Content['tables'] = {
  skill,
  passiveskill,
  skilltree,
  buff,
  item: [
    item(SCROLL, '战技残卷', 'scroll', 4, '记载着勇者战技的残卷，学习与提升技能所需', {
      access: '10,32',
      price: [pair(DIAMONDS, 10)],
    }),
  ],
  sysMSG: [{ id: LEVEL_TOO_LOW, type: 6, des: '角色等级不足，达到{0}级后可提升' }],
  common: [{ id: 4200, value: `${DIAMONDS}:200` }],
};

/**
 * Makes a message with only the job stage set and each counter at zero.
 */
const stage = (reinStage: number) => ({
  n_5301: { info: { reinStage, reinPoint: 0, times: 0, aItemUseTimes: 0, bItemUseTimes: 0, doneTask: 0 } },
});
/**
 * Job 1 at job stage 3, with skill 3100, the first that `idOf` gives for this job, at level 2.
 */
const withJob = { ...stage(3), n_1701: { skills: [{ skillId: 3100, level: 2 }], job: 1 } };
/**
 * The choice opening has job 0 and null skills at job stage 1, the state before a job is taken.
 * `jobSkillsAt` gives no skills for job 0.
 */
export const openings: Content['openings'] = {
  NewSkillPromptView: [1001],
  SwitchJobNoUseView: [1],
  TransPreSkillView: [2],
  'PlayerSkillView choice': { before: { ...stage(1), n_1701: { skills: null, job: 0 } } },
  'PassiveAddProView job': { before: withJob },
};
