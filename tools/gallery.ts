/*
 * Opens each view and layout of the program in a headless-style stand page, photographs it and
 * arranges the pictures into one sheet per feature. The first page also finds out which classes
 * are views, so the list of screens is complete before the work starts. Several pages then take
 * screens from one shared queue and put their shots into one map. The sheets are drawn only after
 * all pages are done, since they read that map.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { startHost } from '#host/main';
import { launchOptions } from './browser.ts';
import { openStand, type Stand } from './stand.ts';
import * as controlPages from '#host/stand/pages/index';
import type { Content } from '#host/Content';
import { gather } from './build/content.ts';
import { build } from './build/index.ts';
import { featureOf } from './build/uses.ts';
import { root } from './gen/files.ts';
import { generate } from './gen/index.ts';

interface Shot {
  name: string;
  image: Buffer;
}

const pages = 4;
const sheetWidth = 1600;
/**
 * Pictures on a sheet are shrunk to fit this box; the full-size files aren't affected.
 */
const largest = { width: 300, height: 500 };
const captionWidth = 110;
const caption = 20;
const gap = 12;

interface Screen {
  name: string;
  feature: string;
  /** What to open the view with; a layout has none. */
  params?: readonly unknown[];
}

async function shoot(page: Page, { name, params }: Screen): Promise<Shot> {
  // The function runs inside the page and can't see variables of this process, so name and
  // parameters are passed as an argument.
  const clip = await page.evaluate(
    ([screen, given]) => {
      const { stand } = window as unknown as { stand: Stand };
      return given ? stand.showView(screen, given) : stand.showLayout(screen);
    },
    [name, params] as const,
  );
  const image = await page.screenshot({ clip: { x: 0, y: 0, ...clip } });
  // An empty list is truthy, so a view without parameters is closed too. Otherwise it would still
  // be open when this page shows its next screen.
  if (params) {
    await page.evaluate((view) => (window as unknown as { stand: Stand }).stand.closeView(view), name);
  }
  return { name, image };
}

/** Every view of the main package and every layout, by feature. */
async function findScreens(page: Page): Promise<Screen[]> {
  const { skins, classes } = generate();
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  const openings = gather(content, 'openings');
  const names = [...classes.keys()];
  const views = await page.evaluate(
    (all) => (window as unknown as { stand: Stand }).stand.viewsOf(all),
    names,
  );
  const featureOfSkin = (place: string): string =>
    place.includes('/skin/qufu/') ? 'qufu' : featureOf(place);
  // The empty list matters: without it, `shoot` would take a view that has no opening for a
  // layout.
  return [
    ...views.map((name) => ({ name, feature: featureOf(classes.get(name)!), params: openings[name] ?? [] })),
    ...[...skins].map(([name, place]) => ({ name, feature: featureOfSkin(place) })),
    ...Object.keys(controlPages).map((name) => ({ name, feature: 'controls' })),
  ];
}

/** One picture with all screens of a feature, each under its name, in lines like words. */
async function contactSheet(shots: Shot[]): Promise<Buffer> {
  const places = [];
  let [x, y, line] = [gap, gap, 0];
  for (const { name, image } of shots) {
    const picture = await loadImage(image);
    // A picture of 640 × 1000 gets the scale min(1, 0.469, 0.5) = 0.469 and becomes 300 × 469.
    // Small pictures are never enlarged.
    const scale = Math.min(1, largest.width / picture.width, largest.height / picture.height);
    const [width, height] = [picture.width * scale, picture.height * scale];
    const room = Math.max(width, captionWidth) + gap;
    // `x` already includes the left gap. With pictures 300 wide, each takes 312, so the fifth ends
    // at 1572 and the sixth starts a new line.
    if (x + room > sheetWidth) [x, y, line] = [gap, y + line + gap, 0];
    places.push({ name, picture, x, y, width, height });
    x += room;
    line = Math.max(line, height + caption);
  }
  // The height is known only now: the top of the last line, its tallest picture with caption, and
  // a gap.
  const canvas = createCanvas(sheetWidth, y + line + gap);
  const context = canvas.getContext('2d');
  context.fillStyle = '#3a3550';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.font = '13px sans-serif';
  context.fillStyle = '#fef3d3';
  for (const place of places) {
    context.fillText(place.name, place.x, place.y + 14, Math.max(place.width, captionWidth));
    context.drawImage(place.picture, place.x, place.y + caption, place.width, place.height);
  }
  return canvas.encode('png');
}

/**
 * Writes pictures of the screens to dist/gallery: a contact sheet a feature, and in full size each screen that is
 * asked for. `npm run gallery -- bag BagSkin` takes only the feature bag and the one layout.
 */
export async function makeGallery(wanted: string[]): Promise<void> {
  const folder = join(root, 'dist/gallery');
  const host = await startHost(await build(), 0);
  const browser = await chromium.launch(launchOptions('webgl'));
  try {
    const first = await openStand(browser, host.address);
    const all = await findScreens(first);
    const screens = wanted.length
      ? all.filter(({ name, feature }) => wanted.includes(name) || wanted.includes(feature))
      : all;
    // Only a full run clears the folder. A run with names keeps the sheets of other features.
    if (!wanted.length) rmSync(folder, { recursive: true, force: true });
    mkdirSync(folder, { recursive: true });

    const shots = new Map<Screen, Shot>();
    const queue = [...screens];
    const work = async (page: Page): Promise<void> => {
      // `shift` runs without a pause between reading and removing, so no two pages get the same
      // screen.
      for (let screen = queue.shift(); screen; screen = queue.shift())
        shots.set(screen, await shoot(page, screen));
    };
    // The first page is open already, hence one less. For two screens, one more page is opened;
    // for none, the negative length gives an empty array.
    const more = Array.from({ length: Math.min(pages, screens.length) - 1 }, async () => {
      await work(await openStand(browser, host.address));
    });
    await Promise.all([work(first), ...more]);

    for (const feature of new Set(screens.map((screen) => screen.feature))) {
      // Goes through `screens`, because the order in `shots` depends on which page finished first.
      const own = screens.filter((screen) => screen.feature === feature).map((screen) => shots.get(screen)!);
      const file = join(folder, `${feature}.png`);
      writeFileSync(file, await contactSheet(own));
      console.log(file);
    }
    for (const { name, image } of shots.values()) {
      if (wanted.includes(name)) writeFileSync(join(folder, `${name}.png`), image);
    }
  } finally {
    await browser.close();
    await host.close();
  }
}
