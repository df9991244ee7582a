import type { Gradients } from './style.ts';

/** One look of a font's letters, as they stand on the pages: white ones take any colour when they are shown. */
export interface Face {
  /** For a canvas, in device pixels. */
  css: string;
  /** In device pixels. */
  size: number;
  /** Width of the outline; 0 for the letters themselves. */
  stroke: number;
  /** A colour, colours from top to bottom, or null for white. */
  paint: string | Gradients | null;
  /** Half the height that the colours span. */
  span: number;
}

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

/** Draws single letters, and gives them as pixels. */
export class GlyphPainter {
  private readonly ctx: CanvasRenderingContext2D;
  private css = '';

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 128;
    this.ctx = canvas.getContext('2d', { willReadFrequently: true })!;
  }

  private setFont(css: string): void {
    if (css !== this.css) this.ctx.font = this.css = css;
  }

  /** The room that a letter needs around its pen point. */
  measure(face: Face, char: string, wide: boolean): Box {
    this.setFont(face.css);
    const m = this.ctx.measureText(char);
    const reach = face.stroke + CLEAR;
    let left = -m.actualBoundingBoxLeft;
    let right = m.actualBoundingBoxRight;
    let top = -m.actualBoundingBoxAscent;
    let bottom = m.actualBoundingBoxDescent;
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

  /** The letter in a picture of this size, its pen point where the box says. */
  paint(face: Face, char: string, box: Box, width: number, height: number): ImageData {
    const { ctx } = this;
    if (ctx.canvas.width < width || ctx.canvas.height < height) {
      // This also clears the font and all else that was set.
      ctx.canvas.width = Math.max(ctx.canvas.width, width);
      ctx.canvas.height = Math.max(ctx.canvas.height, height);
      this.css = '';
    }
    this.setFont(face.css);
    ctx.clearRect(0, 0, width, height);
    const x = -box.left;
    const y = -box.top;
    const paint = face.paint === null ? '#fff' : this.paintOf(face, y);
    if (face.stroke) {
      ctx.lineJoin = 'round';
      ctx.lineWidth = face.stroke * 2;
      ctx.strokeStyle = paint;
      ctx.strokeText(char, x, y);
    } else {
      ctx.fillStyle = paint;
      ctx.fillText(char, x, y);
    }
    return ctx.getImageData(0, 0, width, height);
  }

  private paintOf({ paint, size, span }: Face, baseline: number): string | CanvasGradient {
    if (typeof paint === 'string') return paint;
    const middle = baseline - BASELINE * size;
    const gradient = this.ctx.createLinearGradient(0, middle - span, 0, middle + span);
    for (const [offset, colour] of paint!) gradient.addColorStop(offset, colour);
    return gradient;
  }

  /** A plain area, for lines under a text. */
  block(paint: string, width: number, height: number): ImageData {
    const { ctx } = this;
    ctx.fillStyle = paint;
    ctx.fillRect(0, 0, width, height);
    return ctx.getImageData(0, 0, width, height);
  }
}
