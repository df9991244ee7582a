/*
 * Passes marks through a pool to check clearing, the cap and repeated returns.
 */
import { expect, test } from 'vitest';
import { ObjPool } from './ObjPool.ts';

class Mark {
  text = '';
  onRecycle(): void {
    this.text = '';
  }
}

test('objects come back cleared, up to the cap, and never twice', () => {
  const pool = new ObjPool();
  const marks = [1, 2, 3, 4].map(() => pool.pop(Mark));
  marks[0]!.text = 'used';
  for (const mark of marks) pool.push(mark, 3);
  expect(pool.count).toBe(3);

  const first = pool.pop(Mark);
  expect(first.text).toBe('');
  pool.push(first);
  pool.push(first);
  // Three idle marks and a new one; a mark stored twice would make the set smaller.
  expect(new Set([1, 2, 3, 4].map(() => pool.pop(Mark))).size).toBe(4);
  expect(pool.pop(Mark, 'other')).toBeInstanceOf(Mark);
});
