import { type Meaning, pictureMeanings } from './interface/meaning.ts';
import { drawBitmapFont } from './interface/numbers.ts';
import { idOf, type Size, type PictureOptions } from './interface/picture.ts';
import { learn, painterOf, ruleOf } from './interface/rules.ts';
import { naturalSizes } from './interface/sizes.ts';
import { drawSurface, surfaceKind } from './interface/surfaces.ts';
import { newCanvas, type Canvas } from './kit/canvas.ts';

export { pictureMeanings };
export { pictureTexts } from './interface/texts/index.ts';
export { drawBitmapFont };
export type { Canvas, Meaning, PictureOptions };

/** Names can be given with or without their ending. Both stand for the same picture. */
const stemOf = (name: string) => name.replace(/_(png|jpg)$/, '');

/** The size that has equal margins on both sides of the stretched part. */
const sizeOfGrid = ([x, y, w, h]: NonNullable<PictureOptions['grid']>): Size => [x + w + x, y + h + y];

function naturalSize(name: string, options: PictureOptions): Size {
  const { size, isSteady } = painterOf(options) ?? ruleOf(name);
  const known = naturalSizes[name] ?? (isSteady && typeof size !== 'function' ? size : undefined);
  const { grid } = options;
  if (!grid) return known ?? (typeof size === 'function' ? size(name, options) : size);
  const fits = known && grid[0] + grid[2] <= known[0] && grid[1] + grid[3] <= known[1];
  return fits ? known : sizeOfGrid(grid);
}

/** Whether a picture has only one size, so that screens have to scale it. */
export const hasOneSize = (name: string, options: PictureOptions): boolean =>
  !painterOf(options) && (Object.hasOwn(naturalSizes, stemOf(name)) || !!ruleOf(stemOf(name)).isScaled);

/** The size of a picture, without drawing it: the requested one, or else its natural size. */
export function pictureSize(name: string, options: PictureOptions = {}): { w: number; h: number } {
  learn(stemOf(name), options);
  const [w, h] = options.w && options.h ? [options.w, options.h] : naturalSize(stemOf(name), options);
  return { w: Math.ceil(options.w || w), h: Math.ceil(options.h || h) };
}

/** The kind of background that a picture is at this size. Undefined for pictures that look the same at any size. */
export function pictureKind(name: string, options: PictureOptions): string | undefined {
  const size = pictureSize(name, options);
  return (painterOf(options) ?? ruleOf(stemOf(name))).draw === drawSurface
    ? surfaceKind({ ...options, ...size })
    : undefined;
}

/**
 * Draws the picture for a name. Every name gives a suitable picture, and the same name and options always give the same
 * one.
 */
export function drawPicture(name: string, options: PictureOptions = {}): Canvas {
  if (name.endsWith('_fnt')) return drawBitmapFont(name).page;
  const stem = stemOf(name);
  const { w, h } = pictureSize(stem, options);
  const ctx = newCanvas(w, h);
  if (name.endsWith('_jpg')) {
    // JPEG pictures have no transparency, so the background of a popup fills what is left free.
    ctx.fillStyle = '#231D4E';
    ctx.fillRect(0, 0, w, h);
  }
  (painterOf(options) ?? ruleOf(stem)).draw(ctx, {
    ...options,
    name: stem,
    id: options.number ?? idOf(stem),
    w,
    h,
  });
  return ctx.canvas;
}
