/*
 * Finds the scripts that the start page preloads, fetches them and holds their sizes against
 * limits: packed for the sum of the game's own, unpacked for each single file.
 */
import { gzipSync } from 'node:zlib';
import { expect, inject, test } from 'vitest';

const KB = 1024;

test('the first load stays small', async () => {
  const root = inject('host');
  const page = await (await fetch(root)).text();
  const scripts = [...page.matchAll(/<link rel="preload" as="script" crossorigin href="([^"?]+)/g)].map(
    (m) => m[1]!,
  );
  const sizes = await Promise.all(
    scripts.map(async (path) => {
      const content = new Uint8Array(await (await fetch(root + path)).arrayBuffer());
      return { path, whole: content.length, packed: gzipSync(content).length };
    }),
  );
  const own = sizes.filter(({ path }) => /^(pub|qufu)\//.test(path));
  // Exactly three must be found; with none, the sum would be 0 and stay below the limit.
  expect(own).toHaveLength(3);
  // The shared library with its npm packages, and the login package.
  expect(own.reduce((sum, { packed }) => sum + packed, 0)).toBeLessThan(300 * KB);
  for (const { path, whole } of sizes) expect(whole, path).toBeLessThan(512 * KB);
});
