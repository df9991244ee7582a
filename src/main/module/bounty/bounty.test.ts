/*
 * Plays the bounties through their views and the model against a host that runs in the same
 * process. Where a test needs an exact board, it withholds the host's answer, sends a message of
 * its own, and looks at the calls that went out. Where the outcome counts, the host answers
 * itself: the test lets the boss fall directly in the scene and reads the model, the mails or the
 * host's own counters afterwards. Frames move a fight along, and skips of the clock lead over
 * midnight or into the next week.
 */
import { expect, test, vi } from 'vitest';
import { ClientLog, netSender } from '#pub';
import { mailModel } from '#module/mail/MailModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { answers } from '#host/server/bounty/bounty';
import { enterPlay } from '#host/server/player';
import { drawBoard, helpsOf } from '#host/server/bounty/hunters';
import { clock, DAY, HOUR, SECOND } from '#host/world/clock';
import type { Answers } from '#protocol/wire';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { bonusOf, bountyFor, BountyItem, challengePrice, difficultyOf } from './ids.ts';
import { XSTaskBossView } from './XSTaskBossView.ts';
import { XSTaskFightView } from './XSTaskFightView.ts';
import { type XSTaskHelpRender, XSTaskHelpView } from './XSTaskHelpView.ts';
import { XSTaskLobbyView } from './XSTaskLobbyView.ts';
import { BountyRed, xsTaskModel } from './XSTaskModel.ts';
import { type XSTaskRankRender, XSTaskRankView } from './XSTaskRankView.ts';
import { XSTaskView } from './XSTaskView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();

const info = (): Answers['n_7901'] => xsTaskModel.getXSTaskInfo()!;
/**
 * Sends a whole board message in which the named fields replace the current ones. It takes the
 * same way through the model as a real one, events included.
 */
const tell = (change: Partial<Answers['n_7901']>): void => game.player.send(7901, { ...info(), ...change });
/**
 * State 0 marks a card that can still be fought.
 */
const cards = (...bossIds: number[]) => bossIds.map((bossId) => ({ bossId, state: 0 }));
/**
 * The order matters: the third boss starts in the middle, and the tests below name cards by their
 * position in this list.
 */
const BOARD = cards(101, 103, 105, 104, 102);
/** Opens the board with fixed bosses. The host's own answer is withheld. */
function openBoard(change: Partial<Answers['n_7901']> = {}): XSTaskBossView {
  // Has to come before the popup opens, or the host's board would replace the fixed one.
  game.withhold('c_7900');
  tell({ bossList: BOARD, ...change });
  const view = ui.popup(XSTaskBossView);
  game.frames(400);
  return view;
}
/**
 * Gives the x of the five cards in the order of the items, which tells where each card stands. The
 * middle of the board is at 242.
 */
const names = ({ item0, item1, item2, item3, item4 }: XSTaskBossView): number[] =>
  [item0, item1, item2, item3, item4].map(({ x }) => x);

test('difficulty, bonus and prices at the edges of their tables', () => {
  const { list } = config.bountyDiff;
  // 4999 is the last damage of the first difficulty and 5000 the first of the second. A number
  // beyond the table stays with the last row.
  const levels = [0, 4999, 5000, 9e9].map((dps) => difficultyOf(list, dps)!.id);
  expect(levels).toEqual([1, 1, 2, list.length]);
  // A rate of 12,500 and a raise of 10 give a bonus of 35 percent: 101 becomes 136.35, counted as
  // 136. Without a rate just the 10 remain, and 111.1 counts as 111.
  expect([bonusOf(12_500, 10), bountyFor(101, 12_500, 10), bountyFor(101, undefined, 10)]).toEqual([
    35, 136, 111,
  ]);
  // The prices go by the number already bought. Past the end of the list the last one holds, so
  // the eighth purchase still costs 60.
  expect([0, 1, 2, 7].map((bought) => challengePrice('20,40,60', bought))).toEqual([20, 40, 60, 60]);
});

test('bosses of each quality come as often as the page of the difficulty says', () => {
  for (const { dps, refresh } of config.bountyDiff.list) {
    // The lower edge of its damage range is enough to pick a difficulty. Two thousand boards keep
    // chance well within the tolerance of two percentage points.
    const drawn = Array.from({ length: 2000 }, () => drawBoard(dps[0]!)).flat();
    const shareOf = (quality: number): number =>
      (100 * drawn.filter(({ bossId }) => xsTaskModel.rowOf(bossId)!.quality === quality).length) /
      drawn.length;
    // The shares stand in the order of the qualities, beginning with quality 1.
    for (const [i, share] of refresh.split(',').entries())
      expect(Math.abs(shareOf(i + 1) - Number(share)), `quality ${i + 1} of ${refresh}`).toBeLessThan(2);
  }
});

test('the board turns around the tapped card, which can then be fought', () => {
  const view = openBoard();
  expect(names(view)).toEqual([59, 120, 242, 397, 506]);
  game.tap(view.btnRight);
  game.frames(300);
  // Each card has moved on by one place, so the fourth, with boss 104, has come from 397 to the
  // middle.
  expect(names(view)).toEqual([506, 59, 120, 242, 397]);
  expect([view.lblName.text, view.boxItem.getChildIndex(view.item3)]).toEqual([
    `赏金目标：${xsTaskModel.rowOf(104)!.name}`,
    5,
  ]);
  game.withhold('c_7902');
  // With the answer withheld, the board doesn't learn that the bounty was taken, so it is the view
  // itself that must hold back the second tap.
  game.tap(view.btnFight);
  game.tap(view.btnFight);
  expect(game.sentOf('c_7902')).toEqual([['c_7902', 104]]);
});

test('a bounty that was taken holds the board, and goes on without a challenge', () => {
  // The time limit lies far in the future, so the bounty can't run out during the test. Boss 102
  // is on the fifth card.
  const view = openBoard({ bossId: 102, limitTime: 9e15 });
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(0);
  // A tap on another card must not turn the board away from the taken bounty: the fifth card stays
  // at 242.
  game.tap(view.item1);
  game.frames(300);
  const { item4, btnLeft, btnRefresh, lblTm } = view;
  expect([item4.x, btnLeft.enabled, btnRefresh.enabled, lblTm.visible]).toEqual([242, false, false, true]);
  game.withhold('c_7904');
  game.tap(view.btnFight);
  // Going on with a bounty has a call of its own, and the empty bag doesn't stop it.
  expect(game.sentOf('c_7904')).toHaveLength(1);
});

test('without a challenge nothing begins, and one is bought at its price once', async () => {
  // One challenge was bought before, so the next costs the second price, 40.
  const view = openBoard({ buyWantedNum: 1 });
  const count = vi.spyOn(itemModel, 'getCountById').mockReturnValue(0);
  game.tap(view.btnFight);
  expect([game.toasts, game.sentOf('c_7902')]).toEqual([['挑战次数不足'], []]);
  count.mockRestore();
  game.withhold('c_7919');
  game.tap(view.btnAdd);
  expect(await game.answer(true)).toContain('40钻石');
  await game.settle();
  expect(game.sentOf('c_7919')).toHaveLength(1);
  // Five purchases reach the limit, and the tap gives a message instead of a question.
  tell({ buyWantedNum: 5 });
  game.tap(view.btnAdd);
  expect(game.toasts.at(-1)).toBe('购买次数不足');
});

test('a bought challenge counts at once for the next bounty level', () => {
  const bought = (): number => xsTaskModel.getSXTaskCurrencyInfo().bbuy;
  const before = bought();
  // The host answers this call itself, so the model must have received new earnings by the next
  // line.
  netSender.c_7919();
  expect(bought()).toBe(before + 1);
});

test('a question with a price that has risen meanwhile is asked anew', async () => {
  const view = openBoard({ buyWantedNum: 0 });
  game.withhold('c_7919');
  game.tap(view.btnAdd);
  await game.settle();
  // The price rises from 20 to 40 while the question is still open. Agreeing to the old price must
  // send nothing and bring up a second question with the new one.
  tell({ buyWantedNum: 1 });
  expect(await game.answer(true)).toContain('20钻石');
  expect(game.sentOf('c_7919')).toEqual([]);
  expect(await game.answer(true)).toContain('40钻石');
  expect(game.sentOf('c_7919')).toHaveLength(1);
});

test('a refresh asks only for the sake of a precious boss', async () => {
  game.withhold('c_7914');
  // Boss 109 is the precious one here, so the refresh asks first, and a refusal sends nothing.
  const view = openBoard({ bossList: cards(101, 102, 109, 103, 104) });
  game.tap(view.btnRefresh);
  await game.answer(false);
  await game.settle();
  expect(game.sentOf('c_7914')).toEqual([]);
  // The same boss with state 1 is no longer open to be fought and needs no question. Without free
  // refreshes the price is shown and the refresh goes out directly.
  tell({ bossList: [{ bossId: 109, state: 1 }, ...BOARD.slice(1)], freeNum: 0 });
  expect(view.lblCost.text).toBe('20');
  game.tap(view.btnRefresh);
  await game.settle();
  expect([game.sentOf('c_7914').length, game.toasts]).toEqual([1, ['悬赏已刷新']]);
});

test("a double tap on the refresh doesn't pay for a second one, which would replace unseen bosses", async () => {
  const view = openBoard({ freeNum: 0 });
  // No boss is precious, so nothing is asked.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  game.doubleTap(view.btnRefresh);
  await game.settle();
  expect(game.sentOf('c_7914')).toHaveLength(1);
});

test('a taken bounty is fought with helpers, pays with its bonus, and marks its card', () => {
  const { bossId } = info().bossList![2]!;
  const row = xsTaskModel.rowOf(bossId)!;
  const before = xsTaskModel.getSXTaskCurrencyInfo();
  // Counted on the host before the bounty is taken, since taking it spends one challenge.
  const challenges = countOf(game.player, BountyItem.challenge);
  netSender.c_7902(bossId);
  game.frames(500);
  expect([userModel.playsType, info().bossId, countOf(game.player, BountyItem.challenge)]).toEqual([
    Play.bountyBoss,
    bossId,
    challenges - 1,
  ]);
  const view = ui.getViewByName(XSTaskFightView)!;
  netSender.c_7906(1);
  game.frames(9000);
  // The fighters without an entry are the player and two helpers; the boss has one and is left
  // out.
  expect(sceneOf(game.player)!.all.filter(({ entry }) => !entry)).toHaveLength(3);
  expect(view.txtMyHurt.text).not.toMatch(/：0$/);

  // Worked out before the boss falls, from the difficulty and the level that hold during the
  // fight.
  const expected = bountyFor(row.bounty, xsTaskModel.difficulty!.rate, xsTaskModel.levelRow!.rewardUp);
  const scene = sceneOf(game.player)!;
  scene.combat.kill(scene.monsters[0]!, scene.fighterOf(game.player));
  const after = xsTaskModel.getSXTaskCurrencyInfo();
  // A precision of -2 lets the bounty differ by less than 50 from the expected amount. The count
  // of bosses has to be exact.
  expect([after.hisBounty - before.hisBounty, after.bboss - before.bboss]).toEqual([
    expect.closeTo(expected, -2),
    1,
  ]);
  // State 2 marks the card of a beaten boss. The board is then free again, and the currency in the
  // bag agrees with the earnings.
  expect(info().bossList!.find((card) => card.bossId === bossId)!.state).toBe(2);
  expect([info().bossId, itemModel.getCountById(BountyItem.bounty)]).toEqual([0, after.bounty]);
});

test('a boss whom the helpers beat alone pays his hunter by mail', () => {
  netSender.c_7902(info().bossList![2]!.bossId);
  game.frames(500);
  const scene = sceneOf(game.player)!;
  netSender.c_1053();
  game.frames(500);
  const { hisBounty } = xsTaskModel.getSXTaskCurrencyInfo();
  // Nobody is named as the one who struck last, and the bounty must still be credited to the
  // hunter.
  scene.combat.kill(scene.monsters[0]!, undefined);
  expect(xsTaskModel.getSXTaskCurrencyInfo().hisBounty).toBeGreaterThan(hisBounty);
  // The mail has to carry something in fj; the title alone would not prove a reward.
  expect(mailModel.getMailArr()?.some(({ title, fj }) => title === '悬赏奖励' && fj)).toBe(true);
});

test('a player who calls for help is shown with his name as typed, and is helped for a reward', () => {
  const [first] = xsTaskModel.getXSHelpList();
  expect(redMgr.getKeyState(BountyRed.help)).toBe(true);
  const view = ui.popup(XSTaskHelpView);
  const logged = vi.spyOn(ClientLog, 'sendError').mockReturnValue();
  // Opening the view has marked the calls as seen, so the red mark is gone without a tap.
  expect(redMgr.getKeyState(BountyRed.help)).toBe(false);
  // The first call has markup in its name and a boss and a level that no table knows. The second
  // is left as it was, to show that an odd row doesn't disturb its neighbour.
  game.player.send(7909, { helps: [{ ...first!, playerName: '<b>南瓜', bossId: 9, bossLevel: 99 }, first!] });
  const [strange, usual] = [0, 1].map((at) => view.lstMsg.rowAt(at) as XSTaskHelpRender);
  // The name appears letter for letter, and the unknown level and boss leave empty brackets.
  expect(strange!.lblDesc.text).toContain('[<b>南瓜]接取了[][]的赏金任务');
  expect(logged).toHaveBeenCalledWith(expect.stringContaining('XSTaskHelpRender Error'));
  game.tap(usual!.btnHelp);
  game.frames(500);
  const scene = sceneOf(game.player)!;
  expect([userModel.playsType, ui.getViewByName(XSTaskFightView)!.btnHelp.visible]).toEqual([29, false]);
  const { help } = xsTaskModel.getSXTaskCurrencyInfo();
  const { helpNum } = info();
  scene.combat.kill(scene.monsters[0]!, scene.fighterOf(game.player));
  // A won help is added to the earnings and taken from the helps that are left.
  expect([xsTaskModel.getSXTaskCurrencyInfo().help, info().helpNum]).toEqual([help + 1, helpNum - 1]);
});

test('two players can help with a bounty: robots make room for them, and a third player stays outside', () => {
  netSender.c_7902(info().bossList!.find(({ state }) => !state)!.bossId);
  game.frames(500);
  // The host finds a call by the player and its time, so the time is noted directly before the
  // call goes out.
  const createTime = clock.now;
  netSender.c_7906(0);
  // Gives robots the time to take the places before the players arrive.
  game.frames(9000);
  for (const name of ['Bob', 'Cid', 'Dan'])
    answers!.c_7908!(guest(name, 100).player, userModel.playerid, createTime);
  const scene = sceneOf(game.player)!;
  const helpers = scene.all.filter(({ entry, player }) => !entry && player !== game.player);
  // Three players answer in turn for two places: Bob and Cid replace the robots, and Dan finds
  // none left to replace.
  expect(helpers.map(({ name }) => name)).toEqual(['Bob', 'Cid']);
  scene.combat.kill(scene.monsters[0]!, scene.fighterOf(game.player));
});

test('a helper who has lost his connection gets his reward by mail, as one of his helps today', () => {
  const [call] = xsTaskModel.getXSHelpList();
  const { helpNum } = info();
  const mails = () => mailModel.getMailArr()?.filter(({ title }) => title === '悬赏奖励').length ?? 0;
  const before = mails();
  netSender.c_7908(call!.playerId, call!.createTime);
  game.frames(5000);
  const scene = sceneOf(game.player)!;
  // The boss falls while the connection is down, so the reward can't be handed over in the scene.
  game.reconnect(() => scene.combat.kill(scene.monsters[0]!, undefined));
  expect({ mails: mails(), helpNum: info().helpNum }).toEqual({ mails: before + 1, helpNum: helpNum - 1 });
});

test('a boss who falls after midnight takes no help of the new day', () => {
  // Starts the fight ten seconds before midnight, so that the skip further down carries it into
  // the new day.
  game.skip(clock.midnight(1) - clock.now - 10 * SECOND);
  const [call] = xsTaskModel.getXSHelpList();
  const { helpNum } = info();
  netSender.c_7908(call!.playerId, call!.createTime);
  game.frames(500);
  game.skip(10 * SECOND);
  const scene = sceneOf(game.player)!;
  scene.combat.kill(scene.monsters[0]!, scene.fighterOf(game.player));
  // The number read before the fight must still stand, which shows that nothing was taken from the
  // new day.
  expect(info().helpNum).toBe(helpNum);
});

test('a helper who comes back to the fight after midnight takes no help of the new day either', () => {
  game.skip(clock.midnight(1) - clock.now - 10 * SECOND);
  netSender.c_7902(info().bossList!.find(({ state }) => !state)!.bossId);
  game.frames(500);
  const createTime = clock.now;
  netSender.c_7906(0);
  const bob = guest('Bob', 100).player;
  // Read from the host, because the client's model knows the helps of its own player alone.
  const helps = helpsOf(bob);
  answers!.c_7908!(bob, userModel.playerid, createTime);
  // Bob leaves before midnight and answers the same call again after it, with the same time. His
  // return belongs to the help that he began the day before.
  enterPlay(bob, Play.city);
  game.skip(10 * SECOND);
  answers!.c_7908!(bob, userModel.playerid, createTime);
  const scene = sceneOf(game.player)!;
  scene.combat.kill(scene.monsters[0]!, scene.fighterOf(game.player));
  expect(helpsOf(bob)).toBe(helps);
});

test('the ranking has ten places with their rewards, also without anybody on them', () => {
  const view = ui.popup(XSTaskRankView);
  const first = view.lstRank.rowAt(0) as XSTaskRankRender;
  expect([view.lstRank.itemCount, first.lblName.text]).toEqual([10, game.player.world.locals[0]!.name]);
  // An answer without entries and with rank 0 empties the ranking. The ten rows must remain, with
  // the filler name, no value, and their rewards.
  game.player.send(2903, { type: 11, entries: null, myRank: 0, myValue: 0, refreshTime: 0 });
  const last = view.lstRank.rowAt(9) as XSTaskRankRender;
  expect([last.lblName.text, last.lblValue.text, view.lblRank.text]).toEqual(['虚位以待', '', '未上榜']);
  expect(last.lstRwd.itemCount).toBe(2);
});

test('each Monday at five the week is paid, and begins anew', () => {
  const { weekBounty } = xsTaskModel.getSXTaskCurrencyInfo();
  // The test begins on a Wednesday at noon. This leads to Monday, an hour before the week ends.
  game.skip(4 * DAY + 16 * HOUR);
  expect(xsTaskModel.getSXTaskCurrencyInfo().weekBounty).toBe(weekBounty);
  // Leads to Monday at six, an hour past the end of the week.
  game.skip(2 * HOUR);
  // The old amount is checked as well, since a week that began with nothing would prove nothing by
  // ending at 0.
  expect([weekBounty > 0, xsTaskModel.getSXTaskCurrencyInfo().weekBounty]).toEqual([true, 0]);
});

test('the bounty level rises once all is done, up to the last one', () => {
  const view = ui.popup(XSTaskLobbyView);
  const level = info().wantedLevel;
  expect(view.lblPre.text).toBe('悬赏等级提升进度：3/3');
  game.tap(view.btnUp);
  expect([info().wantedLevel, view.fntCurLv.text]).toEqual([level + 1, String(level + 1)]);
  // The new level has conditions of its own that aren't met yet, so the second tap gives a message
  // and leaves the level as it is.
  game.tap(view.btnUp);
  expect([game.toasts, info().wantedLevel]).toEqual([['任务条件不满足'], level + 1]);
  // The number of rows serves as the last level, which relies on the ids running from 1 without
  // gaps.
  tell({ wantedLevel: config.bountyLevel.list.length });
  expect([view.btnUp.visible, view.maxView.visible, view.fntNextLv.text]).toEqual([
    false,
    true,
    view.fntCurLv.text,
  ]);
});

test('the bounties lie behind their tasks until the module is claimed', () => {
  game.unlock();
  // No tasks and no opened modules put the bounties back behind their tasks.
  game.player.send(4011, { tasks: null, opened: [] });
  const view = ui.show(XSTaskView);
  expect([view.boxBefore.visible, view.stackView.visible, view.btnOpen.enabled]).toEqual([
    true,
    false,
    false,
  ]);
  const tasks = [139_001, 139_002].map((id) => ({ id, state: 1, progress: 9 }));
  game.player.send(4011, { tasks, opened: [] });
  // The claim goes out, but the tabs must wait until the host's message lists the module as
  // opened, which the test sends itself.
  game.withhold('c_4013');
  game.tap(view.btnOpen);
  expect(game.sentOf('c_4013')).toEqual([['c_4013', 139]]);
  game.player.send(4011, { tasks, opened: [139] });
  expect([view.boxBefore.visible, view.tabBtn.selectIndex]).toEqual([false, 0]);
});
