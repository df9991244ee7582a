import type { AnswerId, Fields, Player } from '../../Player.ts';
import { personOf } from '../../world/people.ts';
import { type Hall, hallOf, leaderOf, memberRecord, membersOf, personById, playersIn } from './halls.ts';

export function sendAll<Id extends AnswerId>(hall: Hall, id: Id, fields: Fields<Id>): void {
  for (const player of playersIn(hall)) player.send(id, fields);
}

export function sendGuild(player: Player): void {
  const hall = hallOf(player);
  if (!hall) return player.send(3201, { family: null });
  const { guild, notice, fund, limit, autoJoin } = hall;
  player.send(3201, {
    family: {
      id: guild.id,
      name: guild.name,
      level: guild.level,
      leaderName: leaderOf(hall)?.name ?? '',
      notice,
      fund,
      joinLimitPower: limit,
      autoJoin: Number(autoJoin),
      info: memberRecord(hall, personOf(player)),
    },
  });
}
export const guildChanged = (hall: Hall): void => playersIn(hall).forEach(sendGuild);

export const memberList = (hall: Hall): Fields<3223> => ({
  members: membersOf(hall).map((person) => memberRecord(hall, person)),
});
export const memberChanged = (hall: Hall, id: number): void =>
  sendAll(hall, 3214, { info: memberRecord(hall, personById(hall.world, id)!) });

export const applications = ({ world, applicants }: Hall): Fields<3205> => ({
  applies: [...applicants].map((id) => {
    const { name, level, power, head, headFrame } = personById(world, id)!;
    return { id, name, level, power, head, headFrame };
  }),
});
