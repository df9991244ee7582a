/*
 * Plays through the festival shops as a player would: exchanges, recharge tiers, goods to wear,
 * and packs. Each test starts an activity in the test's world, opens its panel through the hall,
 * taps rows, and compares labels, sent messages and the bag. Rows are fetched by index at each
 * use, because a trade or a claim can redraw or reorder them. Some tests change a node or an
 * activity directly and then call `setData`, which makes the panel draw the change.
 */
import { Module } from '#core/jumps/modules';
import { beforeEach, expect, test, vi } from 'vitest';
import { beginHall } from '#host/server/activity/Run';
import { festivalToken } from '#host/content/festival';
import { countOf, spend, stock } from '#host/server/bag';
import { useGame } from '#test/game';
import { RechargeType } from '#pub';
import type { ActivityPanel } from '#activity/ActivityBasePanel';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { Hall } from '#activity/hall/Hall';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { GoodsCfg } from '#activity/parts/goods';
import type { ActivityDressShowView } from '#activity/parts/previews/ActivityDressShowView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { RewardFigure } from '#common/rewards/RewardFigure';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import type {
  ActivityBusinessLimitDuiHuanView,
  ActivityCFLimitView,
  ActivityFirstSnowRechangeView,
} from './exchange/exchangePanels.ts';
import type { BusinessLimitDuiHuanRender, LanternFestivalChangeRender } from './exchange/exchangeRows.ts';
import type { ActivityCFManyChargeView, LanternFestivalManyChargeView } from './recharge/rechargePanels.ts';
import type { ActivityNYManyChargeRender, LanternFestivalManyRender } from './recharge/rechargeRows.ts';
import type { ActivityCFChargeView } from './sale/salePanels.ts';
import type { ActivityCFSaleRender, SaleCfg } from './sale/saleRows.ts';
import type { ActivityCFShopView, ActivityChristmasStraightBuyView } from './shop/shopPanels.ts';
import type {
  ActivityChristmasStraightBuyRender,
  ActivitySpeedTurnDirectPurchaseRender,
} from './shop/shopRows.ts';

const game = useGame(import.meta.dirname, { closesRewards: true, also: ['activityShop', 'honour'] });

const hall = () => BackplaneView.ins().moduelView as Hall;
/**
 * The activity has to begin on the host before the list is searched, since the tab is found by its
 * panel type in what the client has received. The frames let the hall finish the switch before its
 * panel is read.
 */
function panelOn<P = ActivityPanel>(moduleId: number, uiType: string): P {
  beginHall(game.player.world, moduleId);
  const tab = activityModel.getShowList(moduleId).find((one) => one.activityPanelType === uiType)!;
  ActivityUtils.linkActivity(moduleId);
  hall().showTab(tab.id);
  game.frames(100);
  return hall().panel as P;
}
/**
 * The row type is given by the caller and not checked at run time, so a wrong one fails only when
 * a part is missing.
 */
const rowsIn =
  <R>({ list }: { list: { rowAt(index: number): unknown } }) =>
  (index: number): R =>
    list.rowAt(index) as R;
/** The row with other columns. */
const changed = (node: ActivityNode, cfg: Partial<GoodsCfg & SaleCfg>): void =>
  void Object.assign(node, { cfg: { ...node.cfg, ...cfg } });

// Both tokens are stocked at 200 before each test, and the sums below start from that number.
beforeEach(() => stock(game.player, `${festivalToken(713)}:200,${festivalToken(230)}:200`));

// ---- exchanges ----

test('precious goods are traded after a question, others at once, until they are sold out', async () => {
  const panel = panelOn<ActivityCFLimitView>(Module.summerFestival, 'ActivityLimitChange');
  const row = rowsIn<LanternFestivalChangeRender>(panel);
  expect([panel.lblCount.text, panel.lblTime.text]).toEqual(['200', '活动剩余时间：4天11小时']);
  // This trade costs 4 tokens: 200 becomes 196, and one of the 50 trades is used up.
  game.tap(row(7).grp_shou);
  expect([panel.lblCount.text, row(7).lbl_times.text]).toEqual(['196', '限购:49/50']);

  // A declined question must leave the count at 196. Accepting it then takes 120 and leaves 76,
  // and this single trade sells the row out.
  game.tap(row(0).grp_shou);
  expect(await game.answer(false)).toBe('确定花费120冰镇椰汁兑换天界神羽x1吗？');
  expect(panel.lblCount.text).toBe('196');
  game.tap(row(0).grp_shou);
  await game.answer(true);
  expect([panel.lblCount.text, row(0).img_chushou.visible, row(0).grp_shou.visible]).toEqual([
    '76',
    true,
    false,
  ]);
});

test('a trade shows what it has brought, and a refused one nothing', () => {
  const panel = panelOn<ActivityCFLimitView>(Module.summerFestival, 'ActivityLimitChange');
  const row = rowsIn<LanternFestivalChangeRender>(panel);
  const gains = () => ui.getViewByName(AlertRwdGetView);
  game.tap(row(7).grp_shou);
  expect(gains()?.rewardList.dataProvider!.source).toEqual([{ key: 1008, value: 2 }]);
  gains()!.close();
  // The first trade left 196 of the 200 tokens. Spending those makes the next request one that the
  // host has to refuse.
  spend(game.player, `${festivalToken(713)}:196`);
  // The request is sent from the node itself, which passes by the checks that a tap on the row
  // would make.
  panel.activity!.children[7]!.reqGetReward();
  expect(gains()?.stage).toBeFalsy();
});

test('the month asks before each trade but that for a group of rewards, and leads to its packs', async () => {
  const panel = panelOn<ActivityBusinessLimitDuiHuanView>(Module.monthHonour, 'ActivityLimitChange');
  const row = rowsIn<BusinessLimitDuiHuanRender>(panel);
  const { activity } = panel;
  expect([panel.lblTime.text, panel.imgdt.width - panel.grpZs.width]).toEqual(['剩余时间：4天12小时', 60]);
  game.tap(row(5).grp_shou);
  expect(await game.answer(false)).toMatch('x1吗？');
  // With a group of rewards in place of a single item, the same tap must send its request without
  // asking.
  changed(activity!.children[5]!, { reward: 'REWARD:1' });
  panel.setData(activity);
  game.tap(row(5).grp_shou);
  // The whole list is compared, so this also proves that the declined trade before it sent
  // nothing.
  expect(game.sent).toEqual([['c_5805', activity!.id, activity!.children[5]!.subId, 0, 0]]);

  expect(row(5).imgRed.visible).toBe(false);
  const pass = activityModel.findVisibleDataByType('Honour', Module.monthHonour)!;
  // The red mark depends on the experience of the month's pass, so the host sends a large amount
  // and the panel is drawn again.
  game.player.send(5802, { promotions: [{ id: pass.id, content: '{"exp":99999}' }] });
  panel.setData(activity);
  expect(row(5).imgRed.visible).toBe(true);

  game.tap(panel.btnAdd);
  expect(hall().shown!.activityType).toBe('DirectBuyGift');
});

test('an exchange without rows is empty; the next one trades in its own name', () => {
  const panel = panelOn<ActivityCFLimitView>(Module.summerFestival, 'ActivityLimitChange');
  const { activity } = panel;
  // The second activity inherits everything from the first but its id. Its children therefore come
  // back too when those of the first are restored below.
  const next = Object.assign(Object.create(activity!) as typeof activity & object, { id: 5 });
  const rows = activity!.children;
  activity!.children = [];
  panel.setData(activity);
  expect([panel.list.itemCount, panel.grpZs.visible]).toEqual([0, false]);
  activity!.children = rows;
  // A node sends its request under the id of its parent, so the rows must be moved to the new
  // activity first.
  for (const node of rows) node.setParent(next);
  panel.setData(next);
  game.withhold('c_5805');
  game.tap(rowsIn<LanternFestivalChangeRender>(panel)(7).grp_shou);
  // Only the message name and the activity id matter here, and 5 shows that the earlier activity
  // was not used.
  expect(game.sent.at(-1)!.slice(0, 2)).toEqual(['c_5805', 5]);
});

test('goods that no table has show an empty cell, not those that stood in the row before', () => {
  const panel = panelOn<ActivityCFLimitView>(Module.summerFestival, 'ActivityLimitChange');
  const row = rowsIn<LanternFestivalChangeRender>(panel)(7);
  const shown = () => [row.lbl_itemName.text, row.itemView.info?.id];
  expect(shown()).toEqual([expect.stringMatching(/./), 1008]);
  // The row showed real goods a moment ago, so anything left over from them would be seen after
  // this change.
  changed(panel.activity!.children[7]!, { reward: '999999:1' });
  panel.setData(panel.activity);
  expect(shown()).toEqual(['', undefined]);
});

test('themed exchanges say nothing of a time that is over', () => {
  const panel = panelOn<ActivityFirstSnowRechangeView>(Module.firstSnow, 'ActivityLimitChange');
  expect(panel.lblTime.text).toContain('活动剩余时间');
  // The line is filled first and then emptied, which proves that the old text is cleared and not
  // just never set.
  panel.activity!.activeTime = 0;
  panel.setData(panel.activity);
  expect(panel.lblTime.text).toBe('');
});

// ---- accumulated recharge ----

test('tiers lead to the store, are claimed when they are reached, and then move to the end', () => {
  const panel = panelOn<ActivityCFManyChargeView>(Module.summerFestival, 'ManyCharge');
  const row = rowsIn<ActivityNYManyChargeRender>(panel);
  const goals = () => panel.activity!.children.map((_, i) => row(i).txtRecharge.text);
  // The store link is replaced by a mock that reports success, so the target can be checked
  // without leaving the panel.
  const store = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(row(0).btnGet);
  expect([store.mock.lastCall, game.sent]).toEqual([[40], []]);
  // The words for the amount stand on the stage and the diamond image does not; in dollar mode at
  // the end the two change places.
  expect([panel.currencyView.text, panel.txt_y.stage, panel.img_zs.stage]).toEqual([
    '累计充值：0',
    expect.anything(),
    null,
  ]);

  // The price is a hundred times the amount shown, so 10,000 counts as 100. That reaches the first
  // tier at 30, but not the third at 198.
  game.player.tell('paid', { goodsId: 1, price: 10_000, type: 0, param: 0 } as never);
  expect([panel.currencyView.text, row(0).btnGet.label, row(2).btnGet.label]).toEqual([
    '累计充值：100',
    '领取',
    '前往充值',
  ]);
  game.tap(row(0).btnGet);
  // The claimed tier of 30 has moved behind the 998 one, and the others keep their order.
  expect(goals()).toEqual(['98', '198', '328', '648', '998', '30']);
  expect([row(5).btnGet.visible, row(5).imgGet.visible]).toEqual([false, true]);

  // In dollar mode the amounts are shown a hundredfold: 100 becomes 10000 and the tier of 98
  // becomes 9800.
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(true);
  panel.activity!.endTime = 0;
  panel.setData(panel.activity);
  expect([panel.currencyView.text, goals()[0], panel.lblTime.text]).toEqual([
    '累计充值：10000',
    '9800',
    '活动已结束',
  ]);
  expect([panel.txt_y.stage, panel.img_zs.stage]).toEqual([null, expect.anything()]);
});

test('the tiers of the lanterns hang from each other, whatever their order', () => {
  const panel = panelOn<LanternFestivalManyChargeView>(Module.lanternFestival, 'ManyCharge');
  const row = rowsIn<LanternFestivalManyRender>(panel);
  // The states are mixed on purpose: 1 can be claimed, 0 is locked and 2 is claimed. The panel
  // must sort them in that order.
  for (const [i, node] of panel.activity!.children.entries()) node.state = [2, 0, 1, 0, 0, 2][i]!;
  panel.setData(panel.activity);
  const parts = ['btnGet', 'imgLock', 'imgGet', 'imgTopLine', 'imgBottomLine'] as const;
  // Each row becomes a string of five digits in the order of the parts. '10011' is a claim button
  // with a line above and below.
  const shown = [0, 1, 2, 3, 4, 5].map((i) => parts.map((part) => Number(row(i)[part].visible)).join(''));
  // Only the first row has a top line and only the last lacks a bottom one, so the lines follow
  // the sorted position and not the tier.
  expect(shown).toEqual(['10011', '01001', '01001', '01001', '00101', '00100']);
  const store = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(row(1).imgLock);
  expect(store).toHaveBeenCalledWith(40);
  game.tap(row(0).btnGet);
  // The first row now holds the third tier, so its id must be the one that is sent.
  expect(game.sent.at(-1)!.slice(0, 3)).toEqual(['c_5805', 70_504, 7_050_403]);
});

// ---- things to wear ----

test('the player is shown in what is sold, which is bought for money or for items', async () => {
  // The look is observed where the figure receives it, since the drawn model can't be compared as
  // text.
  const worn = vi.spyOn(RewardFigure.prototype, 'showLook');
  const panel = panelOn<ActivityCFChargeView>(Module.summerFestival, 'GoldOrChargeGift');
  const row = rowsIn<ActivityCFSaleRender>({ list: panel.lstShop });
  expect(worn.mock.lastCall![0]).toMatchObject({ wingResId: 13_003, bodyResId: 10_016, weaponResId: 12_010 });
  expect([0, 1, 2].map((i) => row(i).btnBuy.label)).toEqual(['68元抢购', '98元抢购', '680钻石']);

  game.tap(row(0).btnBuy);
  expect(await game.pay()).toMatchObject({ type: 1037, param: 7_130_501 });
  expect([row(0).btnBuy.visible, row(0).imgHad.visible]).toEqual([false, true]);
  game.tap(row(2).btnBuy);
  // The third row costs items, so it is bought by a request and not by an order.
  expect(game.sent.at(-1)).toEqual(['c_5805', 71_305, 7_130_503, 71_305, 7_130_503]);
  expect(countOf(game.player, 3208)).toBe(1);

  // The time is ended without a redraw, so the check on the tap has to catch it and no order may
  // be made.
  panel.activity!.activeTime = 0;
  game.tap(row(1).btnBuy);
  expect([game.toasts.at(-1), game.orders]).toEqual(['已超时', []]);

  changed(panel.activity!.children[1]!, { giftReward: '999999:1' });
  panel.setData(panel.activity);
  expect([row(1).lblName.text, row(1).itemView.info?.id]).toEqual(['', undefined]);
});

// ---- packs ----

test('a pack is paid for and then collected; a free one is only collected', async () => {
  const panel = panelOn<ActivityCFShopView>(Module.summerFestival, 'DirectBuyGift');
  const row = rowsIn<ActivitySpeedTurnDirectPurchaseRender>(panel);
  const texts = (i: number) => [row(i).btnGet.label, row(i).lblLimit.text];
  expect([texts(0), texts(1)]).toEqual([
    ['免费领取', '限购0/1次'],
    ['3元', '限购0/5次'],
  ]);
  const before = countOf(game.player, 1003);
  game.tap(row(0).btnGet);
  // The free pack brings 10 of the item at once, and its limit line disappears because the pack is
  // complete.
  expect([countOf(game.player, 1003) - before, row(0).imgGet.visible, row(0).lblLimit.visible]).toEqual([
    10,
    true,
    false,
  ]);
  game.tap(row(1).btnGet);
  expect(await game.pay()).toMatchObject({ type: 19, param: 7_130_602 });
  // Paying raises the count to 1 of 5 but brings no goods yet; the button now offers to collect
  // them.
  expect(texts(1)).toEqual(['领取', '限购1/5次']);

  panel.activity!.activeTime = 0;
  game.tap(row(2).btnGet);
  expect([game.toasts, game.orders]).toEqual([['已超时'], []]);
  // Collecting a pack that is already paid for still works after the time has ended, while buying
  // the next one was refused.
  game.tap(row(1).btnGet);
  // The 30 are 10 from the free pack and 20 from the paid one. With 1 of 5 used, the row shows its
  // price again.
  expect([countOf(game.player, 1003) - before, texts(1)]).toEqual([30, ['3元', '限购1/5次']]);
});

test('prices are exact, and a free row has no price of another one; what can be worn is shown', () => {
  const panel = panelOn<ActivityChristmasStraightBuyView>(Module.christmas, 'DirectBuyGift');
  const row = rowsIn<ActivityChristmasStraightBuyRender>({ list: panel.lstItem! });
  expect([row(0).btnGet.label, row(0).lblLimit.text]).toEqual(['3元', '限购：0/5']);
  // Without a recharge id the row must drop the price that it has just shown.
  changed(panel.activity!.children[0]!, { giftRecharge: 0 });
  panel.setData(panel.activity);
  expect(row(0).btnGet.label).toBe('前往充值');
  // The click handler sits on the group, so a tap on the label inside it must reach it too.
  game.tap(panel.lblShowFashion);
  expect((ui.getViewByName('ActivityDressShowView') as ActivityDressShowView).lblName.text).toBe('圣辉之翼');
});
