/*
 * Drives a `RedMgr` through posted events and simulated time, and reads the outcome from call
 * counts, answers and the dots on controls. Typically a test declares keys with `bindCheck`, binds
 * controls on one shared stage, posts to the global `observer`, then steps the clock by 200
 * milliseconds so that the delayed re-check runs. Each test gets a fresh manager, so key numbers
 * can be used again although a manager accepts each only once. The test with a `BaseRender` row
 * works on the shared `redMgr` instead, under a key of its own.
 */
import { Group, Stage, stepFrame } from '#engine';
import { type MovieClip, observer } from '#pub';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { setConfig } from '../tables/config.ts';
import { BaseRender } from '../views/BaseRender.ts';
import { RED_CHECKED, RedMgr, redMgr } from './RedMgr.ts';

let red: RedMgr;
const stage = new Stage();

beforeAll(() => {
  setConfig({
    tables: {
      common: [{ id: 136, value: '7:2,8:1' }] as never,
      wingStar: [
        { id: 1, cost: [{ key: 5, value: 1 }] },
        { id: 2, cost: '6:10' },
      ] as never,
    },
  });
});
beforeEach(() => {
  red = new RedMgr();
  red.clientIsReady = () => true;
  stage.removeChildren();
});

const dot = (ctrl: object) => !!(ctrl as { RED_KEY?: unknown }).RED_KEY;
const control = () => stage.addChild(new Group());

test('a burst of events gives one check, and only for what changed', () => {
  const wing = vi.fn(() => true);
  const other = vi.fn(() => true);
  red.bindCheck(22, [142, [57, 'wingStar.cost'], [57, 'common.136']], wing);
  red.bindCheck(23, [[57, () => [99]]], other);
  const [a, b] = [control(), control()];
  red.bindCtrl(22, a);
  red.bindCtrl(23, b);
  // Binding the controls already ran both checks to draw them, so the counts start again from zero
  // here.
  wing.mockClear();
  other.mockClear();
  // All four items lead to key 22: 5 and 6 come from the cost column, 7 and 8 from constant 136.
  // Key 23 depends on item 99 alone.
  for (const id of [5, 6, 7, 8]) observer.post(57, [id]);
  observer.post(142);
  stepFrame(200);
  expect([wing.mock.calls.length, other.mock.calls.length]).toEqual([1, 0]);
  observer.post(57, [5]);
  stepFrame(200);
  expect(wing).toHaveBeenCalledTimes(2);
  // A currency among the costs.
  observer.post(64, 7, -3, 10, 0);
  stepFrame(200);
  expect([wing.mock.calls.length, other.mock.calls.length]).toEqual([3, 0]);
});

test('a listener that asks after each event of a burst gets the present answer', () => {
  let count = 3;
  red.bindCheck(1, [501], () => count > 1);
  const answers = [2, 1].map((left) => {
    count = left;
    // The first round stores the answer true while the key is due. The second post must drop it
    // although the key is still due, or a count of 1 would give the stored true.
    observer.post(501);
    return red.getKeyState(1);
  });
  expect(answers).toEqual([true, false]);
});

test.each([
  ['before', ['any', 'named']],
  ['after', ['named', 'any']],
])('a key of all items follows every change, declared %s a key of some items', (_, order) => {
  const checked: number[] = [];
  for (const kind of order) {
    if (kind === 'any') red.bindCheck(1, [57], () => true);
    else red.bindCheck(2, [[57, 5]], () => true);
  }
  red.on(RED_CHECKED, (key: number) => checked.push(key));
  const change = (id: number): number[] => {
    observer.post(57, [id]);
    stepFrame(200);
    // Emptying the list lets each change report only its own keys. No control is needed, as
    // `RED_CHECKED` is posted for keys without one too.
    return checked.splice(0).sort();
  };
  expect([change(5), change(6)]).toEqual([[1, 2], [1]]);
  // From now on key 1 depends on item 6 alone.
  red.setPointCost(1, [57, 6]);
  expect([change(5), change(6)]).toEqual([[2], [1]]);
});

test.each([
  [undefined, [80, 0]],
  [{ top: 4 }, [80, 4]],
  [{ x: 30, y: 10 }, [30, 10]],
  [{ left: 5, bottom: 5 }, [5, 35]],
  [{ horizontalCenter: 0 }, [40, 0]],
])('a dot with the place %j stands at %j and keeps its size', (pos, place) => {
  red.bindCheck(1, [505], () => true);
  const ctrl = Object.assign(control(), { width: 100, height: 60 });
  red.bindCtrl(1, { ctrl, pos });
  const { x, y, width, height } = ctrl.children[0]!;
  // The control is 100 by 60 and the dot 20 by 20: the right edge gives x 80, the centre 40, and
  // `bottom: 5` gives y 60 - 20 - 5 = 35.
  expect([x, y, width, height]).toEqual([...place, 20, 20]);
});

test('a parent is red while one of its children is', () => {
  const state = { 1: true, 2: true };
  red.bindCheck(10, [11, 12]);
  red.bindCheck(20, [10]);
  red.bindCheck(11, [501], () => state[1]);
  red.bindCheck(12, [502], () => state[2]);
  const top = control();
  red.bindCtrl(20, top);
  expect(dot(top)).toBe(true);
  state[1] = false;
  observer.post(501);
  stepFrame(200);
  expect(dot(top)).toBe(true);
  state[2] = false;
  observer.post(502);
  stepFrame(200);
  expect(dot(top)).toBe(false);
});

test('a check that turned with the clock shows on the next control, and then on all others', () => {
  let ready = false;
  red.bindCheck(1, [506], () => ready);
  red.bindCheck(10, [1]);
  const [first, button, next] = [control(), control(), control()];
  red.bindCtrl(1, first);
  red.bindCtrl(10, button);
  ready = true;
  // Five seconds make the stored false older than the 1000 milliseconds for which it is used
  // again, so the next binding runs the check anew. The changed answer then queues key 1, and its
  // parent 10 follows in the same re-check.
  stepFrame(5000);
  red.bindCtrl(1, next);
  expect([dot(next), dot(first), dot(button)]).toEqual([true, false, false]);
  stepFrame(200);
  expect([dot(first), dot(button)]).toEqual([true, true]);
});

test('a control shows one key, for its parameters, and only while it is on the stage', () => {
  red.bindCheck(1, [503], (id: number) => id === 7);
  red.bindCheck(2, [503], () => false);
  const ctrl = new Group();
  red.bindCtrl(1, { ctrl, pos: { top: 4 } }, 7);
  expect(dot(ctrl)).toBe(false);
  stage.addChild(ctrl);
  expect(dot(ctrl)).toBe(true);
  expect(ctrl.children[0]!.top).toBe(4);
  red.bindCtrl(2, ctrl);
  expect(dot(ctrl)).toBe(false);
  red.bindCtrl(1, ctrl, 7);
  ctrl.removeSelf();
  expect(ctrl.numChildren).toBe(0);
});

test('an effect goes on when its control is bound anew, and begins again for another parameter', () => {
  red.bindCheck(1, [503], () => true);
  const ctrl = control();
  const isRunning = [7, 7, 8].map((id) => {
    red.bindCtrl(1, { ctrl, eff: 'glow' }, id);
    const clip = ctrl.getChildAt(0) as MovieClip;
    const runs = clip.isPlaying;
    // Stopped by hand, so that a clip found playing in the next round proves a new start: the
    // second binding with 7 keeps the stopped clip, 8 begins another.
    clip.stop();
    return runs;
  });
  expect(isRunning).toEqual([true, false, true]);
});

test('a row that gets an item without a key loses the dot of the one before', () => {
  class KeyRow extends BaseRender<number | undefined> {
    protected override dataChanged(): void {
      this.bindRedCtrl(this.data, this);
    }
  }
  redMgr.clientIsReady = () => true;
  redMgr.bindCheck(9001, [142], () => true);
  const row = stage.addChild(new KeyRow());
  const dots = [9001, undefined, 9001].map((key) => {
    row.data = key;
    return dot(row);
  });
  expect(dots).toEqual([true, false, true]);
  stage.removeChildren();
  expect(redMgr.isBound(row)).toBe(false);
});

test('nothing is checked by events before the client is ready, and a second declaration changes nothing', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const check = vi.fn(() => true);
  red.clientIsReady = () => false;
  red.bindCheck(1, [504], check);
  red.bindCheck(1, [504], () => false);
  observer.post(504);
  stepFrame(200);
  expect(check).not.toHaveBeenCalled();
  // Asking directly runs the check even before the client is ready. The answer true also shows
  // that the first declaration stayed, as the refused one would give false.
  expect(red.getKeyState(1)).toBe(true);
  expect(errors).toHaveBeenCalledOnce();
  errors.mockRestore();
});
