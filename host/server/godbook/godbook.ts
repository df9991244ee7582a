/*
 * Keeps each player's books: the small items of a stage are filled at random for a price, a
 * separate request completes a full stage, and the skill levels of completed stages can then be
 * claimed. Books open in order, so the book with id n is at index n - 1. Completed stages and
 * claimed skills feed the attributes, so both requests send these again.
 */
import { Module } from '#core/jumps/modules';
import { skillOf } from '#module/godbook/tables';
import type { GodBookStageInfo } from '#protocol/godbook';
import { PAGE, OPENS_NEXT, tables } from '../../content/godbook.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { countTask, finishedDeeds } from '../../world/tasks.ts';
import { spend, stock } from '../bag.ts';
import { powerParts, sendAttributes } from '../player.ts';

const MOST_AT_ONCE = 10;
/** For each book of the late-game player: how many stages are completed, and the last one whose skill level is claimed. */
const LATE = [
  [24, 24],
  [14, 8],
  [10, 10],
  [2, 0],
] as const;

interface Book {
  id: number;
  /**
   * Counts from 1 and names the stage being filled. A number beyond the last stage in the table
   * means that the book is completed.
   */
  nowStage: number;
  stages: GodBookStageInfo[];
}

const rows = new Map(tables.godBook.map((row) => [`${row.bookId}_${row.stage}`, row]));
const rowOf = (bookId: number, stage: number) => rows.get(`${bookId}_${stage}`);
const BOOKS = new Set(tables.godBook.map(({ bookId }) => bookId)).size;

export const attributeOf = (skillId: number, level: number): string | undefined =>
  tables.passiveskill.find((row) => row.skillId === skillId && row.skillLevel === level)?.attribute;

/** Begins the next stage of a book. */
function advance(book: Book): void {
  const row = rowOf(book.id, ++book.nowStage);
  if (row) book.stages.push({ level: row.stageSmalls.map(() => 0), skillActive: 0 });
}

function newBook(id: number, complete = 0, taken = 0): Book {
  const stages = Array.from({ length: complete }, (_, i) => ({
    level: [...rowOf(id, i + 1)!.stageSmalls],
    skillActive: Number(i < taken && !!rowOf(id, i + 1)!.skillId),
  }));
  const book = { id, nowStage: complete, stages };
  // With 14 stages complete, this moves on to stage 15 and adds its entry with zeros. If the table
  // has no such stage, only the number rises.
  advance(book);
  return book;
}

/** The open books, from the first. */
const booksOf = (player: Player): Book[] =>
  player.part('godBooks', (isLateGame) => {
    stock(player, `${PAGE}:60`);
    return isLateGame ? LATE.map(([complete, taken], i) => newBook(i + 1, complete, taken)) : [newBook(1)];
  });

export const hasAllBooks = (player: Player): boolean => booksOf(player).length === BOOKS;

/** The indexes of the small items that aren't full; `undefined` for a completed book. */
function unfilled({ id, nowStage, stages }: Book): number[] | undefined {
  // With needs of 5, 5 and 8 and levels of 5, 3 and 8 this gives [1]. An empty list means a full
  // stage that waits to be completed.
  return rowOf(id, nowStage)?.stageSmalls.flatMap((need, i) => (stages.at(-1)!.level[i]! < need ? i : []));
}
// An empty list is truthy, so a full stage that still waits for its completion counts as
// unfinished.
finishedDeeds.set(Module.godBook, (player) => hasAllBooks(player) && !booksOf(player).some(unfilled));

const send = (player: Player, book: Book, index: number[] = []): void => player.send(6303, { index, book });

powerParts.skyBookPower.attributes.push((player) =>
  sumProps(
    booksOf(player).flatMap(({ id, nowStage, stages }) =>
      stages.slice(0, nowStage - 1).flatMap(({ skillActive }, i) => {
        // The slice leaves out the stage in progress. The port counts as soon as a stage is
        // completed, the skill only once it is claimed.
        const row = rowOf(id, i + 1)!;
        const skill = skillActive ? skillOf(row) : undefined;
        return [row.port, skill && attributeOf(skill.id, skill.level)].map((prop) => [prop, 1] as const);
      }),
    ),
  ),
);

export const entered: ServerModule['entered'] = (player) => {
  for (const book of booksOf(player)) send(player, book);
};

export const answers: ServerModule['answers'] = {
  c_6306(player, bookId, count) {
    const book = booksOf(player)[bookId - 1];
    if (!book) return;
    const filled: number[] = [];
    // Each round pays for one point and looks for open items again, so none is overfilled. The
    // loop ends early when the stage is full or the payment fails, and a count of 50 fills at most
    // 10.
    while (filled.length < Math.min(count, MOST_AT_ONCE)) {
      const open = unfilled(book);
      if (!open?.length || !spend(player, rowOf(bookId, book.nowStage)!.cost)) break;
      const index = open[Math.floor(Math.random() * open.length)]!;
      book.stages.at(-1)!.level[index]!++;
      filled.push(index);
    }
    send(player, book, filled);
    if (filled.length) countTask(player, Module.godBook, filled.length);
  },

  c_6307(player, bookId) {
    const books = booksOf(player);
    const book = books[bookId - 1];
    // A completed book gives undefined, which also differs from 0, so it can't advance any
    // further.
    if (!book || unfilled(book)?.length !== 0) return;
    advance(book);
    send(player, book);
    sendAttributes(player);
    // Once the next book has been added, this one is no longer the last, so it can't open another.
    if (book !== books.at(-1) || book.nowStage <= OPENS_NEXT || hasAllBooks(player)) return;
    books.push(newBook(bookId + 1));
    send(player, books.at(-1)!);
  },

  c_6304(player, bookId, stage) {
    const book = booksOf(player)[bookId - 1];
    const row = rowOf(bookId, stage);
    const skill = row && skillOf(row);
    if (!book || !skill || stage >= book.nowStage) return;
    // The levels of a skill can only be claimed one after the other.
    const next = book.stages.findIndex(
      ({ skillActive }, i) => !skillActive && skillOf(rowOf(bookId, i + 1)!)?.id === skill.id,
    );
    // If stages 3 and 6 belong to one skill and 3 is unclaimed, a request for 6 finds index 2
    // instead of 5 and is ignored. Claiming a stage twice fails in the same way.
    if (next !== stage - 1) return;
    book.stages[next]!.skillActive = 1;
    player.send(6305, { bookId, stage });
    sendAttributes(player);
  },
};
