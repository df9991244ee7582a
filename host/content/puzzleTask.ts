/*
 * Lists the sample tasks of two limited puzzle activities. Each activity is written as compact
 * tuples, which tasksOf turns into full rows with ids made from the activity and the position.
 */
import { Module } from '#core/jumps/modules';
import type { LimitPuzzleRow } from '#module/puzzleTask/LimitPuzzleModel';
import type { Content } from '../Content.ts';

/** Types of tasks that have rules of their own. */
export const PuzzleType = { recharge: 12, level: 13 } as const;

/**
 * The need fills {0} of the description, and the reward is written as item:count.
 */
type Task = readonly [
  group: number,
  type: number,
  need: number,
  desc: string,
  moduleId: number,
  reward: string,
];
/**
 * Activity ids here are negative, so the minus sign makes the row ids positive: activity -3 gets
 * 300, 301 and so on, and -4 starts at 400. An activity may hold up to 100 tasks before its ids
 * run into the next one's.
 */
const tasksOf = (activityId: number, tasks: readonly Task[]): LimitPuzzleRow[] =>
  tasks.map(([group, type, need, desc, moduleId, reward], i) => ({
    id: -activityId * 100 + i,
    activityId,
    group,
    type,
    need,
    desc,
    moduleId,
    reward,
  }));

/**
 * Add tasks at the end of an activity, since a row put in between shifts the ids after it. Groups
 * 3 and 6 of the first activity each hold two tasks with the same reward, one of them a recharge.
 */
export const tables: Content['tables'] = {
  limitPuzzleTask: [
    ...tasksOf(-3, [
      [1, PuzzleType.level, 40, '角色达到{0}', Module.stage, '1003:30'],
      [2, 1, 300, '击败{0}个怪物', Module.stage, '2:50000'],
      [3, 2, 3, '商城购买{0}次', Module.shop, '1006:10'],
      [3, PuzzleType.recharge, 6, '累计充值{0}', Module.recharge, '1006:10'],
      [4, 3, 20, '升级技能{0}次', Module.skill, '1007:10'],
      [5, 4, 5, '培养女神{0}次', Module.goddess, '1008:5'],
      [6, 5, 10, '召唤女神{0}次', Module.summon, '1102:1'],
      [6, PuzzleType.recharge, 98, '累计充值{0}', Module.recharge, '1102:1'],
      [7, 6, 5, '挑战竞技场{0}次', Module.arena, '1009:5'],
      [8, 8, 10, '寻宝{0}次', Module.treasureHunt, '1103:1'],
      [9, 9, 5, '提升翅膀{0}级', Module.wing, '1038:1'],
    ]),
    ...tasksOf(-4, [
      [1, 6, 10, '挑战竞技场{0}次', Module.arena, '1009:10'],
      [2, 7, 10, '提升圣物{0}次', Module.relic, '1010:5'],
      [3, 8, 30, '寻宝{0}次', Module.treasureHunt, '1103:2'],
    ]),
  ],
};

export const pictures: Content['pictures'] = {
  // Behind the tasks; claimed tasks reveal the goddess.
  xszb_bg_02_jpg: { place: 'temple', thing: 'goddess', number: 1, w: 640, h: 1100 },
};
