/*
 * Plays the battlefield from the popup to the final mail against the host's own scene and clock.
 * Most tests call enter() first, then kill fighters in the scene or send messages to the client,
 * let frames pass, and compare the model with what the display shows. The game and its clock are
 * shared by the helpers, so the order of kills, taps and frames matters within a test.
 */
import { beforeEach, expect, test } from 'vitest';
import { netSender } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { EternalMonster } from '#host/content/eternal';
import type { Fighter } from '#host/scene/Fighter';
import { sceneOf } from '#host/scene/livePlays';
import { shiftPlay } from '#host/server/limitPlay';
import { clock } from '#host/world/clock';
import { mailModel } from '#module/mail/MailModel';
import { BattleWinView } from '#battle/result/BattleWinView';
import { map } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { enemyRows } from './enemies.ts';
import { eterBattleModel } from './EterBattleModel.ts';
import { EternalBattleEnterView } from './EternalBattleEnterView.ts';
import { EternalBattleFightView } from './EternalBattleFightView.ts';
import { EterWarNextFloorView } from './EterWarNextFloorView.ts';
import { EternalScoreRankView } from './eternalRanks.ts';
import type { WinEternalView } from './WinEternalView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['limitPlay', 'chat', 'mail'] });
useField();
beforeEach(() => void game.unlock());

const display = (): EternalBattleFightView => ui.getViewByName(EternalBattleFightView)!;

/** Enters the battlefield. All other players leave it. */
function enter() {
  // The play has to be running before entry is requested, and popups that are open by then are
  // closed so that they do not stand over the display.
  shiftPlay(game.player.world, LimitType.eternal);
  ui.closeAllPopup();
  netSender.c_6101();
  game.frames(500);
  const scene = sceneOf(game.player)!;
  for (const one of scene.all) if (!one.entry && !one.player) scene.remove(one);
  return { scene, hero: scene.fighterOf(game.player)! };
}
/**
 * Dead fighters are left out, so taking the first entry again after a kill gives another living
 * monster.
 */
const monstersOf = (all: readonly Fighter[], row: number): Fighter[] =>
  all.filter(({ combatant, isDead }) => combatant.rowId === row && !isDead);

test('the popup leads in only while the battlefield is open, and closes in any case', () => {
  const go = (type?: number): unknown[] => {
    const popup = ui.popup(EternalBattleEnterView, { params: type ? [type] : [] });
    game.tap(popup.btnEnter);
    expect(popup.stage).toBeFalsy();
    // Emptying the list makes each call of go() report just its own requests.
    const names = game.sent.splice(0).map(([name]) => name);
    return names.filter((name) => name !== 'c_1091');
  };
  expect([go(), game.toasts]).toEqual([[], ['活动未开启']]);
  shiftPlay(game.player.world, LimitType.eternal);
  ui.closeAllPopup();
  // A popup for another play closes without asking for entry. Without a parameter the type
  // defaults to the eternal battlefield, and c_6101 is sent.
  expect([go(LimitType.maze), go()]).toEqual([[], ['c_6101']]);
  game.frames(500);
  expect([userModel.playsType, display().txtMapName.text]).toEqual([Play.eternalBattle, '永恒战场·一层']);
});

test('kills give scores, a reached one its reward once, and enough of them the next floor', () => {
  const { scene, hero } = enter();
  const kill = (): void => {
    scene.combat.kill(monstersOf(scene.monsters, EternalMonster.first)[0]!, hero);
    game.frames(100);
  };
  // Three kills at 5 points each give 15, short of the first goal of 20.
  for (let i = 0; i < 3; i++) kill();
  const view = display();
  expect([view.txtRwdScore.text, view.txtRwdName.text]).toEqual(['15/20', '钻石']);
  const diamonds = itemModel.getCountById(1);
  // This claim comes too early, at 15 of 20. The fourth kill then reaches 20, and the unchanged
  // diamonds show that the early tap is not paid later either.
  game.tap(view.rwdGrp);
  kill();
  game.frames(3000);
  expect(itemModel.getCountById(1)).toBe(diamonds);
  game.tap(view.rwdGrp);
  // The second tap must not pay again: the gain is 20 diamonds, and the display has moved on to
  // the goal of 60.
  game.tap(view.rwdGrp);
  game.frames(100);
  expect([itemModel.getCountById(1) - diamonds, view.txtRwdScore.text]).toEqual([20, '20/60']);

  while (eterBattleModel.score < 60) {
    // kill() needs a living monster of the first kind, so time passes before each one.
    game.frames(7000);
    kill();
  }
  game.frames(1700);
  expect([eterBattleModel.layer, display().txtMapName.text]).toEqual([2, '永恒战场·二层']);
  expect(ui.getViewByName(EterWarNextFloorView)?.stage).toBeTruthy();
  // The cover closes itself 2550 ms after it opens, so 2600 ms are enough to see it gone.
  game.frames(2600);
  expect(ui.getViewByName(EterWarNextFloorView)?.stage).toBeFalsy();
});

test('a broken flag is carried, and gives points as long as it is', () => {
  const { scene, hero } = enter();
  scene.combat.kill(monstersOf(scene.monsters, EternalMonster.flag)[0]!, hero);
  game.frames(100);
  // The score is read after the flag has broken, so what follows counts the points for carrying
  // alone.
  const { score } = eterBattleModel;
  expect(display().txtFlagNum.text).toBe('X1');
  game.frames(10_500);
  expect(eterBattleModel.score).toBeGreaterThanOrEqual(score + 2);
});

test('the boss is called by kills, and its bar counts the time that it stays', () => {
  const { scene } = enter();
  const view = display();
  // Without a boss, the text gives the progress towards one.
  game.player.send(6119, { bossId: 0, endTime: 0, progress: 50 });
  expect(view.txtBossTime.text).toBe('BOSS降临进度：50%');

  const [boss] = scene.monsters;
  const endTime = clock.now + 30_000;
  // An ordinary monster is declared the boss by its id; the client tells the boss from others by
  // that id alone.
  game.player.send(6119, { bossId: boss!.id, endTime, progress: 0 });
  const shown = (): boolean[] => [view.bossBar.visible, view.infoGrp.visible];
  const before = shown();
  // The bar waits for the boss to be the target, hence the look at the groups before and after.
  // Its total is 60 although 30 seconds remain, because the table's value is the larger one.
  map.touch.touchUnitId = boss!.id;
  game.frames(100);
  expect([before, shown(), view.bossBar.morehpBar.totalHp]).toEqual([[false, true], [true, false], 60]);
  expect(enemyRows()[0]).toMatchObject({ onlyId: boss!.id, sortType: -1 });
  // The target stays set, so it is the end of the 30 seconds that hides the bar.
  game.frames(31_000);
  expect(shown()).toEqual([false, true]);
  expect(view.txtBossTime.text).toContain('降临进度');
});

test('the enemies listed are four at most, and of plain monsters only the nearest', () => {
  const { scene } = enter();
  const rows = enemyRows();
  // Several monsters are near, but plain ones share a single row.
  expect(rows).toHaveLength(1);
  const hero = scene.fighterOf(game.player)!;
  const gaps = monstersOf(scene.monsters, EternalMonster.first).map(({ place }) =>
    Math.hypot(place.x - hero.place.x, place.y - hero.place.y),
  );
  // A precision of -2 allows a difference of less than 50 pixels.
  expect(rows[0]!.dis).toBeCloseTo(Math.min(...gaps), -2);
});

test('automatic revival is asked for at the price of the deaths so far, and pays at once', async () => {
  const { scene, hero } = enter();
  const view = display();
  const fall = (): void => {
    scene.combat.kill(hero);
    game.frames(100);
  };
  // Three deaths with two revivals between them leave the hero dead at the third price: 20 + 10 *
  // (3 - 1) = 40.
  for (let i = 0; i < 3; i++) {
    fall();
    if (i < 2) {
      game.tap(view.dieGrp.btnDelCd);
      game.frames(100);
    }
  }
  expect(view.dieGrp.txtUsed.text).toBe('40');
  game.tap(view.btnSetting);
  game.frames(400);
  game.tap(view.reliveCheck);
  expect(await game.answer(false)).toContain('40钻石');
  // A refusal leaves both the checkbox and the model unset.
  expect([view.reliveCheck.selected, eterBattleModel.autoRelive]).toEqual([false, false]);
  game.tap(view.reliveCheck);
  await game.answer(true);
  expect(eterBattleModel.autoRelive).toBe(true);
  game.tap(view.dieGrp.btnDelCd);
  game.frames(100);
  fall();
  // No tap follows this fall, so the revival request comes from the automatic option.
  expect([hero.isDead, game.sent.at(-1)]).toEqual([false, ['c_1072', Play.eternalBattle, 1]]);
});

test('a fallen hero finds his way back also after a lost connection', () => {
  const { scene, hero } = enter();
  scene.combat.kill(hero);
  // The display is closed and the floor's state sent anew, as after a reconnection. No new death
  // is reported, so the panel must open because the hero is found dead.
  display().close();
  const ranks = { scoreRanks: null, killRanks: null };
  const state = {
    nowLayers: 1,
    score: 0,
    kills: 0,
    flagNum: 0,
    dieCount: 2,
    stages: [],
    endTime: 0,
    status: 1,
  };
  game.player.send(6102, { ...state, ...ranks });
  const { dieGrp } = display();
  // Two deaths in the state give 20 + 10 * (2 - 1) = 30.
  expect([dieGrp.visible, dieGrp.txtUsed.text]).toEqual([true, '30']);
  game.tap(dieGrp.btnDelCd);
  game.frames(100);
  expect([hero.isDead, dieGrp.visible]).toEqual([false, false]);
});

test('the ranking is asked for with its popup, and names show as typed', () => {
  enter();
  game.tap(display().btnScoreRank);
  game.frames(100);
  const { scoreList } = ui.getViewByName(EternalScoreRankView)!;
  const names = eterBattleModel.wholeRanks.map(({ name }) => name);
  expect(game.sent).toContainEqual(['c_6106']);
  expect(scoreList.rowAt(0)).toMatchObject({ txtInfo2: { text: names[0] } });
});

test('the end also pays for a score that nobody has claimed', () => {
  const { scene, hero } = enter();
  // Four kills reach the goal of 20, and its reward is deliberately left unclaimed.
  for (let i = 0; i < 4; i++) {
    scene.combat.kill(monstersOf(scene.monsters, EternalMonster.first)[0]!, hero);
    game.frames(100);
  }
  const goal = eterBattleModel.getNowStage()!;
  expect(eterBattleModel.score).toBeGreaterThanOrEqual(goal.point);
  const [{ key, value } = { key: 0, value: 0 }] = goal.reward;
  const count = (): number => itemModel.getCountById(Number(key));
  const had = count();
  shiftPlay(game.player.world, LimitType.eternal, 3_600_000);
  // At least the reward is expected, since the end may bring more of the same item.
  expect(count()).toBeGreaterThanOrEqual(had + Number(value));
});

test('the end pays who is there with the result, and who has left by mail; one can not come back at once', () => {
  const { scene } = enter();
  const end = (): void => shiftPlay(game.player.world, LimitType.eternal, 3_600_000);
  netSender.c_1053();
  game.frames(500);
  // Coming back right after leaving is refused; after another 31 seconds it works and leads into
  // the same scene.
  netSender.c_6101();
  game.frames(100);
  expect(userModel.playsType).not.toBe(Play.eternalBattle);
  game.frames(31_000);
  netSender.c_6101();
  game.frames(500);
  expect(sceneOf(game.player)).toBe(scene);
  end();
  game.frames(4000);
  const { grpContent } = ui.popups[0] as BattleWinView;
  const { resultList } = grpContent.children[0] as WinEternalView;
  // The player's line is found by id, as its place depends on the other results.
  const own = eterBattleModel.results.findIndex(({ playerId }) => playerId === userModel.playerid);
  const { score, kills } = eterBattleModel;
  expect(resultList.rowAt(own)).toMatchObject({
    txtInfo1: { text: 'Ann' },
    txtInfo2: { text: String(score) },
    txtInfo3: { text: String(kills) },
  });

  enter();
  netSender.c_1053();
  game.frames(500);
  end();
  game.frames(500);
  expect(mailModel.getMailArr()?.map(({ title }) => title)).toContain('永恒战场排名奖励');
});

test('a player who has lost his connection reads of his place and its reward in a mail', () => {
  enter();
  // The battle ends while the connection is down, so the mail has to be there after the return.
  game.reconnect(() => shiftPlay(game.player.world, LimitType.eternal, 3_600_000));
  expect(mailModel.getMailArr()?.map(({ title }) => title)).toContain('永恒战场排名奖励');
});
