/*
 * Tests the hall's model and its two views on channel 17, with a simulated native app and server.
 * `join` plays the app's part: it stores a membership and posts the event for it. `claimed` plays
 * the server's part and sends the list of claimed gifts. The first tests compare states in the
 * model, the last two tap through the views and check messages and what is sent. In the expected
 * states 0 is unmet, 1 ready and 2 claimed.
 */
import { lanTxt, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import {
  QQHallBluezuanView,
  type BluezuanDayView,
  type BluezuanFirstPageView,
  type BluezuanRwdRender,
} from './QQHallBluezuanView.ts';
import { qqHallModel } from './QQHallModel.ts';
import { QQHallTeQuanView, type TequanGrowView, type TequanNewerView } from './QQHallTeQuanView.ts';
import type { HallGift } from './tables.ts';

// The model is created when its file is loaded, and only on this channel.
vi.hoisted(() => Object.assign(globalThis, { plt: { platform: { call: () => 17 } } }));

const game = useGame(import.meta.dirname);
const model = qqHallModel!;
let called: unknown[][];

beforeEach(() => {
  called = [];
  // Records the calls that the tests check, chosen by the start of their names. `void` makes every
  // call return undefined.
  const call = (name: string, ...args: unknown[]) =>
    void (/^(open|getBlue)/.test(name) && called.push([name, ...args]));
  vi.stubGlobal('plt', { platform: { call, getProp: () => undefined } });
  // A copy, so that the `qqhallInfo` that `join` sets does not stay for the next test.
  vi.stubGlobal('js_gameVars', { ...js_gameVars });
  return () => vi.unstubAllGlobals();
});

/** Lets the native app report a membership. */
function join(isMember: unknown, level: number, isYearly: unknown = false, isLuxury: unknown = false): void {
  js_gameVars.qqhallInfo = {
    is_blue_vip: isMember,
    blue_vip_level: level,
    is_blue_year_vip: isYearly,
    is_super_blue_vip: isLuxury,
  };
  // The model reads `js_gameVars` when this event arrives, so the data has to be stored before.
  observer.post('plt_26');
}
const states = (type: HallGift) => model.getTypeInfos(type).map(({ cfg, status }) => [cfg.id, status]);
const claimed = (...takeIds: number[]) => game.player.send(11822, { reward: [{ takeIds }] });

// The last case has a level and both flags but no membership, so everything is sent as 0.
test.each([
  [
    [true, 3, true, false],
    [3, 1, 0],
  ],
  [
    [1, 2, 0, 1],
    [2, 0, 1],
  ],
  [
    [false, 5, true, true],
    [0, 0, 0],
  ],
])('the membership %j is sent to the server as %j', (member, expected) => {
  join(...(member as [unknown, number, unknown, unknown]));
  expect(game.sent).toEqual([['c_11820', ...expected]]);
  expect(Object.values(userModel.blueInfo)).toEqual(expected);
});

test('a gift can be claimed once its condition is fulfilled, and a claimed one stays claimed', () => {
  const row = (id: number, type: HallGift, condition?: number) => ({ id, type, reward: '1:1', condition });
  withTable('qqHall', [
    row(1, 1),
    row(2, 3, 100),
    row(3, 3, 101),
    row(4, 6, 50),
    ...[1, 2, 3].map((c) => row(4 + c, 4, c)),
  ]);
  game.withhold('c_11820');
  const all = () => ([1, 3, 6, 4] as const).flatMap(states).map(([, status]) => status);
  claimed();
  // Row 2 needs total level 100 and row 3 needs 101, so the player is at exactly 100. That is
  // enough for row 4 too, but it also needs a membership.
  expect(all()).toEqual([1, 1, 0, 0, 0, 0, 0]);
  join(true, 1, true);
  claimed(7);
  expect(all()).toEqual([1, 1, 0, 1, 1, 1, 2]);
  join(false, 0);
  // Refreshes the gifts of type 4 alone: 5 becomes claimed, 6 unmet because the membership is
  // gone, and 7 stays claimed. Row 4 is of type 6 and keeps its state 1.
  game.player.send(11824, { id: 5 });
  // An id without a row refreshes nothing.
  game.player.send(11824, { id: 99 });
  expect(all()).toEqual([1, 1, 0, 1, 2, 0, 2]);
});

test("of the daily gifts only that for the member's level is shown, or the one that was claimed today", () => {
  const ids = () => states(5).map(([id]) => id);
  // Without a membership the gift for level 1 is shown. 511 and 512 appear at every level.
  expect(ids()).toEqual([501, 511, 512]);
  join(true, 3);
  expect(ids()).toEqual([503, 511, 512]);
  // The level of the claimed gift now counts instead of membership level 3.
  claimed(502);
  expect(ids()).toEqual([502, 511, 512]);
});

test('the buttons are hidden below the level that the modules need', () => {
  const posted: unknown[] = [];
  for (const event of [BUTTON_ADD, BUTTON_REMOVE])
    observer.on(event, (id: number) => posted.push([event, id]), game);
  model.onReady();
  expect(called).toEqual([['getBlueUserInfo']]);
  userModel.level = 1;
  // Replaces the two events of `onReady`, one for each hall, with a marker. A third one would stay
  // in the list and fail the comparison.
  posted.splice(0, 2, 'at the start');
  model.checkFuncOpen();
  expect(posted).toEqual(['at the start', [BUTTON_REMOVE, 11_016], [BUTTON_REMOVE, 11_017]]);
});

test('each gift can be claimed once, and one for a higher level shows a message', () => {
  const growth = [30, 1050].map((condition, i) => ({
    id: 301 + i,
    type: 3 as const,
    reward: '1:1',
    condition,
  }));
  withTable('qqHall', [{ id: 101, type: 1, reward: '1:1' }, ...growth]);
  const view = ui.show(QQHallTeQuanView);
  const page = view.stackView.children[0] as TequanNewerView;
  expect([page.btnGet.label, page.btnGet.showEffect]).toEqual([lanTxt.k_197, true]);
  game.tap(page.btnGet);
  expect([page.btnGet.visible, page.imgHas.visible]).toEqual([false, true]);
  game.tap(view.tabBtn.getTabBtn(2)!);
  const rows = (view.stackView.children.at(-1) as TequanGrowView).lstRwd;
  expect(rows.rowAt(1)!.lstTitle.text).toBe('大厅成长礼包1阶50级');
  game.tap(rows.rowAt(1)!.btnGet);
  game.tap(rows.rowAt(0)!.btnGet);
  // The gift is claimed by now, so this second tap must send nothing: 301 appears once below.
  game.tap(rows.rowAt(0)!.btnGet);
  expect(game.toasts).toContain(lanTxt.k_658);
  expect(rows.rowAt(0)!.imgHas.visible).toBe(true);
  expect(game.sent.filter(([name]) => name === 'c_11823')).toEqual([
    ['c_11823', 101],
    ['c_11823', 301],
  ]);
});

test('a player without membership is refused a gift and can buy a membership, which makes the gift available', () => {
  const view = ui.show(QQHallBluezuanView);
  const [first] = view.stackView.children as BluezuanFirstPageView[];
  game.tap(first!.tab3);
  game.tap(first!.tab1);
  expect(view.tabBtn.selectIndex).toBe(2);
  const { rwdlst } = view.stackView.children.at(-1) as BluezuanDayView;
  const row = () => rwdlst.rowAt(0) as BluezuanRwdRender;
  game.tap(row().btnGet);
  expect(game.toasts).toEqual([lanTxt.k_264]);
  game.tap(row().btnBluezuan);
  expect(called).toEqual([['openGuanwang'], ['openLanzhuan', 1]]);
  // Level 1 keeps the same gift in the first row, because players without membership are shown the
  // gift for level 1 too.
  join(true, 1);
  game.tap(row().btnGet);
  expect([row().imgHas.visible, game.sent.at(-1)]).toEqual([true, ['c_11823', 501]]);
});
