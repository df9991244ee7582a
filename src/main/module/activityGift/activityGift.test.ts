/*
 * Plays the gift panels through a simulated game with a server side: it opens panels, taps, pays
 * and lets time pass. The results are read from labels and states and from what the game records,
 * such as requests in game.sent, orders in game.orders and messages in game.toasts. Steps within a
 * test build on each other, so their order matters. Some tests replace the rows or times of an
 * activity first to reach a case directly.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf, stock } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { DAY, HOUR } from '#host/world/clock';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { withTable } from '#test/tables';
import { AppConfig, CDUtil, observer, RechargeType } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import type { DataActivity } from '#activity/records/DataActivity';
import { REBATE_POINTS_CHANGED } from '#activity/events';
import { BackplaneView } from '#common/frame/BackplaneView';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import type { ActivityIntegraItemRender, ActivityIntegralRebateView } from './ActivityIntegralRebateView.ts';
import type { ActivitylimitGiftRender, ActivitylimitGiftView } from './ActivitylimitGiftView.ts';
import type { ActivityLimitTimeGiftView, LimitTimeGiftRender } from './ActivityLimitTimeGiftView.ts';
import { ActivityRechargeGiftView, type ActivityRookieBuyRender } from './ActivityRechargeGiftView.ts';
import type { DataIntegralRebate } from './DataIntegralRebate.ts';
import {
  type ActivityDirectBuyView,
  type ActivityDirectGiftRender,
  ActivityDirectGiftView,
} from './directGifts.ts';
import {
  ActivityGoldOrChargBuyView,
  type ActivityGoldOrChargeGiftRender,
  type ActivityGoldOrChargeGiftView,
  KaiFuSuperBuyView,
  type KaiFuSuperValueGiftView,
} from './packPanels.ts';
import { ROOKIE_GIFT_RED } from './RookiesBuyCtrl.ts';
import { SelectGiftBagView, SelectGiftSelectView } from './SelectGiftBagView.ts';

// The festivals bring the reader of paid rows.
const game = useGame(import.meta.dirname, { closesRewards: true, also: ['festival', 'mail'] });

/**
 * Opens a module by its id and returns the view that the backplane then shows. The type is the
 * caller's claim and isn't checked.
 */
function module<V>(moduleId: number): V {
  linkModel.doLinkTo(moduleId);
  return BackplaneView.ins().moduelView as V;
}
/**
 * The assertion hides a missing activity, so a type that isn't visible fails only at its first
 * use.
 */
const activityOf = <A extends DataActivity>(type: ActivityKey): A =>
  activityModel.findVisibleDataByType<A>(type)!;
/** Ends the play of an activity. Its rewards can still be claimed. */
const endPlay = (activity: DataActivity) => void (activity.activeTime = svrTmModel.serverTime - 1);

// ---- packs ----

test.each([
  ['GoldOrChargeGift', 131, 3301, ActivityGoldOrChargBuyView, '强化礼包'],
  ['openServiceGift', 402, 3302, KaiFuSuperBuyView, '超值礼包'],
] as const)('%s: a pack is taken free, for diamonds or for money', async (type, hall, id, popup, title) => {
  stock(game.player, '1:1000');
  const { lstItem } = panelOn<ActivityGoldOrChargeGiftView | KaiFuSuperValueGiftView>(hall, type);
  // Counted after the stock was filled, so the later difference holds only what the taps changed.
  const diamonds = countOf(game.player, 1);
  const tile = (i: number) => lstItem.rowAt(i) as ActivityGoldOrChargeGiftRender;
  // Row ids are the activity id followed by two digits: 3301 gives 330101 for the first row.
  const rowId = id * 100 + 1;
  expect([tile(0), tile(1)].map(({ img_red }) => img_red.visible)).toEqual([true, false]);
  game.tap(tile(0).imgBuy);
  // The second tap meets a pack that is already taken. It brings the sold-out message and no
  // second request, which is why one entry is expected in game.sent.
  game.tap(tile(0).imgBuy);
  // The two activities claim with different requests: one sends its ids once with a closing 0, the
  // other repeats them.
  const free = type === 'openServiceGift' ? ['c_4202', id, rowId, 0] : ['c_5805', id, rowId, id, rowId];
  expect([game.sent, game.toasts, tile(0).group_notTimes.visible]).toEqual([[free], ['该礼包已售罄'], true]);

  game.tap(tile(1).imgBuy);
  const purchase = game.opened(popup)!;
  expect([purchase.panel_bg.title, String(purchase.lbl_des.text)]).toEqual([title, '限购(0/3)次']);
  expect(purchase.btn_buy.label).toBe('100钻石购买');
  game.tap(purchase.btn_buy);
  // This is the net change of the balance: the button asks for 100 diamonds, and the count ends 50
  // lower.
  expect([countOf(game.player, 1) - diamonds, game.opened(popup), tile(1).lbl_limitBuy.text]).toEqual([
    -50,
    undefined,
    '已购：1/3',
  ]);

  game.tap(tile(2).imgBuy);
  game.tap(game.opened(popup)!.btn_buy);
  // The third tile is sold for money, so its count moves only after the payment was awaited. The
  // order names the row, here rowId + 2.
  expect(await game.pay()).toMatchObject({ type: 1033, param: rowId + 2 });
  expect(tile(2).lbl_limitBuy.text).toBe('已购：1/2');
});

test('a tile shows what its popup charges, to the cent, and nothing is sold after the play', async () => {
  // The price is kept in hundredths, so 1999 must appear as 19.99, while the dollar amount is used
  // as it stands.
  withTable('recharge', [{ id: 1, orderId: 9, price: 1999, type: 3, dollar: 2.99 }]);
  const activity = activityOf('GoldOrChargeGift');
  // Row 7 has both a diamond cost and a recharge, and the money price must win. Row 8 has neither
  // and is therefore free.
  activity.createNodeList([
    { id: 7, limit: 1, cost: '1:500', giftRecharge: 9, reward: '2:1' },
    { id: 8, limit: 1 },
  ]);
  // Opens the panel anew on each call, so the tile is drawn with the currency that holds at that
  // time. A hidden group gives false in place of its text, which keeps leftover text in it out of
  // the comparison.
  const look = () => {
    const { lstItem } = panelOn<ActivityGoldOrChargeGiftView>(Module.bargains, 'GoldOrChargeGift');
    const { costItem_gn, bmp_money, bmp_moneyhw, grp_gn, grp_hw } = lstItem.rowAt(
      0,
    ) as ActivityGoldOrChargeGiftRender;
    return [costItem_gn.visible, grp_gn.visible && bmp_money.text, grp_hw.visible && bmp_moneyhw.text];
  };
  expect(look()).toEqual([false, '19.99', false]);
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(true);
  vi.spyOn(AppConfig, 'currencyType', 'get').mockReturnValue('USD');
  expect(look()).toEqual([false, false, '$2.99抢购']);

  endPlay(activity);
  const { lstItem } = panelOn<ActivityGoldOrChargeGiftView>(Module.bargains, 'GoldOrChargeGift');
  const [paid, free] = [0, 1].map((i) => lstItem.rowAt(i) as ActivityGoldOrChargeGiftRender);
  // The free pack is refused at the tile. The paid one still opens its popup and is refused at the
  // button there, which makes two messages.
  game.tap(free!.imgBuy);
  game.tap(paid!.imgBuy);
  game.tap(game.opened(ActivityGoldOrChargBuyView)!.btn_buy);
  // Waits before the check, so that an order made with a delay would still be noticed.
  await game.settle();
  expect([game.toasts, game.sent, game.orders]).toEqual([['已超时', '已超时'], [], []]);
});

test('the packs can be had anew on the next day', () => {
  const { lblTm, lstItem } = panelOn<KaiFuSuperValueGiftView>(Module.openingContests, 'openServiceGift');
  expect(lblTm.text).toBe('12小时0分');
  game.tap((lstItem.rowAt(0) as ActivityGoldOrChargeGiftRender).imgBuy);
  // State 2 means taken and state 1 means that it can be claimed. A skip of a full day crosses one
  // change of day.
  expect(activityOf('openServiceGift').children[0]!.state).toBe(2);
  game.skip(DAY);
  expect(activityOf('openServiceGift').children[0]!.state).toBe(1);
});

// ---- gifts that are claimed after the payment ----

test('a limited gift is paid, claimed, and can be bought again up to its limit', async () => {
  const { list } = panelOn<ActivitylimitGiftView>(Module.openingContests, 'limitGift');
  const row = (i: number) => list.rowAt(i) as ActivitylimitGiftRender;
  const look = (i: number) => [row(i).bmp_moneyhw.text, row(i).lblLimit.text, row(i).imgGet.visible];
  expect([...look(0), row(0).lblOriginal.text]).toEqual(['6元', '限购3次(0/3)', false, '11元']);
  game.tap(row(0).btnBuy);
  expect(await game.pay()).toMatchObject({ type: 1033, param: 330_301 });
  // The purchase counts from the payment on: the limit already reads 1/3 while the reward still
  // waits. The claim brings the price back and leaves the count as it is.
  expect(look(0)).toEqual(['领取', '限购3次(1/3)', false]);
  game.tap(row(0).btnBuy);
  expect([game.sent.at(-1), look(0)]).toEqual([
    ['c_5805', 3303, 330_301, 3303, 330_301],
    ['6元', '限购3次(1/3)', false],
  ]);
  game.tap(row(3).btnBuy);
  await game.pay();
  game.tap(row(3).btnBuy);
  // One purchase uses up this row, so after the claim it is marked as done and not offered again.
  expect(look(3)[2]).toBe(true);
});

test('what was paid for twice is given twice, and what was not claimed comes by mail at the end', () => {
  const [gift, box] = [activityOf('limitGift'), activityModel.getActivityData(3304)!];
  // The payments go straight to the server, without a tap. The first two pay for the same gift,
  // the third for a box of the other activity.
  for (const [goodsId, type, param] of [
    [33, 1033, 330_301],
    [33, 1033, 330_301],
    [32, 1, 330_401],
  ] as const)
    deliver(game.player, { goodsId, type, param });
  // One claim settles one of the two payments, so the gift still stands at 1, ready to be claimed.
  gift.operate(330_301);
  expect(gift.children[0]!.state).toBe(1);
  game.skip(7 * DAY);
  const mails = mailModel.getMailArr()!.map(({ title, fj }) => `${title}: ${fj?.map(({ count }) => count)}`);
  // The gift's mail carries only the one claim that was left over. Other mails may be there too,
  // and their order doesn't matter.
  expect(mails).toEqual(
    expect.arrayContaining([`${gift.activityName}: 50,10,10`, `${box.activityName}: 30,10,50000`]),
  );
});

test('a player who pays while the activity ends gets what he has paid for', async () => {
  const { activityName } = activityModel.getActivityData(3304)!;
  game.tap(module<ActivityDirectBuyView>(Module.directGifts).btnGet);
  // The order was placed before the skip, and its payment arrives only after the activity ended.
  game.skip(5 * DAY);
  await game.pay();
  game.frames(100);
  // Exactly one mail: the reward must neither be lost nor be sent twice.
  expect(mailModel.getMailArr()!.filter(({ title }) => title === activityName)).toHaveLength(1);
});

// The columns are the age of the record and the expected countdown in seconds. Eight days exceed
// the week, so no countdown starts. Seven days less an hour leave 3600 seconds, and five days
// leave 172800.
test.each([
  ['ended', 8 * DAY, undefined],
  ['an hour is left', 7 * DAY - HOUR, 3600],
  ['two days are left', 5 * DAY, 2 * 24 * 3600],
])('gifts that come anew each week count down to that: %s', (_, since, counted) => {
  const activity = activityOf('limitGift');
  activity.createNodeList([{ id: 1, refresh: 1, count: 1 } as never]);
  // Must be set before the panel opens, because the end of the countdown is worked out while the
  // panel is drawn.
  activity.recordTime = svrTmModel.serverTime - since;
  const count = vi.spyOn(CDUtil.ins, 'addTxt');
  panelOn<ActivitylimitGiftView>(Module.openingContests, 'limitGift');
  // When no countdown was started there is no first call, and the optional access then gives the
  // undefined that the first case expects.
  expect(count.mock.calls[0]?.[1]).toBe(counted);
});

test('a box is paid for, which closes the screen, and claimed when it is opened again', async () => {
  const screen = module<ActivityDirectBuyView>(Module.directGifts);
  expect([screen.btnGet.label, screen.lblRebate.text, screen.lblPrice.text]).toEqual([
    '3元抢购',
    '107%',
    '321',
  ]);
  game.tap(screen.btnGet);
  // A stage of null shows that the paid screen was closed. The steps after this need a freshly
  // opened one.
  expect([await game.pay(), screen.stage]).toMatchObject([{ type: 1, param: 330_401 }, null]);
  const again = module<ActivityDirectBuyView>(Module.directGifts);
  expect(again.btnGet.label).toBe('立即领取');
  game.tap(again.btnGet);
  // A box is claimed with two closing zeros, where a limited gift repeats its ids.
  expect([game.sent, again.grpHas.visible, again.btnGet.visible]).toEqual([
    [['c_5805', 3304, 330_401, 0, 0]],
    true,
    false,
  ]);
  // With the first box taken, a newly opened screen selects the second one, at index 1.
  expect(module<ActivityDirectBuyView>(Module.directGifts).listBtn.selectedIndex).toBe(1);

  game.tap(again.btnAll);
  const { list } = game.opened(ActivityDirectGiftView)!;
  const [done, next] = [0, 1].map((i) => list.rowAt(i) as ActivityDirectGiftRender);
  expect([done!.imgHas.visible, next!.fntVip.text, next!.btn.label, next!.lblLimit.text]).toEqual([
    true,
    '+600',
    '6元抢购',
    '限购0/1次',
  ]);
  // The play ends while the popup is already open, so the refusal has to come from the tap. It
  // also closes the popup.
  endPlay(activityModel.getActivityData(3304)!);
  game.tap(next!.btn);
  expect([game.toasts, game.opened(ActivityDirectGiftView)]).toEqual([['已超时'], undefined]);
});

test('without boxes the screen says so and closes', () => {
  activityModel.getActivityData(3304)!.endTime = 0;
  linkModel.doLinkTo(Module.directGifts);
  // splice counts the expected fault and takes it out of the list in one step.
  expect([game.faults.splice(0).length, game.toasts, BackplaneView.ins().moduelView]).toEqual([
    1,
    ['活动未开启'],
    null,
  ]);
});

test('large gifts stand in the order of their states and are paid, then claimed', async () => {
  const { list } = module<ActivityLimitTimeGiftView>(Module.limitedGifts);
  // Looks the row up anew each time, because the list is sorted again when a state changes. Gift
  // 330503 is tapped in row 2, stands in row 0 once it is paid and in row 3 once it is claimed.
  const row = (i: number) => list.rowAt(i) as LimitTimeGiftRender;
  game.tap(row(2).btn);
  expect(await game.pay()).toMatchObject({ type: 1, param: 330_503 });
  expect([row(0).data.subId, row(0).btn.label, row(0).lblLimit!.text]).toEqual([
    330_503,
    '领取',
    '限购1/1次',
  ]);
  game.tap(row(0).btn);
  expect([row(3).data.subId, row(3).imgHas!.visible, row(3).lblLimit!.visible]).toEqual([
    330_503,
    true,
    false,
  ]);
});

// ---- offers for newcomers ----

test('offers open day by day, and are paid and claimed', async () => {
  const panel = panelOn<ActivityRechargeGiftView>(Module.activities, 'rookiesBuy');
  const offer = (i = 0) => panel.list.rowAt(i) as ActivityRookieBuyRender;
  // The index counts from 0, so index 2 is day 3.
  expect([panel.listDay.selectedIndex, offer().data.cfg.day]).toEqual([2, 3]);
  // A later day is refused with a message, and both the selected day and the offers below stay as
  // they were.
  game.tap(panel.listDay.rowAt(3)!);
  expect([game.toasts, panel.listDay.selectedIndex, offer().data.cfg.day]).toEqual([
    ['开服第13天可查看'],
    2,
    3,
  ]);
  game.tap(panel.listDay.rowAt(0)!);
  expect([offer().data.cfg.day, offer().grpPrice.visible, offer().fntPrice.text]).toEqual([1, true, '1元']);
  game.tap(offer().btnBuy);
  expect(await game.pay()).toMatchObject({ type: 6, param: 330_610 });
  // The last value checks that the payment redraws the offers without leaving day 1 for the
  // current day.
  expect([offer().btnBuy.label, offer().grpPrice.visible, panel.listDay.selectedIndex]).toEqual([
    '领取',
    false,
    0,
  ]);
  game.tap(offer().btnBuy);
  expect(offer().imgHas.visible).toBe(true);
});

test('an offer of a later day has no price and is refused', () => {
  const panel = panelOn<ActivityRechargeGiftView>(Module.activities, 'rookiesBuy');
  // Puts the offers of a later group straight into the list, because a tap on a closed day is
  // refused before its offers are shown.
  panel.list.setDataArr(panel.activity!.groups[4]!.nodes);
  const offer = panel.list.rowAt(0) as ActivityRookieBuyRender;
  game.tap(offer.btnBuy);
  expect([offer.btnBuy.label, offer.grpPrice.visible, game.toasts, game.orders]).toEqual([
    '未开启',
    false,
    ['未开启'],
    [],
  ]);
});

test('after the login no offers open by themselves: a dot tells of the free gift', () => {
  game.unlock(Module.activities);
  observer.post(MAIN_VIEW_READY);
  // Gives a popup time to appear, so that finding none open means something.
  game.frames(5000);
  expect([ui.isAllPnlClose(), redMgr.getKeyState(ROOKIE_GIFT_RED)]).toEqual([true, true]);
});

test('the dot of the free gift goes when the offers end while their page is open', () => {
  const { btnDay } = ui.popup(ActivityRechargeGiftView, { params: [220] });
  // The dot is recognised by the key on the button, so a missing or empty key counts as no dot.
  const hasDot = (): boolean => !!(btnDay as { RED_KEY?: unknown }).RED_KEY;
  game.frames(2000);
  expect(hasDot()).toBe(true);
  // Stops five seconds before the end. The ten seconds of frames further down then cross it while
  // the page stays open.
  game.skip(activityModel.findVisibleDataByType('rookiesBuy')!.endTime - svrTmModel.serverTime - 5000);
  expect(hasDot()).toBe(true);
  game.frames(10_000);
  // The button is still on the stage, so the dot vanished by itself and not because the page was
  // closed.
  expect([!!btnDay.stage, hasDot()]).toEqual([true, false]);
});

test('the free gift is there once a day, also among the hot gifts', () => {
  const panel = ui.popup(ActivityRechargeGiftView, { params: [220] });
  expect(panel.img_ylq.visible).toBe(false);
  game.tap(panel.btnDay);
  // The second tap sends nothing and only brings the message, hence the single request below.
  game.tap(panel.btnDay);
  expect([game.sent, game.toasts, panel.img_ylq.visible]).toEqual([
    [['c_4202', 3306, 3, 0]],
    ['今日免费礼包已领取，明天再来吧'],
    true,
  ]);
  expect(ui.getViewByName('RewardTipsView')?.stage).toBeTruthy();
  panel.close();
  // Opened without params, the page must show the same gift as taken.
  expect(ui.popup(ActivityRechargeGiftView).img_ylq.visible).toBe(true);
  game.skip(DAY);
  expect(ui.popup(ActivityRechargeGiftView).img_ylq.visible).toBe(false);
});

// ---- points for purchases ----

test('packs bring points, and these open gifts on the bar', async () => {
  stock(game.player, '1:1000');
  const panel = panelOn<ActivityIntegralRebateView>(Module.bargains, 'PointReward');
  const button = (i: number) => (panel.lstRwd.rowAt(i) as unknown as { btnBuy: Component }).btnBuy;
  const mark = (i: number) => panel.grpItem.children[i] as ActivityIntegraItemRender;
  // Brings row 5 into view before its button is looked up. Its pack needs 500 points, so the tap
  // yields a message and no order.
  panel.lstRwd.scrollToIndex(5, 0);
  game.tap(button(5));
  panel.lstRwd.scrollV = 0;
  expect([game.toasts, game.orders]).toEqual([['积分达到500后可购买'], []]);
  game.tap(button(1));
  // The question is declined here, so this tap must leave no request in game.sent. The same pack
  // is bought further down.
  expect(await game.answer(false)).toBe('是否花费100钻石购买该礼包？');
  game.tap(button(3));
  expect(await game.pay()).toMatchObject({ type: 1033, param: 330_704 });
  // The diamonds of the payment are shown below the popup with the pack, not over it.
  const pack = ui.getViewByName('AlertRwdGetView')!;
  const diamonds = ui.getViewByName('RewardTipsView')!;
  // Both positions are turned into global coordinates, since the two views needn't share a parent.
  // The top of the one must not lie above the bottom edge of the other.
  expect(diamonds.localToGlobal(0, 0).y).toBeGreaterThanOrEqual(pack.localToGlobal(0, pack.height).y);
  // The paid pack brought 100 points, which is enough for the first gift on the bar but not for
  // the second.
  expect([panel.lblCeng.text, mark(0).imgTip.visible, mark(1).imgTip.visible]).toEqual(['100', true, false]);
  ui.closeAllPopup();
  game.tap(mark(0));
  // Close the popup with the rewards of the tapped gift.
  ui.closeAllPopup();
  game.tap(button(1));
  await game.answer(true);
  // The gift from the bar was tapped before the pack was bought, so its request comes first. The
  // pack for diamonds then raises the points from 100 to 150.
  expect([game.sent, panel.lblCeng.text, mark(0).imgHas.visible]).toEqual([
    [
      ['c_5805', 3307, 330_707, 2, 0],
      ['c_5805', 3307, 330_702, 2, 0],
    ],
    '150',
    true,
  ]);
});

// The columns are the row's settings, the points, the purchases so far and the expected state: 0
// for not available, 1 for claimable, 2 for taken. The pair 499 and 500 pins down that the
// threshold itself counts as reached.
test.each([
  ['a free pack', {}, 0, 0, 1],
  ['it was taken', {}, 0, 1, 2],
  ['for money', { giftRecharge: 9 }, 0, 0, 0],
  ['a threshold just missed', { point: 500 }, 499, 0, 0],
  ['a threshold reached', { point: 500 }, 500, 0, 1],
])('the state of a row: %s', (_, cfg, point, had, state) => {
  const activity = activityOf<DataIntegralRebate>('PointReward');
  activity.createNodeList([{ id: 1, limit: 2, ...cfg }]);
  // Without purchases the list is sent as null, which also covers the fallback to an empty list.
  activity.takeContent(JSON.stringify({ point, buyInfo: had ? [{ key: 1, value: had }] : null }));
  // New content alone doesn't set a state, so the check has to follow it.
  activity.checkNodes();
  // The taken row has a limit of 2 and one purchase: it is complete although one is still left.
  expect([activity.children[0]!.state, activity.children[0]!.left]).toEqual([state, 2 - had]);
});

test('it is red until it was looked at, and then while something waits', () => {
  const activity = activityOf<DataIntegralRebate>('PointReward');
  // The cost keeps the row from being free and thus from being claimable, so at first only the
  // unopened panel makes the activity red.
  activity.createNodeList([{ id: 1, limit: 1, cost: 5 } as never]);
  const told = vi.fn();
  observer.on(REBATE_POINTS_CHANGED, told, game);
  const before = activity.isRed;
  activity.setRed = false;
  activity.setRed = false;
  // Of the two assignments only the first changes something, so the observer is told once.
  expect([before, activity.isRed, told.mock.calls.length]).toEqual([true, false, 1]);
  // Sets the state directly, without the checker, to test the second reason for the red mark on
  // its own.
  activity.children[0]!.state = 1;
  expect(activity.isRed).toBe(true);
});

// ---- the bag with a choice ----

test('a reward is chosen, the bag is paid, and the next round opens by itself', async () => {
  const bag = ui.popup(SelectGiftBagView);
  const had = countOf(game.player, 1038);
  game.tap(bag.btnBuy);
  expect([game.toasts, game.orders, bag.itemSelect.visible]).toEqual([['请先选择一件自选奖励'], [], false]);
  // A reward that is no longer in the table doesn't count as a choice.
  game.player.send(8906, { round: 1, select: 999, nextTime: 0 });
  game.tap(bag.btnBuy);
  // The second refusal adds one more message and still no order.
  expect([game.toasts.length, game.orders]).toEqual([2, []]);
  // The words below the picture ask for a tap.
  game.tap(bag.lblChoice);
  const choice = game.opened(SelectGiftSelectView)!;
  // The list only has the rewards that can be chosen within the server's first twelve days.
  expect([choice.lstRwd.itemCount, choice.lstRwd.selectedIndex]).toEqual([9, 0]);
  game.tap(choice.lstRwd.rowAt(2)!);
  game.tap(choice.btnUse);
  // The third row has the id 103, which is what the request carries. The popup closes, and the bag
  // behind it shows the choice.
  expect([game.sent, game.opened(SelectGiftSelectView), bag.itemSelect.visible]).toEqual([
    [['c_6712', 103]],
    undefined,
    true,
  ]);
  // The popup finds the saved reward again and selects its row, not the first one.
  expect(ui.popup(SelectGiftSelectView).lstRwd.selectedIndex).toBe(2);
  ui.getViewByName(SelectGiftSelectView)!.close();

  game.tap(bag.btnBuy);
  // The parameter is the round, not the id of the chosen reward.
  expect(await game.pay()).toMatchObject({ type: 1036, param: 1 });
  expect([countOf(game.player, 1038) - had, bag.boxLock.visible, bag.boxOpen.visible]).toEqual([
    5,
    true,
    false,
  ]);
  bag.close();
  // The bag is closed during the skip and opened again ten seconds before the lock ends. The
  // eleven seconds of frames then let the new countdown run out, which has to open the bag without
  // a tap.
  game.skip(12 * HOUR - 10_000);
  const later = ui.popup(SelectGiftBagView);
  expect(later.boxLock.visible).toBe(true);
  game.frames(11_000);
  // The second round has two rewards.
  expect([later.boxOpen.visible, later.item1.visible, later.item2.visible]).toEqual([true, true, false]);
});
