/*
 * Plays the shop activities through their panels against the simulated host: day shops, discounts,
 * grouped goods, exchanges, puzzle tasks and packs that the player fills. A typical case gives the
 * player items, opens a panel, taps its buttons, answers the question and then compares toasts,
 * sent messages and labels. The toasts and messages pile up within a case, so the expected arrays
 * depend on the order of the steps. The group rules of puzzle tasks are checked on hand-made data
 * without a panel.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { endActivity } from '#host/server/activity/activity';
import { PUZZLE_DEEDS } from '#host/server/activityShop';
import { countOf, spend, stock } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { countTask } from '#host/world/tasks';
import { DAY } from '#host/world/clock';
import { beginHall } from '#host/server/activity/Run';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { activityModel } from '#activity/ActivityModel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { app } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { ActivityDiscountRender, ActivityLimitDuiHuanRender } from '#activity/parts/goods';
import { BackplaneView } from '#common/frame/BackplaneView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { Currency } from '#core/items/currencies';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import { ActivityDiyChooseView } from './ActivityDiyChooseView.ts';
import type { ActivityDiyGiftRender, ActivityDiyGiftView } from './ActivityDiyGiftView.ts';
import type {
  ActivityExchangeShopRender,
  ActivityExchangeShopView,
  ActivityLimitChangeView,
} from './ActivityExchangeShopView.ts';
import { ActivityLimitShopLinkView } from './ActivityLimitShopLinkView.ts';
import { ActivityLimitGroupRwdView, type ActivityLimitShopView } from './ActivityLimitShopView.ts';
import { type ActivityPuzzleTaskRender, ActivityPuzzleTaskView } from './ActivityPuzzleTaskView.ts';
import type { ActivityShopRender, ActivityShopView } from './ActivityShopView.ts';
import { ActivityDiyGiftSvrCfg, type DataDiyGift } from './DataDiyGift.ts';
import { DataPuzzleTask } from './DataPuzzleTask.ts';
import type { ActivityMysteryShopView, ActivityShopDiscountView } from './shopPanels.ts';

const game = useGame(import.meta.dirname, { closesRewards: true });

/**
 * The caller names the row type and nothing verifies it, so a wrong type argument shows up as a
 * missing part at run time.
 */
const row = <R>(list: { rowAt(i: number): unknown }, i: number): R => list.rowAt(i) as R;
const diamonds = () => countOf(game.player, 1);

test('the day shop opens on its present day; a purchase asks once and keeps the chosen tab', async () => {
  stock(game.player, '1:10000');
  const { list, listDay } = panelOn<ActivityShopView>(Module.activities, 'LimitShop');
  // The activity is on day 3 and has 7 days with goods, so the tab is min(3, 7) - 1 = 2.
  expect([listDay.itemCount, listDay.selectedIndex]).toEqual([7, 2]);
  game.tap(listDay.rowAt(0)!);
  const before = diamonds();
  // Looks the row up again at each use, in case a redraw after the purchase puts another row
  // object in its place.
  const goods = () => row<ActivityShopRender>(list, 0);
  const price = Number(goods().lblPrice.text);
  game.tap(goods().grpBuy0);
  expect(await game.answer(true)).toContain(`${price}钻石`);
  await game.settle();
  // The first tab is still selected although today's is the third: a refresh after a purchase must
  // not run begin() again. The limit reads 0/1 because it shows what is left, 1 - 1, and not what
  // was bought.
  expect([before - diamonds(), listDay.selectedIndex, goods().lblLimit.text]).toEqual([price, 0, '限购:0/1']);
  game.tap(goods().grpBuy1);
  // The second tap is refused before a question or a message, so the number of sent messages stays
  // at 1.
  expect([game.toasts, game.sent.length]).toEqual([['购买次数已达上限'], 1]);
});

test('a player who agrees to a purchase after the end of the shop pays nothing', async () => {
  stock(game.player, '1:10000');
  const { list } = panelOn<ActivityShopView>(Module.activities, 'LimitShop');
  const before = diamonds();
  game.tap(row<ActivityShopRender>(list, 0).grpBuy0);
  // The activity ends while the question is still open. The checks in buy() have passed by then,
  // so the refusal has to come after the answer.
  endActivity(game.player, 2501);
  await game.answer(true);
  expect([diamonds(), game.sent, game.toasts]).toEqual([before, [], ['已超时']]);
});

test('goods of a later day show, but are not sold yet; a second shop shows its own goods', () => {
  beginHall(game.player.world, Module.mergedServers);
  const shop = panelOn<ActivityShopView>(Module.activities, 'LimitShop');
  // The fifth tab stands for a later day than the present third one. Its goods are listed, but
  // buy() stops at the day check and sends nothing.
  game.tap(shop.listDay.rowAt(4)!);
  expect(shop.list.itemCount).toBe(9);
  game.tap(row<ActivityShopRender>(shop.list, 0).grpBuy0);
  expect([game.toasts, game.sent]).toEqual([['当前为活动第3天，该商品尚未开售'], []]);

  // The same view receives another activity, so begin() has to rebuild the tabs, from 7 to 5, and
  // the list. The parent of the first row proves that no goods of the former shop remain.
  shop.setData(activityModel.getDataByType('mergeBuy'));
  expect(shop.listDay.itemCount).toBe(5);
  expect(row<ActivityShopRender>(shop.list, 0).data.parent.activityType).toBe('mergeBuy');
});

test('a discount asks before it looks at the purse, and VIP offers are refused without the level', async () => {
  const { list, activity } = panelOn<ActivityShopDiscountView>(Module.bargains, 'discountShop');
  // Finds a row by its id through activeNodeList, which works as long as the list shows the nodes
  // in that same order.
  const rowOf = (id: number) =>
    row<ActivityDiscountRender>(
      list,
      activity!.activeNodeList.findIndex(({ subId }) => subId === id),
    );
  expect(rowOf(250_301).lblVip.visible).toBe(false);
  list.scrollToIndex(list.itemCount - 1);
  game.tap(rowOf(250_309).btnBuy);
  expect([game.toasts, game.sent]).toEqual([['VIP等级不足'], []]);
  list.scrollToIndex(0);
  // With an empty purse the question still has to appear. Agreeing to it sends nothing, and the
  // answer of false below turns down the question that follows, so that the next purchase starts
  // afresh.
  spend(game.player, `1:${diamonds()}`);
  game.tap(rowOf(250_301).btnBuy);
  expect(await game.answer(true)).toContain('折扣礼包');
  await game.settle();
  expect(game.sent).toEqual([]);
  await game.answer(false);
  stock(game.player, '1:1000');
  game.tap(rowOf(250_301).btnBuy);
  await game.answer(true);
  await game.settle();
  expect([rowOf(250_301).imgGet.visible, rowOf(250_301).btnBuy.visible]).toEqual([true, false]);

  // Any offset other than 0 would do: it shows that the refresh after a purchase keeps the scroll
  // position.
  list.scrollV = 200;
  game.tap(rowOf(250_304).btnBuy);
  await game.answer(true);
  await game.settle();
  expect([rowOf(250_304).data.progress, list.scrollV]).toEqual([1, 200]);
});

test('all goods of a group bring its bonus, which opens the next group and moves the link button on', async () => {
  stock(game.player, '1:10000');
  const links = [61, 5].map((id) => {
    const link = app.stage.addChild(new ActivityLimitShopLinkView());
    link.linkId = id;
    return link;
  });
  const shown = () => links.map(({ visible }) => visible);
  expect([shown(), links[0]!.imgBtn.source]).toEqual([[true, false], 'jzxt_btn_jzlb_png']);

  const panel = panelOn<ActivityLimitShopView>(Module.openingRanks, 'cheapShop');
  game.tap(panel.listGroup.rowAt(1)!);
  // splice(0) reads the toasts and empties the array at once, so the next comparison sees just the
  // toast of the early claim. The refused tab jumps back to index 0.
  expect([game.toasts.splice(0), panel.listGroup.selectedIndex]).toEqual([['领取上一组的集齐奖励后开启'], 0]);
  game.tap(panel.btnRwd);
  game.tap(ui.getViewByName(ActivityLimitGroupRwdView)!.btnGet);
  expect([game.toasts, game.sent]).toEqual([['未达标'], []]);
  ui.closeAllPopup();

  // Buys the three goods of the first group. Its reward can be claimed after the last of them,
  // which the effect on the popup's button shows.
  for (let i = 0; i < 3; i++) {
    game.tap(row<ActivityDiscountRender>(panel.list, i).btnBuy);
    await game.answer(true);
    await game.settle();
  }
  game.tap(panel.btnRwd);
  const popup = ui.getViewByName(ActivityLimitGroupRwdView)!;
  expect(popup.btnGet.showEffect).toBe(true);
  game.tap(popup.btnGet);
  // By the rule in currentGroup(), a group whose goods are all complete and whose reward is
  // claimed is passed over, which gives index 1 here.
  expect([popup.imgGet.visible, panel.listGroup.selectedIndex, shown()]).toEqual([true, 1, [true, true]]);

  ui.closeAllPopup();
  game.tap(panel.listGroup.rowAt(0)!);
  // Setting the same activity again must keep the tab that the player chose, and not return to the
  // current group at index 1.
  panel.setData(panel.activity);
  expect(panel.listGroup.selectedIndex).toBe(0);
});

test('points buy goods up to their limit, and follow the purse', () => {
  const panel = panelOn<ActivityExchangeShopView>(Module.bargains, 'ScoreTurntableShop');
  expect([panel.lblMyValue.text, panel.list.itemCount]).toEqual(['0', 8]);
  // The points arrive while the panel is open, so the label has to follow the purse without a new
  // setData().
  stock(game.player, '41:500');
  expect(panel.lblMyValue.text).toBe('500');
  const goods = () => row<ActivityExchangeShopRender>(panel.list, 4);
  // A server needn't name the goods in a second column.
  Object.assign(goods().data, { cfg: { ...goods().data.cfg, reward: undefined } });
  game.tap(goods().btnBuy);
  // One entry means that the absent second column adds no empty reward to the popup.
  expect(ui.getViewByName(AlertRwdGetView)!.rewardList.itemCount).toBe(1);
  expect([game.sent, panel.lblMyValue.text, goods().lblLimitNum.text]).toEqual([
    [['c_5805', 2506, 250_605, 1, 0]],
    '0',
    '限购:0/1',
  ]);
  // The purse is at 0 and the limit is used up, so either refusal would fit. The player is told
  // about the limit.
  game.tap(goods().btnBuy);
  expect(game.toasts).toEqual(['购买次数已达上限']);
});

test('only precious goods are asked about, and a no trades nothing', async () => {
  stock(game.player, '1003:2000');
  const { list, activity } = panelOn<ActivityLimitChangeView>(Module.activities, 'ActivityLimitChange');
  const rowOf = (id: number) =>
    row<ActivityLimitDuiHuanRender>(
      list,
      activity!.activeNodeList.findIndex(({ subId }) => subId === id),
    );
  // These goods are traded at the first tap, without a question. The 2000 in the bag cover both
  // trades, so a missing message below can't come from a lack of items.
  game.tap(rowOf(250_704).grp_shou);
  expect(game.sent).toHaveLength(1);
  game.tap(rowOf(250_705).grp_shou);
  expect(await game.answer(false)).toBe('确定花费500强化石兑换圣辉之翼x1吗？');
  await game.settle();
  expect(game.sent).toHaveLength(1);
  game.tap(rowOf(250_705).grp_shou);
  await game.answer(true);
  await game.settle();
  expect([rowOf(250_705).img_chushou.visible, rowOf(250_705).grp_shou.visible]).toEqual([true, false]);
});

test('after the play no red dot leads to goods, although the player could pay for them', () => {
  stock(game.player, '1003:2000');
  const panel = panelOn<ActivityLimitChangeView>(Module.activities, 'ActivityLimitChange');
  const activity = panel.activity!;
  // Reads the activity's own dot and whether a row shows one. The optional access allows for nodes
  // that have no row at the moment.
  const dots = () => ({
    tab: activity.isRed,
    goods: activity.activeNodeList.some(
      (_, i) => row<ActivityLimitDuiHuanRender | undefined>(panel.list, i)?.imgRed.visible,
    ),
  });
  expect(dots()).toEqual({ tab: true, goods: true });
  // Puts the end of the play into the past while the activity itself goes on. recheck() then
  // renews the activity's dot, and setData() redraws the rows with theirs.
  activity.activeTime = 0;
  activityModel.recheck(activity);
  panel.setData(activity);
  expect(dots()).toEqual({ tab: false, goods: false });
});

test('the further refreshes lead to the mystery shop', () => {
  // The jump is replaced, so the case checks the target id without opening the other module.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const panel = panelOn<ActivityMysteryShopView>(Module.bargains, 'MysteryShopCount');
  expect(panel.fntValue.text).toBe('+3');
  game.tap(panel.btnLink);
  expect(jump).toHaveBeenCalledWith(117);
});

// ---- puzzle tasks ----

function tasksOf(rows: readonly object[], states: readonly number[] = []): DataPuzzleTask {
  const activity = Object.assign(new DataPuzzleTask(1), {
    activityType: 'PuzzleTask',
    startTime: svrTmModel.serverTime,
  });
  // The ids count from 1, but a row may bring its own, because it is spread after the default.
  activity.createNodeList(rows.map((one, i) => ({ id: i + 1, ...one })));
  for (const [i, state] of states.entries()) activity.children[i]!.state = state;
  return activity;
}

test.each([
  [[0, 0], 0, []],
  [[0, 1], 1, [2]],
  [[1, 1], 1, [1]],
  [[2, 1], 2, [2]],
])('tasks with the states %j make a group of state %i', (states, state, claimed) => {
  // The first two tasks share group 5, and the one of type 12 represents them although it comes
  // second. The third has no group, so its id is the number of children plus its own id, 3 + 3 =
  // 6. In the last case the states 2 and 1 make the group complete, yet reqGetReward() still looks
  // for a task that can be claimed and finds task 2.
  const activity = tasksOf([{ group: 5 }, { group: 5, type: 12 }, {}], states);
  const operate = vi.spyOn(activity, 'operate').mockReturnValue(true);
  const [group, single] = activity.taskGroups;
  expect([group!.groupId, single!.groupId, group!.state]).toEqual([5, 3 + 3, state]);
  expect(group!.cfg).toBe(activity.children[1]!.cfg);
  group!.reqGetReward();
  expect(operate.mock.calls.map(([id]) => id)).toEqual(claimed);
  // What is left of a claimed group doesn't keep the dot lit.
  expect(ActivityChecker.getRedCheckerByKey('PuzzleTask')!.check(activity)).toBe(state === 1);
});

const groupsOn = ({ list }: ActivityPuzzleTaskView) =>
  Array.from({ length: list.itemCount }, (_, i) => row<ActivityPuzzleTaskRender>(list, i));

test('any of several tasks brings the reward; an open one leads to its module', () => {
  game.unlock();
  const panel = panelOn<ActivityPuzzleTaskView>(Module.activities, 'PuzzleTask');
  // Found by its group id, since the position in the list may change once a reward is claimed.
  const either = () => groupsOn(panel).find(({ data }) => data.groupId === 1)!;
  expect([either().lblTitle0.text, either().lblTitle1.text, either().btnGet.label]).toEqual([
    '商城购买0/5次',
    '任意充值0/1次',
    '前往',
  ]);
  // One recharge completes one of the two alternatives, and that is enough for the button to
  // change from leading to a module to claiming.
  deliver(game.player, { goodsId: 2, type: 0, param: 0 });
  expect([either().lblTitle1.text, either().btnGet.label]).toEqual(['任意充值1/1次', '领取']);
  game.tap(either().btnGet);
  // The claim names the completed task, 250903, and not the group. The row disappears although the
  // other task was left undone.
  expect([game.sent.at(-1), either().visible]).toEqual([['c_5805', 2509, 250_903, 0, 0], false]);

  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(groupsOn(panel).find(({ data }) => data.cfg?.moduleId === Module.arena)!.btnGet);
  expect(jump).toHaveBeenCalledWith(105);
});

test('all tasks in time bring the goddess and the bonus, in the module of their own, too', () => {
  linkModel.doLinkTo(Module.puzzleTask);
  const view = ui.getViewByName(ActivityPuzzleTaskView)!;
  expect(BackplaneView.ins().imgTitle.source).toBe('module_title_146_png');
  game.tap(view.btnAll);
  expect(game.toasts).toEqual(['未达标']);
  // 200 is high enough to finish each of the tasks, whatever its goal.
  for (const deed of Object.values(PUZZLE_DEEDS)) countTask(game.player, deed, 200);
  for (const { btnGet } of groupsOn(view)) game.tap(btnGet);
  expect(groupsOn(view).some(({ visible }) => visible)).toBe(false);
  game.tap(view.btnTime);
  game.tap(view.btnAll);
  expect([view.imgAll.visible, view.imgTime.visible, countOf(game.player, 3310)]).toEqual([true, true, 1]);
});

test('a player who has done all tasks in time and claimed none gets their rewards and the bonus by mail', () => {
  for (const deed of Object.values(PUZZLE_DEEDS)) countTask(game.player, deed, 200);
  const mails = () => mailModel.getMailArr()!.filter(({ title }) => title === '拼图任务');
  game.skip(3 * DAY);
  // Nothing is mailed after three days; the mail comes with the fourth. It holds the tasks'
  // rewards, with the bonus of 500 diamonds as the last attachment.
  expect(mails()).toEqual([]);
  game.skip(DAY);
  expect(mails().map(({ fj }) => fj!.at(-1))).toMatchObject([{ id: Currency.diamond, count: 500 }]);
  expect(mails()[0]!.fj).toContainEqual(expect.objectContaining({ id: 1003, count: 30 }));
  linkModel.doLinkTo(Module.puzzleTask);
  const view = ui.getViewByName(ActivityPuzzleTaskView)!;
  expect([view.imgTime.visible, view.btnTime.visible]).toEqual([true, false]);
  // The mail covers the bonus for time, so its button is gone. The reward for the whole picture
  // still has to be claimed by hand.
  game.tap(view.btnAll);
  expect(countOf(game.player, 3310)).toBe(1);
});

test('the module of the tasks closes when they end', () => {
  linkModel.doLinkTo(Module.puzzleTask);
  endActivity(game.player, 2510);
  // Both a view that is gone and one that is off the stage count as closed.
  expect([!!ui.getViewByName(ActivityPuzzleTaskView)?.stage, game.toasts]).toEqual([
    false,
    ['拼图任务当前没有开启的活动！'],
  ]);
});

// ---- packs that the player fills ----

const packOn = ({ list }: ActivityDiyGiftView, i: number) => row<ActivityDiyGiftRender>(list, i);

test('a pack is filled, bought, kept as it was picked, and claimed', async () => {
  const panel = panelOn<ActivityDiyGiftView>(Module.activities, 'DiyGift');
  const pack = () => packOn(panel, 0);
  expect([pack().btnDiy.visible, pack().btnGet.visible, pack().lblTitle.text]).toEqual([
    true,
    false,
    '6元定制礼包',
  ]);
  game.tap(pack().btnDiy);
  const popup = ui.getViewByName(ActivityDiyChooseView)!;
  game.tap(popup.list.rowAt(1)!);
  // One of the two slots is still empty, so the popup refuses and sends nothing.
  game.tap(popup.btnSure);
  expect([game.toasts, game.sent]).toEqual([['奖励未选满'], []]);
  game.tap(popup.item1);
  game.tap(popup.list.rowAt(3)!);
  game.tap(popup.btnSure);
  // The two arrays belong together by position: slot 0 takes index 1 of its pool, and slot 1 takes
  // index 3.
  expect(game.sent).toEqual([['c_5851', 2511, 251_101, [0, 1], [1, 3]]]);

  expect([pack().btnDiy.visible, pack().btnGet.label]).toEqual([false, '购买']);
  game.tap(pack().btnGet);
  expect(await game.pay()).toMatchObject({ type: 4, param: 251_101 });
  expect([pack().btnGet.label, pack().lblLimit.text]).toEqual(['领取', '[限购1/3次]']);
  const tips = vi.spyOn(linkModel, 'linkItemTips').mockReturnValue();
  game.tap(pack().listRwd.rowAt(0)!);
  // After the payment a tap on a reward shows its tips. The popup stays closed, so the choice
  // can't be changed any more.
  expect([popup.stage, tips.mock.lastCall?.[0]]).toMatchObject([null, { id: 1006 }]);
  const before = countOf(game.player, 1008);
  game.tap(pack().btnGet);
  expect(countOf(game.player, 1008)).toBe(before + 10);
});

test('the popup begins with what this pack has saved, on a slot that exists', () => {
  const panel = panelOn<ActivityDiyGiftView>(Module.activities, 'DiyGift');
  const [first, , third] = panel.activity!.children;
  // Picks are saved for the first pack alone. The third has no entry, so getDiyRewardInfoList()
  // gives it an undefined index for each slot.
  panel.activity!.setPosInfo([{ id: first!.subId, slots: [0, 1], picks: [2, 0] }]);
  // Slot 5 doesn't exist, so the popup begins on the last one, item1, whose saved pick is 0. The
  // -1 below leads to the first slot in the same way.
  const popup = ui.popup(ActivityDiyChooseView, { params: [first!, 5] });
  expect([popup.item0.rewardIndex, popup.item1.imgSelected.visible, popup.list.selectedIndex]).toEqual([
    2,
    true,
    0,
  ]);
  popup.close();
  ui.popup(ActivityDiyChooseView, { params: [third!, -1] });
  expect([popup.item0.rewardIndex, popup.item0.imgSelected.visible, popup.lblDesc.text]).toEqual([
    undefined,
    true,
    '请从上方选择一件奖励',
  ]);
});

test('a pack without slots can be bought at once', () => {
  const activity = activityModel.getDataByType<DataDiyGift>('DiyGift')!;
  activity.createNodeList([new ActivityDiyGiftSvrCfg().create({ id: 1, reward: '1:5', pools: '' })]);
  // The panel opens after the nodes have been replaced, so its first row is the pack made here.
  const { btnDiy, btnGet } = packOn(panelOn<ActivityDiyGiftView>(Module.activities, 'DiyGift'), 0);
  expect(btnDiy.visible).toBe(false);
  expect(btnGet.visible).toBe(true);
});

test('a pack takes no money after the play time', async () => {
  const panel = panelOn<ActivityDiyGiftView>(Module.activities, 'DiyGift');
  const activity = panel.activity!;
  activity.setPosInfo([{ id: 251_101, slots: [0, 1], picks: [0, 0] }]);
  panel.setData(activity);
  // The time runs out after the row was drawn, so the buy button is still there. The tap itself
  // has to notice the end, before an order is made.
  activity.activeTime = svrTmModel.serverTime - DAY;
  game.tap(packOn(panel, 0).btnGet);
  await game.settle();
  expect([game.toasts, game.orders]).toEqual([['已超时'], []]);
});
