/*
 * Tests settings that `AppConfig` derives from the host page, and how `ClientLog` passes on steps
 * and errors. The tests put their own globals on the page, some of them halfway through, and
 * expect the next read or call to follow the change. The cleanup takes away these globals and the
 * dialog hook, so that no test sees the page of another.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AppConfig } from './AppConfig.ts';
import { ClientLog } from './ClientLog.ts';
import type { GameVars } from './gameVars.ts';

afterEach(() => {
  vi.unstubAllGlobals();
  // A static field isn't a stubbed global, so it has to be emptied by hand.
  ClientLog.showAlert = undefined;
});

const wx = { getOpenDataContext: () => ({}) };

// A row holds the expected result, the host settings and further page globals. With `sdk_is_pyt` 2
// the limit itself is free: at `iosRmbLvl` 60, level 59 hides recharge and level 60 doesn't. A
// missing `userModel` doesn't hide it either.
test.each<[boolean, GameVars, object]>([
  [false, {}, {}],
  [true, { isMiniIos: 1, isWxTestServer: 1 }, {}],
  [true, { onlineOnOff: 1 }, {}],
  [false, { userInfo: { sdk_is_pyt: 0 } }, {}],
  [true, { userInfo: { sdk_is_pyt: '0' }, iosRmbLvl: 60 }, { wx, zev: { userModel: { totalLvl: 99 } } }],
  [true, { userInfo: { sdk_is_pyt: 2 }, iosRmbLvl: '60' }, { wx, zev: { userModel: { totalLvl: 59 } } }],
  [false, { userInfo: { sdk_is_pyt: 2 }, iosRmbLvl: 60 }, { wx, zev: { userModel: { totalLvl: 60 } } }],
  [false, { userInfo: { sdk_is_pyt: 2 }, iosRmbLvl: 60 }, { wx, zev: {} }],
  [false, {}, { wx }],
])('recharge hidden: %s with %j', (hidden, vars, page) => {
  for (const [key, value] of Object.entries({ ...page, js_gameVars: vars })) vi.stubGlobal(key, value);
  expect(AppConfig.hideWxIosRmb).toBe(hidden);
});

test('payments go to the real-name check while it is on and the player is no adult', () => {
  vi.stubGlobal('js_gameVars', { openFcmSys: 1, fcmState: 1 });
  expect(AppConfig.isFcm).toBe(true);
  // The state may arrive as text, so '2' has to count like the number 2.
  js_gameVars.fcmState = '2';
  expect(AppConfig.isFcm).toBe(false);
});

test('the translated edition loads its own files, as far as there are any', () => {
  vi.stubGlobal('js_gameVars', { resVerName: 'a', resVerFanyiName: 'b', themeVersJs: 'c' });
  expect([AppConfig.resVerName, AppConfig.thmVerName]).toEqual(['a', 'c']);
  // `themeVersFanyiName` isn't set, so the theme stays at 'c' while the resources change to 'b'.
  js_gameVars.lan = 1;
  expect([AppConfig.resVerName, AppConfig.thmVerName]).toEqual(['b', 'c']);
});

test('reports to the log host', () => {
  // There is no log host yet: the step is dropped, not kept for later.
  ClientLog.sendStep(5);
  const log = vi.fn();
  vi.stubGlobal('ud_sdk', { log });
  ClientLog.sendStep(5, 'a description');
  // This stops steps only; the error sent after it still gets through.
  vi.stubGlobal('closeStepLog', true);
  ClientLog.sendStep(6);
  ClientLog.sendError('fault');
  expect(log.mock.calls).toEqual([[{ step: 5, msg: '', type: 1 }], [{ step: 0, msg: 'fault', type: 3 }]]);
  ClientLog.setParam('username', 'a.b');
  expect(ClientLog.ud_sdk!.username).toBe('a.b');
});

test("an error for the player shows in the channel's own dialog, else in ours", () => {
  const shown: string[] = [];
  ClientLog.showAlert = (text) => shown.push(`ours ${text}`);
  ClientLog.sendError('a', true);
  const adapter: Record<string, (text: string) => void> = {
    showErrorModal: (text) => shown.push(`channel ${text}`),
  };
  // `hasPlt` asks `getProp` and `callPlt` goes through `call`, so the fake needs both.
  const platform = {
    getProp: (name: string) => adapter[name],
    call: (name: string, text: string) => adapter[name]?.(text),
  };
  vi.stubGlobal('plt', { platform });
  ClientLog.sendError('b', true);
  expect(shown).toEqual(['ours a', 'channel b']);
});
