import { Path2D } from '@napi-rs/canvas';
import { LIGHT, tones, type Context, type Tones } from '../kit/cel.ts';
import { alpha, mix, rgb } from '../kit/colour.ts';
import { clamp, ellipse, lerp, polygon, ribbon, sampleCurve, type Point } from '../kit/curve.ts';

/** Painting tools for the large figures. All points are measured from the middle of the line between the eyes. */

export type Line = readonly Point[];

/** Reads points from a text such as "x,y x,y!". An exclamation mark makes the point a sharp corner. */
export const points = (text: string): Line =>
  text.split(' ').map((point) => {
    const [x, y] = point.split(',');
    return [parseFloat(x!), parseFloat(y!), point.endsWith('!') ? 1 : 0];
  });

/** `steps` + 1 points along a smooth curve through a few. */
export const curve = (points: Line, steps: number): Point[] =>
  sampleCurve<readonly [number, number]>(
    points.map(([x, y]) => [x, y]),
    steps,
  );

/** The points, mirrored to the other side of the figure for -1. */
export const side = (points: Line, s: number): Point[] => points.map(([x, y, corner]) => [x * s, y, corner]);

/** Places a small outline with a size and a turn in radians. */
export function place(points: Line, x: number, y: number, size: number, turn = 0): Point[] {
  const cos = Math.cos(turn) * size;
  const sin = Math.sin(turn) * size;
  return points.map(([u, v, corner]) => [x + u * cos - v * sin, y + u * sin + v * cos, corner]);
}

/** A line beside another one, to its left for negative distances. The distance may change along the line. */
export function beside(points: Line, distance: (t: number) => number): Point[] {
  const last = points.length - 1;
  return points.map(([x, y], i) => {
    const a = points[Math.max(0, i - 1)]!;
    const b = points[Math.min(last, i + 1)]!;
    const dx = b[0] - a[0];
    const dy = b[1] - a[1];
    const d = distance(i / last) / (Math.hypot(dx, dy) || 1);
    return [x - dy * d, y + dx * d];
  });
}

export function metalTones(base: string): Tones {
  const cool = parseInt(base.slice(5, 7), 16) > 190;
  return {
    base,
    light: mix(base, '#fffdf0', 0.78),
    shade: mix(base, cool ? '#4a62b0' : '#8a3a2a', 0.42),
    deep: mix(base, cool ? '#2f3f86' : '#5a1a30', 0.6),
    line: mix(base, cool ? '#1c1648' : '#2a0f2a', 0.78),
  };
}

export interface AreaOptions {
  /** The width of the outline; 0 for none. */
  line?: number;
  shade?: number;
  rim?: number;
  /** Lets the base tone change from light to shade between these heights. */
  span?: readonly [top: number, bottom: number];
  /** The colour at the upper end of that gradient, if it isn't the light tone. */
  top?: string;
  /** The colour at its lower end, if it isn't the shade. */
  bottom?: string;
  /** Draws details, clipped to the shape. */
  inside?: () => void;
}

/** Any part of cloth, metal or skin: its outline, its shade and light, and then its details. */
export function area(ctx: Context, path: Path2D, colours: Tones, options: AreaOptions = {}): void {
  const { line = 1.7, shade = 7, rim = 1.8, span, inside } = options;
  ctx.save();
  ctx.lineJoin = ctx.lineCap = 'round';
  if (line) {
    ctx.strokeStyle = colours.line;
    ctx.lineWidth = line * 2;
    ctx.stroke(path);
  }
  let fill: string | ReturnType<Context['createLinearGradient']> = colours.base;
  if (span) {
    fill = ctx.createLinearGradient(0, span[0], 0, span[1]);
    fill.addColorStop(0, options.top ?? mix(colours.base, colours.light, 0.35));
    fill.addColorStop(0.5, colours.base);
    fill.addColorStop(1, options.bottom ?? mix(colours.base, colours.shade, 0.45));
  }
  ctx.fillStyle = colours.shade;
  ctx.fill(path);
  ctx.clip(path);
  ctx.save();
  ctx.translate(LIGHT[0] * shade, LIGHT[1] * shade);
  if (rim) {
    ctx.fillStyle = colours.light;
    ctx.fill(path);
    ctx.clip(path);
    ctx.translate(-LIGHT[0] * (shade + rim), -LIGHT[1] * (shade + rim));
  }
  ctx.fillStyle = fill;
  ctx.fill(path);
  ctx.restore();
  inside?.();
  ctx.restore();
}

/** A thin line that is thickest in its middle. */
export function taper(ctx: Context, points: Line, width: number, colour: string, opacity = 1): void {
  ctx.save();
  ctx.globalAlpha *= opacity;
  ctx.fillStyle = colour;
  const half = (t: number) => width * Math.sin(Math.PI * clamp(t, 0.02, 0.98)) ** 0.7 * 0.5;
  ctx.fill(ribbon(curve(points, 16), half));
  ctx.restore();
}

export interface Fold {
  path: Line;
  width: number;
  /** Leaves out the light edge beside the fold. */
  plain?: boolean;
}

/** Soft folds: dark wedges that begin at a point and get wider, with a light edge beside them. */
export function folds(ctx: Context, cloth: Tones, list: readonly Fold[], opacity = 0.55): void {
  for (const { path, width, plain } of list) {
    const line = curve(path, 16);
    ctx.fillStyle = alpha(cloth.shade, opacity);
    ctx.fill(ribbon(line, (t) => width * t ** 0.8 + 0.4));
    ctx.fillStyle = alpha(cloth.deep, opacity * 0.6);
    ctx.fill(ribbon(line, (t) => (width * 0.16 + 0.5) * (1 - t * 0.5)));
    if (plain) continue;
    ctx.fillStyle = alpha(cloth.light, 0.5);
    const edge = beside(line, (t) => width * t ** 0.8 + 1.5);
    ctx.fill(ribbon(edge, (t) => 0.4 + width * 0.12 * Math.sin(t * 3.1)));
  }
}

export interface Trim {
  width: number;
  metal: Tones;
  /** The colour of woven lozenges. Without it the border is plain. */
  motif?: string;
  step?: number;
}

/** A woven border along an edge: a line on both sides, a light and a dark thread, and lozenges. */
export function border(ctx: Context, path: Line, { width, metal, motif, step = 17 }: Trim): void {
  const line = curve(path, 40);
  ctx.save();
  const band = (colour: string, half: number, offset = 0) => {
    ctx.fillStyle = colour;
    ctx.fill(ribbon(offset ? beside(line, () => offset) : line, () => half));
  };
  band(metal.line, width + 1.2);
  band(metal.base, width);
  band(alpha(metal.light, 0.8), width * 0.18, -width * 0.55);
  band(alpha(metal.shade, 0.8), width * 0.24, width * 0.72);
  if (motif) {
    const r = width * 0.5;
    const lozenge: Line = [
      [-r * 1.3, 0],
      [0, -r],
      [r * 1.3, 0],
      [0, r],
    ];
    ctx.fillStyle = motif;
    for (const { x, y, turn } of beads(line, step)) ctx.fill(polygon(place(lozenge, x, y, 1, turn)));
  }
  ctx.restore();
}

/** Points at equal distances along a sampled line, with the line's direction there. */
function beads(line: Line, step: number): { x: number; y: number; turn: number }[] {
  const out = [];
  let way = 0;
  let next = step * 0.7;
  for (let i = 1; i < line.length; i++) {
    const [a, b] = [line[i - 1]!, line[i]!];
    way += Math.hypot(b[0] - a[0], b[1] - a[1]);
    if (way < next) continue;
    next += step;
    out.push({ x: b[0], y: b[1], turn: Math.atan2(b[1] - a[1], b[0] - a[0]) });
  }
  return out;
}

/** A gem in a metal setting: dark above, light below, with one bright spot. */
export function jewel(
  ctx: Context,
  x: number,
  y: number,
  r: number,
  gem: string,
  metal: Tones,
  ry = r * 1.2,
): void {
  area(ctx, ellipse(x, y, r + 3, ry + 3), metal, { line: 1.2, shade: 3, rim: 1.2 });
  const fill = ctx.createLinearGradient(0, y - ry, 0, y + ry);
  fill.addColorStop(0, mix(gem, '#1a0a30', 0.45));
  fill.addColorStop(0.55, gem);
  fill.addColorStop(1, mix(gem, '#ffffff', 0.6));
  ctx.fillStyle = fill;
  ctx.fill(ellipse(x, y, r, ry));
  ctx.fillStyle = 'rgba(255,255,255,.9)';
  ctx.fill(ellipse(x - r * 0.32, y - ry * 0.42, r * 0.32, ry * 0.24, -0.5));
}

/** A round light that fades out. */
export function glow(ctx: Context, x: number, y: number, r: number, colours: readonly string[]): void {
  const fill = ctx.createRadialGradient(x, y, 2, x, y, r);
  const strengths = [0.95, 0.5, 0];
  strengths.forEach((strength, i) => fill.addColorStop(i / 2, alpha(colours[i]!, strength)));
  ctx.fillStyle = fill;
  ctx.fillRect(x - r, y - r, r * 2, r * 2);
}

/** A ribbon of silk that turns over in the air. It is narrow where it turns, and its back is darker. */
export function silk(
  ctx: Context,
  path: Line,
  width: number,
  cloth: Tones,
  turns: number,
  trim: string,
): void {
  const steps = 46;
  const line = curve(path, steps);
  const facing = (t: number) => Math.cos((t * turns + 0.15) * Math.PI);
  const half = (t: number) => width * (0.28 + 0.72 * Math.abs(facing(t))) * Math.min(1, (1 - t) * 9 + 0.12);
  const whole = ribbon(line, half);
  ctx.save();
  ctx.lineJoin = 'round';
  ctx.strokeStyle = cloth.line;
  ctx.lineWidth = 3;
  ctx.stroke(whole);
  ctx.fillStyle = cloth.base;
  ctx.fill(whole);
  const left = beside(line, half);
  const right = beside(line, (t) => -half(t));
  ctx.fillStyle = ctx.strokeStyle = cloth.shade;
  ctx.lineWidth = 0.8;
  for (let i = 0; i < steps; i++) {
    if (facing(i / steps) >= 0) continue;
    const part = polygon([left[i]!, left[i + 1]!, right[i + 1]!, right[i]!]);
    ctx.fill(part);
    ctx.stroke(part);
  }
  ctx.clip(whole);
  const thread = (colour: string, offset: number, thick: (t: number) => number) => {
    ctx.fillStyle = colour;
    ctx.fill(
      ribbon(
        beside(line, (t) => half(t) * offset),
        thick,
      ),
    );
  };
  thread(alpha(cloth.light, 0.75), -0.45, (t) => half(t) * 0.16);
  thread(alpha(cloth.deep, 0.35), 0.8, (t) => half(t) * 0.2);
  for (const s of [-0.92, 0.92]) thread(trim, s, () => 1.3);
  ctx.restore();
}

/** Half the width along a lock of hair. It grows up to `belly` and narrows towards the tip. */
export const lockWidth =
  (width: number, belly = 0.42, root = 0.62, tip = 0) =>
  (t: number): number => {
    if (t < belly) return width * lerp(root, 1, Math.sin((t / belly) * (Math.PI / 2)));
    return width * lerp(tip, 1, 1 - ((t - belly) / (1 - belly)) ** 1.9);
  };

/**
 * The colour to which shades lean: violet, but rose for yellow and cream, because violet would make those look khaki.
 */
export function shadow(base: string, cool: string): string {
  const [r, g, b] = rgb(base);
  const yellow = clamp((Math.min(r, g) - b) / 45, 0, 1) * clamp((r / g - 0.8) / 0.15, 0, 1);
  return mix(cool, '#b8405a', yellow * 0.9);
}

/** The tones of cloth. Its highlight is paler and less yellow than that of other materials. */
export const cloth = (base: string, own: Partial<Tones> = {}): Tones =>
  tones(base, {
    light: mix(base, '#fffaf0', 0.55),
    shade: mix(base, shadow(base, '#4a3796'), 0.3),
    deep: mix(base, shadow(base, '#2d1c62'), 0.55),
    ...own,
  });
