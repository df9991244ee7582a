/*
 * Keeps each player's daily tasks, the boxes that their points open, and the tasks missed on
 * earlier days, which can be bought back. Deeds raise a task's `progress` and claims raise its
 * `rewardTimes`, so the difference is what can still be claimed. Points are derived from the
 * claims and never stored. At the change of day, unclaimed rewards go out by mail and undone tasks
 * are added to the missed ones before the records start afresh.
 */
import { Module } from '#core/jumps/modules';
import type { CostSource } from '#core/items/costs';
import type { DailyBoxRow, DailyTaskRow } from '#module/daily/tables';
import type { BonusData } from '#protocol/item';
import { RETRIEVE_POINTS } from '../content/daily.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask, type Deed } from '../world/tasks.ts';
import { award, grant, spend, stock } from './bag.ts';
import { mailUnclaimed } from './mail.ts';

const tasks = rowsOf('dailyTask');
const boxes = rowsById('dailyBox');
const retrievals = rowsOf('retrieve');

const taskOf = (moduleId: number): DailyTaskRow | undefined =>
  tasks.find(({ moduleID }) => moduleID === moduleId);
/**
 * A function, not a constant, because the records and the box list are changed in place and each
 * player needs his own.
 */
const freshDay = () => ({
  records: new Map(tasks.map(({ id }) => [id, { taskId: id, progress: 0, rewardTimes: 0 }])),
  boxIds: [] as number[],
});

/**
 * `newDay` renews these records, because it first has to count what the player has missed. All but new players have
 * missed yesterday's tasks.
 */
const stateOf = (player: Player) =>
  player.part('daily', (isLateGame) => {
    stock(player, `${RETRIEVE_POINTS}:100`);
    const day = freshDay();
    // The first five tasks start as done; the first two of them are also fully claimed, so the
    // others have rewards waiting.
    if (isLateGame)
      for (const [i, { id, number }] of tasks.slice(0, 5).entries())
        day.records.set(id, { taskId: id, progress: number, rewardTimes: i < 2 ? number : 0 });
    const missed = new Map<number, number>();
    if (player.profile !== 'new')
      for (const { moduleID } of retrievals) missed.set(moduleID, taskOf(moduleID)?.number ?? 0);
    return { ...day, missed };
  });

/**
 * Only claimed times give points: a task worth 10 with progress 3 and 2 claims adds 20.
 */
function pointsOf(player: Player): number {
  const { records } = stateOf(player);
  return tasks.reduce((sum, { id, activeValue }) => sum + activeValue * records.get(id)!.rewardTimes, 0);
}

const sendTask = (player: Player, id: number, bonus: BonusData[] | null = null): void =>
  player.send(2806, { activeCount: pointsOf(player), task: { ...stateOf(player).records.get(id)! }, bonus });
const sendMissed = (player: Player): void =>
  player.send(4102, { infos: [...stateOf(player).missed].map(([moduleId, count]) => ({ moduleId, count })) });

function sendAll(player: Player): void {
  const { records, boxIds } = stateOf(player);
  player.send(2801, { activeCount: pointsOf(player), tasks: [...records.values()], boxIds });
  sendMissed(player);
}

function count(player: Player, deed: Deed, times: number): void {
  for (const { id, moduleID, number } of tasks) {
    const record = stateOf(player).records.get(id)!;
    if (moduleID !== deed || record.progress >= number) continue;
    // Progress stops at the task's number: at 4 of 5, a deed that counts 3 times gives 5. A full
    // task is skipped above and sends nothing.
    record.progress = Math.min(number, record.progress + times);
    sendTask(player, id);
  }
}

/** Claims a box if the player has enough points, and returns its reward. */
function takeBox(player: Player, { id, need, reward }: DailyBoxRow): CostSource[] {
  // The box is marked as taken before its reward is returned, so a second call gives an empty
  // list.
  const { boxIds } = stateOf(player);
  if (pointsOf(player) < need || boxIds.includes(id)) return [];
  boxIds.push(id);
  return [reward];
}
/** Claims all that the player has earned today: first the tasks, whose points open boxes. */
function takeLeft(player: Player): CostSource[] {
  const ofTasks = tasks.flatMap(({ id, reward }) => {
    const record = stateOf(player).records.get(id)!;
    const times = record.progress - record.rewardTimes;
    // This has to happen before the boxes are tried, because `pointsOf` reads `rewardTimes`.
    record.rewardTimes = record.progress;
    return Array.from({ length: times }, () => reward);
  });
  return [...ofTasks, ...[...boxes.values()].flatMap((box) => takeBox(player, box))];
}

export const entered: ServerModule['entered'] = sendAll;

export const hears: ServerModule['hears'] = {
  task: count,
  paid: (player) => count(player, Module.recharge, 1),
  newDay(player) {
    const state = stateOf(player);
    const message = '这是您昨日尚未领取的日常奖励，请查收。';
    mailUnclaimed(player, '日常任务奖励', takeLeft(player), message);
    for (const { moduleID, max } of retrievals) {
      const row = taskOf(moduleID);
      // Claiming above changed only `rewardTimes`, so `progress` still tells what was left undone.
      // A module without a daily task adds nothing.
      const left = row ? row.number - state.records.get(row.id)!.progress : 0;
      // With 4 missed before, 2 left undone today and a `max` of 5, the result is 5.
      const missed = Math.min(max, (state.missed.get(moduleID) ?? 0) + left);
      if (missed) state.missed.set(moduleID, missed);
      else state.missed.delete(moduleID);
    }
    // Replaces the records and the boxes but leaves `missed`, which `freshDay` doesn't contain. It
    // must follow the steps above, which read the old day.
    Object.assign(state, freshDay());
    sendAll(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_2805(player, taskId) {
    const record = stateOf(player).records.get(taskId);
    if (!record || record.rewardTimes >= record.progress) return;
    // Each request claims one time. The claim is counted before `sendTask`, whose message carries
    // the new points.
    record.rewardTimes++;
    sendTask(player, taskId, grant(player, tasks.find(({ id }) => id === taskId)!.reward));
    countTask(player, Module.daily);
  },

  c_2803(player, id) {
    const box = boxes.get(id);
    for (const reward of box ? takeBox(player, box) : []) award(player, reward);
    // The list is sent even if no box was opened.
    player.send(2804, { boxIds: stateOf(player).boxIds });
  },

  c_4103(player, moduleId, times) {
    const { missed } = stateOf(player);
    const row = retrievals.find(({ moduleID }) => moduleID === moduleId);
    const left = (missed.get(moduleId) ?? 0) - times;
    // `spend` comes last, so a request for an unknown module or for more than was missed costs
    // nothing. With 4 missed, 3 times leave 1, while 5 would give -1 and are turned down.
    if (row && times > 0 && left >= 0 && spend(player, row.cost, times)) {
      missed.set(moduleId, left);
      award(player, row.reward, times);
    }
    sendMissed(player);
  },
};
