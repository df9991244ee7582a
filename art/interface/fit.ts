import type { Ctx } from '../kit/canvas.ts';
import { boundsOf, drawGlyph, type GlyphOptions } from '../kit/glyph.ts';

export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export const boxOf = (picture: { w: number; h: number }): Box => ({ x: 0, y: 0, w: picture.w, h: picture.h });

/** A box that is smaller by these margins. */
export function within(box: Box, left: number, top = left, right = left, bottom = top): Box {
  return { x: box.x + left, y: box.y + top, w: box.w - left - right, h: box.h - top - bottom };
}

/** Draws a glyph in the middle of a box, as large as its ink and shadow allow. */
export function fitGlyph(
  ctx: Ctx,
  glyph: string,
  box: Box,
  options: Omit<GlyphOptions, 'x' | 'y' | 'size'> = {},
): void {
  const [left, top, right, bottom] = boundsOf(glyph);
  const ink = 2.2;
  const shadow = options.shadow === false ? 0 : 2;
  const scale = Math.min((box.w - 2 * ink) / (right - left), (box.h - 2 * ink - shadow) / (bottom - top));
  const size = Math.max(4, scale * 100);
  const x = box.x + box.w / 2 - ((left + right) / 2) * (size / 100);
  const y = box.y + (box.h - shadow) / 2 - ((top + bottom) / 2) * (size / 100);
  drawGlyph(ctx, glyph, { ...options, x, y, size });
}
