import { DOMMatrix } from '@napi-rs/canvas';
import { Path2D, roundBox, type Ctx } from './canvas.ts';
import { cel, tones } from './cel.ts';
import { alpha, mix } from './colour.ts';
import { clamp, ellipse } from './curve.ts';

/** A path, or its text as in SVG. */
export type Shape = string | Path2D;

/** A drawing whose foot is at 0, 0. */
export type Sketch = (pen: Pen) => void;

export const GOLD = '#f3c24f';
export const LAMPLIGHT = '#ffe08a';

export const lighter = (colour: string, share = 0.4) => mix(colour, '#fff8e0', share);
export const darker = (colour: string, share = 0.35) => mix(colour, '#2b1c58', share);

/** Calls `draw` for `count` evenly spaced values between two ends. */
export function along(from: number, to: number, count: number, draw: (at: number, i: number) => void): void {
  for (let i = 0; i < count; i++)
    draw(count > 1 ? from + ((to - from) * i) / (count - 1) : (from + to) / 2, i);
}

/** A star. `inner` is the radius of its dents, as a share of the whole. */
export function star(x: number, y: number, radius: number, count = 4, inner = 0.3): Path2D {
  const path = new Path2D();
  for (let i = 0; i < count * 2; i++) {
    const [turn, r] = [(i / count) * Math.PI, i % 2 ? radius * inner : radius];
    path[i ? 'lineTo' : 'moveTo'](x + Math.sin(turn) * r, y - Math.cos(turn) * r);
  }
  path.closePath();
  return path;
}

/** A flower of round petals. */
export function blossom(x: number, y: number, radius: number, count = 5): Path2D {
  const inner = radius * (1 - 1.6 / count);
  const bulge = inner * Math.sin(Math.PI / count);
  const at = (i: number) =>
    `${x + Math.sin((i / count) * Math.PI * 2) * inner} ${y + Math.cos((i / count) * Math.PI * 2) * inner}`;
  const petals = Array.from({ length: count }, (_, i) => `A${bulge} ${bulge} 0 0 0 ${at(i + 1)}`);
  return new Path2D(`M${at(0)}${petals.join('')}Z`);
}

/** Draws buildings, props and things with short calls. Each part gets an outline, a shade and a light. */
export class Pen {
  private isMirrored = false;

  /** Without a background there is no room for glows and shadows, so they are left out. */
  constructor(
    readonly ctx: Ctx,
    private readonly isCutOut = false,
  ) {}

  /** A solid part. `inside` draws details, clipped to the part. */
  part(shape: Shape, colour: string, inside?: () => void): void {
    const { ctx } = this;
    const path = this.pathOf(shape);
    const [left, top, right, bottom] = path.getBounds();
    const shade = clamp(Math.min(right - left, bottom - top) * 0.14, 0.8, 6);
    ctx.strokeStyle = mix(colour, '#24163f', 0.72);
    ctx.lineWidth = 2.2;
    ctx.stroke(path);
    cel(ctx, path, tones(colour), { shade, rim: Math.min(1.4, shade * 0.5) });
    if (inside) this.within(shape, inside);
  }

  box(x: number, y: number, w: number, h: number, colour: string, radius = 1, inside?: () => void): void {
    this.part(roundBox(x, y, w, h, radius), colour, inside);
  }

  /** A box around the vertical axis, standing on `foot`. */
  block(half: number, foot: number, height: number, colour: string, radius = 1, inside?: () => void): void {
    this.box(-half, foot - height, half * 2, height, colour, radius, inside);
  }

  oval(x: number, y: number, rx: number, ry: number, colour: string, inside?: () => void): void {
    this.part(ellipse(x, y, rx, ry), colour, inside);
  }

  ball(x: number, y: number, radius: number, colour: string, inside?: () => void): void {
    this.oval(x, y, radius, radius, colour, inside);
  }

  /** A single tone without an outline. */
  flat(shape: Shape, colour: string, opacity = 1): void {
    this.ctx.fillStyle = alpha(colour, opacity);
    this.ctx.fill(this.pathOf(shape));
  }

  dot(x: number, y: number, radius: number, colour: string, opacity = 1): void {
    this.flat(ellipse(x, y, radius), colour, opacity);
  }

  line(shape: Shape, colour: string, width = 1.4, opacity = 1): void {
    this.ctx.strokeStyle = alpha(colour, opacity);
    this.ctx.lineWidth = width;
    this.ctx.stroke(this.pathOf(shape));
  }

  /** A stem, rope or rail: a thick line with an outline. */
  rod(shape: Shape, colour: string, width: number): void {
    this.line(shape, mix(colour, '#24163f', 0.72), width + 2.2);
    this.line(shape, colour, width);
  }

  glow(x: number, y: number, radius: number, colour: string, opacity = 0.6): void {
    if (this.isCutOut) return;
    const { ctx } = this;
    const at = this.isMirrored ? -x : x;
    const light = ctx.createRadialGradient(at, y, 0, at, y, radius);
    light.addColorStop(0, alpha(colour, opacity));
    light.addColorStop(0.4, alpha(colour, opacity * 0.4));
    light.addColorStop(1, alpha(colour, 0));
    ctx.fillStyle = light;
    ctx.fillRect(at - radius, y - radius, radius * 2, radius * 2);
  }

  /** A shadow on the ground below what is drawn next. */
  shadow(half: number): void {
    if (!this.isCutOut) this.flat(ellipse(half * 0.14, 0, half, half * 0.2 + 3), '#2c1a54', 0.26);
  }

  within(shape: Shape, draw: () => void): void {
    this.ctx.save();
    this.ctx.clip(this.pathOf(shape));
    draw();
    this.ctx.restore();
  }

  /** Draws at another place and size, turned by some degrees. */
  at(x: number, y: number, scale: number, draw: Sketch, degrees = 0): void {
    const { ctx } = this;
    const side = this.isMirrored ? -1 : 1;
    ctx.save();
    ctx.translate(x * side, y);
    ctx.rotate((degrees * side * Math.PI) / 180);
    ctx.scale(scale, scale);
    draw(this);
    ctx.restore();
  }

  /** Draws twice, the second time mirrored. The light keeps its direction. */
  both(draw: () => void): void {
    for (let i = 0; i < 2; i++) {
      this.isMirrored = !this.isMirrored;
      draw();
    }
  }

  private pathOf(shape: Shape): Path2D {
    const path = typeof shape === 'string' ? new Path2D(shape) : shape;
    if (!this.isMirrored) return path;
    const mirrored = new Path2D();
    mirrored.addPath(path, new DOMMatrix([-1, 0, 0, 1, 0, 0]));
    return mirrored;
  }
}
