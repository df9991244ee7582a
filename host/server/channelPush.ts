import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { worldOf } from '../world/World.ts';
import { award } from './bag.ts';
import { mailLeftovers } from './mail.ts';

const rows = rowsById('video');
const TOTAL = 2;

/** Today's views and claimed rewards, by row. */
const todayOf = (player: Player) =>
  player.daily('channelPush', () => {
    const take = (): string[] => [...rows.keys()].flatMap((id) => takeReward(player, id));
    mailLeftovers(player, { title: '视频福利', take });
    return { seen: new Map<number, number>(), claimed: new Set<number>() };
  });

/** Rows whose record was sent to the client. It keeps old records, so at midnight they have to be reset. */
const sentRowsOf = (player: Player) => player.part('channelPush', () => new Set<number>());

/** Views of a video, or for the additional reward the number of different videos watched. */
function countOf(player: Player, id: number): number {
  const { seen } = todayOf(player);
  return rows.get(id)?.receiveType === TOTAL ? seen.size : (seen.get(id) ?? 0);
}

/** Claims a row's reward if the player has watched enough for it, and returns it. */
function takeReward(player: Player, id: number): string[] {
  const row = rows.get(id);
  const { claimed } = todayOf(player);
  if (!row || claimed.has(id) || countOf(player, id) < row.num) return [];
  claimed.add(id);
  return [row.reward];
}

function send(player: Player): void {
  const { seen, claimed } = todayOf(player);
  const totals = [...rows.values()].filter(({ receiveType }) => receiveType === TOTAL);
  const ids = [...seen.keys(), ...(seen.size ? totals.map(({ id }) => id) : [])];
  const old = [...sentRowsOf(player)].filter((id) => !ids.includes(id));
  if (old.length) player.send(11801, { reward: old.map((id) => ({ id, lookCount: 0, takeCount: 0 })) });
  for (const id of ids) sentRowsOf(player).add(id);
  const recordOf = (id: number) => ({
    id,
    lookCount: countOf(player, id),
    takeCount: claimed.has(id) ? 1 : 0,
  });
  player.send(11801, { reward: ids.map(recordOf) });
}

export const hears: ServerModule['hears'] = {
  newDay(player) {
    if (sentRowsOf(player).size) send(player);
  },
};

export const answers: ServerModule['answers'] = {
  // This host sends no push messages, so it needs no token.
  c_6402: () => {},
  c_11800: send,
  c_11802(player, id) {
    for (const reward of takeReward(player, id)) award(player, reward);
    send(player);
  },
  c_11803(player, id) {
    const { seen } = todayOf(player);
    const row = rows.get(id);
    if (row && row.receiveType !== TOTAL) seen.set(id, Math.min(row.num, (seen.get(id) ?? 0) + 1));
    send(player);
  },
};

/** Kinds of push messages that are switched off for a device on a server. */
const disabledKinds = (query: URLSearchParams): Set<string> =>
  worldOf(Number(query.get('serverId'))).part(`push ${query.get('tokenId')}`, () => new Set<string>());

export const services: ServerModule['services'] = {
  'push/game_center/getFcmInfo': ({ query }) => [...disabledKinds(query)].join(),
  'push/game_center/setFcmInfo': ({ query }) => {
    const off = disabledKinds(query);
    for (const kind of query.get('cancel')?.split(',') ?? [])
      if (query.get('type') === '1') off.delete(kind);
      else off.add(kind);
    return '';
  },
};
