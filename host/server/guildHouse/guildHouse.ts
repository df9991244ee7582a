import { Currency } from '#core/items/currencies';
import { GuildConstant } from '#module/guild/tables';
import type { FamilyBoxLog } from '#protocol/guild';
import { Refusal } from '../../content/guildTables.ts';
import { type Hall, hallOf, may, membersOf, playerById, playersIn } from '../guild/halls.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR, SECOND } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { constant } from '../../world/tables.ts';
import { bonusOf, grant, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';

const HAND_OUT = 7;
const PACKETS_A_DAY = 3;
const LOGS_KEPT = 50;
const FIRST_BOXES = '1102:6,1103:4,1104:3';
const PACKET = bonusOf(constant(GuildConstant.packetCost))[0]!.count;
const SHARES = Number(constant(GuildConstant.packetShares));

interface Packet {
  readonly from: Pick<Person, 'name' | 'post'>;
  /** What each has drawn, by his id. */
  readonly drawn: Map<number, number>;
}

/** The robots that have been in the guild from the start. */
const oldHands = ({ world, guild }: Hall): Person[] =>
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

const houseOf = (hall: Hall) =>
  hall.world.part(`guildHouse ${hall.guild.id}`, () => {
    const [leader, ...others] = oldHands(hall);
    return {
      boxes: new Map(bonusOf(FIRST_BOXES).map(({ id, count }) => [id, count])),
      logs: others
        .slice(0, 4)
        .map((one, i) => logOf(leader!, one, 1102 + (i % 3), clock.now - (i + 1) * 7 * HOUR)),
    };
  });

const packetsOf = (hall: Hall): Packet[] =>
  hall.world.daily(`guildPackets ${hall.guild.id}`, () =>
    oldHands(hall)
      .slice(0, 2)
      .map((from) => ({ from, drawn: new Map([[from.id, PACKET / SHARES]]) })),
  );
const todayOf = (player: Player) => player.daily('guildPackets', () => ({ sendsLeft: PACKETS_A_DAY }));

function sendBoxes(player: Player, hall: Hall): void {
  const { boxes, logs } = houseOf(hall);
  player.send(3236, { boxes: [...boxes].map(([id, count]) => ({ id, count })), logs });
}

function sendPackets(player: Player, hall: Hall): void {
  const packets = packetsOf(hall).map(({ from, drawn }, i) => ({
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
  const hall = hallOf(player);
  if (!hall) return;
  sendBoxes(player, hall);
  sendPackets(player, hall);
}

/** A share by chance, of which the last takes the rest; 0 when there is none for him. */
function draw(hall: Hall, { drawn }: Packet, id: number): number {
  const left = SHARES - drawn.size;
  if (!left || drawn.has(id)) return 0;
  const rest = [...drawn.values()].reduce((sum, count) => sum - count, PACKET);
  const count = left === 1 ? rest : 1 + Math.floor(Math.random() * ((2 * rest) / left - 2));
  drawn.set(id, count);
  for (const player of playersIn(hall)) sendPackets(player, hall);
  return count;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send, guildChanged: send };

export const answers: ServerModule['answers'] = {
  c_3237(player, memberId, boxId, count) {
    const hall = hallOf(player);
    if (!hall || !may(player, HAND_OUT)) return refuse(player, Refusal.forbidden);
    const { boxes, logs } = houseOf(hall);
    const receiver = membersOf(hall).find(({ id }) => id === memberId);
    const left = (boxes.get(boxId) ?? 0) - count;
    if (!receiver || count < 1 || left < 0) return refuse(player, Refusal.gone);
    if (left) boxes.set(boxId, left);
    else boxes.delete(boxId);
    logs.unshift({ ...logOf(personOf(player), receiver, boxId, clock.now), count });
    logs.splice(LOGS_KEPT);
    const played = playerById(player.world, memberId);
    const letter = { title: '公会宝箱', message: '公会分配给您的宝箱已送达，请查收。' };
    if (played) postMail(played, { ...letter, rewards: `${boxId}:${count}` });
    player.send(3238, { boxId });
    for (const member of playersIn(hall)) sendBoxes(member, hall);
  },

  c_3241(player) {
    const hall = hallOf(player);
    if (!hall || todayOf(player).sendsLeft <= 0) return refuse(player, Refusal.usedUp);
    if (!spend(player, constant(GuildConstant.packetCost))) return;
    todayOf(player).sendsLeft--;
    const packet: Packet = { from: personOf(player), drawn: new Map() };
    packetsOf(hall).push(packet);
    for (const member of playersIn(hall)) sendPackets(member, hall);
    const takers = hall.world.locals.filter(({ guild, online }) => guild === hall.guild && online);
    takers
      .slice(0, SHARES - 1)
      .forEach(({ id }, i) => clock.after((i + 1) * 3 * SECOND, () => draw(hall, packet, id)));
  },

  c_3242(player, id) {
    const hall = hallOf(player);
    const packet = hall && packetsOf(hall)[id - 1];
    const count = packet ? draw(hall, packet, roleOf(player).id) : 0;
    if (count) grant(player, `${Currency.diamond}:${count}`);
    else refuse(player, Refusal.gone);
  },
};
