import { RewardState } from '#core/items/rewardState';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { allPlayers } from '../world/World.ts';
import { grant } from './bag.ts';
import { roleOf } from './login.ts';

declare module '../Server.ts' {
  interface News {
    /** The player has done an action on the channel's platform. `operation` is the adapter's function that starts it. */
    doneOnChannel(operation: string): void;
  }
}

const rewards = rowsById('channelReward');
/** The reward for sharing the game several times. */
const SHARES = 11_006;
/** The reward for registering with the real name. It can be claimed without a report, as if all players had registered. */
const REAL_NAME = 10_003;
/** The rewards for each action that the channel reports. The client doesn't report these. */
const REWARDS: Readonly<Record<string, readonly number[]>> = {
  toShare: [10_001, 10_005],
  toGuanZhu: [10_002],
  toOpenFCM: [REAL_NAME],
  toLoginOut: [10_006],
  open: [20_002],
  downLoadWD: [11_005],
  force: [11_007],
  realName: [11_008],
};

interface State {
  statuses: Map<number, number>;
  shares: number;
  /** The account is linked with that of another operator, so it can move there. */
  isLinked: boolean;
}
const stateOf = (player: Player): State =>
  player.part('channel', (isLateGame) => ({
    statuses: new Map(isLateGame ? [[10_007, RewardState.ready]] : []),
    shares: 0,
    isLinked: false,
  }));
const statusOf = (player: Player, id: number): number =>
  stateOf(player).statuses.get(id) ?? RewardState.unmet;

/** Lets the player claim a reward, after the action for it. */
function allowReward(player: Player, id: number): void {
  if (!rewards.has(id)) return;
  if (statusOf(player, id) === RewardState.unmet) stateOf(player).statuses.set(id, RewardState.ready);
  player.send(8303, { info: { id, status: statusOf(player, id) } });
}

function countShare(player: Player): void {
  const count = ++stateOf(player).shares;
  player.send(8306, { id: SHARES, count });
  if (count >= (rewards.get(SHARES)?.number ?? 1)) allowReward(player, SHARES);
}

const playerOf = (roleId: unknown): Player | undefined =>
  allPlayers().find((player) => roleOf(player).id === Number(roleId));
const playerNamed = (uname: string | null): Player | undefined =>
  allPlayers().find((player) => player.account.startsWith(`${uname}.`));

export const entered: ServerModule['entered'] = (player) => {
  const { statuses, shares } = stateOf(player);
  player.send(8301, { infos: [...statuses].map(([id, status]) => ({ id, status })) });
  if (shares) player.send(8306, { id: SHARES, count: shares });
};

export const hears: ServerModule['hears'] = {
  doneOnChannel(player, operation) {
    for (const id of REWARDS[operation] ?? []) allowReward(player, id);
    if (operation === 'toShare') countShare(player);
    if (operation === 'moveAccount') stateOf(player).isLinked = true;
  },
};

export const answers: ServerModule['answers'] = {
  c_8302: allowReward,
  c_8304(player, id) {
    const status = statusOf(player, id);
    if (status === RewardState.ready || (id === REAL_NAME && status === RewardState.unmet)) {
      stateOf(player).statuses.set(id, RewardState.claimed);
      grant(player, rewards.get(id)?.reward);
    }
    player.send(8305, { info: { id, status: statusOf(player, id) } });
  },
};

export const services: ServerModule['services'] = {
  /** The page around the game plays the part of the channel, and reports an action that the player has finished. */
  'sdk/done': ({ body }) => {
    const { operation, roleId } = JSON.parse(body) as { operation: string; roleId: unknown };
    const player = playerOf(roleId);
    if (!player) return 400;
    player.tell('doneOnChannel', operation);
    return {};
  },
  /** Registers a phone number. */
  'web/quelt/phoneRemote.php': ({ query }) =>
    /^1\d{10}$/.test(query.get('phone') ?? '')
      ? { code: 1, desc: '' }
      : { code: 2, desc: '请输入正确的手机号码' },
  /** Whether the account is linked with that of another operator; status 0 means yes. */
  'user/cp_user/query/cp/1': ({ query }) => {
    const player = playerNamed(query.get('cp_uid'));
    return { status: player && stateOf(player).isLinked ? 0 : 1 };
  },
};
