import type { AchieveTaskInfo } from '#protocol/achieve';
import { tables } from '../content/achieve.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { give } from './bag.ts';

const { active = [], activeLevel = [], activeReward = [] } = tables!;
const POINTS = 12;
/** Tasks about the player's level. */
const LEVELS = 5;

interface State {
  point: number;
  rewardLevel: number;
  stages: number[];
  tasks: AchieveTaskInfo[];
}
/** A third of the tasks is done, one is claimed, and the rest is on its way. */
const stateOf = (player: Player): State =>
  player.part('achieve', () => ({
    point: 70,
    rewardLevel: 0,
    stages: [],
    tasks: active.map(({ id, need, type }, i) => {
      const status = i % 3 === 0 ? 1 : i === 4 ? 2 : 0;
      const begun = type === LEVELS ? 62 : Math.floor(need * 0.4);
      return { id, status, progress: status ? need : begun };
    }),
  }));

function sendLevel(player: Player): void {
  const { point, rewardLevel, stages } = stateOf(player);
  const level = activeLevel.filter(({ exp }) => exp <= point).length;
  player.send(6509, { point, level, rewardLevel, stages });
}
function sendAll(player: Player): void {
  sendLevel(player);
  player.send(6507, { tasks: stateOf(player).tasks });
}

export const entered: ServerModule['entered'] = sendAll;

export const answers: ServerModule['answers'] = {
  c_6508: sendAll,
  c_6502(player, taskId) {
    const state = stateOf(player);
    const task = state.tasks.find(({ id, status }) => id === taskId && status === 1);
    if (!task) return;
    task.status = 2;
    for (const { key, value } of active.find(({ id }) => id === taskId)!.reward) {
      if (key === POINTS) state.point += value;
      else give(player, key, value);
    }
    // The points first: the client holds them back until the task's icon has flown.
    sendLevel(player);
    player.send(6507, { tasks: [task] });
  },
  c_6503(player, stageId) {
    const { point, stages } = stateOf(player);
    const stage = activeReward.find(({ id }) => id === stageId);
    if (stage && point >= stage.exp && !stages.includes(stageId)) stages.push(stageId);
    sendLevel(player);
  },
  c_6504(player, level) {
    const state = stateOf(player);
    const row = activeLevel[level - 1];
    if (level !== state.rewardLevel + 1 || !row || state.point < row.exp) return;
    state.rewardLevel = level;
    for (const { key, value } of row.reward) give(player, key, value);
    sendLevel(player);
  },
};
