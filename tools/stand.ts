import type { Browser, Page } from 'playwright-core';

/** The functions of host/stand, as the page has them. */
export interface Stand {
  show(name: string): Promise<{ width: number; height: number }>;
  openAndClose(name: string): void;
  settled(): Promise<void>;
}

/** Opens a page that shows single screens instead of the game. */
export async function openStand(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  page.on('pageerror', (error) => console.error(error.message));
  await page.goto(`${address}?stand=1`);
  await page.waitForFunction(
    () => (window as unknown as Record<string, unknown>)['Game_Main_Status'] === 'stand',
  );
  return page;
}
