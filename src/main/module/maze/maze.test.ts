/*
 * Plays the maze from entering to leaving, partly against the host's server and partly with
 * messages sent to the client by hand. All tests share one `game`, which is brought back to the
 * stage before each of them. `enter` takes the way through the limited play, while `floor` puts
 * the client on a floor with known boxes. Where a request is withheld, the test plays the answer
 * itself or looks at the time before it comes.
 */
import { netSender } from '#pub';
import { beforeEach, expect, test } from 'vitest';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { enterLimitedPlay, LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { countOf, give } from '#host/server/bag';
import { shiftPlay } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { enterPlay } from '#host/server/player';
import { MINUTE, SECOND } from '#host/world/clock';
import { leavePlay } from '#module/main/exits';
import type { MazeBoxInfo } from '#protocol/maze';
import { DoorEff } from '#scene/map/DoorEff';
import { map, myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { MazeBoxView } from './MazeBoxView.ts';
import { openBox } from './MazeField.ts';
import { MazeFightView } from './MazeFightView.ts';
import { mazeModel } from './MazeModel.ts';
import { MazeSpeedView } from './MazeSpeedView.ts';
import { Compass, DoorState } from './tables.ts';

const game = useGame(import.meta.dirname, { also: ['limitPlay'] });
useField();
// The logs are emptied last, so that messages and toasts caused by the two calls above don't count
// in a test.
beforeEach(() => {
  game.unlock();
  enterPlay(game.player, Play.stage);
  game.sent.length = game.toasts.length = 0;
});

const [WOOD, GREAT] = [27_013, 27_015];

/** Opens the maze for everybody, and enters it. */
function enter(): MazeFightView {
  // A start offset of 0 lets the maze run at once; the first test uses 5 seconds to watch it
  // begin.
  shiftPlay(game.player.world, LimitType.maze, 0, 20 * MINUTE);
  ui.closeAllPopup();
  enterLimitedPlay(LimitType.maze);
  return ui.getViewByName(MazeFightView)!;
}
/**
 * One digit of `DoorState` per portal: "300" is a guarded portal followed by two unknown ones.
 */
const doorStates = (): string => mazeModel.doors.map(({ state }) => state).join('');
/**
 * `more` is spread last into both boxes, so a `state` given there applies to the usual box and the
 * great one alike. Messages name a box by `index`; `id` is its row of `mazeBox`.
 */
const boxes = (more: Partial<MazeBoxInfo> = {}): MazeBoxInfo[] => [
  { index: 10, id: 1, pickNum: 0, x: 0, y: 0, state: 1, ...more },
  { index: 11, id: 3, pickNum: 0, x: 0, y: 0, state: 0, ...more },
];
/**
 * The null for `doors` becomes an empty list in the model.
 */
const floor = (more: Partial<MazeBoxInfo> = {}): void =>
  game.player.send(7702, { floor: 5, isFloor: 0, best: 5, doors: null, boxes: boxes(more) });

test('the maze opens its door when it begins, and a portal leads the hero who goes there', () => {
  shiftPlay(game.player.world, LimitType.maze, 5 * SECOND, 20 * MINUTE);
  // Seven seconds go past the start at five, so the door has popped up by then.
  game.frames(7000);
  const door = ui.getViewByName('MazeEnterView') as InstanceType<ZevClasses['MazeEnterView']>;
  game.tap(door.btnEnter);
  const view = ui.getViewByName(MazeFightView)!;
  expect([userModel.playsType, view.lblFloor.text, doorStates(), door.stage]).toEqual([
    Play.maze,
    '第1层',
    '000',
    null,
  ]);

  const portals = map.scene.downEffScene.children.filter((one) => one instanceof DoorEff);
  myPlayer!.setBornPoint(portals[1]!);
  map.scene.lookat();
  game.tap(portals[1]!);
  expect(game.sentOf('c_7704')).toEqual([['c_7704', 1]]);
});

test('a guard is beaten before his portal leads two floors up; the others lead on and back', async () => {
  const view = enter();
  netSender.c_7704(0);
  expect([doorStates(), view.grpTools.visible, view.grpFloor.visible]).toEqual(['300', false, false]);
  // The fight needs game time and asynchronous work in turn. The limit of 60 rounds makes a
  // missing report fail the expectations below instead of looping forever.
  for (let second = 0; second < 60 && !game.sentOf('c_7709').length; second++) {
    game.frames(1000);
    await game.settle();
  }
  expect([doorStates(), view.grpTools.visible, userModel.playsType]).toEqual(['400', true, Play.maze]);
  // A bar that was never created would give undefined and fail here, so null shows that it was
  // opened and then closed.
  expect(ui.getViewByName('BossHpBarView')?.stage).toBeNull();
  // From floor 1 the beaten guard's portal leads to 3, there portal 0 leads back to 2, and portal
  // 2 leads on to 3.
  const floors = [0, 0, 2].map((idx) => {
    netSender.c_7704(idx);
    return mazeModel.floor;
  });
  expect(floors).toEqual([3, 2, 3]);
});

// The price belongs to the next opening: none at first, 10 after one, 40 after three, and still 40
// after nine.
test.each([
  [0, '免费开启', false, ''],
  [1, '再次开启', true, '10'],
  [3, '再次开启', true, '40'],
  [9, '再次开启', true, '40'],
])('a box that was opened %i times', (pickNum, label, hasPrice, price) => {
  floor({ pickNum });
  const view = ui.popup(MazeBoxView, { params: [gridModel.getGridVo(WOOD)!] });
  expect([view.btnDo.label, view.grpCost.visible, view.costCount.text]).toEqual([label, hasPrice, price]);
});

// With the request withheld, the second tap falls into the wait for the answer. The popup stays
// open until 7708 arrives.
test('a second tap on a free box opens it no second time', () => {
  game.withhold('c_7706');
  floor();
  openBox(10);
  const view = ui.getViewByName(MazeBoxView)!;
  game.tap(view.btnDo);
  game.tap(view.btnDo);
  expect([game.sentOf('c_7706'), !!view.stage]).toEqual([[['c_7706', 10]], true]);
  game.player.send(7708, { index: 10, pickNum: 1, bonus: [{ bType: 0, id: 2, count: 7, extraParam: 0 }] });
  expect([view.list.dataProvider!.source, view.stage]).toEqual([[{ key: 2, value: 7 }], null]);
});

// Without a bonus the list shows the 4 possible rewards, with one only what was given. The button
// merely closes the popup, so nothing is sent.
test.each([
  [0, undefined, '未达成', 4],
  [2, undefined, '已开启', 4],
  [2, [{ bType: 0, id: 1, count: 5, extraParam: 0 }], '开启', 1],
])('a great box in state %i with the bonus %o', (state, bonus, label, rewards) => {
  floor({ state });
  const view = ui.popup(MazeBoxView, { params: [gridModel.getGridVo(GREAT)!, bonus] });
  expect([view.btnDo.label, view.grpCost.visible, view.list.dataProvider!.length]).toEqual([
    label,
    false,
    rewards,
  ]);
  game.tap(view.btnDo);
  expect([view.stage, game.sent]).toEqual([null, []]);
});

test('a great box that its guard no longer seals is unlocked, and shows what it has given', () => {
  enter();
  game.withhold('c_7705');
  floor({ state: 1 });
  openBox(11);
  // Unlocking takes time: one second is too short, four in all are enough.
  game.frames(1000);
  expect(game.sentOf('c_7705')).toEqual([]);
  game.frames(3000);
  expect(game.sentOf('c_7705')).toEqual([['c_7705', 11]]);
  game.player.send(7708, { index: 11, pickNum: 0, bonus: [{ bType: 0, id: 2, count: 7, extraParam: 0 }] });
  expect(ui.getViewByName(MazeBoxView)!.btnDo.label).toBe('开启');
});

test('a great box stays locked if the hero walks away from it', () => {
  enter();
  floor({ state: 1 });
  openBox(11);
  game.frames(500);
  // Walking off after half a second breaks off the gathering, so the 4 seconds that follow send no
  // request.
  myPlayer!.search({ x: myPlayer!.x + 200, y: myPlayer!.y });
  game.frames(4000);
  expect([ui.getViewByName('GatherView')!.stage, game.sentOf('c_7705')]).toEqual([null, []]);
});

test('the compasses for VIPs come once a day, also if the player becomes one after his first visit', () => {
  const compasses = (): number => countOf(game.player, Compass.exit);
  const before = compasses();
  // Gains are counted from the start, so the second 2 means that the third visit added nothing.
  const gains = [0, 3, 3].map((vipLv) => {
    roleOf(game.player).vipLv = vipLv;
    enter();
    enterPlay(game.player, Play.stage);
    return compasses() - before;
  });
  expect(gains).toEqual([0, 2, 2]);
});

test('a compass is bought while there is none, and points the way', () => {
  const { compassA } = enter();
  // Giving the negative of the present count brings it to 0, whatever the player owned before.
  give(game.player, Compass.exit, -countOf(game.player, Compass.exit));
  expect(compassA.lblCost.text).toBe('寻路指南针：0/1');
  game.tap(compassA);
  const shop = ui.getViewByName('MazeBuyView') as InstanceType<ZevClasses['MazeBuyView']>;
  game.tap(shop.btnBuy);
  expect([compassA.lblCost.text, shop.stage]).toEqual(['寻路指南针：1/1', null]);
  give(game.player, Compass.exit, 2);
  game.tap(compassA);
  const tip = ui.getViewByName('ItemUseTips1View') as InstanceType<ZevClasses['ItemUseTips1View']>;
  expect(tip.lblCount.text).toBe('1/3');
  game.tap(tip.btnUse);
  expect([game.sentOf('c_7707'), countOf(game.player, Compass.exit)]).toEqual([[['c_7707', 0]], 2]);
  give(game.player, Compass.box, 1);
  // This compass is used from the bag instead of the maze's view, and still has to arrive as
  // number 1.
  itemModel.userItem(gridModel.getGridVo(Compass.box)!, 1);
  expect(game.sentOf('c_7707').at(-1)).toEqual(['c_7707', 1]);
});

test.each([
  [0, '购买加速效果，可在玩法内提升对应的移动速度,持续时间5分钟', false, '提速30%'],
  [1, '当前移动速度提升30%', true, '提速60%'],
  [2, '当前移动速度提升60%', true, ''],
])('the speed popup with buff %i', (buffId, text, isRunning, label) => {
  game.player.send(7714, { buffId, endTime: buffId ? svrTmModel.serverTime + MINUTE : 0 });
  const { lblDesc, lblTm, btnGet, grpCost } = ui.popup(MazeSpeedView);
  // A hidden button yields false, which is what the empty label of the last buff is compared with.
  expect([lblDesc.text, lblTm.visible, btnGet.visible && btnGet.label, grpCost.visible]).toEqual([
    text,
    isRunning,
    label || false,
    !!label,
  ]);
});

// The popup opens while buff 1 is still for sale. When that buff arrives, the price must move on
// to buff 2, because a tap buys whatever is next at that moment.
test('the next speed buff is bought at the price that is shown, also when the last one arrives late', () => {
  enter();
  game.withhold('c_7716');
  game.tap(ui.popup(MazeSpeedView).btnGet);
  const view = ui.popup(MazeSpeedView);
  game.player.send(7714, { buffId: 1, endTime: svrTmModel.serverTime + MINUTE });
  expect(view.lblCost.text).toBe(String(mazeModel.getBuffInfo(2)!.cost.value));
});

test('a speed buff carries the hero until its time is over', () => {
  enter();
  game.tap(ui.popup(MazeSpeedView).btnGet);
  expect(myPlayer!.pace).toBe(1.3);
  // One second more than the buff's 5 minutes, as the timer fires just after the end.
  game.frames(5 * MINUTE + 1000);
  expect(myPlayer!.pace).toBe(1);
});

test('at the entrance the player just leaves; in the middle he is asked, and waits before he comes back', async () => {
  enter();
  await leavePlay();
  expect(userModel.playsType).toBe(Play.stage);
  enter();
  // Takes portals until the hero is off floor 1, preferring unknown ones and falling back to
  // portal 0.
  while (mazeModel.floor === 1) {
    const idx = mazeModel.doors.find(({ state }) => state === DoorState.unknown)?.idx ?? 0;
    netSender.c_7704(idx);
    game.frames(1000);
  }
  // Not awaited, since it finishes only after the question has been answered on the next line.
  void leavePlay();
  expect(await game.answer(true)).toContain('30秒');
  expect(userModel.playsType).toBe(Play.stage);
  // Too early: the 30 seconds of waiting aren't over, so he stays on the stage.
  enterLimitedPlay(LimitType.maze);
  expect(userModel.playsType).toBe(Play.stage);
  game.frames(30_000);
  enterLimitedPlay(LimitType.maze);
  expect(userModel.playsType).toBe(Play.maze);
});
