import { createCanvas, type Canvas } from '@napi-rs/canvas';
import type { Drawing } from '../../tools/build/pictures.ts';
import { drawBitmapFont, drawPicture } from '../index.ts';
import { withNote } from './note.ts';

/** One run of the drawing program, which may give several files. */
export type Job =
  | { is: 'pictures'; drawing: Drawing; kind: 'png' | 'jpg' }
  | { is: 'font'; name: string }
  | { is: 'clip'; path: string }
  /** Encoding the pages takes most of the time; who never shows them does without. */
  | { is: 'puppet'; name: string; withoutPages?: true }
  | { is: 'still'; name: string }
  | { is: 'tile'; map: string; column: number; row: number }
  | { is: 'overview'; map: string }
  | { is: 'sound'; name: string };

/** The files of a job by a short name that ends in their kind: `png`, `fnt`, `0.json`. */
export type Drawn = Record<string, Uint8Array | string>;

/**
 * Stretching would enlarge the least noise to patches. The interface has thin lines; scenery forgives more, and what
 * moves the most.
 */
const QUALITY = { exact: 100, fine: 92, plain: 82, moving: 74 };
/** Opacity travels without loss, and most of a glow is opacity: nobody sees the steps between these. */
const OPACITY_STEP = 4;

/** Whatever its name ends in, a picture travels as WebP, which is a third of the size. */
const webp = (canvas: Canvas, quality = QUALITY.plain) => canvas.encodeSync('webp', quality);

/** A glow's opacity in a few steps less; what is opaque or clear stays so. */
function withFewerSteps(canvas: Canvas): Canvas {
  const context = canvas.getContext('2d');
  const picture = context.getImageData(0, 0, canvas.width, canvas.height);
  const { data } = picture;
  for (let i = 3; i < data.length; i += 4) {
    if (data[i]! < 255) data[i] = Math.round(data[i]! / OPACITY_STEP) * OPACITY_STEP;
  }
  context.putImageData(picture, 0, 0);
  return canvas;
}

export async function runJob(job: Job): Promise<Drawn> {
  switch (job.is) {
    case 'pictures': {
      const { width, height, pictures } = job.drawing;
      const canvas = createCanvas(width, height);
      const context = canvas.getContext('2d');
      for (const { name, x, y, wish } of pictures) context.drawImage(drawPicture(name, wish), x, y);
      const isStretched = pictures.some(({ wish }) => wish.grid);
      const quality = isStretched ? 'exact' : job.kind === 'png' ? 'fine' : 'plain';
      return { [job.kind]: webp(canvas, QUALITY[quality]) };
    }
    case 'font': {
      const { fnt, page } = drawBitmapFont(job.name);
      return { fnt, png: webp(page, QUALITY.fine) };
    }
    case 'clip': {
      const { drawClip } = await import('../world/index.ts');
      const { data, atlas } = drawClip(job.path);
      const isGlow = /\/(?:effect|skills)\//.test(job.path);
      const png = webp(isGlow ? withFewerSteps(atlas) : atlas, QUALITY.moving);
      const json = JSON.stringify(data);
      return { json, png: withNote(png, json) };
    }
    case 'tile': {
      const { drawMapTile } = await import('../world/index.ts');
      return { jpg: webp(drawMapTile(job.map, job.column, job.row)) };
    }
    case 'overview': {
      const { drawMapOverview } = await import('../world/index.ts');
      return { jpg: webp(drawMapOverview(job.map)) };
    }
    case 'sound': {
      const { drawSound } = await import('../sound.ts');
      return { mp3: drawSound(job.name) };
    }
    case 'still': {
      const { drawStill } = await import('../puppet/index.ts');
      return { png: webp(drawStill(job.name)) };
    }
    case 'puppet': {
      const { drawPuppet } = await import('../puppet/index.ts');
      const { skeleton, atlases } = drawPuppet(job.name);
      const files: Drawn = { dbbin: skeleton };
      atlases.forEach(({ json, page }, i) => {
        const description = JSON.stringify(json);
        files[`${i}.json`] = description;
        if (!job.withoutPages) files[`${i}.png`] = withNote(webp(page), description);
      });
      return files;
    }
  }
}
