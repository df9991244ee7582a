import { type Dispatcher, fightTweens, type Stage, ticker, uiTweens } from '../src/engine/index.ts';

/** Counts something that a screen may leave behind. */
type Count = Dispatcher | (() => number);

/**
 * Counts what screens use. The returned function gives the numbers that have grown since: an empty record if a screen
 * has released everything.
 *
 * const left = watchLeaks(stage, { timers: () => loopMgr.count, bus: observer });
 * open(); close();
 * expect(left()).toEqual({});
 */
export function watchLeaks(stage: Stage, more: Record<string, Count> = {}): () => Record<string, number> {
  const counts: Record<string, Count> = {
    'stage listeners': stage,
    'objects on the stage': () => stage.numChildren,
    'frame handlers': () => ticker.count,
    tweens: () => uiTweens.count + fightTweens.count,
    ...more,
  };
  const read = (): number[] =>
    Object.values(counts).map((c) => (typeof c === 'function' ? c() : c.listenerCount));
  // Ended tweens keep the ticker running until the next frame.
  ticker.step(0);
  const before = read();
  return () => {
    ticker.step(0);
    const now = read();
    const names = Object.keys(counts);
    return Object.fromEntries(
      names.map((name, i) => [name, now[i]! - before[i]!] as const).filter(([, n]) => n > 0),
    );
  };
}
