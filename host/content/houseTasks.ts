/*
 * Turns short lists of tasks and goals into table rows for the house tasks and their achievements,
 * and supplies the messages, texts, pictures and ready-made views that go with them. Positions in
 * the lists become row ids, so an entry inserted in the middle renumbers the tasks after it and
 * shifts the dishes they give. Rewards are put together as `item:amount` text and passed through
 * `costs`. The rows are built when the module loads, so the dishes have to exist by then.
 */
import { costs } from '#core/items/costs';
import type { HomeAchievementRow, HomeTaskRow } from '#module/houseTasks/tables';
import type { Content } from '../Content.ts';
import { clock, HOUR } from '../world/clock.ts';
import { dishes } from './banquet.ts';

/** Rows of `sysMSG` with the reasons for a refusal. */
export const HouseTaskNotice = { noneLeft: 109_111 } as const;
/** The row of `common` with the number of tasks that can be accepted each day. */
export const TASKS_A_DAY = 6169;

const MONEY = 1209;
const SNACK = 1212;
/** Each task: name, grade, hours, and quality and type for each place. */
const tasks: readonly (readonly [
  name: string,
  grade: number,
  hours: number,
  ...places: (readonly [number, number])[],
])[] = [
  ['浇灌花圃', 2, 0.5, [3, 0]],
  ['清扫庭院', 2, 1, [3, 0]],
  ['修补篱笆', 2, 1, [3, 0], [3, 0]],
  ['采购食材', 3, 1, [3, 1], [3, 0]],
  ['准备下午茶', 3, 2, [4, 0], [3, 0]],
  ['护送邻居', 3, 2, [4, 1], [4, 0]],
  ['驱赶野狼', 4, 4, [4, 1], [4, 0], [3, 0]],
  ['寻找走失的宠物', 4, 3, [4, 0], [4, 3]],
  ['守护夜晚的街道', 4, 6, [4, 2], [4, 0], [4, 0]],
  ['布置花火大会', 5, 8, [5, 0], [4, 3], [4, 0]],
  ['讨伐林间魔物', 5, 8, [5, 1], [5, 0], [4, 0]],
  ['探索古老的地窖', 6, 12, [5, 0], [5, 2], [5, 1], [4, 0]],
];
/** Each third task gives something for the housekeepers. The others give a dish each, since banquets need all kinds. */
const alsoGivenBy = (i: number): number => (i % 3 ? dishes[i - 1 - Math.floor(i / 3)]!.id : SNACK);
/**
 * The first task, grade 2 for half an hour, pays 2 * 120 + 1 * 60 = 300 money and one snack: the
 * hours are rounded up for the money, but not for `time`. The last, at index 11, takes `dishes[11
 * - 1 - 3]`, so twelve tasks need at least eight dishes. `quality` and `type` stay parallel, as
 * their n-th entries belong to the same place.
 */
const marriageHomeTask = tasks.map(([name, taskQuality, time, ...places], i): HomeTaskRow => ({
  id: i + 1,
  name,
  taskQuality,
  time,
  quality: places.map(([quality]) => quality).join(),
  type: places.map(([, type]) => type).join(),
  reward: costs(`${MONEY}:${taskQuality * 120 + Math.ceil(time) * 60},${alsoGivenBy(i)}:${taskQuality - 1}`),
}));

/** The groups of achievements. `host/server/houseTasks.ts` counts each of them. */
export const Goal = { decoration: 1, furniture: 2, keepers: 3, tasks: 4, gifts: 5 } as const;
const goals: readonly (readonly [goal: number, text: string, ...needs: number[]])[] = [
  [Goal.decoration, '装饰度{0}', 200, 1000, 3000, 6000],
  [Goal.furniture, '拥有{0}件家具', 10, 30, 60, 90],
  [Goal.keepers, '雇佣{0}位管家', 1, 2, 4],
  [Goal.tasks, '完成{0}次任务', 1, 10, 50],
  [Goal.gifts, '赠送{0}件家具', 1, 5, 10],
];
/**
 * Ids are the group times 100 plus the step, so decoration has 101 to 104, and more than 99 steps
 * would run into the next group. Steps alternate between money and item 1: 400 money, 100 of item
 * 1, 1200 money, 200 of item 1.
 */
const marriageHomeAchievement = goals.flatMap(([group, text, ...needs]) =>
  needs.map((need, i): HomeAchievementRow => ({
    id: group * 100 + i + 1,
    group,
    name: text.replace('{0}', `<font color='#ffb739'>${need}</font>`),
    need,
    reward: costs(i % 2 ? `1:${50 * (i + 1)}` : `${MONEY}:${400 * (i + 1)}`),
  })),
);

export const tables: Content['tables'] = {
  marriageHomeTask,
  marriageHomeAchievement,
  common: [
    { id: 6168, value: `${MONEY}:40` },
    { id: TASKS_A_DAY, value: '6' },
  ],
  sysMSG: [{ id: HouseTaskNotice.noneLeft, type: 6, des: '今日可接取的任务次数已用完' }],
};

export const texts = {
  k_1995: "今日可接取任务：<font color='#6eb84a'>{0}</font>/{1}",
  k_2045: '已完成',
  k_2062: '需要{0}小时',
  k_2064: '没有适合这位女神的位置',
  k_2065: '没有可刷新的任务',
  k_2066: '请先选满女神',
  k_2068: '任务完成',
  k_2069: '任务进行中',
  houseTaskSend: '派遣',
  houseTaskClaim: '领取奖励',
} as const;

/**
 * The index is the type number that the places in `tasks` use, 0 to 3, and becomes part of the
 * picture's name.
 */
const types = [
  ['star', 'gold', 'gold'],
  ['sword', 'red', 'ruby'],
  ['shield', 'blue', 'azure'],
  ['flower', 'green', 'green'],
] as const;
export const pictures: Content['pictures'] = {
  xwhy_txt_xwrw_png: { text: '小屋任务' },
  xwhy_txt_pcns_png: { text: '派遣女神' },
  xwhy_txt_xwcj_png: { text: '小屋成就' },
  xwhy_txt_djlq_png: { text: '点击领取' },
  xwhy_bq_wcrw_png: { text: '完成' },
  ...Object.fromEntries(types.map((shows, type) => [`ns_type_${type}_png`, { shows }])),
};

const task = (taskId: number, status = 1, gods: number[] = []) => ({
  taskId,
  status,
  startTime: clock.now - HOUR,
  endTime: clock.now + 2 * HOUR,
  gods,
});
export const openings: Content['openings'] = {
  WedTaskGodView: [task(11)],
  'WedTaskGodView chosen': { params: [task(11)], steps: ['btnAuto'] },
  'WedTaskMainView none open': {
    before: { n_9127: { tasks: [task(3, 3), task(7, 2, [1, 7, 2])], accepted: 6, limit: 6 } },
  },
};
