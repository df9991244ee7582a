import { RewardState } from '#core/items/rewardState';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { allPlayers } from '../world/World.ts';
import { grant } from './bag.ts';
import { roleOf } from './login.ts';

declare module '../Server.ts' {
  interface News {
    /** The player has done on the channel's platform what the operation leads to. */
    doneOnChannel(operation: string): void;
  }
}

const rewards = rowsById('channelReward');
/** Shares that count for a reward. */
const COUNTED = 11_006;
/** Due without any report: the local player has long verified who he is. */
const REAL_NAME = 10_003;
/** The client doesn't know when these are done; the channel tells. */
const DONE: Readonly<Record<string, readonly number[]>> = {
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
  /** Asked by the screen of the account move. */
  isLinked: boolean;
}
/** The late player has done some of it already. */
const stateOf = (player: Player): State =>
  player.part('channel', (late) => ({
    statuses: new Map(late ? [[10_007, RewardState.ready]] : []),
    shares: 0,
    isLinked: false,
  }));
const statusOf = (player: Player, id: number): number =>
  stateOf(player).statuses.get(id) ?? RewardState.unmet;

/** What the player has to claim for something that he did on the channel. */
function allowReward(player: Player, id: number): void {
  if (!rewards.has(id)) return;
  if (statusOf(player, id) === RewardState.unmet) stateOf(player).statuses.set(id, RewardState.ready);
  player.send(8303, { info: { id, status: statusOf(player, id) } });
}

function countShare(player: Player): void {
  const count = ++stateOf(player).shares;
  player.send(8306, { id: COUNTED, count });
  if (count >= (rewards.get(COUNTED)?.number ?? 1)) allowReward(player, COUNTED);
}

const playerOf = (roleId: unknown): Player | undefined =>
  allPlayers().find((player) => roleOf(player).id === Number(roleId));
const playerNamed = (uname: string | null): Player | undefined =>
  allPlayers().find((player) => player.account.startsWith(`${uname}.`));

export const entered: ServerModule['entered'] = (player) => {
  const { statuses, shares } = stateOf(player);
  player.send(8301, { infos: [...statuses].map(([id, status]) => ({ id, status })) });
  if (shares) player.send(8306, { id: COUNTED, count: shares });
};

export const hears: ServerModule['hears'] = {
  doneOnChannel(player, operation) {
    for (const id of DONE[operation] ?? []) allowReward(player, id);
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
  /** The page has played what the channel would have done, and the player has finished it. */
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
  /** Whether the account is linked with that of the new channel: 0 for yes. */
  'user/cp_user/query/cp/1': ({ query }) => {
    const player = playerNamed(query.get('cp_uid'));
    return { status: player && stateOf(player).isLinked ? 0 : 1 };
  },
};
