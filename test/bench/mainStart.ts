import type { Browser, Page } from 'playwright-core';
import { bundleInSteps } from '../../tools/build/bundle.ts';
import type { Files } from '../../tools/build/files.ts';
import { phone } from '../../tools/browser.ts';
import { read, writeChanged } from '../../tools/gen/files.ts';
import { standReady } from '../../tools/stand.ts';
import { median } from './compare.ts';
import type { Row } from './index.ts';

const ROUNDS = 7;
const MAIN_VIEW_READY = 394;
/** The features with parts of the main screen. Others are only included if these import them. */
const FEATURES = ['main', 'stage', 'quest', 'chat'];

const startMark = 'window.startedAt = performance.now();';
const readyMark = `\n;zev.observer.once(${MAIN_VIEW_READY}, () => (window.readyAt = performance.now()), window);`;

async function bundle(input: string): Promise<string> {
  const files: Files = new Map();
  const name = await bundleInSteps(files, { input, path: 'main.js' });
  return startMark + files.get(name) + readyMark;
}

/** The main package without the features that the main screen doesn't need. */
function withoutFeatures(): string {
  const own = (line: string) => {
    const feature = /\/module\/([^/]+)\//.exec(line)?.[1];
    return !feature || FEATURES.includes(feature);
  };
  writeChanged('dist/mainScreen.ts', read('.gen/main.ts').split('\n').filter(own).join('\n'));
  return './dist/mainScreen.ts';
}

/**
 * Milliseconds from the first line of the script until the main screen is ready. The browser compiles the script before
 * that line, in the background, while the player is still on the login screen.
 */
async function start(page: Page, root: string): Promise<number> {
  await page.goto(`${root}?stand=1&profile=late`);
  await standReady(page);
  return page.evaluate<number>('readyAt - startedAt');
}

/** Measures how much the other features slow down the start. */
export async function mainStart(browser: Browser, root: string): Promise<Row> {
  const codes = [await bundle('./.gen/main.ts'), await bundle(withoutFeatures())];
  const times: [number[], number[]] = [[], []];
  const page = await browser.newPage({ viewport: phone, deviceScaleFactor: 0.5 });
  let body = '';
  await page.route(/\/main\/main_\w+\.js/, (route) =>
    route.fulfill({ contentType: 'text/javascript', body }),
  );
  for (let round = 0; round <= ROUNDS; round++) {
    for (const [i, code] of codes.entries()) {
      body = code;
      const time = await start(page, root);
      // The first run fills the caches.
      if (round) times[i]!.push(time);
    }
  }
  await page.close();
  const [ours, other] = [median(times[0]), median(times[1])];
  return {
    title: "from the main package's first line to its screen, against the same without the other features",
    most: 1.7,
    ratio: ours / other,
    ours,
    other,
  };
}
