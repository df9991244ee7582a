import { createCanvas, loadImage } from '@napi-rs/canvas';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { startHost } from '../host/main.ts';
import { launchOptions } from './browser.ts';
import { openStand, type Stand } from './stand.ts';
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
const largest = { width: 300, height: 500 };
const captionWidth = 110;
const caption = 20;
const gap = 12;

async function shoot(page: Page, name: string): Promise<Shot> {
  const clip = await page.evaluate(
    (layout) => (window as unknown as { stand: Stand }).stand.show(layout),
    name,
  );
  return { name, image: await page.screenshot({ clip: { x: 0, y: 0, ...clip } }) };
}

/** One picture with all screens of a feature, each under its name, in lines like words. */
async function contactSheet(shots: Shot[]): Promise<Buffer> {
  const places = [];
  let [x, y, line] = [gap, gap, 0];
  for (const { name, image } of shots) {
    const picture = await loadImage(image);
    const scale = Math.min(1, largest.width / picture.width, largest.height / picture.height);
    const [width, height] = [picture.width * scale, picture.height * scale];
    const room = Math.max(width, captionWidth) + gap;
    if (x + room > sheetWidth) [x, y, line] = [gap, y + line + gap, 0];
    places.push({ name, picture, x, y, width, height });
    x += room;
    line = Math.max(line, height + caption);
  }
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
    const features = new Map<string, string[]>();
    for (const [name, place] of generate().skins) {
      const feature = place.includes('/skin/qufu/') ? 'qufu' : featureOf(place);
      if (wanted.length && !wanted.includes(feature) && !wanted.includes(name)) continue;
      features.set(feature, [...(features.get(feature) ?? []), name]);
    }
    const names = [...features.values()].flat();
    if (!wanted.length) rmSync(folder, { recursive: true, force: true });
    mkdirSync(folder, { recursive: true });

    const shots = new Map<string, Shot>();
    const queue = [...names];
    const work = async (): Promise<void> => {
      const page = await openStand(browser, host.address);
      for (let name = queue.shift(); name; name = queue.shift()) shots.set(name, await shoot(page, name));
    };
    await Promise.all(Array.from({ length: Math.min(pages, names.length) }, work));

    for (const [feature, own] of features) {
      const file = join(folder, `${feature}.png`);
      writeFileSync(file, await contactSheet(own.map((name) => shots.get(name)!)));
      console.log(file);
    }
    for (const name of wanted) {
      const shot = shots.get(name);
      if (shot) writeFileSync(join(folder, `${name}.png`), shot.image);
    }
  } finally {
    await browser.close();
    await host.close();
  }
}
