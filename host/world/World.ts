import type { AnswerId, Fields, Player } from '../Player.ts';
import { type Guild, idOn, type Person } from './Person.ts';
import { guildsOn, robotsOn } from './robots.ts';
import { clock, MORNING } from './clock.ts';
import { Parts } from './Parts.ts';
import { countFinishedDeeds } from './tasks.ts';

/** One game server: its players, its robots, and what all of them share. */
export class World {
  /** All players of the server by their accounts, connected or not. */
  readonly players = new Map<string, Player>();
  readonly guilds: readonly Guild[];
  /** The robots of this server and of its neighbours, the strongest first. */
  readonly robots: readonly Person[];
  /** The robots of this server alone, the strongest first. */
  readonly locals: readonly Person[];
  private readonly parts = new Parts();
  private roles = 0;

  constructor(readonly server: number) {
    this.guilds = guildsOn(server);
    this.robots = robotsOn(server, this.guilds);
    this.locals = this.robots.filter((person) => person.server === server);
    clock.daily(0, () => {
      for (const player of this.enteredPlayers) {
        player.tell('timeSet');
        player.tell('newDay');
        if (player.connection) countFinishedDeeds(player);
      }
    });
    clock.daily(MORNING, () => {
      for (const player of this.enteredPlayers) player.tell('newMorning');
    });
  }

  /** The players who have been in the game at least once, connected or not. */
  get enteredPlayers(): Player[] {
    return [...this.players.values()].filter(({ hasEntered }) => hasEntered);
  }

  newRoleId(): number {
    return idOn(this.server, ++this.roles);
  }

  /** A feature's state that all players share, made when it is first asked for. */
  part<T extends object>(name: string, make: () => T): T {
    return this.parts.get(name, make);
  }
  /** Like `part`, but made anew each day. */
  daily<T extends object>(name: string, make: () => T): T {
    return this.parts.daily(name, make);
  }

  /** Sends a message to all who are in the game. */
  send<Id extends AnswerId>(id: Id, fields: Fields<Id>): void {
    for (const player of this.enteredPlayers) player.send(id, fields);
  }
}

const worlds = new Map<number, World>();

export function worldOf(server: number): World {
  let world = worlds.get(server);
  if (!world) worlds.set(server, (world = new World(server)));
  return world;
}

export const allPlayers = (): Player[] =>
  [...worlds.values()].flatMap(({ players }) => [...players.values()]);

/** Lets time pass at once, and sets the clients' clocks. */
export function passTime(ms: number): void {
  clock.step(ms);
  for (const player of allPlayers()) if (player.hasEntered) player.tell('timeSet');
}

/** Noon of a Wednesday on the servers. */
const TEST_TIME = Date.parse('2025-06-11T12:00+08:00');

/** Prepares a test: removes all players and everything that they share, and stops the clock at this time. */
export function resetWorlds(time = TEST_TIME): void {
  worlds.clear();
  clock.hold(time);
}
