/*
 * Drives `Scroller` objects on a `Stage` with simulated fingers and wheel turns, and checks scroll
 * positions, events, taps and pager buttons. `scrollerOf` builds a scroller that is already laid
 * out, `swipe` moves a finger over it but leaves it down, and `settle` runs frames for a glide to
 * end. A test therefore lifts the finger itself, and reads the position before that to see the
 * drag alone.
 */
import { expect, test } from 'vitest';
import {
  Button,
  type DisplayObject,
  Ev,
  Group,
  HorizontalLayout,
  ItemRenderer,
  Label,
  List,
  Scroller,
  Stage,
  stepFrame,
} from '../index.ts';
import { watchLeaks } from '#test/leaks';

function boxOf(width: number, height: number): Group {
  return Object.assign(new Group(), { width, height });
}

/** A scroller of 100 x 100 with a content of this size, at the stage's corner unless it lies in another one. */
function scrollerOf(width: number, height: number, parent: Group | Stage = new Stage()): Scroller {
  const scroller = parent.addChild(new Scroller());
  scroller.width = scroller.height = 100;
  const content = scroller.addChild(new Group());
  // The size goes on a box inside the content, because the scroller's layout clears the content's
  // own size and gives it 100 x 100.
  content.addChild(boxOf(width, height));
  // Layout sets the scroll range: a box 1000 high gives a vertical maximum of 900. Until then the
  // maximum is 0, and an `auto` scroller ignores the finger.
  stepFrame();
  return scroller;
}

function listen(o: DisplayObject, ...types: string[]): string[] {
  const heard: string[] = [];
  for (const type of types) o.on(type, () => heard.push(type));
  return heard;
}

/** Moves a finger in steps of one frame each. */
function swipe(stage: Stage, dx: number, dy: number, frames = 5, x = 50, y = 50): void {
  stage.touch.begin(x, y);
  for (let i = 1; i <= frames; i++) {
    // A frame before each move gives the moves different times, from which the speed of the glide
    // is worked out.
    stepFrame();
    stage.touch.move(x + (dx * i) / frames, y + (dy * i) / frames);
  }
}
const settle = () => {
  for (let i = 0; i < 200; i++) stepFrame();
};

test('a swipe scrolls, glides on and comes to rest within the content, each step told in order', () => {
  const scroller = scrollerOf(100, 1000);
  const stage = scroller.stage!;
  const content = scroller.viewport!;
  const heard = listen(scroller, Ev.DRAG_START, Ev.DRAG_END, Ev.CHANGE_END);
  const taps = listen(content, Ev.TAP);
  swipe(stage, 5, -40);
  const held = content.scrollV;
  stage.touch.end(55, 10);
  settle();
  // The finger goes up 8 pixels a step. The first step is below the slack of 10, the second takes
  // the touch at 16 without scrolling, and the other three scroll 3 x 8 = 24.
  expect([held, content.scrollH, taps]).toEqual([24, 0, []]);
  expect(content.scrollV).toBeGreaterThan(held + 50);
  expect(content.scrollV % 1).toBe(0);
  expect(heard).toEqual([Ev.DRAG_START, Ev.DRAG_END, Ev.CHANGE_END]);
});

test('a short move is a tap; a finger that lands on gliding content stops it and taps nothing', () => {
  const scroller = scrollerOf(100, 5000);
  const stage = scroller.stage!;
  const taps = listen(scroller.viewport!, Ev.TAP);
  swipe(stage, 0, -5);
  stage.touch.end(50, 45);
  expect([taps.length, scroller.viewport!.scrollV]).toEqual([1, 0]);
  swipe(stage, 0, -50);
  stage.touch.end(50, 0);
  stepFrame();
  stage.touch.begin(50, 50);
  // Read after the finger lands, as that stops the glide. No moves follow, so lifting it gives a
  // speed of 0.
  const caught = scroller.viewport!.scrollV;
  stepFrame();
  stage.touch.end(50, 50);
  settle();
  expect([taps.length, scroller.viewport!.scrollV]).toEqual([1, caught]);
});

test.each([
  [true, -10],
  [false, 0],
])(
  'pulled beyond its edge (bounce %s) the content gives way less and less and comes back',
  (bounce, least) => {
    const scroller = scrollerOf(100, 300);
    scroller.bounce = bounce;
    const content = scroller.viewport!;
    swipe(scroller.stage!, 0, 80);
    // The first step of 16 takes the touch, and the other four pull 64 pixels. With bounce the
    // content gives way by (1 - 1 / (64 x 0.55 / 100 + 1)) x 100, about 26; without it the
    // position stays 0.
    expect(content.scrollV).toBeGreaterThan(-60);
    expect(content.scrollV).toBeLessThanOrEqual(least);
    scroller.stage!.touch.end(50, 130);
    settle();
    expect(content.scrollV).toBe(0);
  },
);

test('of nested scrollers the one that can go in the direction of the finger takes it', () => {
  const outer = scrollerOf(100, 1000);
  const inner = scrollerOf(1000, 100, outer.viewport!);
  const { stage } = outer;
  const at = () => [outer.viewport!.scrollV > 0, inner.viewport!.scrollH > 0];
  swipe(stage!, -40, -15);
  stage!.touch.end(10, 35);
  expect(at()).toEqual([false, true]);
  // The inner scroller may still be gliding, which would move it away from the 0 set next.
  inner.stop();
  inner.viewport!.scrollH = 0;
  swipe(stage!, -15, -40);
  stage!.touch.end(10, 35);
  expect(at()).toEqual([true, false]);
});

test('at its end a scroller leaves the finger to the one around it', () => {
  const outer = scrollerOf(100, 1000);
  const inner = scrollerOf(100, 150, outer.viewport!);
  // The inner content ends at 150 - 100 = 50, so `wants` refuses the finger once it finds that the
  // outer scroller can go on.
  inner.viewport!.scrollV = 50;
  swipe(outer.stage!, 0, -40);
  expect([outer.viewport!.scrollV > 0, inner.viewport!.scrollV]).toEqual([true, 50]);
});

test('the wheel turns the innermost scroller that has more to show; a long text may lie in one as it is', () => {
  const outer = scrollerOf(100, 1000);
  const inner = scrollerOf(100, 150, outer.viewport!);
  const turn = () => outer.stage!.touch.wheel(50, 50, { x: 0, y: 40 });
  turn();
  turn();
  turn();
  // The inner content goes to 40, then to its end at 50 instead of 80. The third turn finds no
  // more there and moves the outer one by 40.
  expect([inner.viewport!.scrollV, outer.viewport!.scrollV]).toEqual([50, 40]);

  const reader = outer.stage!.addChild(new Scroller());
  reader.width = reader.height = 50;
  reader.addChild(Object.assign(new Label('words and words and words'), { width: 50 }));
  reader.stage!.touch.wheel(10, 10, { x: 0, y: 10 });
  expect(reader.viewport!.scrollV).toBe(10);
});

test('stop ends the motion for as long as the finger stays', () => {
  const scroller = scrollerOf(100, 1000);
  const heard = listen(scroller, Ev.DRAG_END, Ev.CHANGE_END);
  scroller.on(Ev.CHANGE, () => scroller.viewport!.scrollV >= 20 && scroller.stop());
  swipe(scroller.stage!, 0, -50, 10);
  const { scrollV } = scroller.viewport!;
  scroller.stage!.touch.end(50, 0);
  settle();
  // The touch is taken at 10 pixels, and four steps of 5 reach 20, where `stop` halts the finger.
  // The last four steps do nothing, and no glide follows.
  expect([scrollV, scroller.viewport!.scrollV, heard]).toEqual([20, 20, [Ev.DRAG_END, Ev.CHANGE_END]]);
});

test('content that shrinks comes back into view; without a size of its own the scroller is as large as it may', () => {
  const scroller = scrollerOf(100, 1000);
  const content = scroller.viewport!;
  content.scrollV = 900;
  content.children[0]!.height = 300;
  stepFrame();
  expect(content.scrollV).toBe(200);
  scroller.height = NaN;
  scroller.maxHeight = 250;
  expect([scroller.height, content.height]).toEqual([250, 250]);
  content.children[0]!.height = 80;
  expect(scroller.height).toBe(80);
});

test('a scroller that leaves the stage lets go of finger and clock', () => {
  const stage = new Stage();
  const left = watchLeaks(stage);
  for (const away of [0, 1]) {
    const scroller = scrollerOf(100, 1000, stage);
    swipe(stage, 0, -40);
    if (away) stage.touch.end(50, 10);
    // A finger that is down costs three capture listeners on the stage; lifting it drops them and
    // leaves one frame handler for the glide.
    expect([scroller.viewport!.scrollV > 0, left()['stage listeners'] ?? left()['frame handlers']]).toEqual([
      true,
      away ? 1 : 3,
    ]);
    scroller.removeSelf();
    expect(left()).toEqual({});
  }
});

class Cell extends ItemRenderer {
  RED_KEY?: object;
  constructor() {
    super();
    this.width = this.height = 50;
  }
  protected override dataChanged(): void {
    if (this.data === 'red') this.RED_KEY = {};
  }
}

test('pager buttons page by whole rows, rest at the ends and show red dots of rows out of view', () => {
  const scroller = new Stage().addChild(new Scroller());
  scroller.width = 110;
  const list = scroller.addChild(new List<string>());
  list.layout = Object.assign(new HorizontalLayout(), { gap: 10 });
  list.itemRenderer = Cell;
  const [left, right] = [new Button(), new Button()];
  for (const button of [left, right])
    scroller.stage!.addChild(Object.assign(button, { width: 20, height: 20, y: 500 }));
  right.x = 100;
  scroller.bindList(list, left, right, 50);
  scroller.bindList(list, left, right, 50);
  list.setDataArr(['a', 'b', 'c', 'd', 'red']);
  stepFrame(250);
  const state = () => [left, right].map((b) => [b.enabled, !!(b as { RED_KEY?: Group }).RED_KEY?.visible]);
  // Five rows of 50 with gaps of 10 are 290 wide, so the list scrolls up to 290 - 110 = 180. The
  // red row starts at 240, out of view to the right.
  expect(state()).toEqual([
    [false, false],
    [true, true],
  ]);
  scroller.stage!.touch.tap(110, 510);
  stepFrame(100);
  stepFrame(1);
  expect([list.scrollH, list.selectedIndex]).toEqual([60, 1]);
  list.scrollH = 180;
  // Setting `scrollH` doesn't post `Ev.CHANGE_END`, so the test does. At 180 the red row is in
  // view and needs no dot.
  scroller.post(Ev.CHANGE_END);
  expect(state()).toEqual([
    [true, false],
    [false, false],
  ]);
  expect(() => scroller.bindList(new List(), left, right, 50)).toThrow('Scroller bindList');
});
