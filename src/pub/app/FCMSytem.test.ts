/*
 * Tests how the real-name state travels from the page's script through `FCMSytem` into the host
 * settings and onto the bus. The setup puts fake settings, a fake script and a fake `postMessage`
 * on the page. They must be there before `new FCMSytem()`, which picks up the script once and
 * writes its first state into `js_gameVars`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { observer } from '../event/Observer.ts';
import { ZoneDate } from '../time/ZoneDate.ts';
import { FCMSytem } from './FCMSytem.ts';

const owner = {};
const posted: string[] = [];
const before = vi.fn();
const userInfo = { birthday: 20_101_231, completeTime: 0, pi: 'x' };
const script = {
  init: vi.fn((_uid: string, callback: (answer: object) => void) =>
    callback({ code: 0, completeAuth: 0, isAdult: 0 }),
  ),
  userInfo,
  invalidUserPay: vi.fn(),
};

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.stubGlobal('js_gameVars', { openFcmSys: 1 });
  vi.stubGlobal('postMessage', before);
  vi.stubGlobal('VqtSmz', script);
  for (const id of [10018, 10019]) {
    // Noting the state inside the listener shows that it is already set when the event goes out.
    observer.on(id, () => posted.push(`${id} ${js_gameVars.fcmState}`), owner);
  }
});

afterEach(() => {
  observer.rmvByTar(owner);
  posted.length = 0;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('the script reports the state, and other messages of the page go on', () => {
  ZoneDate.initServerZone(0);
  const fcm = new FCMSytem();
  expect(js_gameVars.fcmState).toBe(2);
  fcm.init('7');
  fcm.init('7');
  expect(script.init).toHaveBeenCalledOnce();
  expect(fcm).toMatchObject({ fcmState: 1, birthday: '2010-12-31', pi: 'x' });

  const send = globalThis.postMessage as (message?: unknown, ...rest: unknown[]) => void;
  // The nested `userInfo` wins: its 0 and 1 give state 2, where the outer 2 and 0 would give 0.
  send({
    cmd: 'vqtSmzUpdateState',
    args: { completeAuth: 2, isAdult: 0, userInfo: { completeAuth: 0, isAdult: 1 } },
  });
  send({ cmd: 'vqtSmzUpdateState', args: { completeAuth: 2 } });
  // 9 matches no case, so the state stays 0, but the event is posted all the same.
  send({ cmd: 'vqtSmzUpdateState', args: { completeAuth: 9 } });
  send({ cmd: 'vqtSmzDisconnect' });
  send({ cmd: 'other' }, '*');
  // A call without a message is swallowed, so `before` gets just the foreign one.
  send();
  expect(posted).toEqual(['10019 1', '10019 2', '10019 0', '10019 0', '10018 0']);
  expect(before.mock.calls).toEqual([[{ cmd: 'other' }, '*']]);

  fcm.payCheck();
  expect(script.invalidUserPay).toHaveBeenCalledOnce();
  Reflect.set(ZoneDate, 'zone', undefined);
});

test('without the switch nothing is installed, and without the script nothing fails', () => {
  js_gameVars.openFcmSys = 0;
  const fcm = new FCMSytem();
  fcm.init('7');
  expect(globalThis.postMessage).toBe(before);
  vi.stubGlobal('VqtSmz', undefined);
  js_gameVars.openFcmSys = 1;
  // `postMessage` is replaced here, but no report comes, so the state stays at the constructor's
  // 2.
  const bare = new FCMSytem();
  bare.init('7');
  bare.payCheck();
  expect(bare.fcmState).toBe(2);
});
