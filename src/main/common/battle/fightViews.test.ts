/*
 * Drives battle popups and effects in simulated time: a test opens a view, steps frames with
 * `run`, and checks whether its callback or request has come. The stage, `ui` and the event bus
 * are shared by all tests, so `afterEach` lets time pass and then demands that nothing is left
 * over.
 */
import { type BitmapLabel, Stage, stepFrame } from '#engine';
import { app, loopMgr, observer } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { watchLeaks } from '#test/leaks';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { gathering, GatherView, UNIT_STATE } from './GatherView.ts';
import { HateEffectMgr } from './HateEffectMgr.ts';
import { HatveValueView } from './HatveValueView.ts';
import { SceneEnterEffectView } from './SceneEnterEffectView.ts';
import { SceneSayView } from './SceneSayView.ts';

const stage = new Stage();
let left: () => Record<string, number>;

beforeAll(() => {
  app.start(stage);
  ui.start(stage);
});
beforeEach(() => {
  left = watchLeaks(stage, { timers: () => loopMgr.count, bus: () => observer.listenerCount });
});
afterEach(() => {
  vi.restoreAllMocks();
  // Longer than the 3200 ms of an untouched banner, so what ends by itself is over before
  // leftovers are counted.
  run(5000);
  expect(left()).toEqual({});
});
afterAll(() => void (userModel.playsType = 0));

/**
 * Steps of 50 ms at most, so that views go through their phases instead of leaping over them; a
 * remainder becomes a shorter last step.
 */
function run(ms: number): void {
  for (; ms > 0; ms -= 50) stepFrame(Math.min(ms, 50));
}

test('the curtain ignores taps, and runs its callback once when it has opened', () => {
  const end = vi.fn();
  ui.popup(SceneEnterEffectView, { params: [end] });
  run(500);
  stage.touch.tap(320, 500);
  stage.touch.tap(20, 20);
  run(1200);
  expect(end).not.toHaveBeenCalled();
  run(100);
  expect(end).toHaveBeenCalledOnce();
  expect(ui.popups).toEqual([]);
});

test.each([
  ['closed early, and the callback still runs', 6, 1],
  ['closed after the player has left, and the callback does not run', 7, 0],
])('the curtain is %s', (_, play, calls) => {
  userModel.playsType = 6;
  const end = vi.fn();
  const curtain = ui.popup(SceneEnterEffectView, { params: [end] });
  run(300);
  // The callback depends on `playsType` being the same at closing as at opening: 6 and 6 runs it,
  // 6 and 7 doesn't.
  userModel.playsType = play;
  curtain.close();
  expect(end).toHaveBeenCalledTimes(calls);
});

// 3200 is 100 ms sliding in, 3000 waiting and 100 sliding out. A tap at 1000 cuts the wait short
// and leaves only the 100 ms of sliding out: 1100.
test.each([
  ['stays three seconds', null, 3200],
  ['goes with a tap anywhere', 1000, 1100],
])('a line spoken in a fight %s, and the fight goes on once', (_, tapAt, ms) => {
  const end = vi.fn();
  SceneSayView.show('jqzz_bg_png', '受死吧', end);
  run(tapAt ?? 0);
  if (tapAt) stage.touch.tap(10, 1000);
  run(ms - (tapAt ?? 0) - 50);
  expect(end).not.toHaveBeenCalled();
  run(100);
  expect(end).toHaveBeenCalledOnce();
  run(500);
  expect(end).toHaveBeenCalledOnce();
});

// The gathering is due at the server time plus `left`, which hides the outer `left` here. With the
// extra second, 2000 gives 3000 ms; a time already 5000 ms past counts as now and gives 1000.
test.each([
  ['late', -5000, 1000],
  ['usual', 2000, 3000],
])('a %s gathering ends with one request, a second after its time', (_, left, ms) => {
  const collected = vi.spyOn(gathering, 'reqCollected');
  const view = ui.addTo(GatherView, { params: ['77', svrTmModel.serverTime + left] }, 4);
  run(ms / 2);
  expect(Math.round(view.progress)).toBe(180);
  expect(collected).not.toHaveBeenCalled();
  run(ms / 2 + 50);
  expect([collected.mock.calls, view.stage]).toEqual([[['77']], null]);
});

test('a hero who is disturbed gathers nothing', () => {
  const collected = vi.spyOn(gathering, 'reqCollected');
  const view = ui.addTo(GatherView, { params: ['77', svrTmModel.serverTime + 2000] }, 4);
  observer.post(UNIT_STATE, userModel.playerid, 1);
  observer.post(UNIT_STATE, 'somebody', 0);
  expect(view.stage).toBe(stage);
  observer.post(UNIT_STATE, userModel.playerid, 0);
  // Goes past the 3000 ms at which an undisturbed gathering would send its request.
  run(4000);
  expect([collected.mock.calls, view.stage]).toEqual([[], null]);
});

test('rises of hate float each by itself, and their views serve again', () => {
  const shown = () => ui.mainLayer.children.filter((child) => child instanceof HatveValueView);
  HateEffectMgr.showHateValeEffect(10);
  stepFrame(200);
  HateEffectMgr.showHateValeEffect(25);
  const both = shown();
  expect(both.map((view) => (view.children[2] as BitmapLabel).text)).toEqual(['10', '25']);
  HateEffectMgr.recoverAll();
  HateEffectMgr.recoverAll();
  expect(shown()).toEqual([]);
  HateEffectMgr.showHateValeEffect(1);
  HateEffectMgr.showHateValeEffect(2);
  HateEffectMgr.showHateValeEffect(3);
  // Two of the three are the views taken back before; only the third had to be made anew.
  expect(shown().filter((view) => both.includes(view))).toHaveLength(2);
  for (let ms = 0; ms < 2000; ms += 100) stepFrame(100);
  expect(shown()).toEqual([]);
});
