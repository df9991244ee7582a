import type { BossDrop, BossKill } from '#protocol/boss';
import type { PortBossRewardRow } from '#module/boss/tables';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { runningScene } from '../scene/livePlays.ts';
import type { SharedScene } from '../scene/SharedScene.ts';
import type { Person } from '../world/cast.ts';
import { clock, MINUTE } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import type { World } from '../world/World.ts';

declare module '../Server.ts' {
  interface News {
    /** A world boss has died or risen. */
    bossesChanged(): void;
  }
}

/** A world boss as a whole server has it. */
export interface Lair {
  readonly row: PortBossRewardRow;
  /** Its life in percent while no player fights it, and those of the cast who do. */
  rate: number;
  rivals: readonly Person[];
  rebirthTime: number;
  readonly kills: BossKill[];
}

const REBIRTH = 3 * MINUTE;
/** So often the cast kills the boss that it was fighting, and goes for another one. */
const HUNT = 2 * MINUTE;
const KEPT = { kills: 5, drops: 40 };
const WOUNDED = { rate: 64, rivals: 3 };
export const FROM_WORLD_BOSS = 1;

const monsters = rowsById('monster');
const commons = rowsById('common');
const rows = rowsOf('portBossReward').filter(
  ({ type }) => type === Play.worldBoss || type === Play.crossWorldBoss,
);

export const constant = (id: number): string => commons.get(id)?.value ?? '';
export const bossName = (id: number): string => monsters.get(id)?.name ?? '';
export const sceneName = ({ row }: Lair): string => `boss ${row.id}`;
export const fightAt = (world: World, lair: Lair): SharedScene | undefined =>
  runningScene(world, sceneName(lair));

interface Lairs {
  readonly all: readonly Lair[];
  /** Rare drops of all kinds of bosses, the newest first. */
  readonly drops: BossDrop[];
  turn: number;
}

export const lairsOf = (world: World): Lairs =>
  world.part('lairs', () => {
    const lairs: Lairs = {
      all: rows.map((row) => ({ row, rate: 100, rivals: [], rebirthTime: 0, kills: [] })),
      drops: [],
      turn: 0,
    };
    for (let ago = 3 * rows.length; ago > 0; ago--) {
      const killer = world.locals[(ago * 4) % world.locals.length]!;
      noteKill(lairs, lairs.all[ago % rows.length]!, killer, clock.now - ago * 17 * MINUTE);
    }
    // At first the second boss is being fought, and the third is dead.
    besiege(world, lairs, lairs.all[1]!);
    bury(world, lairs.all[2]!);
    clock.every(HUNT, () => hunt(world, lairs));
    return lairs;
  });

export const lairOf = (world: World, id: number): Lair | undefined =>
  lairsOf(world).all.find(({ row }) => row.id === id);

/** For the log of rare drops; the bosses of the abyss have another `dropType`. */
export function logDrop({ drops }: Lairs, drop: BossDrop): void {
  drops.unshift(drop);
  drops.splice(KEPT.drops);
}

function noteKill(lairs: Lairs, { row, kills }: Lair, { name, power }: Person, time = clock.now): void {
  kills.unshift({ time, name, power });
  kills.splice(KEPT.kills);
  const equipIds = costs(row.ownerReward).map(({ key }) => key);
  logDrop(lairs, { dropType: FROM_WORLD_BOSS, time, name, bossName: bossName(row.id), equipIds });
}

function tell(world: World): void {
  for (const player of world.players.values()) if (player.hasEntered) player.tell('bossesChanged');
}

function bury(world: World, lair: Lair): void {
  Object.assign(lair, { rate: 0, rivals: [], rebirthTime: clock.now + REBIRTH });
  clock.at(lair.rebirthTime, () => {
    lair.rate = 100;
    tell(world);
  });
}

export function slay(world: World, lair: Lair, owner: Person | undefined): void {
  if (owner) noteKill(lairsOf(world), lair, owner);
  bury(world, lair);
  tell(world);
}

function besiege({ locals }: World, lairs: Lairs, lair: Lair): void {
  const first = (++lairs.turn * WOUNDED.rivals) % (locals.length - WOUNDED.rivals);
  Object.assign(lair, { rate: WOUNDED.rate, rivals: locals.slice(first, first + WOUNDED.rivals) });
}

/** Where a player has been, the boss is left to him. */
function hunt(world: World, lairs: Lairs): void {
  const free = lairs.all.filter((lair) => lair.rate && !fightAt(world, lair));
  const prey = free.find(({ rivals }) => rivals.length);
  const others = free.filter((lair) => lair !== prey);
  const next = others[lairs.turn % others.length];
  if (next) besiege(world, lairs, next);
  if (prey) slay(world, prey, prey.rivals[0]);
}
