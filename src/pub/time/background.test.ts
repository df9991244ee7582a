/*
 * Checks that timers, tweens and countdowns begun while no frames run are measured from their own
 * start. The mocked `sinceFrame` moves the clock ahead without a step; `ticker.step` then runs
 * whatever is due.
 */
import { getTimer, Label, ticker, Tween } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { CDUtil } from './CDUtil.ts';
import { loopMgr } from './LoopMgr.ts';

afterEach(() => void vi.restoreAllMocks());

test('a timer that starts while the frames stand still counts from that moment, not from the last frame', () => {
  const sinceFrame = vi.spyOn(ticker, 'sinceFrame');
  const ended: string[] = [];
  const start = getTimer();
  loopMgr.once(() => ended.push('earlier timer'), ended, 3000);

  // Ten minutes in the background.
  sinceFrame.mockReturnValue(600_000);
  expect(getTimer() - start).toBe(600_000);
  loopMgr.once(() => ended.push('timer'), ended, 3000);
  Tween.get({})
    .wait(3000)
    .call(() => ended.push('tween'));
  CDUtil.ins.addTxt(new Label(), 3, () => ended.push('countdown'));

  sinceFrame.mockReturnValue(0);
  // The late starts at 600 s are due at 603 s, so at 602 s only the earlier timer has ended.
  ticker.step(602_000);
  expect([getTimer() - start, ended]).toEqual([602_000, ['earlier timer']]);
  ticker.step(1000);
  expect(ended.slice(1).toSorted()).toEqual(['countdown', 'timer', 'tween']);
});
