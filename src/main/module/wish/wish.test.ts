/*
 * Plays the holiday wishes, the lucky stars and the wish box through their real panels against a
 * simulated server. Most tests open a panel with `panelOn`, tap its controls and then compare the
 * player's bag, the messages sent, the toasts and the visible parts. The rules of a wish are also
 * tested on activities that `wishesOf` builds without any panel. Helpers such as `star`, `step`
 * and `pools` look up the current data or view at each call, since a tap can change what is shown.
 */
import { Module } from '#core/jumps/modules';
import { expect, test } from 'vitest';
import { runeId } from '#host/content/rune';
import { WishActivity, WishItem } from '#host/content/wish';
import { countOf, grant, spend, stock } from '#host/server/bag';
import { spareRunesOf } from '#host/server/rune';
import { clock, DAY } from '#host/world/clock';
import { useGame } from '#test/game';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityKey } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { SystemTipsView } from '#common/notices/SystemTipsView';
import { mailModel } from '#module/mail/MailModel';
import { ActivityLuckyStarSelectView } from './ActivityLuckyStarSelectView.ts';
import {
  type ActivityLuckyStarExtraRender,
  ActivityLuckyStarExtraView,
  type ActivityLuckyStarUpgradeView,
  type ActivityLuckyStarView,
} from './ActivityLuckyStarView.ts';
import { DataHolidayWish, lookOfWish, WishStage } from './HolidayWishModel.ts';
import { HolidayWishBuyView, HolidayWishSelectView } from './HolidayWishSelectView.ts';
import type { HolidayWishView } from './HolidayWishView.ts';
import type { HolidayWishItemView } from './wishItems.ts';
import type { DataLuckyStar } from './LuckyStarCtrl.ts';
import type { ActivityLuckyStarChooseView, ActivityLuckyStarListView } from './LuckyStarPositions.ts';
import type { WishBoxPoolRender } from './WishBoxPoolRender.ts';
import type { ActivityWishBoxView, WishBoxProcessRender } from './WishBoxView.ts';
import { LuckyStarOperate } from './tables.ts';
import { WishGetAlertView } from './WishGetAlertView.ts';

const game = useGame(import.meta.dirname, {
  closesRewards: true,
  also: ['festival', 'chat', 'codex', 'rune', 'tarot', 'abyss'],
});

/**
 * Opens the activity by its link and takes the panel out of the hall. `P` is only a cast, so the
 * caller has to name the view that belongs to `type`.
 */
function panelOn<P>(type: ActivityKey): P {
  ActivityUtils.linkActivity(Module.activities, type);
  return (BackplaneView.ins().moduelView as Hall).panel as P;
}
/**
 * The price is sent in cents: 6 yuan become 600, the unit in which the wishes state their
 * threshold.
 */
const recharge = (yuan: number): void =>
  game.player.tell('paid', { goodsId: 0, price: yuan * 100, type: 0, param: 0, orderedAt: clock.now });

// ---- holiday wishes ----

type Item = readonly [tier: number, item: number];
/**
 * Row ids start at 1, so `rec` refers to rows by 1, 2 and so on. The first row has no price; the
 * others cost 10, 20, 30 of item 1. Rows come first, then the content, and `checkNodes` last,
 * before anything is compared.
 */
function wishesOf(rows: readonly Item[], content: object): DataHolidayWish {
  const activity = new DataHolidayWish(1);
  Object.assign(activity, { activityType: 'HolidayWish' });
  const cfgs = rows.map(([rechargeId, key], i) => ({
    id: i + 1,
    rechargeId,
    itemKVData: [{ key, value: 1 }],
    priceKVData: i ? [{ key: 1, value: 10 * i }] : null,
  }));
  activity.createNodeList(cfgs);
  activity.takeContent(JSON.stringify(content));
  activity.checkNodes();
  return activity;
}
/**
 * The larger item id comes first on purpose: a wish that showed its first row instead of its
 * smallest item would fail.
 */
const pair: readonly Item[] = [
  [600, 1006],
  [600, 1003],
];

// Each case gives the rows, the content, then the expected stage, shown item and red dot. In the
// last case, item 1002 stands after a row of another tier, yet it is shown for the first wish. So
// rows are grouped by threshold, not by being neighbours.
test.each([
  ['one cent short', pair, { rmb: 599, rec: [] }, WishStage.short, 1003, false],
  ['just reached', pair, { rmb: 600, rec: [] }, WishStage.ready, 1003, true],
  ['the smallest item picked', pair, { rmb: 600, rec: [2] }, WishStage.sale, 1006, false],
  ['all taken', pair, { rmb: 600, rec: [1, 2] }, WishStage.over, 1003, false],
  [
    'a tier that comes again',
    [...pair, [900, 1], [600, 1002]] as Item[],
    { rmb: 0, rec: [] },
    0,
    1002,
    false,
  ],
])('a wish: %s', (_what, rows, content, stage, item, isRed) => {
  const activity = wishesOf(rows, content);
  const look = lookOfWish(activity.dataList[0]!);
  expect([look.stage, look.shown?.cfg.itemKVData[0]?.key, activity.isRed]).toEqual([stage, item, isRed]);
});

test('without a list of claimed rows only the recharge changes; a wish without a price has that of its row', () => {
  const activity = wishesOf(pair, { rmb: 600, rec: [1] });
  // This content has no `rec`. Row 1 must stay claimed (state 2) and row 2 open (state 1), while
  // the recharge rises to 900.
  activity.takeContent('{"rmb":900}');
  activity.checkNodes();
  expect([activity.rechargeNum, activity.children.map(({ state }) => state)]).toEqual([900, [2, 1]]);
  expect(activity.priceOf(activity.children[1]!)?.value).toBe(10);
});

test('of each wish one item is free; the others can be bought afterwards', () => {
  const panel = panelOn<HolidayWishView>('HolidayWish');
  const wish = () => panel.group_items.getChildAt(0) as HolidayWishItemView;
  const stones = countOf(game.player, 1003);
  game.tap(wish());
  // The player hasn't recharged enough yet, so the server refuses with a message.
  game.tap(game.opened(HolidayWishSelectView)!.btnSure);
  // The popup with the message is open and the number of stones is unchanged, so nothing was
  // handed out.
  expect([game.opened(SystemTipsView), countOf(game.player, 1003)]).toEqual([expect.anything(), stones]);

  recharge(6);
  expect([wish().img_getGift.visible, panel.currencyView.lblValue.text]).toEqual([true, '6']);
  game.tap(wish());
  const select = game.opened(HolidayWishSelectView)!;
  expect(select.lblName.text).toBe('强化石*20');
  game.tap(select.list.rowAt(1)!);
  const before = countOf(game.player, 1006);
  game.tap(select.btnSure);
  // The numbers are the activity, the row and the operation, here `WishOp.pick`. The second row of
  // the list was tapped, and its id is the one sent.
  expect(game.sent.at(-1)).toEqual(['c_5805', WishActivity.holiday, 360_102, 1, 0]);
  expect([countOf(game.player, 1006) - before, wish().lbl_recharge.text]).toEqual([5, '30']);

  grant(game.player, '1:1000');
  // The buy popup offers the remaining items one at a time, in this order. Operation 2 is
  // `WishOp.buy`.
  for (const id of [360_103, 360_101]) {
    game.tap(wish());
    game.tap(game.opened(HolidayWishBuyView)!.btnBuy);
    expect(game.sent.at(-1)).toEqual(['c_5805', WishActivity.holiday, id, 2, 0]);
  }
  // With all three items taken, a tap only brings a toast.
  game.tap(wish());
  expect([wish().img_hasGetaAll.visible, game.toasts]).toEqual([true, ['奖励已领完']]);
});

// ---- lucky stars ----

const star = () => activityModel.getDataByType<DataLuckyStar>('LuckyStar')!;
/**
 * The current step is the only view read from the group. `V` is a cast, so it has to match the
 * step that the test has reached.
 */
const step = <V>(panel: ActivityLuckyStarView): V => panel.grpStep.getChildAt(0) as V;

test('an item is put into a position, upgraded to the last step for lucky stars, and claimed', () => {
  // Positions count from 1 and list rows from 0, hence CHEST - 1 for rows and for `posList`.
  const CHEST = 4;
  stock(game.player, `${WishItem.star}:20,1102:1`);
  const panel = panelOn<ActivityLuckyStarView>('LuckyStar');
  const list = step<ActivityLuckyStarListView>(panel).list;
  game.tap(list.rowAt(CHEST - 1)!);
  const select = game.opened(ActivityLuckyStarSelectView)!;
  game.tap(select.btnSure);
  // `splice(0)` returns the toasts and empties the list, so that later checks see only new ones.
  expect(game.toasts.splice(0)).toEqual(['请先选择要放入的道具']);
  // The chest of the top step isn't offered.
  expect(select.lstEquip.itemCount).toBe(2);
  game.tap(select.lstEquip.rowAt(1)!);
  game.tap(select.btnSure);
  expect(star().posList[CHEST - 1]).toMatchObject({ status: 1, item: 1102, nextItem: 1103, isMax: false });

  game.tap(list.rowAt(CHEST - 1)!);
  const upgrade = step<ActivityLuckyStarUpgradeView>(panel);
  game.tap(upgrade.btnUp);
  // The upgrade took 4 of the 20 stars. Item 1103 is the last step, so the button changes to
  // claiming and no next item is shown.
  expect([countOf(game.player, WishItem.star), upgrade.btnUp.label, upgrade.itemNext.visible]).toEqual([
    16,
    '领取',
    false,
  ]);
  const before = countOf(game.player, 1103);
  game.tap(upgrade.btnUp);
  expect(countOf(game.player, 1103) - before).toBe(1);

  // The empty position asks for another item of its kind. Once it has one, the panel shows the upgrade.
  const choose = step<ActivityLuckyStarChooseView>(panel);
  expect(choose.lblInfo.text).toContain('可放入');
  // Operation 1 is `LuckyStarOperate.fill`. The request bypasses the views, and the panel has to
  // follow the new data by itself.
  star().reqOperate(1, CHEST, 1101);
  // `toBe` compares identity: the panel shows the same upgrade view as before, not a new one.
  expect(step(panel)).toBe(upgrade);
  game.tap(upgrade.btnBack);
  expect(step<ActivityLuckyStarListView>(panel).list.itemCount).toBe(4);
});

test('an item can be taken back before the last step, also after the activity', () => {
  stock(game.player, '1102:1');
  const had = countOf(game.player, 1102);
  star().reqOperate(1, 4, 1102);
  expect(countOf(game.player, 1102)).toBe(had - 1);
  // After six days the activity is over but its panel still opens. Upgrading is refused, while
  // taking the item back works.
  game.skip(6 * DAY);
  expect(star().inActiveTime).toBe(false);
  const panel = panelOn<ActivityLuckyStarView>('LuckyStar');
  game.tap(step<ActivityLuckyStarListView>(panel).list.rowAt(3)!);
  const upgrade = step<ActivityLuckyStarUpgradeView>(panel);
  game.tap(upgrade.btnUp);
  expect(game.toasts).toEqual(['活动已结束']);
  game.tap(upgrade.btnTake);
  expect(countOf(game.player, 1102)).toBe(had);
});

test('a rune that is put into a position gives back what its levels have cost', () => {
  const RUNES = 2;
  const DUST = 1017;
  const rune = spareRunesOf(game.player).find((one) => one.runeId === runeId(6, 4))!;
  // The level is set directly on the server's record, so no dust is spent and the count below
  // starts clean of that cost.
  rune.runeLv = 3;
  const before = countOf(game.player, DUST);
  star().reqOperate(1, RUNES, rune.runeId);
  // Levels 2 and 3 cost 8 and 10.
  expect(countOf(game.player, DUST) - before).toBe(18);
});

test('an item that is left in its position at the end of the activity comes back by mail', () => {
  stock(game.player, '1102:1');
  star().reqOperate(1, 4, 1102);
  // Ten days go past the time in which the player could still take the item himself, as he does
  // after six days in the test above.
  game.skip(10 * DAY);
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '幸运星');
  expect(mail?.fj?.map(({ id, count }) => [id, count])).toEqual([[1102, 1]]);
});

test('an upgrade announces no reward, also if the number of its position is the id of an extra reward', () => {
  stock(game.player, `${WishItem.star}:20,1101:1`);
  const [CHEST, extra] = [4, star().children[0]!];
  // Forces the clash: the first extra reward now has the same id as the position, 4.
  Object.assign(extra, { subId: CHEST });
  star().reqOperate(LuckyStarOperate.fill, CHEST, 1101);
  star().reqOperate(LuckyStarOperate.upgrade, CHEST);
  // Item 1102 proves that the upgrade from 1101 took place, so the absent reward popup isn't due
  // to a refused request.
  expect([star().posList[CHEST - 1]!.item, game.opened(AlertRwdGetView)]).toEqual([1102, undefined]);
});

test('spending stars brings extra rewards', () => {
  stock(game.player, `${WishItem.star}:20`);
  const panel = panelOn<ActivityLuckyStarView>('LuckyStar');
  star().reqOperate(1, 4, 1101);
  // The two upgrades cost 2 and 4 stars, which makes the 6 used and reaches the first extra
  // reward.
  for (let i = 0; i < 2; i++) star().reqOperate(2, 4);
  expect([star().used, panel.imgRed.visible]).toEqual([6, true]);
  game.tap(panel.btnExtra);
  const { list } = game.opened(ActivityLuckyStarExtraView)!;
  const row = (i: number) => list.rowAt(i) as unknown as ActivityLuckyStarExtraRender;
  game.tap(row(1).btn);
  expect(game.toasts).toEqual(['未达标']);
  game.tap(row(0).btn);
  // Operation 4 is `LuckyStarOperate.getExtraReward`; the refused tap on the other row sent
  // nothing after it.
  expect(game.sent.at(-1)).toEqual(['c_5805', WishActivity.star, 360_201, 4, 0]);
  // The claimed row was at index 0 and is now found at index 4, behind the open ones.
  expect([row(4).imgHas.visible, panel.imgRed.visible]).toEqual([true, false]);
  expect(game.opened(AlertRwdGetView)?.rewardList.itemCount).toBe(2);
});

// ---- the wish box ----

const pools = (panel: ActivityWishBoxView): WishBoxPoolRender[] =>
  [0, 1, 2].map((i) => panel.listPool.rowAt(i) as unknown as WishBoxPoolRender);

test('no more rewards of a pool can be selected than allowed, and a second tap deselects one', () => {
  const panel = panelOn<ActivityWishBoxView>('WishBox');
  const [, , top] = pools(panel);
  // The limit of this pool is 2, so the third tap brings the toast and selects nothing.
  for (const i of [0, 1, 2]) game.tap(top!.list.rowAt(i)!);
  expect([game.toasts.splice(0), top!.lblSelect.text]).toEqual([['该奖池可选数量已达上限'], '已选择：2/2']);
  game.tap(top!.list.rowAt(1)!);
  // The panel counts over all pools, whose limits 4, 3 and 2 add up to 9.
  expect(panel.lblCount.text).toBe('已选择：1/9');
  game.tap(panel.btnSure);
  expect([game.toasts, game.sent]).toEqual([['还需选择8件心仪的奖励'], []]);
});

test('the arrows page by one reward and stop at the last one', () => {
  const [first, , top] = pools(panelOn<ActivityWishBoxView>('WishBox'));
  const { btnLeft, btnRight, list } = first!;
  const places = [list.scrollH];
  // Ends because the right arrow disappears at the farthest place.
  while (btnRight.visible) {
    game.tap(btnRight);
    places.push(list.scrollH);
  }
  // A step is 112 wide, but the last place is 326 and not 336, because no gap follows the last
  // reward. Going back, 326 counts as three whole cells (two steps and a remainder of 102), so the
  // list returns to 2 * 112 = 224.
  game.tap(btnLeft);
  places.push(list.scrollH);
  // Eight rewards, of which five are seen.
  expect(places).toEqual([0, 112, 224, 326, 224]);
  // All rewards of the top pool fit into the view, so neither arrow is needed.
  expect([top!.btnLeft.visible, top!.btnRight.visible]).toEqual([false, false]);
});

test('every draw brings one of the chosen rewards; after the last one the player can choose again', () => {
  // Empties the stock first, so that there are exactly nine tickets for nine draws.
  spend(game.player, `${WishItem.ticket}:${countOf(game.player, WishItem.ticket)}`);
  grant(game.player, `${WishItem.ticket}:9`);
  const panel = panelOn<ActivityWishBoxView>('WishBox');
  for (const [i, limit] of [4, 3, 2].entries())
    for (let at = 0; at < limit; at++) game.tap(pools(panel)[i]!.list.rowAt(at)!);
  game.tap(panel.btnSure);
  expect([panel.grpPrize.visible, panel.listBox.itemCount]).toEqual([true, 9]);

  game.tap(panel.btnDraw);
  const alert = game.opened(WishGetAlertView)!;
  game.frames(2500);
  // `logs[0]` is the latest draw, and the popup must show the item of that row.
  expect([alert.itemView.visible, alert.itemView.info?.id]).toEqual([
    true,
    panel.activity!.getNode(panel.activity!.logs[0]!)!.cfg.rewardKv[0]!.key,
  ]);
  // Together 3100, just past the 3000 of SHOWN_MS, after which the popup has closed by itself.
  game.frames(600);
  expect(alert.stage).toBeNull();
  for (let i = 0; i < 8; i++) {
    game.tap(panel.btnDraw);
    game.opened(WishGetAlertView)!.close();
  }
  // Nine different ids in the logs show that no reward was drawn twice.
  expect([panel.grpSelect.visible, new Set(panel.activity!.logs).size]).toEqual([true, 9]);

  const process = panel.listProcess.rowAt(1) as unknown as WishBoxProcessRender;
  expect([process.lbl_progress.text, process.red.visible]).toEqual(['9/9', true]);
  game.tap(process.itemView);
  // Operation 0 with 1 as the last number claims a reward for draws.
  expect(game.sent.at(-1)).toEqual(['c_5805', WishActivity.box, 360_382, 0, 1]);
  expect(process.imgHas.visible).toBe(true);
});

test('a prize of an unknown activity or row is not shown', () => {
  // Neither message finds a row: the first names an unknown activity, the second an unknown row of
  // the right one.
  game.player.send(5871, { activityId: 1, id: 360_320 });
  game.player.send(5871, { activityId: WishActivity.box, id: 1 });
  expect(game.opened(WishGetAlertView)).toBeUndefined();
});
