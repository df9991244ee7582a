import type { GardenLog } from '#protocol/garden';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, HOUR } from '../world/clock.ts';

/** Three records of the last day, one of each kind. */
const logsOf = (player: Player): GardenLog[] =>
  player.part('gardenLogs', (late) => {
    const { locals } = player.world;
    const people = late ? [1, 2, 3] : [];
    return people.map((type) => {
      const [owner, other] = [locals[type * 2]!, locals[type * 2 + 1]!];
      const attackName = type === 2 ? other.name : '';
      return {
        type,
        ownerId: owner.id,
        ownerName: owner.name,
        attackName,
        time: clock.now - type * 6 * HOUR,
        isHide: 0,
      };
    });
  });

export const answers: ServerModule['answers'] = {
  c_11105: (player) => player.send(11106, { logs: logsOf(player) }),
};
