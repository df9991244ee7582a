/*
 * Plays the goddess guard through the client's views and the host's server code together, then
 * checks models, scene, messages and mail. `shiftPlay` moves the opening, `enter` brings the
 * player into a run and returns handles on its scene, and `game.frames` lets milliseconds pass so
 * that waves, countdowns and replies can happen. Some tests send a server message by hand to reach
 * a state directly, and call `answers` for guests, who have no client here. The log of requests is
 * shared within a test, and reading it through `sent` empties it, so the order of these calls
 * matters.
 */
import { Currency } from '#core/items/currencies';
import { beforeEach, expect, test } from 'vitest';
import { lanTxt, netSender, observer } from '#pub';
import { fightMgr } from '#battle/FightModule';
import type { ArpgBattle } from '#battle/live/ArpgBattle';
import { itemModel } from '#core/items/ItemModel';
import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { blessings } from '#host/content/goddessGuard';
import { sceneOf } from '#host/scene/livePlays';
import { spend } from '#host/server/bag';
import { answers } from '#host/server/goddessGuard/goddessGuard';
import { shiftPlay } from '#host/server/limitPlay';
import { HOUR, MINUTE, SECOND } from '#host/world/clock';
import { doneToday } from '#host/world/tasks';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { mailModel } from '#module/mail/MailModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { GoddessGuardBossView } from './GoddessGuardBossView.ts';
import { GoddessGuardEnterView } from './GoddessGuardEnterView.ts';
import { GoddessGuardFieldView } from './GoddessGuardFieldView.ts';
import { goddessGuardModel } from './GoddessGuardModel.ts';
import { GoddessGuardRankView } from './GoddessGuardRankView.ts';
import { GoddessGuardBuffListView, GoddessGuardSelectView } from './GoddessGuardSelectView.ts';
import type { GoddessGuardBuffView } from './fieldPanels.ts';
import { GoddessFieldType } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['limitPlay', 'mail'] });
useField();
// `void` drops the result of `unlock`, because Vitest would treat a returned function as a
// cleanup.
beforeEach(() => void game.unlock());

/**
 * Looks the view up at each call. There is one only after the play has been entered.
 */
const display = (): GoddessGuardFieldView => ui.getViewByName(GoddessGuardFieldView)!;
/**
 * Empties the whole log, including requests that were not asked for. Called without names, it just
 * discards what has been sent so far.
 */
const sent = (...names: string[]): unknown[] =>
  game.sent.splice(0).filter(([name]) => names.includes(name as string));

/** Enters the play. No other player guards the goddess. */
function enter() {
  shiftPlay(game.player.world, LimitType.goddessGuard);
  ui.closeAllPopup();
  netSender.c_4800();
  game.frames(500);
  const scene = sceneOf(game.player)!;
  // Other fighters would make kills of their own, and the scores that the tests expect would no
  // longer hold.
  for (const one of scene.all) if (!one.entry && !one.player) scene.remove(one);
  const hero = scene.fighterOf(game.player)!;
  // The first monster is taken for the goddess. This relies on `enter` running before the first
  // wave has brought attackers.
  const [goddess] = scene.monsters;
  // Filtered anew at each call, since every wave brings other monsters. The dead are left out
  // because they can still be in the scene.
  const attackers = () => scene.monsters.filter((one) => one !== goddess && !one.isDead);
  const clear = (): void => {
    // The kills are credited to the hero, which brings him score. `attackers` returns a new array,
    // so removing monsters can't disturb the loop.
    for (const one of attackers()) scene.combat.kill(one, hero);
    game.frames(500);
  };
  return { scene, hero, goddess: goddess!, attackers, clear };
}

test('the popup leads in only while the goddess needs help, and closes in any case', () => {
  // Opens the popup, with the type of a play as its parameter if one is given, and returns the
  // requests that the tap caused.
  const go = (type?: number): unknown[] => {
    const popup = ui.popup(GoddessGuardEnterView, { params: type ? [type] : [] });
    game.tap(popup.btnEnter);
    expect(popup.stage).toBeFalsy();
    return sent('c_4800');
  };
  shiftPlay(game.player.world, LimitType.goddessGuard, HOUR);
  ui.closeAllPopup();
  // While the play is not open, the tap brings a message and no request.
  expect([go(), game.toasts]).toEqual([[], ['活动未开启']]);
  shiftPlay(game.player.world, LimitType.goddessGuard);
  ui.closeAllPopup();
  // The popup was opened for another play the first time, so only the second tap may send the
  // request.
  expect([go(LimitType.maze), go()]).toEqual([[], [['c_4800']]]);
  game.frames(500);
  expect([userModel.playsType, !!display().stage]).toEqual([Play.goddessGuard, true]);
});

test('waves and their boss are fought off, and the ranking leads out', () => {
  const { attackers, clear } = enter();
  const { monsterInfoView: info } = display();
  const battle = fightMgr.curBattle as ArpgBattle;
  // Before the first wave the button must have no effect, so `autoFight` is still false below.
  game.tap(info.btnFight);
  expect([info.lblName.text, battle.autoFight]).toEqual(['月光女神', false]);
  // Long enough for the countdown to the first wave, which brings five attackers.
  game.frames(10_500);
  expect([goddessGuardModel.state, attackers().length, info.lblMonsterNum.text]).toEqual([
    GoddessFieldType.Fight,
    5,
    '5',
  ]);
  game.tap(info.btnFight);
  expect(battle.autoFight).toBe(true);
  // Three waves, each followed by a pause of less than 13 seconds. What comes after the third
  // pause is the boss.
  for (let wave = 1; wave <= 3; wave++) {
    clear();
    expect(goddessGuardModel.state).toBe(GoddessFieldType.Wait);
    game.frames(13_000);
  }
  const boss = ui.getViewByName(GoddessGuardBossView)!;
  expect([goddessGuardModel.bossId, boss.bossBar.txtName.text]).toEqual([attackers()[0]!.id, '噬月魔君']);
  clear();
  expect(boss.stage).toBeFalsy();
  // Whoever has made all kills has reached every score reward.
  expect(goddessGuardModel.score).toBeGreaterThanOrEqual(config.goddessReward.list.at(-1)!.score);
  game.frames(4500);
  const ranking = ui.getViewByName(GoddessGuardRankView)!;
  expect([ranking.btnClose.visible, ranking.tabBtn.visible]).toEqual([true, false]);
  expect(mailModel.getMailArr()?.map(({ title }) => title)).toContain('守护女神排名奖励');
  sent();
  // Nobody closes the ranking: it goes by itself when its time is up, and takes the player out of
  // the play.
  game.frames(10_500);
  expect([ranking.stage, userModel.playsType === Play.goddessGuard]).toEqual([null, false]);
});

test('each opening has one run for a player; with its end the play is over for him, but not for others', () => {
  const { scene, hero, goddess } = enter();
  const isOpen = (): boolean => limitPlayModel.isRunning(LimitType.goddessGuard);
  // The goddess's death ends the run. The 20 seconds after it leave time for the ranking to close.
  scene.combat.kill(goddess, hero);
  game.frames(20_000);
  const afterRun = isOpen();
  // After a new login the client knows only what the server tells it, so this checks that the
  // server remembers the finished run.
  game.reconnect();
  expect({ afterRun, afterLogin: isOpen() }).toEqual({ afterRun: false, afterLogin: false });
  netSender.c_4800();
  expect(userModel.playsType).not.toBe(Play.goddessGuard);
  const { player: other } = guest('Bob', 100);
  // The guest's request goes straight to the server's handler. That he gets in shows that the
  // opening itself is still on.
  answers!.c_4800!(other);
  expect(sceneOf(other)?.description.playType).toBe(Play.goddessGuard);
  // Moving the opening away and back makes a new one, for which the player has a run again.
  shiftPlay(game.player.world, LimitType.goddessGuard, HOUR);
  shiftPlay(game.player.world, LimitType.goddessGuard);
  netSender.c_4800();
  expect(userModel.playsType).toBe(Play.goddessGuard);
});

test('a newcomer joins those who fight the first wave; later he gets a run of his own', () => {
  const { scene, clear } = enter();
  const joined = (name: string) => {
    const { player } = guest(name, 100);
    answers!.c_4800!(player);
    return sceneOf(player);
  };
  game.frames(10_500);
  // The first wave is still being fought, so the guest lands in the very same scene.
  expect(joined('Ann')).toBe(scene);
  clear();
  game.frames(13_000);
  expect(goddessGuardModel).toMatchObject({ wave: 2, state: GoddessFieldType.Fight });
  expect(joined('Bob')).not.toBe(scene);
});

test('after the opening a player can return to his own run until it is over, and nobody else gets in', () => {
  const { scene } = enter();
  const isOpen = (): boolean => limitPlayModel.isRunning(LimitType.goddessGuard);
  // The opening is moved while the player reconnects. The play still counts as open for him
  // because his run goes on, but he is in no scene until he asks to enter.
  game.reconnect(() => shiftPlay(game.player.world, LimitType.goddessGuard, HOUR));
  expect({ isOpen: isOpen(), scene: sceneOf(game.player) }).toEqual({ isOpen: true, scene: undefined });
  const { player: other } = guest('Bob', 100);
  answers!.c_4800!(other);
  expect(sceneOf(other)).toBeUndefined();
  netSender.c_4800();
  expect(sceneOf(game.player)).toBe(scene);
  // For the tasks, a player who comes back is still in the same run.
  expect(doneToday(game.player, Module.goddessGuard)).toBe(1);
  scene.end();
  expect(isOpen()).toBe(false);
});

test('a run that its players have left pays them at its time limit, and takes in nobody else', () => {
  const { scene, clear } = enter();
  game.frames(10_500);
  clear();
  // Takes the player out of the play, while the run itself goes on without him.
  netSender.c_1053();
  const { player: other } = guest('Bob', 100);
  answers!.c_4800!(other);
  expect(sceneOf(other)).not.toBe(scene);
  // Six minutes exceed the time limit of a run, so it ends although nobody is there to finish it.
  game.skip(6 * MINUTE);
  expect(mailModel.getMailArr()?.map(({ title }) => title)).toContain('守护女神排名奖励');
  expect(limitPlayModel.isRunning(LimitType.goddessGuard)).toBe(false);
});

test('the countdown ends when the named wave comes', () => {
  enter();
  game.frames(10_500);
  const { nextWaveTime } = goddessGuardModel;
  expect(display().lblInfo.text).toContain('2');
  // Stops one second before the announced time. The two seconds further down then end one second
  // after it, so the wave must come within this span. Nobody clears the first wave here; the clock
  // alone brings the second.
  game.frames(nextWaveTime - svrTmModel.serverTime - SECOND);
  expect(goddessGuardModel).toMatchObject({ wave: 1, state: GoddessFieldType.Wait });
  game.frames(2 * SECOND);
  expect(goddessGuardModel).toMatchObject({ wave: 2, state: GoddessFieldType.Fight });
});

test('attackers hurt the goddess; the automatic hero never attacks her', () => {
  const { scene, hero, goddess } = enter();
  const { monsterInfoView: info } = display();
  const full = info.spMask.width;
  // Sends made-up hit points and returns the filled share of the bar.
  const tell = (remainHP: number): number => {
    game.player.send(4806, { maxHP: 100, remainHP, monsterNum: 2 });
    return info.spMask.width / full;
  };
  expect([tell(300), tell(25), info.lblAtt.visible]).toEqual([1, 0.25, true]);
  // Just over the 2500 ms for which the hit mark stays.
  game.frames(2600);
  expect(info.lblAtt.visible).toBe(false);

  (fightMgr.curBattle as ArpgBattle).autoFight = true;
  game.frames(6000);
  // No attack request may name the goddess as its target, though she is a monster of the scene
  // like the attackers.
  expect(sent('c_1073')).not.toContainEqual(['c_1073', goddess.id]);
  const { hp } = goddess;
  game.frames(12_000);
  expect(goddess.hp).toBeLessThan(hp);
  // The server's rules forbid the hit as well, so this doesn't depend on how the client picks
  // targets.
  expect(scene.combat.canHit(hero, goddess)).toBe(false);
});

test('a score reward is claimed once; then the panel shows the next one', () => {
  const { hero, scene, attackers, clear } = enter();
  const { taskView: panel } = display();
  game.tap(panel.btnGetReward);
  expect(game.toasts.at(-1)).toBe('积分不足！');
  game.frames(10_500);
  // Two kills are worth 20 points, exactly the first goal.
  for (const one of attackers().slice(0, 2)) scene.combat.kill(one, hero);
  // The label counts up for 500 ms; read earlier, it could still show a number below 20.
  game.frames(1000);
  expect([panel.lblScore.text, panel.lblMyScore.text, panel.imgFlag.visible]).toEqual(['20/20', '20', true]);
  const diamonds = itemModel.getCountById(Currency.diamond);
  sent();
  game.tap(panel.btnGetReward);
  // The second tap must not claim again: the next goal is 60, and the score is still 20.
  game.tap(panel.btnGetReward);
  game.frames(100);
  expect([sent('c_4803'), itemModel.getCountById(Currency.diamond) - diamonds]).toEqual([
    [['c_4803', 1]],
    20,
  ]);
  expect([panel.lblScore.text, panel.imgFlag.visible]).toEqual(['20/60', false]);

  // The rest of the first wave and the whole second one bring enough points for the next two
  // goals, which are then claimed one after the other.
  clear();
  game.frames(13_000);
  clear();
  for (const next of ['/120', '/200']) {
    // Blessings are offered meanwhile.
    ui.closeAllPopup();
    game.tap(panel.btnGetReward);
    game.frames(100);
    expect(panel.lblScore.text).toContain(next);
  }
  expect(sent('c_4803')).toEqual([
    ['c_4803', 2],
    ['c_4803', 3],
  ]);

  // With all rewards claimed there is no next goal. The panel says so and keeps the last row's 300
  // as its limit.
  game.player.send(4801, { endTime: 0, score: 999, claimed: [1, 2, 3, 4, 5], blessings: null });
  expect([panel.lblRwd.text, panel.lblScore.text]).toEqual(['奖励已领完', '999/300']);
});

test('score rewards that are unclaimed at the end come by mail', () => {
  const { scene, clear } = enter();
  game.frames(10_500);
  clear();
  // Claims the first reward without the panel, so the mail at the end must not contain it.
  netSender.c_4803(1);
  game.frames(13_000);
  clear();
  scene.end();
  game.frames(500);
  const mail = mailModel.getMailArr()?.find(({ title }) => title === '守护女神积分奖励');
  expect(mail?.fj).toMatchObject([
    { id: 1003, count: 60 },
    { id: 1006, count: 8 },
  ]);
});

test('each offered blessing has a popup of its own, which chooses at random when the time is up', () => {
  const { clear } = enter();
  game.frames(10_500);
  clear();
  const first = ui.popups.find((view) => view instanceof GoddessGuardSelectView)!;
  expect(first.lstBuff.numChildren).toBe(3);
  game.player.send(4809, {});
  // The back key doesn't take them away.
  observer.post('plt_17');
  // The second offer came while the first was open. Both popups must be there, as each stands for
  // a blessing of its own.
  expect(ui.popups.filter((view) => view instanceof GoddessGuardSelectView)).toHaveLength(2);
  sent();
  game.frames(10_500);
  const [choice] = sent('c_4823') as [string, number][];
  // The choice is random, so the test only asks that it is one of the host's blessings and that
  // the model then holds the same one at level 1.
  expect(blessings.map(({ id }) => id)).toContain(choice![1]);
  expect(goddessGuardModel.getBuffList()).toMatchObject([{ id: choice![1], level: 1 }]);
});

test('a blessing that was not chosen is offered again when the player comes back', () => {
  const { clear } = enter();
  const offers = (): number => ui.popups.filter((view) => view instanceof GoddessGuardSelectView).length;
  game.frames(10_500);
  clear();
  netSender.c_1053();
  game.frames(500);
  // Leaving the play closes the popup without a choice; the offer has to come from the server
  // again after the return.
  expect([offers(), userModel.playsType === Play.goddessGuard]).toEqual([0, false]);
  netSender.c_4800();
  game.frames(500);
  expect([offers(), goddessGuardModel.state]).toEqual([1, GoddessFieldType.Wait]);
});

// The number of blessings, then the panel's height collapsed and expanded. Two fit into one row,
// seven need three, and with none the button changes nothing.
test.each([
  [0, 45, 45],
  [2, 130, 126],
  [7, 130, 288],
])('the panel of %i blessings', (count, collapsed, expanded) => {
  enter();
  // Found by the name of its class, since the class is imported only as a type and can't be used
  // with `instanceof`.
  const panel = display().children.find(
    (child): child is GoddessGuardBuffView => child.constructor.name === 'GoddessGuardBuffView',
  )!;
  // There are six ids, 16101 to 16106, so the seventh blessing repeats the first one. The list has
  // to show it all the same.
  const held = Array.from({ length: count }, (_, i) => ({ id: 16_101 + (i % 6), level: 1 }));
  game.player.send(4810, { blessings: held });
  expect(panel.height).toBe(collapsed);
  game.tap(panel.btnSure);
  expect(panel.height).toBe(expanded);
  // Without blessings the scroller is hidden, so there is no list to open.
  if (!count) return;
  game.tap(panel.scroller);
  const { lstBuff } = ui.getViewByName(GoddessGuardBuffListView)!;
  expect(lstBuff.numChildren).toBe(count);
});

test('without money for a revival the player is led to the store, and sees the countdown to the free one', async () => {
  const { hero, scene } = enter();
  const { dieView } = display();
  const fall = (): void => {
    scene.combat.kill(hero);
    game.frames(100);
  };
  goddessGuardModel.autoRelive = true;
  sent();
  fall();
  // The revival is paid at once: one request goes out, the panel stays hidden and the hero lives.
  expect([sent('c_1072'), dieView.visible, hero.isDead]).toEqual([[['c_1072', 16, 1]], false, false]);

  // Takes all diamonds, so the next automatic payment must fail and leave the panel visible.
  spend(game.player, [{ key: Currency.diamond, value: itemModel.getCountById(Currency.diamond) }]);
  fall();
  expect([sent('c_1072'), dieView.visible, hero.isDead]).toEqual([[['c_1072', 16, 1]], true, true]);
  expect(await game.answer(false)).toBe(lanTxt.askRecharge);
  // A tap asks about the price first. Only after a yes does the question about the store come
  // again.
  game.tap(dieView.btnDelCd);
  expect(await game.answer(true)).toContain('立即复活');
  expect(await game.answer(false)).toBe(lanTxt.askRecharge);
  // The time for the free revival runs out, and the hero rises without having paid.
  game.frames(10_500);
  expect([dieView.visible, hero.isDead]).toEqual([false, false]);
});

test('each extra chest shows its rewards at the first tap only', () => {
  enter();
  const { extraView } = display();
  const give = (): void =>
    game.player.send(4811, { rewards: [{ bType: 0, id: Currency.diamond, count: 5, extraParam: 0 }] });
  // Takes the messages out of the list, so each call counts only those since the last one.
  const told = (): number => game.toasts.splice(0).filter((text) => text.includes('额外奖励')).length;
  give();
  game.tap(extraView.imgBox);
  game.tap(extraView.imgBox);
  expect(told()).toBe(1);
  game.frames(3100);
  expect(extraView.visible).toBe(false);
  // A second chest must open again, which shows that the first one's opened state was reset.
  give();
  game.tap(extraView.imgBox);
  expect(told()).toBe(1);
});
