/*
 * Plays the ladder and its shop through real views and models against a simulated server, and
 * checks what the player sees, what the models hold and which requests were sent. Tests drive the
 * game by taps, by requests, or by messages pushed to the client, and move the clock where days
 * and seasons matter. Many expected numbers rest on the state of the late-game profile: 4 tickets,
 * 4 matches played today and no ticket bought.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { countOf } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { clock, DAY, HOUR, MINUTE } from '#host/world/clock';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import type { CrossLadderInfo } from '#protocol/crossLadder';
import { netSender, observer, QuFuUtil } from '#pub';
import { DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { CLIENT_READY } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { assistantAsks } from '#module/assistant/assistantAsks';
import { harbourAsks } from '#module/harbour/harbourAsks';
import { mailModel } from '#module/mail/MailModel';
import { leavePlay } from '#module/main/exits';
import { cLadderModel, kingPlace, placeOf } from './CLadderModel.ts';
import { CLadderDwRwdView } from './CLadderDwRwdView.ts';
import { type CLadderKingItemRender, CLadderKingView } from './CLadderKingView.ts';
import { CLadderPvpView } from './CLadderPvpView.ts';
import { CLadderVSAniView } from './CLadderVSAniView.ts';
import { CrossShopGetWayView } from './CrossShopGetWayView.ts';
import { crossShopModel } from './CrossShopModel.ts';
import { type CrossShopRender, CrossShopView } from './CrossShopView.ts';
import { CrossItem, CrossRed } from './tables.ts';

// It is Wednesday noon: the season runs, and the late-game player has tickets.
const game = useGame(import.meta.dirname, { profile: 'late', also: ['mail', 'pvp', 'vip'] });
useField();
beforeEach(() => {
  // Answers the lookup of server names with a fixed name.
  vi.spyOn(QuFuUtil, 'getQufuName').mockResolvedValue('晨曦1服');
  enterPlay(game.player, Play.city);
});

/**
 * Message 5502 replaces the whole record, so the changes are laid over the present one.
 */
const record = (more: Partial<CrossLadderInfo>) =>
  game.player.send(5502, { info: { ...cLadderModel.getCLadderInfo(), ...more } });
const currency = (id: number, num: number) =>
  game.player.send(1026, { infos: [{ id, num, changeNum: 0, operate: 0 }], notify: 1 });
/**
 * Recognises the result screen by a part of its skin.
 */
const result = () => ui.popups.find((view) => 'grpContent' in view);

// The same match with and without its replay: the introduction may appear in the second case
// alone, while ticket, count and stars must change in both.
test.each([0, 1])('a match costs a ticket and changes the stars (skipped: %i)', async (skip) => {
  netSender.c_4024(Play.crossLadder, skip);
  const { dan, stage, star } = cLadderModel.getCLadderInfo();
  const view = ui.show(CLadderPvpView);
  expect([view.lblLeft.text, view.btnSearch.showEffect]).toEqual(['4/7', true]);
  game.tap(view.btnSearch);
  game.frames(600);
  await game.settle();
  expect(!!ui.getViewByName(CLadderVSAniView)).toBe(!skip);
  (await fightResult(game)).close();
  game.frames(1000);
  const now = cLadderModel.getCLadderInfo();
  expect([now.dan, now.stage, now.star]).not.toEqual([dan, stage, star]);
  // From 4 matches and 4 tickets, one match leads to 5 and 3.
  expect([now.todayNum, countOf(game.player, CrossItem.ticket)]).toEqual([5, 3]);
  // Closing the result has left the play and sent its request once.
  expect([userModel.playsType === Play.crossLadder, game.sentOf('c_5506')]).toEqual([false, [['c_5506']]]);
});

test.each([
  [
    'leaves a match early',
    async () => {
      void leavePlay();
      await game.answer(true);
    },
  ],
  ['loses the connection in a match', () => game.reconnect()],
])('a player who %s still gets its result', async (_name, leave) => {
  netSender.c_5503();
  // Runs far enough for the match to be under way before the player leaves it.
  game.frames(2500);
  await game.settle();
  await leave();
  game.frames(1000);
  expect([cLadderModel.getCLadderInfo().todayNum, countOf(game.player, CrossItem.ticket)]).toEqual([5, 3]);
  // The result popup is there although the client sent no `c_5506`.
  expect([game.sentOf('c_5506'), !!result()]).toEqual([[], true]);
});

test('a match that was under way when the game was closed changes the stars without a word at the next start', async () => {
  netSender.c_5503();
  // While the client isn't ready, the reconnection passes for a new start of the game. The flag is
  // set again before the result is looked for.
  userModel.clientIsReady = false;
  game.reconnect();
  userModel.clientIsReady = true;
  game.frames(1000);
  await game.settle();
  expect([cLadderModel.getCLadderInfo().todayNum, result()]).toEqual([5, undefined]);
});

test('a newcomer, who is shown the lowest division, reads that its reward takes a first match', () => {
  // `dan` 0 is below every division that has a reward, so the claim is refused though the page
  // shows division 1.
  record({ dan: 0, stage: 0, star: 0, danRewardRec: [] });
  const page = ui.show(CLadderDwRwdView);
  game.tap(page.btnRwd);
  expect([page.txtFirstMatch.visible, game.toasts.at(-1)]).toEqual([true, '完成首场匹配后可领取段位奖励']);
  record({ dan: 1, stage: 5, star: 1 });
  game.tap(page.btnRwd);
  expect([page.txtFirstMatch.visible, game.sentOf('c_5516').length]).toEqual([false, 1]);
});

test('a ticket that has become dearer during the question is asked for again', async () => {
  game.tap(ui.show(CLadderPvpView).btnAdd);
  await game.settle();
  // A purchase made behind the open question raises `buyNum` from 0 to 1. The first confirmation
  // therefore buys nothing and leads to a second question, at the second price.
  netSender.c_5514();
  expect([await game.answer(true), await game.answer(true)]).toEqual([
    expect.stringContaining('20钻石'),
    expect.stringContaining('30钻石'),
  ]);
  // One request is the purchase behind the question, the other follows the second confirmation.
  expect([game.sentOf('c_5514').length, cLadderModel.getCLadderInfo().buyNum]).toEqual([2, 2]);
});

test('a ticket comes every two hours, also while the server sleeps', () => {
  // From no tickets, four hours at one ticket per two hours give 2.
  game.hold(CrossItem.ticket, 0);
  game.skip(4 * HOUR);
  expect(countOf(game.player, CrossItem.ticket)).toBe(2);
});

test('tickets are bought one dearer than the other, and the purchase is told once it is done', async () => {
  // Keeps the server from answering, so the message of success can come from nothing but the 5515
  // pushed below.
  game.withhold('c_5514');
  const view = ui.show(CLadderPvpView);
  // One purchase made: the question must name the second price and read 1/5.
  record({ buyNum: 1 });
  game.tap(view.btnAdd);
  expect(await game.answer(true)).toContain('30钻石购买一次挑战次数？\n今日已购买1/5');
  expect([game.sentOf('c_5514').length, game.toasts.includes('购买跨服竞技场挑战次数成功')]).toEqual([
    1,
    false,
  ]);
  // Five purchases use up the five prices, so the next tap meets the limit and asks nothing.
  game.player.send(5515, { info: { ...cLadderModel.getCLadderInfo(), buyNum: 5 } });
  expect(game.toasts.at(-1)).toBe('购买跨服竞技场挑战次数成功');
  game.tap(view.btnAdd);
  expect(game.toasts.at(-1)).toBe('今日购买次数已达上限！');
  currency(CrossItem.ticket, 0);
  game.tap(view.btnSearch);
  expect([game.toasts.at(-1), view.btnSearch.showEffect, assistantAsks.crossLadderIsReady()]).toEqual([
    '挑战次数不足',
    false,
    false,
  ]);
});

test('a chest shows how far it is, and gives its stars once', () => {
  const { box0, box1, box2 } = ui.show(CLadderPvpView);
  const shown = [box0, box1, box2].map(({ lblCount, imgHas, imgCan }) => [
    lblCount.text,
    imgHas.visible,
    imgCan.visible,
  ]);
  // With 4 matches played, the chests for 1, 3 and 5 are claimed, ready and unmet. The count under
  // a box stops at its goal, 3/3, while the tip below tells the true 4/3.
  expect(shown).toEqual([
    ['匹配1/1次', true, false],
    ['匹配3/3次', false, true],
    ['匹配4/5次', false, false],
  ]);
  const { star } = cLadderModel.getCLadderInfo();
  game.tap(box1);
  const chest = ui.getViewByName(DailyTaskBoxTipView)!;
  expect([chest.lbl_value.text, chest.lbl_value0.text]).toEqual([
    '跨服竞技场匹配4/3次可领取',
    '可额外领取1颗星星',
  ]);
  game.tap(chest.btnGet);
  // The star that the chest gives arrives with the new record, and the box redraws as claimed.
  expect([box1.imgHas.visible, cLadderModel.getCLadderInfo().star]).toEqual([true, star + 1]);
});

test('a match that ends after midnight counts for the chests of the day on which it began', async () => {
  // Goes to one minute before midnight. The two minutes after the start of the match then carry it
  // into the next day.
  game.skip(clock.midnight(1) - MINUTE - clock.now);
  netSender.c_5503();
  game.skip(2 * MINUTE);
  (await fightResult(game)).close();
  const chests = mailModel.getMailArr()?.filter(({ title }) => title === '跨服竞技宝箱');
  expect({ matchesToday: cLadderModel.getCLadderInfo().todayNum, mails: chests?.length }).toEqual({
    matchesToday: 0,
    // The chest for three matches was mailed at midnight, that for five comes with the fifth.
    mails: 2,
  });
});

test('the season closes on Saturday night and opens on Monday morning', () => {
  const view = ui.show(CLadderPvpView);
  const state = () => [harbourAsks.ladderState(), view.btnSearch.visible, view.boxLock.visible];
  expect(state()).toEqual([1, true, false]);
  // From Wednesday noon, 3 days and 11 hours lead to Saturday 23:00. Another day and 10 hours lead
  // to Monday 9:00.
  game.skip(3 * DAY + 11 * HOUR);
  expect(state()).toEqual([0, false, true]);
  game.skip(DAY + 10 * HOUR);
  expect(state()).toEqual([1, true, false]);
});

test('places: a newcomer, and kings whose stars count from the highest division', () => {
  const newcomer = placeOf({ dan: 0, stage: 0, star: 0 });
  expect([newcomer.row?.id, newcomer.stage, newcomer.star]).toEqual([1, 5, 0]);
  // 7 stars above the start of the highest division stay in its stage 1. A million lies beyond the
  // last range and has no place.
  const king = kingPlace(7);
  expect([king?.row?.id, king?.stage, king?.star, kingPlace(1e6)]).toEqual([7, 1, 7, undefined]);
  const { lstKing } = ui.show(CLadderKingView);
  // The name holds markup, which must appear as plain characters. A king without a place hides his
  // icon but keeps his row, and the row after the last king shows as empty.
  game.player.send(5518, { kings: [{ id: 1, name: '<b>南瓜', star: 1e6 }] });
  const [first, second] = [0, 1].map((i) => lstKing.rowAt(i) as CLadderKingItemRender);
  expect([first!.lblName.text, first!.imgIcon.visible, second!.boxEmpty.visible]).toEqual([
    '<b>南瓜',
    false,
    true,
  ]);
});

test('the rewards of all divisions that were reached are claimed together, once', () => {
  const view = ui.show(CLadderDwRwdView);
  game.tap(view.btnRwd);
  // The first tap claims all four rewards with one request, so the second finds none ready and
  // sends nothing.
  game.tap(view.btnRwd);
  expect([game.sentOf('c_5516').length, game.toasts.at(-1)]).toEqual([1, '暂无可领取的段位奖励']);
  expect(cLadderModel.getCLadderInfo().danRewardRec).toEqual([41, 42, 43, 44]);
});

test('division rewards that are unclaimed when the new season begins come by mail', () => {
  const send = vi.spyOn(game.player, 'send');
  // Five days from Wednesday noon end on Monday noon, after the new season has opened.
  game.skip(5 * DAY);
  const mail = expect.objectContaining({ title: '跨服竞技段位奖励' });
  expect(send).toHaveBeenCalledWith(1905, { mails: [mail] });
});

// ---- the shop ----

/** The shop asks for its goods once the client is ready. */
const openShop = () => {
  netSender.c_9001();
  return ui.show(CrossShopView);
};
/**
 * The goods named here are merged into those already known; the others keep their state.
 */
const goods = (...changed: [goodId: number, buyCount: number, discount: number][]) =>
  game.player.send(9002, {
    startTime: 0,
    goods: changed.map(([goodId, buyCount, discount]) => ({ goodId, buyCount, discount })),
  });

// Goods 2 cost 80. At 49 percent that is 39.2, charged as 40, and at 72 percent 57.6, charged as
// 58. The percentages also reach all three badges.
test.each([
  [0, '80', false, ''],
  [49, '40', true, 'sd_bq_01_png'],
  [60, '48', true, 'sd_bq_03_png'],
  [72, '58', true, 'sd_bq_02_png'],
])('a discount of %i percent shows as it is charged', (discount, price, isCheaper, badge) => {
  const { list_shop } = openShop();
  goods([2, 0, discount]);
  const row = list_shop.rowAt(1) as CrossShopRender;
  expect([row.lbl_price.text, row.grpReal.visible, row.imgdisCount.source ?? '']).toEqual([
    price,
    isCheaper,
    badge,
  ]);
});

test('known goods are replaced in their place, also by a longer list', () => {
  openShop();
  const first = crossShopModel.goodArr.map(({ goodId }) => goodId);
  expect(first.length).toBeGreaterThan(2);
  // Cut to two goods, the list must keep these in front and append the rest, which restores the
  // first order.
  crossShopModel.goodArr = crossShopModel.goodArr.slice(0, 2);
  goods(...first.map((id): [number, number, number] => [id, 1, 0]));
  expect(crossShopModel.goodArr.map(({ goodId, buyCount }) => [goodId, buyCount])).toEqual(
    first.map((id) => [id, 1]),
  );
});

test("purchases end at the limit or at the player's means", () => {
  const { list_shop } = openShop();
  goods([4, 1, 0], [5, 1, 0], [6, 0, 50]);
  // Goods 5 may be bought once and have been, so the tap opens no popup.
  game.tap(list_shop.rowAt(4)!);
  expect(ui.getViewByName(CrossShopGetWayView)).toBeFalsy();
  game.tap(list_shop.rowAt(3)!);
  const popup = ui.getViewByName(CrossShopGetWayView)!;
  // Goods 4 have a limit of 3 and one piece is bought: 3 more are refused and the number stays 1,
  // while 2 are accepted below.
  popup.numChoose.curVal = 3;
  expect([popup.numChoose.curVal, game.toasts.at(-1), popup.lbl_gold.text]).toEqual([
    1,
    '限购次数已经添加到最大',
    '400',
  ]);
  popup.numChoose.curVal = 2;
  game.tap(popup.btnBuy);
  expect([game.sentOf('c_9003'), popup.stage]).toEqual([[['c_9003', 4, 2]], null]);

  // Goods 6 have no limit, so the coins set the bound. At half price a piece costs 30, and 95
  // coins pay for floor(95 / 30) = 3, or 90 together.
  currency(CrossItem.coin, 95);
  game.tap(list_shop.rowAt(5)!);
  popup.numChoose.curVal = 4;
  expect([popup.numChoose.curVal, game.toasts.at(-1)]).toEqual([1, '货币不足，无法购买更多']);
  popup.numChoose.curVal = 3;
  expect(popup.lbl_gold.text).toBe('90');
  // 10 coins pay for none of the goods, so the red dot must go out.
  currency(CrossItem.coin, 10);
  game.frames(300);
  expect(redMgr.getKeyState(CrossRed.shop)).toBe(false);
});

test('the dialog follows the shop: purchases that have come through, goods that are awaited, another price', () => {
  const { list_shop } = openShop();
  // The model begins to listen for the new day at this event; without it the skipped day below
  // wouldn't empty the goods.
  observer.post(CLIENT_READY);
  goods([4, 0, 0]);
  game.tap(list_shop.rowAt(3)!);
  const dialog = ui.getViewByName(CrossShopGetWayView)!;
  const { numChoose, btnBuy } = dialog;
  numChoose.curVal = 3;
  // One of three pieces is now bought, so the chosen 3 shrink to the 2 that are left.
  goods([4, 1, 0]);
  expect(numChoose.curVal).toBe(2);
  // With the request unanswered, the goods stay empty after the new day. The tap on the button
  // then finds no present goods and sends nothing.
  game.withhold('c_9001');
  game.skip(DAY);
  game.tap(btnBuy);
  // The goods return with a discount of 50 where the dialog was opened with 0, so it closes.
  goods([4, 1, 50]);
  expect([game.sentOf('c_9003'), dialog.stage]).toEqual([[], null]);
});
