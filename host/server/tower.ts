import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';

/** The highest floor cleared. For all but a new player it opens some rune slots and leaves others closed. */
export const towerFloorOf = (player: Player): number =>
  player.part('tower', () => ({ floor: { new: 0, stocked: 12, late: 42 }[player.profile] })).floor;

export const entered: ServerModule['entered'] = (player) =>
  player.send(2706, { curLvl: towerFloorOf(player) });
