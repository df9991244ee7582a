import icons from '../shapes/icons.json' with { type: 'json' };
import { moved, Path2D, soften, type Ctx } from './canvas.ts';
import { drawParts, drawRim, type Part } from './shape.ts';
import { colourOf, INK, RAMPS, type Ramp, type Tones } from './style.ts';

interface GlyphPart extends Part {
  /** The part is outlined and shaded in this ramp. */
  body?: string;
  /** Without the dark rim on the side away from the light. */
  soft?: 1;
  /** With a thinner outline. */
  thin?: 1;
  /** Without an outline. */
  bare?: 1;
}
interface Glyph {
  bounds: readonly [left: number, top: number, right: number, bottom: number];
  /** The glyph always has this colour, whatever the quality. */
  tint?: string;
  parts: readonly GlyphPart[];
}

const GLYPHS = icons.glyphs as unknown as Readonly<Record<string, Glyph>>;
export type GlyphName = keyof typeof icons.glyphs;
export const glyphNames = Object.keys(GLYPHS) as GlyphName[];

interface Body {
  path: Path2D;
  part: GlyphPart;
}
const compiled = new Map<string, { all: Path2D; bodies: Map<GlyphPart, Body> }>();

function bodiesOf(name: string, glyph: Glyph) {
  let known = compiled.get(name);
  if (!known) {
    const all = new Path2D();
    const bodies = new Map<GlyphPart, Body>();
    for (const part of glyph.parts) {
      if (!part.body) continue;
      const path = new Path2D(part.d);
      all.addPath(path);
      bodies.set(part, { path, part });
    }
    compiled.set(name, (known = { all, bodies }));
  }
  return known;
}

export interface GlyphOptions {
  x?: number;
  y?: number;
  size: number;
  /** The ramp for the parts that change their colour. */
  tint?: Ramp | string;
  /** The width of the ink, in units of the glyph's box of 100. By default it is equally thick at every size. */
  pen?: number;
  shadow?: boolean;
}

/** Draws a glyph into a square: first the ink around the whole figure, then each part. */
export function drawGlyph(ctx: Ctx, name: string, options: GlyphOptions): void {
  const glyph = GLYPHS[name];
  if (!glyph) throw new Error(`No glyph "${name}"`);
  const { x = 0, y = 0, size, pen = Math.max(icons.pen[0]!, icons.pen[1]! / size), shadow = true } = options;
  const tint = typeof options.tint === 'string' ? RAMPS[options.tint]! : (options.tint ?? RAMPS['azure']!);
  const tones: Tones = { q: tint };
  const sizes = { W: 100, H: 100, R: 0, F: 0, p: pen };
  const { all, bodies } = bodiesOf(name, glyph);
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size / 100, size / 100);
  if (shadow) {
    ctx.save();
    ctx.globalAlpha *= 0.75;
    soften(ctx, '#05020E', 2.5, () => ctx.fill(moved(all, 0, (3.5 * 100) / size)));
    ctx.restore();
  }
  ctx.strokeStyle = INK;
  ctx.lineWidth = pen * 2;
  for (const { path, part } of bodies.values()) if (!part.bare) ctx.stroke(path);
  for (const part of glyph.parts) {
    const body = bodies.get(part);
    if (!body) {
      drawParts(ctx, [part], sizes, { tones });
      continue;
    }
    const ramp = part.body === 'q' ? tint : RAMPS[part.body!]!;
    if (!part.bare) {
      ctx.strokeStyle = INK;
      ctx.lineWidth = part.thin ? Math.min(pen * 1.1, 4) : pen * 1.4;
      ctx.stroke(body.path);
    }
    const gradient = ctx.createLinearGradient(20, 0, 70, 100);
    for (const place of [0, 1, 2]) gradient.addColorStop(place / 2, ramp[place + 1]!);
    ctx.fillStyle = gradient;
    ctx.fill(body.path);
    if (!part.soft) drawRim(ctx, body.path, ramp[4]!, [-1.5, -4.5, '', 0.45]);
    drawRim(ctx, body.path, ramp[0]!, [1.2, 2.6, '', 0.9]);
  }
  ctx.restore();
}

/** The ramp of a glyph: its own colour, or else the requested one. */
export function tintOf(name: string, requested: string): Ramp {
  return RAMPS[GLYPHS[name]?.tint ?? requested] ?? [0, 1, 2, 3, 4].map((n) => colourOf(`azure${n}`));
}

/** The area that the bodies of a glyph take in its box of 100. */
export const boundsOf = (name: string) => GLYPHS[name]!.bounds;
