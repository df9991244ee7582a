/*
 * Drives pinches, pans and drags with simulated touches, on a fresh stage for each test. Listeners
 * write what the gestures report into told, in order, and the tests compare that list with exact
 * numbers. A test has to dispose of its gestures, because the check after it expects GestureMgr to
 * be empty and the stage to have no listeners for moves and ends.
 */
import { Ev, Group, type Point, Shape, Stage, type TouchEvent } from '#engine';
import { app } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ui } from '#core/views/UIMgr';
import { type DragData, DragMgr } from './DragMgr.ts';
import { GestureEvent } from './GestureEvent.ts';
import { GestureMgr } from './GestureMgr.ts';
import { PanGesture } from './PanGesture.ts';
import { PinchGesture } from './PinchGesture.ts';

let stage: Stage;
let host: Shape;
const told: unknown[] = [];

const area = (x: number, y: number, size = 300): Shape => {
  const shape = new Shape().fillRect(0, 0, size, size);
  Object.assign(shape, { x, y, touchEnabled: true });
  return stage.addChild(shape);
};
function listen<G extends PanGesture | PinchGesture>(gesture: G): G {
  const { BEGAN, UPDATE, ENDED } = GestureEvent;
  const tell = (event: GestureEvent) => {
    const { type, param, value, offsetX, offsetY } = event;
    // The beginning of a pinch gives its four start coordinates, an update its three numbers, and
    // the rest only their type.
    told.push([type, ...(param ? Object.values(param) : type === UPDATE ? [value, offsetX, offsetY] : [])]);
  };
  for (const type of [BEGAN, UPDATE, ENDED]) gesture.on(type, tell);
  return gesture;
}

beforeEach(() => {
  stage = new Stage();
  host = area(100, 0);
});
afterEach(() => {
  told.length = 0;
  expect([GestureMgr.hostCollection, GestureMgr.eventDict]).toEqual([[], {}]);
  // The stage hears nothing more.
  expect([Ev.MOVE, Ev.END].filter((type) => stage.hasListener(type))).toEqual([]);
});

test('two fingers that move apart tell how far; the first one that leaves ends it for all', () => {
  const pinch = listen(new PinchGesture(host));
  // The host lies at x 100, so the fingers begin at 50 and 150 in it, 100 apart. At 140 and 250
  // they are 110 apart, which gives 1.1; at 140 and 290 they are 150 apart, which gives 1.5.
  stage.touch.begin(150, 50, 1);
  stage.touch.begin(250, 50, 2);
  stage.touch.move(140, 50, 1);
  stage.touch.move(290, 50, 2);
  // A third finger doesn't change the distance of the first two, so 1.5 is told again.
  stage.touch.begin(200, 90, 3);
  stage.touch.end(200, 90, 3);
  stage.touch.move(390, 50, 2);
  expect(told).toEqual([
    [GestureEvent.BEGAN, 50, 50, 150, 50],
    [GestureEvent.UPDATE, 1.1, 0, 0],
    [GestureEvent.UPDATE, 1.5, 0, 0],
    [GestureEvent.UPDATE, 1.5, 0, 0],
    [GestureEvent.ENDED],
  ]);
  pinch.dispose();
});

test('a mouse pinches with a second finger opposite of itself', () => {
  const pinch = listen(new PinchGesture(host));
  // The anchor lies at 100, 0 on the stage, so a mouse at 110 has its partner at 90, 20 apart. At
  // 120 the partner is at 80, 40 apart, which gives 2.
  host.setAnchor(150, 150);
  GestureMgr.simulateMultitouch = true;
  stage.touch.begin(110, 0);
  stage.touch.move(120, 0);
  stage.touch.end(120, 0);
  // The flag is static and would otherwise mirror the finger in later pinches too.
  GestureMgr.simulateMultitouch = false;
  expect(told).toEqual([
    [GestureEvent.BEGAN, 160, 150, 140, 150],
    [GestureEvent.UPDATE, 2, 0, 0],
    [GestureEvent.ENDED],
  ]);
  pinch.dispose();
});

test('gestures share a display, and leave it one by one', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const pan = listen(new PanGesture(host));
  const other = new PanGesture(host);
  GestureMgr.addHost(pan);
  // The other pan still watches the host, so the host's touch listener has to stay. The first drag
  // shows that it does.
  other.dispose();
  GestureMgr.removeHost(other);
  expect(warn.mock.calls).toEqual([['不要重复添加手势实例'], ['不存在这个实例']]);
  const drag = (x: number): void => {
    stage.touch.begin(x, 10);
    stage.touch.move(x + 7, 15);
    stage.touch.end(x + 7, 15);
  };
  drag(150);
  pan.target = area(400, 0);
  // The old host is no longer watched, so only two of the three drags are told.
  drag(150);
  drag(450);
  expect(told).toEqual(
    [0, 1].flatMap(() => [[GestureEvent.BEGAN], [GestureEvent.UPDATE, 1, 7, 5], [GestureEvent.ENDED]]),
  );
  pan.dispose();
  vi.restoreAllMocks();
});

test.each<[name: string, offset: Point | null, corner: number[], end: Point, taker: string | null]>([
  ['the target under the finger', null, [290, 280], { x: 450, y: 50 }, 'target'],
  ['a target around what lies there', { x: 5, y: 6 }, [305, 306], { x: 410, y: 410 }, 'around'],
  ['nobody, where that target ends', null, [290, 280], { x: 560, y: 410 }, null],
])('what is dragged goes to %s', (_, offset, corner, end, taker) => {
  app.start(stage);
  const target = area(400, 0);
  const around = Object.assign(new Group(), { x: 400, y: 400, width: 100, height: 100 });
  // The inner shape moves from the stage into the group and then reaches from 400 to 700, while
  // the group itself ends at 500.
  stage.addChild(around).addChild(area(0, 0));
  const taken: unknown[] = [];
  const takers = { target, around };
  for (const [name, display] of Object.entries(takers)) {
    Object.assign(display, { dropIn: (data: DragData) => taken.push(name, data) });
  }
  ui.popLayer.touchThrough = true;
  stage.addChild(ui.popLayer);
  const icon = area(0, 0, 40);
  const data = { dragTarget: icon };
  const got: unknown[] = [];
  host.on(Ev.BEGIN, (event: TouchEvent) =>
    DragMgr.startDrag(data, event, (display) => got.push(display), offset),
  );
  // The finger is at 10, 20 in the host, so at 300, 300 the icon's corner is at 290, 280. With the
  // offset 5, 6 it is at 305, 306.
  stage.touch.begin(110, 20);
  stage.touch.move(300, 300);
  // A second touch during the drag starts nothing and must not move the icon.
  stage.touch.begin(120, 20, 1);
  expect([icon.parent, icon.x, icon.y]).toEqual([ui.popLayer, ...corner]);
  // At 560, 410 the inner shape is hit, but the point is outside the group around it, so nobody
  // takes the icon.
  stage.touch.end(end.x, end.y);
  expect([taken, icon.parent]).toEqual([taker ? [taker, data] : [], null]);
  expect(got).toEqual([taker && takers[taker as keyof typeof takers]]);
});
