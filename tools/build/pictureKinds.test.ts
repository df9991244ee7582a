/*
 * Checks when two uses of one picture name count as a conflict.
 */
import { expect, test } from 'vitest';
import { findKindFaults } from './pictureKinds.ts';

// The last value counts reported names, not kinds. A use without size or grid is skipped, so it
// can't clash.
test.each([
  ['two rows', 'any_bg_01_png', { w: 600, h: 120 }, 0],
  ['a row and a place of unknown size', 'any_bg_01_png', {}, 0],
  ['a row and a panel', 'any_bg_01_png', { w: 500, h: 400 }, 1],
  ['an icon in two sizes', 'any_icn_01_png', { w: 500, h: 400 }, 0],
])('%s', (_, name, options, faults) => {
  const uses = [
    { name, feature: 'mail', options: { w: 508, h: 110 } },
    { name, feature: 'shop', options },
  ];
  expect(findKindFaults(uses)).toHaveLength(faults);
});
