import type { Browser, Page } from 'playwright-core';

/** The functions that host/stand adds to the page. */
export type Stand = typeof import('../host/stand/index.ts');

/** Opens a page that shows single screens instead of the game. */
export async function openStand(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  page.on('pageerror', (error) => console.error(error.message));
  await page.goto(`${address}?stand=1`);
  await standReady(page);
  return page;
}

export async function standReady(page: Page): Promise<void> {
  await page.waitForFunction(
    () => (window as unknown as Record<string, unknown>)['Game_Main_Status'] === 'stand',
    undefined,
    // On a busy machine, starting the whole game takes long.
    { timeout: 120_000, polling: 50 },
  );
}
