const MONTH = 30 * 24 * 60 * 60 * 1000;

/**
 * Moves the times in a scene along with the clock, such as the end of a fight. Content works them out when it is
 * loaded, at `loadedAt`, and many minutes later such a fight would be over. Numbers further than a month from now are
 * no times.
 */
export function atPresent<T>(value: T, loadedAt: number, now = Date.now()): T {
  const move = <Inner>(one: Inner): Inner => atPresent(one, loadedAt, now);
  if (typeof value === 'number') return (Math.abs(value - now) < MONTH ? value + now - loadedAt : value) as T;
  if (Array.isArray(value)) return value.map(move) as T;
  if (value?.constructor !== Object) return value;
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, move(one)])) as T;
}
