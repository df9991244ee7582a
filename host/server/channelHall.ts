import { HallGift, type HallRow, isMet } from '#module/channelHall/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { award } from './bag.ts';
import { totalLevelOf } from './login.ts';

const rows = rowsById('qqHall');
const DAILY: readonly number[] = [HallGift.daily, HallGift.memberDaily];

const stateOf = (player: Player) =>
  player.part('channelHall', () => ({ claimed: new Set<number>(), level: 0, yearly: 0, luxury: 0 }));
const todayOf = (player: Player) => player.daily('channelHall', () => ({ claimed: new Set<number>() }));
const claimsOf = (player: Player, { type }: HallRow): Set<number> =>
  (DAILY.includes(type) ? todayOf : stateOf)(player).claimed;

/** Of the daily gifts for membership levels, a player can claim one a day, even if the level changes on that day. */
function canClaim(player: Player, row: HallRow): boolean {
  const member = stateOf(player);
  const hasDaily = [...todayOf(player).claimed].some((id) => rows.get(id)?.condition2);
  if (row.condition2 && (hasDaily || row.condition2 !== member.level)) return false;
  return !claimsOf(player, row).has(row.id) && isMet(row, member, totalLevelOf(player));
}

function send(player: Player): void {
  const reward = [stateOf(player), todayOf(player)].map(({ claimed }) => ({ takeIds: [...claimed] }));
  player.send(11822, { reward });
}

export const answers: ServerModule['answers'] = {
  c_11820(player, level, yearly, luxury) {
    Object.assign(stateOf(player), { level, yearly, luxury });
    // The answer lets the client show at once which gifts can be claimed now.
    send(player);
  },
  c_11821: send,
  c_11823(player, id) {
    const row = rows.get(id);
    if (!row || !canClaim(player, row)) return;
    claimsOf(player, row).add(id);
    award(player, row.reward);
    player.send(11824, { id });
  },
};
