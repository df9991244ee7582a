/*
 * Runs task lists that are open on fixed days of the server and reward groups of tasks. Payments,
 * deeds and the player's level give the progress, from which `infoOf` works out each group's state
 * whenever it is needed. The stored state holds just the counts and the claimed groups. A reward
 * leaves by a claim while the list runs or by mail afterwards, and both ways mark the group as
 * claimed.
 */
import type { CostSource } from '#core/items/costs';
import { RewardState } from '#core/items/rewardState';
import type { PuzzleInfo } from '#protocol/puzzleTask';
import { PuzzleType } from '../content/puzzleTask.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY, SECOND } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { grant } from './bag.ts';
import { totalLevelOf } from './login.ts';
import { mailLeftovers, mailUnclaimed } from './mail.ts';
import { PUZZLE_DEEDS } from './activityShop.ts';

/** The server's days on which each list begins and has ended. */
const DAYS: Readonly<Record<number, readonly [from: number, until: number]>> = {
  [-3]: [9, 16],
  [-4]: [15, 22],
};
const MAIL_TITLE = '限时任务';
const rows = rowsOf('limitPuzzleTask');

const stateOf = (player: Player) =>
  player.part('puzzleTask', (isLateGame) => {
    for (const id of Object.keys(DAYS).map(Number)) {
      // One second before the closing day begins, which is still inside the span that `running`
      // accepts.
      const end = dayTime(DAYS[id]![1]) - SECOND;
      if (end > clock.now)
        mailLeftovers(player, { title: MAIL_TITLE, end, take: () => takeLeft(player, id) });
    }
    return {
      /** The progress by list and type of task. The key "-3 1" is list -3, type 1. */
      done: new Map<string, number>(
        isLateGame
          ? [
              ['-3 1', 300],
              ['-3 3', 20],
            ]
          : [],
      ),
      /** Lists with claimed groups: "-3 2". */
      claimed: new Set<string>(isLateGame ? ['-3 2'] : []),
    };
  });
/**
 * Day 1 begins at the opening time itself, so day 9 begins 8 days after it.
 */
const dayTime = (day: number): number => clock.openTime + (day - 1) * DAY;
/**
 * The first day is included and the last is not: list -3 runs on days 9 to 15 and list -4 on days
 * 15 to 21, so both run on day 15.
 */
const running = (time = clock.now): number[] =>
  Object.keys(DAYS)
    .map(Number)
    .filter((id) => dayTime(DAYS[id]![0]) <= time && time < dayTime(DAYS[id]![1]));

/**
 * The level is read live and never stored in `done`, which is why `levelChanged` only has to send
 * the lists again.
 */
function progressOf(player: Player, id: number, type: number): number {
  return type === PuzzleType.level ? totalLevelOf(player) : (stateOf(player).done.get(`${id} ${type}`) ?? 0);
}

function infoOf(player: Player, id: number): PuzzleInfo {
  const own = rows.filter(({ activityId }) => activityId === id);
  const types = [...new Set(own.map(({ type }) => type))];
  // One fulfilled row is enough for its group; the others may stay unfinished.
  const isDone = (group: number) =>
    own.some((row) => row.group === group && progressOf(player, id, row.type) >= row.need);
  return {
    id,
    endTime: dayTime(DAYS[id]![1]),
    progress: types.map((type) => ({ type, value: progressOf(player, id, type) })),
    groups: [...new Set(own.map(({ group }) => group))].map((group) => ({
      group,
      state: stateOf(player).claimed.has(`${id} ${group}`)
        ? RewardState.claimed
        : isDone(group)
          ? RewardState.ready
          : RewardState.unmet,
    })),
  };
}
/**
 * Marks the ready groups as claimed while it collects their rewards, so a second call returns
 * nothing for them. The caller must deliver what it gets, because the player can't claim it any
 * more.
 */
function takeLeft(player: Player, id: number): CostSource[] {
  const ready = infoOf(player, id).groups!.filter(({ state }) => state === RewardState.ready);
  return ready.map(({ group }) => {
    stateOf(player).claimed.add(`${id} ${group}`);
    return rows.find((row) => row.activityId === id && row.group === group)!.reward;
  });
}
const send = (player: Player): void =>
  player.send(11500, { puzzles: running().map((id) => infoOf(player, id)) });

/**
 * Adds progress to the lists that ran at `time`, which may lie in the past, and only to those with
 * a task of this type. If there are none, nothing is sent.
 */
function count(player: Player, type: number, times: number, time = clock.now): void {
  const ids = running(time).filter((id) => rows.some((row) => row.activityId === id && row.type === type));
  const { done } = stateOf(player);
  for (const id of ids) done.set(`${id} ${type}`, (done.get(`${id} ${type}`) ?? 0) + times);
  if (ids.length) send(player);
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  levelChanged: send,
  paid(player, { price, orderedAt }) {
    // The time of the order decides which list the payment counts for, not the time of its
    // arrival.
    count(player, PuzzleType.recharge, price / 100, orderedAt);
    // The payment may arrive when the list that it counts for is over.
    for (const id of running(orderedAt))
      if (!running().includes(id)) mailUnclaimed(player, MAIL_TITLE, takeLeft(player, id));
  },
  task(player, deed, times) {
    // Object keys are strings, so the type must become a number again to match the rows.
    for (const [type, one] of Object.entries(PUZZLE_DEEDS))
      if (one === deed) count(player, Number(type), times);
  },
};
export const answers: ServerModule['answers'] = {
  c_11502(player, taskId, activityId) {
    const row = rowsById('limitPuzzleTask').get(taskId);
    // A list that isn't running gives no info, so the claim below fails.
    const info = running().includes(activityId) ? infoOf(player, activityId) : undefined;
    if (row && info?.groups?.some(({ group, state }) => group === row.group && state === RewardState.ready)) {
      // This changes the group's state from ready to claimed, so the same claim sent twice pays
      // once.
      stateOf(player).claimed.add(`${activityId} ${row.group}`);
      grant(player, row.reward);
    }
    // The lists are sent even after a refused claim, which corrects an outdated screen.
    send(player);
  },
};
