/*
 * Checks the rounding of damage shares, down to lists with no damage or nobody in them.
 */
import { expect, test } from 'vitest';
import { killShares } from './killLog.ts';

const sum = (shares: number[]) => shares.reduce((total, share) => total + share, 0);

test.each([
  ['everybody has a part in it', [1, 1, 998], [1, 1, 98]],
  ['the last one gets what rounding left', [1, 2], [33, 67]],
  ['nobody has hurt him', [0, 0, 0], [33, 33, 34]],
  ['a single one', [7], [100]],
  ['nobody at all', [], []],
])('shares of the damage: %s', (_, hurts, shares) => {
  expect(killShares(hurts)).toEqual(shares);
});

test('more attackers than percents end with what there is to share', () => {
  // 5000 of 5149 is 97 percent, the 148 in the middle round down to 0, and the last gets the
  // remaining 3. Those two give away 96 and 2, so 98 zeros become 1 and 50 stay 0.
  const shares = killShares(Array.from({ length: 150 }, (_, i) => (i ? 1 : 5000)));
  expect([sum(shares), Math.min(...shares), Math.max(...shares)]).toEqual([100, 0, 1]);
});
