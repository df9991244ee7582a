/*
 * Pins down the order of keys in `HashMap` after deletions, its treatment of empty values and its
 * backward walk.
 */
import { expect, test } from 'vitest';
import { HashMap } from './HashMap.ts';

/**
 * The values are the positions 0 to 3, so "a" holds 0.
 */
const filled = (): HashMap<string, number> => {
  const map = new HashMap<string, number>();
  for (const [i, key] of [...'abcd'].entries()) map.set(key, i);
  return map;
};

test('keys that are taken out leave the others in order, or the last one in their place', () => {
  const [fast, ordered] = [filled(), filled()];
  // The last key "d" moves into the place of "b".
  fast.del('b');
  ordered.del('b', false);
  expect([fast.keys, ordered.keys]).toEqual([
    ['a', 'd', 'c'],
    ['a', 'c', 'd'],
  ]);
  // The last key itself has no gap to fill and is just dropped.
  fast.del('c');
  expect(fast.keys).toEqual(['a', 'd']);
});

test('a key that holds 0 counts as empty, yet can be read and taken out', () => {
  const map = filled();
  expect([map.has('a'), map.get('a')]).toEqual([false, 0]);
  map.del('a');
  expect(map.length).toBe(3);
  map.set('a', 5);
  expect(map.keys.filter((key) => key === 'a')).toHaveLength(1);
});

test('a walk goes from the last key to the first, may take keys out, and stops when told', () => {
  const map = filled();
  const seen: unknown[] = [];
  map.foEach(
    (key, value, extra) => {
      seen.push([key, value, extra]);
      // Deleting is possible because the walk runs over a copy of the keys.
      map.del(key);
      return key === 'b';
    },
    null,
    'x',
  );
  expect(seen).toEqual([
    ['d', 3, 'x'],
    ['c', 2, 'x'],
    ['b', 1, 'x'],
  ]);
  // "b" was deleted before its call ended the walk, so only "a" was never reached.
  expect(map.keys).toEqual(['a']);
});
