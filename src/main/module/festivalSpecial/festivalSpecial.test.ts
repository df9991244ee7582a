/*
 * Tests the festival panels for wishes, an outfit, a shop with floors and the new year's ranking,
 * each opened in a hall that the host has begun. Most steps are taps on rows, after which the
 * tests look at the texts, the player's bag and the messages in `game.sent`. Recharges and
 * spending are told to the host's player directly. Rows are looked up again after a change,
 * because a change can reorder the lists.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { beginHall } from '#host/server/activity/Run';
import { festivalToken } from '#host/content/festival';
import { WishNotice } from '#host/content/wish';
import { countOf, stock } from '#host/server/bag';
import { clock } from '#host/world/clock';
import { useGame } from '#test/game';
import type { ActivityPanel } from '#activity/ActivityBasePanel';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import { crossActModel } from '#activity/CrossActModel';
import { CrossActCostRankListView } from '#activity/parts/ranks/crossPlaces';
import { DailyTaskBoxTipView } from '#common/rewards/DailyTaskBoxTipView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { type ActivityNationalDayGiftShopView, ActivityNationalFashionShowView } from './giftShop.ts';
import { type ActivityMidWishRender, ActivityMidWishRoadView, type ActivityMidWishView } from './midWish.ts';
import type { ActivityNYCostRankRender, ActivityNYCostRankView } from './newYearRank.ts';
import type {
  ActivityNationTreasureRender,
  ActivityNationTreasureShopRender,
  ActivityNationTreasureShopView,
} from './treasureShop.ts';

const game = useGame(import.meta.dirname, {
  closesRewards: true,
  also: ['festival', 'wish', 'recharge', 'dress', 'wing'],
});

/**
 * Begins the hall, finds the tab whose panel type is `uiType`, and shows it. The activity's type
 * counts only where the tab has no panel type. The hall has to begin first, since the list of tabs
 * is read right after it.
 */
function panelOn<P = ActivityPanel>(moduleId: number, uiType: string): P {
  beginHall(game.player.world, moduleId);
  const tab = activityModel
    .getShowList(moduleId)
    .find(({ activityPanelType, activityType }) => (activityPanelType || activityType) === uiType)!;
  ActivityUtils.linkActivity(moduleId);
  const hall = BackplaneView.ins().moduelView as Hall;
  hall.showTab(tab.id);
  game.frames(100);
  return hall.panel as P;
}
/**
 * The price is in hundredths of a yuan, so 30 yuan are told as 3000.
 */
const recharge = (yuan: number): void =>
  game.player.tell('paid', { goodsId: 0, price: yuan * 100, type: 0, param: 0, orderedAt: clock.now });

// ---- the wishes of the full moon ----

/** What a row shows: its recharge or its offer, and what is on its button. */
const wishRow = ({ list }: ActivityMidWishView, i: number) => {
  const row = list.rowAt(i) as ActivityMidWishRender;
  const { grpMoney, txtRecharge, lblDes, btnGet, grpCost, lblCost, imgGet } = row;
  const head = grpMoney.visible ? txtRecharge.text : lblDes.text;
  const button = !btnGet.visible ? '' : grpCost.visible ? lblCost.text : btnGet.label;
  return {
    row,
    shows: [head, button, imgGet.visible, (row.rewardList.dataProvider!.getItemAt(0) as { id: number }).id],
  };
};

test('a wish: recharge, take the free reward, buy the other one after a question', async () => {
  const panel = panelOn<ActivityMidWishView>(Module.festival, 'HolidayWishMid');
  // The link is replaced by one that only records its calls, so the tap doesn't leave the panel.
  const opened = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  expect(wishRow(panel, 0).shows).toEqual(['6', '前往充值', false, 1003]);
  game.tap(wishRow(panel, 0).row.grpBtn);
  expect([opened.mock.calls, game.sent]).toEqual([[[40]], []]);

  // A recharge of 30 reaches the wishes for 6 and for 30 at once, but not the third.
  recharge(30);
  expect(panel.currencyView.text).toBe('活动累充：30');
  expect([0, 1, 2].map((i) => wishRow(panel, i).shows[1])).toEqual(['可领取', '可领取', '前往充值']);
  const before = countOf(game.player, 1003);
  game.tap(wishRow(panel, 0).row.grpBtn);
  expect(countOf(game.player, 1003) - before).toBe(20);

  // Wishes that can still be claimed come first.
  expect(wishRow(panel, 0).shows).toEqual(['30', '可领取', false, 1006]);
  // The wish for 6 has given its free reward and is now on sale, which moves it behind the one
  // that can still be claimed.
  expect(wishRow(panel, 1).shows).toEqual(['超值特惠：仅需60钻石', '60', false, 1102]);
  game.sent.length = 0;
  // A refusal of the question must send nothing. Only the second tap, answered with yes, buys the
  // reward.
  game.tap(wishRow(panel, 1).row.grpBtn);
  expect(await game.answer(false)).toBe('是否花费60钻石购买该奖励？');
  expect(game.sent).toEqual([]);
  game.tap(wishRow(panel, 1).row.grpBtn);
  await game.answer(true);
  // A wish with nothing left to get moves to the end, here the seventh row.
  expect(wishRow(panel, 6).shows).toEqual(['超值特惠：仅需60钻石', '', true, 1102]);
  // The last row has to be scrolled into view and drawn before it can be tapped.
  panel.list.scrollToIndex(6, 0);
  game.frames(100);
  game.tap(wishRow(panel, 6).row.grpBtn);
  expect(game.toasts).toEqual(['奖励已领完']);
});

test('after the play a wish that is on sale is refused, and the time says that it is over', () => {
  const panel = panelOn<ActivityMidWishView>(Module.festival, 'HolidayWishMid');
  recharge(6);
  game.tap(wishRow(panel, 0).row.grpBtn);
  const activity = panel.activity!;
  // The play is over while the activity itself still goes on, so the panel is still there but must
  // refuse the purchase before anything is sent.
  activity.activeTime = 0;
  game.sent.length = 0;
  // The wish on sale is found by its visible cost, so the test doesn't depend on its position.
  game.tap([0, 1].map((i) => wishRow(panel, i).row).find(({ grpCost }) => grpCost.visible)!.grpBtn);
  expect([game.toasts, game.sent]).toEqual([['已超时'], []]);
  activity.endTime = 0;
  panel.setData(activity);
  expect(panel.lbl_time.text).toBe('活动已结束');
});

test('the way of the wishes: each shows how far it is, and the priced one is never free', () => {
  const panel = panelOn<ActivityMidWishView>(Module.festival, 'HolidayWishMid');
  recharge(6);
  game.tap(panel.btnRoad);
  const road = ui.getViewByName(ActivityMidWishRoadView)!;
  const { wish0, wish1, wish2 } = road;
  expect([wish0.img_tip.visible, wish1.currencyView.text]).toEqual([true, '30元']);
  expect([wish0, wish1, wish2].map(({ imgRealLine }) => imgRealLine.width)).toEqual([20, 341, 153]);

  // A wish is a pair of nodes: first the free reward, then the one with a price.
  const [, paid] = panel.activity!.dataList[0]!;
  const refused = vi.spyOn(game.player, 'send');
  // A claim in place of a purchase must be refused with the notice for priced rewards, and the
  // node stays in state 1.
  paid!.pick();
  expect(JSON.stringify(refused.mock.calls)).toContain(String(WishNotice.paid));
  expect(paid!.state).toBe(1);

  panel.activity!.dataList[0]![0]!.pick();
  // Once the free item is claimed, the price is that of the item on sale.
  expect([wish0.lbl_recharge.text, wish0.img_tip.visible, wish0.img_change.visible]).toEqual([
    '60',
    false,
    true,
  ]);
  // After the purchase nothing is left of this wish, so its price gives way to the text for a
  // claimed one.
  panel.activity!.dataList[0]![1]!.buy();
  expect([wish0.lbl_recharge.text, wish0.img_change.visible]).toEqual(['已领取', false]);
});

// ---- the national day ----

test('the outfit of the shop is shown standing and in a fight, with the sum of its attributes', () => {
  const panel = panelOn<ActivityNationalDayGiftShopView>(Module.festival, 'DirectBuyGiftNation');
  // The spy keeps the arguments of each call, so the last call tells what the figure wears.
  const worn = vi.spyOn(uiAvatarMgr, 'show');
  game.tap(panel.lblShowFashion);
  const popup = ui.getViewByName(ActivityNationalFashionShowView)!;
  expect(worn.mock.lastCall![0]).toMatchObject({ bodyResId: 10_012, weaponResId: 12_010, wingResId: 13_003 });
  const attack = () => String((popup.lstProp0.dataProvider!.getItemAt(0) as { valueStr: string }).valueStr);
  const whole = Number(attack());

  const pack = panel.activity!.activeNodeList[0]!;
  // The node gets a changed copy of its row, and the shared row of the table stays as it is. With
  // 999 in the middle the figure has no weapon, and the sum of the attributes has to be smaller.
  Object.assign(pack, { cfg: { ...pack.cfg, res: '4,999,3' } });
  popup.close();
  game.tap(panel.lblShowFashion);
  expect(worn.mock.lastCall![0]).toMatchObject({ bodyResId: 10_012, weaponResId: 0 });
  expect(Number(attack())).toBeLessThan(whole);
});

test('floors open by spending; what is sold out or still shut has no purchase', () => {
  stock(game.player, `${festivalToken(700)}:1000`);
  const panel = panelOn<ActivityNationTreasureShopView>(Module.festival, 'TreasureTargetTaskShop');
  const floor = (i: number) => panel.list.rowAt(i) as ActivityNationTreasureRender;
  const goods = (i: number, at: number) => floor(i).list.rowAt(at) as ActivityNationTreasureShopRender;
  // The floors are listed from the top down, so the first floor is row 3 and the second is row 2.
  expect([3, 2].map((i) => [floor(i).lblName.text, floor(i).imgGary.visible])).toEqual([
    ['第一层', false],
    ['第二层', true],
  ]);
  expect([goods(3, 0).btnGet.label, goods(2, 0).btnGet.label]).toEqual(['兑换', '未开启']);
  game.sent.length = 0;
  // A good on a floor that is still shut gives a message on the screen and sends nothing.
  game.tap(goods(2, 0).btnGet);
  expect([game.toasts, game.sent]).toEqual([['第二层未开启'], []]);

  const { subId, parent } = goods(3, 0).data;
  game.tap(goods(3, 0).btnGet);
  expect(game.sent).toEqual([['c_5805', parent.id, subId, 1, 2]]);
  const { btnGet, imgBuyed, imgMask, lbLimit } = goods(3, 0);
  // One purchase exhausts this good: its button is gone and the number that is left is 0.
  expect([btnGet.visible, imgBuyed.visible, imgMask.visible, lbLimit.text]).toEqual([false, true, true, '0']);

  // These purchases bring the spending to the point where the second floor opens and the box can
  // be claimed.
  for (const at of [1, 1, 2, 2, 2, 3]) game.tap(goods(3, at).btnGet);
  expect([panel.lblOpen.text, floor(2).imgGary.visible]).toEqual(['可领取', false]);
  game.tap(panel.imgOpen);
  // The tap on the box only opens a popup. The count is taken after it, because the reward comes
  // with the button in there.
  const before = countOf(game.player, 1103);
  game.tap(ui.getViewByName(DailyTaskBoxTipView)!.btnGet);
  expect(countOf(game.player, 1103) - before).toBe(1);
});

// ---- the new year ----

test("the new year's ranking has sums of its own while another one between servers runs", () => {
  // This spending comes before the hall begins, so it must not count: the panel starts at 0, and
  // only the 100 from later appear.
  game.player.tell('diamondsSpent', 9000);
  const panel = panelOn<ActivityNYCostRankView>(Module.newYear, '1');
  expect(panel.lblMyValue.text).toBe('消费0钻石');
  game.player.tell('diamondsSpent', 100);
  panel.close();
  expect(panelOn<ActivityNYCostRankView>(Module.newYear, '1').lblMyValue.text).toBe('消费100钻石');
});

test('the new year shows who of all servers has spent the most', async () => {
  const panel = panelOn<ActivityNYCostRankView>(Module.newYear, '1');
  const row = (i: number) => panel.listRank.rowAt(i) as ActivityNYCostRankRender;
  // The ranking arrives after the panel has opened, so the rows are checked once the pending work
  // is done.
  await game.settle();
  expect([row(0).fntRank0.text, row(0).lblNo.visible, row(3).fntRank1.text]).toEqual(['1', false, '4-10']);
  // Without a player for any place, the same rows have to turn vacant when the panel draws again.
  vi.spyOn(crossActModel, 'getRankPlayInfo').mockReturnValue(undefined);
  panel.setData(panel.activity);
  expect([row(0).lblNo.visible, row(0).lblName.visible]).toEqual([true, false]);
  game.tap(row(3).lblLook);
  expect(ui.getViewByName(CrossActCostRankListView)?.stage).toBeTruthy();
});
