import type { Browser } from 'playwright-core';
import { writeFileSync } from 'node:fs';
import { pictures as ofLimitedPlays } from '#host/content/limitPlay';
import { isPicture } from '../../tools/build/pictures.ts';
import { phone } from '../../tools/browser.ts';
import { read } from '../../tools/gen/files.ts';
import { standReady } from '../../tools/stand.ts';

const LIST = 'tools/build/firstPictures.json';
/** Seconds until the fight has begun, the first tips have appeared, and the first player of a ranking was greeted. */
const SECONDS = 45;
const PROFILES = { late: 'late', stocked: 'fresh', new: 'new' };

/**
 * Adds the pictures that the main screen shows in its first moments, for players of all profiles, to the list of first
 * pictures. The build puts them on separate sheets, which are loaded first. No run sees all of them, because some only
 * appear when other players write or win something. The build ignores listed pictures that the game no longer has.
 */
export async function firstPictures(browser: Browser, root: string): Promise<void> {
  // Every few hours another limited play is next and shows its banner, so all banners count.
  const banners = Object.keys(ofLimitedPlays ?? {}).filter((name) => name.startsWith('banner_'));
  const shown = new Set([...(JSON.parse(read(LIST)) as string[]), ...banners]);
  for (const [profile, account] of Object.entries(PROFILES)) {
    const page = await browser.newPage({ viewport: phone, deviceScaleFactor: 0.5 });
    await page.goto(`${root}?stand=1&profile=${profile}&account=${account}`);
    await standReady(page);
    for (let second = 0; second < SECONDS; second++) {
      await page.waitForTimeout(1000);
      // The clouds are loaded ahead for the first change of the map.
      const names = await page.evaluate<string[]>('[zev.CLOUD, ...zev.ImageCache.ins._caches.keys()]');
      for (const name of names) if (isPicture(name)) shown.add(name);
    }
    await page.close();
  }
  writeFileSync(LIST, `${JSON.stringify([...shown].sort(), null, 2)}\n`);
}
