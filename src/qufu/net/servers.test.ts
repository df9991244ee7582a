/*
 * Runs `ServerMgr` against a stubbed `fetch` and fake timers, and checks its server list, its
 * events and the names it gives to servers. Each test puts answers into `replies`, starts a load
 * and lets the promises or the clock advance. It then compares the addresses in `asked`, the names
 * in `events` and the fields that the load leaves in `js_gameVars`. Setup makes a fresh manager
 * and fresh globals for each test, so no state passes from one to the next.
 */
import { fillTexts, qufuLanTxt } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { ServerMgr } from './ServerMgr.ts';

const NOW = 5000;
/**
 * Copied before any setup overwrites the shared texts, so that the cleanup can put them back.
 */
const texts = { ...qufuLanTxt };
/** What the services answer, by a part of the address; anything else is a failure. */
let replies: Record<string, unknown> = {};
let asked: string[] = [];
let servers: ServerMgr;
const events: string[] = [];

const entry = (serverId: number, more = {}) => ({ serverId, startDate: 1, status: 1, ...more });
const list = (...serverVos: object[]) => ({ opendSize: 9, size: 9, systemTime: NOW, serverVos });

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockReturnValue();
  vi.stubGlobal('js_gameVars', { uname: 'a b', sign: 's', loginserverurl: 'http://l', phpurl: 'http://p/' });
  vi.stubGlobal('fetch', (url: string) => {
    // Recorded before the lookup, so that failed requests count as well.
    asked.push(url);
    const found = Object.keys(replies).find((part) => url.includes(part));
    if (!found) return Promise.reject(new Error('down'));
    const reply = replies[found];
    // A string goes out as it stands, which lets a test answer with something that isn't JSON.
    return Promise.resolve(new Response(typeof reply === 'string' ? reply : JSON.stringify(reply)));
  });
  fillTexts(qufuLanTxt, loginTexts);
  // The listeners below hold on to this one array, so it is emptied and not replaced.
  [replies, asked, events.length] = [{}, [], 0];
  servers = new ServerMgr();
  for (const name of ['SERVER_SUCCESS', 'SERVER_FAIL', 'SERVER_NAME_CHANGE']) {
    servers.on(name, () => events.push(name));
  }
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  fillTexts(qufuLanTxt, texts);
  // This flag belongs to the class and would outlive the manager of a single test.
  ServerMgr.qufuReqSuccess = false;
});

const ids = (): number[] => servers.serverMessge!.serverDicVos.map(({ serverId }) => serverId);

test('the first load tries again, also after an answer that is no list, and ends with one event', async () => {
  replies = { serverList: '<html>' };
  servers.initLoginServer();
  await vi.advanceTimersByTimeAsync(1200);
  expect([asked.length, events]).toEqual([3, []]);
  expect(asked[0]).toBe(
    'http://l/login/serverList?platform=&username=a%20b&logintime=&token=s&pageIndex=0&pageSize=50',
  );
  // The account has come meanwhile: the new load takes the place of the old one.
  servers.initLoginServer();
  replies = { serverList: list(entry(1)) };
  await vi.advanceTimersByTimeAsync(10_000);
  expect(events).toEqual(['SERVER_SUCCESS']);

  replies = {};
  servers.initLoginServer();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(events).toEqual(['SERVER_SUCCESS', 'SERVER_FAIL']);
  // The clock stands still here, so the rejection has to come without a timed retry.
  await expect(servers.requsetPageServers(1)).rejects.toThrow('区服列表获取失败');
  js_gameVars.uname = '';
  asked = [];
  servers.initLoginServer();
  expect(asked).toEqual([]);
});

test('open servers come first, the newest on top; testers also see those to come', async () => {
  // One past the list's `systemTime`: 5001 against 5000, so this server isn't open yet.
  const future = { startDate: NOW + 1 };
  replies = { serverList: list(entry(7), entry(99, future), entry(12, { loginTime: '8' }), entry(3)) };
  await servers.requsetPageServers();
  expect(ids()).toEqual([12, 7, 3]);
  expect([Object.keys(servers.oldServerList), js_gameVars.isNewUser]).toEqual([['12'], false]);
  js_gameVars.isWhite = 1;
  await servers.requsetPageServers();
  expect(ids()).toEqual([12, 7, 3, 99]);
  // The answer gave it status 1; the manager has changed that because its start lies ahead.
  expect(servers.serverMessge!.serverDicVos[3]!.status).toBe(2);
});

test('who changes the account is not offered the servers of the earlier one', async () => {
  replies = { serverList: list(entry(7), entry(12, { loginTime: '8' })) };
  servers.initLoginServer();
  await vi.advanceTimersByTimeAsync(0);
  expect([Object.keys(servers.oldServerList), js_gameVars.isNewUser]).toEqual([['12'], false]);
  js_gameVars.uname = 'c';
  // The same servers without a `loginTime`: 12 has to vanish from the old ones.
  replies = { serverList: list(entry(7), entry(12)) };
  servers.initLoginServer();
  await vi.advanceTimersByTimeAsync(0);
  expect([Object.keys(servers.oldServerList), js_gameVars.isNewUser]).toEqual([[], true]);
});

test('while no server is open, one closed entry stands for all, and a new account stays new', async () => {
  replies = { serverList: { ...list(), opendSize: 0 } };
  js_gameVars.zoneid = '8';
  await servers.requsetPageServers();
  expect([ids(), servers.getMyQufuInfo()!.status, js_gameVars.isNewUser]).toEqual([[1], 2, true]);
});

// Range ends are tested on both sides: 15 lies in 11-20 and gets B, 25 lies in no range and gets
// the default. With `canOpenSvr` 5, server 5 still has the special name, 6 no longer.
test.each([
  [{}, 5, '晨星女神录'],
  [{ qufuName: 'Q' }, 5, 'Q'],
  [{ spSvrName: '1-10-A,11-20-B' }, 15, 'B'],
  [{ spSvrName: '1-10-A,11-20-B' }, 25, '晨星女神录'],
  [{ canOpenSvr: '5', svrTp: 4 }, 5, '先锋体验服'],
  [{ canOpenSvr: '5', svrTp: 2 }, 5, '渠道体验服'],
  [{ canOpenSvr: '5', svrTp: 2 }, 6, '晨星女神录'],
])('with %j server %i is named %s', (vars, id, name) => {
  Object.assign(js_gameVars, vars);
  expect(servers.getQufuName(id)).toBe(name);
});

test('names come page by page, once', async () => {
  Object.assign(js_gameVars, { isFlag: 1, openQufuName: 1 });
  // Pages count from 0, so the first name of page 1 belongs to server 1 * 50 + 1 = 51. Server 1 is
  // on page 0, which nobody requests, and keeps the default.
  replies = { serverList: list(), getQF: { code: 0, names: ['x', 'y'], pageIndex: 1, size: 50 } };
  await servers.requsetPageServers(1);
  await vi.advanceTimersByTimeAsync(0);
  // The same page again must cause neither a second request for names nor a second event.
  await servers.requsetPageServers(1);
  expect([servers.getQufuName(51), servers.getQufuName(52), servers.getQufuName(1)]).toEqual([
    'x',
    'y',
    '晨星女神录',
  ]);
  expect(events).toEqual(['SERVER_NAME_CHANGE']);
  expect(asked.filter((url) => url.includes('getQF'))).toEqual([
    'http://p/zcom/getQF.php?pageIndex=1&size=50&language=1',
  ]);
});
