/*
 * Checks on small maps that a way doesn't squeeze through a diagonal gap, and that random places
 * favour what the screen shows.
 */
import { expect, test } from 'vitest';
import { Ground } from './Ground.ts';

test('nobody slips between two corners', () => {
  const ground = new Ground({ walk: ['..#..', '.#...', '#....'], height: 192 });
  expect(ground.way({ x: 32, y: 96 }, { x: 96, y: 160 })).toEqual([]);
  expect(ground.way({ x: 160, y: 96 }, { x: 96, y: 160 })).toEqual([{ x: 96, y: 160 }]);
});

test('whoever comes in at the lower edge of a map stands above the bars of the screen, if there is room', () => {
  const lowestOf = (height: number): number => {
    const ground = new Ground({ height });
    return Math.max(...Array.from({ length: 50 }, () => ground.placeNear({ x: 500, y: 800 }, [90, 260])!.y));
  };
  // At height 1100 the bars hide everything beyond y = 1100 - 400 = 700.
  expect(lowestOf(1100)).toBeLessThanOrEqual(700);
  expect(lowestOf(800)).toBeGreaterThan(500);
});
