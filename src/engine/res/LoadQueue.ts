import { RefusedError } from './download.ts';

/** Loads of this priority or a lower one are made ahead: they only run while nobody waits for anything else. */
export const LAZY = -1000;
/**
 * The priority of large files that can wait, such as music: they come after everything else, once the line has been
 * quiet.
 */
export const LAST = 2 * LAZY;
/** Loads ahead start after this time without other loads: shorter pauses are normal while screens change. */
const QUIET_MS = 2000;
/**
 * How many loads ahead run at once. With only one, a slow line would stand idle while the next request is on its way.
 */
const LAZY_LOADS = 2;

/** The error of a load that nobody needed any more when its turn came. */
export class UnwantedError extends Error {}

const always = (): boolean => true;

interface Job {
  priority: number;
  isWanted(): boolean;
  /** Failed attempts so far. */
  failed: number;
  /** The content has come, or the load was given up. */
  ended: boolean;
  promise: Promise<unknown>;
  run(attempt: number): Promise<unknown>;
  discard(value: unknown): void;
  resolve(value: unknown): void;
  reject(error: unknown): void;
}

export interface Ticket<T = unknown> {
  promise: Promise<T>;
  /** Adds another caller who waits for the same file, maybe with a higher priority. */
  join(priority: number, isWanted?: () => boolean): void;
}

/** Runs a few loads at once, the most urgent first, and each of them again when it fails. */
export class LoadQueue {
  /** Loads at once. */
  maxLoads = 6;
  /** How often a failed load is tried again. */
  retries = 5;
  /** Milliseconds after which an attempt counts as failed. */
  timeout = 60_000;
  /**
   * Milliseconds before the first retry; tripled for each further one. Together the retries outlast twelve seconds
   * without a network.
   */
  pause = 100;
  /** All loads that have neither succeeded nor been given up. */
  private readonly jobs = new Set<Job>();
  private waiting: Job[] = [];
  private readonly running = new Set<Job>();
  /** When the latest load ended. */
  private busyAt = -Infinity;
  private quietTimer?: ReturnType<typeof setTimeout>;

  /**
   * `discard` frees content that comes a second time, from an attempt that took too long. A load that isn't wanted any
   * more when its turn comes fails with an `UnwantedError`.
   */
  add<T>(
    run: (attempt: number) => Promise<T>,
    priority: number,
    discard: (value: T) => void = () => {},
    isWanted = always,
  ): Ticket<T> {
    const job = { priority, isWanted, failed: 0, ended: false, run, discard } as unknown as Job;
    const promise = new Promise<T>((resolve, reject) => {
      job.resolve = resolve as Job['resolve'];
      job.reject = reject;
    });
    job.promise = promise;
    this.jobs.add(job);
    this.waiting.push(job);
    this.next();
    const join = (sooner: number, isWantedToo = always): void => {
      const { isWanted } = job;
      job.priority = Math.max(job.priority, sooner);
      job.isWanted = () => isWantedToo() || isWanted();
      this.next();
    };
    return { promise, join };
  }

  /** Loads that are on their way. */
  get count(): number {
    return this.jobs.size;
  }

  /** Whether anything is still to be loaded, also ahead; files of the priority `LAST` don't count. */
  get isBusy(): boolean {
    return [...this.jobs].some(({ priority }) => priority > LAST);
  }

  /** Resolves when all loads have ended that are more urgent than `below` and were requested before this call. */
  async settled(below = LAZY): Promise<void> {
    const awaited = [...this.jobs].filter(({ priority }) => priority > below);
    await Promise.allSettled(awaited.map(({ promise }) => promise));
  }

  private next(): void {
    while (this.running.size < this.maxLoads && this.waiting.length) {
      let first = 0;
      for (let i = 1; i < this.waiting.length; i++) {
        if (this.waiting[i]!.priority > this.waiting[first]!.priority) first = i;
      }
      if (this.waiting[first]!.priority <= LAZY && !this.canLoadAhead) return;
      if (this.waiting[first]!.priority <= LAST && !this.isQuiet()) return;
      const job = this.waiting.splice(first, 1)[0]!;
      if (job.ended || job.isWanted()) void this.start(job);
      else this.giveUp(job, new UnwantedError('Nobody wants it any more'));
    }
  }
  /** Whether one more load ahead would keep nobody waiting. */
  private get canLoadAhead(): boolean {
    return this.running.size < LAZY_LOADS && [...this.running].every(({ priority }) => priority <= LAZY);
  }
  /** Whether nothing was loaded for a while; if not, a timer checks again. */
  private isQuiet(): boolean {
    if (this.running.size) return false;
    const left = this.busyAt + QUIET_MS - performance.now();
    if (left <= 0) return true;
    clearTimeout(this.quietTimer);
    this.quietTimer = setTimeout(() => this.next(), left);
    return false;
  }
  private giveUp(job: Job, error: unknown): void {
    this.end(job);
    job.reject(error);
  }
  private end(job: Job): void {
    job.ended = true;
    this.jobs.delete(job);
  }

  private async start(job: Job): Promise<void> {
    if (job.ended) return;
    this.running.add(job);
    try {
      await this.attempt(job);
    } catch (error) {
      if (error instanceof RefusedError || job.failed >= this.retries) {
        this.giveUp(job, error);
      } else {
        // The pause before the next attempt. Other loads can use the place in the queue meanwhile.
        setTimeout(
          () => {
            this.waiting.push(job);
            this.next();
          },
          this.pause * 3 ** job.failed++,
        );
      }
    }
    this.running.delete(job);
    this.busyAt = performance.now();
    this.next();
  }

  private attempt(job: Job): Promise<unknown> {
    return new Promise((resolve, reject) => {
      const timer = setTimeout(() => reject(new Error('The load took too long')), this.timeout);
      const end =
        (settle: (value: unknown) => void) =>
        (value: unknown): void => {
          clearTimeout(timer);
          settle(value);
        };
      Promise.resolve(job.failed)
        .then(job.run)
        .then((value) => this.take(job, value))
        .then(end(resolve), end(reject));
    });
  }

  /**
   * Accepts the content of any attempt. On a slow network, an answer often arrives after its timeout, but still before
   * that of the next attempt.
   */
  private take(job: Job, value: unknown): void {
    if (job.ended) job.discard(value);
    else job.resolve(value);
    this.end(job);
  }
}
