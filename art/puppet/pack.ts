import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Context } from '../kit/cel.ts';

export type Draw = (ctx: Context) => void;

/** Pixels in the atlas for each pixel of the design. Phones show a design pixel on about 1.7 of theirs. */
export const DETAIL = 1.5;

/**
 * The area of a drawing, with room for parts that swing outwards. It is measured from the middle of the line between
 * the eyes.
 */
const AREA = { left: -400, top: -320, width: 800, height: 1040 };
/** The size of the cells in which the border of a part is searched, in pixels of the atlas. */
const CELL = 8;
const PAGE = 2048;
const GAP = 2;

export interface Cut {
  name: string;
  canvas: Canvas;
  /** The upper left corner, measured from the middle of the line between the eyes. */
  x: number;
  y: number;
}

const small = createCanvas((AREA.width * DETAIL) / CELL, (AREA.height * DETAIL) / CELL);

/** Draws a part alone, and cuts away the empty area around it. */
export function cutOut(name: string, draw: Draw): Cut {
  const [left, top, right, bottom] = borderOf(draw);
  const canvas = createCanvas((right - left) * CELL, (bottom - top) * CELL);
  const [x, y] = [(left * CELL) / DETAIL + AREA.left, (top * CELL) / DETAIL + AREA.top];
  const ctx = canvas.getContext('2d');
  ctx.scale(DETAIL, DETAIL);
  ctx.translate(-x, -y);
  draw(ctx);
  return { name, canvas, x, y };
}

/** Finds the cells that a part covers on a small copy, which is fast and exact enough. */
function borderOf(draw: Draw): [left: number, top: number, right: number, bottom: number] {
  const { width, height } = small;
  const ctx = small.getContext('2d');
  ctx.clearRect(0, 0, width, height);
  ctx.save();
  ctx.scale(DETAIL / CELL, DETAIL / CELL);
  ctx.translate(-AREA.left, -AREA.top);
  draw(ctx);
  ctx.restore();
  const pixels = ctx.getImageData(0, 0, width, height).data;
  let [left, top, right, bottom] = [width - 1, height - 1, 1, 1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (!pixels[(y * width + x) * 4 + 3]) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = y + 1;
    }
  }
  // One more cell on each side, because soft edges can be invisible on the small copy.
  return [left - 1, top - 1, right + 1, bottom + 1];
}

/** The description of an atlas: where each picture is on its page. */
export interface AtlasJson {
  /** The number of atlases of the skeleton, for clients that have no list of its files. */
  pages: number;
  frames: Record<string, { x: number; y: number; w: number; h: number }>;
}

export interface Atlas {
  json: AtlasJson;
  page: Canvas;
}

export function pack(cuts: readonly Cut[]): Atlas[] {
  const packer = new MaxRectsPacker(PAGE, PAGE, GAP, { smart: true, pot: false, square: false, border: GAP });
  for (const cut of cuts) packer.add(cut.canvas.width, cut.canvas.height, cut);
  return packer.bins.map((bin) => {
    const page = createCanvas(bin.width, bin.height);
    const ctx = page.getContext('2d');
    const json: AtlasJson = { pages: packer.bins.length, frames: {} };
    for (const { x, y, width, height, data } of bin.rects) {
      const { canvas, name } = data as Cut;
      ctx.drawImage(canvas, x, y);
      json.frames[name] = { x, y, w: width, h: height };
    }
    return { json, page };
  });
}
