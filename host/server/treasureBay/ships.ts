import { WHOLE } from '#core/tables/rates';
import type { BayEvent, BayGuard, BayShip } from '#protocol/treasureBay';
import { BayConst } from '#module/treasureBay/tables';
import { GUARD } from '../../content/treasureBay.ts';
import type { Player } from '../../Player.ts';
import { type Combatant, combatantOf } from '../../scene/combatants.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { type Guild, type Person, totalLevel } from '../../world/Person.ts';
import { clock, HOUR, MINUTE } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { constantNumber } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { guildRecordsOf } from '../guild/records.ts';

/** When the two ships of a guild leave, after midnight, and how long they are out. */
export const SAILINGS = [10 * HOUR, 18 * HOUR];
export const LASTS = 4 * HOUR;
export const ATTACKS = constantNumber(BayConst.attacks);
const CREW = 3;
const LEVELS = 5;
/** The part of its points that a ship loses at each attack. */
const LOSS = 0.1;
const MOST_GUARDS = constantNumber(BayConst.guards);
/** The types of events that cost the ship points. */
const [PLUNDER, SHOT] = [4, 7];

const NOTHING = {
  areaId: 0,
  playerName: '',
  familyName: '',
  snatchFamily: '',
  snatchName: '',
  value: 0,
  valueOne: 0,
  valueTwo: 0,
  valueThr: 0,
  startTime: 0,
  endTime: 0,
};
export const eventOf = (type: number, more: Partial<BayEvent> = {}): BayEvent => ({
  ...NOTHING,
  time: clock.now,
  type,
  ...more,
});

interface Defender {
  /** Missing for a hired guard. */
  readonly person?: Person;
  /** Missing for robots, too. */
  readonly player?: Player;
  /** Hit points that are left, of 10000. */
  hp: number;
}

/** A ship of today. */
export interface Ship {
  readonly guild: Guild;
  readonly slot: number;
  readonly level: number;
  readonly start: number;
  readonly cargo: number;
  crew: Defender[];
  /** Guards that players have hired. */
  hired: number;
  /** Past and planned events: each one counts from its own time on. */
  readonly events: BayEvent[];
}

/** Players who attack a guild's ship while it is out: the same ones in every run. */
function raidsOn(world: World, guild: Guild, start: number): BayEvent[] {
  const raiders = world.robots.filter((person) => person.guild && person.guild !== guild);
  return [0, 1].map((i) => {
    const { id, name, guild: own } = raiders[(guild.level * 3 + i * 5) % raiders.length]!;
    const more = { areaId: id, snatchFamily: own!.name, snatchName: name };
    return { ...eventOf(i ? SHOT : PLUNDER, more), time: start + (i ? 100 : 45) * MINUTE };
  });
}

const fleetsOf = (world: World) =>
  world.part('bayFleets', (): { today: readonly Ship[]; yesterday: readonly Ship[] } => ({
    today: [],
    yesterday: [],
  }));
function newShip(world: World, guild: Guild, slot: number): Ship {
  const level = 1 + ((guild.level + slot) % LEVELS);
  const start = clock.midnight() + SAILINGS[slot]!;
  const all = world.robots.filter((person) => person.guild === guild);
  // The best people go with the best ships.
  const members = level > 3 ? all.slice(0, CREW) : all.slice(-CREW);
  const cargo = 600 + 300 * level;
  const left = { ...eventOf(2, { value: level, valueOne: cargo }), time: start };
  return {
    guild,
    slot,
    level,
    start,
    cargo,
    crew: [...members.toReversed().map((person) => ({ person, hp: WHOLE })), { hp: WHOLE }],
    hired: 0,
    events: [left, ...raidsOn(world, guild, start)],
  };
}
/** Today's ships. A guild that a player has just founded gets its own at once. */
export function shipsOf(world: World): readonly Ship[] {
  const ships = world.daily('bayShips', (): Ship[] => {
    const fleets = fleetsOf(world);
    const today: Ship[] = [];
    Object.assign(fleets, { today, yesterday: fleets.today });
    return today;
  });
  const founded = guildRecordsOf(world).map(({ guild }) => guild);
  for (const guild of new Set([...world.guilds, ...founded]))
    if (!ships.some((ship) => ship.guild === guild))
      ships.push(...SAILINGS.map((_, slot) => newShip(world, guild, slot)));
  return ships;
}
/** The ships by which the guilds are rewarded after midnight. */
export function yesterdaysShips(world: World): readonly Ship[] {
  shipsOf(world);
  return fleetsOf(world).yesterday;
}

/**
 * Adds a hired guard. The more there are, the stronger the robots whose plunder they beat off. Returns the plunder that
 * fails now.
 */
export function addGuard(ship: Ship): BayEvent | undefined {
  ship.hired++;
  const at = ship.events.findIndex(
    ({ type, time, areaId }) => type === PLUNDER && time > clock.now && areaId % MOST_GUARDS < ship.hired,
  );
  return at < 0 ? undefined : ship.events.splice(at, 1)[0];
}

/** The slot of the ships that are out, -1 while all lie in the harbour. */
export const slotAtSea = (): number =>
  SAILINGS.findIndex((time) => {
    const since = clock.now - clock.midnight() - time;
    return since >= 0 && since < LASTS;
  });

export const hitsOn = ({ events }: Ship): number =>
  Math.min(
    ATTACKS,
    events.filter(({ time, type }) => time <= clock.now && (type === PLUNDER || type === SHOT)).length,
  );
export const cargoOf = (ship: Ship): number => Math.round(ship.cargo * (1 - LOSS * hitsOn(ship)));
/** The ship's events so far, the latest first, with its return once it is back. */
export function pastEvents(ship: Ship): BayEvent[] {
  const past = ship.events.filter(({ time }) => time <= clock.now);
  const end = ship.start + LASTS;
  if (clock.now >= end) {
    const valueTwo = cargoOf(ship);
    const losses = { valueThr: hitsOn(ship), valueOne: ship.cargo - valueTwo, valueTwo };
    past.push({ ...eventOf(5, { value: ship.level, ...losses }), time: end });
  }
  return past.sort((a, b) => b.time - a.time);
}

// ---- who defends a ship ----

/** A player as a defender. He is as strong as he is when he is asked for. */
export const defenderOf = (player: Player): Defender => ({
  player,
  get person() {
    return personOf(player);
  },
  hp: WHOLE,
});
export const isAboard = (player: Player, { crew }: Ship): boolean =>
  crew.some((defender) => defender.player === player);
export function board(player: Player, ship: Ship): void {
  ship.crew.push(defenderOf(player));
}
export function disembark(player: Player, ship: Ship): void {
  ship.crew = ship.crew.filter((defender) => defender.player !== player);
}

export const guardOf = ({ person, hp }: Defender): BayGuard => ({
  status: Number(!hp),
  hpPro: hp,
  monsterId: person ? 0 : GUARD,
  fight: person?.power ?? 0,
  playerName: person?.name ?? '',
  head: person?.head ?? 0,
  headFrame: person?.headFrame ?? 0,
  level: person ? totalLevel(person) : 0,
});
export const fighterOf = ({ person, hp }: Defender): Combatant => {
  const whole = person ? combatantOf(person) : monsterOf(GUARD, 1);
  return { ...whole, hp: Math.max(1, Math.round((whole.hp * hp) / WHOLE)) };
};
export const standing = ({ crew }: Ship): Defender[] => crew.filter(({ hp }) => hp);

/** Settles a plunder: the first defenders have fallen, and the next one is wounded. */
export function wound(ship: Ship, fallen: number, share: number): void {
  const defenders = standing(ship);
  for (const defender of defenders.slice(0, fallen)) defender.hp = 0;
  const next = defenders[fallen];
  if (next) next.hp = Math.max(1, Math.round(next.hp * share));
  // After a successful plunder all defenders are whole again.
  else for (const defender of ship.crew) defender.hp = WHOLE;
}

export const shipRecord = (ship: Ship, more: Partial<BayShip> = {}): BayShip => ({
  familyId: ship.guild.id,
  familyName: ship.guild.name,
  carLevel: ship.level,
  status: 0,
  startTime: ship.start,
  players: ship.crew.map(guardOf),
  guardCount: 0,
  myGuardCount: 0,
  familyPoint: cargoOf(ship),
  hitCount: hitsOn(ship),
  nowNum: ship.crew.length,
  ...more,
});
