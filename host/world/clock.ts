export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
/** The servers' time zone, in hours east of UTC. */
export const ZONE = 8;
/** The day that the servers have reached when the host starts. */
const FIRST_DAY = 12;
/** The day on which the servers are merged with others. The festival of merged servers begins. */
export const MERGE_DAY = 26;
/** The first `weekday`. */
export const MONDAY = 1;
/** The time after midnight at which dungeons are renewed and rankings of the day before are paid. */
export const MORNING = 5 * HOUR;

/** Takes a job off the schedule. */
export type Cancel = () => void;

interface Job {
  due: number;
  run(): void;
  /** For repeated jobs: the next time after `goal`. */
  again?(goal: number): number;
}

const midnightOf = (time: number): number => time - ((time + ZONE * HOUR) % DAY);

/**
 * The host's time, calendar and schedule. Times are milliseconds. It runs with the machine's clock until it is held.
 */
export class Clock {
  /** The midnight with which the servers' first day began. */
  openTime = midnightOf(Date.now()) - (FIRST_DAY - 1) * DAY;
  private ahead = 0;
  /** The time while the clock is held or a job runs; undefined while the clock runs. */
  private standsAt: number | undefined;
  private readonly jobs = new Set<Job>();
  private timer: NodeJS.Timeout | undefined;

  get now(): number {
    return this.standsAt ?? Date.now() + this.ahead;
  }

  // ---- calendar ----

  /** The midnight at the beginning of today, or of the day that is `days` days from today. */
  midnight(days = 0): number {
    return midnightOf(this.now) + days * DAY;
  }
  /** The midnight with which this week began, or the week that is `weeks` weeks from now. */
  monday(weeks = 0): number {
    return this.midnight(MONDAY - this.weekday + 7 * weeks);
  }
  /** Today's number if the day of `time` is day 1. */
  daySince(time: number): number {
    return (this.midnight() - midnightOf(time)) / DAY + 1;
  }
  /** The number of a day that begins this long after midnight. It only serves to compare two days. */
  dayFrom(start: number): number {
    return Math.floor((this.now + ZONE * HOUR - start) / DAY);
  }
  /** The servers' day. Setting it moves their opening, not the time. */
  get day(): number {
    return this.daySince(this.openTime);
  }
  set day(day: number) {
    this.openTime = this.midnight(1 - day);
  }
  /** How often the servers were merged with others. */
  get merges(): number {
    return Number(this.day >= MERGE_DAY);
  }
  /** 1 for Monday to 7 for Sunday. */
  get weekday(): number {
    return new Date(this.now + ZONE * HOUR).getUTCDay() || 7;
  }

  // ---- schedule ----

  at(time: number, run: () => void): Cancel {
    return this.add({ due: time, run });
  }
  after(ms: number, run: () => void): Cancel {
    return this.at(this.now + ms, run);
  }
  /** Repeats a job. If the time jumps over several repetitions, the job runs only once. */
  every(ms: number, run: () => void): Cancel {
    const job: Job = {
      due: this.now + ms,
      run,
      again: (goal) => (job.due + ms > goal ? job.due : goal) + ms,
    };
    return this.add(job);
  }
  /** Runs a job each day at this time after midnight, also for each day that a jump of the time skips. */
  daily(time: number, run: () => void): Cancel {
    const today = this.midnight() + time;
    const job: Job = { due: today > this.now ? today : today + DAY, run, again: () => job.due + DAY };
    return this.add(job);
  }

  /**
   * Runs the jobs that are overdue. The system timer is late if the machine was busy or has slept, and a player who does
   * something or leaves before midnight's jobs have run would begin a new day while the old one isn't settled.
   */
  catchUp(): void {
    try {
      this.step(0);
    } catch (error) {
      console.error('A job of the clock failed:', error);
    }
  }

  // ---- for tests ----

  /** Lets time pass at once; what is due on the way runs in its order, each at its own time. */
  step(ms: number): void {
    const held = this.standsAt !== undefined;
    const goal = this.now + ms;
    if (!held) this.ahead += ms;
    try {
      for (let job = this.next; job && job.due <= goal; job = this.next) {
        this.standsAt = Math.max(job.due, this.standsAt ?? job.due);
        if (job.again) job.due = job.again(goal);
        else this.jobs.delete(job);
        job.run();
      }
    } finally {
      this.standsAt = held ? goal : undefined;
      this.wind();
    }
  }

  /** Begins anew at this time, with nothing on the schedule. From now on only `step` moves it. */
  hold(time: number): void {
    this.jobs.clear();
    this.standsAt = time;
    this.day = FIRST_DAY;
    this.wind();
  }

  private get next(): Job | undefined {
    let first: Job | undefined;
    for (const job of this.jobs) if (!first || job.due < first.due) first = job;
    return first;
  }

  private add(job: Job): Cancel {
    this.jobs.add(job);
    this.wind();
    return () => void this.jobs.delete(job);
  }

  /** Sets the only system timer to the time of the next job. */
  private wind(): void {
    clearTimeout(this.timer);
    const job = this.standsAt === undefined && this.next;
    if (!job) return;
    const wait = Math.min(DAY, Math.max(0, job.due - this.now));
    this.timer = setTimeout(() => this.catchUp(), wait).unref();
  }
}

export const clock = new Clock();
