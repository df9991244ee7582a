/*
 * Counts running tweens after each step on one shared arrow, so the order matters: lighting it off
 * the stage gives 0, and lighting it twice on the stage still gives 1.
 */
import { Stage, uiTweens } from '#engine';
import { expect, test } from 'vitest';
import { HintArrowView } from './HintArrowView.ts';

test('the arrow nods only while it is lit and on the stage', () => {
  const before = uiTweens.count;
  const stage = new Stage();
  const arrow = new HintArrowView();
  const steps = [
    () => arrow.setStatus(true),
    () => stage.addChild(arrow),
    () => arrow.setStatus(true),
    () => arrow.removeSelf(),
    () => stage.addChild(arrow),
    () => arrow.setStatus(false),
  ];
  const moving = steps.map((step) => (step(), uiTweens.count - before));
  expect(moving).toEqual([0, 1, 1, 0, 1, 0]);
});
