import { RewardState } from '#core/items/rewardState';
import { inviteState } from '#module/miniGame/tables';
import type { InviteCount } from '#protocol/miniGame';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { award } from './bag.ts';

const rows = rowsById('invite');
const LEVELS = [...new Set([...rows.values()].map(({ level }) => level))].filter(Boolean);
/** An invited friend starts to play after this time, and reaches the next of `LEVELS` each time it passes again. */
const PACE = 8 * SECOND;

interface State {
  /** Friends who have used the player's links. */
  friends: { level: number }[];
  claims: Map<number, number>;
}
/** The late-game player has friends who play, and has claimed some of it. */
const stateOf = (player: Player): State =>
  player.part('miniGame', (isLateGame) => ({
    friends: isLateGame ? [{ level: 95 }, { level: 64 }, { level: 31 }] : [],
    claims: new Map(isLateGame ? [[1, 1]] : []),
  }));
const todayOf = (player: Player) => player.daily('miniGame', () => ({ helps: 0 }));

const progressOf = (player: Player): { recInfo: InviteCount[]; levelInfo: InviteCount[] } => {
  const { friends, claims } = stateOf(player);
  return {
    recInfo: [...claims].map(([param, num]) => ({ param, num })),
    levelInfo: [0, ...LEVELS].map((param) => ({
      param,
      num: friends.filter(({ level }) => level >= param).length,
    })),
  };
};
const send = (player: Player): void =>
  player.send(10850, { ...progressOf(player), helpNum: helpsOf(player) });

/** How often the player has helped others against the team boss today. */
export const helpsOf = (player: Player): number => todayOf(player).helps;
export function countHelp(player: Player): void {
  todayOf(player).helps++;
  send(player);
}

/** A friend follows the link, and plays on. */
function befriend(player: Player): void {
  const friend = { level: 1 };
  [1, ...LEVELS].forEach((level, i) =>
    clock.after((i + 1) * PACE, () => {
      if (!i) stateOf(player).friends.push(friend);
      friend.level = level;
      send(player);
    }),
  );
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  doneOnChannel(player, operation) {
    if (operation === 'toShare') befriend(player);
  },
};

export const answers: ServerModule['answers'] = {
  // The inviter gets his rewards from `befriend`.
  c_10851: () => {},
  c_10852(player, id) {
    const row = rows.get(id);
    const { recInfo, levelInfo } = progressOf(player);
    if (row && inviteState(row, recInfo, levelInfo) === RewardState.ready) {
      const { claims } = stateOf(player);
      claims.set(id, (claims.get(id) ?? 0) + 1);
      award(player, row.reward);
    }
    send(player);
  },
};
