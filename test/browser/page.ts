import { chromium, type Browser, type Page } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { phone, type Drawing } from '../../tools/browser.ts';

export interface GamePage {
  page: Page;
  /** Uncaught errors and failed requests; the test fails when some are left at its end. */
  problems: string[];
}

/** A browser that has just died comes back within seconds. */
async function connect(mode: Drawing, tries = 10): Promise<Browser> {
  try {
    return await chromium.connect(inject('browsers')[mode]);
  } catch (error) {
    if (!tries) throw error;
    await new Promise((done) => setTimeout(done, 500));
    return connect(mode, tries - 1);
  }
}

/**
 * Opens the game on a phone's screen. `path` may set the page's switches: `?closeEnterNew=7`. Whoever looks at no pixels
 * takes fewer of them, as they are drawn in software. What is `missing` can't be had from the first visit on, until the
 * page unroutes it: later, the game may have it in its own store.
 */
export async function openGame(
  path = '',
  mode: Drawing = 'webgl',
  pixelRatio = 2,
  missing = '',
): Promise<GamePage> {
  const browser = await connect(mode);
  const context = await browser.newContext({
    viewport: phone,
    deviceScaleFactor: pixelRatio,
    hasTouch: true,
    isMobile: true,
  });
  const page = await context.newPage();
  const problems: string[] = [];
  page.on('pageerror', (error) => problems.push(error.stack ?? error.message));
  page.on('response', (response) => {
    if (response.status() >= 400) problems.push(`${response.status()} ${response.url()}`);
  });
  onTestFinished(async () => {
    await browser.close();
    expect(problems).toEqual([]);
  });
  if (missing) await page.route(missing, (route) => route.abort());
  await page.goto(inject('host') + path);
  return { page, problems };
}

/** Lets something go wrong for an account, for a time or until the next call. */
export async function happen(account: string, what: string, ms = ''): Promise<void> {
  await fetch(`${inject('host')}test/scenario?account=${account}&is=${what}${ms && `&ms=${ms}`}`);
}
