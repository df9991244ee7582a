import { Module } from '#core/jumps/modules';
import type {
  FurnitureLog,
  FurnitureRequest,
  HouseInfo,
  HouseItem,
  HousePlayer,
  HouseVisit,
} from '#protocol/house';
import type { Answers } from '#protocol/wire';
import { Play } from '#core/play/playTypes';
import { FIRST_PIECES, HouseNotice, SNACK } from '../content/house.ts';
import type { Player } from '../Player.ts';
import { scenePlayerOf } from '../scene/combatants.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { clock, HOUR, SECOND } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { findPerson, personOf, playerOf } from '../world/people.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { stock } from './bag.ts';
import { refuse } from './chat.ts';
import { friendFacts } from './friend.ts';
import { goddessesOf } from './goddess.ts';
import { roleOf } from './login.ts';
import { postMail } from './mail.ts';
import { attributeSources, enterPlay, playWatchers, sendAttributes, testSetters } from './player.ts';
import { closeModule, hasClaimed, openModule, sendUnlockTasks, unlockCounts } from './unlock.ts';

declare module '../Server.ts' {
  interface News {
    /** The player sees this house now. Other features send what they have there. */
    houseShown(ownerId: number): void;
    /** The player requests only the boss and garden of a house. */
    houseStateWanted(ownerId: number): void;
    /** The player has got furniture or a housekeeper, or has given a piece away. */
    houseChanged(): void;
  }
}

const OWN_GODDESSES = 3;
const rows = rowsById('marriageHome');
const levels = rowsOf('marriageHomeLevel');
const FURNITURE = 1;
/** Robots have a house from this job stage on. */
const FIRST_STAGE = 3;
/** A robot comes into each house that the player visits, and leaves later. */
const [GUEST_COMES, GUEST_GOES] = [8 * SECOND, 60 * SECOND];
const MONEY = '1209:30000,1212:40';

export interface House {
  items: HouseItem[];
  /** The placed furniture, and the housekeeper at work. */
  wears: number[];
  /** The applied level. */
  wrapLevel: number;
  requests: FurnitureRequest[];
  logs: FurnitureLog[];
  unread: number;
  visits: HouseVisit[];
  openFlower: number;
  /** Pieces that the player has given to a robot as his partner. */
  given: number[];
}

/** Furniture has no level. Housekeepers begin at level 1, whose bonus the player sees before he hires them. */
const itemOf = (id: number, level = Number(rows.get(id)?.style !== FURNITURE)): HouseItem => ({
  id,
  level,
  exp: 0,
});

/** The house of the late-game player: furnished, with a housekeeper at work, and with a level that can be applied. */
function lateHouse({ world }: Player): House {
  const owned = [...rows.values()].filter(({ style, styleId }) => style === FURNITURE && styleId < 4);
  const wears = owned.filter(({ styleId, type }) => styleId === 1 + (type % 3)).map(({ id }) => id);
  const visits = [3, 1, 2].map((place, i) => {
    const { id: playerId, name } = world.robots[place]!;
    return { playerId, name, time: clock.now - (i + 1) * 5 * HOUR };
  });
  return {
    items: [...owned.map(({ id }) => itemOf(id)), itemOf(1001, 3), itemOf(1011)],
    wears: [...wears, 1001],
    wrapLevel: 3,
    requests: [],
    logs: [1, 2, 3, 4].map((type) => ({ furnitureId: 200 + type, type, time: clock.now - type * 7 * HOUR })),
    unread: 0,
    visits,
    openFlower: 1,
    given: [],
  };
}

export const houseOf = (player: Player): House =>
  player.part('house', (isLateGame) => {
    if (isLateGame) stock(player, MONEY);
    const empty = {
      items: [],
      wears: [],
      wrapLevel: 0,
      requests: [],
      logs: [],
      unread: 0,
      visits: [],
      openFlower: 0,
      given: [],
    };
    return isLateGame ? lateHouse(player) : empty;
  });

export const decorationOf = (player: Player): number =>
  houseOf(player).items.reduce((sum, { id }) => sum + (rows.get(id)?.decoration ?? 0), 0);
/** The level that the decoration has reached. */
export const houseLevelOf = (player: Player): number =>
  levels.findLast(({ needDecoration }) => decorationOf(player) >= needDecoration)?.id ?? 0;

function sendHouse(player: Player): void {
  const { items, wears, requests, unread, openFlower } = houseOf(player);
  player.send(9102, {
    level: houseLevelOf(player),
    furniture: items,
    wearIds: wears,
    activeLevels: [],
    notReadGiftRecord: unread,
    giftAskRequest: requests,
    openFlower,
  });
}

/** Places a piece instead of the one of its type, or puts a housekeeper to work. */
export function placeInHouse(player: Player, id: number, isPlaced = true): void {
  const house = houseOf(player);
  const row = rows.get(id);
  if (!row || !house.items.some((item) => item.id === id)) return;
  const isOfKind = (other: number): boolean => {
    const { style, type } = rows.get(other)!;
    return style === row.style && type === row.type;
  };
  house.wears = house.wears.filter((other) => !isOfKind(other));
  if (isPlaced) house.wears.push(id);
  player.send(9113, { wearIds: house.wears });
  for (const guest of playersAt(player, roleOf(player).id))
    if (guest !== player) guest.send(9111, { playerId: roleOf(player).id, wears: house.wears });
}

/** Adds a piece or a housekeeper. Returns false if the player has it already. The caller sends the message. */
export function furnish(player: Player, id: number): boolean {
  const { items } = houseOf(player);
  if (!rows.has(id) || items.some((item) => item.id === id)) return false;
  items.push(itemOf(id));
  sendAttributes(player);
  player.tell('houseChanged');
  return true;
}

// ---- all houses ----

export const hasHouse = (player: Player, { id, reinStage }: Person): boolean => {
  const played = playerOf(player.world, id);
  return played ? hasClaimed(played, Module.house) : reinStage >= FIRST_STAGE;
};

/** A robot's furniture. A higher job stage gives finer pieces. */
function furnitureOf({ id, reinStage }: Person): number[] {
  const style = Math.min(5, Math.max(1, reinStage - 1));
  const pieces = [...rows.values()].filter(
    ({ style: kind, styleId, type }) => kind === FURNITURE && styleId === ((type + id) % style) + 1,
  );
  return [...pieces.filter((_, i) => (i + id) % 5).map((row) => row.id), [1001, 1002, 1011, 1012][id % 4]!];
}

/** The pieces of a player or robot. */
export function piecesOf(player: Player, id: number): number[] {
  const [person, played] = [findPerson(player, id), playerOf(player.world, id)];
  if (played) return houseOf(played).items.map((item) => item.id);
  return person ? [...furnitureOf(person), ...houseOf(player).given] : [];
}

function infoOf(player: Player, owner: Person): HouseInfo {
  const { name, head, headFrame, vipCard, reinStage, power } = owner;
  const played = playerOf(player.world, owner.id);
  return {
    name,
    head,
    headFrame,
    vipCard,
    level: totalLevel(owner),
    reinStage,
    power,
    houseLevel: played ? houseOf(played).wrapLevel : reinStage,
    wears: played ? houseOf(played).wears : furnitureOf(owner),
  };
}

/** Features add their part of the data about a house on another server. */
export const crossHouses: ((
  player: Player,
  owner: Person,
) => Partial<Pick<Answers['n_11121'], 'bossInfo' | 'flowerInfo'>>)[] = [];

// ---- visits ----

interface Stay {
  /** Whether the player is on the map of the houses. */
  isInside: boolean;
  /** The owner of the shown house; 0 outside. */
  ownerId: number;
  /** Robots that visit the house. */
  guests: Person[];
}
const stayOf = (player: Player): Stay =>
  player.part('houseStay', () => ({ isInside: false, ownerId: 0, guests: [] }));
/** The owner of the house in which the player is; 0 outside. */
export const shownHouseOf = (player: Player): number => stayOf(player).ownerId;

/** Players who are in a house. */
export const playersAt = ({ world }: Player, ownerId: number): Player[] =>
  [...world.players.values()].filter((player) => player.connection && stayOf(player).ownerId === ownerId);

function peopleAt(player: Player, ownerId: number): HousePlayer[] {
  const people = [...playersAt(player, ownerId).map(personOf), ...stayOf(player).guests];
  return people.map((person) => {
    const { showStand, wingId } = scenePlayerOf(person);
    return { id: person.id, name: person.name, sex: person.sex, showStand, wingId };
  });
}
function tellGuests(player: Player, ownerId: number): void {
  for (const one of playersAt(player, ownerId))
    one.send(9110, { playerId: ownerId, housePlayers: peopleAt(one, ownerId) });
}

/** Changes the robots in the house. The log of the player's own house names each of them once a day. */
function setGuests(player: Player, guests: Person[]): void {
  const stay = stayOf(player);
  stay.guests = guests;
  if (stay.ownerId !== roleOf(player).id) return;
  const { visits } = houseOf(player);
  const cameToday = (id: number): boolean =>
    visits.some(({ playerId, time }) => playerId === id && time >= clock.midnight());
  for (const { id, name } of guests) if (!cameToday(id)) visits.push({ playerId: id, name, time: clock.now });
}

function invite(player: Player, ownerId: number): void {
  const stay = stayOf(player);
  const isThere = (): boolean => stay.ownerId === ownerId;
  const { locals } = player.world;
  const others = locals.filter(({ id, online }) => online && id !== ownerId);
  const first = ownerId % 7;
  setGuests(player, others.slice(first, first + 2));
  const lateGuest = others[first + 2];
  const change = (guests: (now: Person[]) => Person[]) => () => {
    if (!isThere()) return;
    setGuests(player, guests(stay.guests));
    player.send(9110, { playerId: ownerId, housePlayers: peopleAt(player, ownerId) });
  };
  if (!lateGuest) return;
  clock.after(
    GUEST_COMES,
    change((now) => (now.includes(lateGuest) ? now : [...now, lateGuest])),
  );
  clock.after(
    GUEST_GOES,
    change((now) => now.filter((guest) => guest !== lateGuest)),
  );
}

/** Lets robots come into the house in which the player is. */
export function welcome(player: Player, people: readonly Person[]): void {
  const stay = stayOf(player);
  setGuests(player, [...stay.guests.filter((guest) => !people.includes(guest)), ...people]);
  if (stay.ownerId) tellGuests(player, stay.ownerId);
}

function leave(player: Player): void {
  const stay = stayOf(player);
  const { ownerId } = stay;
  Object.assign(stay, { ownerId: 0, guests: [] });
  if (ownerId) tellGuests(player, ownerId);
}

function show(player: Player, ownerId: number): void {
  const owner = findPerson(player, ownerId);
  if (!owner) return refuse(player, HouseNotice.unknown);
  if (!hasHouse(player, owner)) return refuse(player, HouseNotice.closed, owner.name);
  if (owner.server !== player.world.server) return showCross(player, owner);
  const before = stayOf(player).ownerId;
  if (before !== ownerId) {
    leave(player);
    stayOf(player).ownerId = ownerId;
    invite(player, ownerId);
    tellGuests(player, ownerId);
    noteVisit(player, ownerId);
  }
  player.send(9109, { playerId: ownerId, ...infoOf(player, owner), housePlayers: peopleAt(player, ownerId) });
  player.tell('houseShown', ownerId);
}
function noteVisit(player: Player, ownerId: number): void {
  const host = playerOf(player.world, ownerId);
  const { id: playerId, name } = roleOf(player);
  if (host && host !== player) houseOf(host).visits.push({ playerId, name, time: clock.now });
}

function showCross(player: Player, owner: Person): void {
  leave(player);
  stayOf(player).ownerId = owner.id;
  const usual: Pick<Answers['n_11121'], 'bossInfo' | 'flowerInfo'> = {
    bossInfo: { isBossOpen: 0, bossAliveTime: 0, bossHp: 0 },
    flowerInfo: { openFlower: 0, state: 0, recordTime: 0, holderInfo: null },
  };
  for (const facts of crossHouses) Object.assign(usual, facts(player, owner));
  player.send(11121, { playerId: owner.id, houseInfo: infoOf(player, owner), ...usual });
}

playWatchers.push((player, playType) => {
  const isInside = playType === Play.house;
  stayOf(player).isInside = isInside;
  if (!isInside) leave(player);
});

// ---- attributes, and a setter for tests ----

attributeSources.push((player) => {
  const { items, wrapLevel } = houseOf(player);
  const pieces = items.flatMap(({ id, level }) => pairsIn(rows.get(id)?.prop, { FURNITURE_LV: level }));
  return attributesIn([...pieces, ...pairsIn(levels.find(({ id }) => id === wrapLevel)?.prop)]);
});

unlockCounts[OWN_GODDESSES] = (player) => goddessesOf(player).size;

friendFacts.push((player, person) => {
  const isOpenHouse = Number(hasHouse(player, person));
  return { isOpenHouse, houseLevel: isOpenHouse && infoOf(player, person).houseLevel };
});

function openHouse(player: Player): void {
  const house = houseOf(player);
  for (const id of FIRST_PIECES) furnish(player, id);
  house.wears = [...FIRST_PIECES];
  sendHouse(player);
}

/**
 * `test/player?account=ann&house=1` marries a single player and opens his house; 0 closes it, so that he can open it.
 */
testSetters['house'] = (player, isOpen) => {
  if (!roleOf(player).partner) testSetters['marriage']!(player, 2);
  if (isOpen) openModule(player, Module.house);
  else closeModule(player, Module.house);
};

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  player.send(9182, { wrapLevel: houseOf(player).wrapLevel });
  if (hasClaimed(player, Module.house)) sendHouse(player);
};

/** The level that is applied to the house brings tea for the housekeeper every day. */
function sendDailyItems(player: Player): void {
  const { itemNumber = 0 } = levels.find(({ id }) => id === houseOf(player).wrapLevel) ?? {};
  if (!itemNumber || !hasClaimed(player, Module.house)) return;
  const message = '这是小屋装饰度等级带来的每日道具，请查收。';
  postMail(player, { title: '小屋每日道具', message, rewards: [{ key: SNACK, value: itemNumber }] });
}

export const hears: ServerModule['hears'] = {
  left: leave,
  newDay: sendDailyItems,
  // A new house is unlocked with a certain number of goddesses.
  goddessAdded: sendUnlockTasks,
  partnerChanged(player) {
    const house = houseOf(player);
    const { partner } = roleOf(player);
    // Gifts and requests belong to the former partner.
    if (!partner) house.given = [];
    house.requests = house.requests.filter(({ playerId }) => playerId === partner?.id);
    player.send(9117, { giftAskRequest: house.requests });
  },
  moduleClaimed(player, moduleId) {
    if (moduleId === Module.house) openHouse(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_9101(player, ownerId) {
    const owner = findPerson(player, ownerId);
    if (!owner || !hasHouse(player, owner)) return;
    if (!stayOf(player).isInside) enterPlay(player, Play.house);
    if (hasClaimed(player, Module.house)) sendHouse(player);
  },
  c_9103: (player) => player.send(9104, { visits: houseOf(player).visits }),
  c_9106(player) {
    const house = houseOf(player);
    house.unread = 0;
    player.send(9119, {
      notReadGiftRecord: 0,
      level: houseLevelOf(player),
      records: house.logs,
      furnitureIds: [],
    });
  },
  c_9108: show,
  c_9124: (player, partnerId) => player.send(9125, { furnitureIds: piecesOf(player, partnerId) }),
  // Nothing to do: the player leaves when another house is shown or the map changes. If the next house is refused, he
  // stays.
  c_9154() {},
  c_9166: (player, ownerId) => player.tell('houseStateWanted', ownerId),
  c_9183(player) {
    const house = houseOf(player);
    if (house.wrapLevel >= houseLevelOf(player)) return;
    // One level at a time, as the screen shows the power and the privileges of the next one.
    house.wrapLevel++;
    player.send(9184, { wrapLevel: house.wrapLevel });
    sendAttributes(player);
  },
  c_11120: show,
};
