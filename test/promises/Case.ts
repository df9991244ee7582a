import type { Pair } from '#core/tables/config';
import type { AnswerId, Fields, Player } from '#host/Player';
import { rowsOf } from '#host/world/tables';
import { countTask } from '#host/world/tasks';
import { pairsIn, type Row, rowsIn, totalOf } from './tables.ts';

/**
 * Rewards of a table that no request names by the id of their row, because they depend on chance, time or the player's
 * progress: what the screens show, and how a player gets it.
 */
export interface Case {
  readonly feature: string;
  /** Each of these comes as a whole. */
  readonly shown: readonly (readonly Pair[])[];
  /** Items that also come from elsewhere. They aren't compared. */
  readonly besides?: readonly number[];
  /**
   * The chances of the rewards, in their order, if a single random number decides. Then each try draws the next one;
   * rare rewards would take thousands of tries.
   */
  readonly weights?: readonly number[];
  begin?(player: Player, news: News): void;
  /** One try to get a reward. If it gives nothing, it is repeated on the next day. */
  play(player: Player, nth: number, news: News): void;
}
/** The last message with this id. */
export type News = <Id extends AnswerId>(id: Id) => Fields<Id>;

/** The rewards in a column, one for each row. */
export const rewardsOf = (
  table: string,
  column: string,
  isWanted: (row: Row) => boolean = () => true,
): Pair[][] =>
  rowsIn(table)
    .filter(isWanted)
    .map((row) => pairsIn(row[column]));
/** Each item of the rewards for itself. */
export const eachOf = (rewards: readonly (readonly Pair[])[]): Pair[][] =>
  rewards.flat().map((pair) => [pair]);
/** Several rewards that come together. */
export const sumOf = (...rewards: readonly (readonly Pair[])[]): Pair[] =>
  [...totalOf(rewards.flat())].map(([key, value]) => ({ key, value }));
export const times = (reward: readonly Pair[], factor: number): Pair[] =>
  reward.map(({ key, value }) => ({ key, value: Math.round(value * factor) }));
export const idsIn = (table: string): number[] => rowsIn(table).map(({ id }) => id);
export const turn = <T>(list: readonly T[], nth: number): T => list[nth % list.length]!;

/** What a feature of the server has noted about a player, to put him where a reward can be had. */
export const noted = <T extends object>(player: Player, part: string): T =>
  player.part<T>(part, () => ({}) as T);
export function doEverything(player: Player): void {
  for (const { id } of rowsOf('menu')) countTask(player, id, 99_999);
}
