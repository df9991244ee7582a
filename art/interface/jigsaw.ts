import { newCanvas, type Canvas, type Ctx } from '../kit/canvas.ts';
import { paintPlace } from '../places/places.ts';
import type { Picture, Rule } from './picture.ts';

/** The picture has three by three pieces. Each piece's file has room for the tabs that reach beyond its edges. */
const SIDE = 3;
const PIECE = { w: 327, h: 339 };
const PART = { w: 204, h: 211 };
const MARGIN = { x: (PIECE.w - PART.w) / 2, y: (PIECE.h - PART.h) / 2 };
const TAB = { radius: 30, out: 20 };

let whole: Canvas | undefined;
function wholePicture(): Canvas {
  if (whole) return whole;
  const ctx = newCanvas(SIDE * PART.w, SIDE * PART.h);
  paintPlace(ctx, 'garden', SIDE * PART.w, SIDE * PART.h);
  return (whole = ctx.canvas);
}

/**
 * Whether a piece has a tab at this line: 1 if the piece before the line reaches over it, -1 if the next one does, 0 at
 * the rim.
 */
const tabAt = (line: number, across: number): number =>
  line === 0 || line === SIDE ? 0 : (line + across) % 2 ? 1 : -1;

function shapeOf(column: number, row: number): Canvas {
  const ctx = newCanvas(PIECE.w, PIECE.h);
  ctx.fillRect(MARGIN.x, MARGIN.y, PART.w, PART.h);
  const [midX, midY] = [PIECE.w / 2, PIECE.h / 2];
  const sides = [
    [-tabAt(column, row), -1, 0],
    [tabAt(column + 1, row), 1, 0],
    [-tabAt(row, column + 1), 0, -1],
    [tabAt(row + 1, column + 1), 0, 1],
  ] as const;
  for (const [way, x, y] of sides) {
    if (!way) continue;
    ctx.globalCompositeOperation = way > 0 ? 'source-over' : 'destination-out';
    const out = way * TAB.out;
    ctx.beginPath();
    ctx.arc(midX + x * (PART.w / 2 + out), midY + y * (PART.h / 2 + out), TAB.radius, 0, 2 * Math.PI);
    ctx.fill();
  }
  return ctx.canvas;
}

function drawPiece(ctx: Ctx, { id, w, h }: Picture): void {
  const at = (id - 1) % (SIDE * SIDE);
  const [column, row] = [at % SIDE, Math.floor(at / SIDE)];
  const shape = shapeOf(column, row);
  const piece = newCanvas(PIECE.w, PIECE.h);
  piece.drawImage(wholePicture(), MARGIN.x - column * PART.w, MARGIN.y - row * PART.h);
  piece.globalCompositeOperation = 'destination-in';
  piece.drawImage(shape, 0, 0);
  ctx.scale(w / PIECE.w, h / PIECE.h);
  // Draws the shape as a dark rim, and then the piece slightly smaller.
  ctx.drawImage(shape, 0, 0);
  ctx.drawImage(piece.canvas, 1.5, 1.5, PIECE.w - 3, PIECE.h - 3);
}

export const jigsawRules: readonly Rule[] = [
  { match: /^pt_icn_[1-9]$/, size: [PIECE.w, PIECE.h], isScaled: true, draw: drawPiece },
];
