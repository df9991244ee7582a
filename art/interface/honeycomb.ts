/*
 * Draws two hexagon pictures, which the rules at the end bind to their names: a filled violet
 * cell, and a gold outline without a fill. Both take their path from the same function, so the
 * outline follows the shape of the cell.
 */
import { addStops, Path2D, type Ctx } from '../kit/canvas.ts';
import { alpha, mix } from '../kit/colour.ts';
import { INK, RAMPS } from '../kit/style.ts';
import type { Picture, Rule } from './picture.ts';

/** How far the corners at the sides reach into the next column. */
const POINT = 36;
const SIZE = [139, 126] as const;

/**
 * The inset moves the level edges by its own amount, but the side corners by 1.15 times as much,
 * because the sides slant. At a height of 126 a side runs 36 across and 63 down, and √(1 +
 * (36/63)²) is about 1.15.
 */
function hexagon({ w, h }: Picture, inset: number): Path2D {
  const path = new Path2D();
  const side = inset * 1.15;
  path.moveTo(POINT + inset / 2, inset);
  path.lineTo(w - POINT - inset / 2, inset);
  path.lineTo(w - side, h / 2);
  path.lineTo(w - POINT - inset / 2, h - inset);
  path.lineTo(POINT + inset / 2, h - inset);
  path.lineTo(side, h / 2);
  path.closePath();
  return path;
}

/** A cell of a honeycomb. Its neighbours fill the free corners of its picture. */
function drawCell(ctx: Ctx, picture: Picture): void {
  const path = hexagon(picture, 3);
  const [light, , mid, dark] = RAMPS['violet']!;
  ctx.fillStyle = addStops(ctx.createLinearGradient(0, 0, 0, picture.h), [
    mix(mid!, INK, 0.35),
    mix(dark!, INK, 0.45),
  ]);
  ctx.fill(path);
  Object.assign(ctx, { lineJoin: 'round', strokeStyle: INK, lineWidth: 4 });
  ctx.stroke(path);
  Object.assign(ctx, { strokeStyle: alpha(light!, 0.55), lineWidth: 1.5 });
  ctx.stroke(hexagon(picture, 6));
}
function drawChosen(ctx: Ctx, picture: Picture): void {
  const path = hexagon(picture, 4);
  // The ink reaches 3.5 beyond the path, which fits the inset of 4. The narrower gold line on the
  // same path then leaves 1.5 of ink on either side.
  Object.assign(ctx, { lineJoin: 'round', strokeStyle: INK, lineWidth: 7 });
  ctx.stroke(path);
  const [light, mid] = RAMPS['gold']!;
  ctx.strokeStyle = addStops(ctx.createLinearGradient(0, 0, 0, picture.h), [light!, mid!]);
  ctx.lineWidth = 4;
  ctx.stroke(path);
}

export const honeycombRules: readonly Rule[] = [
  { match: /^jfsc_bg_lg$/, size: [...SIZE], draw: drawCell },
  { match: /^jfsc_bg_lgxz$/, size: [...SIZE], draw: drawChosen },
];
