import { costs } from '#core/items/costs';
import { CrossCommon, CrossItem } from '#module/crossBoss/ids';
import type { Player } from '../../Player.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { sceneOf } from '../../scene/livePlays.ts';
import { countOf, give } from '../bag.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { doneEver } from '../../world/tasks.ts';
import { campsOf } from './camps.ts';

/** A point of stamina comes back after this time. */
const RESTORE = 5 * MINUTE;
const FIRST_STAMINA = 60;

const constants = rowsById('crossCommon');
export const constant = (id: number): string => constants.get(id)?.value ?? '';
const most = (): number => Number(constant(CrossCommon.staminaMost));

/** A player in the battlefield of the camps. */
interface Soldier {
  attribution: number;
  assist: number;
  /** When the next point of stamina comes back. */
  restoreTime: number;
  /** Whether a timer is waiting for that point. */
  isAwaited: boolean;
  readonly claimed: Set<number>;
  /** Deeds that the late-game player starts with. */
  readonly before: Readonly<Record<string, number>>;
  /** When the boss for a single player revives. */
  singleRebirth: number;
  readonly buffs: Map<number, number>;
}
export const soldierOf = (player: Player): Soldier =>
  player.part('crossBoss', (isLateGame): Soldier => {
    // Fills the player's stamina up to the first amount, not beyond it.
    give(player, CrossItem.stamina, FIRST_STAMINA - countOf(player, CrossItem.stamina));
    return {
      attribution: isLateGame ? 12 : 0,
      assist: isLateGame ? 31 : 0,
      restoreTime: clock.now + RESTORE,
      isAwaited: false,
      claimed: new Set(isLateGame ? [1, 11] : []),
      before: isLateGame ? { crossEnter: 3, crossBoss: 6, crossKill: 4 } : {},
      singleRebirth: 0,
      buffs: new Map(),
    };
  });

/** How often the player has done what a task counts. */
export const deedsOf = (player: Player, deed: string): number =>
  doneEver(player, deed) + (soldierOf(player).before[deed] ?? 0);

/** Today's purchases and rewarded helps. */
export const dayOf = (player: Player) =>
  player.daily('crossBoss', () => ({ stamina: 0, buffs: 0, helps: 0 }));

export function restoreStamina(player: Player): void {
  const soldier = soldierOf(player);
  const isFull = (): boolean => countOf(player, CrossItem.stamina) >= most();
  if (isFull()) soldier.restoreTime = clock.now + RESTORE;
  for (; soldier.restoreTime <= clock.now; soldier.restoreTime += RESTORE)
    if (!isFull()) give(player, CrossItem.stamina, 1);
}

const fighterOf = (player: Player): Fighter | undefined => sceneOf(player)?.fighterOf(player);

function countsOf(player: Player) {
  const { attribution, assist } = soldierOf(player);
  const { stamina: buyPhysical, buffs: buySelfCount } = dayOf(player);
  const { 1: costRevival = 0, 2: invRevival = 0 } = fighterOf(player)?.revivals ?? {};
  const physical = countOf(player, CrossItem.stamina);
  return { attribution, assist, buyPhysical, buySelfCount, costRevival, invRevival, physical };
}

export function sendBase(player: Player): void {
  restoreStamina(player);
  const isFull = countOf(player, CrossItem.stamina) >= most();
  const seconds = Math.ceil((soldierOf(player).restoreTime - clock.now) / 1000);
  player.send(8851, {
    ...countsOf(player),
    camps: campsOf(player.world).map((score, i) => ({ campId: i + 1, score })),
    score: countOf(player, CrossItem.score),
    phyRestoreTime: isFull ? 0 : seconds,
  });
  if (!isFull) awaitStamina(player);
}
/** Sends each point that comes back to a connected player. */
function awaitStamina(player: Player): void {
  const soldier = soldierOf(player);
  if (soldier.isAwaited) return;
  soldier.isAwaited = true;
  clock.at(soldier.restoreTime, () => {
    soldier.isAwaited = false;
    if (player.connection) sendBase(player);
  });
}
export const sendPerson = (player: Player): void => player.send(8854, countsOf(player));

/** The price of several purchases of stamina at once: each costs as much as the last one. */
export function staminaPrice(player: Player, count: number): number {
  const prices = constant(CrossCommon.staminaPrices).split(',').map(Number);
  return (prices[dayOf(player).stamina + count - 1] ?? prices.at(-1)!) * count;
}
export const staminaFits = (player: Player, count: number): boolean =>
  countOf(player, CrossItem.stamina) + count * Number(constant(CrossCommon.staminaStep)) <= most();

export const buffPrice = (buffId: number): number | undefined =>
  costs(constant(CrossCommon.buffs)).find(({ key }) => key === buffId)?.value;
