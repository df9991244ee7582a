import type { BossDamage } from '#protocol/boss';
import type { BonusData } from '#protocol/item';
import { type Hall, hallOf, membersOf, playerById } from '../guild/halls.ts';
import { GuildConstant } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { Person } from '../../world/Person.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { constant } from '../../world/tables.ts';

/** Members whom nobody plays, the nearest to the player's power first. */
export function comradesOf(player: Player, count = Infinity): Person[] {
  const hall = hallOf(player);
  const { power } = personOf(player);
  const gap = (person: Person): number => Math.abs(Math.log(person.power / power));
  const others = hall ? membersOf(hall).filter(({ id }) => !playerById(player.world, id)) : [];
  return others.sort((a, b) => gap(a) - gap(b)).slice(0, count);
}

/** Until the clouds over the change of the map have gone. */
const WAY_BACK = 1.5 * SECOND;
/** Shows what he was paid as he left a fight before its end. */
export function showOnceBack(player: Player, rewards: BonusData[]): void {
  if (rewards.length) clock.after(WAY_BACK, () => player.send(11_904, { rewards }));
}

/** How members fall and rise in the guild's plays. */
export const revival: Pick<SceneDescription, 'peaceful' | 'revivalWait' | 'revivalCost'> = {
  peaceful: true,
  revivalWait: Number(constant(GuildConstant.revivalWait)) * SECOND,
  revivalCost: () => constant(GuildConstant.revivalCost),
};

/** The damage of all in a fight that goes over several monsters. */
export class Damages {
  private readonly sums = new Map<number, BossDamage>();
  private hasChanged = false;

  add({ id, name }: Fighter, hurt: number): void {
    this.sums.set(id, { playerId: id, name, hurt: (this.sums.get(id)?.hurt ?? 0) + hurt });
    this.hasChanged = true;
  }
  get ranks(): BossDamage[] {
    return [...this.sums.values()].sort((a, b) => b.hurt - a.hurt);
  }
  /** True once after each change. */
  takeChange(): boolean {
    const { hasChanged } = this;
    this.hasChanged = false;
    return hasChanged;
  }
}

export const inHall = (hall: Hall, name: string): string => `${name} ${hall.guild.id}`;
export const aliveIn = (scene: SharedScene): Fighter[] => scene.monsters.filter(({ isDead }) => !isDead);
