/*
 * Tests the channel-dependent modules from their button on the main screen to the claimed reward.
 * `onChannel` puts a fake adapter and game variables in place, `buttons` announces the main view
 * and collects the ids of shown buttons, and server messages are played in through `game.player`.
 * The tests then compare calls to the adapter, messages to the server, toasts and the state of
 * views. `onChannel` has to run before the buttons are checked or a view is opened, because the
 * code under test reads the adapter at that moment.
 */
import { Module } from '#core/jumps/modules';
import { type Component } from '#core/views/Component';
import { type GameVars, lanTxt, observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import '#battle/anger/AngryBarView';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import type { ViewClass } from '#core/views/ShowOpt';
import { LAYER, ui } from '#core/views/UIMgr';
import { cityModel } from '#module/main/CityModel';
import { MainView } from '#module/main/MainView';
import { OppoPlatformModel } from './OppoPlatformModel.ts';
import { pltRelateModel } from './PltRelatedModel.ts';
import { PltModuleView } from './PltModuleView.ts';
import {
  BindAccountView,
  GuanzhuView,
  InviteFriendView,
  NameRegistView,
  PhoneRwdView,
  ShareInviteView,
  ShoucangView,
  TavroFocusOnView,
  Wxh5_GuanzhuView,
  Wxh5_ShareView,
} from './rewardScreens.ts';
import { UserMoveView } from './UserMoveView.ts';

const game = useGame(import.meta.dirname, { also: ['main'] });
const model = pltRelateModel!;

// The stubs are global, so without this the channel of one test would still be in force in the
// next.
afterEach(() => vi.unstubAllGlobals());

/** Replaces the channel's adapter by one with these members. Returns the calls of its functions. */
function onChannel(members: Record<string, unknown>, settings: GameVars = {}): unknown[][] {
  const called: unknown[][] = [];
  const call = (name: string, ...args: unknown[]): unknown => {
    // Only calls that start an action are recorded. Queries such as `pid` or `getHasShare` are
    // answered but left out, so that a test can compare the complete list.
    if (/^(to|req|force)/.test(name)) called.push([name, ...args]);
    return members[name];
  };
  vi.stubGlobal('plt', { platform: { call, getProp: (name: string) => members[name] } });
  const channel = `local${String(members['pid'])}`;
  // `settings` comes last and can therefore replace the derived channel: pid 16 gives `local16`,
  // unless a test passes `channel: ''`.
  vi.stubGlobal('js_gameVars', { ...js_gameVars, channel, ...settings });
  return called;
}

/** Lets the main view open. Returns the modules that have a button, and keeps the set up to date. */
function buttons(): ReadonlySet<number> {
  const shown = new Set<number>();
  // Both listeners must be in place before the event below, which sets off the first adds. The
  // filter keeps out other buttons of the main screen, so that exact comparisons hold; 183 is let
  // through for the last test.
  observer.on(BUTTON_ADD, (id: number) => (id > 9998 || id === 183) && shown.add(id), game);
  observer.on(BUTTON_REMOVE, (id: number) => shown.delete(id), game);
  observer.post(MAIN_VIEW_READY);
  return shown;
}

const offers = { getHasGuanZhu: true, getHasShare: true, getHasSVIP: true, getHasUserMove: true };
/**
 * Plays the server's message about one reward. In these tests state 1 makes the reward ready to
 * claim and 2 marks it as claimed.
 */
const status = (id: number, state: number): void => game.player.send(8303, { info: { id, status: state } });

// ---- modules of a channel ----

test('several modules share a button, and that for a bookmark is shown only after the account is bound', () => {
  onChannel({ pid: 16, ...offers }, { channel: '' });
  const shown = buttons();
  const ownButtons = () =>
    [Module.channelRewards, Module.bindAccount, Module.bookmark].map((id) => shown.has(id));
  expect(ownButtons()).toEqual([true, true, false]);
  expect(cityModel.isRemoved(Module.bookmark)).toBe(true);
  expect(model.showModuleIds).toContain(Module.memberPage);
  expect(model.showModuleIds).not.toContain(Module.phoneNumber);

  // Once the binding has state 2, its own button goes and the bookmark's button takes its turn,
  // while the shared button stays.
  game.player.send(8305, { info: { id: Module.bindAccount, status: 2 } });
  expect(ownButtons()).toEqual([true, false, true]);
});

test('the shared button comes as soon as its module opens', () => {
  game.player.send(1021, { level: 25 });
  onChannel({ pid: 16, ...offers }, { channel: '' });
  const shown = buttons();
  // `shown` is a live set, so the value has to be read before the next message changes it. The
  // limit lies between level 25 and 26.
  const before = shown.has(Module.channelRewards);
  game.player.send(1021, { level: 26 });
  expect({ before, after: shown.has(Module.channelRewards) }).toEqual({ before: false, after: true });
});

/**
 * A row of the reward table. The two channel columns are lists separated by commas; left out, they
 * are undefined.
 */
const row = (id: number, channelId?: string, subchannlid?: string) => ({
  id,
  reward: '1:1',
  channelId,
  subchannlid,
});

// Columns: title, members of the adapter, game variables, table rows, ids expected to have a
// button. In the first case pid 29 matches '2,1' but not '2,11', so entries are compared whole,
// and a row without a channel gets no button. In the second, channel 'a' is found in 'b,a' but not
// in 'b'; with an empty channel name the third case shows the row for 'b' all the same.
test.each([
  ['another operator', { pid: 29 }, {}, [row(10_000), row(10_001, '2,11'), row(10_003, '2,1')], [10_003]],
  [
    'a channel of its own',
    { pid: 29 },
    { channel: 'a' },
    [row(10_000, '1', 'b,a'), row(10_001, '1', 'b')],
    [10_000],
  ],
  ['no channel named', { pid: 29 }, { channel: '' }, [row(10_000, '1', 'b')], [10_000]],
  [
    'modules that the channel lacks',
    { pid: 29, getHasShare: true },
    {},
    [10_002, 11_013, 11_014, 10_009].map((id) => row(id, '1')),
    [11_014],
  ],
  [
    'modules that lead to the web, of which one has an address',
    { pid: 29, ...offers },
    { bookmarkUrl: 'http://b/', webApiHost: '', accountHost: '', socialUrl: undefined },
    [10_007, 10_008, 10_009, 20_002].map((id) => row(id, '1')),
    [10_007],
  ],
  [
    'the group of three',
    { pid: 13, ...offers },
    {},
    [10_000, 10_009, 20_002].map((id) => row(id, '1')),
    [10_009, 20_002],
  ],
  [
    'a module that the channel closes',
    { pid: 29, getChannelIsCloseModule: true },
    {},
    [row(10_000, '1')],
    [],
  ],
])('modules with a button: %s', (_, members, settings, rows, expected) => {
  onChannel(members, settings);
  // The adapter may ask for a check while the game still loads, before the tables are there.
  observer.post('plt_20');
  withTable('channelReward', rows);
  const shown = buttons();
  // The set keeps the order in which buttons were added, which is not what is tested. The
  // comparison function is needed because a plain sort orders numbers as text.
  expect([...shown].sort((a, b) => a - b)).toEqual(expected);
});

test('a bound account is reported again until the server confirms it', () => {
  onChannel({ pid: 16 }, { channel: '', bind: 1 });
  game.withhold('c_8302');
  buttons();
  observer.post('plt_20');
  status(Module.bindAccount, 1);
  observer.post('plt_20');
  // Three checks but two reports: state 1 arrives before the last `plt_20`, which therefore sends
  // nothing.
  expect(game.sent).toEqual([
    ['c_8302', Module.bindAccount],
    ['c_8302', Module.bindAccount],
  ]);
});

test('opening a module that can not be used shows the reason', () => {
  onChannel({ pid: 16 }, { channel: '' });
  buttons();
  linkModel.doLinkTo(Module.inviteByShare);
  // The two links fail for different reasons: the first module is refused with `k_756`, while the
  // second has its reward claimed already and gives `k_757`.
  status(Module.shareGift, 2);
  linkModel.doLinkTo(Module.shareGift);
  expect(game.toasts).toEqual([lanTxt.k_756, lanTxt.k_757]);
});

test('the drop-down panel opens from its button, and closes at a choice, at a second tap and at a tap outside', () => {
  onChannel({ pid: 16, ...offers }, { channel: '' });
  const main = ui.addTo(MainView, null, LAYER.main);
  game.frames(3000);
  // The same link opens and closes the panel. The frames afterwards give it time to finish before
  // the next step looks at it.
  const toggle = () => (linkModel.doLinkTo(Module.channelRewards), game.frames(300));
  toggle();
  const panel = ui.getViewByName(PltModuleView)!;
  expect([panel.parent, panel.mList.itemCount]).toEqual([main, model.showModuleIds!.length]);
  toggle();
  expect(panel.stage).toBeNull();
  toggle();
  game.tap(panel.mList.rowAt(1)!);
  expect([panel.stage, ui.getViewByName(ShareInviteView)?.stage]).toEqual([null, main.stage]);
  // The view opened by the choice has to go first, so that the last step has just the panel open.
  // `btnGk` then stands for any place outside it.
  ui.closeAllPopup();
  toggle();
  game.tap(main.btnGk);
  expect(panel.stage).toBeNull();
});

// ---- rewards ----

const social = vi.fn();
// Columns: view, module id, the first call expected at the adapter, and whether the view reports
// the action by itself after a delay. A null means that the page is opened with the global `open`
// instead.
test.each<[ViewClass, number, string | null, boolean]>([
  [GuanzhuView, 10_002, 'toGuanZhu', false],
  [BindAccountView, 10_006, 'toLoginOut', false],
  [ShareInviteView, 10_001, 'toShare', false],
  [InviteFriendView, 11_014, 'toShare', true],
  [ShoucangView, 10_007, 'toOpenUrl', true],
  [TavroFocusOnView, 20_002, null, false],
  [Wxh5_GuanzhuView, 11_007, 'force', false],
])(
  'the button of %o first starts the action, then claims the reward, after which the view closes',
  (View, id, operation, reports) => {
    const called = onChannel({ pid: 29 });
    vi.stubGlobal('open', social);
    const view = ui.popup(View as ViewClass<Component & InstanceType<typeof GuanzhuView>>);
    const { button } = view as unknown as { button: typeof view.btnOperate };
    game.tap(button);
    if (operation) expect(called[0]![0]).toBe(operation);
    else expect(social).toHaveBeenCalledOnce();
    // Longer than both delays of the views, 2000 for sharing and 3000 for the bookmark, so a
    // report that is due has been sent by now.
    game.frames(3500);
    expect(game.sent).toEqual(reports ? [['c_8302', id]] : []);
    status(id, 1);
    expect(button.label).toBe(lanTxt.k_197);
    // Emptied in place, so that a report from the first step doesn't mix with the claim.
    game.sent.length = 0;
    game.withhold('c_8304');
    game.tap(button);
    // The answer to the claim is held back, so this second tap falls into a claim under way and
    // must not send another.
    game.tap(button);
    expect(game.sent).toEqual([['c_8304', id]]);
    status(id, 2);
    expect(view.stage).toBeNull();
  },
);

test('the button for the real name opens the registration on channel 15, and claims the reward on others', () => {
  const called = onChannel({ pid: 15 });
  game.tap(ui.popup(NameRegistView).btnGet);
  expect([called, game.sent]).toEqual([[['toOpenFCM']], []]);
  onChannel({ pid: 29 });
  // No state was sent beforehand: off channel 15 the tap claims at once and leaves the decision to
  // the server.
  game.tap(ui.popup(NameRegistView).btnGet);
  expect(game.sent).toEqual([['c_8304', 10_003]]);
});

test('on channel 9 shares are counted, state 3 counts as not done, and any further state closes the view', () => {
  const called = onChannel({ pid: 9 });
  const view = ui.popup(Wxh5_ShareView);
  status(11_006, 3);
  game.tap(view.btnOperate);
  expect([called, view.btnOperate.label]).toEqual([[['toShare']], lanTxt.k_1164]);
  // Each message stands for one completed share. Three of them reach the number required by the
  // table, hence 3/3.
  for (let i = 0; i < 3; i++) game.player.tell('doneOnChannel', 'toShare');
  expect(view.txtCount.text).toBe('(3/3)');
  status(11_006, 1);
  expect(view.btnOperate.showEffect).toBe(true);
  status(11_006, 5);
  expect(view.stage).toBeNull();
});

// Columns: typed text, reply of the web server, expected toast. A null reply means that no request
// may be made, and an undefined toast means success. The fourth case shows that blanks and a plus
// sign around the number are accepted.
test.each([
  ['', null, '请输入正确的手机号码'],
  ['1 3', null, '请输入正确的手机号码'],
  ['0', null, '请输入正确的手机号码'],
  [' +13800138000 ', '{"code":1}', undefined],
  ['13800138000', '{"code":2,"desc":"<b>taken"}', '<b>taken'],
])('the phone number "%s", answered by %s', async (typed, reply, toast) => {
  const asked: string[] = [];
  vi.stubGlobal('fetch', (url: string) => (asked.push(url), Promise.resolve(new Response(reply))));
  onChannel({ pid: 29 }, { uname: 'a&b', webApiHost: 'http://w/' });
  const view = ui.popup(PhoneRwdView);
  view.txtPhone.type(typed);
  game.tap(view.btnGet);
  await game.settle();
  await game.settle();
  // The `&` in the account name must arrive as `%26`, or it would end the `uid` parameter.
  expect(asked).toEqual(reply ? ['http://w/web/quelt/phoneRemote.php?uid=a%26b&phone=13800138000'] : []);
  expect(game.toasts.at(-1)).toBe(toast ?? undefined);
  // After a success the reward is claimed at once and the view closes.
  if (!toast)
    expect([game.sent, view.stage]).toEqual([
      [
        ['c_8302', 10_008],
        ['c_8304', 10_008],
      ],
      null,
    ]);
});

test('moving the account opens the page that the channel sends, and a linked account gets the reward', async () => {
  let linked = false;
  vi.stubGlobal('fetch', () => Promise.resolve(new Response(`{"status":${linked ? 0 : 1}}`)));
  const called = onChannel({ pid: 12 });
  const view = ui.popup(UserMoveView);
  await game.settle();
  game.tap(view.btnSure);
  // Event 19 is the channel's answer to the request for a signature, and its address is passed on
  // to `toOpenUrl`.
  observer.post('plt_19', 'http://move');
  expect(called).toEqual([['reqUserMoveSign'], ['toOpenUrl', 'http://move']]);
  linked = true;
  // The link status is asked for in `onOpen` only, so the view has to open again to learn that the
  // account is linked.
  view.open();
  await game.settle();
  await game.settle();
  expect([game.sent, view.btnSure.label]).toEqual([[['c_8302', 10_009]], lanTxt.k_197]);
  game.tap(view.btnSure);
  expect([game.toasts.at(-1), view.stage]).toEqual([lanTxt.k_1061, null]);
});

// Without a setting, 8 is too low and 9 is enough. A setting replaces that limit, and a level
// equal to it counts.
test.each([
  [8, undefined, false],
  [9, undefined, true],
  [3, 3, true],
])('VIP %i with the setting %s, customer service is shown: %s', (vip, oppoKefuVip, shows) => {
  onChannel({ pid: 20 }, { oppoKefuVip });
  userModel.vipLv = vip;
  const shown = buttons();
  // Runs after `buttons`, whose listeners must already be there to catch the event for 183.
  new OppoPlatformModel().checkFunc();
  expect(shown.has(183)).toBe(shows);
});
