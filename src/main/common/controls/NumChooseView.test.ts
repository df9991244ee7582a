/*
 * Drives a NumChooseView on a stage through typed text, button events and its setters, then
 * compares the stored number, the text in the field and the number of COUNT_CHOSEN events. The
 * tests share one spy, which `opened` registers and the `afterEach` hook takes off the observer
 * again.
 */
import { Ev, Stage } from '#engine';
import { observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { NumChooseView } from './NumChooseView.ts';
import './ScaleButton.ts';
import { COUNT_CHOSEN } from '../events.ts';

const told = vi.fn();
const opened = (): NumChooseView => {
  const stepper = new Stage().addChild(new NumChooseView());
  observer.on(COUNT_CHOSEN, told, told);
  // Opening assigns `curVal`, but the listener is added after that. Clearing drops the calls
  // counted in earlier tests, so counts start at 0.
  told.mockClear();
  return stepper;
};
afterEach(() => observer.off(COUNT_CHOSEN, told, told));

test.each<[most: number, typed: string, value: number, shown: string]>([
  [9999, '12345', 9999, '9999'],
  [9999, '', 1, ''],
  [9999, '0', 1, '0'],
  [0, '7', 0, '0'],
  [20, '12', 12, '12'],
])('with a maximum of %i, typing "%s" gives %i', (most, typed, value, shown) => {
  const stepper = opened();
  stepper.maxVal = most;
  // An empty text becomes 0 and is raised to 1, yet the field stays empty. With a maximum of 0,
  // typing 7 gives min(max(7, 1), 0) = 0.
  stepper.lblNum.type(typed);
  expect({ value: stepper.curVal, shown: stepper.lblNum.text }).toEqual({ value, shown });
  stepper.lblNum.post(Ev.FOCUS_OUT);
  expect(stepper.lblNum.text).toBe(String(value));
});

test('the player can empty the field on the way to another number', () => {
  const stepper = opened();
  for (const typed of ['', '5']) stepper.lblNum.type(typed);
  expect({ value: stepper.curVal, shown: stepper.lblNum.text }).toEqual({ value: 5, shown: '5' });
});

test('a refused step leaves the number and tells nobody', () => {
  const stepper = opened();
  stepper.onNumChangeCheck = (value) => value <= 2;
  stepper.btnAdd.post('touchTap');
  // 2 + 10 = 12 fails the check, so no second event follows.
  stepper.btnAdd10.post('touchTap');
  expect([stepper.curVal, stepper.lblNum.text, told.mock.calls.length]).toEqual([2, '2', 1]);
});

test('kinds show tens, bounds or single steps; a closed stepper keeps its value for the next opening', () => {
  const stepper = opened();
  const shown = [0, 1, 2].map((kind) => {
    stepper.type = kind;
    return [stepper.btnAdd10.isShown, stepper.btnMax.isShown];
  });
  expect(shown).toEqual([
    [false, false],
    [true, false],
    [false, true],
  ]);
  const { stage } = stepper;
  stepper.removeSelf();
  // Without a stage the setter stores 5 and returns before it touches the field or posts. Adding
  // the stepper again runs `onOpen`, which does both.
  stepper.curVal = 5;
  expect(told).not.toHaveBeenCalled();
  stage!.addChild(stepper);
  expect([stepper.lblNum.text, told.mock.calls.length]).toEqual(['5', 1]);
});
