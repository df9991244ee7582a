/*
 * Follows how far a player is with the deed tasks, which are grouped in books, and pays their
 * rewards. Progress isn't stored: infoOf works it out from other features on demand and marks a
 * task as reached on the way. The client gets it on entry, by book on request, and after task and
 * level events. Once all tasks of a book are claimed, its skill counts among the player's
 * attributes.
 */
import type { DeedBookRow } from '#module/deed/DeedBookModel';
import type { DeedTaskInfo } from '#protocol/deed';
import { DeedTask, tables } from '../content/deed.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { sumProps } from '../world/props.ts';
import { doneEver } from '../world/tasks.ts';
import { award } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { totalLevelOf } from './login.ts';
import { attributeSources, powerOf, sendAttributes } from './player.ts';
import { stageOf } from './stage/stage.ts';

const { deedBook: rows, passiveskill } = tables;
const [OPEN, CLAIMABLE, CLAIMED] = [0, 1, 2];

interface State {
  claimed: Set<number>;
  /** Tasks that were reached once stay so. */
  reached: Set<number>;
}
/** The late-game player has the first book, and has done all of the second but claim two tasks. */
const stateOf = (player: Player): State =>
  player.part('deed', (isLateGame) => {
    const reached = rows.filter(({ bookId }) => isLateGame && bookId <= 2).map(({ id }) => id);
    return { reached: new Set(reached), claimed: new Set(reached.slice(0, -2)) };
  });

/**
 * infoOf looks a count up without a check, so a taskType that has no entry here makes it throw.
 */
const counts: Record<number, (player: Player, row: DeedBookRow) => number> = {
  [DeedTask.stage]: (player) => stageOf(player) - 1,
  [DeedTask.power]: powerOf,
  [DeedTask.level]: totalLevelOf,
  [DeedTask.goddesses]: (player) => goddessesOf(player).size,
  [DeedTask.doing]: (player, { moduleID }) => doneEver(player, Number.parseInt(moduleID)),
};

const tasksOf = (bookId: number | undefined) => rows.filter((row) => row.bookId === bookId);
/** Whether all tasks of a book are claimed; true without a book. */
const isActive = (player: Player, bookId: number | undefined): boolean =>
  tasksOf(bookId).every(({ id }) => stateOf(player).claimed.has(id));

function infoOf(player: Player, row: DeedBookRow): DeedTaskInfo {
  const { claimed, reached } = stateOf(player);
  const { id, param, taskType } = row;
  // A reached task shows its full param even if the count has dropped since: with param 100, a
  // power of 120 that falls to 90 still gives 100.
  const progress = reached.has(id) ? param : counts[taskType]!(player, row);
  if (progress >= param) reached.add(id);
  return { id, progress, state: claimed.has(id) ? CLAIMED : reached.has(id) ? CLAIMABLE : OPEN };
}

function sendNewlyReached(player: Player): void {
  // The unreached rows are picked before infoOf marks them, so that a later call doesn't send the
  // same tasks again.
  const open = rows.filter(({ id }) => !stateOf(player).reached.has(id));
  const tasks = open.map((row) => infoOf(player, row)).filter(({ state }) => state === CLAIMABLE);
  if (tasks.length) player.send(7403, { tasks });
}

attributeSources.push((player) => {
  const books = rows.filter(({ bookSkill, bookId }) => bookSkill && isActive(player, bookId));
  return sumProps(
    books.map(({ bookSkill }) => [passiveskill.find((row) => row.skillId === bookSkill)?.attribute, 1]),
  );
});

export const entered: ServerModule['entered'] = (player) =>
  player.send(7403, { tasks: rows.map((row) => infoOf(player, row)) });

export const hears: ServerModule['hears'] = { task: sendNewlyReached, levelChanged: sendNewlyReached };

export const answers: ServerModule['answers'] = {
  c_7402: (player, bookId) => player.send(7403, { tasks: tasksOf(bookId).map((row) => infoOf(player, row)) }),

  c_7404(player, taskId) {
    const row = rows.find(({ id }) => id === taskId);
    // The bookOpen of the book's first row names the book that must be fully claimed before this
    // one. A repeated request also ends here, because the state is CLAIMED by then.
    if (
      !row ||
      infoOf(player, row).state !== CLAIMABLE ||
      !isActive(player, tasksOf(row.bookId)[0]!.bookOpen)
    )
      return;
    stateOf(player).claimed.add(taskId);
    award(player, row.reward);
    player.send(7405, { taskId });
    // The claim is already recorded, so this holds only for the one that completes the book.
    if (isActive(player, row.bookId)) sendAttributes(player);
  },
};
