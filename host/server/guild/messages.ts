/*
 * Builds the guild messages and sends them to those members who are players. `sendGuild` gives one
 * player the whole guild, while `memberChanged` gives all of them a single entry. `memberList` and
 * `applications` only build fields, so the caller chooses who gets them.
 */
import type { AnswerId, Fields, Player } from '../../Player.ts';
import { totalLevel } from '../../world/Person.ts';
import { personOf } from '../../world/people.ts';
import {
  type GuildRecord,
  guildRecordOf,
  leaderOf,
  memberRecord,
  membersOf,
  personById,
  playersIn,
} from './records.ts';

export function sendAll<Id extends AnswerId>(record: GuildRecord, id: Id, fields: Fields<Id>): void {
  for (const player of playersIn(record)) player.send(id, fields);
}

export function sendGuild(player: Player): void {
  const record = guildRecordOf(player);
  if (!record) return player.send(3201, { family: null });
  const { guild, notice, fund, limit, autoJoin } = record;
  player.send(3201, {
    family: {
      id: guild.id,
      name: guild.name,
      level: guild.level,
      leaderName: leaderOf(record)?.name ?? '',
      notice,
      fund,
      joinLimitPower: limit,
      autoJoin: Number(autoJoin),
      info: memberRecord(record, personOf(player)),
    },
  });
}
/**
 * Each player needs a message of his own, because `info` holds his own entry.
 */
export const guildChanged = (record: GuildRecord): void => playersIn(record).forEach(sendGuild);

export const memberList = (record: GuildRecord): Fields<3223> => ({
  members: membersOf(record).map((person) => memberRecord(record, person)),
});
export const memberChanged = (record: GuildRecord, id: number): void =>
  sendAll(record, 3214, { info: memberRecord(record, personById(record.world, id)!) });

/**
 * Only ids are stored, so each list shows the applicants' present name and power. Every id must
 * belong to a known person.
 */
export const applications = ({ world, applicants }: GuildRecord): Fields<3205> => ({
  applies: [...applicants].map((id) => {
    const person = personById(world, id)!;
    const { name, power, head, headFrame } = person;
    return { id, name, level: totalLevel(person), power, head, headFrame };
  }),
});
