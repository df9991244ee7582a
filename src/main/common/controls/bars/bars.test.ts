/*
 * Checks the bars by the pixels they fill and the text they show. The single bars get a layout and
 * values directly, while AverageProgressBar draws into the parts of a host and reports taps both
 * through its own event and through the shared observer. Animated moves are followed by stepping
 * frames by a given number of milliseconds.
 */
import { Container, Group, ItemRenderer, type Rect, Stage, stepFrame, UIComponent } from '#engine';
import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { AverageProgressBar, type AverageBarParts, MARK_TAPPED, reachedOf } from './AverageProgressBar.ts';
import { ExpBar } from './ExpBar.ts';
import { ProgBar } from './ProgBar.ts';
import { ProgTweenBar } from './ProgTweenBar.ts';

/**
 * The fill is cut by a mask on the thumb, so the mask's `x` and `width` tell which part is seen.
 */
const clip = (bar: { thumb?: { mask: unknown } }): Rect => bar.thumb!.mask as Rect;

test.each([
  [100, 400, 'right', { x: 0, width: 100 }, '100/400'],
  [100, 400, 'left', { x: 300, width: 100 }, '100/400'],
  [500, 400, 'right', { x: 0, width: 400 }, '500/400'],
  [5, 0, 'right', { x: 0, width: 0 }, '5/0'],
  [-5, 400, 'right', { x: 0, width: 0 }, '-5/400'],
] as const)('%i of %i to the %s', (value, maximum, direction, shown, text) => {
  const bar = new Stage().addChild(new ProgTweenBar());
  bar.skinName = 'ProgressBar5Skin';
  bar.width = 400;
  // The picture's width is fitted to the bar in `onAdded`. The bar had neither layout nor width
  // when it was first added, so it has to be added once more.
  bar.removeSelf();
  new Stage().addChild(bar);
  bar.direction = direction;
  bar.setValue(value, maximum);
  expect([clip(bar), bar.labelDisplay!.text]).toMatchObject([shown, text]);
});

test('a plain bar says its share, never more than all of it, or nothing', () => {
  const bar = new ProgBar();
  bar.skinName = 'ProgressBar5Skin';
  bar.setValue(7, 3, true);
  expect(bar.labelDisplay!.text).toBe('100%');
  bar.setValue(1, 3, true);
  expect(bar.labelDisplay!.text).toBe('33%');
  bar.setValue(1, 3, false, false);
  expect(bar.labelDisplay!.text).toBe('');
});

test('a level won: the bar fills up to its end, then from nothing, in the time that each way takes', () => {
  const bar = new Stage().addChild(new ExpBar());
  bar.skinName = 'ProgressBar6Skin';
  bar.length = 300;
  expect(bar.getPrgValue()).toBe(0);
  // The bar had no value before, so it jumps there in spite of `animate`: 300 * 80 / 100 = 240,
  // with the spark hidden.
  bar.setExp(80, 100, true);
  expect([bar.getPrgValue(), bar.dian!.visible]).toEqual([240, false]);
  bar.duration = 700;
  // The rise is 20 / 100 = 0.2 and the new fill 30 / 200 = 0.15. Of 700 ms the rise takes 700 *
  // 0.2 / 0.35 = 400 and the fill 300, so the maximum changes between 399 and 401 ms.
  bar.setExp(30, 200, true, true);
  stepFrame(399);
  expect([bar.maximum, bar.value > 99, bar.dian!.visible]).toEqual([100, true, true]);
  stepFrame(2);
  expect([bar.maximum, bar.value < 1]).toEqual([200, true]);
  stepFrame(300);
  expect([bar.getPrgValue(), bar.dian!.visible]).toEqual([45, false]);
  bar.setExp(5, 0);
  expect(bar.getPrgValue()).toBe(300);
});

test('goals far apart take as much of the bar as near ones', () => {
  const goals = [10, 20, 1000].map((num) => ({ num }));
  // 510 lies halfway between 20 and 1000: two goals reached plus 490 / 980 gives 2.5.
  expect([0, 5, 10, 510, 1000, 5000].map((value) => reachedOf(goals, value))).toEqual([0, 0.5, 1, 2.5, 3, 3]);
});

test('marks follow their rows, and a tap on one tells everybody which', () => {
  class Mark extends ItemRenderer<{ num: number }> {}
  const host = new UIComponent() as UIComponent & AverageBarParts;
  host.skinName = 'ProgressBarAverageSkin';
  new Stage().addChild(host);
  const bar = new AverageProgressBar(host, Mark);
  const [clicked, heard] = [vi.fn(), vi.fn()];
  bar.on(bar.ITEM_CLICK, ({ data }) => clicked(data));
  observer.on(MARK_TAPPED, heard);
  const rows = [{ num: 10 }, { num: 20 }];
  bar.drawProgress([...rows, { num: 30 }], 0);
  // Few marks share all the room that there is.
  expect(host.imgBar.width).toBe(489);
  // The third mark is removed and the other two are reused. 15 is halfway from 10 to 20, so the
  // mask is 100 * 1.5 = 150 wide.
  bar.drawProgress(rows, 15, 100);
  expect([host.grpItem.numChildren, host.spMask.width, host.lblProgress!.text]).toEqual([2, 150, '15']);
  (host.grpItem.children[1] as Group).post('touchTap');
  expect([clicked.mock.calls, heard.mock.calls]).toEqual([[[rows[1]]], [[1]]]);
  bar.destroy();
  observer.off(MARK_TAPPED, heard);
  expect((host.grpItem as Container).numChildren).toBe(0);
});
