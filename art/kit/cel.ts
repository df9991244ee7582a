import type { CanvasGradient, Path2D, SKRSContext2D } from '@napi-rs/canvas';
import { mix } from './colour.ts';

export type Context = SKRSContext2D;
export type Paint = string | CanvasGradient;

/** The shades of one base colour. Dark shades lean to violet, never to black or grey. */
export interface Tones {
  readonly base: string;
  readonly light: string;
  readonly shade: string;
  readonly deep: string;
  readonly line: string;
}

export function tones(base: string, own: Partial<Tones> = {}): Tones {
  return {
    base,
    light: own.light ?? mix(base, '#fff4d2', 0.5),
    shade: own.shade ?? mix(base, '#4a3796', 0.3),
    deep: own.deep ?? mix(base, '#2d1c62', 0.55),
    line: own.line ?? mix(base, '#1f0f33', 0.8),
  };
}

export const skinTones = (base: string) =>
  tones(base, { shade: mix(base, '#d8566a', 0.28), line: mix(base, '#5a1f38', 0.72) });

/** The direction of the light: from the upper left. */
export const LIGHT = [-0.7, -0.72] as const;

/** Options for cel shading, which uses a few flat tones instead of gradients. */
export interface CelOptions {
  /** Width of the shade rim at the lower right. */
  shade?: number;
  /** Width of the bright edge at the upper left; 0 for none. */
  rim?: number;
  /** Fills the shape in place of the base tone. */
  fill?: Paint;
  /** Fills with one tone alone, without shade and light. */
  flat?: boolean;
  alpha?: number;
}

/**
 * Fills a shape with three tones: a shade at the lower right, a bright edge at the upper left, and the base tone
 * between them.
 */
export function cel(ctx: Context, path: Path2D, colours: Tones, options: CelOptions = {}): void {
  const { shade = 1.6, rim = 0.7, fill = colours.base, flat, alpha } = options;
  ctx.save();
  if (alpha !== undefined) ctx.globalAlpha *= alpha;
  if (flat) {
    ctx.fillStyle = fill;
    ctx.fill(path);
  } else {
    ctx.fillStyle = colours.shade;
    ctx.fill(path);
    ctx.clip(path);
    ctx.translate(LIGHT[0] * shade, LIGHT[1] * shade);
    ctx.fillStyle = rim > 0 ? colours.light : fill;
    ctx.fill(path);
    if (rim > 0) {
      ctx.clip(path);
      ctx.translate(-LIGHT[0] * (shade + rim), -LIGHT[1] * (shade + rim));
      ctx.fillStyle = fill;
      ctx.fill(path);
    }
  }
  ctx.restore();
}

export interface PartOptions extends CelOptions {
  /** Parts with a higher value are painted later. Equal ones keep their order. */
  z?: number;
  /** The width of the part's own outline; 0 for none. */
  line?: number;
  lineColour?: string;
  /**
   * An open outline that is drawn instead of the closed one, so that a lock isn't separated from the hair around it.
   */
  edge?: Path2D;
  /** False for parts that lie inside others and need no ink. */
  ink?: boolean;
  /** Draws details, clipped to the shape, or to the first one if there are several. */
  over?: (ctx: Context) => void;
}

interface Part extends PartOptions {
  paths: readonly Path2D[];
  colours?: Tones;
  paint?: (ctx: Context) => void;
  z: number;
}

export interface InkOptions {
  /** The width of the strong outline around the whole figure. */
  ink?: number;
  inkColour?: string;
  /** The width of the thin lines between its parts. */
  line?: number;
  /** The top and foot of a gradient that lights all parts together: warm above, cool below. */
  span?: readonly [top: number, foot: number];
}

/**
 * Collects the parts of a figure. First all of them are painted slightly wider in ink, which gives an outline around
 * the whole, and then each in its own tones.
 */
export class InkedParts {
  readonly options: InkOptions;
  private readonly parts: Part[] = [];
  private readonly gradients = new Map<Tones, CanvasGradient>();

  constructor(options: InkOptions = {}) {
    this.options = options;
  }

  add(paths: Path2D | readonly Path2D[], colours: Tones, options: PartOptions = {}): this {
    this.parts.push({ z: 0, ...options, paths: Array.isArray(paths) ? paths : [paths as Path2D], colours });
    return this;
  }

  /** Draws freely between the parts, without an outline. */
  paint(draw: (ctx: Context) => void, z = 0): this {
    this.parts.push({ z, paths: [], paint: draw });
    return this;
  }

  draw(ctx: Context): void {
    const sorted = this.parts.map((part, i) => ({ part, i }));
    sorted.sort((a, b) => a.part.z - b.part.z || a.i - b.i);
    ctx.save();
    ctx.lineJoin = ctx.lineCap = 'round';
    this.drawInk(ctx);
    for (const { part } of sorted) {
      if (part.paint) {
        ctx.save();
        part.paint(ctx);
        ctx.restore();
      } else this.drawPart(ctx, part, part.colours!);
    }
    ctx.restore();
  }

  private litFill(ctx: Context, colours: Tones): Paint {
    const { span } = this.options;
    if (!span) return colours.base;
    let fill = this.gradients.get(colours);
    if (!fill) this.gradients.set(colours, (fill = litGradient(ctx, colours, span)));
    return fill;
  }

  private drawInk(ctx: Context): void {
    const { ink = 1.5, inkColour = '#24123a' } = this.options;
    if (ink <= 0) return;
    ctx.strokeStyle = inkColour;
    ctx.lineWidth = ink * 2;
    for (const part of this.parts) {
      if (part.ink === false) continue;
      for (const path of part.paths) ctx.stroke(path);
    }
  }

  private drawPart(ctx: Context, part: Part, colours: Tones): void {
    const line = part.line ?? this.options.line ?? 0.6;
    const lineColour = part.lineColour ?? colours.line;
    if (line > 0) {
      ctx.strokeStyle = lineColour;
      ctx.lineWidth = line * 2;
      for (const path of part.paths) ctx.stroke(path);
    }
    const fill = part.fill ?? this.litFill(ctx, colours);
    for (const path of part.paths) cel(ctx, path, colours, { ...part, fill });
    if (part.edge) {
      ctx.strokeStyle = part.lineColour ?? mix(colours.line, colours.deep, 0.25);
      ctx.lineWidth = 0.85;
      ctx.stroke(part.edge);
    }
    if (part.over) {
      ctx.save();
      if (part.paths.length === 1) ctx.clip(part.paths[0]!);
      part.over(ctx);
      ctx.restore();
    }
  }
}

/** One light for the whole figure: pale at the hair, neutral at the chest, cool at the feet. */
function litGradient(ctx: Context, colours: Tones, [top, foot]: readonly [number, number]): CanvasGradient {
  const gradient = ctx.createLinearGradient(0, top, 0, foot);
  gradient.addColorStop(0, mix(colours.base, colours.light, 0.34));
  gradient.addColorStop(0.38, colours.base);
  gradient.addColorStop(1, mix(colours.base, colours.shade, 0.26));
  return gradient;
}
