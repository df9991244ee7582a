/*
 * Keeps a player's VIP experience and grants what a level opens: a reward per level, a daily gift
 * and packs with a purchase limit. Payments and `raiseVip` both go through `addExp`, which raises
 * the level stored in the role, sends it and tells the other modules of a rise. The requests check
 * their conditions against the server's state and then send that state back, even if nothing was
 * granted.
 */
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { lookSources } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { award, grant, spend } from '../bag.ts';
import { roleOf } from '../login.ts';

declare module '../../Server.ts' {
  interface News {
    /** The player has reached a higher VIP level. */
    vipRaised(): void;
  }
}

const levels = rowsById('vip');
const packs = rowsById('vipGift');

/**
 * The experience starts at the threshold of the role's present level, because `addExp` compares
 * totals: from 0, the role would have to earn its level a second time.
 */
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

/** Adds VIP experience, and raises the level as far as it goes. */
function addExp(player: Player, exp: number): void {
  const state = stateOf(player);
  const role = roleOf(player);
  const before = role.vipLv;
  state.exp += exp;
  // Thresholds are totals, so one payment can pass several levels. Beyond the last row the
  // threshold is Infinity, which ends the loop.
  while (state.exp >= (levels.get(role.vipLv + 1)?.exp ?? Infinity)) role.vipLv++;
  sendLevel(player);
  if (role.vipLv > before) player.tell('vipRaised');
}
/** Raises a player to a VIP level without a payment. A player with a higher level keeps it. */
export const raiseVip = (player: Player, level: number): void =>
  addExp(player, Math.max(0, levels.get(level)!.exp - stateOf(player).exp));

// Hiding changes the look alone: the role keeps its level, and the claims below still go by it.
lookSources.push((player) => (stateOf(player).hidden ? { vipLv: 0 } : {}));

export const entered: ServerModule['entered'] = (player) => {
  sendLevel(player);
  sendGifts(player);
};

export const hears: ServerModule['hears'] = {
  newDay: sendGifts,
  paid: (player, { price }) => addExp(player, price),
};

export const answers: ServerModule['answers'] = {
  c_3604(player, level) {
    const { rewarded } = stateOf(player);
    const row = levels.get(level);
    if (row && level <= roleOf(player).vipLv && !rewarded.has(level)) {
      rewarded.add(level);
      award(player, row.reward);
    }
    sendGifts(player);
  },
  c_3605(player) {
    const today = todayOf(player);
    const rewards = today.dayGift ? [] : grant(player, vipRowOf(player).dayReward);
    // A grant that gives nothing leaves the gift unclaimed, so it can still be had after a level
    // rise on the same day.
    if (rewards.length) today.dayGift = 1;
    player.send(1126, { rewards });
    sendGifts(player);
  },
  c_3606(player, level) {
    const { bought } = stateOf(player);
    const row = packs.get(level);
    const count = bought.get(level) ?? 0;
    // `spend` comes last because it takes the payment: a pack that is locked or sold out must not
    // cost anything.
    if (row && level <= roleOf(player).vipLv && count < row.times && spend(player, row.price)) {
      bought.set(level, count + 1);
      award(player, row.item);
    }
    sendGifts(player);
  },
  c_3608(player, hidden) {
    stateOf(player).hidden = hidden ? 1 : 0;
    sendLevel(player);
  },
};
