/*
 * Plays whole boss fights against the simulated server and checks both sides: what the client
 * shows and sends, and what the server counts. A fight starts through the page's button or a link,
 * runs by advancing frames, and is often steered by calling the scene's combat directly.
 * Afterwards the tests look at the result page, the challenges left and the play the player has
 * returned to. World bosses come first, then personal bosses, then the team boss with its partner
 * and wheel.
 */
import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { MAIN_VIEW_READY, STATE_AGAIN } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { lairsOf } from '#host/server/boss/lairs';
import { enterPlay, setLevel } from '#host/server/player';
import { clock, DAY, MINUTE } from '#host/world/clock';
import type { BattleWinView } from '#battle/result/BattleWinView';
import type { WinBossView } from '#battle/result/WinBossView';
import { Head } from '#scene/head/RoleTitlePart';
import { map, myPlayer } from '#scene/world';
import { lastSeen } from '#battle/lastSeen';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { bossModel } from './BossModel.ts';
import { PersonBossFightView } from './PersonBossFightView.ts';
import type { WinPerBossView } from './resultPages.ts';
import { ShareHelpView } from './team/ShareHelpView.ts';
import { ShareTurntableView } from './team/ShareTurntableView.ts';
import { teamBossModel } from './TeamBossModel.ts';
import { WorldBossFightView } from './WorldBossFightView.ts';
import { WorldBossView } from './WorldBossView.ts';

const game = useGame(import.meta.dirname);
useField();
beforeEach(() => {
  // A replay needs a hero.
  enterPlay(game.player, Play.city);
});

/** Lets the fight go on until its result shows. */
async function result<Page>(): Promise<{ screen: BattleWinView; page: Page }> {
  // Asynchronous, since the result page has to be awaited and doesn't come with the frames alone.
  // The page of the particular play is the first child in the common result screen.
  const screen = await fightResult(game);
  return { screen, page: screen.grpContent.children[0] as Page };
}

function challenge(id: number) {
  // Opening the list with a wish selects the boss, so the tap on the button challenges this id.
  // The scene exists on the server as soon as the tap returns.
  game.tap(ui.show(WorldBossView, { params: [{ id }] }).btnGan);
  const scene = sceneOf(game.player)!;
  return {
    scene,
    boss: scene.monsters[0]!,
    hero: scene.fighterOf(game.player)!,
    view: ui.getViewByName(WorldBossFightView)!,
  };
}

// Doubling costs a second challenge: the count ends at 3, and the reward of item 1009 comes to 4.
test('the hero goes for a world boss by itself, owns it, and gets twice the rewards for two challenges', async () => {
  game.tap(ui.show(WorldBossView).checkDouble);
  const gems = countOf(game.player, 1009);
  const { view, hero } = challenge(701);
  // Keeps the hero alive through the whole fight, so that the result is a victory.
  hero.invincibleUntil = Infinity;
  // Counts how often the shield display is driven; the test expects a single time.
  const shielded = vi.spyOn(view.hudun, 'setPogress');
  game.frames(5000);
  // A value of 2 in atk marks the row of the boss's owner.
  expect(view.userList.targetList.rowAt(0)!.data).toMatchObject({ onlyId: userModel.playerid, atk: 2 });
  expect(view.txtMyHurt.text).not.toBe('自己：0');

  const { screen, page } = await result<WinBossView>();
  expect([page.txtName.text, page.imgRwdType.source, page.txtDouble.visible]).toEqual([
    userModel.name,
    'sjbs_txt_gsdj_png',
    true,
  ]);
  expect([
    countOf(game.player, 1009) - gems,
    bossModel.worldBossData!.worldCount,
    shielded.mock.calls.length,
  ]).toEqual([4, 3, 1]);
  // Closing the result ends the play: the player is back on his stage, the fight's display is
  // gone, and the list has the boss as dead.
  screen.close();
  expect([userModel.playsType, view.stage, bossModel.getWorldBossData(701)!.rate]).toEqual([
    Play.stage,
    null,
    0,
  ]);
});

test('a newcomer has his first world boss for himself, once and without a challenge', async () => {
  // Replaces the game's player, so the new one has to be read from game.player after the login.
  game.login('new');
  const newcomer = game.player;
  setLevel(newcomer, 24);
  enterPlay(newcomer, Play.city);
  const left = bossModel.worldBossData!.worldCount;
  // Others have just killed the one that everybody meets there.
  lairsOf(newcomer.world).slay(lairsOf(newcomer.world).all[0]!, undefined);
  // The shared boss is dead, yet the newcomer's table still has his own at full life.
  expect(bossModel.getWorldBossData(701)!.rate).toBe(100);
  bossModel.challenge(701);
  // The first fight runs as the story's play and leaves the count alone. The second one below,
  // after three minutes, is the ordinary play and takes one challenge.
  expect([userModel.playsType, bossModel.worldBossData!.worldCount]).toEqual([Play.storyBoss, left]);
  sceneOf(newcomer)!.fighterOf(newcomer)!.invincibleUntil = Infinity;
  (await result()).screen.close();
  game.skip(3 * MINUTE);
  bossModel.challenge(701);
  expect([userModel.playsType, bossModel.worldBossData!.worldCount]).toEqual([Play.worldBoss, left - 1]);
});

test('a player who loses his world boss to an opponent is told that he was robbed', () => {
  const { scene, boss, hero } = challenge(702);
  const rival = scene.all.find((one) => !one.player && !one.entry)!;
  const send = vi.spyOn(game.player, 'send');
  // Lets the hero strike now instead of waiting for his next turn.
  hero.readyAt = 0;
  scene.combat.aim(hero, boss);
  scene.combat.attack(hero, boss);
  // Ownership passes from the hero to the rival before the kill. This order makes the hero a
  // player who was robbed and not one who never owned the boss.
  scene.combat.release(hero, rival);
  scene.combat.kill(boss, rival);
  game.frames(20_000);
  const notices = send.mock.calls.filter(([id]) => id === 3451).map(([, notice]) => notice);
  // The comparison also fixes the length: exactly one notice, of type 1, with the rival's name.
  expect(notices).toMatchObject([{ type: 1, name: rival.combatant.person!.name }]);
});

test('the list has the owner with his present life first, then who hit the hero; a tap and a counterattack choose', () => {
  const { scene, boss, hero, view } = challenge(702);
  const [, , last] = scene.all.filter((one) => !one.player && !one.entry);
  // Gives one of the fighters time to become the boss's owner, on which the choice of the attacker
  // below depends.
  game.frames(3000);
  game.tap(view.btnSetting);
  game.tap(view.autoCounterattack);
  // The attacker mustn't be the owner, or both would share a single row. The third opponent is
  // taken unless he owns the boss; then it is another one.
  const attacker =
    boss.owner === last ? scene.all.find((one) => one !== last && !one.player && !one.entry)! : last!;
  const owner = map.units.getRole(boss.owner!.id)!;
  attacker.readyAt = 0;
  scene.combat.aim(attacker, hero);
  scene.combat.attack(attacker, hero);
  // The counterattack has turned the hero's target to the attacker without a tap on him.
  expect(map.touch.touchUnitId).toBe(attacker.id);
  // Changes the life on the map alone. The owner's row then shows 1, so the list reads the life
  // from the unit on the map.
  owner.setHp(1);
  view.userList.refreshList();
  const rows = [0, 1].map((i) => view.userList.targetList.dataProvider!.getItemAt(i));
  expect(rows).toMatchObject([
    { onlyId: boss.owner!.id, atk: 2, hp: 1 },
    { onlyId: attacker.id, atk: 1 },
  ]);
  game.tap(view.bossView);
  // A tap on the boss's own panel takes the target back from the attacker.
  expect(map.touch.touchUnitId).toBe(boss.id);
});

test('the automatic revival is on only after a yes, and then pays for the present death and each later one', async () => {
  const { scene, hero, view } = challenge(701);
  const diamonds = countOf(game.player, 1);
  // Dead or not, the revival panel shown or not, and the diamonds spent since the start.
  const seen = () => [myPlayer!.isDead, view.dieGrp.visible, diamonds - countOf(game.player, 1)];
  scene.combat.kill(hero);
  game.tap(view.btnSetting);
  game.tap(view.reliveCheck);
  // The box is not ticked by the tap itself. After a no it is still empty, the hero lies dead, and
  // nothing has been paid.
  expect(await game.answer(false)).toBe('是否花费20钻石?');
  expect([view.reliveCheck.selected, bossModel.autoRelive, ...seen()]).toEqual([false, false, true, true, 0]);
  game.tap(view.reliveCheck);
  await game.answer(true);
  // The yes pays 20 for the death that has already happened. The next death costs another 20
  // without a question, which makes 40.
  expect(seen()).toEqual([false, false, 20]);
  scene.combat.kill(hero);
  expect(seen()).toEqual([false, false, 40]);
});

test('an emoji stands over the hero for a while, and a second one has to wait', () => {
  const { emojiGroup } = challenge(701).view;
  // Both rounds pick the third emoji, which is sent as number 3. The second round ends in the
  // message instead of a second request.
  for (let i = 0; i < 2; i++) {
    game.tap(emojiGroup.btnEmoji);
    game.tap(emojiGroup.emojiList.rowAt(2)!);
  }
  expect([game.sentOf('c_2417'), game.toasts.at(-1), !!myPlayer!.head.getHead(Head.emoji)]).toEqual([
    [['c_2417', 3]],
    '您太积极了，请休息会(1s)',
    true,
  ]);
  // Past three seconds the emoji has left the hero's head.
  game.frames(3100);
  expect(myPlayer!.head.getHead(Head.emoji)).toBeUndefined();
});

test('a player who leaves a living boss has to wait; a boss that outlasts the time is lost', async () => {
  challenge(701);
  enterPlay(game.player, Play.city);
  // The boss lives, so it is the waiting time that refuses him: with the second flag, which skips
  // that test, the answer is yes.
  expect([bossModel.bossCanOperate(701), bossModel.bossCanOperate(701, false, true)]).toEqual([false, true]);
  // Ends the scene by its time limit without playing through it.
  challenge(704).scene.end('time');
  const { screen } = await result();
  expect((screen as unknown as { subView: { txtStr: { text: string } } }).subView.txtStr.text).toBe(
    '时间已到，BOSS逃走了',
  );
});

test('a player who returns to a boss that nobody has fought meanwhile has the whole time for it', () => {
  const { scene } = challenge(701);
  enterPlay(game.player, Play.city);
  game.skip(9 * MINUTE);
  const again = challenge(701).scene;
  // It is the same scene as before, so it was kept while empty. Its end is again ten minutes away,
  // although nine have gone by since the first challenge.
  expect([again === scene, again.endTime - clock.now]).toEqual([true, 10 * MINUTE]);
});

test('a lost connection costs neither the challenge nor a wait', () => {
  const left = bossModel.worldBossData!.worldCount;
  challenge(701);
  // Leaving by a lost connection differs from leaving on foot: the challenge is returned and no
  // waiting time is set.
  game.reconnect();
  expect([userModel.playsType, bossModel.worldBossData!.worldCount, bossModel.bossCanOperate(701)]).toEqual([
    Play.stage,
    left,
    true,
  ]);
});

test("the result of the last fight doesn't lead a player out of his next one", async () => {
  challenge(701);
  lastSeen.enemy = { x: 500, y: 500 };
  const rewards = [{ bType: 0, id: 1003, count: 1, extraParam: 0 }];
  // The result arrives and the player changes to another fight straight away, before its page
  // could show.
  game.player.send(2422, { win: 1, ower: null, count: 1, rewards });
  enterPlay(game.player, Play.city);
  challenge(702);
  // Each round advances the frames and then lets pending promises finish, so a late result page
  // has five seconds to turn up. None may open, and the second fight has to go on.
  for (let second = 0; second < 5; second++) {
    game.frames(1000);
    await game.settle();
  }
  expect([userModel.playsType, ui.popups]).toEqual([Play.worldBoss, []]);
});

test('after a revival the hero goes on with the rival whom the player has chosen', () => {
  const { scene, hero } = challenge(702);
  const rival = scene.all.find((one) => !one.player && !one.entry)!;
  game.frames(500);
  // Stands for the player's tap on the rival; the frames after it let the hero follow the choice.
  map.touch.touchUnitId = rival.id;
  game.frames(500);
  scene.combat.kill(hero);
  game.frames(500);
  scene.combat.revive(hero);
  game.frames(500);
  // The last three target requests: the rival, 0 when the hero dies, and the same rival again
  // after the revival.
  expect(
    game
      .sentOf('c_1073')
      .map(([, id]) => id)
      .slice(-3),
  ).toEqual([rival.id, 0, rival.id]);
});

test('the link starts the next personal boss once, and its victory opens the one after it', async () => {
  const diamonds = countOf(game.player, 1);
  linkModel.doLinkTo(Module.personalBoss);
  // The second link comes while the fight is on and must not start another; the list of requests
  // at the end has 601 just once.
  linkModel.doLinkTo(Module.personalBoss);
  game.frames(2000);
  expect(ui.getViewByName(PersonBossFightView)!.list_reward.itemCount).toBe(2);
  const { screen, page } = await result<WinPerBossView>();
  // The fight pays 20 diamonds, and its page names the boss that was beaten.
  expect([page.txtBossName.text, countOf(game.player, 1) - diamonds]).toEqual(['盗宝小魔', 20]);
  screen.close();
  // Without any choice by the test the link now leads to 602, since 601 has been beaten.
  linkModel.doLinkTo(Module.personalBoss);
  expect(game.sentOf('c_3005')).toEqual([
    ['c_3005', 601],
    ['c_3005', 602],
  ]);
});

test('a personal boss who falls after midnight counts as beaten on the day on which the fight began', async () => {
  linkModel.doLinkTo(Module.personalBoss);
  // Moves the clock past midnight between the start and the victory.
  game.skip(DAY);
  const { screen } = await result<WinPerBossView>();
  screen.close();
  netSender.c_3000();
  // Asked again after the victory, the new day's list is empty: the win belongs to the day before.
  expect(bossModel.passList).toEqual([]);
});

test('invitations count from the main screen on, and the last one once more after a lost connection', () => {
  // Imitates the platform's event for a player who comes in through a shared link.
  const show = (query: object) => observer.post('plt_18', { query });
  teamBossModel.pltOpen = true;
  // Comes before the main screen is ready and is never sent, not even afterwards.
  show({ playerid: 5, orgin: 2 });
  observer.post(MAIN_VIEW_READY);
  // The ids may come as strings and are sent as numbers. The second query has another orgin and
  // the third no player, so neither leads to a request.
  for (const query of [
    { playerid: '7', orgin: '2' },
    { playerid: 8, orgin: 1 },
    { playerid: 0, orgin: 2 },
  ])
    show(query);
  // The restored state repeats the last invitation once; a second restoration adds nothing, which
  // leaves two requests in all.
  observer.post(STATE_AGAIN);
  observer.post(STATE_AGAIN);
  expect(game.sentOf('c_10860')).toEqual([
    ['c_10860', 7, 0],
    ['c_10860', 7, 0],
  ]);
});

test('the team boss stands above what is seen first, and stays there', () => {
  // A higher stage makes the list long enough to scroll, so that the team boss's place differs
  // from the top.
  userModel.reinStage = 5;
  teamBossModel.pltOpen = true;
  const { bossList } = ui.show(WorldBossView, { params: [{ id: 707 }] });
  const ids = () => bossList.dataProvider!.source.map(({ id }) => id);
  const first = ids();
  // Makes the page build its list anew. The order and the selection have to come out the same,
  // although the rows start with the team boss each time.
  game.player.send(3051, { teamNum: 0, surface: null });
  expect([first.indexOf(4001) > 0, ids(), bossList.selectedItem!.id]).toEqual([true, first, 707]);
});

test('the channel is asked for the player’s profile once for each opening of the page', () => {
  const call = vi.fn();
  vi.stubGlobal('plt', { platform: { call, getProp: () => true } });
  const open = (): number => {
    // Forgets the calls of the previous opening, so that each opening is counted for itself.
    call.mockClear();
    const view = ui.show(WorldBossView);
    // Each message refreshes the team part, which asks for the profile again; just one of these
    // calls may reach the channel.
    for (let list = 0; list < 3; list++) game.player.send(3051, { teamNum: 0, surface: null });
    view.close();
    return call.mock.calls.filter(([name]) => name === 'author').length;
  };
  teamBossModel.pltOpen = true;
  expect([open(), open()]).toEqual([1, 1]);
  vi.unstubAllGlobals();
});

test('the team boss needs a partner, who fights beside the hero and thanks with one spin of the wheel', async () => {
  const partner = game.player.world.robots[0]!;
  teamBossModel.pltOpen = true;
  game.player.send(3051, { teamNum: 0, surface: null });
  const view = ui.show(WorldBossView, { params: [{ id: 4001 }] });
  game.tap(view.btnGan);
  // Without a partner the tap brings the message and sends no request for the fight.
  expect([game.toasts.at(-1), game.sentOf('c_3052')]).toEqual(['请先邀请一位好友', []]);
  observer.post(MAIN_VIEW_READY);
  // The partner comes in through an invitation, which counts only after the main screen is ready.
  observer.post('plt_18', { query: { playerid: partner.id, orgin: 2 } });
  game.tap(view.btnGan);
  game.frames(500);
  expect(map.units.getRole(partner.id)!.roleInfo.name).toBe(partner.name);

  (await result()).screen.close();
  // The victory has used one challenge, leaving 2, and the partner has left the map with the
  // fight.
  expect([teamBossModel.challengesLeft, map.units.getRole(partner.id)]).toEqual([2, undefined]);
  game.frames(2000);
  // A spin that the player has missed is offered again.
  ui.closeByName(ShareHelpView);
  game.reconnect();
  game.frames(500);
  // Set on the server's side, so that a lost spin and a completed one still leave something to
  // offer at the end.
  game.player.part('teamBoss', () => ({ spins: 0 })).spins = 3;
  game.tap(ui.getViewByName(ShareHelpView)!.btnOk);
  // The answer to a spin is lost with the connection: the wheel makes way for the offer of the next one.
  game.reconnect(() => game.tap(ui.getViewByName(ShareTurntableView)!.btnGet));
  observer.post(STATE_AGAIN);
  game.frames(500);
  expect(ui.getViewByName(ShareTurntableView)?.stage).toBeFalsy();
  game.tap(ui.getViewByName(ShareHelpView)!.btnOk);
  const wheel = ui.getViewByName(ShareTurntableView)!;
  // The tap sends the spin and the event on the other button must not send one more. With the spin
  // from the lost connection that makes two requests.
  game.tap(wheel.btnGet);
  wheel.btnTurn.post('touchTap');
  game.frames(2000);
  // The wheel comes to rest on a multiple of 45 degrees, closes itself and tells of the reward.
  expect([
    game.sentOf('c_10861').length,
    wheel.arrowGrp.rotation % 45,
    wheel.stage,
    game.toasts.at(-1),
  ]).toEqual([2, 0, null, '奖励已放入背包']);
  // A second spin is offered after the first one.
  game.frames(1000);
  expect(ui.getViewByName(ShareHelpView)?.stage).toBeTruthy();
});

test('the fight against the team boss also counts if the player leaves it early', async () => {
  teamBossModel.pltOpen = true;
  // Registers the partner by the request itself, without the platform's event, and the next line
  // starts the fight.
  netSender.c_10860(game.player.world.robots[0]!.id, 0);
  netSender.c_3052();
  game.frames(500);
  // Read during the fight, so the expected loss of one challenge falls to the time after the early
  // leave.
  const left = teamBossModel.challengesLeft;
  // The player leaves while the boss is alive, and a result page with its list still follows.
  netSender.c_1053();
  const { screen } = await result();
  expect(screen.listView.visible).toBe(true);
  screen.close();
  expect({ play: userModel.playsType, left: teamBossModel.challengesLeft }).toEqual({
    play: Play.stage,
    left: left - 1,
  });
});
