import { Module } from '#core/jumps/modules';
import type { FriendInfo, PrivateLine } from '#protocol/friend';
import { Refusal } from '../content/friend.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { clock, HOUR, MINUTE } from '../world/clock.ts';
import { everyone, findPerson, personOf, playerOf } from '../world/people.ts';
import { constantNumber } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { typed } from '../world/typed.ts';
import { hasBlocked, isSayable, oneLine, refuse, replyTo } from './chat.ts';
import { roleOf } from './login.ts';

const MAX_FRIENDS = constantNumber(8700);
const RECOMMENDED = 5;
const STORED_LINES = 200;
/** The level at which friends unlock. */
const FIRST_LEVEL = 16;
/** How long it takes until a stranger writes to a new player. */
const STRANGER_WAIT = 5 * MINUTE;
const GREETING = '你好呀，看你战力不错，一起组队打首领吗？#1#';
/** The robots that are a player's friends at first, by their index in the world's list. */
const FIRST_FRIENDS = { new: [], stocked: [1, 2, 8], late: [0, 1, 2, 3, 5, 8, 11, 19] };
/** The index of the robot that writes to a new player. */
const STRANGER = 20;

interface State {
  ids: number[];
  lines: PrivateLine[];
  unread: boolean;
  /** How many recommendations the player has got. Each brings other players. */
  round: number;
  /** The ids of the players whom the last recommendation has named. */
  recommended: number[];
}

function lineWith(
  other: Person,
  sendId: number,
  receiveId: number,
  msg: string,
  time = clock.now,
): PrivateLine {
  const { name, head, headFrame, vipLv: vip, vipCard } = other;
  return { sendId, receiveId, msg: oneLine(msg), time, name, head, headFrame, vip, vipCard };
}

function lateGameLines(player: Player): PrivateLine[] {
  const { id } = roleOf(player);
  const { robots } = player.world;
  const talk: [who: number, isOwn: boolean, msg: string][] = [
    [STRANGER, false, GREETING],
    [2, false, typed('<b>大佬</b>，明天的公会战你来吗？')],
    [1, false, '在吗？今晚八点的公会首领还差一个输出，你要是有空就一起来吧，奖励很丰厚的！'],
    [1, true, '好，我准时到#8#'],
    [1, false, '太好了，等你！'],
  ];
  return talk.map(([who, isOwn, msg], i) => {
    const other = robots[who]!;
    return lineWith(other, isOwn ? id : other.id, isOwn ? other.id : id, msg, clock.now - HOUR + i * MINUTE);
  });
}

const stateOf = (player: Player): State =>
  player.part('friend', (isLateGame) => {
    if (!isLateGame) awaitStranger(player);
    const ids = FIRST_FRIENDS[player.profile].map((place) => player.world.robots[place]!.id);
    return {
      ids,
      lines: isLateGame ? lateGameLines(player) : [],
      unread: isLateGame,
      round: 0,
      recommended: [],
    };
  });

function awaitStranger(player: Player): void {
  clock.after(STRANGER_WAIT, () => {
    if (roleOf(player).level < FIRST_LEVEL) awaitStranger(player);
    else receive(player, player.world.robots[STRANGER]!, GREETING);
  });
}

/** Facts that marriage and house add to the details of a person, for the player who looks at him. */
export const friendFacts: ((player: Player, person: Person) => Partial<FriendInfo>)[] = [];

function infoOf(player: Player, person: Person): FriendInfo {
  const { id, name, head, headFrame, reinStage, power, vipLv, vipCard, online, server, guild } = person;
  const hasHouse = reinStage > 2;
  const info: FriendInfo = {
    id,
    name,
    head,
    headFrame,
    level: totalLevel(person),
    power,
    vip: vipLv,
    vipCard,
    mate: Number(roleOf(player).partner?.id === id),
    offlineTime: online ? 0 : 3600,
    isCross: Number(server !== player.world.server),
    isOpenHouse: Number(hasHouse),
    isOpenHouseBoss: Number(hasHouse),
    houseBossHp: hasHouse && id % 2 ? 100_000 : 0,
    houseFlowerStatus: hasHouse ? 2 + (id % 2) : 1,
    houseLevel: hasHouse ? reinStage : 0,
    familyName: guild?.name ?? '',
    blueDiamondInfo: null,
  };
  for (const facts of friendFacts) Object.assign(info, facts(player, person));
  return info;
}
const infosOf = (player: Player, people: readonly Person[]): FriendInfo[] =>
  people.map((person) => infoOf(player, person));

export const friendsOf = (player: Player): Person[] =>
  everyone(player, true).filter(({ id }) => stateOf(player).ids.includes(id));

const othersOf = (player: Player, cross: boolean): Person[] =>
  everyone(player, cross).filter(({ id }) => id !== roleOf(player).id);

const sendFriends = (player: Player): void =>
  player.send(8701, { friends: infosOf(player, friendsOf(player)) });

function recommend(player: Player): void {
  const state = stateOf(player);
  const strangers = othersOf(player, false).filter(
    ({ id }) => !state.ids.includes(id) && !hasBlocked(player, id),
  );
  const first = (state.round++ * RECOMMENDED) % (strangers.length || 1);
  const turned = [...strangers.slice(first), ...strangers.slice(0, first)];
  const next = turned.slice(0, RECOMMENDED);
  state.recommended = next.map(({ id }) => id);
  player.send(8703, { players: infosOf(player, next) });
}

function keep(player: Player, line: PrivateLine): void {
  const state = stateOf(player);
  state.lines = [...state.lines, line].slice(-STORED_LINES);
  player.send(8705, { line });
}
function receive(player: Player, from: Person, msg: string): void {
  if (hasBlocked(player, from.id)) return;
  stateOf(player).unread = true;
  keep(player, lineWith(from, from.id, roleOf(player).id, msg));
}

export const entered: ServerModule['entered'] = (player) => {
  const { lines, unread } = stateOf(player);
  sendFriends(player);
  recommend(player);
  player.send(8706, { lines, unread: Number(unread) });
};

export const answers: ServerModule['answers'] = {
  c_8700: sendFriends,
  c_8702: recommend,
  c_8704(player, playerId, msg) {
    const other = findPerson(player, playerId);
    const { id } = roleOf(player);
    if (!other || playerId === id) return refuse(player, Refusal.unknown);
    if (!isSayable(msg)) return;
    keep(player, lineWith(other, id, playerId, msg));
    const played = playerOf(player.world, playerId);
    if (played) receive(played, personOf(player), msg);
    else if (other.online) replyTo(msg, (reply) => receive(player, other, reply));
  },
  c_8707(player, playerIds) {
    const { ids, recommended } = stateOf(player);
    const known = othersOf(player, true).filter(({ id }) => playerIds.includes(id));
    const wanted = known.filter(({ id }) => !ids.includes(id));
    const added = wanted.slice(0, MAX_FRIENDS - ids.length);
    if (!known.length) return refuse(player, Refusal.unknown);
    if (!added.length) return refuse(player, wanted.length ? Refusal.full : Refusal.isFriend);
    ids.push(...added.map(({ id }) => id));
    player.send(8708, { friends: infosOf(player, added) });
    countTask(player, Module.friend, added.length);
    // The client can't ask for other players while its list is empty.
    if (recommended.every((id) => ids.includes(id))) recommend(player);
  },
  c_8709(player, name) {
    const found = othersOf(player, true).filter((person) => name && person.name.includes(name));
    player.send(8710, { players: infosOf(player, found) });
  },
  c_8713(player, playerId) {
    const state = stateOf(player);
    state.ids = state.ids.filter((id) => id !== playerId);
    player.send(8714, { playerId });
  },
  c_8715: (player) => void (stateOf(player).unread = false),
};
