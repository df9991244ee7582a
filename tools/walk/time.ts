/** A Saturday noon in the servers' time zone. Every walk starts then, so that the calendar is always the same. */
export const START = Date.UTC(2026, 5, 13, 4);

interface Timer {
  due: number;
  every: number | undefined;
  run(): void;
}

export interface HeldTime {
  pass(ms: number): void;
  /** Sets the time back to the start and removes all timers. */
  begin(): void;
}

/** Replaces the date and the timers of this process. */
export function holdTime(): HeldTime {
  let now = START;
  const timers = new Set<Timer>();
  const start =
    (repeats: boolean) =>
    (fn: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) => {
      const every = repeats ? Math.max(1, ms) : undefined;
      const timer = { due: now + ms, every, run: () => fn(...args), ref: () => timer, unref: () => timer };
      timers.add(timer);
      return timer;
    };
  const clear = (timer: Timer) => void timers.delete(timer);
  Object.assign(globalThis, {
    setTimeout: start(false),
    setInterval: start(true),
    clearTimeout: clear,
    clearInterval: clear,
    Date: new Proxy(Date, {
      construct: (real, args) => Reflect.construct(real, args.length ? args : [now]) as Date,
      get: (real, key) => (key === 'now' ? () => now : Reflect.get(real, key)),
    }),
  });
  return {
    pass(ms) {
      now += ms;
      for (const timer of [...timers].filter(({ due }) => due <= now).sort((a, b) => a.due - b.due)) {
        if (!timers.has(timer)) continue;
        if (timer.every) timer.due = now + timer.every;
        else timers.delete(timer);
        timer.run();
      }
    },
    begin() {
      now = START;
      timers.clear();
    },
  };
}
