/*
 * Turns short descriptions of task chains into the task table, and a list of point marks into the
 * reward table. Each goal of a chain becomes one task that names the task before it, so a chain is
 * done in order. Ids, points and rewards come from positions, so reordering the lists changes
 * them.
 */
import { Module } from '#core/jumps/modules';
import { costs } from '#core/items/costs';
import type { GenesisTaskRow } from '#module/genesis/tables';
import type { Content } from '../Content.ts';

/** Chains of tasks: the module in which they are done, and the goal of each task. */
const chains: readonly (readonly [tab: number, moduleID: number, desc: string, steps: readonly number[]])[] =
  [
    [0, Module.summon, '进行召唤{0}次', [5, 20, 50]],
    [0, Module.goddess, '培养女神{0}次', [10, 40, 100]],
    [0, Module.relic, '提升圣物{0}次', [10, 30, 80]],
    [0, Module.treasureHunt, '进行寻宝{0}次', [10, 50]],
    [1, Module.arena, '挑战竞技场{0}次', [5, 20, 50]],
    [1, Module.trial, '完成每日试炼{0}次', [3, 10, 30]],
    [1, Module.runeTower, '通过符文之塔{0}层', [5, 20]],
    [1, Module.teamDungeon, '完成组队副本{0}次', [3, 10]],
    [2, Module.summon, '累计召唤<font color="#ffb739">{0}</font>次', [100, 200]],
    // Ten fights a day are free.
    [2, Module.arena, '累计挑战竞技场<font color="#ffb739">{0}</font>次', [60, 120]],
    [2, Module.treasureHunt, '累计寻宝<font color="#ffb739">{0}</font>次', [100, 300]],
  ];
const REWARDS = ['1003:10,2:20000', '1006:10,2:50000', '1102:1,1:100'];
/**
 * `REWARDS` and `POINTS` are read by the place of a task in its chain, so both need an entry for
 * the longest chain. The tab adds ten for each step: the second task of a chain in tab 2 gives 20
 * + 20 = 40 points.
 */
const POINTS = [10, 20, 40];

const genesisTask = chains.flatMap(([tab, moduleID, desc, steps], chain) =>
  steps.map((goal, i): GenesisTaskRow => {
    // The first chain has the ids 11, 12 and 13. Task 12 has `prepose` 11, and 0 marks the start
    // of a chain. The last digit leaves room for nine tasks.
    const id = (chain + 1) * 10 + i + 1;
    return {
      id,
      tab,
      moduleID,
      prepose: i ? id - 1 : 0,
      taskPoint: POINTS[i]! + 10 * tab,
      param3: goal,
      desc: desc.replace('{0}', String(goal)),
      reward: costs(REWARDS[i]),
    };
  }),
);
/**
 * Points needed, in rising order, and the reward at each mark. Row ids count from 1.
 */
const track = [
  [100, '3310:1'],
  [180, '1003:20,2:50000'],
  [280, '1006:10,1007:5'],
  [400, '1102:2,1:200'],
  [560, '1103:2,1009:5'],
] as const;

export const tables: Content['tables'] = {
  genesisTask,
  genesisReward: track.map(([point, reward], i) => ({ id: i + 1, point, reward: costs(reward) })),
};

export const pictures: Content['pictures'] = {
  btn_fun_211_png: { shows: ['sun', 'amber', 'violet'] },
  csrw_title_csrw_png: { text: '创世任务' },
  csrw_icn_dian_png: { shows: ['sun', 'violet', 'amber'] },
  csrw_txt_klq_png: { text: '可领取' },
};
