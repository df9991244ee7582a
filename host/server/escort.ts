import { Module } from '#core/jumps/modules';
import { firstCost } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { BEST_QUALITY, type DragonGameRow, EscortCommon, EscortState, RobType } from '#module/escort/tables';
import type { Dart, RobLog } from '#protocol/escort';
import { EscortNotice } from '../content/escort.ts';
import type { Player } from '../Player.ts';
import { startDuel } from './pvp/duels.ts';
import { combatantOf } from '../scene/combatants.ts';
import { equalsOf } from '../scene/opponents.ts';
import { endReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { type Cancel, clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { Tries } from '../world/Tries.ts';
import { award, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { privilegeOf } from './vip/cards.ts';

const dragons = rowsById('dragonGame');
const bestDragon = rowsOf('dragonGame').find(({ quality }) => quality === BEST_QUALITY)!;

/** How often a dragon can be robbed, and how many dragons of others are on the field. */
const [ROBBERIES, FIELD] = [2, 9];
const KEPT = 20;
/** The clocks of server and client may differ by this much. */
const CLOCKS = 3 * SECOND;
/** Hours in which a dragon that sets off brings twice as much. */
const DOUBLE = [
  [12, 14],
  [20, 22],
] as const;
/** The qualities from which a new dragon's quality is drawn. */
const ODDS = [1, 1, 1, 2, 2, 2, 3, 3, 4, 5];
/** The chance that a robot's attack on the player's dragon succeeds. */
const ATTACK_ODDS = 0.6;

/** A dragon under way. */
interface Flight {
  readonly endTime: number;
  readonly isDouble: boolean;
  /** How often it can still be robbed, without the robberies that are being fought. */
  spare: number;
  readonly jobs: Cancel[];
}
/** A flying dragon that the player may rob. */
interface Prey {
  readonly person: Person;
  readonly dartId: number;
  readonly expireTime: number;
  spare: number;
}
interface State {
  dartId: number;
  state: number;
  flight: Flight | undefined;
  /** Whether the last dragon brings double rewards. */
  isDouble: boolean;
  robLogs: RobLog[];
  logs: RobLog[];
  /** Players who have robbed this one, the latest first, with the dragon that they robbed. */
  enemies: { readonly person: Person; readonly dartId: number }[];
  prey: Prey[];
  /** How often the player has asked for other dragons. */
  turn: number;
  /** When the dragons on the player's field come home. */
  homeTimes: number[];
  /** When a dragon was last taken off the field because it had come home. */
  cameHomeAt: number;
}

const stateOf = (player: Player): State =>
  player.part('escort', (isLateGame): State => {
    for (const [from, to] of DOUBLE)
      for (const hour of [from, to]) clock.daily(hour * HOUR, () => player.hasEntered && send(player));
    const state: State = {
      dartId: isLateGame ? 4 : 2,
      state: isLateGame ? EscortState.back : EscortState.waits,
      flight: undefined,
      isDouble: false,
      robLogs: [],
      logs: [],
      enemies: [],
      prey: [],
      turn: 0,
      homeTimes: [],
      cameHomeAt: 0,
    };
    if (!isLateGame) return state;
    const [robber, victim] = equalsOf(player, 2);
    const line = (type: number, minutes: number, name: string, win: number): RobLog => ({
      time: clock.now - minutes * MINUTE,
      dartId: state.dartId,
      type,
      name,
      win,
    });
    const attack = line(RobType.attacked, 12, robber!.name, 0);
    state.robLogs = [attack];
    state.logs = [attack, line(RobType.robbed, 19, victim!.name, 1), line(RobType.start, 21, '', 1)];
    state.enemies = [{ person: robber!, dartId: state.dartId }];
    return state;
  });
const todayOf = (player: Player) => player.daily('escort', () => ({ races: 0, calls: 0 }));
const robberiesOf = (player: Player): Tries =>
  new Tries(player, 'escort', constantNumber(EscortCommon.robberies) + privilegeOf(player, 'DragonMax'));

const isDoubleHour = (): boolean => {
  const hour = (clock.now - clock.midnight()) / HOUR;
  return DOUBLE.some(([from, to]) => hour >= from && hour < to);
};
const fieldOf = ({ flight, isDouble, state }: State): boolean =>
  flight?.isDouble ?? (state === EscortState.back ? isDouble : isDoubleHour());

// ---- what the client knows ----

function leftOf(player: Player) {
  const { races, calls } = todayOf(player);
  const robberies = robberiesOf(player);
  return {
    // The month card may end after the race that it has added.
    raceCount: Math.max(0, constantNumber(EscortCommon.races) + privilegeOf(player, 'DragonMax') - races),
    robberyCount: robberies.left,
    freeCalls: Math.max(0, constantNumber(EscortCommon.freeCalls) - calls),
    buyTimes: robberies.boughtToday,
  };
}
function send(player: Player): void {
  const own = stateOf(player);
  player.send(3101, {
    dartId: own.dartId,
    state: own.state,
    endTime: own.flight?.endTime ?? 0,
    ...leftOf(player),
    isDouble: Number(fieldOf(own)),
  });
}
function sendLogs(player: Player): void {
  const { robLogs, logs, enemies } = stateOf(player);
  player.send(3105, { robLogs, logs, enemy: enemies[0]?.person.name ?? '' });
}
function note(player: Player, type: number, dartId: number, name = '', win = true): RobLog {
  const { logs } = stateOf(player);
  const line = { time: clock.now, dartId, type, name, win: Number(win) };
  logs.unshift(line);
  logs.splice(KEPT);
  return line;
}

// ---- the field ----

/**
 * Dragons of robots who are about as strong as the player. New ones take the places of those that have come home; with
 * `renew`, of all.
 */
function preyOf(player: Player, renew = false): Prey[] {
  const own = stateOf(player);
  if (renew) own.turn++;
  const staying = renew ? [] : own.prey.filter(({ expireTime }) => expireTime > clock.now + CLOCKS);
  const known = new Set(own.prey.map(({ person }) => person));
  const near = equalsOf(player, 2 * FIELD);
  const fresh = [
    ...near.filter((person) => !known.has(person)),
    ...near.filter((person) => known.has(person)),
  ].filter((person) => staying.every((prey) => prey.person !== person));
  own.prey = Array.from({ length: FIELD }, (_, i) => {
    const before = own.prey[i];
    if (before && staying.includes(before)) return before;
    const dartId = 1 + ((i * 2 + own.turn) % 5);
    const expireTime = clock.now + (4 + 3 * i) * MINUTE;
    return { person: fresh.shift()!, dartId, expireTime, spare: 1 + (i % 2) };
  });
  return own.prey;
}
const dartOf = ({ person, dartId, spare, expireTime }: Prey): Dart => ({
  playerId: person.id,
  playerName: person.name,
  familyName: person.guild?.name ?? '',
  dartId,
  spareRobCount: spare,
  expireTime,
  fight: person.power,
});
/** Players whose dragons are flying. These are listed before those of robots. */
function flyingPlayers({ world }: Player): Player[] {
  return world.enteredPlayers.filter((one) => stateOf(one).flight);
}
/** A flying player's dragon as others see it. */
function preyWith(player: Player): Prey {
  const { flight, dartId } = stateOf(player);
  return { person: personOf(player), dartId, spare: flight!.spare, expireTime: flight!.endTime };
}
function sendField(player: Player, renew = false): void {
  const played = flyingPlayers(player)
    .sort((a, b) => Number(b === player) - Number(a === player))
    .map(preyWith);
  const darts = [...played, ...preyOf(player, renew)].slice(0, FIELD + 1).map(dartOf);
  const own = stateOf(player);
  if (hasHomecoming(own)) own.cameHomeAt = clock.now;
  own.homeTimes = darts.map(({ expireTime }) => expireTime);
  player.send(3103, { darts });
}
const hasHomecoming = ({ homeTimes }: State): boolean => homeTimes.some((time) => time <= clock.now + CLOCKS);
/**
 * The client also asks when a dragon on its field has come home. Then the others stay: the player may be choosing one
 * of them.
 */
function wantsOthers(player: Player): boolean {
  const own = stateOf(player);
  return !hasHomecoming(own) && clock.now > own.cameHomeAt + CLOCKS;
}

// ---- the player's own dragon ----

function land(player: Player): void {
  const own = stateOf(player);
  const { flight } = own;
  if (!flight) return;
  for (const cancel of flight.jobs) cancel();
  Object.assign(own, { flight: undefined, state: EscortState.back, isDouble: flight.isDouble });
  send(player);
  sendField(player);
}
function sendOff(player: Player): void {
  const own = stateOf(player);
  const lasts = constantNumber(EscortCommon.lasts) * MINUTE;
  const isDouble = isDoubleHour();
  todayOf(player).races++;
  const jobs = [clock.after(lasts, () => land(player))];
  for (const [i, part] of [0.3, 0.7].entries())
    jobs.push(clock.after(lasts * part, () => attackedByRobot(player, equalsOf(player, 4)[i * 2 + 1]!)));
  own.flight = { endTime: clock.now + lasts, isDouble, spare: ROBBERIES, jobs };
  own.state = EscortState.flies;
  own.robLogs = [];
  note(player, RobType.start, own.dartId);
  countTask(player, Module.escort);
  send(player);
  sendLogs(player);
  sendField(player);
}

/** A robot attacks the player's dragon. */
function attackedByRobot(player: Player, robot: Person): void {
  const { flight } = stateOf(player);
  if (!flight?.spare) return;
  const succeeds = Math.random() < ATTACK_ODDS;
  flight.spare -= Number(succeeds);
  attacked(player, robot, succeeds);
}
function attacked(player: Player, robber: Person, succeeds: boolean): void {
  const own = stateOf(player);
  const line = note(player, RobType.attacked, own.dartId, robber.name, !succeeds);
  if (succeeds) {
    own.robLogs.push(line);
    own.enemies.unshift({ person: robber, dartId: own.dartId });
  }
  sendLogs(player);
}

function newDragon(player: Player, row: DragonGameRow): void {
  stateOf(player).dartId = row.id;
  send(player);
}
function randomDragon(player: Player): DragonGameRow {
  const quality = ODDS[Math.floor(Math.random() * ODDS.length)]!;
  const others = rowsOf('dragonGame').filter(({ id }) => id !== stateOf(player).dartId);
  return others.find((row) => row.quality >= quality) ?? others.at(-1)!;
}

// ---- robberies ----

function duel(
  player: Player,
  rival: Person,
  loot: string | DragonGameRow['lootReward'],
  ended: (win: boolean) => void,
): boolean {
  const play = { playType: Play.escortRobbery, waves: [[combatantOf(rival)]], rewards: loot, settles: true };
  return startDuel(player, play, (win, bonus, skip) => {
    ended(win);
    player.send(3111, { win: Number(win), skip, name: rival.name, bonus });
    send(player);
    sendLogs(player);
    sendField(player);
  });
}
function rob(player: Player, playerId: number): void {
  if (playerId === roleOf(player).id) return;
  if (!robberiesOf(player).left) return refuse(player, EscortNotice.noRobbery);
  const victim = flyingPlayers(player).find((one) => roleOf(one).id === playerId);
  const prey = victim ? preyWith(victim) : stateOf(player).prey.find(({ person }) => person.id === playerId);
  if (!prey?.spare || prey.expireTime < clock.now) {
    refuse(player, EscortNotice.gone);
    return sendField(player);
  }
  const { person, dartId } = prey;
  const flight = victim && stateOf(victim).flight;
  const robbed = flight ?? prey;
  // Until the fight is over, nobody else can have this robbery.
  robbed.spare--;
  const hasBegun = duel(player, person, dragons.get(dartId)!.lootReward, (win) => {
    note(player, RobType.robbed, dartId, person.name, win);
    robbed.spare += Number(!win);
    // The dragon may have come home during the fight, and another one may be flying.
    if (victim && stateOf(victim).flight === flight) attacked(victim, personOf(player), win);
  });
  if (hasBegun) robberiesOf(player).use();
  else robbed.spare++;
}

function sendAll(player: Player): void {
  send(player);
  sendLogs(player);
  sendField(player);
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = { newDay: send, cardsChanged: send };

export const answers: ServerModule['answers'] = {
  c_3100: (player) => sendField(player, wantsOthers(player)),
  c_3102(player) {
    const canFly = stateOf(player).state === EscortState.waits && leftOf(player).raceCount > 0;
    if (canFly) sendOff(player);
    else send(player);
  },
  c_3104(player) {
    const { state, dartId } = stateOf(player);
    // The best one may have been bought a moment ago.
    const mayCall = state === EscortState.waits && dartId !== bestDragon.id;
    const isFree = leftOf(player).freeCalls > 0;
    if (!mayCall || (!isFree && !spend(player, constant(EscortCommon.call)))) return send(player);
    if (isFree) todayOf(player).calls++;
    newDragon(player, randomDragon(player));
  },
  c_3106(player) {
    const { state, dartId } = stateOf(player);
    if (
      state !== EscortState.waits ||
      dartId === bestDragon.id ||
      !spend(player, constant(EscortCommon.best))
    )
      return send(player);
    newDragon(player, bestDragon);
  },
  c_3108(player) {
    const { flight } = stateOf(player);
    const { key, value } = firstCost(constant(EscortCommon.minute))!;
    const minutes = Math.ceil(((flight?.endTime ?? 0) - clock.now) / MINUTE);
    if (flight && spend(player, { key, value: value * minutes })) land(player);
    else send(player);
  },
  c_3110: rob,
  c_3112(player, double) {
    const own = stateOf(player);
    if (own.state !== EscortState.back) return send(player);
    if (double && !spend(player, constant(EscortCommon.double))) return send(player);
    const { reward, lootReward } = dragons.get(own.dartId)!;
    const times = (own.isDouble ? 2 : 1) * (double ? 2 : 1);
    const left = reward.map(({ key, value }) => {
      const loot = lootReward.find((pair) => pair.key === key)?.value ?? 0;
      return { key, value: times * Math.max(0, value - loot * own.robLogs.length) };
    });
    award(player, left);
    Object.assign(own, { state: EscortState.waits, robLogs: [], isDouble: false });
    newDragon(player, randomDragon(player));
    sendLogs(player);
  },
  c_3114(player) {
    const most = Number(rowsById('vip').get(roleOf(player).vipLv)?.buyTimes ?? 0);
    const robberies = robberiesOf(player);
    if (robberies.boughtToday < most && spend(player, constant(EscortCommon.robbery))) robberies.buy();
    send(player);
  },
  c_3116: (player, reportId) => endReport(player, Play.escortRobbery, reportId),
  c_3118(player) {
    const { enemies } = stateOf(player);
    const [enemy] = enemies;
    if (!enemy) return sendLogs(player);
    const { person, dartId } = enemy;
    duel(player, person, dragons.get(dartId)!.lootReward, (win) => {
      note(player, RobType.robbed, dartId, person.name, win);
      if (win) enemies.splice(enemies.indexOf(enemy), 1);
    });
  },
};
