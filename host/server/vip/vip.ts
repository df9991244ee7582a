import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { lookSources } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { grant, spend } from '../bag.ts';
import { roleOf } from '../login.ts';

const levels = rowsById('vip');
const packs = rowsById('vipGift');

const stateOf = (player: Player) =>
  player.part('vip', (isLateGame) => ({
    exp: (levels.get(roleOf(player).vipLv)?.exp ?? 0) + (isLateGame ? 68_000 : 0),
    hidden: 0,
    rewarded: new Set(isLateGame ? [1, 2, 4, 5] : []),
    bought: isLateGame ? new Map<number, number>().set(0, 1).set(1, 2) : new Map<number, number>(),
  }));
const todayOf = (player: Player) => player.daily('vip', () => ({ dayGift: 0 }));

const vipRowOf = (player: Player) => levels.get(roleOf(player).vipLv)!;

function sendLevel(player: Player): void {
  const { exp, hidden } = stateOf(player);
  player.send(3603, { vipLv: roleOf(player).vipLv, vipExp: exp, hidden });
}
function sendGifts(player: Player): void {
  const { rewarded, bought } = stateOf(player);
  const counts = [...bought].map(([id, count]) => ({ id, count }));
  player.send(3607, { rewarded: [...rewarded], dayGift: todayOf(player).dayGift, packs: counts });
}

/** Raises a player to a VIP level without a payment. A player with a higher level keeps it. */
export function raiseVip(player: Player, level: number): void {
  const state = stateOf(player);
  state.exp = Math.max(state.exp, levels.get(level)!.exp);
  roleOf(player).vipLv = Math.max(roleOf(player).vipLv, level);
  sendLevel(player);
}

lookSources.push((player) => (stateOf(player).hidden ? { vipLv: 0 } : {}));

export const entered: ServerModule['entered'] = (player) => {
  sendLevel(player);
  sendGifts(player);
};

export const hears: ServerModule['hears'] = {
  newDay: sendGifts,
  paid(player, { price }) {
    const state = stateOf(player);
    const role = roleOf(player);
    state.exp += price;
    while (state.exp >= (levels.get(role.vipLv + 1)?.exp ?? Infinity)) role.vipLv++;
    sendLevel(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_3604(player, level) {
    const { rewarded } = stateOf(player);
    const row = levels.get(level);
    if (row && level <= roleOf(player).vipLv && !rewarded.has(level)) {
      rewarded.add(level);
      grant(player, row.reward);
    }
    sendGifts(player);
  },
  c_3605(player) {
    const today = todayOf(player);
    if (!today.dayGift && grant(player, vipRowOf(player).dayReward).length) today.dayGift = 1;
    sendGifts(player);
  },
  c_3606(player, level) {
    const { bought } = stateOf(player);
    const row = packs.get(level);
    const count = bought.get(level) ?? 0;
    if (row && level <= roleOf(player).vipLv && count < row.times && spend(player, row.price)) {
      bought.set(level, count + 1);
      grant(player, row.item);
    }
    sendGifts(player);
  },
  c_3608(player, hidden) {
    stateOf(player).hidden = hidden ? 1 : 0;
    sendLevel(player);
  },
};
