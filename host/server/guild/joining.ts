/*
 * Changes who belongs to a guild and in which post, and informs the players whom this concerns.
 * `admit` and `remove` begin and end a membership: they change the person and his standing first
 * and then send messages, which are built from that new state. An application waits in the
 * record's `applicants` until it is dropped, and `admit` drops it in all guilds. Rights and the
 * cooldown are for the callers to check.
 */
import { Post } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { sendAttributes } from '../player.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { playerOf } from '../../world/people.ts';
import {
  type GuildRecord,
  guildRecordOf,
  guildRecordsOf,
  isFull,
  membersOf,
  personById,
  place,
  playersIn,
} from './records.ts';
import { applications, guildChanged, memberChanged, memberList, sendAll, sendGuild } from './messages.ts';

/** How long a player who leaves his guild must wait before he can join another. */
const JOIN_COOLDOWN = 5 * MINUTE;

/**
 * 0 means no wait. Only leaving by himself sets it; founding and joining read it.
 */
export const waitOf = (player: Player) => player.part('guildWait', () => ({ until: 0 }));

export function sendRequests(player: Player): void {
  const asked = guildRecordsOf(player.world).filter(({ applicants }) => applicants.has(roleOf(player).id));
  player.send(3203, { familyIds: asked.map(({ guild }) => guild.id), canJoinTime: waitOf(player).until });
}

export function sendMembership(player: Player): void {
  sendGuild(player);
  sendRequests(player);
  const record = guildRecordOf(player);
  if (!record) return;
  player.send(3223, memberList(record));
  player.send(3205, applications(record));
}

/**
 * Does nothing without an application, so `admit` can call it for each guild without sending
 * needless messages.
 */
export function dropApplication(record: GuildRecord, id: number): void {
  if (!record.applicants.delete(id)) return;
  sendAll(record, 3206, { playerId: id });
  const player = playerOf(record.world, id);
  if (player) sendRequests(player);
}

const tellMembers = (record: GuildRecord): void =>
  playersIn(record).forEach((player) => player.tell('membersChanged'));

/**
 * Doesn't check for room, so callers must ask `isFull` first.
 */
export function admit(record: GuildRecord, id: number, post: number = Post.member): void {
  const { world } = record;
  for (const other of guildRecordsOf(world)) dropApplication(other, id);
  place(world, id, record.guild, post);
  // Must be set before the member list is built, or `standingOf` would make up a standing with a
  // fund of 2600. Somebody who comes back starts at 0 again.
  record.standings.set(id, { fund: 0, wholeVote: 0, joinTime: clock.now });
  const player = playerOf(world, id);
  if (player) {
    sendMembership(player);
    player.tell('guildChanged');
    sendAttributes(player);
  }
  sendAll(record, 3223, memberList(record));
  tellMembers(record);
}

/** Applies for a player or robot. Guilds with `autoJoin` accept him at once if he is strong enough. */
export function apply(record: GuildRecord, id: number): void {
  const person = personById(record.world, id)!;
  // A robot picked earlier, or a player, may have found a guild by now.
  if (person.guild) return;
  if (record.autoJoin && person.power >= record.limit && !isFull(record)) return admit(record, id);
  record.applicants.add(id);
  sendAll(record, 3205, applications(record));
}

/** Removes a member; without members the guild ends. `byHimself` starts the cooldown for joining another guild. */
export function remove(record: GuildRecord, id: number, byHimself = false): void {
  const { world } = record;
  // Sent while he still belongs to the guild, so that he gets it too.
  sendAll(record, 3209, { memberId: id });
  place(world, id, undefined, 0);
  record.standings.delete(id);
  // Robots count as members, so a guild goes on without players as long as one robot is left.
  if (!membersOf(record).length) {
    guildRecordsOf(world).splice(guildRecordsOf(world).indexOf(record), 1);
    // A Set may be changed while it is iterated. No member is left to be told, but the applicants
    // get their shortened lists.
    for (const applicant of record.applicants) dropApplication(record, applicant);
  }
  tellMembers(record);
  const player = playerOf(world, id);
  if (!player) return;
  // Before `sendRequests`, which carries this time to the client.
  if (byHimself) waitOf(player).until = clock.now + JOIN_COOLDOWN;
  sendRequests(player);
  player.tell('guildChanged');
  sendAttributes(player);
}

export function appoint(record: GuildRecord, id: number, post: number): void {
  place(record.world, id, record.guild, post);
  memberChanged(record, id);
}

/** Makes a member the leader, and the former leader a plain member. */
export function makeLeader(record: GuildRecord, id: number): void {
  // The old leader goes first: in the other order this loop would demote the new one as well.
  for (const old of membersOf(record)) if (old.post === Post.leader) appoint(record, old.id, Post.member);
  appoint(record, id, Post.leader);
  guildChanged(record);
}
