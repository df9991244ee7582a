/** The first and the last place of a range such as "4,10"; "1" is a single place. */
export function placesIn(range: string): readonly [first: number, last: number] {
  const [first = 0, last = first] = range.split(',').map(Number);
  return [first, last];
}

export function isPlaceIn(range: string, place: number): boolean {
  const [first, last] = placesIn(range);
  return place >= first && place <= last;
}
