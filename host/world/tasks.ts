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
}

export const doneEver = (player: Player, deed: Deed): number => ever(player).get(deed) ?? 0;
export const doneToday = (player: Player, deed: Deed): number => today(player).get(deed) ?? 0;
