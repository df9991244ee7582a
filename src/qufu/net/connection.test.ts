/*
 * Plays lost connections, refusals and returns to the app against a fake server and checks what
 * the player gets to see. One property test strings such events together at random; the tests
 * after it follow single paths through the table in reconnect.ts and check its times from both
 * sides. The helpers steer the server through `world`, and the dialog, the spinner, the sockets
 * and the reloads are read back. Waits within a test add up, so one changed pause moves all later
 * checks.
 */
import { stepFrame } from '#engine';
import {
  APP_ACTIVE,
  MAIN_VIEW_READY,
  NetVO,
  netSender,
  observer,
  REAL_NAME_DISCONNECTS,
  SoundMgr,
} from '#pub';
import { array, assert, asyncProperty, boolean, constantFrom, oneof, tuple } from 'fast-check';
import { expect, test, vi } from 'vitest';
import {
  closeClient,
  login,
  online,
  openClient,
  play,
  press,
  socket,
  useFakeServer,
  wait,
  world,
} from '#test/fakeServer';
import { loginTexts } from '#host/content/texts/login';
import { ServerMgr } from './ServerMgr.ts';

useFakeServer();

/**
 * Numbers the purchases. It isn't set back between the runs, so a number that the server receives
 * twice is one purchase sent twice.
 */
let taps = 0;
const leave = (): void => void (SoundMgr.pause = true);
/**
 * The flag is cleared before the event, since the table sends a wake that still finds the app
 * paused back to `asleep`.
 */
const comeBack = (): void => {
  SoundMgr.pause = false;
  observer.post(APP_ACTIVE);
};
const say =
  (id: number, fields = {}) =>
  () =>
    socket()?.say(Object.assign(new NetVO(id), fields));
const change = (values: Partial<typeof world>) => () => void Object.assign(world, values);

/** All that can happen to a player, by name, so that a failure reads like a story. */
const events: Record<string, () => void> = {
  drop: () => socket()?.state !== 'gone' && socket()?.drop(),
  'close again': () => world.sockets.forEach((one) => one.state === 'gone' && one.drop()),
  'network lost': change({ network: false }),
  'network back': change({ network: true }),
  'server mute': change({ answer: 'nothing' }),
  'server refuses': change({ answer: 'no' }),
  'error code': say(1100, { codeId: 9 }),
  'server answers': change({ answer: 'yes' }),
  'list closed': change({ list: 'closed' }),
  'list down': change({ list: 'down' }),
  'list slow': change({ list: 'slow' }),
  'list open': change({ list: 'open' }),
  leave,
  'come back': comeBack,
  'come back unseen': () => observer.post(APP_ACTIVE),
  'game ready': () => observer.post(MAIN_VIEW_READY),
  login: () => login.loginGame(),
  press,
  buy: () => netSender.c_1351(++taps, 0),
};
/** What ends the game sooner or later. */
const ends: Record<string, () => void> = {
  'other login': say(1008),
  'server closes': say(1014),
  minor: say(6401, { is_fcm: 1 }),
  'page disconnects': () => observer.post(REAL_NAME_DISCONNECTS),
};

/** What the player can do now. */
function wayOn(): string {
  // The order matters: a reload ends all else, and a dialog goes before a spinner. A bare phase
  // such as `asleep`, or `idle` after the player was in, matches no expected way and fails the
  // test.
  if (world.reloads) return 'reloaded';
  if (world.alert) return 'dialog';
  if (world.spinner !== null) return 'spinner';
  if (online() && socket().state === 'open') return 'game';
  const { phase, entered } = login.connection;
  return phase === 'idle' && !entered ? 'login screen' : phase;
}

test('whatever happens: one connection, a way on, and nothing is bought twice', async () => {
  const name = oneof(
    { weight: 30, arbitrary: constantFrom(...Object.keys(events)) },
    { weight: 1, arbitrary: constantFrom(...Object.keys(ends)) },
  );
  // Chosen around the times of the table: 300 is the pause before a reconnection, 3100 lies just
  // past the 3000 of a silent one, 12,000 past the 10,000 of the first login, 70,000 past the
  // 20,000 of a visible reconnection.
  const pause = constantFrom(0, 10, 300, 1000, 3100, 12_000, 70_000);
  const story = array(tuple(name, pause), { maxLength: 40, size: 'max' });
  await assert(
    asyncProperty(boolean(), story, async (playing, steps) => {
      // All runs, and the shortening of a failed story, take place inside one test, so each run
      // has to start with a client of its own.
      closeClient();
      openClient();
      if (playing) await play();
      for (const [name, ms] of steps) {
        if (!world.reloads) ({ ...events, ...ends })[name]!();
        await wait(ms);
      }
      comeBack();
      // A minute outlasts the limits of the table, even 3 silent and then 20 visible seconds, so a
      // spinner seen after it is stuck.
      await wait(60_000);
      expect(wayOn()).toMatch(/^(reloaded|dialog|game|login screen)$/);

      // With the network back, the buttons lead to the game or to a new start.
      Object.assign(world, { network: true, answer: 'yes', list: 'open' });
      for (let i = 0; i < 3 && wayOn() === 'dialog'; i++) {
        press();
        await wait(5000);
      }
      expect(wayOn()).toMatch(/^(reloaded|game|login screen)$/);
      const bought = world.received.filter(({ command }) => command === '1351').map(({ step }) => step);
      expect(bought).toEqual([...new Set(bought)]);
      expect(world.atOnce).toBeLessThan(2);
    }),
    { numRuns: 150 },
  );
});

/** What the player sees, after each pause. */
async function watch(...pauses: number[]): Promise<(string | number | null)[]> {
  const seen: (string | number | null)[] = [];
  for (const ms of pauses) {
    await wait(ms);
    seen.push(world.alert ? world.alert.text : world.spinner);
  }
  return seen;
}

const { k_73: connect_more_error, k_77: reconnect_fail, k_75: server_close, k_78: account_fcm } = loginTexts;

test('the first login is tried every second for ten seconds', async () => {
  world.network = false;
  login.loginGame();
  login.loginGame();
  expect(await watch(100, 9800, 200)).toEqual([0, 0, connect_more_error]);
  // One attempt at once and one after each second up to the ninth; the limit at 10,000 ends the
  // login.
  expect(world.sockets).toHaveLength(10);
  world.network = true;
  press();
  await wait(0);
  expect(world.reloads).toBe(1);
});

test('a server that takes the login and never answers ends in a dialog', async () => {
  world.answer = 'nothing';
  login.loginGame();
  expect(await watch(9900, 200)).toEqual([0, connect_more_error]);
});

test('right after the return to the app a drop is mended in silence, and shows when that takes long', async () => {
  await play();
  leave();
  socket().drop();
  await wait(5000);
  expect(world.sockets).toHaveLength(1);
  comeBack();
  expect(await watch(290, 100)).toEqual([null, null]);
  expect(online()).toBe(true);

  world.network = false;
  socket().drop();
  // So soon after the return the silent limit of 3000 applies: at 2900 nothing shows, at 3100 the
  // attempt goes on with the spinner of type 2.
  expect(await watch(2900, 200)).toEqual([null, 2]);
  world.network = true;
  expect(await watch(1000)).toEqual([null]);
  expect(online()).toBe(true);
});

test('a connection that died while the app slept is replaced soon after the return', async () => {
  await play();
  observer.post(MAIN_VIEW_READY);
  // `online` has no rule for `wake`, so the return by itself replaces nothing. When message 1002
  // comes, the old socket stays; in the second round it doesn't come, and a new socket follows.
  const sockets = async (answers: boolean): Promise<number> => {
    leave();
    stepFrame(60_000);
    comeBack();
    await wait(1000);
    stepFrame(1000);
    if (answers) say(1002)();
    await wait(5000);
    return world.sockets.length;
  };
  expect([await sockets(true), await sockets(false), online()]).toEqual([1, 2, true]);
});

test('two reconnections that run out of time end in two dialogs, and success starts the count anew', async () => {
  ServerMgr.qufuReqSuccess = false;
  await play();
  // The answer to the login sets `failures` back to 0. Otherwise the second round would have 3
  // seconds instead of 20 and end in the other dialog.
  for (let i = 0; i < 2; i++) {
    world.network = false;
    socket().drop();
    expect(await watch(19_900, 200)).toEqual([2, reconnect_fail]);
    world.network = true;
    press();
    expect(await watch(200)).toEqual([null]);
  }
  world.network = false;
  socket().drop();
  await wait(20_100);
  press();
  // The attempt from the button fails at once; from then on there are three seconds.
  expect(await watch(2900, 200)).toEqual([2, connect_more_error]);
});

test.each([
  ['open', [2, null], 2],
  ['closed', [server_close, server_close], 1],
  ['down', [2, 2], 1],
] as const)('after a minute the server list is asked first: %s', async (list, seen, sockets) => {
  await play();
  await wait(61_000);
  world.list = list;
  socket().drop();
  expect(await watch(100, 1000)).toEqual(seen);
  expect(world.sockets).toHaveLength(sockets);
  // The four waits make 10,100, just past the 10,000 for the check. Until then the question is
  // repeated, but no socket is opened.
  if (list === 'down') expect(await watch(8800, 200)).toEqual([2, connect_more_error]);
});

test.each([
  [1014, {}, server_close],
  [1100, { codeId: 1207 }, null],
  [1100, { codeId: -3 }, '服务器异常，错误码：-3'],
  [1100, { codeId: 3 }, '登录失败，错误码：3'],
  [6401, { is_fcm: 0 }, null],
  [6401, { is_fcm: 1 }, account_fcm],
])('message %i %j', async (id, fields, text) => {
  await play();
  say(id, fields)();
  const ended = text === server_close || text === account_fcm;
  // A drop that follows the ending must change nothing, since `stopped` has no rule for it.
  if (ended) socket().drop();
  expect(await watch(5000)).toEqual([text]);
  expect(online()).toBe(!ended);
});

test('without an answer from the app, the log-out of a minor reloads the page', async () => {
  const logOut = vi.fn();
  const platform = { getProp: (name: string) => name === 'toLoginOut', call: logOut };
  vi.stubGlobal('plt', { platform });
  await play();
  observer.post(REAL_NAME_DISCONNECTS);
  press();
  expect([logOut.mock.lastCall, world.reloads]).toEqual([['toLoginOut'], 0]);
  await wait(3000);
  expect(world.reloads).toBe(1);
});

test('a login that is refused twice leads back to the choice of the server', async () => {
  world.answer = 'no';
  login.loginGame();
  await wait(200);
  // A second refusal while the dialog is up only runs `stop` again, so one press is enough. The
  // player was never in and is still connected, so the button leads to `idle` instead of a reload.
  say(1100, { codeId: 9 })();
  press();
  world.answer = 'yes';
  await play();
});
