/*
 * Puts ScaleButtons with real layouts on a stage and checks what survives a change of layout,
 * label or state. Looks are read from the parts that the layout supplies, taps go through the
 * stage's touch input, and the glow is measured by the number of running tweens. Frames are
 * stepped by hand.
 */
import { Ev, type Label, Stage, stepFrame, uiTweens } from '#engine';
import { fillTexts, lanTxt } from '#pub';
import { expect, test, vi } from 'vitest';
import { ScaleButton } from './ScaleButton.ts';

const onStage = (skin: 'Button3Skin' | 'Button5Skin' | 'ButtonJiaSkin'): ScaleButton =>
  new Stage().addChild(new ScaleButton(skin));

test('another layout shows the text, icon and background that the button has', () => {
  const button = onStage('Button3Skin');
  button.label = '领取';
  button.fontSize = 24;
  button.bgIcon = 'js_btn_red01_new_png';
  button.skinName = 'Button4Skin';
  // Reads the parts anew at every call, because a new layout may bring other objects for them.
  const look = () => [button.label, button.labelDisplay!.size, button.imgBg!.source];
  expect(look()).toEqual(['领取', 24, 'js_btn_red01_new_png']);
  // With no background of its own, the button falls back to the picture recorded when Button4Skin
  // was applied.
  button.bgIcon = '';
  expect(look()).toEqual(['领取', 24, 'qrhd_bg_an02_new_png']);
});

test('a button that says "not reached" is slate until it says something else', () => {
  const button = onStage('Button3Skin');
  const usual = button.imgBg!.source;
  // The words must be filled in before the label is set, since the setter compares the label with
  // `lanTxt` at that moment.
  fillTexts(lanTxt, { k_198: '未达标' });
  button.label = lanTxt.k_198;
  expect(button.imgBg!.source).not.toBe(usual);
  button.label = '领取';
  expect(button.imgBg!.source).toBe(usual);
});

test('a price without an icon stands in the middle, in whatever layout', () => {
  const button = onStage('Button5Skin');
  button.icon = '';
  button.label = '¥30';
  button.skinName = 'Button6Skin';
  expect(button.iconDisplay!.source).toBeNull();
  button.skinName = 'Button5Skin';
  const label = button.labelDisplay as Label;
  // The button stands at the stage's origin, so the label's global middle can be compared with
  // half the button's width.
  const middle = label.localToGlobal(label.width / 2).x;
  expect(Math.abs(middle - button.width / 2)).toBeLessThan(1);
});

test('a button that is off takes no taps and is grey, a pressed one is darker', () => {
  const button = onStage('Button3Skin');
  const tapped = vi.fn();
  button.clk(tapped);
  const { touch } = button.stage!;
  touch.begin(20, 20);
  expect(button.node.tint).toBeLessThan(0xffffff);
  touch.end(20, 20);
  expect([button.node.tint, tapped.mock.calls.length]).toEqual([0xffffff, 1]);
  button.enabled = false;
  // The count stays at 1 from the earlier tap, which shows that this one didn't reach the handler.
  touch.tap(20, 20);
  expect([button.filters?.length, tapped.mock.calls.length]).toEqual([1, 1]);
  button.enabled = true;
  expect(button.filters).toBeNull();
});

test('the glow runs only while it is seen, and takes neither taps nor room', () => {
  const button = onStage('Button3Skin');
  const { width, numChildren } = button;
  // Other tweens may be running already, so the test compares differences from this count.
  const before = uiTweens.count;
  button.showEffect = true;
  stepFrame();
  expect([uiTweens.count - before, button.width, button.numChildren]).toEqual([1, width, numChildren]);
  button.removeSelf();
  expect(uiTweens.count).toBe(before);
  // Switched off while away from the stage, the glow must not start again when the button is added
  // to a new one.
  button.showEffect = false;
  new Stage().addChild(button);
  expect([uiTweens.count - before, button.hasListener(Ev.TAP)]).toEqual([0, false]);
});
