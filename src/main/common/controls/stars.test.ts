/*
 * Takes one row of stars through several settings, so each check also shows that nothing is left
 * from the one before.
 */
import { Stage } from '#engine';
import { expect, test } from 'vitest';
import { StarListView } from './StarListView.ts';

test('a row of stars is as wide as its stars and keeps none from before', () => {
  const row = new Stage().addChild(new StarListView());
  row.setTotalNum(7);
  row.setTotalNum(5);
  // Five stars of 42 and four gaps of 8 make 242.
  expect([row.width, row.group_stars.numChildren]).toEqual([242, 5]);
  row.gap = 0;
  expect(row.width).toBe(210);
  const states = (): string[] =>
    row.group_stars.children.map(
      (star) => `${(star as never as { currentState: string }).currentState} ${star.alpha}`,
    );
  row.showStar(3, true, 0.5);
  expect(states()).toEqual(['light 1', 'light 1', 'light 1', 'light 0.5', 'light 0.5']);
  // The alpha of 0.5 must go back to 1 here.
  row.showStar(3);
  expect(states()).toEqual(['light 1', 'light 1', 'light 1', 'dark 1', 'dark 1']);
  row.setTotalNum(0);
  expect(row.width).toBe(0);
});
