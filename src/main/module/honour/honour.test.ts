/*
 * Plays through the pass and its tasks by way of the panels and popups that a player taps. Small
 * helpers open a panel or find a task or reward in it. The tests then count task progress, tap,
 * move the clock or pay, and compare labels, sent requests, bag counts, toasts and mails. Spies
 * replace jumps, locks and dates where a test has to steer them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf, spend, stock } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { countTask } from '#host/world/tasks';
import { useGame } from '#test/game';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import { ActivityBusinessBuyView } from './ActivityBusinessBuyView.ts';
import { DataActivityHonour, Tier } from './DataActivityHonour.ts';
import { DataActivityHonourTask } from './DataActivityHonourTask.ts';
import type {
  ActivityBusinessRender,
  ActivityBusinessWarOrderView,
  BusinessGridRender,
} from './levelViews.ts';
import type { ActivityBusinessDayView, BusinessDayRender } from './taskViews.ts';

const game = useGame(import.meta.dirname, { closesRewards: true, also: ['festival'] });

/**
 * Links to the activity first and then reads the panel from the hall in the backplane, so each
 * call goes through the same opening as a player's.
 */
function panelOn<P>(type: ActivityKey): P {
  ActivityUtils.linkActivity(Module.monthHonour, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
const tasks = () => panelOn<ActivityBusinessDayView>('HonourTask');
const levels = () => panelOn<ActivityBusinessWarOrderView>('Honour');
/**
 * Searches only the rows that the list has as children at that moment. Call it again after a
 * change, and scroll first to a task further down.
 */
const task = ({ listContent }: ActivityBusinessDayView, title: string): BusinessDayRender =>
  (listContent.children as unknown as BusinessDayRender[]).find(({ lblTitle }) =>
    lblTitle.text.includes(title),
  )!;
const pass = () => activityModel.findVisibleDataByType<DataActivityHonour>('Honour', Module.monthHonour)!;
/**
 * Levels count from 1 and rows from 0. Column 0 is the free one, and the cell is the column's
 * first reward.
 */
const reward = (
  { list }: ActivityBusinessWarOrderView,
  level: number,
  column: 0 | 1 | 2,
): BusinessGridRender =>
  (list.rowAt(level - 1) as unknown as ActivityBusinessRender)[`list${column}`].rowAt(
    0,
  ) as BusinessGridRender;

test('a day task leads to its module, is claimed, and raises the pass, whose reward is claimed once', () => {
  game.unlock();
  // The stub records the jump without making it, so the task panel stays open for the taps that
  // follow.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const panel = tasks();
  const arena = () => task(panel, '竞技场');
  expect([arena().btnGet.label, arena().lblNum.text]).toEqual(['前往', '0/3']);
  game.tap(arena().btnGet);
  expect(jump).toHaveBeenCalledWith(105);
  countTask(game.player, 105, 3);
  expect([arena().btnGet.label, arena().lblNum.text]).toEqual(['领取', '3/3']);
  game.tap(arena().btnGet);
  game.tap(task(panel, '每日登录').btnGet);
  expect([arena().imgGet.visible, pass().exp, pass().level]).toEqual([true, 60, 1]);

  const view = levels();
  // Counted before the tap, so that the difference shows only the 20 that this level brings.
  const before = countOf(game.player, 1003);
  game.tap(reward(view, 1, 0));
  expect([countOf(game.player, 1003) - before, reward(view, 1, 0).imgHas.visible]).toEqual([20, true]);
  // From here on the taps must describe and not claim: one on the claimed reward, one on the
  // locked middle column. That makes two calls for tips, while the requests stay at three, two for
  // tasks and one for the level.
  const tips = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  game.tap(reward(view, 1, 0));
  game.tap(reward(view, 1, 1));
  expect([game.sent.length, tips.mock.calls.length, reward(view, 1, 1).imgLock.visible]).toEqual([
    3,
    2,
    true,
  ]);
});

test('daily tasks begin anew at midnight, the others go on, and a new opening starts on the first tab', () => {
  const panel = tasks();
  countTask(game.player, 105, 3);
  countTask(game.player, 110, 5);
  // The second tab has the task whose count lasts beyond the day: it stays at 5 of 20, while the
  // arena falls from 3 back to 0.
  game.tap(panel.listBtn.rowAt(1)!);
  expect(task(panel, '寻宝').lblNum.text).toBe('5/20');
  game.skip(DAY);
  // The second tab was selected before midnight, yet the panel opened now has to start at index 0.
  const next = tasks();
  expect([next.listBtn.selectedIndex, task(next, '竞技场').lblNum.text]).toEqual([0, '0/3']);
  game.tap(next.listBtn.rowAt(1)!);
  expect(task(next, '寻宝').lblNum.text).toBe('5/20');
});

test("a day's finished tasks that nobody has claimed raise the pass at midnight, and a mail brings the rest", () => {
  countTask(game.player, Module.arena, 3);
  game.skip(DAY);
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '荣耀任务');
  // The points are not attached to the mail. They go straight to the pass as 20, and the mail has
  // only the items.
  expect(mail?.fj).toMatchObject([{ id: 1003, count: 10 }]);
  expect(pass().exp).toBe(20);
});

test('a task without a module says that it is not met', () => {
  const panel = tasks();
  panel.listContent.scrollToIndex(4);
  game.tap(task(panel, '消费').btnGet);
  expect([game.toasts, task(panel, '消费').btnGet.label]).toEqual([['领奖条件不满足'], '未达标']);
});

test('the task of a locked module refuses in its words, and can be claimed all the same', () => {
  const panel = tasks();
  const lock = { text: '60级开启' };
  // Locks the arena alone; for other modules the stub gives null, which stands for no lock.
  vi.spyOn(ModuleOpenUtil, 'lockOf').mockImplementation((id) =>
    id === Module.arena ? (lock as never) : null,
  );
  const jump = vi.spyOn(linkModel, 'doLinkTo');
  // The rows were drawn before the stub was in place, so they are drawn again to take up the lock.
  panel.setData(panel.activity);
  const arena = () => task(panel, '竞技场');
  game.tap(arena().btnGet);
  expect([arena().btnGet.label, game.toasts, jump.mock.calls]).toEqual(['未开启', ['60级开启'], []]);
  countTask(game.player, 105, 3);
  // The label of the lock wins over the one for claiming, but the tap looks at the state first and
  // claims.
  expect(arena().btnGet.label).toBe('未开启');
  game.tap(arena().btnGet);
  expect(arena().imgGet.visible).toBe(true);
});

// Days count from 0 here. On day 3 there are 7 - 3 - 1 = 3 days left; on day 6 there are none, and
// the reward can be had.
test.each([
  [3, '再过3天可领取终日大奖'],
  [6, '大奖可领取'],
])('on day %i the reward of day 7 reads "%s"', (day, text) => {
  const panel = tasks();
  const activity = panel.activity!;
  // The record's day is dayNum less one, hence the added 1.
  vi.spyOn(activity, 'dayNum', 'get').mockReturnValue(day + 1);
  vi.spyOn(activity.topMaxDay!, 'cfg', 'get').mockReturnValue({ id: 1, day: 7, des: '大奖' });
  panel.setData(activity);
  expect(panel.lblDay.text).toBe(text);
});

const offer = (tier: Tier) =>
  ui.popup(ActivityBusinessBuyView, { params: [Module.monthHonour, pass(), tier] });

test('the middle column is bought for items once; short of them the popup stays', () => {
  // Spends all of item 1, so that the price of 980 cannot be met and the tap neither sends a
  // request nor closes the popup.
  spend(game.player, `1:${countOf(game.player, 1)}`);
  const popup = offer(Tier.middle);
  expect([popup.bgView.title, popup.btnBuy.label]).toEqual(['荣耀之路', '980钻石']);
  game.tap(popup.btnBuy);
  expect([game.sent, !!popup.stage]).toEqual([[], true]);
  ui.closeAllPopup();
  stock(game.player, '1:2000');
  game.tap(offer(Tier.middle).btnBuy);
  expect([game.sent, popup.stage, pass().isUnlockMiddle]).toEqual([[['c_5853', 23_010, 1]], null, true]);
  game.tap(offer(Tier.middle).btnBuy);
  // The first variable shows the label of the latest popup, because ui.popup hands out the same
  // view again. Of the 2000 items 980 were paid once, which leaves 1020.
  expect([popup.btnBuy.label, game.sent.length, countOf(game.player, 1)]).toEqual(['已购买', 1, 1020]);
  expect(popup.stage).toBeNull();
});

test('the high column is bought for money, at its exact price, while the festival is played', async () => {
  const popup = offer(Tier.high);
  expect(popup.btnBuy.label).toBe('98元');
  game.tap(popup.btnBuy);
  await game.pay();
  expect(pass().isUnlockHigh).toBe(true);
  // The column is bought by now, so this tap closes the popup without making an order.
  game.tap(offer(Tier.high).btnBuy);
  await game.settle();
  expect([game.orders, game.sent]).toEqual([[], []]);

  // Pretends that the column is not bought. Otherwise the tap would end at that check and never
  // reach the one for the festival's time.
  vi.spyOn(pass(), 'hasTier').mockReturnValue(false);
  pass().activeTime = svrTmModel.serverTime - 1;
  game.tap(offer(Tier.high).btnBuy);
  await game.settle();
  expect([game.orders, game.toasts]).toEqual([[], ['已超时']]);
});

test('a payment that arrives after the festival brings the rewards of the reached levels by mail', async () => {
  countTask(game.player, Module.arena, 3);
  game.tap(task(tasks(), '竞技场').btnGet);
  game.tap(task(tasks(), '每日登录').btnGet);
  game.tap(offer(Tier.high).btnBuy);
  // The order is made while the festival runs, and is paid only after the clock has moved 20 days
  // on.
  await game.settle();
  const { level } = pass();
  game.skip(20 * DAY);
  await game.pay();
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '荣耀等级');
  expect({ level, rewards: mail?.fj }).toMatchObject({
    level: 1,
    rewards: [
      { id: 1009, count: 5 },
      { id: 1, count: 50 },
    ],
  });
});

test('on the day that is only for claims, an open task says that it is over, and leads nowhere', () => {
  game.unlock();
  const jump = vi.spyOn(linkModel, 'doLinkTo');
  const panel = tasks();
  // Ends the playing time just before the present while the panel is still open; the rows show it
  // once the data is set again.
  panel.activity!.activeTime = svrTmModel.serverTime - 1;
  panel.setData(panel.activity);
  const { btnGet } = task(panel, '竞技场');
  game.tap(btnGet);
  expect([btnGet.label, game.toasts, jump.mock.calls]).toEqual(['已结束', ['已超时'], []]);
});

test('finished tasks that nobody has claimed come by mail at the end, and still raise the pass', () => {
  countTask(game.player, Module.treasureHunt, 20);
  game.skip(20 * DAY);
  // Keyed by title, so the order of the mails does not matter. Of two mails with the same title,
  // the later one in the array would remain.
  const mailed = Object.fromEntries(mailModel.getMailArr()!.map(({ title, fj }) => [title, fj]));
  // The points of the unclaimed task still reach level 1. Its free reward, 20 of item 1003,
  // therefore comes in a mail of its own.
  expect(mailed).toMatchObject({
    荣耀任务: [
      { id: 1009, count: 5 },
      { id: 1, count: 300 },
      { id: 1103, count: 3 },
    ],
    荣耀等级: [{ id: 1003, count: 20 }],
  });
});

test('the popup adds up the rewards of all levels and leaves the table as it is', () => {
  // The first row has the prices and must stay out of the sum. Item 1003 is on both levels, which
  // makes 100 + 50 = 150.
  const rows = [
    { id: 1, costDiamond2: '1:5' },
    { id: 2, level: 1, reward2: [{ key: 1003, value: 100 }] },
    {
      id: 3,
      level: 2,
      reward2: [
        { key: 1006, value: 1 },
        { key: 1003, value: 50 },
      ],
    },
  ];
  const one = new DataActivityHonour(1);
  one.createNodeList(rows as never);
  // Done twice because a sum that wrote into the table's own pairs would come out higher the
  // second time.
  for (let i = 0; i < 2; i++) {
    // The title follows the module number, while the list comes from the pass that is handed over.
    const popup = ui.popup(ActivityBusinessBuyView, { params: [232, one, Tier.middle] });
    expect([
      popup.bgView.title,
      popup.lstItem.children.map((cell) => (cell as GridTipsItemView).data),
    ]).toMatchObject([
      '春日荣耀',
      [
        { key: 1003, value: 150 },
        { key: 1006, value: 1 },
      ],
    ]);
    popup.close();
  }
});

// Neither record is given any nodes, so the getters have to cope with having no children.
test('an empty set has no tabs, no level and no last day', () => {
  const none = new DataActivityHonourTask(1);
  expect([none.getTaskBtn, none.topMaxDay, none.getDataBySelect(1)]).toEqual([[], undefined, []]);
  expect(new DataActivityHonour(2).level).toBe(0);
});
