/*
 * Checks with robots alone that redrawing a week day by day leaves past rounds untouched and the
 * later ones consistent.
 */
import { expect, test } from 'vitest';
import { drawWeek, FIELD, redrawFrom } from './bracket.ts';

test('a week that is redrawn each day keeps what was played, and each of the last eight meets all others', () => {
  const robots = Array.from({ length: FIELD }, (_, id) => ({ id, strength: 1 + id }));
  let week = drawWeek(robots, []);
  for (const today of [3, 4, 5, 6, 7]) {
    const played = week.rounds.filter(({ day }) => day < today);
    week = redrawFrom(week, today);
    expect(week.rounds.slice(0, played.length)).toEqual(played);
  }
  // Without players there is no qualifying round, so this skips three knockout rounds and the
  // final. Seven rounds of four pairings remain, 28 in all.
  const eight = week.rounds.slice(3, -1).flatMap(({ pairings }) => pairings);
  const meetings = eight.map(({ sides: [a, b] }) => [a.id, b.id].sort().join());
  expect(new Set(meetings).size).toBe((8 * 7) / 2);
  expect(week.rounds.at(-1)!.pairings[0]!.sides).toEqual(expect.arrayContaining(week.ranks.slice(0, 2)));
});
