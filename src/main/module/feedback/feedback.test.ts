/*
 * Tests the recharge feedback and its shops through the game itself: a simulated server delivers
 * recharges and messages, the tests tap buttons in the opened views, and then compare texts, sent
 * requests and the bag. The first part covers the feedback module with its tiers, request times
 * and shop; the last part covers the same rows inside activities. Most values come from the game's
 * tables, while the order of tiers is tested with a small table made for it.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf, spend, stock } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { DAY, HOUR } from '#host/world/clock';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { ClientLog, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { CLIENT_READY, CONDITIONS_CHANGED, STATE_AGAIN } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import type { ActivityFeedbackShopRender } from './ActivityFeedbackShopRender.ts';
import type { ActivityNewFeedbackRender, ActivityReFeedbackRender } from './ActivityReFeedbackRender.ts';
import { feedbackModel } from './FeedbackModel.ts';
import {
  type ActivityFeedbackShopView,
  ActivityFeedbackView,
  type ActivityNewFeedbackShopView,
  type ActivityNewFeedbackView,
  type ActivityRechargeFeedbackView,
  shownTiers,
} from './feedbackViews.ts';
import { FeedbackRed } from './tables.ts';

const game = useGame(import.meta.dirname, { closesRewards: true });

/**
 * The cast is not checked, so the caller has to name the row class that the list really uses.
 */
const row = <R>(list: { rowAt(i: number): unknown }, i: number): R => list.rowAt(i) as R;
/**
 * Goes to the module by its link, as a player would, and returns the first page on the view's
 * stack.
 */
function pageOf<P>(moduleId: number): P {
  linkModel.doLinkTo(moduleId);
  return ui.getViewByName(ActivityFeedbackView)!.stackView.getChildAt(0) as P;
}
/** The store's goods: 2 costs 30 yuan. */
const recharge30 = () => deliver(game.player, { goodsId: 2, type: 0, param: 0 });

/** The server tells this; all else is empty and resets in a month. */
function tell(info: Partial<Msg<10600>>): void {
  const later = svrTmModel.serverTime + 30 * DAY;
  game.player.send(10_600, {
    dailyRecList: [],
    weekRecList: [],
    monthList: [],
    dailyRecharge: 0,
    weekRecharge: 0,
    monthRecharge: 0,
    dailyResetTime: later,
    weekResetTime: later,
    monthResetTime: later,
    ...info,
  });
}

test('a recharge reaches tiers, which are claimed, stamped and come anew the next day', () => {
  const { lstItem } = pageOf<ActivityRechargeFeedbackView>(Module.feedback);
  // A function rather than a constant, because the list is sorted anew after a claim and another
  // row may then be first.
  const first = () => row<ActivityReFeedbackRender>(lstItem, 0);
  expect([first().lblTitle.text, first().boxLink.visible]).toEqual(['每日累计充值6元', true]);
  recharge30();
  // 30 yuan are more than the 6 required, so the link gives way to the claim button.
  expect([first().btnRwd.visible, first().lblValue.text]).toEqual([true, '(30/6)']);
  game.frames(300);
  expect(redMgr.getKeyState(FeedbackRed.all)).toBe(true);
  game.tap(first().btnRwd);
  // The request carries the tier's id, 1, and the claim brings 10 of item 58, the coins that the
  // feedback shop takes.
  expect([game.sent.at(-1), countOf(game.player, 58)]).toEqual([['c_10601', 1], 10]);
  // A claimed tier moves to the end of the list, so the stamp is looked for in the last row.
  const last = row<ActivityReFeedbackRender>(lstItem, lstItem.itemCount - 1);
  expect([last.data, last.imgGeted.visible, last.btnRwd.visible]).toMatchObject([{ id: 1 }, true, false]);
  game.skip(DAY);
  feedbackModel.askInfo();
  // The new day has cleared the claim and the day's sum, so the tier offers the link to recharge
  // again.
  expect(first().boxLink.visible).toBe(true);
});

test('what a late player has reached before comes by mail at the end of the day, also if he pays nothing', () => {
  // No recharge is made in this test; what the mail makes up for was reached before this login.
  game.login('late');
  feedbackModel.askInfo();
  game.skip(DAY);
  expect(mailModel.getMailArr()!.map(({ title }) => title)).toContain('充值回馈');
});

/**
 * Replaces the tier table with short rows. A missing preposeId becomes 0, which means that no
 * other tier has to come first; texts and rewards stay empty since the order doesn't depend on
 * them.
 */
const tiersOf = (
  rows: readonly (readonly [id: number, refreshDay: number, value: number, preposeId?: number])[],
) =>
  withTable(
    'rechargeFeedback',
    rows.map(([id, refreshDay, value, preposeId = 0]) => ({
      id,
      refreshDay,
      value,
      preposeId,
      des: '',
      reward: '',
    })),
  );

// Each case gives the rows of the table and the ids expected in the list. The server's state is
// the same for all: 10 recharged in every period, and tier 1 claimed. So a value of 5 or 10 can be
// claimed, while 50 or 900 can't. Tier 7 stays hidden behind tier 3, which needs 50, but shows
// behind tier 8, which needs exactly 10. Behind the absent tier 99 it never shows, although its
// own value is reached.
test.each([
  [
    'claimed tiers come last',
    [
      [1, 1, 5],
      [2, 30, 900],
    ],
    [2, 1],
  ],
  [
    'those to claim come before days',
    [
      [3, 1, 50],
      [4, 7, 5],
    ],
    [4, 3],
  ],
  [
    'equal ones keep their order',
    [
      [6, 7, 500],
      [5, 7, 400],
    ],
    [6, 5],
  ],
  [
    'a tier waits for the one before it',
    [
      [3, 1, 50],
      [7, 1, 60, 3],
    ],
    [3],
  ],
  [
    'and shows once that can be claimed',
    [
      [8, 1, 10],
      [7, 1, 60, 8],
    ],
    [8, 7],
  ],
  ['or never, without such a tier', [[7, 1, 5, 99]], []],
] as const)('%s: %j', (_, rows, order) => {
  // The table has to be in place before the list is worked out from it.
  tiersOf(rows);
  tell({ dailyRecList: [1], dailyRecharge: 10, weekRecharge: 10, monthRecharge: 10 });
  expect(shownTiers().map(({ id }) => id)).toEqual(order);
});

test('the states are asked for when their modules open, after the first reset and after a lost connection', () => {
  // The model starts to listen for changed conditions only after CLIENT_READY, so the order of
  // these two events matters.
  observer.post(CLIENT_READY);
  observer.post(CONDITIONS_CHANGED);
  game.frames(1100);
  // Taking the entries out of the record lets the next check see new requests alone. They are
  // sorted because their order is of no importance.
  expect(game.sent.splice(0).sort()).toEqual([['c_10604'], ['c_10605']]);
  observer.post(CONDITIONS_CHANGED);
  game.frames(1100);
  // Both states are there by now, so a further change of conditions asks for nothing.
  expect(game.sent).toEqual([]);
  // The daily reset is the earliest, so the request is due after 2000 + 1500 = 3500 ms. Nothing
  // has been sent after 3400, and one request after 3600; the weekly reset in an hour plays no
  // part.
  tell({ dailyResetTime: svrTmModel.serverTime + 2000, weekResetTime: svrTmModel.serverTime + HOUR });
  game.frames(3400);
  expect(game.sent).toEqual([]);
  game.frames(200);
  expect(game.sent.splice(0)).toEqual([['c_10604']]);
  observer.post(STATE_AGAIN);
  // After a new connection both states are asked for at once, without the delay used at the
  // opening of a module.
  expect(game.sent).toEqual([['c_10604'], ['c_10605']]);
});

test('goods for coins and many diamonds are asked about, and sold up to their limit', async () => {
  stock(game.player, '58:5000,1:10000');
  const view = pageOf<ActivityFeedbackShopView>(Module.feedbackShop);
  const goods = (i: number) => row<ActivityFeedbackShopRender>(view.lstShop, i);
  expect([view.lblFeedback.text, goods(0).imgLongLimit.visible, goods(1).fntDiscount.text]).toEqual([
    '5000',
    true,
    '8',
  ]);
  // The price includes exactly 1000 diamonds, the least that leads to a question. After the
  // purchase 5000 - 2000 = 3000 coins are left, and the limit is used up, so the button
  // disappears.
  game.tap(goods(0).btnBuy);
  expect(await game.answer(true)).toMatch(/^是否花费2000回馈币和1000钻石购买/);
  expect([goods(0).boxLimit.visible, goods(0).btnBuy.visible, view.lblFeedback.text]).toEqual([
    true,
    false,
    '3000',
  ]);
  // 200 diamonds don't matter.
  game.tap(goods(1).btnBuy);
  expect([game.sent.at(-1), goods(1).lblLimit.text]).toEqual([['c_10603', 2], '限购:4/5']);
  // At most 200 of the 3000 coins remain, too few for another purchase. The count of requests
  // therefore stays at two, one for each article bought.
  spend(game.player, '58:2800');
  game.tap(goods(1).btnBuy);
  expect(game.sent.filter(([id]) => id === 'c_10603')).toHaveLength(2);
});

test('channels with percentages read "80%" on the badge, without the word for tenths', () => {
  // The channel is read from the platform object, and 23 is one of the channels with percentages.
  vi.stubGlobal('plt', { platform: { call: (name: string) => (name === 'pid' ? 23 : undefined) } });
  const { fntDiscount, imgTenths } = row<ActivityFeedbackShopRender>(
    pageOf<ActivityFeedbackShopView>(Module.feedbackShop).lstShop,
    1,
  );
  // The same article shows "8" in the test before; here the figure is multiplied by 10.
  expect([fntDiscount.text, imgTenths.visible]).toEqual(['80%', false]);
});

test('goods that the server lists twice are reported, and still sold', () => {
  // The spy also keeps the report from being really sent.
  const report = vi.spyOn(ClientLog, 'sendError').mockReturnValue();
  const twice = [1, 2, 1].map((id) => ({ id, count: 0 }));
  game.player.send(10_602, { shopInfo: twice, weekResetTime: 0 });
  // Only the third entry repeats an id, which makes one report, and all three entries stay in the
  // stored list.
  expect(report).toHaveBeenCalledTimes(1);
  expect(feedbackModel.feedbackShop!.shopInfo).toHaveLength(3);
});

/**
 * Opens the hall at the activity of the given kind and returns its panel. The caller names the
 * panel's type, which isn't checked.
 */
function panelOn<P>(type: 'RechargeGift' | 'LimitShop'): P {
  ActivityUtils.linkActivity(Module.bargains, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}

test('an activity counts the recharge of the day and of all its days', () => {
  // This recharge falls on the first day. On the second day it no longer counts for the daily
  // tiers, but still for the tier of 98 yuan.
  recharge30();
  game.skip(DAY);
  deliver(game.player, { goodsId: 4, type: 0, param: 0 });
  const { lstItem } = panelOn<ActivityNewFeedbackView>('RechargeGift');
  const rows = () => [0, 1, 2, 3].map((i) => row<ActivityNewFeedbackRender>(lstItem, i));
  // Worked out anew at each call, since a claim changes which rows have a visible button.
  const claimable = () => rows().filter(({ btnRwd }) => btnRwd.visible);
  expect(claimable().map(({ lblTitle }) => lblTitle.text)).toEqual([
    '今日累计充值6元',
    '今日累计充值30元',
    '活动累计充值98元',
  ]);
  // The tier for all days is claimed first, then the daily one of 6 yuan. The daily tier of 30
  // yuan is left, hence the remaining 1.
  game.tap(claimable()[2]!.btnRwd);
  game.tap(claimable()[0]!.btnRwd);
  expect([game.sent.slice(-2), claimable().length]).toEqual([
    [
      ['c_5805', 2901, 290_103, 1, 0],
      ['c_5805', 2901, 290_101, 1, 0],
    ],
    1,
  ]);
  // A new day opens the daily tiers again with nothing recharged. The claim for the whole activity
  // lasts, so the third state stays at 2.
  game.skip(DAY);
  expect(
    panelOn<ActivityNewFeedbackView>('RechargeGift').activity!.children.map(({ state }) => state),
  ).toEqual([0, 0, 2, 0]);
});

test('the shop of an activity sells its rows', () => {
  // The coins are just enough for one purchase, which leaves 0 coins and 4 of 5 articles.
  stock(game.player, '58:200');
  const { lstShop } = panelOn<ActivityNewFeedbackShopView>('LimitShop');
  const goods = () => row<ActivityFeedbackShopRender>(lstShop, 1);
  game.tap(goods().btnBuy);
  expect([countOf(game.player, 58), goods().lblLimit.text]).toEqual([0, '限购:4/5']);
});
