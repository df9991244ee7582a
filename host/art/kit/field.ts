import field from '../shapes/field.json' with { type: 'json' };
import type { Ctx } from './canvas.ts';
import { drawParts, type Part } from './shape.ts';
import { LEAVES, RAMPS } from './style.ts';

const MONSTERS = field.monsters as unknown as Readonly<Record<string, readonly Part[]>>;
const SCENERY = field.scenery as unknown as Readonly<Record<string, readonly Part[]>>;

export interface FieldPlace {
  x: number;
  y: number;
  /** Width of a monster, or scale of a plant in per cent. */
  size: number;
  tint?: string;
}

/** Draws a monster into the box x, y, 100 : 90 of its size. */
export function drawMonster(ctx: Ctx, name: string, { x, y, size, tint = 'green' }: FieldPlace): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size / 100, size / 100);
  const pen = Math.max(field.pen[0]!, field.pen[1]! / size);
  drawParts(ctx, MONSTERS[name]!, { W: 100, H: 90, R: 0, F: 0, p: pen }, { tones: { q: RAMPS[tint]! } });
  ctx.restore();
}

/** Draws a tree, rock, bush or flower with its foot at x, y. */
export function drawScenery(ctx: Ctx, name: string, { x, y, size, tint = 'green' }: FieldPlace): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size / 100, size / 100);
  const tones = { l: LEAVES[tint] ?? LEAVES['green']!, q: RAMPS[tint] ?? RAMPS['rose']! };
  drawParts(ctx, SCENERY[name]!, { W: 100, H: 100, R: 0, F: 0, p: 1 }, { tones });
  ctx.restore();
}
