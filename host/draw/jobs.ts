/*
 * Carries out one drawing job and returns its files in memory, under short names and without
 * writing them anywhere. `runJob` chooses the drawing code by the job's `is`, and `encode` turns
 * most canvases into bytes.
 */
import { createCanvas, type Canvas } from '@napi-rs/canvas';
import type { Drawing } from '../../tools/build/pictures.ts';
import { drawBitmapFont, drawPicture } from '../art/index.ts';

/** One run of the drawing program, which may give several files. */
export type Job =
  | { is: 'pictures'; drawing: Drawing; kind: 'png' | 'jpg' }
  | { is: 'font'; name: string }
  | { is: 'clip'; path: string }
  | { is: 'puppet'; name: string }
  | { is: 'tile'; map: string; column: number; row: number }
  | { is: 'overview'; map: string }
  | { is: 'sound'; name: string };

/** The files of a job by a short name that ends in their kind: `png`, `fnt`, `0.json`. */
export type Drawn = Record<string, Uint8Array | string>;

const JPEG_QUALITY = 88;

/**
 * The kind becomes the name of the file, so the result can be spread beside another file, as in {
 * fnt, png }. The quality applies to JPEG alone.
 */
const encode = (canvas: Canvas, kind: 'png' | 'jpg'): Drawn => ({
  [kind]: kind === 'png' ? canvas.encodeSync('png') : canvas.encodeSync('jpeg', JPEG_QUALITY),
});

/**
 * There is no default case: since the result can't be undefined, strict type checks report a kind
 * of job that has no case.
 */
export async function runJob(job: Job): Promise<Drawn> {
  switch (job.is) {
    case 'pictures': {
      const { width, height, pictures } = job.drawing;
      const canvas = createCanvas(width, height);
      const context = canvas.getContext('2d');
      // Pictures are drawn in the order of the list, so where two overlap, the later one covers
      // the earlier.
      for (const { name, x, y, wish } of pictures) context.drawImage(drawPicture(name, wish), x, y);
      return encode(canvas, job.kind);
    }
    case 'font': {
      const { fnt, page } = drawBitmapFont(job.name);
      return { fnt, ...encode(page, 'png') };
    }
    case 'clip': {
      // Loaded on demand, so runs that draw just pictures or fonts don't load this code. Later
      // imports get the same module.
      const { drawClip } = await import('../art/world/index.ts');
      const { data, atlas } = drawClip(job.path);
      return { json: JSON.stringify(data), ...encode(atlas, 'png') };
    }
    case 'tile': {
      const { drawMapTile } = await import('../art/world/index.ts');
      return encode(drawMapTile(job.map, job.column, job.row), 'jpg');
    }
    case 'overview': {
      const { drawMapOverview } = await import('../art/world/index.ts');
      return encode(drawMapOverview(job.map), 'jpg');
    }
    case 'sound': {
      const { drawSound } = await import('../art/sound.ts');
      return { mp3: drawSound(job.name) };
    }
    case 'puppet': {
      const { drawPuppet } = await import('../art/puppet/index.ts');
      const { skeleton, atlases, still } = drawPuppet(job.name);
      // The still picture is encoded directly, because `encode` would name it `png`.
      const files: Drawn = { dbbin: skeleton, 'still.png': still.encodeSync('png') };
      // Data and picture of an atlas share its index: two atlases give 0.json, 0.png, 1.json and
      // 1.png.
      atlases.forEach(({ json, page }, i) => {
        files[`${i}.json`] = JSON.stringify(json);
        files[`${i}.png`] = page.encodeSync('png');
      });
      return files;
    }
  }
}
