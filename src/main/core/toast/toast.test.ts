/*
 * Drives the toasts and the loading bar on a real stage whose frames are stepped by hand, so that
 * seconds of animation pass without waiting. Messages go in through the calls that the game uses,
 * and the assertions read the display objects that result. The stage is shared by all tests, so
 * each has to leave it empty for the next.
 */
import { Img, Stage, stepFrame } from '#engine';
import { app, MCCacheMgr, observer } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ui } from '../views/UIMgr.ts';
import { AdaptionrMsgTips } from './AdaptionrMsgTips.ts';
import { CenterMsgTips } from './CenterMsgTips.ts';
import { LOAD_PROGRESS, PreLoadView } from './PreLoadView.ts';
import './toasts.ts';

beforeAll(() => {
  // There is no server to load animations from.
  vi.spyOn(MCCacheMgr.ins, 'load').mockReturnValue();
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterAll(() => void vi.restoreAllMocks());
const run = (ms: number): void => {
  for (let i = 0; i < ms; i += 20) stepFrame(20);
};
// A toast lasts two seconds, so 3000 ms clears the layer and the list of shown toasts for the next
// test.
afterEach(() => run(3000));

const toasts = () => ui.tipLayer.children as CenterMsgTips[];

test('toasts make room for newer ones, and each goes after its own two seconds', () => {
  ui.showMsg('{0}不足', '金币');
  run(500);
  ui.showMsg('<font color="#ff0000">等级不足</font>');
  run(500);
  const [first, second] = toasts();
  expect([first!.text, second!.text]).toEqual(['金币不足', '等级不足']);
  expect(second!.y - first!.y).toBeGreaterThanOrEqual(first!.bandHeight);
  // The first toast is now 500 + 500 + 1100 = 2100 ms old and gone, the second only 1600 ms.
  run(1100);
  expect(toasts()).toEqual([second]);
  run(500);
  expect(toasts()).toEqual([]);
});

test('the same message replaces the one that is still shown, and at most five are shown at once', () => {
  for (let i = 0; i < 3; i++) ui.showMsg('等级不足');
  expect(toasts()).toHaveLength(1);
  // Nine different texts push out 0 to 3; the layer holds the rest with the oldest first.
  for (let i = 0; i < 9; i++) ui.showMsg(`第${i}条`);
  expect(toasts().map(({ text }) => text)).toEqual([4, 5, 6, 7, 8].map((i) => `第${i}条`));
});

test.each([
  ['an empty text', '', 350, 30],
  ['a long one, which wraps', '字'.repeat(40), 640, 50],
])('the band fits %s', (_, text, width, height) => {
  const tips = CenterMsgTips.getTips(text);
  tips.startTween();
  expect(tips.children[0]).toBeInstanceOf(Img);
  expect(tips.children[0]).toMatchObject({ width, height });
});

test('the low toast stands left of the middle, also on a wider screen', () => {
  const tips = AdaptionrMsgTips.getTips('获得经验');
  tips.startTween();
  expect(tips.x - tips.anchorX).toBe((app.stageWidth - 640) / 2 - 60);
});

test('a fast load still fills the bar within a second, and not beyond', () => {
  const view = ui.popup(PreLoadView, { params: ['主城'] });
  const shown = () => view.txtProgress.text;
  observer.post(LOAD_PROGRESS, { current: 0, total: 0 });
  expect(shown()).toBe('0%');
  run(200);
  observer.post(LOAD_PROGRESS, { current: 100, total: 100 });
  // Loading is complete, but the bar gains only 1% per 10 ms: 20% after 200 ms, 60% after 600.
  expect(shown()).toBe('20%');
  run(400);
  expect(shown()).toBe('60%');
  run(1000);
  expect([shown(), view.bar.width]).toEqual(['100%', 533]);
  view.close();
});
