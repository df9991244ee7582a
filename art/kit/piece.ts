import pieces from '../shapes/pieces.json' with { type: 'json' };
import type { Ctx } from './canvas.ts';
import { drawParts, type Provided, type Part } from './shape.ts';

interface Piece {
  /** The size in the design. Pieces whose data says `free` can have any other. */
  size: readonly [w: number, h: number];
  /** The radius of the corners. */
  R?: number;
  parts: readonly Part[];
}

const ALL = new Map(
  Object.values(pieces as unknown as Record<string, Record<string, Piece>>).flatMap((group) =>
    Object.entries(group),
  ),
);

export function pieceOf(name: string): Piece {
  const piece = ALL.get(name);
  if (!piece) throw new Error(`No piece "${name}"`);
  return piece;
}

export interface PieceOptions extends Provided {
  x?: number;
  y?: number;
  w?: number;
  h?: number;
  radius?: number;
  /** The filled part of a bar, from 0 to 1. */
  filled?: number;
}

/** Draws a frame, button, tab, bar, cell or badge, with its upper left corner at x, y. */
export function drawPiece(ctx: Ctx, name: string, options: PieceOptions = {}): void {
  const piece = pieceOf(name);
  const {
    x = 0,
    y = 0,
    w = piece.size[0],
    h = piece.size[1],
    radius = piece.R ?? 0,
    filled = 1,
    ...provided
  } = options;
  const sizes = { W: w, H: h, R: radius, F: (w - 6.4) * filled, p: 1 };
  ctx.save();
  ctx.translate(x, y);
  const use = (other: string) => drawPiece(ctx, other, { ...provided, w, h });
  drawParts(ctx, piece.parts, sizes, { use, ...provided });
  ctx.restore();
}
