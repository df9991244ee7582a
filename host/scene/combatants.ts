import { WHOLE } from '#core/tables/rates';
import type { PropInfo } from '#protocol/player';
import type { FightAction, SceneGoddess, ScenePlayer, SceneStand, SceneUnit } from '#protocol/scene';
import { attributesAt, CONSTANT_PROPS, GREAT_SKILL } from '../content/role.ts';
import type { Chance } from '../world/chances.ts';
import type { Person } from '../world/Person.ts';

export interface Strength {
  readonly att: number;
  readonly def: number;
  readonly hp: number;
}

/** Somebody who fights, in a report or in a shared scene. */
export interface Combatant extends Strength {
  readonly name: string;
  /** The ids of the skills. The last one is the plain attack. Every third blow uses one of the others, in turn. */
  readonly skills: readonly number[];
  /** A special first blow: its skill, and its damage as a multiple of a plain blow's. */
  readonly opening?: { readonly skill: number; readonly factor: number } | undefined;
  /** A goddess who comes to help him during the fight. */
  readonly helper?: Combatant | undefined;
  /** The factor for the damage of the combatant's own blows; 1 by default. */
  readonly force?: number;
  /** The factor for the damage of his goddesses; 1 by default. */
  readonly goddessForce?: number;
  /** The share of his attack that his goddesses inherit in addition. */
  readonly inheritance?: number;
  /** The factor for the damage of his pet; 1 by default. */
  readonly petForce?: number;
  /** Milliseconds between two blows. */
  readonly gap: number;
  /** Set for players and robots. */
  readonly person?: Person;
  /** For goddesses and pets: the player or robot with whom they go. */
  readonly leader?: Person | undefined;
  /** The row of a monster, or of a goddess who goes with a player. */
  readonly rowId?: number;
  /** For reports: the unit's id, if it must be the same in every fight. */
  readonly unitId?: number;
  /** For reports: the hit points with which the unit begins; all of them by default. */
  readonly left?: number;
  /** For a goddess who fights alone: the id of the player to whom she belongs. */
  readonly ownerId?: number;
  /** For a goddess who fights alone: the index of her team among those of the player. */
  readonly team?: number;
  /** Set for a pet; `rowId` is then its row. */
  readonly petLevel?: number;
  /** Goddesses whom other players have lent him for this fight. */
  readonly assists?: readonly Combatant[];
  /** For a lent goddess: the id of the player to whom she belongs. */
  readonly lenderId?: number;
}

/** The attributes for one point of combat power. */
const PER_POWER: Strength = { att: 14 / 192, def: 7 / 192, hp: 190 / 192 };
const HERO_SKILLS = [1001, 1002, 1004, 1000];
const GAP = { hero: 800, goddess: 1400, pet: 2000 };
/** The attack of a robot's goddess, as a share of his. */
const GODDESS_SHARE = 0.5;
const PET_SHARE = 0.2;
/** How the messages mark a pet: among a player's companions, and among the units. */
const PET_TYPE = { companion: 1, unit: 6 };
/** Every third blow is a great skill, which hits harder by this factor. */
export const GREAT = { every: 3, factor: GREAT_SKILL };
const CRITICAL = { odds: 0.15, factor: 1.7, type: 3, state: 8 };
const DODGED = { odds: 0.05, type: 0, state: 2 };
/** The most by which the attributes of both sides change the odds of critical and of dodged blows. */
const SWAY = 0.2;
/** The kind of number that floats up for a gain of life. */
const HEALED = 2;
/** However well the target is guarded, this share of a blow gets through. */
const LEAST = 0.1;
const USUAL_PROPS: Partial<PropInfo> = CONSTANT_PROPS;
const EQUIPMENT = 2;

/** The attributes that go with a combat power. */
export function strengthOf(power: number): Strength {
  const of = (key: keyof Strength): number => Math.max(1, Math.round(power * PER_POWER[key]));
  return { att: of('att'), def: of('def'), hp: of('hp') };
}

/** A player or a robot, as strong as its power says. */
export function combatantOf(person: Person): Combatant {
  return { ...strengthOf(person.power), name: person.name, skills: HERO_SKILLS, gap: GAP.hero, person };
}

/** A goddess's attack, as a share of her master's. */
function shareOfGoddess({ person, inheritance = 0 }: Combatant, goddessId: number): number {
  const known = person?.goddesses?.[goddessId];
  const share = known ? known.inherits + known.attack / (person?.props?.att || Infinity) : GODDESS_SHARE;
  return share + inheritance;
}

/** A goddess who goes with a player. She can't be attacked. */
export const companionOf = (leader: Combatant, goddessId: number): Combatant => ({
  name: '',
  att: leader.att * shareOfGoddess(leader, goddessId),
  def: 0,
  hp: 1,
  skills: [6200 + goddessId, 6100 + goddessId],
  gap: GAP.goddess,
  rowId: goddessId,
  leader: leader.person,
});
/** The goddesses who go with a player: his own ones, and those whom he has borrowed. */
export const companionsOf = (leader: Combatant): Combatant[] => [
  ...(leader.person?.team ?? []).map((id, i) => ({
    ...companionOf(leader, id),
    force: leader.goddessForce ?? 1,
    gap: GAP.goddess + i * 100,
  })),
  ...(leader.assists ?? []),
];

/** The pet that follows a player, if any does. It can't be attacked either. */
export function petsOf({ person, att, petForce: force = 1 }: Combatant): Combatant[] {
  if (!person?.pet) return [];
  const { id: rowId, level: petLevel, skills } = person.pet;
  const pet = { name: '', att: att * PET_SHARE, def: 0, hp: 1, skills, force, gap: GAP.pet };
  return [{ ...pet, rowId, petLevel, leader: person }];
}

export interface Blow {
  readonly skill: number;
  readonly hurt: number;
  readonly critical: boolean;
  readonly dodged?: boolean;
  /** The life that the target's chance skills give back to him after the blow. */
  readonly heals: number;
}

/** An attribute beyond what every hero has, as a share. Robots have no more than that. */
function shareOf(person: Person | undefined, key: keyof PropInfo): number {
  const usual = USUAL_PROPS[key] ?? 0;
  return ((person?.props?.[key] ?? usual) - usual) / WHOLE;
}
/** The factor by which the attributes of both sides change a blow's damage. */
function attributeFactor(striker: Combatant, { person: target }: Combatant, isCritical: boolean): number {
  const { person, leader, petLevel } = striker;
  const own = person ?? leader;
  const more =
    own && target
      ? shareOf(own, 'pvpdmg') - shareOf(target, 'pvpres')
      : shareOf(own, 'pvedmg') - shareOf(target, 'pveres');
  const ofGoddess = leader && !petLevel ? 1 + shareOf(leader, 'goddmg') : 1;
  const critical = CRITICAL.factor + shareOf(own, 'critdmg') - shareOf(target, 'critres');
  return Math.max(LEAST, 1 + more) * ofGoddess * (isCritical ? Math.max(1, critical) : 1);
}

/** An attribute as a multiple of what the hero's level alone gives. Robots and monsters have no more than that. */
function timesUsual(person: Person | undefined, key: keyof PropInfo): number {
  return person?.props ? person.props[key] / attributesAt(person.level, person.reinStage)[key] : 1;
}
/** What one side's attribute adds to its odds, against that of the other side. */
function swayOf(own: number, other: number): number {
  return (SWAY * (own - other)) / (own + other);
}
function oddsToHit({ person }: Combatant, { person: target }: Combatant): number {
  return 1 - DODGED.odds + swayOf(timesUsual(person, 'hit'), timesUsual(target, 'dodge'));
}
function oddsOfCritical({ person, leader }: Combatant, { person: target }: Combatant): number {
  return CRITICAL.odds + swayOf(timesUsual(person ?? leader, 'crit'), timesUsual(target, 'tough'));
}

/**
 * The damage that a player's chance skills add to a blow, or keep from him; with `heals` the life that they give him.
 * `gap` is the time between two blows in which they can work. Cooldowns aren't timed: they only lower the odds.
 */
function luckOf(
  { att, person }: Combatant,
  on: Chance['on'],
  gap: number,
  random: () => number,
  heals = false,
): number {
  const skills = person?.chances?.filter((one) => one.on === on && !!one.heals === heals) ?? [];
  const working = skills.filter(({ odds, cooldown }) => random() < 1 / (1 / odds + cooldown / gap));
  return working.reduce((sum, { force }) => sum + force * att, 0);
}

/** A combatant's blow; `turn` counts them from 1. */
export function blowOf(attacker: Combatant, target: Combatant, turn: number, random = Math.random): Blow {
  const { att, skills, opening, force = 1, gap } = attacker;
  const greats = skills.length - 1;
  const isGreat = greats > 0 && turn % GREAT.every === 0;
  const first = turn === 1 ? opening : undefined;
  const skill = first?.skill ?? skills[isGreat ? (turn / GREAT.every - 1) % greats : greats]!;
  const weight = first?.factor ?? (isGreat ? GREAT.factor : 1);
  // Great skills always hit, as do companions.
  const canMiss = !attacker.leader && skill === skills[greats];
  if (canMiss && random() >= oddsToHit(attacker, target))
    return { skill, critical: false, dodged: true, hurt: 0, heals: 0 };
  const criticalOdds = oddsOfCritical(attacker, target);
  const critical = random() < criticalOdds;
  const factor = force * weight * attributeFactor(attacker, target, critical) * (0.9 + 0.2 * random());
  const added =
    luckOf(attacker, 'strike', gap, random) +
    (critical ? luckOf(attacker, 'critical', gap / criticalOdds, random) : 0);
  const hurt =
    (factor * att * att) / (att + target.def || 1) +
    force * attributeFactor(attacker, target, false) * added -
    luckOf(target, 'struck', gap, random);
  const heals = Math.round(luckOf(target, 'struck', gap, random, true));
  return { skill, critical, hurt: Math.max(1, Math.round(hurt)), heals };
}

// ---- as the messages have them ----

export function actionOf(
  actor: number,
  target: number,
  blow: Omit<Blow, 'heals'>,
  remain: number,
): FightAction {
  const { type, state } = blow.dodged ? DODGED : blow.critical ? CRITICAL : { type: 1, state: 0 };
  const hit = { target, type, state, hurt: -blow.hurt, attributeHurt: 0, remain };
  return { actor, type: 0, skill: blow.skill, skillLevel: 1, passive: 0, passiveLevel: 0, skillInfo: [hit] };
}

/** The action by which a unit gets life back. */
export function healingOf(id: number, life: number, remain: number): FightAction {
  const hit = { target: id, type: HEALED, state: 0, hurt: life, attributeHurt: 0, remain };
  return { actor: id, type: 1, skill: 0, skillLevel: 0, passive: 0, passiveLevel: 0, skillInfo: [hit] };
}

export const unitOf = (
  id: number,
  { hp: maxHp, rowId = 0, petLevel }: Combatant,
  hostId = 0,
  hp = maxHp,
): SceneUnit => ({
  id,
  hp,
  maxHp,
  hostId,
  ownerId: rowId,
  type: petLevel ? PET_TYPE.unit : 0,
});

export const goddessOf = (id: number, { rowId = 0, petLevel, lenderId }: Combatant): SceneGoddess => ({
  id,
  type: petLevel ? PET_TYPE.companion : 0,
  isAssistGod: Number(!!lenderId),
  goddessId: rowId,
  name: '',
  level: petLevel ?? 1,
  wearSkin: 0,
});

/** What a figure shows: for players what they have chosen, for robots their equipment. */
export function standOf({ showStand, cloth, weapon }: Person): SceneStand {
  const worn = (piece: number): number[] => (piece ? [EQUIPMENT, piece] : []);
  return showStand ?? { clothInfo: worn(cloth), weaponInfo: worn(weapon) };
}

export function scenePlayerOf(person: Person, campId = 0): ScenePlayer {
  const { id, name, sex, level, head, headFrame, guild, post } = person;
  return {
    playerId: id,
    name,
    sex,
    level,
    head,
    headFrame,
    showStand: standOf(person),
    wingId: person.wingId ?? 0,
    titleId: String(person.titleId || ''),
    fabaoId: person.relicId ?? 0,
    peerage: 0,
    family: guild ? { id: guild.id, name: guild.name, offer: post } : null,
    blueInfo: null,
    campId,
    junJieLvl: person.grade ?? 0,
  };
}
