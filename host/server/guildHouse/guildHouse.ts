import { Currency } from '#core/items/currencies';
import { GuildConstant } from '#module/guild/tables';
import type { FamilyBoxLog } from '#protocol/guild';
import { Refusal } from '../../content/guildTables.ts';
import {
  type GuildRecord,
  guildRecordOf,
  isAbsent,
  leaderOf,
  may,
  membersOf,
  playersIn,
} from '../guild/records.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR, SECOND } from '../../world/clock.ts';
import { shuffled } from '../../world/chance.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { award, bonusOf, type Goods, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';

/** The permission to hand out boxes. */
const HAND_OUT = 7;
const PACKETS_A_DAY = 3;
const LOGS_KEPT = 50;
const FIRST_BOXES = '1102:6,1103:4,1104:3';
/** The diamonds in a red packet. */
const PACKET = bonusOf(constant(GuildConstant.packetCost))[0]!.count;
const SHARES = constantNumber(GuildConstant.packetShares);

interface Packet {
  readonly from: Pick<Person, 'name' | 'post'>;
  /** The diamonds that each member has drawn, by his id. */
  readonly drawn: Map<number, number>;
}

/** The robots of a sample guild. */
const firstRobots = ({ world, guild }: GuildRecord): Person[] =>
  world.guilds.includes(guild) ? world.locals.filter((person) => person.guild === guild) : [];

const logOf = (giver: Person, receiver: Person, boxId: number, time: number): FamilyBoxLog => ({
  time,
  giver: giver.name,
  giverOffer: giver.post,
  receiver: receiver.name,
  receiverOffer: receiver.post,
  boxId,
  count: 1,
});

/** A sample guild begins with some boxes; one that a player founds has to win them. */
const houseOf = (record: GuildRecord) =>
  record.world.part(`guildHouse ${record.guild.id}`, () => {
    const [leader, ...others] = firstRobots(record);
    return {
      boxes: new Map(bonusOf(leader && FIRST_BOXES).map(({ id, count }) => [id, count])),
      logs: others
        .slice(0, 4)
        .map((one, i) => logOf(leader!, one, 1102 + (i % 3), clock.now - (i + 1) * 7 * HOUR)),
    };
  });

const packetsOf = (record: GuildRecord): Packet[] =>
  record.world.daily(`guildPackets ${record.guild.id}`, () =>
    firstRobots(record)
      .slice(0, 2)
      .map((from) => ({ from, drawn: new Map([[from.id, PACKET / SHARES]]) })),
  );
const todayOf = (player: Player) => player.daily('guildPackets', () => ({ sendsLeft: PACKETS_A_DAY }));

function sendBoxes(player: Player, record: GuildRecord): void {
  const { boxes, logs } = houseOf(record);
  player.send(3236, { boxes: [...boxes].map(([id, count]) => ({ id, count })), logs });
}

/** Takes boxes out of the house and gives them to a member. */
function handOut(record: GuildRecord, giver: Person, receiver: Person, boxId: number, count: number): void {
  const { boxes, logs } = houseOf(record);
  const left = boxes.get(boxId)! - count;
  if (left) boxes.set(boxId, left);
  else boxes.delete(boxId);
  logs.unshift({ ...logOf(giver, receiver, boxId, clock.now), count });
  logs.splice(LOGS_KEPT);
  const player = playerOf(record.world, receiver.id);
  const letter = { title: '公会宝箱', message: '公会分配给您的宝箱已送达，请查收。' };
  if (player) postMail(player, { ...letter, rewards: `${boxId}:${count}` });
}

/**
 * Lets the leader give all boxes to the members in turn: to players before robots, and to those players first who have
 * waited longest for one.
 */
function handOutAll(record: GuildRecord): void {
  const leader = leaderOf(record);
  if (!leader) return;
  const { boxes, logs } = houseOf(record);
  /** How many log entries are newer than the last one of this player. */
  const waitOf = ({ name }: Person): number => {
    const last = logs.findIndex(({ receiver }) => receiver === name);
    return last < 0 ? logs.length : last;
  };
  const players = playersIn(record).map(personOf);
  const robots = membersOf(record).filter(({ id }) => !playerOf(record.world, id));
  // A robot who leads the guild comes first in this list, and shouldn't serve himself before the others.
  const members = [...players.sort((a, b) => waitOf(b) - waitOf(a)), ...robots.reverse()];
  const stored = [...boxes].flatMap(([id, count]) => Array.from({ length: count }, () => id));
  shuffled(stored).forEach((id, i) => handOut(record, leader, members[i % members.length]!, id, 1));
}

/**
 * Adds boxes to the house, where they wait for an officer to hand them out. If only robots and players who no longer come
 * could do that, the members get them at once.
 */
export function storeBoxes(record: GuildRecord, goods: Goods): void {
  const { boxes } = houseOf(record);
  for (const { id, count } of bonusOf(goods)) boxes.set(id, (boxes.get(id) ?? 0) + count);
  const officers = playersIn(record).filter((player) => may(player, HAND_OUT));
  if (officers.every((player) => isAbsent(record, personOf(player)))) handOutAll(record);
  for (const member of playersIn(record)) sendBoxes(member, record);
}

function sendPackets(player: Player, record: GuildRecord): void {
  const packets = packetsOf(record).map(({ from, drawn }, i) => ({
    id: i + 1,
    name: from.name,
    offer: from.post,
    diamonds: PACKET,
    left: SHARES - drawn.size,
    taken: drawn.get(roleOf(player).id) ?? 0,
  }));
  player.send(3243, { packets, sendsLeft: todayOf(player).sendsLeft });
}

function send(player: Player): void {
  const record = guildRecordOf(player);
  if (!record) return;
  sendBoxes(player, record);
  sendPackets(player, record);
}

/**
 * Draws a random share of a red packet; the last share is what remains. 0 if no share is left, or the member has one.
 */
function draw(record: GuildRecord, { drawn }: Packet, id: number): number {
  const left = SHARES - drawn.size;
  if (!left || drawn.has(id)) return 0;
  const rest = [...drawn.values()].reduce((sum, count) => sum - count, PACKET);
  const count = left === 1 ? rest : 1 + Math.floor(Math.random() * ((2 * rest) / left - 2));
  drawn.set(id, count);
  for (const player of playersIn(record)) sendPackets(player, record);
  return count;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_3237(player, memberId, boxId, count) {
    const record = guildRecordOf(player);
    if (!record || !may(player, HAND_OUT)) return refuse(player, Refusal.forbidden);
    const receiver = membersOf(record).find(({ id }) => id === memberId);
    const stored = houseOf(record).boxes.get(boxId) ?? 0;
    if (!receiver || count < 1 || stored < count) return refuse(player, Refusal.gone);
    handOut(record, personOf(player), receiver, boxId, count);
    player.send(3238, { boxId });
    for (const member of playersIn(record)) sendBoxes(member, record);
  },

  c_3241(player) {
    const record = guildRecordOf(player);
    if (!record || todayOf(player).sendsLeft <= 0) return refuse(player, Refusal.usedUp);
    if (!spend(player, constant(GuildConstant.packetCost))) return;
    todayOf(player).sendsLeft--;
    const packet: Packet = { from: personOf(player), drawn: new Map() };
    packetsOf(record).push(packet);
    for (const member of playersIn(record)) sendPackets(member, record);
    const takers = record.world.locals.filter(({ guild, online }) => guild === record.guild && online);
    takers
      .slice(0, SHARES - 1)
      .forEach(({ id }, i) => clock.after((i + 1) * 3 * SECOND, () => draw(record, packet, id)));
  },

  c_3242(player, id) {
    const record = guildRecordOf(player);
    const packet = record && packetsOf(record)[id - 1];
    const count = packet ? draw(record, packet, roleOf(player).id) : 0;
    if (count) award(player, `${Currency.diamond}:${count}`);
    else refuse(player, Refusal.gone);
  },
};
