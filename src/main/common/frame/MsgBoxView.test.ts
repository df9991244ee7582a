/*
 * Opens boxes through `ui.msgBox`, presses their buttons and checks the answer that the promise
 * brings. The tests share one view, which is set up anew for each question, so they also check
 * that nothing of an earlier box shows in the next. Result 2 is a yes, and 1 is a no or a cancel.
 */
import { Stage } from '#engine';
import { app, fillTexts, lanTxt } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { texts } from '#host/content/texts/main';
import { type MsgBoxStyle, ui } from '#core/views/UIMgr';
import type { MsgBoxView } from './MsgBoxView.ts';
import './MsgBoxView.ts';
import '../controls/ScaleButton.ts';
import './PopupBackPlaneView.ts';

/**
 * `lanTxt` is filled in place, so a copy is needed to put the old texts back.
 */
const before = { ...lanTxt };
beforeAll(() => {
  fillTexts(lanTxt, texts);
  const stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterEach(() => ui.closeAllPopup());
afterAll(() => fillTexts(lanTxt, before));
const box = () => ui.getViewByName('MsgBoxView') as MsgBoxView;

// A missing style and `buttons: 0` both fall back to one button that confirms. With 2 the same
// button cancels instead, and with 3 the skins go to yes and no in that order.
test.each<[MsgBoxStyle | null, 'btnCommon' | 'btnSure' | 'btncal', string, number]>([
  [null, 'btnCommon', '确定', 2],
  [{ buttons: 0 }, 'btnCommon', '确定', 2],
  [{ buttons: 2 }, 'btnCommon', '取消', 1],
  [{ buttons: 3, buttonSkins: [{ label: '购买' }, { label: '放弃' }] }, 'btnSure', '购买', 2],
  [{ buttons: 3, buttonSkins: [{ label: '购买' }, { label: '放弃' }] }, 'btncal', '放弃', 1],
  [{ buttons: 3 }, 'btncal', '取消', 1],
])('a box of the style %o answers with %s', async (style, button, label, result) => {
  const answer = ui.msgBox('确定退出吗?', style);
  const pressed = box()[button];
  expect([pressed.label, pressed.isShown, box().bgView.btnClose.visible]).toEqual([label, true, false]);
  pressed.post('touchTap');
  expect((await answer).result).toBe(result);
});

test('the cross cancels, which is never remembered; a ticked yes is', async () => {
  const answer = ui.msgBox('要离开吗?', { hideClose: false }, 7);
  const { btnCheck, boxText, bgView } = box();
  expect([boxText.height, btnCheck.isShown, bgView.btnClose.visible]).toEqual([130, true, true]);
  // The point lies beside the check box but inside its hit area of 210 by 42, so a tap on the
  // words must tick it.
  const words = btnCheck.localToGlobal(120, 20);
  btnCheck.stage!.touch.tap(words.x, words.y);
  expect(btnCheck.selected).toBe(true);
  bgView.btnClose.post('touchTap');
  expect(await answer).toEqual({ result: 1, data: true });
  const again = ui.msgBox('要离开吗?', null, 7);
  // Opening clears the tick, so it has to be set after `msgBox`.
  btnCheck.selected = true;
  box().btnCommon.post('touchTap');
  await again;
  // The remembered yes answers at once, without a box.
  expect(await ui.msgBox('要离开吗?', null, 7)).toEqual({ result: 2, data: true });
  expect(box().stage).toBeNull();
  // The last test asks with key 7 again and needs a box.
  delete ui.msgBoxLimit[7];
  void ui.msgBox('别的问题');
  expect([box().btnCheck.selected, box().boxCheck.visible, box().boxText.height]).toEqual([
    false,
    false,
    180,
  ]);
});

test('a second question cancels the first, so that one answer never counts for both', async () => {
  const answers = [ui.msgBox('购买?', { buttons: 3 }), ui.msgBox('离开?', { buttons: 3 })];
  expect(box().LblMsg.text).toBe('离开?');
  box().btnSure.post('touchTap');
  expect((await Promise.all(answers)).map(({ result }) => result)).toEqual([1, 2]);
});

test.each([
  [undefined, 130],
  [7, 90],
])('a long question stays inside its box (key %s, %i characters)', (key, length) => {
  void ui.msgBox('很'.repeat(length), null, key);
  const { LblMsg, boxText } = box();
  expect(LblMsg.height).toBeLessThanOrEqual(boxText.height);
  // The long text may have shrunk the letters. Fitting starts from the largest size each time, so
  // a short text gets 20 and 16 back.
  void ui.msgBox('短');
  expect([LblMsg.size, LblMsg.lineSpacing]).toEqual([20, 16]);
});
