/*
 * Runs the guilds' treasure ships for the player: joining a crew, hiring guards, attacking other
 * ships, claiming chests and repairing the treasure ship. Ships are shared by the whole world and
 * come from shipsOf; lasting progress is in stateOf and the day's counters are in todayOf. Clock
 * jobs send the ships out and settle them on return, and newDay pays the ranking, clears the
 * points and turns reservations into places on board. After a change to a ship, showShips or
 * showAttack passes it on to the others who see it.
 */
import { Currency } from '#core/items/currencies';
import { type CostSource, costs } from '#core/items/costs';
import { BayConst, BayItem, BoatReward, type BoatRewardRow, priceAt } from '#module/treasureBay/tables';
import type { BayEvent, BayVoyage, BoatTask } from '#protocol/treasureBay';
import { Play } from '#core/play/playTypes';
import { NO_DIAMONDS } from '../../content/sharedScene.ts';
import { BayNotice, GUARD_NAME } from '../../content/treasureBay.ts';
import type { Player } from '../../Player.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import { hitPointsAfter } from '../../scene/reports.ts';
import type { ServerModule } from '../../Server.ts';
import { payRanks, sendRanks } from './ranks.ts';
import {
  addGuard,
  ATTACKS,
  board,
  cargoOf,
  defenderOf,
  disembark,
  eventOf,
  fighterOf,
  guardOf,
  hitsOn,
  isAboard,
  LASTS,
  pastEvents,
  SAILINGS,
  type Ship,
  shipRecord,
  shipsOf,
  slotAtSea,
  standing,
  wound,
} from './ships.ts';
import { clock, DAY, SECOND } from '../../world/clock.ts';
import type { Guild } from '../../world/Person.ts';
import { personOf } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { award, countOf, grant, spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { mailLeftovers, mailUnclaimed } from '../mail.ts';
import { moneyOf, pay, testSetters } from '../player.ts';

const prices = (id: number) => costs(constant(id));
/**
 * The first row of the table sets the price of all guards.
 */
const guardPrices = [...rowsById('boatGuard').values()][0]!;
const chests = rowsOf('boatReward').filter(({ rewardType }) => rewardType === BoatReward.points);
const stages = rowsOf('boatTask');

const FREE_PLUNDERS = 3;
/**
 * A crew member's part of the cargo that arrives. A ship with 1500 that was hit twice brings 1200,
 * and 240 of these go to each player aboard.
 */
const OWN_SHARE = 0.2;
/**
 * Waiting times before the next new list of ships and the next plunder. The second is halved by a
 * buff.
 */
const WAIT = { refresh: 180 * SECOND, plunder: 30 * SECOND };
/** Points for each defender who falls, for a whole ship, and for a shell that hits. */
const GAIN = { defender: 40, ship: 120, shot: 50 };
const HIT_ODDS = 0.7;
/** Milliseconds of a shell's flight. */
const FLIGHT = 1200;
/** Ships in the player's list. */
const PREY = 5;
/** Events in the player's log. */
const LOGGED = 30;
/** Status of an own ship whose voyage is over: without the player, or with him. */
const OVER = { missed: 3, done: 4 };
/**
 * Where a player of the late game begins: his points, the number of chests already claimed and the
 * repair target.
 */
const LATE = { points: 1600, claimed: 1, target: 2 };

/**
 * What outlasts the day. Counters that start again daily are in todayOf.
 */
interface State {
  events: BayEvent[];
  /** The slot of the ship that the player has reserved for tomorrow; -1 for none. */
  reserved: number;
  /** What he has paid for each guard of that ship. */
  reservedGuards: string[];
  /**
   * Progress of the repair, sent to the client as it is. repairStart is a flag, and recordTime is
   * the moment when the repair is done.
   */
  task: BoatTask;
  hasSeason: boolean;
  /** A voyage that has ended while the player was offline. */
  missed?: BayVoyage | undefined;
}
const stateOf = (player: Player): State =>
  player.part('treasureBay', (isLateGame) => {
    // The first player to get a state also starts the world's clock jobs. Functions called in here
    // must not ask for stateOf, since the state exists only once this callback has returned.
    watchSailings(player.world);
    stock(player, '2361:2,2362:3');
    const [ship] = ownShips(player);
    if (isLateGame && ship) board(player, ship);
    setPoints(player, isLateGame ? LATE.points : 0);
    const first = { curTarget: 1, curStage: 1, taskProgress: 0, allFinish: 0, repairStart: 0, recordTime: 0 };
    const task = isLateGame ? { ...first, curTarget: LATE.target, taskProgress: 99 } : first;
    return { events: [], reserved: -1, reservedGuards: [], task, hasSeason: true };
  });
/** Sets the player's points and his plunders. Each day begins with some free plunders. */
function setPoints(player: Player, points: number, plunders = FREE_PLUNDERS): void {
  // The currency is changed by the difference: from 300 points to a target of 0, this pays -300.
  pay(player, BayItem.ownPoints, points - moneyOf(player, BayItem.ownPoints));
  pay(player, BayItem.plunder, plunders - moneyOf(player, BayItem.plunder));
}
/** The buffs of the repaired ship, by target: another plunder a day, half the wait, more points. */
const Buff = { plunder: 1, wait: 2, points: 3 } as const;
/** A target's buff is earned when its last repair is done, even if the box with the reward is still closed. */
function hasBuff(player: Player, target: number): boolean {
  // Targets are worked through in rising order, so a later current target means that this one is
  // finished. For the current target, it must be at the stage that carries the buff, and the
  // repair time must be over.
  const { task } = stateOf(player);
  if (task.allFinish || task.curTarget > target) return true;
  return task.curTarget === target && !!stageOf(task)?.buffId && isRepaired(task);
}
/**
 * With the buff 240 points become 288.
 */
const withBonus = (player: Player, points: number): number =>
  Math.round(points * (hasBuff(player, Buff.points) ? 1.2 : 1));

const CHEST_MAIL = '藏宝湾积分奖励';
/**
 * For chests, range holds a single number: the points that are needed.
 */
const isReached = (player: Player, { range }: BoatRewardRow): boolean =>
  moneyOf(player, BayItem.ownPoints) >= Number(range);

const todayOf = (player: Player) =>
  player.daily('treasureBay', (isLateGame) => {
    // The guards are kept as the prices paid, one text for each, so that the same amount can be
    // given back. The outer list has one entry for each of the two sailings.
    const today = {
      /** What the player has paid for each guard, by the ship's slot. */
      guards: [[], []] as string[][],
      hired: 0,
      bought: 0,
      refreshed: 0,
      refreshAt: 0,
      plunderAt: 0,
      claimed: new Set<number>(isLateGame ? chests.slice(0, LATE.claimed).map(({ id }) => id) : []),
      prey: [] as number[],
    };
    // The evening's voyage brings its points late, and at midnight they are gone.
    mailLeftovers(player, { title: CHEST_MAIL, take: () => takeChests(player) });
    return today;
  });
/** Claims the chests that the player has reached today, and returns their rewards. */
function takeChests(player: Player): CostSource[] {
  // The chests are marked as claimed before their rewards are returned, so a second call on the
  // same day doesn't give them again. The caller has to hand the rewards out.
  const { claimed } = todayOf(player);
  const left = chests.filter((chest) => !claimed.has(chest.id) && isReached(player, chest));
  for (const { id } of left) claimed.add(id);
  return left.map(({ reward }) => reward);
}

/** Puts a hired guard on a ship. The player reads in his log whom the guards will have beaten off. */
function guard(player: Player, ship: Ship): void {
  // The raid is taken out of the ship's events at once and so never costs cargo. The log entry
  // waits until the raid would have happened, and is built inside the job so that it carries that
  // time.
  const failed = addGuard(ship);
  if (failed) clock.at(failed.time, () => log(player, eventOf(6, { playerName: failed.snatchName })));
}

/**
 * The ships come in the order of their slots, because shipsOf adds them that way. The handlers
 * rely on it when they use a slot as an index. A player without a guild gets an empty list.
 */
const ownShips = (player: Player): readonly Ship[] =>
  shipsOf(player.world).filter(({ guild }) => guild === roleOf(player).guild);
/** The members of a guild who are players, not robots. */
const playersOf = ({ world }: Player, guild: Guild | undefined): Player[] =>
  world.enteredPlayers.filter((one) => guild && roleOf(one).guild === guild);
/**
 * The newest event comes first, and those beyond the thirtieth are dropped.
 */
const log = (player: Player, event: BayEvent): void => {
  const { events } = stateOf(player);
  events.unshift(event);
  events.splice(LOGGED);
};

// ---- what the player sees ----

function sendBay(player: Player): void {
  const { hasSeason, reservedGuards } = stateOf(player);
  const { hired, claimed } = todayOf(player);
  // Without a season, -1 is used as if all ships lay in the harbour.
  const slot = hasSeason ? slotAtSea() : -1;
  const today = clock.midnight();
  // After the second departure at 18:00 the next one is tomorrow's first: 24 + 10 hours after
  // today's midnight.
  const next = SAILINGS.find((time) => today + time > clock.now) ?? DAY + SAILINGS[0]!;
  // The escort's status is 0 in the harbour, otherwise the slot counted from 1. Its time is the
  // return of the ships at sea, or the next departure if none is out.
  player.send(8809, {
    info: {
      grades: [...claimed].map((gradeId) => ({ gradeId, state: 1 })),
      escort: { status: slot + 1, time: today + (slot < 0 ? next : SAILINGS[slot]! + LASTS) },
      season: { status: Number(hasSeason) },
      escortCount: ownShips(player).filter((ship) => !isAboard(player, ship)).length,
      hireCount: hired,
      reHireCount: reservedGuards.length,
    },
    isOpen: Number(slot >= 0),
  });
}
function sendShips(player: Player): void {
  const { guards } = todayOf(player);
  const ships = ownShips(player).map((ship) => {
    const hasJoined = isAboard(player, ship);
    // During the day's voyages a ship shows whether the player has joined. After its return it
    // shows one of the two OVER values instead.
    const isOver = clock.now >= ship.start + LASTS;
    // Guards without a person are left out of the players and given as a number: the one that
    // belongs to the ship, plus those hired.
    return shipRecord(ship, {
      status: isOver ? (hasJoined ? OVER.done : OVER.missed) : Number(hasJoined),
      players: ship.crew.filter(({ person }) => person).map(guardOf),
      guardCount: 1 + ship.hired,
      myGuardCount: guards[ship.slot]!.length,
    });
  });
  player.send(8811, { ships });
}
/** Sends some of the ships at sea, always with that of the player's own guild. */
function sendPrey(player: Player, renew = false): void {
  const today = todayOf(player);
  const slot = stateOf(player).hasSeason ? slotAtSea() : -1;
  const out = shipsOf(player.world).filter((ship) => ship.slot === slot);
  // The choice is kept for the day, so that attacks and updates don't shuffle the list. It stays
  // empty while no ship is out, and is then made at the next call with ships at sea.
  if (renew || !today.prey.length) {
    const others = out.filter(({ guild }) => guild !== roleOf(player).guild);
    // One place is left for the ship of the player's own guild, which is added below.
    const chosen = others.sort(() => Math.random() - 0.5).slice(0, PREY - 1);
    today.prey = chosen.map(({ guild }) => guild.id);
  }
  const seen = out.filter(({ guild }) => guild === roleOf(player).guild || today.prey.includes(guild.id));
  player.send(8814, { ships: seen.map((ship) => shipRecord(ship)) });
}
function sendPersonal(player: Player): void {
  const { bought, refreshAt, refreshed, plunderAt } = todayOf(player);
  player.send(8815, {
    info: {
      arrestBuyCount: bought,
      refreshCdTime: refreshAt,
      refreshcarcount: refreshed,
      arrestCdTime: plunderAt,
    },
  });
}
function sendReservation(player: Player): void {
  const { reserved, reservedGuards } = stateOf(player);
  const members = playersOf(player, roleOf(player).guild);
  const ships = ownShips(player).map((ship) => {
    const isOwn = ship.slot === reserved;
    // A preview of tomorrow's crew: one robot for the first ship and two for the second. Players
    // who are aboard today don't count, because they have to reserve anew.
    const robots = ship.crew.filter((one) => one.person && !one.player).slice(0, 1 + ship.slot);
    const played = members.filter((one) => stateOf(one).reserved === ship.slot);
    // Tomorrow's ship is shown with the data of today's, one day later and with its full cargo, as
    // nobody has hit it yet.
    return shipRecord(ship, {
      status: Number(isOwn),
      startTime: ship.start + DAY,
      players: [...robots, ...played.map(defenderOf)].map(guardOf),
      guardCount: played.reduce((sum, one) => sum + stateOf(one).reservedGuards.length, 0),
      myGuardCount: isOwn ? reservedGuards.length : 0,
      familyPoint: ship.cargo,
      hitCount: 0,
    });
  });
  // The count is 1 while the player can still reserve a place, and 0 once he has one.
  player.send(8817, { ships, count: Number(reserved < 0) });
}
/** Shows the guild's ships to all its members, after somebody has changed them. */
function showShips(player: Player, guild = roleOf(player).guild): void {
  // Each member gets his own view, since the status and the number of own guards differ. Without a
  // guild nobody is found and nothing is sent.
  for (const member of playersOf(player, guild)) {
    sendShips(member);
    sendPrey(member);
    sendReservation(member);
  }
}
function sendAll(player: Player): void {
  sendBay(player);
  sendShips(player);
  sendPrey(player);
  sendPersonal(player);
  sendReservation(player);
}
/** Shows an attacked ship to its guild, and to all others who have it in their lists. */
function showAttack(player: Player, guild: Guild): void {
  showShips(player, guild);
  for (const one of player.world.enteredPlayers) if (todayOf(one).prey.includes(guild.id)) sendPrey(one);
}
const sendTask = (player: Player): void => player.send(8844, { task: stateOf(player).task });

// ---- voyages ----

function voyageOf(player: Player, ship: Ship): BayVoyage {
  // The cargo after all hits so far. Calling this during the voyage gives the state of the moment,
  // and after the return the final one.
  const familyPoint = cargoOf(ship);
  return {
    carLevel: ship.level,
    lessPoint: ship.cargo - familyPoint,
    hitCount: hitsOn(ship),
    snatchCount: pastEvents(ship).filter(({ type }) => type === 4).length,
    familyPoint,
    perPoint: isAboard(player, ship) ? Math.floor(OWN_SHARE * familyPoint) : 0,
    startTime: ship.start,
    endTime: ship.start + LASTS,
    info: pastEvents(ship),
    players: ship.crew.map(guardOf),
  };
}

function watchSailings(world: World): void {
  // The part is made once per world, so the jobs are registered once and not again for each
  // player.
  world.part('baySailings', () => {
    const all = (job: (player: Player) => void): void => world.enteredPlayers.forEach(job);
    for (const [slot, time] of SAILINGS.entries()) {
      clock.daily(time, () => all(sendAll));
      // The ships are settled at the moment of their return, when slotAtSea no longer finds them.
      // That is why the slot is passed along.
      clock.daily(time + LASTS, () => all((player) => endVoyage(player, slot)));
    }
    return {};
  });
}
function endVoyage(player: Player, slot: number): void {
  const ship = ownShips(player).find((one) => one.slot === slot);
  // Points go to players who are aboard. The others just get fresh data.
  if (ship && isAboard(player, ship)) {
    const voyage = voyageOf(player, ship);
    const { level: value } = ship;
    const gains = { valueOne: voyage.perPoint, valueTwo: voyage.familyPoint };
    log(player, eventOf(3, { value, ...gains }));
    // Each player aboard is granted his own share and the guild points for the whole remaining
    // cargo.
    grant(player, [
      { key: BayItem.ownPoints, value: voyage.perPoint },
      { key: BayItem.guildPoints, value: voyage.familyPoint },
    ]);
    // Without a connection the result is kept in the state, and entered shows it at the next
    // login.
    if (player.connection) player.send(8831, { voyage });
    else stateOf(player).missed = voyage;
  }
  sendAll(player);
}

/** The ship of another guild that the player can attack now. */
function preyOf(player: Player, familyId: number): Ship | undefined {
  // With no ship at sea the slot is -1, which no ship has, so nothing is found. A ship that has
  // taken its full number of hits can't be attacked either.
  const slot = slotAtSea();
  const ship = shipsOf(player.world).find((one) => one.slot === slot && one.guild.id === familyId);
  return ship && ship.guild !== roleOf(player).guild && hitsOn(ship) < ATTACKS ? ship : undefined;
}

/** The player's list is out of date: he gets the present one. */
function refuseGone(player: Player): void {
  refuse(player, BayNotice.gone);
  sendPrey(player);
}

function plunder(player: Player, familyId: number): void {
  const today = todayOf(player);
  const ship = preyOf(player, familyId);
  if (!ship) return refuseGone(player);
  if (today.plunderAt > clock.now) return refuse(player, BayNotice.waits);
  // Ordinary plunders are used first, and the item that replaces one only when none are left.
  const ticket = [BayItem.plunder, constantNumber(BayConst.plunderItem)].find((id) => countOf(player, id));
  if (!ticket) return refuse(player, BayNotice.noPlunder);
  // Defenders who fell in earlier plunders are skipped. The list is fixed here, and each of them
  // is one wave of the fight.
  const defenders = standing(ship);
  const { guild, level: value } = ship;
  // Set in send and read in result: the defenders whom the player has faced, and the part of the
  // hit points that the last one has left.
  let met = defenders;
  let left = 1;
  startReport(player, {
    playType: Play.treasureBay,
    cost: { key: ticket, value: 1 },
    waves: defenders.map((defender) => [fighterOf(defender)]),
    // There is one report for each defender fought, so their number tells how far the player came.
    send(reports) {
      met = defenders.slice(0, reports.length);
      const last = reports.at(-1)!;
      const { id, maxHp } = last.defender!.unitInfos![0]!;
      // A share and not an amount, because a ship stores hit points as parts of WHOLE. wound
      // multiplies the defender's remaining points by it.
      left = hitPointsAfter(last).get(id)! / maxHp;
      player.send(1206, { reports });
      // The plunder is settled at once, so that a player who leaves the replay keeps his rewards.
      endReport(player, Play.treasureBay);
    },
    result(win) {
      // In a defeat the last defender met is still standing. Losing to the third one means two
      // fallen and 80 points; beating all four gives 160 + 120 = 280, before the bonus.
      const fallen = win ? met.length : met.length - 1;
      const points = withBonus(player, fallen * GAIN.defender + (win ? GAIN.ship : 0));
      const names = met.map(({ person }) => person?.name ?? GUARD_NAME);
      const rewards = grant(player, { key: BayItem.ownPoints, value: points });
      // After a win there is no next defender, and wound makes the crew whole for the following
      // attacker. After a defeat the last one keeps his wounds.
      wound(ship, fallen, left);
      const { id: areaId, name: snatchName, guild: own } = personOf(player);
      // Only a win becomes an event of the ship, and these events are what hitsOn counts. A beaten
      // attacker costs it no cargo.
      if (win) ship.events.push(eventOf(4, { areaId, snatchName, snatchFamily: own?.name ?? '' }));
      const known = { areaId: guild.id, familyName: guild.name, value };
      log(player, eventOf(win ? 4 : 7, { ...known, valueOne: points, playerName: names.at(-1)! }));
      // 30 seconds, or 15 with the buff. The wait starts after a defeat as well.
      today.plunderAt = clock.now + WAIT.plunder / (hasBuff(player, Buff.wait) ? 2 : 1);
      const info = names.map((name) => ({ familyId: guild.id, familyName: guild.name, name }));
      player.send(8840, { type: Number(win), info, rewards });
      sendPersonal(player);
      showAttack(player, guild);
    },
  });
}

function shoot(player: Player, familyId: number): void {
  const ship = preyOf(player, familyId);
  if (!ship) return refuseGone(player);
  // The target is checked before the payment, so a ship that is gone costs nothing.
  if (!spend(player, prices(BayConst.shotPrice))) return refuse(player, NO_DIAMONDS);
  player.send(8818, { familyId });
  const { guild, level: carLevel } = ship;
  // The result is drawn when the shell is fired, and a hit counts on the ship at once. Others who
  // attack during the flight are thus measured against the right number of hits. The player's
  // points, his log and the display wait for the impact.
  const isHit = Math.random() < HIT_ODDS;
  const { id: areaId, name: snatchName, guild: own } = personOf(player);
  if (isHit) ship.events.push(eventOf(7, { areaId, snatchName, snatchFamily: own?.name ?? '' }));
  clock.after(FLIGHT, () => {
    const value = withBonus(player, GAIN.shot);
    const rewards = isHit ? grant(player, { key: BayItem.ownPoints, value }) : [];
    const known = { areaId: guild.id, familyName: guild.name, value: carLevel, valueOne: value };
    if (isHit) log(player, eventOf(5, known));
    // A miss is shown as well, so that the lists are up to date when the answer arrives.
    showAttack(player, guild);
    player.send(8825, {
      type: Number(isHit),
      carInfo: { familyId, familyName: guild.name, carLevel },
      rewards,
    });
  });
}

// ---- the repair of the treasure ship ----

const stageOf = ({ curTarget, curStage }: BoatTask) =>
  stages.find(({ target, stage }) => target === curTarget && stage === curStage);
/**
 * True from the end of the repair time until workOn collects the reward and clears repairStart.
 */
const isRepaired = ({ repairStart, recordTime }: BoatTask): boolean =>
  !!repairStart && clock.now >= recordTime;

function workOn(player: Player): void {
  const { task } = stateOf(player);
  const row = stageOf(task);
  // A stage whose task isn't done yet gets no answer.
  if (!row || task.allFinish || task.taskProgress < row.condition2) return;
  // The same message serves two steps. The first call starts the repair, and one after the time is
  // over collects the reward and opens the next stage. A call in between only sends the state
  // again.
  if (!task.repairStart) {
    task.repairStart = 1;
    task.recordTime = clock.now + row.time * SECOND;
  } else if (isRepaired(task)) {
    award(player, row.reward);
    // The stages follow each other in the order of the table, across targets too. Behind the last
    // one there is no row, and allFinish becomes 1.
    const next = stages[stages.indexOf(row) + 1];
    const fresh = { taskProgress: 0, repairStart: 0, recordTime: 0, allFinish: Number(!next) };
    // Without a next stage, undefined is passed here, which Object.assign ignores: the target and
    // stage stay at the last ones.
    Object.assign(task, fresh, next && { curTarget: next.target, curStage: next.stage });
  }
  sendTask(player);
}

/** `test/player?account=ann&baySeason=0` */
testSetters['baySeason'] = (player, on) => {
  stateOf(player).hasSeason = !!on;
  sendAll(player);
};

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  const state = stateOf(player);
  sendAll(player);
  sendTask(player);
  // The result of a missed voyage is shown once and then deleted.
  if (state.missed) player.send(8831, { voyage: state.missed });
  delete state.missed;
};

export const hears: ServerModule['hears'] = {
  guildChanged(player) {
    // The player's places were on the ships of his old guild. Guards of ships that haven't left yet are paid back.
    const ships = shipsOf(player.world);
    // The event doesn't tell which guild the player has left, so he is taken off all ships. For
    // ships without him this changes nothing.
    for (const ship of ships) disembark(player, ship);
    const today = todayOf(player);
    // The index of the list is the slot, so guards of the ships that have left are dropped here
    // and not repaid.
    const waiting = today.guards.filter((_, slot) => clock.now < clock.midnight() + SAILINGS[slot]!).flat();
    grant(player, waiting.join());
    // Guards that were reserved yesterday don't count as hired today.
    today.hired = Math.max(0, today.hired - waiting.length);
    // The list is emptied after the repayment, so a second change of guild doesn't pay the same
    // guards again.
    today.guards = [[], []];
    cancelReservation(player);
    if (!roleOf(player).guild) {
      // The question before leaving a guild says that the points are lost. Chests that they have opened aren't.
      mailUnclaimed(player, CHEST_MAIL, takeChests(player));
      // The chests were taken above, because reaching them is measured by the points that are
      // cleared here. The plunders stay.
      setPoints(player, 0, moneyOf(player, BayItem.plunder));
    }
    // Somebody who is now without a guild is not among those whom showShips reaches, so he gets
    // his own update first.
    sendAll(player);
    // Its members see at once that they are free.
    for (const guild of new Set(ships.map((ship) => ship.guild))) showShips(player, guild);
  },
  timeSet(player) {
    // A player who hasn't entered yet gets everything when he does.
    if (player.hasEntered) sendAll(player);
  },
  newDay(player) {
    const state = stateOf(player);
    // This must come before the points are cleared, since the ranking is made from them.
    payRanks(player);
    // The player keeps plunders that he has bought.
    const free = FREE_PLUNDERS + Number(hasBuff(player, Buff.plunder));
    // A player with one plunder left has three again, or four with the buff. One with six keeps
    // six.
    setPoints(player, 0, Math.max(free, moneyOf(player, BayItem.plunder)));
    if (state.reserved >= 0) {
      // The prices paid move to today's list, so a change of guild before departure can pay them
      // back. They don't raise the number hired today.
      todayOf(player).guards[state.reserved] = state.reservedGuards;
      const ship = ownShips(player)[state.reserved]!;
      board(player, ship);
      for (const _ of state.reservedGuards) guard(player, ship);
      // A new list is set and the old one is not emptied, because today's guards now use that same
      // array.
      Object.assign(state, { reserved: -1, reservedGuards: [] });
      showShips(player);
    }
    sendAll(player);
  },
  task(player, deed, times) {
    const { task } = stateOf(player);
    const row = stageOf(task);
    // Deeds count for the module that the current stage asks for, and stop counting once the goal
    // is reached or the repair runs.
    if (row?.moduleId !== deed || task.repairStart || task.allFinish || task.taskProgress >= row.condition2)
      return;
    // The progress may pass the goal if several deeds come at once. The surplus isn't carried over
    // to the next stage.
    task.taskProgress += times;
    sendTask(player);
  },
};

/** Gives the player's reserved place free, and pays back the guards that he has hired for it. */
function cancelReservation(player: Player): void {
  const state = stateOf(player);
  // The guards are paid back before the list is replaced. Called without a reservation, this
  // leaves the state as it was.
  grant(player, state.reservedGuards.join());
  Object.assign(state, { reserved: -1, reservedGuards: [] });
}
/**
 * Payment 1 takes the item, any other value the coins. The returned price is also what gets stored
 * for a refund.
 */
const guardPrice = (payment: number): string => (payment === 1 ? guardPrices.itemCost : guardPrices.coinCost);

export const answers: ServerModule['answers'] = {
  c_8808(player, op, slot) {
    // The client counts slots from 1. A slot that doesn't exist gives undefined and ends in a
    // plain update.
    const ship = ownShips(player)[slot - 1];
    const joins = op === 1;
    // Joining twice, or leaving without having joined, changes nothing.
    if (!ship || isAboard(player, ship) === joins) return sendShips(player);
    if (clock.now >= ship.start) return refuse(player, BayNotice.atSea);
    // The player's guards stay with the ship, in case he joins again.
    if (joins) board(player, ship);
    else disembark(player, ship);
    const playerName = personOf(player).name;
    // A player who leaves takes his joining out of the ship's events, so its log doesn't name
    // people who aren't aboard.
    const joining = ship.events.findIndex((event) => event.type === 1 && event.playerName === playerName);
    if (joins) ship.events.push(eventOf(1, { playerName }));
    else if (joining >= 0) ship.events.splice(joining, 1);
    const times = { startTime: ship.start, endTime: ship.start + LASTS };
    log(player, eventOf(joins ? 1 : 2, { value: ship.level, ...times }));
    sendBay(player);
    showShips(player);
  },
  c_8810(player, slot, payment) {
    const today = todayOf(player);
    const ship = ownShips(player)[slot - 1];
    // Guards can be hired while the ship is at sea, until its return. Places in the crew, by
    // contrast, are fixed at the departure.
    const isThere = !!ship && isAboard(player, ship) && clock.now < ship.start + LASTS;
    const mayHire = isThere && today.hired < constantNumber(BayConst.guards);
    // The payment is tried last, after all other conditions, so a refused request costs nothing.
    if (!mayHire || !spend(player, guardPrice(payment))) return sendShips(player);
    today.hired++;
    today.guards[slot - 1]!.push(guardPrice(payment));
    guard(player, ship);
    sendBay(player);
    showShips(player);
  },
  c_8812(player, id) {
    const { claimed } = todayOf(player);
    const row = chests.find((chest) => chest.id === id);
    // A chest that is unknown, already claimed or not reached yet gets no answer.
    if (!row || claimed.has(id) || !isReached(player, row)) return;
    claimed.add(id);
    award(player, row.reward);
    sendBay(player);
  },
  c_8813(player) {
    const today = todayOf(player);
    // Negative while free refreshes remain, then the position in the list of prices. With three
    // free ones, the fourth refresh gives 3 - 3 = 0, the first price.
    const paid = today.refreshed - constantNumber(BayConst.freeRefreshes);
    if (today.refreshAt > clock.now) return sendPersonal(player);
    // The wait is checked before this, so nobody pays for a refresh that he can't have yet.
    if (paid >= 0 && !spend(player, priceAt(prices(BayConst.refreshPrices), paid)!)) return;
    today.refreshed++;
    today.refreshAt = clock.now + WAIT.refresh;
    sendPersonal(player);
    sendPrey(player, true);
  },
  c_8816(player, count) {
    const today = todayOf(player);
    // The whole request must fit under the daily limit; it isn't cut down to what is left.
    if (count < 1 || today.bought + count > constantNumber(BayConst.plunderLimit))
      return sendPersonal(player);
    const list = prices(BayConst.plunderPrices);
    // Each plunder has its own price by its number of the day. After two bought, three more take
    // the prices at positions 2, 3 and 4, paid together or not at all.
    const all = Array.from({ length: count }, (_, i) => priceAt(list, today.bought + i)!);
    if (!spend(player, all)) return sendPersonal(player);
    today.bought += count;
    grant(player, { key: BayItem.plunder, value: count });
    sendPersonal(player);
  },
  c_8829(player) {
    const today = todayOf(player);
    // Each ten seconds begun cost one unit: 95 seconds left make 10. If the wait is over the
    // number isn't positive, and nothing is charged.
    const units = Math.ceil((today.refreshAt - clock.now) / (10 * SECOND));
    if (
      units > 0 &&
      !spend(player, { key: Currency.diamond, value: units * constantNumber(BayConst.waitPrice) })
    )
      return;
    today.refreshAt = 0;
    sendPersonal(player);
  },
  c_8830(player) {
    // With all ships in the harbour no slot matches, and the client gets null.
    const ship = ownShips(player).find(({ slot }) => slot === slotAtSea());
    player.send(8832, { voyage: ship ? voyageOf(player, ship) : null });
  },
  c_8836(player, op, slot) {
    const state = stateOf(player);
    const { reservedGuards } = state;
    const isOwn = state.reserved === slot - 1;
    // Operation 1 reserves a place if the player has none and the slot exists. 2 cancels his own
    // reservation, and 3 and 4 hire a guard for it, with payment 1 or 2. What doesn't fit changes
    // nothing, but the present state is still sent.
    if (op === 1 && state.reserved < 0 && ownShips(player)[slot - 1]) state.reserved = slot - 1;
    else if (op === 2 && isOwn) cancelReservation(player);
    else if (
      op > 2 &&
      isOwn &&
      reservedGuards.length < constantNumber(BayConst.guards) &&
      spend(player, guardPrice(op - 2))
    )
      reservedGuards.push(guardPrice(op - 2));
    sendBay(player);
    showShips(player);
  },
  c_8838: shoot,
  c_8839: plunder,
  c_8841: sendTask,
  c_8842: workOn,
  c_8843(player) {
    // The events of both ships are joined and sorted again, as each ship's list is sorted just for
    // itself.
    const guild = ownShips(player).flatMap(pastEvents);
    player.send(8846, { guild: guild.sort((a, b) => b.time - a.time), personal: stateOf(player).events });
  },
  c_8845: sendRanks,
};
