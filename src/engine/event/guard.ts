/**
 * Every callback that the engine and the shared library make into foreign code goes through `guard`: one
 * faulty listener, timer or load callback is reported and the rest of the frame, packet or event goes on.
 */
export type Reporter = (error: unknown, where: string) => void;

let reporter: Reporter = (error, where) => console.error(where, error);

/** Replaces where faults are reported; returns the earlier reporter, so that a test can put it back. */
export function setReporter(next: Reporter): Reporter {
  const old = reporter;
  reporter = next;
  return old;
}

export function report(error: unknown, where: string): void {
  reporter(error, where);
}

export function guard<A extends unknown[], R>(
  fn: (...args: A) => R,
  owner: unknown,
  args: A,
  where: string,
): R | undefined {
  try {
    return fn.apply(owner, args);
  } catch (error) {
    reporter(error, where);
    return undefined;
  }
}
