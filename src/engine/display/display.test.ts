/*
 * Drives a real `Stage` through simulated touches, posted events and stepped frames, and checks
 * which object or listener answers. Each test builds its own tree; most collect what was heard in
 * an array, so the order of calls is checked along with their number. Time moves only where a test
 * calls `stepFrame`, so repeats and waiting times are exact sums of 50 ms steps. The steps within
 * a test build on each other: counters, touches and labels carry over from one expectation to the
 * next.
 */
import { Container as Node } from 'pixi.js';
import { expect, test } from 'vitest';
import { dropOwner, newOwnerInfo } from '../event/Dispatcher.ts';
import { Group } from '../layout/Group.ts';
import { stepFrame } from '../start.ts';
import { Button } from '../ui/Button.ts';
import { watchLeaks } from '#test/leaks';
import { Container } from './Container.ts';
import { DisplayObject } from './DisplayObject.ts';
import { greyFilter } from './filters.ts';
import { Img } from './Img.ts';
import { Stage } from './Stage.ts';
import { Ev } from './types.ts';

/**
 * Its node draws nothing, so a hit can only come from the width and height given here.
 */
class Box extends DisplayObject {
  constructor(w: number, h: number, touch = true) {
    super(new Node());
    this.width = w;
    this.height = h;
    this.touchEnabled = touch;
  }
}

test('touches go to the topmost object that takes them', () => {
  const stage = new Stage();
  const button = stage.addChild(new Group());
  button.width = button.height = 100;
  const picture = button.addChild(new Box(50, 50));
  // Added last, so it lies over `picture`, but without `touchEnabled` it lets the touch fall to
  // what is below.
  const label = button.addChild(new Box(50, 50, false));
  expect(stage.hit(10, 10)).toBe(picture);
  picture.visible = false;
  expect(stage.hit(10, 10)).toBe(button);
  expect(label.touchEnabled).toBe(false);
  // The group's own area now takes nothing. With no touchable child at the point, the hit falls
  // through to the stage.
  button.touchThrough = true;
  button.removeChild(label);
  expect(stage.hit(10, 10)).toBe(stage);
  // A hit area makes the group take touches again although `touchThrough` is still set, but only
  // inside its 5 by 5 pixels.
  button.hitArea = { x: 0, y: 0, width: 5, height: 5 };
  expect([stage.hit(4, 4), stage.hit(6, 6)]).toEqual([button, stage]);
});

test('touches follow scale, rotation, anchor, clip and mask', () => {
  const stage = new Stage();
  const turned = stage.addChild(new Box(100, 20));
  // The anchor lands on (200, 200). Turned by 90 degrees, the local x axis points down, so (200,
  // 290) is 90 / 2 = 45 units beyond the anchor: local (95, 10). The point (290, 200) becomes
  // local y 10 - 45 = -35, outside the box.
  turned.setAnchor(50, 10);
  turned.x = turned.y = 200;
  turned.rotation = 90;
  turned.scale = 2;
  expect(stage.hit(200, 290)).toBe(turned);
  expect(stage.hit(290, 200)).toBe(stage);
  expect(turned.globalToLocal(200, 290).x).toBeCloseTo(95);
  expect(turned.localToGlobal(95, 10).y).toBeCloseTo(290);
  // Local x 95 lies beyond the mask's width of 50, so the point that hit before now misses.
  turned.mask = { x: 0, y: 0, width: 50, height: 20 };
  expect(stage.hit(200, 290)).toBe(stage);
  turned.mask = null;

  const bar = stage.addChild(new Box(100, 10));
  // Content from x 60 to 100 shows at 0 to 40 of the bar: 39 is content x 99, while 41 would be
  // 101.
  bar.scrollRect = { x: 60, y: 0, width: 40, height: 10 };
  expect(stage.hit(39, 5)).toBe(bar);
  expect(stage.hit(41, 5)).toBe(stage);
});

test('a tap needs begin and end on one object; a cancelled touch is none', () => {
  const stage = new Stage();
  const box = stage.addChild(new Box(100, 100));
  const heard: string[] = [];
  for (const type of [Ev.TAP, Ev.END_OUTSIDE, Ev.CANCEL]) box.on(type, () => heard.push(type));
  stage.touch.tap(10, 10);
  stage.touch.begin(10, 10);
  stage.touch.end(200, 200);
  stage.touch.begin(10, 10);
  // The box itself takes the touch, so it stays on record as the taker until the finger ends. That
  // end then adds neither a tap nor an END_OUTSIDE.
  stage.touch.cancel(0, box);
  expect(stage.touch.takenBy(0)).toBe(box);
  stage.touch.end(10, 10);
  expect(heard).toEqual([Ev.TAP, Ev.END_OUTSIDE, Ev.CANCEL]);
  // The next touch has another number on a page: what took this one must not be kept for it.
  expect(stage.touch.takenBy(0)).toBeUndefined();

  stage.on(Ev.TAP, () => heard.push('empty stage'));
  stage.touch.begin(10, 10);
  stage.touch.cancel();
  // The finger ends over the bare stage, which must not turn a cancelled touch into a tap there.
  stage.touch.end(500, 500);
  expect(heard.slice(3)).toEqual([Ev.CANCEL]);
});

test('events bubble after the capture phase, and a stopped one reaches nobody else', () => {
  const stage = new Stage();
  const outer = stage.addChild(new Container());
  const inner = outer.addChild(new Box(10, 10));
  const heard: string[] = [];
  stage.onCapture(47, () => heard.push('capture'));
  inner.on(47, () => heard.push('inner'));
  // `stop` ends the bubbling here, so the stage's own listener stays silent although its capture
  // listener has already run.
  outer.on(47, (e) => (heard.push(`outer ${e.data}`), e.stop()));
  stage.on(47, () => heard.push('stage'));
  inner.post(47, 'row', true);
  expect(heard).toEqual(['capture', 'inner', 'outer row']);
});

test('an owner loses all its listeners at once, yet a dispatch under way reaches them', () => {
  const stage = new Stage();
  const owner = { evtObInfo: newOwnerInfo() };
  const heard: string[] = [];
  // Dropping the owner in mid-dispatch changes a copy of the list, and the running walk keeps the
  // old one. Hence `owned` is still called in the first post and is missing from the second.
  stage.on(1, () => (heard.push('first'), dropOwner(owner)));
  stage.on(1, () => heard.push('owned'), owner);
  stage.onCapture(1, () => heard.push('captured'), owner);
  stage.on(1, () => heard.push('other'), {});
  stage.post(1, undefined, true);
  stage.post(1, undefined, true);
  expect(heard).toEqual(['captured', 'first', 'owned', 'other', 'first', 'other']);
});

test('all objects below an added one get the event, also when a listener changes the tree meanwhile', () => {
  const stage = new Stage();
  const outer = new Container();
  const first = outer.addChild(new Box(1, 1));
  const second = outer.addChild(new Box(1, 1));
  const heard: string[] = [];
  // `second` leaves before its turn comes, so it hears REMOVED without ever hearing ADDED.
  first.on(Ev.ADDED, () => (heard.push('first in'), second.removeSelf()));
  second.on(Ev.ADDED, () => heard.push('second in'));
  second.on(Ev.REMOVED, () => heard.push('second out'));
  first.on(Ev.REMOVED, () => heard.push('first out'));
  stage.addChild(outer);
  outer.removeSelf();
  expect(heard).toEqual(['first in', 'second out', 'first out']);
  expect([first.stage, second.stage]).toEqual([null, null]);
});

test('a held object repeats after a second until it is let go, cancelled or gone', () => {
  const stage = new Stage();
  const box = stage.addChild(new Box(100, 100));
  const owner = { evtObInfo: newOwnerInfo() };
  let calls = 0;
  const count = () => calls++;
  // Counts the calls made during this stretch only; the touch and its repeat carry on between
  // stretches.
  const hold = (ms: number) => {
    calls = 0;
    for (let t = 0; t < ms; t += 50) stepFrame(50);
    return calls;
  };
  box.clklong(count, owner);
  // `holdHandler` returns the same listener for the same function, so this second registration is
  // ignored. Otherwise each repeat would count twice.
  box.clklong(count, owner);
  let taps = 0;
  box.clk(() => taps++);
  // Taken once the lasting listeners are on, so that what a repeat adds while it runs must be gone
  // again at the end.
  const left = watchLeaks(stage);
  const ends = [
    () => stage.touch.end(300, 300),
    () => stage.touch.cancelAll(),
    () => (box.removeSelf(), stage.addChild(box)),
  ];
  for (const end of ends) {
    stage.touch.begin(10, 10);
    // After 950 ms, 50 are left and nothing fires. The next step reaches 1000 and fires once; 450
    // ms more fit two gaps of 200.
    expect([hold(950), hold(50), hold(450)]).toEqual([0, 1, 2]);
    end();
    expect(hold(2000)).toBe(0);
    stage.touch.end(10, 10);
  }
  expect(left()).toEqual({});

  stage.touch.begin(10, 10);
  // Fires at 1000 and 1200 ms. `count` returns 0 first, which is not `false`, so the touch is
  // marked as held and its end is no tap.
  expect(hold(1200)).toBe(2);
  stage.touch.end(10, 10);
  expect(taps).toBe(0);
  stage.touch.begin(10, 10);
  expect(hold(900)).toBe(0);
  stage.touch.end(10, 10);
  expect(taps).toBe(1);
  const idle = stage.addChild(new Box(100, 100));
  idle.clk(() => taps++);
  // Returning `false` keeps the touch from being marked as held, so the long press still ends as a
  // tap.
  idle.clklong(() => false);
  stage.touch.begin(10, 10);
  hold(2000);
  stage.touch.end(10, 10);
  expect(taps).toBe(2);
  idle.removeSelf();

  // The repeat's begin listener was registered with this owner, so it goes too and a new touch
  // starts nothing.
  dropOwner(owner);
  stage.touch.begin(10, 10);
  expect(hold(2000)).toBe(0);
});

// `addChild` returns the child, so the third case goes back to the group through `parent`.
test.each([
  ['a button', () => new Button()],
  ['a picture', () => new Img()],
  ['a group with a picture', () => new Group().addChild(new Box(50, 50)).parent!],
])(
  '%s that is switched off takes no taps, also when its view opens again and adds its listeners',
  (_name, make) => {
    const stage = new Stage();
    const control = stage.addChild<DisplayObject>(make());
    control.width = control.height = 50;
    let taps = 0;
    // Switched off before the tap listener is added: adding one must not make the control
    // touchable again.
    control.setEnabled(false);
    control.clk(() => taps++);
    stage.touch.tap(10, 10);
    expect(taps).toBe(0);
    control.setEnabled(true);
    stage.touch.tap(10, 10);
    expect(taps).toBe(1);
  },
);

test("a second tap doesn't count for an object that has just come under the finger, nor for a button with new words", () => {
  const stage = new Stage();
  const done: string[] = [];
  const place = (label: string, x = 0): Button => {
    const button = stage.addChild(new Button());
    Object.assign(button, { x, width: 50, height: 50, label });
    button.clk(() => done.push(button.label));
    return button;
  };
  // Lets `ms` pass, taps once and returns the labels tapped since the last call, emptying the
  // list.
  const tapAfter = (ms: number, x = 10): string[] => {
    for (let at = 0; at < ms; at += 50) stepFrame(50);
    stage.touch.tap(x, 10);
    return done.splice(0);
  };
  const roll = place('roll');
  expect([tapAfter(0), tapAfter(100), tapAfter(700)]).toEqual([['roll'], ['roll'], ['roll']]);
  // The answer comes late, just as the player loses patience.
  for (let at = 0; at < 600; at += 50) stepFrame(50);
  // Lies over `roll` from now on. Taps 100 and 500 ms after it appears are refused, the one at 700
  // counts.
  place('discard').once(Ev.TAP, ({ target }) => target.removeSelf());
  expect([tapAfter(100), tapAfter(400), tapAfter(200)]).toEqual([[], [], ['discard']]);
  // The player knows this one.
  expect([tapAfter(100), tapAfter(300)]).toEqual([[], ['roll']]);
  roll.label = 'rise';
  place('beside', 50);
  // The tap at x 55 counts at once although `beside` is new, as the tap before it was at x 10.
  // `rise` is refused after 100 ms and accepted after 700.
  expect([tapAfter(100), tapAfter(0, 55), tapAfter(600)]).toEqual([[], ['beside'], ['rise']]);

  // A popup without words needs no reading, nor does what lies below it.
  place('').once(Ev.TAP, ({ target }) => target.removeSelf());
  // `['']` is an accepted tap on the button without words, `[]` a refused one. Here 400 ms are
  // enough, both for the popup and for `rise` below it.
  expect([tapAfter(100), tapAfter(300), tapAfter(100), tapAfter(300)]).toEqual([[], [''], [], ['rise']]);

  // A price beside the button counts like its words, a countdown on it doesn't.
  tapAfter(800);
  roll.label = 'rise (5)';
  tapAfter(800);
  roll.label = 'rise (4)';
  expect(tapAfter(100)).toEqual(['rise (4)']);
  // The label stays the same, yet the wait starts anew: 100 ms is too soon, 700 is enough.
  roll.aim = 20;
  expect([tapAfter(100), tapAfter(600)]).toEqual([[], ['rise (4)']]);
});

test('a child that its parent removes and adds again on reaching the stage gets the event once', () => {
  const view = new Container();
  const row = view.addChild(new Box(1, 1));
  let heard = 0;
  row.on(Ev.ADDED, () => heard++);
  // As a list does with its old rows when the view fills it.
  view.on(Ev.ADDED, () => {
    // `row` reaches the stage through this inner `addChild` while the event for the whole view is
    // still under way; it must not get both.
    view.removeChildren();
    view.addChild(row);
  });
  new Stage().addChild(view);
  expect(heard).toBe(1);
});

test('a picture keeps its colour when it gets a grid, and loses its grey after it got a mask', () => {
  const picture = new Img();
  picture.tint = 0xff0000;
  picture.grid = [1, 1, 2, 2];
  expect(picture.tint).toBe(0xff0000);
  picture.setEnabled(false);
  // A rectangular mask needs a node below the picture's own. For a leaf, `wrapLeaf` puts a new
  // node around the body and moves the filters there.
  picture.mask = { x: 0, y: 0, width: 5, height: 5 };
  expect(picture.filters).toEqual([greyFilter()]);
  picture.setEnabled(true);
  // Both nodes are checked, as a filter left on either would keep the picture grey.
  expect([picture.filters, picture.body.filters ?? null]).toEqual([null, null]);
});
