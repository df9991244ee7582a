import { loopMgr } from '#pub';

interface Entry {
  item: unknown;
  release: () => unknown;
}

const PACE = 1000;
const MOST_WAITING = 50;

/** Releases what is put in one at a time, at a fixed pace, so that a burst becomes a steady sequence. */
export class TimerQueue {
  private entries: Entry[] = [];

  constructor(private _delay = PACE) {}

  setDelay(delay = PACE): void {
    this._delay = delay;
    if (loopMgr.has(this.tick, this)) loopMgr.loop(this.tick, this, delay);
  }

  /** The number of entries that wait. */
  get queueNum(): number {
    return this.entries.length;
  }

  /** Appends an entry. An idle queue releases it at once. */
  add<T>(item: T, callback: (item: T) => unknown): void {
    this.entries.push({ item, release: () => callback(item) });
    if (!this.run()) return;
    if (this.entries.length === 1) this.release();
  }

  /** Appends an entry, or puts it in front with any position but -1. It always waits for the next tick. */
  addAt<T>(item: T, callback: (item: T) => unknown, position = -1): void {
    const entry = { item, release: () => callback(item) };
    if (position === -1) this.entries.push(entry);
    else this.entries.unshift(entry);
    this.run();
  }

  clear(): void {
    this.entries = [];
  }

  /** Drops the newest entries beyond the limit, and calls `destroy` of the items that have it. */
  clearAtLen(limit = MOST_WAITING): void {
    for (const { item } of this.entries.splice(limit).reverse()) {
      (item as { destroy?: () => void } | null)?.destroy?.();
    }
  }

  /** Starts the timer; false when it runs already. */
  private run(): boolean {
    if (loopMgr.has(this.tick, this)) return false;
    loopMgr.loop(this.tick, this, this._delay);
    return true;
  }
  private tick(): void {
    if (this.entries.length) this.release();
    else loopMgr.clear(this.tick, this);
  }
  private release(): void {
    const entry = this.entries.shift()!;
    entry.release();
    this.clearAtLen();
  }
}
