import type { Handler } from '../event/Dispatcher.ts';
import { guard } from '../event/guard.ts';
import { ticker } from '../time/Ticker.ts';
import type { TouchEvent } from './TouchInput.ts';
import { Ev } from './types.ts';

const FIRST_REPEAT_MS = 1000;
const DEFAULT_GAP_MS = 200;

interface Repeater extends Handler {
  gap: number;
}
const repeaters = new WeakMap<Handler, Repeater>();

/**
 * The listener that repeats `fn` while a finger stays down. The same `fn` always gets the same listener, so that
 * registering it twice changes nothing.
 */
export function holdHandler(fn: Handler, gap = 0): Handler {
  let begin = repeaters.get(fn);
  if (!begin) {
    begin = function (this: unknown, event: TouchEvent) {
      repeat(event, fn, this, begin!.gap);
    } as Repeater;
    repeaters.set(fn, begin);
  }
  begin.gap = gap || begin.gap || DEFAULT_GAP_MS;
  return begin;
}

/** Calls `fn` until the finger goes, the touch is taken away or the object leaves the stage. */
function repeat(event: TouchEvent, fn: Handler, owner: unknown, gap: number): void {
  const { currentTarget: target, touchPointID: id } = event;
  const { stage } = target;
  if (!stage) return;
  let left = FIRST_REPEAT_MS;
  const tick = (elapsed: number): void => {
    left -= elapsed;
    if (left > 0) return;
    left = left + gap > 0 ? left + gap : gap;
    if (guard(fn, owner, [event], 'held button') !== false) stage.touch.hold(id);
  };
  const end = (): void => {
    ticker.remove(tick);
    stage.offCapture(Ev.END, ended);
    stage.offCapture(Ev.CANCEL, ended);
    target.off(Ev.REMOVED, end);
  };
  const ended = (other: TouchEvent): void => {
    if (other.touchPointID === id) end();
  };
  ticker.add(tick);
  stage.onCapture(Ev.END, ended);
  stage.onCapture(Ev.CANCEL, ended);
  target.on(Ev.REMOVED, end);
}
