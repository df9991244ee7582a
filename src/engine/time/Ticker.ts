import { guard } from '../event/guard.ts';

type Tick = (elapsed: number) => void;

/** After this time without a frame the frames count as standing still. */
const STALLED_AFTER_MS = 500;

/**
 * The one clock of the client. The browser's frames advance it; tests step it by hand. Time runs with the frames,
 * so that everything within one frame sees the same moment.
 */
export class Ticker {
  /** Milliseconds since the start. */
  now = 0;
  /** Frames so far. */
  frame = 0;
  /** How long ago the last frame was; the page knows, a clock that is stepped by hand stands still between frames. */
  sinceFrame = (): number => 0;
  /** The time right now, for what comes between frames: a finger's moves. */
  get moment(): number {
    return this.now + this.sinceFrame();
  }
  /**
   * The milliseconds for which no frame has come, for example in the background, or else 0. Messages still arrive then.
   * The next frame adds this whole time to `now`, so `getTimer` includes it for whatever begins meanwhile.
   */
  get stalled(): number {
    if (this.isStepping) return 0;
    const waited = this.sinceFrame() - this.steppedAt;
    return waited > STALLED_AFTER_MS ? waited : 0;
  }
  /** The milliseconds from the page's last frame to the last step. Tests and tools also step between frames. */
  private steppedAt = 0;
  private readonly ticks: { fn: Tick; owner: unknown; gone: boolean }[] = [];
  private isStepping = false;
  private hasGoneTicks = false;

  /** Calls `fn` each frame with the milliseconds since the last one. */
  add(fn: Tick, owner?: unknown): void {
    if (!this.ticks.some((t) => t.fn === fn && t.owner === owner && !t.gone)) {
      this.ticks.push({ fn, owner, gone: false });
    }
  }

  remove(fn: Tick, owner?: unknown): void {
    const at = this.ticks.findIndex((t) => t.fn === fn && t.owner === owner && !t.gone);
    if (at < 0) return;
    this.ticks[at]!.gone = true;
    if (this.isStepping) this.hasGoneTicks = true;
    else this.ticks.splice(at, 1);
  }

  get count(): number {
    return this.ticks.filter((t) => !t.gone).length;
  }

  /** Advances the clock by one frame. */
  step(elapsed: number): void {
    this.now += elapsed;
    this.frame++;
    this.steppedAt = this.sinceFrame();
    this.isStepping = true;
    // Callbacks that are added meanwhile start with the next frame.
    for (let i = 0, n = this.ticks.length; i < n; i++) {
      const tick = this.ticks[i]!;
      if (!tick.gone) guard(tick.fn, tick.owner, [elapsed], 'frame');
    }
    this.isStepping = false;
    if (!this.hasGoneTicks) return;
    this.hasGoneTicks = false;
    for (let i = this.ticks.length - 1; i >= 0; i--) if (this.ticks[i]!.gone) this.ticks.splice(i, 1);
  }
}

export const ticker = new Ticker();

/** Milliseconds since the start of the client. */
export const getTimer = (): number => ticker.now + ticker.stalled;
