/*
 * Starts the built library by itself in the page, once for each way of drawing. The options ask
 * for WebGL both times, so the run with canvas shows that the library falls back, and that it
 * loads the additional script just then.
 */
import { expect, test } from 'vitest';
import type { Drawing } from '../../tools/browser.ts';
import { openGame } from './page.ts';

/** The exports of the library that this test uses. */
interface Library {
  Container: new () => object;
  Shape: new () => { fill?: unknown };
  renderMode: string;
  startEngine(options: object): Promise<unknown>;
}

test.each(['webgl', 'canvas'] as Drawing[])('the built library starts and draws with %s', async (mode) => {
  const { page, problems } = await openGame('', mode);
  await page.waitForFunction(() => 'zev' in window && 'startEngine' in (window.zev as object));
  const scripts = await page.evaluate(async () => {
    const { zev } = window as unknown as { zev: Library };
    await zev.startEngine({ renderMode: 'webgl', document: zev.Container });
    return { mode: zev.renderMode, urls: [...document.scripts].map((script) => script.src) };
  });
  // Reads the mode that was really chosen, not the one in the options.
  expect(scripts.mode).toBe(mode);
  // The second renderer is only loaded if it is needed.
  expect(scripts.urls.some((url) => url.includes('/pub/canvas_'))).toBe(mode === 'canvas');
  problems.length = 0;
});
