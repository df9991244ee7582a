/*
 * Plays taps and held fingers on a real stage and checks where the hero walks, which unit is
 * selected and what the player menu shows. `enter` sets up the map and notes four bus events in
 * `told`, so a test can compare both their order and their number. Places are given in map
 * coordinates and turned into stage ones by `at`. Since the menu and the bus are shared, the hook
 * after each test closes the one and takes the listeners off the other.
 */
import { Play } from '#core/play/playTypes';
import { Ev, stepFrame } from '#engine';
import { fillTexts, lanTxt, netSender, observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { texts as common } from '#host/content/texts/main';
import { texts } from '#host/content/scene';
import { useScene } from '#test/scene';
import { Menu } from '#common/controls/Menu';
import { FRIENDS_CHANGED } from '#core/events';
import { config, setConfig } from '#core/tables/config';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { asks } from '../asks.ts';
import { DoorEff } from '../map/DoorEff.ts';
import { Monster } from '../unit/Monster.ts';
import { STEERING_ENDED } from '../unit/Pet.ts';
import type { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { playerMenu } from './PlayerMenu.ts';
import { RoleType } from '../unit/RoleInfo.ts';
import { GROUND_TAPPED, TARGET_CHANGED, UNIT_TAPPED } from '../events.ts';

const scene = useScene();
// The real texts are needed because the tests compare the labels and messages that the player
// reads.
fillTexts(lanTxt, { ...common, ...texts });
/**
 * Serves as the list and also as the owner of the listeners, so it is emptied in place and not
 * replaced.
 */
const told: unknown[][] = [];
afterEach(() => {
  observer.rmvByTar(told);
  told.length = 0;
  playerMenu.hide();
});

/** A large map with the hero in the middle of the view, and everything noted that the bus is told. */
function enter(play = 2): Player {
  scene.enter(
    Array.from({ length: 40 }, () => '.'.repeat(40)),
    play,
  );
  const hero = scene.hero(1280, 1280);
  for (const id of [GROUND_TAPPED, UNIT_TAPPED, TARGET_CHANGED, STEERING_ENDED])
    observer.on(id, (...args: unknown[]) => told.push([id, ...args]), told);
  return hero;
}
/** Where a point of the map lies on the stage. */
const at = (x: number, y: number): [number, number] => {
  // Worked out at each call, as the map moves with the hero and a stored place would soon be
  // wrong.
  const place = map.scene.localToGlobal(x, y);
  return [place.x, place.y];
};
const tap = (x: number, y: number): void => scene.stage.touch.tap(...at(x, y));

test('a tap leads the hero over the ground, and through its own companions', () => {
  const hero = enter();
  tap(1400, 1300);
  // No change of target is told: nothing was selected, and going from 0 to 0 is not posted.
  expect([told, hero.endPoint]).toEqual([[[GROUND_TAPPED]], { x: 1400, y: 1300 }]);
  expect(map.touch.clkGap).toBe(0);
  // With the map switched off a tap is not even told, and the hero keeps his old goal.
  map.touch.canTouch = false;
  tap(1200, 1200);
  map.touch.canTouch = true;
  expect([told.length, hero.endPoint]).toEqual([1, { x: 1400, y: 1300 }]);
});

test('a tap on a unit makes it the target, the foremost one where several stand', () => {
  enter();
  // The foremost one is added second, so that neither the first nor the last in the list can win
  // by chance. The tap is 5 beside all three and within their height; the greatest y, 1400,
  // decides.
  const monsters = [1380, 1400, 1390].map((y) => {
    const monster = Monster.create({ basicInfo: { id: 0 } });
    monster.setBornPoint({ x: 1400, y });
    map.units.addMapObj(monster);
    return monster;
  });
  tap(1405, 1360);
  const [, front] = monsters;
  expect(told).toEqual([
    [UNIT_TAPPED, front],
    [TARGET_CHANGED, front!.onlyId],
  ]);
  expect(map.touch.touchUnit).toBe(front);
  map.touch.touchUnitId = 0;
  // The second time there is nothing left to deselect, so one event is expected for the two lines.
  map.touch.touchUnitId = 0;
  expect(told.slice(2)).toEqual([[TARGET_CHANGED, 0]]);
});

test('a finger on a drawn figure means its unit, and on the hero the ground', async () => {
  const hero = enter();
  const monster = Monster.create({ basicInfo: { id: 0 }, avatarInfo: { bodyResId: 501 } });
  monster.setBornPoint({ x: 1400, y: 1400 });
  map.units.addMapObj(monster);
  // Until the picture has loaded there is no drawn figure that a finger could hit.
  await vi.waitFor(() => expect(monster.avatar.bodyPart!.maxFrame).toBe(8));
  scene.pass(200);
  const { x, y } = monster.avatar.bodyPart!.localToGlobal(4, 4);
  expect(map.scene.hit(x, y)).toBe(monster.avatar.bodyPart);
  scene.stage.touch.tap(x, y);
  expect(map.touch.touchUnit).toBe(monster);
  await vi.waitFor(() => expect(hero.avatar.bodyPart!.maxFrame).toBe(8));
  scene.pass(200);
  // The hero's own figure is under the finger, yet he is no target, so the tap goes to the ground
  // and drops the monster.
  tap(hero.x + 4, hero.y + 4);
  expect(told.slice(2)).toEqual([[GROUND_TAPPED], [TARGET_CHANGED, 0]]);
});

test('a door behind the hero takes the tap', async () => {
  const hero = enter();
  await vi.waitFor(() => expect(hero.avatar.bodyPart!.maxFrame).toBe(8));
  const entered = vi.fn();
  // The door lies at the hero's own place, where his figure would otherwise get the tap.
  const door = map.scene.downEffScene.addChild(new DoorEff({ pos: hero, idx: 0, eff: 'us_top' }));
  door.clk(entered, door);
  scene.pass(500);
  tap(hero.x + 4, hero.y + 4);
  expect(entered).toHaveBeenCalledOnce();
});

test('a finger that stays down leads the hero until it goes, and is no tap', () => {
  const hero = enter();
  const [x, y] = at(1500, 1280);
  scene.stage.touch.begin(x, y);
  scene.pass(400);
  // The last value shows that an ordinary search is refused while the finger leads; the finger's
  // own searches are forced.
  expect([hero.keepMove, hero.isMove, hero.search({ x: 0, y: 0 })]).toEqual([true, true, undefined]);
  // The map has moved under the finger meanwhile.
  scene.pass(2000);
  // Further than the 1500 where the finger went down: the view follows the hero, so the point
  // under the finger keeps moving ahead of him.
  expect(hero.x).toBeGreaterThan(1600);
  scene.stage.touch.end(x, y);
  // No tap on the ground is among the events, although the finger was lifted on the map.
  expect([hero.keepMove, hero.isMove, told]).toEqual([false, false, [[STEERING_ENDED]]]);
  // The next touch starts afresh and counts as a tap again.
  tap(hero.x - 200, 1280);
  expect(hero.isMove).toBe(true);
});

test.each([
  ['a cut-scene begins', () => (map.touch.canTouch = false)],
  ['a replay begins', () => scene.play(11)],
])('the finger lets go of the hero when %s', (_name, begin) => {
  const hero = enter();
  scene.stage.touch.begin(...at(1500, 1280));
  scene.pass(400);
  begin();
  // The way is renewed at intervals of 100 ms, and there the change is noticed.
  scene.pass(200);
  // Switched on again before the finger goes up, so that it is not the switch which keeps the late
  // end from doing something.
  map.touch.canTouch = true;
  expect([hero.keepMove, hero.isMove, told]).toEqual([false, false, [[STEERING_ENDED]]]);
  scene.stage.touch.end(...at(1500, 1280));
  expect([hero.isMove, told.length]).toEqual([false, 1]);
});

test('on a slow phone one long frame under the finger does not turn a tap into a hold', () => {
  const hero = enter();
  const [x, y] = at(1500, 1280);
  scene.stage.touch.begin(x, y);
  // One frame of 400 ms is longer than the 260 of a hold, but the hold is counted from the frame
  // after it.
  stepFrame(400);
  scene.stage.touch.end(x, y);
  expect([hero.keepMove, hero.isMove, told]).toEqual([false, true, [[GROUND_TAPPED]]]);
});

test('a boss that is only known by its place is the target as soon as it comes', () => {
  const hero = enter();
  map.touch.setPositionUnit(1400, 1280, 55);
  scene.pass(1000);
  // The hero has arrived and nobody has the id 55 yet, so the id is kept waiting until the unit is
  // added.
  expect([hero.x, map.touch.touchUnitId]).toEqual([1400, 0]);
  map.units.addMapObj(Monster.create({ basicInfo: { id: 0, onlyId: 55 } }));
  expect(map.touch.touchUnitId).toBe(55);
});

// ---- the menu of other players ----

const rows = (): string[] => Menu.view.children.map((row) => (row as unknown as { label: string }).label);
/**
 * Counted from 0: look, fight, then befriend if it is offered, and cancel as the last.
 */
const choose = (n: number): void => void Menu.view.children[n]!.post(Ev.TAP);
function guest(level = 40): Player {
  const unit = map.units.createPlayer({ basicInfo: { id: 9, onlyId: 9, level } });
  unit.setBornPoint({ x: 1350, y: 1300 });
  return unit;
}

test('the menu of a player walks with him and goes when he leaves the screen', () => {
  enter();
  const open = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  const unit = guest();
  tap(1350, 1280);
  // While the friends module is closed there is no row for it. It appears once the module opens,
  // and goes again when the two are friends.
  expect(rows()).toEqual(['查看', '切磋', '取消']);
  open.mockReturnValue(true);
  playerMenu.updateList();
  expect(rows()).toContain('加为好友');
  vi.spyOn(asks, 'isFriend').mockReturnValue(true);
  playerMenu.updateList();
  expect(rows()).toHaveLength(3);
  const { x } = Menu.view;
  unit.setBornPoint({ x: 1300, y: 1300 });
  // The unit has moved 50 to the left, from 1350 to 1300, and the menu with it.
  expect(Menu.view.x).toBe(x - 50);
  unit.setBornPoint({ x: 200, y: 1300 });
  // The check for players off the screen runs at intervals of 800 ms.
  scene.pass(820);
  expect([Menu.view.stage, playerMenu.target]).toEqual([null, undefined]);
});

test.each([
  ['right', 1590],
  ['left', 965],
])('at the %s edge of the screen the menu is still seen whole, also while the view moves', (_edge, x) => {
  const hero = enter();
  const unit = guest();
  unit.setBornPoint({ x, y: 1300 });
  playerMenu.show(unit);
  const { screenRect } = map.scene;
  const isWhole = () =>
    Menu.view.x >= screenRect.x && Menu.view.x + Menu.view.width <= screenRect.x + screenRect.width;
  expect(isWhole()).toBe(true);
  // The hero's step shifts the view while the other player stands still, so the menu must be
  // fitted in again without a move of its owner.
  hero.setBornPoint({ x: 1250, y: 1280 });
  expect(isWhole()).toBe(true);
});

test('in the city the menu keeps off the banners at the right and what lies below', () => {
  enter(Play.city);
  const unit = guest();
  const { x, y, width, height } = map.scene.screenRect;
  // Ten pixels from the lower right corner, so the menu has to give way in both directions.
  unit.setBornPoint({ x: x + width - 10, y: y + height - 10 });
  playerMenu.show(unit);
  expect(Menu.view.x + Menu.view.width).toBeLessThan(x + width - 165);
  expect(Menu.view.y + Menu.view.height).toBeLessThan(y + height - 365);
});

test('the choices of a screen stay where they are, whatever the player does whose menu was open', () => {
  enter();
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  const unit = guest();
  tap(1350, 1280);
  // The same view now belongs to a screen. The steps after this would each have changed or closed
  // it while it was the player's: his move, a new list, his end and the regular check.
  Menu.show([{ label: 'a', fun: null }], { x: 5, y: 5 }, ui.tipLayer);
  unit.setBornPoint({ x: 1300, y: 1300 });
  observer.post(FRIENDS_CHANGED);
  unit.destroy();
  scene.pass(820);
  expect([rows(), Menu.view.x, Menu.view.parent]).toEqual([['a'], 5, ui.tipLayer]);
  Menu.close();
});

test('beginners are not challenged, nor do they challenge', () => {
  enter();
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  const { menu } = config;
  setConfig({
    tables: { menu: [{ id: 600, name: 'c', openParam: [{ key: 'LEVEL', value: 30 }] }] } as never,
  });
  const said = vi.spyOn(ui, 'showMsg').mockReturnValue();
  const challenge = (own: number, other: number): number => {
    userModel.level = own;
    const unit = guest(other);
    playerMenu.show(unit);
    choose(1);
    // Read before the unit is destroyed, since its leaving clears the target.
    const { touchUnitId } = map.touch;
    unit.destroy();
    return touchUnitId;
  };
  // Needed is 30: the hero's 29 fails, then the other's 29, and 30 against 30 makes unit 9 the
  // target.
  expect([challenge(29, 40), challenge(30, 29), challenge(30, 30)]).toEqual([0, 0, 9]);
  expect(said.mock.calls).toEqual([
    ['当前等级不足30级，处于新手保护期，无法切磋！'],
    ['目标等级不足30级，处于新手保护期，无法切磋！'],
  ]);
  Object.assign(config, { menu });
});

test('a full list of friends keeps the menu open', () => {
  enter();
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  const sent = vi.spyOn(netSender, 'send').mockReturnValue();
  vi.spyOn(ui, 'showMsg').mockReturnValue();
  const full = vi.spyOn(asks, 'friendsFull').mockReturnValue(true);
  playerMenu.show(guest());
  choose(2);
  // Nothing was sent, and the same open menu serves for the second try below.
  expect([Menu.view.stage !== null, sent.mock.calls.length]).toEqual([true, 0]);
  full.mockReturnValue(false);
  choose(2);
  expect(sent.mock.calls[0]).toMatchObject([{ command: '8707', playerIds: [9] }]);
  expect(Menu.view.stage).toBeNull();
});

test('plays in which nobody walks only hear of the tap', () => {
  const hero = enter(11);
  tap(1400, 1300);
  // The tap is told before the question whether one may walk, so listeners hear of it here too.
  expect([told, hero.isMove]).toEqual([[[GROUND_TAPPED]], false]);
});

test('a robot has no menu', () => {
  enter();
  guest().roleType = RoleType.robot;
  const show = vi.spyOn(playerMenu, 'show');
  tap(1350, 1280);
  // The unit is told as tapped, but no change of target follows.
  expect([told.map(([id]) => id), show.mock.calls]).toEqual([[UNIT_TAPPED], []]);
});

test('the selection follows a unit to its new id, and ends when it leaves', () => {
  enter();
  const unit = guest();
  map.touch.touchUnitId = 9;
  // Takes the old entry out by hand, as the unit is to come back under 12 and not be found under 9
  // as well.
  delete map.units.getMapObj()[9];
  unit.onlyId = 12;
  map.units.addMapObj(unit);
  expect(map.touch.touchUnit).toBe(unit);
  unit.destroy();
  // Two events in all, for selecting and for leaving: the change of id in between is not posted.
  expect([map.touch.touchUnitId, told.at(-1), told.length]).toEqual([0, [TARGET_CHANGED, 0], 2]);
});
