/*
 * Steps the combat popup and the small combat widget through frames by hand instead of waiting for
 * a clock. Setup starts `app` and `ui` on one shared `stage`, so whatever a test adds has to come
 * off again. The popup is fetched through `ins()`, and its state carries over between calls.
 */
import { Ev, Group, Stage, stepFrame } from '#engine';
import { app, fillTexts, qufuLanTxt } from '#pub';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import '../controls/bars/CombatNum.ts';
import '../controls/ScaleButton.ts';
import { CombatChangeView } from './CombatChangeView.ts';
import { COMBAT_DETAIL, CombatModuleView } from './CombatModuleView.ts';

/**
 * A copy, because `fillTexts` changes the shared object in place and a plain reference would
 * change with it.
 */
const before = { ...qufuLanTxt };
let stage: Stage;
beforeAll(() => {
  fillTexts(qufuLanTxt, { k_89: '万', k_90: '亿' });
  stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterAll(() => {
  fillTexts(qufuLanTxt, before);
  vi.unstubAllGlobals();
});

/**
 * Frames last 20 ms, so 1000 ms makes 50 of them; other times round up to a whole frame.
 */
const wait = (ms: number): void => {
  for (; ms > 0; ms -= 20) stepFrame(20);
};

test('a change rolls to the new figure, and its gain fades; a new one starts over', () => {
  const view = CombatChangeView.ins();
  CombatChangeView.showCombatChange(1500, 1000);
  expect([view.fntCombat.text, view.fntAdd.text, view.bottom]).toEqual(['1000', '+500', 350]);
  wait(1000);
  expect([view.fntCombat.text, view.boxChange.alpha < 1, view.bottom]).toEqual(['1500', true, 370]);
  // Comes during the fade of the first change. Equal figures leave the gain empty, and both alphas
  // must climb back to 1.
  CombatChangeView.showCombatChange(1500, 1500);
  expect([view.fntAdd.text, view.alpha]).toEqual(['', 0]);
  wait(1400);
  expect([view.boxChange.alpha, view.alpha]).toEqual([1, 1]);
  wait(1000);
  expect(view.stage).toBeNull();
});

test('it makes room for the screen that it stands over, also when that is a page of another one', () => {
  class DuanZaoView extends Component {}
  vi.stubGlobal('zev', { ...(globalThis as { zev?: object }).zev, DuanZaoView });
  const hub = ui.moduleLayer.addChild(new Group());
  hub.addChild(new DuanZaoView());
  CombatChangeView.showCombatChange(2, 1);
  expect(CombatChangeView.ins().bottom).toBe(430);
  hub.removeSelf();
  CombatChangeView.backShow = () => true;
  CombatChangeView.showCombatChange(2, 1);
  // Put back before the expectation, so that a failure can't leave the static hook switched on.
  CombatChangeView.backShow = () => false;
  expect(CombatChangeView.ins().bottom).toBe(400);
  CombatChangeView.ins().removeSelf();
});

test('the widget shortens the figure and leaves details to its screen', () => {
  const widget = stage.addChild(new CombatModuleView());
  widget.setCombat(123_456);
  // 12.3456 is cut, not rounded, which would give 12.35.
  expect(widget.fntCombat.text).toBe('12.34w');
  const asked = vi.fn<() => void>();
  widget.on(COMBAT_DETAIL, asked);
  widget.btnDetail.post(Ev.TAP);
  widget.bindModuleId = 151;
  widget.btnDetail.post(Ev.TAP);
  expect(asked).toHaveBeenCalledOnce();
  // The text 'false' is truthy in JavaScript, so the setter must tell it from the boolean.
  widget.isShowDatail = 'false';
  expect(widget.boxCont.contains(widget.btnDetail)).toBe(false);
  widget.isShowDatail = true;
  expect(widget.boxCont.contains(widget.btnDetail)).toBe(true);
  widget.removeSelf();
});
