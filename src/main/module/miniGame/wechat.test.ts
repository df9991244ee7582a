/*
 * Drives the mini game's model and two reward popups through faked channel globals and server
 * messages. A first set of globals has to exist before the model's file loads; before each test
 * `plt` and `js_gameVars` are then replaced by stubs that the test fills through `members` and
 * `userInfo`. The tests post events or messages and compare what the game sent, toasted and
 * showed.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { WxBindPhoneView, WxminiGzhView } from './rewardPopups.ts';
import { wxminiModel } from './WxminiModel.ts';

// The model is created when its file loads, and only on this channel.
const posted = vi.hoisted(() => {
  // `vi.hoisted` lifts this block above the imports. As an ordinary statement it would run only
  // after them, too late for the model.
  const messages: object[] = [];
  Object.assign(globalThis, {
    plt: { platform: { call: () => 7 } },
    wx: { getOpenDataContext: () => ({ postMessage: (message: object) => messages.push(message) }) },
  });
  return messages;
});

const game = useGame(import.meta.dirname);
const model = wxminiModel!;
let members: Record<string, unknown>;

beforeEach(() => {
  // The stubs look names up when they are called, so a test can still fill `members` after this
  // hook has run.
  members = {};
  const call = (name: string): unknown => members[name];
  vi.stubGlobal('plt', { platform: { call, getProp: (name: string) => members[name] } });
  vi.stubGlobal('js_gameVars', { ...js_gameVars, userInfo: {} });
  // Vitest runs a function returned from `beforeEach` after the test. It brings back the globals
  // set in the hoisted block.
  return () => vi.unstubAllGlobals();
});
const status = (id: number, state: number): void => game.player.send(8303, { info: { id, status: state } });

// Each case holds its title, the channel's members, the user's info and the messages expected, in
// their order.
test.each([
  ['nothing', {}, {}, []],
  ['an account that is followed', { checkFocus: 1 }, {}, [['c_8302', 11_001]]],
  ['a bound phone', {}, { sdk_is_bindphone: 2 }, [['c_8302', 11_002]]],
  [
    'a launch from the favourites, which is claimed at once',
    { launchParams: { scene: 1089 } },
    {},
    [
      ['c_8302', 11_003],
      ['c_8304', 11_003],
    ],
  ],
  ['another launch', { launchParams: { scene: 1001 } }, {}, []],
])('at the start the server learns of %s', (_, offers, userInfo, expected) => {
  Object.assign(members, offers);
  js_gameVars.userInfo = userInfo;
  // The app can come to the front while the game still loads, when nothing can be sent.
  observer.post('plt_8');
  expect(game.sent).toEqual([]);
  observer.post(MAIN_VIEW_READY);
  expect([game.sent, game.toasts]).toEqual([expected, []]);
});

test('buttons show what the channel has and the player has not claimed', () => {
  const shown = new Set<number>();
  // The limit keeps buttons with lower ids, which have nothing to do with this channel's rewards,
  // out of the set.
  observer.on(BUTTON_ADD, (id: number) => id > 11_000 && shown.add(id), game);
  observer.on(BUTTON_REMOVE, (id: number) => shown.delete(id), game);
  js_gameVars.userInfo = { sdk_is_share: 0 } as object;
  observer.post(MAIN_VIEW_READY);
  // `sort` compares numbers as texts. That gives the right order here because the ids all have
  // five digits.
  expect([...shown].sort()).toEqual([11_001, 11_002, 11_003]);
  linkModel.doLinkTo(Module.miniInvite);
  linkModel.doLinkTo(Module.miniFollow);
  // The link to the invitations adds nothing to `ui.popups`; the one entry comes from the second
  // link.
  expect(ui.popups.map(({ constructor }) => constructor)).toEqual([WxminiGzhView]);
  // Status 2 takes the button away and closes the open popup. Following the link again then brings
  // a toast and no view.
  game.player.send(8305, { info: { id: 11_001, status: 2 } });
  expect([shown.has(11_001), ui.popups]).toEqual([false, []]);
  linkModel.doLinkTo(Module.miniFollow);
  expect(game.toasts).toEqual([lanTxt.k_757]);
});

test('the account has to be followed before its reward', () => {
  const view = ui.popup(WxminiGzhView);
  game.tap(view.btnGet);
  expect([game.toasts, view.btnGet.label, view.btnGet.showEffect]).toEqual([
    [lanTxt.k_1630],
    lanTxt.k_787,
    false,
  ]);
  status(11_001, 1);
  // This view has the same text for both labels, so only the effect tells whether the reward is
  // ready.
  expect([view.btnGet.label, view.btnGet.showEffect]).toEqual([lanTxt.k_787, true]);
  game.tap(view.btnGet);
  expect(game.sent).toEqual([['c_8304', 11_001]]);
});

test('a phone is bound by the channel, and then rewarded', () => {
  members['bindPhone'] = undefined;
  const view = ui.popup(WxBindPhoneView);
  expect(view.btnGet.label).toBe(lanTxt.k_1578);
  game.tap(view.btnGet);
  expect(game.sent).toEqual([]);
  // The tap only asks the channel to bind the phone. The reward can't be claimed until this event
  // reports it, and the next tap sends the claim and closes the view.
  observer.post('plt_6');
  expect([game.toasts, view.btnGet.label]).toEqual([[lanTxt.k_1631], lanTxt.k_787]);
  game.tap(view.btnGet);
  expect([game.sent.at(-1), view.stage]).toEqual([['c_8304', 11_002], null]);
});

test('all invitations count as one reward, and the favourites have a red dot until they are added', () => {
  expect([model.getRewardState(11_004), model.checkAddappsRed()]).toEqual([0, true]);
  // One friend and no claims are enough to make the whole invitation reward ready.
  game.player.send(10850, { recInfo: null, levelInfo: [{ param: 0, num: 1 }], helpNum: 0 });
  status(11_003, 2);
  expect([model.getRewardState(11_004), model.checkInviteFrdsRed(), model.checkAddappsRed()]).toEqual([
    1,
    true,
    false,
  ]);
  // With five claims on each of the seven rows nothing is left, so the state is claimed although
  // no friends are listed.
  const recInfo = [1, 2, 3, 4, 5, 6, 7].map((param) => ({ param, num: 5 }));
  game.player.send(10850, { recInfo, levelInfo: null, helpNum: 0 });
  expect(model.getRewardState(11_004)).toBe(2);
});

test('the mini game sends the picture of the player, and draws his friends', () => {
  game.player.send(10871, { headUrl: 'http://head', name: 'Ann' });
  expect(userModel.pltAvatarUrl).toBe('http://head');
  model.openDataContext.postMessage('rank', 3);
  // `beforeEach` doesn't replace `wx`, so the message lands in the array from the hoisted block.
  expect(posted).toEqual([{ commond: 'rank', data: 3 }]);
});
