import { LimitType } from '#core/mainScreen/limitTypes';
import type { LimitPlayInfo } from '#protocol/limitPlay';
import type { Player } from '../Player.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { allPlayers, type World } from '../world/World.ts';
import { refuse } from './chat.ts';
import { enterPlay, home } from './player.ts';

export const ROUND = 3 * HOUR;
export const LASTS = 30 * MINUTE;
/**
 * The plays take turns all day, so that nobody has to wait long for one. Each starts this long after the beginning of a
 * round, so that those in the calendar run at the hours that it names.
 */
const TURNS: readonly (readonly [type: number, start: number])[] = [
  [LimitType.dragon, 0],
  [LimitType.cityAttack, 60 * MINUTE],
  [LimitType.maze, 60 * MINUTE],
  [LimitType.goddessGuard, 90 * MINUTE],
  [LimitType.eternal, 90 * MINUTE],
  [LimitType.guildWar, 90 * MINUTE],
  [LimitType.crossTeam, 120 * MINUTE],
  [LimitType.petIsland, 150 * MINUTE],
  [LimitType.crossGuildWar, 155 * MINUTE],
];

/** One run of a play. Its other runs are whole rounds earlier or later. */
interface Slot {
  start: number;
  lasts: number;
}
interface Schedule {
  slots: Map<number, Slot>;
  /** The states that were last sent to the players. */
  told: Map<number, LimitPlayInfo>;
}

/** Called when a play starts or ends. */
export const limitWatchers: ((world: World, info: LimitPlayInfo) => void)[] = [];
/**
 * Features that decide themselves when a play runs, by its type. The function gets the play's regular turn, if there
 * is one, and returns the state to send; `undefined` while there is no such play.
 */
export const limitTimes: Record<
  number,
  (world: World, turn: LimitPlayInfo | undefined) => LimitPlayInfo | undefined
> = {};
/**
 * Functions of features that close a play earlier or later for some players than for others, by the play's type. A
 * function gets the play's state on the server, and returns the state to send to the player.
 */
export const personalLimits: Record<number, (player: Player, info: LimitPlayInfo) => LimitPlayInfo> = {};
const stateFor = (player: Player, info: LimitPlayInfo): LimitPlayInfo =>
  personalLimits[info.type]?.(player, info) ?? info;

function turnOf(type: number, { start, lasts }: Slot): LimitPlayInfo {
  const { now } = clock;
  const last = start + Math.max(0, Math.floor((now - start) / ROUND)) * ROUND;
  if (now < last) return { type, status: 0, time: last };
  return now < last + lasts
    ? { type, status: 1, time: last + lasts }
    : { type, status: 0, time: last + ROUND };
}

const scheduleOf = (world: World): Schedule =>
  world.part('limitPlay', () => {
    const first = clock.midnight(-1);
    const slots = new Map(TURNS.map(([type, start]) => [type, { start: first + start, lasts: LASTS }]));
    // A jump of the clock passes over the runs in between.
    clock.every(SECOND, () => tellChanges(world));
    return { slots, told: new Map([...slots].map(([type, slot]) => [type, turnOf(type, slot)])) };
  });

function sendAll(player: Player): void {
  const { told } = scheduleOf(player.world);
  player.send(4450, { infos: [...told.values()].map((info) => stateFor(player, info)) });
}
/** Sends the state of one play. Features call it when their function in `personalLimits` has a new result. */
export function sendLimit(player: Player, type: number): void {
  const info = limitOf(player.world, type);
  if (info) player.send(4451, { info: stateFor(player, info) });
}

/** Sends the plays whose state has changed. Features call it when their function in `limitTimes` has a new result. */
export function tellChanges(world: World): void {
  const { slots, told } = scheduleOf(world);
  for (const type of new Set([...slots.keys(), ...Object.keys(limitTimes).map(Number)])) {
    const slot = slots.get(type);
    const turn = slot && turnOf(type, slot);
    const info = limitTimes[type] ? limitTimes[type](world, turn) : turn;
    const before = told.get(type);
    if (!info) {
      if (told.delete(type)) for (const player of world.enteredPlayers) sendAll(player);
      if (before?.status) for (const watcher of limitWatchers) watcher(world, { ...before, status: 0 });
      continue;
    }
    if (before?.status === info.status && before.time === info.time) continue;
    told.set(type, info);
    for (const player of world.enteredPlayers) sendLimit(player, type);
    if ((before?.status ?? 0) !== info.status) for (const watcher of limitWatchers) watcher(world, info);
  }
}

/** The state of a play on this server. */
export const limitOf = (world: World, type: number): LimitPlayInfo | undefined =>
  scheduleOf(world).told.get(type);
/** The next start of a play; while it runs, that of its following run. */
export function nextStartOf(world: World, type: number): number {
  const { start } = scheduleOf(world).slots.get(type)!;
  return start + Math.max(0, Math.floor((clock.now - start) / ROUND) + 1) * ROUND;
}
export const isRunning = (world: World, type: number): boolean => limitOf(world, type)?.status === 1;
export function isOpenFor(player: Player, type: number): boolean {
  const info = limitOf(player.world, type);
  return !!info && stateFor(player, info).status === 1;
}

/** Starts a play after `wait` milliseconds. If it is running, it ends first, unless `wait` is 0. */
export function shiftPlay(world: World, type: number, wait = 0, lasts = LASTS): void {
  scheduleOf(world).slots.set(type, { start: clock.now + wait, lasts });
  tellChanges(world);
}

/** Sends all players home from the scene of a play that is over, and tells them why. */
export function sendHome({ players }: SharedScene, noticeId: number): void {
  for (const { player } of players) {
    enterPlay(player, home.playOf(player));
    refuse(player, noticeId);
  }
}

export const entered: ServerModule['entered'] = (player) => {
  tellChanges(player.world);
  sendAll(player);
};

export const hears: ServerModule['hears'] = { timeSet: ({ world }) => tellChanges(world) };

export const services: ServerModule['services'] = {
  /** `test/limitPlay?type=1` starts a play on every server; `&in=5000` later, `&lasts=60000` for another time. */
  'test/limitPlay': ({ query }) => {
    const [type, wait, lasts] = [
      Number(query.get('type')),
      Number(query.get('in')),
      Number(query.get('lasts') ?? LASTS),
    ];
    if (!(Number.isInteger(type) && type > 0 && wait >= 0 && lasts > 0 && lasts < ROUND)) return 400;
    for (const world of new Set(allPlayers().map((player) => player.world)))
      shiftPlay(world, type, wait, lasts);
    return { type, start: clock.now + wait };
  },
};
