import { createHmac, randomBytes } from 'node:crypto';
import { type Profile, profiles } from '../../Player.ts';
import type { ServerModule, WebRequest } from '../../Server.ts';
import { clock, DAY } from '../../world/clock.ts';
import { scenarioOf } from '../scenario.ts';

const secret = randomBytes(16);

/** The login token of an account; `time` is its login time in seconds. */
export const signOf = (uname: string, time: number | string): string =>
  createHmac('sha256', secret).update(`${uname} ${time}`).digest('hex');

const names = [
  '晨曦之誓',
  '星辉圣殿',
  '烈焰王座',
  '霜语森林',
  '月影神坛',
  '苍穹之翼',
  '永恒花庭',
  '雷鸣山谷',
  '流光海岸',
  '暮色古城',
  '银河天阶',
  '黎明之冠',
];

/** The last logins of each account in milliseconds, by server id. */
const logins = new Map<string, Map<number, number>>();

export function noteLogin(uname: string, serverId: number): void {
  const own = logins.get(uname) ?? new Map<number, number>();
  logins.set(uname, own.set(serverId, clock.now));
}

const chosen = new Map<string, Profile>();

/** How the account's players begin. */
export const profileOf = (uname: string): Profile => chosen.get(uname) ?? 'new';

/** One server is always closed, so that there is one to see. */
export const isMaintained = (serverId: number): boolean => serverId === 4;

/** All servers are this one: each id has players of its own. */
function serverOf(serverId: number, uname: string, root: string): object {
  const { hostname: ip, port } = new URL(root);
  const maintained = isMaintained(serverId) || scenarioOf(uname) === 'closed';
  return {
    serverId,
    ip,
    port: Number(port || 80),
    loginTime: logins.get(uname)?.get(serverId) ?? 0,
    operatorId: 1,
    status: maintained ? 2 : 1,
    version: serverId <= 3 ? '2.0' : '',
    startDate: clock.now - (names.length - serverId) * 3 * DAY - DAY / 2,
    isHot: serverId % 5 === 0,
    isNew: serverId === names.length,
  };
}

function serverList({ query, root }: WebRequest): object | number {
  const uname = query.get('username') ?? '';
  if (['lost', 'nolist'].includes(scenarioOf(uname))) return 503;
  const size = Number(query.get('pageSize'));
  const first = Number(query.get('pageIndex')) * size;
  const ids = names.map((_, i) => i + 1);
  return {
    systemTime: clock.now,
    opendSize: names.length,
    size: names.length + 1,
    newServerVo: serverOf(names.length, uname, root),
    // The last one opens later, which only testers see.
    serverVos: [...ids, names.length + 1]
      .slice(first, first + size)
      .map((serverId) => serverOf(serverId, uname, root)),
  };
}

export const services: ServerModule['services'] = {
  /** The channel's token for the account. Here the token is the account's name. */
  'account/ask': ({ query }) => {
    const uname = query.get('token') ?? '';
    if (!/^[\w-]{1,32}$/.test(uname)) return { code: 1 };
    const time = Math.floor(clock.now / 1000);
    const userInfo = { sdk_is_pyt: 1, sdk_is_bindphone: 1, sdk_is_focus: 1, sdk_is_share: 1 };
    return { code: 0, data: { uname, sign: signOf(uname, time), userInfo, time } };
  },

  /** `test/profile?account=ann&is=late`, before the account's first login. */
  'test/profile': ({ query }) => {
    const account = query.get('account');
    const profile = profiles.find((name) => name === query.get('is'));
    if (!account || !profile) return 400;
    chosen.set(account, profile);
    // With an earlier login on record, the client doesn't take the late-game player for a newcomer.
    if (profile === 'late' && !logins.has(account)) noteLogin(account, names.length);
    return { account, profile };
  },

  'account/login/serverList': serverList,

  'account/login/loginServer': ({ query }) => {
    const [uname, time, token] = ['username', 'logintime', 'token'].map((name) => query.get(name) ?? '');
    if (token !== signOf(uname!, time!)) return 403;
    noteLogin(uname!, Number(query.get('loginServer')));
    return { code: 0 };
  },

  'zcom/getQF.php': ({ query }) => {
    const [pageIndex, size] = [Number(query.get('pageIndex')), Number(query.get('size'))];
    return { code: 0, pageIndex, size, names: names.slice(pageIndex * size, (pageIndex + 1) * size) };
  },
};
