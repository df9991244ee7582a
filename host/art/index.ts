import { drawBitmapFont } from './interface/numbers.ts';
import type { Size, Wish } from './interface/picture.ts';
import { idOf, wordsOf } from './interface/picture.ts';
import { ruleOf } from './interface/rules.ts';
import { naturalSizes } from './interface/sizes.ts';
import { newCanvas, type Canvas } from './kit/canvas.ts';

export { pictureTexts } from './interface/texts/index.ts';
export { drawBitmapFont };
export type { Canvas, Wish };

/** The same margin on both sides of the part that stretches. */
const sizeOfGrid = ([x, y, w, h]: NonNullable<Wish['grid']>): Size => [x + w + x, y + h + y];

/** Size of a picture, without drawing it: as asked, else its natural one. Names come without their ending. */
export function pictureSize(name: string, wish: Wish = {}): { w: number; h: number } {
  const { size } = ruleOf(name);
  const natural =
    naturalSizes[name] ??
    (wish.grid ? sizeOfGrid(wish.grid) : typeof size === 'function' ? size(name, wish) : size);
  return { w: Math.ceil(wish.w || natural[0]), h: Math.ceil(wish.h || natural[1]) };
}

/** Draws the picture of a name. Any name gives one that fits; the same name and wish always the same. */
export function drawPicture(name: string, wish: Wish = {}): Canvas {
  const { w, h } = pictureSize(name, wish);
  const ctx = newCanvas(w, h);
  ruleOf(name).draw(ctx, { ...wish, name, words: wordsOf(name), id: idOf(name), w, h });
  return ctx.canvas;
}
