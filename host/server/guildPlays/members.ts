import { Module } from '#core/jumps/modules';
import type { BossDamage } from '#protocol/boss';
import type { GuildPlayRank } from '#protocol/guildPlays';
import { type GuildRecord, guildRecordOf, membersOf, playersIn } from '../guild/records.ts';
import { GuildConstant } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { nearestTo } from '../../scene/opponents.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { Person } from '../../world/Person.ts';
import { SECOND } from '../../world/clock.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';

/** Robots of the player's guild, those with the most similar power first. */
export function comradesOf(player: Player, count = Infinity): Person[] {
  const record = guildRecordOf(player);
  const others = record ? membersOf(record).filter(({ id }) => !playerOf(player.world, id)) : [];
  return nearestTo(player, others, count);
}

/**
 * Members who fight beside the player: images of other players who are online, then robots. An image is as strong as
 * the player himself. The monsters have his level, so a much stronger friend would win the fight for him, and a weaker
 * one would cost him rewards.
 */
export function alliesOf(player: Player, count: number): Person[] {
  const record = guildRecordOf(player);
  const others = record ? playersIn(record).filter((other) => other !== player && other.connection) : [];
  const { power } = personOf(player);
  const images = others.map((other) => ({ ...personOf(other), power }));
  return [...images, ...comradesOf(player, count)].slice(0, count);
}

/** The members of the player's guild who have a value, the best first. The values of robots are invented. */
export function memberRanks(
  player: Player,
  valueOf: (member: Player) => number,
  inventedFor: (robot: Person) => number,
): GuildPlayRank[] {
  const record = guildRecordOf(player);
  const played = record ? playersIn(record) : [player];
  return [
    ...played.map((member) => ({ ...personOf(member), value: valueOf(member) })),
    ...comradesOf(player).map((robot) => ({ ...robot, value: inventedFor(robot) })),
  ]
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value)
    .map(({ id, name, power, value }) => ({ id, name, power, value }));
}

/** How dead players revive in the guild's plays. */
export const revival: Pick<SceneDescription, 'peaceful' | 'revivalWait' | 'revivalCost'> = {
  peaceful: true,
  revivalWait: constantNumber(GuildConstant.revivalWait) * SECOND,
  revivalCost: () => constant(GuildConstant.revivalCost),
};

/** Everybody's damage in a fight, added up over all its monsters. */
export class Damages {
  private readonly sums = new Map<number, BossDamage>();
  private hasChanged = false;

  /** Whether this fighter has done damage. */
  has({ id }: Fighter): boolean {
    return this.sums.has(id);
  }
  add({ id, name }: Fighter, hurt: number): void {
    this.sums.set(id, { playerId: id, name, hurt: (this.sums.get(id)?.hurt ?? 0) + hurt });
    this.hasChanged = true;
  }
  get ranks(): BossDamage[] {
    return [...this.sums.values()].sort((a, b) => b.hurt - a.hurt);
  }
  /** Whether the damages have changed since the last call. */
  takeChange(): boolean {
    const { hasChanged } = this;
    this.hasChanged = false;
    return hasChanged;
  }
}

/** Adds damage to a boss of the guild. A player's first hit counts as a challenge for the guild's task. */
export function hitBoss(damages: Damages, actor: Fighter, hurt: number): void {
  if (actor.player && !damages.has(actor)) countTask(actor.player, Module.guildBoss);
  damages.add(actor, hurt);
}

/** The name under which the world keeps something of one guild. */
export const partName = (record: GuildRecord, name: string): string => `${name} ${record.guild.id}`;
export const aliveIn = (scene: SharedScene): Fighter[] => scene.monsters.filter(({ isDead }) => !isDead);
