/*
 * Steps the shared `ticker` by hand and checks the targets after exact times. Tweens join their
 * clock as soon as they are created, and the clocks outlive each test, so leftovers must be
 * cleared in between.
 */
import { afterEach, expect, test } from 'vitest';
import { setReporter } from '../event/guard.ts';
import { ticker } from '../time/Ticker.ts';
import { Ease } from './ease.ts';
import { fightTweens, Tween, uiTweens } from './Tween.ts';

afterEach(() => {
  fightTweens.scale = 1;
  for (const clock of [uiTweens, fightTweens]) clock.remove(() => true);
  // `remove` only marks chains as ended; this step makes the clocks drop them.
  ticker.step(0);
});

test('steps run one after the other and hand on the time that they leave over', () => {
  const o = { x: 0, y: 0, text: '' };
  const log: string[] = [];
  Tween.get(o)
    .to({ x: 10 }, 100)
    .wait(50)
    .set({ text: 'there' })
    .call((a: string) => log.push(a), null, ['called'])
    .to({ y: 10 }, 100);
  ticker.step(50);
  expect(o.x).toBe(5);
  // Of 200 ms in all, `to` takes 100 and `wait` 50; the last 50 bring `y` halfway.
  ticker.step(150);
  expect([o.x, o.y, o.text, log]).toEqual([10, 5, 'there', ['called']]);
  ticker.step(50);
  ticker.step(1);
  expect([o.y, uiTweens.count]).toEqual([10, 0]);
});

test('a loop starts over from its first values; a loop without duration does not hang', () => {
  const o = { x: 0 };
  Tween.get(o, { loop: true }).to({ x: 10 }, 100);
  // The 50 ms beyond the first round count from `x` = 0 again.
  ticker.step(150);
  expect(o.x).toBe(5);
  Tween.get({ x: 0 }, { loop: true }).to({ x: 1 });
  ticker.step(10);
  expect(uiTweens.count).toBe(2);
});

test('chains on one target run side by side and stop together, also from within', () => {
  const o = { x: 0, y: 0 };
  Tween.get(o).to({ x: 10 }, 100);
  Tween.get(o)
    .to({ y: 10 }, 50)
    .call(() => Tween.removeTweens(o));
  ticker.step(50);
  // Changes nothing: the call ended both chains in the step before, after `x` had reached 5.
  ticker.step(50);
  expect(o).toEqual({ x: 5, y: 10 });
});

test('battle tweens run at the speed of the battle', () => {
  const o = { x: 0 };
  fightTweens.scale = 2;
  Tween.getInfight(o).to({ x: 10 }, 100);
  ticker.step(25);
  expect(o.x).toBe(5);
});

test.each(Object.keys(Ease) as (keyof typeof Ease)[])('%s goes from 0 to 1', (name) => {
  expect(Ease[name](0)).toBeCloseTo(0, 5);
  expect(Ease[name](1)).toBeCloseTo(1, 5);
});

test('a target that throws ends its own tween and no other', () => {
  const faults: unknown[] = [];
  const reporter = setReporter((error) => faults.push(error));
  const sound = { x: 0 };
  // Writing to a frozen object throws in a module, so this chain ends at the first step and
  // reports once.
  Tween.get(Object.freeze({ x: 0 })).to({ x: 10 }, 100);
  Tween.get(sound).to({ x: 10 }, 100);
  ticker.step(50);
  ticker.step(50);
  setReporter(reporter);
  expect([sound.x, faults.length, uiTweens.count]).toEqual([10, 1, 0]);
});
