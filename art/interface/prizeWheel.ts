/*
 * Draws a prize wheel and its pointer from plain canvas paths, and exports the rules that select
 * them by the end of a picture's name. Both build a path first and then hand it to `inked`, which
 * outlines and fills whatever path is current.
 */
import type { Ctx } from '../kit/canvas.ts';
import { INK, RAMPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';

const SLOTS = 8;
const RIM = 26;
const SIZE = 559;
const SECTORS = ['#5a49ad', '#332b78'];

/**
 * The stroke comes first, so the fill covers its inner half and only the outer half of `width`
 * remains visible.
 */
function inked(ctx: Ctx, fill: string | CanvasGradient, width: number): void {
  Object.assign(ctx, { fillStyle: fill, strokeStyle: INK, lineWidth: width, lineJoin: 'round' });
  ctx.stroke();
  ctx.fill();
}
function shade(ctx: Ctx, ramp: string, top: number, bottom: number): CanvasGradient {
  const gradient = ctx.createLinearGradient(0, top, 0, bottom);
  for (const i of [0, 1, 2]) gradient.addColorStop(i / 2, RAMPS[ramp]![i + 1]!);
  return gradient;
}
function disc(ctx: Ctx, x: number, y: number, radius: number): void {
  ctx.beginPath();
  ctx.arc(x, y, radius, 0, 2 * Math.PI);
}

/** A wheel with eight sectors in a gold rim with gems. The first sector is at the top. */
function drawWheel(ctx: Ctx, { w, h }: Picture): void {
  const radius = SIZE / 2 - 4;
  const scale = Math.min(w, h) / SIZE;
  const step = (2 * Math.PI) / SLOTS;
  ctx.translate(w / 2, h / 2);
  ctx.scale(scale, scale);
  disc(ctx, 0, 0, radius);
  inked(ctx, shade(ctx, 'gold', -radius, radius), 5);
  for (let slot = 0; slot < SLOTS; slot++) {
    // Half a step back centres the first sector at the top: it runs from -112.5 to -67.5 degrees.
    const from = -Math.PI / 2 + (slot - 0.5) * step;
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.arc(0, 0, radius - RIM, from, from + step);
    ctx.closePath();
    inked(ctx, SECTORS[slot % 2]!, 4);
    // Each gem sits where two sectors meet, halfway across the rim.
    const [x, y] = [Math.cos(from) * (radius - RIM / 2), Math.sin(from) * (radius - RIM / 2)];
    disc(ctx, x, y, 7);
    inked(ctx, shade(ctx, 'teal', y - 7, y + 7), 3);
  }
}

/** The pointer, which points upwards. */
function drawPointer(ctx: Ctx, { w, h }: Picture): void {
  ctx.beginPath();
  ctx.moveTo(w / 2, 4);
  ctx.lineTo(w - 4, h - 4);
  ctx.lineTo(4, h - 4);
  ctx.closePath();
  inked(ctx, shade(ctx, 'gold', 0, h), 5);
}

export const prizeWheelRules: readonly Rule[] = [
  { match: /_prizeWheel$/, size: [SIZE, SIZE], draw: drawWheel },
  { match: /_prizePointer$/, size: [60, 150], draw: drawPointer },
];
