/*
 * Plays the fight displays against a simulated host and checks what they show and which messages
 * the player sends. Most scenes come from `enter()`, which gives both ends of the same hero:
 * `hero` is the host's fighter, while `myPlayer` is the unit on the client's map. Events go in
 * through `observer.post` or the host's combat, and `game.frames` moves the time on, so each wait
 * below is counted from the frames before it. The order of steps inside a test matters, because
 * later expectations build on the state that earlier ones left.
 */
import { Group } from '#engine';
import { DateUtil, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { BossBar } from '#common/battle/BossBar';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { EXIT_WANTED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { Switch } from '#core/player/switches';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { enterScene } from '#host/scene/livePlays';
import { equalsOf, monsterOf } from '#host/scene/opponents';
import { startReport } from '#host/scene/reportPlays';
import { SharedScene } from '#host/scene/SharedScene';
import { countOf } from '#host/server/bag';
import { enterPlay } from '#host/server/player';
import '#module/setting/settingHooks';
import { settingModel } from '#module/setting/SettingModel';
import { FALLEN } from '#scene/events';
import { Pet } from '#scene/unit/Pet';
import { map, myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { runningPlay } from '../play/runningPlay.ts';
import { skipBattleModel } from '../skip/SkipBattleModel.ts';
import { SkipBoxView } from '../skip/SkipBoxView.ts';
import { BossHpBarView } from './BossHpBarView.ts';
import { WudiDieView } from './DeathPanel.ts';
import { DieInfoContent } from './DieInfoContent.ts';
import { ExitCountdownView } from './ExitCountdownView.ts';
import { hideOthers } from './shownUnits.ts';
import { Radar } from './Radar.ts';

const game = useGame(import.meta.dirname);
useField();

const playType = Play.crossBattlefield;

/** A quiet scene with two others. */
function enter() {
  const robots = equalsOf(game.player, 2).map((person) => ({ person }));
  // The host's wait of 6000 ms is longer than the 3 seconds that the death panel is told below;
  // the test of the free revival needs this gap.
  const scene = new SharedScene({ playType, robots, revivalWait: 6000 });
  enterScene(game.player, scene);
  return { scene, hero: scene.fighterOf(game.player)!, robots: robots.map(({ person }) => person.id) };
}

// The rows fit five layers of 200 points on a bar 359 pixels wide. With 700 points three layers
// are full and the fourth is half full: x4, moved left by 179. An exact multiple such as 600
// counts as a full third layer, not as an empty fourth. A single point still reads 1%.
test.each([
  [1000, 'x5', '100%', 0, true],
  [700, 'x4', '70%', -179, true],
  [600, 'x3', '60%', 0, true],
  [1, 'x1', '1%', -357, false],
  [0, '', '0%', -359, false],
])('the boss bar shows %i of 1000 in layers', (hp, count, percent, x, hasNext) => {
  const { morehpBar: bar } = runningPlay.show(BossHpBarView, { params: [{ id: 6, maxHp: 1000, hp }] });
  const shown = [bar.txtCount.text, bar.txtPercent.text, bar.nowBar.x, bar.nextBar.visible];
  expect(shown).toEqual([count, percent, x, hasNext]);
});

test('a boss bar that shows time runs down to nothing', () => {
  const life = { id: 6, maxHp: 100, hp: 65, isTime: true };
  const { txtPercent } = runningPlay.show(BossHpBarView, { params: [life] }).morehpBar;
  // The waits add up: after 5.4 s the remaining 59.6 s are shown as 60, and after 66.4 s the 65 s
  // are used up and the text stays at zero.
  const seen = [0, 5400, 61_000].map((ms) => (game.frames(ms), txtPercent.text));
  expect(seen).toEqual([65, 60, 0].map((seconds) => DateUtil.getTimeStrHMS(seconds)));
});

test('the kill banner names two players for a moment, and leaves the death of the hero to its panel', () => {
  const [killer, dead] = enter().robots as [number, number];
  const banner = runningPlay.show(DieInfoContent);
  // `FALLEN` carries the dead unit first and its killer second; here the hero is the dead one, so
  // the banner has to stay hidden.
  observer.post(FALLEN, userModel.playerid, killer);
  expect(banner.visible).toBe(false);
  observer.post(FALLEN, dead, killer);
  const names = equalsOf(game.player, 2).map(({ name }) => name);
  expect([banner.visible, banner.txtKill.text, banner.txtBKill.text]).toEqual([true, ...names]);
  game.frames(3500);
  expect(banner.visible).toBe(false);
});

test('the skip box sets the switch of its play, and turns it off while skipping is locked', () => {
  const isOpen = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  const view = runningPlay.show(SkipBoxView, { layoutOffset: { x: 200, y: 400 } });
  const state = () => [view.visible, view.box.selected, skipBattleModel.getSelected(Play.arena)];
  view.setPlay(Play.arena);
  game.tap(view.box);
  expect(state()).toEqual([true, true, true]);
  isOpen.mockReturnValue(false);
  // The lock is noticed when the play is set again, and it also clears the stored switch, not just
  // the box.
  view.setPlay(Play.arena);
  expect(state()).toEqual([false, false, false]);
});

test('a bar shows its first value at once, and a later loss with a lag', () => {
  // With a range of 100 to 200, 150 is half of the bar (-179), and 50 lies below the minimum and
  // counts as empty (-359).
  const bar = Object.assign(BossBar.createBossHpBar('sjboss_bar_1_png'), { min: 100, max: 200 });
  const places = () => bar.children.map(({ x }) => x);
  bar.setHp(150);
  expect(places()).toEqual([-179, -179]);
  bar.setHp(50);
  // One strip jumps to the new value while the other still shows the old one; 500 ms later both
  // have met.
  expect(places()).toEqual([-359, -179]);
  game.frames(500);
  expect(places()).toEqual([-359, -359]);
});

test('a replay shows the life of its boss until the play ends', () => {
  enter();
  game.withhold('c_10151');
  startReport(game.player, { playType: Play.crossSingleBoss, waves: [[monsterOf(6, 100)]] });
  game.frames(5000);
  const bar = ui.getViewByName(BossHpBarView)!;
  expect([bar.txtName.text, parseInt(bar.morehpBar.txtPercent.text) < 100]).toEqual(['赤角魔将', true]);
  // Entering another play must take the bar off the stage, though its boss was never reported dead
  // here.
  enterPlay(game.player, Play.city);
  expect(bar.stage).toBeFalsy();
});

test('the death panel takes one payment for two taps, and asks for the free revival until it comes', () => {
  const { scene, hero } = enter();
  const panel = runningPlay.show(WudiDieView, { layoutOffset: { x: 100, y: 300 } });
  // Kind 1 costs 10 and kind 2 costs 20 of item 1, so the two prices on the panel tell the kinds
  // apart.
  panel.watch({ wait: () => 3, cost: (kind) => `1:${kind * 10}` });
  const diamonds = countOf(game.player, 1);
  scene.combat.kill(hero);
  expect([panel.visible, panel.txtUsed.text, panel.txtUsed1.text]).toEqual([true, '10', '20']);
  game.tap(panel.btnWudi);
  // The second tap falls on a panel that has already taken its order: the count drops by 20, not
  // by 40.
  game.tap(panel.btnWudi);
  expect([panel.visible, countOf(game.player, 1)]).toEqual([false, diamonds - 20]);

  scene.combat.kill(hero);
  game.frames(12_000);
  expect([panel.visible, myPlayer!.isDead]).toEqual([false, false]);
  // The first entry is the paid revival. The free one, kind 0, is asked for after 3 s, too early
  // for the host's 6 s, and so a second time.
  expect(game.sentOf('c_1072').map(([, , kind]) => kind)).toEqual([2, 0, 0]);
});

test('after a lost connection a dead hero finds the panel that revives it', () => {
  const { scene, hero } = enter();
  // The hero dies before the panel exists, so `watch` has to find him dead by itself instead of
  // waiting for the event.
  scene.combat.kill(hero);
  const panel = runningPlay.show(WudiDieView, { layoutOffset: { x: 100, y: 300 } });
  panel.watch({ wait: () => 3, cost: () => '1:10' });
  expect(panel.visible).toBe(true);
  const comeBack = () =>
    game.player.send(1060, {
      mapId: scene.place.groupId,
      ...hero.place,
      speed: 100,
      fighter: hero.asFighter,
    });
  comeBack();
  expect([myPlayer!.isDead, panel.visible]).toEqual([true, true]);
  // The hero rises on the host first; the client learns of it from the next `comeBack`, which
  // carries the fighter's new state.
  hero.rise();
  comeBack();
  expect([myPlayer!.isDead, panel.visible]).toEqual([false, false]);
});

test('the exit countdown is called off by a tap, and leaves once', () => {
  enter();
  const countdown = runningPlay.show(ExitCountdownView, { layoutOffset: { x: 100, y: 300 } });
  observer.post(EXIT_WANTED);
  game.tap(countdown);
  // Long enough to prove the cancelling: below, a countdown has sent its message within 5200 ms.
  game.frames(6000);
  expect(game.sentOf('c_1053')).toEqual([]);

  observer.post(EXIT_WANTED);
  game.frames(3000);
  // A repeated wish during the countdown must not lead to a second message.
  observer.post(EXIT_WANTED);
  game.frames(2200);
  expect(game.sentOf('c_1053')).toHaveLength(1);
});

test('a dead hero leaves without the countdown', () => {
  const { scene, hero } = enter();
  runningPlay.show(ExitCountdownView);
  scene.combat.kill(hero);
  observer.post(EXIT_WANTED);
  // No frames pass between the wish and this check, so the message has to go out at once.
  expect(game.sentOf('c_1053')).toHaveLength(1);
});

test('others stay hidden for one play, also those who come later', () => {
  const { scene, robots } = enter();
  hideOthers(true);
  // The third of three equals, as the first two are already in the scene as robots.
  const late = scene.addRobot({ person: equalsOf(game.player, 3)[2]! });
  const seen = (ids: number[]) => ids.map((id) => map.units.getRole(id)!.visible);
  expect(seen([...robots, late.id, userModel.playerid])).toEqual([false, false, false, true]);
  // Entering again starts a new play, which must forget the hiding.
  expect(seen(enter().robots)).toEqual([true, true]);
});

test('the switch against own companions hides and shows them at once', () => {
  enter();
  const pet = Pet.create(myPlayer!, 1);
  map.units.addMapObj(pet);
  const seen = [true, false].map((on) => {
    settingModel.setSetting(Switch.ownCompanions, on);
    return pet.visible;
  });
  // Removed before the check, so that a failure doesn't leave the pet on the map.
  pet.destroy();
  expect(seen).toEqual([false, true]);
});

test('the radar is the map in small, and its own dot goes with the hero', () => {
  enter();
  const layer = Object.assign(new Group(), { width: 200, height: 100 });
  const radar = new Radar(layer, runningPlay);
  radar.followHero();
  radar.put(1, { x: 0, y: 0 }, 0xff0000);
  // Takes away dot 1 but spares the hero's, which leaves one child to compare.
  radar.clear();
  const { mapWidth: width, mapHeight: height } = map.data.curMapVO!;
  // Half of the width and a quarter of the height become 100 and 25 on a layer of 200 by 100,
  // whatever the size of the map.
  myPlayer!.setBornPoint({ x: width / 2, y: height / 4 });
  expect(layer.children.map(({ x, y }) => [x, y])).toEqual([[100, 25]]);
});
