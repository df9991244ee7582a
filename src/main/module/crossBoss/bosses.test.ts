/*
 * Covers what surrounds the battlefield: the single boss, the boss that a server beats together,
 * drops, stamina, grades, the season and its tasks. The tests act through views or send the
 * player's requests directly, then compare the client's models and labels with the bag on the
 * host. Fights run as replays, which seeFight plays to the end and closes; a few tests leave early
 * instead. Days are skipped to reach the season's day of rest and the start of the next season.
 */
import { Module } from '#core/jumps/modules';
import { netSender, request } from '#pub';
import { expect, test, vi } from 'vitest';
import { costs } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import type { BattleFailView } from '#battle/result/BattleFailView';
import { BackplaneView } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import type { Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { countOf, give } from '#host/server/bag';
import { dropsOf } from '#host/server/crossBoss/drops';
import { enterPlay, pay, setLevel, testSetters } from '#host/server/player';
import { DAY, MINUTE } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import { DuanZaoView } from '#module/forge/DuanZaoView';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { CrossBossMainView } from './CrossBossMainView.ts';
import { CrossBossRed, crossBossModel } from './CrossBossModel.ts';
import type { CrossSingleBossView } from './CrossSingleBossView.ts';
import { CrossCommon, CrossItem, PRE_BOSS } from './ids.ts';
import { CrossBossMilitaryMainView, CrossBossMilitaryView } from './militaryViews.ts';
import { CrossPreBossKillRwdView, CrossPreBossNoticeView, CrossPreBossView } from './preBossViews.ts';
import type { CrossBossRankView } from './seasonRanks.ts';
import { crossNum, preBossRow } from './tables.ts';

const game = useGame(import.meta.dirname, { also: ['boss', 'forge', 'thunder'] });
useField();

const idsOf = (items: readonly { readonly key: number }[]): number[] => items.map(({ key }) => key);
/** Lets a replay run to its end, and leaves its result. */
const seeFight = async (): Promise<void> => (await fightResult(game)).close();

test('a server hands in what its boss takes, fights it, and everybody is paid once', async () => {
  game.unlock();
  enterPlay(game.player, Play.city);
  const relic = preBossRow()!.itemId;
  const page = ui.show(CrossPreBossView);
  const panel = ui.popup(CrossPreBossKillRwdView);
  const held = countOf(game.player, relic);
  // Before the boss has been fed, the button offers to hand in, and its effect shows because the
  // player holds some relics.
  expect([panel.btnGet.label, panel.btnGet.showEffect, panel.lstRwd.rowAt(0)!.data]).toMatchObject([
    '提交',
    true,
    {},
  ]);
  game.tap(panel.btnGet);
  // One tap hands in 20 and takes them from the bag. The button now offers the reward, without
  // effect, as the boss still has to be beaten.
  expect([
    game.sentOf('c_9918'),
    countOf(game.player, relic),
    panel.btnGet.label,
    panel.btnGet.showEffect,
  ]).toEqual([[['c_9918', PRE_BOSS, 20]], held - 20, '领取', false]);
  expect(!!ui.getViewByName(CrossPreBossNoticeView)?.stage).toBe(true);
  expect([page.txtInfo.text.endsWith('挑战吧！'), page.btnFight.showEffect]).toEqual([true, true]);
  // The reward can't be claimed while the boss is alive.
  request(9905).c_9912();
  expect(crossBossModel.preBoss.npcRwds).toEqual([]);

  netSender.c_9903(PRE_BOSS);
  expect(userModel.playsType).toBe(Play.crossSingleBoss);
  await seeFight();
  expect(crossBossModel.preBoss.getPreFinish(PRE_BOSS)).toBe(true);
  // The player who has beaten the boss gets the news once he is back.
  netSender.c_1053();
  expect(!!ui.getViewByName('CrossPreFinishView')?.stage).toBe(true);
  const beaten = ui.show(CrossPreBossView);
  expect([beaten.txtInfo.text.endsWith('已被击败'), beaten.btnFight.showEffect]).toEqual([true, false]);
  const again = ui.popup(CrossPreBossKillRwdView);
  expect(again.btnGet.showEffect).toBe(true);
  const crystals = countOf(game.player, 1006);
  // The second tap checks that the reward is paid once: the crystals rise by 5, not by 10.
  game.tap(again.btnGet);
  game.tap(again.btnGet);
  expect([countOf(game.player, 1006) - crystals, again.btnGet.showEffect]).toEqual([5, false]);
});

test('an unclaimed reward for the server’s boss comes by mail', async () => {
  const send = vi.spyOn(game.player, 'send');
  enterPlay(game.player, Play.city);
  // Hands in the 20 that the boss takes, since he can be fought only after that. The reward is
  // then left unclaimed until the next day.
  netSender.c_9918(PRE_BOSS, 20);
  netSender.c_9903(PRE_BOSS);
  await seeFight();
  game.skip(DAY);
  const mail = expect.objectContaining({ title: '远古魔神击杀奖励' });
  expect(send).toHaveBeenCalledWith(1905, { mails: [mail] });
});

test('what was handed in for the server’s boss is kept until he falls; the season’s day of rest takes nothing', () => {
  game.unlock();
  const state = () => ({
    handedIn: crossBossModel.preBoss.getPreBossInfo(PRE_BOSS).itemNum,
    hasDot: redMgr.getKeyState(CrossBossRed.preBoss),
  });
  netSender.c_9918(PRE_BOSS, 10);
  const { handedIn } = state();
  // Two days on is the day of rest. The relics handed in now must stay in the bag, and the dot is
  // off.
  game.skip(2 * DAY);
  const held = countOf(game.player, preBossRow()!.itemId);
  netSender.c_9918(PRE_BOSS, 5);
  expect(countOf(game.player, preBossRow()!.itemId)).toBe(held);
  // Robots have added a few.
  expect(state()).toEqual({ handedIn: expect.closeTo(handedIn, -1), hasDot: false });
  // The next season begins with what was handed in before the rest, and the dot is back.
  game.skip(DAY);
  expect(state()).toEqual({ handedIn: expect.closeTo(handedIn, -1), hasDot: true });
});

test('a player who can’t open the pre-boss’s page yet has no dot for it', () => {
  const dotAt = (level: number): boolean => {
    setLevel(game.player, level);
    // Gives the dot time to follow the new level before it is read.
    game.frames(100);
    return redMgr.getKeyState(CrossBossRed.preBoss);
  };
  expect([dotAt(87), dotAt(88)]).toEqual([false, true]);
});

test('a player with nothing to hand in is told so', () => {
  const relic = preBossRow()!.itemId;
  // Giving the negative of what he holds empties the bag of relics.
  give(game.player, relic, -countOf(game.player, relic));
  const panel = ui.popup(CrossPreBossKillRwdView);
  game.tap(panel.btnGet);
  expect([game.toasts, game.sentOf('c_9918'), panel.btnGet.showEffect]).toEqual([
    ['您没有魔神残片可以提交'],
    [],
    false,
  ]);
  // Items that the player gets while the panel is open can be handed in, too.
  give(game.player, relic, 3);
  // The same open panel is tapped again, and it has to count the bag anew: it sends the 3 just
  // given.
  game.tap(panel.btnGet);
  expect(game.sentOf('c_9918')).toEqual([['c_9918', PRE_BOSS, 3]]);
});

test('the single boss takes stamina, and rises a moment after its time', async () => {
  game.unlock();
  enterPlay(game.player, Play.city);
  linkModel.doLinkTo(Module.crossSingleBoss);
  const page = () => ui.getViewByName(CrossBossMainView)!.stackView.children[0] as CrossSingleBossView;
  const stamina = countOf(game.player, CrossItem.stamina);
  game.tap(page().btnChallenge);
  expect([userModel.playsType, countOf(game.player, CrossItem.stamina)]).toEqual([
    Play.crossSingleBoss,
    stamina - 10,
  ]);
  await seeFight();
  game.frames(1000);
  expect([page().btnChallenge.visible, page().txtOpen.text.endsWith('后复活')]).toEqual([false, true]);
  // The revival time is set to this very moment. The button must not show at once, but within the
  // next 1.1 seconds.
  game.player.send(8878, { rebirthTime: svrTmModel.serverTime });
  expect(page().btnChallenge.visible).toBe(false);
  game.frames(1100);
  expect(page().btnChallenge.visible).toBe(true);
});

test('whoever leaves the single boss before the end of the fight still gets what his stamina has paid for', () => {
  const gems = countOf(game.player, 1006);
  netSender.c_10150(crossNum(CrossCommon.singleBoss));
  // Half a second in, the replay is still running, so quit() comes in the middle of the fight.
  game.frames(500);
  crossBossModel.singleBoss.quit();
  game.frames(1000);
  expect(countOf(game.player, 1006)).toBeGreaterThan(gems);
  // Leaving early doesn't save the wait either: the boss counts as beaten and has a revival time
  // ahead.
  expect(crossBossModel.singleBoss.rebirthTime).toBeGreaterThan(svrTmModel.serverTime);
});

test('whoever leaves the server’s boss before the end of a won fight has beaten it', () => {
  netSender.c_9918(PRE_BOSS, 20);
  netSender.c_9903(PRE_BOSS);
  game.frames(500);
  // The result is settled without the replay's end, so the boss is already finished when the
  // player asks to leave.
  netSender.c_1053();
  expect(crossBossModel.preBoss.getPreFinish(PRE_BOSS)).toBe(true);
});

test('the bosses drop everything that their screens show and nothing else, and all thunder equipment', () => {
  const bosses = rowsOf('portBossReward').filter(
    ({ type }) => type === Play.crossBattlefield || type === Play.crossSingleBoss,
  );
  // Guards the loop below, which would pass without checking anything if the filter found no rows.
  expect(bosses.length).toBeGreaterThan(10);
  for (const row of bosses) {
    // 500 draws give rare items the chance to turn up. The comparison goes both ways: an item
    // shown but never dropped fails just like one dropped but not shown.
    const dropped = new Set(Array.from({ length: 500 }, () => dropsOf(row, true)).flatMap(idsOf));
    expect({ id: row.id, dropped: [...dropped].sort() }).toEqual({
      id: row.id,
      dropped: idsOf(costs<Pair>(row.UiBonus)).sort(),
    });
  }
  const shown = new Set(bosses.flatMap(({ UiBonus }) => idsOf(costs<Pair>(UiBonus))));
  // Looks for thunder equipment that no boss shows; together with the loop above, an empty list
  // means that every piece can drop.
  expect(rowsOf('thunderEquip').filter(({ id }) => !shown.has(id))).toEqual([]);
});

test('a player who goes elsewhere from a result stays there, however late the server lets him out', async () => {
  game.unlock();
  const hub = () => ui.getViewByName(CrossBossMainView)!;
  const fight = (might: number) => {
    // The might decides the result in advance: 0.001 loses the fight, 30 wins it.
    testSetters['might']!(game.player, might);
    linkModel.doLinkTo(Module.crossSingleBoss);
    game.tap((hub().stackView.children[0] as CrossSingleBossView).btnChallenge);
    return fightResult<BattleFailView>(game);
  };
  const { subView } = await fight(0.001);
  game.frames(1000);
  // Holds back the request to leave, so that the player opens the forge before the server lets him
  // out. The move to the stage then plays that late release, which must not close the new page.
  game.withhold('c_1053');
  game.tap(subView.lstWay.rowAt(0)!);
  enterPlay(game.player, Play.stage);
  expect(BackplaneView.ins().moduelView).toBeInstanceOf(DuanZaoView);

  // Another tab of the hub from which he came.
  await fight(30);
  // Here the player changes to another tab of the same hub, and the late release must not bring
  // him back to the single boss's tab.
  linkModel.doLinkTo(Module.preBoss);
  enterPlay(game.player, Play.stage);
  expect(hub().tabBtn.selectIndex).toBe(1);
});

test('a player who stays sees his stamina come back', () => {
  const stamina = itemModel.getCountById(CrossItem.stamina);
  // One point comes back for every five minutes: 1 after the first round, 2 after the second.
  for (const points of [1, 2]) {
    game.skip(5 * MINUTE);
    expect(itemModel.getCountById(CrossItem.stamina) - stamina).toBe(points);
  }
});

test('the grade page compares with the next grade, and the highest one with itself', () => {
  // Two made-up grades keep the numbers below independent of the real table. The first has no
  // privilege, the second has one and an attribute.
  withTable('battlefieldGrade', [
    { id: 1, name: '新兵', icon: 'a', need: 0 },
    { id: 2, name: '将军', icon: 'b', need: 100, privilege: [{ key: 'BUYBUFF', value: 10 }], prop: 'ATT:5' },
  ]);
  const popup = ui.popup(CrossBossMilitaryMainView);
  const page = popup.stackView.children[0] as CrossBossMilitaryView;
  const shown = () => [page.txtNext.text, page.txtProgress.text, page.imgBar.width, page.txtCurEft.text];
  game.player.send(8858, { gradeLv: 1, points: 50 });
  // Half of the 100 points fills half the bar: 241 of 482.
  expect(shown()).toEqual(['将军', '50/100', 241, '无']);
  game.player.send(8858, { gradeLv: 2, points: 250 });
  // At the highest grade the goal stays 100. The text goes on to 250/100, but the bar stops at its
  // full 482.
  expect(shown()).toEqual(['将军', '250/100', 482, '鼓舞加成 :10%\n攻击\t5']);
});

test('points raise the grade; after the season they are paid by mail and begin anew', () => {
  pay(game.player, CrossItem.points, 700);
  expect([crossBossModel.crossPk.gradeLv, crossBossModel.checkSeason()]).toEqual([4, true]);
  game.skip(2 * DAY);
  // Called with true, the check also tells the player that no season is running.
  expect([crossBossModel.checkSeason(true), game.toasts.at(-1)]).toEqual([false, '赛季未开启']);
  // On the day of rest, the player reads the points of his place in the final ranking.
  const ranking = ui.popup(CrossBossMilitaryMainView, { tab: 2 }).stackView.children[0] as CrossBossRankView;
  expect(ranking.lbl_mylLvl.text).toContain('700');
  game.skip(DAY);
  // The new season begins with no points and the lowest grade, whatever the last one brought.
  expect([
    crossBossModel.checkSeason(),
    crossBossModel.crossPk.points,
    crossBossModel.crossPk.gradeLv,
  ]).toEqual([true, 0, 1]);
});

test('chains of tasks show one task each, and its reward brings the next', () => {
  game.unlock();
  const first = () => crossBossModel.shownTasks.map(({ id }) => id);
  // Four chains are open, and each shows its first task: 1, 11, 21 and 31.
  expect([crossBossModel.crossPk.getTaskIndex()[1], first()]).toEqual([
    [1, 2, 3],
    [1, 11, 21, 31],
  ]);
  netSender.c_8850();
  enterPlay(game.player, Play.city);
  const page = ui.show(CrossBossMainView).stackView.children[0] as InstanceType<
    ZevClasses['CrossBattlefieldView']
  >;
  const diamonds = countOf(game.player, 1);
  game.tap(page.taskList.rowAt(0)!);
  // The reward of task 1 brings 20 diamonds and puts task 2 in its place; the other chains stay
  // where they are.
  expect([first(), countOf(game.player, 1) - diamonds]).toEqual([[2, 11, 21, 31], 20]);
});
