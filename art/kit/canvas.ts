import { createCanvas, DOMMatrix, Path2D, PathOp, type Canvas, type SKRSContext2D } from '@napi-rs/canvas';
import { alpha } from './colour.ts';

export type { Canvas };
export { Path2D };
export type Ctx = SKRSContext2D;

/** An empty canvas. Lines have round joins and ends in all pictures. */
export function newCanvas(w: number, h: number): Ctx {
  const ctx = createCanvas(Math.max(1, Math.ceil(w)), Math.max(1, Math.ceil(h))).getContext('2d');
  ctx.lineJoin = 'round';
  ctx.lineCap = 'round';
  return ctx;
}

/** A rounded rectangle. The radius is limited to half the shorter side. */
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

const rims = new WeakMap<Path2D, Map<string, Path2D>>();

/** The rim of a shape: the part that a copy, moved by dx and dy, doesn't cover. */
export function rimOf(path: Path2D, dx: number, dy: number): Path2D {
  let known = rims.get(path);
  if (!known) rims.set(path, (known = new Map()));
  const key = `${dx} ${dy}`;
  let rim = known.get(key);
  if (!rim) {
    rim = new Path2D(path).op(moved(path, dx, dy), PathOp.Difference);
    known.set(key, rim);
  }
  return rim;
}

/** This far to the side, the shape itself is outside of every canvas, and only its shadow is visible. */
const ASIDE = 10000;

/** Fills or strokes with soft edges. `blur` is the standard deviation in pixels, at any scale. */
export function soften(ctx: Ctx, colour: string, blur: number, draw: () => void): void {
  // Draws only the shadow of the shape. That takes a quarter of the time of a filter on small canvases, and a hundredth
  // on large ones.
  ctx.save();
  const { a, b, c, d, e, f } = ctx.getTransform();
  ctx.setTransform(a, b, c, d, e - ASIDE, f);
  ctx.shadowOffsetX = ASIDE;
  ctx.shadowColor = colour;
  ctx.shadowBlur = blur * 2;
  ctx.fillStyle = '#000000';
  ctx.strokeStyle = '#000000';
  draw();
  ctx.restore();
}

/** A colour of a gradient, alone, with its place, or with its place and an opacity. */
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
