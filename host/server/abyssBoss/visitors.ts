/*
 * Keeps the state of the abyss bosses and turns it into messages for the client. The layers of
 * lairs and the damaged shields belong to the world, so its players share them, while cooldowns,
 * reminders and the restore timer belong to one player. `infoOf` joins both sides, and its result
 * goes out singly through the callback given to `Lairs` or in bulk from `sendAbyss`. Challenges
 * are held as a currency: spending one starts a timer that pays them back one at a time.
 */
import type { AbyssBossInfo } from '#protocol/abyssBoss';
import { BossStatus } from '#module/abyssBoss/ids';
import { fightAt, type Lair, Lairs } from '../boss/lairs.ts';
import type { Player } from '../../Player.ts';
import { moneyOf, pay } from '../player.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

const CHALLENGES = 31;
const MAX_CHALLENGES = 5;
const RESTORE = 10 * MINUTE;
/** Fights a day with doubled rewards. */
const DOUBLES = 3;
const FROM_ABYSS = 2;
const WHOLE = 100;

const bosses = rowsById('portBossReward');

/** The bosses of the abyss as all players of a server see them, layer by layer. */
const layersOf = (world: World): readonly Lairs[] =>
  world.part('abyssDens', () =>
    rowsOf('darkboss').map((layer) => {
      // Each id listed in a layer needs a row in `bosses`, since the `!` would let an undefined
      // row through to `Lairs`.
      const rows = layer.bosses.map((id) => bosses.get(id)!);
      return new Lairs(world, rows, FROM_ABYSS, (lair) => {
        // The message is built anew for each receiver because it contains that player's own
        // cooldown.
        for (const player of world.enteredPlayers) player.send(8006, { infos: infoOf(player, lair) });
      });
    }),
  );
export const layerOf = (world: World, id: number): Lairs | undefined =>
  layersOf(world).find((layer) => layer.get(id));
export const denOf = (world: World, id: number): Lair | undefined => layerOf(world, id)?.get(id);

/** The remaining points of damaged magic shields, by boss. */
export const shieldsOf = (world: World): Map<number, number> => world.part('abyssShields', () => new Map());

interface Visitor {
  isOpen: boolean;
  /** The layer whose map the player left for a fight; 0 for none. */
  layer: number;
  restoreTime: number;
  readonly cooldowns: Map<number, number>;
  readonly reminders: Map<number, number>;
  readonly beaten: Set<number>;
}

export const visitorOf = (player: Player): Visitor =>
  player.part('abyssVisit', (isLateGame) => ({
    isOpen: isLateGame,
    layer: 0,
    restoreTime: 0,
    cooldowns: new Map(),
    reminders: new Map(isLateGame ? [[2813, 1]] : []),
    beaten: new Set(isLateGame ? [2814] : []),
  }));
export const doublesOf = (player: Player): { left: number } =>
  player.daily('abyssDoubles', () => ({ left: DOUBLES }));

/** Uses up a challenge, which comes back after a while. False if the player has none. */
export function useChallenge(player: Player): boolean {
  if (!pay(player, CHALLENGES, -1)) return false;
  // A nonzero time means that a timer is already running. Starting another would restore
  // challenges twice as fast.
  if (!visitorOf(player).restoreTime) restore(player);
  return true;
}
/** Gives a player who has lost his connection the challenge back. */
export const returnChallenge = (player: Player): void => void pay(player, CHALLENGES, 1);

function restore(player: Player): void {
  const visitor = visitorOf(player);
  // With 4 challenges left the time is set ten minutes ahead. With 5 it becomes 0, which ends the
  // chain and lets the next `useChallenge` start a new one.
  visitor.restoreTime = moneyOf(player, CHALLENGES) < MAX_CHALLENGES ? clock.now + RESTORE : 0;
  if (!visitor.restoreTime) return;
  clock.at(visitor.restoreTime, () => {
    // The count is checked again because `returnChallenge` may have filled it up while the timer
    // ran.
    if (moneyOf(player, CHALLENGES) < MAX_CHALLENGES) pay(player, CHALLENGES, 1);
    restore(player);
    sendAbyss(player);
  });
}

export function infoOf(player: Player, lair: Lair): AbyssBossInfo {
  const { row, rebirthTime, rivals } = lair;
  const scene = fightAt(player.world, lair);
  const boss = scene?.monsters[0];
  const cd = visitorOf(player).cooldowns.get(row.id) ?? 0;
  const living = scene || rivals.length ? BossStatus.fought : BossStatus.alive;
  // `rate` counts in hundredths of a percent: 1 of 3 hit points gives ceil(10000 / 3) = 3334, and
  // rounding up keeps a barely living boss above 0. A shield without an entry counts as undamaged
  // and takes its value from the row.
  return {
    id: row.id,
    cd: cd > clock.now ? cd : 0,
    rate: boss ? Math.ceil((WHOLE * WHOLE * boss.hp) / boss.maxHp) : lair.rate * WHOLE,
    rebirthTime,
    status: lair.rate ? living : BossStatus.dead,
    shieldHp: lair.rate ? (shieldsOf(player.world).get(row.id) ?? row.shieldHp ?? 0) : 0,
  };
}

/** All bosses, or those of a layer. */
export function sendAbyss(player: Player, layer = 0): void {
  const { restoreTime, isOpen } = visitorOf(player);
  const layers = layersOf(player.world);
  // Layers count from 1, so layer 2 is found at index 1. The number must belong to an existing
  // layer.
  const shown = layer ? [layers[layer - 1]!] : layers;
  player.send(8002, {
    restoreTime,
    goodCount: doublesOf(player).left,
    abyssCount: moneyOf(player, CHALLENGES),
    layer,
    infos: shown.flatMap(({ all }) => all.map((lair) => infoOf(player, lair))),
    isClickOpen: Number(isOpen),
  });
}
export function sendReminders(player: Player): void {
  const { reminders, beaten } = visitorOf(player);
  const settings = [...reminders].map(([id, remind]) => ({ id, remind }));
  player.send(8005, { settings, beaten: [...beaten] });
}
