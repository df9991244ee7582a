/*
 * Drives the recharge pages as a player would, by taps, recharges and skipped time, and compares
 * labels, toasts, sent messages and mails with the expected ones. Some tests open real pages
 * through panelOn against the host's plans; others build a bare activity with withRows and set its
 * states by hand. The steps within a test depend on their order, since later checks rest on
 * earlier recharges and claims. After a skipped day a page is often opened again before it is
 * read.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { PACT } from '#host/content/goddess';
import { allPlans } from '#host/server/activity/plans';
import { countOf, spend, stock } from '#host/server/bag';
import { sendTime } from '#host/server/clock';
import { roleOf } from '#host/server/login';
import { deliver } from '#host/server/recharge/recharge';
import { clock, DAY, HOUR } from '#host/world/clock';
import { useGame } from '#test/game';
import { panelOn } from '#test/activities';
import { activityModel } from '#activity/ActivityModel';
import { DataActivity } from '#activity/records/DataActivity';
import { MARK_TAPPED } from '#common/controls/bars/AverageProgressBar';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { app, observer } from '#pub';
import type { ActivityConsumeRebateView } from './ActivityConsumeRebateView.ts';
import type { ActivityContinueRechargeView } from './ActivityContinueRechargeView.ts';
import { type ActivityDayFanliView, summaryOf } from './ActivityDayFanliView.ts';
import type { ActivityLeiChongView } from './ActivityLeiChongView.ts';
import type { ActivityLcRebateRender, ActivityLianChongRebateView } from './ActivityLianChongRebateView.ts';
import { type ActivityLianChongView, getCurNode } from './ActivityLianChongView.ts';
import { ActivityReturnDiamondsView } from './ActivityReturnDiamondsView.ts';
import { ActivityRichGiftRender } from './ActivityRichGiftRender.ts';
import { type ActivityRechargeResetView, ActivityResetFirstAlertView } from './RechargeReset.ts';
import { DataReturnDiamonds } from './ReturnDiamonds.ts';
import type { RmbContinueChargeView, ShownCfg } from './RmbContinueChargeView.ts';

const game = useGame(import.meta.dirname);

/**
 * The fallback gives an empty mailbox, so a player without mail counts as 0.
 */
const mailsCalled = (name: string) =>
  game.player
    .part<{ mails: { title: string }[] }>('mail', () => ({ mails: [] }))
    .mails.filter(({ title }) => title === name).length;
/** The store's goods: 2 costs 30 yuan. */
const recharge30 = () => deliver(game.player, { goodsId: 2, type: 0, param: 0 });
/**
 * The cast lets a test give only the columns it needs. The extra fields are assigned after the
 * nodes exist and overwrite the activity's own, such as rechargeNum.
 */
const withRows = <A extends DataActivity>(activity: A, rows: readonly object[], more = {}): A => {
  activity.createNodeList(rows as never);
  return Object.assign(activity, more);
};

test('stages of days: refused, reached by a recharge, claimed; then the next one shows tomorrow', () => {
  const panel = panelOn<ActivityLianChongView>(Module.bargains, 'lianchongfanli');
  // The stage isn't reached yet: the tap gives a toast and sends nothing, so the client itself
  // refuses.
  game.tap(panel.btnGet);
  expect([game.toasts, game.sent]).toEqual([['未达标'], []]);
  recharge30();
  expect([panel.btnGet.label, panel.lblProgress.text]).toEqual(['领取', '当前已连续充值1/7天']);
  game.tap(panel.btnGet);
  // The recharge button outlasts the claim because the seventh day isn't reached and more than a
  // day is left.
  expect([panel.imgHas.visible, panel.grpBtn.visible, panel.btnRecharge.visible]).toEqual([
    true,
    false,
    true,
  ]);
  // The new day starts with nothing recharged, so getCurNode passes over the claimed stage and
  // returns the second one.
  game.skip(DAY);
  expect(panelOn<ActivityLianChongView>(Module.bargains, 'lianchongfanli').btnGet.label).toBe('未达标');
});

test('what the pages show large can be won there', () => {
  // This looks at the plans and opens no page. The rewards of all rows in a plan are collected
  // first, because a row may preview what a later row gives.
  const rows = allPlans().flatMap((plan) => {
    const won = plan.rows.flatMap(({ reward }) => costs<Pair>(reward)).map(({ key }) => key);
    return (plan.rows as readonly (ShownCfg & { showGodness?: string })[]).map((row) => ({ row, won }));
  });
  // Accepts a single number as well as a joined list: "3101,3102" gives both ids. Zeros are
  // dropped, so a missing column adds nothing.
  const idsIn = (list: string | number = ''): number[] => String(list).split(',').map(Number).filter(Boolean);
  // A goddess is won as an item with the id PACT plus her own, so her id is shifted before the
  // comparison. Each miss becomes a text with the row and the item, which a failure then prints.
  const missing = rows.flatMap(({ row: { id, showItem, showGodness }, won }) =>
    [...idsIn(showItem), ...idsIn(showGodness).map((goddess) => PACT + goddess)]
      .filter((item) => !won.includes(item))
      .map((item) => `${id} shows ${item}`),
  );
  expect(missing).toEqual([]);
});

test('a page leads to the store only as long as a recharge counts', () => {
  // The jump is replaced by a stub, so the calls can be counted without leaving the page.
  const jump = vi.spyOn(linkModel, 'linkToRmbView').mockReturnValue();
  const stages = () => panelOn<ActivityLianChongView>(Module.bargains, 'lianchongfanli');
  const days = () => panelOn<ActivityDayFanliView>(Module.activities, 'dayfanli');
  game.tap(stages().btnRecharge);
  game.tap(days().desView.lblCharge);
  expect([jump.mock.calls.length, game.toasts]).toEqual([2, []]);
  // Moving the end of the active time just behind the server time closes both activities. The taps
  // then show a toast each, and the count of jumps stays at 2.
  for (const open of [stages, days]) open().activity!.activeTime = svrTmModel.serverTime - 1;
  game.tap(stages().btnRecharge);
  game.tap(days().desView.lblCharge);
  expect([jump.mock.calls.length, game.toasts]).toEqual([2, ['已超时', '已超时']]);
});

test('a day without a recharge begins the row of days anew, and takes nothing that was reached before', () => {
  const stages = () => panelOn<ActivityLianChongView>(Module.bargains, 'lianchongfanli');
  recharge30();
  // Two days leave a whole day without a recharge in between, which puts the count back to 0. The
  // first stage was reached before that and can still be claimed.
  game.skip(2 * DAY);
  const panel = stages();
  expect({ text: panel.lblProgress.text, button: panel.btnGet.label }).toEqual({
    text: '当前已连续充值0/7天',
    button: '领取',
  });
  // The same panel is read again without being reopened, so this also checks that a recharge
  // redraws it.
  recharge30();
  expect(panel.lblProgress.text).toBe('当前已连续充值1/7天');
  game.skip(DAY);
  recharge30();
  expect(stages().lblProgress.text).toBe('当前已连续充值2/7天');
});

// The daily amount is 30, and the states 0, 1 and 2 mean unreached, claimable and claimed. In the
// last two cases only today's amount differs: at 0 the unreached first stage returns before the
// claimable second is looked at, while at 30 the loop goes on to it.
test.each([
  // today's amount, states, the stage that shows
  [0, [2, 2], 1],
  [30, [2, 2], 2],
  [30, [2, 0], 1],
  [30, [0, 0], 2],
  [0, [2, 0], 2],
  [0, [0, 1], 1],
  [30, [0, 1], 2],
])('of stages with %i today and the states %j the one numbered %i shows', (rechargeNum, states, id) => {
  // The ids count from 1, so the subId of the result is the stage's position.
  const rows = states.map((_, i) => ({ id: i + 1, value: 30 }));
  const activity = withRows(new DataActivity(1), rows, { rechargeNum });
  for (const [i, node] of activity.children.entries()) node.state = states[i]!;
  expect(getCurNode(activity)?.subId).toBe(id);
});

test("a day's reward comes once a day, and the skill after five days", () => {
  const panel = panelOn<ActivityContinueRechargeView>(Module.openingContests, 'ContinueCharge');
  expect([panel.lblSkillType.text, panel.lblSkillName.text]).toEqual(['被动技能：', '光明守护']);
  for (let day = 1; day <= 5; day++) {
    recharge30();
    // The page is opened anew in each round, since a day has passed since the last one.
    const { btnGet, imgHas, lblProgress } = panelOn<ActivityContinueRechargeView>(
      Module.openingContests,
      'ContinueCharge',
    );
    expect(lblProgress.text).toBe(`当前已连续充值${day}/5天`);
    game.tap(btnGet);
    expect(imgHas.visible).toBe(true);
    // No day is skipped after the fifth claim, so the checks below run on that same day.
    if (day < 5) game.skip(DAY);
  }
  expect(countOf(game.player, 1006)).toBeGreaterThanOrEqual(50);
  // The fallback says false, so this holds only if the host has stored the skill.
  expect(game.player.part('lightSkill', () => ({ has: false })).has).toBe(true);
});

test('the last reward shows large, and a tap puts it on', () => {
  const panel = panelOn<RmbContinueChargeView>(Module.openingRanks, 'RmbContinueCharge');
  // draw builds both names from the last row: its previewed item 3101 and its amount of 30.
  expect([panel.imgShow.source, panel.imgValue.source]).toEqual([
    'lcfl_showItem_3101_png',
    'lcfl_value_30_png',
  ]);
  // Item 3101 is no goddess, so the tap opens the dress preview instead of the goddess's screen.
  game.tap(panel.imgWear);
  expect(ui.getViewByName('ActivityDressShowView')?.stage).toBeTruthy();
});

test('the dates of the activity stay while its time runs out', () => {
  const { lblTime, lblLeastTime } = panelOn<RmbContinueChargeView>(
    Module.openingRanks,
    'RmbContinueCharge',
  ).desView;
  // Both texts are read before the skip and compared on the same labels, so the countdown has to
  // refresh without the page being opened again.
  const [dates, left] = [lblTime.text, lblLeastTime.text];
  game.skip(2 * HOUR);
  expect([lblTime.text, lblLeastTime.text === left]).toEqual([dates, false]);
});

test('a single goal tells what is missing, never less than nothing', () => {
  const panel = panelOn<ActivityLeiChongView>(Module.activities, 'leichongfanli');
  expect(panel.lblCharge.text).toBe('已充值0元，还需充值328元');
  game.tap(panel.btnGet);
  expect(game.toasts).toEqual(['充值金额不足']);
  // This one purchase meets the goal of 328. The line with the missing amount is then hidden
  // instead of showing zero or less.
  deliver(game.player, { goodsId: 8, type: 0, param: 0 });
  expect([panel.btnGet.label, panel.lblCharge.visible]).toEqual(['领取', false]);
  game.tap(panel.btnGet);
  expect(panel.imgHas.visible).toBe(true);
});

test('the summary adds up equal rewards and lists the largest first', () => {
  // Item 5 adds up to 100 + 50 = 150 and passes the 120 of item 6. The largest single amount is
  // 120, so sorting before adding would give the wrong order.
  const activity = withRows(new DataActivity(1), [
    { id: 1, reward: '5:100,6:120' },
    { id: 2, reward: '5:50' },
  ]);
  expect(summaryOf(activity)).toEqual([
    { key: 5, value: '150' },
    { key: 6, value: '120' },
  ]);
});

test('spent diamonds reach tiers, any tier can be looked at, and a capped part comes back at the end', () => {
  // The stock covers both expenses, 999 and 15000, together 15999.
  stock(game.player, '1:20000');
  const panel = panelOn<ActivityConsumeRebateView>(Module.spendingRanks, 'Cornucopia');
  // One diamond short of the tier at 1000: a lower tier can be claimed already, while the second
  // one, tapped below, is still refused.
  spend(game.player, '1:999');
  expect([panel.lblNum.text, panel.lblReturn.text, panel.btnGet.label]).toEqual(['999', '199', '领取']);
  game.tap(panel.grpItem.getChildAt(1)!);
  expect([panel.lblInfo.text, panel.btnGet.label]).toEqual(['消费1000钻可额外领取', '未达标']);
  game.tap(panel.btnGet);
  expect([game.toasts, game.sent]).toEqual([['未达标'], []]);
  // At the share that gave 199 for 999, a total of 15999 would return more than 3000, so 2000
  // shows the cap.
  spend(game.player, '1:15000');
  expect(panel.lblReturn.text).toBe('2000');
  const before = countOf(game.player, 1);
  for (const node of panel.activity!.children) node.reqGetReward();
  expect([panel.imgHas.visible, panel.lblProgress.visible, panel.btnGet.visible]).toEqual([
    true,
    false,
    false,
  ]);
  // After the end the return arrives as one mail. The diamonds in the bag stay as they were,
  // because nothing has been taken from that mail.
  game.skip(6 * DAY);
  expect(mailsCalled('聚宝盆返还')).toBe(1);
  expect(countOf(game.player, 1)).toBe(before);
});

test('a mark of a recharge bar answers only to its own tap', () => {
  const activity = withRows(new DataActivity(1), [{ id: 7, reward: '1003:5' }], {
    activityType: 'ManyCharge',
  });
  const [node] = activity.children;
  const claims: number[] = [];
  // The replacement records the claimed id instead of sending it. push returns the new length, so
  // the result is true.
  activity.operate = (id) => claims.push(id) > 0;
  const mark = app.stage.addChild(new ActivityRichGiftRender());
  mark.itemIndex = 1;
  mark.data = { node: node! };
  // The mark has index 1, so the first tap isn't meant for it. The second one is, but the goal is
  // unreached and nothing is claimed.
  observer.post(MARK_TAPPED, 0);
  observer.post(MARK_TAPPED, 1);
  expect([claims, mark.img_tab.source]).toEqual([[], 'dlhl_bar01b_png']);
  node!.state = 1;
  // A changed state alone redraws nothing; the mark follows it in dataChanged, so it gets a new
  // data object.
  mark.data = { node: node! };
  observer.post(MARK_TAPPED, 1);
  expect([claims, mark.img_tab.source, mark.red.visible]).toEqual([[7], 'dlhl_bar02b_png', true]);
  mark.removeSelf();
});

test('first purchases are reset once, not before there are any, and the hall leads to the store', () => {
  const panel = panelOn<ActivityRechargeResetView>(Module.mergedServers, 'FirstChargeReset');
  game.tap(panel.btnCharge);
  const { btnReset } = game.opened(ActivityResetFirstAlertView)!;
  // No first purchase is used yet, so the popup only shows a toast. splice returns the toasts and
  // empties the list, which lets the later check start from nothing.
  game.tap(btnReset);
  expect([game.toasts.splice(0), game.sent, panel.activity!.isRed]).toEqual([
    ['当前充值均为首充双倍，无需重置'],
    [],
    false,
  ]);
  recharge30();
  expect(panel.activity!.isRed).toBe(true);
  // Taken after the first recharge and before the reset, so the difference below leaves out what
  // that recharge gave.
  const before = countOf(game.player, 1);
  game.tap(btnReset);
  game.frames(200);
  expect(game.opened(ActivityResetFirstAlertView)).toBeUndefined();
  expect(game.toasts).toEqual(['首充奖励已重置']);
  recharge30();
  expect(countOf(game.player, 1) - before).toBeGreaterThanOrEqual(6000);
  // The second recharge must not announce the reset again.
  expect(game.toasts.filter((text) => text === '首充奖励已重置')).toHaveLength(1);
});

test('a returning offer is bought, shown as bought, and pays back by mail day by day', async () => {
  // The offers open by the days since the hero's creation, so the creation is set to the opening
  // of the server and sent to the client before the popup opens.
  roleOf(game.player).createTime = clock.openTime;
  sendTime(game.player);
  linkModel.doLinkTo(Module.diamondReturn);
  const view = game.opened(ActivityReturnDiamondsView)!;
  expect([view.listBtn.itemCount, view.fntCost.text, view.grpHas.visible]).toEqual([2, '1600', false]);
  // The first offer is selected on opening. The tap moves to the second, and the total of the
  // returns changes from 1600 to 5000.
  game.tap(view.listBtn.rowAt(1)!);
  expect([view.fntCost.text, view.fntPrice.text]).toEqual(['5000', '68元']);
  game.tap(view.btnBuy);
  await game.pay();
  // No day has passed since the purchase, so the step of day 1 is the next return and is 1 day
  // away.
  expect([view.grpHas.visible, view.grpBtn.visible, view.lblNext.text]).toEqual([
    true,
    false,
    '1天后返还1000钻石',
  ]);
  game.skip(DAY);
  game.skip(DAY);
  expect(mailsCalled('钻石返还')).toBe(2);
});

test('an offer is open strictly between its two midnights, and all bought leave only what pays back', () => {
  const created = svrTmModel.createTime;
  // roleDay 0 and 1 give the same start, because the days added to midnight are roleDay - 1 but at
  // least 0.
  const activity = withRows(new DataReturnDiamonds(1), [
    { id: 1, roleDay: 0, duration: 2 },
    { id: 2, roleDay: 1, duration: 2 },
  ]);
  const [first, second] = activity.children;
  expect(first!.startTime).toBe(second!.startTime);
  expect(created - first!.startTime).toBeLessThan(DAY);
  // Sets the client's server time and then asks the second offer, so each call below tests one
  // instant.
  const at = (time: number) => {
    svrTmModel.serverTime = time;
    return second!.isActive();
  };
  const { startTime, endTime } = second!;
  expect([at(startTime), at(startTime + 1), at(endTime - 1), at(endTime)]).toEqual([
    false,
    true,
    true,
    false,
  ]);
  // The clock still stands at the end time from the last call: the activity takes the latest end
  // of the unbought offers, but none of them shows any more.
  activity.checkNodes();
  expect([activity.endTime, activity.visible]).toEqual([endTime, false]);
  // With both offers bought none is left to buy, and the end time falls to 0. The activity stays
  // visible through the second offer alone, which still pays back; the first has no buyTime.
  activity.setServerStates([
    { id: 1, state: 2 },
    { id: 2, state: 2 },
  ]);
  activity.checkNodes();
  Object.assign(second!, { buyTime: 1, returnEndTime: endTime + 10 });
  expect([activity.endTime, activity.visible]).toEqual([0, true]);
  // The end of the returns is excluded too: at exactly that time the offer is gone.
  at(endTime + 10);
  expect(activity.visible).toBe(false);
});

const rebate = () => panelOn<ActivityLianChongRebateView>(Module.bargains, 'ContinueRebate');
const rowsOf = ({ list }: ActivityLianChongRebateView) =>
  Array.from({ length: list.itemCount }, (_, i) => list.rowAt(i) as unknown as ActivityLcRebateRender);

test('daily amounts have tabs of one width; on the last day missed days can be made up', () => {
  // One recharge makes the first of four days claimable on the tab that opens first.
  recharge30();
  const panel = rebate();
  expect(panel.listBtn.rowAt(0)!.width).toBeCloseTo(193.33, 1);
  expect([panel.listBtn.selectedIndex, panel.lblDay.text]).toEqual([0, '已累计1/4天，满4天后再充1天得大奖']);
  expect(rowsOf(panel).map(({ btn, lblMakeUp }) => [btn.label, lblMakeUp.visible])).toEqual([
    ['领取', false],
    ['未达标', false],
    ['未达标', false],
    ['未达标', false],
  ]);
  game.tap(rowsOf(panel)[0]!.btn);
  expect(rowsOf(panel)[0]!.imgHas.visible).toBe(true);

  game.skip(5 * DAY);
  const last = rebate();
  // The third tab is selected by hand, and setData then draws its rows.
  last.listBtn.selectedIndex = 2;
  last.setData(activityModel.getDataByType('ContinueRebate'));
  // The daily amount here is 98, and the 30 recharged on the first day count towards the total.
  // One day lacks 98 - 30 = 68, two lack 196 - 30 = 166, and so on up to 392 - 30 = 362.
  expect(rowsOf(last).map(({ lblMakeUp }) => lblMakeUp.text)).toEqual([
    '再充68/98元',
    '再充166/196元',
    '再充264/294元',
    '再充362/392元',
  ]);
  // Earlier messages are cleared, so the check sees only what this tap sends. A row that can be
  // made up still can't be claimed before the recharge.
  game.sent.length = 0;
  game.tap(rowsOf(last)[0]!.btn);
  expect([game.sent, game.toasts.at(-1)]).toEqual([[], '未达标']);
  // A single purchase covers the 362 missing for the fourth row, so all four rows become claimable
  // at once, and so does the panel's own button.
  deliver(game.player, { goodsId: 8, type: 0, param: 0 });
  expect(rowsOf(last).map(({ data }) => data.node.state)).toEqual([1, 1, 1, 1]);
  expect(last.btn.label).toBe('领取');
});
