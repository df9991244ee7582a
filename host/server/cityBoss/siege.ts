import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import type { CityBossRow } from '#module/cityBoss/tables';
import { PointType } from '#scene/map/mapRow';
import { slainToday } from '../boss/lairs.ts';
import type { Spot } from '../../scene/Ground.ts';
import { placeOf } from '../../scene/places.ts';
import { isRunning, limitOf, limitTimes, nextStartOf, ROUND, tellChanges } from '../limitPlay.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

declare module '../../Server.ts' {
  interface News {
    /** A boss has begun or ended an attack on the city, or the next one can come now. */
    siegeChanged(): void;
  }
}

/** Time between the death of an attacker and the next one. */
const PAUSE = 2 * MINUTE;
const bosses = rowsOf('cityBoss');

/** The attackers of the day: how many are dead, and when the next one can come. */
const siegeOf = (world: World) => world.daily('siege', () => ({ killed: 0, readyAt: 0 }));

const areAllDead = (world: World): boolean => siegeOf(world).killed >= bosses.length;
/** The next start of the attacks. Once all bosses of the day are dead, the attacks go on the next day. */
function nextRun(world: World): number {
  const next = nextStartOf(world, LimitType.cityAttack);
  const rest = areAllDead(world) ? Math.max(0, clock.midnight(1) - next) : 0;
  return next + Math.ceil(rest / ROUND) * ROUND;
}
limitTimes[LimitType.cityAttack] = (world, turn) =>
  turn && areAllDead(world) ? { ...turn, status: 0, time: nextRun(world) } : turn;

/** The boss that attacks the city now. */
export function attackerOf(world: World): CityBossRow | undefined {
  const { killed, readyAt } = siegeOf(world);
  const row = bosses[killed];
  const comes = row && slainToday(world).count >= row.need && readyAt <= clock.now;
  return comes && isRunning(world, LimitType.cityAttack) ? row : undefined;
}

/** The attacker's place, apart from the black dragon's. */
export const attackerSpot = (): Spot => placeOf(Play.city).points(PointType.monsters)[1]!;

/** When the next boss can attack. */
export function nextAttack(world: World): number {
  const { killed, readyAt } = siegeOf(world);
  const isReady = slainToday(world).count >= (bosses[killed]?.need ?? Infinity);
  const end = isRunning(world, LimitType.cityAttack) ? limitOf(world, LimitType.cityAttack)!.time : 0;
  return isReady && readyAt < end ? readyAt : nextRun(world);
}

export function noteAttackerDead(world: World): void {
  const siege = siegeOf(world);
  siege.killed++;
  siege.readyAt = clock.now + PAUSE;
  clock.at(siege.readyAt, () => tellSiege(world));
  tellChanges(world);
  tellSiege(world);
}

export function tellSiege(world: World): void {
  for (const player of world.enteredPlayers) player.tell('siegeChanged');
}

export function siegeInfo(world: World): {
  killed: number;
  worldKills: number;
  bossId: number;
  time: number;
} {
  const attacker = attackerOf(world);
  return {
    killed: siegeOf(world).killed,
    worldKills: slainToday(world).count,
    bossId: attacker?.id ?? 0,
    time: attacker ? limitOf(world, LimitType.cityAttack)!.time : nextAttack(world),
  };
}
