/*
 * Runs the features of channel 8 against a faked platform: the inviter, the buttons, the cash
 * packet, the question who pays, the colour sign and the invitations. `members` answers plain
 * platform calls, `replies` answers the operations for money, and `called` records what the game
 * asked for. All three are renewed before each test, but the model is one instance for the whole
 * file, so tests that depend on its packet set it first.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { LEVEL_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { FriendPayView } from './FriendPayView.ts';
import { MiniInviteFirendView } from './MiniInviteFirendView.ts';
import { QQLoginCashView } from './QQLoginCashView.ts';
import { qqMiniModel } from './QQMiniModel.ts';
import { QQCaiQianView } from './rewardPopups.ts';
import { inviteState } from './tables.ts';

// The model is created when its file loads, and only on this channel.
vi.hoisted(() =>
  Object.assign(globalThis, {
    plt: { platform: { call: () => 8 } },
    wx: { getOpenDataContext: () => ({}) },
  }),
);

const game = useGame(import.meta.dirname);
/**
 * Not null, because the hoisted platform answered 8 before the imports ran.
 */
const model = qqMiniModel!;
const DAY = 86_400_000;

let members: Record<string, unknown>;
let called: unknown[][];
/** What the channel answers to operations for money; a missing one is rejected. */
let replies: Record<string, object>;

beforeEach(() => {
  [members, called, replies] = [{}, [], {}];
  const call = (name: string, ...args: unknown[]): unknown => {
    if (name === 'getPacketInfo') {
      // Only the operation and its day are kept, since the account and the time would make
      // comparisons awkward. Operations without a day record undefined.
      called.push([args[0], (args[1] as { day?: number }).day]);
      const reply = replies[args[0] as string];
      return reply ? Promise.resolve(reply) : Promise.reject(new Error('no network'));
    }
    // Only names that begin with `to` or `add` are recorded, such as `toShare` and `addColorSign`.
    // Calls like `hideSdk` just read `members`.
    if (/^(to|add)/.test(name)) called.push([name, ...args]);
    return members[name];
  };
  vi.stubGlobal('plt', { platform: { call, getProp: (name: string) => members[name] } });
  // A copy, so that a test can set `isNewUser` without changing the object that others see.
  vi.stubGlobal('js_gameVars', { ...js_gameVars });
  // Vitest runs a function returned from `beforeEach` as the clean-up after the test.
  return () => vi.unstubAllGlobals();
});

/**
 * Follows the button events into a live set. Call it before the events are posted, as earlier ones
 * are missed. Ids up to 11,000 are ignored, which leaves out other buttons of the main screen.
 */
function buttons(): ReadonlySet<number> {
  const shown = new Set<number>();
  observer.on(BUTTON_ADD, (id: number) => id > 11_000 && shown.add(id), game);
  observer.on(BUTTON_REMOVE, (id: number) => shown.delete(id), game);
  return shown;
}
const packet = (fields: object, errorCode: unknown = 0) => ({ errorCode, errorMsg: '', data: fields });

// ---- entering ----

test.each([
  [{ orgin: '1', playerid: '77' }, true, [['c_10851', 77]]],
  [{ orgin: '1', playerid: '77' }, false, []],
  [{ orgin: '', playerid: '77' }, true, []],
  [{ orgin: '1', playerid: 'x' }, true, []],
  [undefined, true, []],
])('the inviter of a player who comes with %j, and is new: %s', (query, isNewUser, expected) => {
  // An inviter is sent only for a new player with a non-empty `orgin` and a numeric id; '77' goes
  // out as the number 77.
  members['launchParams'] = { query };
  js_gameVars.isNewUser = isNewUser;
  observer.post(MAIN_VIEW_READY);
  expect(game.sent).toEqual(expected);
});

test('buttons show the available rewards once the main screen is open', async () => {
  const shown = buttons();
  // A change of level before the main screen is ready must not show any button.
  observer.post(LEVEL_CHANGED);
  expect([...shown]).toEqual([]);
  // `isOn` is a string here on purpose: `store` has to convert it.
  replies['getRedPacketInfo'] = packet({ isOn: '1' });
  observer.post(MAIN_VIEW_READY);
  await game.settle();
  expect([...shown].sort()).toEqual([11_004, 11_009, 11_011]);
  // Status 2 is claimed, which takes the button away.
  game.player.send(8305, { info: { id: 11_009, status: 2 } });
  expect(shown).not.toContain(11_009);

  const view = ui.popup(QQLoginCashView);
  // Without an `errorCode` the poll ignores the reply, so the button stays although `isOn` is 0.
  replies['getRedPacketInfo'] = { data: { isOn: 0 } };
  // Long enough for the next poll, which comes every 15,000 milliseconds.
  game.frames(15_000);
  await game.settle();
  expect(shown).toContain(11_011);
  // The same answer with code 0 counts: it removes the button and closes the open view.
  replies['getRedPacketInfo'] = packet({ isOn: 0 });
  game.frames(15_000);
  await game.settle();
  expect([shown.has(11_011), view.stage]).toEqual([false, null]);
});

// ---- money ----

test('a day of the packet is claimed in its turn, and the money taken out', async () => {
  const now = svrTmModel.serverTime;
  // One day was claimed yesterday, so day 2 is next and today is still free.
  replies['getRedPacketInfo'] = packet({
    isOn: 1,
    startTime: now - DAY,
    rewardDay: 1,
    lastRewardTime: now - DAY,
    leftRMB: 0,
  });
  await model.checkCashRmb();
  const view = ui.popup(QQLoginCashView);
  // Forgets the query above, so that only the claim is counted.
  called.length = 0;
  expect([view.c2.imgSelected.visible, view.c1.imgYgf.visible, view.btnGet.enabled]).toEqual([
    true,
    true,
    false,
  ]);
  // Day 1 is claimed already and day 3 isn't due, so each tap gives its own message and neither
  // reaches the channel.
  game.tap(view.c1);
  game.tap(view.c3);
  expect(game.toasts).toEqual([lanTxt.k_1607, lanTxt.k_1598]);

  // A claim succeeds without an `errorCode`, unlike a poll.
  replies['rewardRedPacket'] = { data: { leftRMB: 1, rewardDay: 2, lastRewardTime: now } };
  // The second tap comes before the answer and is swallowed by `askOnce`, so a single call is
  // expected.
  game.tap(view.c2);
  game.tap(view.c2);
  expect(called).toEqual([['rewardRedPacket', 2]]);
  await game.settle();
  // One cent is shown as 0.01, and the selection moves on to day 3.
  expect([view.txtRmb.text, view.c3.imgSelected.visible, view.btnGet.enabled]).toEqual([
    '0.01元',
    true,
    true,
  ]);
  // Day 3 is now the next one, but `lastRewardTime` is today, so it has to wait.
  game.tap(view.c3);
  expect(game.toasts.slice(2)).toEqual([lanTxt.k_1524, lanTxt.k_1598]);

  // A code that isn't a number still counts as a failure, and the tag in the channel's text must
  // appear literally instead of being read as markup.
  replies['getCash'] = { errorCode: 'E1', errorMsg: '<b>busy' };
  game.tap(view.btnGet);
  await game.settle();
  replies['getCash'] = { errorCode: 0, data: { leftRMB: 0 } };
  // Works straight after the failure, because an answer of either kind frees the operation.
  game.tap(view.btnGet);
  await game.settle();
  expect(game.toasts.slice(4)).toEqual(['提现失败：<b>busy', lanTxt.k_1562]);
  expect(view.btnGet.enabled).toBe(false);
});

// Times are given in days before now, so `startTime: 6` is the seventh day and `startTime: 7` is
// past the end. `lastRewardTime: 0` means that today was claimed.
test.each([
  ['money is left after the seven days', { startTime: 30, leftRMB: 1 }, true],
  ['today is still to be claimed', { startTime: 2, lastRewardTime: 1 }, true],
  ['today is claimed', { startTime: 2, lastRewardTime: 0 }, false],
  ['the last day is still to be claimed', { startTime: 6, lastRewardTime: 1 }, true],
  ['the days are over', { startTime: 7, lastRewardTime: 1 }, false],
])(
  'the packet is marked where %s',
  (_, { startTime, lastRewardTime = 9, leftRMB = 0 }: Record<string, number>, expected) => {
    game.unlock();
    const before = (days = 0): number => svrTmModel.serverTime - days * DAY;
    model.redPacketInfo = {
      isOn: 1,
      rewardDay: 1,
      leftRMB,
      startTime: before(startTime),
      lastRewardTime: before(lastRewardTime),
    };
    expect(model.qqCashRed()).toBe(expected);
  },
);

test('a query for the packet that began before a claim does not undo the claim', async () => {
  // The model is shared between the tests, so the packet of an earlier one has to go.
  model.redPacketInfo = null;
  replies['rewardRedPacket'] = { data: { leftRMB: 30, rewardDay: 1, lastRewardTime: 5 } };
  let arrive = (_reply: object): void => {};
  const slow = new Promise<object>((resolve) => (arrive = resolve));
  // `Promise.resolve` returns a promise unchanged, so this query stays open until `arrive` is
  // called.
  replies['getRedPacketInfo'] = slow;
  const look = model.checkCashRmb();
  // The claim is answered while the query is still open, which raises `answered`.
  await model.getRedPacket(1);
  // The late reply says 0 cents and no claimed days; it must be dropped for the expected 30 and 1
  // to remain.
  arrive(packet({ isOn: 1, leftRMB: 0, rewardDay: 0 }));
  await look;
  expect(model.redPacketInfo).toMatchObject({ leftRMB: 30, rewardDay: 1 });
});

test('a channel that does not answer is asked again after a while', async () => {
  // No reply is set, so the platform rejects. The second call comes while the first is still
  // running and isn't sent.
  void model.getCash();
  await model.getCash();
  expect(called).toHaveLength(1);
  // The rejection ends the first call and clears its entry, so the next one is sent. No toast
  // appears for either.
  await game.settle();
  await model.getCash();
  expect([called.length, game.toasts]).toEqual([2, []]);
});

test('a payment waits until the player has chosen who pays, and is cancelled if he closes the question', () => {
  const payer = { choices: [] as number[] };
  const ask = (): FriendPayView => {
    // A function and not an arrow, so that `this` shows whether `thisArg` was passed through.
    const fun = function (this: typeof payer, choice: number) {
      this.choices.push(choice);
    };
    observer.post('plt_22', { price: '6元', fun, thisArg: payer });
    return ui.getViewByName(FriendPayView)!;
  };
  // The second picture gives 1, the first gives 0, and closing adds no choice, hence `[1, 0]`.
  game.tap(ask().imgs2);
  game.tap(ask().imgs1);
  game.tap(ask().btnClose);
  expect([payer.choices, ui.getViewByName(FriendPayView)?.stage]).toEqual([[1, 0], null]);
});

// ---- rewards ----

test('the colour sign is set first, then claimed', () => {
  const view = ui.popup(QQCaiQianView);
  expect(view.btnGet.label).toBe(lanTxt.k_1565);
  game.tap(view.btnGet);
  const [name, done] = called[0] as [string, () => void];
  expect([name, game.sent]).toEqual(['addColorSign', []]);
  // Stands for the channel reporting success. Until then nothing was sent to the server;
  // afterwards 8302 reports the deed, and the next tap claims with 8304.
  done();
  expect([view.btnGet.label, view.btnGet.showEffect]).toEqual([lanTxt.k_197, true]);
  game.tap(view.btnGet);
  expect(game.sent).toEqual([
    ['c_8302', 11_009],
    ['c_8304', 11_009],
  ]);
  expect(view.stage).toBeNull();
});

/**
 * An entry of either list: `param` is a reward's id among the claims and a required level among
 * the friends.
 */
const count = (param: number, num: number) => ({ param, num });
test.each([
  ['enough friends', { level: 0, number: 3, recTimes: 1 }, [], [count(0, 3)], 1],
  ['too few', { level: 0, number: 3, recTimes: 1 }, [], [count(0, 2)], 0],
  ['all claimed', { level: 0, number: 3, recTimes: 1 }, [count(1, 1)], [count(0, 9)], 2],
  ['one more has the level', { level: 30, recTimes: 3 }, [count(1, 1)], [count(0, 9), count(30, 2)], 1],
  ['nobody else has it', { level: 30, recTimes: 3 }, [count(1, 1)], [count(0, 9), count(30, 1)], 0],
])('an invitation with %s', (_, row, claims, friends, expected) => {
  // For a level, each claim uses up one friend. With one claim made, two friends at level 30 leave
  // one reward ready (1), while a single friend leaves none (0).
  expect(inviteState({ id: 1, reward: '', dec: '', ...row }, claims, friends)).toBe(expected);
});

test('invited friends come, and their rewards can be claimed as often as they say', () => {
  observer.post(MAIN_VIEW_READY);
  linkModel.doLinkTo(Module.miniInvite);
  const view = ui.getViewByName(MiniInviteFirendView)!;
  // Looked up again for each check, so that it reads the row shown at that moment.
  const row = () => view.lstFriends.rowAt(0)!;
  game.tap(row().btnGet);
  expect([row().txtNum.text, row().txtRemain.text, game.toasts]).toEqual([
    '成功邀请1个好友（0/1）',
    '剩余可领：1次',
    [lanTxt.k_2082],
  ]);
  game.tap(view.btnInvite);
  expect(called.at(-1)).toEqual([
    'toShare',
    { query: expect.stringMatching(/^playerid=\d+&inviteServerid=1&orgin=1$/) as string },
  ]);
  game.player.tell('doneOnChannel', 'toShare');
  game.frames(9000);
  expect(row().btnGet.showEffect).toBe(true);
  game.tap(row().btnGet);
  // `recTimes` is 1 here, so after one claim nothing remains and the text is empty.
  expect([row().imgHasRwd.visible, row().btnGet.visible, row().txtRemain.text]).toEqual([true, false, '']);
});
