/*
 * Tests the full-screen showcase on a real stage, with texts and two small tables filled in
 * beforehand. Tweens and the countdown advance by the frames that `run` steps. Popups and spies
 * are shared by the tests, so they are reset after each one.
 */
import { Stage, stepFrame } from '#engine';
import { app, fillTexts, lanTxt, netSender } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import '../controls/ScaleButton.ts';
import { AlertBigImgView } from './AlertBigImgView.ts';
import { ShowKind } from './showcases.ts';

const before = { ...lanTxt };
const stage = new Stage();
beforeAll(() => {
  fillTexts(lanTxt, texts);
  const tables = {
    title: [{ id: 3, itemId: 7, showRes: 'title_3', name: '晨星' }],
    fashion: [{ id: 5, type: 1, showRes: 10008, name: '星海礼装' }],
  };
  setConfig({ tables } as never);
  app.start(stage);
  ui.start(stage);
});
afterEach(() => {
  ui.closeAllPopup();
  vi.restoreAllMocks();
});
afterAll(() => fillTexts(lanTxt, before));

/**
 * Splits the time into frames of at most 50 ms, so `run(120)` steps 50, 50 and 20.
 */
const run = (ms: number): void => {
  for (; ms > 0; ms -= 50) stepFrame(Math.min(ms, 50));
};
const shown = () => ui.getViewByName(AlertBigImgView)!;

test('the button of a new title puts it on; that of a new fashion leads to where it is worn', () => {
  const wear = vi.spyOn(netSender, 'c_1604').mockReturnValue();
  const link = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  AlertBigImgView.show(ShowKind.title, { data: 3 });
  expect(shown().lblName.text).toBe('晨星');
  shown().btnGo.post('touchTap');
  AlertBigImgView.show(ShowKind.fashion, { data: { fashionId: 5 } });
  shown().btnGo.post('touchTap');
  // The title only sends its id 3, and the fashion only follows its link. No popup is left,
  // because the button closes the view in both cases.
  expect([wear.mock.calls, link.mock.calls, ui.popups]).toEqual([[[3]], [[9]], []]);
});

test('of two that come in the same moment the second waits for the first', async () => {
  AlertBigImgView.show(ShowKind.title, { data: 3 });
  AlertBigImgView.show(ShowKind.fashion, { data: { fashionId: 5 } });
  expect(shown().lblName.text).toBe('晨星');
  shown().close();
  // The next showcase opens from a promise that resolves after the closing, so it isn't there yet
  // right after `close`.
  await vi.waitFor(() => expect(shown().lblName.text).toBe('星海礼装'));
});

test('a tap beside what is shown closes it, one on it does not, and it goes after ten seconds', () => {
  AlertBigImgView.show(ShowKind.goddess, { data: 1 });
  // The entrance takes 480 ms: a wait of 120 and a rise of 360.
  run(500);
  stage.touch.tap(320, 500);
  expect(ui.popups).toHaveLength(1);
  stage.touch.tap(20, 500);
  expect(ui.popups).toEqual([]);
  AlertBigImgView.show(ShowKind.goddess, { data: 1 });
  // This stops 100 ms short of the ten seconds, and the next step passes them.
  run(9900);
  expect(ui.popups).toHaveLength(1);
  run(200);
  expect(ui.popups).toEqual([]);
});
