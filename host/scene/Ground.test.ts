import { expect, test } from 'vitest';
import { Ground } from './Ground.ts';

test('nobody slips between two corners', () => {
  const ground = new Ground({ walk: ['..#..', '.#...', '#....'], safeArea: '' });
  expect(ground.way({ x: 32, y: 96 }, { x: 96, y: 160 })).toEqual([]);
  expect(ground.way({ x: 160, y: 96 }, { x: 96, y: 160 })).toEqual([{ x: 96, y: 160 }]);
});
