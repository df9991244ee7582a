/*
 * Drives the manor's views and model against a simulated game host and checks what the player
 * sees, which requests go out and what the host books. Many cases set the scene with `own` and
 * `show`, which push messages 1401 and 11650 to the client, and then tap or let game time pass.
 * Others change the host's player through login, level or payments and let the host answer. Two
 * cases withhold a request, so that the pushed state stays in place while they look at what was
 * sent. The expected numbers depend on the profile and on the game's tables, so a change to either
 * can alter them.
 */
import { Module } from '#core/jumps/modules';
import type { List } from '#engine';
import { ColorUtil, netSender } from '#pub';
import { expect, test } from 'vitest';
import { countOf } from '#host/server/bag';
import { moneyOf, pay, setLevel } from '#host/server/player';
import { clock, DAY, HOUR, SECOND } from '#host/world/clock';
import type { ManorBuilding } from '#protocol/manor';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { nobilityModel } from '#module/nobility/NobilityModel';
import { MERITS } from '#module/nobility/tables';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { type ManorDispatchRender, type ManorSoltRender, ManorBuildView } from './ManorBuildView.ts';
import { ManorHarvestView } from './ManorHarvestView.ts';
import { ManorMapView } from './ManorMapView.ts';
import { MANOR_RED, manorModel } from './ManorModel.ts';
import { ManorTaxView } from './ManorTaxView.ts';

/**
 * The cases start from the profile 'late'; those that need locked posts or a low level log in as
 * 'stocked' instead.
 */
const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddess', 'nobility', 'main', 'marriage'],
});

/**
 * The cast is unchecked, so the caller has to name the renderer that the list really uses.
 */
const rowOf = <R>(list: List, index: number): R => list.rowAt(index) as R;
/**
 * Posts are numbered from 1 in the order of the arguments, and 0 stands for an open post without a
 * goddess: building(1, 10, 0) has goddess 10 on post 1 and post 2 free.
 */
const building = (id: number, ...goddesses: number[]): ManorBuilding => ({
  id,
  dispatchPositionVos: goddesses.map((goddessConfigId, i) => ({ id: i + 1, goddessConfigId })),
});
/**
 * With startTime 0 the yield has been full for long; cases that depend on time or on the counters
 * override single fields.
 */
const state = { startTime: 0, freeCount: 0, buyCount: 0, allCount: 1 };
/**
 * Buildings that aren't passed count as not built, because the message carries the whole list.
 */
const show = (...buildings: ManorBuilding[]): void => game.player.send(11_650, { ...state, buildings });
/** The player has exactly these goddesses, with their levels. */
function own(levels: Record<number, number>): void {
  // The first goddess serves as a template for the other fields, so the profile must have at least
  // one.
  const [one] = goddessModel.getAllGoddess();
  // Number keys are iterated in ascending order, whatever the order in the literal. The keys
  // arrive as strings and must become numbers again to match the table.
  const info = Object.entries(levels).map(([id, level]) => ({ ...one!, configId: Number(id), level }));
  game.player.send(1401, { info, playGodInfo: null });
}

test("the map has a sign for each building; only the hall's grows to show its bonus", () => {
  const view = ui.show(ManorMapView);
  own({ 10: 55, 1: 18 });
  show(building(1, 10, 0), building(2, 1, 0));
  const { hall1, hall2, hall5 } = view;
  // Goddess 10 gives the hall a bonus line, so its sign is 70 high instead of 46, and the heads
  // move down by the same 24, from 80 to 104.
  expect(
    [hall1, hall2].map(({ imgBg, listHead, lblLD }) => [imgBg.height, listHead.y, lblLD.visible]),
  ).toEqual([
    [70, 104, true],
    [46, 80, false],
  ]);
  expect([hall1.lblLD.text, hall2.lblTY.text, hall5.listHead.itemCount]).toEqual(['全部收益+4%', '6/时', 0]);
  // The hall's post is now empty, so its bonus is gone and the sign must shrink back to 46.
  show(building(1, 0), building(4, 0));
  expect([hall1.imgBg.height, view.hall4.lblTY.text]).toEqual([46, '12000/时']);
  // Building 5 wasn't sent, so a tap on it brings a toast.
  game.tap(hall5.imgName);
  expect(game.toasts).toHaveLength(1);
  // The palace's post lies in front of the next building.
  game.tap(hall1.listHead.rowAt(0)!);
  expect(ui.getViewByName(ManorBuildView)!.listPost.itemCount).toBe(5);
});

test('the best free goddesses for the open posts are red; equals are ordered by quality', () => {
  const rows = [1, 2, 3, 4, 5].map((id) => ({
    ...config.goddess.get(id)!,
    godType: 1,
    quality: id > 3 ? 5 : 4,
  }));
  // The table is replaced so that type and quality are known: goddesses 1 to 3 have quality 4, and
  // 4 and 5 have quality 5.
  withTable('goddess', rows);
  own({ 1: 10, 2: 40, 3: 30, 4: 20, 5: 10 });
  show(building(1, 0, 0, 0), building(2, 0));
  const list = () =>
    manorModel
      .getCanGoddess(1)
      .map(({ goddessCfg, red }) => `${goddessCfg.id}${red ? '!' : ''}`)
      .join(' ');
  // The order is by level: 40, 30, 20, then two at 10, where 5 precedes 1 by quality. Building 1
  // has three open posts, so the first three are red.
  expect(list()).toBe('2! 3! 4! 5 1');
  show(building(1, 1, 0, 0), building(2, 2));
  // Goddess 1 leads the list because she works in this building, and 2 is left out because she
  // works in building 2. Two posts are still open, so the best two of the others, 3 and 4, are
  // red.
  expect([list(), manorModel.weakestOnGodMap.get(1)]).toEqual([
    '1 3! 4! 5',
    { godId: 1, godLvl: 10, kwid: 1 },
  ]);
  expect(redMgr.getKeyState(MANOR_RED, 5)).toBe(false);
});

test('a goddess takes a free post or replaces the weakest one, and can be recalled', () => {
  const { listGod, listPost } = ui.popup(ManorBuildView, { params: [1] });
  // Splicing empties the log, so each call returns just the requests made since the one before.
  const sent = () => game.sent.splice(0).filter(([name]) => name === 'c_11653');
  // The row is looked up anew for each tap, since the list is reordered after every `show`.
  const cell = (i: number) => rowOf<ManorDispatchRender>(listGod, i);
  own({ 10: 55, 12: 20, 2: 40 });
  withTable(
    'goddess',
    [10, 12, 2].map((id) => ({ ...config.goddess.get(id)!, godType: 1, quality: 4 })),
  );
  // Without an answer from the host, the posts stay as `show` sets them.
  game.withhold('c_11653');
  show(building(1, 12));
  // The list is 12 (already here), 10 (level 55), 2 (level 40). Row 1 is goddess 10, who beats the
  // level 20 of 12 and takes over her post. The request names goddess, building and post.
  game.tap(cell(1));
  expect(sent()).toEqual([['c_11653', 10, 1, 1]]);
  game.frames(4 * SECOND);
  show(building(1, 10));
  // Now row 1 is goddess 2. Her level 40 doesn't beat the 55 of goddess 10, so there is a toast
  // and no request.
  game.tap(cell(1));
  expect([sent(), game.toasts]).toEqual([[], ['该建筑的派遣位已满']]);
  // A recall is the same request with 0 as the goddess.
  game.tap(rowOf<ManorSoltRender>(listPost, 0).btnClose);
  expect(sent()).toEqual([['c_11653', 0, 1, 1]]);
});

test('a double tap sends a goddess and leaves her there', () => {
  const { listGod } = ui.popup(ManorBuildView, { params: [1] });
  // If the second tap counted as a recall, a second c_11653 would follow the first.
  game.doubleTap(listGod.rowAt(0)!);
  expect(game.sentOf('c_11653')).toHaveLength(1);
});

test('a post opens with the peerage, or at once for diamonds', async () => {
  game.login('stocked');
  const { listPost } = ui.popup(ManorBuildView, { params: [2] });
  // The index starts at 0, so post(1) is the second post and post(2) the third.
  const post = (i: number) => rowOf<ManorSoltRender>(listPost, i);
  const diamonds = countOf(game.player, 1);
  const first = post(1);
  expect([first.imgLock.visible, first.btnClose.visible, first.lblTips.text, first.lblAdd.text]).toEqual([
    true,
    false,
    '解锁2',
    '勋爵开启',
  ]);
  // The third post answers with the peerage it needs and asks for no payment.
  game.tap(post(2).xysp);
  expect(game.toasts).toEqual(['男爵开启']);
  game.tap(first.xysp);
  // `answer` confirms the open question and returns its text, which checks the price and the
  // post's number together.
  expect(await game.answer(true)).toBe('是否花费100钻石开启第2个派遣位？');
  expect([diamonds - countOf(game.player, 1), first.imgAsk.visible, first.lblAdd.visible]).toEqual([
    100,
    true,
    false,
  ]);
  // The bought post is open but empty, so the same tap now asks for a goddess instead of a
  // payment.
  game.tap(first.xysp);
  expect(game.toasts.at(-1)).toBe('请先选择要派遣的女神');
});

test('the tip appears when the yield is full, at the latest three seconds after it', () => {
  const hasTip = () => lcenterBtnModel.getIndexByType(1) >= 0;
  expect(hasTip()).toBe(true);
  // The yield takes 8 hours to fill, so this start leaves 10 seconds until it is full.
  const startTime = clock.now - 8 * HOUR + 10 * SECOND;
  game.player.send(11_650, { ...state, startTime, buildings: [building(1, 0)] });
  expect(hasTip()).toBe(false);
  // After 12 seconds the yield has been full for 2, but the periodic check hasn't noticed yet; 2
  // seconds later it must have.
  game.frames(12 * SECOND);
  expect(hasTip()).toBe(false);
  game.frames(2 * SECOND);
  expect(hasTip()).toBe(true);
});

test('before the manor opens there is no yield and no red dot', () => {
  game.login('stocked');
  // Nine hours exceed the time to fill, so a yield that ran before the opening would show its tip
  // here.
  game.skip(9 * HOUR);
  setLevel(game.player, 53);
  own({ 1: 18 });
  expect([manorModel.startTime, lcenterBtnModel.getIndexByType(1), redMgr.getKeyState(MANOR_RED)]).toEqual([
    0,
    -1,
    false,
  ]);
  // Level 54 opens the manor, and the frames let the change reach the client.
  setLevel(game.player, 54);
  game.frames(500);
  expect([manorModel.startTime > 0, redMgr.getKeyState(MANOR_RED)]).toEqual([true, true]);
});

test('a goddess keeps her post when the peerage for it is lost, and can be called back', () => {
  const [GODDESS, BUILDING, POST] = [1, 2, 3];
  // The amount is a difference: it brings the merits to exactly 10000, whatever the player had
  // before.
  pay(game.player, MERITS, 10_000 - moneyOf(game.player, MERITS));
  manorModel.pqgod(0, BUILDING, 1);
  manorModel.pqgod(GODDESS, BUILDING, POST);
  // After a day the peerage has fallen to 2, which no longer opens post 3, yet the goddess is
  // still on it.
  game.skip(DAY);
  expect([nobilityModel.peerage, manorModel.getPosGodessId(BUILDING, POST)]).toEqual([2, GODDESS]);
  manorModel.pqgod(0, BUILDING, POST);
  // Undefined means that the post is closed again; an open post without a goddess would still have
  // its entry.
  expect(manorModel.getPosInfo(BUILDING, POST)).toBeUndefined();
});

test('the harvest gives what has accumulated, with the peerage, once', () => {
  const view = ui.popup(ManorHarvestView, { params: [2, true] });
  const coins = countOf(game.player, 2);
  expect([view.btnGo.visible, view.btnGet.showEffect]).toEqual([true, true]);
  // Both amounts are read before the tap, because the harvest starts the accumulation anew.
  const expected = manorModel.getYield(manorModel.getAccumulated()[0]).find(({ key }) => key === 2)!.value;
  const income =
    manorModel.getPeerageYield(manorModel.getAccumulated()[0]).find(({ key }) => key === 2)?.value ?? 0;
  game.tap(view.btnGet);
  expect([countOf(game.player, 2) - coins, view.stage, lcenterBtnModel.getIndexByType(1)]).toEqual([
    expected + income,
    null,
    -1,
  ]);
  ui.popup(ManorHarvestView);
  game.tap(view.btnGet);
  expect(game.toasts.at(-1)).toBe('还没有可以领取的收益');
});

test('many short harvests bring as much as a long one', () => {
  const harvest = (hours: number, times: number) => {
    const before = countOf(game.player, 1006);
    for (let i = 0; i < times; i++) {
      game.skip((hours * HOUR) / times);
      netSender.c_11656();
    }
    return countOf(game.player, 1006) - before;
  };
  // This harvest clears what the profile has accumulated, so both measurements start from nothing.
  netSender.c_11656();
  const atOnce = harvest(6, 1);
  expect(atOnce).toBeGreaterThan(0);
  // 36 harvests in 6 hours are 10 minutes apart. If each dropped its fraction, almost 36 items
  // could be lost; carrying the fractions over keeps the difference below 2.
  expect(Math.abs(harvest(6, 36) - atOnce)).toBeLessThan(2);
});

test("extra hours are free at first, then cost more each time; the price is red if the player can't pay all of it", () => {
  const view = ui.popup(ManorTaxView);
  expect([view.imgCost.visible, view.lblRwd.text]).toEqual([false, '本次免费，可立即获得2小时收益']);
  // This uses up the free collection, so the next one has a price.
  game.tap(view.btnTax);
  const diamonds = countOf(game.player, 1);
  // The negative difference leaves 20 + 2 - 1 = 21 diamonds: enough for the list's 20, but one
  // short of the full 22.
  const surcharge = manorModel.getGoddessAddeCost();
  // Enough for the list's price, but not for what the goddesses add to it.
  pay(game.player, 1, 20 + surcharge - 1 - diamonds);
  ui.popup(ManorTaxView);
  expect([surcharge, JSON.stringify(view.lblRwd.textFlow)]).toEqual([
    2,
    expect.stringContaining(String(ColorUtil.RED)),
  ]);
  game.player.send(11_650, { ...state, buyCount: 9, buildings: [building(1, 10)] });
  // One goddess is dispatched, so the price is 100 from the list plus 1.
  expect(manorModel.getHarvestPrice()).toEqual({ key: 1, value: 101 });
  // Ten paid collections are the day's limit, so the tap brings a toast.
  game.player.send(11_650, { ...state, buyCount: 10, buildings: [building(1, 10)] });
  game.tap(view.btnTax);
  expect(game.toasts.at(-1)).toBe('今日加速次数已用完');
});

test('the free harvest is requested only once until the server has answered', () => {
  game.withhold('c_11654');
  const free = { ...state, freeCount: 1, buildings: [building(1)] };
  for (let taps = 0; taps < 2; taps++) {
    // The same state is pushed again before the second tap: neither this message nor reopening the
    // view may count as the answer to the pending request.
    game.player.send(11_650, free);
    game.tap(ui.popup(ManorTaxView).btnTax);
  }
  expect(game.sent.filter(([name]) => name === 'c_11654')).toHaveLength(1);
});

test('the manor is a building of the city, and its module leads there', () => {
  linkModel.doLinkTo(Module.manor);
  // A view on the stage is really displayed, not merely created.
  expect(ui.getViewByName(ManorMapView)?.stage).toBeTruthy();
});
