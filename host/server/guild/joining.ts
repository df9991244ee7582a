import { Post } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { sendAttributes } from '../player.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { type Hall, hallOf, hallsOf, isFull, membersOf, personById, place, playerById } from './halls.ts';
import { applications, guildChanged, memberChanged, memberList, sendAll, sendGuild } from './messages.ts';

/** Who leaves by himself waits so long for the next guild. */
const COOL_DOWN = 5 * MINUTE;

export const waitOf = (player: Player) => player.part('guildWait', () => ({ until: 0 }));

export function sendRequests(player: Player): void {
  const asked = hallsOf(player.world).filter(({ applicants }) => applicants.has(roleOf(player).id));
  player.send(3203, { familyIds: asked.map(({ guild }) => guild.id), canJoinTime: waitOf(player).until });
}

export function sendMembership(player: Player): void {
  sendGuild(player);
  sendRequests(player);
  const hall = hallOf(player);
  if (!hall) return;
  player.send(3223, memberList(hall));
  player.send(3205, applications(hall));
}

export function dropApplication(hall: Hall, id: number): void {
  if (!hall.applicants.delete(id)) return;
  sendAll(hall, 3206, { playerId: id });
  const player = playerById(hall.world, id);
  if (player) sendRequests(player);
}

export function admit(hall: Hall, id: number, post: number = Post.member): void {
  const { world } = hall;
  for (const other of hallsOf(world)) dropApplication(other, id);
  place(world, id, hall.guild, post);
  hall.standings.set(id, { fund: 0, wholeVote: 0, joinTime: clock.now });
  const player = playerById(world, id);
  if (player) {
    sendMembership(player);
    player.tell('guildChanged');
    sendAttributes(player);
  }
  sendAll(hall, 3223, memberList(hall));
}

/** Somebody knocks: he comes in at once where the guild has said so, and else waits for an answer. */
export function apply(hall: Hall, id: number): void {
  const person = personById(hall.world, id)!;
  if (person.guild) return;
  if (hall.autoJoin && person.power >= hall.limit && !isFull(hall)) return admit(hall, id);
  hall.applicants.add(id);
  sendAll(hall, 3205, applications(hall));
}

/** The last one to go takes the guild with him. */
export function remove(hall: Hall, id: number, byHimself = false): void {
  const { world } = hall;
  sendAll(hall, 3209, { memberId: id });
  place(world, id, undefined, 0);
  hall.standings.delete(id);
  if (!membersOf(hall).length) hallsOf(world).splice(hallsOf(world).indexOf(hall), 1);
  const player = playerById(world, id);
  if (!player) return;
  if (byHimself) waitOf(player).until = clock.now + COOL_DOWN;
  sendRequests(player);
  player.tell('guildChanged');
  sendAttributes(player);
}

export function appoint(hall: Hall, id: number, post: number): void {
  place(hall.world, id, hall.guild, post);
  memberChanged(hall, id);
}

/** The leader so far becomes a plain member. */
export function makeLeader(hall: Hall, id: number): void {
  for (const old of membersOf(hall)) if (old.post === Post.leader) appoint(hall, old.id, Post.member);
  appoint(hall, id, Post.leader);
  guildChanged(hall);
}
