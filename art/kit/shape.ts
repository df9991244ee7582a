import { addStops, moved, Path2D, rimOf, roundBox, soften, type Ctx, type Stop } from './canvas.ts';
import { colourOf, INK, STOPS, TEXT, type Tones } from './style.ts';
import { fillIn, value, type Sizes, type Sum } from './sum.ts';
import { drawText } from './text.ts';

type Four = readonly [Sum, Sum, Sum, Sum];

/**
 * A colour or a gradient: `l` is a linear gradient between two points, `r` a radial one with its centre and two radii,
 * `c` the colours or their name.
 */
export type Paint = string | { l?: Four; r?: Four; c: string | readonly Stop[] };

/** The rim of a shape: the part that a copy, moved by dx and dy, doesn't cover. */
export type Rim = readonly [dx: number, dy: number, colour: string, opacity: number, blur?: number];

/** One part of a picture. The fields are applied in this order. */
export interface Part {
  id?: string;
  /** Clips the part to the shape with this id. */
  in?: string;
  /** The path as in SVG. Numbers in braces are sums. */
  d?: string;
  /** A rounded rectangle, in place of a path. */
  box?: readonly [x: Sum, y: Sum, w: Sum, h: Sum, radius?: Sum];
  /** Moves and scales the path, but not its colours and line widths. */
  at?: readonly Sum[];
  /** Soft edges. The colour then has to be a plain one. */
  blur?: number;
  /** The width of an outline in ink, which lies below the fill. */
  ink?: Sum;
  fill?: Paint;
  rims?: readonly Rim[];
  line?: Paint;
  /** The width of the line. */
  w?: Sum;
  /** The opacity of fill and line. */
  a?: number;
  /** The place for something that the caller provides, such as a glyph or a head. */
  put?: string;
  /** The width of the ink in what the caller provides. */
  pen?: Sum;
  /** Another piece, at the same size. */
  use?: string;
  /** The place for the caller's text. */
  text?: string;
  style?: string;
  size?: Sum;
  align?: 'left' | 'right';
}

/** What the caller provides for the places in a shape. */
export interface Provided {
  tones?: Tones;
  texts?: Readonly<Record<string, string | undefined>>;
  /** Draws into the square x, y, size. `pen` is set if the shape needs another ink width than usual. */
  put?: Readonly<Record<string, ((x: number, y: number, size: number, pen?: number) => void) | undefined>>;
  use?: (name: string) => void;
}

const paths = new Map<string, Path2D>();

function pathOf(part: Part, sizes: Sizes): Path2D | null {
  let path: Path2D;
  if (part.box) {
    const [x, y, w, h, radius = 0] = part.box.map((sum) => value(sum ?? 0, sizes)) as [
      number,
      number,
      number,
      number,
    ];
    path = roundBox(x, y, w, h, radius);
  } else if (part.d) {
    const d = part.d.includes('{') ? fillIn(part.d, sizes) : part.d;
    let known = paths.get(d);
    if (!known) {
      known = new Path2D(d);
      if (d === part.d) paths.set(d, known);
    }
    path = known;
  } else return null;
  if (!part.at) return path;
  const [dx = 0, dy = 0, scale = 1] = part.at.map((sum) => value(sum, sizes));
  return moved(path, dx, dy, scale);
}

function paintOf(ctx: Ctx, paint: Paint, sizes: Sizes, tones?: Tones): string | CanvasGradient {
  if (typeof paint === 'string') return colourOf(paint, tones);
  const [a, b, c, d] = (paint.l ?? paint.r)!.map((sum) => value(sum, sizes)) as [
    number,
    number,
    number,
    number,
  ];
  const gradient = paint.l
    ? ctx.createLinearGradient(a, b, c, d)
    : ctx.createRadialGradient(a, b, Math.max(0, c), a, b, Math.max(0, d));
  const stops = typeof paint.c === 'string' ? STOPS[paint.c]! : paint.c;
  return addStops(
    gradient,
    stops.map((stop): Stop => {
      if (typeof stop === 'string') return colourOf(stop, tones);
      const [place, name, ...opacity] = stop;
      return [place, colourOf(name, tones), ...opacity];
    }),
  );
}

export function drawRim(ctx: Ctx, path: Path2D, colour: string, [dx, dy, , opacity, blur]: Rim): void {
  ctx.save();
  ctx.globalAlpha *= opacity;
  ctx.fillStyle = colour;
  if (blur) {
    ctx.clip(path);
    ctx.filter = `blur(${blur}px)`;
  }
  ctx.fill(rimOf(path, dx, dy));
  ctx.restore();
}

function drawShape(ctx: Ctx, part: Part, path: Path2D, sizes: Sizes, tones?: Tones): void {
  if (part.ink !== undefined) {
    ctx.strokeStyle = INK;
    ctx.lineWidth = value(part.ink, sizes);
    ctx.stroke(path);
  }
  const paint = (colour: Paint, draw: (style: string | CanvasGradient | null) => void) => {
    ctx.save();
    ctx.globalAlpha *= part.a ?? 1;
    if (part.blur) soften(ctx, colourOf(colour as string, tones), part.blur, () => draw(null));
    else draw(paintOf(ctx, colour, sizes, tones));
    ctx.restore();
  };
  if (part.fill !== undefined)
    paint(part.fill, (style) => {
      if (style) ctx.fillStyle = style;
      ctx.fill(path);
    });
  for (const rim of part.rims ?? []) drawRim(ctx, path, colourOf(rim[2], tones), rim);
  if (part.line !== undefined)
    paint(part.line, (style) => {
      if (style) ctx.strokeStyle = style;
      ctx.lineWidth = value(part.w ?? 1, sizes);
      ctx.stroke(path);
    });
}

function drawWords(
  ctx: Ctx,
  part: Part,
  words: string,
  place: { x: number; y: number },
  sizes: Sizes,
  tones?: Tones,
): void {
  const style = TEXT[part.style ?? 'body']!;
  const size = value(part.size ?? style.size, sizes);
  drawText(ctx, words, style, { ...place, size, align: part.align, tones });
}

/** Draws the parts of a shape from back to front. */
export function drawParts(ctx: Ctx, parts: readonly Part[], sizes: Sizes, provided: Provided = {}): void {
  const shapes = new Map<string, Path2D>();
  const { tones, texts, put, use } = provided;
  for (const part of parts) {
    const path = part.put || part.text ? null : pathOf(part, sizes);
    if (part.id && path) shapes.set(part.id, path);
    const frame = part.in ? shapes.get(part.in) : undefined;
    if (part.in && !frame) throw new Error(`No shape "${part.in}" to clip to`);
    ctx.save();
    if (frame) ctx.clip(frame);
    if (path) drawShape(ctx, part, path, sizes, tones);
    const [x = 0, y = 0, size = 0] = part.at?.map((sum) => value(sum, sizes)) ?? [];
    if (part.use) use?.(part.use);
    if (part.put) put?.[part.put]?.(x, y, size, part.pen === undefined ? undefined : value(part.pen, sizes));
    const words = part.text && texts?.[part.text];
    if (words) drawWords(ctx, part, words, { x, y }, sizes, tones);
    ctx.restore();
  }
}
