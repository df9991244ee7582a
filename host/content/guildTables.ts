/*
 * Builds the guild's basic tables: posts, levels, skills, donations, quests, activities, settings
 * and refusals. Short lists of tuples are expanded into full rows, with ids derived from positions
 * or levels, so reordering a list can renumber its rows. Settings and refusal texts are typed by
 * the keys of their id objects, which turns a forgotten entry into a type error. `tables` gathers
 * the results under the names that `Content` expects.
 */
import { Module } from '#core/jumps/modules';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import { costs } from '#core/items/costs';
import {
  GuildConstant as Constant,
  type GuildActivityRow,
  type GuildLevelRow,
  type GuildSkillRow,
} from '#module/guild/tables';
import type { Content } from '../Content.ts';

/**
 * Counts from 1, since levels do: `upTo(3)` gives 1, 2, 3, and `upTo(0)` an empty list.
 */
const upTo = (last: number): number[] => Array.from({ length: last }, (_, i) => i + 1);

/**
 * The leader and the deputy have the same `orders`, elders have two of them, and the remaining
 * posts none. `count` is text even where it holds a single number.
 */
const guildOrder = [
  { id: 1, name: '会长', count: '1', orders: [1, 2, 3, 4, 7] },
  { id: 2, name: '副会长', count: '1,1,2', orders: [1, 2, 3, 4, 7] },
  { id: 3, name: '长老', count: '1,2,2,3,3,4', orders: [2, 3] },
  { id: 4, name: '精英', count: '3,4,5,6,7,8', orders: [] },
  { id: 5, name: '成员', count: '', orders: [] },
  { id: 6, name: '见习', count: '', orders: [] },
];

/**
 * Limits guild levels and guild skills together. Skill level n asks for guild level n, so a higher
 * limit for the skills alone would create levels that no guild could reach.
 */
const TOP_LEVEL = 10;
/**
 * Costs and gifts for founding a guild at level 1 or 2. The other levels have no entry, and
 * spreading `undefined` adds nothing to their rows.
 */
const founding: Record<number, Partial<GuildLevelRow>> = {
  1: { createCost: '1:200', createReward: '17:200' },
  2: { createCost: '1:800', createReward: '17:1000' },
};
/**
 * Level 1 holds 20 members and level 10 holds 38. `need` grows with the square, 500 at level 1 and
 * 4,500 at level 3, and is 0 at the top, where no level follows.
 */
const guildLevel = upTo(TOP_LEVEL).map((id): GuildLevelRow => ({
  id,
  memberCount: 18 + id * 2,
  need: id < TOP_LEVEL ? id * id * 500 : 0,
  ...founding[id],
}));

/**
 * `gain` writes the parameter for a level, and its form depends on `addtype`: types 1 to 3 get
 * `key:amount` pairs, type 4 a bare number. `des` ends with a colon because the gain is shown
 * after it.
 */
const guildSkills: readonly [name: string, addtype: number, des: string, gain: (level: number) => string][] =
  [
    ['众志成城', 2, '公会成员增加属性：', (n) => `ATT:${120 * n},HP:${1500 * n}`],
    ['丰饶之赐', 1, '每日可领取的贡献增加：', (n) => `17:${20 * n}`],
    ['战旗飘扬', 3, '公会战中增加属性：', (n) => `ATT:${300 * n},DEF:${150 * n}`],
    ['女神同心', 4, '公会战中女神继承角色的属性：', (n) => `${150 * n}`],
    ['坚如磐石', 2, '公会成员增加属性：', (n) => `DEF:${80 * n},TOUGH:${10 * n}`],
    ['锐不可当', 2, '公会成员增加属性：', (n) => `HIT:${15 * n},CRIT:${12 * n}`],
  ];
/**
 * The id joins skill and level: skill 2 at level 10 is 210. Two digits are kept for the level, so
 * 100 levels would collide with the next skill.
 */
const guildSkill = guildSkills.flatMap(([name, addtype, des, gain], i) =>
  upTo(TOP_LEVEL).map((level): GuildSkillRow => ({
    id: (i + 1) * 100 + level,
    guildSkillId: i + 1,
    level,
    name,
    icon: `skilIcon_${9921 + i}`,
    des,
    addtype,
    addParam: gain(level),
    points: level * 100,
    guildLevel: level,
  })),
);

/**
 * `step` is the gain per level. `key` goes into the attribute and `word` into the description, so
 * both must name the same quality.
 */
const personalSkills: readonly [skillId: number, name: string, key: string, word: string, step: number][] = [
  [8401, '力量修行', 'ATT', '攻击', 40],
  [8402, '体魄修行', 'HP', '生命', 500],
  [8403, '铁壁修行', 'DEF', '防御', 25],
  [8404, '鹰眼修行', 'HIT', '命中', 6],
  [8405, '疾风修行', 'DODGE', '闪避', 5],
  [8406, '会心修行', 'CRIT', '暴击', 5],
];
/**
 * Level 3 of skill 8401 gets id 840103, `ATT:120` and the cost `17:300`. Description and attribute
 * use the same product, which keeps the shown gain equal to the real one.
 */
const passiveskill = personalSkills.flatMap(([skillId, name, key, word, step]) =>
  upTo(20).map((skillLevel): SkillRow => ({
    id: skillId * 100 + skillLevel,
    skillId,
    skillLevel,
    name,
    icon: `skilIcon_${skillId}`,
    desc: `身在公会时，${word}提高${step * skillLevel}点`,
    attribute: `${key}:${step * skillLevel}`,
    cost: `17:${skillLevel * 100}`,
  })),
);

const guildTask = [
  {
    id: 1,
    type: 2,
    time: 3,
    need: 20_000,
    name: '普通捐献',
    icon: 'itemIcon_2',
    reward: costs('17:50,23:50'),
  },
  { id: 2, type: 1, time: 5, need: 50, name: '豪华捐献', icon: 'itemIcon_1', reward: costs('17:200,23:200') },
];

/** A task's `type` is the module whose actions it counts. */
const quests: readonly [type: number, menuId: number, need: number, title: string, reward: string][] = [
  [Module.guildActivities, Module.guildActivities, 3, '进行公会捐献{0}次', '74:30,17:60'],
  [Module.guildSkills, Module.guildSkills, 2, '为公会技能捐献{0}次', '74:20,17:40'],
  [Module.personalGuildSkills, Module.personalGuildSkills, 1, '提升个人技能{0}次', '74:20,1029:1'],
  [Module.shop, Module.shop, 1, '在商店购买{0}件商品', '74:20,17:40'],
  [Module.guildBoss, Module.guildBoss, 1, '挑战公会Boss{0}次', '74:30,1029:2'],
  [Module.guildTrial, Module.guildTrial, 1, '参加公会试炼{0}次', '74:30,17:60'],
  [Module.guildWar, Module.guildWar, 1, '参加公会战{0}次', '74:50'],
];
/**
 * Ids follow the order of `quests`, so a new quest belongs at the end if existing ids are to stay.
 */
const guildQuest = quests.map(([type, menuId, need, title, reward], i) => ({
  id: i + 1,
  type,
  menuId,
  need,
  title,
  reward: costs(reward),
}));
/**
 * Rewards and needs are paired by position; a fifth reward requires a fifth number in the inner
 * list, because `!` silences the check for a missing one.
 */
const guildQuestBox = ['2:20000,17:50', '1029:2,17:80', '1:20,1029:3,17:120', '1:50,1029:5,17:200'].map(
  (reward, i) => ({ id: i + 1, need: [20, 50, 90, 150][i]!, reward: costs(reward) }),
);

/**
 * Times are minutes of the day, so the defaults 0 and 1440 keep an activity open around the clock.
 * The id also chooses the icon.
 */
const activity = (
  id: number,
  name: string,
  des: string,
  noteId: string,
  times: number,
): GuildActivityRow => ({
  id,
  icon: `gh_ghhd_icn_${id}`,
  name,
  des,
  noteId,
  times,
  openTime: 0,
  endTime: 1440,
});
/**
 * The trial opens at 480, which is 8:00, and ends at 120, which is 2:00 on the next day: an end
 * before the opening means that the period crosses midnight. Overrides must follow the spread, or
 * the defaults of `activity` would win.
 */
const guildActivity: GuildActivityRow[] = [
  { ...activity(1, '英雄殿', '奖励：贡献、技能秘典', '', 2), endTime: 1439, condition: 'LEVEL:32' },
  {
    ...activity(3, '公会试炼', '奖励：贡献、试炼宝箱', '每日8点至次日2点', 2),
    openTime: 480,
    endTime: 120,
    condition: 'LEVEL:41',
  },
  activity(4, '每日贡献', '', '每天可领取一次', 1),
  activity(5, '公会捐献', '奖励：贡献、公会建设值', '捐献可提升公会等级', 0),
  activity(6, '公会Boss', '奖励：贡献、稀有材料', '召唤Boss，全员共同挑战', 3),
];

/**
 * Every key of `Constant` needs a value here, and all values are text. `personalSkills` is joined
 * from the list above, so a new skill is included by itself. The ids in `trialGoddesses` must
 * match the goddesses' rows in `monster`. Some values, such as 7 absent days and 5 boss rewards,
 * are also written out in the rule texts and have to be changed in both places.
 */
const constants: Record<keyof typeof Constant, string> = {
  absentDays: '7',
  impeachCost: '1:200',
  founderGift: '1:500,17:2000,1029:20,1103:1',
  dailyContribution: '100',
  packetCost: '1:100',
  packetShares: '5',
  personalSkills: personalSkills.map(([id]) => id).join(),
  voteCost: '17:100',
  votePoints: '20',
  bookCost: '1029:1',
  bookPoints: '50',
  revivalWait: '10',
  revivalCost: '1:20',
  trialGoddesses: '10521:50,10522:80,10523:120',
  bossRewards: '5',
  trialStay: '30',
};
/**
 * `Object.entries` widens the keys to `string`; the cast restores them, which holds because
 * `constants` is typed by those same keys.
 */
const common = Object.entries(constants).map(([name, value]) => ({
  id: Constant[name as keyof typeof Constant],
  value,
}));

/** The `sysMSG` rows with the reasons for which the server refuses a request. */
export const Refusal = {
  forbidden: 32_001,
  nameTaken: 32_002,
  waiting: 32_003,
  full: 32_004,
  weak: 32_005,
  leaderStays: 32_006,
  postFull: 32_007,
  gone: 32_008,
  usedUp: 32_009,
  badName: 32_010,
  closed: 32_011,
  noBossReward: 32_012,
} as const;
/**
 * Typed by the keys of `Refusal`, so a new reason does not compile until it has a text.
 */
const reasons: Record<keyof typeof Refusal, string> = {
  forbidden: '您没有这个权限',
  nameTaken: '该公会名称已被使用',
  waiting: '冷却时间结束后才能加入公会',
  full: '公会人数已满',
  weak: '战斗力不足',
  leaderStays: '请先转让会长再退出公会',
  postFull: '该职位人数已满',
  gone: '来晚了一步',
  usedUp: '今日次数已用完',
  noBossReward: '今日公会Boss奖励已领完，本次挑战没有奖励',
  badName: '公会名称为1至6个字',
  closed: '现在不在活动时间内',
};
const sysMSG = Object.entries(reasons).map(([name, des]) => ({
  id: Refusal[name as keyof typeof Refusal],
  type: 6,
  des,
}));

/**
 * `common` and `sysMSG` are also filled by the content for guild fights and the guild war, so ids
 * added here should stay clear of those.
 */
export const tables = {
  guildOrder,
  guildLevel,
  guildSkill,
  passiveskill,
  guildTask,
  guildQuest,
  guildQuestBox,
  guildActivity,
  common,
  sysMSG,
} satisfies Content['tables'];
