/*
 * Plays the pass from the server's messages to the screens. Most tests send a made-up season with
 * `season`, or start from the stored late profile, then tap through views and compare texts, model
 * values, sent messages and mails. The profile stands at level 14 with 40 points, no card and some
 * claimable rewards, and several expected numbers build on that. Tests about the end of a season
 * move the clock and read what the mails bring.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Answers } from '#protocol/wire';
import { ClientLog, netSender } from '#pub';
import { deliver } from '#host/server/recharge/recharge';
import { Currency } from '#core/items/currencies';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { mailModel } from '#module/mail/MailModel';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { TokenBuyCardView, TokenNewBuyCardView } from './cardViews.ts';
import { PASS_EXP, TokenTaskType as Kind, TokenType } from './tables.ts';
import { TokenBuyLevelView } from './TokenBuyLevelView.ts';
import { TokenRewardShowView } from './TokenRewardShowView.ts';
import type { TokenRewardView } from './TokenRewardView.ts';
import { TokenTaskMainView } from './TokenTaskMainView.ts';
import { PASS_RED, tokenTaskModel } from './TokenTaskModel.ts';
import type { TokenTaskRender, TokenTaskView } from './TokenTaskView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
const DAY = 86_400_000;
beforeEach(() => game.unlock());

/**
 * Sends a complete season, so whatever a call doesn't name falls back to these defaults: a classic
 * season at level 0, nothing claimed, one day left. With passType 1 the player has no card; 2 and
 * 3 both count as having one.
 */
const season = (fields: Partial<Answers['n_8602']> = {}) =>
  game.player.send(8602, {
    season: 1,
    banquetVersion: 0,
    taskInfo: [],
    startTime: 0,
    endTime: svrTmModel.serverTime + DAY,
    passType: 1,
    exp: 0,
    level: 0,
    rewardFreeLevels: [],
    rewardPayLevels: [],
    ...fields,
  });
/**
 * The cast is unchecked: P has to fit the page that the hub really opens, which may differ from
 * the asked tab when something can be claimed elsewhere.
 */
function open<P>(tab = 0, option = 0): P {
  const { stackView } = ui.show(TokenTaskMainView, { params: [tab, option] });
  return stackView.children[0] as unknown as P;
}
/**
 * The free state comes first, then the one of the card: 0 is unmet, 1 ready, 2 claimed.
 */
const statesAt = (level: number) => {
  const { normalState, specialState } = tokenTaskModel.getTypeToken(level)!;
  return [normalState, specialState];
};

// ---- the model ----

test('a reached level pays its free rewards, and those of the card once that is held', () => {
  // Level 1 is claimed on both sides. Level 2 is reached, but its card reward stays at 0 without a
  // card. Level 3 lies above the player.
  season({ level: 2, rewardFreeLevels: [1], rewardPayLevels: [1] });
  expect([1, 2, 3].map(statesAt)).toEqual([
    [2, 2],
    [1, 0],
    [0, 0],
  ]);
  season({ level: 2, passType: 2 });
  expect(statesAt(2)).toEqual([1, 1]);
});

test('a task of the card waits for it, and claimable tasks stand first', () => {
  const row = config.tokenTask.list[0]!;
  // Copies of one real row that differ in id, sort and tag, so that only these decide the order.
  // Task 2 is the one that needs the card.
  const task = (id: number, taskTag: number) => ({ ...row, id, taskTag, sort: id });
  withTable('tokenTask', [task(1, 1), task(2, 2), task(3, 1), task(4, 1)]);
  const taskInfo = [
    { id: 1, value: 9, state: 2 },
    { id: 2, value: 9, state: 1 },
    { id: 3, value: 0, state: 0 },
    { id: 4, value: 9, state: 1 },
  ];
  const order = () =>
    tokenTaskModel.taskTable
      .toArray()
      .sort((a, b) => a.rankIndex - b.rankIndex)
      .map(({ id, state }) => [id, state]);
  season({ taskInfo });
  // The ranks are 4 for task 4, 1000002 for task 2, 1000003 for task 3 and 2000001 for task 1.
  // Task 2 was sent as ready but counts as open without the card.
  expect(order()).toEqual([
    [4, 1],
    [2, 0],
    [3, 0],
    [1, 2],
  ]);
  // With a card, task 2 becomes ready and its rank of 2 beats the 4 of task 4.
  season({ taskInfo, passType: 3 });
  expect(order()[0]).toEqual([2, 1]);
});

test('each kind of season has its own tables, and what they lack is reported', () => {
  const report = vi.spyOn(ClientLog, 'sendError').mockReturnValue();
  // banquetVersion 1 switches to the honour tables, whose first level in season 2 has the id 2001.
  season({ season: 2, banquetVersion: 1, taskInfo: [{ id: 101, value: 1, state: 0 }] });
  expect([tokenTaskModel.getTypeToken(1)!.id, tokenTaskModel.taskTable.length]).toEqual([2001, 1]);
  // An unknown season leaves the model without levels, and an unknown task is dropped. Both are
  // reported once and neither throws.
  season({ season: 0, taskInfo: [{ id: 999, value: 1, state: 0 }] });
  expect([tokenTaskModel.maxLevel, tokenTaskModel.taskTable.length]).toEqual([0, 0]);
  expect(report.mock.calls).toEqual([
    ['wrong season in TokenTaskModel >>> 0'],
    ['tokenTask 找不到id>>>>>>>999的配置'],
  ]);
});

test('experience raises levels up to the last one', () => {
  season({ level: 1, exp: 50 });
  // The 50 points already held count: 50 more complete the next level, 49 don't. From level 1 even
  // a million gives 49 levels, because the last one is 50.
  expect([49, 50, 150, 1_000_000].map((exp) => tokenTaskModel.getLevelsByExp(exp))).toEqual([0, 1, 2, 49]);
});

test('tasks begin anew at midnight and after Sunday', () => {
  const timeOf = (type: number) => tokenTaskModel.getResetTimeStr(type).timeStr;
  // It is noon of a Wednesday.
  expect([timeOf(Kind.Day), timeOf(Kind.Week), timeOf(Kind.Season)]).toEqual(['11小时59分', '4天11小时', '']);
});

// ---- the screens ----

test('the hub opens where something can be claimed, or with the cards when these are asked for', () => {
  const hub = () => ui.getViewByName(TokenTaskMainView)!;
  open(1);
  // Tab 1 was asked for, but the profile has level rewards to claim, so the hub goes to the first
  // tab.
  expect(hub().tabBtn.selectIndex).toBe(0);
  // Opening a task page sends this request. Its answer would replace the season sent next.
  game.withhold('c_8601');
  // At level 0 no level reward is ready, so this one task decides the tab.
  season({ taskInfo: [{ id: 112, value: 99, state: 1 }] });
  open(0);
  expect(hub().tabBtn.selectIndex).toBe(2);
  game.frames(300);
  expect([redMgr.getKeyState(PASS_RED.tasks, 0), redMgr.getKeyState(PASS_RED.tasks, 1)]).toEqual([
    false,
    true,
  ]);
  // Asking for the cards outranks the claimable task, which is still there.
  const page = open<TokenRewardView>(0, 1);
  expect([hub().tabBtn.selectIndex, page.grpSub.children[0]]).toEqual([0, expect.any(TokenBuyCardView)]);
});

test('all rewards are claimed at once, and the track goes on to the next level', () => {
  const page = open<TokenRewardView>();
  // Each level is 120 high. Nine are scrolled past, which puts level 10 on top; after the claim it
  // is fourteen, so level 15 follows the player's level 14.
  expect(page.list.scrollV).toBe(9 * 120 - 4);
  game.tap(page.btnGet);
  // The second tap must not send a second claim.
  game.tap(page.btnGet);
  expect(game.sentOf('c_8607')).toEqual([['c_8607', 1, 0, 0]]);
  expect([tokenTaskModel.checkRewardRed(), page.list.scrollV]).toEqual([false, 14 * 120 - 4]);
  // With every level claimed there is no next one, so the list stops at its lower end: full height
  // less the visible part.
  season({ level: 50, rewardFreeLevels: Array.from({ length: 50 }, (_, i) => i + 1) });
  expect(page.list.scrollV).toBe(50 * 120 - 4 - page.scroller.height);
  season();
  expect([page.list.scrollV, page.showReward.data.level]).toEqual([0, 10]);
});

test('a level that comes meanwhile changes what the chosen ones cost', async () => {
  const page = open<TokenRewardView>();
  // The popup starts with one level. Two taps make it three, hence 8 to 11.
  season({ level: 8 });
  game.tap(page.progressView.lblUpgrade);
  const popup = ui.getViewByName(TokenBuyLevelView)!;
  game.tap(popup.btnAdd);
  game.tap(popup.btnAdd);
  const shown = () => [popup.lblCurr.text, popup.lblTarget.text, popup.lblCost.text];
  expect(shown()).toEqual(['8', '11', '310']);
  // The count of three stays and the target moves to 12, so the price is worked out again.
  season({ level: 9 });
  expect(shown()).toEqual(['9', '12', '320']);
  game.tap(popup.btnBuy);
  await game.settle();
  // This level arrives while the question is open. The player agreed to level 12 for 320, and
  // exactly that target is sent, although it is now only two levels away.
  season({ level: 10 });
  expect(await game.answer(true)).toContain('320');
  expect(game.sentOf('c_8605')).toEqual([['c_8605', 12]]);

  season({ level: 11 });
  game.tap(page.progressView.lblUpgrade);
  game.tap(popup.btnBuy);
  await game.settle();
  // A new season under the open question voids the purchase: the number of sent messages stays at
  // one.
  season({ season: 3 });
  await game.answer(true);
  expect(game.sentOf('c_8605')).toHaveLength(1);
});

test('typed counts stay between one level and the last', () => {
  season({ level: 47 });
  const { lblCount, btnAdd, btnSub } = ui.popup(TokenBuyLevelView);
  // From 47 only three levels are left up to 50, so 99 becomes 3. One more tap on plus gives the
  // message and changes nothing.
  lblCount.type('99');
  expect(lblCount.text).toBe('3');
  game.tap(btnAdd);
  expect([lblCount.text, game.toasts]).toEqual(['3', ['已是本赛季最高等级']]);
  // 0 is raised to 1, and minus stays there without a further message.
  lblCount.type('0');
  game.tap(btnSub);
  expect([lblCount.text, game.toasts.length]).toEqual(['1', 1]);
});

test('the larger card brings levels, and nobody pays for a second one', async () => {
  const page = open<TokenRewardView>();
  game.tap(page.btnBuy);
  const panel = page.grpSub.children[0] as TokenBuyCardView;
  expect([panel.lblValue1.text, panel.lblRwd1.text]).toEqual([
    '128元',
    expect.stringContaining('立即提升10级'),
  ]);
  game.tap(panel.btnBuy1);
  const order = await game.pay();
  // Ten levels on top of the profile's 14 make 24.
  expect([order, tokenTaskModel.currLevel, tokenTaskModel.hasUpgrade]).toEqual([
    expect.objectContaining({ type: 3, param: 0 }),
    24,
    true,
  ]);
  // A successful order has closed the hub. The second buyCard returns false and accounts for the
  // single message below.
  expect([ui.getViewByName(TokenTaskMainView)?.stage ?? null, tokenTaskModel.buyCard(0)]).toEqual([
    null,
    false,
  ]);
  expect(game.toasts).toEqual(['战令已激活，无需重复购买']);
});

/** Of the rewards for owners of a card, three come with each fifth level, from the third on. */
const CARD_ITEM = 3354;
/**
 * How many pieces of an item the season's mails bring. Other plays that end on the same day have mails of their own.
 */
const mailed = (item: number): number =>
  mailModel
    .getMailArr()!
    .filter(({ title }) => title === '战令')
    .flatMap(({ fj }) => fj ?? [])
    .reduce((sum, { id, count }) => sum + (id === item ? count : 0), 0);

// Finished tasks of the season count, too: their experience reaches further levels.
test('a card that is paid after its season brings what it would have brought, by mail', async () => {
  tokenTaskModel.buyCard(TokenType.Senior);
  // The order is placed before the season ends and paid after it.
  game.skip(5 * DAY);
  await game.pay();
  // 21 pieces at three a level stand for seven levels: 3, 8, 13, 18, 23, 28 and 33. The card
  // belongs to the old season, so the new one starts without it.
  expect([mailed(CARD_ITEM), tokenTaskModel.hasUpgrade]).toEqual([21, false]);
});

test('what the owner of a card has not claimed comes by mail at the end of the season', async () => {
  tokenTaskModel.buyCard(TokenType.Middle);
  await game.pay();
  game.skip(5 * DAY);
  // This card brings no levels, so the rewards end ten levels earlier: five times three pieces, up
  // to level 23.
  expect(mailed(CARD_ITEM)).toBe(15);
});

test('finished tasks of a day still pay at midnight: experience at once, the rest by mail', () => {
  const { currExp } = tokenTaskModel;
  game.skip(DAY);
  // Two finished tasks pay 20 points and 4000 gold each. Comparing currExp works only while the 40
  // points don't complete a level, since it counts from the current level.
  expect([tokenTaskModel.currExp - currExp, mailed(Currency.gold)]).toEqual([2 * 20, 2 * 4000]);
});

test('bought levels bring their rewards by mail, even to a player without a card', () => {
  // The argument is the level to reach, not a number of levels: from 14 this buys three.
  netSender.c_8605(17);
  game.skip(5 * DAY);
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '战令');
  expect(mail?.fj?.map(({ id }) => id)).toEqual([1008, 2, 1014, 1003, 1102]);
});

test.each([
  ['the dearer one last', [37, 39]],
  ['the dearer one first', [39, 37]],
])('of two paid cards the player has the dearer one, and the price of the other back: %s', (_, cards) => {
  mailed(Currency.diamond);
  // Delivers the payment directly, because buyCard would refuse a second card. 39 is the dearer
  // one.
  for (const goodsId of cards) deliver(game.player, { goodsId, type: 3, param: 0 });
  // The ten levels are added once in either order, and the diamonds make up for card 37.
  expect([tokenTaskModel.currLevel, mailed(Currency.diamond)]).toEqual([24, 6800]);
});

test('the levels of a card that lie above the last one come as diamonds', () => {
  netSender.c_8605(49);
  // From level 49 only one of the card's levels still fits.
  deliver(game.player, { goodsId: 39, type: 3, param: 0 });
  // Of its 1200 experience, 140 lead to level 50. The rest is enough for seven further levels at 140 diamonds.
  expect([tokenTaskModel.currLevel, mailed(Currency.diamond)]).toEqual([50, 980]);
});

test('the levels of a card above the last one also come as diamonds if it is paid after its season', async () => {
  netSender.c_8605(50);
  tokenTaskModel.buyCard(TokenType.Senior);
  game.skip(5 * DAY);
  // The end of the season has already sent mails that may hold diamonds, so only the difference
  // belongs to the payment.
  const before = mailed(Currency.diamond);
  await game.pay();
  // The card's rewards hold 3700 diamonds. Its 1200 experience would have been enough for eight further levels.
  expect(mailed(Currency.diamond) - before).toBe(3700 + 8 * 140);
});

test('the card of an honour season lifts the player by the levels that it promises, wherever he stands', () => {
  // The promise has to hold at the start, near it and far up the track, so the extra experience is
  // read anew at each level and turned back into levels.
  for (const level of [0, 3, 38]) {
    season({ season: 2, banquetVersion: 1, level });
    expect(
      tokenTaskModel.getLevelsByExp(tokenTaskModel.getTokenExtraReward(TokenType.Senior)![0]!.value),
    ).toBe(8);
  }
});

test('open cards promise what they would bring now, and go with their season', () => {
  const { grpSub } = open<TokenRewardView>(0, 1);
  const panel = grpSub.children[0] as TokenBuyCardView;
  // Five levels below the last one, the card's ten levels shrink to five.
  season({ level: 45 });
  expect(panel.lblRwd1.text).toContain('立即提升5级');
  // An honour season has a card view of its own, so the classic panel leaves and its group is
  // hidden.
  season({ season: 2, banquetVersion: 1 });
  expect([panel.stage, grpSub.visible]).toEqual([null, false]);
});

test('the season can end under an open card', () => {
  season({ season: 2, banquetVersion: 1 });
  const popup = ui.popup(TokenNewBuyCardView);
  // Puts the end into the past without an event, so the popup doesn't notice before the tap. It
  // then stays open because buyCard hasn't placed an order.
  tokenTaskModel.endTime = 1;
  game.tap(popup.btnBuy);
  expect([game.toasts, game.orders, !!popup.stage]).toEqual([['已超时'], [], true]);
});

test('a task leads to its place, pays once, or tells of the card', () => {
  const task = (id: number, value: number, state: number) => ({ id, value, state });
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const page = open<TokenTaskView>(1);
  const hub = ui.getViewByName(TokenTaskMainView)!;
  game.withhold('c_8601');
  // 102 can be claimed, 101 and 103 are unfinished, and 105 is finished but needs the card.
  season({ taskInfo: [task(101, 5, 0), task(102, 2, 1), task(103, 1, 0), task(105, 1, 1)] });
  hub.tabBtn.selectIndex = 1;
  // Read again after the tab change, since the stack then holds another page.
  const list = (hub.stackView.children[0] as unknown as typeof page).listTask;
  const rowOf = (i: number) => list.rowAt(i) as unknown as TokenTaskRender;
  const looks = [0, 1, 2, 3].map((i) => {
    const { data, btn, grpTip } = rowOf(i);
    return [data.id, btn.visible && btn.label, grpTip.visible];
  });
  // Only 102 ranks as ready. The others follow by their sort value, 105 among them with its button
  // hidden and the tip shown.
  expect(looks).toEqual([
    [102, '领取', false],
    [101, '前往', false],
    [103, '前往', false],
    [105, false, true],
  ]);
  game.tap(rowOf(2).btn);
  // This 105 is the module that task 103 leads to, not the task with that id.
  expect(jump.mock.calls).toEqual([[105]]);
  // Keeps the claim unanswered, so the second tap meets a row that still looks ready.
  game.withhold('c_8610');
  game.tap(rowOf(0).btn);
  game.tap(rowOf(0).btn);
  expect(game.sentOf('c_8610')).toEqual([['c_8610', 102]]);
  game.tap(rowOf(3).lblGo);
  expect(hub.tabBtn.selectIndex).toBe(0);
  hub.tabBtn.selectIndex = 1;
  // Task 101 is done on the idle field: it goes around linkModel, sends the play and closes the
  // hub.
  game.tap(rowOf(1).btn);
  expect([game.sentOf('c_1051'), hub.stage]).toEqual([[['c_1051', 2]], null]);
});

test('the show adds the season up, and leads to the cards', () => {
  const page = open<TokenRewardView>();
  const popup = ui.popup(TokenRewardShowView);
  const first = popup.list0.rowAt(0)!;
  expect(first.info!.count).toBeGreaterThan(5);
  game.tap(popup.btnBuy);
  // The popup closes itself and the page beneath it offers the card.
  expect([popup.stage, page.grpSub.visible]).toEqual([null, true]);
});

test('the show puts the wing of the season on the player', () => {
  season({ season: 2, banquetVersion: 1 });
  const show = vi.spyOn(uiAvatarMgr, 'show');
  ui.popup(TokenRewardShowView);
  // The wing is split off because it alone should differ from what the player wears; everything
  // else must match. The last check also rules out 0, a figure without a wing.
  const { wingResId, ...worn } = ResNameUtil.getShowAvatarInfo(null, true);
  const look = show.mock.lastCall![0];
  expect(look).toMatchObject(worn);
  expect([0, wingResId]).not.toContain(look.wingResId);
});

test('a claimed task brings experience, and a new season begins at its start', () => {
  const page = open<TokenTaskView>();
  const hub = ui.getViewByName(TokenTaskMainView)!;
  hub.tabBtn.selectIndex = 1;
  const { listTask } = hub.stackView.children[0] as unknown as typeof page;
  const state = () => [
    tokenTaskModel.banquetVersion,
    tokenTaskModel.currLevel,
    tokenTaskModel.currExp,
    itemModel.getCountById(PASS_EXP),
  ];
  // The last value is the number of experience items in the bag. It stays 0 after the claim, as
  // the points go straight into the pass.
  expect(state()).toEqual([0, 14, 40, 0]);
  // Claimable tasks rank first, so row 0 is one that pays.
  game.tap((listTask.rowAt(0) as unknown as TokenTaskRender).btn);
  expect(state()).toEqual([0, 14, 60, 0]);
  // Passes the end of the season. The next one is an honour season at level 0.
  game.skip(4 * DAY);
  expect(state()).toEqual([1, 0, 0, 0]);
});
