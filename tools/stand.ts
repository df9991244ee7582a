import type { Browser, Page } from 'playwright-core';

/** The functions of host/stand, as the page has them. */
export interface Stand {
  viewsOf(classes: string[]): string[];
  showView(name: string, params: readonly unknown[]): Promise<Size>;
  closeView(name: string): void;
  showLayout(name: string): Promise<Size>;
  openAndClose(layout: string): void;
  settled(): Promise<void>;
}

interface Size {
  width: number;
  height: number;
}

/** Opens a page that shows single screens instead of the game. */
export async function openStand(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 640, height: 1136 } });
  page.on('pageerror', (error) => console.error(error.message));
  await page.goto(`${address}?stand=1`);
  await page.waitForFunction(
    () => (window as unknown as Record<string, unknown>)['Game_Main_Status'] === 'stand',
    undefined,
    // A busy machine takes its time to start the whole game.
    { timeout: 120_000 },
  );
  return page;
}
