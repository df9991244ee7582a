import { type Meaning, pictureMeanings } from './interface/meaning.ts';
import { drawBitmapFont } from './interface/numbers.ts';
import { idOf, type Size, type Wish } from './interface/picture.ts';
import { learn, painterOf, ruleOf } from './interface/rules.ts';
import { naturalSizes } from './interface/sizes.ts';
import { drawSurface, surfaceKind } from './interface/surfaces.ts';
import { newCanvas, type Canvas } from './kit/canvas.ts';

export { pictureMeanings };
export { pictureTexts } from './interface/texts/index.ts';
export { drawBitmapFont };
export type { Canvas, Meaning, Wish };

/** Names may come with their ending or without; what is said of a picture below holds for both. */
const stemOf = (name: string) => name.replace(/_(png|jpg)$/, '');

/** The same margin on both sides of the part that stretches. */
const sizeOfGrid = ([x, y, w, h]: NonNullable<Wish['grid']>): Size => [x + w + x, y + h + y];

function naturalSize(name: string, wish: Wish): Size {
  const { size, isSteady } = painterOf(wish) ?? ruleOf(name);
  const known = naturalSizes[name] ?? (isSteady && typeof size !== 'function' ? size : undefined);
  const { grid } = wish;
  if (!grid) return known ?? (typeof size === 'function' ? size(name, wish) : size);
  const fits = known && grid[0] + grid[2] <= known[0] && grid[1] + grid[3] <= known[1];
  return fits ? known : sizeOfGrid(grid);
}

/** Whether a picture has one size, which screens only scale. */
export const hasOneSize = (name: string, wish: Wish): boolean =>
  !painterOf(wish) && (Object.hasOwn(naturalSizes, stemOf(name)) || !!ruleOf(stemOf(name)).isScaled);

/** Size of a picture, without drawing it: as asked, else its natural one. */
export function pictureSize(name: string, wish: Wish = {}): { w: number; h: number } {
  learn(stemOf(name), wish);
  const [w, h] = wish.w && wish.h ? [wish.w, wish.h] : naturalSize(stemOf(name), wish);
  return { w: Math.ceil(wish.w || w), h: Math.ceil(wish.h || h) };
}

/** What a background is at this size; nothing for a picture that is the same thing at any size. */
export function pictureKind(name: string, wish: Wish): string | undefined {
  const size = pictureSize(name, wish);
  return (painterOf(wish) ?? ruleOf(stemOf(name))).draw === drawSurface
    ? surfaceKind({ ...wish, ...size })
    : undefined;
}

/** Draws the picture of a name, or all characters of a font. Any name gives one that fits; the same name and wish always the same. */
export function drawPicture(name: string, wish: Wish = {}): Canvas {
  if (name.endsWith('_fnt')) return drawBitmapFont(name).page;
  const stem = stemOf(name);
  const { w, h } = pictureSize(stem, wish);
  const ctx = newCanvas(w, h);
  if (name.endsWith('_jpg')) {
    // No transparency there: what a shape leaves free is the ground of a popup.
    ctx.fillStyle = '#231D4E';
    ctx.fillRect(0, 0, w, h);
  }
  (painterOf(wish) ?? ruleOf(stem)).draw(ctx, { ...wish, name: stem, id: wish.number ?? idOf(stem), w, h });
  return ctx.canvas;
}
