import { across, newCanvas, type Ctx } from '../kit/canvas.ts';
import { drawPiece } from '../kit/piece.ts';
import { RAMPS } from '../kit/style.ts';
import { insetOf, type Picture } from './picture.ts';

/** A dark strip that fades out to both sides. With a grid, it fades within the fixed ends. */
export function drawStrip(ctx: Ctx, { w, h, grid }: Picture, colour = '#140D30'): void {
  const end = grid ? Math.min(0.45, Math.max(0.02, grid[0] / w)) : 0.2;
  const strip = newCanvas(w, h);
  strip.fillStyle = colour;
  strip.globalAlpha = 0.9;
  strip.fillRect(0, 0, w, h);
  strip.globalAlpha = 1;
  if (h >= 24) {
    strip.fillStyle = '#FFDE87';
    strip.fillRect(0, 0, w, 1.4);
    strip.fillRect(0, h - 1.4, w, 1.4);
  }
  strip.globalCompositeOperation = 'destination-in';
  strip.fillStyle = across(
    strip,
    0,
    w,
    [0, '#000000', 0],
    [end, '#000000', 1],
    [1 - end, '#000000', 1],
    [1, '#000000', 0],
  );
  strip.fillRect(0, 0, w, h);
  ctx.drawImage(strip.canvas, 0, 0);
}

/** A thin horizontal or vertical line. */
export function drawLine(ctx: Ctx, { w, h }: Picture): void {
  if (h <= w) {
    const thick = Math.min(h, 2.4);
    drawPiece(ctx, 'line', { y: (h - thick) / 2, w, h: thick });
    return;
  }
  ctx.translate(w, 0);
  ctx.rotate(Math.PI / 2);
  drawLine(ctx, { w: h, h: w } as Picture);
}

/** A sunken area for texts and cells. Its corners stay within the fixed edge. */
export function drawWell(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const inset = insetOf(picture);
  const radius = Math.min(h > 60 ? 10 : 8, inset - 2, h / 2);
  drawPiece(ctx, inset >= 6 && h >= 30 ? 'wellGold' : 'well', { x: 1, y: 1, w: w - 2, h: h - 3, radius });
}

export function drawRow(ctx: Ctx, { w, h }: Picture, tint?: string): void {
  const place = { x: 2, y: 2, w: w - 4, h: h - 5 };
  if (tint) drawPiece(ctx, 'rowTint', { ...place, tones: { q: RAMPS[tint]! } });
  else drawPiece(ctx, 'row', place);
}

/** A raised panel with a gold band. It gets corner plates if it is large and they aren't stretched. */
export function drawPanel(ctx: Ctx, picture: Picture): void {
  const { w, h } = picture;
  const isLarge = w > 180 && h > 120;
  // Shadow and corner plates need room, which a narrow fixed edge doesn't have.
  const room = isLarge ? 5 : 3;
  const place = { x: room, y: room, w: w - 2 * room, h: h - 2 * room - (isLarge ? 5 : 3) };
  drawPiece(ctx, isLarge ? 'panel' : 'panelPlain', place);
  if (isLarge && insetOf(picture) >= 52) drawPiece(ctx, 'corners80', place);
}

const surfaces = { line: drawLine, strip: drawStrip, row: drawRow, well: drawWell, panel: drawPanel };

/** The kind of a background, which only depends on its size. */
export function surfaceKind({ w, h, grid }: Pick<Picture, 'w' | 'h' | 'grid'>): keyof typeof surfaces {
  if (Math.min(w, h) <= 6) return 'line';
  // A strip needs long fixed ends to fade out. With short ones it becomes a well.
  if (h < 60 && w > 2.4 * h) return grid && grid[0] < w * 0.12 ? 'well' : 'strip';
  if (w >= 380 && h < 180 && !grid) return 'row';
  return h < 200 || w < 200 ? 'well' : 'panel';
}

export function drawSurface(ctx: Ctx, picture: Picture): void {
  surfaces[surfaceKind(picture)](ctx, picture);
}

/** Rays of light that turn behind a reward. */
export function drawRays(ctx: Ctx, { w, h }: Picture): void {
  const glow = ctx.createRadialGradient(w / 2, h / 2, 2, w / 2, h / 2, Math.min(w, h) / 2);
  glow.addColorStop(0, 'rgba(255,246,207,.85)');
  glow.addColorStop(0.4, 'rgba(255,206,99,.4)');
  glow.addColorStop(1, 'rgba(224,145,58,0)');
  ctx.fillStyle = glow;
  for (let ray = 0; ray < 16; ray++) {
    const angle = (ray * Math.PI) / 8;
    const reach = Math.max(w, h);
    ctx.beginPath();
    ctx.moveTo(w / 2, h / 2);
    ctx.lineTo(w / 2 + Math.cos(angle - 0.1) * reach, h / 2 + Math.sin(angle - 0.1) * reach);
    ctx.lineTo(w / 2 + Math.cos(angle + 0.1) * reach, h / 2 + Math.sin(angle + 0.1) * reach);
    ctx.fill();
  }
  ctx.fillRect(0, 0, w, h);
}
