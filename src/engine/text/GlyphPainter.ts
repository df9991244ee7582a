import type { Gradients } from './style.ts';

/**
 * A font's letters in one style, as they are drawn on the pages. White letters can get any colour when they are shown.
 */
export interface Face {
  /** For a canvas, in device pixels. */
  css: string;
  /** The font's size in device pixels. */
  size: number;
  /** Width of the outline; 0 for the letters themselves. */
  stroke: number;
  /** A colour, or colours from top to bottom. */
  paint: string | Gradients;
  /** Half the height that the colours span. */
  span: number;
}

/** The room that a letter needs around its pen point, in whole device pixels. */
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** How far the letters' base line lies below the middle of their line, for size 1: Chinese ones stand in the middle. */
export const BASELINE = 0.36;

/** Clear pixels around each letter, so that none shows at the edge of another. */
const CLEAR = 1;

/**
 * How far the largest letters reach beyond their width, above their base line and below it, for size 1. Chinese ones
 * stay within their width, unless they are italic.
 */
const LARGEST = { side: 0.25, wide: { top: 0.9, bottom: 0.25 }, other: { top: 1.15, bottom: 0.3 } } as const;

export function measureGlyph(ctx: CanvasRenderingContext2D, face: Face, char: string, wide: boolean): Box {
  ctx.font = face.css;
  const m: Pick<TextMetrics, 'width'> & Partial<TextMetrics> = ctx.measureText(char);
  const reach = face.stroke + CLEAR;
  // Before version 77, Chromium only measures the width. Each letter then gets the room of the largest ones.
  const largest = LARGEST[wide ? 'wide' : 'other'];
  const side = wide && !face.css.startsWith('italic') ? 0 : LARGEST.side * face.size;
  let left = -(m.actualBoundingBoxLeft ?? side);
  let right = m.actualBoundingBoxRight ?? m.width + side;
  let top = -(m.actualBoundingBoxAscent ?? largest.top * face.size);
  let bottom = m.actualBoundingBoxDescent ?? largest.bottom * face.size;
  if (wide) {
    // All Chinese letters get the same room, so that any can take another's place later.
    left = Math.min(left, 0);
    right = Math.max(right, face.size);
    top = Math.min(top, -0.88 * face.size);
    bottom = Math.max(bottom, 0.12 * face.size);
  }
  left = Math.floor(left - reach);
  top = Math.floor(top - reach);
  return { left, top, width: Math.ceil(right + reach) - left, height: Math.ceil(bottom + reach) - top };
}

/** Draws a letter with its pen point at x and y. */
export function paintGlyph(
  ctx: CanvasRenderingContext2D,
  face: Face,
  char: string,
  x: number,
  y: number,
): void {
  ctx.font = face.css;
  const paint = typeof face.paint === 'string' ? face.paint : gradientOf(ctx, face, face.paint, y);
  if (face.stroke) {
    ctx.lineJoin = 'round';
    ctx.lineWidth = face.stroke * 2;
    ctx.strokeStyle = paint;
    ctx.strokeText(char, x, y);
  } else {
    ctx.fillStyle = paint;
    ctx.fillText(char, x, y);
  }
}

function gradientOf(
  ctx: CanvasRenderingContext2D,
  { size, span }: Face,
  colours: Gradients,
  baseline: number,
): CanvasGradient {
  const middle = baseline - BASELINE * size;
  const gradient = ctx.createLinearGradient(0, middle - span, 0, middle + span);
  for (const [offset, colour] of colours) gradient.addColorStop(offset, colour);
  return gradient;
}
