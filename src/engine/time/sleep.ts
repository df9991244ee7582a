/** If the calendar has gained less than this, the device has only corrected its clock. */
const SHORTEST_SLEEP_MS = 2000;

/**
 * Tells how many milliseconds the device has slept so far. On phones the page's own time stands still meanwhile, and
 * only the calendar goes on: what it has gained since the last call was sleep.
 */
export function watchSleep(calendar = Date.now, running = (): number => performance.now()): () => number {
  let ahead = calendar() - running();
  let slept = 0;
  return () => {
    const now = calendar() - running();
    if (now - ahead > SHORTEST_SLEEP_MS) slept += now - ahead;
    ahead = now;
    return slept;
  };
}
