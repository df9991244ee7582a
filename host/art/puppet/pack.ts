import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Draw } from './pieces.ts';

/** Pixels of an atlas per pixel of the design: phones show a design pixel on about 1.7 of theirs. */
export const DETAIL = 1.5;

/** The drawing with room around it for what swings out, from the middle of the eye line. */
const AREA = { left: -400, top: -320, width: 800, height: 1040 };
/** Side of the cells in which the border of a piece is looked for, in pixels of the atlas. */
const CELL = 8;
const PAGE = 2048;
const GAP = 2;

export interface Cut {
  name: string;
  canvas: Canvas;
  /** Its upper left corner, from the middle of the eye line. */
  x: number;
  y: number;
}

/** Draws pieces one by one and cuts each out along its border. */
export class Cutter {
  private readonly sheet = createCanvas(AREA.width * DETAIL, AREA.height * DETAIL);
  private readonly small = createCanvas(this.sheet.width / CELL, this.sheet.height / CELL);

  cut(name: string, draw: Draw): Cut {
    const { sheet } = this;
    const ctx = sheet.getContext('2d');
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    ctx.clearRect(0, 0, sheet.width, sheet.height);
    ctx.setTransform(DETAIL, 0, 0, DETAIL, -AREA.left * DETAIL, -AREA.top * DETAIL);
    ctx.save();
    draw(ctx);
    ctx.restore();
    const [left, top, right, bottom] = this.border();
    const canvas = createCanvas(Math.max(1, right - left), Math.max(1, bottom - top));
    canvas.getContext('2d').drawImage(sheet, -left, -top);
    return { name, canvas, x: left / DETAIL + AREA.left, y: top / DETAIL + AREA.top };
  }

  /** Looked for on a small copy: whole cells are exact enough, and reading all pixels would take most of the time. */
  private border(): [left: number, top: number, right: number, bottom: number] {
    const { width, height } = this.small;
    const ctx = this.small.getContext('2d');
    ctx.clearRect(0, 0, width, height);
    ctx.imageSmoothingQuality = 'high';
    ctx.drawImage(this.sheet, 0, 0, width, height);
    const pixels = ctx.getImageData(0, 0, width, height).data;
    let [left, top, right, bottom] = [width, height, 0, 0];
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        if (!pixels[(y * width + x) * 4 + 3]) continue;
        left = Math.min(left, x);
        right = Math.max(right, x + 1);
        top = Math.min(top, y);
        bottom = y + 1;
      }
    }
    return [left * CELL, top * CELL, right * CELL, bottom * CELL];
  }
}

/** What the client reads beside a page: where each picture lies on it. */
export interface AtlasJson {
  pictures: Record<string, [x: number, y: number, width: number, height: number]>;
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
    const json: AtlasJson = { pictures: {} };
    for (const { x, y, width, height, data } of bin.rects) {
      const { canvas, name } = data as Cut;
      ctx.drawImage(canvas, x, y);
      json.pictures[name] = [x, y, width, height];
    }
    return { json, page };
  });
}
