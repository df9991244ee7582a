import { Play } from '#core/play/playTypes';
import { NOVICE_TASKS, type TaskRow, TaskStatus, TaskType } from '#module/quest/tables';
import { LEVEL_TARGET, MEADOW, supplies, task as tasks, VALE } from '../content/quest.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { type Deed, doneEver } from '../world/tasks.ts';
import { bonusOf, countOf, give, type Goods, grant } from './bag.ts';
import { BEHIND_QUESTS, roleOf, totalLevelOf } from './login.ts';
import { groupsOfPlays, home, powerOf } from './player.ts';
import { skillLevelOf, teach } from './skill.ts';
import { stageOf } from './stage/stage.ts';

const npcs = rowsById('npc');
const skills = rowsOf('skill');

/** Milliseconds that a task is shown as done: longer where a boss falls, or the chosen equipment flies. */
const doneFor = ({ type }: TaskRow): number =>
  type === TaskType.portBoss || type === TaskType.npcDo ? 4500 : 800;

interface State {
  progress: number;
  isDone: boolean;
}
const stateOf = (player: Player): State => player.part('quest', () => ({ progress: 0, isDone: false }));
const rowOf = (player: Player): TaskRow =>
  tasks.find(({ id }) => id >= roleOf(player).taskId) ?? tasks.at(-1)!;
const nextOf = (row: TaskRow): TaskRow => tasks[tasks.indexOf(row) + 1] ?? row;

/** The type of the player's current task. */
export const taskTypeOf = (player: Player): number => rowOf(player).type;

/** The player's power, his level, or how often he has done what a module is there for. */
function numberFor(player: Player, { target }: TaskRow): number {
  if (target === LEVEL_TARGET) return totalLevelOf(player);
  return target ? doneEver(player, target) : powerOf(player);
}

/** By task type, for tasks about something that the player has reached or owns: how far he is. */
const counts: Record<number, (player: Player, row: TaskRow) => number> = {
  [TaskType.portBoss]: (player) => stageOf(player) - 1,
  [TaskType.skillLevel]: (player, { target = 0 }) => skillLevelOf(player, target),
  [TaskType.targetProgress]: (player, { target = 0 }) => (skillLevelOf(player, target) ? target : 0),
  [TaskType.digitProgress]: numberFor,
  [TaskType.growUp]: (player, { menuId = 0 }) => 1 + doneEver(player, menuId),
  [TaskType.npcDo]: (player, { target = 0 }) => doneEver(player, npcs.get(target)?.moduleId ?? 0),
};
/** By task type, the deed to count from the beginning of the task. */
const deeds: Record<number, Deed> = { [TaskType.portFight]: 'stageKill' };
/**
 * Types of tasks for which the client reports each step. All remaining types are done as soon as the client says so.
 */
const REPORTED: readonly number[] = [TaskType.npcTalk, TaskType.killMonster];

/** When a portal task is done, the map is already that of the next task. */
function noviceGroupOf(player: Player): number {
  const row = rowOf(player);
  const here = row.type === TaskType.portal && stateOf(player).isDone ? nextOf(row) : row;
  return here.taskMap?.[0]?.key === MEADOW ? MEADOW : VALE;
}
groupsOfPlays[Play.novice] = noviceGroupOf;
home.playOf = (player) => (roleOf(player).taskId < NOVICE_TASKS.before ? Play.novice : Play.stage);

function send(player: Player): void {
  const { taskId, createTime } = roleOf(player);
  const { progress, isDone } = stateOf(player);
  player.send(1304, {
    taskId,
    progress,
    status: isDone ? TaskStatus.done : TaskStatus.running,
    isEnd: taskId >= BEHIND_QUESTS ? 1 : 0,
    groupId: noviceGroupOf(player),
    relicTime: createTime || clock.openTime,
  });
}

function setProgress(player: Player, progress: number): void {
  const [state, row] = [stateOf(player), rowOf(player)];
  if (state.isDone || row.id >= BEHIND_QUESTS || progress === state.progress) return;
  state.progress = progress;
  state.isDone = progress >= row.need;
  send(player);
  if (!state.isDone) return;
  clock.after(doneFor(row), () => begin(player, nextOf(row)));
  grant(player, row.reward);
}

function begin(player: Player, row: TaskRow): void {
  // A player who has met his goddess in the opening story skips the task in which the priestess gives him one.
  if (row.type === TaskType.xinShouGod && roleOf(player).goddessId) return begin(player, nextOf(row));
  roleOf(player).taskId = row.id;
  Object.assign(stateOf(player), { progress: 0, isDone: false });
  send(player);
  recount(player);
  if (!stateOf(player).isDone) supply(player, supplies.get(row.id));
}

/** Gives the items that the player lacks. */
function supply(player: Player, goods: Goods): void {
  for (const { id, count } of bonusOf(goods))
    if (countOf(player, id) < count) give(player, id, count - countOf(player, id));
}

function recount(player: Player): void {
  const row = rowOf(player);
  // The trainer already teaches the skill of the next task, so that the player finds something to do on his page.
  const lesson = row.type === TaskType.npcModule ? nextOf(row) : row;
  if (lesson.type === TaskType.skillLevel) teach(player, lesson.target ?? 0);
  const count = counts[row.type];
  if (count) setProgress(player, count(player, row));
  if (lesson.type === TaskType.skillLevel || lesson.type === TaskType.targetProgress)
    payLesson(player, lesson);
}

/** Gives a newcomer what the skill costs, since he can't earn it yet. */
function payLesson(player: Player, { target = 0, need }: TaskRow): void {
  const level = skillLevelOf(player, target);
  if (level >= need) return;
  const next = skills.find(({ skillId, skillLevel }) => skillId === target && skillLevel === level + 1);
  supply(player, next?.cost);
}

export const entered: ServerModule['entered'] = (player) => {
  send(player);
  recount(player);
};

export const hears: ServerModule['hears'] = {
  task(player, deed, times) {
    if (deed === deeds[taskTypeOf(player)]) setProgress(player, stateOf(player).progress + times);
    else recount(player);
  },
  levelChanged: recount,
};

function report(player: Player, type: number, target: number, count: number): void {
  const row = rowOf(player);
  if (row.type === type && row.target === target && count > 0)
    setProgress(player, stateOf(player).progress + count);
}

export const answers: ServerModule['answers'] = {
  c_1305: (player, npcId) => report(player, TaskType.npcTalk, npcId, 1),
  c_1306: (player, rowId, count) => report(player, TaskType.killMonster, rowId, count),
  c_1308(player, taskId) {
    const { id, type, need } = rowOf(player);
    if (id === taskId && !(type in counts || type in deeds || REPORTED.includes(type)))
      setProgress(player, need);
  },
};
