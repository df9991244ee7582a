/*
 * Plays through the investment and level reward panels in a simulated game. A test opens a panel
 * by its activity type, taps buttons, settles payments, and then compares labels, stamps, orders
 * and the player's holdings. Some tests replace the activity's rows with a few of their own to
 * reach cases such as a missing bonus or a single step. The rest rely on the game's own tables for
 * prices and levels.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf } from '#host/server/bag';
import { setLevel } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { AppConfig, RechargeType } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import type {
  ActivityDayInvestRender,
  ActivityInvestGiftView,
  ActivityLevelInvestRender,
} from './ActivityInvestGiftView.ts';
import {
  type ActivityLevelInvest1Render,
  ActivityLevelInvestBuyView,
  type ActivityLevelInvestPassRender,
  type ActivityLevelInvestView,
} from './ActivityLevelInvestView.ts';
import type { ActivityLevelRender, ActivityPlayerLvlView } from './ActivityPlayerLvlView.ts';

const game = useGame(import.meta.dirname);

/**
 * Opens the panel by the same link that leads to the activity in the game, then takes it from the
 * open hall. The cast is unchecked, so P has to be the panel that belongs to the type.
 */
function panelOn<P>(type: ActivityKey): P {
  ActivityUtils.linkActivity(Module.openingContests, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
const row = <R>(list: { rowAt(i: number): unknown }, i: number): R => list.rowAt(i) as R;
/**
 * The tests compare this count before and after a claim, so what the player owned at the start
 * doesn't matter.
 */
const rewarded = () => countOf(game.player, 1);

test('the fund is bought once, brings its bonus, and pays by level', async () => {
  setLevel(game.player, 50);
  const panel = panelOn<ActivityInvestGiftView>('growFund');
  // Looks the row up again at each use, so that the assertions don't depend on a renderer kept
  // from before a redraw.
  const first = () => row<ActivityLevelInvestRender>(panel.list, 0);
  expect([panel.fntPrice.text, panel.lblExtraValue.text, first().btn.label]).toEqual([
    '98元',
    '980',
    '未达标',
  ]);
  expect(panel.lblTime.text).toMatch(/^剩余时间：9天/);
  game.tap(panel.btnBuy);
  expect(await game.pay()).toMatchObject({ type: 5, param: 2911 });
  expect([panel.btnBuy.label, panel.grpPrice.visible, panel.grpTime.visible]).toEqual([
    '已购买',
    false,
    false,
  ]);
  // The fund is bought by now, so buyInvestment returns before it creates an order.
  game.tap(panel.btnBuy);
  await game.settle();
  expect(game.orders).toEqual([]);

  const before = rewarded();
  game.tap(first().btn);
  expect([rewarded() - before, first().lblLimit.text]).toEqual([600, '35级']);
  const states = activityModel.getDataByType('growFund')!.children.map(({ state }) => state);
  // At level 50 the first step is claimed (2), three more can be claimed (1), and three are still
  // out of reach (0).
  expect(states).toEqual([2, 1, 1, 1, 0, 0, 0, 2]);
});

test('the plan pays day by day', async () => {
  const panel = panelOn<ActivityInvestGiftView>('investPlan');
  const labels = () => [0, 1].map((i) => row<ActivityDayInvestRender>(panel.list, i).btn.label);
  game.tap(panel.btnBuy);
  await game.pay();
  expect(labels()).toEqual(['领取', '未达标']);
  game.skip(DAY);
  // The panel is opened again after the skipped day, and its second row must have become
  // claimable.
  const next = panelOn<ActivityInvestGiftView>('investPlan');
  expect(row<ActivityDayInvestRender>(next.list, 1).btn.label).toBe('领取');
});

test('an offer that has ended is not paid for, although the activity goes on', async () => {
  // The first test sees nine days and some hours left at the start, so eleven days later the offer
  // is over while the activity can still be opened. The price stays visible because it depends on
  // the purchase, not on the time.
  game.skip(11 * DAY);
  const panel = panelOn<ActivityInvestGiftView>('growFund');
  expect([panel.grpTime.visible, panel.grpPrice.visible]).toEqual([false, true]);
  game.tap(panel.btnBuy);
  await game.settle();
  expect([game.toasts, game.orders]).toEqual([['活动已结束'], []]);
});

test('a fund without a bonus or a price shows neither, and sells nothing', async () => {
  const panel = panelOn<ActivityInvestGiftView>('growFund');
  const activity = activityModel.getDataByType('growFund')!;
  // One step without an order id and no bonus row. The first row exists, so the price is drawn and
  // falls back to '0', while buyInvestment stops at order id 0.
  activity.createNodeList([{ id: 1, type: 0, reward: '1:5' }]);
  panel.setData(activity);
  expect([
    panel.grpExtra.visible,
    panel.grpMail.visible,
    panel.lblExtraValue.text,
    panel.fntPrice.text,
  ]).toEqual([false, false, '', '0']);
  game.tap(panel.btnBuy);
  await game.settle();
  expect(game.orders).toEqual([]);
});

test('builds with cash prices write them on the button, or in their own place', () => {
  // Both spies must be in place before a panel opens, because the price is laid out while the
  // panel is drawn.
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(true);
  vi.spyOn(AppConfig, 'currencyType', 'get').mockReturnValue('USD');
  const fund = panelOn<ActivityInvestGiftView>('growFund');
  expect([
    fund.fntPricehw.visible,
    fund.fntExtrahw.visible,
    fund.grpPrice.visible,
    fund.grpExtra.visible,
  ]).toEqual([true, true, false, false]);
  expect([fund.fntPricehw.text, fund.btnBuy.label]).toEqual([expect.stringMatching(/^\$/), '']);
  const ladder = panelOn<ActivityLevelInvestView>('levelInvest');
  expect([ladder.btnBuy.label, ladder.grpPrice.visible]).toEqual([expect.stringMatching(/^\$/), false]);
});

test('first the free track, then the paid one, and a row with both gets its stamp', async () => {
  const panel = panelOn<ActivityLevelInvestView>('levelInvest');
  const first = () => row<ActivityLevelInvest1Render>(panel.list, 0);
  const before = rewarded();
  game.tap(first().btn);
  // The free reward is stamped as claimed, but it contains none of the counted item, hence the
  // difference of 0.
  expect([first().btn.label, first().imgCHas.visible, rewarded() - before]).toEqual(['继续领取', true, 0]);
  game.tap(first().btn);
  const popup = ui.getViewByName(ActivityLevelInvestBuyView)!;
  expect([popup.lstItem.itemCount, popup.txtTips.text]).toEqual([4, '购买后，达到等级共可领取5500钻石']);
  game.tap(popup.btnBuy);
  expect([await game.pay(), popup.stage]).toMatchObject([{ type: 5, param: 2913 }, null]);
  expect(first().btn.label).toBe('领取');
  game.tap(first().btn);
  // With both tracks claimed, the stamp of the free one gives way to that of the row, and the
  // button is gone.
  expect([first().imgHas.visible, first().imgCHas.visible, first().btn.visible]).toEqual([
    true,
    false,
    false,
  ]);

  // Adding the rewards up has not changed the rows of the table.
  game.tap(panel.btnBuy);
  expect(popup.txtTips.text).toContain('5500');
  game.tap(popup.btnBuy);
  await game.settle();
  // The popup is the same instance as before. It stays on the stage this time, since no payment
  // starts for a track that is already bought.
  expect([game.orders, !!popup.stage]).toEqual([[], true]);
});

// The columns are the goals, the level, the index of the piece, its height, and the heights of its
// three bars. Level 60 is halfway from 50 to 70, so bars of 30 and 120 become 15 and 60. Level 70
// fills the piece that ends at 70, with 38 for the first bar, and leaves the next one empty. The
// single step is measured from 0, so 25 of 50 is half.
test.each([
  [[50, 70], 60, 1, 140, [15, 60, 60]],
  [[50, 70, 90], 60, 1, 119, [15, 60, 60]],
  [[50, 70, 90], 70, 1, 119, [38, 120, 120]],
  [[50, 70, 90], 70, 2, 140, [0, 0, 0]],
  [[50], 25, 0, 30, [15, 60, 60]],
])(
  'of the levels %j at level %i the piece %i is %i high and filled to %j',
  (levels, level, index, height, bars) => {
    const panel = panelOn<ActivityLevelInvestView>('levelInvest');
    userModel.level = level;
    const activity = activityModel.getDataByType('levelInvest')!;
    activity.createNodeList(levels.map((goal, i) => ({ id: i + 1, type: 0, condition: `LEVEL:${goal}` })));
    panel.lstPass.setDataArr(activity.children);
    const piece = row<ActivityLevelInvestPassRender>(panel.lstPass, index);
    expect([
      piece.height,
      [piece.rectMask0, piece.rectMask1, piece.rectMask2].map((bar) => bar.height),
    ]).toEqual([height, bars]);
  },
);

test('the ladder opens on the first level to claim', () => {
  const activity = activityModel.getDataByType('levelInvest')!;
  userModel.level = 260;
  // Marks both tracks of the first five steps as claimed, the free one under the negative id. The
  // sixth step, index 5, is then the first to claim, and the lists move by 116 * (5 - 4).
  const claimed = Object.fromEntries(
    activity.children.slice(0, 5).flatMap(({ subId }) => [
      [subId, 2],
      [-subId, 2],
    ]),
  );
  game.player.send(5802, { promotions: [{ id: activity.id, content: JSON.stringify({ states: claimed }) }] });
  const { list, lstPass } = panelOn<ActivityLevelInvestView>('levelInvest');
  // The panel scrolls with a delay, so frames have to pass before the position can be checked.
  game.frames(200);
  expect([list.scrollV, lstPass.scrollV]).toEqual([116, 116]);
});

test('each level has a gift', () => {
  setLevel(game.player, 40);
  const panel = panelOn<ActivityPlayerLvlView>('levelReward');
  const open = () =>
    activityModel.getDataByType('levelReward')!.children.filter(({ state }) => state === 1).length;
  expect([open(), row<ActivityLevelRender>(panel.list, 0).lblTitle.text]).toEqual([4, '20级']);
  game.tap(row<ActivityLevelRender>(panel.list, 0).btn);
  // The claimed gift has left the first place, so row 0 now shows the next level. Reaching level
  // 50 then opens one more gift, which brings the count back to four.
  expect([open(), row<ActivityLevelRender>(panel.list, 0).lblTitle.text]).toEqual([3, '30级']);
  setLevel(game.player, 50);
  expect(open()).toBe(4);
});
