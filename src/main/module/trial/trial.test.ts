/*
 * Plays the trial features from the player's side. `game.player.send` pushes server messages into
 * the models, taps on the real views send requests, and the tests then compare labels, sent
 * requests, toasts and the bag. Tests of dungeons read their rows through `rowOf`, and those that
 * need a finished fight wait in `result`. Models and views are shared singletons, so tests that
 * replace or switch something on them undo it at the end.
 */
import { Module } from '#core/jumps/modules';
import type { List } from '#engine';
import { netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { type SystemTips, SystemTipsView } from '#common/notices/SystemTipsView';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { fightMgr } from '#battle/FightModule';
import type { DayShiLianBattle } from '#battle/field/DayShiLianBattle';
import '#battle/field/DayShiLianBattle';
import { Currency } from '#core/items/currencies';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { countOf, give } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import { DAY, HOUR } from '#host/world/clock';
import { doneToday } from '#host/world/tasks';
import type { BattleWinView } from '#battle/result/BattleWinView';
import type { WinBraveView } from '#battle/result/WinBraveView';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { dayShiLianModel } from './DayShiLianModel.ts';
import type { DayShiLianRender } from './DayShiLianRender.ts';
import { DayShiLianView } from './DayShiLianView.ts';
import { GodShiLianDayView } from './GodShiLianDayView.ts';
import { godShiLianModel } from './GodShiLianModel.ts';
import { GodShiLianView } from './GodShiLianView.ts';
import { ShiLianView, TryToPlayView } from './ShiLianView.ts';
import { Dungeon } from './tables.ts';
import { trialAsks } from './trialAsks.ts';
import type { WinZunkaView } from './WinZunkaView.ts';

const game = useGame(import.meta.dirname, { also: ['chat', 'stage', 'coupleDungeon', 'marriage'] });
useField();
beforeEach(() => {
  game.unlock();
  // A replay needs a hero.
  enterPlay(game.player, Play.city);
  // This comes last because the setup above may itself send requests or show toasts, and later
  // checks compare the whole list or its exact length.
  game.sent.length = game.toasts.length = 0;
});

/**
 * A `supremeTime` of 1 makes the player an owner of the supreme card; 0 takes it away again.
 */
const SUPREME = { monthTime: 0, supremeTime: 1, loseInfo: null };
const NO_CARD = { ...SUPREME, supremeTime: 0 };

const rowOf = (id: number): DayShiLianRender => {
  // A view that is on the stage is used again, so several calls in one test read the same list.
  // One that is known but off the stage is opened anew.
  const { list_fuben } = ui.getViewByName(DayShiLianView)?.stage
    ? ui.getViewByName(DayShiLianView)!
    : ui.popup(DayShiLianView);
  const rows = list_fuben.dataProvider!.source as { id: number }[];
  // The row is found by its id in the data, so the tests don't depend on the order of the
  // dungeons.
  return list_fuben.rowAt(rows.findIndex((row) => row.id === id)) as DayShiLianRender;
};
/**
 * The defaults describe a dungeon not yet fought, with 2 entries. `more` is spread last and can
 * replace any field, even `dungeonId`.
 */
const info = (more: object) => ({
  dungeons: [
    { dungeonId: 5001, fightTimes: 0, buyTimes: 0, leftTimes: 2, star: 0, starProgress: 0, ...more },
  ],
});

/** Lets the fight go on until its result shows. */
async function result<Page>(): Promise<{ screen: BattleWinView; page: Page }> {
  const screen = await fightResult(game);
  // The page of the play is the first child of the result screen's content. The cast isn't
  // checked, so the caller has to name the right type.
  return { screen, page: screen.grpContent.children[0] as Page };
}

test('a jump lands on its page, and the frame has the title of the page that shows', () => {
  const titles: unknown[] = [];
  observer.on(MODULE_TITLE, (title: string) => titles.push(title), game);
  linkModel.doLinkTo(Module.goddessTrial);
  const hub = ui.getViewByName(ShiLianView)!;
  const trials = hub.stackView.children[0] as TryToPlayView;
  const pageOf = (): Component => trials.stackView.children[0] as Component;
  expect(pageOf()).toBeInstanceOf(GodShiLianView);
  // The jump landed on the goddess trial, so the first tab is a real change of page.
  game.tap(trials.tabBtn.getTabBtn(0)!);
  expect(pageOf()).toBeInstanceOf(DayShiLianView);
  // The listener was added with `game` as its target, and `game` is shared by all tests here.
  // Without the removal it would go on collecting titles.
  observer.rmvByTar(game);
  // Exactly two titles: the jump doesn't announce some other page before the one it lands on.
  expect(titles).toEqual(['module_title_107_png', 'module_title_60_png']);
});

// Expected are the button's label and state, the text of the entries, the width and text of the
// progress, and whether the price of an entry shows. With 99 of 9 the bar stays at a width of 258,
// while the text keeps the raw numbers.
test.each([
  ['new', null, ['挑战', true, '剩余次数：2', 0, '0/3', false]],
  [
    'fought',
    { fightTimes: 1, star: 2, starProgress: 99 },
    ['扫荡', true, '可扫荡次数：5', 258, '99/9', false],
  ],
  [
    'bought out',
    { fightTimes: 1, leftTimes: 0, buyTimes: 3 },
    ['扫荡', false, '可扫荡次数：0', 0, '0/3', true],
  ],
])('a dungeon that is %s', (_, more, expected) => {
  // A player without records gets null in place of a list, and the row must still show the 2 free
  // entries.
  game.player.send(2202, more ? info(more) : { dungeons: null });
  const row = rowOf(5001);
  const { btn_oper, lbl_times, img_progress, lbl_progress, group_saoDangItem } = row;
  expect([
    btn_oper.label,
    btn_oper.enabled,
    lbl_times.text,
    img_progress.width,
    lbl_progress.text,
    group_saoDangItem.visible,
  ]).toEqual(expected);
});

test('the glow of a button does not begin anew whenever coins come in', () => {
  const { btn_oper } = rowOf(5001);
  const glow = vi.spyOn(btn_oper, 'showEffect', 'set');
  give(game.player, 2, 100);
  // This proves that the coins did refresh the row. Without it, the next check would also pass if
  // nothing had happened.
  expect(glow).toHaveBeenCalled();
  expect(glow).not.toHaveBeenCalledWith(false);
});

test('the waves of a dungeon are fought once, and swept from then on', async () => {
  const gold = countOf(game.player, 2);
  game.tap(rowOf(5001).btn_oper);
  expect(userModel.playsType).toBe(Play.dailyTrial);
  const battle = fightMgr.curBattle as DayShiLianBattle;
  for (let wave = 0; wave < 3; wave++) {
    expect(battle.enemyNum).toBeGreaterThan(0);
    // `Object.values` makes a copy of the team, so removing enemies inside the loop skips none of
    // them.
    for (const { id } of Object.values(battle.enemyTeam)) battle.removeAIById(id, true);
    // Gives the battle time to bring in the next wave before its enemies are counted.
    game.frames(300);
  }
  // Three waves lead to a single report, sent when the last one is done.
  expect(game.sentOf('c_2206')).toEqual([['c_2206', 5001]]);
  const { screen } = await result<WinZunkaView>();
  screen.close();
  // The first win brings 60,000 coins, and closing the page returns the player to the stage.
  expect([countOf(game.player, 2) - gold, userModel.playsType]).toEqual([60_000, Play.stage]);

  game.tap(rowOf(5001).btn_oper);
  expect(game.sentOf('c_2211')).toEqual([['c_2211', 5001]]);
  (await result<WinZunkaView>()).screen.close();
  // A sweep sends no request to leave the dungeon.
  expect([countOf(game.player, 2) - gold, game.sentOf('c_1053').length]).toEqual([120_000, 1]);
});

test("at a dungeon's last star the progress stays full", () => {
  game.login('late');
  // Entries are limited per day, so the stars are earned over several days, each with purchases,
  // sweeps and a skip to the next day.
  for (let day = 0; day < 5; day++) {
    for (let i = 0; i < 10; i++) netSender.c_2203(5001, 1);
    for (let i = 0; i < 12; i++) netSender.c_2211(5001);
    game.skip(DAY);
  }
  // At star 8 the progress remains at 24 and doesn't start again from 0.
  expect(dayShiLianModel.getInfo(5001)).toMatchObject({ star: 8, starProgress: 24 });
});

test.each<[string, string, unknown[][], boolean]>([
  ['the second button buys', 'btncal', [['c_2203', 5001, 1]], false],
  ['the first one leads to the card', 'btnSure', [], true],
  ['the cross does neither', 'close', [], false],
])('without an entry a sweep is offered: %s', async (_, button, bought, card) => {
  const opened: number[] = [];
  // `push` returns the new length, so the stub reports success with true. It is set on the shared
  // `linkModel` and deleted at the end, so that it doesn't outlive the test.
  linkModel.doLinkTo = (id) => !!opened.push(id);
  game.player.send(3921, NO_CARD);
  // One earlier fight turns the button into a sweep, and no entries left make that sweep ask for a
  // purchase.
  game.player.send(2202, info({ fightTimes: 1, leftTimes: 0 }));
  game.tap(rowOf(5001).btn_oper);
  await game.settle();
  const box = ui.getViewByName('MsgBoxView') as InstanceType<ZevClasses['MsgBoxView']>;
  expect([box.btnSure.label, box.btncal.label]).toEqual(['开通至尊卡', '购买']);
  game.tap(button === 'close' ? box.bgView.btnClose : box[button as 'btncal']);
  await game.settle();
  // 71 is the module id of the supreme card, which `buyEntry` hands to `doLinkTo`.
  expect([game.sentOf('c_2203'), opened]).toEqual([bought, card ? [71] : []]);
  Reflect.deleteProperty(linkModel, 'doLinkTo');
});

test('a player who has switched off the question buys at once, as long as he has diamonds', async () => {
  game.player.send(2202, info({ fightTimes: 1, leftTimes: 0 }));
  game.tap(rowOf(5001).btn_oper);
  await game.settle();
  const box = ui.getViewByName('MsgBoxView') as InstanceType<ZevClasses['MsgBoxView']>;
  // The box is ticked before the answer, since the answer closes the question.
  game.tap(box.btnCheck);
  game.tap(box.btncal);
  await game.settle();
  // The purchase changed the entries, so the record is set back to none left. The next tap then
  // needs a purchase again.
  game.player.send(2202, info({ fightTimes: 1, leftTimes: 0 }));
  game.tap(rowOf(5001).btn_oper);
  await game.settle();
  // Two purchases, one from the box and one without it; the box is no longer on the stage.
  expect([game.sentOf('c_2203').length, box.stage]).toEqual([2, null]);
  game.hold(Currency.diamond, 0);
  game.player.send(2202, info({ fightTimes: 1, leftTimes: 0 }));
  game.tap(rowOf(5001).btn_oper);
  await game.settle();
  const [notice] = ui.getViewByName(SystemTipsView)!.children as SystemTips[];
  expect(notice!.lblMsg.text).toBe('钻石不足');
  // 17 is the `QUESTION` of `buyEntry`. The switch lives in the shared `ui`, and left on it would
  // suppress the box in later tests.
  ui.msgBoxLimit[17] = false;
});

test('the supreme dungeon opens with its card, and is always fought', async () => {
  game.player.send(3921, NO_CARD);
  expect(rowOf(5000).lbl_lockDes.text).toBe('开通至尊卡解锁');
  game.player.send(3921, SUPREME);
  const row = rowOf(5000);
  expect([row.grp_lock.visible, row.btn_oper.label]).toEqual([false, '挑战']);
  // After 4 fights a usual dungeon would offer a sweep; this one must keep the label for a fight.
  game.player.send(2202, info({ dungeonId: 5000, fightTimes: 4, leftTimes: 1 }));
  expect(row.btn_oper.label).toBe('挑战');
  // The request is recorded but gets no answer, so no fight begins and the rows can still be read
  // below.
  game.withhold('c_2204');
  game.tap(row.btn_oper);
  expect(game.sentOf('c_2204')).toEqual([['c_2204', 5000]]);
  const offersEntry = (dungeonId: number): boolean => {
    game.player.send(2202, info({ dungeonId, fightTimes: 5, leftTimes: 0 }));
    return rowOf(dungeonId).group_saoDangItem.visible;
  };
  // Both dungeons get the same record apart from the id, so the difference comes from the dungeon
  // alone.
  expect({ usual: offersEntry(5001), supreme: offersEntry(5000) }).toEqual({ usual: true, supreme: false });
});

test('a win in the supreme dungeon counts for the daily task that asks for it', async () => {
  game.login('late');
  netSender.c_2204(Dungeon.supreme);
  // The task counts the win, so the fight has to end before the count is read.
  await result();
  expect(doneToday(game.player, Module.supremeDungeon)).toBe(1);
});

test('all dungeons that were fought are swept at once, from a VIP level on', async () => {
  game.login('late');
  userModel.vipLv = 4;
  const { btnFight } = ui.popup(DayShiLianView);
  game.tap(btnFight);
  (await result()).screen.close();
  game.tap(btnFight);
  // The second tap sends nothing: the count stays at 1, and a toast says that no dungeon is left
  // to sweep.
  expect([game.sentOf('c_2213').length, game.toasts.at(-1)]).toEqual([1, '没有可以扫荡的副本']);
});

test('a sweep that only the couple had entries for shows its rewards, to which the card adds nothing', async () => {
  game.player.send(3921, SUPREME);
  // The couple's rewards have to arrive before the message of the sweep, which itself carries
  // none. The one item in the list can thus only come from the couple's dungeon.
  game.player.send(8547, { rewards: [{ bType: 0, id: 2, count: 500, extraParam: 0 }] });
  game.player.send(2205, { rewards: null });
  const { screen, page } = await result<WinZunkaView>();
  const { visible, list } = screen.listView;
  expect([visible, list.itemCount, page.grp_openZhiZun.visible]).toEqual([true, 1, false]);
});

test("the supreme card's share and the other rewards are listed apart, and add up to what came", async () => {
  game.player.send(3921, SUPREME);
  game.player.send(2205, { rewards: [{ bType: 0, id: 2, count: 144_000, extraParam: 0 }] });
  const { screen, page } = await result<WinZunkaView>();
  const countsIn = (list: List): unknown[] => list.dataProvider!.source.map((cell) => (cell as GridVo).count);
  // The card adds half of the player's own share: 96,000 + 48,000 = 144,000. The page lists the
  // 48,000, and the list of the screen the rest.
  expect([countsIn(page.list_zzRewards), countsIn(screen.listView.list)]).toEqual([[48_000], [96_000]]);
});

test('a couple without a rating to sweep with fights again, also after the first fight of the day', () => {
  give(game.player, 46, 1);
  const couple = { holdWedding: 1, challenged: true, todayChallenged: 1 };
  // The couple has fought today but has a rating of 0, so only the rating can keep the button from
  // sweeping.
  const asked = vi.spyOn(trialAsks, 'loveDungeon').mockReturnValue({ ...couple, highRating: 0 });
  const { btn_oper0 } = rowOf(Dungeon.love);
  btn_oper0.post('touchTap');
  // `c_8541` asks for a fight, `c_8554` for a sweep.
  expect([game.sentOf('c_8541').length, game.sentOf('c_8554').length]).toEqual([1, 0]);
  asked.mockRestore();
});

// ---- the goddess trial ----

test('a level is fought, and the next one from the result; a boss has a reward without which nobody goes on', async () => {
  // Level 8 is beaten, so the fights are for level 9 and then for level 10, a boss.
  game.player.send(2504, { level: 8, dayReward: 0, breakLevel: 0, isFast: 0 });
  const { btnFight } = ui.popup(GodShiLianView);
  game.tap(btnFight);
  expect(userModel.playsType).toBe(Play.goddessTrial);
  const first = await result<WinBraveView>();
  expect(godShiLianModel.level).toBe(9);
  game.tap(first.page.btnLast);
  const boss = await result<WinBraveView>();
  // `breakLevel` rises to 10 together with the level and marks the boss's reward as still to be
  // fetched.
  expect([godShiLianModel.level, godShiLianModel.breakLevel]).toEqual([10, 10]);
  expect([first, boss].map(({ page }) => page.grpTwoBtn.visible)).toEqual([true, false]);
  // The page offers no next level: its countdown leads out.
  game.frames(8000);
  // Still two fights in all, for levels 9 and 10: the countdown leads to the stage and doesn't
  // begin level 11.
  expect([game.sentOf('c_2502').length, userModel.playsType]).toEqual([2, Play.stage]);

  const { breakView } = ui.popup(GodShiLianView);
  const diamonds = countOf(game.player, 1);
  game.tap(breakView.btn_getReward);
  // Fetching the boss's reward brings 100 diamonds and hides its part of the page.
  expect([countOf(game.player, 1) - diamonds, breakView.visible]).toEqual([100, false]);
});

test('the quick switch goes on without a page, unless the player has left meanwhile', async () => {
  const won = { win: 1, rewards: null };
  const begin = (): void => {
    enterPlay(game.player, Play.goddessTrial);
    game.player.send(2504, { level: 3, dayReward: 0, breakLevel: 0, isFast: 1 });
    game.player.send(2509, won);
  };
  // The request for the next level stays unanswered, so no new fight disturbs the count.
  game.withhold('c_2502');
  begin();
  game.frames(500);
  expect([game.sentOf('c_2502').length, ui.popups]).toEqual([1, []]);
  begin();
  // The player leaves after the win but before the delay has passed; the count of 1 from the first
  // round must not grow.
  enterPlay(game.player, Play.stage);
  game.frames(500);
  expect(game.sentOf('c_2502').length).toBe(1);
});

// State 0 has nothing to fetch yet, 1 has a reward waiting, and 2 means that today's was taken.
// Only state 1 sends a request; the others answer with a toast.
test.each([
  [0, 0, [], '暂无可领取的奖励，请先通关挑战'],
  [5, 1, [['c_2510']], undefined],
  [5, 2, [], '今日奖励已领取，明天在来吧!!'],
])('the day reward at level %i in state %i', (level, dayReward, sent, toast) => {
  game.player.send(2504, { level, dayReward, breakLevel: 0, isFast: 0 });
  const view = ui.popup(GodShiLianDayView);
  expect(view.list.dataProvider!.length).toBeGreaterThan(0);
  expect(view.btnGet.visible).toBe(dayReward === 1);
  // The page hides the button in states 0 and 2. Showing it by force lets the tap reach the
  // handler, whose own check is tested here.
  view.btnGet.visible = true;
  game.tap(view.btnGet);
  expect([game.sentOf('c_2510'), game.toasts.at(-1)]).toEqual([sent, toast]);
});

test('only the next level names the power that it wants, a boss stands alone', () => {
  game.player.send(2504, { level: 9, dayReward: 0, breakLevel: 0, isFast: 0 });
  const { level0, level1, level2 } = ui.popup(GodShiLianView);
  const facts = [level0, level1, level2].map((cell) => [
    cell.img_fail.visible,
    cell.group_recomendFight.visible,
    cell.comp_boss1.visible,
    cell.comp_boss0.scaleY,
  ]);
  // With level 9 beaten, the cells stand for 9, 10 and 11. Level 10 is the next one and a boss: it
  // names its power, lacks the second figure and is drawn at 1.2 times the height.
  expect(facts).toEqual([
    [true, false, true, 1],
    [false, true, false, 1.2],
    [false, false, true, 1],
  ]);
});

test('a dungeon that is cleared just after five uses up an entry of the day on which the fight began', () => {
  netSender.c_2204(5001);
  // Read after the fight has begun but before it is cleared, as the number to compare with.
  const { leftTimes } = dayShiLianModel.getInfo(5001)!;
  game.skip(18 * HOUR);
  netSender.c_2206(5001);
  // The late clear counts as a fight, yet `leftTimes` is what it was at the start, so the new day
  // loses no entry.
  expect(dayShiLianModel.getInfo(5001)).toMatchObject({ fightTimes: 1, leftTimes });
});
