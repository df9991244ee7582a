/*
 * Runs countdowns on labels against the frame ticker and checks their text, their end callbacks
 * and what stays registered afterwards. `addTxt` registers a countdown, and `pass` then moves time
 * on so that the shared loop updates or ends it. Manager and pool are shared by the tests, so
 * counts are compared with a value read beforehand.
 */
import { Label, ticker, type Stage } from '#engine';
import { expect, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { FunctionVO } from '../event/FunctionVO.ts';
import { fillTexts, qufuLanTxt } from '../text/lanTxt.ts';
import { CDUtil } from './CDUtil.ts';
import { loopMgr } from './LoopMgr.ts';
import { objPool } from './ObjPool.ts';

fillTexts(qufuLanTxt, loginTexts);
const { ins } = CDUtil;

/**
 * Without a stage the countdown would run but never write its text.
 */
const newLabel = (): Label => Object.assign(new Label(), { stage: {} as Stage });
/**
 * Small steps, because a timer runs at most once per frame: a single step of 1500 ms would give
 * one tick, not fifteen.
 */
const pass = (ms: number): void => {
  for (let t = 0; t < ms; t += 100) ticker.step(100);
};

test('a label shows what is left, and the end is called once', () => {
  const timers = loopMgr.count;
  const label = newLabel();
  const end = vi.fn();
  ins.addTxt(label, 61, end, null, "<font color='#ff0000'>{0}</font>后");
  expect(label.text).toBe('1分1秒后');
  expect(label.textFlow[0]!.style!.textColor).toBe(0xff0000);
  pass(1500);
  expect(label.text).toBe('0分59秒后');
  // A screen that fills in its texts anew doesn't stop it.
  label.text = '';
  pass(100);
  expect(label.text).toBe('0分59秒后');
  ins.suspend(label);
  pass(5000);
  ins.resume(label);
  // The pause is already cleared, so this call doesn't move the end again.
  ins.resume(label);
  pass(59_300);
  // 1500 + 100 + 59,300 ms have run. The remaining 100 ms show as zero seconds, but aren't the end
  // yet.
  expect([label.text, end.mock.calls.length]).toEqual(['0分0秒后', 0]);
  pass(200);
  expect(end).toHaveBeenCalledOnce();
  pass(100);
  expect([ins.hasTxt(label), loopMgr.count]).toEqual([false, timers]);
});

test('a second countdown takes the place of the first, and a removed one ends silently', () => {
  const label = newLabel();
  const [first, second] = [vi.fn(), vi.fn()];
  ins.addTxt(label, 1, first);
  ins.addTxt(label, 2, second);
  pass(1500);
  ins.remove(label);
  // Removing only marks the countdown; the next tick deletes it.
  expect(ins.hasTxt(label)).toBe(true);
  pass(2000);
  expect(ins.hasTxt(label)).toBe(false);
  expect([first.mock.calls, second.mock.calls]).toEqual([[], []]);
});

test('an end callback that starts its countdown anew waits for the next tick', () => {
  const label = newLabel();
  let ends = 0;
  const again = (): void => {
    if (++ends < 5) ins.addTxt(label, 0, again);
  };
  ins.addTxt(label, 0, again);
  // The first end comes at once, inside `addTxt`. Each restart from the callback then waits for a
  // tick, so 200 ms add two.
  expect(ends).toBe(1);
  pass(200);
  expect(ends).toBe(3);
  pass(500);
  expect([ends, ins.hasTxt(label)]).toEqual([5, false]);
});

test('callback records bind their latest arguments, and the pool keeps twenty of them', () => {
  const fun = vi.fn((...args: unknown[]) => args.length);
  const record = FunctionVO.create(fun, null, 1, 2);
  expect([record.exec(5), record.exec(), record.execParam(7, 8), record.exec()]).toEqual([1, 1, 2, 1]);
  expect(fun.mock.calls).toEqual([[5], [5], [7, 8], [5]]);

  // With `true` the record runs once more, the fifth call, before it is emptied.
  record.recycle(true);
  expect([fun.mock.calls.length, record.exec()]).toEqual([5, undefined]);
  const others = Array.from({ length: 30 }, () => FunctionVO.create());
  const before = objPool.count;
  for (const other of others) other.recycle();
  expect(objPool.count - before).toBe(20);
});
