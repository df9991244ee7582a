/*
 * Runs the client's login code against a host started in the same process, with real HTTP requests
 * and WebSockets. One host serves all tests, while each test gets a new account, new client
 * singletons and a new `LoginMgr`. A test enters through the server list, sends messages with
 * `loginNetSender`, and waits for what the client has stored or heard. Test scenarios, set over
 * HTTP, make the host drop or refuse the account.
 */
import {
  earlyMessages,
  httpGet,
  loginNetSender,
  NetRsp,
  NetWorkSystem,
  observer,
  Reconnection,
  ReconnectType,
} from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { Msg } from '#protocol/wire';
import { LoginMgr } from '../../src/qufu/net/LoginMgr.ts';
import { ServerMgr } from '../../src/qufu/net/ServerMgr.ts';
import { closeClient } from '#test/fakeServer';
import { startHost, type Host } from '../main.ts';

/*
 * The client's own login against the local host, over real connections.
 */

let host: Host;
/**
 * The host keeps its roles from test to test, so each test counts this up and logs in as ann1,
 * ann2 and so on. Otherwise a later test would find a role that already has a name.
 */
let accounts = 0;
let login: LoginMgr;
const system = NetWorkSystem.ins;
/**
 * `layouts` is a shallow copy of the network system's own fields, taken before any test runs and
 * written back after the last one.
 */
const before = { rsp: NetRsp.ins, servers: ServerMgr.ins, layouts: { ...system } };
const alert = vi.fn();

beforeAll(async () => {
  const files = {
    files: new Map(),
    drawings: new Map(),
    patterns: () => ({}),
    artHash: '',
    scripts: [],
    stand: '',
    channel: '',
    otherChannels: '',
    vars: {},
  };
  host = await startHost({ ...files, version: '1.2.3' }, 0);
});
afterAll(async () => {
  await host.close();
  Object.assign(system, before.layouts);
});

const get = async (path: string) =>
  JSON.parse(await new Promise((done, fail) => httpGet(host.address + path, done, null, fail))) as {
    data: object;
  };

beforeEach(async () => {
  for (const name of ['log', 'warn', 'error'] as const) vi.spyOn(console, name).mockReturnValue();
  vi.spyOn(observer, 'on');
  vi.spyOn(observer, 'once');
  // The spy passes calls through. It is there to record the timers that the client starts, so that
  // `afterEach` can stop them.
  vi.spyOn(globalThis, 'setInterval');
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('location', { href: host.address });
  vi.stubGlobal('js_gameVars', { platform: 1, zoneid: '12', loginserverurl: `${host.address}account` });
  for (const name of ['hideAlert', 'showConnect', 'hideConnect'] as const) {
    vi.spyOn(Reconnection.ins, name).mockReturnValue();
  }
  vi.spyOn(Reconnection.ins, 'showAlert').mockImplementation(alert);
  alert.mockClear();
  // The singletons hold handlers and server data, so they are replaced before `LoginMgr` is
  // created and before a test registers its own handlers.
  Reflect.set(NetRsp, '_ins', new NetRsp());
  Reflect.set(ServerMgr, '_ins', new ServerMgr());
  login = new LoginMgr();
  const { data } = await get(`account/ask?type=login&token=ann${++accounts}`);
  Object.assign(js_gameVars, data);
});
afterEach(() => {
  closeClient();
  // This has to come before `restoreAllMocks`, because the timers are known only from the spy's
  // recorded results.
  for (const { value } of vi.mocked(setInterval).mock.results) clearInterval(value as NodeJS.Timeout);
  login.connection.stop('server_close');
  earlyMessages.reset();
  globalThis.loginData = undefined;
  loginNetSender.socket = undefined;
  Reflect.set(NetRsp, '_ins', before.rsp);
  Reflect.set(ServerMgr, '_ins', before.servers);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Chooses the server from the list and enters it. */
async function enter(): Promise<void> {
  await ServerMgr.ins.requsetPageServers();
  const { ip, port } = ServerMgr.ins.getMyQufuInfo()!;
  Object.assign(js_gameVars, { websocketIp: ip, websocketPort: port });
  login.loginGame();
}

test('a new account makes its role, and finds it again', async () => {
  const heard: string[] = [];
  NetRsp.ins.on({
    n_1007: () => heard.push('end'),
    n_1010: ({ errorCode }: { errorCode: number }) => heard.push(`no ${errorCode}`),
  });
  await earlyMessages.release();
  await enter();
  expect(js_gameVars.isNewUser).toBe(true);
  await vi.waitFor(() => expect(globalThis.loginData).toMatchObject({ name: '', novice: 1 }));
  loginNetSender.c_1351(60, 7);
  // Seven characters are one more than the host allows, hence code 3. The next name is valid after
  // trimming and is stored without its spaces.
  loginNetSender.c_1005('七个字的名字啊', 1);
  loginNetSender.c_1005(' 安 ', 1);
  await vi.waitFor(() => expect(heard).toEqual(['no 3', 'end']));

  const name = { name: '安', sex: 1, finishId: [60], novice: 0, isFirstLogin: true };
  expect(globalThis.loginData).toMatchObject(name);
  // Drops the connection of the named role. The second 'end' shows that the client has logged in
  // again by itself, and the role must be unchanged.
  await get(`test/scenario?account=ann${accounts}&is=lost&ms=100`);
  await vi.waitFor(() => expect(heard).toEqual(['no 3', 'end', 'end']));
  expect(globalThis.loginData).toMatchObject(name);
  await ServerMgr.ins.requsetPageServers();
  expect(js_gameVars.isNewUser).toBe(false);
});

test('the goddess who is chosen after the name goes with the newcomer, and is chosen only once', async () => {
  const leaders: unknown[] = [];
  NetRsp.ins.on({ n_1307: ({ goddessId }: Msg<1307>) => leaders.push(goddessId) });
  await earlyMessages.release();
  await enter();
  await vi.waitFor(() => expect(globalThis.loginData).toBeDefined());
  loginNetSender.c_1005('贝', 0);
  loginNetSender.c_1351(60, 7);
  // The host already has goddess 7 for this role, so this second choice changes nothing and
  // `leaders` stays at [7].
  loginNetSender.c_1351(60, 1);
  await vi.waitFor(() => expect(leaders).toEqual([7]));
  await get(`test/scenario?account=ann${accounts}&is=lost&ms=100`);
  await vi.waitFor(() => expect(leaders).toEqual([7, 7]));
});

test.each([
  ['token', '1201'],
  ['closed', ReconnectType.server_close],
  ['blocked', ReconnectType.account_blocked],
  ['elsewhere', ReconnectType.other_login],
  ['minor', ReconnectType.account_fcm],
])('%s: the player reads "%s"', async (scenario, text) => {
  // The scenario is set before the player connects, so it takes effect during the login itself.
  await get(`test/scenario?account=ann${accounts}&is=${scenario}`);
  await enter();
  await vi.waitFor(() => expect(alert.mock.lastCall?.[0]).toContain(text));
});
