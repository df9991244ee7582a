/*
 * Checks that equal items add up across notations and times, while furniture and other stars stay
 * apart.
 */
import { expect, test } from 'vitest';
import { costs } from './costs.ts';
import { sumRewards } from './sumRewards.ts';

/**
 * Frozen, so a write to the row while adding would throw.
 */
const row = [Object.freeze({ key: 7, value: 2 })];

test.each([
  ['items in every notation', [row, '8:1,7:3', null, row, 8], 1, '7:7,8:2'],
  ['several times', [row], 10, '7:20'],
  ['other stars apart', ['9:1:3', '9:1:4', '9:2:3'], 1, '9:3:3,9:1:4'],
  ['furniture by the piece', ['FURNITURE:500', 'FURNITURE:501'], 1, 'FURNITURE:500,FURNITURE:501'],
])('sums %s', (_, sources, times, sum) => {
  expect(sumRewards(sources, times)).toEqual(costs(sum));
});
