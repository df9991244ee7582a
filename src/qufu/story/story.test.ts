/*
 * Drives a `JqMgr` through simulated frames and checks where accounts enter the story, what is
 * reported to the server, how scenes wait, and the order of loading ahead. Each test sets the
 * login data with `enter`, calls `play` and moves time on with `pass`. The setup replaces the
 * sender, the scene loader and the skeleton support, and `onLoad` decides when a scene's files
 * arrive.
 */
import { Ev, Img, resources, setAssetSource, Stage, stepFrame } from '#engine';
import {
  app,
  AssetAdapter,
  fillTexts,
  loginNetSender,
  observer,
  qufuLanTxt,
  Reconnecting,
  resMgr,
  SkeletonItem,
} from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { dialogLayer } from '../frame/layers.ts';
import { setNames } from '../start/names.ts';
import { ROLE_ENTERED } from '../net/events.ts';
import { JqMgr, STORY_ENDED } from './JqMgr.ts';
import { JQCreateGodView } from './JQCreateGodView.ts';
import './JQGodActItemView.ts';
import { JQEyeOpenView } from './JQEyeOpenView.ts';
import { JQGodActView } from './JQGodActView.ts';
import { JQCreateRoleView } from './JQCreateRoleView.ts';
import { releaseQufuRes } from './QufuResLoadMgr.ts';

const sent = vi.fn();
const stage = new Stage();
const { stage: before } = app;
/**
 * Copied before `beforeEach` fills in the login texts, so that `afterEach` can put the old ones
 * back.
 */
const texts = { ...qufuLanTxt };
let story: JqMgr;
/** What the scenes wait for; they have it at once unless a test holds it back. */
let onLoad: (there: () => void) => void;

/** Time in steps as short as frames on a slow phone. */
const pass = (ms: number): void => {
  // Rounds up to whole frames: 2300 ms makes 46 steps of 50 ms.
  for (let at = 0; at < ms; at += 50) stepFrame(50);
};
const enter = (login: object): unknown => vi.stubGlobal('loginData', login);

beforeEach(() => {
  for (const name of ['log', 'warn'] as const) vi.spyOn(console, name).mockReturnValue();
  vi.stubGlobal('js_gameVars', {});
  fillTexts(qufuLanTxt, loginTexts);
  loginNetSender.c_1351 = sent;
  sent.mockClear();
  app.stage = stage;
  stage.addChild(dialogLayer);
  onLoad = (there) => there();
  vi.spyOn(resMgr, 'getResArr').mockImplementation((_names, there) => onLoad(() => there?.()));
  // Without skeletons a scene waits for its pictures alone, so one answer from `getResArr` ends
  // the wait.
  vi.spyOn(SkeletonItem, 'isSupport', 'get').mockReturnValue(false);
  // `play` works once per manager, so each test needs its own.
  story = new JqMgr();
  setNames({ jqMgr: story });
});
afterEach(() => {
  // Takes off the `ROLE_ENTERED` listener too, which would otherwise answer the posts of later
  // tests.
  story.destory();
  releaseQufuRes();
  setNames({ jqMgr: undefined });
  stage.removeChildren();
  app.stage = before;
  fillTexts(qufuLanTxt, texts);
  Reflect.deleteProperty(loginNetSender, 'c_1351');
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// Each row holds the login data, the first plot and the plots reported on the way to it. With an
// empty `finishId`, plot 50 can be skipped, so it is reported and passed over; 60 has `node` 1 and
// is where the story starts.
test.each([
  ['a new account', { name: '', novice: 1, finishId: [] }, 10, []],
  ['one that left before it had a name', { name: '', novice: 0, finishId: [50] }, 40, []],
  ['one that left before the choice', { name: '安', novice: 0, finishId: [] }, 60, [50]],
  ['one that left after it', { name: '安', novice: 0, finishId: [50, 60] }, undefined, [80]],
  ['one that has seen all', { name: '安', novice: 0, finishId: [50, 60, 80] }, undefined, []],
])('%s', (_who, login, first, recorded) => {
  const ended = vi.fn();
  observer.once(STORY_ENDED, ended);
  enter(login);
  expect(story.play()?.id).toBe(first);
  expect(sent.mock.calls.map(([step]) => step as number)).toEqual(recorded);
  // Whoever has no story left is let into the game at once, once.
  expect([ended.mock.calls.length, story.isCanInitMain]).toEqual(first ? [0, false] : [1, true]);
  expect(story.play()).toBeUndefined();
  // In rows where the story goes on, the `once` listener hasn't fired and would stay.
  observer.off(STORY_ENDED, ended);
});

test('a player who touches nothing gets a goddess all the same', () => {
  enter({ name: '安', novice: 0, finishId: [50] });
  story.play();
  pass(2300);
  expect(QufuUIMgr.ins.getViewByName(JQCreateGodView)?.stage).toBeTruthy();
  // The choice falls by itself in the 400 ms after this: nothing is sent before, one report after.
  pass(14_800);
  expect(sent).not.toHaveBeenCalled();
  pass(400);
  expect(sent.mock.calls).toEqual([[60, story.selectGodId]]);
  expect([1, 7]).toContain(story.selectGodId);
  // The connection was gone: the server says after the next login what it knows.
  enter({ name: '安', finishId: [50] });
  // The login data lacks 60, so the report is repeated with the same goddess. Once 60 is listed,
  // the next post sends nothing.
  observer.post(ROLE_ENTERED);
  expect(sent.mock.calls[1]).toEqual([60, story.selectGodId]);
  enter({ name: '安', finishId: [50, 60] });
  observer.post(ROLE_ENTERED);
  expect(sent).toHaveBeenCalledTimes(2);

  const shown = QufuUIMgr.ins.getViewByName(JQGodActView)!;
  expect(shown.lbl_time.text).toContain('9');
  pass(8500);
  expect([!!shown.stage, story.isCanInitMain]).toEqual([true, false]);
  // The goddess view closes in this span and plot 70 begins, the first here to reach
  // `ALLOWED_FROM`.
  pass(800);
  expect([!!shown.stage, story.isCanInitMain]).toEqual([false, true]);
});

test('a scene waits for its pictures under a spinner, and never comes when the player has skipped it', () => {
  const waiting: (() => void)[] = [];
  onLoad = (there) => waiting.push(there);
  const isOpen = (view: typeof JQEyeOpenView | typeof JQCreateRoleView): boolean =>
    !!QufuUIMgr.ins.getViewByName(view as typeof JQEyeOpenView)?.stage;
  const isWaiting = (): boolean => dialogLayer.children.some((child) => child instanceof Reconnecting);
  // `splice` empties the list before the callbacks run, so requests they cause wait for the next
  // call.
  const come = (): void => waiting.splice(0).forEach((there) => there());
  enter({ name: '', novice: 1 });
  story.play();
  // Longer than the 300 ms before the spinner, shorter than the 30 seconds after which a scene
  // shows regardless.
  pass(3000);
  expect({ eyes: isOpen(JQEyeOpenView), isWaiting: isWaiting() }).toEqual({ eyes: false, isWaiting: true });
  come();
  expect({ eyes: isOpen(JQEyeOpenView), isWaiting: isWaiting() }).toEqual({ eyes: true, isWaiting: false });
  // The legend comes next, and the player skips it.
  pass(2800);
  // Taken out before the skip, to keep them apart from the request of the role scene that the skip
  // leads to.
  const legend = waiting.splice(0);
  stage.children.find((child) => child instanceof Img)!.post(Ev.TAP);
  // The legend's late answer must not count for the role scene, whose own files are still awaited.
  legend.forEach((there) => there());
  expect(isOpen(JQCreateRoleView)).toBe(false);
  // What doesn't come at all keeps nobody for ever.
  pass(30_100);
  expect(isOpen(JQCreateRoleView)).toBe(true);
});

test('the story is loaded ahead in the order in which it is shown', async () => {
  setAssetSource(new AssetAdapter());
  const load = vi.spyOn(resources, 'load').mockReturnValue(new Promise(() => {}));
  enter({ name: '', novice: 1 });
  story.play();
  await Promise.resolve();
  // Loading ahead is put off to the next frame, so one step is needed.
  pass(50);
  const names = load.mock.calls.map(([name]) => name);
  const shown = [
    'xsjq_bg_cj_jpg',
    'xsjq_bg_npc_png',
    'createrole_pre_jpg',
    'xsjq_bg_nsd_jpg',
    'jq_worldmap_jpg',
  ];
  // Scenes share files, so only the first request for each name counts.
  expect(names.filter((name, i) => shown.includes(name) && names.indexOf(name) === i)).toEqual(shown);
});
