/*
 * Gives a player who has a partner one gift a day: `send` reports today's record on entry and on a
 * new day, and request 8573 claims the gift.
 */
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { grant } from './bag.ts';
import { roleOf } from './login.ts';

const gift = rowsById('common').get(6132)!.value;
const todayOf = (player: Player) => player.daily('regard', () => ({ rec: 0 }));

function send(player: Player): void {
  if (roleOf(player).partner) player.send(8574, todayOf(player));
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_8573(player) {
    const today = todayOf(player);
    if (today.rec || !roleOf(player).partner) return;
    // Marked before the grant, so a second request that day stops above.
    today.rec = 1;
    grant(player, gift);
    send(player);
  },
};
