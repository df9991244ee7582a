import type { Player } from '../Player.ts';

/**
 * What a task asks for: the id of a module for doing what it is there for (a fight in the arena, a level in the forge),
 * or a name for anything finer.
 */
export type Deed = number | string;

type Counts = Map<Deed, number>;
const ever = (player: Player): Counts => player.part('deeds', () => new Map());
const today = (player: Player): Counts => player.daily('deeds', () => new Map());

/** The player has done something that tasks may count. Features with tasks hear it as `task`. */
export function countTask(player: Player, deed: Deed, times = 1): void {
  for (const counts of [ever(player), today(player)]) counts.set(deed, (counts.get(deed) ?? 0) + times);
  player.tell('task', deed, times);
  countIfFinished(player, deed);
}

/** For deeds that come to an end or pause, such as raising skills: whether the player has nothing left to do today. */
export const finishedDeeds = new Map<Deed, (player: Player) => boolean>();
/** How often a finished deed counts each day, which is enough for the tasks of a day. */
const FINISHED_COUNT = 10;

/** Counts a deed once a day for a player who has finished it. He could never complete its daily tasks otherwise. */
function countIfFinished(player: Player, deed: Deed): void {
  const { counted } = player.daily('finishedDeeds', () => ({ counted: new Set<Deed>() }));
  if (counted.has(deed) || !finishedDeeds.get(deed)?.(player)) return;
  counted.add(deed);
  countTask(player, deed, FINISHED_COUNT);
}
/** Call this when a player enters the game, and when a day begins while he is in it. */
export function countFinishedDeeds(player: Player): void {
  for (const deed of finishedDeeds.keys()) countIfFinished(player, deed);
}

export const doneEver = (player: Player, deed: Deed): number => ever(player).get(deed) ?? 0;
export const doneToday = (player: Player, deed: Deed): number => today(player).get(deed) ?? 0;
