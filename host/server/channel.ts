import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { allPlayers } from '../world/World.ts';
import { award } from './bag.ts';
import { roleOf } from './login.ts';

declare module '../Server.ts' {
  interface News {
    /**
     * The player has done an action on the channel's platform. `operation` is the adapter's function that starts it.
     */
    doneOnChannel(operation: string): void;
  }
}

const rewards = rowsById('channelReward');
/** The rewards for each action that the channel reports. The client doesn't report these. */
const REWARDS: Readonly<Record<string, readonly number[]>> = {
  toShare: [Module.shareGift, Module.otherShareGift],
  toGuanZhu: [Module.followAccount],
  toOpenFCM: [Module.realName],
  toLoginOut: [Module.bindAccount],
  open: [Module.makerPage],
  downLoadWD: [Module.smallClient],
  force: [Module.channelFollow],
  realName: [Module.channelRealName],
};

interface State {
  statuses: Map<number, number>;
  shares: number;
  /** The account is linked with that of another operator, so it can move there. */
  isLinked: boolean;
}
const stateOf = (player: Player): State =>
  player.part('channel', (isLateGame) => ({
    statuses: new Map(isLateGame ? [[Module.bookmark, RewardState.ready]] : []),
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
  player.send(8306, { id: Module.countedShare, count });
  if (count >= (rewards.get(Module.countedShare)?.number ?? 1)) allowReward(player, Module.countedShare);
}

const playerOf = (roleId: unknown): Player | undefined =>
  allPlayers().find((player) => roleOf(player).id === Number(roleId));
const playerNamed = (uname: string | null): Player | undefined =>
  allPlayers().find((player) => player.account.startsWith(`${uname}.`));

export const entered: ServerModule['entered'] = (player) => {
  const { statuses, shares } = stateOf(player);
  player.send(8301, { infos: [...statuses].map(([id, status]) => ({ id, status })) });
  if (shares) player.send(8306, { id: Module.countedShare, count: shares });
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
    // All players count as registered with their real name, without a report of the channel.
    if (status === RewardState.ready || (id === Module.realName && status === RewardState.unmet)) {
      stateOf(player).statuses.set(id, RewardState.claimed);
      award(player, rewards.get(id)?.reward);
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
