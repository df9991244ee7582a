/*
 * Drives the effects by hand-stepped frames, so that positions and counts can be checked at exact
 * moments. The tests share one stage, one timer manager and one tween clock. `run` moves time on,
 * and the expectations read the state it leaves; where an ending passes through a promise, the
 * test also awaits.
 */
import { Group, List, Scroller, Stage, stepFrame, uiTweens } from '#engine';
import { app, loopMgr } from '#pub';
import { afterAll, expect, test, vi } from 'vitest';
import { Component } from '../views/Component.ts';
import { ui } from '../views/UIMgr.ts';
import { Bezier } from './Bezier.ts';
import { FlyEffect } from './FlyEffect.ts';
import { flyInto } from './flyInto.ts';
import { TimerQueue } from './TimerQueue.ts';
import { TweenUtil } from './TweenUtil.ts';
import { UIEffectUtil } from './UIEffectUtil.ts';

const stage = new Stage();
app.start(stage);

// Ended tweens leave their clock with the next frame.
afterAll(() => stepFrame());

const box = (width: number, height: number): Group => Object.assign(new Group(), { width, height });
/**
 * Steps of 10 ms, so a time that isn't a multiple of 10 is rounded up.
 */
const run = (ms: number): void => {
  for (let i = 0; i < ms; i += 10) stepFrame(10);
};

test('a queue releases the first entry at once and the others at its pace, then rests', () => {
  const queue = new TimerQueue(100);
  const seen: number[] = [];
  for (const item of [1, 2, 3]) queue.add(item, (i) => seen.push(i));
  expect(seen).toEqual([1]);
  run(90);
  expect(seen).toEqual([1]);
  run(110);
  expect(seen).toEqual([1, 2, 3]);
  // The timer still runs here: a tick that finds the queue empty is what removes it.
  const timers = loopMgr.count;
  run(100);
  expect(loopMgr.count).toBe(timers - 1);
});

test('of too many waiting entries only the newest beyond the limit are dropped', () => {
  const queue = new TimerQueue(100);
  const dropped: number[] = [];
  const seen: number[] = [];
  const items = Array.from({ length: 53 }, (_, i) => ({ i, destroy: () => dropped.push(i) }));
  for (const item of items) queue.add(item, ({ i }) => seen.push(i));
  run(100);
  // Item 0 leaves at once, so 52 wait. The tick releases item 1, and of the 51 left (2 to 52) the
  // last one exceeds the limit of 50.
  expect([seen, queue.queueNum, dropped]).toEqual([[0, 1], 50, [52]]);
  queue.clear();
  // `clear` empties the queue but leaves its timer, which needs one more tick to end.
  run(100);
});

test('a display follows the curve and the move ends by itself', async () => {
  const display = { x: 0, y: 0 };
  const path = Bezier.createBezier({ x: 0, y: 0 }, { x: 100, y: 0 });
  path.centerPoint = { x: 50, y: 80 };
  path.display = display;
  const end = path.start(100);
  run(50);
  // Without an ease, half the time is t = 0.5: x = 0.5 * 50 + 0.25 * 100 = 50, y = 0.5 * 80 = 40.
  expect(display).toEqual({ x: 50, y: 40 });
  run(60);
  await end;
  expect(display).toEqual({ x: 100, y: 0 });
});

test('everything that flies arrives and disappears, and the callback runs once', async () => {
  const arrived = vi.fn();
  const layer = stage.addChild(new Group());
  const items = [box(10, 10), box(10, 10)];
  const tweens = uiTweens.count;
  const to = { x: 400, y: 0 };
  const time = FlyEffect.play1({ items, layer }, { x: 0, y: 0 }, to, 0, 0, 0, 0, 50, arrived);
  // 400 pixels at 1.5 ms each, with no delay.
  expect(time).toBe(600);
  run(300);
  expect(layer.numChildren).toBe(2);
  // Halfway, x is 100 plus half the control point's x. That lies within 50 of the start, so x is
  // at least about 75.
  expect(items[0]!.x).toBeGreaterThan(50);
  run(330);
  // The displays are removed in a `then`, which runs after the frame that ends the flight.
  await Promise.resolve();
  expect(arrived).toHaveBeenCalledOnce();
  expect([layer.numChildren, uiTweens.count]).toEqual([0, tweens]);
});

test('without a bar to fly to, experience only calls back', () => {
  const done = vi.fn();
  UIEffectUtil.playExp(done);
  expect(done).toHaveBeenCalledOnce();
});

test('items slide in from their edge of the screen, and wait there for the next time', () => {
  const items = [box(100, 40), box(100, 40)];
  const screen = stage.addChild(new Group());
  for (const item of items) screen.addChild(item);
  TweenUtil.ins.playAct(items, 2, 20);
  // Half a width beyond the right edge: 640 + 50. Inside, the place is 640 - 100 - 20 = 520.
  expect(items[1]).toMatchObject({ x: 690, visible: false });
  run(300);
  expect(items.map(({ x, visible }) => [x, visible])).toEqual([
    [520, true],
    [520, true],
  ]);
  screen.removeSelf();
  expect(items[0]).toMatchObject({ x: 690, visible: false });
});

test.each([
  ['to the end', () => run(700)],
  ['twice', () => (UIEffectUtil.playListFade(list), run(700))],
  ['until the screen closes', () => scroller.removeSelf()],
])('rows rise into their places, and the list scrolls again: %s', (_, go) => {
  make();
  UIEffectUtil.playListFade(list);
  // The fourth row lies below the visible 100 pixels, so it keeps its place; the others start at
  // the lower edge.
  expect(list.children.map((row) => row.y)).toEqual([100, 100, 100, 138]);
  expect([scroller.vertical, list.touchChildren]).toEqual(['off', false]);
  run(150);
  go();
  expect([scroller.horizontal, scroller.vertical, list.touchChildren]).toEqual(['off', 'auto', true]);
  expect(list.children.map((row) => row.y)).toEqual([0, 46, 92, 138]);
  scroller.removeSelf();
});

/**
 * The cases above may name these variables early, because their functions run after the module has
 * loaded.
 */
let list: List;
let scroller: Scroller;
class Row extends Group {
  constructor() {
    super();
    this.height = 40;
  }
}
function make(): void {
  list = new List();
  list.itemRenderer = Row;
  list.setDataArr([1, 2, 3, 4]);
  scroller = stage.addChild(new Scroller());
  // Horizontal scrolling is off beforehand, which shows that the old policy is restored and not a
  // default.
  Object.assign(scroller, { width: 100, height: 100, horizontal: 'off' });
  scroller.addChild(list);
}

test('a popup that is closed on its flight stands in the middle again when it opens next', () => {
  class LeavingPopup extends Component {}
  ui.start(stage);
  const view = ui.popup(LeavingPopup);
  flyInto(view, { path: '', wait: 1000, flight: 100, into: () => 0 });
  // Shrinking ends at 300 ms and the flight would begin at 1300, so the popup closes while it
  // waits.
  run(500);
  expect(view.scale).toBeLessThan(1);
  view.close();
  expect(ui.popup(LeavingPopup)).toMatchObject({ scale: 1, horizontalCenter: 0, verticalCenter: 0 });
  view.close();
});
