/*
 * Builds a road of twelve levels from a list of weapon and skill names: each level has a weapon, a
 * reward, a passive skill and a set of goals. The level is always the place in that list plus one.
 * `growUp` has to come first, since the rewards, the goals and the weapon name pictures are mapped
 * from it. Both the weapon's attribute and the skill's description take their figure from
 * `gainOf`, so they cannot drift apart.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import { GoalType, type GrowUpRewardRow, type GrowUpRow, type GrowUpTaskRow } from '#module/guide/tables';
import type { Content } from '../Content.ts';

/**
 * No skill has this number itself: level 1 adds 1 to it and gets 6901. `growUp` and `passiveskill`
 * each work out the sum, and must do so alike for a weapon to find its skill.
 */
const FIRST_SKILL = 6900;

/** The weapon of each level, and its skill. */
const levels = [
  ['晨光之剑', '破晓'],
  ['翠林之盾', '林荫'],
  ['熔金战锤', '锻魂'],
  ['赤焰双刃', '燎原'],
  ['秘法圣典', '奥秘'],
  ['苍穹王冠', '天威'],
  ['风语之剑', '疾风'],
  ['圣辉之盾', '圣佑'],
  ['怒火战锤', '震怒'],
  ['暮影双刃', '夜袭'],
  ['星海圣典', '星辉'],
  ['永恒王冠', '不朽'],
] as const;

/** The weapons raise these attributes in turn. The number is the gain per level. */
const gains = [
  ['ATT', '攻击', 30],
  ['DEF', '防御', 15],
  ['HP', '生命', 400],
] as const;
/**
 * Level 5 gives index (5 - 1) % 3 = 1, so DEF with 15 * 5 = 75. Levels start at 1: level 0 would
 * give index -1, find nothing and throw.
 */
function gainOf(level: number) {
  const [key, name, step] = gains[(level - 1) % gains.length]!;
  return { key, name, amount: step * level };
}

const growUp = levels.map(([name], i): GrowUpRow => {
  const level = i + 1;
  const { key, amount } = gainOf(level);
  // Only levels 3, 6, 9 and 12 have `rewardAll`. For the others `false` is spread, which adds no
  // key at all.
  return {
    id: level,
    level,
    name,
    resType: 2,
    res: `lilian_shenbing_${level}`,
    scale: 1,
    offset: '0,0',
    skillId: FIRST_SKILL + level,
    prop: `${key}:${amount}`,
    ...(level % 3 === 0 && { rewardAll: costs('1103:1') }),
  };
});

/**
 * The extra reward of every third level is appended to the regular one: level 3 gives
 * `1:70,2:30000,1003:30` and then `1103:1`.
 */
const growUpReward = growUp.map(({ level, name, rewardAll }): GrowUpRewardRow => ({
  id: level,
  name,
  txt: `激活${name}`,
  reward: [...costs(`1:${40 + 10 * level},2:${10_000 * level},1003:${10 * level}`), ...(rewardAll ?? [])],
}));

const passiveskill = levels.map(([, name], i) => {
  const skillId = FIRST_SKILL + i + 1;
  const gain = gainOf(i + 1);
  const desc = `角色的${gain.name}永久提高<font color='#6eb84a'>${gain.amount}</font>点`;
  return { id: skillId * 100 + 1, skillId, skillLevel: 1, name, icon: `skilIcon_${skillId}`, desc };
});

type Goal = readonly [type: number, need: number, desc: string, moduleId: number, reward: string];
/**
 * One number for each level. From level 6 on they exceed 999, which makes `goalsOf` use another
 * text and lead to another module. A level without a number would lose this goal silently, since
 * undefined > 0 is false in the filter.
 */
const ROLE_LEVELS = [15, 24, 35, 50, 70, 1001, 2001, 3001, 4001, 5001, 6001, 7001];

/** The goals of a level. When the main quest sends a new player here, he has already reached those of level 1. */
function goalsOf(level: number): Goal[] {
  const need = ROLE_LEVELS[level - 1]!;
  const gold = `2:${5000 * level}`;
  const goals: Goal[] = [
    [
      GoalType.level,
      need,
      need > 999 ? '完成职业进阶' : '提升角色等级',
      need > 999 ? Module.lifeTree : Module.stage,
      `1:20,${gold}`,
    ],
    [GoalType.stage, 1 + (level - 1) * 5, '通过关卡', Module.stage, `1001:${level},${gold}`],
    [GoalType.deed, 2 * level, '升级任意技能', Module.skill, `1003:${5 * level},${gold}`],
    [GoalType.deed, 5 * (level - 1), '强化装备', Module.strengthen, `1006:${level},${gold}`],
  ];
  // At level 1 the goal for strengthening comes to 5 * 0 = 0 and is dropped, which leaves three
  // goals; the later levels keep four.
  return goals.filter(([, count]) => count > 0);
}
/**
 * The number within a level is counted after the filter, so it has no gaps: level 1 has ids 101 to
 * 103, and the third goal of level 2 is 203.
 */
const growUpTask = growUp.flatMap(({ level }) =>
  goalsOf(level).map(([type, need, desc, moduleId, reward], i): GrowUpTaskRow => ({
    id: level * 100 + i + 1,
    level,
    type,
    need,
    desc,
    moduleID: [{ key: moduleId, value: 0 }],
    reward: costs(reward),
  })),
);

export const tables = { growUp, growUpReward, growUpTask, passiveskill } as Content['tables'];

export const texts = {
  k_2526: "<font color='#9cf05a'>目标已完成</font>",
  k_2527: "目标<font color='#9cf05a'>{0}/{1}</font>",
  k_2530: '神恩之路[{0}]',
  growthWeaponLimit: '激活·第{0}级神兵',
  growthSkill: "<font color='#fce09d'>神兵技能·{0}</font>\n{1}",
  growthLocked: '完成神恩之路\n{0}级后开启',
  growthRunning: '领取全部目标\n奖励后可激活',
  growthGoals: "激活目标（<font color='#6eb84a'>{0}</font>/{1}）",
  growthInactive: '未激活',
} as const;

export const pictures: Content['pictures'] = {
  module_title_69_png: { text: '神恩之路' },
  btn_fun_69_png: { shows: ['sword', 'amber', 'azure'] },
  main_btn_ll_png: { shows: ['sword', 'amber', 'azure'] },
  ll_bg_sezl_jpg: { place: 'temple', veil: 0.35 },
  ll_bg_sb_jpg: { place: 'temple', veil: 0.35 },
  ll_bg_jh_jpg: { place: 'stars' },
  ll_icn_guang_png: { shows: ['star', 'amber', 'amber'] },
  ns_btn_fh_png: { shows: ['arrow', 'blue', 'azure'] },
  ll_icn_wkq_png: { shows: ['lock', 'amber', 'amber'] },
  jhcg_title_jhcg_png: { text: '激活成功' },
  ...Object.fromEntries(
    growUp.map(({ level, name }) => [`lilian_shenbing_txt_0${level}_png`, { text: name, w: 190, h: 50 }]),
  ),
};

/**
 * Progress is copied from each goal's own `need`, so these level 1 goals stay complete when the
 * numbers in `goalsOf` change.
 */
const claimed = growUpTask
  .filter(({ level }) => level === 1)
  .map(({ id, need }) => ({ id, progress: need, status: 3 }));

export const openings: Content['openings'] = {
  ExperienceActiveView: [1],
  'NewExperienceView finished': { steps: [{ n_6801: { level: 1, goals: claimed } }] },
  'NewExperienceView locked': { params: [9] },
  'ExperienceView overview': { steps: ['btnBing'] },
};
