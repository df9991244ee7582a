/*
 * Tests the push settings, the rewarded videos and the confirmation of a payment against a faked
 * app and push service. `members` holds what the app answers and `off` what the push service
 * replies, so a test sets them before the step that reads them. `called` collects the commands to
 * the app, and `asked` the requests to the push service in a shortened form. All four are reset
 * before each test. Steps that cause a request need `answered()` before their results are
 * compared.
 */
import { lanTxt, netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { DAY } from '#host/world/clock';
import { passTime } from '#host/world/World';
import { CLIENT_READY, STATE_AGAIN } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { fcmPushModel } from './FCMPushModel.ts';
import { FCMPushView } from './FCMPushView.ts';
import { krAdRewardModel } from './KrAdRewardModel.ts';
import { KrAdRewardView } from './KrAdRewardView.ts';
import { KrRechargeAlertView } from './KrRechargeAlertView.ts';

// The models are created when their files are loaded, and only on this channel.
vi.hoisted(() => Object.assign(globalThis, { plt: { platform: { call: () => 11 } } }));

const game = useGame(import.meta.dirname);
const TOKEN = 'plt_25';

let members: Record<string, unknown>;
let called: unknown[][];
let asked: string[];
/** The push service's reply: the kinds that are switched off, or undefined if it fails. */
let off: string | undefined;

beforeEach(() => {
  members = { gooleFcmToken: 'a&b', getIsOpenKrRewardVideo: true };
  [called, asked, off] = [[], [], ''];
  const call = (name: string, ...args: unknown[]): unknown => {
    // Only names that start with "to" are recorded. Questions such as `getIsCollectAd` are just
    // answered from `members`, so they don't clutter the expectations.
    if (name.startsWith('to')) called.push([name, ...args]);
    return members[name];
  };
  vi.stubGlobal('plt', { platform: { call, getProp: (name: string) => members[name] } });
  vi.stubGlobal('js_gameVars', { ...js_gameVars, fcmPushHost: 'http://push/', platform: 3, zoneid: 7 });
  vi.stubGlobal('fetch', (url: string) => {
    // Cuts off what the requests have in common, so that expectations hold just the action and its
    // own parameters. The token `a&b` has to arrive encoded as `a%26b`; otherwise this part stays
    // in and the comparison fails.
    asked.push(
      url.replace('http://push/game_center/', '').replace('tokenId=a%26b&operatorId=3&serverId=7', ''),
    );
    // While `off` is undefined the reply has status 500. With a string it has status 200 and the
    // string as its body.
    return Promise.resolve(new Response(off, { status: off === undefined ? 500 : 200 }));
  });
  // Vitest runs a function returned from `beforeEach` after the test, which removes the stubs
  // again.
  return () => vi.unstubAllGlobals();
});
const answered = async (): Promise<void> => {
  // The fetch and the reading of its body resolve one after the other, so the game is settled
  // several times.
  for (let i = 0; i < 4; i++) await game.settle();
};

// ---- push messages ----

const all = 'setFcmInfo?&type=0&cancel=1%2C2%2C3%2C4%2C7%2C8%2C10';
// Each row holds a title, the app's answers about consent, the kinds that the push service has
// switched off, and the requests expected after `getFcmInfo`. `%2C` is an encoded comma: `all`
// cancels the kinds 1, 2, 3, 4, 7, 8 and 10, and kind 12 has a request of its own.
test.each([
  ['the player has not decided', {}, '', [all, 'setFcmInfo?&type=0&cancel=12']],
  ['the player has not decided, messages at night are off', {}, '12', [all, 'setFcmInfo?&type=0&cancel=12']],
  ['the player has agreed to all, and all is on', { getIsCollectAd: true, getIsNightPush: true }, '1', []],
  [
    'the player has agreed to messages at night, but they are off',
    { getIsCollectAd: true, getIsNightPush: true },
    '1,12',
    ['setFcmInfo?&type=1&cancel=12'],
  ],
  [
    'the player has refused messages at night, and they are off',
    { getIsCollectAd: true, getIsNightPush: false },
    '12',
    [],
  ],
])('the push service is updated once after the start: %s', async (_, consents, state, switches) => {
  off = state;
  // The token is left out here, so the first event must reach neither the game server nor the push
  // service.
  members = { ...consents };
  observer.post(TOKEN);
  expect([game.sent, asked]).toEqual([[], []]);
  members['gooleFcmToken'] = 'a&b';
  observer.post(TOKEN);
  await answered();
  expect(asked).toEqual(['getFcmInfo?', ...switches]);
  // A repeated token goes to the game server again, but the push service isn't asked a second
  // time.
  observer.post(TOKEN);
  await answered();
  expect([game.sent, asked.length]).toEqual([
    [
      ['c_6402', 'a&b'],
      ['c_6402', 'a&b'],
    ],
    switches.length + 1,
  ]);
});

test('a token that comes while the game still loads is sent once, as soon as messages can be sent', () => {
  userModel.clientIsReady = false;
  observer.post(TOKEN);
  observer.post(TOKEN);
  expect(game.sent).toEqual([]);
  observer.post(CLIENT_READY);
  expect(game.sentOf('c_6402')).toEqual([['c_6402', 'a&b']]);
});

test('the boxes show the stored settings, and switching on one kind also means agreeing in general', async () => {
  off = '1,12';
  Object.assign(members, { getIsNightPush: true });
  const view = ui.popup(FCMPushView);
  await answered();
  const boxes = () =>
    [view.select_collectAd, view.select_nightPush, view.select_fcm1, view.select_fcm3].map(
      (box) => box.selected,
    );
  expect(boxes()).toEqual([false, true, false, true]);
  // Emptied so that the next comparison sees only what the taps have caused.
  asked.length = 0;
  game.tap(view.select_fcm3);
  // Kind 3 was on, so the first tap switches it off and leaves the general consent alone.
  expect([asked, called]).toEqual([['setFcmInfo?&type=0&cancel=3'], []]);
  game.tap(view.select_fcm3);
  // The second tap switches kind 3 on while the general box is off, so the app also has to save
  // that consent. Kind 1 stays off.
  expect([called, boxes()]).toEqual([[['toSaveIsCollectAd', true]], [true, true, false, true]]);
  game.tap(view.select_collectAd);
  expect([asked.at(-1), called.at(-1)]).toEqual([all, ['toSaveIsCollectAd', false]]);
  // Taking back the general consent clears kind 3 too. The box for the night stays on until the
  // app reports its change with `plt_28`.
  expect(boxes()).toEqual([false, true, false, false]);
  observer.post('plt_28', { key: 'isNightPush', value: false });
  expect(boxes()).toEqual([false, false, false, false]);
});

test('without a token nothing is requested; a failure of the push service shows a message', async () => {
  members['gooleFcmToken'] = undefined;
  expect(ui.popup(FCMPushView).stage).toBeNull();
  fcmPushModel!.setPushIdState(1, true);
  expect(asked).toEqual([]);
  members['gooleFcmToken'] = 'a&b';
  // The token is back, so the request does go out, and from here on it meets a status of 500.
  off = undefined;
  fcmPushModel!.refushPushData();
  await answered();
  expect(game.toasts).toEqual([lanTxt.k_286, lanTxt.k_1206, lanTxt.k_1207]);
});

// ---- rewarded videos ----

const records = (...rows: [id: number, lookCount: number, takeCount: number][]) =>
  game.player.send(11801, {
    reward: rows.map(([id, lookCount, takeCount]) => ({ id, lookCount, takeCount })),
  });

test('an available reward is claimed automatically once, even if the server refuses it', () => {
  game.withhold('c_11802');
  // The same records arrive three times. Rows 1, 2 and 100 have their views and a `takeCount` of
  // 0, so each is claimed once. Row 3 has 1 of 2 views, row 4 has been taken already, and 999 must
  // not be claimed.
  for (let i = 0; i < 3; i++) records([1, 1, 0], [2, 1, 0], [3, 1, 0], [4, 2, 1], [100, 4, 0], [999, 9, 0]);
  game.frames(500);
  expect(game.sent).toEqual([1, 2, 100].map((id) => ['c_11802', id]));
  // This is the `lookCount` of record 100. The views of rows 1 to 4 would add up to 5.
  expect(krAdRewardModel!.daBiaoNum).toBe(4);
  // A new day begins.
  records([1, 0, 0]);
  // The count of row 1 has fallen to 0 and rises again, so one more claim is due, the fourth in
  // all.
  records([1, 1, 0]);
  expect(game.sent.at(-1)).toEqual(['c_11802', 1]);
  expect(game.sent).toHaveLength(4);
});

test('a watched video counts only for its own row, and its reward is claimed after the last view', () => {
  const view = ui.popup(KrAdRewardView);
  const [first, , third] = [0, 1, 2].map((i) => view.list.rowAt(i)!);
  game.tap(third!.lbl_limitBuy);
  expect(game.toasts).toEqual([lanTxt.k_1515]);
  game.tap(third!.group_loopVideo);
  expect(called).toEqual([['toPreLoadAdVideo'], ['toPlayAdVideo']]);
  // The app reports the end twice for a single playback. Only one `c_11803` may be sent, and the
  // count must become 1, not 2.
  for (let i = 0; i < 2; i++) observer.post('plt_29');
  expect(game.sent.filter(([name]) => name === 'c_11803')).toEqual([['c_11803', 3]]);
  expect([third!.lbl_limitBuy.text, third!.group_hasLook.visible]).toEqual(['观看次数：1/2', false]);
  game.tap(third!.group_loopVideo);
  observer.post('plt_29');
  // The second view completes the row, and its reward is claimed during these frames without a
  // tap.
  game.frames(500);
  expect([third!.lbl_limitBuy.text, third!.group_hasLook.visible]).toEqual(['观看次数：2/2', true]);
  expect([first!.lbl_limitBuy.text, first!.group_hasLook.visible]).toEqual(['观看次数：0/1', false]);
  // The completed row answers with a message instead of playing. The additional reward needs 4
  // views, and only 2 have been made.
  game.tap(third!.group_loopVideo);
  game.tap(view.btn_getDaBiaoRwd);
  expect(game.toasts.slice(1)).toEqual([lanTxt.k_1516, '需要观看4个视频才能领取']);
  game.skip(DAY);
  expect([third!.lbl_limitBuy.text, third!.group_hasLook.visible]).toEqual(['观看次数：0/2', false]);
  expect(krAdRewardModel!.daBiaoNum).toBe(0);
});

test('a view is reported again after a lost connection, and the counts are reset at midnight even while offline', () => {
  const first = ui.popup(KrAdRewardView).list.rowAt(0)!;
  game.tap(first.group_loopVideo);
  // Swallows one message, so the report of the view is lost. `STATE_AGAIN` must cause it to be
  // sent again.
  vi.spyOn(netSender.socket!, 'send').mockImplementationOnce(() => {});
  observer.post('plt_29');
  expect(first.group_hasLook.visible).toBe(false);
  observer.post(STATE_AGAIN);
  game.frames(500);
  expect(first.group_hasLook.visible).toBe(true);
  // The day passes inside the callback, while the connection is down.
  game.reconnect(() => passTime(DAY));
  game.frames(1500);
  expect(first.group_hasLook.visible).toBe(false);
});

test('the red dot is shown while a reward can be claimed, but only if the app has videos', () => {
  withTable('video', [
    { id: 1, receiveType: 1, num: 2, reward: '1:1' },
    { id: 9, receiveType: 2, num: 1, reward: '1:1' },
  ]);
  game.withhold('c_11802');
  const red = (id?: number) => krAdRewardModel!.checkKrRewardVideoRed(id);
  records([1, 1, 0]);
  // Without an id the check covers the whole page, so it can be true although row 1, with 1 of 2
  // views, has nothing to claim.
  expect([red(), red(1)]).toEqual([true, false]);
  records([1, 2, 0], [9, 1, 1]);
  expect([red(), red(1)]).toEqual([true, true]);
  records([1, 2, 1]);
  expect([red(), red(1)]).toEqual([false, false]);
  records([1, 2, 0]);
  // Row 1 could be claimed again at this point, so only the app's answer keeps the dot away.
  members['getIsOpenKrRewardVideo'] = false;
  expect(red()).toBe(false);
});

test("the confirmation of a payment opens links in its text, and passes on the player's answer", () => {
  const answers: unknown[] = [];
  const open = () =>
    ui.popup(KrRechargeAlertView, {
      params: ['<b>Title</b>', 'text', (isSure: boolean) => answers.push(isSure)],
    });
  const view = open();
  expect(view.lbl_title.text).toBe('Title');
  view.lbl_content.post('link', 'open_url:https://a.b:80/c');
  view.lbl_content.post('link', 'open_urls:https://a.b');
  expect(called).toEqual([['toOpenUrl', 'https://a.b:80/c']]);
  game.tap(view.btnSure);
  game.tap(open().btncal);
  // Closing without a button must not call the callback, so there are still only two answers.
  open().close();
  expect([answers, view.stage]).toEqual([[true, false], null]);
});
