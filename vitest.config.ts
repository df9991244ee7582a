import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { likeThePage } from './tools/gen/likeThePage.ts';

// Files share a thread, which is much faster than a fresh one for each; test/alone.ts keeps them apart.
const shared = {
  pool: 'threads',
  isolate: false,
  globalSetup: ['test/generate.ts'],
  setupFiles: ['test/setup.ts', 'test/alone.ts'],
  env: { SAMPLE_MARKUP: '1' },
  // These only end what hangs: on a busy machine, a test that skips days or draws takes ten times as long.
  testTimeout: 120_000,
  hookTimeout: 120_000,
  // As one file the renderer loads three times as fast as its seven hundred.
  alias: { 'pixi.js': fileURLToPath(new URL('node_modules/pixi.js/dist/pixi.mjs', import.meta.url)) },
} as const;

const FEATURES = 'src/main/module/**/*.test.ts';
/** A client that has logged in can't be stopped but with its thread, so each of these files has one to itself. */
const WHOLE_CLIENT = 'test/client/**/*.test.ts';

export default defineConfig({
  test: {
    // Sources that did not change are not transformed again: the second run takes two thirds of the first.
    experimental: { fsModuleCache: true },
    // What the client logs is of use where a test has failed.
    silent: 'passed-only',
    projects: [
      {
        plugins: [likeThePage()],
        test: {
          ...shared,
          name: 'unit',
          include: ['{src,host,art,tools,test}/**/*.test.ts'],
          exclude: ['test/browser/**', WHOLE_CLIENT, FEATURES],
        },
      },
      {
        plugins: [likeThePage()],
        test: {
          ...shared,
          // These take longest. Projects begin in the order of their names, so all others run beside them.
          name: 'client',
          include: [WHOLE_CLIENT],
          isolate: true,
          // It logs in while the checks, the walks and all other tests begin, too.
          hookTimeout: 300_000,
        },
      },
      {
        // They play in a whole client, whose state no other test wants.
        plugins: [likeThePage()],
        test: {
          ...shared,
          name: 'feature',
          include: [FEATURES],
        },
      },
      {
        plugins: [likeThePage()],
        test: {
          ...shared,
          name: 'browser',
          globalSetup: ['test/generate.ts', 'test/browser/setup.ts'],
          include: ['test/browser/**/*.test.ts'],
          // The files share one host and one Chromium. Beside the first hour, which mostly waits, the others take turns.
          maxWorkers: 2,
          isolate: true,
          // After the unit tests, which take all cores.
          sequence: { groupOrder: 1 },
          // A launch in some hundred loses its page; a real fault fails twice.
          retry: 1,
        },
      },
    ],
  },
});
