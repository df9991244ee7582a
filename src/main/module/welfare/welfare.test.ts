/*
 * Drives the welfare pages by taps and messages and checks what the player sees, which requests go
 * out and what the host sends back, mostly mail. Taps run through the real views and models,
 * `game.sentOf` tells which requests left the client, and skipping days lets the host begin new
 * cycles. Tests either call the views or hand a message to the client that sets the state they
 * need. Settings and channel stubs are global, so hooks around each test restore them. Expected
 * days and ids rest on the `late` profile unless a test logs in with another one.
 */
import { Module } from '#core/jumps/modules';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { conditionValue } from '#core/conditions/conditionValues';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { CONDITIONS_CHANGED, STAGE_PROGRESS } from '#core/events';
import { BUTTON_REMOVE, BUTTON_TIME, type TmInfo } from '#core/mainScreen/buttons';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { CommentaryView } from '#module/comment/CommentaryView';
import type { CommentRender } from '#module/comment/CommentRender';
import { mailModel } from '#module/mail/MailModel';
import { roleOf } from '#host/server/login';
import { setLevel } from '#host/server/player';
import { clock, DAY, MINUTE } from '#host/world/clock';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import type { ActivityLobbyView } from '#activity/hall/ActivityLobbyView';
import { AWeekLoginView } from './AWeekLoginView.ts';
import { QQSaveDesktopView } from './channelTabs.ts';
import { FourteenLoginView } from './FourteenLoginView.ts';
import { OnlineGiftView } from './OnlineGiftView.ts';
import { SuperKefuView } from './serviceViews.ts';
import { type WelfareRow, welfType } from './tables.ts';
import { TomorrowGiftView } from './TomorrowGiftView.ts';
import { WelfareAutoCodeView } from './WelfareAutoCodeView.ts';
import { WelfareDailySignPromptView } from './WelfareDailySignPromptView.ts';
import { barWidth, type WelfareDailySignRender, type WelfareDailySignView } from './WelfareDailySignView.ts';
import { welfareModel } from './WelfareModel.ts';
import { WelfareView } from './WelfareView.ts';
import { WelfareYuGaoView } from './WelfareYuGaoView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['chat', 'comment'] });

/** The game runs on this channel, whose adapter has these members. */
function onChannel(pid: number, members: Record<string, unknown> = {}): void {
  // The channel's id is a plain value while other members may be functions, so `call` runs the
  // functions and returns the rest as they are. A name that the test didn't give yields undefined.
  const all: Record<string, unknown> = { pid, ...members };
  const call = (name: string, ...args: unknown[]): unknown => {
    const member = all[name];
    return typeof member === 'function' ? (member as (...given: unknown[]) => unknown)(...args) : member;
  };
  vi.stubGlobal('plt', { platform: { call, getProp: (name: string) => all[name] } });
}
let settings: typeof js_gameVars;
beforeEach(() => {
  // A copy is needed because tests change `js_gameVars` in place; keeping the reference would keep
  // their changes too.
  settings = { ...js_gameVars };
  game.unlock();
  // Some features are still to come, which the hub previews.
  userModel.level = 50;
});
afterEach(() => {
  // The stubbed `plt` would otherwise decide which tabs later tests see.
  vi.unstubAllGlobals();
  globalThis.js_gameVars = settings;
});

/**
 * Asks the model anew on each call, since the list depends on channel, settings and VIP level,
 * which tests change midway.
 */
const keys = (): number[] => welfareModel.getShowList().map(({ key }) => key);

// ---- the hub ----

test.each([
  ['any channel', 5, {}, {}, 8, [0, 6, 7]],
  ['channel 20 below the VIP level', 20, {}, {}, 8, [0, 6, 7, 11]],
  ['channel 20 at the VIP level', 20, {}, {}, 9, [0, 6, 7, 8, 11]],
  ['channel 20 where the host sets it', 20, {}, { oppoKefuVip: '5' }, 5, [0, 6, 7, 8, 11]],
  ['channel 20 where it is for everybody', 20, {}, { oppoKefuVip: '0' }, 0, [0, 6, 7, 8, 11]],
  ['channel 7', 7, {}, {}, 0, [0, 6, 7, 8]],
  ['channel 7 without the service', 7, { getSuperVip: () => false }, {}, 0, [0, 6, 7]],
  ['channel 8', 8, {}, {}, 0, [0, 6, 7, 9, 10]],
  ['channel 8 that hides them', 8, { hideSdk: () => true }, {}, 0, [0, 6, 7]],
  ['the store review', 5, {}, { iosHide: 1 }, 0, [6]],
  ['the review', 5, {}, { shenhe: 1 }, 0, [0, 6, 7]],
])('the tabs on %s', (_, pid, members, vars, vip, expected) => {
  // The channel and settings must be in place before the list is read. Under `iosHide` the keys 0
  // and 7 go, which leaves 6; `shenhe` hides only keys that this build has no tab for, so its row
  // equals that of any channel.
  onChannel(pid, members);
  Object.assign(js_gameVars, vars);
  userModel.vipLv = vip;
  // The ids go straight to the model's handler, past the host, so the host's own record of login
  // gifts stays as it was.
  welfareModel.n_4305({ rewardedIds: Array.from({ length: 14 }, (_none, i) => i) } as never);
  // Key 1 is filtered out, so these rows say nothing about the prayer tab.
  expect(keys().filter((key) => key !== 1)).toEqual(expected);
});

test('the hub opens on the wanted tab, else on the first red one, and each page keeps its tab', () => {
  // Without `tab` the parameter is left out altogether, so the hub chooses the tab itself.
  const hub = (tab?: number) => ui.show(WelfareView, tab ? { tab } : {});
  expect(hub(Module.giftCodes).listBtn.selectedItem?.key).toBe(7);
  const { stackView, listBtn } = ui.getViewByName(WelfareView)!;
  expect(stackView.children[0]).toBeInstanceOf(WelfareAutoCodeView);
  // Hide a tab that stands before the selected one.
  const row = {
    id: 1,
    openParam: [{ key: 'LEVEL' as const, value: 1 }],
    switch: 0,
    bg: '',
    rewards: [],
    reward: [],
  };
  // The only row has `switch` 0, so the tab with key 6 goes. It stood before key 7, whose index
  // therefore drops by one: a selection kept by index would now point at another tab.
  withTable('welfarePreview', [row]);
  // Replacing the table tells no view; this event makes the hub rebuild its tabs.
  observer.post(CONDITIONS_CHANGED);
  expect(listBtn.selectedItem?.key).toBe(7);
  expect(stackView.children[0]).toBeInstanceOf(WelfareAutoCodeView);
  // Exactly one child shows that the rebuild neither dropped the page nor put a second one on top.
  expect(stackView.numChildren).toBe(1);
  // No tab has this module id, so the hub falls back to the first tab instead of staying without a
  // selection.
  expect(hub(9999).listBtn.selectedIndex).toBe(0);
});

// Without a preview row `visibleTabs` gets `hasPreview` false, which drops key 6.
test('a player who has all features sees no preview', () => {
  userModel.level = 100;
  observer.post(CONDITIONS_CHANGED);
  expect(welfareModel.getCurYuGaoCfg()).toBeUndefined();
  expect(keys()).not.toContain(6);
});

test('the open preview goes on to the next feature as soon as the player has unlocked one', () => {
  const [, ring] = config.welfarePreview.list;
  // One level below the second feature, which opens at 23, so that a single step unlocks it while
  // the page is open.
  userModel.level = 22;
  // The gift of the feature at level 23 counts as claimed, so its preview has neither a gift group
  // nor a red point. The feature at 38 is unclaimed and has both.
  game.player.send(9402, { claimedIds: [ring!.id] });
  const { stackView } = ui.show(WelfareView, { tab: Module.previewGift });
  const page = stackView.children[0] as InstanceType<typeof WelfareYuGaoView>;
  // A function, because the same page is read again after the level has changed.
  const shown = () => [page.lbl_open.text, page.group_getGift.visible, redMgr.getKeyState(6)];
  expect(shown()).toEqual(['魔戒 23级开启', false, false]);
  userModel.level = 23;
  observer.post(CONDITIONS_CHANGED);
  game.frames(300);
  expect(shown()).toEqual(['圣物 38级开启', true, true]);
});

test('the gift of a preview comes by mail if the player has unlocked the feature without claiming it', () => {
  const [wing, ring] = config.welfarePreview.list;
  // A new player starts below these features, so unlocking them happens within the test.
  game.login('new');
  const gifts = () => (mailModel.getMailArr() ?? []).filter(({ title }) => title === '功能预览');
  setLevel(game.player, 13);
  expect(gifts()).toEqual([]);
  setLevel(game.player, 14);
  // The second gift is claimed while its feature is still ahead. At level 23 both features are
  // unlocked, yet only the first one's gift is still owed, so one mail comes.
  netSender.c_9401(ring!.id);
  setLevel(game.player, 23);
  expect(gifts().map(({ fj }) => fj!.map(({ id }) => id))).toEqual([wing!.reward.map(({ key }) => key)]);
});

test('a code is sent as typed, but not an empty one, and its gifts come once by mail', () => {
  const view = ui.show(WelfareAutoCodeView);
  // The input is still empty here: this tap brings the toast and sends nothing. A single space
  // counts as typed and goes to the host untrimmed.
  game.tap(view.btn_goto);
  for (const code of [' ', 'vip666', 'VIP666']) {
    view.text_input.text = code;
    game.tap(view.btn_goto);
  }
  expect(game.sentOf('c_4501')).toEqual([
    ['c_4501', ' '],
    ['c_4501', 'vip666'],
    ['c_4501', 'VIP666'],
  ]);
  expect(view.text_input.text).toBe('');
  expect(game.toasts).toEqual(['激活码不能为空']);
  // The two spellings of the code together bring one mail, so the second can't be used to collect
  // the gifts again.
  expect(mailModel.getMailArr()!.filter(({ title }) => title === '激活码奖励')).toHaveLength(1);
});

test('the comments beside the input tell a code that works', async () => {
  const wall = ui.popup(CommentaryView, { params: [Module.giftCodeWall] });
  await game.settle();
  game.frames(500);
  // Takes the first run of capitals with the digits after it, in the form of `VIP666`. Without a
  // match the code is empty, and the expected mail fails the test.
  const [code = ''] = /[A-Z]+\d*/.exec((wall.list.rowAt(0) as CommentRender).lbl_content.text) ?? [];
  netSender.c_4501(code);
  expect(mailModel.getMailArr()![0]).toMatchObject({ title: '激活码奖励' });
});

// ---- sign-in ----

/** The first page of the hub, which has something to claim. */
const calendar = (): WelfareDailySignView =>
  ui.show(WelfareView).stackView.children[0] as unknown as WelfareDailySignView;
/**
 * Days count from 1 and rows from 0, so day 12 is row 11. This holds only for the full table;
 * tests that swap in a single row use `rowAt(0)`.
 */
const day = (page: WelfareDailySignView, number: number) =>
  page.list.rowAt(number - 1) as unknown as WelfareDailySignRender;
const rowOf = (number: number): WelfareRow => welfareModel.getXmlDataByType(welfType.WelfDaily)![number - 1]!;

test('today is signed once; a missed day costs diamonds, and other days only tell what they hold', async () => {
  const page = calendar();
  // Nine days are signed before day 12, so two of the first eleven were missed. Day 4 is one of
  // them.
  expect([welfareModel.signIn.today, page.lbl_allday.text]).toEqual([12, '9']);
  game.tap(day(page, 12));
  expect(day(page, 12).gou.visible).toBe(true);
  // Neither a second tap on the signed day nor a tap on tomorrow may send a request. Both can
  // leave popups, which are closed before the question about diamonds comes.
  game.tap(day(page, 12));
  game.tap(day(page, 13));
  expect(game.sentOf('c_4306')).toEqual([['c_4306', rowOf(12).id]]);
  ui.closeAllPopup();
  game.tap(day(page, 4));
  // A refusal must leave the day unsigned, so the next tap on it asks again.
  expect(await game.answer(false)).toContain('50钻石');
  game.tap(day(page, 4));
  await game.answer(true);
  expect(game.sentOf('c_4306').at(-1)).toEqual(['c_4306', rowOf(4).id]);
  // 9 signed days, plus today, plus the one made up for, give 11.
  expect(page.lbl_allday.text).toBe('11');
});

test('each opening begins with a new calendar at its first day, in which the days are the old ones', () => {
  const first = calendar();
  game.frames(100);
  // Remembers the row objects before the view closes, to prove below that the second calendar
  // takes them over instead of building new ones.
  const days = new Set(first.list.children);
  // Scrolled away from the top on purpose: a calendar that kept its position would not open at 0.
  first.list.scrollV = 100;
  ui.closeAllModule();
  const second = calendar();
  game.frames(100);
  expect([second === first, second.list.scrollV, day(second, 1).lbl_day.text]).toEqual([false, 0, '已完成']);
  expect(second.list.children.filter((row) => !days.has(row))).toEqual([]);
});

test('a signed day shows what came, twice as much from its VIP level on', () => {
  const VIP_DAY = 14;
  // The VIP level is set on both sides: the client decides by its own whether to ask first, the
  // host by the role's how much it gives.
  userModel.vipLv = roleOf(game.player).vipLv = config.welfare.getCfgByProp('condition', VIP_DAY)!.vipLv!;
  // The profile stands on day 12, so two days are skipped to reach day 14.
  game.skip((VIP_DAY - 12) * DAY);
  const row = day(calendar(), VIP_DAY);
  const [{ key, value }] = row.data.reward as [Pair];
  game.tap(row);
  expect(ui.getViewByName(RewardTipsView)!.lstRwd.dataProvider!.source).toMatchObject([
    { id: key, count: 2 * value },
  ]);
});

test('a player below the VIP level of a day is asked first', () => {
  userModel.vipLv = 0;
  // The table shrinks to the row of day 12, with a VIP level of 2. It is therefore the first row
  // of the list, not the twelfth.
  withTable('welfare', [{ ...rowOf(12), vipLv: 2 }]);
  const page = calendar();
  game.tap(page.list.rowAt(0)!);
  const prompt = ui.getViewByName(WelfareDailySignPromptView)!;
  expect(prompt.lblMsg.text).toContain('VIP2');
  // The prompt must come before the request, because a day can be signed only once and the doubled
  // reward would be lost.
  expect(game.sentOf('c_4306')).toEqual([]);
  game.tap(prompt.btnSign);
  expect(game.sentOf('c_4306')).toHaveLength(1);
  expect(prompt.stage).toBeFalsy();
});

test('a day that ended while the player was asked is not made up for without his consent', async () => {
  userModel.vipLv = 0;
  withTable('welfare', [{ ...rowOf(12), vipLv: 2 }]);
  game.tap(calendar().list.rowAt(0)!);
  // The prompt stays open while day 12 becomes yesterday. Signing it now costs 50 diamonds, so the
  // button must lead to that question, and a refusal must send nothing.
  game.skip(DAY);
  game.tap(ui.getViewByName(WelfareDailySignPromptView)!.btnSign);
  expect(await game.answer(false)).toContain('50钻石');
  expect(game.sentOf('c_4306')).toEqual([]);
});

test('a box opens for its signed days, and marks the hub until then', () => {
  const page = calendar();
  // Signing today raises the count from 9 to 10, which is enough for the second box but not for
  // the third.
  game.tap(day(page, 12));
  expect(redMgr.getKeyState(4)).toBe(true);
  // The second tap on `r1` finds its box claimed and `r2` is out of reach, so four taps make two
  // requests.
  for (const box of [page.r0, page.r1, page.r1, page.r2]) game.tap(box);
  expect(game.sentOf('c_4307')).toEqual([
    ['c_4307', 201],
    ['c_4307', 202],
  ]);
  expect([page.state0.visible, page.img_tip0.visible, redMgr.getKeyState(143)]).toEqual([true, false, false]);
});

test('the bar reaches the boxes, however many days lie between them', () => {
  const boxes = [5, 10, 15, 20, 28].map((condition) => ({ condition }));
  // Day 12 lies two of five days past the box at 10, so that part of the bar gains 2/5 of 106, or
  // 42.4, and the whole is 106.6 + 106 + 42.4 = 255. Day 30 lies past the last box and stays at
  // the full 533.
  const widths = [0, 5, 12, 28, 30].map((days) => Math.round(barWidth(days, boxes)));
  expect(widths).toEqual([0, 95, Math.round(533 / 5 + 106 + 42.4), 533, 533]);
});

/** The ids of the items in the mail with this title. */
const mailed = (title: string) =>
  mailModel
    .getMailArr()!
    .find((mail) => mail.title === title)
    ?.fj?.map(({ id }) => id);

test('the thirty-first day begins a new cycle, and a mail brings the boxes of the old one', () => {
  // From day 12, 18 days lead to day 30, the last of the cycle, where the unclaimed box can still
  // be opened. One day more resets the day to 1 and the count to 0, and only then does the mail
  // come.
  game.skip(18 * DAY);
  expect([welfareModel.signIn.today, welfareModel.getAllDay()]).toEqual([30, 9]);
  expect(mailed('累计签到')).toBeUndefined();
  game.skip(DAY);
  expect([welfareModel.signIn.today, welfareModel.getAllDay()]).toEqual([1, 0]);
  expect(mailed('累计签到')).toEqual([1]);
});

// ---- time in the game ----

test('the button counts down to the next gift and goes with the last one', () => {
  const times: unknown[] = [];
  // The array doubles as the listener's target, so that `rmvByTar` can remove both listeners at
  // the end.
  observer.on(BUTTON_TIME, (id: number, info: TmInfo) => times.push([id, info.tm, info.endStr]), times);
  const removed = vi.fn();
  observer.on(BUTTON_REMOVE, removed, times);
  // With the first two gifts claimed, the third is next. It is due after 30 minutes, so 25 minutes
  // in the game leave 300 seconds.
  game.player.send(4301, { onlineDay: 3, surOnlineTime: 25 * MINUTE, claimedIds: [301, 302] });
  expect(times.at(-1)).toEqual([45, 300, '可领取']);
  const { list } = ui.popup(OnlineGiftView);
  const third = () => list.rowAt(2) as unknown as { btnGet: { visible: boolean } };
  expect(third().btnGet.visible).toBe(false);
  game.frames(5 * MINUTE);
  expect(times.at(-1)).toEqual([45, 0, '可领取']);
  expect(third().btnGet.visible).toBe(true);
  const hub = ui.show(WelfareView);
  // Claiming the ids of the whole table leaves nothing to count down to: the button goes, and the
  // open hub closes with it.
  const claimedIds = welfareModel.getXmlDataByType(welfType.Online)!.map(({ id }) => id);
  game.player.send(4301, { onlineDay: 3, surOnlineTime: 0, claimedIds });
  expect(removed).toHaveBeenCalledWith(45);
  expect(hub.stage).toBeFalsy();
  // Later events don't close the hub again.
  ui.show(WelfareView);
  // Closing belongs to the moment when the last gift goes. If it were repeated on later events,
  // the hub could no longer stay open.
  observer.post(STAGE_PROGRESS);
  expect(hub.stage).toBeTruthy();
  observer.rmvByTar(times);
});

test('however long the game has loaded, the gifts are due on time', () => {
  const last = welfareModel.getXmlDataByType(welfType.Online).at(-1)!;
  const seconds = welfareModel.onlineGifts.secondsUntil(last);
  // Only the server's time passes, as while the client loads. Then the client asks for the time.
  clock.step(MINUTE);
  netSender.c_1016();
  expect(welfareModel.onlineGifts.secondsUntil(last)).toBe(seconds - 60);
});

test('each gift can be claimed as soon as its time is reached, also before the earlier ones', () => {
  // No gift is claimed, so the first one stays open throughout. The second is due at 15 minutes:
  // 14 are not enough, but 15.1 are, although the first is still unclaimed.
  game.player.send(4301, { onlineDay: 1, surOnlineTime: 14 * MINUTE, claimedIds: [] });
  const { list } = ui.popup(OnlineGiftView);
  const canClaim = () =>
    [0, 1, 2].map((i) => (list.rowAt(i) as unknown as { btnGet: { visible: boolean } }).btnGet.visible);
  expect(canClaim()).toEqual([true, false, false]);
  game.frames(1.1 * MINUTE);
  expect(canClaim()).toEqual([true, true, false]);
});

// ---- login days ----

const loginState = (onlineDay: number, rewardedIds: number[], rewardDay7OnlineDay = 0): void => {
  // The login day goes first, so that the claimed ids are then judged against the right day.
  game.player.send(4301, { onlineDay, surOnlineTime: 0, claimedIds: [] });
  game.player.send(4305, { rewardedIds, rewardDay7OnlineDay, bonus: null });
};

test('the first days advertise the next one', () => {
  loginState(1, [36]);
  expect(welfareModel.cfg14Day.cfg?.id).toBe(37);
  loginState(2, [36, 37]);
  expect(welfareModel.cfg14Day.cfg?.id).toBe(38);
  // On day 4 with only two gifts claimed, the player is behind, so tomorrow's gift is not
  // advertised.
  loginState(4, [36, 37]);
  expect(welfareModel.cfg14Day).toEqual({ isShow: false });
  // The second week counts from the login day on which the first seven ended: 9 - 7 = 2. Its list
  // begins with id 43, seven after 36, while conditions go on using the plain login day 9.
  loginState(9, [36], 7);
  expect([welfareModel.curDay, welfareModel.get7daycfg()[0]!.id, conditionValue('ONLINEDAY')]).toEqual([
    2, 43, 9,
  ]);
});

test('conditions are looked at again with each new login day', () => {
  const days: number[] = [];
  observer.on(CONDITIONS_CHANGED, () => days.push(conditionValue('ONLINEDAY')), days);
  // The repeated 20 must not post the event again, so three messages lead to two entries.
  for (const day of [20, 20, 21]) loginState(day, []);
  observer.rmvByTar(days);
  expect(days).toEqual([20, 21]);
});

test('a player who leaves the hall while his gifts are shown gets no popup about tomorrow', async () => {
  game.login('stocked');
  linkModel.doLinkTo(Module.loginDays);
  const hall = ui.getViewByName('ActivityLobbyView') as ActivityLobbyView;
  game.tap((hall.panel as unknown as InstanceType<typeof FourteenLoginView>).day0);
  // The hall closes before the popup. Closing the gifts is what brings up tomorrow's popup, so the
  // follow-up has to notice that its page is gone.
  ui.closeAllModule();
  ui.closeAllPopup();
  await game.settle();
  expect(ui.getViewByName(TomorrowGiftView)?.stage).toBeFalsy();
});

test('a claimed day shows its gifts, then what tomorrow brings, which flies to its box', async () => {
  game.login('stocked');
  linkModel.doLinkTo(Module.loginDays);
  const hall = ui.getViewByName('ActivityLobbyView') as ActivityLobbyView;
  const panel = hall.panel as unknown as InstanceType<typeof FourteenLoginView>;
  expect(panel).toBeInstanceOf(FourteenLoginView);
  // The seventh day isn't due yet, so this tap only shows its gifts. The single request below
  // proves that it claimed nothing.
  game.tap(panel.day6);
  ui.closeAllPopup();
  game.tap(panel.day0);
  expect(game.sentOf('c_4304')).toEqual([['c_4304', 36]]);
  expect(panel.day0.imgYlq.visible).toBe(true);
  const gifts = ui.getViewByName('AlertRwdGetView')!;
  expect(gifts.stage).toBeTruthy();
  // Tomorrow's popup waits for the gifts to close, and opens only after pending promises have run.
  gifts.close();
  await game.settle();
  const popup = ui.getViewByName(TomorrowGiftView)!;
  expect([popup.grp.visible, popup.grp_name.visible, popup.img_des.source]).toEqual([
    true,
    false,
    'dlhl_gg_02_png',
  ]);
  expect(popup.listProp.itemCount).toBeGreaterThan(0);
  game.tap(popup.btnKnow);
  game.frames(1000);
  // The flight shrinks the popup, so its scale must be back at 1 for the next opening.
  expect([popup.stage, popup.scaleX]).toEqual([null, 1]);
});

test('without a gift left, the login days leave the hall and the main screen', () => {
  expect(linkModel.checkCanLinkByModuleId(Module.loginDays)).toBe(true);
  // The ids 36 to 49 are the 14 login gifts; with all of them claimed, the link has nothing left
  // to offer.
  loginState(
    30,
    Array.from({ length: 14 }, (_, i) => 36 + i),
    7,
  );
  expect(linkModel.checkCanLinkByModuleId(Module.loginDays)).toBe(false);
});

test('a weekday on which the player was there can be claimed later in the week, then it comes by mail', () => {
  const page = ui.show(AWeekLoginView);
  // It is Wednesday, yet the page selects index 1, Tuesday, whose gift is still unclaimed.
  expect([page.list.selectedIndex, welfareModel.curWeek()]).toEqual([1, 3]);
  game.tap(page.btnGet);
  expect(game.sentOf('c_4309')).toEqual([['c_4309', 402]]);
  game.tap(page.btnGet);
  // Row 4 is Friday, still to come, so its button must send nothing.
  game.tap(page.list.rowAt(4)!);
  game.tap(page.btnGet);
  expect(game.sentOf('c_4309')).toHaveLength(1);
  expect(mailed('每周登录')).toBeUndefined();
  // Five days after Wednesday comes Monday of the next week: the weekday is 1 again, the new day
  // has a gift, and unclaimed ones of the old week arrive by mail.
  game.skip(5 * DAY);
  expect([welfareModel.curWeek(), welfareModel.weeklyLogin.hasGift]).toEqual([1, true]);
  expect(mailed('每周登录')).not.toHaveLength(0);
});

// ---- channels ----

test('a reward of the channel takes its action, and flies to the bag once', () => {
  // Reports success at once, so the button changes to claiming within the same tap.
  const saveDesktop = vi.fn((done: () => void) => done());
  onChannel(8, { saveDesktop });
  const page = ui.show(QQSaveDesktopView);
  expect([page.btnGet.label, page.txtHasGet.visible]).toEqual(['添加桌面', false]);
  game.tap(page.btnGet);
  expect([page.btnGet.label, page.btnGet.showEffect]).toEqual(['领取', true]);
  game.tap(page.btnGet);
  expect(game.sentOf('c_8302')).toEqual([['c_8302', 11_012]]);
  expect(game.sentOf('c_8304')).toEqual([['c_8304', 11_012]]);
  expect([page.btnGet.label, page.txtHasGet.visible]).toEqual(['添加桌面', true]);
  // Once claimed, the button takes the channel's action again. The first and third taps therefore
  // call it, and the second one claims.
  game.tap(page.btnGet);
  expect(saveDesktop).toHaveBeenCalledTimes(2);
});

test('the service shows a code only where the build is published', async () => {
  js_gameVars.isFlag = false;
  const page = ui.show(SuperKefuView);
  await game.settle();
  expect(page.imgEwm.source).toBe(null);
  js_gameVars.isFlag = true;
  // Opening the page again makes it read the changed setting. The picture arrives asynchronously,
  // hence the wait.
  page.open();
  await vi.waitFor(() => expect(page.imgEwm.source).toBe('kf_ewm_01_jpg'));
});
