import { expect, test } from 'vitest';
import { Label } from './Label.ts';

test('a label is as large as its text and wraps at a set width', () => {
  const label = new Label('你好 abc');
  expect([label.width, label.height]).toEqual([80, 20]);
  label.width = 25;
  expect([label.numLines, label.height]).toEqual([4, 80]);
});
