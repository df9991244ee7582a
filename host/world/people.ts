import type { Player } from '../Player.ts';
import { roleOf } from '../server/login.ts';
import { strengthsOf } from '../server/player.ts';
import type { Person } from './Person.ts';
import { allPlayers, type World } from './World.ts';

/** Functions of features that complete a player's `Person`: his team, what he wears, his cards. */
export const lookSources: ((player: Player) => Partial<Person>)[] = [];

/** A player as the others see him. */
export function personOf(player: Player): Person {
  const { id, name, channel, sex, level, reinStage, vipLv, guild, post } = roleOf(player);
  const plain = { vipCard: 0, head: sex ? 5 : 6, headFrame: 0, chatFrame: 0, cloth: 0, weapon: 0, team: [] };
  const person: Person = {
    id,
    server: player.world.server,
    name,
    channel,
    sex,
    level,
    reinStage,
    ...strengthsOf(player),
    vipLv,
    guild,
    post,
    online: !!player.connection,
    ...plain,
  };
  for (const source of lookSources) Object.assign(person, source(player));
  return person;
}

/** The players of a server who have chosen their names, whether they are online or not. */
export const namedPlayers = (world: World): Player[] =>
  [...world.players.values()].filter((player) => roleOf(player).name);

/** The players and robots of a server, the strongest first; `cross` adds the robots of neighbouring servers. */
export function everyone({ world }: Player, cross = false): Person[] {
  const played = namedPlayers(world).map(personOf);
  return [...played, ...(cross ? world.robots : world.locals)].sort((a, b) => b.power - a.power);
}

/** Somebody in a ranking. */
export interface Contestant {
  readonly person: Person;
  readonly value: number;
}
/**
 * The players of a server with their values for a ranking. Robots aren't among them, because their values are
 * invented.
 */
export const playersIn = (world: World, valueOf: (player: Player) => number): Contestant[] =>
  namedPlayers(world).map((player) => ({ person: personOf(player), value: valueOf(player) }));

export const findPerson = (player: Player, id: number): Person | undefined =>
  everyone(player, true).find((person) => person.id === id);

/** The player with this id; `undefined` for a robot. */
export const playerOf = (world: World, id: number): Player | undefined =>
  [...world.players.values()].find((player) => roleOf(player).id === id);

/** The players among these people, without the robots. */
export const playersAmong = (world: World, people: readonly Pick<Person, 'id'>[]): Player[] =>
  people.flatMap(({ id }) => playerOf(world, id) ?? []);

/** The player with this id on any server. Chat and rankings across servers lead to the details of such players. */
export const playerAnywhere = (id: number): Player | undefined =>
  allPlayers().find((player) => roleOf(player).id === id);
