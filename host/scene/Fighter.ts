import type { SceneFighter, SceneGuest, SceneMonster } from '#protocol/scene';
import type { Player } from '../Player.ts';
import { Body } from './Body.ts';
import { type Combatant, goddessOf, scenePlayerOf, unitOf } from './combatants.ts';
import type { MonsterEntry } from './description.ts';
import type { Spot } from './Ground.ts';

/** Whoever strikes for a fighter: he himself, or one of his companions. */
export interface Striker {
  readonly id: number;
  readonly combatant: Combatant;
  /** The number of blows so far. */
  turn: number;
  /** The time from which the next blow is possible. */
  readyAt: number;
}
export const strikerOf = (id: number, combatant: Combatant): Striker => ({
  id,
  combatant,
  turn: 0,
  readyAt: 0,
});

/** The damage that one fighter has done to a monster. */
export interface Damage {
  readonly id: number;
  readonly name: string;
  readonly hurt: number;
}

/** A player, a robot or a monster of a shared scene. Times are those of the clock. */
export class Fighter extends Body implements Striker {
  /** Set for players, and `entry` for monsters; a robot has neither. */
  player: Player | undefined;
  entry: MonsterEntry | undefined;
  companions: readonly Striker[] = [];
  hp: number;
  turn = 0;
  readyAt = 0;
  target: Fighter | undefined;
  /** Whether the player's client knows that the hero attacks. */
  isAttacking = false;
  invincibleUntil = 0;
  /** The boss stands still until this time: its great skill hasn't landed yet, or players have broken its skill. */
  standsStillUntil = 0;
  diedAt = 0;
  /** The dead player has asked to rise when the wait is over. */
  wantsToRise = false;
  /** How many revivals the player has paid for, by their kind. */
  readonly revivals: Record<number, number> = {};
  /** Players and robots that it has killed. */
  kills = 0;
  owner: Fighter | undefined;
  private readonly damages = new Map<number, Damage>();

  constructor(
    readonly id: number,
    public combatant: Combatant,
    /** Where the fighter begins and revives. */
    readonly home: Spot,
    public camp = 0,
  ) {
    super(home);
    this.hp = combatant.hp;
  }

  get name(): string {
    return this.combatant.name;
  }
  get maxHp(): number {
    return this.combatant.hp;
  }
  get isDead(): boolean {
    return this.hp <= 0;
  }

  // ---- damage ranks ----

  /** The damage that each attacker has done, the highest first. Includes attackers who have left. */
  get ranks(): Damage[] {
    return [...this.damages.values()].sort((a, b) => b.hurt - a.hurt);
  }
  hurtBy(id: number): number {
    return this.damages.get(id)?.hurt ?? 0;
  }
  suffer({ id, name }: Fighter, hurt: number): void {
    this.hp -= hurt;
    this.damages.set(id, { id, name, hurt: this.hurtBy(id) + hurt });
  }
  /** Revives the fighter where it began. A revived boss has no owner and an empty damage ranking. */
  rise(): void {
    this.hp = this.maxHp;
    this.wantsToRise = false;
    this.owner = undefined;
    this.damages.clear();
    this.putAt(this.home);
  }

  // ---- as the messages have it ----

  get asFighter(): SceneFighter {
    const { id, combatant, companions, camp, hp } = this;
    const goddess = companions.map((one) => goddessOf(one.id, one.combatant));
    return {
      player: { playerInfo: scenePlayerOf(combatant.person!, camp), goddess },
      unitInfos: [
        unitOf(id, combatant, id, hp),
        ...companions.map((one) => unitOf(one.id, one.combatant, id)),
      ],
    };
  }
  get asGuest(): SceneGuest {
    return { fighter: this.asFighter, ...this.place, speed: 100 };
  }
  get asMonster(): SceneMonster {
    const { id, hp, maxHp, combatant, camp, entry } = this;
    const extra = entry?.extra ?? String(camp || '');
    return { id, monsterId: combatant.rowId!, hp, maxHp, ...this.place, extra };
  }
}
