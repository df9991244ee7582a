/*
 * Logs in against a fake server and checks what passes between the server, the login screens and
 * the channel's adapter, up to the loss of a server that falls silent. Before each test the
 * screens' mocks are cleared and the adapter is stubbed anew, with its calls recorded in `told`;
 * some tests put in an adapter of their own. Several tests enter, drop the socket and check that
 * the reconnection doesn't repeat what belongs to the first entry alone. The last one needs no
 * connection and examines `GameVersion` by itself.
 */
import {
  earlyMessages,
  FCMSytem,
  FunctionVO,
  MAIN_VIEW_READY,
  NetRsp,
  NetVO,
  NetWorkSystem,
  observer,
  qufuLanTxt,
  REFUSED,
  STATE_AGAIN,
  writeServerPacket,
} from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { getTimer, setReporter, stepFrame } from '#engine';
import { login, online, play, press, socket, useFakeServer, wait, world } from '#test/fakeServer';
import { layoutFile } from '#protocol/layoutFile';
import { GameVersion } from './GameVersion.ts';
import { ROLE_ENTERED } from './events.ts';

useFakeServer();

const chosenServer = () => ({ startDate: 1000 });
const screens = {
  chosenServer: vi.fn(chosenServer),
  setLoginData: vi.fn(),
  hideLogin: vi.fn(),
  showMsg: vi.fn(),
};
/** Calls of the channel's adapter. */
const told: unknown[][] = [];
const device = { channel_id: 'abc', model: 'm' };

beforeEach(() => {
  for (const screen of Object.values(screens)) screen.mockClear();
  told.length = 0;
  login.screens = screens;
  const call = (...args: unknown[]): unknown => {
    told.push(args);
    return args[0] === 'getDTSLogData' ? device : undefined;
  };
  vi.stubGlobal('plt', { platform: { call, getProp: () => undefined } });
});

const calls = (name: string): unknown[] => told.filter(([member]) => member === name);
const sent = (id: number): unknown[] => world.received.filter(({ command }) => command === String(id));
const reply = (name: string): NetVO => Object.assign(new NetVO(1004), { version: '1.2.3', name });

test('a login tells who comes from where, and the role is known afterwards', async () => {
  const entered = vi.fn();
  const done = vi.fn();
  observer.on(ROLE_ENTERED, entered);
  login.loginGame(new FunctionVO(done));
  await wait(200);
  expect(sent(1003)).toMatchObject([{ account: 'a.7.3', time: 9, token: 's', channel: 'abc', device }]);
  expect(globalThis.loginData).toMatchObject({ name: 'Ann', isFirstLogin: false });
  expect(screens.setLoginData).toHaveBeenCalledOnce();
  expect(screens.hideLogin).not.toHaveBeenCalled();

  socket().drop();
  await wait(1000);
  // The reconnection announces the role a second time, but the callback belongs to the player's
  // own login and runs once.
  expect([entered.mock.calls.length, done.mock.calls.length]).toEqual([2, 1]);
});

test('a channel that throws keeps nobody out, neither at the login nor after a lost connection', async () => {
  const call = (name: string): unknown => {
    if (name === 'pid') return 29;
    throw new Error('no storage');
  };
  vi.stubGlobal('plt', { platform: { call, getProp: () => undefined } });
  // A set, because the reconnection can repeat a fault; the check at the end wants exactly these
  // three places.
  const faults = new Set<string>();
  const reporter = setReporter((_error, where) => void faults.add(where));
  const done = vi.fn();
  login.loginGame(new FunctionVO(done));
  await wait(200);
  expect(done).toHaveBeenCalledOnce();
  socket().drop();
  await wait(1000);
  setReporter(reporter);
  expect(online()).toBe(true);
  expect(faults).toEqual(new Set(['channel getDTSLogData', 'channel flushData', 'channel loginTrack']));
});

test('a new role is made after the login, and reported to the channel once', async () => {
  world.role = '';
  const done = vi.fn();
  login.loginGame(new FunctionVO(done));
  await wait(200);
  expect(globalThis.loginData).toMatchObject({ name: '', isFirstLogin: true });
  expect(screens.hideLogin).toHaveBeenCalledOnce();
  // The server has to know the new role before the drop: a reply without a name after the player
  // was in counts as a changed game and ends in a dialog.
  world.role = 'Ann';
  socket().say(reply('Ann'));
  socket().drop();
  await wait(1000);
  expect(globalThis.loginData).toMatchObject({ name: 'Ann', isFirstLogin: true });
  expect(calls('createFinishi')).toHaveLength(1);
  expect(done).toHaveBeenCalledOnce();
});

test.each([
  [{ banCreate: 1 }, 1000, false],
  [{ pltCloseTm: '8000' }, 1000, false],
  [{ noCreateTime: 7 }, 1000, false],
  [{ pltCloseTm: '9000', noCreateTime: 8 }, 1000, true],
  [{ noCreateTime: 7 }, 0, true],
])('%j, server opened at %i: a new role can be made: %s', async (vars, startDate, possible) => {
  world.role = '';
  // Only the next call gets this row's date. With an opening at 1000, `noCreateTime` 7 refuses and
  // 8 doesn't; with 0 as the opening time even 7 refuses nobody. Likewise `pltCloseTm` 8000
  // refuses and 9000 doesn't.
  screens.chosenServer.mockReturnValueOnce({ startDate });
  Object.assign(js_gameVars, vars);
  const done = vi.fn();
  login.loginGame(new FunctionVO(done));
  await wait(200);
  expect(done).toHaveBeenCalledTimes(possible ? 1 : 0);
  if (possible) return;
  expect(world.alert!.text).toBe(qufuLanTxt.k_162);
  // Back at the choice of the server, another one may take him.
  press();
  expect(world.alert).toBeNull();
  // The settings that refused are still in force; the second login gets through because the
  // account has a role now.
  world.role = 'Ann';
  login.loginGame();
  await wait(200);
  expect([online(), world.atOnce]).toEqual([true, 1]);
});

test.each([
  ['is only restarted', { version: '1.2.4', name: 'Ann' }, null],
  ['gets a new version', { version: '1.3.0', name: 'Ann' }, '游戏已更新，请重新进入'],
  ['loses the role', { version: '1.2.3', name: '' }, '游戏已更新，请重新进入'],
])('while the phone sleeps the server %s', async (_, fields, text) => {
  await play();
  world.answer = 'nothing';
  socket().drop();
  // Longer than the pause of 300, so the new connection is already waiting for its answer, which
  // the mute server leaves to the test.
  await wait(400);
  socket().say(Object.assign(new NetVO(1004), fields));
  // A change in the last part alone, as in 1.2.4, lets the game go on; 1.3.0 or an empty name
  // demands a new start.
  expect(world.alert?.text).toBe(text ?? undefined);
  if (!text) return;
  press();
  await wait(0);
  expect(world.reloads).toBe(1);
});

test('refusals are shown; during the login they end it', async () => {
  const refuse = (errorCode: number): void => socket().say(Object.assign(new NetVO(1010), { errorCode }));
  await play();
  for (const code of [10, 11]) refuse(code);
  // Two refusals, one message: code 10 stays silent, 11 gives the text.
  expect(screens.showMsg.mock.calls).toEqual([[qufuLanTxt.k_15]]);

  world.answer = 'nothing';
  socket().drop();
  await wait(400);
  refuse(7);
  expect(world.alert!.text).toBe(qufuLanTxt.k_12);
  press();
  await wait(0);
  expect(world.reloads).toBe(1);
});

test('once the login package has gone, the game shows refusals', async () => {
  const shown = vi.fn();
  observer.on(REFUSED, shown);
  await play();
  login.destroy();
  socket().say(Object.assign(new NetVO(1010), { errorCode: 11 }));
  expect([shown.mock.calls, screens.showMsg.mock.calls]).toEqual([[[qufuLanTxt.k_15]], []]);
});

test('what comes before the main package is there reaches its models in order, once', async () => {
  const { cmd, obj } = layoutFile(['login']);
  const system = NetWorkSystem.ins;
  const all = { cmd: { ...cmd, 2001: [['n', 1, '']], 2002: [] }, obj };
  /** The server knows all messages, the login package only its own. */
  const state = (n: number): void => {
    // The packet is written with all layouts but read with those of the login alone, so 2001 and
    // 2002 can't be decoded when they arrive.
    system.initCmd(all);
    const messages = [Object.assign(new NetVO(2001), { n }), new NetVO(1007), new NetVO(2002)];
    const packet = writeServerPacket(messages);
    system.initCmd({ cmd, obj });
    socket().deliver(packet);
  };
  await play();
  state(1);
  // The main package can be quicker than the server.
  const seen: unknown[] = [];
  const again = vi.fn();
  observer.on(STATE_AGAIN, again);
  NetRsp.ins.on({
    n_2001: ({ n }: { n: number }) => seen.push(n),
    n_1007: () => seen.push('end'),
    n_2002: () => seen.push(2002),
  });
  socket().drop();
  await wait(1000);
  state(2);

  system.initCmd(all);
  await earlyMessages.release();
  // The 1 from before the reconnection is gone, as the new state takes its place; 2, the end and
  // 2002 keep the order of their packet.
  expect(seen).toEqual(['end', 2, 'end', 2002]);
  observer.post(MAIN_VIEW_READY);

  // No login reply has come since `StateAgain` registered, so this end posts nothing.
  socket().say(new NetVO(1007));
  expect(again).not.toHaveBeenCalled();
  // The event carries the time of the last sign from the server; the 2000 that pass before the
  // drop must not shift it.
  const lastSign = getTimer();
  stepFrame(2000);
  socket().drop();
  await wait(1000);
  expect(again.mock.calls).toEqual([[lastSign]]);
});

test('one heartbeat for the whole game, and a server that falls silent is lost', async () => {
  await play();
  const beat = (): void => socket().say(new NetVO(1002));
  beat();
  beat();
  login.destroy();
  await wait(15_000);
  // Three in 15 seconds is one every five; a second timer, started by the second 1002, would
  // double them.
  expect(sent(1001)).toHaveLength(3);
  beat();
  await wait(45_000);
  beat();
  expect(world.sockets).toHaveLength(1);
  // It has taken nine beats before; three times as long is too long.
  await wait(130_000);
  // Nine beats of five seconds make 45; three times that is 135 seconds, which lies between the
  // 130 here and the 150 below.
  expect(world.sockets).toHaveLength(1);
  await wait(20_000);
  expect([world.sockets.length, online()]).toEqual([2, true]);
});

test('the real-name check begins with the login, once', async () => {
  const init = vi.fn();
  vi.stubGlobal('VqtSmz', { init });
  vi.stubGlobal('postMessage', vi.fn());
  js_gameVars.openFcmSys = 1;
  // Cleared before the login so that no instance from another test is used, and once more below so
  // that none made with these stubs remains.
  Reflect.set(FCMSytem, '_ins', undefined);
  await play();
  socket().drop();
  await wait(1000);
  Reflect.set(FCMSytem, '_ins', undefined);
  expect(init.mock.calls.map(([account]) => account)).toEqual(['a']);
});

test('a server version without a record raises one alarm; without a version each time', () => {
  const asked = vi.fn((_url: string) => Promise.resolve(new Response('')));
  vi.stubGlobal('fetch', asked);
  const record = { main_ver: 'x' };
  Object.assign(js_gameVars, { isFlag: 1, phpurl: 'http://s/', versions: { '2_15': record } });
  const alarms = (...versions: string[]): number => {
    asked.mockClear();
    const check = new GameVersion();
    for (const version of versions) check.init(version);
    return asked.mock.calls.length;
  };
  // A version of only two parts raises no alarm, even without a record.
  expect(alarms('1.2')).toBe(0);
  expect(alarms('1.2.0', '1.2.0')).toBe(1);
  expect(alarms('', '')).toBe(2);
  expect(asked.mock.calls[0]![0]).toContain(`msg=${encodeURIComponent('警告：版本异常：空版本')}`);
  const check = new GameVersion();
  // The first two parts, joined as `2_15`, find the record; for 2.16 there is none, and the
  // earlier one isn't kept.
  check.init('2.15.3');
  expect(check.getClientVerInfo()).toBe(record);
  check.init('2.16.0');
  expect(check.getClientVerInfo()).toBeUndefined();
});
