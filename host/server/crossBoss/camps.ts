import type { World } from '../../world/World.ts';

/** What both camps have won today. */
export const campsOf = (world: World): [first: number, second: number] =>
  world.daily('crossCamps', () => [1860, 1720]);
export function scoreFor(world: World, camp: number, score: number): void {
  campsOf(world)[camp === 1 ? 0 : 1] += score;
}
