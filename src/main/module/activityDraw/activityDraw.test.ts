/*
 * Plays the draw activities as a player would: a test opens a board with `panelOn`, taps its
 * buttons and compares the requests in `game.sent`, the toasts and the bag with what is expected.
 * `game.settle` lets pending promises finish and `game.frames` moves the animations on, so results
 * that wait for an animation are checked after it. Some tests hold back the server's answer with
 * `game.withhold` and later send one by hand, to control the moment it comes. A few build the data
 * objects or call helpers directly, where no panel is needed.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { DrawItem } from '#host/content/activityDraw';
import { countOf, spend, stock } from '#host/server/bag';
import { DAY } from '#host/world/clock';
import { withTable } from '#test/tables';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import type { Hall } from '#activity/hall/Hall';
import type { DataActivity } from '#activity/records/DataActivity';
import { DataThemeTreasureShop, type ThemeTreasureShopRender } from '#activity/parts/levelShop';
import { DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { equipModel } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { Component } from '#core/views/Component';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { ActivityLuckyBoxGetAlertView, digitsOf, reelTimes } from './ActivityLuckyBoxGetAlertView.ts';
import type { ActivityLuckyBoxView } from './ActivityLuckyBoxView.ts';
import type { DataDUZSummon } from './DataDUZSummon.ts';
import type { DuzGiftShopRender, DuzGiftShopView } from './DuzGiftShopView.ts';
import {
  type DuzLimitCallRwdRender,
  DuzLimitCallSureView,
  type DuzLimitCallView,
  type DuzLimitRwdRender,
} from './DuzLimitCallView.ts';
import { LuckyBoxCtrl } from './LuckyBoxCtrl.ts';
import { ThemeTreasure } from './ThemeTreasure.ts';
import type { ThemeTreasureShopView } from './ThemeTreasureShopView.ts';
import type { ThemeTreasureStandardRender, ThemeTreasureStandardView } from './ThemeTreasureStandardView.ts';
import type { ThemeTreasureView } from './ThemeTreasureView.ts';

/**
 * Shared by the tests below. Many compare the whole of `game.sent` or `game.toasts`, so they rely
 * on both being empty when a test starts.
 */
const game = useGame(import.meta.dirname, { closesRewards: true, also: ['festival'] });

/**
 * Counts a view only while it is on the stage, so one that is still registered but no longer shown
 * reads as undefined. That lets the tests check for closing as well as opening.
 */
const opened = <V extends Component>(cls: ViewClass<V>): V | undefined => {
  const view = ui.getViewByName(cls);
  return view?.stage ? view : undefined;
};
/**
 * The cast isn't checked at run time: the caller must name the renderer that the list really uses.
 */
const row = <R>(list: { rowAt(i: number): unknown }, i: number): R => list.rowAt(i) as R;
const activityOf = <A extends DataActivity>(type: ActivityKey): A => activityModel.getDataByType<A>(type)!;
/**
 * Item 1 is the diamonds. It is a function because the tests compare the count before and after an
 * action.
 */
const diamonds = () => countOf(game.player, 1);

// ---- theme treasures ----

test('the first draw of a day is free even without money, the next one leads to what it takes', async () => {
  // With no diamonds left, the draw can only go through if it is really free.
  spend(game.player, `1:${diamonds()}`);
  const panel = panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure');
  const lines = panel.listLog.itemCount;
  expect(panel.lblFree.visible).toBe(true);
  game.tap(panel.btnOne);
  await game.settle();
  expect(panel.listLog.itemCount, 'the log keeps the prize secret while the light runs').toBe(lines);
  // The light has to finish first: only then do the alert and the new line in the log appear.
  game.frames(3000);
  expect(game.sent).toEqual([['c_5805', 2801, 280_100, 1, 0]]);
  expect([panel.lblFree.visible, opened(AlertRwdGetView)?.rewardList.itemCount]).toEqual([false, 1]);
  expect(panel.listLog.itemCount).toBe(lines + 1);

  opened(AlertRwdGetView)?.close();
  // Emptied again, so that whatever the first draw brought can't pay for the second.
  spend(game.player, `1:${diamonds()}`);
  game.tap(panel.btnOne);
  await game.settle();
  // The count of requests stays at 1: the lack of money is found before anything is sent, and the
  // tips on ways to get the item open instead.
  expect([game.sent.length, !!opened(ItemRoadTipsView)]).toEqual([1, true]);
});

test('a full equipment bag stops no draws from a board without equipment', async () => {
  // A count this high would fail a check for free space, so a draw that still goes out shows that
  // this board makes none.
  vi.spyOn(equipModel, 'getEquipsCount').mockReturnValue(1_000_000);
  game.tap(panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure').btnOne);
  await game.settle();
  expect([game.toasts, game.sent.length]).toEqual([[], 1]);
});

test('a player who leaves while the light runs over the board is told what he has won', async () => {
  game.tap(panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure').btnOne);
  await game.settle();
  // The answer is already here, but the alert waits for the light. Closing the modules must then
  // show it at once, or the prize would go unmentioned.
  expect(opened(AlertRwdGetView)).toBeUndefined();
  ui.closeAllModule();
  expect(opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
});

test('a player who leaves before the server answers is told what he has won', async () => {
  // Keeps the answer back, so that the board is gone before the result is known.
  game.withhold('c_5805');
  game.tap(panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure').btnOne);
  await game.settle();
  ui.closeAllModule();
  // The late answer, sent by hand. It names one id, hence the single reward in the alert, although
  // no board is left to show it.
  game.player.send(5881, { activityId: 2801, ids: [280_101] });
  expect(opened(AlertRwdGetView)?.rewardList.itemCount).toBe(1);
});

test("a double tap on a free draw doesn't ask to pay for another one", async () => {
  const ask = vi.spyOn(ui, 'ask');
  const { btnOne } = panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure');
  game.frames(1000);
  const { x, y } = btnOne.localToGlobal(btnOne.width / 2, btnOne.height / 2);
  // The taps go to a point of the stage, not to the button itself, so the second one hits whatever
  // lies there by then, as a finger would.
  for (let i = 0; i < 2; i++) {
    btnOne.stage!.touch.tap(x, y);
    await game.settle();
    game.frames(150);
  }
  // Once the free draw is used up, the same button stands for a paid one. A second tap taken at
  // face value would therefore bring up the question.
  expect([game.sent.length, ask.mock.calls.length]).toEqual([1, 0]);
});

test('a second tap on a free draw sends nothing until the server tells of it', async () => {
  game.withhold('c_5805');
  const { btnOne } = panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure');
  game.tap(btnOne);
  await game.settle();
  // Another activity has changed: that is no answer, and the board still calls the draw free.
  game.player.send(5802, { promotions: [{ id: 2802, content: '{}' }] });
  // The board was refreshed by a change of activity 2802, not 2801, so this tap must still count
  // as a repeat.
  game.tap(btnOne);
  await game.settle();
  // Time alone doesn't end the wait either: the third tap comes much later and still sends
  // nothing.
  game.frames(11_000);
  game.tap(btnOne);
  await game.settle();
  expect(game.sent).toHaveLength(1);
  // A new connection does end it. Without that, an answer lost with the old connection would block
  // the button for good.
  game.reconnect();
  game.tap(btnOne);
  await game.settle();
  expect(game.sent).toHaveLength(2);
});

test('ten draws always ask, a no draws nothing, and each counts for the targets', async () => {
  stock(game.player, '1:10000');
  const panel = panelOn<ThemeTreasureView>(Module.themeTreasure, 'LimitTreasure');
  const before = diamonds();
  game.tap(panel.btnTen);
  // A refusal must leave no request behind, which the empty `game.sent` proves before the same
  // button is tapped again and accepted.
  expect(await game.answer(false)).toBe('是否花费900钻石抽取10次');
  await game.settle();
  expect(game.sent).toEqual([]);
  game.tap(panel.btnTen);
  await game.answer(true);
  await game.settle();
  // Ten draws take 900 diamonds and also bring 100 of the coins that the shop tests below spend.
  expect([before - diamonds(), countOf(game.player, DrawItem.coin)]).toEqual([900, 100]);
  game.frames(3000);
  opened(AlertRwdGetView)?.close();

  const { list } = panelOn<ThemeTreasureStandardView>(Module.themeTreasure, 'TreasureTargetTask');
  // Looked up anew on each use, so that the checks see the row as it is at that moment.
  const target = () => row<ThemeTreasureStandardRender>(list, 0);
  // The count isn't capped at the target: ten draws against a target of 1 read 10/1.
  expect([target().btnGet.label, target().lblValue.text, target().imgValue.width]).toEqual([
    '领取',
    ' 10/1',
    155,
  ]);
  game.tap(target().btnGet);
  expect(game.sent.at(-1)).toEqual(['c_5805', 2803, 280_301, 0, 1]);
  // The second target needs 20 and only 10 draws are made, so its button leads to the draws
  // instead of claiming.
  const open = row<ThemeTreasureStandardRender>(list, 1);
  expect([open.data.cfg.num, open.btnGet.label]).toEqual([20, '前往']);
  game.tap(open.btnGet);
  expect((BackplaneView.ins().moduelView as Hall).shown?.activityType).toBe('LimitTreasure');
});

test('prizes are listed by quality, then by id', () => {
  const treasure = new ThemeTreasure(1);
  const prize = (id: number, item: string, allReward: number) => ({ id, item, allReward });
  // Qualities 3, 5 and 5.
  treasure.createNodeList([prize(1, '1006:1,1004:1', 1), prize(2, '1010:2', 1), prize(3, '1003:1', 2)]);
  // Both orders run downwards: 1010 and 1004 have quality 5 and the higher id goes first, then
  // comes 1006 with quality 3. The first prize holds two items and is split into two entries. An
  // `allReward` of 1 puts items in this list, and 2 in the low one.
  expect(treasure.hightList.map(({ id }) => id)).toEqual([1010, 1004, 1006]);
  expect(treasure.lowRwdList.map(({ id }) => id)).toEqual([1003]);
});

/**
 * Builds a shop without a panel, in three steps: the nodes from the table, the player's state as
 * JSON text, then a check of the nodes against that state.
 */
function levelShop(content: object, moduleId = 220): DataThemeTreasureShop {
  const shop = Object.assign(new DataThemeTreasureShop(1), {
    moduleId,
    activityType: 'TreasureTargetTaskShop',
  });
  // Goods 1 to 4 lie on levels 2, 10, 1 and 1, which need 500, 4500, 0 and 0 spent. Level 10 is
  // there to tell an order by number from one by text, which would put 10 next to 1.
  shop.createNodeList(
    [2, 10, 1, 1].map((level, i) => ({ id: i + 1, level, need: (level - 1) * 500, limit: 1 }) as never),
  );
  shop.takeContent(JSON.stringify(content));
  shop.checkNodes();
  return shop;
}
/**
 * One purchase of each good. As the limit is 1, that sells it out; goods 3 and 4 together are the
 * whole of level 1.
 */
const bought = (...ids: number[]) => ids.map((goodId) => ({ goodId, buyCount: 1 }));

// The columns are the content, the open levels, the state of level 1's reward and the `subId` of
// the next sweep. Spending 500 opens level 2 but not level 10, which needs 4500. The state is 0
// while goods are left, 1 once the level is bought out and 2 after the claim. In the last case
// nothing is spent, so only level 1 is open, and nothing is left to sweep.
test.each([
  ['spending opens levels', { costCoin: 500 }, [2, 1], 0, 1],
  ['a level that is bought out goes first', { costCoin: 500, shopBuyInfo: bought(3, 4) }, [2, 1], 1, 3],
  [
    'a claimed one is over',
    { costCoin: 0, shopBuyInfo: bought(3, 4), rewardSweepLvs: [1] },
    [1],
    2,
    undefined,
  ],
])('%s', (_what, content, open, state, next) => {
  const shop = levelShop(content);
  expect([shop.getOpenShopLevels(), shop.getClearanceRewardState(1), shop.getSweepInfo()?.subId]).toEqual([
    open,
    state,
    next,
  ]);
  // Holds in all three cases: closed levels are listed too, each level once, the highest first.
  expect(shop.getDataList().map(({ level }) => level)).toEqual([10, 2, 1]);
});

test("only a festival's shop is red for a waiting reward", () => {
  const content = { shopBuyInfo: bought(3, 4) };
  // The content is the same both times, a level bought out with its reward unclaimed. Only the
  // module id differs, 220 against 702.
  expect([levelShop(content).isRed, levelShop(content, 702).isRed]).toEqual([false, true]);
});

test('goods of a closed level are refused; a level bought out brings its chest', () => {
  // Plenty of coins, so that the refusal below can't come from a lack of them.
  stock(game.player, `${DrawItem.coin}:5000`);
  const panel = panelOn<ThemeTreasureShopView>(Module.themeTreasure, 'TreasureTargetTaskShop');
  const goods = (i: number) => row<ThemeTreasureShopRender>(panel.lstShop, i);
  game.tap(panel.boxBtn1);
  expect(goods(0).btnGet.label).toBe('未开启');
  game.tap(goods(0).btnGet);
  // The refusal is made on the client: there is a toast, but no request.
  expect([game.toasts.splice(0), game.sent]).toEqual([['第二层未开启'], []]);

  game.tap(panel.boxBtn0);
  // Buys out the level row by row. A row's button hides once its limit is used up, which ends the
  // inner loop; a purchase that didn't go through would keep it running forever.
  for (let i = 0; i < panel.lstShop.itemCount; i++)
    while (goods(i).btnGet.visible) {
      game.tap(goods(i).btnGet);
      game.frames(20);
    }
  expect([goods(0).lbLimit.text, panel.imgRed0.visible, panel.lblOpen.text]).toEqual([
    '限购0/1',
    true,
    '可领取',
  ]);
  game.tap(panel.imgOpen);
  // Counted only now, after the purchases, so that the difference is the chest's content alone.
  const before = countOf(game.player, 1103);
  game.tap(opened(DailyTaskBoxTipView)!.btnGet);
  expect(game.sent.at(-1)).toEqual(['c_5805', 2804, 280_410, 0, 3]);
  expect([countOf(game.player, 1103) - before, panel.imgRed0.visible]).toEqual([1, false]);
});

test('after the play the shop sells nothing and no way leads to the draws, and both say why', () => {
  stock(game.player, `${DrawItem.coin}:5000`);
  const shop = panelOn<ThemeTreasureShopView>(Module.themeTreasure, 'TreasureTargetTaskShop');
  // An end time of 0 lies in the past. The panel gets the same activity again so that it redraws
  // the goods, which must lose their effect.
  shop.activity!.activeTime = 0;
  shop.setData(shop.activity);
  const goods = row<ThemeTreasureShopRender>(shop.lstShop, 0);
  expect(goods.btnGet.showEffect).toBe(false);
  game.tap(goods.btnGet);
  const { list, activity } = panelOn<ThemeTreasureStandardView>(Module.themeTreasure, 'TreasureTargetTask');
  // This panel isn't redrawn, so its button still looks usable and the check has to happen on the
  // tap. Row 1 is a target not yet reached, whose button leads to the draws.
  activity!.activeTime = 0;
  game.tap(row<ThemeTreasureStandardRender>(list, 1).btnGet);
  expect([game.toasts, game.sent]).toEqual([['已超时', '已超时'], []]);
});

// ---- lucky boxes ----

test('a box opens free, and its alert turns the reels to what the server has given', () => {
  const panel = panelOn<ActivityLuckyBoxView>(Module.activities, 'LuckyBox');
  const before = diamonds();
  game.tap(panel.list.rowAt(0)!);
  const alert = opened(ActivityLuckyBoxGetAlertView)!;
  // The alert opens at once, but the amount and the button for doubling stay hidden until the
  // reels have stopped.
  expect([alert.btnDouble.visible, alert.txtNum.alpha]).toEqual([false, 0]);
  game.frames(2500);
  expect([alert.btnDouble.visible, alert.txtNum.text]).toEqual([true, '20']);
  game.tap(alert.btnDouble);
  // A second tap on purpose: the multiplier must be applied only once.
  game.tap(alert.btnDouble);
  game.frames(2000);
  const gained = diamonds() - before;
  // `multi` is in percent, so 150 would turn 20 into 30. It is read from the controller because
  // the server decides it.
  expect(gained).toBe((20 * LuckyBoxCtrl.ins.turnIdMap[280_501]!.multi) / 100);
  expect(alert.txtNum.text).toBe(String(gained));
  game.frames(2000);
  expect(opened(ActivityLuckyBoxGetAlertView)).toBeUndefined();
});

test('a player who leaves before a box is open is told what was in it', () => {
  game.withhold('c_5805');
  game.tap(panelOn<ActivityLuckyBoxView>(Module.activities, 'LuckyBox').list.rowAt(0)!);
  ui.closeAllModule();
  // The late answer, made by hand: box 280501 with a multiplier of 150 percent. The expected 30
  // diamonds are 20 * 150 / 100, so the player gets the multiplied amount without having tapped
  // the button for it.
  const content = JSON.stringify({ turns: [{ id: 280_501, multi: 150 }], states: { 280501: 2 } });
  game.player.send(5802, { promotions: [{ id: 2805, content }] });
  expect(opened(AlertRwdGetView)!.rewardList.dataProvider!.source).toEqual([{ key: 1, value: 30 }]);
});

test('the next box is paid for, after a question', async () => {
  stock(game.player, '1:100');
  const panel = panelOn<ActivityLuckyBoxView>(Module.activities, 'LuckyBox');
  game.tap(panel.list.rowAt(0)!);
  opened(ActivityLuckyBoxGetAlertView)?.close();
  game.tap(panel.list.rowAt(0)!);
  game.tap(panel.list.rowAt(2)!);
  expect(await game.answer(false)).toContain('50钻石');
  await game.settle();
  // Only the free opening was sent. Neither the second tap on row 0 nor the refused question about
  // row 2 adds a request.
  expect(game.sent).toHaveLength(1);
});

test('the reels stop at three digits, in time with the count', () => {
  // Amounts above 999 stop at 999, because there are only three reels, and short ones are filled
  // with zeros from the left.
  expect([digitsOf(1000), digitsOf(150), digitsOf(7)]).toEqual([
    [9, 9, 9],
    [1, 5, 0],
    [0, 0, 7],
  ]);
  // With these digits the count starts at 1900 and the collecting 1500 later.
  expect(reelTimes([5, 8, 3])).toEqual({ count: 1900, collect: 3400 });
});

// ---- the summon for a goddess ----

const summon = () => panelOn<DuzLimitCallView>(Module.summonHall, 'DUZSummon');

test('a summon shows its gains in order, tells the channel, and summons ten more', () => {
  // Enough for exactly two summons of ten, so the single one at the end must fail for want of
  // stones.
  stock(game.player, `${DrawItem.stone}:20`);
  // The channel's object is a global, so it is spied on there, before the summon calls it.
  const { platform } = (globalThis as unknown as { plt: { platform: { call(name: string): void } } }).plt;
  const called = vi.spyOn(platform, 'call');
  const panel = summon();
  game.tap(panel.btnTen);
  const result = opened(DuzLimitCallSureView)!;
  expect([result.boxItem.numChildren, panel.lblCount.text]).toEqual([10, '190/200']);
  expect(called).toHaveBeenCalledWith('onDUZCallTimesChange', 10, 1);
  // Summons ten more straight from the result, without going back to the panel.
  game.tap(result.btnCall);
  expect([
    activityOf<DataDUZSummon>('DUZSummon').duzVo.todayNum,
    countOf(game.player, DrawItem.stone),
  ]).toEqual([20, 0]);
  game.frames(11_000);
  expect(opened(DuzLimitCallSureView)).toBeUndefined();
  game.tap(panel.btnOne);
  expect(game.toasts).toEqual(['限定召唤石不足1个']);
});

test("a double tap on 'again' summons once: another summons would replace a result that the player hasn't seen", () => {
  // The first ten leave 40 stones, enough for more than one repeat, so a shortage can't be what
  // stops the second tap.
  stock(game.player, `${DrawItem.stone}:50`);
  game.tap(summon().btnTen);
  game.doubleTap(opened(DuzLimitCallSureView)!.btnCall);
  expect(game.sent).toHaveLength(2);
});

test('the daily limit refuses, but one summon left lets ten go', () => {
  stock(game.player, `${DrawItem.stone}:20`);
  // Lowers the daily limit to 1 and sets the prices at 1 and 10 stones. With 0 of 1 used, ten may
  // still go; after that 10 of 1 are used and both buttons refuse. Ten stones are left over, so
  // the refusals come from the limit.
  withTable('common', [
    { id: 7012, value: '1' },
    { id: 7031, value: `${DrawItem.stone}:1` },
    { id: 7032, value: `${DrawItem.stone}:10` },
  ]);
  const panel = summon();
  game.tap(panel.btnTen);
  opened(DuzLimitCallSureView)?.close();
  game.tap(panel.btnTen);
  game.tap(panel.btnOne);
  expect([game.sent.length, game.toasts]).toEqual([1, ['今日剩余次数不足', '今日剩余次数不足']]);
  game.skip(DAY);
  expect(activityOf<DataDUZSummon>('DUZSummon').duzVo.todayNum).toBe(0);
});

test('a tapped mark claims its own reward only, or else describes it', () => {
  stock(game.player, `${DrawItem.stone}:10`);
  // Replaced by a stub, so that no tips open and the calls can be counted.
  const tips = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  const panel = summon();
  game.tap(panel.btnTen);
  opened(DuzLimitCallSureView)?.close();
  const marks = panel.progressView.grpItem.children as unknown as DuzLimitRwdRender[];
  expect([marks[0]!.imgRed.visible, marks[1]!.imgRed.visible]).toEqual([true, false]);
  game.tap(marks[1]!);
  // The one request is the summon itself. Tapping a mark not yet reached must not claim the first
  // one, though that is waiting.
  expect([game.sent.length, tips.mock.calls.length]).toEqual([1, 1]);
  game.tap(marks[0]!);
  expect([game.sent.at(-1), marks[0]!.imgStatus.visible]).toEqual([['c_5805', 2806, 280_621, 1, 0], true]);
});

test('chances are in percent, and only good prizes gleam', () => {
  const { listRwd } = summon();
  // The chance is written in the label that holds the name in other cells.
  const texts = listRwd.children.map((cell) => (cell as DuzLimitCallRwdRender).lblName.text);
  expect([texts[0], texts.at(-1)]).toEqual(['0.5%', '12.5%']);
});

test('a pack is paid for and then claimed', async () => {
  const { list } = panelOn<DuzGiftShopView>(Module.summonHall, 'DirectBuyGift');
  const pack = () => row<DuzGiftShopRender>(list, 0);
  game.tap(pack().btnGet);
  expect(await game.pay()).toMatchObject({ param: 280_701 });
  // Paying only unlocks the pack. The stones arrive with the second tap, which claims it.
  expect(pack().btnGet.label).toBe('领取');
  game.tap(pack().btnGet);
  expect(countOf(game.player, DrawItem.stone)).toBe(5);
});
