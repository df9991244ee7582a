import { chromium, type Browser, type Page } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';
import { phone, type Drawing } from '../../tools/browser.ts';

export interface GamePage {
  page: Page;
  /** Uncaught errors and failed requests. The test fails if any are left at its end. */
  problems: string[];
}

/** A browser that has crashed is restarted within seconds. */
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
 * Opens the game on a phone's screen. `path` can set the page's switches: `?closeEnterNew=7`. Tests that don't look at
 * pixels use fewer of them, because they are drawn in software. Requests for files in `missing` fail from the first
 * visit on, until the page unroutes them; later the game may have cached the files.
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

/** Makes something go wrong for an account, for a time or until the next call. */
export async function happen(account: string, what: string, ms = ''): Promise<void> {
  await fetch(`${inject('host')}test/scenario?account=${account}&is=${what}${ms && `&ms=${ms}`}`);
}
