import type { TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsOf } from '../world/tables.ts';
import { doneEver } from '../world/tasks.ts';
import { grant, spend } from './bag.ts';

declare module '../Server.ts' {
  interface News {
    /** The player has claimed a module whose tasks are done. */
    moduleClaimed(moduleId: number): void;
  }
}

const rows = rowsOf('taskFunction');
const HAND_IN = 1;

interface State {
  /** Tasks that were done once. They stay done, even if their count goes down. */
  done: Set<number>;
  opened: Set<number>;
}
const stateOf = (player: Player): State =>
  player.part('unlock', (isLateGame) => ({
    done: new Set(isLateGame ? rows.map(({ id }) => id) : []),
    opened: new Set(isLateGame ? rows.map(({ module }) => module) : []),
  }));

/**
 * The player's progress by the `taskType` of a task. Tasks of all other types count what he has done in the module
 * `moduleID`.
 */
export const unlockCounts: Record<number, (player: Player, row: TaskFunctionRow) => number> = {
  [HAND_IN]: () => 0,
};
const countOf = (player: Player, row: TaskFunctionRow): number =>
  unlockCounts[row.taskType]?.(player, row) ?? doneEver(player, row.moduleID ?? 0);

export const hasClaimed = (player: Player, moduleId: number): boolean => stateOf(player).opened.has(moduleId);

/** Sends the progress of all tasks. Features also call it when a count of theirs has changed. */
export function sendUnlockTasks(player: Player): void {
  const { done, opened } = stateOf(player);
  const tasks = rows.map((row) => {
    const count = countOf(player, row);
    if (count >= row.param) done.add(row.id);
    const isDone = done.has(row.id);
    return { id: row.id, progress: isDone ? row.param : count, state: isDone ? 1 : 0 };
  });
  player.send(4011, { tasks, opened: [...opened] });
}

export const entered: ServerModule['entered'] = sendUnlockTasks;

export const hears: ServerModule['hears'] = {
  task(player, deed) {
    const { done } = stateOf(player);
    if (rows.some(({ id, moduleID }) => moduleID === deed && !done.has(id))) sendUnlockTasks(player);
  },
};

/** Opens a module whose tasks are done, and returns their rewards, which come with it. */
function open(player: Player, moduleId: number): BonusData[] {
  stateOf(player).opened.add(moduleId);
  const rewards = rows.flatMap(({ module, reward }) => (module === moduleId ? (reward ?? []) : []));
  const given = grant(player, rewards);
  sendUnlockTasks(player);
  player.tell('moduleClaimed', moduleId);
  return given;
}
/** Opens a module without its tasks, for players who try something out. */
export function openModule(player: Player, moduleId: number): void {
  const { done, opened } = stateOf(player);
  for (const { id, module } of rows) if (module === moduleId) done.add(id);
  if (!opened.has(moduleId)) open(player, moduleId);
}
/** Locks a module again, but with all its tasks done, so that the player can open it himself. */
export function closeModule(player: Player, moduleId: number): void {
  const { done, opened } = stateOf(player);
  for (const { id, module } of rows) if (module === moduleId) done.add(id);
  opened.delete(moduleId);
  sendUnlockTasks(player);
}

export const answers: ServerModule['answers'] = {
  c_4012(player, taskId) {
    const { done } = stateOf(player);
    const row = rows.find(({ id, taskType }) => id === taskId && taskType === HAND_IN);
    if (row && !done.has(taskId) && spend(player, [{ key: row.target!, value: row.param }])) done.add(taskId);
    sendUnlockTasks(player);
  },

  c_4013(player, moduleId) {
    const { done, opened } = stateOf(player);
    const tasks = rows.filter(({ module }) => module === moduleId);
    const opens = tasks.length > 0 && !opened.has(moduleId) && tasks.every(({ id }) => done.has(id));
    if (!opens) return sendUnlockTasks(player);
    const rewards = open(player, moduleId);
    // The client opens the egg of the first pet at once, and the tip would cover that.
    if (moduleId !== Module.pet) player.send(1126, { rewards });
  },
};
