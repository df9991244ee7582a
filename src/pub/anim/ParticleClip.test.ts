/*
 * Drives one clip through a failed load, a retry, fading out, resuming and disposal, with
 * `resources.load` mocked and time moved by `stepFrame`.
 */
import { newTexture, resources, Stage, stepFrame } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { ParticleClip } from './ParticleClip.ts';

afterEach(() => void vi.restoreAllMocks());

test('a particle effect plays, fades out or goes at once, and starts again', async () => {
  const config = { maxParticles: 10, lifespan: [1000], speed: [100], gravity: [0, 50] };
  const load = vi.spyOn(resources, 'load').mockRejectedValue(new Error('down'));
  const clip = new Stage().addChild(new ParticleClip());
  clip.setPath('fire');
  clip.play();
  // Lets the rejected load settle, so that the failure clears the stored names and the next `play`
  // requests the files again.
  await new Promise((resolve) => setTimeout(resolve));
  load.mockImplementation(
    async (name) => (name.endsWith('json') ? config : newTexture({ width: 8, height: 8 })) as never,
  );
  clip.play();
  await vi.waitFor(() => expect(clip.numChildren).toBe(1));
  const { body } = clip.getChildAt(0)!;
  const air = () => body.children.length;
  const frames = (count: number) => {
    for (let i = 0; i < count; i++) stepFrame(100);
  };
  frames(20);
  expect(air()).toBe(10);
  const oldest = body.children[0]!;
  expect([oldest.x > 80, oldest.y > 20, oldest.alpha < 0.2]).toEqual([true, true, true]);
  clip.stop();
  frames(5);
  expect(air()).toBeLessThan(7);
  // With the 5 frames before, 1100 ms have passed since the stop, longer than the 1000 ms
  // lifespan.
  frames(6);
  expect(air()).toBe(0);
  clip.resume();
  frames(3);
  expect(air()).toBeGreaterThan(0);
  clip.stop(true);
  expect(air()).toBe(0);

  clip.play();
  // No wait is needed: the path is unchanged, so `play` shows the loaded system at once.
  expect(clip.numChildren).toBe(1);
  clip.setPath('smoke');
  clip.play();
  clip.dispose();
  // Files that arrive after `dispose` no longer match the emptied names, so nothing is added.
  await new Promise((resolve) => setTimeout(resolve));
  expect(clip.numChildren).toBe(0);
});
