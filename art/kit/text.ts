import { fontFamily } from '../fonts.ts';
import { addStops, newCanvas, type Ctx } from './canvas.ts';
import { colourOf, TEXT, type TextStyle, type Tones } from './style.ts';

export interface TextPlace {
  x: number;
  /** The vertical middle of the line. */
  y: number;
  size?: number;
  align?: 'left' | 'center' | 'right';
  tones?: Tones;
}

function prepare(ctx: Ctx, style: TextStyle, size: number, text: string): void {
  ctx.font = `${size}px "${fontFamily(style.face)}"`;
  ctx.textBaseline = 'alphabetic';
  ctx.textAlign = 'left';
  // Labels of two characters have more space between them.
  const spread = style === TEXT.button && text.length === 2 ? 2 : 0;
  ctx.letterSpacing = `${(style.spacing ?? 0) + spread}px`;
}

const spacingOf = (ctx: Ctx) => parseFloat(ctx.letterSpacing) || 0;

let ruler: Ctx | undefined;

/** Width of a line, without its outline. */
export function textWidth(text: string, style: TextStyle, size = style.size): number {
  ruler ??= newCanvas(1, 1);
  prepare(ruler, style, size, text);
  return ruler.measureText(text).width - spacingOf(ruler);
}

/** Draws a line of text: from back to front its shadow, rim, outline and letters. Returns its width. */
export function drawText(ctx: Ctx, text: string, style: TextStyle, place: TextPlace): number {
  const { x, y, size = style.size, align = 'center', tones } = place;
  ctx.save();
  prepare(ctx, style, size, text);
  const width = ctx.measureText(text).width - spacingOf(ctx);
  ctx.globalAlpha *= style.opacity ?? 1;
  ctx.lineJoin = 'round';
  ctx.translate(x, y);
  if (style.slant) ctx.transform(1, 0, -style.slant, 1, 0, 0);
  ctx.translate(align === 'center' ? -width / 2 : align === 'right' ? -width : 0, size * 0.36);
  const [outlineWidth, outlineName] = style.outline ?? [0, 'ink'];
  const outline = colourOf(outlineName, tones);
  const stroke = (colour: string, reach: number, dy = 0) => {
    ctx.strokeStyle = colour;
    ctx.lineWidth = reach * 2;
    ctx.strokeText(text, 0, dy);
  };
  if (style.drop) {
    ctx.save();
    ctx.globalAlpha *= 0.75;
    stroke(outline, outlineWidth || 0.5, style.drop);
    ctx.restore();
  }
  if (style.rim) stroke(colourOf(style.rim[1], tones), outlineWidth + style.rim[0]);
  if (outlineWidth) stroke(outline, outlineWidth);
  ctx.fillStyle =
    typeof style.fill === 'string'
      ? colourOf(style.fill, tones)
      : addStops(
          ctx.createLinearGradient(0, -size * 0.86, 0, size * 0.12),
          style.fill.map((c) => colourOf(c, tones)),
        );
  ctx.fillText(text, 0, 0);
  ctx.restore();
  return width;
}

/** The size at which a text fits into a width: the given size, or a smaller one. */
export function fittingSize(text: string, style: TextStyle, room: number, size = style.size): number {
  const width = textWidth(text, style, size);
  return width <= room ? size : Math.max(8, (size * room) / width);
}
