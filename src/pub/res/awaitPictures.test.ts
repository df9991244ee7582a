/*
 * Checks that a view stays undrawn while its sheet loads, and is drawn after success, failure or
 * the longest wait. The sheet is a promise that the first two cases settle and the third leaves
 * open.
 */
import { Group, Img, resources, stepFrame } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { arrived } from '#test/effects';
import { awaitPictures } from './awaitPictures.ts';

afterEach(() => void vi.restoreAllMocks());

test.each([
  ['has come', (load: { done(): void }) => load.done()],
  ['has failed', (load: { failed(): void }) => load.failed()],
  ['takes too long', () => Array.from({ length: 40 }, () => stepFrame(50))],
])('a view is drawn once its sheet %s', async (_, end) => {
  const load = { done: () => {}, failed: () => {} };
  const sheet = new Promise<void>((done, failed) => Object.assign(load, { done, failed }));
  vi.spyOn(resources, 'hasRes').mockReturnValue(true);
  vi.spyOn(resources, 'load').mockReturnValue(sheet);
  const view = new Group();
  view.addChild(new Group()).addChild(new Img('ground_png'));
  awaitPictures(view);
  await arrived();
  expect(view.node.renderable).toBe(false);
  // In the third case 40 frames of 50 ms make 2000 ms, more than the wait of 1500 ms.
  end(load);
  await arrived();
  expect(view.node.renderable).toBe(true);
});
