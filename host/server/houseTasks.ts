/*
 * Gives a player a list of tasks on which he sends goddesses, and tracks achievements of his
 * house. A task goes from open to running to finished, and is replaced once its reward is claimed.
 * The list, the position in the task table and the claimed stages form one state per player, while
 * the number of accepted tasks is counted by day. Claiming a task also counts a deed, which in
 * turn feeds one of the achievements.
 */
import { Module } from '#core/jumps/modules';
import type { HouseAchievement, HouseTask } from '#protocol/houseTasks';
import { Goal, HouseTaskNotice, TASKS_A_DAY } from '../content/houseTasks.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MINUTE, SECOND } from '../world/clock.ts';
import { amountOf } from '../world/formulas.ts';
import { constant, constantNumber, rowsById } from '../world/tables.ts';
import { countTask, doneEver } from '../world/tasks.ts';
import { grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { errandSources, goddessesOf } from './goddess.ts';
import { isTravelling } from './goddessTravel.ts';
import { decorationOf, houseOf } from './house.ts';
import { hasClaimed } from './unlock.ts';

const RENEWAL_COST = 6168;
const [KEEPER, SHORTER_TASKS] = [2, 1];
const Status = { open: 1, running: 2, finished: 3 } as const;
const SHOWN = 6;
/**
 * In seconds, unlike MINUTE and SECOND, which are in the units of the clock.
 */
const HOUR = 3600;
const DEED = 'houseTask';
const GIVEN = 1;

const rows = rowsById('marriageHomeTask');
const home = rowsById('marriageHome');
const goddesses = rowsById('goddess');
const stages = [...rowsById('marriageHomeAchievement').values()];

interface State {
  tasks: HouseTask[];
  /** The index of the row for the next new task. */
  next: number;
  /**
   * Ids of achievement stages from all groups together; achievementOf picks out those of one
   * group.
   */
  claimed: Set<number>;
}
const open = (taskId: number): HouseTask => ({
  taskId,
  status: Status.open,
  startTime: 0,
  endTime: 0,
  gods: [],
});

/** A new task, which isn't on the list yet. */
function another(state: State): HouseTask {
  const ids = [...rows.keys()];
  const isShown = (id: number): boolean => state.tasks.some(({ taskId }) => taskId === id);
  // Walks through the table in a circle: with 10 rows, index 9 is followed by 0. The loop ends
  // only if some row isn't on the list, so the table needs more rows than SHOWN.
  do state.next = (state.next + 1) % ids.length;
  while (isShown(ids[state.next]!));
  return open(ids[state.next]!);
}

const stateOf = (player: Player): State =>
  player.part('houseTasks', (isLateGame) => {
    // Starting at -1 makes the first step land on index 0.
    const state: State = { tasks: [], next: -1, claimed: new Set(isLateGame ? [101, 201] : []) };
    while (state.tasks.length < SHOWN) state.tasks.push(another(state));
    if (!isLateGame) return state;
    const [, finished, running] = state.tasks;
    // Its endTime stays 0, so the reward can be claimed at once.
    finished!.status = Status.finished;
    const [startTime, endTime] = [clock.now - 20 * MINUTE, clock.now + 25 * MINUTE];
    const gods = [...goddessesOf(player).keys()].slice(-2);
    Object.assign(running!, { status: Status.running, startTime, endTime, gods });
    finishAt(player, running!);
    return state;
  });
const todayOf = (player: Player) =>
  player.daily('houseTasks', (isLateGame) => ({ accepted: isLateGame ? 2 : 0 }));

/**
 * Changes the task object itself, so a running task has to stay the same object in the list until
 * its end.
 */
function finishAt(player: Player, task: HouseTask): void {
  clock.at(task.endTime, () => {
    task.status = Status.finished;
    send(player);
  });
}

function send(player: Player): void {
  const limit = constantNumber(TASKS_A_DAY);
  player.send(9127, { tasks: stateOf(player).tasks, accepted: todayOf(player).accepted, limit });
}

/** The duration of a task for the player, in seconds. */
function durationOf(player: Player, hours: number): number {
  const { items, wrapLevel } = houseOf(player);
  // Adds up the seconds saved by keepers whose buff shortens tasks, each by a formula of its
  // level.
  const bonus = items.reduce((sum, { id, level }) => {
    const row = home.get(id);
    if (row?.style !== KEEPER || row.buffType !== SHORTER_TASKS) return sum;
    return sum + amountOf(`$${row.buffReward}`, { FURNITURE_LV: level });
  }, 0);
  const { taskTime = 0 } = rowsById('marriageHomeLevel').get(wrapLevel) ?? {};
  // With 2 hours, a bonus of 600 and a taskTime of 300, this is 7200 - 600 - 300 = 6300. Large
  // savings stop at 0.
  return Math.max(0, hours * HOUR - bonus - taskTime);
}

/**
 * Goddesses are free again as soon as their task is finished, even if its reward is still
 * unclaimed.
 */
const awayOf = (player: Player): number[] =>
  stateOf(player).tasks.flatMap((task) => (task.status === Status.running ? task.gods : []));
errandSources.push(awayOf);

/** Whether the goddesses fill all places of a task: each has to be free and to fit her place. */
function canGo(
  player: Player,
  { quality, type }: { quality: string; type: string },
  gods: number[],
): boolean {
  // Both texts list one number per place. Quality "3,2" with type "0,1" asks for a first goddess
  // of quality 3 or more and any type, and a second of quality 2 or more and type 1.
  const [qualities, types] = [quality, type].map((text) => text.split(',').map(Number));
  const away = awayOf(player);
  // The set rejects a goddess named twice, which the check against the running tasks can't notice.
  return (
    gods.length === qualities!.length &&
    new Set(gods).size === gods.length &&
    gods.every((id, i) => {
      const row = goddesses.get(id);
      const isFitting = !!row && row.quality >= qualities![i]! && (!types![i] || row.godType === types![i]);
      return isFitting && goddessesOf(player).has(id) && !away.includes(id) && !isTravelling(player, id);
    })
  );
}

// ---- achievements ----

const counts: Readonly<Record<number, (player: Player) => number>> = {
  [Goal.decoration]: decorationOf,
  [Goal.furniture]: (player) =>
    houseOf(player).items.filter(({ id }) => home.get(id)?.style !== KEEPER).length,
  [Goal.keepers]: (player) => houseOf(player).items.filter(({ id }) => home.get(id)?.style === KEEPER).length,
  // Grows when a reward is claimed, not when the task finishes.
  [Goal.tasks]: (player) => doneEver(player, DEED),
  [Goal.gifts]: (player) => houseOf(player).logs.filter(({ type }) => type === GIVEN).length,
};
function achievementOf(player: Player, group: number): HouseAchievement {
  const { claimed } = stateOf(player);
  const own = stages.filter((stage) => stage.group === group && claimed.has(stage.id));
  return { group, progress: counts[group]!(player), claimed: own.map(({ id }) => id) };
}
function sendAchievements(player: Player): void {
  const groups = Object.keys(counts).map(Number);
  player.send(9137, { achievements: groups.map((group) => achievementOf(player, group)) });
}

/**
 * Runs on the claim of any module, so players without the house are left out here.
 */
function sendAll(player: Player): void {
  if (!hasClaimed(player, Module.house)) return;
  send(player);
  sendAchievements(player);
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = {
  newDay: sendAll,
  moduleClaimed: sendAll,
  houseChanged: sendAchievements,
  task: (player, deed) => deed === DEED && sendAchievements(player),
};

export const answers: ServerModule['answers'] = {
  c_9128(player, taskId, gods) {
    // Looking only for open tasks keeps a running one from being started again.
    const task = stateOf(player).tasks.find((one) => one.taskId === taskId && one.status === Status.open);
    const row = rows.get(taskId);
    const today = todayOf(player);
    if (!task || !row || !canGo(player, row, gods)) return;
    if (today.accepted >= constantNumber(TASKS_A_DAY)) return refuse(player, HouseTaskNotice.noneLeft);
    today.accepted++;
    const duration = durationOf(player, row.time) * SECOND;
    const [startTime, endTime] = [clock.now, clock.now + duration];
    // A duration of 0 finishes the task right away, without a timer.
    Object.assign(task, { status: duration ? Status.running : Status.finished, startTime, endTime, gods });
    if (duration) finishAt(player, task);
    player.send(9129, { task, accepted: today.accepted });
  },

  c_9130(player, taskId) {
    const state = stateOf(player);
    const at = state.tasks.findIndex((task) => task.taskId === taskId);
    const task = state.tasks[at];
    // The end time decides, so a task that is due can be claimed even if its status still says
    // running.
    if (!task || task.status === Status.open || clock.now < task.endTime) return;
    // The old task is still on the list while the new one is drawn, so it can't follow itself.
    state.tasks[at] = another(state);
    player.send(9131, { tasks: state.tasks, rewards: grant(player, rows.get(taskId)!.reward) });
    countTask(player, DEED);
  },

  c_9132(player) {
    const state = stateOf(player);
    const openTasks = state.tasks.filter(({ status }) => status === Status.open);
    if (!openTasks.length || !spend(player, constant(RENEWAL_COST), openTasks.length)) return;
    // Running and finished tasks keep their objects and places; only open ones are exchanged.
    state.tasks = state.tasks.map((task) => (task.status === Status.open ? another(state) : task));
    player.send(9133, { tasks: state.tasks });
  },

  c_9138(player, id) {
    const { claimed } = stateOf(player);
    const stage = stages.find((one) => one.id === id);
    // Stages can be claimed in any order: a progress of 10 is enough for those that need 5 or 10.
    if (!stage || claimed.has(id) || counts[stage.group]!(player) < stage.need) return;
    // Has to come before the answer is built, so that achievementOf already includes this stage.
    claimed.add(id);
    player.send(9139, {
      achievement: achievementOf(player, stage.group),
      rewards: grant(player, stage.reward),
    });
  },
};
