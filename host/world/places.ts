/** The first and the last place of a range such as "4,10" or "[4,10]"; "1" is a single place. */
export function placesIn(range: string): readonly [first: number, last: number] {
  const [first = 0, last = first] = (range.match(/\d+/g) ?? []).map(Number);
  return [first, last];
}

interface Prize {
  /** The range of places that get this prize. Rows without it aren't prizes of a ranking. */
  readonly score?: string;
  /** The lowest value in the ranking with which a player can get this prize. */
  readonly limit?: unknown;
}
/**
 * Gives each ranked player the best place whose limit he has reached, with its prize. `holders` begins with the best.
 */
export function* winnersOf<Row extends Prize, Holder extends { readonly value: number }>(
  prizes: readonly Row[],
  holders: readonly Holder[],
): Generator<{ readonly prize: Row; readonly place: number; readonly holder: Holder }> {
  const left = [...holders];
  for (const prize of prizes) {
    if (!prize.score) continue;
    const [first, last] = placesIn(prize.score);
    for (let place = first; place <= last && left[0] && left[0].value >= (Number(prize.limit) || 0); place++)
      yield { prize, place, holder: left.shift()! };
  }
}

export function isPlaceIn(range: string, place: number): boolean {
  const [first, last] = placesIn(range);
  return place >= first && place <= last;
}
