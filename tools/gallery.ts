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
const cell = { width: 260, height: 430, gap: 12, caption: 22 };

async function shoot(page: Page, name: string): Promise<Shot> {
  const clip = await page.evaluate(
    (layout) => (window as unknown as { stand: Stand }).stand.show(layout),
    name,
  );
  return { name, image: await page.screenshot({ clip: { x: 0, y: 0, ...clip } }) };
}

/** One picture with all screens of a feature, each under its name. */
async function contactSheet(shots: Shot[]): Promise<Buffer> {
  const columns = Math.max(1, Math.min(shots.length, Math.floor(sheetWidth / (cell.width + cell.gap))));
  const images = await Promise.all(shots.map(({ image }) => loadImage(image)));
  const sizes = images.map(({ width, height }) => {
    const scale = Math.min(1, cell.width / width, cell.height / height);
    return { width: width * scale, height: height * scale };
  });
  const rows = Array.from({ length: Math.ceil(shots.length / columns) }, (_, row) =>
    Math.max(...sizes.slice(row * columns, (row + 1) * columns).map(({ height }) => height)),
  );
  const height = rows.reduce((sum, row) => sum + row + cell.caption + cell.gap, cell.gap);
  const canvas = createCanvas(columns * (cell.width + cell.gap) + cell.gap, height);
  const context = canvas.getContext('2d');
  context.fillStyle = '#3a3550';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.font = '14px sans-serif';
  context.fillStyle = '#fef3d3';
  let y = cell.gap;
  rows.forEach((rowHeight, row) => {
    for (let i = row * columns; i < Math.min(shots.length, (row + 1) * columns); i++) {
      const x = cell.gap + (i - row * columns) * (cell.width + cell.gap);
      context.fillText(shots[i]!.name, x, y + 15, cell.width);
      context.drawImage(images[i]!, x, y + cell.caption, sizes[i]!.width, sizes[i]!.height);
    }
    y += rowHeight + cell.caption + cell.gap;
  });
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
