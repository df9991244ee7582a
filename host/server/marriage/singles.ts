import type { Person } from '../../world/Person.ts';
import type { World } from '../../world/World.ts';
import { roleOf } from '../login.ts';

/** How many robots of each sex are single: some propose to players by themselves, and the others are on the wall. */
export const SUITORS = 2;
const ON_WALL = 9;

export const singlesOf = ({ locals }: World, sex: number): Person[] =>
  locals.filter((person) => person.sex === sex).slice(0, SUITORS + ON_WALL);

/** The ids of the players who have a partner, and of their partners. */
export const partnersIn = (world: World): Set<number> =>
  new Set(
    [...world.players.values()].flatMap((player) => {
      const { id, partner } = roleOf(player);
      return partner ? [id, partner.id] : [];
    }),
  );

/** The robots who aren't single, as couples, without those who have a player as their partner. */
export function couplesOf(world: World): (readonly [woman: Person, man: Person])[] {
  const [men, women] = [0, 1].map((sex) => {
    const singles = singlesOf(world, sex);
    return world.robots.filter((person) => person.sex === sex && !singles.includes(person));
  }) as [Person[], Person[]];
  const partners = partnersIn(world);
  return women
    .map((woman, i) => [woman, men[i]!] as const)
    .filter((couple) => !couple.some(({ id }) => partners.has(id)));
}
/** Whether this is a robot who has another one as partner. */
export const isInCouple = (world: World, id: number): boolean =>
  couplesOf(world).some((couple) => couple.some((person) => person.id === id));
