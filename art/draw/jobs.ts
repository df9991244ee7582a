import { createCanvas, type Canvas } from '@napi-rs/canvas';
import type { Drawing } from '../../tools/build/pictures.ts';
import { drawBitmapFont, drawPicture } from '../index.ts';
import { withNote } from './note.ts';

/** One run of the drawing program. It may produce several files. */
export type Job =
  | { is: 'pictures'; drawing: Drawing; kind: 'png' | 'jpg' }
  | { is: 'font'; name: string }
  | { is: 'clip'; path: string }
  /** With `withoutPages`, only the description is made, because encoding the pictures takes most of the time. */
  | { is: 'puppet'; name: string; withoutPages?: true }
  | { is: 'still'; name: string }
  | { is: 'tile'; map: string; column: number; row: number }
  | { is: 'overview'; map: string }
  | { is: 'sound'; name: string };

/** The files of a job. Their names end in their kinds: `png`, `fnt`, `0.json`. */
export type Drawn = Record<string, Uint8Array | string>;

/**
 * Pictures that get stretched need full quality, because stretching would enlarge every flaw. Thin lines of the
 * interface need more quality than scenery, and moving things need least.
 */
const WEBP_QUALITY = { exact: 100, fine: 92, plain: 82, moving: 74 };
/**
 * WebP stores opacity without loss, and a glow is mostly opacity. Fewer steps make it much smaller and can't be seen.
 */
const OPACITY_STEP = 4;

/** Encodes a picture as WebP whatever its name ends in, which takes a third of the size. */
const webp = (canvas: Canvas, quality = WEBP_QUALITY.plain) => canvas.encodeSync('webp', quality);

/** Reduces the steps in a glow's opacity. Fully opaque and fully transparent pixels stay as they are. */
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
      for (const { name, x, y, options } of pictures) context.drawImage(drawPicture(name, options), x, y);
      const isStretched = pictures.some(({ options }) => options.grid);
      const quality = isStretched ? 'exact' : job.kind === 'png' ? 'fine' : 'plain';
      return { [job.kind]: webp(canvas, WEBP_QUALITY[quality]) };
    }
    case 'font': {
      const { fnt, page } = drawBitmapFont(job.name);
      return { fnt, png: webp(page, WEBP_QUALITY.fine) };
    }
    case 'clip': {
      const { drawClip } = await import('../world/index.ts');
      const { data, atlas } = drawClip(job.path);
      const isGlow = /\/(?:effect|skills)\//.test(job.path);
      const png = webp(isGlow ? withFewerSteps(atlas) : atlas, WEBP_QUALITY.moving);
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
