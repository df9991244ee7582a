/*
 * Keeps a world's two camp scores for the day and adds to them in place; any camp but 1 counts as
 * the second.
 */
import type { World } from '../../world/World.ts';

/** The scores of both camps today. */
export const campsOf = (world: World): [first: number, second: number] =>
  world.daily('crossCamps', () => [1860, 1720]);
export function scoreFor(world: World, camp: number, score: number): void {
  campsOf(world)[camp === 1 ? 0 : 1] += score;
}
