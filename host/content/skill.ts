import type { BuffRow, FightSkillRow, PassiveRow } from '#battle/skill/rows';
import type { SkillTreeRow } from '#module/skill/tables';
import type { Content } from '../Content.ts';
import { heroes } from './battle.ts';
import { item } from './item.ts';

export const SCROLL = 1045;
const [DIAMONDS, COINS] = [1, 2];
const pair = (key: number, value: number) => ({ key, value });
const green = (text: string | number): string => `<font color='#6eb84a'>${text}</font>`;

// ---- what everybody learns ----

const BASE_LEVELS = 10;
/** What each does, and the level of the character at which it can be learnt. */
const strikes: Readonly<Record<number, readonly [from: number, text: string]>> = {
  1000: [1, '挥剑斩击前方的敌人'],
  1001: [1, '以烈焰横扫四周，将敌人击退'],
  1002: [1, '斩出曙光剑气，贯穿一条直线上的敌人'],
  1003: [1, '冲向敌人并将其撞开'],
  1004: [15, '召唤雷霆轰击范围内的所有敌人'],
};
const skill = heroes.flatMap((row) =>
  Array.from({ length: BASE_LEVELS }, (_, i): FightSkillRow => {
    const skillLevel = i + 1;
    const [from, text] = strikes[row.skillId]!;
    const rate = Math.round(((row.hurtRate ?? 10_000) * (0.92 + skillLevel * 0.08)) / 100);
    return {
      ...row,
      id: row.skillId * 100 + skillLevel,
      skillLevel,
      priority: row.skillId - 999,
      hurtRate: rate * 100,
      icon: `skilIcon_${row.skillId}`,
      desc: `${text}，造成${green(`${rate}%`)}攻击的伤害`,
      level: from + Math.max(0, i - 2) * 6,
      cost: [pair(COINS, 2000 * skillLevel ** 2), pair(SCROLL, skillLevel)],
    };
  }),
);

// ---- what the jobs give ----

const JOB_LEVELS = 5;
/** When a passive works, by the numbers of its table. */
const When = { strike: 8, struck: 9, critical: 11, casts: 18 } as const;
/** Buffs that the passives put on somebody, with how strong they are in parts of 10000 of the attack. */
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
const [CHASE, BURN, HEAL, PIERCE] = buff.map(({ id }) => id) as [number, number, number, number];

type Gift = readonly [name: string, when: number, gives: number, text: string];
const strong = (name: string): Gift => [name, When.critical, PIERCE, '暴击时有{0}几率追加90%攻击的伤害'];
const burns = (name: string): Gift => [name, When.strike, BURN, '攻击时有{0}几率使敌人灼烧3秒，每秒受到伤害'];
const chases = (name: string): Gift => [name, When.strike, CHASE, '攻击时有{0}几率追加50%攻击的伤害'];
const heals = (name: string): Gift => [name, When.struck, HEAL, '受击时有{0}几率在3秒内持续恢复生命'];
const casts = (name: string, id: number): Gift => [
  name,
  When.casts,
  id,
  `攻击时有{0}几率立即施展${heroes.find(({ skillId }) => skillId === id)!.name}`,
];

/** For each job, what it gives at one stage after the other. */
const jobs: readonly (readonly (readonly Gift[])[])[] = [
  [
    [chases('狂战之怒'), strong('嗜血重击'), heals('不屈意志')],
    [burns('烈焰之刃'), casts('炎爆连斩', 1001), chases('战意沸腾')],
    [strong('致命狂击'), heals('浴血重生'), casts('怒雷天降', 1004)],
  ],
  [
    [heals('圣光庇佑'), chases('圣剑裁决'), burns('净化之火')],
    [casts('剑气纵横', 1002), heals('神圣恩典'), strong('审判之光')],
    [burns('辉耀圣焰'), casts('天罚雷霆', 1004), chases('圣剑共鸣')],
  ],
];
const idOf = (job: number, stage: number, i: number): number => 3000 + job * 100 + stage * 10 + i;

const passiveskill = jobs.flatMap((stages, job) =>
  stages.flatMap((gifts, stage) =>
    gifts.flatMap(([name, type, gives, text], i) =>
      Array.from({ length: JOB_LEVELS }, (_, at): PassiveRow => {
        const skillId = idOf(job + 1, stage, i);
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
          level: stage ? stage * 1000 + 1 + at * 10 : 80 + at * 4,
          cost: [pair(COINS, 20_000 * (at + 1) * (stage + 1)), pair(SCROLL, 3 * (at + 1) + 5 * stage)],
        };
      }),
    ),
  ),
);

const skilltree: SkillTreeRow[] = [
  { id: 1, skillId: heroes.map(({ skillId }) => skillId).join() },
  ...jobs.flatMap((stages, job) =>
    stages.map((gifts, stage) => ({
      id: (job + 1) * 100 + stage,
      name: ['初阶', '一转', '二转'][stage]!,
      skillType: job + 1,
      skillId: gifts.map((_, i) => idOf(job + 1, stage, i)).join(),
      icon: `jn_icn_jie${stage}`,
      zslevel: stage,
      prop: job
        ? `DEF:${200 * (stage + 1)},HP:${6000 * (stage + 1)}`
        : `ATT:${300 * (stage + 1)},CRIT:${80 * (stage + 1)}`,
    })),
  ),
];

export const texts = {
  k_0: '切换职业',
  k_51: '转职',
  k_433: '请先进行转职',
  k_1166:
    "转职后开启职业技能，可学习更强大的技能    <a href='event:job'><u><font color='#6eb84a'>前往提升</font></u></a>",
  k_1168: '狂暴的战士，以猛烈的追击撕裂敌人',
  k_1169: '圣光的守护者，攻守兼备，越战越勇',
  k_1170: '首次转职免费，确定转职为{0}吗？',
  k_1171: '消耗{0}{1}切换为{2}？已有的技能等级将会保留',
  k_1172: '已激活',
} as const satisfies Content['texts'];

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
  qhzy_icn_kz_png: { shows: ['sword', 'red', 'ruby'] },
  qhzy_icn_js_png: { shows: ['shield', 'blue', 'gold'] },
};

export const tables: Content['tables'] = {
  skill,
  passiveskill,
  skilltree,
  buff,
  item: [
    item(SCROLL, '战技残卷', 'scroll', 4, '记载着勇者战技的残卷，学习与提升技能所需', {
      price: [pair(DIAMONDS, 10)],
    }),
  ],
  common: [{ id: 4200, value: `${DIAMONDS}:200` }],
};
