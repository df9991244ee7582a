/*
 * Drives the summon screens and their model through a simulated game and checks what the player
 * sees and which requests go out. A test usually sets the state with a message that `game.player`
 * sends, acts by a tap or by calling the model, lets time pass with `game.frames`, and then reads
 * the views or `game.sent`. State that the client holds and state that the server holds can be set
 * apart from each other, which the tests for lost, late and contradicting answers rely on. Spies
 * replace the parts that can't run to their end here, such as confirmations and skeleton
 * animations.
 */
import { expect, test, vi } from 'vitest';
import { DbCreateItem, observer, SKELETON_STARTED } from '#pub';
import { STATE_AGAIN } from '#core/events';
import { guest } from '#test/guest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { BackplaneView } from '#common/frame/BackplaneView';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { give, grant } from '#host/server/bag';
import { answers } from '#host/server/summon';
import { goddessModel } from '#module/goddess/GoddessModel';
import { previewOf } from './GodCallRewardPreView.ts';
import { GodCallSuccesView } from './GodCallSuccesView.ts';
import { GodCallSureView } from './GodCallSureView.ts';
import { GodCallView } from './GodCallView.ts';
import { GodCallWishView } from './GodCallWishView.ts';
import { GodCommonWishView } from './GodCommonWishView.ts';
import { goddessCallModel, Pool, SUMMON_RED } from './GoddessCallModel.ts';
import type { GodHeightCallSuccessItemView as Card } from './GodHeightCallSuccessItemView.ts';
import { GodHeightCallSuccessView } from './GodHeightCallSuccessView.ts';
import type { GodHeightCallView } from './GodPoolView.ts';
import { summonAsks } from './summonAsks.ts';
import { Means } from './tables.ts';

const game = useGame(import.meta.dirname);

/**
 * A result with `PACT` halts the show of the cards until its own popup is closed; one with
 * `FLOWER` lets the show run on.
 */
const [FLOWER, PACT] = [1014, 3305];
/**
 * Repeated ids stay separate entries with a count of 1, so ten equal ids make ten cards.
 */
const bonusOf = (ids: number[]) => ids.map((id) => ({ bType: 0, id, count: 1, extraParam: 0 }));
const highTab = () => ui.show(GodCallView).stackView.children[0] as GodHeightCallView;
/**
 * The wait comes before the reading because the state of a red dot isn't expected to be current
 * right after the message that changes it.
 */
const red = (key: number, ...params: number[]) => {
  game.frames(300);
  return redMgr.getKeyState(key, ...params);
};
/**
 * Overrides single fields of what the model already knows of a pool and sends the row back as a
 * server message. The message carries this one pool alone, so the model has to keep the others as
 * they are. The pool must already be known, or the row would consist of `change` only.
 */
const info = (pool: number, change: object) => {
  const goddessLotteryInfos = [{ ...goddessCallModel.getGodCallInfo(pool)!, ...change }];
  game.player.send(9951, { recordCommon: null, recordExpert: null, goddessLotteryInfos });
};
/**
 * Goes straight to the model, past the buttons and whatever they do against repeated taps.
 */
const summon = (pool: number, count: 1 | 10) =>
  goddessCallModel.checkStartCallGoddess(config.goddessLottery.get(pool)!, count);
/**
 * Drops the message name, which leaves pool, count and means for each summons, in the order of
 * sending.
 */
const requests = () => game.sent.filter(([name]) => name === 'c_9952').map(([, ...fields]) => fields);

// `null` stands for no request at all. The limit is reached at 100: with 99 used, ten summons
// still go out although only one is left, and with 100 used only the free one does. A single free
// summons doesn't make ten free; those are paid with tickets.
test.each([
  [
    'free, although nothing is left of the day',
    Pool.common,
    1,
    { freeCount: 1, limitCount: 100 },
    Means.free,
  ],
  ['ten with one free summons and enough tickets', Pool.common, 10, { freeCount: 1 }, Means.tickets],
  ['ten with one left of the day', Pool.common, 10, { freeCount: 0, limitCount: 99 }, Means.tickets],
  ['none left of the day', Pool.common, 1, { freeCount: 0, limitCount: 100 }, null],
] as const)('a summons: %s', async (_, pool, count, change, means) => {
  info(pool, change);
  await summon(pool, count);
  expect(requests()).toEqual(means === null ? [] : [[pool, count, means]]);
});

// The table is replaced by one row, so the common pool finds '0' and the high pool finds nothing.
// A check for falsy values would confuse the two and open the closed pool.
test('a daily limit of 0 closes a pool, a missing one allows any number', () => {
  withTable('common', [{ id: 7010, value: '0' }]);
  expect([goddessCallModel.getLeftToday(Pool.common), goddessCallModel.getLeftToday(Pool.high)]).toEqual([
    0, 9999,
  ]);
});

// The first ten are paid with tickets and raise no question. The second ten find no tickets left,
// and the declined question sends nothing, hence one question and one request. Only the accepted
// third attempt adds another request.
test('without tickets a summons costs diamonds, after a confirmation', async () => {
  const ask = vi.spyOn(ui, 'ask').mockResolvedValue(false);
  await summon(Pool.high, 10);
  ui.closeAllPopup();
  await summon(Pool.high, 10);
  expect([ask.mock.calls.length, requests().length]).toEqual([1, 1]);
  ask.mockResolvedValue(true);
  await summon(Pool.high, 10);
  expect(requests()).toHaveLength(2);
  expect(String(ask.mock.calls[0]![0])).toContain('女神之花*20');
});

test('no diamonds are spent when the server knows of fewer tickets than the client', async () => {
  const [ticket, diamonds] = [3352, itemModel.getCountById(1)];
  // The order matters: the server's bag is emptied first, then the message tells the client of 10
  // tickets. The client therefore asks to pay with tickets, and the server must refuse instead of
  // turning to diamonds.
  give(game.player, ticket, -itemModel.getCountById(ticket));
  game.player.send(1112, { itemDataInfo: [{ itemId: ticket, count: 10, lastUseTime: 0 }] });
  await summon(Pool.high, 10);
  expect([requests(), itemModel.getCountById(1)]).toEqual([[[Pool.high, 10, Means.tickets]], diamonds]);
  expect(ui.getViewByName(GodHeightCallSuccessView)?.stage).toBeFalsy();
});

test('a double tap summons once, and so does each tap on "again"', () => {
  const tab = highTab();
  game.player.send(9953, { lotteryType: Pool.common, costType: 1, bonus: bonusOf([FLOWER]), score: 0 });
  const view = ui.getViewByName(GodCallSureView)!;
  // Here the answer to the first tap arrives before the second tap, so both count: the first uses
  // up the free summons, the second costs tickets.
  for (let i = 0; i < 2; i++) game.tap(view.btn_call);
  game.tap(view.btn_sure);
  // From here on the answer stays out, so the second tap on `img_ten` meets an open request and
  // must be dropped.
  game.withhold('c_9952');
  for (let i = 0; i < 2; i++) game.tap(tab.img_ten);
  expect(requests()).toEqual([
    [Pool.common, 1, Means.free],
    [Pool.common, 1, Means.tickets],
    [Pool.high, 10, Means.tickets],
  ]);
});

test("a double tap on 'again' summons once: another summons would replace a result that the player hasn't seen", () => {
  // With plenty of tickets, a missing second request can't be explained by an empty bag.
  game.hold(config.goddessLottery.get(Pool.common)!.costItem[0]!.key, 100);
  game.player.send(9953, { lotteryType: Pool.common, costType: 10, bonus: bonusOf([FLOWER]), score: 0 });
  game.doubleTap(ui.getViewByName(GodCallSureView)!.btn_call);
  expect(requests()).toHaveLength(1);
});

test('a result screen closes after a reconnection if the next result was lost', () => {
  const bonus = bonusOf([FLOWER]);
  goddessCallModel.setSkipAnimation(Pool.high, true);
  const screens = [
    ui.popup(GodCallSureView, { params: [Pool.common, 1, bonus, 0] }),
    ui.popup(GodHeightCallSuccessView, { params: [Pool.high, 1, bonus, 0] }),
  ];
  // No summons is under way yet, so this event must leave both screens open.
  observer.post(STATE_AGAIN);
  expect(screens.every(({ stage }) => stage)).toBe(true);
  // The screen opened last lies on top and has to go first, or it would cover the button of the
  // other.
  for (const view of screens.toReversed()) {
    game.frames(3000);
    // The tap happens while the connection is being replaced, so its result never arrives. The
    // screen would wait for it forever if the event didn't close it.
    game.reconnect(() => game.tap(view.btn_call));
    observer.post(STATE_AGAIN);
    game.frames(500);
    expect(view.stage).toBeNull();
  }
});

test('the show of ten cards pauses at each goddess, and the screen closes by itself', async () => {
  // The goddesses at the indexes 2 and 7 give the stops after 3 and 8 cards; the third round shows
  // all 10 and the buttons.
  const bonus = bonusOf(Array.from({ length: 10 }, (_, i) => (i === 2 || i === 7 ? PACT : FLOWER)));
  goddessCallModel.setSkipAnimation(Pool.high, true);
  const view = ui.popup(GodHeightCallSuccessView, { params: [Pool.high, 10, bonus, 0] });
  const stops = [];
  for (let i = 0; i < 3; i++) {
    game.frames(2500);
    // Cards that are still fading in have an alpha below 1 and don't count yet.
    const cards = view.group_items.children as Card[];
    stops.push([cards.filter((card) => card.visible && card.alpha === 1).length, view.group_bottom.visible]);
    if (i < 2) ui.getViewByName(GodCallSuccesView)!.close();
    await game.settle();
  }
  expect(stops).toEqual([
    [3, false],
    [8, false],
    [10, true],
  ]);
  expect([view.item9.x, view.item9.y, view.group_star.numChildren]).toEqual([194, -20, 0]);
  game.frames(15_000);
  expect(view.stage).toBeNull();
});

test('the buttons appear right after the last goddess, and an unknown item has no card', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The unknown item is the ninth and the goddess the tenth result. Nine cards remain, and since
  // none follows the goddess, closing her popup must bring the buttons without another card to
  // trigger them.
  const bonus = bonusOf([...Array.from({ length: 8 }, () => FLOWER), 987_654, PACT]);
  goddessCallModel.setSkipAnimation(Pool.high, true);
  const view = ui.popup(GodHeightCallSuccessView, { params: [Pool.high, 10, bonus, 0] });
  game.frames(3000);
  expect(view.group_bottom.visible).toBe(false);
  ui.getViewByName(GodCallSuccesView)!.close();
  await game.settle();
  const cards = view.group_items.children.filter((card) => card.visible);
  expect([cards.length, view.group_bottom.visible]).toEqual([9, true]);
});

// Four results still get a single star, because `shootStars` uses all its paths only from five
// results on.
test.each([
  [1, 1],
  [4, 1],
  [10, 5],
])('%i results are announced by %i stars, also where the opening never ends', (results, stars) => {
  // Skeletons count as supported, but `play` neither reports a start nor calls back at the end.
  // The screen has to move on by its own timer.
  vi.spyOn(DbCreateItem, 'isSupport', 'get').mockReturnValue(true);
  vi.spyOn(DbCreateItem.prototype, 'play').mockReturnValue();
  const bonus = bonusOf(Array.from({ length: results }, () => FLOWER));
  game.player.send(9953, { lotteryType: Pool.high, costType: results === 1 ? 1 : 2, bonus, score: 10 });
  const view = ui.getViewByName(GodHeightCallSuccessView)!;
  game.frames(3100);
  expect([view.group_star.numChildren, view.item0.visible]).toEqual([stars, false]);
  game.frames(5000);
  expect([view.item0.visible, view.group_bottom.visible]).toEqual([true, true]);
});

test('the opening animation plays to its end, however long it is', () => {
  vi.spyOn(DbCreateItem, 'isSupport', 'get').mockReturnValue(true);
  // Unlike a silent `play`, this one reports its start. After that the screen may not cut the
  // animation short, so 4000 ms pass without stars.
  const play = vi.spyOn(DbCreateItem.prototype, 'play').mockImplementation(function (this: DbCreateItem) {
    this.post(SKELETON_STARTED);
  });
  const view = ui.popup(GodHeightCallSuccessView, { params: [Pool.high, 1, bonusOf([FLOWER]), 0] });
  game.frames(4000);
  expect(view.group_shootStar.visible).toBe(false);
  // The third argument of `play` is the callback for the end; calling it by hand finishes the
  // animation.
  (play.mock.calls[0]![2] as () => void)();
  expect(view.group_shootStar.visible).toBe(true);
});

test('the limited summon has its own cost, its own switch for the animation and its own way to summon again', () => {
  // The column is chosen by the count, here `cost10`. Its first pair is the tickets and its second
  // the diamonds that replace them. The cast only gets the table's name past the types.
  withTable('LimitSummonActivity' as 'common', [{ id: 7, cost10: '3352:10,1:2000' } as never]);
  const again = vi.spyOn(summonAsks, 'startLottery');
  const diamonds = vi.spyOn(summonAsks, 'todayDiamond');
  goddessCallModel.setSkipAnimation(Pool.limited, true);
  // The two values lie on both sides of the daily limit of 50: 50 - 40 = 10 still covers ten
  // summons, 50 - 41 = 9 doesn't, so the tickets are shown as owned/needed instead.
  const shown = [40, 41].map((today) => {
    diamonds.mockReturnValue(today);
    const view = ui.popup(GodHeightCallSuccessView, { params: [10, 10, bonusOf([FLOWER]), 0, 101, 7] });
    game.frames(2000);
    game.tap(view.btn_call);
    return [view.costView.visible, view.grpLimit.visible && view.lblCostLimit.text];
  });
  expect(shown).toEqual([
    [true, false],
    [false, '10/10'],
  ]);
  // The third argument, the callback for the start, is cut off before the comparison.
  expect(again.mock.calls.map((call) => call.slice(0, 2))).toEqual([
    [10, 7],
    [10, 7],
  ]);
});

test('the countdown to the free summons goes on when another pool changes', () => {
  // The last free summons is 570 s old at first, 600.5 s after the first wait and 601.5 s after
  // the second. The request for new data must fall between the last two, even though the message
  // for the other pool arrives during the countdown.
  info(Pool.common, { freeCount: 0, lastTime: svrTmModel.serverTime - 570_000 });
  info(Pool.high, {});
  game.frames(30_500);
  expect(game.sent).toEqual([]);
  game.frames(1000);
  expect(game.sent).toEqual([['c_9950']]);
});

test('the common pool has a red dot while a summons is free and the daily limit allows it; the screen then opens on its tab', () => {
  // With -1 the caller names no tab, and the screen chooses by the red dot: index 1 for the common
  // pool, otherwise 0.
  const chosen = () => ui.show(GodCallView, { tab: -1 }).tabBtn.selectIndex;
  game.player.send(1112, { itemDataInfo: [{ itemId: 3351, count: 0, lastUseTime: 0 }] });
  expect([red(SUMMON_RED.common), chosen()]).toEqual([true, 1]);
  info(Pool.common, { limitCount: 100 });
  expect([red(SUMMON_RED.common), chosen()]).toEqual([false, 0]);
});

test('the reward for many summons is claimed once', () => {
  game.login('late');
  const { group_process, lbl_progress } = highTab();
  const before = itemModel.getCountById(3355);
  expect(red(SUMMON_RED.reward, Pool.high)).toBe(true);
  game.tap(group_process);
  expect([itemModel.getCountById(3355) - before, lbl_progress.text]).toEqual([10, '5/30']);
  expect(red(SUMMON_RED.reward, Pool.high)).toBe(false);
});

test('when the wish board is complete, the player selects six goddesses for the next round, limited by quality', async () => {
  game.login('late');
  // Taps rows by the id of the goddess, as their position depends on the sorting. Each id must be
  // in the list.
  const pick = (view: GodCallWishView, ...ids: number[]) => {
    const rows = view.list_god.dataProvider!.source;
    for (const id of ids) game.tap(view.list_god.rowAt(rows.findIndex((row) => row.id === id))!);
  };
  // The board isn't complete yet, so this tap only yields the first toast.
  pick(ui.popup(GodCallWishView), 1);
  ui.closeAllPopup();
  await summon(Pool.high, 10);
  ui.closeAllPopup();
  const tab = highTab();
  expect([red(SUMMON_RED.board), tab.slots.every((slot) => slot.filters)]).toEqual([true, true]);

  game.tap(tab.btn_board);
  const view = ui.getViewByName(GodCallWishView)!;
  // The 6 is refused as a third orange goddess, which leaves five, too few to confirm.
  pick(view, 8, 9, 5, 6, 10, 4);
  game.tap(view.btn_sure);
  // The 1 fills the sixth place, so the first 7 is refused. Tapping 4 removes her, and the second
  // 7 takes the free place.
  pick(view, 1, 7, 4, 7);
  game.tap(view.btn_sure);
  expect(game.toasts).toEqual([
    '本轮心愿女神全部获得后才能更换',
    '橙色女神最多只能选择2位',
    '请选满6位心愿女神',
    '最多只能选择6位心愿女神',
  ]);
  // The request lists the goddesses in the order of the board, not of the taps; the third slot
  // then shows the 9.
  expect(game.sent.at(-1)).toEqual(['c_9960', [10, 5, 9, 1, 7, 8]]);
  expect([red(SUMMON_RED.board), tab.slots[2]!.img_icon.source]).toEqual([false, 'godHead_9_png']);
  expect(goddessCallModel.selectWishGodList).toEqual([]);
});

test('a wish opens after enough summons, is sent once, and can be removed', () => {
  const isRed = () => goddessCallModel.checkGodCallWishRed();
  goddessCallModel.resetGodCallWishRead();
  // 20 summons open the first wish but not the one for quality 6.
  info(Pool.high, { count: 20 });
  expect([isRed(), goddessCallModel.checkGodCallWishRed(6)]).toEqual([true, false]);
  const view = ui.popup(GodCommonWishView, { params: [Pool.high] });
  expect(isRed()).toBe(false);
  // The third row is still locked, so the selection stays at the first.
  game.tap(view.list_top.rowAt(2)!);
  expect(view.list_top.selectedIndex).toBe(0);
  game.tap(view.list_top.rowAt(1)!);
  game.tap(view.list_god.rowAt(0)!);
  // Plays the server's confirmation of the wish. Only with it does the next tap on the same row
  // mean removal.
  info(Pool.high, { count: 20, select: [5] });
  game.tap(view.list_god.rowAt(0)!);
  const wishes = game.sent.filter(([name]) => name === 'c_9954' || name === 'c_9955');
  expect(wishes).toEqual([
    ['c_9954', Pool.high, [5]],
    ['c_9955', Pool.high, [5]],
  ]);
});

test("the preview leaves out goddesses who aren't in the game yet", () => {
  const names = () => previewOf(Pool.high, 1).length;
  const all = names();
  // Closes the goddesses from quality 6 on; two of the previewed rewards are such.
  vi.spyOn(goddessModel, 'checkGodIsOpen').mockImplementation(({ quality }) => quality < 6);
  expect(all - names()).toBe(2);
});

test.each([160, 161])('module %i leaves no title of an earlier screen standing', (moduleId) => {
  // A foreign title is set first, so a module that forgets to set its own would be noticed.
  BackplaneView.ins().setTitle('module_title_2_png');
  linkModel.doLinkTo(moduleId);
  expect(BackplaneView.ins().imgTitle.source).toBe('module_title_20_png');
});

test("on a slow network, answers to earlier requests don't undo quickly selected wishes", () => {
  info(Pool.high, { count: 500 });
  game.withhold('c_9954');
  const view = ui.popup(GodCommonWishView, { params: [Pool.high] });
  const [first, second] = view.list_god.dataProvider!.source.map(({ wish }) => wish.id);
  game.tap(view.list_god.rowAt(0)!);
  game.tap(view.list_god.rowAt(1)!);
  // This answer knows only the first wish, as if it had been sent before the second arrived.
  // Taking it over as it stands would clear the second choice.
  info(Pool.high, { count: 500, select: [first!] });
  expect(view.list_god.rowAt(1)!.img_chosen.visible).toBe(true);
  // Even after the wait, both requests have gone out exactly once and the first wish is still
  // marked.
  game.frames(3100);
  expect([view.list_god.rowAt(0)!.img_chosen.visible, game.sent]).toEqual([
    true,
    [
      ['c_9954', Pool.high, [first]],
      ['c_9954', Pool.high, [second]],
    ],
  ]);
});

test("a goddess whom another player summons stands in everybody's list at once", () => {
  const { player: other } = guest('other', 60);
  // Item 1 is the diamonds, which the other player needs for this means of payment.
  grant(other, '1:100000');
  // The last of ten is always a goddess.
  answers!.c_9952!(other, Pool.common, 10, Means.diamonds);
  // The own client has asked for nothing, so the record can only have come by a message from the
  // server; new records stand first.
  expect(goddessCallModel.getRecords(Pool.common, false)[0]).toMatchObject({ player: 'other' });
});
