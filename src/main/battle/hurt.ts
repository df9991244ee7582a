import { WHOLE } from '#core/tables/rates';
import type { FightHit } from '#protocol/scene';
import { raisedProp } from '#core/player/combat';
import type { PropDict } from '#core/player/props';

/** Kinds of numbers that float up. */
export const HurtType = {
  dodge: 0,
  hurt: 1,
  cure: 2,
  critical: 3,
  rebound: 4,
  bonus: 5,
  guard: 6,
  absorbed: 999,
} as const;
/** Flags of a hit's state, counted from 0. */
export const HitFlag = { dodged: 1, critical: 3 } as const;

const Prop = {
  attack: 1,
  defence: 2,
  hit: 4,
  dodge: 5,
  critical: 6,
  tough: 7,
  criticalHurt: 9,
  criticalGuard: 10,
  monsterHurt: 11,
  monsterGuard: 12,
  goddessHurt: 25,
} as const;

/** However strong the armour, this share of the attack gets through. */
const LEAST = 0.1;
const SPREAD = 0.08;
const CHANCES = { dodge: 0.05, dodgeMost: 0.4, critical: 0.12, criticalMost: 0.6, criticalHurt: 1.5 };

export interface Blow {
  readonly attacker: PropDict;
  readonly target: PropDict;
  /** Damage in parts of 10000 of the attack. */
  readonly rate?: number;
  /** The share of the master's attack with which a companion hits. */
  readonly share?: number;
  readonly isGoddess?: boolean;
}

/** The chance of the one side against the other, from their two attributes. */
const chance = (base: number, most: number, own = 0, other = 0): number =>
  Math.min(most, Math.max(0, base + (own - other) / (own + other + 100) / 2));

/**
 * Works out one blow: the damage, as a negative number, and the kind of number to show. The caller passes the random
 * numbers.
 */
export function blowHurt(
  { attacker, target, rate = WHOLE, share = 1, isGoddess = false }: Blow,
  random: () => number,
): Pick<FightHit, 'type' | 'hurt' | 'state'> {
  const of = (props: PropDict, id: number): number => props[id] ?? 0;
  const dodges = chance(CHANCES.dodge, CHANCES.dodgeMost, of(target, Prop.dodge), of(attacker, Prop.hit));
  // Goddesses never miss: they have no such attributes.
  if (!isGoddess && random() < dodges) {
    return { type: HurtType.dodge, hurt: 0, state: 2 ** HitFlag.dodged };
  }
  const attack = raisedProp(attacker, Prop.attack) * share * (rate / WHOLE);
  let hurt = Math.max(attack - raisedProp(target, Prop.defence), attack * LEAST, 1);
  const bonus = of(attacker, Prop.monsterHurt) - of(target, Prop.monsterGuard);
  hurt *= Math.max(LEAST, 1 + bonus / WHOLE);
  if (isGoddess) hurt *= 1 + of(attacker, Prop.goddessHurt) / WHOLE;
  const strikes = chance(
    CHANCES.critical,
    CHANCES.criticalMost,
    of(attacker, Prop.critical),
    of(target, Prop.tough),
  );
  const critical = random() < strikes;
  if (critical) {
    const more = of(attacker, Prop.criticalHurt) - of(target, Prop.criticalGuard);
    hurt *= Math.max(1, CHANCES.criticalHurt + more / WHOLE);
  }
  hurt *= 1 + SPREAD * (2 * random() - 1);
  return {
    type: critical ? HurtType.critical : HurtType.hurt,
    hurt: -Math.max(1, Math.round(hurt)),
    state: critical ? 2 ** HitFlag.critical : 0,
  };
}
