import type { LimitPlayInfo } from '#protocol/limitPlay';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { allPlayers, type World } from '../world/World.ts';

/** The plays take turns all day, so that one of them runs whenever somebody looks. */
const TURNS = [3, 1, 5, 4, 6, 2, 12, 13, 10];
export const ROUND = 3 * HOUR;
const LASTS = 30 * MINUTE;
/** The first of a round begins so long before its full hour. */
const LEAD = 5 * MINUTE;

/** The start of one run of a play; the others lie whole rounds from it. */
interface Slot {
  start: number;
  lasts: number;
}
interface Schedule {
  slots: Map<number, Slot>;
  /** What the players have been told last. */
  told: Map<number, LimitPlayInfo>;
}

/** Told when a play starts or ends. */
export const limitWatchers: ((world: World, info: LimitPlayInfo) => void)[] = [];
/**
 * By type: features that have their own say about when a play runs. They get its turn, if it has one, and give what players
 * are told; nothing while there is no such play.
 */
export const limitTimes: Record<
  number,
  (world: World, turn: LimitPlayInfo | undefined) => LimitPlayInfo | undefined
> = {};

function infoOf(type: number, { start, lasts }: Slot): LimitPlayInfo {
  const { now } = clock;
  const last = start + Math.max(0, Math.floor((now - start) / ROUND)) * ROUND;
  if (now < last) return { type, status: 0, time: last };
  return now < last + lasts
    ? { type, status: 1, time: last + lasts }
    : { type, status: 0, time: last + ROUND };
}

const scheduleOf = (world: World): Schedule =>
  world.part('limitPlay', () => {
    const first = clock.midnight(-1) - LEAD;
    const slots = new Map(
      TURNS.map((type, i) => [type, { start: first + (i * ROUND) / TURNS.length, lasts: LASTS }]),
    );
    // A jump of the clock passes over the runs in between.
    clock.every(SECOND, () => tellChanges(world));
    return { slots, told: new Map([...slots].map(([type, slot]) => [type, infoOf(type, slot)])) };
  });

/** Also called by features whose say in `limitTimes` has changed. */
export function tellChanges(world: World): void {
  const { slots, told } = scheduleOf(world);
  for (const type of new Set([...slots.keys(), ...Object.keys(limitTimes).map(Number)])) {
    const slot = slots.get(type);
    const turn = slot && infoOf(type, slot);
    const info = limitTimes[type] ? limitTimes[type](world, turn) : turn;
    const before = told.get(type);
    if (!info) {
      if (told.delete(type)) world.send(4450, { infos: [...told.values()] });
      continue;
    }
    if (before?.status === info.status && before.time === info.time) continue;
    told.set(type, info);
    world.send(4451, { info });
    if ((before?.status ?? 0) !== info.status) for (const watcher of limitWatchers) watcher(world, info);
  }
}

/** The state of a play as its players know it. */
export const limitOf = (world: World, type: number): LimitPlayInfo | undefined =>
  scheduleOf(world).told.get(type);
/** When it next starts; for one that runs that is the time after this one. */
export function nextStartOf(world: World, type: number): number {
  const { start } = scheduleOf(world).slots.get(type)!;
  return start + Math.max(0, Math.floor((clock.now - start) / ROUND) + 1) * ROUND;
}
export const isRunning = (world: World, type: number): boolean => limitOf(world, type)?.status === 1;

/** Lets a play start so many milliseconds from now; one that runs ends first, unless that is 0. */
export function shiftPlay(world: World, type: number, wait = 0, lasts = LASTS): void {
  scheduleOf(world).slots.set(type, { start: clock.now + wait, lasts });
  tellChanges(world);
}

export const entered: ServerModule['entered'] = (player) => {
  const { told } = scheduleOf(player.world);
  tellChanges(player.world);
  player.send(4450, { infos: [...told.values()] });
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
