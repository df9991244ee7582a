import { newCanvas, type Canvas } from './kit/canvas.ts';
import { hashText } from './kit/random.ts';
import { drawGlyph, glyphNames } from './kit/glyph.ts';
import { drawPiece } from './kit/piece.ts';
import { FACES } from './kit/style.ts';

export type { Canvas };

/** What the layouts ask of a picture. */
export interface Wish {
  w?: number;
  h?: number;
  grid?: readonly [x: number, y: number, w: number, h: number];
  text?: string;
  /** 1 to 6: the tint of an item's picture. */
  quality?: number;
}

export function pictureSize(name: string, wish: Wish = {}): { w: number; h: number } {
  const [x, y, w, h] = wish.grid ?? [0, 0, 0, 0];
  if (wish.grid) return { w: x + w + x, h: y + h + y };
  const side = /bg|panel|di|db/.test(name) ? 200 : 64;
  return { w: wish.w ?? side, h: wish.h ?? side };
}

export function drawPicture(name: string, wish: Wish = {}): Canvas {
  const { w, h } = pictureSize(name, wish);
  const ctx = newCanvas(w, h);
  if (/btn/.test(name) && w > 60)
    drawPiece(ctx, 'button', { w, h: h - 3, texts: { label: wish.text }, tones: { f: FACES['an01']! } });
  else if (w > 100) drawPiece(ctx, 'well', { x: 1, y: 1, w: w - 2, h: h - 3, radius: 8 });
  else {
    const size = Math.min(w, h);
    const glyph = glyphNames[hashText(name) % glyphNames.length]!;
    drawGlyph(ctx, glyph, { x: (w - size) / 2 + 2, y: (h - size) / 2 + 1, size: size - 4 });
  }
  return ctx.canvas;
}

export function drawBitmapFont(name: string): { fnt: string; page: Canvas } {
  const page = newCanvas(16, 16).canvas;
  const fnt = `info face="${name}" size=24\ncommon lineHeight=24 base=20 scaleW=16 scaleH=16 pages=1\npage id=0 file="${name}.png"\nchars count=0\n`;
  return { fnt, page };
}
