import type { BossDrop, BossKill } from '#protocol/boss';
import type { PortBossRewardRow } from '#module/boss/tables';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { runningScene } from '../../scene/livePlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { Person } from '../../world/Person.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

declare module '../../Server.ts' {
  interface News {
    /** A world boss has died or risen. */
    bossesChanged(): void;
  }
}

/** A boss as all players of a server see it. */
export interface Lair {
  readonly row: PortBossRewardRow;
  /** The boss's life in percent while no player fights it, and the robots that do. */
  rate: number;
  rivals: readonly Person[];
  rebirthTime: number;
  readonly kills: BossKill[];
}

const REBIRTH = 3 * MINUTE;
/** How often the robots kill the boss that they fight, and go for another one. */
const HUNT = 2 * MINUTE;
/** The hunts for different kinds of bosses begin at this many different times. */
const SHIFTS = 16;
const KEPT = { kills: 5, drops: 40 };
/** An entry of the drop log has room for this many items. The rewards of a boss begin with the rarest ones. */
const RARE_DROPS = 4;
const WOUNDED = { rate: 64, rivals: 3 };
const FROM_WORLD_BOSS = 1;

const monsters = rowsById('monster');

export const bossName = (id: number): string => monsters.get(id)?.name ?? '';
export const sceneName = ({ row }: Lair): string => `boss ${row.id}`;
export const fightAt = (world: World, lair: Lair): SharedScene | undefined =>
  runningScene(world, sceneName(lair));

/** The bosses of one kind. Robots kill one after the other, too. */
export class Lairs {
  readonly all: readonly Lair[];
  private turn: number;

  constructor(
    private readonly world: World,
    rows: readonly PortBossRewardRow[],
    private readonly dropType: number,
    /** Called when a boss has died or risen. */
    private readonly changed: (lair: Lair) => void,
  ) {
    this.all = rows.map((row) => ({ row, rate: 100, rivals: [], rebirthTime: 0, kills: [] }));
    // Each kind of bosses is killed by other robots and at other times.
    const shift = (rows[0]!.id + 3 * dropType) % SHIFTS;
    this.turn = shift;
    for (let ago = 3 * rows.length; ago > 0; ago--) {
      const killer = world.locals[(ago * 4 + shift) % world.locals.length]!;
      this.noteKill(this.all[ago % rows.length]!, killer, clock.now - (ago * 17 - shift) * MINUTE);
    }
    // At first the second boss is being fought, and the third is dead.
    this.besiege(this.all[1]!);
    this.bury(this.all[2]!);
    clock.after((HUNT * shift) / SHIFTS, () => clock.every(HUNT, () => this.hunt()));
  }

  get(id: number): Lair | undefined {
    return this.all.find(({ row }) => row.id === id);
  }

  private noteKill({ row, kills }: Lair, { name, power }: Person, time = clock.now): void {
    const drops = dropsOf(this.world);
    const equipIds = costs(row.ownerReward)
      .slice(0, RARE_DROPS)
      .map(({ key }) => key);
    kills.unshift({ time, name, power });
    kills.splice(KEPT.kills);
    drops.push({ dropType: this.dropType, time, name, bossName: bossName(row.id), equipIds });
    drops.sort((a, b) => b.time - a.time).splice(KEPT.drops);
  }

  private bury(lair: Lair): void {
    Object.assign(lair, { rate: 0, rivals: [], rebirthTime: clock.now + REBIRTH });
    clock.at(lair.rebirthTime, () => {
      lair.rate = 100;
      this.changed(lair);
    });
  }
  slay(lair: Lair, owner: Person | undefined): void {
    if (owner) this.noteKill(lair, owner);
    this.bury(lair);
    this.changed(lair);
  }

  private besiege(lair: Lair): void {
    const { locals } = this.world;
    const first = (++this.turn * WOUNDED.rivals) % (locals.length - WOUNDED.rivals);
    Object.assign(lair, { rate: WOUNDED.rate, rivals: locals.slice(first, first + WOUNDED.rivals) });
  }
  /**
   * The robots kill the boss that they are fighting, and go for another one. Bosses that players fight are left
   * alone.
   */
  private hunt(): void {
    const free = this.all.filter((lair) => lair.rate && !fightAt(this.world, lair));
    const prey = free.find(({ rivals }) => rivals.length);
    const others = free.filter((lair) => lair !== prey);
    const next = others[this.turn % others.length];
    if (next) this.besiege(next);
    if (prey) this.slay(prey, prey.rivals[0]);
  }
}

/** Rare drops of all kinds of bosses, the newest first. */
export const dropsOf = (world: World): BossDrop[] => world.part('bossDrops', () => []);

/** The number of world bosses that were killed today. */
export const slainToday = (world: World): { count: number } => world.daily('slain', () => ({ count: 0 }));

const rows = rowsOf('portBossReward').filter(
  ({ type }) => type === Play.worldBoss || type === Play.crossWorldBoss,
);
export const lairsOf = (world: World): Lairs =>
  world.part(
    'lairs',
    () =>
      new Lairs(world, rows, FROM_WORLD_BOSS, ({ rate }) => {
        if (!rate) slainToday(world).count++;
        tell(world);
      }),
  );
export const lairOf = (world: World, id: number): Lair | undefined => lairsOf(world).get(id);

function tell(world: World): void {
  for (const player of world.enteredPlayers) player.tell('bossesChanged');
}
