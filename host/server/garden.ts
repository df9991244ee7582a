import { Module } from '#core/jumps/modules';
import type { GardenInfo, GardenLog, Picking } from '#protocol/garden';
import { Play } from '#core/play/playTypes';
import { PickState, PickWay, ROBBERY_SHOWS } from '#module/garden/tables';
import { GardenNotice } from '../content/garden.ts';
import type { Player } from '../Player.ts';
import type { Combatant } from '../scene/combatants.ts';
import { goddessFighter } from '../scene/opponents.ts';
import { startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { findPerson, personOf, playerOf } from '../world/people.ts';
import { constantNumber, rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import type { World } from '../world/World.ts';
import { grant } from './bag.ts';
import { refuse } from './chat.ts';
import { friendFacts } from './friend.ts';
import { busySources, errandSources, goddessesOf } from './goddess.ts';
import { isTravelling } from './goddessTravel.ts';
import { crossHouses, hasHouse, houseOf, playersAt, shownHouseOf } from './house.ts';
import { roleOf } from './login.ts';
import { postMail } from './mail.ts';

const flowers = rowsById('marriageFlower');
const MAX_PICKERS = 3;
/** How long a bed is empty, how long a flower stands there, and how long it takes to pick it. */
const TIMES = { empty: 25 * SECOND, flower: 4 * MINUTE, picking: 50 * SECOND };
/** Once a day a robot takes a flower from the player, this long after he has begun to pick it. */
const ROBBER_DELAY = 20 * SECOND;
const MAX_LOGS = 30;

interface Garden {
  state: number;
  until: number;
  holder: { readonly person: Person; readonly gods: readonly number[] } | null;
  /** The change of the bed for which a job waits; 0 for none. */
  awaited: number;
}
interface State {
  logs: GardenLog[];
  pickings: Picking[];
}

// ---- the player's records ----

function lateState(player: Player): State {
  const { locals } = player.world;
  const { id, name } = roleOf(player);
  const [friend, robber] = [locals[1]!, locals[4]!];
  const logs = [1, 2, 3].map((type): GardenLog => {
    const [owner, other] = [locals[type * 2]!, locals[type * 2 + 1]!];
    const attackName = type === PickState.robbed ? other.name : '';
    const time = clock.now - type * 6 * HOUR;
    return { type, ownerId: owner.id, ownerName: owner.name, attackName, time, isHide: 0 };
  });
  const none = { attackId: 0, attackName: '', recordTime: 0, gods: [] };
  const pickings: Picking[] = [
    {
      ...none,
      type: PickState.finished,
      time: clock.now - HOUR,
      ownerId: friend.id,
      ownerName: friend.name,
      flowerType: 3,
      gods: [4, 5],
    },
    {
      ...none,
      type: PickState.robbed,
      time: clock.now - 5 * MINUTE,
      ownerId: id,
      ownerName: name,
      flowerType: 1,
      attackId: robber.id,
      attackName: robber.name,
    },
  ];
  return { logs, pickings };
}
const stateOf = (player: Player): State =>
  player.part('garden', (isLateGame) => (isLateGame ? lateState(player) : { logs: [], pickings: [] }));
/**
 * `reapTimes` counts a flower from the moment when its picking begins, so that no more are picked than can be claimed.
 */
const todayOf = (player: Player) => player.daily('gardenToday', () => ({ reapTimes: 0, wasRobbed: false }));
const sendToday = (player: Player): void => player.send(11108, { reapTimes: todayOf(player).reapTimes });

const busyOf = (player: Player): number[] =>
  stateOf(player).pickings.flatMap(({ type, gods }) => (type === PickState.underWay ? gods : []));

busySources.push(busyOf);
errandSources.push(busyOf);

function sendRecords(player: Player): void {
  const state = stateOf(player);
  // After each login, the client shows a tip for the robberies in the list. Old ones would come up again and again.
  const since = clock.now - constantNumber(ROBBERY_SHOWS) * SECOND;
  state.pickings = state.pickings.filter(({ type, time }) => type !== PickState.robbed || time > since);
  player.send(11107, { logs: state.pickings });
  player.send(11104, { gods: busyOf(player) });
}
function note(player: Player, type: number, owner: Pick<Person, 'id' | 'name'>, attackName = ''): void {
  const { logs } = stateOf(player);
  logs.push({ type, ownerId: owner.id, ownerName: owner.name, attackName, time: clock.now, isHide: 0 });
  logs.splice(0, logs.length - MAX_LOGS);
}
const harvestsOf = (player: Player): number =>
  rowsById('marriageHomeLevel').get(houseOf(player).wrapLevel)?.rewardNumber ?? 0;

// ---- gardens ----

/** The first state of a garden. In turn, gardens are empty, have a flower that a robot picks, or a free one. */
function firstGarden(player: Player, ownerId: number): Garden {
  const { locals } = player.world;
  const kind = playerOf(player.world, ownerId) ? 2 : ownerId % 3;
  const person = locals.filter(({ id }) => id !== ownerId)[ownerId % 7]!;
  const holder = kind === 1 ? { person, gods: person.team.slice(0, MAX_PICKERS) } : null;
  const until = clock.now + (kind ? TIMES.flower : TIMES.empty);
  return { state: kind ? 1 + (ownerId % flowers.size) : 0, until, holder, awaited: 0 };
}
function gardenOf(player: Player, ownerId: number): Garden {
  const gardens = player.world.part('gardens', () => new Map<number, Garden>());
  let garden = gardens.get(ownerId);
  if (!garden) gardens.set(ownerId, (garden = firstGarden(player, ownerId)));
  if (garden.until <= clock.now) goOn(player, ownerId, garden);
  return garden;
}

/** Changes a garden whose time is over: a picked or withered flower leaves an empty bed, and there a new one grows. */
function goOn({ world }: Player, ownerId: number, garden: Garden): void {
  const { holder, state } = garden;
  const picker = holder && playerOf(world, holder.person.id);
  if (picker) {
    const record = pickingAt(picker, ownerId);
    if (record) record.type = PickState.finished;
    sendRecords(picker);
  }
  if (holder) payOwner(world, ownerId, holder.person, state);
  garden.holder = null;
  garden.state = state ? 0 : 1 + Math.floor(Math.random() * flowers.size);
  garden.until = clock.now + (state ? TIMES.empty : TIMES.flower);
}
/** Mails the owner's share of a flower that another has picked. If he picks it himself, it comes with the rest. */
function payOwner(world: World, ownerId: number, picker: Person, flower: number): void {
  const owner = playerOf(world, ownerId);
  const rewards = flowers.get(flower)?.reward2 ?? [];
  if (!owner || picker.id === ownerId || !rewards.length) return;
  const message = `${picker.name}采走了您花园中的鲜花，这是主人奖励。`;
  postMail(owner, { title: '花园主人奖励', message, rewards });
}
const pickingAt = (player: Player, ownerId: number): Picking | undefined =>
  stateOf(player).pickings.find((one) => one.type === PickState.underWay && one.ownerId === ownerId);

function infoOf(player: Player, ownerId: number): GardenInfo {
  const { state, until, holder } = gardenOf(player, ownerId);
  const played = playerOf(player.world, ownerId);
  const openFlower = played ? houseOf(played).openFlower : 1;
  if (!holder) return { openFlower, state, recordTime: until, holderInfo: null };
  const { id: playerId, name, power, head, headFrame } = holder.person;
  const looks = { playerId, name, level: totalLevel(holder.person), power, head, headFrame };
  return { openFlower, state, recordTime: until, holderInfo: { ...looks, gods: [...holder.gods] } };
}

function sendGarden(player: Player, ownerId: number): void {
  const owner = findPerson(player, ownerId);
  if (!owner || !hasHouse(player, owner)) return;
  const flowerInfo = infoOf(player, ownerId);
  if (owner.server === player.world.server) player.send(11100, { ownerId, flowerInfo });
  else player.send(11122, { flowerInfo });
  follow(player, ownerId);
}
/** Sends the garden to all players in the house. */
function sendToGuests(player: Player, ownerId: number): void {
  for (const guest of playersAt(player, ownerId)) sendGarden(guest, ownerId);
}
/** Tells an owner who is elsewhere that his flower is gone or being picked: then the tip about it goes. */
function tellOwner(player: Player, ownerId: number): void {
  const owner = playerOf(player.world, ownerId);
  if (owner && shownHouseOf(owner) !== ownerId)
    owner.send(11100, { ownerId, flowerInfo: infoOf(owner, ownerId) });
}
/**
 * Sends each change of the garden. A robot's garden is only followed as long as a player is in the house or picks the
 * flower. The owner may be offline for a while, and hears of the next flower when he is back.
 */
function follow(player: Player, ownerId: number): void {
  const garden = gardenOf(player, ownerId);
  const { until } = garden;
  if (garden.awaited === until) return;
  garden.awaited = until;
  clock.at(until, () => {
    // The flower is being picked by now. The end of that has a job of its own.
    if (garden.awaited !== until) return;
    garden.awaited = 0;
    const isHeld = garden.holder && playerOf(player.world, garden.holder.person.id);
    const { state } = gardenOf(player, ownerId);
    const host = playerOf(player.world, ownerId);
    // The owner hears of a new flower wherever he is.
    if (host && state && !shownHouseOf(host)) sendGarden(host, ownerId);
    else if (!state) tellOwner(player, ownerId);
    if (playersAt(player, ownerId).length) sendToGuests(player, ownerId);
    else if (isHeld || host) follow(player, ownerId);
  });
}

// ---- pickings and raids ----

function take(player: Player, owner: Person, gods: readonly number[]): void {
  const garden = gardenOf(player, owner.id);
  if (garden.holder) lose(player, owner, personOf(player));
  const now = clock.now;
  garden.holder = { person: personOf(player), gods };
  garden.until = now + TIMES.picking;
  const { id: ownerId, name: ownerName } = owner;
  stateOf(player).pickings.push({
    type: PickState.underWay,
    time: now,
    ownerId,
    ownerName,
    attackId: 0,
    attackName: '',
    flowerType: garden.state,
    recordTime: garden.until,
    gods: [...gods],
  });
  todayOf(player).reapTimes++;
  sendToday(player);
  note(player, PickState.underWay, owner);
  countTask(player, Module.garden);
  sendRecords(player);
  sendToGuests(player, ownerId);
  tellOwner(player, ownerId);
  follow(player, ownerId);
  awaitRobber(player, owner);
}
/** Tells the former owner of a flower that he has lost it. */
function lose(player: Player, owner: Person, robber: Person): void {
  const { holder } = gardenOf(player, owner.id);
  const loser = holder && playerOf(player.world, holder.person.id);
  const record = loser && pickingAt(loser, owner.id);
  if (!record) return;
  // A flower that is lost doesn't count, so the player can pick another one instead.
  if (record.time >= clock.midnight()) todayOf(loser).reapTimes--;
  sendToday(loser);
  const { id: attackId, name: attackName } = robber;
  Object.assign(record, { type: PickState.robbed, time: clock.now, attackId, attackName, gods: [] });
  note(loser, PickState.robbed, owner, attackName);
  sendRecords(loser);
}
function awaitRobber(player: Player, owner: Person): void {
  const today = todayOf(player);
  if (today.wasRobbed) return;
  clock.after(ROBBER_DELAY, () => {
    const garden = gardenOf(player, owner.id);
    const robber = player.world.locals.find(({ id, online }) => online && id !== owner.id);
    if (today.wasRobbed || !robber || garden.holder?.person.id !== roleOf(player).id) return;
    today.wasRobbed = true;
    lose(player, owner, robber);
    garden.holder = { person: robber, gods: robber.team.slice(0, MAX_PICKERS) };
    sendToGuests(player, owner.id);
  });
}

/** The defenders. Goddesses of a robot are about as strong as the attackers. */
function defendersOf(
  player: Player,
  { person, gods }: NonNullable<Garden['holder']>,
  power: number,
): Combatant[] {
  const played = playerOf(player.world, person.id);
  const factor = 0.5 + (person.id % 4) * 0.2;
  return gods.map((id) =>
    goddessFighter(id, (played && goddessesOf(played).get(id)?.info?.power) ?? power * factor),
  );
}
function raid(player: Player, owner: Person, gods: readonly number[]): void {
  const holder = gardenOf(player, owner.id).holder!;
  const powers = gods.map((id) => goddessesOf(player).get(id)!.info!.power);
  const mean = powers.reduce((sum, power) => sum + power, 0) / powers.length;
  const [me, other] = [personOf(player), holder.person];
  startReport(player, {
    playType: Play.garden,
    attackers: gods.map((id, i) => goddessFighter(id, powers[i]!)),
    waves: [defendersOf(player, holder, mean)],
    send(reports) {
      const win = reports.at(-1)!.battleResult === 0;
      player.send(11103, {
        ownerId: owner.id,
        win: Number(win),
        isCross: Number(owner.server !== player.world.server),
        attackId: me.id,
        defendId: other.id,
        attackName: me.name,
        defendName: other.name,
        heads: [other.head, me.head],
        headFrames: [other.headFrame, me.headFrame],
      });
      // The result counts at once, even if the player doesn't watch the fight to its end.
      if (win) take(player, owner, gods);
      player.send(1206, { reports });
    },
  });
}

function pick(player: Player, way: number, ownerId: number, wanted: readonly number[]): void {
  const owner = findPerson(player, ownerId);
  if (!owner || shownHouseOf(player) !== ownerId) return;
  const { state, holder } = gardenOf(player, ownerId);
  const busy = [...busyOf(player), ...personOf(player).team];
  const isFree = (id: number): boolean => !busy.includes(id) && !isTravelling(player, id);
  const gods = [...new Set(wanted)].filter((id) => goddessesOf(player).has(id) && isFree(id));
  if (!gods.length || gods.length > MAX_PICKERS) return;
  if (todayOf(player).reapTimes >= harvestsOf(player)) return refuse(player, GardenNotice.noneLeft);
  if (!state || (way === PickWay.raid && !holder)) return refuse(player, GardenNotice.gone);
  if (way === PickWay.raid && holder!.person.id !== roleOf(player).id) return raid(player, owner, gods);
  if (holder) return refuse(player, GardenNotice.taken);
  take(player, owner, gods);
  player.send(11102, { ownerId });
}

// ---- data for friends and other servers ----

friendFacts.push((player, person) => {
  if (!hasHouse(player, person)) return { houseFlowerStatus: 1 };
  const { openFlower, state } = infoOf(player, person.id);
  return { houseFlowerStatus: openFlower ? (state ? 3 : 2) : 1 };
});
crossHouses.push((player, owner) => {
  follow(player, owner.id);
  return { flowerInfo: infoOf(player, owner.id) };
});

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  sendToday(player);
  sendRecords(player);
};
export const hears: ServerModule['hears'] = {
  newDay: sendToday,
  houseShown: sendGarden,
  houseStateWanted: sendGarden,
};

export const answers: ServerModule['answers'] = {
  c_9178(player) {
    houseOf(player).openFlower = 1;
    sendGarden(player, roleOf(player).id);
  },
  c_11101: pick,
  c_11124: pick,
  c_11105: (player) => player.send(11106, { logs: stateOf(player).logs }),
  c_11109(player, ownerId, time) {
    const state = stateOf(player);
    const record = state.pickings.find(
      (one) => one.type === PickState.finished && one.ownerId === ownerId && one.time === time,
    );
    if (!record) return;
    state.pickings = state.pickings.filter((one) => one !== record);
    const { reward1, reward2 } = flowers.get(record.flowerType)!;
    const isOwn = ownerId === roleOf(player).id;
    const bonus = grant(player, isOwn ? [...reward1, ...reward2] : reward1);
    note(player, PickState.finished, { id: ownerId, name: record.ownerName });
    player.send(11110, { bonus });
    sendRecords(player);
  },
  c_11123: sendGarden,
};
