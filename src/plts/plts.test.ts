/*
 * Drives the platform bridge end to end: calls go through `PltMethodCall` to whichever adapter
 * stands under `ADAPTER`, and the checks read what arrives at the stubbed SDK, `fetch` or an event
 * listener. The setup before each test installs the globals and a `LorvanPlt` for channel 29. The
 * last two tests replace that adapter with a `StandInPlt` for channel 8, after stubbing the page
 * functions it needs. Most payment and report checks depend on `flushData` having named the player
 * first.
 */
import { ticker } from '#engine';
import { observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LorvanPlt } from './local/LorvanPlt.ts';
import { ADAPTER, PltMethodCall } from './PltMethodCall.ts';
import { StandInPlt } from './standIn/StandInPlt.ts';

const sdk = { toPay: vi.fn(), toReport: vi.fn(), toLoginOut: vi.fn() };
let platform: PltMethodCall;
/**
 * Builds a new `Response` for each call, because a body can be read only once.
 */
const fetched = vi.fn((_url: string) => Promise.resolve(new Response('not JSON')));

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.stubGlobal('fetch', fetched);
  vi.stubGlobal('lorvanSDK', sdk);
  vi.stubGlobal('js_gameVars', { phpurl: 'http://s/', zoneid: '3', version: '2_1_5', platform: 7 });
  // A new adapter for each test keeps the player named by `flushData` in one test from being known
  // in the next.
  vi.stubGlobal(ADAPTER, new LorvanPlt(29));
  platform = new PltMethodCall();
  vi.stubGlobal('zev', { itemModel: { getCountById: (id: number) => (id === 1 ? 60 : 0) } });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // The `sdk` mocks are created once for the whole file, so without clearing them `told` would
  // also return orders from earlier tests.
  for (const call of Object.values(sdk)) call.mockClear();
});

const told = (call: (typeof sdk)['toPay']): Record<string, unknown>[] =>
  call.mock.calls.map(([text]) => JSON.parse(text as string) as Record<string, unknown>);

test('the bridge reaches what the adapter has, and nothing else', () => {
  expect(platform.call('pid')).toBe(29);
  expect([platform.call('createFinishi', 1), platform.getProp('createFinishi')]).toEqual([
    undefined,
    undefined,
  ]);
  expect(platform.call('getHasShare')).toBe(true);
  expect(platform.call('getDTSLogData')).toMatchObject({ game_ver: '2.1_5', channel_id: '' });

  const pressed = vi.fn();
  platform.on(17, pressed);
  platform.post(17, 'back');
  // The same listener is also reached through the engine's observer under the name `plt_17`, here
  // without arguments, hence the empty second entry below.
  observer.post('plt_17');
  platform.off(17, pressed);
  platform.post(17);
  expect(pressed.mock.calls).toEqual([['back'], []]);
});

test('payments charge whole currency units, and a second tap is none', () => {
  platform.call('flushData', { playerid: 1234, name: 'n', level: 8, createTime: 2500 });
  for (const price of [640, 1999]) {
    platform.call('pay', { id: 9, price }, 2, 'x');
    // This repeat comes before the ticker moves, so it must be swallowed; stepping 1000 afterwards
    // lets the next price through.
    platform.call('pay', { id: 9, price }, 2, 'x');
    ticker.step(1000);
  }
  const orders = told(sdk.toPay);
  // Prices are in hundredths and are rounded to the nearest unit: 6.4 gives 6 and 19.99 gives 20.
  expect(orders.map(({ amount }) => amount)).toEqual([6, 20]);
  expect(orders[0]).toMatchObject({ roleid: '1234', rolelevel: '8', serverid: '3', productid: 9 });
  const extra = { operateId: 7, type: 2, productId: 9, param: 'x', playerId: '1234' };
  // Compared as text, so the order of the keys matters too.
  expect(orders[0]!.extrainfo).toBe(JSON.stringify(extra));
});

test('as long as the channel does not know the player, nothing is ordered: the payment counts as cancelled', () => {
  const cancelled = vi.fn();
  platform.on(30, cancelled);
  platform.call('pay', { id: 9, price: 600 }, 2);
  expect(sdk.toPay).not.toHaveBeenCalled();
  expect(cancelled).toHaveBeenCalledOnce();
  platform.off(30, cancelled);

  platform.call('flushData', { playerid: 1234, name: 'n' });
  // No ticker step lies between the two payments, so a refused one must not block the next as a
  // second tap.
  platform.call('pay', { id: 9, price: 600 }, 2);
  expect(told(sdk.toPay)).toMatchObject([{ roleid: '1234' }]);
});

test('a new role is reported as created and as entering', () => {
  platform.call('flushData', { playerid: 1234, name: 'n', createTime: 2500 });
  platform.call('enterGame', true);
  platform.call('toLoginOut');
  const reports = told(sdk.toReport);
  expect(reports.map(({ scene_Id }) => scene_Id)).toEqual(['createRole', 'enterServer']);
  // 2500 milliseconds become 2 whole seconds, the balance is the count of item 1, and a missing
  // level is reported as 0.
  expect(reports[0]).toMatchObject({ roleId: '1234', roleCtiem: 2, balance: 60, rolelevel: '0' });
  expect(sdk.toLoginOut).toHaveBeenCalledOnce();
});

test('a relayed request names its values in the order of their keys, and no log shows them', async () => {
  platform.call('httpToServer', 'http://b/', 'ask', { b: 2, a: 'x y', signType: 3 });
  // `signType` stays out of the inner query and follows separately, while `cont` joins the sorted
  // values, "x y" and 2. The inner address is encoded a second time as a parameter.
  const url = encodeURIComponent('http://b/ask?a=x%20y&b=2');
  expect(fetched.mock.calls[0]![0]).toBe(`http://s/zcom/serverapi.php?url=${url}&cont=x%20y2&signType=3`);
  expect(console.log).toHaveBeenLastCalledWith('reqServer：http://b/ask');
  await expect(platform.call('getPrivacyTxt')).rejects.toThrow();
});

test('another channel goes on only when the player has finished what it opened', async () => {
  const sheets: [string, () => void][] = [];
  vi.stubGlobal('channelSheet', (name: string, done: () => void) => sheets.push([name, done]));
  vi.stubGlobal('plt', { platform });
  // Must be stubbed before the adapter is built, since channel 8 draws on a canvas while its
  // members are being created.
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => ({ fillText: () => {} }) }) });
  vi.stubGlobal(ADAPTER, new StandInPlt(8));
  // Finishes the latest sheet, then waits for a timer, because the callback runs only after the
  // promise of the server request has settled.
  const done = async (): Promise<void> => {
    sheets.at(-1)![1]();
    await new Promise((resolve) => setTimeout(resolve));
  };
  const back = vi.fn();
  platform.call('flushData', { playerid: 1234, name: 'n' });
  platform.call('saveDesktop', back);
  expect([sheets.map(([name]) => name), back.mock.calls]).toEqual([['saveDesktop'], []]);
  await done();
  expect(back).toHaveBeenCalledOnce();
  expect(fetched).toHaveBeenLastCalledWith('sdk/done', {
    method: 'POST',
    body: '{"operation":"saveDesktop","roleId":"1234"}',
  });

  // Here the player first chooses who pays: 0 is a friend.
  platform.on(22, ({ fun }: { fun(choice: number): void }) => fun(0));
  platform.call('pay', { id: 9, price: 600 }, 2);
  expect(sdk.toPay).not.toHaveBeenCalled();
  await done();
  expect(told(sdk.toPay)[0]).toMatchObject({ productid: 9, amount: 6 });
});

test("each role claims a cash packet of its own, once in each of the game server's days", async () => {
  const stored = new Map<string, string>();
  // A missing key has to give null, which the packet store takes as "nothing kept yet"; other
  // values are parsed as JSON.
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => void stored.set(key, text),
  });
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => ({ fillText: () => {} }) }) });
  vi.stubGlobal(ADAPTER, new StandInPlt(8));
  const svrTmModel = { serverTime: Date.parse('2025-06-11T23:50+08:00'), serverZone: 8 };
  vi.stubGlobal('zev', { svrTmModel });
  const claim = async (playerId: number, day: number): Promise<number> => {
    const reply = await platform.call('getPacketInfo', 'rewardRedPacket', { playerId, day });
    return (reply as { errorCode: number }).errorCode;
  };
  expect([await claim(1, 1), await claim(1, 2), await claim(2, 1)]).toEqual([0, 1001, 0]);
  // Moves 23:50 to 00:10 in the server's zone. In UTC both times fall on the same day, so the
  // second claim succeeds only if the zone is counted.
  svrTmModel.serverTime += 20 * 60_000;
  expect([await claim(1, 2), await claim(1, 3)]).toEqual([0, 1001]);
});
