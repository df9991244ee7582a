import { guard, ticker, type Fn } from '#engine';

type Kind = 'loop' | 'once' | 'frame' | 'next';

interface Timer {
  readonly kind: Kind;
  readonly fn: Fn;
  readonly owner: unknown;
  readonly args: unknown[];
  readonly interval: number;
  /** Milliseconds of scaled time until the next call. */
  left: number;
  gone: boolean;
}

/**
 * Timers that run with the frames. A timer is identified by its function and owner. Timers run in the order of their
 * registration, at most once per frame. Calls that were missed, for example in the background, aren't made up for.
 */
export class LoopMgr {
  /** The number of frames so far. */
  curFrame = 0;
  /** Speed of time for all timers: 2 is twice as fast. */
  scale = 1;
  private timers: Timer[] = [];

  constructor() {
    ticker.add(this.tick, this);
  }

  /**
   * Calls `fn` every `interval` ms. A second call for the same function and owner starts the timer again. With
   * `callNow` it also runs at once.
   */
  loop(fn: Fn, owner: unknown, interval: number, callNow = false, _flag?: boolean, ...args: unknown[]): void {
    this.cancel(fn, owner, 'loop');
    this.add('loop', fn, owner, interval, args);
    if (callNow) guard(fn, owner, args, 'timer');
  }

  /**
   * Calls `fn` once after `delay` ms. A pending call of the same function and owner is replaced, unless `single` is
   * false: then both run, each with its own arguments.
   */
  once(fn: Fn, owner: unknown, delay: number, single = true, ...args: unknown[]): void {
    if (single) this.cancel(fn, owner, 'once');
    this.add('once', fn, owner, delay, args);
  }

  /** Calls `fn` every frame. */
  frameLoop(fn: Fn, owner: unknown, ..._rest: unknown[]): void {
    this.cancel(fn, owner, 'frame');
    this.add('frame', fn, owner, 0, []);
  }

  /** Calls `fn` once in the next frame. */
  doNextFrame(fn: Fn, owner: unknown, ...args: unknown[]): void {
    this.cancel(fn, owner, 'next');
    this.add('next', fn, owner, 0, args);
  }

  clear(fn: Fn, owner: unknown): void {
    this.drop((timer) => timer.fn === fn && timer.owner === owner);
  }

  clearAll(owner: unknown): void {
    this.drop((timer) => timer.owner === owner);
  }

  has(fn: Fn, owner: unknown): boolean {
    return this.timers.some((timer) => timer.fn === fn && timer.owner === owner);
  }

  /** The number of timers, for leak checks. */
  get count(): number {
    return this.timers.length;
  }

  private add(kind: Kind, fn: Fn, owner: unknown, interval: number, args: unknown[]): void {
    const left = interval && interval + ticker.stalled * this.scale;
    this.timers.push({ kind, fn, owner, args, interval, left, gone: false });
  }

  private cancel(fn: Fn, owner: unknown, kind: Kind): void {
    this.drop((timer) => timer.kind === kind && timer.fn === fn && timer.owner === owner);
  }

  /** The list is replaced, not changed, because a tick may be going through it. */
  private drop(match: (timer: Timer) => boolean): void {
    const rest = this.timers.filter((timer) => !(timer.gone = match(timer)));
    if (rest.length < this.timers.length) this.timers = rest;
  }

  private tick(elapsed: number): void {
    this.curFrame++;
    const passed = elapsed * this.scale;
    const { timers } = this;
    for (let i = 0, n = timers.length; i < n; i++) {
      const timer = timers[i]!;
      if (timer.gone || (timer.left -= passed) > 0) continue;
      if (timer.kind === 'loop') {
        const next = timer.left + timer.interval;
        timer.left = next > 0 ? next : timer.interval;
      } else if (timer.kind !== 'frame') {
        this.drop((other) => other === timer);
      }
      guard(timer.fn, timer.owner, timer.args, 'timer');
    }
  }
}

export const loopMgr = new LoopMgr();

/**
 * Resolves after a number of milliseconds; 0 means the next frame. It has no owner, so nothing cancels it: the code
 * after the `await` always runs.
 */
export const wait = (ms: number): Promise<void> => new Promise((done) => loopMgr.once(done, done, ms));

/** Timers of battles and scene units, which run at the speed of the battle. */
export const fightLoopMgr = new LoopMgr();
