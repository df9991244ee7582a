import { createCanvas, DOMMatrix, Path2D, type Canvas, type SKRSContext2D } from '@napi-rs/canvas';
import { alpha } from './colour.ts';

export type { Canvas };
export { Path2D };
export type Ctx = SKRSContext2D;

/** An empty canvas; joins and ends of lines are round in every picture. */
export function newCanvas(w: number, h: number): Ctx {
  const ctx = createCanvas(Math.max(1, Math.ceil(w)), Math.max(1, Math.ceil(h))).getContext('2d');
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  return ctx;
}

/** A rounded rectangle; the radius is at most half the shorter side. */
export function roundBox(x: number, y: number, w: number, h: number, radius: number): Path2D {
  const path = new Path2D();
  const r = Math.max(0, Math.min(radius, w / 2, h / 2));
  if (w > 0 && h > 0) path.roundRect(x, y, w, h, r);
  return path;
}

export function moved(path: Path2D, dx: number, dy: number, scale = 1): Path2D {
  const out = new Path2D();
  out.addPath(path, new DOMMatrix([scale, 0, 0, scale, dx, dy]));
  return out;
}

/** Everything but the shape moved by dx, dy: clipped to the shape itself, its lit or shaded rim remains. */
export function outside(path: Path2D, dx: number, dy: number): Path2D {
  const out = new Path2D();
  out.rect(-3000, -3000, 9000, 9000);
  out.addPath(path, new DOMMatrix([1, 0, 0, 1, dx, dy]));
  return out;
}

/** A colour, or a colour at a place, or one at a place with an opacity. */
export type Stop = string | readonly [place: number, colour: string, opacity?: number];

export function addStops(gradient: CanvasGradient, stops: readonly Stop[]): CanvasGradient {
  stops.forEach((stop, i) => {
    const [place, colour, opacity] =
      typeof stop === 'string' ? [stops.length > 1 ? i / (stops.length - 1) : 0, stop] : stop;
    gradient.addColorStop(place, opacity === undefined ? colour : alpha(colour, opacity));
  });
  return gradient;
}

/** A gradient from top to bottom. */
export function down(ctx: Ctx, y0: number, y1: number, ...stops: Stop[]): CanvasGradient {
  return addStops(ctx.createLinearGradient(0, y0, 0, y1), stops);
}

/** A gradient from left to right. */
export function across(ctx: Ctx, x0: number, x1: number, ...stops: Stop[]): CanvasGradient {
  return addStops(ctx.createLinearGradient(x0, 0, x1, 0), stops);
}
