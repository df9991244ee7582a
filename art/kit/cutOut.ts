import { newCanvas, type Ctx } from './canvas.ts';
import { Pen, type Sketch } from './pen.ts';
import { INK } from './style.ts';

/** How far a sketch can reach from its foot, and the scale at which it is measured. */
const REACH = 320;
const PROBE = 0.4;

export interface Fitting {
  x: number;
  y: number;
  w: number;
  h: number;
  /** The width of the line around the whole picture. */
  ink?: number;
  /** The sketch stands on the box's lower edge instead of being centred. */
  isStanding?: boolean;
}

function boundsOf(sketch: Sketch): [left: number, top: number, right: number, bottom: number] {
  const side = REACH * 2 * PROBE;
  const ctx = newCanvas(side, side);
  new Pen(ctx, true).at(side / 2, side / 2, PROBE, sketch);
  const { data } = ctx.getImageData(0, 0, side, side);
  let [left, top, right, bottom] = [side, side, 0, 0];
  for (let i = 0; i < side * side; i++) {
    if (data[i * 4 + 3]! < 24) continue;
    const [x, y] = [i % side, Math.floor(i / side)];
    left = Math.min(left, x);
    right = Math.max(right, x + 1);
    top = Math.min(top, y);
    bottom = y + 1;
  }
  return [left / PROBE - REACH, top / PROBE - REACH, right / PROBE - REACH, bottom / PROBE - REACH];
}

/** Draws a sketch as large as a box allows, with an outline in ink as icons have. */
export function drawCutOut(ctx: Ctx, sketch: Sketch, { x, y, w, h, ink = 1.4, isStanding }: Fitting): void {
  const [left, top, right, bottom] = boundsOf(sketch);
  const room = ink + 1;
  const scale = Math.min((w - 2 * room) / (right - left), (h - 2 * room) / (bottom - top));
  const foot = isStanding ? h - room - bottom * scale : h / 2 - ((top + bottom) / 2) * scale;
  // Drawn at double size, so that clipped edges leave no gaps.
  const body = newCanvas(w * 2, h * 2);
  new Pen(body, true).at(w - (left + right) * scale, foot * 2, scale * 2, sketch);
  // Drawing the picture onto itself removes half-transparent areas, so that shadows get no outline.
  const solid = newCanvas(w, h);
  for (let i = 0; i < 3; i++) {
    solid.drawImage(body.canvas, 0, 0, w, h);
    solid.globalCompositeOperation = 'destination-in';
  }
  const outline = newCanvas(w, h);
  for (let i = 0; i < 8; i++) {
    const turn = (i * Math.PI) / 4;
    outline.drawImage(solid.canvas, Math.cos(turn) * ink, Math.sin(turn) * ink, w, h);
  }
  outline.globalCompositeOperation = 'source-in';
  outline.fillStyle = INK;
  outline.fillRect(0, 0, w, h);
  ctx.drawImage(outline.canvas, x, y);
  ctx.drawImage(body.canvas, x, y, w, h);
}
