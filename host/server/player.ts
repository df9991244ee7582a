import { WHOLE } from '#core/tables/rates';
import { Currency } from '#core/items/currencies';
import type { CurrencyInfo, PropInfo } from '#protocol/player';
import type { PowerParts } from '#protocol/rank';
import type { PassiveRow } from '#battle/skill/rows';
import { IdleTypes, Play } from '#core/play/playTypes';
import { expOf } from '../content/main.ts';
import { attributesAt } from '../content/role.ts';
import { type Player, profiles } from '../Player.ts';
import { firstGroupOf } from '../scene/places.ts';
import type { ServerModule } from '../Server.ts';
import { chanceOf } from '../world/chances.ts';
import type { Person } from '../world/Person.ts';
import { sumProps } from '../world/props.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { sendTime } from './clock.ts';
import { connected, roleOf } from './login.ts';

/**
 * Reason codes of currency changes; the client only hands them on. Diamonds that are spent on a `gift` don't count in
 * activities for spending.
 */
export const Reason = { other: 0, use: 1, buy: 2, gift: 3 } as const;

/** How much of each currency a player has at first, by his profile. */
const firstCurrencies: readonly (readonly [id: number, poor: number, stocked: number, late: number])[] = [
  [1, 0, 8888, 88_888],
  [2, 2000, 1_250_000, 60_000_000],
  [4, 100, 100, 100],
  [5, 0, 320, 32_000],
  [10, 0, 1500, 150_000],
  [16, 0, 60, 600],
  [17, 0, 2400, 24_000],
  [20, 40, 60, 60],
  [31, 5, 5, 5],
  [40, 10, 10, 10],
  [46, 0, 0, 3],
  [47, 0, 3, 4],
  [53, 100, 100, 100],
  [54, 60, 60, 60],
  [77, 0, 0, 190],
];
/** The late-game player has this much of every other currency. */
const PLENTY = 5000;
const CURRENCY = 1;

interface State {
  currencies: Map<number, number>;
}
const stateOf = (player: Player): State =>
  player.part('account', (isLateGame) => {
    const others = rowsOf('item').filter(
      ({ id, itemType }) => isLateGame && itemType === CURRENCY && id !== Currency.exp,
    );
    const currencies = new Map(others.map(({ id }) => [id, PLENTY]));
    for (const [id, ...amounts] of firstCurrencies)
      currencies.set(id, amounts[profiles.indexOf(player.profile)]!);
    return { currencies };
  });

/** How much the player has of a currency, for features that sell something. */
export const moneyOf = (player: Player, id: number): number =>
  id === Currency.exp ? roleOf(player).exp : (stateOf(player).currencies.get(id) ?? 0);

/** Gives or takes a currency and tells the client. False, and nothing changes, when the player has less. */
export function pay(player: Player, id: number, change: number, operate: number = Reason.other): boolean {
  const num = moneyOf(player, id) + change;
  if (num < 0) return false;
  if (id === Currency.exp) roleOf(player).exp = num;
  else stateOf(player).currencies.set(id, num);
  player.send(1026, { infos: [{ id, num, changeNum: change, operate }], notify: 1 });
  player.tell('currencyChanged', id);
  if (id === Currency.exp && change > 0) player.tell('experienceGained', change);
  if (id === Currency.exp) levelUp(player);
  if (id === Currency.diamond && change < 0 && operate !== Reason.gift) player.tell('diamondsSpent', -change);
  return true;
}

/** Experience turns into levels, and levels into attributes. */
function levelUp(player: Player): void {
  const role = roleOf(player);
  let { level } = role;
  while (role.exp >= expOf(level)) role.exp -= expOf(level++);
  if (level === role.level) return;
  player.send(1026, { infos: [{ id: Currency.exp, num: role.exp, changeNum: 0, operate: 0 }], notify: 1 });
  setLevel(player, level);
}

export function setLevel(player: Player, level: number): void {
  roleOf(player).level = level;
  player.send(1021, { level });
  sendAttributes(player);
  player.tell('levelChanged', level);
}

/** Functions of features that strengthen the player. */
interface Strengths {
  /** Attributes, besides those for the player's level. */
  readonly attributes: ((player: Player) => Partial<PropInfo>)[];
  /**
   * Passive skills. Their attributes and what they do by chance count in fights, but raise no combat power: a skill has
   * a power of its own.
   */
  readonly passives: ((player: Player) => readonly (Passive | undefined)[])[];
  /** Combat power, besides that of the attributes. */
  readonly powers: ((player: Player) => number)[];
}
const newStrengths = (): Strengths => ({ attributes: [], passives: [], powers: [] });

/** The parts of the combat power that the comparison of two players shows. */
export type PowerPart = Exclude<keyof PowerParts, 'playerId' | 'name' | 'head' | 'headFrame'>;
/**
 * What gives the player each part of his power. A feature that belongs to none of them adds its functions to
 * `attributeSources`, `passiveSources` and `powerSources`.
 */
export const powerParts: Readonly<Record<PowerPart, Strengths>> = {
  godPower: newStrengths(),
  equipPower: newStrengths(),
  wingPower: newStrengths(),
  fashionPower: newStrengths(),
  skillPower: newStrengths(),
  skyBookPower: newStrengths(),
  runePower: newStrengths(),
  heartPower: newStrengths(),
  relicPower: newStrengths(),
};
const others = newStrengths();
export const attributeSources = others.attributes;
export const passiveSources = others.passives;
const allStrengths = [...Object.values(powerParts), others];

function add(info: PropInfo, more: Partial<PropInfo>): void {
  for (const [key, value] of Object.entries(more)) info[key as keyof PropInfo] += value;
}
function ownAttributesOf(player: Player): PropInfo {
  const { level, reinStage } = roleOf(player);
  const info = attributesAt(level, reinStage);
  for (const { attributes } of allStrengths) for (const source of attributes) add(info, source(player));
  return info;
}

/** What a passive skill gives at the player's level. */
export type Passive = Pick<PassiveRow, 'attribute' | 'power' | 'type' | 'param' | 'cd'>;
/** A row of the passive skills. Their ids are the number of the skill followed by its level in two digits. */
export const passiveAt = (skillId: number, level: number): Passive | undefined =>
  rowsById('passiveskill').get(skillId * 100 + level);
const passivesOf = (player: Player, strengths = allStrengths): (Passive | undefined)[] =>
  strengths.flatMap(({ passives }) => passives.flatMap((source) => source(player)));

function withPassives(player: Player, own: PropInfo): PropInfo {
  const info = { ...own };
  add(info, sumProps(passivesOf(player).map((passive) => [passive?.attribute, 1])));
  return info;
}
export const attributesOf = (player: Player): PropInfo => withPassives(player, ownAttributesOf(player));

/** Each point of an attribute raises the power by its `ppv` in the table, divided by this number. */
const SHARE = 10_000_000;
/** What skills add to all combat power, in parts of 10,000. */
const SKILL_PER = 500;
const SKILL_FACTOR = 1 + SKILL_PER / WHOLE;

const attributes = rowsOf('propertytype').map(({ key, pv, ppv }) => {
  const name = key.toLowerCase() as keyof PropInfo;
  return { name, pv, ppv, raisedBy: `${name}per` as keyof PropInfo };
});

/** What attributes are worth: power of their own, and the share by which they raise the player's base power. */
function worthOf(info: Partial<PropInfo>): { basePower: number; share: number } {
  let [basePower, share] = [0, 0];
  for (const { name, pv, ppv, raisedBy } of attributes) {
    const value = info[name] ?? 0;
    basePower += value * (1 + (info[raisedBy] ?? 0) / WHOLE) * pv;
    share += (value * ppv) / SHARE;
  }
  return { basePower, share };
}

/**
 * The combat power of these attributes alone. The share by which they also raise the player's other power doesn't
 * count.
 */
export const scoreOf = (info: Partial<PropInfo>): number =>
  Math.floor(worthOf(info).basePower * SKILL_FACTOR);

/** The score of a piece of equipment with these attributes ("ATT:60"), as the client works it out for one on offer. */
export const scoreOfProps = (prop: string | undefined): number => scoreOf(sumProps([[prop, 1]]));

/** The power that doesn't come from attributes. */
function furtherPowerOf(player: Player, strengths = allStrengths): number {
  const powers = strengths.flatMap((one) => one.powers.map((source) => source(player)));
  const ofPassives = passivesOf(player, strengths).map((passive) => passive?.power ?? 0);
  return [...powers, ...ofPassives].reduce((sum, power) => sum + power, 0);
}

/** The combat power that one part gives the player, as his own screens show it. */
export function partPowerOf(player: Player, part: PowerPart): number {
  const strengths = powerParts[part];
  const ownBase = worthOf(ownAttributesOf(player)).basePower;
  const worths = strengths.attributes.map((source) => worthOf(source(player)));
  const ofAttributes = worths.reduce((sum, { basePower, share }) => sum + basePower + share * ownBase, 0);
  // The hero's skills show the power in their rows, all others what the factor makes of it.
  const factor = part === 'skillPower' ? 1 : SKILL_FACTOR;
  return Math.floor(ofAttributes * SKILL_FACTOR + furtherPowerOf(player, [strengths]) * factor);
}

function powersOf(player: Player, own: PropInfo): { power: number; basePower: number } {
  const { basePower, share } = worthOf(own);
  const power = Math.round((basePower * (1 + share) + furtherPowerOf(player)) * SKILL_FACTOR);
  return { power, basePower: Math.round(basePower) };
}
export const powerOf = (player: Player): number => powersOf(player, ownAttributesOf(player)).power;

/** What decides a player's fights, and the part of his power that his own attributes give. */
type Strength = Required<Pick<Person, 'power' | 'props' | 'chances'>> & { basePower: number };

function workOutStrength(player: Player): Strength {
  const own = ownAttributesOf(player);
  const chances = passivesOf(player).flatMap((passive) => (passive && chanceOf(passive)) ?? []);
  return { ...powersOf(player, own), props: withPassives(player, own), chances };
}

/** The strength that the player was last told. Working it out takes too long for each look at all players. */
const toldStrength = (player: Player) => player.part('strength', (): { last?: Strength } => ({}));

/** Works out a player's strength anew, for him and for all others. Call it whenever something has changed it. */
export function sendAttributes(player: Player): void {
  const told = toldStrength(player);
  const before = told.last;
  const { power, basePower, props } = (told.last = workOutStrength(player));
  player.send(1019, { info: props });
  player.send(1020, { power, basePower, skillPer: SKILL_PER });
  if (before && before.power !== power) player.tell('powerChanged');
}

/** What decides a player's fights, as it was after the last `sendAttributes`. */
export function strengthsOf(player: Player): Pick<Strength, 'power' | 'props' | 'chances'> {
  const { power, props, chances } = (toldStrength(player).last ??= workOutStrength(player));
  return { power, props, chances };
}

/** Functions to call when a player has entered a play, for features that have something to do there. */
export const playWatchers: ((player: Player, playType: number) => void)[] = [];

/** By play type, for plays whose map depends on the player's progress: the stage group that he enters. */
export const groupsOfPlays: Record<number, (player: Player) => number> = {};

/**
 * The play in which a player is after the login and between other plays. The main quest replaces `playOf`, which
 * keeps newcomers on their own map.
 */
export const home = { playOf: (_player: Player): number => Play.stage };

const playState = (player: Player) => player.part('play', () => ({ type: home.playOf(player) }));
/** The type of the play in which the player is. */
export const playOf = (player: Player): number => playState(player).type;

/** Plays in which nothing is lost when another one begins. */
const IDLE: readonly number[] = [...IdleTypes, Play.novice, Play.stageBoss];
export const isIdlePlay = (playType: number): boolean => IDLE.includes(playType);

/** Switches the player's play, on the map of a stage group. Fights begin with `startReport` or `enterScene`. */
export function enterPlay(player: Player, playType: number, group?: number): void {
  const portId = group ?? groupsOfPlays[playType]?.(player) ?? firstGroupOf(playType) ?? 0;
  player.send(1052, { portId, battleType: playType });
  playState(player).type = playType;
  for (const watcher of playWatchers) watcher(player, playType);
}

export const entered: ServerModule['entered'] = (player) => {
  sendTime(player);
  sendAttributes(player);
  const infos = [...stateOf(player).currencies].map(([id, num]): CurrencyInfo => ({
    id,
    num,
    changeNum: 0,
    operate: 0,
  }));
  player.send(1026, { infos, notify: 0 });
  player.send(4022, { infos: null });
  enterPlay(player, home.playOf(player));
};

export const answers: ServerModule['answers'] = {
  c_1051: enterPlay,
  c_1053: (player) => enterPlay(player, home.playOf(player)),
};

/** Functions for further parameters of `test/player`, by the names of the parameters. */
export const testSetters: Record<string, (player: Player, value: number) => void> = {};

export const services: ServerModule['services'] = {
  /**
   * `test/player?account=ann&level=80&1=5000&play=7` sets a connected player's level and his currencies, by their
   * ids, and brings him into a play.
   */
  'test/player': ({ query }) => {
    const player = connected.get(query.get('account') ?? '');
    if (!player) return 400;
    for (const [name, value] of query) {
      if (name === 'level') setLevel(player, Number(value));
      else if (Object.hasOwn(testSetters, name)) testSetters[name]!(player, Number(value));
      else if (name === 'play') enterPlay(player, Number(value));
      else if (/^\d+$/.test(name)) pay(player, Number(name), Number(value) - moneyOf(player, Number(name)));
    }
    return { level: roleOf(player).level };
  },
};
