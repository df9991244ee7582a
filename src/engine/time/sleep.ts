/** Less than this is the device setting its clock. */
const LEAST = 2000;

/**
 * Tells how many milliseconds the device has slept so far. On phones the page's own time stands still meanwhile, and only
 * the calendar goes on: what that has gained since the last look was sleep.
 */
export function watchSleep(calendar = Date.now, running = (): number => performance.now()): () => number {
  let ahead = calendar() - running();
  let slept = 0;
  return () => {
    const now = calendar() - running();
    if (now - ahead > LEAST) slept += now - ahead;
    ahead = now;
    return slept;
  };
}
